/*
 * Builds the rows of the smithing lists and hands them to Show. The ordinary lists sort the bag,
 * decide for each item whether it is listed and selectable, and then group the rows by sort order.
 * Awakening and derivation results arrive ready-made and keep their given order. The derivation
 * chart instead starts from the master data and creates a temporary item for each entry, so it can
 * show equipment that isn't in the bag. All these paths share CreateRow, and rows without rarity
 * data are dropped.
 */
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/ItemSort.h"
#include "field/FieldContext.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "menus/smithing/UIEquipAwakenItemData.h"
#include "platform/math/MathHelper.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>
#include <limits>
#include <unordered_map>

namespace game {
namespace {

using SmithList = LegacyUIBlackSmithItemList::ListType;
using WornBy = UIItemListData::EquipPlayerType;

// Checks whether the bag has a material that breaks an item's limit: another item of the same type, or a tool.
class LimitBreakMaterials {
public:
    // Goes through the bag once, so that HasFor doesn't have to search all items for each piece of
    // equipment. The object keeps a reference to the master data, which must outlive it.
    LimitBreakMaterials(const ItemBag& bag, const MasterDatas& masterDatas) : _masterDatas(masterDatas) {
        for (const auto& item : bag.items) {
            std::int32_t& count = _counts[item->itemId];
            // Adds up stacks, so two separate items with a stack of 1 count the same as one stack
            // of 2.
            count = MathHelper::SafeAdd(count, item->stack);
            const ItemData* const master = item->GetItemData(masterDatas);
            if (master && BuildupUtil::GetEquipLimitBreakTool(*master, masterDatas))
                _tools.emplace_back(item->uniqueId, master);
        }
    }
    bool HasFor(const UniqueItemData& item, const ItemData& equip) const {
        // The count includes the item itself, so a second one is needed to serve as material. The
        // item must come from the bag given to the constructor, as at() throws for an ID that
        // wasn't counted. A tool can't be used on itself, hence the comparison of unique IDs.
        return _counts.at(equip.id) >= 2 || std::ranges::any_of(_tools, [&](const auto& tool) {
                   return tool.first != item.uniqueId &&
                          BuildupUtil::IsEquipLimitBreakToolEnabled(*tool.second, equip, _masterDatas);
               });
    }

private:
    const MasterDatas& _masterDatas;
    std::unordered_map<std::int32_t, std::int32_t> _counts;       // by item ID
    std::vector<std::pair<std::int64_t, const ItemData*>> _tools; // by unique ID
};

// Accepts null, so callers can pass the result of a lookup directly. One entry of the wanted type
// is enough.
bool CanBecome(const EquipAwakenData* way, EquipAwakenVariationType type) {
    return way && FindRow(way->awakeness, &EquipAwakenNeedData::variationType, type);
}

// Whether an equipment list contains an item, and whether the item can be selected there.
enum class Choice { NotListed, Disabled, Enabled };

// Decides for the equipment lists only; material lists go through GetChoiceAsMaterial. A condition
// that makes an item irrelevant hides it, while one that merely rules it out at present, such as a
// reached maximum, leaves it visible but disabled.
Choice GetChoice(SmithList type, const UniqueItemData& item, const ItemData& master,
                 const LimitBreakMaterials& limitBreakMaterials, const MasterDatas& masterDatas) {
    // isEnabled has no effect on an item that isn't listed.
    const auto choose = [](bool isListed, bool isEnabled) {
        return !isListed ? Choice::NotListed : isEnabled ? Choice::Enabled : Choice::Disabled;
    };
    const auto count = [&](bool opened) {
        return std::ranges::count(item.itemSlotDatas, opened, &ItemSlotData::opened);
    };
    const auto canBecome = [&](EquipAwakenVariationType variation) {
        return choose(CanBecome(masterDatas.masterEquipAwakenData->GetById(master.id), variation), true);
    };
    const bool hasLevel = master.equipLevelupId != 0;
    switch (type) {
        case SmithList::BuildEquip:
            // Equipment at its maximum level stays in the list, disabled.
            return choose(hasLevel, BuildupUtil::GetLevel(item) < BuildupUtil::GetLevelMax(item, masterDatas));
        case SmithList::LimitEquip:
            // Equipment without a material is hidden, and equipment at its last limit is disabled.
            // With 4 limit break rows, an overLimit of 3 is still enabled and 4 is not.
            return choose(
                hasLevel && limitBreakMaterials.HasFor(item, master),
                item.overLimit < masterDatas.masterEquipLimitBreakData->GetListCountByGrowthId(master.equipMaxstateId));
        case SmithList::EquipSlotExpandEquip:
            // Equipment whose slots are all open remains visible but can't be selected.
            return choose(masterDatas.masterEquipCoreSlotData->GetById(master.id), count(false) > 0);
        case SmithList::EquipSlotSetCoreEquip:
            // Unlike the expansion list, this one hides equipment without an open slot, since
            // there is nowhere to put a core.
            return choose(masterDatas.masterEquipCoreSlotData->GetById(master.id) && count(true) > 0, true);
        case SmithList::EquipAwakenEquip:
            return canBecome(EquipAwakenVariationType::Awaken);
        case SmithList::EquipDerivationEquip:
            return canBecome(EquipAwakenVariationType::Derivation);
        default:
            // Other list types show every item that passed the checks in UpdateItemList.
            return Choice::Enabled;
    }
}

// Returns the choice for an item of a material list. Equipment that is worn or has a core can't be a material. Locked
// items are listed, but disabled.
Choice GetChoiceAsMaterial(SmithList type, const UIBlackSmithItemData& row, const UniqueItemData& equip,
                           const ItemData& equipMaster, const MasterDatas& masterDatas) {
    const UniqueItemData& item = *row.uniqueData;
    const ItemData& master = *row.masterData;
    // Level-up materials are recognized by the experience they give. For a limit break, the
    // material is the same item as the equipment or a tool that works on it.
    const bool isMaterial = type == SmithList::BuildMaterial
                                ? master.gainExp > 0
                                : master.id == equipMaster.id ||
                                      BuildupUtil::IsEquipLimitBreakToolEnabled(master, equipMaster, masterDatas);
    // The unique ID keeps the equipment from being offered as its own material, which the item ID
    // alone can't do because a second copy shares it.
    if (!isMaterial || item.uniqueId == equip.uniqueId || row.equipPlayer != WornBy::None || item.IsAttachEquipSlot())
        return Choice::NotListed;
    // The lock only counts for rows that can be locked, which CreateRow limits to weapons and
    // armor.
    return item.locked && row.canLockItem ? Choice::Disabled : Choice::Enabled;
}

// Worn equipment comes first: the player's before the partner's.
std::int32_t GetSortOrder(SmithList type, const UIBlackSmithItemData& row) {
    constexpr std::int32_t last = std::numeric_limits<std::int32_t>::max();
    switch (row.equipPlayer) {
        case WornBy::PlayerMain:
        case WornBy::PlayerSub:
            return 1;
        case WornBy::YomeMain:
        case WornBy::YomeSub:
            return 2;
        default:
            break;
    }
    // In the level-up material list, equipment that has levels of its own goes last, behind all
    // other materials.
    if (type != SmithList::BuildMaterial || row.masterData->equipLevelupId != 0)
        return last;
    // These values can't clash with the 1 and 2 for worn equipment, because worn items never get
    // into a material list.
    return row.masterData->itemCategory == ItemCategory::Buildup ? 1 : 2;
}

bool IsMaterialList(SmithList type) { return type == SmithList::BuildMaterial || type == SmithList::LimitMaterial; }

} // namespace

bool LegacyUIBlackSmithItemList::IsFiltered(const ItemData& item) const {
    // An empty filter list lets everything through without asking the filter.
    return !_filterList.empty() && LegacyUISortFilterItem::IsSkipFilter(item, _filterList);
}

UIBlackSmithItemData LegacyUIBlackSmithItemList::CreateRow(std::shared_ptr<UniqueItemData> item,
                                                           const ItemData& master) const {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    // The item is moved into the row, so the code below has to use row.uniqueData. The rarity data
    // set next may be null, and callers must check it before they keep the row.
    UIBlackSmithItemData row(0, std::move(item), master);
    row.rarityBaseData = masterDatas.masterRarityBaseData->GetById(master.rareRank);
    row.equipPlayer = UIItemListData::GetEquipPlayer(*_fieldContext.saveData, row.uniqueData->uniqueId);
    row.itemIconType = LegacyUIUtil::GetItemIcon(master, masterDatas);
    row.canLockItem = master.IsWeapon() || master.IsArmor();
    return row;
}

// selectItem is the equipment that the materials are for. If it is null or has no master data, a
// material list stays empty; the other lists don't use it.
void LegacyUIBlackSmithItemList::UpdateItemList(ListType listType, const UniqueItemData* selectItem) {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    ItemBag& bag = _fieldContext.userData->inventory.bag;
    // Sorts the items of the inventory itself, as bag is a reference. The rows are created in this
    // order.
    ItemSort::ExecuteItemSort(_sortType, bag.items, masterDatas, bag, *_fieldContext.gameConfigData);
    const UIEquipSlotItemData::ItemsById items = bag.ToDictionary();
    const LimitBreakMaterials limitBreakMaterials(bag, masterDatas);
    const ItemData* const equipMaster = selectItem ? selectItem->GetItemData(masterDatas) : nullptr;
    std::vector<UIBlackSmithItemData> rows;
    for (const std::shared_ptr<UniqueItemData>& item : bag.items) {
        const ItemData* const master = item->GetItemData(masterDatas);
        if (!master || !master->IsShownInItemBag() || IsFiltered(*master))
            continue;
        UIBlackSmithItemData row = CreateRow(item, *master);
        // selectItem can be dereferenced here because equipMaster is only set if selectItem isn't
        // null.
        const Choice choice = !IsMaterialList(listType)
                                  ? GetChoice(listType, *item, *master, limitBreakMaterials, masterDatas)
                              : equipMaster ? GetChoiceAsMaterial(listType, row, *selectItem, *equipMaster, masterDatas)
                                            : Choice::NotListed;
        if (!row.rarityBaseData || choice == Choice::NotListed)
            continue;
        row.isEnable = choice == Choice::Enabled;
        row.selectOnly = listType == ListType::EquipAwakenEquip || listType == ListType::EquipDerivationEquip;
        row.sortOrder = GetSortOrder(listType, row);
        row.itemSlotDatas = UIEquipSlotItemData::Create(item->itemSlotDatas, masterDatas, items);
        rows.push_back(std::move(row));
    }
    // The sort is stable, so the order from the bag is kept within each group. Limit break
    // materials don't need it: worn items are excluded there, which gives all rows the same sort
    // order.
    if (listType != ListType::LimitMaterial)
        std::ranges::stable_sort(rows, {}, &UIBlackSmithItemData::sortOrder);
    Show(listType, std::move(rows));
}

// Awakening and derivation results, at the equipment's current level

void LegacyUIBlackSmithItemList::UpdateItemListForAwakenAfter(ListType listType,
                                                              std::span<const UIEquipAwakenItemData> results) {
    // Slots refer to cores in the bag, so the lookup is built from the bag even though the results
    // aren't taken from it.
    const UIEquipSlotItemData::ItemsById items = _fieldContext.userData->inventory.bag.ToDictionary();
    std::vector<UIBlackSmithItemData> rows;
    for (const UIEquipAwakenItemData& result : results) {
        UIBlackSmithItemData row = CreateRow(result.item, *result.itemData);
        if (!row.rarityBaseData)
            continue;
        // Results that lack materials or parameters stay visible, so the player can see them, but
        // are disabled.
        row.isEnable = !result.IsLackMaterialAndParameter();
        row.selectOnly = true;
        row.itemSlotDatas = UIEquipSlotItemData::Create(result.item->itemSlotDatas, *_fieldContext.masterDatas, items);
        rows.push_back(std::move(row));
    }
    Show(listType, std::move(rows));
}

// Rows of the derivation chart, which also shows items that the player doesn't own.

std::vector<UIBlackSmithItemData> LegacyUIBlackSmithItemList::CreateChartRows(
    std::span<const std::shared_ptr<UniqueItemData>> items) const {
    std::vector<UIBlackSmithItemData> rows;
    for (const std::shared_ptr<UniqueItemData>& item : items) {
        // The master data is dereferenced unchecked, so callers must pass only items that have it.
        UIBlackSmithItemData row = CreateRow(item, *item->GetItemData(*_fieldContext.masterDatas));
        // Replaces the value from CreateRow, which was looked up by unique ID. In the base chart
        // these IDs are mere list positions and could match an unrelated item.
        row.equipPlayer = item->stack > 0 ? WornBy::PlayerMain : WornBy::None; // marks items that the player owns
        row.selectOnly = true;
        row.isNextDerivation = true;
        if (row.rarityBaseData)
            rows.push_back(std::move(row));
    }
    return rows;
}

// Returns a new item that shows the equipment as it must be for its derivations. Changes to it
// don't affect the owned item, which is only copied.
std::shared_ptr<UniqueItemData> LegacyUIBlackSmithItemList::CreateChartItem(const EquipAwakenData& way,
                                                                            std::int64_t uniqueId) const {
    const auto owned = _fieldContext.userData->inventory.bag.GetItemDataByMstId(way.id);
    auto item = std::make_shared<UniqueItemData>();
    item->itemId = way.id;
    // Applies to items that aren't owned, as the copy below overwrites it. Sorting by this time
    // treats them as the most recent.
    item->obtainedTime = std::numeric_limits<std::int64_t>::max();
    if (owned)
        *item = *owned;
    // Must follow the copy, which would otherwise bring back the owned item's unique ID and slots.
    item->uniqueId = uniqueId;
    item->itemSlotDatas.clear();
    // Raises the limit to the highest one that any entry needs: with needs of 3 and 4, an owned
    // item at 1 is shown at 4. A higher value of its own is kept.
    for (const EquipAwakenNeedData& need : way.awakeness)
        item->overLimit = std::max(item->overLimit, need.needLimitBreak);
    // Comes last because GetLevelMax is given the item, whose limit has to be final by then.
    item->buildup = BuildupUtil::GetLevelMax(*item, *_fieldContext.masterDatas);
    return item;
}

void LegacyUIBlackSmithItemList::UpdateItemListForDerivationChartBase(EquipAwakenVariationType variationType) {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    UniqueItemDatas items;
    for (const EquipAwakenData& way : masterDatas.masterEquipAwakenData->records) {
        const ItemData* const master = masterDatas.masterItemData->GetById(way.id);
        // The check for master data also covers CreateChartRows, which relies on it. The number of
        // items so far serves as the unique ID, giving 0, 1, 2 and so on; after the sort below, it
        // no longer matches the position.
        if (master && CanBecome(&way, variationType) && !IsFiltered(*master))
            items.push_back(CreateChartItem(way, static_cast<std::int64_t>(items.size())));
    }
    ItemSort::ExecuteItemSort(_sortType, items, masterDatas, _fieldContext.userData->inventory.bag,
                              *_fieldContext.gameConfigData);
    Show(ListType::EquipDerivationChart, CreateChartRows(items));
}

void LegacyUIBlackSmithItemList::UpdateItemListForDerivationChartAfter(std::span<const UIEquipAwakenItemData> results) {
    UniqueItemDatas items;
    for (const UIEquipAwakenItemData& result : results)
        items.push_back(result.item);
    // The results keep their order and aren't filtered, unlike the base chart.
    std::vector<UIBlackSmithItemData> rows = CreateChartRows(items);
    // Only items with further derivations can be selected.
    for (UIBlackSmithItemData& row : rows)
        row.isEnable = _fieldContext.masterDatas->masterEquipAwakenData->GetById(row.masterData->id);
    Show(ListType::EquipDerivationChart, std::move(rows));
}

} // namespace game
