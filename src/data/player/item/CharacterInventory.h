#pragma once

#include "data/player/item/ItemList.h"

#include <map>
#include <optional>

namespace game {

enum class EquipsIndex;
struct EquipData;

// The wardrobe of one character: items that can be worn for their look only. There is one for each slot of equipment,
// and one for all accessories. Its lists are downloaded as menus need them; of what the character wears from it, the
// server tells beforehand.
class CharacterInventory {
public:
    static EquipsIndex GetEquipIndex(EquipsIndex slot); // whose wardrobe the slot shares

    void ClearTemporaryDresser();
    void AddTemporaryDresser(const UniqueItemDatas& items, const EquipData& lookSlots); // those that are worn
    void AddTemporaryDresser(EquipsIndex slot, std::shared_ptr<UniqueItemData> item);
    std::shared_ptr<UniqueItemData> GetTemporaryDresser(std::int64_t uniqueId, EquipsIndex slot) const;

    void SetDresserItemList(EquipsIndex slot, UniqueItemDatas items);
    const ItemList* GetDresserItemList(EquipsIndex slot) const; // null before the first download
    std::shared_ptr<UniqueItemData> GetDresserItem(std::int64_t uniqueId, EquipsIndex slot) const;

    bool GetDresserUpdateFlag(EquipsIndex slot) const; // whether the downloaded list is still the server's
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
