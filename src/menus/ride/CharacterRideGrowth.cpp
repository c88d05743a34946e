/*
 * Works out a ride's rank, level limits and experience for the next level, and the change that one
 * more limit break brings. SetBaseStatus copies the ride's own values, and CalcGrowth derives the
 * others from them and the master data, so it has to run second.
 */
#include "menus/ride/CharacterRideGrowth.h"

#include "data/master/MasterDatas.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "data/player/status/CharacterRideList.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {

void CharacterRideGrowth::SetBaseStatus(const CharacterRideStatus& rideStatus) {
    level = rideStatus.level;
    exp = rideStatus.exp;
    limitBreakCount = rideStatus.limitBreakCount;
}

void CharacterRideGrowth::CalcGrowth(std::int32_t rideMasterId, const MasterDatas& masterDatas) {
    // Cleared first, so an unknown ride leaves zeros and not the results of an earlier call.
    rank = maxRank = maxLevel = nextExp = 0;
    const RideCharacterData* const ride = masterDatas.masterRideCharacterData->GetById(rideMasterId);
    if (!ride)
        return;
    // A rarity of 3 with 2 limit breaks gives rank 5, or RareRankMax if that is lower.
    rank = std::min(ride->rarity + limitBreakCount, RareRankMax);
    maxRank = std::min(ride->rarity + ride->maxLimitBreak, RareRankMax);
    if (const RideRarityData* const rarity = masterDatas.masterRideRarityData->GetById(rank))
        maxLevel = rarity->maxLevel;
    const RideLevelUpData* const levels = masterDatas.masterRideLevelUpData->GetById(ride->levelupTableId);
    // At the highest level there is no next one, so nextExp stays 0.
    if (level < 1 || level >= maxLevel || !levels)
        return;
    maxLevel = std::min(maxLevel, static_cast<std::int32_t>(levels->levels.size()));
    if (const RideLevelUpLevelData* const next = levels->GetByLevel(level))
        nextExp = next->nextLevelExp;
}

CharacterRideGrowth CharacterRideGrowth::Subtract(const CharacterRideGrowth& rideGrowth) const {
    CharacterRideGrowth difference = *this;
    // Negative values to subtract count as 0: 5 less 3 gives 2, but 5 less -1 stays 5.
    // limitBreakCount isn't in the list and keeps its value.
    for (const auto number : {&CharacterRideGrowth::rank, &CharacterRideGrowth::maxRank, &CharacterRideGrowth::level,
                              &CharacterRideGrowth::maxLevel, &CharacterRideGrowth::exp, &CharacterRideGrowth::nextExp})
        difference.*number = MathHelper::SafeAdd(difference.*number, -std::max(rideGrowth.*number, 0));
    return difference;
}

CharacterRideGrowth CharacterRideGrowth::GetNextLimitBreak(std::int32_t rideMasterId,
                                                           const MasterDatas& masterDatas) const {
    CharacterRideGrowth next = *this;
    next.limitBreakCount = MathHelper::SafeAdd(next.limitBreakCount, 1);
    next.CalcGrowth(rideMasterId, masterDatas);
    // The result holds differences, except for limitBreakCount, which is the raised count itself.
    return next.Subtract(*this);
}

} // namespace game
