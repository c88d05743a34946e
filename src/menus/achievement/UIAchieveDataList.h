#pragma once

#include "menus/quest/LimitTime.h"

#include <cstdint>
#include <vector>

namespace game {

struct AchieveData;
struct AchievementCompleteListEvent;
struct AchievementMidListEvent;
struct FieldContext;

// An achievement and the player's progress.
struct UIAchieveItemData {
    bool IsDispComplete() const; // whether the achievement is shown as completed

    const AchieveData* achieveData = nullptr;
    std::int32_t nowCount = 0;
    bool isDispRecieveButton = false; // shows a button to claim the reward, or to rate the game in the store
    bool isComplete = false;          // the reward was claimed, or the game rated
    LimitTime limitTime{};
};

// Creates rows from the server's data. The client itself only tracks whether the game was rated in the store.
struct UIAchieveDataList {
    static std::vector<UIAchieveItemData> CreateForActiveAchieve(const AchievementMidListEvent& event,
                                                                 const FieldContext& context);
    static std::vector<UIAchieveItemData> CreateForCompleteAchieve(const AchievementCompleteListEvent& event,
                                                                   const FieldContext& context);
};

} // namespace game
