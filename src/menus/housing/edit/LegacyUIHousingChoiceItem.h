#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;

// An available size or part of a room.
struct HousingChoice {
    std::int32_t value = 0; // a size, or the ID of a part
    std::string name;
    std::string costText; // price; empty if already unlocked
};

class LegacyUIHousingRoomSizeListItem : public LegacyUITableViewItemBase {
public:
    enum class PushedButtonType : std::int32_t { Base = 0, Use = 1 }; // Use: the button to buy the option

    static constexpr std::int32_t Width = 512, Height = 74;

    LegacyUIHousingRoomSizeListItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const HousingChoice& row);
    void SetSelected(bool selected) { _selectFrame.SetActive(selected); }
    PushedButtonType GetPushedButtonType(const engine::PointerEvent& event) const;

    std::int32_t allIndex = 0;

private:
    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lockIcon, _buttonBase, _coinIcon, _selectFrame;
    engine::Ref<CustomText> _nameText, _costValueText;
};

// A row of LegacyUIHousingExteriorMenu, whose list leaves space for the window's tabs.
class LegacyUIHousingExteriorListItem final : public LegacyUIHousingRoomSizeListItem {
public:
    using LegacyUIHousingRoomSizeListItem::LegacyUIHousingRoomSizeListItem;
    static constexpr std::int32_t ScrollAreaHeight = 450, ScrollAreaY = -32;
};

} // namespace game
