#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string_view>
#include <type_traits>

namespace engine {

// CRC-32 as in zlib and PNG. To process data in pieces, pass the previous result as `crc`.
std::uint32_t Crc32(std::span<const std::uint8_t> data, std::uint32_t crc = 0);

// CRC-32 of a name, such as an animation state's. Evaluated at compile time for constants.
constexpr std::uint32_t Crc32(std::string_view name) {
    if (!std::is_constant_evaluated())
        return Crc32({reinterpret_cast<const std::uint8_t*>(name.data()), name.size()}, 0);
    std::uint32_t crc = ~0u;
    for (const char c : name) {
        crc ^= static_cast<std::uint8_t>(c);
        for (int bit = 0; bit < 8; ++bit)
            crc = crc & 1 ? 0xEDB88320 ^ crc >> 1 : crc >> 1;
    }
    return ~crc;
}

std::array<std::uint8_t, 16> Md5(std::span<const std::uint8_t> data);

} // namespace engine
