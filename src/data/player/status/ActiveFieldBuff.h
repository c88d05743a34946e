#pragma once

#include "data/player/status/TimedBuff.h"

namespace game {

struct ActiveFieldBuffParameter;
struct FieldBuffListEvent;
struct FieldBuffStartEvent;

struct ActiveFieldBuffData : TimedBuff {
    void FromPacket(const ActiveFieldBuffParameter& packet, const DateTime& now);

    std::int32_t fieldBuffId = 0; // ID in MasterAbilityEffect
};

// Temporary buffs of the player's characters, for example from items.
class ActiveFieldBuff {
public:
    void FromPacket(const FieldBuffListEvent& packet, const DateTime& now);
    void FromPacket(const FieldBuffStartEvent& packet, const DateTime& now);
    void AddFieldBuff(const ActiveFieldBuffData& buff); // updates the time if the buff is already active
    bool UpdateFieldBuff(const DateTime& now) { return UpdateTimedBuffs(buffList, now); }

    std::vector<ActiveFieldBuffData> buffList;
};

} // namespace game
