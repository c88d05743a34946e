#pragma once

#include <cstdint>

namespace game {

// A warp chosen in the warp menu, kept until its confirmation has been shown.
struct WarpMenuResult {
    void Set(std::int32_t before, std::int32_t after) {
        beforeWarpMapID = before;
        afterWarpMapID = after;
    }
    bool IsWarp() const { return afterWarpMapID != 0; }
    void Clear() { Set(0, 0); }

    std::int32_t beforeWarpMapID = 0, afterWarpMapID = 0;
};

} // namespace game
