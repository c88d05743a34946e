#pragma once

#include "core/const/EquipmentTypes.h"

#include <array>
#include <cstddef>
#include <memory>

namespace game {

struct ItemData;
struct UniqueItemData;

// What one slot of a character holds.
struct EquippedData {
    std::shared_ptr<UniqueItemData> uniqueData; // null for an empty slot
    const ItemData* itemData = nullptr;
    const ItemData* prevItemData = nullptr; // before a change in a menu of equipment, which keeps it
};
using EquippedDatas = std::array<EquippedData, static_cast<std::size_t>(EquipsIndex::Max)>;

} // namespace game
