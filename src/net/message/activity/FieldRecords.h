/*
 * Declares two records that packets carry in lists: active buffs with their remaining time, and
 * characters reduced to an ID and a name.
 */
#pragma once

#include "net/packet/Packet.h"

#include <cstdint>
#include <string>

namespace game {

struct ActiveFieldBuffParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t FieldBuffId = 0;
    std::int32_t RemainingTimeSec = 0;
};

struct CharacterSimpleParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0;
    std::string CharacterName;
};

} // namespace game
