#pragma once

#include "data/player/item/ItemList.h"

#include <map>
#include <optional>

namespace game {

enum class EquipsIndex;
struct EquipData;

// The contents of a character's dresser: items that are worn for their appearance only. There is one list per equipment
// slot, and one for all accessories. Menus download the lists when needed. The worn items are received before that, and
// stored as "temporary" items.
class CharacterInventory {
public:
    static EquipsIndex GetEquipIndex(EquipsIndex slot); // maps all accessory slots to the same index

    void ClearTemporaryDresser();
    void AddTemporaryDresser(const UniqueItemDatas& items, const EquipData& lookSlots); // adds those in `lookSlots`
    void AddTemporaryDresser(EquipsIndex slot, std::shared_ptr<UniqueItemData> item);
    std::shared_ptr<UniqueItemData> GetTemporaryDresser(std::int64_t uniqueId, EquipsIndex slot) const;

    void SetDresserItemList(EquipsIndex slot, UniqueItemDatas items);
    const ItemList* GetDresserItemList(EquipsIndex slot) const; // null until downloaded
    std::shared_ptr<UniqueItemData> GetDresserItem(std::int64_t uniqueId, EquipsIndex slot) const;

    bool GetDresserUpdateFlag(EquipsIndex slot) const; // whether the downloaded list is up to date
    void ClearDresserUpdateFlag();

private:
    struct Dresser {
        ItemList temporary;
        std::optional<ItemList> downloaded;
        bool isCurrent = false;
    };

    Dresser& GetDresser(EquipsIndex slot) { return _dressers[GetEquipIndex(slot)]; }
    const Dresser* FindDresser(EquipsIndex slot) const;

    std::map<EquipsIndex, Dresser> _dressers;
};

} // namespace game
