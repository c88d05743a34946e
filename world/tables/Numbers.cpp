// The numbers lottery and its clerk.

#include "data/master/casino/MasterCasinoNumbersShopData.h"
#include "world/tables/Ids.h"
#include "world/tables/People.h"
#include "world/tables/Quests.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;

// Fills the tables of a numbers lottery and places the clerk who runs it. The shop row, the five
// prizes, the three bonuses and the two commands in the clerk's script are all joined by the ID
// below, so a second lottery would need an ID and rows of its own. A prize depends on how many
// digits match; the clerk's menu leads to buying, exchanging, or the offer of medals.
constexpr std::int32_t tomorrowsNumbers = 1;

void AddPrizes(Tables& tables) {
    using Match = NumbersMatchDigitType;
    Add(*tables.masterCasinoNumbersShopData, tomorrowsNumbers,
        {.name = Text("あしたの数字", "Tomorrow's Numbers"),
         .digitPattern = NumbersShopDigitPattern::Four,
         .residualNumber = 5,
         .bannerId = 1,
         .baseCostCasinoMedal = 10,
         .increaseCostCasinoMedal = 5});
    // The counter lives in the lambda, which is why it is mutable. The rows get the IDs 1 to 5 in
    // the order of the calls below, so moving a call renumbers the prizes. The prize comes by
    // value, and its lottery and digit type are filled in here.
    auto addPrize = [&, id = 1](Match match, CasinoNumbersRewardData prize) mutable {
        prize.numbersId = tomorrowsNumbers;
        prize.digitType = match;
        Add(*tables.masterCasinoNumbersRewardData, id++, std::move(prize));
    };
    addPrize(Match::Four, {.rewardGem = 50, .rewardCasinoMedal = 5000, .rewardItemId = StarFragment, .itemNum = 3});
    addPrize(Match::Three, {.rewardCasinoMedal = 1000, .rewardItemId = MoonWhetstone, .itemNum = 2});
    addPrize(Match::Two, {.rewardCasinoMedal = 200, .rewardItemId = MoonCocoa, .itemNum = 1});
    addPrize(Match::One, {.rewardCasinoMedal = 30});
    addPrize(Match::NotMatch, {.rewardItemId = FourLeafClover, .itemNum = 1}); // consolation prize
    // The type of the first pair lets the others be bare braces. The second of the three rows, for
    // example, has the condition 20 and the value 10.
    for (std::int32_t id = 1; const auto& [sold, percent] : {std::pair{5, 5}, {20, 10}, {50, 15}})
        Add(*tables.masterCasinoNumbersBonusData, id++,
            {.numbersId = tomorrowsNumbers,
             .amountCondition = sold,
             .effectType = NumbersBonusEffectType::RewardMedalUp,
             .value = percent});
}

// Adds the NPC Cosmo, the clerk of the numbers lottery.
void AddCosmo(Tables& tables) {
    AddResident(tables, Cosmo,
                {.position = {6.6f, 0.02f, -16.6f},
                 .rotation = -50,
                 .look = {.gender = GenderType::Male,
                          .hair = 6,
                          .top = 8,
                          .bottom = 2,
                          .hat = 1,
                          .age = 20,
                          .weight = 15,
                          .hairColor = 0x3A3A5A,
                          .eyes = 0x8A5AB0,
                          .cloth = 0x6A4A9C,
                          .sash = 0xF2CB6C,
                          .bottomCloth = 0x3E3A5E,
                          .hatCloth = 0x6A4A9C},
                 .work = "clasp",
                 .icon = MiniMapIconType::LocalShop});
    using Execute = ScriptEventExecuteType;
    Script script(tables, ScriptOf::Actor, Cosmo, Text("コスモ", "Cosmo"));
    // Answers count from 1 in the order of the list. Answer 3, the medals, has no branch here and
    // falls through to the end of the script. The empty branch for answer 5 stops a goodbye from
    // getting there too.
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(Text("やあ！ きみは、4242って感じだね。", "Good day! You look like a 4242 to me."),
             {Text("番号を買う", "Buy a number"), Text("賞品と交換", "Receive prizes"),
              Text("メダルをちょうだい", "I need medals"), Text("当たるの？", "What are my chances?"),
              Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(Execute::NumbersBuy, tomorrowsNumbers)
        .End()
        .If(IsAnswer(2))
        .Do(Execute::NumbersExchange, tomorrowsNumbers)
        .End()
        .If(IsAnswer(4))
        .Tell(Text("四桁ぜんぶは、一万回に一回。\n下一桁なら、十回に一回。ちゃんと数えた。",
                   "All four digits: once in ten thousand.\nThe last one: once in ten. I have counted."))
        .Tell(Text("抽選は、毎晩、日本時間のまよなか。\n賞品は七日間、とっておくよ。",
                   "The draw is every midnight, Japan time.\nI keep your prizes for seven days."))
        .End()
        .If(IsAnswer(5))
        .End();
    // Has to come last, since it is what answer 3 falls through to.
    OfferMedals(script, Text("はじめてなら、五十枚。\nもう数えた。", "Fifty for beginners.\nI have counted them."));
}

} // namespace

void AddNumbers(Tables& tables) {
    AddPrizes(tables);
    AddCosmo(tables);
}

} // namespace world
