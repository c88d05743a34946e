#pragma once

#include <cstdint>

namespace game {

// The type tag before each value of a game message.
enum class NetworkSerializeType : std::uint8_t {
    Byte = 1,
    Short = 2,
    Int = 3,
    Long = 4,
    Float = 5,
    Double = 6,
    Bool = 7,
    String = 8,
    ArrayID = 9, // an array whose elements have no type tags
    SByte = 10,
    UShort = 11,
    UInt = 12,
    ULong = 13,
    ParameterPacket = 80, // a nested packet (ParameterPacketBase)
};

} // namespace game
