#pragma once

#include <cstdint>

namespace game {

class ItemBag;
class MasterDatas;
class SaveData;
struct UniqueItemData;

// Counts what can be given away as a material. Items that are locked or worn, equipment with a core in it, and cores
// that are in use can't.
class MaterialUtil {
public:
    // How many pieces of one item are free; 0 if it isn't at that level at least.
    static std::int32_t GetBagExistCount(const UniqueItemData& item, std::int32_t level, const ItemBag& bag,
                                         const SaveData& saveData, const MasterDatas& masterDatas);
    // How many pieces are free in all stacks of a kind that nobody can wear, such as tickets.
    static std::int32_t CountFree(std::int32_t itemId, const ItemBag& bag);
    // The same as GetBagExistCount, for callers who know whether the item is worn and how many slots have it as a core.
    static std::int32_t GetFreeCount(const UniqueItemData& item, std::int32_t level, bool isWorn,
                                     std::int32_t usedSlots);
};

} // namespace game
