#pragma once

#include "net/packet/Packet.h"

#include <cstdint>
#include <string>

namespace game {

// An active field buff.
struct ActiveFieldBuffParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t FieldBuffId = 0;
    std::int32_t RemainingTimeSec = 0;
};

// ID and name of a character.
struct CharacterSimpleParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0;
    std::string CharacterName;
};

} // namespace game
