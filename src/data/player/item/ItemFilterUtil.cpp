/*
 * Tests items against a filter by turning the filter's position in its enum into an expected
 * value. MatchesItem() handles rarity, element and the broad groups itself, and hands the rest to
 * MatchesCategory(), which looks the filter up in a table of ranges. Both rely on the order of the
 * enums, so a value inserted in the middle of one shifts the matches.
 */
#include "data/player/item/ItemFilterUtil.h"

#include "core/const/CommandEffectType.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemFilterType.h"

namespace game {
namespace {

using Filter = ItemFilterType;

// A range of filters in the same order as their categories.
struct CategoryRange {
    Filter first, last;
    ItemCategory category; // the category of the first filter
};
// Within a range, filters and categories must advance in step: the filter two places after Sword
// stands for the category two places after ItemCategory::Sword. The first range that contains the
// filter decides, so ranges must not overlap.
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

bool IsBetween(Filter filter, Filter first, Filter last) { return filter >= first && filter <= last; }
int GetOffset(Filter filter, Filter first) { return static_cast<int>(filter) - static_cast<int>(first); }

} // namespace

bool ItemFilterUtil::MatchesItem(Filter filter, const ItemData& item) {
    // Ranks start at 1 while offsets start at 0: RareRankNormal gives 1 + 0, and the next filter
    // gives 1 + 1 = 2.
    if (IsBetween(filter, Filter::RareRankNormal, Filter::RareRankLegend))
        return item.rareRank == 1 + GetOffset(filter, Filter::RareRankNormal);
    // Elements start at 0, so the offset is compared directly. NoneElemental matches type 0.
    if (IsBetween(filter, Filter::NoneElemental, Filter::WindElemental))
        return static_cast<int>(item.elementalType) == GetOffset(filter, Filter::NoneElemental);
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
            // Only the first effect is compared, so a map effect in a later position doesn't
            // count.
            return item.itemEffects[0].type == CommandEffectType::TreasureHuntMap;
        default:
            return MatchesCategory(filter, item.itemCategory);
    }
}

bool ItemFilterUtil::MatchesCategory(Filter filter, ItemCategory category) {
    if (filter == Filter::BareHands && category == ItemCategory::Hands)
        return true;
    for (const CategoryRange& range : categoryRanges)
        if (IsBetween(filter, range.first, range.last))
            return static_cast<int>(category) == static_cast<int>(range.category) + GetOffset(filter, range.first);
    // A filter outside all ranges excludes nothing. Through the default case above, MatchesItem()
    // then accepts every item, too.
    return true;
}

} // namespace game
