#pragma once

#include "ui/menuwidgets/itemlist/ItemBadges.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;
struct ItemData;

// A prize of boxes, the lottery, the numbers or raids, or a heading above some prizes.
struct UIBoxGachaRewardItemData {
    enum class RewardItemType { None = 0, Item = 1, Gold = 2, Gem = 3, KariGold = 4, CasinoMedal = 5 };

    RewardItemType rewardItemType{};               // none for a heading
    std::int32_t itemIconType = -1;                // of an item
    std::string text;                              // its name and how many there are, or the heading
    const ItemData* itemData = nullptr;            // for its stars and its element
    std::int32_t buyLimit = 0, buyLimitRemain = 0; // how often it can be had, and still can; 0 for always
    std::string limitText{};                       // says how often it can still be had
};

class LegacyUIBoxGachaRewardItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 72;
    static constexpr std::int32_t ScrollAreaHeight = 448; // below an explanation

    LegacyUIBoxGachaRewardItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    // Headings can't be chosen.
    static bool IsSelectable(const UIBoxGachaRewardItemData& data) {
        return data.rewardItemType != UIBoxGachaRewardItemData::RewardItemType::None;
    }
    void SetData(const UIBoxGachaRewardItemData& data);
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    void ShowIcon(const UIBoxGachaRewardItemData& data);

    // From the lowest up.
    LegacyUIRawImage _baseImage, _lineImage;
    LegacyUIRarity _rarity;
    LegacyUIRawImage _iconImage, _elementalIconImage;
    engine::Ref<CustomText> _nameText, _stackText, _headerText;
};

} // namespace game
