#pragma once

#include "data/player/item/ItemList.h"

#include <functional>
#include <unordered_map>

namespace game {

struct ItemBagPacketParameter;

// What a player carries. The server decides what is in it and how much fits; stacks take up as many of its slots as
// their item says.
class ItemBag : public ItemList {
public:
    void FromPacket(const ItemBagPacketParameter& packet);
    void AddItem(const ItemDataPacketParameter& packet);
    bool AddItem(std::shared_ptr<UniqueItemData> item); // false when there are as many items as slots

    // False when there is no such item.
    bool ChangeItem(const ItemDataPacketParameter& packet);
    bool RemoveItem(std::int64_t uniqueId);
    bool RemoveItemWithStack(std::int64_t uniqueId, std::int32_t count);

    std::unordered_map<std::int64_t, std::shared_ptr<UniqueItemData>> ToDictionary() const; // by unique id

    // How many pieces there are, over all stacks, or what a function counts of each stack.
    std::int32_t CheckExistCountByMstId(std::int32_t itemId) const;
    std::int32_t CheckExistCountByMstId(std::int32_t itemId,
                                        const std::function<std::int32_t(const UniqueItemData&)>& count) const;
    std::int32_t CheckExistCountByGroupId(std::int32_t itemGroupId, const MasterDatas& masterDatas) const;
    std::int32_t CheckOverLimitCountByMstId(std::int32_t itemId) const; // the highest of all such items

    bool IsEmpty() const { return items.empty(); }
    bool IsFull(const MasterDatas& masterDatas) const { return GetBlankSlotNum(masterDatas) <= 0; }
    std::int32_t GetSlotConsumption(const MasterDatas& masterDatas) const;
    std::int32_t GetBlankSlotNum(const MasterDatas& masterDatas) const; // below 0 when the server put in too much
    std::int32_t GetUIItemNum(const MasterDatas& masterDatas) const;    // slots taken up, without those of recipes

    std::uint32_t GetRevision() const { return _revision; } // another one after each change

    std::int32_t maxNum = 0; // slots

private:
    std::uint32_t _revision = 1;
    mutable std::int32_t _slotTotal = 0;
    mutable std::uint32_t _slotRevision = 0; // in which the total was counted
};

} // namespace game
