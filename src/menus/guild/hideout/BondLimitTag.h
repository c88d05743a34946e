#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CustomText;
class Message;

// A tag in the upper right corner of a row that says how long the row's subject still lasts. It belongs to its parent.
class BondLimitTag {
public:
    BondLimitTag(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void Show(std::int32_t seconds, const Message& questMenuMessage); // hidden for less than 0

private:
    LegacyUIRawImage _base;
    engine::Ref<CustomText> _text;
};

} // namespace game
