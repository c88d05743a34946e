#include "data/master/HousingObjectShapeData.h"

namespace game {

std::vector<HousingGridPosition> HousingObjectShapeData::GetArrayGridPos() const {
    std::vector<HousingGridPosition> cells;
    for (std::int32_t x = 0; x <= maxPosX; ++x)
        for (std::int32_t y = 0; y <= maxPosY; ++y)
            for (std::int32_t z = 0; z <= maxPosZ; ++z)
                cells.push_back({x, y, z});
    return cells;
}

} // namespace game
