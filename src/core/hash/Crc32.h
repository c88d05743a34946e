#pragma once

#include "engine/text/Hash.h"

namespace game {

class Crc32 {
public:
    // `crc`: the CRC of the preceding data, or 0 to start.
    static std::uint32_t GetCrc32(std::uint32_t crc, std::span<const std::uint8_t> buffer) {
        return engine::Crc32(buffer, crc);
    }
};

} // namespace game
