#pragma once

#include "net/packet/Packet.h"

#include <cstdint>

namespace engine {
struct Vector3;
}

namespace game {

// A byte that a message may leave out: a member of this type that is absent means that no value was given.
struct ByteParameter : ParameterPacketBase {
    ByteParameter(std::uint8_t number = 0) : value(number) {}
    PacketMembers GetMembers() const override;

    std::uint8_t value;
};

// An integer that a message may leave out.
struct IntegerParameter : ParameterPacketBase {
    IntegerParameter(std::int32_t number = 0) : Value(number) {}
    PacketMembers GetMembers() const override;

    std::int32_t Value;
};

// A position (in world units) or a rotation or scale, as the member using it says.
struct Vector3Parameter : ParameterPacketBase {
    Vector3Parameter() = default;
    Vector3Parameter(const engine::Vector3& vector);
    operator engine::Vector3() const;
    PacketMembers GetMembers() const override;

    float x = 0; // parameter VectorX
    float y = 0; // parameter VectorY
    float z = 0; // parameter VectorZ
};

// A point in time.
struct DateTimePacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t ticksOfUniversalTime = 0; // parameter DateTime
};

} // namespace game
