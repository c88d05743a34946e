#pragma once

#include "data/player/item/UniqueItemData.h"

#include <cstdint>
#include <vector>

namespace game {

// What changes hands: one side of a reward, a price or a trade. Where it was made of a list or a table, its items have
// no unique ids.
struct TradeData {
    void FromPacket(const TradePacketParameter& packet);
    void AddItem(std::int32_t itemId, std::int32_t count);

    UniqueItemDatas items;
    std::vector<std::int32_t> recipeIds, skillIds, trophyIds; // that are unlocked

    std::int32_t gold = 0, kariGold = 0, gem = 0, casinoMedal = 0, likePoint = 0;
    std::int32_t paidPlatformPoint = 0, freePlatformPoint = 0;
    std::int32_t baseExp = 0;

    std::int32_t marketExhibitQuota = 0, bagQuota = 0, composeQuota = 0, bondQuota = 0, itemStorageQuota = 0;

    std::int32_t bondHideoutPoint = 0, bondHideoutSoloPoint = 0; // the guild's, and the member's
    std::int32_t bondContribution = 0, bondHideoutExp = 0;
};

} // namespace game
