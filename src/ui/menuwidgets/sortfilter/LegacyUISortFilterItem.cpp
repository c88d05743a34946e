/*
 * Assembles the sort and filter entries of the various item popups from the tables below and the
 * blocks inherited from ItemFilterPopup. Most Create methods call Begin and add nothing if it
 * returns false. CreateEquipItemFilterText and CreateBlackSmithFilterText call ClearFor instead
 * and add their entries on every call. The order of the Add calls sets the order of the blocks.
 * IsSkipFilter can test an item against entries from any of the filter sets, because their types
 * are all ItemFilterType.
 */
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"

#include "core/const/EquipmentTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/ItemFilterType.h"
#include "data/player/item/ItemFilterUtil.h"
#include "data/player/item/ItemSortType.h"
#include "data/text/FieldMessageResource.h"

namespace game {
namespace {

using Sort = ItemSortType;
using Filter = ItemFilterType;
constexpr auto sorts = SortFilterTypeCategory::Sort, filters = SortFilterTypeCategory::Filter;

constexpr SortFilterEntry itemSorts[] = {
    {Sort::DefaultAsc, 5801},       {Sort::DefaultDesc, 5802}, {Sort::ObtainedTimeAsc, 5803},
    {Sort::ObtainedTimeDesc, 5804}, {Sort::RareRankAsc, 5805}, {Sort::RareRankDesc, 5806},
};
constexpr SortFilterEntry statSorts[] = {
    {Sort::PhysicalAttackAsc, 5807}, {Sort::PhysicalAttackDesc, 5808}, {Sort::MagicAttackAsc, 5809},
    {Sort::MagicAttackDesc, 5810},   {Sort::PhysicalDefenseAsc, 5811}, {Sort::PhysicalDefenseDesc, 5812},
    {Sort::MagicDefenseAsc, 5813},   {Sort::MagicDefenseDesc, 5814},
};
// These numbers refer to blacksmithMessage, unlike those of the other tables here, so the rows
// cannot be merged into itemSorts.
constexpr SortFilterEntry blacksmithSorts[] = {
    {Sort::LimitBreakAsc, 26}, {Sort::LimitBreakDesc, 27}, {Sort::LevelAsc, 28},
    {Sort::LevelDesc, 29},     {Sort::TotalPowerAsc, 30},  {Sort::TotalPowerDesc, 31},
};
// Same as itemSorts without the orders by obtained time. Those sit in the middle of that table, so
// a part of it could not serve here.
constexpr SortFilterEntry marketSorts[] = {
    {Sort::DefaultAsc, 5801},
    {Sort::DefaultDesc, 5802},
    {Sort::RareRankAsc, 5805},
    {Sort::RareRankDesc, 5806},
};

constexpr SortFilterEntry currencies[] = {
    {Filter::Currency, 11101},   {Filter::CurrencyZell, 1631},        {Filter::CurrencyKariGold, 1131},
    {Filter::CurrencyGem, 1128}, {Filter::CurrencyCasinoMedal, 1703},
};
// Repeats rows from the weapon and armour tables of ItemFilterPopup, which are local to its source
// file. The text numbers here and in the next two tables must be kept equal to those by hand.
constexpr SortFilterEntry subWeapons[] = {
    {Filter::Sword, 1821}, {Filter::Dagger, 1823}, {Filter::Axe, 1824}, {Filter::Shield, 1851}};
constexpr SortFilterEntry headItems[] = {
    {Filter::HalfHelm, 1843}, {Filter::FullFace, 1844}, {Filter::Helm, 1845}, {Filter::HeadAccessory, 1871}};
constexpr SortFilterEntry topItems[] = {
    {Filter::Top, 1841}, {Filter::Body, 1846}, {Filter::Set, 1847}, {Filter::FullSet, 1848}, {Filter::Suits, 1849}};

// The same group that AddWeapons and AddArmors use, so the narrower tables above can take the
// place of those blocks.
constexpr auto categoryGroup = static_cast<std::int32_t>(ItemFilterPopup::FilterGroup::ItemCategory);

// Decides by the network version whether the callers below offer the RecycleItem filter.
bool HasRecycling(const GameConfigData& gameConfigData) {
    return gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::EquipRecycleVer);
}

} // namespace

// Entries for sorting

void LegacyUISortFilterItem::CreateItemSortText() {
    if (Begin(SortFilterType::ItemSort, sorts))
        AddEntries(itemSorts, _message.fieldMessage);
}

// Offers all three kinds of orders. The last table needs its own message resource.
void LegacyUISortFilterItem::CreateEquipItemSortText() {
    if (!Begin(SortFilterType::EquipItemSort, sorts))
        return;
    AddEntries(itemSorts, _message.fieldMessage);
    AddEntries(statSorts, _message.fieldMessage);
    AddEntries(blacksmithSorts, _message.blacksmithMessage);
}

// Leaves out the orders by attack and defence that CreateEquipItemSortText has.
void LegacyUISortFilterItem::CreateBlackSmithSortText() {
    if (!Begin(SortFilterType::BlackSmithSort, sorts))
        return;
    AddEntries(itemSorts, _message.fieldMessage);
    AddEntries(blacksmithSorts, _message.blacksmithMessage);
}

void LegacyUISortFilterItem::CreateMarketItemNameSortText() {
    if (Begin(SortFilterType::MarketItemNameSort, sorts))
        AddEntries(marketSorts, _message.fieldMessage);
}

// Entries for filtering

void LegacyUISortFilterItem::AddAllCategories(bool showTreasureHunt, bool showRecycleItem) {
    // These categories are present in every set that calls this method, in the order given here.
    AddCategories({Filter::UseItem, Filter::Weapon, Filter::Armor, Filter::Alchemy, Filter::BuildupMaterial,
                   Filter::Housing, Filter::EquipSlotCore, Filter::EquipSlotExpandTool, Filter::RideItem});
    // Line::Same lets the optional entries continue the block above, where the default would start
    // a new line. With only showRecycleItem set, RecycleItem directly follows RideItem.
    if (showTreasureHunt)
        AddCategories({Filter::TreasureHuntMap}, Line::Same);
    if (showRecycleItem)
        AddCategories({Filter::RecycleItem}, Line::Same);
}

// Shared by the item, market and present box filters. It does not call Begin, so the caller must
// have started its set already.
void LegacyUISortFilterItem::AddItemFilter(bool showTreasureHunt, bool showRecycleItem) {
    AddRareRanks();
    AddAllCategories(showTreasureHunt, showRecycleItem);
    AddElementals();
    AddWeapons();
    AddArmors();
    AddAlchemies();
    AddHousing();
}

void LegacyUISortFilterItem::CreateItemFilterText(bool showTreasureHunt, bool showRecycleItem) {
    if (Begin(SortFilterType::ItemFilter, filters))
        AddItemFilter(showTreasureHunt, showRecycleItem);
}
// Never offers treasure maps. Begin is left to the other overload, so it is called only once.
void LegacyUISortFilterItem::CreateItemFilterText(const GameConfigData& gameConfigData) {
    CreateItemFilterText(false, HasRecycling(gameConfigData));
}
void LegacyUISortFilterItem::CreateMarketItemNameFilterText() {
    if (Begin(SortFilterType::MarketItemNameFilter, filters))
        AddItemFilter(false, false);
}
// The same blocks as the item filter, preceded by a block of currencies that belongs to the item
// category group.
void LegacyUISortFilterItem::CreatePresentBoxFilterText(const GameConfigData& gameConfigData) {
    if (!Begin(SortFilterType::PresentBoxFilter, filters))
        return;
    AddEntries(currencies, _message.fieldMessage, categoryGroup, Line::New);
    AddItemFilter(false, HasRecycling(gameConfigData));
}

// Unlike the smithing filter, this has no entry for BuildupMaterial and always includes
// accessories.
void LegacyUISortFilterItem::CreateEquipFilterText() {
    if (!Begin(SortFilterType::EquipFilter, filters))
        return;
    AddRareRanks();
    AddCategories({Filter::Weapon, Filter::Armor});
    AddElementals();
    AddWeapons();
    AddArmors();
}

// The kinds of equipment offered depend on the slot and on canDualWeapon, so the entries are
// cleared and added again on each call, with no early return.
void LegacyUISortFilterItem::CreateEquipItemFilterText(EquipsIndex equipIndex, bool canDualWeapon) {
    ClearFor(SortFilterType::EquipItemFilter, filters);
    AddRareRanks();
    const auto add = [this](std::span<const SortFilterEntry> entries) {
        AddEntries(entries, _message.fieldMessage, categoryGroup, Line::New);
    };
    // None stands for no particular slot and offers all weapons and armour. Slots that reach the
    // default case get no kinds, only the rare ranks and elementals.
    switch (equipIndex) {
        case EquipsIndex::None:
            AddWeapons();
            AddArmors();
            break;
        case EquipsIndex::MainWeapon:
            AddWeapons();
            break;
        case EquipsIndex::SubWeapon:
            // Without canDualWeapon no kinds are added, not even Shield, and only the rare ranks
            // and elementals remain.
            if (canDualWeapon)
                add(subWeapons);
            break;
        case EquipsIndex::Head:
            add(headItems);
            break;
        case EquipsIndex::Top:
            add(topItems);
            break;
        default:
            break;
    }
    // Placed after the switch so that every slot gets the elementals. They follow the kinds here,
    // while the other filter sets put them before the weapons.
    AddElementals();
}

// Cleared and filled on each call, so a different useAcce takes effect at once. False removes only
// the Accessory entry; the Armor category stays.
void LegacyUISortFilterItem::CreateBlackSmithFilterText(bool useAcce) {
    ClearFor(SortFilterType::BlackSmithFilter, filters);
    AddRareRanks();
    AddCategories({Filter::Weapon, Filter::Armor, Filter::BuildupMaterial});
    AddElementals();
    AddWeapons();
    AddArmors(useAcce);
}

// Has neither rare ranks nor elementals, and never offers treasure maps.
void LegacyUISortFilterItem::CreateWarehouseFilterText(const GameConfigData& gameConfigData) {
    if (!Begin(SortFilterType::Warehouse, filters))
        return;
    AddAllCategories(false, HasRecycling(gameConfigData));
    AddWeapons();
    AddArmors();
    AddAlchemies();
    AddHousing();
}

// Among the listed categories only alchemy is broken down into its kinds. TreasureHuntMap must be
// added before that block to stay on the line of the categories.
void LegacyUISortFilterItem::CreateUseItemFilterText(bool showTreasureHunt) {
    if (!Begin(SortFilterType::UseItemFilter, filters))
        return;
    AddRareRanks();
    AddCategories({Filter::UseItem, Filter::Alchemy, Filter::BuildupMaterial, Filter::EquipSlotCore,
                   Filter::EquipSlotExpandTool});
    if (showTreasureHunt)
        AddCategories({Filter::TreasureHuntMap}, Line::Same);
    AddAlchemies();
}

void LegacyUISortFilterItem::CreateHousingItemFilterText() {
    if (!Begin(SortFilterType::HousingItemFilter, filters))
        return;
    AddRareRanks();
    AddHousing();
}

// Returns whether the filters exclude the item. The cast relies on the list coming from a filter
// set, because the types of sort entries are ItemSortType values and would be read as unrelated
// filters.
bool LegacyUISortFilterItem::IsSkipFilter(const ItemData& itemData, std::span<const SortFilterTypeData> filterList) {
    return IsFilteredOut(filterList, [&](std::int32_t type) {
        return ItemFilterUtil::MatchesItem(static_cast<Filter>(type), itemData);
    });
}

} // namespace game
