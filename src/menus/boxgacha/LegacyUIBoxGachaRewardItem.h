#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
struct ItemData;

// A prize of a box, the lottery, the numbers shop or a raid, or a heading above prizes.
struct UIBoxGachaRewardItemData {
    enum class RewardItemType { None = 0, Item = 1, Gold = 2, Gem = 3, KariGold = 4, CasinoMedal = 5 };

    RewardItemType rewardItemType{};               // None for a heading
    std::int32_t itemIconType = -1;                // set only for items
    std::string text;                              // item name and quantity, or the heading
    const ItemData* itemData = nullptr;            // determines the displayed stars and element
    std::int32_t buyLimit = 0, buyLimitRemain = 0; // purchase limit, and how much of it remains; 0 for unlimited
    std::string limitText{};                       // text for the remaining purchases
};

class LegacyUIBoxGachaRewardItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 72;
    static constexpr std::int32_t ScrollAreaHeight = 448; // height if there is an explanation above the list

    LegacyUIBoxGachaRewardItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    // Headings aren't selectable.
    static bool IsSelectable(const UIBoxGachaRewardItemData& data) {
        return data.rewardItemType != UIBoxGachaRewardItemData::RewardItemType::None;
    }
    void SetData(const UIBoxGachaRewardItemData& data);
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    void ShowIcon(const UIBoxGachaRewardItemData& data);

    // In drawing order, from back to front.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _iconImage, _elementalIconImage;
    engine::Ref<CustomText> _nameText, _stackText, _headerText;
};

} // namespace game
