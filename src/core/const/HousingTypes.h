#pragma once

#include <cstdint>

namespace game {

enum class HousingRoomGrade {
    None = 0,
    Small = 1,
    Medium = 2,
    Large = 3,
};

// Bit flags.
enum class HousingRoomSizeFlag {
    S = 1,
    M = 2,
    L = 4,
};

// Bit flags: who may enter a room. 0 means everyone.
enum class HousingEnterFlag {
    Free = 0,
    Bond = 1,
    Friend = 2,
    Random = 4,
    Favorite = 8,
};

// The appearance of an empty room, as row IDs of the master tables.
struct HousingRoomId {
    bool operator==(const HousingRoomId&) const = default;

    std::int32_t landscapeId = 0, ceilingId = 0, floorId = 0, wallId = 0;
};

} // namespace game
