#pragma once

#include <cstdint>
#include <memory>
#include <span>

namespace game {

class GameConfigData;
class ItemBag;
class MasterDatas;
enum class ItemSortType : std::int32_t;
struct UniqueItemData;

// Sorts lists of owned items: first by the player's criterion, then by family, item, level, stack and unique ID, all
// ascending.
class ItemSort {
public:
    // Sorts the items. `bag` must contain the cores that are inserted into them. An unknown type leaves the order
    // unchanged.
    static void ExecuteItemSort(ItemSortType type, std::span<std::shared_ptr<UniqueItemData>> items,
                                const MasterDatas& masterDatas, const ItemBag& bag,
                                const GameConfigData& gameConfigData);
};

} // namespace game
