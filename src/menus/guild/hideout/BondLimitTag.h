#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CustomText;
class Message;

// A tag in the top right corner of a row that shows the remaining time. Owned by its parent.
class BondLimitTag {
public:
    BondLimitTag(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void Show(std::int32_t seconds, const Message& questMenuMessage); // hidden if negative

private:
    LegacyUIRawImage _base;
    engine::Ref<CustomText> _text;
};

} // namespace game
