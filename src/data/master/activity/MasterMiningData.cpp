/*
 * Transfers the rows of the four mining tables and draws what a mining spot yields. A spot's
 * miningId selects the drop rows, and the rewardId of the drawn row leads to the reward rows.
 */
#include "data/master/activity/MasterMiningData.h"

#include "data/master/Lottery.h"
#include "engine/app/Random.h"

namespace game {

MasterMiningData::MasterMiningData() : MasterTable(2) {}
MasterMiningDropData::MasterMiningDropData() : MasterTable(1) {}
MasterMiningRewardData::MasterMiningRewardData() : MasterTable(1) {}
MasterMiningToolData::MasterMiningToolData() : MasterTable(1) {}

void MiningData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Int(miningId);
    file.Vec3(position);
    file.Short(rotationY);
    // Version 1 lacks both fields, so a row read from it keeps flags 0 and counts as having
    // neither icon nor object visible.
    if (version >= 2) {
        file.Vec3(miningPos);
        file.Byte(flags);
    }
}

void MiningDropData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(weight);
    file.Byte(dropCategory);
    file.Int(rewardId);
}

const MiningDropData* MasterMiningDropData::Lottery(std::int32_t miningId) const {
    // One draw settles reward and dropCategory together, since both belong to the drawn row.
    return DrawByWeight(
        GetListByMiningId(miningId), [](const MiningDropData& drop) { return drop.weight; },
        [](std::int32_t total) { return engine::Random::Range(0, total); });
}

void MiningRewardData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(rewardItemId);
    file.Int(rewardItemNum);
}

void MiningToolData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(toolItemId);
    file.Int(endurance);
    file.Int(effectId);
}

} // namespace game
