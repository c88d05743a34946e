#pragma once

#include "data/player/item/ItemSlotType.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class FieldMessageResource;
class ItemBag;
class MasterDatas;
struct UniqueItemData;

// A slot of a piece of equipment as LegacyUIBlackSmithEquipSlotItemList shows it.
struct UIBlackSmithEquipSlotItemData {
    // Makes a row for each slot of the equipment. The cores are looked up in the bag.
    static std::vector<UIBlackSmithEquipSlotItemData> Create(const UniqueItemData& equipment, const ItemBag& bag,
                                                             const FieldMessageResource& message,
                                                             const MasterDatas& masterDatas);

    // Whether another core can be put into the slot. A core that takes two slots can only be changed in the first of
    // them.
    bool CanChange() const { return slotOpened && (!slotAttached || slotAttachItem); }

    std::int32_t slotIndex = 0;
    ItemSlotType slotType{};
    bool slotOpened = false;
    bool slotAttached = false; // the slot has a core, or a part of one
    ItemSlotExpandToolType openType{};
    std::shared_ptr<UniqueItemData> slotAttachItem = nullptr; // the core, if this is its first slot; otherwise null
    std::string passiveName;                                  // the core's effect, or why there is none
};

} // namespace game
