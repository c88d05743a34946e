// The shops of the villagers. Their goods are rows of the reward table, each with its price.

#include "core/util/DateTime.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;

using Things = std::initializer_list<std::pair<std::int32_t, std::int32_t>>; // pairs of item ID and count

// Fills the shop tables by pairing rows: a reward row says what the player gains and pays, and a
// shop row puts that reward on sale through its quest_reward field. MakeArticle builds the reward
// from two lists and pads the parallel arrays, so that equal indexes describe the same item; Limit
// then caps a finished one. Goods, barter and seasonal dishes go through this pair of tables in ID
// ranges of their own, while the lottery has separate tables. AddShops runs the four steps.
QuestRewardData MakeArticle(Things gained, std::int32_t gold, Things costs) {
    QuestRewardData article;
    for (const auto& [item, count] : gained) {
        article.rewardItemIds.push_back(item);
        article.rewardItemLevels.push_back(1);
        article.rewardItemLimitBreaks.push_back(0);
        article.rewardItemNums.push_back(count);
    }
    article.costGold = gold;
    for (const auto& [item, count] : costs) {
        article.costItemIds.push_back(item);
        article.costItemLevels.push_back(0);
        article.costItemNums.push_back(count);
    }
    return article;
}

// Works on a copy and returns it, so it can wrap a MakeArticle call directly inside an offer.
// Articles that skip this step keep the default chargeType and maxCharge of QuestRewardData.
QuestRewardData Limit(QuestRewardData article, QuestRewardChargeType period, std::int32_t count) {
    article.chargeType = period;
    article.maxCharge = count;
    return article;
}

// Adds goods that are sold for gold, one at a time.
void AddGoods(Tables& tables) {
    const auto sell = [&](Shop shop, Things articles) {
        // Each shop has a block of 100 IDs. The ID is incremented before use, so a shop with
        // number 3 would fill 10,301 to 10,400, and the next one starts at 10,401. An article
        // inserted in the middle of a list shifts the IDs of those after it.
        std::int32_t id = 10'000 + shop * 100;
        for (const auto& [item, price] : articles) {
            Add(*tables.masterQuestRewardData, ++id, MakeArticle({{item, 1}}, price, {}));
            // The shop row reuses the ID of its reward row, so the counter may advance only once
            // per article.
            Add(*tables.masterNpcShopData, id, {.shopId = shop, .quest_reward = id});
        }
    };
    sell(Bakery, {{HoneyBread, 20},
                  {BerryPie, 60},
                  {LakeSoup, 90},
                  {Flour, 8},
                  {Egg, 8},
                  {Milk, 10},
                  {Apple, 5},
                  {Carrot, 5},
                  {Pumpkin, 25},
                  {Cheese, 12},
                  {RockSalt, 5},
                  {Honey, 40},
                  {SugarLump, 10},
                  {MorningPorridge, 110},
                  {CrunchyCarrot, 110},
                  {StarCookie, 25}});
    sell(Smithy, {{WoodenSword, 50},
                  {IronSword, 480},
                  {Greatsword, 520},
                  {Dagger, 120},
                  {WoodAxe, 160},
                  {Pitchfork, 140},
                  {WillowRod, 150},
                  {ShortBow, 420},
                  {PotLid, 60},
                  {OakShield, 360},
                  {CarpentersMallet, 110},
                  {TwinKnives, 1500},
                  {RiceMallet, 1900}});
    sell(SmithyTools, {{Whetstone, 80},
                       {EmberHammer, 900},
                       {SilverNeedle, 900},
                       {RedAwl, 80},
                       {BlueAwl, 80},
                       {YellowAwl, 80},
                       {GreenAwl, 80},
                       {HoneyCore, 240},
                       {SilverBrush, 150},
                       {GoldenBrush, 900}});
    // The dyes are written as offsets from FirstDye, so their eight item IDs must stay
    // consecutive.
    sell(Tailor, {{TravelTunic, 90},        {Waistcoat, 110},         {ApronDress, 260},
                  {GuardCoat, 420},         {ShawlBlouse, 460},       {TravelSkirt, 80},
                  {WorkTrousers, 90},       {LongGown, 280},          {FeltHat, 70},
                  {StrawHat, 60},           {HeadScarf, 50},          {MoonbellPin, 240},
                  {BellCharm, 300},         {FirstDye, 40},           {Item{FirstDye + 1}, 40},
                  {Item{FirstDye + 2}, 40}, {Item{FirstDye + 3}, 40}, {Item{FirstDye + 4}, 40},
                  {Item{FirstDye + 5}, 60}, {Item{FirstDye + 6}, 80}, {Item{FirstDye + 7}, 80},
                  {NameRibbon, 600},        {PartnerRibbon, 600},     {Linen, 20},
                  {SilkThread, 180},        {KnittedScarf, 110},      {MatchingBracelet, 350},
                  {StripedPaper, 15},       {MoonlitPaper, 90}});
    sell(Herbs, {{Salve, 30},
                 {StrongSalve, 140},
                 {MintTea, 110},
                 {RevivalBell, 400},
                 {WindFeather, 120},
                 {GlassBottle, 10},
                 {Sage, 25},
                 {SpringWater, 10},
                 {Beeswax, 15},
                 {CloverBunch, 60},
                 {SleepyTea, 110},
                 {PressedFlower, 80}});
}

// Adds offers to barter for materials that the shopkeepers need.
void AddBarter(Tables& tables) {
    // Barter IDs count up from 69,001 in the order of the calls, whichever shop an offer belongs
    // to. The seasonal dishes begin at 69,101, so 100 offers fit. A new offer at the end leaves
    // the existing IDs unchanged.
    std::int32_t id = 69'000;
    const auto offer = [&](Shop shop, QuestRewardData article) {
        Add(*tables.masterQuestRewardData, ++id, std::move(article));
        Add(*tables.masterNpcShopData, id, {.shopId = shop, .quest_reward = id});
    };
    using enum QuestRewardChargeType;
    offer(Bakery, Limit(MakeArticle({{BerryPie, 1}}, 0, {{RedBerry, 3}, {Flour, 2}}), Daily, 3));
    // One Honey costs 40 gold in this shop, and two HoneyBread cost 2 * 20 = 40, so this exchange
    // neither gains nor loses gold. Check the prices in AddGoods before changing such amounts.
    offer(Bakery, MakeArticle({{HoneyBread, 2}}, 0, {{Honey, 1}}));
    offer(SmithyTools, MakeArticle({{Whetstone, 2}}, 0, {{IronOre, 3}}));
    offer(SmithyTools, Limit(MakeArticle({{MoonWhetstone, 1}}, 200, {{BlueCrystal, 1}, {IronOre, 5}}), Weekly, 1));
    offer(Tailor, Limit(MakeArticle({{StarPendant, 1}}, 0, {{OldButton, 1}}), Free, 1));
    offer(Tailor, MakeArticle({{StarCloth, 1}}, 50, {{Linen, 2}, {DandelionFluff, 4}}));
    offer(Herbs, MakeArticle({{StrongSalve, 1}}, 0, {{Sage, 3}, {SpringWater, 2}}));
    offer(Herbs, MakeArticle({{MintTea, 2}}, 0, {{FourLeafClover, 1}}));
    offer(Herbs, Limit(MakeArticle({{RevivalBell, 1}}, 0, {{MoonbellPetal, 2}}), Daily, 1));

    // The pedlar accepts the items that the other shopkeepers don't take, and pays gold for some.
    const auto gold = [](std::int32_t amount, Things costs) {
        // MakeArticle takes gold only as a price, so a payment to the player has to be set
        // afterwards, with nothing else gained and a costGold of 0.
        QuestRewardData article = MakeArticle({}, 0, costs);
        article.rewardGold = amount;
        return article;
    };
    offer(Pack, gold(60, {{ShinyScale, 1}}));
    offer(Pack, gold(250, {{Amber, 1}}));
    offer(Pack, MakeArticle({{WovenRug, 1}}, 0, {{Wool, 4}, {SilkThread, 1}}));
    offer(Pack, MakeArticle({{EtherShard, 1}}, 0, {{GlassMarble, 2}}));
    offer(Pack, MakeArticle({{GlassBottle, 3}}, 0, {{OakTwig, 2}}));
    offer(Pack, Limit(MakeArticle({{FadedMap, 1}}, 0, {{Apple, 3}, {LakeFish, 1}}), Weekly, 1));
    // The gain is bag quota rather than an item, hence the empty list and the field set by hand.
    // Four exchanges of 5 add up to 20, for 12 SoftHide and 4 Beeswax.
    QuestRewardData pocket = Limit(MakeArticle({}, 0, {{SoftHide, 3}, {Beeswax, 1}}), Free, 4);
    pocket.rewardBagQuota = 5;
    offer(Pack, pocket);
    offer(Pack, Limit(MakeArticle({{FinnsMap, 1}}, 0, {{HoneyBread, 2}}), Daily, 1));
    offer(Pack, Limit(MakeArticle({{MoonlitMap, 1}}, 0, {{BlueCrystal, 2}, {Amber, 1}}), Weekly, 1));
    offer(Bakery, Limit(MakeArticle({{CookieBasket, 1}}, 0, {{StarCookie, 5}}), Daily, 1));
    offer(Pack, MakeArticle({{HandDrawnMap, 1}}, 0, {{AntlerTip, 2}, {DragonflyWing, 2}}));
    offer(Pack, MakeArticle({{GlassMarble, 1}}, 0, {{FishBone, 3}}));
    offer(Tailor, MakeArticle({{KnittedScarf, 1}}, 0, {{SoftFur, 1}, {Wool, 2}}));
    offer(Herbs, MakeArticle({{WindFeather, 1}}, 0, {{WindStone, 1}}));
    // Some offers feed others. The ClockGear needed here is bartered for three GlassMarble, and
    // each of these for three FishBone, so OddAwl comes to nine FishBone and 100 gold. A changed
    // rate carries through the chain.
    offer(SmithyTools, MakeArticle({{OddAwl, 1}}, 100, {{ClockGear, 1}}));
    offer(SmithyTools, MakeArticle({{SunsetCore, 1}}, 300, {{CampfireCore, 3}, {LakeCore, 3}}));
    offer(Pack, MakeArticle({{StarryPostcard, 1}}, 0, {{HoneyBread, 5}}));
    offer(Pack, MakeArticle({{ClockGear, 1}}, 0, {{GlassMarble, 3}}));
    offer(Pack, MakeArticle({{EastWindBlade, 1}}, 0, {{Moonstone, 2}, {StarryPostcard, 1}}));
}

// Adds the seasonal dishes of the baker Mina.
void AddDishesOfTheSeason(Tables& tables) {
    // Rewards and shop rows need separate IDs here, because a dish returns every year: the four
    // rewards from 69,101 on serve 60 shop rows, 69,201 to 69,260.
    constexpr std::int32_t firstReward = 69'101, firstArticle = 69'201, firstMonth = 3, months = 3;
    const std::pair<std::int32_t, std::int32_t> dishes[] = {
        {RiceBall, 45}, {PeppermintDrops, 35}, {ChestnutRice, 70}, {PumpkinPudding, 65}};
    for (std::int32_t i = 0; const auto& [dish, price] : dishes)
        Add(*tables.masterQuestRewardData, firstReward + i++, MakeArticle({{dish, 1}}, price, {}));
    const auto getStart = [](std::int32_t season) { // in seasons since the spring of the first year
        // Counts months from zero, starting with January of the first year. Season 3 gives 2 + 9 =
        // 11, which is December of that year; season 4 gives 14, which is March of the next.
        const std::int32_t month = firstMonth - 1 + season * months;
        return DateTime(2025 + month / 12, month % 12 + 1, 1);
    };
    // Sixty seasons make 15 years. The remainder season % 4 picks the dish, so the list above must
    // run from spring to winter.
    for (std::int32_t season = 0; season < 15 * 4; ++season) {
        NpcShopData article{
            .shopId = Bakery, .quest_reward = firstReward + season % 4, .flags = Flags(NpcShopFlag::NewIcon)};
        article.startTimeIntervalString = getStart(season).ToText();
        // A season ends one second before the next one starts. Going back from that start needs no
        // month lengths and finds the last day of February in leap years too.
        article.endTimeIntervalString = DateTime(getStart(season + 1).ticks - DateTime::TicksPerSecond).ToText();
        Add(*tables.masterNpcShopData, firstArticle + season, std::move(article));
    }
}

// Adds the lottery of the NPC Vera. The server draws every evening, according to these rows.
void AddLottery(Tables& tables) {
    LotteryShopData& lottery = Add(*tables.masterLotteryShopData, ShootingStars);
    lottery.name = Text("毎晩の宝くじ", "Evening Lottery");
    lottery.startTimeIntervalString = "2020/01/01 00:00:00";
    lottery.endTimeIntervalString = "2039/12/31 23:59:59";
    lottery.resultAnnounceTimeString = Text("毎晩9時（日本時間）", "daily at 21:00, Japan time");
    lottery.digitPattern = LotteryShopDigitPattern::TwoGroupAndTwoSetsOfTwoSets;
    lottery.residualNumber = 20;
    lottery.bannerId = 1;
    lottery.costZell = 30;

    using Rank = ZephLotteryRankType;
    using Digits = ZephLotteryMatchDigitType;
    // Refers to the list inside the new row, so the lambda below writes straight into the table.
    // It numbers the prizes from 1 in the order of the calls, because it reads the size before the
    // push.
    std::vector<LotteryShopItemData>& prizes = Add(*tables.masterLotteryShopItemData, ShootingStars).items;
    const auto add = [&](Rank rank, Digits digits, LotteryShopItemData prize) {
        prize.uniqueId = static_cast<std::int32_t>(prizes.size()) + 1;
        prize.rankType = rank;
        prize.matchDigitType = digits;
        prize.buildUp = 1;
        prizes.push_back(prize);
    };
    add(Rank::First, Digits::Five, {.rewardGem = 3000, .rewardZell = 100'000});
    add(Rank::First, Digits::Five, {.rewardItemId = StarSword, .itemNum = 1});
    add(Rank::Second, Digits::Four, {.rewardGem = 300, .rewardZell = 20'000});
    add(Rank::Third, Digits::Three, {.rewardZell = 3000, .rewardItemId = StarFragment, .itemNum = 3});
    add(Rank::Fourth, Digits::Two, {.rewardZell = 500, .rewardItemId = MoonCocoa, .itemNum = 2});
    add(Rank::Fifth, Digits::One, {.rewardZell = 60});
    add(Rank::ParticipationAward, Digits::NotMatch, {.rewardItemId = PeppermintDrops, .itemNum = 1});
}

} // namespace

// The order of these calls doesn't affect the IDs: barter and dishes have fixed ranges, and the
// blocks of the goods stay below them as long as shop numbers are under 590.
void AddShops(Tables& tables) {
    AddLottery(tables);
    AddGoods(tables);
    AddBarter(tables);
    AddDishesOfTheSeason(tables);
}

} // namespace world
