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

// What strengthens the player's characters for a while, such as items that were used.
class ActiveFieldBuff {
public:
    void FromPacket(const FieldBuffListEvent& packet, const DateTime& now);
    void FromPacket(const FieldBuffStartEvent& packet, const DateTime& now);
    void AddFieldBuff(const ActiveFieldBuffData& buff); // a buff that is there already gets the new time
    bool UpdateFieldBuff(const DateTime& now) { return UpdateTimedBuffs(buffList, now); }

    std::vector<ActiveFieldBuffData> buffList;
};

} // namespace game
