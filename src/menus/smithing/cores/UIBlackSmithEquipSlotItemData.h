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

// A slot of a piece of equipment, as a row of LegacyUIBlackSmithEquipSlotItemList.
struct UIBlackSmithEquipSlotItemData {
    // Creates a row for each slot of the equipment. The cores are looked up in the bag.
    static std::vector<UIBlackSmithEquipSlotItemData> Create(const UniqueItemData& equipment, const ItemBag& bag,
                                                             const FieldMessageResource& message,
                                                             const MasterDatas& masterDatas);

    // Returns whether the slot's core can be changed. A core that occupies two slots can only be changed in the first
    // one.
    bool CanChange() const { return slotOpened && (!slotAttached || slotAttachItem); }

    std::int32_t slotIndex = 0;
    ItemSlotType slotType{};
    bool slotOpened = false;
    bool slotAttached = false; // the slot contains a core, or a part of one
    ItemSlotExpandToolType openType{};
    std::shared_ptr<UniqueItemData> slotAttachItem = nullptr; // the core, if this is its first slot; otherwise null
    std::string passiveName; // effect of the core; without a core, whether the slot is open
};

} // namespace game
