// Smithing: the growth of equipment, and its costs apart from materials.

#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/equip/MasterEquipLimitBreakToolData.h"
#include "data/master/equip/MasterEquipMaxStateData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"

#include <initializer_list>

namespace world {
namespace {

using namespace game;

// Derives the growth of equipment from its rarity and base status, and adds the costs and tools of
// smithing. AddSmithing writes the results of GetRarity to a table, but AddEquipmentGrowth calls
// the function itself, so it doesn't need that table to be filled first. This constant keeps the
// limit-break count, the highest level and the number of limit-break rows in step.
constexpr std::int32_t limitBreaks = 4;

// Rarity 1 gives a maxBuildLevel of 30 and costs of 20 and 500; rarity 5 gives 70, 100 and 2,500.
RarityBaseData GetRarity(std::int32_t rarity) {
    return {.maxBuildLevel = 20 + 10 * rarity,
            .BuildCost = 20 * rarity,
            .LimitBreakCost = 500 * rarity,
            .LimitBreakCount = limitBreaks,
            .LimitBreakUpLevel = 5};
}

// Rounds up, so that a small value still yields something: 10 % of 7 is (70 + 99) / 100 = 1, while
// 0 stays 0. Only the five listed fields are scaled; the others pass through in the copy.
CharacterStatusEquipParameter GetPercent(CharacterStatusEquipParameter status, std::int32_t percent) {
    for (std::int32_t* value :
         {&status.maxHitPoint, &status.attack, &status.defense, &status.magicAttack, &status.magicDefense})
        *value = (*value * percent + 99) / 100;
    return status;
}

void AddTools(Tables& tables) {
    using Category = ItemCategory;
    const auto add = [&](std::int32_t id, std::int32_t rarity, std::initializer_list<Category> categories,
                         const char* name, const char* explanation) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = Category::Specialty,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = rarity,
             .itemEffects = {{{.type = CommandEffectType::EquipLimitBreakTool, .value1 = id}}}});
        auto& tool = Add(*tables.masterEquipLimitBreakToolData, id);
        for (const Category category : categories)
            tool.categorys.push_back({category});
    };
    // The 3 only sets the item's rareRank. The limit in the explanation is plain text, so change
    // both together.
    add(EmberHammer, 3,
        {Category::Sword, Category::TwoHandSword, Category::Dagger, Category::Axe, Category::TwoHandAxe,
         Category::Mallet, Category::TwoHandMallet, Category::Spear, Category::TwoHandSpear, Category::Rod,
         Category::Bow, Category::Blade, Category::DualWeapon, Category::Shield},
        Text("残り火の金づち", "Ember hammer"),
        Text("レア度3までの武器や盾の限界突破に。やけどに注意。",
             "For the limit break of weapons and shields up to rarity 3. Hot."));
    add(SilverNeedle, 3,
        {Category::Top, Category::Bottom, Category::Helm, Category::Accessory, Category::HeadAccessory},
        Text("銀の針", "Silver needle"),
        Text("レア度3までの服やアクセサリーの限界突破に。指に注意。",
             "For the limit break of clothes and accessories up to rarity 3. Ouch."));
}

} // namespace

void AddEquipmentGrowth(Tables& tables, std::int32_t id, const ItemData& item) {
    const RarityBaseData rarity = GetRarity(item.rareRank);
    // Each of the first levels has a noticeable effect, even on a wooden sword.
    const auto add = [&](std::int32_t level, std::int32_t percent) {
        Add(*tables.masterEquipMaxStateData, id, {.maxLevel = level, .status = GetPercent(item.status, percent)});
    };
    // An attack of 10 becomes 10, 11, 12, 13 and 14 at levels 1 to 5, then 20, 25 and 30 in the
    // three rows after the loop.
    for (std::int32_t level = 1; level <= 5; ++level)
        add(level, 90 + 10 * level);
    add(10, 200);
    add(rarity.maxBuildLevel, 250);
    add(rarity.GetItemLevelMax(limitBreaks), 300);
    // The percentages start at 10 here, not at 100: an attack of 10 gives 1, 2, 3 and 4.
    for (std::int32_t i = 1; i <= limitBreaks; ++i)
        Add(*tables.masterEquipLimitBreakData, id, {.limitBreak = i, .status = GetPercent(item.status, 10 * i)});
}

void AddSmithing(Tables& tables) {
    for (std::int32_t rarity = 1; rarity <= 5; ++rarity)
        Add(*tables.masterRarityBaseData, rarity, GetRarity(rarity));
    AddTools(tables);
}

} // namespace world
