#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class CustomText;
struct UIFieldMainMenuItemData;

// An entry of the main menu: a button with icon and title. It is grey if the entry is currently unavailable.
class LegacyUIFieldMainMenuItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 256, Height = 68;

    LegacyUIFieldMainMenuItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    void SetData(const UIFieldMainMenuItemData& data);

    std::int32_t allIndex = 0; // index of the displayed entry

private:
    LegacyUIRawImage _baseImage, _iconImage;
    engine::Ref<CustomText> _nameText;
};

} // namespace game
