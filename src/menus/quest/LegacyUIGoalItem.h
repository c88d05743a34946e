#pragma once

#include "ui/menuwidgets/itemlist/LegacyUIExplainedItem.h"

namespace game {

class FieldMessageResource;
class MasterDatas;
struct TradeData;

// A list row with a goal. Its lower edge shows the player's progress and the reward.
class LegacyUIGoalItem : public LegacyUIExplainedItem {
public:
    void SetSelected(bool selected) { _selectedImage.SetActive(selected); }

protected:
    struct BarLayout {
        float achieveWidth, rewardWidth; // widths of the areas for the progress and the reward
        float achieveTextX;
    };

    LegacyUIGoalItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, UIResourceManager& icons,
                     const FieldMessageResource& message, const MasterDatas& masterDatas, const BarLayout& layout);

    void SetGoal(std::int32_t count, std::int32_t target, const TradeData& reward);
    void SetColor(engine::Color color);

    const FieldMessageResource& _message;

private:
    std::string CreateRewardText(const TradeData& reward) const;

    const MasterDatas& _masterDatas;

    // In drawing order, back to front.
    LegacyUIRawImage _rewardBaseImage, _achieveBaseImage, _achieveImage, _selectedImage;
    engine::Ref<CustomText> _achieveText, _rewardText;
};

} // namespace game
