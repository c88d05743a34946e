#pragma once

#include "data/player/status/TimedBuff.h"

namespace game {

struct BondBuffListEvent;
struct BondDonationPointEvent;

struct ActiveBondBuffData : TimedBuff {
    std::int32_t bondBuffId = 0;
    std::int32_t bondPoint = 0; // price in guild points
};

// The buffs shared by all members of the player's guild.
class ActiveBondBuff {
public:
    void FromPacket(const BondBuffListEvent& packet, const DateTime& now);
    void FromPacket(const BondDonationPointEvent& packet, const DateTime& now);
    void AddBondBuff(const ActiveBondBuffData& buff); // only updates the end time if the buff is already active
    bool UpdateBondBuff(const DateTime& now) { return UpdateTimedBuffs(buffList, now); }

    std::vector<ActiveBondBuffData> buffList;
};

} // namespace game
