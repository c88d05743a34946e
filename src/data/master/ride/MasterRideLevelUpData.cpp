/*
 * Lays out four tables about mount growth: experience per level, limit break costs, passive skills
 * and maximum levels. The first three keep a list in each row, and IntList runs a lambda on its
 * elements, so the order of calls in the lambda is the order in the file.
 */
#include "data/master/ride/MasterRideLevelUpData.h"

namespace game {

MasterRideLevelUpData::MasterRideLevelUpData() : MasterTable(1) {}
MasterRideLimitBreakData::MasterRideLimitBreakData() : MasterTable(1) {}
MasterRidePassiveBuffData::MasterRidePassiveBuffData() : MasterTable(1) {}
MasterRideRarityData::MasterRideRarityData() : MasterTable(1) {}

void RideLevelUpData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.IntList(levels, [&](RideLevelUpLevelData& level) {
        file.Int(level.level);
        file.Int(level.nextLevelExp);
    });
}

void RideLimitBreakData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.IntList(levels, [&](RideLimitBreakLevelData& level) {
        file.Int(level.limitBreakNum);
        file.Int(level.money);
        // The item costs are nested in their limit break. One with two items has limitBreakNum and
        // money, then the list with two pairs of itemId and itemCount.
        file.IntList(level.itemCosts, [&](RideLimitBreakItemCostData& cost) {
            file.Int(cost.itemId);
            file.Int(cost.itemCount);
        });
    });
}

void RidePassiveBuffData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.IntList(levels, [&](RidePassiveBuffLevelData& level) {
        file.Int(level.needLevel);
        // The skills are plain integers, so the lambda takes a reference to the element itself.
        file.IntList(level.passiveSkillIds, [&](std::int32_t& skill) { file.Int(skill); });
    });
}

void RideRarityData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(maxLevel);
    file.Int(maxDisplayLimitBreak);
}

} // namespace game
