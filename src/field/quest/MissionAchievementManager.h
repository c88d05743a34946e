#pragma once

#include "core/util/DateTime.h"

#include <cstdint>
#include <vector>

namespace game {

class MasterDatas;
class SaveData;
struct FieldContext;
struct MissionAchievementData;
struct QuestRewardData;
enum class MissionAchievementMissionCategory;

// Tracks the player's progress in a daily or weekly mission.
struct MissionProgressData {
    bool IsAchieved() const { return count >= targetCount; }

    const MissionAchievementData* missionData = nullptr;
    const QuestRewardData* questRewardData = nullptr; // null if the mission has no reward
    std::int32_t count = 0;
    std::int32_t targetCount = 0;
    bool received = false; // whether the reward was claimed
};

// Manages the daily and weekly missions. They are chosen at random when a new day begins, and stored in the progress
// flags. Actions that count for missions must be reported by CountProgress.
class MissionAchievementManager {
public:
    using Category = MissionAchievementMissionCategory;
    using MissionList = std::vector<MissionProgressData>;

    static constexpr std::int32_t MissionMax = 5; // random missions, to which fixed ones are added
    static constexpr std::int32_t DailyMissionMax = 6;
    static constexpr std::int32_t WeeklyMissionMax = 7;

    MissionAchievementManager(const FieldContext& fieldContext, const MasterDatas& masterDatas, SaveData& saveData)
        : _fieldContext(fieldContext), _masterDatas(masterDatas), _saveData(saveData) {}

    void Load();
    void Save();
    void Update(); // chooses new missions on a new day
    void LotteryAll();

    void CountProgress(Category category, std::int32_t option, std::int32_t count);
    void CountProgress(Category category, std::int32_t count) { CountProgress(category, 0, count); }

    void UpdateCanReceiveCount(); // call after a reward was claimed
    std::int32_t GetCanReceiveCount() const { return _canReceiveCount; }
    bool HasAddedNotice(); // whether the number of unclaimed rewards has increased since the last call
    void SetUpdateIcon(bool updateIcon) { _updateIcon = updateIcon; }
    bool IsUpdateIcon() const { return _updateIcon; }

    MissionList dailyDataList;
    MissionList weeklyDataList;

private:
    void Lottery(std::int32_t dayOfWeek, bool updateWeekly, DateTime now);
    MissionProgressData MakeProgress(const MissionAchievementData& mission, DateTime now) const;
    void Announce(const MissionAchievementData& mission);

    const FieldContext& _fieldContext;
    const MasterDatas& _masterDatas;
    SaveData& _saveData;
    DateTime _lastUpdateTime; // the day when the missions were chosen
    std::int32_t _canReceiveCount = 0;
    std::int32_t _playEffectNoticeCount = 0;
    bool _updateIcon = false;
};

} // namespace game
