#pragma once

#include "core/const/HousingTypes.h"

#include <cstdint>
#include <vector>

namespace game {

// A cell of a room's grid, or the number of cells along each axis.
struct HousingGridPosition {
    constexpr HousingGridPosition() = default;
    constexpr HousingGridPosition(std::int32_t x, std::int32_t y, std::int32_t z) : X(x), Y(y), Z(z) {}
    explicit HousingGridPosition(HousingRoomSizeFlag size); // the number of cells in a room of this size

    static const HousingGridPosition invalidPosition; // marks the absence of a cell
    bool IsInvalidValue() const { return *this == invalidPosition; }

    bool operator==(const HousingGridPosition&) const = default;
    HousingGridPosition operator+(const HousingGridPosition& b) const { return {X + b.X, Y + b.Y, Z + b.Z}; }
    HousingGridPosition operator-(const HousingGridPosition& b) const { return {X - b.X, Y - b.Y, Z - b.Z}; }

    std::int32_t X = 0, Y = 0, Z = 0;
};

// The box of cells that an object occupies, relative to its own cell.
struct HousingObjectShapeData {
    HousingObjectShapeData() = default; // the shape of an object that occupies a single cell
    HousingObjectShapeData(std::int32_t xLength, std::int32_t yLength, std::int32_t zLength)
        : maxPosX(xLength - 1), maxPosY(yLength - 1), maxPosZ(zLength - 1) {}

    std::vector<HousingGridPosition> GetArrayGridPos() const; // occupied cells; x varies fastest, z slowest

    std::int32_t maxPosX = 0, maxPosY = 0, maxPosZ = 0;
};

} // namespace game
