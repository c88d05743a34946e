#pragma once

#include "data/player/item/UniqueItemData.h"

#include <cstdint>
#include <memory>

namespace game {

enum class CommandEffectType;
class MasterDatas;

// Owned items in the server's order. Lookups return null if the item isn't found.
class ItemList {
public:
    std::shared_ptr<UniqueItemData> GetItemDataByIndex(std::int32_t index) const;
    std::shared_ptr<UniqueItemData> GetItemData(std::int64_t uniqueId) const;
    std::shared_ptr<UniqueItemData> GetItemDataByMstId(std::int32_t itemId) const; // returns the last stack
    std::shared_ptr<UniqueItemData> GetItemDataByItemEffect(CommandEffectType type,
                                                            const MasterDatas& masterDatas) const;

    bool IsAttachEquipSlot(std::int64_t uniqueId) const; // whether it is a core inserted into an item of this list
    std::int32_t GetAttachEquipSlotCount(std::int64_t uniqueId) const;

    UniqueItemDatas items; // never contains null
};

} // namespace game
