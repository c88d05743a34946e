#pragma once

#include "core/const/GameConstant.h"
#include "data/master/MasterTable.h"

namespace game {

enum class QuestRewardChargeType;

// A reward and its cost, for example of a quest, a mission or a shop product. The lists of item properties contain one
// entry per item.
struct QuestRewardData : IdData {
    void Serialize(TableFile& file, std::int32_t version);
    void SerializeValues(TableFile& file, std::int32_t version);

    QuestRewardChargeType chargeType{}; // when the number of exchanges is reset
    std::int32_t maxCharge = 0;         // maximum number of exchanges until the reset; 0: no limit

    std::int32_t rewardGold = 0, rewardGem = 0, rewardExp = 0, rewardLike = 0, rewardKariGold = 0,
                 rewardCasinoMedal = 0, rewardPaidPlatformPoint = 0, rewardFreePlatformPoint = 0;
    std::int32_t rewardMarketExhibitQuota = 0, rewardComposeQuota = 0, rewardBagQuota = 0, rewardBondQuota = 0,
                 rewardWarehouseQuota = 0;
    std::vector<std::int32_t> rewardSkillIds, rewardTrophyIds, rewardRecipeIds;
    std::vector<std::int32_t> rewardItemIds, rewardItemLevels, rewardItemLimitBreaks, rewardItemNums;

    std::int32_t costGold = 0, costCasinoMedal = 0, costPaidPlatformPoint = 0, costFreePlatformPoint = 0;
    std::vector<std::int32_t> costItemIds, costItemLevels, costItemNums;

private:
    void SerializeItems(TableFile& file, std::int32_t version);
    void SerializeCostItems(TableFile& file, std::int32_t version);
};

class MasterQuestRewardData : public MasterTable<QuestRewardData> {
public:
    // Some rows depend on the platform.
    explicit MasterQuestRewardData(PlatformType platformType = GameConstant::Platform)
        : MasterTable(7), _platformType(platformType) {}

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<QuestRewardData>& rows) override;

    PlatformType _platformType;
};

} // namespace game
