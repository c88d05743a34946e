#pragma once

#include "data/master/HousingObjectShapeData.h"

#include <cstdint>
#include <vector>

namespace game {

// Tracks which block occupies each cell of the room, by the editor's block number (-1: none).
class HousingEditChecker {
public:
    static constexpr std::int32_t INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER = -1;

    void ChangeGridNum(const HousingGridPosition& length); // clears all cells
    const HousingGridPosition& GetGridLength() const { return _length; }

    // If blocks overlap, the first one occupies the cell, and keeps it when the other is removed.
    void AddObject(std::int32_t number, const HousingGridPosition& cell, const HousingObjectShapeData& shape) {
        Replace(cell, shape, INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER, number);
    }
    void RemoveObject(std::int32_t number, const HousingGridPosition& cell, const HousingObjectShapeData& shape) {
        Replace(cell, shape, number, INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER);
    }
    std::int32_t FindBlockManagementId(const HousingGridPosition& cell) const; // -1 if free or outside of the room
    bool CheckLocatable(const HousingGridPosition& cell, const HousingObjectShapeData& shape) const;

private:
    void Replace(const HousingGridPosition& cell, const HousingObjectShapeData& shape, std::int32_t oldNumber,
                 std::int32_t newNumber);
    std::size_t CalcIndex(const HousingGridPosition& cell) const;

    HousingGridPosition _length;
    std::vector<std::int32_t> _editMap;
};

} // namespace game
