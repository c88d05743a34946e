/*
 * Turns tables of item filters and their text numbers into blocks of popup entries. A derived
 * popup calls the Add methods one after another, and each passes its table to AddEntries with the
 * message resource that holds the texts, a filter group and a line mode. Rare ranks and elementals
 * have groups of their own, while whole categories and the detailed kinds of weapons, armour,
 * alchemy and housing share the item category group.
 */
#include "ui/menuwidgets/sortfilter/ItemFilterPopup.h"

#include "core/const/CommandEffectType.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemFilterType.h"
#include "data/text/FieldMessageResource.h"

#include <algorithm>

namespace game {
namespace {

using Filter = ItemFilterType;

// AddCategories looks up single rows here by filter type, so the order of this table does not
// affect the popup. The order comes from the caller's list.
constexpr SortFilterEntry itemKinds[] = {
    {Filter::Weapon, 1802},
    {Filter::Armor, 1803},
    {Filter::Alchemy, 1804},
    {Filter::UseItem, 1811},
    {Filter::Housing, 1879},
    {Filter::EquipSlotCore, 1882},
    {Filter::EquipSlotExpandTool, 1883},
    {Filter::RideItem, 1884},
    {Filter::TreasureHuntMap, 1885},
    {Filter::RecycleItem, 1886},
};
// This row stays out of itemKinds because its number refers to blacksmithMessage, whereas the
// numbers there refer to fieldMessage.
constexpr SortFilterEntry buildupMaterial[] = {{Filter::BuildupMaterial, 6}}; // labelled by a text of the smithing menu
constexpr SortFilterEntry rareRanks[] = {
    {Filter::RareRankNormal, 981},    {Filter::RareRankRare, 982},   {Filter::RareRankSuperRare, 983},
    {Filter::RareRankUltraRare, 984}, {Filter::RareRankLegend, 985},
};
// The text numbers do not rise with the entries: Earth has 1877 and Wind has 1876.
constexpr SortFilterEntry elementals[] = {
    {Filter::NoneElemental, 1873},  {Filter::FireElemental, 1874}, {Filter::WaterElemental, 1875},
    {Filter::EarthElemental, 1877}, {Filter::WindElemental, 1876},
};
constexpr SortFilterEntry weapons[] = {
    {Filter::Sword, 1821},      {Filter::TwoHandSword, 1822}, {Filter::Dagger, 1823}, {Filter::Axe, 1824},
    {Filter::TwoHandAxe, 1825}, {Filter::TwoHandSpear, 1829}, {Filter::Rod, 1830},    {Filter::BareHands, 1832},
    {Filter::Bow, 1831},        {Filter::Blade, 1878},
};
// Accessory must stay last, because AddArmors leaves it out by shortening the table by one.
constexpr SortFilterEntry armors[] = {
    {Filter::Top, 1841},   {Filter::Bottom, 1842}, {Filter::HalfHelm, 1843},      {Filter::FullFace, 1844},
    {Filter::Helm, 1845},  {Filter::Body, 1846},   {Filter::Set, 1847},           {Filter::FullSet, 1848},
    {Filter::Suits, 1849}, {Filter::Shield, 1851}, {Filter::HeadAccessory, 1871}, {Filter::Accessory, 1852},
};
constexpr SortFilterEntry alchemies[] = {
    {Filter::AlchemyBone, 1860},    {Filter::AlchemyScale, 1861}, {Filter::AlchemyFluid, 1862},
    {Filter::AlchemyCloth, 1863},   {Filter::AlchemySkin, 1864},  {Filter::AlchemyWood, 1865},
    {Filter::AlchemyPlant, 1866},   {Filter::EtherStone, 1867},   {Filter::AlchemyGem, 1868},
    {Filter::AlchemyAlchemy, 1869}, {Filter::AlchemyOther, 1870},
};
constexpr SortFilterEntry housing[] = {{Filter::BuildingMaterial, 1880}, {Filter::Furniture, 1881}};

constexpr auto itemCategoryGroup = static_cast<std::int32_t>(ItemFilterPopup::FilterGroup::ItemCategory);

} // namespace

// Each filter must be BuildupMaterial or have a row in itemKinds, because the result of the search
// is used without a check for the end.
void ItemFilterPopup::AddCategories(std::initializer_list<ItemFilterType> filters, Line line) {
    for (const Filter filter : filters) {
        if (filter == Filter::BuildupMaterial)
            AddEntries(buildupMaterial, _message.blacksmithMessage, itemCategoryGroup, line);
        else
            AddEntries({std::ranges::find(itemKinds, static_cast<std::int32_t>(filter), &SortFilterEntry::type), 1},
                       _message.fieldMessage, itemCategoryGroup, line);
        // Only the first entry follows the caller's line mode. For Weapon and Armor with
        // Line::New, Weapon starts a line and Armor continues it.
        line = Line::Same;
    }
}

void ItemFilterPopup::AddRareRanks() {
    AddEntries(rareRanks, _message.fieldMessage, static_cast<std::int32_t>(FilterGroup::RareRank), Line::New);
}
void ItemFilterPopup::AddElementals() {
    AddEntries(elementals, _message.fieldMessage, static_cast<std::int32_t>(FilterGroup::Elemental), Line::New);
}
void ItemFilterPopup::AddWeapons() { AddEntries(weapons, _message.fieldMessage, itemCategoryGroup, Line::New); }
// Without useAcce the span covers the first 11 of the 12 rows, which drops Accessory but keeps
// HeadAccessory.
void ItemFilterPopup::AddArmors(bool useAcce) {
    AddEntries(std::span(armors).first(std::size(armors) - (useAcce ? 0 : 1)), _message.fieldMessage, itemCategoryGroup,
               Line::New);
}
void ItemFilterPopup::AddAlchemies() { AddEntries(alchemies, _message.fieldMessage, itemCategoryGroup, Line::New); }
void ItemFilterPopup::AddHousing() { AddEntries(housing, _message.fieldMessage, itemCategoryGroup, Line::New); }

} // namespace game
