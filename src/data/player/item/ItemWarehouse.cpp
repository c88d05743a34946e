/*
 * Keeps received warehouse items by page position and translates the player's sort and filter
 * options into the values used in the server's messages. Resize puts an item object into each slot
 * it adds, and SetItem relies on this when it updates a slot in place. On the filter path,
 * kFilterBits maps an option to a filter type and its bits, FilterListToFilterMask collects the
 * bits into one mask per type, and FilterMaskToFilterParam turns the masks into message
 * parameters.
 */
#include "data/player/item/ItemWarehouse.h"

#include "data/master/MasterTable.h"
#include "data/player/item/ItemFilterType.h"
#include "data/player/item/ItemSortType.h"
#include "data/player/item/SortFilterTypeData.h"

#include <algorithm>

namespace game {
namespace {

using FilterMask = InventoryFilterMask;

// Links one option of the filter menu to the bits that represent it. The bits have a meaning only
// together with `type`, because each type has a mask of its own.
struct FilterBits {
    ItemFilterType filter;
    InventoryFilterType type;
    std::uint16_t mask;
};

// Rows with FilterMask::All select a whole type, while Housing combines three bits of Other. An
// option without a row here has no effect on the masks, so a new ItemFilterType value needs a row
// to work as a warehouse filter.
constexpr FilterBits kFilterBits[] = {
    {ItemFilterType::Currency, InventoryFilterType::Currency, FilterMask::All},
    {ItemFilterType::CurrencyZell, InventoryFilterType::Currency, FilterMask::Zell},
    {ItemFilterType::CurrencyKariGold, InventoryFilterType::Currency, FilterMask::KariGold},
    {ItemFilterType::CurrencyGem, InventoryFilterType::Currency, FilterMask::Gem},
    {ItemFilterType::CurrencyCasinoMedal, InventoryFilterType::Currency, FilterMask::CasinoMedal},
    {ItemFilterType::RareRankNormal, InventoryFilterType::Rarity, FilterMask::Rarity1},
    {ItemFilterType::RareRankRare, InventoryFilterType::Rarity, FilterMask::Rarity2},
    {ItemFilterType::RareRankSuperRare, InventoryFilterType::Rarity, FilterMask::Rarity3},
    {ItemFilterType::RareRankUltraRare, InventoryFilterType::Rarity, FilterMask::Rarity4},
    {ItemFilterType::RareRankLegend, InventoryFilterType::Rarity, FilterMask::Rarity5},
    {ItemFilterType::NoneElemental, InventoryFilterType::Elemental, FilterMask::NoneElemental},
    {ItemFilterType::FireElemental, InventoryFilterType::Elemental, FilterMask::FireElemental},
    {ItemFilterType::WaterElemental, InventoryFilterType::Elemental, FilterMask::WaterElemental},
    {ItemFilterType::EarthElemental, InventoryFilterType::Elemental, FilterMask::EarthElemental},
    {ItemFilterType::WindElemental, InventoryFilterType::Elemental, FilterMask::WindElemental},
    {ItemFilterType::Weapon, InventoryFilterType::Weapon, FilterMask::All},
    {ItemFilterType::Sword, InventoryFilterType::Weapon, FilterMask::Sword},
    {ItemFilterType::TwoHandSword, InventoryFilterType::Weapon, FilterMask::TwoHandSword},
    {ItemFilterType::Dagger, InventoryFilterType::Weapon, FilterMask::Dagger},
    {ItemFilterType::Axe, InventoryFilterType::Weapon, FilterMask::Axe},
    {ItemFilterType::TwoHandAxe, InventoryFilterType::Weapon, FilterMask::TwoHandAxe},
    {ItemFilterType::Mallet, InventoryFilterType::Weapon, FilterMask::Mallet},
    {ItemFilterType::TwoHandMallet, InventoryFilterType::Weapon, FilterMask::TwoHandMallet},
    {ItemFilterType::Spear, InventoryFilterType::Weapon, FilterMask::Spear},
    {ItemFilterType::TwoHandSpear, InventoryFilterType::Weapon, FilterMask::TwoHandSpear},
    {ItemFilterType::Rod, InventoryFilterType::Weapon, FilterMask::Rod},
    {ItemFilterType::Bow, InventoryFilterType::Weapon, FilterMask::Bow},
    {ItemFilterType::BareHands, InventoryFilterType::Weapon, FilterMask::BareHands},
    {ItemFilterType::Blade, InventoryFilterType::Weapon, FilterMask::Blade},
    {ItemFilterType::Armor, InventoryFilterType::Protector, FilterMask::All},
    {ItemFilterType::Top, InventoryFilterType::Protector, FilterMask::Top},
    {ItemFilterType::Bottom, InventoryFilterType::Protector, FilterMask::Bottom},
    {ItemFilterType::HalfHelm, InventoryFilterType::Protector, FilterMask::HalfHelm},
    {ItemFilterType::FullFace, InventoryFilterType::Protector, FilterMask::FullFace},
    {ItemFilterType::Helm, InventoryFilterType::Protector, FilterMask::Helm},
    {ItemFilterType::Body, InventoryFilterType::Protector, FilterMask::Body},
    {ItemFilterType::Set, InventoryFilterType::Protector, FilterMask::Set},
    {ItemFilterType::FullSet, InventoryFilterType::Protector, FilterMask::FullSet},
    {ItemFilterType::Suits, InventoryFilterType::Protector, FilterMask::Suits},
    {ItemFilterType::Shield, InventoryFilterType::Protector, FilterMask::Shield},
    {ItemFilterType::HeadAccessory, InventoryFilterType::Protector, FilterMask::HeadAccessory},
    {ItemFilterType::Accessory, InventoryFilterType::Protector, FilterMask::Accessory},
    {ItemFilterType::Alchemy, InventoryFilterType::Alchemy, FilterMask::All},
    {ItemFilterType::AlchemyBone, InventoryFilterType::Alchemy, FilterMask::Bone},
    {ItemFilterType::AlchemyScale, InventoryFilterType::Alchemy, FilterMask::Scale},
    {ItemFilterType::AlchemyFluid, InventoryFilterType::Alchemy, FilterMask::Fluid},
    {ItemFilterType::AlchemyCloth, InventoryFilterType::Alchemy, FilterMask::Cloth},
    {ItemFilterType::AlchemySkin, InventoryFilterType::Alchemy, FilterMask::Skin},
    {ItemFilterType::AlchemyWood, InventoryFilterType::Alchemy, FilterMask::Wood},
    {ItemFilterType::AlchemyPlant, InventoryFilterType::Alchemy, FilterMask::Plant},
    {ItemFilterType::EtherStone, InventoryFilterType::Alchemy, FilterMask::Stone},
    {ItemFilterType::AlchemyGem, InventoryFilterType::Alchemy, FilterMask::AlchemyGem},
    {ItemFilterType::AlchemyAlchemy, InventoryFilterType::Alchemy, FilterMask::Alchemy},
    {ItemFilterType::AlchemyOther, InventoryFilterType::Alchemy, FilterMask::AlchemyOther},
    {ItemFilterType::UseItem, InventoryFilterType::Other, FilterMask::Consume},
    {ItemFilterType::BuildupMaterial, InventoryFilterType::Other, FilterMask::Buildup},
    {ItemFilterType::Housing, InventoryFilterType::Other,
     FilterMask::BuildingMaterial | FilterMask::Furniture | FilterMask::RoomBlueprint},
    {ItemFilterType::BuildingMaterial, InventoryFilterType::Other, FilterMask::BuildingMaterial},
    {ItemFilterType::Furniture, InventoryFilterType::Other, FilterMask::Furniture},
    {ItemFilterType::EquipSlotCore, InventoryFilterType::Other, FilterMask::EquipSlotCore},
    {ItemFilterType::EquipSlotExpandTool, InventoryFilterType::Other, FilterMask::EquipSlotExpandTool},
    {ItemFilterType::RideItem, InventoryFilterType::Other, FilterMask::RideItem},
    {ItemFilterType::RecycleItem, InventoryFilterType::Other, FilterMask::RecycleItem},
};

} // namespace

// Items below the new size are kept, and shrinking drops those at the end. A negative size empties
// the page.
void ItemWarehouse::Resize(std::int32_t size) {
    const std::size_t oldSize = items.size();
    items.resize(static_cast<std::size_t>(std::max(size, 0)));
    // Enlarging the list leaves null pointers in the new slots, which SetItem would dereference.
    // When the page shrinks, `oldSize` is not below the new size and the loop does nothing.
    for (std::size_t i = oldSize; i < items.size(); ++i)
        items[i] = std::make_shared<UniqueItemData>();
}

// Packets may fill the page in any order. Index 5 on a page of 3 items enlarges it to 6, and slots
// 3 and 4 hold blank items until their own packets arrive.
void ItemWarehouse::SetItem(std::int32_t index, const ItemDataPacketParameter& packet) {
    if (index < 0)
        return;
    if (index >= std::ssize(items))
        Resize(index + 1);
    // The item object is changed in place, not replaced, so a bag made earlier by ToItemBag sees
    // the change too.
    UniqueItemData& item = *items[static_cast<std::size_t>(index)];
    // The reset has to come before FromPacket, or it would wipe the new values. If the unique ID
    // is unchanged, the packet is applied on top of the current values.
    if (item.uniqueId != packet.itemUniqueId)
        item = {}; // remove the properties of the previous item
    item.FromPacket(packet);
}

// Copies the list of pointers, not the items, so the bag and the warehouse share the item objects.
// The bag's limit is the capacity of the whole warehouse, not the length of this page.
ItemBag ItemWarehouse::ToItemBag() const {
    ItemBag bag;
    bag.items = items;
    bag.maxNum = capacity;
    return bag;
}

void ItemWarehouse::SetSortType(ItemSortType type) {
    using enum SortItemPresentBoxParameter;
    // Indexed by the numeric value of ItemSortType, so the order must match that enumeration. For
    // example, LevelDesc is 9 and selects DescendBuildUp. A new sort type needs an entry at the
    // same position.
    constexpr SortItemPresentBoxParameter kSortTypes[] = {
        AscendCategory,   DescendCategory,   AscendObtained,    DescendObtained, AscendRare,
        DescendRare,      AscendLimitBreak,  DescendLimitBreak, AscendBuildUp,   DescendBuildUp,
        AscendTotalPower, DescendTotalPower, AscendPhyAtk,      DescendPhyAtk,   AscendMagAtk,
        DescendMagAtk,    AscendPhyDef,      DescendPhyDef,     AscendMagDef,    DescendMagDef};
    // A negative value becomes a huge unsigned number, so the single comparison below rejects it
    // as well as Max and above. The previous sort type then stays in effect.
    const auto index = static_cast<std::size_t>(type);
    if (index < std::size(kSortTypes))
        _sortType = kSortTypes[index];
}

// The mask of the type with value n is stored at element n - 1. Options of the same type are
// combined with OR: Sword and Axe set two bits in the Weapon mask, and adding FireElemental sets a
// bit in the separate Elemental mask. Types without a selected option keep the mask 0, unless the
// list is empty.
ItemWarehouse::FilterMasks ItemWarehouse::FilterListToFilterMask(std::span<const SortFilterTypeData> list) {
    FilterMasks masks{};
    if (list.empty())
        masks.fill(InventoryFilterMask::All);
    for (const SortFilterTypeData& entry : list)
        if (const FilterBits* bits = FindRow(kFilterBits, &FilterBits::filter, static_cast<ItemFilterType>(entry.type)))
            masks[static_cast<std::size_t>(bits->type) - 1] |= bits->mask;
    return masks;
}

// Reverses the offset used by FilterListToFilterMask, so element 2 becomes the type with value 3.
// Types with the mask 0 are left out, so the position of a parameter in the result doesn't tell
// its type.
std::vector<InventoryFilterParameter> ItemWarehouse::FilterMaskToFilterParam(const FilterMasks& masks) {
    std::vector<InventoryFilterParameter> params;
    for (std::size_t i = 0; i < masks.size(); ++i)
        if (masks[i] != 0) {
            InventoryFilterParameter& param = params.emplace_back();
            param.filterType = static_cast<InventoryFilterType>(i + 1);
            param.filterValue = masks[i];
        }
    return params;
}

} // namespace game
