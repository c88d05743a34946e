// What partners like, and what makes them stronger.

#include "data/master/item/MasterItemData.h"
#include "data/master/partner/MasterPartnerLimitBreakData.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;
using Effect = CommandEffectType;

constexpr std::int32_t partnerThing = inBags | Flags(ItemFlag::StackEnabled);

// So many points; a tenth of them reaches the partner.
void AddTreat(Tables& tables, ForPartner id, Effect effect, std::int32_t points, const char* name,
              const char* explanation) {
    Add(*tables.masterItemData, id,
        {.name = name,
         .explanation = explanation,
         .itemCategory = ItemCategory::Specialty,
         .flags = partnerThing,
         .rareRank = 2,
         .favorability = 2,
         .itemEffects = {{{.type = effect, .value1 = points}}}});
}

void AddPresent(Tables& tables, ForPartner id, std::int32_t rarity, std::int32_t favorability, const char* name,
                const char* explanation, Effect effect = {}) {
    Add(*tables.masterItemData, id,
        {.name = name,
         .explanation = explanation,
         .itemCategory = ItemCategory::Specialty,
         .flags = partnerThing,
         .rareRank = rarity,
         .favorability = favorability,
         .itemEffects = {{{.type = effect}}}});
}

} // namespace

void AddPartners(Tables& tables) {
    AddTreat(tables, MorningPorridge, Effect::AddPartnerMaxHp, 100, Text("朝のおかゆ", "Morning porridge"),
             Text("相棒のHPに。\nふうふう、してから。", "For your partner's HP.\nBlow on it first."));
    AddTreat(tables, CrunchyCarrot, Effect::AddPartnerPhysicalAttack, 20, Text("かじりにんじん", "Crunchy carrot"),
             Text("相棒の攻撃に。\nいい音がするほど、効く。", "For your partner's attack.\nThe louder, the better."));
    AddTreat(
        tables, KnittedScarf, Effect::AddPartnerPhysicalDefense, 20, Text("手あみのえりまき", "Knitted scarf"),
        Text("相棒の防御に。\nすこし長いのは、二人用だから。", "For your partner's defence.\nLong enough for two."));
    AddTreat(
        tables, StarryPostcard, Effect::AddPartnerMagicAttack, 20, Text("星のえはがき", "Starry postcard"),
        Text("相棒の魔法攻撃に。\n切手が、ときどき光る。", "For your partner's magic.\nThe stamp glows at times."));
    AddTreat(tables, SleepyTea, Effect::AddPartnerMagicDefense, 20, Text("おやすみのお茶", "Sleepy tea"),
             Text("相棒の魔法防御に。\n夢も、おだやかになる。", "For your partner's magic\ndefence, and good dreams."));

    AddPresent(tables, MatchingBracelet, 3, 20, Text("おそろいの腕輪", "Matching bracelet"),
               Text("ひとつは、あなたに。\n相棒の限界を、やぶる力になる。",
                    "One for each of you. It takes\nyour partner beyond the limit."));
    for (std::int32_t step = 1; step <= 5; ++step)
        Add(*tables.masterPartnerLimitbreakData, step,
            {.Rate = 10, .CostItem1Id = MatchingBracelet, .CostItem1Num = step});

    AddPresent(tables, PressedFlower, 2, 30, Text("おし花のしおり", "Pressed flower"),
               Text("相棒は好き。はじめて歩いた\n草原の花だと、気づくから。",
                    "Partners like it: it grew where\nyou first walked together."));
    AddPresent(tables, LakeShell, 3, 60, Text("湖の貝がら", "Lake shell"),
               Text("相棒は好き。耳にあてると、\nあなたの笑い声がするから。",
                    "Partners like it: held to the\near, it laughs like you."));
    AddPresent(tables, HandDrawnMap, 4, 120, Text("手がきの地図", "Hand-drawn map"),
               Text("相棒は好き。二人で迷った所が、\nぜんぶ書いてあるから。",
                    "Partners like it: it shows every\nplace where you got lost."));
    AddPresent(tables, StripedPaper, 1, 5, Text("しましまの包み紙", "Striped paper"),
               Text("贈りものを包む。\n開ける音が、いい。", "For wrapping presents.\nIt rustles nicely."),
               Effect::WrappingPaper);
    AddPresent(tables, MoonlitPaper, 3, 25, Text("月夜の包み紙", "Moonlit paper"),
               Text("贈りものを包む。\nほどくのが、もったいない。", "For wrapping presents.\nToo pretty to tear."),
               Effect::WrappingPaper);

    GiveAtFirst(
        tables,
        {{MorningPorridge, 5}, {CrunchyCarrot, 1}, {MatchingBracelet, 1}, {PressedFlower, 3}, {StripedPaper, 1}});
}

} // namespace world
