#pragma once

#include <cstdint>
#include <memory>

namespace game {

class MasterDatas;
struct EquipSlotExpandToolData;
struct ItemData;
struct UniqueItemData;

// A tool that opens slots of equipment, as LegacyUIEquipSlotExpandToolItemList shows it.
struct UIEquipSlotExpandToolItemData {
    // The first slot of the equipment that the tool opens, or -1.
    static std::int32_t GetSlotExpandIndex(const UniqueItemData& equipment, const EquipSlotExpandToolData& tool,
                                           const MasterDatas& masterDatas);

    bool IsEnabled() const { return slotIndex >= 0; }

    std::shared_ptr<UniqueItemData> item;
    const ItemData* itemData = nullptr;
    const EquipSlotExpandToolData* equipSlotExpandToolData = nullptr;
    std::int32_t slotIndex = -1;
};

} // namespace game
