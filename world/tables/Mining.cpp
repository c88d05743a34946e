// Mining in the cave: finds, picks, and the instructor.

#include "data/master/activity/MasterMiningData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/social/MasterRankingData.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/People.h"
#include "world/tables/Quests.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;

// A rock's number is both its `miningId` and the key of its drops, which ties the two tables
// together.
enum Rock : std::int32_t { ByThePath = 1, BehindTheLake };
// Keys of quest rewards: 57100 for the daily gift, 57101 for the picks that are sold.
enum MarlsTrade : std::int32_t { DailyPicks = 57100, Picks };
constexpr std::int32_t firstFind = 57110; // the first ID of possible finds

// One possible result of mining, with a chance for each rock. `AddRocks` turns it into one or two
// drop rows and at most one reward row.
struct Find {
    std::int32_t item, count;              // 0 if the player finds nothing
    std::int32_t byThePath, behindTheLake; // probabilities in percent
    MiningDropCategory category = MiningDropCategory::Success;
};
// Each column of chances adds up to 100, so a change to one entry needs a balancing change in the
// same column. By the path: 14 + 26 + 26 + 18 + 8 + 4 + 2 + 1 + 1. Behind the lake more results
// are empty (20 against 14), but great successes come to 14 percent instead of 4. The position in
// the list decides the ID, from 57110 to 57118.
constexpr Find finds[] = {
    {0, 0, 14, 20},
    {RockSalt, 2, 26, 0},
    {IronOre, 2, 26, 14},
    {BlueCrystal, 1, 18, 26},
    {Amber, 1, 8, 12},
    {RoseQuartz, 1, 4, 14},
    {Moonstone, 1, 2, 6, MiningDropCategory::GreatSuccess},
    {SunOpal, 1, 1, 4, MiningDropCategory::GreatSuccess},
    {StarFragment, 1, 1, 4, MiningDropCategory::GreatSuccess},
};

// Places the two rocks and spreads `finds` over two tables. A drop row holds the chance and points
// to the reward row by `rewardId`, so a find that both rocks share has its item and count stored
// once.
void AddRocks(Tables& tables) {
    constexpr std::int32_t seen = Flags(MiningFlag::IconVisible, MiningFlag::ObjectVisible);
    // Both rocks have the key `Cave` and differ by `miningId`. For each, `miningPos` lies 1.4
    // further along x than `position` and at a height of 0.9, so the two must be moved together.
    Add(*tables.masterMiningData, Cave,
        {.miningId = ByThePath,
         .position = {0.9f, 0.02f, 12},
         .rotationY = -90,
         .miningPos = {2.3f, 0.9f, 12},
         .flags = seen});
    Add(*tables.masterMiningData, Cave,
        {.miningId = BehindTheLake,
         .position = {13.2f, 0.02f, -14},
         .rotationY = -90,
         .miningPos = {14.6f, 0.9f, -14},
         .flags = seen});
    for (std::int32_t id = firstFind; const Find& find : finds) {
        // A chance of 0 adds no row: rock salt, ID 57111, gets a drop by the path with weight 26
        // and none behind the lake.
        for (const auto& [rock, weight] : {std::pair{ByThePath, find.byThePath}, {BehindTheLake, find.behindTheLake}})
            if (weight > 0)
                Add(*tables.masterMiningDropData, rock,
                    {.weight = weight, .dropCategory = find.category, .rewardId = id});
        // The empty result, 57110, has drop rows that keep its share of the chances, but no reward
        // row.
        if (find.count > 0)
            Add(*tables.masterMiningRewardData, id, {.rewardItemId = find.item, .rewardItemNum = find.count});
        // Stands outside the conditions, so that an entry uses up its ID even without a reward and
        // the later ones keep theirs.
        ++id;
    }
}

// Adds the tool that is seen in the hand, the item in the bag, and the two ways to get that item
// from Marl.
void AddPicks(Tables& tables) {
    constexpr std::int32_t pick = 4101; // the client expects this ID for the tool in the hand
    Add(*tables.masterCoordinateData, pick, {.modelPath = "actor/mining_pick", .motionPath = "actor/mining_pick"});
    Add(*tables.masterItemData, CandyPick,
        {.name = Text("あめのつるはし", "Candy pick"),
         .explanation = Text("どんな岩も、ひとくだき。そして、とける。", "It breaks any rock, once. Then it melts."),
         .itemCategory = ItemCategory::Specialty,
         .flags = inBags | Flags(ItemFlag::StackEnabled),
         .rareRank = 1,
         .itemEffects = {{{.type = CommandEffectType::MiningTool}}}});
    // Fills in the goods, which are the same item in both trades, and leaves the terms to the
    // caller. `row` is taken by value, so it can be completed here and then moved into the table.
    const auto trade = [&](MarlsTrade id, std::int32_t count, QuestRewardData row) {
        row.rewardItemIds = {CandyPick};
        row.rewardItemLevels = {1};
        row.rewardItemLimitBreaks = {0};
        row.rewardItemNums = {count};
        Add(*tables.masterQuestRewardData, id, std::move(row));
    };
    // One charge a day, worth three picks. Marl's script recognizes a second try by
    // `AlreadyRewarded`.
    trade(DailyPicks, 3, {.chargeType = QuestRewardChargeType::Daily, .maxCharge = 1});
    // This makes 200 gold for each pick.
    trade(Picks, 5, {.costGold = 1000}); // their finds sell for about as much
}

// Adds the NPC Marl, the mining instructor, who sells picks.
void AddMarl(Tables& tables) {
    AddResident(tables, Marl,
                {.position = {-4, 0.02f, 12.6f},
                 .rotation = 75,
                 .look = {.gender = GenderType::Male,
                          .hair = 3,
                          .top = 8,
                          .bottom = 1,
                          .hat = 1,
                          .age = 45,
                          .weight = 10,
                          .height = -10,
                          .skin = tanned,
                          .hairColor = 0xB8A088,
                          .eyes = 0x5E6A7A,
                          .cloth = 0x8A6A9E,
                          .sash = 0xF2C86A,
                          .bottomCloth = 0x5A5048,
                          .hatCloth = 0x6E5E8E},
                 .work = "hammer",
                 .map = Cave});
    using Execute = ScriptEventExecuteType;
    Script script(tables, ScriptOf::Actor, Marl, Text("マール", "Marl"));
    // Answers count from 1 in the order of the list; the fourth, the goodbye, has no branch.
    // Answer 2 first tries to give the reward and then looks at the outcome. The refusal needs
    // both the same answer and `AlreadyRewarded`, so it is not heard after a successful gift.
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(
            Text("ほら、岩が歌ってる。中に何かいる証拠さ。", "Hear the rocks hum? There's something in them."),
            {Text("どうやって掘るの？", "How do I dig?"), Text("きょうのつるはしをちょうだい", "Today's picks, please"),
             Text("つるはしを五本買う", "Buy five picks"), Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Tell(Text("光っている岩のそばで「採掘」をタップ。\n使うつるはしを選んで、あとは見ているだけ。",
                   "Go to a rock that glitters, and tap Mining.\nChoose how many picks to use. Then watch."))
        .Tell(Text("一本で、ひとくだき。からっぽの岩もある。\n大きな火花が出たら、お宝だ！",
                   "Each pick breaks one piece. Some are empty.\nA big shower of sparks means a treasure!"))
        .Tell(Text("掘り出したものは点になる。村の掲示板で、\n今月の順位が見られるよ。",
                   "What you find earns points. The notice board\nin the village has this month's ranking."))
        .End()
        .If(IsAnswer(2))
        .Do(Execute::QuestReward, DailyPicks)
        .If(IsAnswer(2))
        .And(IsReward(RewardAnswer::AlreadyRewarded))
        .Say(Text("きょうは、もうないよ。いま、あめを煮てる。", "No more today. The candy is still boiling."))
        .If(IsAnswer(3))
        .Offer(Picks, Text("つるはし五本だね。どれも、できたてだよ。", "Five picks? They are fresh from the pot."));
}

} // namespace

// Marl's script refers to the trades `DailyPicks` and `Picks`, which `AddPicks` adds, so these two
// calls belong together.
void AddMining(Tables& tables) {
    AddRocks(tables);
    AddPicks(tables);
    AddMarl(tables);
    Add(*tables.masterRankingData, 1,
        {.categoryName = Text("採掘の\n順位", "Best \ndiggers"),
         .categoryId = 1,
         .menuType = 2}); // the page of the ranking menu
    // As many picks as one daily gift, so a new player can dig before meeting Marl.
    GiveAtFirst(tables, {{CandyPick, 3}});
}

} // namespace world
