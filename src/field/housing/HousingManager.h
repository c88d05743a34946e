#pragma once

#include "field/housing/HousingData.h"

#include <cstdint>

namespace game {

// The player's rooms: how many blocks and pieces of furniture may be placed. Some are everybody's, others are bought,
// up to a limit.
class HousingManager {
public:
    bool IsActive() const { return _active; } // the player is inside a house
    void SetActive(bool active) { _active = active; }
    HousingData& GetHousingData() { return _housingData; } // of the room

    std::int32_t GetFreeBlockCount() const { return _freeBlockCount; }
    std::int32_t GetPaidBlockCount() const { return _paidBlockCount; }
    std::int32_t GetPaidBlockLimit() const { return _paidBlockLimit; }
    void SetFreeBlockCount(std::int32_t count) { _freeBlockCount = count; }
    void SetPaidBlockCount(std::int32_t count) { _paidBlockCount = count; }
    void SetPaidBlockLimit(std::int32_t limit) { _paidBlockLimit = limit; }

    std::int32_t GetFreeFurnitureCount() const { return _freeFurnitureCount; }
    std::int32_t GetPaidFurnitureCount() const { return _paidFurnitureCount; }
    std::int32_t GetPaidFurnitureLimit() const { return _paidFurnitureLimit; }
    void SetFreeFurnitureCount(std::int32_t count) { _freeFurnitureCount = count; }
    void SetPaidFurnitureCount(std::int32_t count) { _paidFurnitureCount = count; }
    void SetPaidFurnitureLimit(std::int32_t limit) { _paidFurnitureLimit = limit; }

private:
    bool _active = false;
    HousingData _housingData;
    std::int32_t _freeBlockCount = 2000, _paidBlockCount = 0, _paidBlockLimit = 0;
    std::int32_t _freeFurnitureCount = 100, _paidFurnitureCount = 0, _paidFurnitureLimit = 0;
};

} // namespace game
