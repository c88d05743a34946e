#pragma once

#include "core/util/DateTime.h"
#include "data/master/MasterTable.h"

#include <string>

namespace game {

class MasterDatas;

// The action that a mission counts.
enum class MissionAchievementMissionCategory {
    None = 0,
    BattleCount = 1,
    HarvestCount = 2,
    LikeCount = 3,
    ItemSynthesisCount = 4,
    BondContribution = 5,
    Chat = 6,
    ScreenShot = 7,
    ReceiveAssistant = 8,
    DailyAllComplete = 9,
    DailyCompleteCount = 10,
    WeeklyAllComplete = 11,
    PresentCount = 12,
    BuildUpWeapon = 13,
    BuidUpPartner = 14,
    BuidUpSkill = 15,
    PvP = 16,
    LimitBreak = 17,
    QuestEvent = 18,
    KillByEnemyId = 19,
    GroupFinderEntry = 20,
};

enum class MissionAchievementFlag {
    None = 0,
    Daily = 1,
    Weekly = 2,
    Fixed = 4,
};

struct MissionAchievementIntervalRewardData {
    std::int32_t intervalId = 0;
    std::int32_t rewardId = 0; // replaces the usual reward during the interval
};

// A daily or weekly mission.
struct MissionAchievementData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsFlag(MissionAchievementFlag flag) const { return flags & static_cast<int>(flag); }
    bool IsDayOfWeekFlag(std::int32_t dayOfWeek) const { return dayOfWeekFlags >> dayOfWeek & 1; } // 0 is Sunday
    // Returns the ID of the mission's row in MasterQuestRewardData.
    std::int32_t GetRewardId(DateTime now, const MasterDatas& masterDatas) const;

    MissionAchievementMissionCategory missionCategory{};
    std::string name;
    std::string explanation;
    std::int32_t occurrenceRatio = 0; // chance of being selected, in percent
    std::int32_t targetCount = 0;
    std::int32_t optionValue = 0;   // enemy ID for KillByEnemyId; 0: any enemy
    std::int32_t questRewardId = 0; // ID in MasterQuestRewardData
    std::vector<MissionAchievementIntervalRewardData> intervalRewards;
    std::int32_t intervalId = 0;     // interval in which the mission can be selected; 0: always
    std::int32_t flags = 0;          // MissionAchievementFlag
    std::int32_t dayOfWeekFlags = 0; // one bit per weekday on which a daily mission can be selected
};

class MasterMissionAchievementData : public MasterTable<MissionAchievementData> {
public:
    MasterMissionAchievementData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<MissionAchievementData>& rows) override;
};

} // namespace game
