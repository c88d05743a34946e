#pragma once

#include "data/master/HousingObjectShapeData.h"

#include <cstdint>
#include <vector>

namespace game {

// Which cells of the room are taken, and by what: the editor's number of it, or -1.
class HousingEditChecker {
public:
    static constexpr std::int32_t INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER = -1;

    void ChangeGridNum(const HousingGridPosition& length); // afterwards no cell is taken
    const HousingGridPosition& GetGridLength() const { return _length; }

    // Where things overlap, the first one has the cell, and keeps it when the other goes.
    void AddObject(std::int32_t number, const HousingGridPosition& cell, const HousingObjectShapeData& shape) {
        Replace(cell, shape, INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER, number);
    }
    void RemoveObject(std::int32_t number, const HousingGridPosition& cell, const HousingObjectShapeData& shape) {
        Replace(cell, shape, number, INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER);
    }
    std::int32_t FindBlockManagementId(const HousingGridPosition& cell) const; // -1 also outside the room
    bool CheckLocatable(const HousingGridPosition& cell, const HousingObjectShapeData& shape) const;

private:
    void Replace(const HousingGridPosition& cell, const HousingObjectShapeData& shape, std::int32_t oldNumber,
                 std::int32_t newNumber);
    std::size_t CalcIndex(const HousingGridPosition& cell) const;

    HousingGridPosition _length;
    std::vector<std::int32_t> _editMap;
};

} // namespace game
