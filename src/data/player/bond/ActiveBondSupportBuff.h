#pragma once

#include "data/player/status/TimedBuff.h"

namespace game {

struct BondHideoutEvent;
struct BondHideoutSupportParameter;

struct ActiveBondSupportBuffInfo : TimedBuff {
    std::int32_t supportId = 0;
    std::int32_t bondBuffId = 0; // ID in MasterAbilityEffect
};

class ActiveBondSupportBuffList {
public:
    void SetFromPacket(const BondHideoutSupportParameter& param, const DateTime& now);
    void UpdateFromPacket(const BondHideoutSupportParameter& param, const DateTime& now); // keeps the order of the list
    void AddSupportBondBuff(const ActiveBondSupportBuffInfo& buff); // replaces a buff of the same support
    bool UpdateBondSupportBuff(const DateTime& now) { return UpdateTimedBuffs(buffList, now); }

    std::vector<ActiveBondSupportBuffInfo> buffList;
};

// Active support buffs from the guild hideout, for all members and for the player alone.
class ActiveBondSupportBuff {
public:
    void FromPacket(const BondHideoutEvent& packet, const DateTime& now);
    bool UpdateBondSupportBuff(const DateTime& now);

    ActiveBondSupportBuffList groupSupportBuffList;
    ActiveBondSupportBuffList personalSupportBuffList;
};

} // namespace game
