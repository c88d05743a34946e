#pragma once

#include "core/const/EquipmentTypes.h"

#include <array>
#include <cstddef>
#include <memory>

namespace game {

struct ItemData;
struct UniqueItemData;

// The content of a character's equipment slot.
struct EquippedData {
    std::shared_ptr<UniqueItemData> uniqueData; // null if the slot is empty
    const ItemData* itemData = nullptr;
    const ItemData* prevItemData = nullptr; // the item before a change, set by equipment menus
};
using EquippedDatas = std::array<EquippedData, static_cast<std::size_t>(EquipsIndex::Max)>;

} // namespace game
