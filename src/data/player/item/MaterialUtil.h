#pragma once

#include <cstdint>

namespace game {

class ItemBag;
class MasterDatas;
class SaveData;
struct UniqueItemData;

// Counts items that can be used as materials. This excludes locked and worn items, equipment with inserted cores, and
// inserted cores.
class MaterialUtil {
public:
    // Returns the usable quantity of an item, or 0 if its level is below `level`.
    static std::int32_t GetBagExistCount(const UniqueItemData& item, std::int32_t level, const ItemBag& bag,
                                         const SaveData& saveData, const MasterDatas& masterDatas);
    // Returns the usable quantity in all stacks of an item that can't be worn, such as a ticket.
    static std::int32_t CountFree(std::int32_t itemId, const ItemBag& bag);
    // Like GetBagExistCount, for callers that already know whether the item is worn, and in how many slots it is
    // inserted as a core.
    static std::int32_t GetFreeCount(const UniqueItemData& item, std::int32_t level, bool isWorn,
                                     std::int32_t usedSlots);
};

} // namespace game
