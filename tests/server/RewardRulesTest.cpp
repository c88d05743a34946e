/*
 * Tests what the server gives for a reward id, what it takes in return and when it refuses. The
 * tests add rows to the tables, log a player in, ask for a trade through Take and compare the
 * answer with the wallet and the bag. RewardBoxRules builds on the same tables and covers the box
 * that holds goods until the player fetches them. Its goods are put in by calling the server's
 * functions, while listing and taking out go through requests. Time passes there by setting now.
 */
#include "core/const/CommandEffectType.h"
#include "core/const/ContentConstants.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/event/ScriptEventTypes.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "net/message/SortIdMessages.h"
#include "net/message/item/TradeMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Boxes.h"
#include "server/game/Characters.h"
#include "world/tables/Ids.h"
#include "world/tables/Missions.h"

namespace game {
namespace {

// What quests, people and shops give, and what they take for it.
class RewardRules : public ServiceFixture {
protected:
    using Result = InventoryUpdateResponseCode;

    // Spear is the one thing that doesn't stack, Waltz and Polka are songs that can be used, and
    // Plume takes no room in the bag.
    enum Thing : std::int32_t { Bread = 1, Spear, Waltz, Polka, Plume };
    static constexpr std::int32_t offer = 50;

    RewardRules() {
        for (const std::int32_t id : {Bread, Spear, Waltz, Polka, Plume}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = (id == Spear ? 0 : static_cast<int>(ItemFlag::StackEnabled)) |
                         (id == Waltz || id == Polka ? static_cast<int>(ItemFlag::UseEnabled) : 0);
            item.bagSlotConsumption = id != Plume;
            // The effect carries the item's own id as the jukebox id, so each song is learnt
            // separately.
            if (id == Waltz || id == Polka)
                item.itemEffects[0] = {{}, CommandEffectType::JukeboxId, id, 0};
        }
    }

    // The reference may become invalid when another row is added. Set the fields before that, or
    // reach the row through records afterwards.
    QuestRewardData& AddReward(std::int32_t id) {
        QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
        reward.id = id;
        return reward;
    }
    // The article shares its id with the reward, and shop 1 is the one that the tests ask for.
    void Sell(std::int32_t reward) {
        NpcShopData& article = world.tables.masterNpcShopData->records.emplace_back();
        article.id = article.quest_reward = reward;
        article.shopId = 1;
    }
    // The count multiplies both the goods and the price.
    InventoryUpdateEvent Take(server::Player& player, std::int32_t reward, std::int32_t count = 1) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::QuestReward;
        request.tradeId = reward;
        request.tradeNum = count;
        return Ask<InventoryUpdateEvent>(player, request);
    }
};

TEST_F(RewardRules, GiveEachKindOfGoods) {
    QuestRewardData& all = AddReward(offer);
    // More than the two that are taken at once, so that the limit plays no part here.
    all.maxCharge = 5;
    // Each kind has its own amount from 1 to 10, so that goods which end up in the wrong place are
    // noticed.
    all.rewardGold = 1;
    all.rewardGem = 2;
    all.rewardKariGold = 3;
    all.rewardLike = 4;
    all.rewardCasinoMedal = 5;
    all.rewardMarketExhibitQuota = 6;
    all.rewardComposeQuota = 7;
    all.rewardBagQuota = 8;
    all.rewardBondQuota = 9;
    all.rewardWarehouseQuota = 10;
    all.rewardSkillIds = {31};
    all.rewardTrophyIds = {32};
    all.rewardRecipeIds = {33};
    // The four lists are matched by position: 4 bread of level 1, and one spear of level 6 with 2
    // limit breaks.
    all.rewardItemIds = {Bread, Spear};
    all.rewardItemNums = {4, 1};
    all.rewardItemLevels = {1, 6};
    all.rewardItemLimitBreaks = {0, 2};
    server::Player& mira = LogIn("mira");
    const TradePacketParameter before = mira.Get(server::walletShelf);
    EXPECT_EQ(Take(mira, offer, 2).responseCode, Result::Success);
    const TradePacketParameter after = mira.Get(server::walletShelf);
    // The members stand in the same order as the amounts above, so gold has to rise by 2 * 1 = 2
    // and the tenth, itemStorageQuota, by 2 * 10 = 20.
    for (std::int32_t amount = 0;
         const auto kind :
         {&TradePacketParameter::gold, &TradePacketParameter::gem, &TradePacketParameter::kariGold,
          &TradePacketParameter::likePoint, &TradePacketParameter::casinoMedal, &TradePacketParameter::bazarQuota,
          &TradePacketParameter::composeQuota, &TradePacketParameter::bagQuota, &TradePacketParameter::bondQuota,
          &TradePacketParameter::itemStorageQuota}) {
        ++amount;
        EXPECT_EQ(after.*kind - before.*kind, 2 * amount);
    }
    // Trophies, recipes and skills appear a single time, though the reward was taken twice.
    EXPECT_EQ(after.TrophyId, std::vector{32});
    EXPECT_EQ(after.recipeIds, std::vector{33});
    const auto skills = mira.Get(server::statusShelf, mira.id).haveSkills;
    EXPECT_EQ(std::ranges::count(skills, 31, &HaveSkillPacket::skillId), 1);
    // Twice 4 bread and twice 1 spear. The spears are separate entries in the bag, and the loop
    // below checks both.
    EXPECT_EQ(Count(mira), (Amounts{{Bread, 8}, {Spear, 2}}));
    for (const auto& [id, item] : mira.GetAll(server::bagShelf)) {
        EXPECT_EQ(item.buildup, item.itemId == Spear ? 6 : 1);
        EXPECT_EQ(item.LimitBreak, item.itemId == Spear ? 2 : 0);
    }
}

TEST_F(RewardRules, CostMedalsAndThingsOfTheRightLevel) {
    QuestRewardData& goods = AddReward(offer);
    goods.rewardGem = 1;
    goods.costCasinoMedal = 7;
    goods.costItemIds = {Spear};
    goods.costItemNums = {1};
    // A spear fresh from Give is below this level, as the first refusal shows.
    goods.costItemLevels = {3};
    server::Player& mira = LogIn("mira");
    ChangeWallet(mira, [](TradePacketParameter& wallet) { wallet.casinoMedal = 20; });
    const std::int64_t blunt = Give(mira, Spear);
    EXPECT_EQ(Take(mira, offer).responseCode, Result::NotEnoughMaterial);
    // Raises a second spear to exactly the level asked for. The first stays in the bag, so the
    // server has to pick the right one of two.
    ItemDataPacketParameter sharp = mira.Get(server::bagShelf, Give(mira, Spear));
    sharp.buildup = 3;
    mira.Put(server::bagShelf, sharp, sharp.itemUniqueId);
    const InventoryUpdateEvent bought = Take(mira, offer);
    EXPECT_EQ(bought.responseCode, Result::Success);
    // The event reports the 7 medals that were taken, and the wallet keeps 20 - 7 = 13.
    EXPECT_EQ(bought.inventoryLose.casinoMedal, 7);
    EXPECT_EQ(mira.Get(server::walletShelf).casinoMedal, 13);
    // The blunt spear is what remains, so the sharp one was the payment.
    EXPECT_EQ(mira.GetAll(server::bagShelf).begin()->first, blunt);
    EXPECT_EQ(mira.GetAll(server::bagShelf).size(), 1u);
}

TEST_F(RewardRules, CostMoreThanAnyoneHasInHugeNumbers) {
    AddReward(offer).rewardGem = 1;
    world.tables.masterQuestRewardData->records.back().costGold = 1000;
    server::Player& mira = LogIn("mira");
    // The price is 4,294,968 * 1000 = 4,294,968,000, which is 704 more than 2^32. Cut to 32 bits
    // it would look affordable to someone with 1000 gold, so the product needs a wider type.
    EXPECT_EQ(Take(mira, offer, 4'294'968).responseCode, Result::NotEnoughMoney); // 672 gold in 32 bits
    // A new player starts with 1000 gold, and the refusal takes none of it.
    EXPECT_EQ(mira.Get(server::walletShelf).gold, 1000);
    EXPECT_EQ(Take(mira, offer).responseCode, Result::Success);
    EXPECT_EQ(mira.Get(server::walletShelf).gold, 0);
}

// A set is sold as long as one part of it is missing, even if the other is known, and refused once
// nothing in it is new.
TEST_F(RewardRules, SellSetsUntilAllPartsAreKnown) {
    constexpr std::int32_t recipes = offer, songs = offer + 1;
    AddReward(recipes).rewardRecipeIds = {1, 2};
    AddReward(songs).rewardItemIds = {Waltz, Polka};
    world.tables.masterQuestRewardData->records.back().rewardItemNums = {1, 1};
    for (const std::int32_t goods : {recipes, songs}) {
        // The rows were added in the order of their ids, so 50 is at index 0 and 51 at index 1.
        world.tables.masterQuestRewardData->records[static_cast<std::size_t>(goods - offer)].costGold = 1;
        Sell(goods);
    }
    server::Player& mira = LogIn("mira");
    // Recipe 2 is known beforehand, so only recipe 1 makes the set worth selling. Buying it
    // teaches the recipe at once, which is why the second attempt fails.
    ChangeWallet(mira, [](TradePacketParameter& wallet) { wallet.recipeIds = {2}; });
    EXPECT_EQ(Take(mira, recipes).responseCode, Result::Success);
    EXPECT_EQ(Take(mira, recipes).responseCode, Result::AlreadyRewarded);
    // Buying songs only puts them into the bag; using one makes it known. The first round buys
    // with no song known, the second with Waltz known, and after that both are.
    for (const Thing song : {Waltz, Polka}) {
        EXPECT_EQ(Take(mira, songs).responseCode, Result::Success) << song;
        InventoryUpdateReq use;
        use.tradeType = TradeType::ItemUse;
        use.itemUniqueId = Give(mira, song);
        EXPECT_EQ(Ask<InventoryUpdateEvent>(mira, use).responseCode, Result::Success) << song;
    }
    EXPECT_EQ(Take(mira, songs).responseCode, Result::AlreadyRewarded);
    NpcShopChargeReq request;
    request.ShopID = 1;
    const NpcShopChargeEvent shop = Ask<NpcShopChargeEvent>(mira, request);
    ASSERT_EQ(shop.ShowCase.size(), 1u); // for the others, there is no limit to be shown
    EXPECT_EQ(shop.ShowCase[0].QuestRewardID, songs);
    // The reward's row sets no limit itself. Showing 1 of 1 is how the shop tells that the songs
    // are sold out for this player.
    EXPECT_EQ(shop.ShowCase[0].MaxCharge, 1);
    EXPECT_EQ(shop.ShowCase[0].NowCharge, 1);
}

TEST_F(RewardRules, WelcomeNewPlayersOnce) {
    constexpr std::int32_t welcome = 1;
    AddReward(welcome).rewardItemIds = {Bread};
    world.tables.masterQuestRewardData->records.back().rewardItemNums = {2};
    AddReward(world::FirstPresents).rewardGem = 5;
    // Opens the shelf by its name, to count the presents that are stored for the player.
    constexpr server::Shelf<LoginBonusParameter> presents{"presents"};
    // The second round is a return of the same player: the bread is still 2 and not 4, and there
    // is still one present.
    for (int i = 0; i < 2; ++i) {
        server::Player& mira = LogIn("mira");
        EXPECT_EQ(Count(mira), (Amounts{{Bread, 2}}));
        EXPECT_EQ(mira.GetAll(presents).size(), 1u);
        EXPECT_EQ(Receive<NumberDeliveryBoxEvent>(mira).back().Number, 1);
        LogOut(mira);
    }
}

// The weekly mission asks for LessonHarvests harvests. Taking the first apples is enough to reach
// that, though nothing else was gathered, so the mission's reward is refused before and given
// after.
TEST_F(RewardRules, CountTheFirstApplesAsHarvested) {
    constexpr std::int32_t harvested = world::FirstApples + 1;
    AddReward(world::FirstApples).maxCharge = 1;
    AddReward(harvested).rewardGold = 1;
    MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
    mission.id = 1;
    mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
    mission.missionCategory = MissionAchievementMissionCategory::HarvestCount;
    mission.targetCount = TutorialConstant::LessonHarvests;
    mission.questRewardId = harvested;
    server::Player& mira = LogIn("mira");
    EXPECT_NE(Take(mira, harvested).responseCode, Result::Success);
    EXPECT_EQ(Take(mira, world::FirstApples).responseCode, Result::Success);
    EXPECT_EQ(Take(mira, harvested).responseCode, Result::Success);
}

// A modified client could ask for these at any time.
TEST_F(RewardRules, AreOnlyGivenByTheirOwnSource) {
    constexpr std::int32_t quests = 101, maps = 102, people = 103, hall = 104, nobodys = 105;
    // Login bonuses have consecutive ids, one for each entry of loginPresents: with n entries, the
    // last is FirstLoginBonus + n - 1. The test tries both ends of that range.
    constexpr std::int32_t lastStamp =
        world::FirstLoginBonus + static_cast<std::int32_t>(std::size(world::loginPresents)) - 1;
    for (const std::int32_t id : {quests, maps, people, hall, nobodys, std::int32_t{world::FirstLoginBonus}, lastStamp})
        AddReward(id).rewardGold = 1;
    // The login bonuses were added after 105, whatever their ids are, so this puts the rows in
    // order of id.
    std::ranges::sort(world.tables.masterQuestRewardData->records, {}, &QuestRewardData::id);
    // Each of the three script tables gets a command that gives one of the rewards, which is what
    // lets the player take it.
    for (const auto& [table, reward] : {std::pair{world.tables.masterQuestScriptData, quests},
                                        {world.tables.masterMapScriptData, maps},
                                        {world.tables.masterActorScriptData, people}}) {
        ScriptEventTimingData& timing = table->records.emplace_back().timings.emplace_back();
        timing.commands.resize(2); // the first one does something else
        timing.commands[1].executeType = ScriptEventExecuteType::QuestReward;
        timing.commands[1].executeValue1 = reward;
    }
    for (const std::int32_t reward : {hall, std::int32_t{world::FirstLoginBonus}, lastStamp})
        Sell(reward); // would be enough for any other
    // Lists this reward in the hideout's point exchange, which outweighs its place in the shop.
    world.tables.masterBondHideoutData->masterBondHideoutPointExchangeData.records.emplace_back().rewardId = hall;
    server::Player& mira = LogIn("mira");
    for (const std::int32_t reward : {quests, maps, people})
        EXPECT_EQ(Take(mira, reward).responseCode, Result::Success) << reward;
    // nobodys appears in no script, shop or exchange. The others are in the shop and are refused
    // all the same.
    for (const std::int32_t reward : {hall, nobodys, std::int32_t{world::FirstLoginBonus}, lastStamp})
        EXPECT_EQ(Take(mira, reward).responseCode, Result::NotFoundQuestRewardId) << reward;
}

// The reward box, for what doesn't fit into the bag
class RewardBoxRules : public RewardRules {
protected:
    // Leftovers may fill half of this, rewards the whole.
    static constexpr std::int32_t capacity = 1000;

    // The base class has filled the tables by the time the player logs in.
    RewardBoxRules() : mira(LogIn("mira")) {}

    // A spear gets level 4 and one limit break, so that a test can see whether both survive the
    // box. Other things get 1 and 0.
    static ItemDataPacketParameter Make(Thing thing, std::int32_t count) {
        ItemDataPacketParameter item;
        item.itemId = thing;
        item.itemStack = count;
        item.buildup = thing == Spear ? 4 : 1;
        item.LimitBreak = thing == Spear;
        return item;
    }
    // Requests to the box and its answers travel inside the sort id messages. If an answer has no
    // box data, value() throws and the test fails.
    TemporaryRewardBoxParameter AskBox(const TemporaryRewardBoxParameter& asked) {
        SortIdReq request;
        request.OperationBinary = SortIdOperationCode::TemporaryRewardBox;
        request.TemporaryRewardBoxParam = asked;
        return Ask<SortIdEvent>(mira, request).TemporaryRewardBoxParam.value();
    }
    // Both ends are included, so 2 to 3 asks for two entries. The oldest come first.
    TemporaryRewardBoxParameter List(std::int32_t first, std::int32_t last) {
        TemporaryRewardBoxParameter asked;
        asked.Operation = TemporaryRewardBoxOperationCode::GetList;
        asked.RequestPage.emplace().StartIndex = first;
        asked.RequestPage->EndIndex = last;
        asked.RequestPage->SortCategory = SortItemPresentBoxParameter::AscendObtained;
        return AskBox(asked);
    }
    // Lists at most 100 ids, the oldest, even if the box holds more.
    std::vector<std::int32_t> ListIds() {
        const TemporaryRewardBoxParameter box = List(0, 99);
        std::vector<std::int32_t> ids;
        for (const TemporaryRewardBoxContentParameter& reward : box.Contents.value())
            ids.push_back(reward.Id);
        return ids;
    }
    TemporaryRewardBoxResult TakeOut(const std::vector<std::int32_t>& ids) {
        TemporaryRewardBoxParameter asked;
        asked.Operation = TemporaryRewardBoxOperationCode::Receive;
        asked.RequestIds = ids;
        return AskBox(asked).Result;
    }

    server::Player& mira;
};

TEST_F(RewardBoxRules, KeepsEverythingUntilItFits) {
    TradePacketParameter goods;
    goods.gold = 10;
    goods.gem = 20;
    goods.kariGold = 30;
    goods.casinoMedal = 40;
    goods.likePoint = 50;
    goods.itemDatas = {Make(Spear, 1), Make(Bread, 3), Make(Plume, 2)};
    const TradePacketParameter before = mira.Get(server::walletShelf);
    EXPECT_TRUE(server::PutIntoRewardBox(mira, goods, TemporaryRewardBoxType::NormalEnemy));
    EXPECT_EQ(mira.Get(server::walletShelf).likePoint, before.likePoint + 50); // no box for these
    const std::vector<std::int32_t> ids = ListIds();
    // Four kinds of money and three stacks make seven entries. The like points went straight to
    // the wallet.
    ASSERT_EQ(ids.size(), 7u);
    EXPECT_EQ(List(2, 3).Contents->size(), 2u);
    // The page has two entries, but this number counts the whole list.
    EXPECT_EQ(List(2, 3).NumberParam->FilteredNumber->Value, 7);

    // The single slot goes to the spear, which was put in before the bread. The plumes need no
    // room and get in regardless.
    ChangeWallet(mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    using enum TemporaryRewardBoxResult;
    EXPECT_EQ(TakeOut(ids), PartReceived); // the bread stays
    EXPECT_EQ(Count(mira), (Amounts{{Spear, 1}, {Plume, 2}}));
    const auto bag = mira.GetAll(server::bagShelf);
    const auto spear = std::ranges::find_if(bag, [](const auto& entry) { return entry.second.itemId == Spear; });
    EXPECT_EQ(spear->second.buildup, 4);
    EXPECT_EQ(spear->second.LimitBreak, 1);
    const TradePacketParameter after = mira.Get(server::walletShelf);
    EXPECT_EQ(after.gold, before.gold + 10);
    EXPECT_EQ(after.gem, before.gem + 20);
    EXPECT_EQ(after.kariGold, before.kariGold + 30);
    EXPECT_EQ(after.casinoMedal, before.casinoMedal + 40);
    // Just the bread is left. Asking for it alone receives nothing at all, which gives BagIsFull
    // instead of PartReceived.
    ASSERT_EQ(ListIds().size(), 1u);
    EXPECT_EQ(TakeOut(ListIds()), BagIsFull);
    LogOut(mira);
    server::Player& again = LogIn("mira");
    // The bread is kept over the logout, and the first of these events after the login reports it.
    EXPECT_EQ(Receive<SortIdEvent>(again).at(0).TemporaryRewardBoxParam->NumberParam->Number, 1);
}

TEST_F(RewardBoxRules, LosesNothingWhenItIsFull) {
    TradePacketParameter goods;
    // Each stack becomes an entry of its own, though all are bread, so this adds 500 entries at a
    // time.
    goods.itemDatas.assign(capacity / 2, Make(Bread, 1));
    const auto leave = [&] {
        return server::PutLeftoversIntoRewardBox(mira, goods, TemporaryRewardBoxType::NormalEnemy, {});
    };
    EXPECT_TRUE(leave());
    const std::vector<std::int32_t> oldest = ListIds();
    EXPECT_FALSE(leave()); // the other half is for rewards
    // The first round makes 500 + 500 = 1000 and fills the box exactly; the second finds no room.
    // The player is told the result either way.
    for (const bool hasRoom : {true, false}) {
        EXPECT_EQ(server::PutIntoRewardBox(mira, goods, TemporaryRewardBoxType::NormalEnemy), hasRoom);
        EXPECT_EQ(Receive<SortIdEvent>(mira).back().TemporaryRewardBoxParam->Result,
                  hasRoom ? TemporaryRewardBoxResult::Success : TemporaryRewardBoxResult::AddRewardBoxIsFull);
    }
    // A full box turns new goods away and leaves the old ones where they are.
    EXPECT_EQ(ListIds(), oldest);
    now = DateTime(now.ticks + 29 * DateTime::TicksPerDay);
    EXPECT_EQ(ListIds(), oldest);
    // Now 29 + 2 = 31 days have passed, so goods still exist after 29 days and are gone after 31.
    now = DateTime(now.ticks + 2 * DateTime::TicksPerDay);
    EXPECT_TRUE(ListIds().empty());
    EXPECT_TRUE(leave()); // in place of what has expired
    // The page asks for one entry, while Number counts the whole box: the 500 that were just put
    // in.
    EXPECT_EQ(List(0, 0).NumberParam->Number, capacity / 2);
}

} // namespace
} // namespace game
