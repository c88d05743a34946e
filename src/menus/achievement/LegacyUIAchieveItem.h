/*
 * Adapts the shared goal row to achievements: the constructor passes a fixed layout to the base
 * class, and SetData later replaces the whole content of the row with that of one achievement.
 */
#pragma once

#include "menus/achievement/UIAchieveDataList.h"
#include "menus/quest/LegacyUIGoalItem.h"

namespace game {

// A row in the list of achievements.
class LegacyUIAchieveItem final : public LegacyUIGoalItem {
public:
    LegacyUIAchieveItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, UIResourceManager& icons,
                        const FieldMessageResource& message, const MasterDatas& masterDatas)
        : LegacyUIGoalItem(parent, uiCreator, icons, message, masterDatas,
                           {.achieveWidth = 200, .rewardWidth = 296, .achieveTextX = -360}) {}

    void SetData(const UIAchieveItemData& row);
};

} // namespace game
