/*
 * Serializes the number lottery in three tables: the lotteries themselves, the rewards by matching
 * digits and the bonuses. Rewards and bonuses have their own IDs and point to their lottery
 * through numbersId, so one lottery can have several of each.
 */
#include "data/master/casino/MasterCasinoNumbersShopData.h"

namespace game {

MasterCasinoNumbersShopData::MasterCasinoNumbersShopData() : MasterTable(1) {}
MasterCasinoNumbersRewardData::MasterCasinoNumbersRewardData() : MasterTable(1) {}
MasterCasinoNumbersBonusData::MasterCasinoNumbersBonusData() : MasterTable(1) {}

void CasinoNumbersShopData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Utf16(name);
    file.Byte(digitPattern);
    file.Byte(residualNumber);
    file.Int(bannerId);
    file.Int(baseCostCasinoMedal);
    file.Int(increaseCostCasinoMedal);
}

void CasinoNumbersRewardData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(numbersId);
    file.Byte(digitType);
    file.Int(rewardGem);
    // This comes before rewardZell in the file, although the struct declares them the other way
    // round. Swapping the calls to match would exchange the two amounts.
    file.Int(rewardKariGold);
    file.Int(rewardZell);
    file.Int(rewardCasinoMedal);
    file.Int(rewardItemId);
    file.Int(buildUp);
    file.Int(itemNum);
}

void CasinoNumbersBonusData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(numbersId);
    file.Int(amountCondition);
    file.Byte(effectType);
    file.Int(value);
}

} // namespace game
