// The players' market: its clerk Tansy, the tags that pay the listing fee, and the villagers' offers.

#include "core/const/CommandEffectType.h"
#include "data/master/event/ScriptEventTypes.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "world/tables/Items.h"
#include "world/tables/People.h"
#include "world/tables/Quests.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

// Adds the tag and the gift that hands out the first ones. The gift is a row of quest rewards, so
// its limit of one is kept in the row (`maxCharge`), and Tansy's script only has to ask whether
// the player can still have it.
void AddTags(Tables& tables) {
    // `ExhibitTicket` is the effect that makes this item a listing tag; the explanation is only
    // text for the player.
    Add(*tables.masterItemData, MarketTag,
        {.name = Text("市場の札", "Market tag"),
         .explanation = Text("市場に品を出すとき、1枚使う。\n裏にタンジーの落書き。",
                             "One for each thing that you put\non sale. Tansy doodles on the back."),
         .itemCategory = ItemCategory::Cosume,
         .flags = inBags | Flags(ItemFlag::StackEnabled),
         .rareRank = 1,
         .itemEffects = {{{.type = CommandEffectType::ExhibitTicket}}}});
    // The four `rewardItem` lists are parallel: position 0 in each describes the same item, here
    // three tags at level 1. A second item would need an entry in each of them.
    Add(*tables.masterQuestRewardData, TansysWelcome,
        {.maxCharge = 1,
         .rewardItemIds = {MarketTag},
         .rewardItemLevels = {1},
         .rewardItemLimitBreaks = {0},
         .rewardItemNums = {3}});
}

// Adds the offers of NPC villagers, which the server lists each day. The price is for the whole quantity.
void AddVillagersOffers(Tables& tables) {
    // Runs on through the three loops below without a gap: 3 offers of tags, 4 of salve and 33
    // others take the IDs from `FirstVillagersOffer` to `FirstVillagersOffer` + 39. An entry put
    // in the middle shifts the IDs of those after it, and other quest rewards must stay out of
    // this range.
    std::int32_t id = FirstVillagersOffer;
    // An offer is a quest reward with a price: the goods are in the reward lists, the cost in
    // `costGold`. `id` is captured by reference, so each call takes the next one.
    const auto sell = [&](std::int32_t item, std::int32_t count, std::int32_t price) {
        Add(*tables.masterQuestRewardData, id++,
            {.rewardItemIds = {item},
             .rewardItemLevels = {1},
             .rewardItemLimitBreaks = {0},
             .rewardItemNums = {count},
             .costGold = price});
    };
    // The price is not multiplied by the count: five tags cost 60 together, 12 apiece, while a
    // single one costs 15. Only the first pair names its type, because the loop deduces the
    // element type from it.
    for (const auto& [count, price] : {std::pair{1, 15}, {3, 40}, {5, 60}})
        sell(MarketTag, count, price);
    // A larger lot is not necessarily cheaper apiece: one costs 24, three 80 / 3 = about 26.7,
    // five 24, and ten 27.
    for (const auto& [count, price] : {std::pair{1, 24}, {3, 80}, {5, 120}, {10, 270}})
        sell(Salve, count, price);
    // Item, quantity and total price. An item may appear twice, as `OakTwig` does with 10 for 60
    // and 4 for 28, since each entry gets an ID of its own.
    for (const auto& [item, count, price] : {std::tuple<std::int32_t, std::int32_t, std::int32_t>{HoneyBread, 4, 70},
                                             {MintTea, 2, 190},
                                             {AppleJuice, 3, 90},
                                             {CheeseToast, 2, 110},
                                             {OakTwig, 10, 60},
                                             {OakTwig, 4, 28},
                                             {MorningDew, 6, 50},
                                             {ShinyScale, 3, 180},
                                             {SmallBone, 5, 40},
                                             {Linen, 4, 70},
                                             {SoftHide, 3, 75},
                                             {MoonbellPetal, 2, 130},
                                             {BlueCrystal, 1, 160},
                                             {RedBerry, 8, 55},
                                             {IronOre, 5, 150},
                                             {Whetstone, 3, 210},
                                             {Dagger, 1, 95},
                                             {ShortBow, 1, 380},
                                             {WillowRod, 1, 130},
                                             {FeltHat, 1, 60},
                                             {HeadScarf, 1, 40},
                                             {BellCharm, 1, 270},
                                             {OakShield, 1, 330},
                                             {RoundTable, 1, 240},
                                             {FlowerPot, 2, 60},
                                             {WovenRug, 1, 180},
                                             {Apple, 10, 45},
                                             {Chestnut, 8, 40},
                                             {WildMushroom, 6, 36},
                                             {LakeFish, 3, 36},
                                             {PineBranch, 5, 45},
                                             {MilkingStool, 1, 70},
                                             {StormLantern, 1, 160}})
        sell(item, count, price);
}

// Adds Tansy in two parts that are joined by her ID: the resident with her place, look and map
// icon, and the script for talking to her.
void AddTansy(Tables& tables) {
    AddResident(tables, Tansy,
                {.position = {-2.5f, 0.02f, -9.6f},
                 .rotation = 20,
                 .look = {.hair = 5,
                          .top = 8,
                          .bottom = 1,
                          .hat = 3,
                          .age = 25,
                          .weight = 15,
                          .hairColor = 0xB8642E,
                          .eyes = 0x5A8A4A,
                          .cloth = 0xE0B040,
                          .sash = 0x4E8E6A,
                          .bottomCloth = 0x5A6E8A,
                          .hatCloth = 0x4E8E6A},
                 .work = "clasp",
                 .icon = MiniMapIconType::Market});
    Script script(tables, ScriptOf::Actor, Tansy, Text("タンジー", "Tansy"));
    // The query about the gift comes first, because the condition after it tests the result. Once
    // the gift has been taken, its single charge is used up, the condition fails, and the player
    // gets the menu below.
    script.On(ScriptEventTiming::ActorActivate)
        .Do(Execute::CanGetQuestReward, TansysWelcome)
        .If(CanHaveReward())
        .Tell(Text("みんなの市場へ、いらっしゃい！\n初めての人には、札を3枚。これで店が出せるよ。",
                   "Welcome to everybody's market! Have three tags:\nwith these, you can sell things yourself."))
        .Do(Execute::QuestReward, TansysWelcome)
        .End();
    // Answers count from 1 in the order of the list, so a change of that order must be repeated in
    // the `IsAnswer` conditions. The third, the goodbye, has no branch.
    KeepPresent(script)
        .Ask(Text("買う人、売る人、見るだけの人。みんな、うちのお客さんさ！",
                  "Buying, selling or just looking? Everybody's welcome!"),
             {Text("市場を見る", "Visit the market"), Text("どうやって売るの？", "How do I sell things?"),
              Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(Execute::Market, Tansy, 10001)
        .End()
        .If(IsAnswer(2))
        .Tell(Text("札を1枚、品につけて、値段を決める。それだけ！\n売れたら、代金を取りにおいで。\n2日売れなければ、品"
                   "は返すよ。",
                   "Tie a tag to it and name your price. When it's sold,\ncome for the money. If nobody buys it in two "
                   "days, you get it back."));
}

} // namespace

// Must run after the other items have been added, because the loop only reaches rows that exist at
// that moment. The tag comes later and keeps the setting of its own row.
void AddMarket(Tables& tables) {
    // Keeps valuables out of the market. `|=` can add the ban but not lift it, so an item that was
    // banned before stays banned even if it is no valuable.
    for (ItemData& item : tables.masterItemData->records)
        item.banTradeInBazar |= item.IsValuables();
    AddTags(tables);
    AddVillagersOffers(tables);
    // Her script refers to `TansysWelcome`, the gift that `AddTags` puts in the reward table.
    AddTansy(tables);
}

} // namespace world
