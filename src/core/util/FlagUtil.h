#pragma once

#include <cstdint>
#include <span>

namespace game {

// Accesses bits by index in a byte array (lowest bit first), and bits of a mask. Arrays and indices come from the
// server and from scripts: bits beyond the end read as 0 and can't be set.
class FlagUtil {
public:
    static void SetFlag(std::span<std::uint8_t> bytes, std::int32_t bit, bool on) {
        if (!HasFlag(bytes, bit))
            return;
        const auto mask = static_cast<std::uint8_t>(1 << bit % 8);
        std::uint8_t& byte = bytes[bit / 8];
        byte = static_cast<std::uint8_t>(on ? byte | mask : byte & ~mask);
    }
    static bool IsFlag(std::span<const std::uint8_t> bytes, std::int32_t bit) {
        return HasFlag(bytes, bit) && bytes[bit / 8] >> bit % 8 & 1;
    }

    static constexpr std::uint32_t SetEnableFlag(std::uint32_t flags, std::uint32_t mask, std::uint32_t value) {
        return (flags & ~mask) | (mask & value);
    }
    static constexpr bool IsEnableFlag(std::uint32_t flags, std::uint32_t value) { return flags & value; }

private:
    static bool HasFlag(std::span<const std::uint8_t> bytes, std::int32_t bit) {
        return bit >= 0 && static_cast<std::size_t>(bit / 8) < bytes.size();
    }
};

} // namespace game
