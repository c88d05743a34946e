#pragma once

#include "core/const/HousingTypes.h"
#include "data/rules/housing/HousingEditTypes.h"

#include <cstdint>
#include <span>
#include <vector>

namespace game {

// Reads blueprint files, which contain all objects for a room of one size.
class HousingRoomBlueprint {
public:
    using Objects = std::vector<HousingEditObjectData>;

    // Returns nothing for files of another version. Throws if the file is truncated.
    static Objects Read(std::span<const std::uint8_t> bytes, HousingRoomSizeFlag roomSize);
};

} // namespace game
