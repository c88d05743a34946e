// Presents for partners, and items that make them stronger.

#include "data/master/item/MasterItemData.h"
#include "data/master/partner/MasterPartnerLimitBreakData.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/Tables.h"

#include <string>

namespace world {
namespace {

using namespace game;
using Effect = CommandEffectType;

// Adds the items for partners in two shapes: treats, which raise one attribute by a given gain,
// and presents, which have a rarity and favorability of their own and may carry an effect without
// an amount. AddPartners calls a helper for each item, adds the costs of the limit breaks, which
// are paid with one of the presents, and finally hands out a first stock. All these items share
// the flags below, which let them stack.
constexpr std::int32_t partnerThing = inBags | Flags(ItemFlag::StackEnabled);

// Adds a treat that increases an attribute of the partner by `gain`. `strength` is the start of its explanation, which
// names the attribute. The table contains the gain in tenths.
void AddTreat(Tables& tables, ForPartner id, Effect effect, const char* strength, std::int32_t gain, const char* name,
              const char* explanation) {
    // A gain of 15 is stored as 150, while the explanation shows the 15.
    const std::int32_t points = 10 * gain;
    // The explanation begins with the effect, such as "Partner's max. HP +15.", and the item's own
    // text follows on the next line. The number is a std::string, so the chain of + joins strings;
    // two plain literals side by side at its start would not compile.
    Add(*tables.masterItemData, id,
        {.name = name,
         .explanation = strength + std::to_string(gain) + Text("。\n", ".\n") + explanation,
         .itemCategory = ItemCategory::Specialty,
         .flags = partnerThing,
         .rareRank = 2,
         .favorability = 2,
         .itemEffects = {{{.type = effect, .value1 = points}}}});
}

// Without the last argument, the effect is the zero value of the enum. Unlike a treat, a present
// stores no amount with its effect.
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
    AddTreat(tables, MorningPorridge, Effect::AddPartnerMaxHp, Text("相棒の最大HP+", "Partner's max. HP +"), 15,
             Text("朝のおかゆ", "Morning porridge"), Text("ふうふう、してから。", "Blow on it first."));
    AddTreat(tables, CrunchyCarrot, Effect::AddPartnerPhysicalAttack, Text("相棒の攻撃+", "Partner's attack +"), 3,
             Text("かじりにんじん", "Crunchy carrot"), Text("いい音がするほど、効く。", "The louder, the better."));
    AddTreat(tables, KnittedScarf, Effect::AddPartnerPhysicalDefense, Text("相棒の防御+", "Partner's defence +"), 3,
             Text("手あみのえりまき", "Knitted scarf"), Text("すこし長いのは、二人用だから。", "Long enough for two."));
    AddTreat(tables, StarryPostcard, Effect::AddPartnerMagicAttack, Text("相棒の魔法攻撃+", "Partner's magic attack +"),
             3, Text("星のえはがき", "Starry postcard"), Text("切手がときどき光る。", "The stamp glows at times."));
    AddTreat(tables, SleepyTea, Effect::AddPartnerMagicDefense, Text("相棒の魔法防御+", "Partner's magic defence +"), 3,
             Text("おやすみのお茶", "Sleepy tea"), Text("夢も、おだやかになる。", "It brings good dreams."));

    AddPresent(tables, MatchingBracelet, 3, 20, Text("おそろいの腕輪", "Matching bracelet"),
               Text("ひとつはあなたに。\n相棒の限界突破に使う。",
                    "One for each of you. For the\nlimit break of your partner."));
    // Step n costs n bracelets, so all five steps take 1 + 2 + 3 + 4 + 5 = 15 of them. The rate is
    // the same at each step.
    for (std::int32_t step = 1; step <= 5; ++step)
        Add(*tables.masterPartnerLimitbreakData, step,
            {.Rate = 10, .CostItem1Id = MatchingBracelet, .CostItem1Num = step});

    // In these three favourites, the favorability doubles with each step of rarity: 30 at 2, 60 at
    // 3 and 120 at 4.
    AddPresent(tables, PressedFlower, 2, 30, Text("おし花のしおり", "Pressed flower"),
               Text("相棒のお気に入り。はじめて歩いた\n草原の花だと気づくから。",
                    "Partners like it: it grew where\nyou first walked together."));
    AddPresent(tables, LakeShell, 3, 60, Text("湖の貝がら", "Lake shell"),
               Text("相棒のお気に入り。耳にあてると、\nあなたの笑い声がするから。",
                    "Partners like it: held to the\near, it laughs like you."));
    AddPresent(tables, HandDrawnMap, 4, 120, Text("手がきの地図", "Hand-drawn map"),
               Text("相棒のお気に入り。迷った場所が、\nぜんぶ書いてあるから。",
                    "Partners like it: it shows every\nplace where you got lost."));
    // The two papers are the presents that pass an effect, which marks them as wrapping.
    AddPresent(tables, StripedPaper, 1, 5, Text("しましまの包み紙", "Striped paper"),
               Text("贈りものを包む。\n開ける音がいい。", "For wrapping presents.\nIt rustles nicely."),
               Effect::WrappingPaper);
    AddPresent(tables, MoonlitPaper, 3, 25, Text("月夜の包み紙", "Moonlit paper"),
               Text("贈りものを包む。\nほどくのがもったいない。", "For wrapping presents.\nToo pretty to tear."),
               Effect::WrappingPaper);

    // Everything given here is added above. The one bracelet pays for the first limit break; the
    // second takes two more.
    GiveAtFirst(
        tables,
        {{MorningPorridge, 5}, {CrunchyCarrot, 1}, {MatchingBracelet, 1}, {PressedFlower, 3}, {StripedPaper, 1}});
}

} // namespace world
