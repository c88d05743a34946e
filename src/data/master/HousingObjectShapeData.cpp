/*
 * Converts a room size into its grid dimensions, where a size other than M or L counts as the
 * smallest, and a shape into the cells it covers.
 */
#include "data/master/HousingObjectShapeData.h"

namespace game {

const HousingGridPosition HousingGridPosition::invalidPosition{-1, -1, -1};

HousingGridPosition::HousingGridPosition(HousingRoomSizeFlag size) {
    if (size == HousingRoomSizeFlag::M)
        *this = {40, 30, 30};
    else if (size == HousingRoomSizeFlag::L)
        *this = {60, 40, 40};
    else
        *this = {20, 20, 20};
}

// The bounds are inclusive. With maxPosX = 1, maxPosY = 0 and maxPosZ = 1 the result is (0,0,0),
// (0,0,1), (1,0,0), (1,0,1); a negative bound gives an empty list.
std::vector<HousingGridPosition> HousingObjectShapeData::GetArrayGridPos() const {
    std::vector<HousingGridPosition> cells;
    for (std::int32_t x = 0; x <= maxPosX; ++x)
        for (std::int32_t y = 0; y <= maxPosY; ++y)
            for (std::int32_t z = 0; z <= maxPosZ; ++z)
                cells.push_back({x, y, z});
    return cells;
}

} // namespace game
