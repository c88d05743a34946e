#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
struct ItemData;

// A blueprint in the player's inventory that matches the size of the current room.
struct UIRoomBlueprintItemData {
    const ItemData* itemData = nullptr;
    std::int32_t itemIconType = -1;
    std::string filename;
};

class LegacyUIRoomBlueprintButton final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 136, ScrollAreaHeight = 464, ScrollAreaY = 0;

    LegacyUIRoomBlueprintButton(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIRoomBlueprintItemData& row);
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }

    std::int32_t allIndex = 0;

private:
    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage, _iconImage, _selectedImage;
    engine::Ref<CustomText> _itemName, _itemExplanation;
};

} // namespace game
