#pragma once

#include "menus/quest/LimitTime.h"

#include <cstdint>
#include <vector>

namespace game {

struct AchieveData;
struct AchievementCompleteListEvent;
struct AchievementMidListEvent;
struct FieldContext;

// An achievement, and how far the player is.
struct UIAchieveItemData {
    bool IsDispComplete() const; // whether it is shown as achieved

    const AchieveData* achieveData = nullptr;
    std::int32_t nowCount = 0;
    bool isDispRecieveButton = false; // there is a button: to take the reward, or to rate the game in the store
    bool isComplete = false;          // the reward has been taken, or the game rated
    LimitTime limitTime{};
};

// Makes the rows of what the server has told. One achievement the game counts itself: that it was rated in the store.
struct UIAchieveDataList {
    static std::vector<UIAchieveItemData> CreateForActiveAchieve(const AchievementMidListEvent& event,
                                                                 const FieldContext& context);
    static std::vector<UIAchieveItemData> CreateForCompleteAchieve(const AchievementCompleteListEvent& event,
                                                                   const FieldContext& context);
};

} // namespace game
