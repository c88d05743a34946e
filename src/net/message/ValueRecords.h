#pragma once

#include "net/packet/Packet.h"

#include <cstdint>

namespace game {

// A byte that a message may leave out: a member of this type that is absent means that no value was given. Constructed
// empty or with its value.
struct ByteParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::uint8_t value = 0;
};

// An integer that a message may leave out. Constructed empty or with its value.
struct IntegerParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t Value = 0;
};

// A position (in world units) or a rotation or scale, as the member using it says. Constructed empty or from x, y and
// z.
struct Vector3Parameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    float x = 0; // parameter VectorX
    float y = 0; // parameter VectorY
    float z = 0; // parameter VectorZ
};

// A point in time. Constructed empty or from the tick count.
struct DateTimePacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t ticksOfUniversalTime = 0; // parameter DateTime
};

} // namespace game
