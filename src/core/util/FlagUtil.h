#pragma once

#include <cstdint>
#include <span>

namespace game {

// Bits by number in a row of bytes, the lowest of a byte first; and bits of a mask.
class FlagUtil {
public:
    static void SetFlag(std::span<std::uint8_t> bytes, std::int32_t bit, bool on) {
        const auto mask = static_cast<std::uint8_t>(1 << bit % 8);
        std::uint8_t& byte = bytes[bit / 8];
        byte = static_cast<std::uint8_t>(on ? byte | mask : byte & ~mask);
    }
    static bool IsFlag(std::span<const std::uint8_t> bytes, std::int32_t bit) { return bytes[bit / 8] >> bit % 8 & 1; }

    static constexpr std::uint32_t SetEnableFlag(std::uint32_t flags, std::uint32_t mask, std::uint32_t value) {
        return (flags & ~mask) | (mask & value);
    }
    static constexpr bool IsEnableFlag(std::uint32_t flags, std::uint32_t value) { return flags & value; }
};

} // namespace game
