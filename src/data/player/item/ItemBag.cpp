/*
 * Keeps the player's stacks in line with the server's packets and answers questions about
 * quantities and slots. Each method that modifies the bag increases _revision, which tells
 * GetSlotConsumption() to recalculate its stored total and lets callers notice changes through
 * GetRevision(). The counting functions share AddUpItems() and differ in what they count per
 * stack.
 */
#include "data/player/item/ItemBag.h"

#include "data/master/item/MasterItemData.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {
namespace {

// Returns the sum of `count` over all items.
template <class Count>
std::int32_t AddUpItems(const UniqueItemDatas& items, Count count) {
    std::int32_t total = 0;
    for (const auto& item : items)
        total = MathHelper::SafeAdd(total, count(*item));
    return total;
}

// Items without master data take no slots, and a negative consumption counts as 0, so neither can
// lower the total.
std::int32_t GetSlots(const ItemData* data) { return data ? std::max(data->bagSlotConsumption, 0) : 0; }

} // namespace

void ItemBag::FromPacket(const ItemBagPacketParameter& packet) {
    maxNum = packet.bagMax;
    items.clear();
    items.reserve(packet.itemDatas.size());
    ++_revision;
    // Items from the server are added without a check against maxNum, so the bag can hold more
    // than its capacity.
    for (const ItemDataPacketParameter& item : packet.itemDatas)
        AddItem(item);
}

void ItemBag::AddItem(const ItemDataPacketParameter& packet) {
    items.emplace_back(std::make_shared<UniqueItemData>())->FromPacket(packet);
    ++_revision;
}

bool ItemBag::AddItem(std::shared_ptr<UniqueItemData> item) {
    if (std::ssize(items) >= maxNum)
        return false;
    items.push_back(std::move(item));
    ++_revision;
    return true;
}

bool ItemBag::ChangeItem(const ItemDataPacketParameter& packet) {
    const auto item = GetItemData(packet.itemUniqueId);
    if (!item)
        return false;
    // The existing object is overwritten rather than replaced, so everyone who holds a pointer to
    // this item sees the new values.
    item->FromPacket(packet);
    ++_revision;
    return true;
}

bool ItemBag::RemoveItem(std::int64_t uniqueId) {
    const auto found = std::ranges::find_if(items, [&](const auto& item) { return item->uniqueId == uniqueId; });
    if (found == items.end())
        return false;
    // Erasing keeps the order of the remaining items, which GetItemDataByMstId() relies on to find
    // the last stack.
    items.erase(found);
    ++_revision;
    return true;
}

bool ItemBag::RemoveItemWithStack(std::int64_t uniqueId, std::int32_t count) {
    const auto item = GetItemData(uniqueId);
    // Taking the whole stack or more removes the entry, so no stack of 0 remains: 5 of 5 removes
    // it, 3 of 5 leaves 2. If the item is missing, RemoveItem() finds nothing either and returns
    // false.
    if (!item || count >= item->stack)
        return RemoveItem(uniqueId);
    item->stack -= count;
    ++_revision;
    return true;
}

std::unordered_map<std::int64_t, std::shared_ptr<UniqueItemData>> ItemBag::ToDictionary() const {
    std::unordered_map<std::int64_t, std::shared_ptr<UniqueItemData>> dictionary(items.size());
    for (const auto& item : items)
        dictionary[item->uniqueId] = item;
    return dictionary;
}

std::int32_t ItemBag::CheckExistCountByMstId(std::int32_t itemId) const {
    return AddUpItems(items, [&](const UniqueItemData& item) { return item.itemId == itemId ? item.stack : 0; });
}

std::int32_t ItemBag::CheckExistCountByMstId(std::int32_t itemId,
                                             const std::function<std::int32_t(const UniqueItemData&)>& count) const {
    return AddUpItems(items, [&](const UniqueItemData& item) { return item.itemId == itemId ? count(item) : 0; });
}

std::int32_t ItemBag::CheckExistCountByGroupId(std::int32_t itemGroupId, const MasterDatas& masterDatas) const {
    return AddUpItems(items, [&](const UniqueItemData& item) {
        const ItemData* data = item.GetItemData(masterDatas);
        // Items without master data belong to no group and add nothing.
        return data && data->itemGroupId == itemGroupId ? item.stack : 0;
    });
}

std::int32_t ItemBag::CheckOverLimitCountByMstId(std::int32_t itemId) const {
    // Stays 0 if there is no copy, which looks the same as a copy without limit breaks.
    std::int32_t highest = 0;
    for (const auto& item : items)
        if (item->itemId == itemId)
            highest = std::max(highest, item->overLimit);
    return highest;
}

std::int32_t ItemBag::GetSlotConsumption(const MasterDatas& masterDatas) const {
    // The revisions start at 1 and 0, so the first call calculates the total. After that, it is
    // reused until _revision changes, so code that modifies `items` directly must not expect a new
    // total.
    if (_slotRevision != _revision) {
        _slotRevision = _revision;
        _slotTotal =
            AddUpItems(items, [&](const UniqueItemData& item) { return GetSlots(item.GetItemData(masterDatas)); });
    }
    return _slotTotal;
}

std::int32_t ItemBag::GetBlankSlotNum(const MasterDatas& masterDatas) const {
    // With 100 slots and 103 in use, the result is -3, which IsFull() treats as full.
    return MathHelper::SafeAdd(maxNum, -GetSlotConsumption(masterDatas));
}

std::int32_t ItemBag::GetUIItemNum(const MasterDatas& masterDatas) const {
    // Calculated on every call, as the stored total also includes the items that are hidden here.
    return AddUpItems(items, [&](const UniqueItemData& item) {
        const ItemData* data = item.GetItemData(masterDatas);
        return data && data->IsShownInItemBag() ? GetSlots(data) : 0;
    });
}

} // namespace game
