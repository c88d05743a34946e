/*
 * Sorts items by a list of numbers that is calculated once per item, so that comparisons need no
 * master data or power calculations. ExecuteItemSort() gets the player's criterion from
 * GetChosenKey(), adds five fixed keys to break ties, sorts the temporary list and writes the
 * items back to the caller's span. The direction is built into the first key, so a single
 * ascending sort serves both orders.
 */
#include "data/player/item/ItemSort.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/ItemBag.h"
#include "data/player/item/ItemSortType.h"
#include "data/player/status/CharacterStatusUtil.h"

#include <algorithm>
#include <array>

namespace game {
namespace {

std::int32_t GetItemPower(const UniqueItemData& item, const MasterDatas& masterDatas, const ItemBag& bag,
                          const GameConfigData& gameConfigData) {
    // The threshold for the third formula must be checked first, since a version later than both
    // would otherwise get the second one.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::newTotalPowerCalc2))
        return CharacterStatusUtil::GetTotalPowerForUniqueItemVersion3(item, masterDatas, bag);
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::newTotalPowerCalc))
        return CharacterStatusUtil::GetTotalPowerForUniqueItemVersion2(item, masterDatas, bag);
    return CharacterStatusUtil::GetEquipLevelupState(item, masterDatas).GetTotalPower();
}

// Returns the value to sort by, for both the ascending and the descending order.
std::int64_t GetChosenKey(ItemSortType type, const UniqueItemData& item, const ItemData& itemData,
                          const MasterDatas& masterDatas, const ItemBag& bag, const GameConfigData& gameConfigData) {
    // Wrapped in a lambda so that the state is only calculated for the criteria that use it.
    const auto getState = [&] { return CharacterStatusUtil::GetEquipLevelupState(item, masterDatas); };
    switch (type) {
        case ItemSortType::ObtainedTimeAsc:
        case ItemSortType::ObtainedTimeDesc:
            return item.obtainedTime;
        case ItemSortType::RareRankAsc:
        case ItemSortType::RareRankDesc:
            return itemData.rareRank;
        case ItemSortType::LimitBreakAsc:
        case ItemSortType::LimitBreakDesc:
            return item.overLimit;
        case ItemSortType::LevelAsc:
        case ItemSortType::LevelDesc:
            return item.buildup;
        case ItemSortType::TotalPowerAsc:
        case ItemSortType::TotalPowerDesc:
            return GetItemPower(item, masterDatas, bag, gameConfigData);
        case ItemSortType::PhysicalAttackAsc:
        case ItemSortType::PhysicalAttackDesc:
            return getState().attack;
        case ItemSortType::MagicAttackAsc:
        case ItemSortType::MagicAttackDesc:
            return getState().magicAttack;
        case ItemSortType::PhysicalDefenseAsc:
        case ItemSortType::PhysicalDefenseDesc:
            return getState().defense;
        case ItemSortType::MagicDefenseAsc:
        case ItemSortType::MagicDefenseDesc:
            return getState().magicDefense;
        // The default order and types without a case of their own use the family. The second key
        // then repeats the first and has no effect.
        default:
            return static_cast<std::int64_t>(itemData.itemFamily);
    }
}

struct SortedItem {
    // Arrays compare element by element from the front, so a later key only matters if all earlier
    // ones are equal.
    std::array<std::int64_t, 6> keys;
    std::shared_ptr<UniqueItemData> item;
};

} // namespace

void ItemSort::ExecuteItemSort(ItemSortType type, std::span<std::shared_ptr<UniqueItemData>> items,
                               const MasterDatas& masterDatas, const ItemBag& bag,
                               const GameConfigData& gameConfigData) {
    // Returning here leaves the caller's order untouched for values outside the enum's range.
    if (type < ItemSortType::DefaultAsc || type >= ItemSortType::Max)
        return;
    // Relies on descending types having odd values and ascending ones even values. A new type must
    // keep this pattern, or its direction is reversed.
    const bool isDescending = static_cast<std::int32_t>(type) % 2 == 1;
    // Stands in for items without master data, so that they are sorted by default values instead
    // of being dropped. The span needs exactly as many items back.
    const ItemData unknown;
    std::vector<SortedItem> sorted;
    sorted.reserve(items.size());
    for (const auto& item : items) {
        const ItemData* row = item->GetItemData(masterDatas);
        const ItemData& itemData = row ? *row : unknown;
        const std::int64_t chosen = GetChosenKey(type, *item, itemData, masterDatas, bag, gameConfigData);
        const auto family = static_cast<std::int64_t>(itemData.itemFamily);
        // The complement ~x equals -x - 1 and reverses the order: 5 and 3 become -6 and -4, so 5
        // comes first. Unlike a negation, it can't overflow for the lowest value. The other keys
        // aren't inverted, so ties are ascending in both directions.
        sorted.push_back(
            {{isDescending ? ~chosen : chosen, family, item->itemId, item->buildup, item->stack, item->uniqueId},
             item});
    }
    // Items that are equal in all six keys keep their previous order.
    std::ranges::stable_sort(sorted, {}, &SortedItem::keys);
    // The temporary list holds its own pointers, so overwriting the span while copying loses no
    // item.
    std::ranges::transform(sorted, items.begin(), &SortedItem::item);
}

} // namespace game
