#pragma once

#include "data/player/item/UniqueItemData.h"

#include <cstdint>
#include <memory>

namespace game {

enum class CommandEffectType;
class MasterDatas;

// Owned items in the order of the server, and how they are found. What isn't there is null.
class ItemList {
public:
    std::shared_ptr<UniqueItemData> GetItemDataByIndex(std::int32_t index) const;
    std::shared_ptr<UniqueItemData> GetItemData(std::int64_t uniqueId) const;
    std::shared_ptr<UniqueItemData> GetItemDataByMstId(std::int32_t itemId) const; // the last of several stacks
    std::shared_ptr<UniqueItemData> GetItemDataByItemEffect(CommandEffectType type,
                                                            const MasterDatas& masterDatas) const;

    bool IsAttachEquipSlot(std::int64_t uniqueId) const; // whether it is the core of one of these
    std::int32_t GetAttachEquipSlotCount(std::int64_t uniqueId) const;

    UniqueItemDatas items; // none is null
};

} // namespace game
