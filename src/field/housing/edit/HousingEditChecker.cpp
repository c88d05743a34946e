/*
 * Keeps one block number per cell in a flat array and answers whether a shape fits into free
 * cells. Adding and removing are the same operation, Replace, with the old and new numbers
 * swapped. ChangeGridNum must come first, since it sizes the array, and blocks must be added again
 * after it.
 */
#include "field/housing/edit/HousingEditChecker.h"

#include "data/rules/housing/HousingUtility.h"

namespace game {
namespace {

// The highest indices are inclusive, so maxPosX = 1 visits two cells. The walk stops at the first
// cell for which the function returns false.
template <class Function>
bool ForEachCell(const HousingGridPosition& cell, const HousingObjectShapeData& shape, Function function) {
    for (std::int32_t z = cell.Z; z <= cell.Z + shape.maxPosZ; ++z)
        for (std::int32_t y = cell.Y; y <= cell.Y + shape.maxPosY; ++y)
            for (std::int32_t x = cell.X; x <= cell.X + shape.maxPosX; ++x)
                if (!function(HousingGridPosition{x, y, z}))
                    return false;
    return true;
}

} // namespace

void HousingEditChecker::ChangeGridNum(const HousingGridPosition& length) {
    _length = length;
    _editMap.assign(static_cast<std::size_t>(length.X) * length.Y * length.Z, INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER);
}

void HousingEditChecker::Replace(const HousingGridPosition& cell, const HousingObjectShapeData& shape,
                                 std::int32_t oldNumber, std::int32_t newNumber) {
    ForEachCell(cell, shape, [&](const HousingGridPosition& at) {
        // The grid check is essential: cells outside also report -1, which matches the old number
        // when a block is added, and the write would then miss the array.
        if (FindBlockManagementId(at) == oldNumber && HousingUtility::IsInGrid(at, {}, _length))
            _editMap[CalcIndex(at)] = newNumber;
        return true;
    });
}

// The cell must be inside the grid. Both callers check this first.
std::size_t HousingEditChecker::CalcIndex(const HousingGridPosition& cell) const {
    return static_cast<std::size_t>(HousingUtility::GridPositionToObjPosNumber(cell, _length));
}

std::int32_t HousingEditChecker::FindBlockManagementId(const HousingGridPosition& cell) const {
    return HousingUtility::IsInGrid(cell, {}, _length) ? _editMap[CalcIndex(cell)]
                                                       : INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER;
}

bool HousingEditChecker::CheckLocatable(const HousingGridPosition& cell, const HousingObjectShapeData& shape) const {
    return HousingUtility::IsInGrid(cell, shape, _length) &&
           ForEachCell(cell, shape, [&](const HousingGridPosition& at) {
               return FindBlockManagementId(at) == INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER;
           });
}

} // namespace game
