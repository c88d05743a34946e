/*
 * Starts a game server on a temporary folder with a small set of master data, and lets one player
 * send it requests for several things at once. The constructor gives the player a known stock of
 * items and money; Play then runs a list of steps, counting what the database holds before and
 * after each one and comparing the difference with the expected change. Steps in a list share the
 * player's state, so their order matters: a refusal often depends on what earlier steps used up. A
 * few values that Count doesn't cover, such as levels and experience, are checked after Play.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterBoxGachaData.h"
#include "data/master/shop/MasterEtherStoneShopData.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "net/GameServerFixture.h"
#include "net/message/social/PartnerMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"

#include <atomic>
#include <functional>
#include <map>

namespace game {
namespace {

// Requests several of something at once, and compares what the player gains and loses: prices, materials and products
// have to be multiplied by the quantity, and rewards are given only once.
class Quantities : public testing::Test {
protected:
    // Items by their IDs. Negative numbers stand for money, and those from `Stored` on for items in the warehouse.
    enum Thing : std::int32_t {
        // Counts up to Likes = -1, so money never shares a key with an item ID, which starts at 1.
        Gold = -4,
        Gems,
        Stones,
        Likes,
        Apple = 1,
        Ore,
        Juice,
        Jam,
        Blade,
        Ribbon,
        Seed,
        // Has to exceed the highest item ID, so that an item in the bag and the same one in the
        // warehouse get different keys: 1 and 101 for apples.
        Stored = 100,
    };
    using Amounts = std::map<std::int32_t, std::int32_t>;
    // One request, or group of requests, with its expected effect. `ask` runs only when its turn
    // comes, so it can look up items as they are by then.
    struct Step {
        const char* what;
        std::function<void(NetworkCommandBuffer& requests)> ask;
        Amounts change; // empty if the request is refused
    };
    // The panel block's number differs from the ID of its row, which is 1, so mixing up the two
    // would show in the test.
    static constexpr std::int32_t press = 1, pot = 2, unknownRecipe = 3, skill = 1, missionReward = 1, panelBlock = 4;

    // The player enters before the store is written to, because the rows below are filed under the
    // ID that Enter returns.
    Quantities() {
        server::GameServerOptions options;
        options.addRows = AddRows;
        options.clock = [this] { return time.load(); };
        // Gifts at login or for new players would add to the stock that the steps count on.
        options.hasLoginBonus = options.armsNewPlayers = false;
        server.emplace(folder, options);
        mira.emplace(*server, "mira");
        id = mira->Enter();
        server::Store store = OpenStore();
        // Empties the bag, so that the items put in below are the only ones that Count and Find
        // see there.
        for (const auto& [uniqueId, item] : store.GetAll(server::bagShelf, id))
            store.Remove(server::bagShelf, id, uniqueId);
        // Blades don't stack, so four of them need four entries with their own unique IDs. Of the
        // others there is one stack of 50 each.
        for (const std::int32_t thing : {Apple, Ore, Seed, Blade, Blade, Blade, Blade}) {
            ItemDataPacketParameter item;
            item.itemUniqueId = store.MakeNumber();
            item.itemId = thing;
            item.itemStack = thing == Blade ? 1 : 50;
            item.buildup = 1;
            store.Put(server::bagShelf, id, item.itemUniqueId, item);
        }
        TradePacketParameter wallet = store.Get(server::walletShelf, id);
        wallet.gold = wallet.gem = wallet.kariGold = wallet.likePoint = 1000;
        // Room for a single stack in the warehouse: more apples can join the stored ones, but ore
        // finds no place beside them.
        wallet.itemStorageQuota = 1;
        // Leaves out unknownRecipe, which does have a row in the recipe table. Its refusal thus
        // depends on what the player has learned, not on a missing row.
        wallet.recipeIds = {press, pot};
        store.Put(server::walletShelf, id, 0, wallet);
        // The partner's character ID is the one after the player's. Both start with the skill at
        // level 1, since an upgrade has to raise both.
        for (const std::int32_t character : {id, id + 1}) {
            PlayerStatusPacket status = store.Get(server::statusShelf, id, character);
            status.haveSkills.emplace_back().skillId = skill;
            status.haveSkills.back().skillLevel = 1;
            store.Put(server::statusShelf, id, character, status);
        }
    }

    // Fills the tables with just what the tests use. The numbers here and the expected changes in
    // the tests depend on each other and have to be edited together.
    static void AddRows(MasterDatas& tables) {
        for (const std::int32_t thing : {Apple, Ore, Juice, Jam, Blade, Ribbon, Seed}) {
            ItemData& item = tables.masterItemData->records.emplace_back();
            item.id = thing;
            item.flags = static_cast<int>(ItemFlag::DropEnabled) | static_cast<int>(ItemFlag::WarehouseEnabled) |
                         (thing == Blade ? 0 : static_cast<int>(ItemFlag::StackEnabled));
            // The comparison yields 1 for the blade, which leads to the rows with ID 1 in the
            // level and limit break tables below, and 0 for anything else.
            item.equipLevelupId = item.equipMaxstateId = thing == Blade;
            item.rareRank = 1;
            item.gainExp = thing == Ore ? 10 : 0;
            // Three apples given as presents add 3 * 5 = 15 to the partner's favor.
            item.favorability = thing == Ribbon || thing == Apple ? 5 : 0;
        }
        // The last record is Seed, because it comes last in the loop above. Each seed adds 2 to
        // the partner's life, so 20 of them add 40.
        tables.masterItemData->records.back().itemEffects[0] = {{}, CommandEffectType::AddPartnerMaxHp, 2, 0};

        // One press turns 2 apples and 1 ore into 3 juices at once; one pot turns 2 apples into 2
        // jams after 25 minutes.
        for (const std::int32_t recipe : {press, pot, unknownRecipe})
            tables.masterRecipeData->records.push_back({{recipe},
                                                        "",
                                                        "",
                                                        recipe == pot ? Jam : Juice,
                                                        recipe == pot ? 2 : 3,
                                                        recipe == pot ? 25 : 0,
                                                        {Apple, Ore},
                                                        {2, recipe == pot ? 0 : 1},
                                                        2});
        // Clears the pot's second material, whose amount is already 0. Index 1 is the pot only as
        // long as the recipes are added in the order above to an empty table.
        tables.masterRecipeData->records[1].materialItemIds[1] = 0;

        tables.masterCardData->records.emplace_back().id = skill;
        tables.masterCardData->records.back().levelupId = 1;
        // A row holds the price of reaching its level, so going from 1 to 4 costs 20 + 30 + 40 =
        // 90 gold and 2 + 3 + 4 = 9 ores. Without a row for level 5, the skill ends at 4.
        for (const std::int32_t level : {2, 3, 4}) {
            SkillLevelUpData& step = tables.masterSkillLevelUpData->records.emplace_back();
            step.id = 1;
            step.level = level;
            step.zell = 10 * level;
            step.materialItemIds[0] = Ore;
            step.materialItemNums[0] = level;
        }

        tables.masterRarityBaseData->records = {{{1}, 10, 7, 50, 2, 5}};
        tables.masterEquipLevelupData->records = {{{1}, 1, 1000}};
        // Two steps for the blade, so a third limit break has to be refused.
        tables.masterEquipLimitBreakData->records = {{{1}, 1, {}, 0}, {{1}, 2, {}, 0}};

        LotteryShopData& lottery = tables.masterLotteryShopData->records.emplace_back();
        lottery.id = 1;
        lottery.costZell = 7;
        // Five tickets in all: after three are bought, a request for three more exceeds what is
        // left, while two still fit.
        lottery.residualNumber = 5;
        for (const auto money : {EtherStoneShopMoneyCategory::KariGold, EtherStoneShopMoneyCategory::Like}) {
            EtherStoneShopData& product = tables.masterEtherStoneShopData->records.emplace_back();
            // The product's ID equals its currency's number, which lets the shop test pick a
            // product by its currency.
            product.id = static_cast<std::int32_t>(money);
            product.moneyCategory = money;
            product.price = 4;
            product.maxNum = 5;
            product.items = {{Ribbon, 2}};
        }
        BoxGachaData& box = tables.masterBoxGachaData->records.emplace_back().datas.emplace_back();
        box.boxGachaId = 1;
        box.startTimeIntervalString = box.endTimeIntervalString = "always";
        box.costZell = 5;
        // Paid on top of the last draw, which therefore gains 100 - 5 = 95 gold.
        box.completeGetZell = 100;
        BoxGachaItemLineupData& prizes = tables.masterBoxGachaItemData->records.emplace_back();
        prizes.id = 1;
        BoxGachaItemData& prize = prizes.items.emplace_back();
        prize.uniqueId = 1;
        prize.itemId = Ribbon;
        prize.itemNum = 2;
        // With a single kind of prize, this is also the size of the whole box: four draws empty
        // it.
        prize.maxBuyNum = 4;

        QuestRewardData& reward = tables.masterQuestRewardData->records.emplace_back();
        reward.id = missionReward;
        reward.rewardGold = 5;
        MissionAchievementData& mission = tables.masterMissionAchievementData->records.emplace_back();
        mission.id = 1;
        mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
        mission.missionCategory = MissionAchievementMissionCategory::BuidUpSkill;
        // Raising a skill by three levels in one request has to count as three, not as one.
        mission.targetCount = 3;
        mission.questRewardId = missionReward;
        AchieveData& achievement = tables.masterAchieveData->records.emplace_back();
        achievement.id = 1;
        achievement.ReferParam = AchievementCategory::COMPOSITE_TOTAL;
        // Likewise, one request to make three products has to fulfil this.
        achievement.ConditionCount = 3;
        achievement.rewardGem = 5;
        PanelMissionData& panel = tables.masterPanelMissionData->records.emplace_back();
        // The panel and its only block share the reward row with ID 1, so each gives 5 stones when
        // claimed.
        panel.id = panel.rewardId = 1;
        PanelMissionBlockData& block = tables.masterPanelMissionBlockData->records.emplace_back();
        block.id = block.rewardId = 1;
        block.blockId = panelBlock;
        tables.masterPanelMissionRewardData->records.emplace_back().id = 1;
        tables.masterPanelMissionRewardData->records.back().rewardKariGold = 5;
    }

    server::Store OpenStore() const { return server::Store(folder / "characters.db"); }
    // Opens the store anew and adds up stacks by item ID, so it shows what the server has saved,
    // however the items are split into stacks.
    Amounts Count() const {
        const server::Store store = OpenStore();
        const TradePacketParameter wallet = store.Get(server::walletShelf, id);
        Amounts amounts{{Gold, wallet.gold}, {Gems, wallet.gem}, {Stones, wallet.kariGold}, {Likes, wallet.likePoint}};
        for (const auto& [uniqueId, item] : store.GetAll(server::bagShelf, id))
            amounts[item.itemId] += item.itemStack;
        // Shifting the keys makes a move to the warehouse visible as a loss and a gain; with equal
        // keys, the two would cancel out.
        for (const auto& [uniqueId, item] : store.GetAll(server::storageShelf, id))
            amounts[Stored + item.itemId] += item.itemStack;
        return amounts;
    }
    // Returns the unique IDs of all items of this kind.
    std::vector<std::int64_t> Find(std::int32_t itemId, bool isStored = false) const {
        std::vector<std::int64_t> ids;
        for (const auto& [uniqueId, item] : OpenStore().GetAll(isStored ? server::storageShelf : server::bagShelf, id))
            if (item.itemId == itemId)
                ids.push_back(uniqueId);
        return ids;
    }
    // Builds the list for a request from the first stack found. The count isn't checked against
    // the stack, so that tests can ask for too many or for a negative number.
    std::vector<ItemUniqueIdWithStackParameter> Take(std::int32_t itemId, std::int32_t count,
                                                     bool isStored = false) const {
        std::vector<ItemUniqueIdWithStackParameter> items(1);
        // Throws if the player has no such item, so call this when the step runs and not while the
        // list of steps is being built.
        items[0].ItemUniqueId = Find(itemId, isStored).at(0);
        items[0].Stack = count;
        return items;
    }
    // Runs the steps in order on the same player. A wrong result doesn't stop the rest, but later
    // steps may then fail as a consequence; the first failure is the one to look at.
    void Play(const std::vector<Step>& steps) {
        for (const auto& [what, ask, change] : steps) {
            Amounts now = Count();
            const Amounts before = now;
            ask(mira->requests);
            // The requests have to be finished before the second count, or it would miss their
            // effects.
            mira->Finish();
            now = Count();
            // Goes through the old amounts because a thing that is used up is missing from the new
            // ones: the subscript then creates it as 0, and the loss shows as a negative number.
            // Things gained for the first time keep their full amount.
            for (const auto& [thing, amount] : before)
                now[thing] -= amount;
            // Expected changes name only what differs, so unchanged things have to go; a refused
            // request leaves the map empty.
            std::erase_if(now, [](const auto& entry) { return entry.second == 0; });
            EXPECT_EQ(now, change) << what;
        }
    }

    // Members are destroyed in reverse order: the player goes first, then the server, and only
    // then the clock value and the folder that the server uses.
    TempFolder folder;
    // Stays at 0 throughout these tests, so a product that takes 25 minutes never gets ready by
    // itself, however slowly the test runs.
    std::atomic<double> time = 0; // seconds
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira;
    // Serves both as the key of the player's rows and as the ID of the player's own character.
    std::int32_t id = 0;
};

TEST_F(Quantities, AreCorrectForSynthesis) {
    const auto make = [this](std::int32_t recipe, std::int32_t count) {
        // Copies the recipe and the count, because the function is called by Play long after
        // `make` has returned.
        return [=, this](NetworkCommandBuffer& requests) {
            requests.SendComposeStart(recipe, 0, count, "", mira->config);
        };
    };
    // Collecting and cancelling refer to place 0, the same one that `make` fills.
    const auto collect = [](NetworkCommandBuffer& requests) { requests.SendComposeGetInventory(0); };
    const auto cancel = [](NetworkCommandBuffer& requests) { requests.SendComposeCancel(0); };
    const auto achieve = [](NetworkCommandBuffer& requests) { requests.SendAchievementGetRewardReq(1); };
    const auto reward = [](NetworkCommandBuffer& requests) { requests.SendPanelMissionBlockRewardReq(1, panelBlock); };
    const auto complete = [](NetworkCommandBuffer& requests) { requests.SendPanelMissionCompleteRewardReq(1); };
    // 26 presses would need 52 apples, and there are 50. Three presses also open the rewards,
    // which is why these are requested before and after. The pot takes its apples at the start and
    // keeps its place busy; cancelling returns all six, and two shortened pots yield 2 * 2 jams.
    Play({{"an unknown recipe", make(unknownRecipe, 1), {}},
          {"more than there is material for", make(press, 26), {}},
          {"an achievement that is open", achieve, {}},
          {"a mission that is open", reward, {}},
          {"three at once", make(press, 3), {{Apple, -6}, {Ore, -3}, {Juice, 9}}},
          {"an achievement", achieve, {{Gems, 5}}},
          {"the achievement again", achieve, {}},
          {"a mission", reward, {{Stones, 5}}},
          {"the mission again", reward, {}},
          {"the whole panel", complete, {{Stones, 5}}},
          {"the panel again", complete, {}},
          {"three that take 25 minutes", make(pot, 3), {{Apple, -6}}},
          {"more in the same place", make(pot, 1), {}},
          {"a fourth place", [this](auto& requests) { requests.SendComposeStart(pot, 3, 1, "", mira->config); }, {}},
          {"what isn't ready", collect, {}},
          {"their materials", cancel, {{Apple, 6}}},
          {"their materials again", cancel, {}},
          {"two that take 25 minutes", make(pot, 2), {{Apple, -4}}},
          {"less time", [](auto& requests) { requests.SendComposeShorteningInventory(0, ""); }, {{Gems, -30}}},
          {"what is ready", collect, {{Jam, 4}}},
          {"the same again", collect, {}}});
}

TEST_F(Quantities, AreCorrectForSkillUpgrades) {
    const auto raise = [this](std::int32_t levels) {
        return [=, this](NetworkCommandBuffer& requests) {
            requests.SendSkillLevelUpInventory(id, skill, levels, mira->config);
        };
    };
    const auto reward = [this](auto& requests) { requests.SendQuestRewardInventory(missionReward, mira->config); };
    // Four levels would lead to level 5, which has no row, and the refusal must not raise the
    // skill part of the way, or the next step would cost something else.
    Play({{"levels that don't exist", raise(4), {}},
          {"a mission that is open", reward, {}},
          {"three levels", raise(3), {{Gold, -90}, {Ore, -9}}},
          {"one more", raise(1), {}},
          {"a mission", reward, {{Gold, 5}}},
          {"the mission again", reward, {}}});
    for (const std::int32_t character : {id, id + 1}) // the partner's skill rises, too
        EXPECT_EQ(OpenStore().Get(server::statusShelf, id, character).haveSkills.back().skillLevel, 4);
}

TEST_F(Quantities, AreCorrectForSmithing) {
    // Looked up once, so that the indexes keep naming the same blades while others are used up.
    // The first is the one being improved.
    const std::vector<std::int64_t> blades = Find(Blade);
    // `blades` can be captured by reference, since it outlives Play, but `other` is a parameter
    // and has to be copied.
    const auto join = [&](std::size_t other) {
        return [&blades, other](NetworkCommandBuffer& requests) {
            requests.SendEquipLevelLimitBreak(blades[0], blades[other]);
        };
    };
    const auto lock = [&](bool isLocked) {
        return [&blades, isLocked](NetworkCommandBuffer& requests) {
            std::vector<ItemUniqueIdWithPropertyParameter> items(1);
            items[0].ItemUniqueId = blades[1];
            items[0].Property = isLocked;
            requests.SendItemProperty(items);
        };
    };
    // Joining a blade with itself would consume the one being improved. The second blade is
    // refused while locked and accepted once unlocked, which shows that the lock alone made the
    // difference. The fourth is refused because two joins reach the limit.
    Play({{"three materials",
           [&](auto& requests) { requests.SendBuildUpWithStack(blades[0], Take(Ore, 3)); },
           {{Gold, -21}, {Ore, -3}}},
          {"the blade itself", join(0), {}},
          {"a lock", lock(true), {}},
          {"a locked blade", join(1), {}},
          {"no lock", lock(false), {}},
          {"a second blade", join(1), {{Gold, -50}, {Blade, -1}}},
          {"a third blade", join(2), {{Gold, -100}, {Blade, -1}}},
          {"more than the limit", join(3), {}}});
    const ItemDataPacketParameter blade = OpenStore().Get(server::bagShelf, id, blades[0]);
    // Three ores give 45; half as much again is 67.5, cut down to 67.
    EXPECT_TRUE(blade.Exp == 45 || blade.Exp == 67) << blade.Exp; // sometimes half as much again
    EXPECT_EQ(blade.LimitBreak, 2);
}

TEST_F(Quantities, AreCorrectForShops) {
    const auto play = [this](std::int32_t count) {
        return [=, this](NetworkCommandBuffer& requests) { requests.SendPlayLottery(1, count, mira->config); };
    };
    const auto exchange = [](EtherStoneShopMoneyCategory money, std::int32_t count) {
        return [=](NetworkCommandBuffer& requests) {
            requests.SendBuyThirdCurrencyShopWithStack(static_cast<std::int32_t>(money), count);
        };
    };
    const auto draw = [](std::int32_t count) {
        return [=](NetworkCommandBuffer& requests) { requests.SendBoxGachaItemGet(1, count); };
    };
    using enum EtherStoneShopMoneyCategory;
    // Each limit is used up in two parts, with a request in between that exceeds the rest: 3 of 5,
    // then 3 of the remaining 2, then 2. The purchase for likes comes after the other product is
    // sold out, so it also shows that the two are counted separately.
    Play({{"three tickets", play(3), {{Gold, -21}}},
          {"three of two tickets", play(3), {}},
          {"two tickets", play(2), {{Gold, -14}}},
          {"three for ether stones", exchange(KariGold, 3), {{Stones, -12}, {Ribbon, 6}}},
          {"three of two for ether stones", exchange(KariGold, 3), {}},
          {"two for ether stones", exchange(KariGold, 2), {{Stones, -8}, {Ribbon, 4}}},
          {"two for likes", exchange(Like, 2), {{Likes, -8}, {Ribbon, 4}}},
          {"three prizes", draw(3), {{Gold, -15}, {Ribbon, 6}}},
          {"two prizes of one", draw(2), {}},
          {"the last prize", draw(1), {{Gold, 95}, {Ribbon, 2}}}, // emptying the box gives 100 gold
          {"nothing", draw(1), {}}});
}

TEST_F(Quantities, AreCorrectForTheWarehouse) {
    const auto put = [this](std::int32_t itemId, std::int32_t count) {
        return [=, this](NetworkCommandBuffer& requests) { requests.SendItemStorageMoveReq(Take(itemId, count), {}); };
    };
    // The stored apples exist only after the earlier steps, so Take has to be called inside the
    // returned function.
    const auto get = [this](std::int32_t count) {
        return [=, this](NetworkCommandBuffer& requests) {
            requests.SendItemStorageMoveReq({}, Take(Apple, count, true));
        };
    };
    // A negative count must not turn into a withdrawal. The two deposits leave 5 apples in the
    // warehouse, so taking 6 is refused and taking 4 leaves one.
    Play({{"more than there are", put(Apple, 51), {}},
          {"less than nothing", put(Apple, -1), {}},
          {"three", put(Apple, 3), {{Apple, -3}, {Stored + Apple, 3}}},
          {"two more", put(Apple, 2), {{Apple, -2}, {Stored + Apple, 2}}},
          {"a second stack, for which there is no place", put(Ore, 1), {}},
          {"more than are stored", get(6), {}},
          {"four", get(4), {{Apple, 4}, {Stored + Apple, -4}}}});
}

TEST_F(Quantities, AreCorrectForThePartnersTraining) {
    const auto build = [this](std::int32_t count) {
        return [=, this](NetworkCommandBuffer& requests) {
            std::vector<PartnerBuildUpCostParameter> cost(1);
            cost[0].ItemUId = Find(Seed).at(0);
            cost[0].Stack = count;
            requests.SendPartnerBuildUp(cost);
        };
    };
    // The player has 50 seeds, so it is the limit of 20 that refuses 21 at once, and later 18
    // after 3. The last 17 reach it exactly.
    Play({{"three presents", [this](auto& requests) { requests.SendPartnerPresent(Take(Apple, 3)); }, {{Apple, -3}}},
          {"more than the limit", build(21), {}},
          {"three", build(3), {{Seed, -3}}},
          {"one too many", build(18), {}},
          {"the rest", build(17), {{Seed, -17}}}});
    EXPECT_EQ(mira->Receive<PartnerFavorAbilityEvent>().back().FavorAbilityRate, 15);
    // Asks for the totals, because the seeds' effect on the partner isn't among the things that
    // Count compares.
    mira->requests.SendPartnerBuildState();
    const PartnerBuildStateEvent state = mira->Receive<PartnerBuildStateEvent>().back();
    EXPECT_EQ(state.buildCount, 20);
    EXPECT_EQ(state.buildState.life, 40);
}

} // namespace
} // namespace game
