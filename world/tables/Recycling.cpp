// The tinker's recycling of old equipment: abilities, slots for them, and the materials for both.

#include "data/master/MasterAbilityEffect.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;
using Effect = AbilityEffectParameter;

// The server draws from these tables. An ability's ID begins with that of its table.
enum AbilityTable : std::int32_t { Sharp = 91, Sturdy = 92, Shiny = 93 };

// Each call adds a category and its abilities in rising strength, numbered from the category's own
// ID. Sharp with number 1 gives category 9101, and the amounts 3, 5 and 8 become abilities 9101,
// 9102 and 9103. Numbers lie ten apart, so a category has room for ten abilities before it meets
// the next one.
void AddAbilities(Tables& tables) {
    const auto add = [&](AbilityTable table, std::int32_t number, Effect effect, const char* name,
                         std::initializer_list<std::int32_t> amounts) {
        // The number must stay below 100, or the ID would begin with the next table's: Sharp with
        // 101 would be 9201, the same as Sturdy with 1.
        const std::int32_t category = table * 100 + number;
        Add(*tables.masterEquipRecyclePassiveData, category, {.name = name});
        for (std::int32_t id = category; const std::int32_t amount : amounts) {
            Add(*tables.masterEquipRecycleCustomAbilityData, id, {.abilityCategoryId = category});
            // The ability's record holds just its category. The effect and its amount are attached
            // separately under the same ID.
            AddPoints(tables, id, effect, amount);
            ++id;
        }
    };
    add(Sharp, 1, Effect::PhysicalAttack, Text("切れ味 攻撃", "Keen: attack"), {3, 5, 8});
    add(Sharp, 11, Effect::MagicAttack, Text("ささやき 魔法攻撃", "Whispering: magic"), {3, 5, 8});
    add(Sharp, 21, Effect::MaxHP, Text("手なじみ HP", "Handy: HP"), {20});
    add(Sturdy, 1, Effect::PhysicalDefense, Text("じょうぶ 防御", "Sturdy: defence"), {2, 4, 6});
    add(Sturdy, 11, Effect::MagicDefense, Text("おだやか 魔法防御", "Calm: magic def."), {2, 4, 6});
    add(Sturdy, 21, Effect::MaxHP, Text("あったか HP", "Warm: HP"), {15, 30});
    add(Shiny, 1, Effect::MaxHP, Text("きらきら HP", "Sparkling: HP"), {10, 25});
    add(Shiny, 11, Effect::MagicAttack, Text("星めぐり 魔法攻撃", "Starry: magic"), {2, 4});
}

// Adds the two materials that give abilities and the two thimbles that add slots. The thimbles
// also need a rate each, which is what makes the moon thimble better: 60 against 10.
void AddMaterials(Tables& tables) {
    const auto add = [&](std::int32_t id, std::int32_t rarity, const char* name, const char* explanation) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::RecycleItem,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = rarity});
    };
    add(SparkChip, 2, Text("火花のかけら", "Chip of a spark"),
        Text("武器や盾の新しいアビリティに。\nさわると、まだあたたかい。",
             "Gives a weapon or a shield\nan ability. Still warm."));
    add(WishThread, 2, Text("ねがいの糸", "Wishing thread"),
        Text("服やアクセサリーのアビリティに。\n針はいらない。",
             "Gives clothes or accessories\nan ability. No needle needed."));
    add(BrassThimble, 3, Text("しんちゅうの指ぬき", "Brass thimble"),
        Text("アビリティの枠を増やす。\nときどき、うまくいく。", "Sometimes adds\nan ability slot."));
    add(MoonThimble, 4, Text("月の指ぬき", "Moon thimble"),
        Text("アビリティの枠を増やす。\nたいてい、うまくいく。", "Adds an ability slot,\nmost of the time."));
    Add(*tables.masterEquipRecycleOverlimitItemData, BrassThimble, {.rate = 10});
    Add(*tables.masterEquipRecycleOverlimitItemData, MoonThimble, {.rate = 60});
    // The rate falls as the count rises, from 40 to 25 to 10. Only the first element has to name
    // std::pair, since the type of the list is deduced from it.
    for (const auto& [count, rate] : {std::pair{1, 40}, {2, 25}, {3, 10}})
        tables.masterEquipRecycleOverlimitBaseData->records.push_back({.overlimitCount = count, .rate = rate});
}

// Head accessories count as jewellery, so they get abilities from Shiny and not from Sturdy like
// other clothes.
bool IsJewellery(const ItemData& item) {
    return item.itemCategory == ItemCategory::Accessory || item.itemCategory == ItemCategory::HeadAccessory;
}

// Rarer equipment has more ability slots, and yields more materials.
void AddPiece(Tables& tables, const ItemData& item) {
    // Rarity 1 starts with one slot and can reach two, rarity 2 goes from one to three, and rarity
    // 3 or more from two to four.
    const std::int32_t places = item.rareRank < 3 ? 1 : 2;
    Add(*tables.masterEquipRecycleAbilityBaseData, item.id,
        {.abilityBaseNum = places, .abilityMaxNum = places + (item.rareRank < 2 ? 1 : 2)});
    // This split must match the one in AddRecycling, so that a piece yields the kind of material
    // that can be used on its own category.
    const bool isHard = item.IsWeapon() || item.itemCategory == ItemCategory::Shield;
    EquipRecycleConvertItemData& result = Add(*tables.masterEquipRecycleConvertItemData, item.id);
    result.convertedItemData.push_back({isHard ? SparkChip : WishThread, 1, item.rareRank});
    // A weapon of rarity 5 yields {SparkChip, 1, 5} and {MoonThimble, 1, 1}. Rarities 2 and 3
    // yield a brass thimble instead, and rarity 1 none.
    if (item.rareRank >= 2)
        result.convertedItemData.push_back({item.rareRank < 4 ? BrassThimble : MoonThimble, 1, 1});
}

} // namespace

// Works from the items that are already in the table, so equipment added after this call can't be
// recycled.
void AddRecycling(Tables& tables) {
    AddMaterials(tables);
    AddAbilities(tables);
    EquipRecycleCustomItemData spark, thread;
    // Many items share a category, but the material must list it once. The first item of a
    // category adds it, and later ones change nothing.
    const auto addCategory = [](EquipRecycleCustomItemData& material, ItemCategory category, AbilityTable table) {
        if (!material.IsMatch(category))
            material.categories.push_back({category, table});
    };
    for (const ItemData& item : tables.masterItemData->records) {
        // Items without a level-up ID aren't equipment and are skipped.
        if (item.equipLevelupId == 0)
            continue;
        AddPiece(tables, item);
        // Weapons and shields go to the spark, the rest to the thread. The table is chosen
        // separately: a shield takes the spark like a weapon, but draws from Sturdy like clothes.
        if (IsJewellery(item))
            addCategory(thread, item.itemCategory, Shiny);
        else if (item.IsWeapon())
            addCategory(spark, item.itemCategory, Sharp);
        else
            addCategory(item.itemCategory == ItemCategory::Shield ? spark : thread, item.itemCategory, Sturdy);
    }
    // The materials are stored after the loop, when their categories are complete, and are moved
    // out of the local variables.
    Add(*tables.masterEquipRecycleCustomItemData, SparkChip, std::move(spark));
    Add(*tables.masterEquipRecycleCustomItemData, WishThread, std::move(thread));
}

} // namespace world
