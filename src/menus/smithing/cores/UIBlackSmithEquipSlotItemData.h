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
    // All slots of the equipment. The bag has the cores.
    static std::vector<UIBlackSmithEquipSlotItemData> Create(const UniqueItemData& equipment, const ItemBag& bag,
                                                             const FieldMessageResource& message,
                                                             const MasterDatas& masterDatas);

    // Whether another core may be put into it. A core that takes two slots is changed in the first of them.
    bool CanChange() const { return slotOpened && (!slotAttached || slotAttachItem); }

    std::int32_t slotIndex = 0;
    ItemSlotType slotType{};
    bool slotOpened = false;
    bool slotAttached = false; // has a core, or a part of one
    ItemSlotExpandToolType openType{};
    std::shared_ptr<UniqueItemData> slotAttachItem = nullptr; // the core that begins here
    std::string passiveName;                                  // what it does, or why there is none
};

} // namespace game
