/*
 * Searches a list of owned items from front to back, except for lookups by item ID, which start at
 * the end. All searches are linear and dereference each entry unchecked, which is why the list
 * must not contain null. Results share ownership with the list, so changes to them show up in it.
 */
#include "data/player/item/ItemList.h"

#include "data/master/item/MasterItemData.h"

#include <algorithm>
#include <ranges>

namespace game {
namespace {

template <class Range, class Predicate>
std::shared_ptr<UniqueItemData> FindOwned(const Range& range, Predicate predicate) {
    const auto found = std::find_if(std::begin(range), std::end(range), predicate);
    return found == std::end(range) ? nullptr : *found;
}

} // namespace

std::shared_ptr<UniqueItemData> ItemList::GetItemDataByIndex(std::int32_t index) const {
    // The sign is checked before the cast, which would turn -1 into a huge index.
    return index >= 0 && index < std::ssize(items) ? items[static_cast<std::size_t>(index)] : nullptr;
}

std::shared_ptr<UniqueItemData> ItemList::GetItemData(std::int64_t uniqueId) const {
    return FindOwned(items, [&](const auto& item) { return item->uniqueId == uniqueId; });
}

std::shared_ptr<UniqueItemData> ItemList::GetItemDataByMstId(std::int32_t itemId) const {
    // Searching backwards makes the first match the last stack.
    return FindOwned(std::ranges::reverse_view(items), [&](const auto& item) { return item->itemId == itemId; });
}

std::shared_ptr<UniqueItemData> ItemList::GetItemDataByItemEffect(CommandEffectType type,
                                                                  const MasterDatas& masterDatas) const {
    return FindOwned(items, [&](const auto& item) {
        const ItemData* data = item->GetItemData(masterDatas);
        // Locked items are passed over, so the result can be null although the player owns such an
        // item.
        return data && !item->locked && data->itemEffects[0].type == type;
    });
}

bool ItemList::IsAttachEquipSlot(std::int64_t uniqueId) const { return GetAttachEquipSlotCount(uniqueId) > 0; }

std::int32_t ItemList::GetAttachEquipSlotCount(std::int64_t uniqueId) const {
    std::ptrdiff_t count = 0;
    for (const auto& item : items)
        count += std::ranges::count(item->itemSlotDatas, uniqueId, &ItemSlotData::uniqueId);
    return static_cast<std::int32_t>(count);
}

} // namespace game
