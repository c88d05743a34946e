/*
 * Stores items by equipment slot in two places: a downloaded list and temporary items beside it.
 * Lookups map the three accessory slots to the first one. SetDresserItemList replaces the list,
 * drops the temporary items and sets isCurrent. ClearDresserUpdateFlag resets just that flag, so
 * the old list stays readable until a new one arrives.
 */
#include "data/player/item/CharacterInventory.h"

#include "data/player/item/EquipData.h"

#include <algorithm>

namespace game {

EquipsIndex CharacterInventory::GetEquipIndex(EquipsIndex slot) {
    return slot == EquipsIndex::Accessory2 || slot == EquipsIndex::Accessory3 ? EquipsIndex::Accessory1 : slot;
}

const CharacterInventory::Dresser* CharacterInventory::FindDresser(EquipsIndex slot) const {
    const auto found = _dressers.find(GetEquipIndex(slot));
    return found == _dressers.end() ? nullptr : &found->second;
}

void CharacterInventory::ClearTemporaryDresser() {
    for (auto& [slot, dresser] : _dressers)
        dresser.temporary.items.clear();
}

void CharacterInventory::AddTemporaryDresser(const UniqueItemDatas& items, const EquipData& lookSlots) {
    const std::vector<std::int64_t>& worn = lookSlots.itemUniqueIds;
    for (const auto& item : items) {
        // The position in itemUniqueIds is the slot: an item whose ID is at index 2 goes to slot
        // 2. Items that aren't worn are skipped.
        const auto found = std::ranges::find(worn, item->uniqueId);
        if (found != worn.end())
            GetDresser(static_cast<EquipsIndex>(found - worn.begin())).temporary.items.push_back(item);
    }
}

void CharacterInventory::AddTemporaryDresser(EquipsIndex slot, std::shared_ptr<UniqueItemData> item) {
    // Keep only one object per item, so that all its users see changes.
    if (!GetDresserItem(item->uniqueId, slot) && !GetTemporaryDresser(item->uniqueId, slot))
        GetDresser(slot).temporary.items.push_back(std::move(item));
}

std::shared_ptr<UniqueItemData> CharacterInventory::GetTemporaryDresser(std::int64_t uniqueId, EquipsIndex slot) const {
    const Dresser* dresser = FindDresser(slot);
    return dresser ? dresser->temporary.GetItemData(uniqueId) : nullptr;
}

void CharacterInventory::SetDresserItemList(EquipsIndex slot, UniqueItemDatas items) {
    Dresser& dresser = GetDresser(slot);
    // emplace makes a new ItemList, so nothing of the old one remains.
    dresser.downloaded.emplace().items = std::move(items);
    dresser.temporary.items.clear();
    dresser.isCurrent = true;
}

const ItemList* CharacterInventory::GetDresserItemList(EquipsIndex slot) const {
    const Dresser* dresser = FindDresser(slot);
    // Null means that nothing was downloaded yet, unlike an empty list.
    return dresser && dresser->downloaded ? &*dresser->downloaded : nullptr;
}

std::shared_ptr<UniqueItemData> CharacterInventory::GetDresserItem(std::int64_t uniqueId, EquipsIndex slot) const {
    const ItemList* list = GetDresserItemList(slot);
    return list ? list->GetItemData(uniqueId) : nullptr;
}

// False doesn't mean that there is no list, as it may just be outdated.
bool CharacterInventory::GetDresserUpdateFlag(EquipsIndex slot) const {
    const Dresser* dresser = FindDresser(slot);
    return dresser && dresser->isCurrent;
}

void CharacterInventory::ClearDresserUpdateFlag() {
    for (auto& [slot, dresser] : _dressers)
        dresser.isCurrent = false;
}

} // namespace game
