#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"

#include "app/const/BattleTypes.h"
#include "app/const/CommandEffectType.h"
#include "app/const/EquipmentTypes.h"
#include "app/const/msgno/FieldMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/ItemSortType.h"
#include "field/FieldMessageResource.h"
#include "ui/menuwidgets/sortfilter/ItemFilterType.h"

#include <algorithm>

namespace game {
namespace {

using Sort = ItemSortType;
using Filter = ItemFilterType;
using Group = LegacyUISortFilterItem::FilterGroup;

constexpr SortFilterEntry itemSorts[] = {
    {Sort::DefaultAsc, 5801},       {Sort::DefaultDesc, 5802}, {Sort::ObtainedTimeAsc, 5803},
    {Sort::ObtainedTimeDesc, 5804}, {Sort::RareRankAsc, 5805}, {Sort::RareRankDesc, 5806},
};
constexpr SortFilterEntry statSorts[] = {
    {Sort::PhysicalAttackAsc, 5807}, {Sort::PhysicalAttackDesc, 5808}, {Sort::MagicAttackAsc, 5809},
    {Sort::MagicAttackDesc, 5810},   {Sort::PhysicalDefenseAsc, 5811}, {Sort::PhysicalDefenseDesc, 5812},
    {Sort::MagicDefenseAsc, 5813},   {Sort::MagicDefenseDesc, 5814},
};
constexpr SortFilterEntry blacksmithSorts[] = {
    {Sort::LimitBreakAsc, 26}, {Sort::LimitBreakDesc, 27}, {Sort::LevelAsc, 28},
    {Sort::LevelDesc, 29},     {Sort::TotalPowerAsc, 30},  {Sort::TotalPowerDesc, 31},
};
constexpr SortFilterEntry marketSorts[] = {
    {Sort::DefaultAsc, 5801},
    {Sort::DefaultDesc, 5802},
    {Sort::RareRankAsc, 5805},
    {Sort::RareRankDesc, 5806},
};

constexpr SortFilterEntry rareRanks[] = {
    {Filter::RareRankNormal, 981},    {Filter::RareRankRare, 982},   {Filter::RareRankSuperRare, 983},
    {Filter::RareRankUltraRare, 984}, {Filter::RareRankLegend, 985},
};
constexpr SortFilterEntry currencies[] = {
    {Filter::Currency, 11101},   {Filter::CurrencyZell, 1631},        {Filter::CurrencyKariGold, 1131},
    {Filter::CurrencyGem, 1128}, {Filter::CurrencyCasinoMedal, 1703},
};
constexpr SortFilterEntry useItem[] = {{Filter::UseItem, 1811}};
constexpr SortFilterEntry equipment[] = {{Filter::Weapon, 1802}, {Filter::Armor, 1803}};
constexpr SortFilterEntry alchemy[] = {{Filter::Alchemy, 1804}};
constexpr SortFilterEntry buildupMaterial[] = {{Filter::BuildupMaterial, 6}}; // a text of the blacksmith's
constexpr SortFilterEntry housingItem[] = {{Filter::Housing, 1879}};
constexpr SortFilterEntry slotItems[] = {{Filter::EquipSlotCore, 1882}, {Filter::EquipSlotExpandTool, 1883}};
constexpr SortFilterEntry rideItem[] = {{Filter::RideItem, 1884}};
constexpr SortFilterEntry treasureHuntMap[] = {{Filter::TreasureHuntMap, 1885}};
constexpr SortFilterEntry recycleItem[] = {{Filter::RecycleItem, 1886}};
constexpr SortFilterEntry elementals[] = {
    {Filter::NoneElemental, 1873},  {Filter::FireElemental, 1874}, {Filter::WaterElemental, 1875},
    {Filter::EarthElemental, 1877}, {Filter::WindElemental, 1876},
};
constexpr SortFilterEntry weapons[] = {
    {Filter::Sword, 1821},      {Filter::TwoHandSword, 1822}, {Filter::Dagger, 1823}, {Filter::Axe, 1824},
    {Filter::TwoHandAxe, 1825}, {Filter::TwoHandSpear, 1829}, {Filter::Rod, 1830},    {Filter::BareHands, 1832},
    {Filter::Bow, 1831},        {Filter::Blade, 1878},
};
constexpr SortFilterEntry armors[] = {
    {Filter::Top, 1841},   {Filter::Bottom, 1842}, {Filter::HalfHelm, 1843},      {Filter::FullFace, 1844},
    {Filter::Helm, 1845},  {Filter::Body, 1846},   {Filter::Set, 1847},           {Filter::FullSet, 1848},
    {Filter::Suits, 1849}, {Filter::Shield, 1851}, {Filter::HeadAccessory, 1871}, {Filter::Accessory, 1852},
};
constexpr SortFilterEntry subWeapons[] = {
    {Filter::Sword, 1821}, {Filter::Dagger, 1823}, {Filter::Axe, 1824}, {Filter::Shield, 1851}};
constexpr SortFilterEntry headItems[] = {
    {Filter::HalfHelm, 1843}, {Filter::FullFace, 1844}, {Filter::Helm, 1845}, {Filter::HeadAccessory, 1871}};
constexpr SortFilterEntry topItems[] = {
    {Filter::Top, 1841}, {Filter::Body, 1846}, {Filter::Set, 1847}, {Filter::FullSet, 1848}, {Filter::Suits, 1849}};
constexpr SortFilterEntry alchemies[] = {
    {Filter::AlchemyBone, 1860},    {Filter::AlchemyScale, 1861}, {Filter::AlchemyFluid, 1862},
    {Filter::AlchemyCloth, 1863},   {Filter::AlchemySkin, 1864},  {Filter::AlchemyWood, 1865},
    {Filter::AlchemyPlant, 1866},   {Filter::EtherStone, 1867},   {Filter::AlchemyGem, 1868},
    {Filter::AlchemyAlchemy, 1869}, {Filter::AlchemyOther, 1870},
};
constexpr SortFilterEntry housing[] = {{Filter::BuildingMaterial, 1880}, {Filter::Furniture, 1881}};

constexpr auto categoryGroup = static_cast<std::int32_t>(Group::ItemCategory);

bool HasRecycling(const GameConfigData& gameConfigData) { return gameConfigData.IsNetworkVersionLater(110); }

// Filters that follow the categories in the same order.
struct CategoryRange {
    Filter first, last;
    ItemCategory category; // of the first one
};
constexpr CategoryRange categoryRanges[] = {
    {Filter::UseItem, Filter::UseItem, ItemCategory::Cosume},
    {Filter::Sword, Filter::Blade, ItemCategory::Sword},
    {Filter::Top, Filter::Suits, ItemCategory::Top},
    {Filter::Shield, Filter::Shield, ItemCategory::Shield},
    {Filter::HeadAccessory, Filter::HeadAccessory, ItemCategory::HeadAccessory},
    {Filter::Accessory, Filter::Accessory, ItemCategory::Accessory},
    {Filter::AlchemyBone, Filter::AlchemyOther, ItemCategory::Alchemy01Bone},
    {Filter::BuildupMaterial, Filter::BuildupMaterial, ItemCategory::Buildup},
    {Filter::BuildingMaterial, Filter::Furniture, ItemCategory::BuildingMaterial},
    {Filter::EquipSlotCore, Filter::EquipSlotExpandTool, ItemCategory::EquipSlotCore},
    {Filter::RideItem, Filter::RideItem, ItemCategory::RideItem},
    {Filter::RecycleItem, Filter::RecycleItem, ItemCategory::RecycleItem},
};

bool MatchesItemFilter(Filter filter, const ItemData& item) {
    const auto isBetween = [filter](Filter first, Filter last) { return filter >= first && filter <= last; };
    const auto getOffset = [filter](Filter first) { return static_cast<int>(filter) - static_cast<int>(first); };
    if (isBetween(Filter::RareRankNormal, Filter::RareRankLegend))
        return item.rareRank == 1 + getOffset(Filter::RareRankNormal);
    if (isBetween(Filter::NoneElemental, Filter::WindElemental))
        return static_cast<int>(item.elementalType) == getOffset(Filter::NoneElemental);
    switch (filter) {
        case Filter::Weapon:
            return item.IsWeapon();
        case Filter::Armor:
            return item.IsArmor();
        case Filter::Alchemy:
            return item.IsAlchemyMaterial();
        case Filter::Housing:
            return item.IsHousing();
        case Filter::TreasureHuntMap:
            return item.itemEffects[0].type == CommandEffectType::TreasureHuntMap;
        default:
            break;
    }
    if (filter == Filter::BareHands && item.itemCategory == ItemCategory::Hands)
        return true;
    for (const CategoryRange& range : categoryRanges)
        if (isBetween(range.first, range.last))
            return static_cast<int>(item.itemCategory) == static_cast<int>(range.category) + getOffset(range.first);
    return true; // it isn't about items
}

} // namespace

// What the popup has

bool LegacyUISortFilterItem::Begin(SortFilterType type, bool isFilter) {
    if (_sortFilterType == type)
        return false;
    BeginAnew(type, isFilter);
    return true;
}

void LegacyUISortFilterItem::BeginAnew(SortFilterType type, bool isFilter) {
    _sortFilterType = type;
    InitSortFilter(_message.fieldMessage.GetMessage(isFilter ? FieldMsgNo::FIELD_MSG_FILTER_POPUP_TITLE
                                                             : FieldMsgNo::FIELD_MSG_SORT_POPUP_TITLE));
    if (isFilter)
        AddAllSelectAndAllDeselect();
}

// Sorts

void LegacyUISortFilterItem::CreateItemSortText() {
    if (Begin(SortFilterType::ItemSort, false))
        AddEntries(itemSorts, _message.fieldMessage);
}

void LegacyUISortFilterItem::CreateEquipItemSortText() {
    if (!Begin(SortFilterType::EquipItemSort, false))
        return;
    AddEntries(itemSorts, _message.fieldMessage);
    AddEntries(statSorts, _message.fieldMessage);
    AddEntries(blacksmithSorts, _message.blacksmithMessage);
}

void LegacyUISortFilterItem::CreateBlackSmithSortText() {
    if (!Begin(SortFilterType::BlackSmithSort, false))
        return;
    AddEntries(itemSorts, _message.fieldMessage);
    AddEntries(blacksmithSorts, _message.blacksmithMessage);
}

void LegacyUISortFilterItem::CreateMarketItemNameSortText() {
    if (Begin(SortFilterType::MarketItemNameSort, false))
        AddEntries(marketSorts, _message.fieldMessage);
}

// Blocks of filters

void LegacyUISortFilterItem::AddRareRanks() {
    AddEntries(rareRanks, _message.fieldMessage, static_cast<std::int32_t>(Group::RareRank), true);
}
void LegacyUISortFilterItem::AddElementals() {
    AddEntries(elementals, _message.fieldMessage, static_cast<std::int32_t>(Group::Elemental), true);
}
void LegacyUISortFilterItem::AddWeapons() { AddEntries(weapons, _message.fieldMessage, categoryGroup, true); }
void LegacyUISortFilterItem::AddArmors(bool useAcce) {
    AddEntries(std::span(armors).first(std::size(armors) - (useAcce ? 0 : 1)), _message.fieldMessage, categoryGroup,
               true);
}
void LegacyUISortFilterItem::AddAlchemies() { AddEntries(alchemies, _message.fieldMessage, categoryGroup, true); }
void LegacyUISortFilterItem::AddHousing() { AddEntries(housing, _message.fieldMessage, categoryGroup, true); }

void LegacyUISortFilterItem::AddCategories(bool showTreasureHunt, bool showRecycleItem) {
    const Message& message = _message.fieldMessage;
    AddEntries(useItem, message, categoryGroup, true);
    AddEntries(equipment, message, categoryGroup);
    AddEntries(alchemy, message, categoryGroup);
    AddEntries(buildupMaterial, _message.blacksmithMessage, categoryGroup);
    AddEntries(housingItem, message, categoryGroup);
    AddEntries(slotItems, message, categoryGroup);
    AddEntries(rideItem, message, categoryGroup);
    if (showTreasureHunt)
        AddEntries(treasureHuntMap, message, categoryGroup);
    if (showRecycleItem)
        AddEntries(recycleItem, message, categoryGroup);
}

void LegacyUISortFilterItem::AddItemFilter(bool showTreasureHunt, bool showRecycleItem) {
    AddRareRanks();
    AddCategories(showTreasureHunt, showRecycleItem);
    AddElementals();
    AddWeapons();
    AddArmors();
    AddAlchemies();
    AddHousing();
}

// Filters

void LegacyUISortFilterItem::CreateItemFilterText(bool showTreasureHunt, bool showRecycleItem) {
    if (Begin(SortFilterType::ItemFilter, true))
        AddItemFilter(showTreasureHunt, showRecycleItem);
}
void LegacyUISortFilterItem::CreateItemFilterText(const GameConfigData& gameConfigData) {
    CreateItemFilterText(false, HasRecycling(gameConfigData));
}
void LegacyUISortFilterItem::CreateMarketItemNameFilterText() {
    if (Begin(SortFilterType::MarketItemNameFilter, true))
        AddItemFilter(false, false);
}
void LegacyUISortFilterItem::CreatePresentBoxFilterText(const GameConfigData& gameConfigData) {
    if (!Begin(SortFilterType::PresentBoxFilter, true))
        return;
    AddEntries(currencies, _message.fieldMessage, categoryGroup, true);
    AddItemFilter(false, HasRecycling(gameConfigData));
}

void LegacyUISortFilterItem::CreateEquipFilterText() {
    if (!Begin(SortFilterType::EquipFilter, true))
        return;
    AddRareRanks();
    AddEntries(equipment, _message.fieldMessage, categoryGroup, true);
    AddElementals();
    AddWeapons();
    AddArmors();
}

void LegacyUISortFilterItem::CreateEquipItemFilterText(EquipsIndex equipIndex, bool canDualWeapon) {
    BeginAnew(SortFilterType::EquipItemFilter, true);
    AddRareRanks();
    const auto add = [this](std::span<const SortFilterEntry> entries) {
        AddEntries(entries, _message.fieldMessage, categoryGroup, true);
    };
    switch (equipIndex) {
        case EquipsIndex::None:
            AddWeapons();
            AddArmors();
            break;
        case EquipsIndex::MainWeapon:
            AddWeapons();
            break;
        case EquipsIndex::SubWeapon:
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
    AddElementals();
}

void LegacyUISortFilterItem::CreateBlackSmithFilterText(bool useAcce) {
    BeginAnew(SortFilterType::BlackSmithFilter, true);
    AddRareRanks();
    AddEntries(equipment, _message.fieldMessage, categoryGroup, true);
    AddEntries(buildupMaterial, _message.blacksmithMessage, categoryGroup);
    AddElementals();
    AddWeapons();
    AddArmors(useAcce);
}

void LegacyUISortFilterItem::CreateWarehouseFilterText(const GameConfigData& gameConfigData) {
    if (!Begin(SortFilterType::Warehouse, true))
        return;
    AddCategories(false, HasRecycling(gameConfigData));
    AddWeapons();
    AddArmors();
    AddAlchemies();
    AddHousing();
}

void LegacyUISortFilterItem::CreateUseItemFilterText(bool showTreasureHunt) {
    if (!Begin(SortFilterType::UseItemFilter, true))
        return;
    AddRareRanks();
    AddEntries(useItem, _message.fieldMessage, categoryGroup, true);
    AddEntries(alchemy, _message.fieldMessage, categoryGroup);
    AddEntries(buildupMaterial, _message.blacksmithMessage, categoryGroup);
    AddEntries(slotItems, _message.fieldMessage, categoryGroup);
    if (showTreasureHunt)
        AddEntries(treasureHuntMap, _message.fieldMessage, categoryGroup);
    AddAlchemies();
}

void LegacyUISortFilterItem::CreateHousingItemFilterText() {
    if (!Begin(SortFilterType::HousingItemFilter, true))
        return;
    AddRareRanks();
    AddHousing();
}

// Filtering

bool LegacyUISortFilterItem::IsSkipFilter(const ItemData& itemData, std::span<const SortFilterTypeData> filterList) {
    for (std::int32_t group = 0; group < static_cast<std::int32_t>(Group::Max); ++group) {
        const auto isOfGroup = [group](const SortFilterTypeData& entry) { return entry.group == group; };
        const auto matches = [&](const SortFilterTypeData& entry) {
            return entry.group == group && MatchesItemFilter(static_cast<Filter>(entry.type), itemData);
        };
        if (std::ranges::any_of(filterList, isOfGroup) && std::ranges::none_of(filterList, matches))
            return true;
    }
    return false;
}

} // namespace game
