#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

#include <optional>
#include <string>

namespace game {

enum class GroupFinderContentCategory {
    Dungeon = 0,
    BossBattle = 1,
    Event = 2,
    GroupBattle = 3,
    Roulette = 4,
    Max = 5,
};

// An entry cost that replaces the usual cost during a period.
struct GroupFinderIntervalCostData {
    Period intervalData;
    std::int32_t costItemMstId = 0;
    std::int32_t costStack = 0;
};

// Quest rewards. During the period `intervalData`, those whose names start with "interval" replace the usual ones.
struct GroupFinderExtraDropQuestRewardGroupData {
    std::int32_t questRewardMstId = 0;
    std::int32_t userCourseQuestRewardMstId = 0;
    std::int32_t intervalQuestRewardMstId = 0;
    std::int32_t intervalUserCourseQuestRewardMstId = 0;
    std::optional<Period> intervalData;
};

struct GroupFinderExtraDropTableData {
    std::vector<std::int32_t> dropItemIds;
    std::vector<std::int32_t> dropItemRates; // in 1/10000
    std::vector<std::int32_t> dropItemNums;
};

// Additional drops for a limited time.
struct GroupFinderExtraDropData {
    Period intervalData;
    std::optional<GroupFinderExtraDropTableData> extraDropTableData;
    std::vector<GroupFinderExtraDropQuestRewardGroupData> questRewardGroupDatas;
    std::int32_t extraDropFreePlatformPoint = 0;
};

struct GroupFinderEnemyBattleData {
    std::vector<std::int32_t> dropItemIds;
    std::vector<std::int32_t> dropItemNums;
    std::vector<float> dropItemRates; // percent
};

// A dungeon or other content that players can find a group for.
struct GroupFinderData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    // Returns the entry cost at the given time of the server's clock.
    void GetNeedItemData(std::int64_t targetTicks, std::int32_t& needItemId, std::int32_t& needItemCount) const;

    GroupFinderContentCategory contentCategory{};
    std::string contentName;
    std::string bannerName; // only in old versions of the file
    std::int32_t bannerId = 0;
    std::int32_t informationId = 0; // ID of an explanatory page, or 0
    std::int32_t conditionId = 0;
    std::int32_t intervalId = 0; // ID in MasterGroupFinderIntervalData and MasterGroupBattleIntervalData
    std::int32_t popId = 0;
    std::int32_t rewardId = 0;
    std::int32_t minPlayerNum = 0;
    std::int32_t maxPlayerNum = 0;
    std::int32_t needItemId = 0; // 0: free entry
    std::int32_t needItemCount = 0;
    std::int32_t mapId = 0;
    std::optional<GroupFinderIntervalCostData> intervalCostData;
    std::vector<GroupFinderExtraDropData> extraDropDatas;
    std::vector<GroupFinderEnemyBattleData> enemyBattleDatas; // enemy drops, for the list of rewards
};

class MasterGroupFinderData : public MasterTable<GroupFinderData> {
public:
    MasterGroupFinderData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<GroupFinderData>& rows) override;
};

} // namespace game
