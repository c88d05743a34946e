// The services of the smith Garrick apart from smithing: cores, their slots, and awakened weapons.

#include "core/const/CommandEffectType.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;
using CoreEffect = AbilityEffectParameter;

// The five cores added below name this row as their levelupId, so they share one table of costs. A
// second table needs an ID of its own.
constexpr std::int32_t coreLevels = 1; // an ID of MasterEquipCoreLevelupData

// Adds the cores and their effects. The amounts below are those at level 1; level N has N times as much.
void AddCoreKinds(Tables& tables) {
    // effects and effectNames are parallel lists: label i belongs to effect i, and the loop
    // indexes the labels without a check. A call must pass at least as many labels as effects, in
    // the same order.
    const auto add = [&](std::int32_t id, EquipCoreType type, std::int32_t rarity, std::int32_t flags,
                         std::initializer_list<std::pair<CoreEffect, std::int32_t>> effects,
                         std::initializer_list<const char*> effectNames, const char* name, const char* explanation) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::EquipSlotCore,
             .flags = inBags | flags,
             .rareRank = rarity});
        EquipCoreData& core = Add(*tables.masterEquipCoreData, id, {.coreType = type, .levelupId = coreLevels});
        for (std::int32_t level = 1; level <= 5; ++level) {
            // Each level has its own ability: a core with ID 20 would take 201 to 205. From level
            // 11 on, the results would collide with those of the core whose ID is one higher.
            const std::int32_t ability = id * 10 + level;
            core.levels.push_back({level, ability});
            EquipPassiveData& names = Add(*tables.masterEquipPassiveData, ability);
            for (std::size_t i = 0; i < effects.size(); ++i) {
                const auto& [parameter, amount] = effects.begin()[i];
                // The amount grows in a straight line. The Sunset core at level 3 gives 9 * 3 = 27
                // attack and 45 * 3 = 135 HP.
                AddPoints(tables, ability, parameter, amount * level);
                // The inner parentheses build a std::string first; without them, two character
                // pointers would be added, which doesn't compile. The Campfire core at level 2
                // reads "Attack +8", so the English labels bring their own space.
                names.names.push_back(effectNames.begin()[i] + ("+" + std::to_string(amount * level)));
            }
        }
    };
    const std::int32_t stacks = Flags(ItemFlag::StackEnabled);
    add(CampfireCore, EquipCoreType::Red, 1, stacks, {{CoreEffect::PhysicalAttack, 4}}, {Text("攻撃", "Attack ")},
        Text("たき火のコア", "Campfire core"), Text("手をかざすと、栗が焼ける。", "Warm enough to roast a chestnut."));
    add(LakeCore, EquipCoreType::Blue, 1, stacks, {{CoreEffect::MaxHP, 20}}, {Text("最大HP", "Max. HP ")},
        Text("湖のコア", "Lake core"), Text("耳にあてると、波の音がする。", "Hold it to your ear: waves."));
    // Passes 0 where the other four pass stacks, so this core lacks StackEnabled and keeps just
    // the inBags flags.
    add(HoneyCore, EquipCoreType::Yellow, 2, 0, {{CoreEffect::PhysicalDefense, 5}}, {Text("防御", "Defence ")},
        Text("はちみつのコア", "Honey core"),
        Text("ひとつずつ形がちがう。なめないこと。", "No two are alike. No licking!"));
    add(LeafCore, EquipCoreType::Green, 1, stacks, {{CoreEffect::MagicAttack, 4}}, {Text("魔法攻撃", "Magic attack ")},
        Text("若葉のコア", "Young leaf core"), Text("冬でも、春のにおい。", "Smells of spring, all year."));
    add(SunsetCore, EquipCoreType::RedBlueTwinCore, 3, stacks,
        {{CoreEffect::PhysicalAttack, 9}, {CoreEffect::MaxHP, 45}},
        {Text("攻撃", "Attack "), Text("最大HP", "Max. HP ")}, Text("夕ぐれのコア", "Sunset core"),
        Text("赤と青の間。スロットを二つ使う。", "Red and blue. Takes two slots."));

    // Five levels have four steps between them, so the costs stop at level 4: 40, 80, 120 and 160
    // gold. If the loop above gets more levels, this one has to follow.
    EquipCoreLevelupData& levelup = Add(*tables.masterEquipCoreLevelupData, coreLevels);
    for (std::int32_t level = 1; level <= 4; ++level)
        levelup.costs.push_back({.coreLevel = level, .maxLevelupCount = 3, .gold = 40 * level});
}

void AddSlotTools(Tables& tables) {
    const auto add = [&](std::int32_t id, ItemSlotExpandToolType kind, ItemSlotType color, std::int32_t rate,
                         std::int32_t gold, const char* name, const char* explanation) {
        // The effect's value1 carries the ID of the tool row added next, which equals the item's
        // ID. Giving the tool row another ID means changing value1 too.
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::EquipSlotExpandTool,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = kind == ItemSlotExpandToolType::Basic ? 1 : 3,
             .itemEffects = {{{.type = CommandEffectType::EquipSlotExpandToolId, .value1 = id}}}});
        Add(*tables.masterEquipSlotExpandToolData, id,
            {.openToolType = kind, .slotType = color, .rate = rate, .gold = gold, .level = 90, .limitBreak = 4});
    };
    constexpr auto basic = ItemSlotExpandToolType::Basic;
    // The four basic awls share this text because it says "its colour" without naming one; the
    // colour appears in their names.
    const char* const explanation =
        Text("同じ色のスロットを開く。\n穴をあけるのは、得意。", "Opens a slot of its colour.\nIt's good at holes.");
    add(RedAwl, basic, ItemSlotType::Red, 100, 50, Text("赤いきり", "Red awl"), explanation);
    add(BlueAwl, basic, ItemSlotType::Blue, 100, 50, Text("青いきり", "Blue awl"), explanation);
    add(YellowAwl, basic, ItemSlotType::Yellow, 100, 50, Text("黄色いきり", "Yellow awl"), explanation);
    add(GreenAwl, basic, ItemSlotType::Green, 100, 50, Text("緑のきり", "Green awl"), explanation);
    // The only Extension tool here: rarity 3 instead of 1, a rate of 60 instead of 100, and 200
    // gold instead of 50. It needs its own text, since it opens another kind of slot and lets the
    // player pick the colour.
    add(OddAwl, ItemSlotExpandToolType::Extension, ItemSlotType::Random, 60, 200, Text("きまぐれなきり", "Odd awl"),
        Text("拡張スロットを開いて、色を選ぶ。\nときどき、さぼる。",
             "Opens a slot marked \"Any\", and\npicks its colour. Some days, it rests."));
}

void AddSlots(Tables& tables) {
    using enum ItemSlotType;
    // Random, where present, comes last. A weapon reached through AddAwakenings begins with the
    // fixed colours of the weapon it came from: IronSword has Red, Blue, and MoonlitSword has Red,
    // Blue, Green. Keep this when changing a list, so that awakening doesn't take a colour away.
    const std::pair<std::int32_t, std::vector<ItemSlotType>> kinds[] = {
        {WoodenSword, {Red}},
        {IronSword, {Red, Blue, Random}},
        {GarricksPride, {Red, Blue, Red, Random}},
        {MoonlitSword, {Red, Blue, Green, Random}},
        {FullMoonSword, {Red, Blue, Green, Blue, Random}},
        {StarSword, {Red, Blue, Green, Yellow, Random}},
        {Greatsword, {Red, Red}},
        {Dagger, {Red, Yellow}},
        {Harpoon, {Red, Blue, Random}},
        {WillowRod, {Green}},
        {CrystalRod, {Green, Blue, Random}},
        {SingingRod, {Green, Blue, Green, Random}},
        {MoonRod, {Green, Blue, Green, Random}},
        {ShortBow, {Red, Yellow}},
        {LakeBow, {Red, Yellow, Blue, Random}},
        {PotLid, {Yellow}},
        {OakShield, {Yellow, Blue}},
        {TurtleShield, {Yellow, Yellow, Random}},
        {TravelTunic, {Blue}},
        {GuardCoat, {Yellow, Blue}},
        {ShawlBlouse, {Green, Blue}},
    };
    for (const auto& [item, slots] : kinds) {
        // A row is added without looking for an existing one, so an item may appear in the list
        // above only once.
        EquipCoreSlotData& row = Add(*tables.masterEquipCoreSlotData, item);
        for (const ItemSlotType slot : slots)
            row.slots.push_back({.slotType = slot});
    }
}

// Weapons that result from awakening others.
void AddAwakened(Tables& tables) {
    const auto add = [&](std::int32_t id, ItemAwakenType awakened, ItemCategory category, std::int32_t rarity,
                         CharacterStatusEquipParameter status, const char* name, const char* explanation) {
        // Same numbers as in AddMasterpieces, but without its case for bows. A bow added here
        // would get 1, and the fixed equipFlags would make it one-handed.
        const std::int32_t look = category == ItemCategory::Rod ? 2 : 1;
        AddEquipment(tables, id,
                     {.name = name,
                      .explanation = explanation,
                      .itemCategory = category,
                      .equipFlags = 160, // ItemEquipFlag: one hand
                      .rareRank = rarity,
                      .awakenType = awakened,
                      .status = status,
                      .maleEquipDisplayId = look,
                      .femaleEquipDisplayId = look,
                      .noteIntervalMsTime = 1200,
                      .noteAnimationMsTime = 600});
    };
    add(GarricksPride, ItemAwakenType::Evolution, ItemCategory::Sword, 3, {.attack = 34},
        Text("ガリックのじまん", "Garrick's pride"),
        Text("打ちなおして、はじめて笑った。", "When it was done, he smiled. People saw it."));
    add(FullMoonSword, ItemAwakenType::Divine, ItemCategory::Sword, 5, {.attack = 66, .magicAttack = 36},
        Text("満月の剣", "Full moon sword"), Text("今夜は、ランプがいらない。", "You won't need a lamp tonight."));
    add(SingingRod, ItemAwakenType::Evolution, ItemCategory::Rod, 4, {.attack = 10, .magicAttack = 52},
        Text("うたう杖", "Singing rod"), Text("二番の歌詞は、まだ練習中。", "Still practising the second verse."));
}

void AddAwakenings(Tables& tables) {
    struct Price {
        std::int32_t gold;
        std::vector<std::pair<std::int32_t, std::int32_t>> items;
    };
    // `from` and `to` occupy the same hands, so characters who can equip one of these weapons can equip the other.
    const auto add = [&](EquipAwakenVariationType variation, std::int32_t from, std::int32_t to, std::int32_t level,
                         std::int32_t limitBreak, const Price& price) {
        // A weapon can lead to several others but has one row, so the row is looked up before one
        // is added. The eleven calls below make six rows; WoodenSword, for example, holds both
        // IronSword and Dagger.
        auto& rows = tables.masterEquipAwakenData->records;
        const auto known = std::ranges::find(rows, from, &EquipAwakenData::id);
        // Both branches yield the record itself, not a copy, so the entry appended next lands in
        // the table.
        EquipAwakenData& row = known == rows.end() ? Add(*tables.masterEquipAwakenData, from) : *known;
        EquipAwakenNeedData& need = row.awakeness.emplace_back();
        need.variationType = variation;
        // Must follow emplace_back: the new size is the number of the entry, starting at 1.
        // IronSword gets GarricksPride as 1, MoonlitSword as 2 and Harpoon as 3, so reordering the
        // calls changes these IDs.
        need.awakenId = static_cast<std::int32_t>(row.awakeness.size());
        need.needBuildup = level;
        need.needLimitBreak = limitBreak;
        need.awakenItemMstId = to;
        need.costZell = price.gold;
        // The three lists are read by the same index, so each material adds one entry to all of
        // them, even though the buildup is 0 each time.
        for (const auto& [item, count] : price.items) {
            need.costItemMstIds.push_back(item);
            need.costItemBuildups.push_back(0);
            need.costItemNumbers.push_back(count);
        }
    };
    constexpr auto awaken = EquipAwakenVariationType::Awaken, derive = EquipAwakenVariationType::Derivation;
    add(awaken, IronSword, GarricksPride, 1, 0, {150, {{IronOre, 2}, {MorningDew, 1}}});
    add(awaken, MoonlitSword, FullMoonSword, 20, 1, {2000, {{Moonstone, 3}, {MoonScale, 2}}});
    add(awaken, CrystalRod, SingingRod, 15, 1, {1200, {{BlueCrystal, 4}, {SilkThread, 2}}});
    // AddRecipes also makes an IronSword, without a WoodenSword or gold, but from twice the ore
    // and pine and a SoftHide.
    add(derive, WoodenSword, IronSword, 1, 0, {100, {{IronOre, 3}, {PineBranch, 1}}});
    add(derive, WoodenSword, Dagger, 1, 0, {40, {{IronOre, 1}}});
    add(derive, IronSword, MoonlitSword, 10, 0, {600, {{Moonstone, 1}, {MoonbellPetal, 3}}});
    add(derive, IronSword, Harpoon, 5, 0, {200, {{Driftwood, 2}, {OldFang, 1}}});
    add(derive, MoonlitSword, StarSword, 20, 2, {3000, {{StarFragment, 3}, {SunOpal, 1}}});
    add(derive, WillowRod, CrystalRod, 5, 0, {300, {{BlueCrystal, 2}, {EtherShard, 2}}});
    add(derive, CrystalRod, MoonRod, 15, 1, {1500, {{Moonstone, 2}, {MoonScale, 1}}});
    add(derive, ShortBow, LakeBow, 15, 1, {1500, {{SilverBirch, 3}, {ShinyScale, 5}}});
}

void AddCoreRecipes(Tables& tables) {
    const auto add = [&](std::int32_t made, std::initializer_list<std::pair<std::int32_t, std::int32_t>> materials,
                         const char* explanation) {
        // Continues after the last recipe, so the table must already hold one: back() on an empty
        // table is undefined. AddRecipes counts from 1 by itself, so it has to run before this.
        const std::int32_t id = tables.masterRecipeData->records.back().id + 1;
        RecipeData& recipe = Add(*tables.masterRecipeData, id,
                                 {.explanation = explanation,
                                  .finishedItemId = made,
                                  .finishedItemNum = 1,
                                  .timeMinute = 5,
                                  .materialItemNum = static_cast<std::int32_t>(materials.size())});
        // Item i is needed nums[i] times. materialItemNum counts the kinds and not the pieces:
        // LakeCore has 2, though it takes three pieces.
        for (const auto& [item, needed] : materials) {
            recipe.materialItemIds.push_back(item);
            recipe.materialItemNums.push_back(needed);
        }
        // Also hands the recipe out with the first quest reward, the row AddCoreGifts fills with
        // items. That row must exist before this call.
        tables.masterQuestRewardData->records.front().rewardRecipeIds.push_back(id);
    };
    add(CampfireCore, {{Amber, 1}, {OakTwig, 3}}, Text("火のそばに、ひと晩。", "Leave it by the fire overnight."));
    add(LakeCore, {{GlassMarble, 1}, {SpringWater, 2}}, Text("湖にそっとしずめる。", "Sink it into the lake, gently."));
    add(LeafCore, {{FourLeafClover, 1}, {TreeSap, 2}}, Text("葉が、中で開くまで。", "Until the leaf opens inside."));
    add(RedAwl, {{IronOre, 1}, {RedBerry, 2}}, Text("柄を、赤く。", "Paint the handle red."));
    add(BlueAwl, {{IronOre, 1}, {GlowingInk, 1}}, Text("柄を、青く。", "Paint the handle blue."));
}

void AddCoreGifts(Tables& tables) {
    QuestRewardData& welcome = tables.masterQuestRewardData->records.front();
    // Only the first entry spells out std::pair. It settles the element type of the list, and the
    // others are converted to it, so whichever entry stands first has to keep the spelling.
    for (const auto& [item, count] : {std::pair{CampfireCore, 6},
                                      {LakeCore, 2},
                                      {HoneyCore, 2},
                                      {LeafCore, 1},
                                      {SunsetCore, 1},
                                      {RedAwl, 1},
                                      {BlueAwl, 2},
                                      {OddAwl, 2}}) {
        // Four parallel lists: each gift adds one entry to every list, or the later gifts would
        // get the wrong level or number.
        welcome.rewardItemIds.push_back(item);
        welcome.rewardItemLevels.push_back(1);
        welcome.rewardItemLimitBreaks.push_back(0);
        welcome.rewardItemNums.push_back(count);
    }
}

} // namespace

// Call this after AddCrafts and after the first quest reward has been added, since the last two
// steps use existing recipe and reward rows. The slots and awakenings refer to weapons by ID
// alone, including ones that AddCrafts adds, such as Harpoon and StarSword.
void AddCores(Tables& tables) {
    AddCoreKinds(tables);
    AddSlotTools(tables);
    AddSlots(tables);
    AddAwakened(tables);
    AddAwakenings(tables);
    AddCoreRecipes(tables);
    AddCoreGifts(tables);
}

} // namespace world
