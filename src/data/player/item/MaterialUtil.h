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
};

} // namespace game
