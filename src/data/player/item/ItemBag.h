#pragma once

#include "data/player/item/ItemList.h"

#include <functional>
#include <unordered_map>

namespace game {

struct ItemBagPacketParameter;

// The player's bag. The server decides on its contents and capacity. The number of slots per stack depends on the item.
class ItemBag : public ItemList {
public:
    void FromPacket(const ItemBagPacketParameter& packet);
    void AddItem(const ItemDataPacketParameter& packet);
    bool AddItem(std::shared_ptr<UniqueItemData> item); // false if the bag is full

    // Functions that return false if the bag doesn't contain the item.
    bool ChangeItem(const ItemDataPacketParameter& packet);
    bool RemoveItem(std::int64_t uniqueId);
    bool RemoveItemWithStack(std::int64_t uniqueId, std::int32_t count);

    std::unordered_map<std::int64_t, std::shared_ptr<UniqueItemData>> ToDictionary() const; // keys are unique IDs

    // Returns the quantity of an item in all stacks. If `count` is given, returns the sum of its results for these
    // stacks.
    std::int32_t CheckExistCountByMstId(std::int32_t itemId) const;
    std::int32_t CheckExistCountByMstId(std::int32_t itemId,
                                        const std::function<std::int32_t(const UniqueItemData&)>& count) const;
    std::int32_t CheckExistCountByGroupId(std::int32_t itemGroupId, const MasterDatas& masterDatas) const;
    std::int32_t CheckOverLimitCountByMstId(std::int32_t itemId) const; // highest limit-break count of all copies

    bool IsEmpty() const { return items.empty(); }
    bool IsFull(const MasterDatas& masterDatas) const { return GetBlankSlotNum(masterDatas) <= 0; }
    std::int32_t GetSlotConsumption(const MasterDatas& masterDatas) const;
    std::int32_t GetBlankSlotNum(const MasterDatas& masterDatas) const; // negative if the capacity is exceeded
    std::int32_t GetUIItemNum(const MasterDatas& masterDatas) const;    // occupied slots, excluding recipes

    std::uint32_t GetRevision() const { return _revision; } // changes whenever the bag is modified

    std::int32_t maxNum = 0; // capacity in slots

private:
    std::uint32_t _revision = 1;
    mutable std::int32_t _slotTotal = 0;
    mutable std::uint32_t _slotRevision = 0; // value of _revision for which _slotTotal was calculated
};

} // namespace game
