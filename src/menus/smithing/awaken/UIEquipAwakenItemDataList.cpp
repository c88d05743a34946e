/*
 * Builds the records behind the lists of awakening and derivation results. The two public loaders
 * each give Load a function that makes a provisional item for a result, with the values that
 * sorting and display need. Load drops the results that don't fit, sorts the provisional items,
 * and has CreateData add the costs and the owned amounts. The records point into the master data,
 * and a new load replaces them all.
 */
#include "menus/smithing/awaken/UIEquipAwakenItemDataList.h"

#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/UserData.h"
#include "data/player/item/ItemSort.h"
#include "data/player/item/MaterialUtil.h"
#include "field/FieldContext.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"

#include <algorithm>
#include <limits>

namespace game {

void UIEquipAwakenItemDataList::LoadForEquipAwaken(const std::shared_ptr<UniqueItemData>& selectItem,
                                                   EquipAwakenVariationType variationType) {
    // The provisional item takes over the stack, limit break, buildup and time of the selected
    // equipment, so the results are sorted with the values they would have.
    Load(selectItem->itemId, variationType, selectItem.get(), [&](const EquipAwakenNeedData& need) {
        UniqueItemData result;
        result.itemId = need.awakenItemMstId;
        result.stack = selectItem->stack;
        result.overLimit = selectItem->overLimit;
        result.buildup = selectItem->buildup;
        result.obtainedTime = selectItem->obtainedTime;
        return result;
    });
    // After sorting, the real equipment replaces the provisional item. Its level and unique ID are
    // needed for the checks and the request, while `itemData` still describes the result.
    for (UIEquipAwakenItemData& record : records)
        record.item = selectItem;
}

void UIEquipAwakenItemDataList::LoadForEquipDerivationChartAfter(std::int32_t itemId) {
    // No equipment is excluded here, as the chart doesn't start from a particular item in the bag.
    Load(itemId, EquipAwakenVariationType::Derivation, nullptr, [&](const EquipAwakenNeedData& need) {
        const MasterDatas& masterDatas = *_fieldContext.masterDatas;
        const auto owned = _fieldContext.userData->inventory.bag.GetItemDataByMstId(need.awakenItemMstId);
        UniqueItemData result;
        result.itemId = need.awakenItemMstId;
        // A result that isn't owned gets the largest possible time, so it never counts as older
        // than an owned one.
        result.obtainedTime = owned ? owned->obtainedTime : std::numeric_limits<std::int64_t>::max();
        result.overLimit = need.needLimitBreak;
        if (owned) {
            result.Exp = owned->Exp;
            result.stack = owned->stack;
            result.locked = owned->locked;
            // The limit break is at least the required one. With 2 required, an owned item with 1
            // is shown with 2, and one with 4 keeps 4. The level below is the maximum for that
            // value.
            result.overLimit = std::max(result.overLimit, owned->overLimit);
        }
        // Neither lookup is null, because Load calls this function after it has checked the item
        // data and the rarity data.
        result.buildup = masterDatas.masterRarityBaseData->GetById(result.GetItemData(masterDatas)->rareRank)
                             ->GetItemLevelMax(result.overLimit);
        return result;
    });
}

// Loads the possible results for an item. `except`: the equipment to be turned into a result, which doesn't count as
// one of its own materials.
template <class CreateItem>
void UIEquipAwakenItemDataList::Load(std::int32_t itemId, EquipAwakenVariationType variationType,
                                     const UniqueItemData* except, CreateItem createItem) {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    // Cleared before the early return, so an item without results leaves an empty list and not the
    // previous one.
    records.clear();
    const EquipAwakenData* const ways = masterDatas.masterEquipAwakenData->GetById(itemId);
    if (!ways)
        return;
    UniqueItemDatas results; // the unique ID of each is the index of its row in `awakeness`
    for (std::size_t i = 0; i < ways->awakeness.size(); ++i) {
        const EquipAwakenNeedData& need = ways->awakeness[i];
        const ItemData* const itemData = masterDatas.masterItemData->GetById(need.awakenItemMstId);
        // The test of the rarity data must stay ahead of `createItem`, which uses that data
        // without checking it. An empty filter list lets all items through.
        if (need.variationType != variationType || !itemData ||
            !masterDatas.masterRarityBaseData->GetById(itemData->rareRank) ||
            (!_list.GetFilterList().empty() && LegacyUISortFilterItem::IsSkipFilter(*itemData, _list.GetFilterList())))
            continue;
        results.push_back(std::make_shared<UniqueItemData>(createItem(need)));
        // Sorting loses the order of `awakeness`, and this index leads back to it. If rows 0 and 2
        // are kept and sorted as 2, 0, their IDs still find the right costs. In the chart, the
        // records keep these items, so their unique IDs aren't those of items in the bag.
        results.back()->uniqueId = static_cast<std::int64_t>(i);
    }
    ItemSort::ExecuteItemSort(_list.GetSortType(), results, masterDatas, _fieldContext.userData->inventory.bag,
                              *_fieldContext.gameConfigData);
    for (const auto& result : results)
        records.push_back(CreateData(result, ways->awakeness[static_cast<std::size_t>(result->uniqueId)], except));
}

UIEquipAwakenItemData UIEquipAwakenItemDataList::CreateData(std::shared_ptr<UniqueItemData> item,
                                                            const EquipAwakenNeedData& need,
                                                            const UniqueItemData* except) const {
    const ItemBag& bag = _fieldContext.userData->inventory.bag;
    UIEquipAwakenItemData data;
    data.item = std::move(item);
    data.itemData = _fieldContext.masterDatas->masterItemData->GetById(need.awakenItemMstId);
    // Stores the address, so `need` must be the element in the master data and not a temporary
    // copy.
    data.equipAwakenNeedData = &need;
    data.costExistGold = _fieldContext.userData->inventory.gold.money;
    for (std::size_t i = 0; i < need.costItemMstIds.size(); ++i) {
        const std::int32_t id = need.costItemMstIds[i];
        // A null entry is added for ID 0 instead of skipping it, so that the indexes stay equal to
        // those of the need data.
        data.costItemDatas.push_back(id != 0 ? _fieldContext.masterDatas->masterItemData->GetById(id) : nullptr);
        // Compares addresses, so `except` must be the object in the bag and not a copy of it. If
        // it is null, no item is left out.
        data.costExistItemNums.push_back(bag.CheckExistCountByMstId(id, [&](const UniqueItemData& owned) {
            return &owned == except
                       ? 0
                       : MaterialUtil::GetBagExistCount(owned, need.costItemBuildups[i], bag, *_fieldContext.saveData,
                                                        *_fieldContext.masterDatas);
        }));
    }
    return data;
}

} // namespace game
