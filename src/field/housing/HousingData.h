#pragma once

#include <cstdint>

namespace game {

// A room that the player is in.
struct HousingData {
    std::int32_t ownerCharacterId = 0;
    bool isFavorite = false; // of the player
};

} // namespace game
