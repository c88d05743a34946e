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

// How all lists of owned items are sorted: first by what the player chose, then by family, item, level, stack and
// unique id, always upwards.
class ItemSort {
public:
    // The bag has the cores of the items. A type that isn't known leaves them as they are.
    static void ExecuteItemSort(ItemSortType type, std::span<std::shared_ptr<UniqueItemData>> items,
                                const MasterDatas& masterDatas, const ItemBag& bag,
                                const GameConfigData& gameConfigData);
};

} // namespace game
