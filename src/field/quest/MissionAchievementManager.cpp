/*
 * Draws the daily and weekly missions from the master data, counts the player's actions for them
 * and tells the player which rewards can be claimed. A change of the server's date triggers a new
 * drawing, either from Update or from the next counted action. Progress lives in the two public
 * lists, which are written to the save data after a drawing or a change, and rebuilt from it by
 * Load. The number of unclaimed rewards is derived from these lists, so it must be updated
 * whenever they change.
 */
#include "field/quest/MissionAchievementManager.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/util/TimeUtil.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/MissionRecords.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Random.h"
#include "field/FieldContext.h"
#include "ui/chat/UILogWindowController.h"

#include <algorithm>
#include <initializer_list>

namespace game {
namespace {

using MissionCategory = MissionAchievementMissionCategory;
using MissionList = MissionAchievementManager::MissionList;

// The daily or the weekly missions.
struct MissionKind {
    MissionCategory allComplete; // category of the mission that requires completing all others
    std::size_t max;
};
constexpr MissionKind kDailyMissions{MissionCategory::DailyAllComplete, MissionAchievementManager::DailyMissionMax};
constexpr MissionKind kWeeklyMissions{MissionCategory::WeeklyAllComplete, MissionAchievementManager::WeeklyMissionMax};

// Fixed missions may exceed MissionMax, but not the list's size. With five ordinary missions in
// the daily list, another random one is refused, while a fixed one still gets the sixth place.
bool CanTakeMission(const MissionList& list, const MissionKind& kind, const MissionAchievementData& mission) {
    const auto others = std::ranges::count_if(list, [&](const MissionProgressData& progress) {
        return progress.missionData->missionCategory != kind.allComplete;
    });
    return list.size() < kind.max &&
           (mission.IsFlag(MissionAchievementFlag::Fixed) || others < MissionAchievementManager::MissionMax);
}

// Derives the progress of the all-complete mission from the rest of the list. If two of five other
// missions are achieved, it becomes 2 of 5. The mission itself is left out, as it could otherwise
// never be completed.
void CountCompleteMissions(MissionList& list, const MissionKind& kind) {
    std::int32_t total = 0, achieved = 0;
    for (const MissionProgressData& progress : list) {
        const bool isCounted = progress.missionData->missionCategory != kind.allComplete;
        total += isCounted;
        achieved += isCounted && progress.IsAchieved();
    }
    for (MissionProgressData& progress : list)
        if (progress.missionData->missionCategory == kind.allComplete) {
            progress.count = achieved;
            progress.targetCount = total;
        }
}

// The option matters only for kills of a certain enemy; there, an optionValue of 0 accepts every
// enemy.
bool CheckCondition(const MissionAchievementData& mission, std::int32_t option) {
    return mission.missionCategory != MissionCategory::KillByEnemyId || mission.optionValue == 0 ||
           mission.optionValue == option;
}

// Counts an action for the missions, and returns the number of missions that it completes.
std::int32_t AddCompleteCount(MissionList& list, bool& changed, MissionCategory category, std::int32_t option,
                              std::int32_t count) {
    // CountProgress passes on the number of completed missions, which is often 0. Returning here
    // keeps such calls from setting changed.
    if (count == 0)
        return 0;
    std::int32_t completed = 0;
    for (MissionProgressData& progress : list) {
        // Achieved missions are skipped, so a mission is counted as completed only by the action
        // that completes it.
        if (progress.missionData->missionCategory != category || !CheckCondition(*progress.missionData, option) ||
            progress.IsAchieved())
            continue;
        // The sum is formed in 64 bits so that a large count can't overflow. For example, 8 of 10
        // plus 5 gives 10, and a negative count stops at 0.
        progress.count = static_cast<std::int32_t>(
            std::clamp<std::int64_t>(std::int64_t{progress.count} + count, 0, progress.targetCount));
        completed += progress.IsAchieved();
        changed = true;
    }
    return completed;
}

} // namespace

// The progress keeps pointers into the master data, which must outlive it. For an all-complete
// mission, targetCount is provisional until CountCompleteMissions replaces it.
MissionProgressData MissionAchievementManager::MakeProgress(const MissionAchievementData& mission, DateTime now) const {
    const QuestRewardData* reward = _masterDatas.masterQuestRewardData->GetById(mission.GetRewardId(now, _masterDatas));
    return {.missionData = &mission, .questRewardData = reward, .targetCount = mission.targetCount};
}

void MissionAchievementManager::Load() {
    const MissionRecords records = MissionRecords::Load(_saveData);
    // Records of an earlier day are loaded as they are. Their day is kept, so the next Update sees
    // the difference and draws new missions.
    _lastUpdateTime = records.day;
    dailyDataList.clear();
    weeklyDataList.clear();
    for (const MissionRecords::Record& record : records.list) {
        const MissionAchievementData* mission = _masterDatas.masterMissionAchievementData->GetById(record.id);
        // A mission that is no longer in the master data is dropped.
        if (!mission)
            continue;
        MissionProgressData progress = MakeProgress(*mission, _fieldContext.serverDateTime);
        progress.count = record.count;
        progress.received = record.received;
        if (mission->IsFlag(MissionAchievementFlag::Daily)) {
            if (dailyDataList.size() < kDailyMissions.max)
                dailyDataList.push_back(progress);
        } else if (mission->IsFlag(MissionAchievementFlag::Weekly) && weeklyDataList.size() < kWeeklyMissions.max) {
            weeklyDataList.push_back(progress);
        }
    }
    // This must follow the loop, since it needs the full lists. It replaces the stored counts of
    // the all-complete missions, but keeps whether their rewards were claimed.
    CountCompleteMissions(dailyDataList, kDailyMissions);
    CountCompleteMissions(weeklyDataList, kWeeklyMissions);
    UpdateCanReceiveCount();
}

// The records don't tell which list a mission is in, because Load finds that out from the
// mission's flags.
void MissionAchievementManager::Save() {
    MissionRecords records{.day = _lastUpdateTime};
    for (const MissionList* list : {&dailyDataList, &weeklyDataList})
        for (const MissionProgressData& progress : *list)
            records.list.push_back({progress.missionData->id, progress.count, progress.received});
    records.Save(_saveData);
}

void MissionAchievementManager::Update() {
    if (_lastUpdateTime.GetDate().ticks != _fieldContext.serverDateTime.GetDate().ticks)
        LotteryAll();
}

void MissionAchievementManager::LotteryAll() {
    const DateTime now = _fieldContext.serverDateTime;
    // The weekly missions are replaced if a Monday has come since the last drawing, even if the
    // player wasn't there on that day. From Wednesday to Thursday of the same week they stay; from
    // Wednesday to Thursday of the next week they change.
    Lottery(now.GetDayOfWeek(), TimeUtil::MondayOfThisWeek(now).ticks > _lastUpdateTime.GetDate().ticks, now);
}

void MissionAchievementManager::Lottery(std::int32_t dayOfWeek, bool updateWeekly, DateTime now) {
    dailyDataList.clear();
    if (updateWeekly)
        weeklyDataList.clear();
    // Only the weekly missions that are kept remain marked as announced. A daily mission that is
    // drawn again can thus be announced again. This must come after the lists are cleared.
    std::erase_if(_saveData.achievementIdListForLog, [&](std::int32_t id) {
        return std::ranges::none_of(
            weeklyDataList, [&](const MissionProgressData& progress) { return progress.missionData->id == id; });
    });

    // Missions are tried in the order of the master data, so earlier ones have the first claim on
    // the limited places.
    for (const MissionAchievementData& mission : _masterDatas.masterMissionAchievementData->records) {
        const bool isDaily = mission.IsFlag(MissionAchievementFlag::Daily);
        // A mission with both flags counts as daily, as in Load.
        const bool isWeekly = !isDaily && mission.IsFlag(MissionAchievementFlag::Weekly);
        if (!(isDaily && mission.IsDayOfWeekFlag(dayOfWeek)) && !(isWeekly && updateWeekly))
            continue;
        // The ratio works as a percentage: with 30, a roll of 29 takes the mission and 30 skips
        // it.
        if (!_masterDatas.masterIntervalQuestEventData->IsInnerIntervalByDate(mission.intervalId, now) ||
            engine::Random::Range(0, 100) >= mission.occurrenceRatio)
            continue;
        MissionList& list = isDaily ? dailyDataList : weeklyDataList;
        if (CanTakeMission(list, isDaily ? kDailyMissions : kWeeklyMissions, mission))
            list.push_back(MakeProgress(mission, now));
    }
    CountCompleteMissions(dailyDataList, kDailyMissions);
    CountCompleteMissions(weeklyDataList, kWeeklyMissions);

    // Save stores this time as the day of the missions. If it were set later, the missions would
    // be drawn again after the next Load.
    _lastUpdateTime = now;
    UpdateCanReceiveCount();
    Save();
}

void MissionAchievementManager::CountProgress(Category category, std::int32_t option, std::int32_t count) {
    Update(); // a new day may have begun in a menu or a battle
    bool changed = false;
    std::int32_t daily = AddCompleteCount(dailyDataList, changed, category, option, count);
    std::int32_t weekly = AddCompleteCount(weeklyDataList, changed, category, option, count);
    // Some missions count other completed missions, so they may now be complete, too.
    daily += AddCompleteCount(dailyDataList, changed, MissionCategory::DailyAllComplete, 0, daily);
    // By now, daily includes the all-complete mission if that was just completed. The weekly total
    // must be final before it is passed on, because a mission that counts daily ones can itself
    // complete here.
    weekly += AddCompleteCount(weeklyDataList, changed, MissionCategory::DailyCompleteCount, 0, daily);
    AddCompleteCount(weeklyDataList, changed, MissionCategory::WeeklyAllComplete, 0, weekly);
    if (changed) {
        UpdateCanReceiveCount();
        Save();
    }
}

// Announcing happens before the comparison, because the number can stay the same when one reward
// is claimed while another mission is achieved. The sound is played only for an increase, but the
// icon is updated for a decrease, too.
void MissionAchievementManager::UpdateCanReceiveCount() {
    std::int32_t count = 0;
    for (const MissionList* list : {&dailyDataList, &weeklyDataList})
        for (const MissionProgressData& progress : *list)
            if (progress.IsAchieved() && !progress.received) {
                Announce(*progress.missionData);
                ++count;
            }
    if (count == _canReceiveCount)
        return;
    if (count > _canReceiveCount)
        SoundManager::PlaySE(SoundConstant::SE_UI_NOTICE_ICON);
    _canReceiveCount = count;
    _updateIcon = true;
}

// Each mission is announced only once.
void MissionAchievementManager::Announce(const MissionAchievementData& mission) {
    std::vector<std::int32_t>& announced = _saveData.achievementIdListForLog;
    if (std::ranges::find(announced, mission.id) != announced.end())
        return;
    announced.push_back(mission.id);
    const std::string& text = _fieldContext.messageResource->questMenuMessage.GetMessage(
        QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LOG_MESSAGE_SCRIPT);
    _fieldContext.uiLogWindowController->AddSystemLogMessage(ChatCategory::Mission,
                                                             TextUtil::Replace(text, mission.explanation));
}

// Each call sets a new baseline, even a lower one. After a drop from 2 to 1 has been seen, a rise
// back to 2 is reported again.
bool MissionAchievementManager::HasAddedNotice() {
    const bool hasAdded = _canReceiveCount > _playEffectNoticeCount;
    _playEffectNoticeCount = _canReceiveCount;
    return hasAdded;
}

} // namespace game
