/*
 * Pairs a mission's progress with its remaining time, and declares the list row that displays the
 * pair through SetData.
 */
#pragma once

#include "field/quest/MissionAchievementManager.h"
#include "menus/quest/LegacyUIGoalItem.h"
#include "menus/quest/LimitTime.h"

namespace game {

// A daily or weekly mission.
struct UIMissionItemData {
    // Needs a finished mission, an unclaimed reward and a non-null questRewardData, so callers may
    // dereference that pointer once this has returned true.
    bool CanReceive() const {
        return progressData.IsAchieved() && !progressData.received && progressData.questRewardData;
    }

    MissionProgressData progressData;
    LimitTime limitTime; // time until other missions replace this one
};

class LegacyUIMissionItem final : public LegacyUIGoalItem {
public:
    LegacyUIMissionItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, UIResourceManager& icons,
                        const FieldMessageResource& message, const MasterDatas& masterDatas);

    void SetData(const UIMissionItemData& row);

private:
    LegacyUIRawImage _missionTypeImage, _receivedImage;
};

} // namespace game
