#pragma once

#include "core/const/HousingTypes.h"
#include "field/housing/edit/HousingEditTypes.h"

#include <cstdint>
#include <span>
#include <vector>

namespace game {

// The file of a plan: everything that it puts into a room of one size.
class HousingRoomBlueprint {
public:
    using Objects = std::vector<HousingEditObjectData>;

    // Nothing of a file of another version. Throws where it is cut off.
    static Objects Read(std::span<const std::uint8_t> bytes, HousingRoomSizeFlag roomSize);
};

} // namespace game
