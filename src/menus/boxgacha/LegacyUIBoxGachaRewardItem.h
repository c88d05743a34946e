#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string>

namespace game {

class CustomText;

// A reward, or a heading above some of them.
struct UIBoxGachaRewardItemData {
    enum class RewardItemType { None = 0, Item = 1, Gold = 2, Gem = 3, KariGold = 4, CasinoMedal = 5 };

    RewardItemType rewardItemType{}; // none for a heading
    std::int32_t itemIconType = -1;  // of an item
    std::string text;                // its name and how many there are, or the heading
};

class LegacyUIBoxGachaRewardItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 72;
    static constexpr std::int32_t ScrollAreaHeight = 448; // below an explanation

    LegacyUIBoxGachaRewardItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetData(const UIBoxGachaRewardItemData& data);
    void SetSelectCursor(bool show);

    std::int32_t allIndex = 0;

private:
    LegacyUIRawImage _baseImage, _lineImage, _iconImage;
    engine::Ref<CustomText> _nameText, _headerText;
};

} // namespace game
