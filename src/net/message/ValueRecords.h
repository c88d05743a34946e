#pragma once

#include "net/packet/Packet.h"

#include <cstdint>

namespace engine {
struct Vector3;
}

namespace game {

// A byte that messages can omit. Members of this type are optional: absent means that the sender gave no value.
struct ByteParameter : ParameterPacketBase {
    ByteParameter(std::uint8_t number = 0) : value(number) {}
    PacketMembers GetMembers() const override;

    std::uint8_t value;
};

// An integer that messages can omit.
struct IntegerParameter : ParameterPacketBase {
    IntegerParameter(std::int32_t number = 0) : Value(number) {}
    PacketMembers GetMembers() const override;

    std::int32_t Value;
};

// A position (in world units), a rotation (in degrees) or a scale.
struct Vector3Parameter : ParameterPacketBase {
    Vector3Parameter() = default;
    Vector3Parameter(const engine::Vector3& vector);
    operator engine::Vector3() const;
    PacketMembers GetMembers() const override;

    float x = 0;
    float y = 0;
    float z = 0;
};

struct DateTimePacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t ticksOfUniversalTime = 0; // UTC, in ticks of 100 ns since the beginning of year 1
};

} // namespace game
