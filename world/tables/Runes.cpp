// Runes, which gain experience together with the character who wears them.

#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLevelUpData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"
#include "data/master/rune/MasterRunePassiveBuffData.h"
#include "world/tables/Gifts.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;
using Effect = AbilityEffectParameter;

constexpr std::int32_t runeLevels = 1;         // ID of the level table that all runes share
constexpr std::int32_t firstRunePassive = 701; // first ID of the runes' passive skills
// Rune 1 has the passive IDs 701 to 703, rune 2 has 704 to 706. The oak and moonbell runes use all
// three of theirs. A fourth gift would need a higher number here, which moves the IDs of every
// rune but the first.
constexpr std::int32_t passivesOfRune = 3;

// Adds the two dusts that runes cost. Moon dust opens a rune and pays for the first two limit
// breaks; star dust is needed for the second and third.
void AddDust(Tables& tables) {
    const auto add = [&](Lure id, std::int32_t rarity, const char* name, const char* explanation) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Alchemy10Alchemy,
             .flags = inBags | Flags(ItemFlag::StackEnabled),
             .rareRank = rarity,
             .favorability = 1});
    };
    add(MoonDust, 2, Text("月のこな", "Moon dust"),
        Text("ルーンは、このにおいで目をさます。", "Runes wake up to its smell."));
    add(StarDust, 3, Text("星のこな", "Star dust"),
        Text("ルーンがもっと遠くを見たがる。", "It makes runes want to see further."));
}

// Adds a rune to all its tables under the same ID, which must be 1 or more for the passive IDs to
// start at firstRunePassive. The price and dust are what it costs to open the rune; the costs of
// its limit breaks are derived from the price.
void AddRune(Tables& tables, Rune id, Job job, std::int32_t price, std::int32_t dust, const char* name,
             const char* explanation, std::initializer_list<Gift> gifts) {
    // Stays 0 if the job belongs to no family. If it is in several, the last one in the table
    // wins, because the loop doesn't stop at a match.
    std::int32_t family = 0;
    for (const JobFamilyRelationData& relation : tables.masterJobFamilyRelationData->records)
        if (relation.jobId == job)
            family = relation.id;
    // passiveTableId is the rune's own ID, under which the passives are added at the end of this
    // function.
    Add(*tables.masterRuneData, id,
        {.name = name,
         .explanation = BreakLines(explanation, listWidth, listLines),
         .displayJobId = job,
         .jobFamilyId = family,
         .levelupTableId = runeLevels,
         .passiveTableId = id});
    // A price of 0 still leaves the dust to pay, as with the first rune.
    Add(*tables.masterRuneOpenMaterialData, id, {.costZell = price, .itemCosts = {{MoonDust, 0, dust}}});
    // Each step costs twice as much as the one before: a rune for 400 takes 900, 1800 and 3600.
    // The fixed part keeps a rune with a price of 0 from having free limit breaks; it takes 100,
    // 200 and 400.
    Add(*tables.masterRuneLimitBreakMaterialData, id,
        {.costs = {{1, price * 2 + 100, {{MoonDust, 0, 2}}},
                   {2, price * 4 + 200, {{MoonDust, 0, 4}, {StarDust, 0, 1}}},
                   {3, price * 8 + 400, {{StarDust, 0, 3}, {MoonbellPetal, 0, 1}}}}});
    AddGifts(tables, *tables.masterRuneSkillPassiveData, Add(*tables.masterRunePassiveBuffData, id).levels,
             firstRunePassive + (id - 1) * passivesOfRune, gifts);
}

} // namespace

// The job families must be in their table before this is called, since AddRune looks them up at
// once. Otherwise, every rune would get family 0.
void AddRunes(Tables& tables) {
    AddDust(tables);
    RuneLevelUpData& levels = Add(*tables.masterRuneLevelUpData, runeLevels);
    // Level 1 has 30, level 10 has 1020 and level 29, the last entry, has 8430.
    for (std::int32_t level = 1; level < 30; ++level)
        levels.levels.push_back({level, 20 + 10 * level * level});
    // Replaces the whole table instead of adding to it. Each row pairs a number of limit breaks
    // with the highest level they allow: 10 without any, 30 after three. A gift for level 12 is
    // thus out of reach until the first limit break, and level 30 is where the level table above
    // ends.
    tables.masterRuneLimitBreakData->records = {{0, 10}, {1, 15}, {2, 20}, {3, 30}};

    AddRune(tables, FirstStepRune, Novice, 0, 1, Text("はじめの一歩", "First step"),
            Text("靴ひもは、結んでからどうぞ。", "Tie your laces first."),
            {{1, Effect::MaxHP, 10, Text("元気なあし", "Lively legs"), Text("最大HPが10上がる。", "Max. HP +10.")},
             {8, Effect::BattleExp, 5, Text("道ばたの発見", "Roadside finds"),
              Text("戦闘の経験値が5%増える。", "5% more experience from battles.")}});
    // The second gift, at level 15, is the last that one limit break can reach.
    AddRune(tables, LongRoadRune, Novice, 300, 2, Text("長い道", "Long road"),
            Text("曲がり角のむこうを知っている。", "It knows what is around the corner."),
            {{1, Effect::BattleExp, 8, Text("旅なれ", "Well travelled"),
              Text("戦闘の経験値が8%増える。", "8% more experience from battles.")},
             {15, Effect::MaxHP, 20, Text("丈夫な靴", "Sturdy boots"), Text("最大HPが20上がる。", "Max. HP +20.")}});
    AddRune(
        tables, HearthRune, Companion, 200, 1, Text("炉のあかり", "Hearth light"),
        Text("そばにいると、手があたたまる。", "It warms your hands."),
        {{1, Effect::PhysicalDefense, 3, Text("あたたかい背中", "Warm back"), Text("防御が3上がる。", "Defence +3.")},
         {10, Effect::MagicDefense, 3, Text("ただいまの声", "Coming home"),
          Text("魔法防御が3上がる。", "Magic defence +3.")}});
    // Two gifts may share a level; each has its own passive ID. For DualWeaponEnabled, the 1
    // switches an ability on and isn't an amount to add.
    AddRune(tables, OakRune, Warrior, 400, 2, Text("樫の木", "Oak"),
            Text("押しても、びくともしない。", "Push it. Go on."),
            {{1, Effect::PhysicalAttack, 3, Text("太い枝", "Thick branch"), Text("攻撃が3上がる。", "Attack +3.")},
             {1, Effect::DualWeaponEnabled, 1, Text("ふたつの枝", "Two branches"),
              Text("剣を両手に一本ずつ持てる。", "One sword for each hand.")},
             {12, Effect::PhysicalDefense, 4, Text("年輪", "Growth rings"), Text("防御が4上がる。", "Defence +4.")}});
    // With only one gift, the rest of the rune's ID block stays unused, so gifts can be added
    // later without moving other IDs.
    AddRune(tables, ThistleRune, Warrior, 600, 3, Text("あざみ", "Thistle"),
            Text("さわるなら、そっと。", "Touch it gently, if at all."),
            {{1, Effect::PhysicalAttack, 5, Text("とげ", "Prickles"), Text("攻撃が5上がる。", "Attack +5.")}});
    AddRune(
        tables, DewRune, Healer, 400, 2, Text("朝つゆ", "Morning dew"),
        Text("耳をあてると、しずくの音。", "Hold it to your ear: drip, drip."),
        {{1, Effect::MagicDefense, 4, Text("澄んだ心", "Clear mind"), Text("魔法防御が4上がる。", "Magic defence +4.")},
         {12, Effect::MaxHP, 15, Text("ひと息", "A deep breath"), Text("最大HPが15上がる。", "Max. HP +15.")}});
    AddRune(tables, CandleRune, Healer, 500, 2, Text("ろうそく", "Candle"),
            Text("吹いても消えない。ねがいごとは、どうぞ。", "You can't blow it out. Wish anyway."),
            {{1, Effect::MagicAttack, 3, Text("小さな炎", "Small flame"),
              Text("魔法攻撃が3上がる。", "Magic attack +3.")}});
    // The gift at level 18 needs two limit breaks, as the first raises the limit only to 15.
    AddRune(tables, EmberRune, Magician, 600, 3, Text("のこり火", "Embers"),
            Text("ポケットに入れて、眠らないこと。", "Don't fall asleep with it in your pocket."),
            {{1, Effect::MagicAttack, 5, Text("燃える考え", "Burning thoughts"),
              Text("魔法攻撃が5上がる。", "Magic attack +5.")},
             {18, Effect::MagicDefense, 4, Text("灰のなか", "Under the ashes"),
              Text("魔法防御が4上がる。", "Magic defence +4.")}});
    AddRune(tables, FeatherRune, Archer, 400, 2, Text("風切り羽", "Flight feather"),
            Text("机に置くと、いつも窓のほうを向く。", "On a table, it always turns to the window."),
            {{1, Effect::PhysicalAttack, 4, Text("追い風", "Tailwind"), Text("攻撃が4上がる。", "Attack +4.")}});
    // BattleMoney and BattleExp are percentages, as their texts say, while attack, defence and HP
    // are plain points.
    AddRune(
        tables, EchoRune, Bard, 500, 2, Text("こだま", "Echo"),
        Text("話しかけると、すこしおくれて笑う。", "Talk to it, and it laughs a little late."),
        {{1, Effect::BattleMoney, 10, Text("もう一曲", "Encore"),
          Text("戦闘のゴールドが10%増える。", "10% more gold from battles.")},
         {10, Effect::MagicAttack, 3, Text("ハモり", "In harmony"), Text("魔法攻撃が3上がる。", "Magic attack +3.")}});
    AddRune(tables, TortoiseRune, Guardian, 600, 3, Text("かめ", "Tortoise"),
            Text("いそがない。でも、着く。", "It doesn't hurry. It arrives."),
            {{1, Effect::PhysicalDefense, 6, Text("甲羅", "Shell"), Text("防御が6上がる。", "Defence +6.")}});
    // The dearest rune: its limit breaks cost 3100, 6200 and 12400. Its last gift is at level 20,
    // just within the limit after two of them.
    AddRune(
        tables, MoonbellRune, Companion, 1500, 5, Text("月鈴", "Moonbell"),
        Text("新月の夜だけ、自分で鳴る。", "When the moon is new, it rings by itself."),
        {{1, Effect::MaxHP, 20, Text("月のしずく", "Drops of moonlight"), Text("最大HPが20上がる。", "Max. HP +20.")},
         {10, Effect::MagicAttack, 4, Text("満ちる月", "Waxing moon"), Text("魔法攻撃が4上がる。", "Magic attack +4.")},
         {20, Effect::MagicDefense, 6, Text("月のヴェール", "Veil of the moon"),
          Text("魔法防御が6上がる。", "Magic defence +6.")}});

    // Eight moon dust open both Novice runes, for one and two, and leave the five that the
    // moonbell rune takes. The star dust is enough for the second limit break of a single rune.
    GiveAtFirst(tables, {{MoonDust, 8}, {StarDust, 1}});
}

} // namespace world
