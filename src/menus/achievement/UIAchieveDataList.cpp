/*
 * Turns the server's lists of active and completed achievements into sorted rows. Both public
 * methods look up each ID in the master data, drop achievements that are unknown or out of season,
 * and then add the store rating achievement from the flag in the save data. The rows keep pointers
 * into the master data, which has to outlive them.
 */
#include "menus/achievement/UIAchieveDataList.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/player/GameConfigData.h"
#include "field/FieldContext.h"
#include "menus/quest/QuestMenuStartInfo.h"
#include "net/message/activity/AchievementMessages.h"

#include <algorithm>
#include <optional>
#include <ranges>
#include <tuple>

namespace game {
namespace {

using AchieveRows = std::vector<UIAchieveItemData>;

bool IsStoreReview(const AchieveData& achievement) {
    return achievement.ReferParam == AchievementCategory::STORE_REVIEW;
}

// Returns nothing outside the achievement's active period.
std::optional<UIAchieveItemData> CreateAchieveRow(const AchieveData& achievement, const FieldContext& context) {
    // Progress starts out as full, which suits completed achievements. CreateForActiveAchieve
    // overwrites it where the player isn't done yet.
    UIAchieveItemData row{.achieveData = &achievement, .nowCount = achievement.ConditionCount};
    const auto* const interval = context.masterDatas->masterAchievementIntervalData->GetById(achievement.id);
    // An achievement without an interval has no time limit, so limitTime keeps its default.
    if (!interval)
        return row;
    const std::int64_t now = context.serverDateTime.ticks;
    if (!interval->IsInnerInterval(now))
        return std::nullopt;
    row.limitTime = LimitTime::FromTicks(interval->GetEndTime() - now);
    return row;
}

// Creates the row of an achievement tracked by the server.
std::optional<UIAchieveItemData> CreateAchieveRow(std::int32_t id, const FieldContext& context) {
    const AchieveData* const achievement = context.masterDatas->masterAchieveData->GetById(id);
    // Store rating achievements are skipped even if the server sends them, because
    // CreateStoreReviewRow adds theirs and they would be listed twice.
    return achievement && !IsStoreReview(*achievement) ? CreateAchieveRow(*achievement, context) : std::nullopt;
}

// Returns the latest store rating achievement. Newer servers request ratings differently.
std::optional<UIAchieveItemData> CreateStoreReviewRow(const FieldContext& context) {
    const GameConfigData& config = *context.gameConfigData;
    if (config.IsNetworkVersionLater(NetworkVersionConstant::InGameAdvertisingVer) || !config.IsStoreReviewEnabled())
        return std::nullopt;
    // Searches from the last record backwards and passes over rating achievements outside their
    // period, so an older one can still be found.
    for (const AchieveData& achievement : std::views::reverse(context.masterDatas->masterAchieveData->records))
        if (IsStoreReview(achievement))
            if (auto row = CreateAchieveRow(achievement, context))
                return row;
    return std::nullopt;
}

void SortAchievements(AchieveRows& rows) {
    // False sorts before true, hence the negation: a row with a button and sortId 5 comes before
    // one without a button and sortId 1. The ID makes the order of equal sortIds definite.
    std::ranges::sort(rows, {}, [](const UIAchieveItemData& row) {
        return std::tuple(!row.isDispRecieveButton, row.achieveData->sortId, row.achieveData->id);
    });
}

} // namespace

bool UIAchieveItemData::IsDispComplete() const {
    // For achievements tracked by the server, the button means that the goal is reached. For the
    // store rating it may only invite the player to rate, so isComplete alone decides.
    return isComplete || (isDispRecieveButton && !IsStoreReview(*achieveData));
}

AchieveRows UIAchieveDataList::CreateForActiveAchieve(const AchievementMidListEvent& event,
                                                      const FieldContext& context) {
    AchieveRows rows;
    for (const AchievementParameter& each : event.Achievement)
        if (auto row = CreateAchieveRow(each.AchieveID, context)) {
            row->nowCount = each.CurrentState;
            // With a ConditionCount of 5, a state of 3 shows progress only, while 5 or more shows
            // the button.
            row->isDispRecieveButton = each.CurrentState >= row->achieveData->ConditionCount;
            rows.push_back(*row);
        }
    const StoreReviewFlag review = StoreReviewFlag::Read(*context.saveData);
    // The flag counts only for the current review version, so a new version makes the rating
    // available again.
    const bool isReviewed = review.reviewedVersion == context.gameConfigData->GetStoreReviewVersion();
    if (!isReviewed || !review.isRewardReceived)
        if (auto row = CreateStoreReviewRow(context)) {
            // Before the rating, the row has a count of 0 and a button to rate. Afterwards it
            // counts as complete and the same button claims the reward.
            row->isComplete = isReviewed;
            row->isDispRecieveButton = true;
            if (!isReviewed)
                row->nowCount = 0;
            rows.push_back(*row);
        }
    SortAchievements(rows);
    return rows;
}

AchieveRows UIAchieveDataList::CreateForCompleteAchieve(const AchievementCompleteListEvent& event,
                                                        const FieldContext& context) {
    AchieveRows rows;
    for (const std::int32_t id : event.AchievementIdList)
        if (const auto row = CreateAchieveRow(id, context))
            rows.push_back(*row);
    const StoreReviewFlag review = StoreReviewFlag::Read(*context.saveData);
    // The exact opposite of the condition in CreateForActiveAchieve, so the same save data never
    // puts the rating in both lists.
    if (review.isRewardReceived && review.reviewedVersion == context.gameConfigData->GetStoreReviewVersion())
        if (const auto row = CreateStoreReviewRow(context))
            rows.push_back(*row);
    for (UIAchieveItemData& row : rows)
        row.isComplete = true;
    SortAchievements(rows);
    return rows;
}

} // namespace game
