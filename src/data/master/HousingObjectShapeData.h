#pragma once

#include <cstdint>
#include <vector>

namespace game {

// A cell of a room.
struct HousingGridPosition {
    bool operator==(const HousingGridPosition&) const = default;

    std::int32_t X = 0, Y = 0, Z = 0;
};

// The box of cells that an object takes up, counted from its own cell.
struct HousingObjectShapeData {
    HousingObjectShapeData() = default; // a single cell
    HousingObjectShapeData(std::int32_t xLength, std::int32_t yLength, std::int32_t zLength)
        : maxPosX(xLength - 1), maxPosY(yLength - 1), maxPosZ(zLength - 1) {}

    std::vector<HousingGridPosition> GetArrayGridPos() const; // x changes last, z first

    std::int32_t maxPosX = 0, maxPosY = 0, maxPosZ = 0;
};

} // namespace game
