#pragma once

#include "data/player/item/UniqueItemData.h"

#include <cstdint>
#include <vector>

namespace game {

// The items, money and other values that a player gains or pays. Items created from a list or a master table have no
// unique IDs.
struct TradeData {
    void FromPacket(const TradePacketParameter& packet);
    void AddItem(std::int32_t itemId, std::int32_t count);

    UniqueItemDatas items;
    std::vector<std::int32_t> recipeIds, skillIds, trophyIds; // unlocked by the trade

    std::int32_t gold = 0, kariGold = 0, gem = 0, casinoMedal = 0, likePoint = 0;
    std::int32_t paidPlatformPoint = 0, freePlatformPoint = 0;
    std::int32_t baseExp = 0;

    std::int32_t marketExhibitQuota = 0, bagQuota = 0, composeQuota = 0, bondQuota = 0, itemStorageQuota = 0;

    std::int32_t bondHideoutPoint = 0, bondHideoutSoloPoint = 0; // hideout points of the guild and of the player
    std::int32_t bondContribution = 0, bondHideoutExp = 0;
};

} // namespace game
