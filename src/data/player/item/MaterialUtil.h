#pragma once

#include <cstdint>

namespace game {

class ItemBag;
class MasterDatas;
class SaveData;
struct UniqueItemData;

// What can be given away as a material: nothing that is locked or worn, that has a core or is one in use.
class MaterialUtil {
public:
    // How many pieces of an item, which has to be at that level at least.
    static std::int32_t GetBagExistCount(const UniqueItemData& item, std::int32_t level, const ItemBag& bag,
                                         const SaveData& saveData, const MasterDatas& masterDatas);
    // Of a kind that isn't worn, such as tickets and what things grow by: how many pieces there are of all its stacks.
    static std::int32_t CountFree(std::int32_t itemId, const ItemBag& bag);
    // What is free of one item, for whoever knows whether somebody wears it and how many slots it is in.
    static std::int32_t GetFreeCount(const UniqueItemData& item, std::int32_t level, bool isWorn,
                                     std::int32_t usedSlots);
};

} // namespace game
