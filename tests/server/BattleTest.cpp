/*
 * Drives a running game server with simulated clients, and checks what battles do to players,
 * parties, monsters, chests and raids. The fixture starts the server on a temporary folder with a
 * small set of master data. Its clock moves forward by `pace` whenever it is read, so a test sets
 * how fast a battle runs, and a pace of 0 freezes it. Tests send requests and then examine the
 * events each client has heard; they count on `Receive` handing out an event once. Some open the
 * character database beside the server to prepare a state. The last test drives a `Battle`
 * directly, without network or fixture.
 */
#include "core/const/BattleTypes.h"
#include "core/const/CommandEffectType.h"
#include "core/const/ParameterEffectType.h"
#include "data/master/MasterConsecutiveBattleData.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/card/MasterZephCardData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/master/skill/MasterChainData.h"
#include "engine/app/Paths.h"
#include "net/message/SortIdMessages.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/FightTest.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/battle/Battle.h"
#include "world/tables/Ids.h"

#include <deque>
#include <map>
#include <set>
#include <tuple>

namespace game {
namespace {

constexpr std::int32_t strong = 400; // attack rate: high enough to win with one strike
constexpr std::int32_t newCard = 60; // ID of a card in the card game

// Appends one card skill. References into `records` may become invalid with the next append, so
// the record is filled completely here and not returned.
void AddSkill(MasterDatas& tables, std::int32_t id, ShowSkillCategory category, SelectType target, std::int32_t value,
              ActiveSkillType type = ActiveSkillType::PhysicalAttack) {
    SkillData& skill = tables.masterCardData->records.emplace_back();
    skill.id = id;
    skill.type = SkillData::SkillDataType::CARD;
    skill.showSkillCategory = category;
    skill.selectType = target;
    skill.attackValue = value;
    skill.activeSkillType = type;
    // Skills from `Bonk` upwards belong to the monsters, which need five times as long to cast as
    // the players. This relies on the order of the IDs: a player's skill with a higher ID than
    // `Bonk` would become slow, and `Start` would also treat it as a monster's skill.
    skill.castMsTime = id >= world::Bonk ? 1000 : 200;
    skill.effectMsTime = 300;
}

// Adds monsters and skills like those of the sample world, with only what a battle needs.
void AddFighters(MasterDatas& tables, std::int32_t strike) {
    // Apart from their IDs, the monsters keep the default values of `EnemyData`.
    for (const std::int32_t id : {world::Puffling, world::Dewdrop, world::Capnap, world::Glimmerbat, world::OldQuartz})
        tables.masterEnemyData->records.emplace_back().id = id;
    using Show = ShowSkillCategory;
    // `Strike` is the one skill of the players whose power depends on the test. `Chain` has a
    // fixed rate of 10, and the supporting skills have a rate of 0.
    AddSkill(tables, world::Strike, Show::PhysicalAttack, SelectType::EnemySingle, strike);
    AddSkill(tables, world::Guard, Show::Buff, SelectType::FriendMy, 0, ActiveSkillType::Defense);
    AddSkill(tables, world::Escape, Show::Buff, SelectType::FriendOverall, 0, ActiveSkillType::Escape);
    AddSkill(tables, world::Chain, Show::PhysicalAttack, SelectType::EnemySingle, 10);
    AddSkill(tables, world::RallyingCry, Show::Buff, SelectType::FriendMy, 0, ActiveSkillType::Support);
    AddSkill(tables, world::WakingCall, Show::Heal, SelectType::FriendPartner, 0, ActiveSkillType::Support);
    // The monsters are the counterpart of the players: with a strike of 400 their rate is 1, with
    // any other strike, such as 1 or 10, it is 5000. A test thus chooses with one number who is
    // going to win.
    for (const std::int32_t id : {world::Bonk, world::PollenSneeze, world::DewShot, world::StoneFist})
        AddSkill(tables, id, Show::PhysicalAttack, SelectType::EnemySingle, strike == strong ? 1 : 5000);
    // Both jobs get the same parameters and just level 1 here. `Start` adds the second level
    // afterwards.
    for (const std::int32_t id : {1, 2}) { // for the player and the partner
        JobStatusData& job = tables.masterJobStatusData->records.emplace_back();
        job.id = id;
        job.levels.emplace_back().level = 1;
        job.levels.back().baseParameter = {40, 20, 10, 20, 10, {}, {}};
    }
    // One chain with the counts 1 to 3, where the entry for a count has the index count - 1.
    ChainData& chain = tables.masterChainData->records.emplace_back();
    chain.id = 1;
    chain.chainCounts.resize(3);
    for (std::int32_t count = 1; count <= 3; ++count)
        chain.chainCounts[static_cast<std::size_t>(count) - 1].chainCount = count;
    // Index 1 is the entry for the count 2, so `Chain` is the card for a chain of two. The entries
    // for 1 and 3 keep the default card.
    chain.chainCounts[1].cardId = world::Chain;
    tables.masterConsecutiveBattleData->records.push_back({});
    ConsecutiveBattleData& series = tables.masterConsecutiveBattleData->records.back();
    series.id = 1;
    // A series of three battles, in this order. `WinSeries` and the tests of consecutive battles
    // expect exactly these rounds.
    series.enemyPartys = {{world::FirstRound}, {world::SecondRound}, {world::ThirdRound}};
    // The set drops duplicates: if two of these names had the same ID, there would still be one
    // record per ID.
    for (const std::int32_t id :
         std::set<std::int32_t>{world::RevivalBell, world::StrongSalve, world::BlueCrystal, world::EtherShard}) {
        ItemData& item = tables.masterItemData->records.emplace_back();
        item.id = id;
        // The bell alone gets an effect, which makes it the item that can revive a player in
        // battle.
        if (id == world::RevivalBell)
            item.itemEffects[0].type = CommandEffectType::ReviveItem;
    }
    QuestRewardData& thanks = tables.masterQuestRewardData->records.emplace_back();
    // This reward is what players receive for winning the whole series, as `WinSeries` checks
    // after the last round.
    thanks.id = world::AldosThanks;
    thanks.rewardItemIds = {world::RevivalBell};
    // These lists run parallel to `rewardItemIds`, so each needs one entry for the one item: a
    // single bell of level 1. A second item would need a second entry in each of them.
    thanks.rewardItemLevels = thanks.rewardItemLimitBreaks = thanks.rewardItemNums = {1};
    // As this is the sole card record, a test can tell in advance which card a winner receives.
    tables.masterZephCardData->records.emplace_back().id = newCard;
}

// Fixture with a server that a test configures and starts through `Start`. The helpers play
// typical sequences, such as forming a party, winning a series or being defeated, and leave a test
// with the events they haven't read themselves.
class BattleTest : public FightTest {
protected:
    // `strike` is the attack rate of the players. If it is `strong`, the monsters do hardly any damage. `hitsAll` lets
    // the monsters' skills hit all opponents.
    void Start(std::int32_t strike, bool hitsAll = false) {
        server::GameServerOptions options;
        // `strike` and `hitsAll` are captured by value, so the callback stays valid after `Start`
        // has returned. `this` is needed for `nextExp`.
        options.addRows = [=, this](MasterDatas& tables) {
            AddFighters(tables, strike);
            for (JobStatusData& job : tables.masterJobStatusData->records) {
                // Reads the member when the rows are added, so a test that wants another threshold
                // must set `nextExp` before it calls `Start`.
                job.levels[0].nextExp = nextExp;
                // Level 2 is a copy of level 1, with the same parameters and threshold. Reaching
                // it changes the level, but doesn't make a character stronger.
                job.levels.push_back(job.levels[0]);
                job.levels[1].level = 2;
            }
            // Runs after `AddFighters`, as it changes the skills added there. Skills with IDs
            // below `Bonk`, those of the players, keep their targets.
            for (SkillData& skill : tables.masterCardData->records)
                if (hitsAll && skill.id >= world::Bonk)
                    skill.selectType = SelectType::EnemyOverall;
        };
        // Reading the clock is what moves it: at a pace of 0.05, twenty readings advance the time
        // by 1. With a pace of 0 the time stands still however often the server looks at it, until
        // a test changes `time` itself.
        options.clock = [this] { return time += pace; }; // independent of the machine's speed
        // A second call destroys the running server before it creates the new one. Both use the
        // same folder, so characters and their belongings survive the restart, while the master
        // data can differ.
        server.emplace(folder, options);
    }
    // Plays the series from the first round to the last. `hasRoom` tells whether the bag can take
    // the final reward. The player must already be on the map, and needs the strong strike to win.
    // A failed ASSERT leaves just this helper, not the calling test.
    void WinSeries(FieldPlayer& player, bool hasRoom = true) {
        player.requests.SendTryQuestBattle(false, world::FirstRound);
        // The second round has two monsters.
        for (const auto& [gold, experience, isLast] :
             {std::tuple{6, 12, false}, std::tuple{8 + 6, 16 + 12, false}, std::tuple{15, 34, true}}) {
            ASSERT_FALSE(player.Receive<EnterBattleEvent>().at(0).characterIds.empty());
            ActionFinishedEvent end;
            Fight(player, world::Strike, end);
            // Rewards are added up over the monsters of one round, and not carried over to the
            // next: the second round gives 8 + 6 = 14 gold and 16 + 12 = 28 experience, the third
            // 15 and 34.
            EXPECT_EQ(end.gold, gold);
            EXPECT_EQ(end.baseExp, experience);
            EXPECT_EQ(end.NextBattle, !isLast);
            // The quest's reward comes with the last round. If the bag is full, it isn't listed
            // here, as it goes to the reward box.
            EXPECT_EQ(end.RewardParam.QuestRewardIds.size(), isLast && hasRoom ? 1u : 0u);
            player.requests.SendExitBattle();
            // This is also sent after the last round. There is no fourth battle then, so the
            // answer has no characters, which is checked after the loop.
            player.requests.SendTryNextBattle();
        }
        EXPECT_TRUE(player.Receive<EnterBattleEvent>().at(0).characterIds.empty());
    }
    // Looks through the objects that have appeared on the map since the player last read these
    // events. If there are several chests, the last one counts. The events are used up, so a
    // second call finds a chest only if it is announced again.
    static std::int32_t FindChest(FieldPlayer& player) { // returns the chest's ID; 0: none
        std::int32_t chest = 0;
        for (const FieldEntrantEvent& entrant : player.Receive<FieldEntrantEvent>())
            if (entrant.objectType == ObjectType::DropChest)
                chest = entrant.objectId;
        return chest;
    }
    // Defeats the monster in the cave and returns the ID of the chest it drops. The chest stays
    // closed, and the client stays in the battle until the caller sends `SendExitBattle`.
    static std::int32_t WinChest(FieldPlayer& player) {
        player.requests.SendTrySymbolBattle(FindMonster(player, {-14, 0.02f, -8}, world::Cave), false);
        // This battle first waits for helpers and answers with an `EnterBattleEvent` without
        // characters. The real start follows in a later event, hence the look at the last one
        // instead of the first.
        EXPECT_TRUE(NetworkPlayer::WaitFor([&] { player.Finish(); },
                                           [&] {
                                               const auto begins = player.Receive<EnterBattleEvent>();
                                               return !begins.empty() && !begins.back().characterIds.empty();
                                           }));
        ActionFinishedEvent end;
        Fight(player, world::Strike, end);
        const std::int32_t chest = FindChest(player);
        // The result of the battle and the object on the map must name the same chest, or the
        // client couldn't open it.
        EXPECT_EQ(chest, end.dropChestId);
        return chest;
    }
    // Lets the member join the leader's party. Returns the member's ID.
    static std::int32_t MakeParty(FieldPlayer& leader, FieldPlayer& member) {
        // The leader learns the member's ID from the event that announced the member on the map.
        // So the leader must have entered first, and must not have read these events yet.
        // Otherwise the ID stays 0, and the invitation reaches nobody.
        std::int32_t id = 0;
        for (const FieldEntrantEvent& entrant : leader.Receive<FieldEntrantEvent>())
            if (entrant.name == member.name)
                id = entrant.objectId;
        leader.requests.SendPartyInvite(id);
        // The invitation must have been handled before the member looks for it, as `at(0)` throws
        // if no `PartyInfoEvent` has arrived.
        leader.Finish();
        member.requests.SendPartyJoin(true, member.Receive<PartyInfoEvent>().at(0).PartyId);
        member.Finish();
        return id;
    }
    // Waits until the player is defeated in a battle that is too hard, and receives the revival options.
    static void Fall(FieldPlayer& player) {
        // Declared outside the lambdas because the first one fetches the events and the second one
        // examines them.
        std::vector<ResurrectionChoicesEvent> choices;
        EXPECT_TRUE(NetworkPlayer::WaitFor([&] { choices = player.Receive<ResurrectionChoicesEvent>(); },
                                           [&] { return !choices.empty(); }));
        // Drops everything heard during the battle. Tests that need the actions that led to the
        // defeat must read them before, or wait for the choices themselves.
        player.heard.clear();
    }
    // Answers the offer of a revival and returns the server's verdict. It throws if the server
    // doesn't reply at all.
    static ResurrectionChoicesReplyEvent::ResultEnum Reply(FieldPlayer& player, ResurrectionChoicesReply choice) {
        player.requests.SendResurrectionChoicesReply(choice, "");
        return player.Receive<ResurrectionChoicesReplyEvent>().at(0).Result;
    }

    // Flattens the actions into the set of effect types that occurred in them. Targets, order and
    // number are lost, which is enough to ask whether something happened at all.
    static std::set<std::int32_t> GetEffects(const std::vector<ActionEvent>& actions) {
        std::set<std::int32_t> types;
        for (const ActionEvent& action : actions)
            for (const ActionResultPacket& result : action.actionResults)
                for (const ParameterEffectInfoPacket& info : result.effectInfos)
                    types.insert(info.type);
        return types;
    }
    // The network packets store effect types as plain integers, so the enumerator has to be
    // converted for the lookup.
    static bool Has(const std::set<std::int32_t>& types, ParameterEffectType type) {
        return types.contains(static_cast<std::int32_t>(type));
    }

    const engine::Vector3 lone{-20, 0.02f, 12}; // position of a single Puffling
    // So high that no one reaches level 2 by accident: a whole series gives 12 + 28 + 34 = 74
    // experience.
    std::int32_t nextExp = 100'000;
    // Members are destroyed in reverse order. The server, declared last, goes first, while the
    // folder with its database and the values read by its clock still exist.
    TempFolder folder;
    // Atomic, so that a test can change them while the server reads its clock, even from another
    // thread.
    std::atomic<double> time = 0, pace = 0.05;
    std::optional<RunningServer> server;
};

// Follows a single battle from the request to the monster's return. Mira fights, and Tom stands
// beside her to show what other players on the map are told.
TEST_F(BattleTest, WinnerIsRewarded) {
    Start(strong);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t monster = FindMonster(mira, lone);
    ASSERT_NE(monster, 0);
    FindMonster(tom, lone);
    const std::int32_t gold = 6;

    // A refusal isn't silence: the client gets an `EnterBattleEvent` without characters, as it
    // waits for an answer. The request must leave no trace, so that the following one succeeds.
    mira.requests.SendTrySymbolBattle(monster + 1000, false); // this monster doesn't exist
    EXPECT_TRUE(mira.Receive<EnterBattleEvent>().at(0).characterIds.empty());
    mira.requests.SendTrySymbolBattle(monster, false);
    // Exactly one event is expected, with the monster, Mira and her partner.
    const auto begins = mira.Receive<EnterBattleEvent>();
    ASSERT_EQ(begins.size(), 1u);
    EXPECT_EQ(begins[0].characterIds.size(), 3u); // including the partner
    EXPECT_EQ(begins[0].skillIds.size(), 3u);
    // Tom isn't part of the battle, but his client must show that the monster is occupied.
    EXPECT_TRUE(tom.Receive<EntrantBattleChangedEvent>().back().isBattle);

    ActionFinishedEvent end;
    const auto actions = Fight(mira, world::Strike, end);
    EXPECT_EQ(end.Message, BattleFinishedDisplayReason::Win);
    EXPECT_EQ(end.enemyIds, std::vector<std::int32_t>{world::Puffling});
    EXPECT_EQ(end.gold, gold);
    const auto types = GetEffects(actions);
    EXPECT_TRUE(Has(types, ParameterEffectType::Death));
    // The skill was announced before it hit, and another skill has replaced it in the player's hand.
    EXPECT_TRUE(std::ranges::any_of(
        actions, [](const ActionEvent& action) { return action.actionResponse == ActionResponse::AttackWarining; }));
    // An action that uses up a skill also carries the one that takes its place.
    EXPECT_TRUE(std::ranges::any_of(actions, [](const ActionEvent& action) { return !action.replaceSkills.empty(); }));

    const auto cards = mira.Receive<ZephCardBattleEvent>();
    ASSERT_EQ(cards.size(), 1u);
    // New cards are appended to the list, so the one just won is the last.
    EXPECT_EQ(cards[0].CardIds.back(), newCard);

    mira.requests.SendExitBattle();
    EXPECT_EQ(mira.Receive<ExitBattleEvent>().size(), 1u);
    // The monster leaves the map for the others once the battle is over and Mira has left it. This
    // may take several updates, so Tom keeps contacting the server until he hears of it.
    EXPECT_TRUE(NetworkPlayer::WaitFor([&] { tom.Finish(); },
                                       [&] {
                                           // Each attempt examines the events that arrived since
                                           // the previous one, so the search must accept a match
                                           // in any of these batches.
                                           return std::ranges::any_of(tom.Receive<FieldLeavingEvent>(),
                                                                      [=](const FieldLeavingEvent& event) {
                                                                          return event.objectId == monster;
                                                                      });
                                       }));
    // The monster respawns after a while.
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { tom.Finish(); }, [&] { return !tom.Receive<FieldEntrantEvent>().empty(); }));
}

TEST_F(BattleTest, ChestSurvivesALostConnection) {
    Start(strong);
    // An optional, so that the client can be destroyed and created again while the server keeps
    // running.
    std::optional<FieldPlayer> mira(std::in_place, *server, "mira");
    EXPECT_NE(WinChest(*mira), 0);

    std::int32_t chest = 0;
    // Drops the connection, logs in again and returns to the cave. The result tells whether the
    // chest is still there, and `chest` receives the ID that the new session has been told.
    const auto comeBack = [&] {
        mira.reset();
        mira.emplace(*server, "mira");
        mira->requests.SendEnterField(0);
        mira->requests.SendEnterField(world::Cave);
        chest = FindChest(*mira);
        return chest != 0;
    };
    ASSERT_TRUE(comeBack());
    // Uses the ID from the new session, not the one that `WinChest` returned.
    mira->requests.SendDropChestInventory(chest);
    EXPECT_FALSE(mira->Receive<InventoryUpdateEvent>().back().inventoryGet.itemDatas.empty());
    // After the items have been taken, another login must not bring the chest back, or they could
    // be collected twice.
    EXPECT_FALSE(comeBack()) << "It has been taken.";
}

// The bag may be full, and players close the chest's window by mistake, or on purpose.
TEST_F(BattleTest, ItemsLeftInAChestGoToTheRewardBox) {
    using Code = TemporaryRewardBoxOperationCode;
    Start(strong);
    FieldPlayer mira(*server, "mira");
    const std::int32_t id = mira.Enter();
    // Leaves the battle first, as `WinChest` ends with the client still in it, and then changes
    // maps the way a client does: it asks for the move and confirms it by entering.
    const auto travel = [&](std::int32_t map) {
        mira.requests.SendExitBattle();
        mira.requests.SendReplaceField(map, lone, 0);
        mira.requests.SendEnterField(map);
        mira.Finish();
    };
    // The chest's ID is ignored on purpose, since this test never opens it.
    WinChest(mira);
    // Discards earlier events of this type, so that exactly one is left to be caused by the
    // departure.
    mira.Receive<SortIdEvent>();
    travel(world::Meadow);
    const auto news = mira.Receive<SortIdEvent>();
    ASSERT_EQ(news.size(), 1u);
    EXPECT_EQ(news[0].TemporaryRewardBoxParam->Operation, Code::GetNumber); // the client opens no prompt for it
    EXPECT_GT(news[0].TemporaryRewardBoxParam->NumberParam->Number, 0);

    // Opens the database that the running server uses. The entries are therefore there when the
    // server next checks how full the box is.
    server::Store store(folder / "characters.db");
    // One transaction encloses all 500 entries, so they become visible together, and not one by
    // one.
    store.Begin();
    for (std::int32_t number = 1; number <= 500; ++number)
        store.Put(server::Shelf<TemporaryRewardBoxContentParameter>{"reward box"}, id, number, {});
    store.End(true);
    WinChest(mira);
    travel(world::Meadow);
    EXPECT_TRUE(mira.Receive<SortIdEvent>().empty()); // half of the box is left for other rewards
    // What doesn't fit into the box isn't lost: the chest stays in the cave and is announced again
    // when Mira returns.
    travel(world::Cave);
    EXPECT_NE(FindChest(mira), 0);
}

TEST_F(BattleTest, PlayerCanLose) {
    // With a strike of 1, the monsters' skills have a rate of 5000, so Mira can't win.
    Start(1);
    FieldPlayer mira(*server, "mira");
    const std::int32_t monster = FindMonster(mira, lone);
    mira.requests.SendTrySymbolBattle(monster, false);
    // Takes the first user in the list, which is the player. The check for 0 keeps her partner
    // from replacing her.
    std::int32_t own = 0;
    for (const BattleEntrantEvent& entrant : Begin(mira))
        if (entrant.objectType == ObjectType::User && own == 0)
            own = entrant.objectId;
    mira.requests.SendBattleSelect(own, world::Guard, 0, 0, 0, false, false, mira.config);
    Fall(mira);
    using Result = ResurrectionChoicesReplyEvent::ResultEnum;
    // A failed attempt must not use up the choice. Mira has neither gems nor a bell, is refused
    // twice, and can still give up afterwards.
    EXPECT_EQ(Reply(mira, ResurrectionChoicesReply::ReviveHereUseGem), Result::FailureGemShortage);
    EXPECT_EQ(Reply(mira, ResurrectionChoicesReply::ReviveHereUseItem), Result::FailureItemShortage);
    EXPECT_EQ(Reply(mira, ResurrectionChoicesReply::NoReviveHere), Result::Success);
    std::vector<ActionFinishedEvent> ends;
    // The end of the battle is a separate event that may arrive after the reply, so the test waits
    // for it.
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { ends = mira.Receive<ActionFinishedEvent>(); }, [&] { return !ends.empty(); }));
    EXPECT_EQ(ends.at(0).Message, BattleFinishedDisplayReason::Lose);
}

// Escaping ends the battle with a reason of its own, neither win nor defeat, and appears among the
// effects of the actions.
TEST_F(BattleTest, PlayerCanEscape) {
    Start(1);
    FieldPlayer mira(*server, "mira");
    mira.requests.SendTrySymbolBattle(FindMonster(mira, lone), false);
    ASSERT_FALSE(mira.Receive<EnterBattleEvent>().at(0).characterIds.empty());
    ActionFinishedEvent end;
    const auto actions = Fight(mira, world::Escape, end);
    EXPECT_EQ(end.Message, BattleFinishedDisplayReason::Escape);
    EXPECT_TRUE(Has(GetEffects(actions), ParameterEffectType::Escape));
}

TEST_F(BattleTest, ContinuesWithTheNextConsecutiveBattle) {
    Start(strong);
    FieldPlayer mira(*server, "mira");
    // The returned ID isn't needed. The call puts Mira on the map, next to the Puffling.
    FindMonster(mira, lone);
    mira.requests.SendTryNextBattle();
    EXPECT_TRUE(mira.Receive<EnterBattleEvent>().at(0).characterIds.empty()); // cancelled, as there is no next battle
    WinSeries(mira);
}

TEST_F(BattleTest, RewardGoesToTheRewardBoxIfTheBagIsFull) {
    Start(strong);
    FieldPlayer mira(*server, "mira");
    const std::int32_t id = mira.Enter();
    // An empty wallet replaces the one that was created when Mira entered. The ID is known only
    // after `Enter`, so this can't be done earlier, and it must happen before the reward is due.
    server::Store(folder / "characters.db").Put(server::walletShelf, id, 0, {}); // the player has no slots in the bag
    FindMonster(mira, lone);
    // The fights are the same as with an empty bag. Just the reward is missing from the last
    // result.
    WinSeries(mira, false);
    mira.requests.SendTemporaryRewardBoxGetList(0, 19, SortItemPresentBoxParameter::AscendObtained, {});
    const auto rewards = mira.Receive<SortIdEvent>().back().TemporaryRewardBoxParam->Contents.value();
    ASSERT_EQ(rewards.size(), 1u);
    EXPECT_EQ(rewards[0].Item->ItemMstId, world::RevivalBell);
    // Tells where the reward comes from: the map and a monster.
    EXPECT_EQ(rewards[0].TypeValues, (std::vector<std::int32_t>{world::Meadow, world::Capnap}));
}

// The player has a revival bell, won in an earlier battle.
TEST_F(BattleTest, PlayerCanBeRevivedWithAnItem) {
    Start(strong);
    {
        // The block ends the first client's life before the server it is connected to is replaced.
        FieldPlayer mira(*server, "mira");
        FindMonster(mira, lone);
        WinSeries(mira);
    }
    // The new server reads the same database, so the bell is still in the bag, but now the
    // monsters are the stronger side. Winning and losing can't both be arranged with one set of
    // master data.
    Start(1);
    FieldPlayer mira(*server, "mira");
    mira.requests.SendTrySymbolBattle(FindMonster(mira, lone), false);
    // The entrants come in a fixed order: the monster at index 0, then the player, then the
    // partner.
    const std::int32_t own = Begin(mira).at(1).objectId;
    mira.requests.SendBattleSelect(own, world::Guard, 0, 0, 0, false, false, mira.config);
    using Result = ResurrectionChoicesReplyEvent::ResultEnum;
    Fall(mira);
    EXPECT_EQ(Reply(mira, ResurrectionChoicesReply::ReviveHereUseItem), Result::Success);
    // The client is told once that the bell has left the bag.
    EXPECT_EQ(mira.Receive<InventoryUpdateEvent>().size(), 1u);
    // Being defeated again proves that the revival has brought Mira back into the same battle. The
    // reward was a single bell, so the second attempt must fail.
    Fall(mira);
    EXPECT_EQ(Reply(mira, ResurrectionChoicesReply::ReviveHereUseItem), Result::FailureItemShortage);
}

TEST_F(BattleTest, PartyMembersCanJoinAndLeave) {
    // Any strike other than 400 gives the monsters their high rate; 10 makes the players a bit
    // stronger than in the tests where they lose.
    Start(10);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t monster = FindMonster(mira, lone);
    FindMonster(tom, lone);
    // Needed later to show that Mira can't give orders to somebody else's character.
    const std::int32_t tomId = MakeParty(mira, tom);
    mira.requests.SendTryQuestBattle(false, world::FirstLesson); // a tutorial battle, which Mira fights alone
    EXPECT_FALSE(mira.Receive<EnterBattleEvent>().at(0).characterIds.empty());
    tom.Finish();
    // Even in a party, a battle that must be fought alone sends no invitation to the others.
    EXPECT_TRUE(tom.Receive<EnterBattleEvent>().empty());
    mira.requests.SendExitBattle();
    mira.requests.SendTrySymbolBattle(monster, false);
    // Mira's event is created before Tom is added: one monster and two characters make 3. Tom's
    // own event counts 1 + 2 + 2 = 5.
    EXPECT_EQ(mira.Receive<EnterBattleEvent>().at(0).characterIds.size(), 3u);
    // Tom joins without having touched a monster.
    EXPECT_EQ(tom.Receive<EnterBattleEvent>().at(0).characterIds.size(), 5u);
    tom.requests.SendTrySymbolBattle(monster, false); // Tom's own request arrives too late
    // Tom is already in this battle, so his request must neither start a second one nor be
    // refused, as a refusal would throw his client out.
    EXPECT_TRUE(tom.Receive<EnterBattleEvent>().empty());
    EXPECT_EQ(Begin(tom).size(), 5u);
    EXPECT_EQ(Begin(mira).size(), 5u);
    tom.client.Destroy(); // Tom loses the connection
    // Tom and his partner must leave together. The two events are expected in the same batch,
    // since each attempt uses up what it has read.
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { mira.Finish(); }, [&] { return mira.Receive<BattleLeavingEvent>().size() == 2; }));
    // Mira can't control Tom's character.
    mira.requests.SendBattleSelect(tomId, world::Strike, 0, 0, 0, false, false, mira.config);
    // The server gives no answer at all, not even a failed one, to an order for another player's
    // character.
    EXPECT_TRUE(mira.Receive<BattleSelectEvent>().empty());
}

// A player who is drawn into a battle while a menu is open receives no actions before the client has entered.
TEST_F(BattleTest, PlayersAreNotAttackedBeforeTheirClientHasEntered) {
    // The monster's skills hit all opponents, so Tom would certainly appear among the targets if
    // he were treated as present.
    Start(1, true);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t monster = FindMonster(mira, lone);
    FindMonster(tom, lone);
    const std::int32_t tomId = MakeParty(mira, tom);
    mira.requests.SendTrySymbolBattle(monster, false);
    std::int32_t own = 0;
    for (const BattleEntrantEvent& entrant : Begin(mira))
        if (entrant.objectType == ObjectType::User && own == 0)
            own = entrant.objectId;
    mira.requests.SendBattleSelect(own, world::Guard, 0, 0, 0, false, false, mira.config);
    // A single action can have several targets, so its results are searched for Tom's ID.
    const auto isTomHit = [&](const ActionEvent& action) {
        return std::ranges::count(action.actionResults, tomId, &ActionResultPacket::targetId) > 0;
    };
    std::vector<ResurrectionChoicesEvent> choices;
    // `Fall` isn't used here because it clears all events, including the actions that are examined
    // next.
    ASSERT_TRUE(NetworkPlayer::WaitFor([&] { choices = mira.Receive<ResurrectionChoicesEvent>(); },
                                       [&] { return !choices.empty(); }));
    EXPECT_TRUE(std::ranges::none_of(mira.Receive<ActionEvent>(), isTomHit));
    // One monster and two players with their partners. Mira is defeated, but she stays in the
    // battle while her choice is open.
    EXPECT_EQ(Begin(tom).size(), 5u); // includes Mira, who can still be revived
    Fall(tom);
    // Freezes the battle, so that it can't go on and end for Mira as well before Tom's reply has
    // been examined.
    pace = 0;
    EXPECT_EQ(Reply(tom, ResurrectionChoicesReply::NoReviveHere), ResurrectionChoicesReplyEvent::ResultEnum::Success);
    // The server notifies Tom that his allies are still fighting.
    EXPECT_TRUE(tom.Receive<AnnounceEvent>().back().Message.ends_with("仲間はまだ戦っています。"));
}

// A player whose client is busy with a menu misses battles, but can join the next one.
TEST_F(BattleTest, PlayerWhoMissesABattleCanJoinTheNext) {
    Start(strong);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom"), lou(*server, "lou");
    // Lou's battle occupies the monster for most of this test. Tom gets into it later, though Lou
    // herself hasn't entered.
    const std::int32_t monster = FindMonster(lou, lone);
    lou.requests.SendTrySymbolBattle(monster, false); // Lou starts a battle, but doesn't enter it yet
    lou.Finish();
    FindMonster(mira, lone);
    FindMonster(tom, lone);
    MakeParty(mira, tom);
    ActionFinishedEvent end;
    // Tom is invited, but his client doesn't react before Mira has won and left.
    mira.requests.SendTryQuestBattle(false, world::Pufflings);
    Fight(mira, world::Strike, end);
    EXPECT_EQ(end.Message, BattleFinishedDisplayReason::Win);
    mira.requests.SendExitBattle();
    mira.Finish();
    // Both events have been waiting for Tom's client. It must be able to tell from the second one
    // that the first is no longer valid.
    const auto invitations = tom.Receive<EnterBattleEvent>();
    ASSERT_EQ(invitations.size(), 2u);
    EXPECT_FALSE(invitations[0].characterIds.empty());
    EXPECT_TRUE(invitations[1].characterIds.empty()); // cancels the invitation
    // Tells battles apart by their participants, as Tom may end up in Lou's or in Mira's.
    const auto has = [](const std::vector<BattleEntrantEvent>& entrants, const char* name) {
        return std::ranges::count(entrants, name, &BattleEntrantEvent::name) > 0;
    };
    // The same monster gives two different answers: alone is refused, as Lou's battle already
    // occupies it, and together means joining her.
    tom.requests.SendTrySymbolBattle(monster, true); // Tom wants to fight alone
    EXPECT_TRUE(tom.Receive<EnterBattleEvent>().at(0).characterIds.empty());
    tom.requests.SendTrySymbolBattle(monster, false); // joins the battle that Lou has started
    EXPECT_TRUE(has(Begin(tom), "lou"));
    tom.requests.SendExitBattle();

    mira.requests.SendTryQuestBattle(false, world::FirstRound);
    Fight(mira, world::Strike, end);
    FindMonster(tom, lone, world::Cave); // Tom is too far away to join the next round
    mira.requests.SendExitBattle();
    mira.requests.SendTryNextBattle();
    mira.Finish();
    // The party is considered anew for each round, and Tom isn't near Mira when the second one
    // begins.
    EXPECT_TRUE(tom.Receive<EnterBattleEvent>().empty());
    mira.requests.SendExitBattle();
    mira.Finish();
    // Brings Tom back before the next attempt, in which he misses the first round but is close
    // enough for the second.
    FindMonster(tom, lone);

    mira.requests.SendTryQuestBattle(false, world::FirstRound);
    mira.Finish();
    EXPECT_FALSE(tom.Receive<EnterBattleEvent>().at(0).characterIds.empty());
    Fight(mira, world::Strike, end);
    mira.requests.SendExitBattle();
    mira.requests.SendTryNextBattle();
    mira.Finish();
    // The last event counts, as others about the first round may still be waiting before it.
    const EnterBattleEvent second = tom.Receive<EnterBattleEvent>().back();
    EXPECT_EQ(second.enemyPartyId, world::SecondRound);
    EXPECT_TRUE(has(Begin(tom), "mira"));
}

// Tom, Lou and Ann are in menus when Mira begins a battle, and so is Tom when somebody asks him to trade.
TEST_F(BattleTest, DoesNotWaitForPlayersInMenus) {
    Start(strong);
    // A deque doesn't move its elements when it grows at the end, so the references taken below
    // stay valid, and players needn't be movable.
    std::deque<FieldPlayer> players;
    std::int32_t monster = 0;
    for (const char* const name : {"mira", "tom", "lou", "ann", "zoe"})
        monster = FindMonster(players.emplace_back(*server, name), lone);
    FieldPlayer &mira = players[0], &tom = players[1], &zoe = players[4];
    std::map<std::string, std::int32_t> ids;
    // Mira entered first and has therefore heard of all the others. The names are collected in one
    // pass, because reading uses up the events. `MakeParty` would find them for the first member,
    // but not for the next.
    for (const FieldEntrantEvent& entrant : mira.Receive<FieldEntrantEvent>())
        ids[entrant.name] = entrant.objectId;
    // Tom, Lou and Ann join the party. Zoe, at index 4, stays outside and competes with them for a
    // place.
    for (std::size_t i = 1; i < 4; ++i) {
        mira.requests.SendPartyInvite(ids[players[i].name]);
        mira.Finish();
        players[i].requests.SendPartyJoin(true, players[i].Receive<PartyInfoEvent>().at(0).PartyId);
        players[i].Finish();
    }
    zoe.requests.SendDealingStart(ids["tom"]);
    EXPECT_EQ(zoe.Receive<DealingStateEvent>().size(), 1u);
    // The checks below count events from the start, so nothing from the preparations may be left.
    for (FieldPlayer& player : players)
        player.heard.clear();
    // The time limit for players who haven't entered must not run out before the test wants it to.
    pace = 0;
    mira.requests.SendTrySymbolBattle(monster, false);
    mira.Finish();
    for (std::size_t i = 0; i < 4; ++i)
        EXPECT_FALSE(players[i].Receive<EnterBattleEvent>().at(0).characterIds.empty()) << players[i].name;

    // Zoe first withdraws from the trade with Tom and then tries to join. The result tells whether
    // the server had a place for her. It is called twice, and each call cancels the trade again.
    const auto join = [&] {
        zoe.requests.SendDealingProgress(0, DealingState::Cancel);
        zoe.requests.SendTrySymbolBattle(monster, false);
        return !zoe.Receive<EnterBattleEvent>().at(0).characterIds.empty();
    };
    EXPECT_FALSE(join()); // the others' places are still reserved
    // Jumps over the waiting time in one step. As the pace is 0, reading and writing separately
    // loses no progress of the clock.
    time = time + 6;
    std::vector<AnnounceEvent> news;
    // Tom is told whose battle he is missing, even though his client hasn't answered so far.
    EXPECT_TRUE(NetworkPlayer::WaitFor([&] { news = tom.Receive<AnnounceEvent>(); }, [&] { return !news.empty(); }));
    EXPECT_TRUE(news[0].Message.starts_with("mira"));
    EXPECT_TRUE(join());
    // Each client had already entered when it received the withdrawal. Tom and Lou take the place of somebody who is
    // still missing; then the battle is full.
    for (std::size_t i = 1; i < 4; ++i) {
        EXPECT_EQ(players[i].Receive<EnterBattleEvent>().size(), 1u) << players[i].name;
        EXPECT_FALSE(Begin(players[i]).empty());
        const auto ends = players[i].Receive<ActionFinishedEvent>();
        // Places are given away in order of arrival: with Mira, Zoe, Tom and Lou, all four are
        // taken. Ann at index 3 comes too late, and her client needs an end, or it would wait in
        // the battle forever.
        ASSERT_EQ(ends.size(), i == 3 ? 1u : 0u) << players[i].name;
        if (i == 3) {
            EXPECT_EQ(ends[0].Message, BattleFinishedDisplayReason::WatchFinish);
        }
    }
}

// Tom changes his skills in a menu after Mira's battle has begun.
TEST_F(BattleTest, CallsAgainWithNewSkills) {
    Start(strong);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom"), zoe(*server, "zoe");
    const std::int32_t monster = FindMonster(mira, lone);
    FindMonster(tom, lone);
    const std::int32_t id = MakeParty(mira, tom);
    pace = 0; // the partners must not win meanwhile
    mira.requests.SendTrySymbolBattle(monster, false);
    mira.Finish();
    // This request has nothing to do with battles. It shows the server that the client is active
    // again, which makes it repeat a pending call.
    tom.requests.SendTraveledWorldMapListReq();
    const auto first = tom.Receive<EnterBattleEvent>();
    ASSERT_EQ(first.size(), 1u);
    // Without a deck of his own, Tom gets the strike in all three places.
    EXPECT_EQ(first[0].skillIds, std::vector(3, std::int32_t{world::Strike}));
    // Zoe's arrival makes the battle larger than it was when Tom was first called. This matters
    // for the comparison of the character IDs below.
    FindMonster(zoe, lone);
    zoe.requests.SendTrySymbolBattle(monster, false);
    EXPECT_GT(zoe.Receive<EnterBattleEvent>().at(0).characterIds.size(), first[0].characterIds.size());

    // Two changes in a row, so that each of them must lead to a new call. The second deck has four
    // skills, one more than the hand can hold.
    for (const std::vector<std::int32_t>& deck :
         {std::vector<std::int32_t>{world::Chain, world::Guard, world::RallyingCry},
          {world::Guard, world::Chain, world::WakingCall, world::Strike}}) {
        {
            server::Store store(folder / "characters.db");
            PlayerStatusPacket status = store.Get(server::statusShelf, id, id);
            // Leaves exactly one deck, whether there were none or several before.
            status.skillDecks.resize(1);
            status.skillDecks[0].skillIds = deck;
            store.Put(server::statusShelf, id, id, status);
        }
        tom.requests.SendTraveledWorldMapListReq();
        const auto next = tom.Receive<EnterBattleEvent>();
        ASSERT_EQ(next.size(), 1u);
        // A call shows the three skills of the hand. The fourth one of the second deck isn't
        // included.
        EXPECT_EQ(next[0].skillIds, std::vector(deck.begin(), deck.begin() + 3));
        // Though Zoe is in the battle by now, the repeated call must name the same characters as
        // the first one. Otherwise Tom's client would wait for a different group than the one it
        // was told about.
        EXPECT_EQ(next[0].characterIds, first[0].characterIds); // the client waits for these
    }

    // Tom's client had entered before it received the last call.
    std::int32_t target = 0;
    for (const BattleEntrantEvent& entrant : Begin(tom))
        if (entrant.objectType == ObjectType::BattleEnemy)
            target = entrant.objectId;
    // Sends the same target for every skill, even for those that don't need one, and returns
    // whether the server has accepted the choice.
    const auto use = [&](std::int32_t skill) {
        tom.requests.SendBattleSelect(id, skill, target, 0, 0, false, false, tom.config);
        return tom.Receive<BattleSelectEvent>().at(0).success;
    };
    EXPECT_TRUE(use(world::Guard));
    std::vector<ActionReplaceSkillPacket> replaced;
    EXPECT_TRUE(NetworkPlayer::WaitFor(
        [&] {
            // The pace is 0, so the test itself moves the time in small steps. Without this, the
            // skill would never be finished or replaced. Small steps also leave the partners
            // little time to win.
            time = time + 0.05;
            for (const ActionEvent& action : tom.Receive<ActionEvent>())
                replaced.insert(replaced.end(), action.replaceSkills.begin(), action.replaceSkills.end());
        },
        [&] { return !replaced.empty(); }));
    EXPECT_EQ(replaced.at(0).addSkillId, world::Strike);
    // The rallying cry is just in the first deck and the waking call just in the second. The one
    // is accepted and the other refused, so the hand comes from the call that Tom's client had
    // received when it entered. The strike works because it has just replaced the guard.
    EXPECT_TRUE(use(world::RallyingCry));
    EXPECT_TRUE(use(world::Strike));
    EXPECT_FALSE(use(world::WakingCall));
}

TEST_F(BattleTest, PartyStaysTogetherInConsecutiveBattles) {
    Start(strong);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    FindMonster(mira, lone);
    FindMonster(tom, lone);
    // A partner's ID directly follows that of its player.
    const std::int32_t tomsPartner = MakeParty(mira, tom) + 1;
    mira.requests.SendTryQuestBattle(false, world::FirstRound);
    for (const bool isLast : {false, false, true}) {
        for (FieldPlayer* const player : {&mira, &tom}) {
            const EnterBattleEvent begin = player->Receive<EnterBattleEvent>().at(0);
            // The number of used skills is carried over from round to round. It is 0 for everybody
            // in the first one, and stays 0 for Tom, who doesn't use any.
            EXPECT_EQ(begin.UsedSkillNum > 0, player == &mira && begin.enemyPartyId != world::FirstRound);
        }
        // Tom enters before the fight begins, so he counts as a participant of every round.
        const auto fighters = Begin(tom);
        EXPECT_TRUE(std::ranges::any_of(fighters, [](const auto& entrant) { return entrant.name == "mira"; }));
        ActionFinishedEvent end;
        Fight(mira, world::Strike, end); // Tom only watches
        const ActionFinishedEvent tomsEnd = tom.Receive<ActionFinishedEvent>().at(0);
        // Tom's client must also be told whether the series goes on, though he did nothing
        // himself.
        EXPECT_EQ(tomsEnd.NextBattle, !isLast);
        // Tom is rewarded only if his partner has helped. There is hardly any time for that in the first round.
        const bool hasHelped = std::ranges::any_of(tom.Receive<ActionEvent>(), [=](const ActionEvent& action) {
            // Announcing a skill isn't enough to have helped; the partner's action must have been
            // carried out.
            return action.attackerId == tomsPartner && action.actionResponse == ActionResponse::Success;
        });
        EXPECT_EQ(tomsEnd.gold > 0, hasHelped);
        // Tom leaves first, and each request is completed before the next player follows. Both
        // must find their way into the same next battle.
        for (FieldPlayer* const player : {&tom, &mira}) {
            player->requests.SendExitBattle();
            player->requests.SendTryNextBattle();
            player->Finish();
        }
    }
}

// Tom's client leaves the first battle of the series only after Mira has won the second one. Both must be able to
// continue.
TEST_F(BattleTest, SlowClientCanContinueAfterALaterBattleIsWon) {
    Start(strong);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    FindMonster(mira, lone);
    FindMonster(tom, lone);
    MakeParty(mira, tom);
    // Leaves the battle, asks for the next one and returns which round the server offers. It
    // doesn't enter that battle.
    const auto goOn = [](FieldPlayer& player) {
        player.requests.SendExitBattle();
        player.requests.SendTryNextBattle();
        return player.Receive<EnterBattleEvent>().at(0).enemyPartyId;
    };
    ActionFinishedEvent end;
    mira.requests.SendTryQuestBattle(false, world::FirstRound);
    EXPECT_EQ(mira.Receive<EnterBattleEvent>().at(0).enemyPartyId, world::FirstRound);
    EXPECT_EQ(tom.Receive<EnterBattleEvent>().at(0).enemyPartyId, world::FirstRound);
    // Tom's client enters the first battle and then does nothing until Mira is two rounds ahead.
    Begin(tom);
    Fight(mira, world::Strike, end);
    EXPECT_EQ(goOn(mira), world::SecondRound);
    Fight(mira, world::Strike, end);
    // Tom is offered the round after the one he has left, even though Mira has already won it. He
    // must not be turned away, and Mira's progress must not be reset: she still gets the third
    // round.
    EXPECT_EQ(goOn(tom), world::SecondRound);
    EXPECT_EQ(goOn(mira), world::ThirdRound);
}

// A party member has had a menu open since the last battle with the same monster.
TEST_F(BattleTest, MonsterIsRemovedOnlyOnce) {
    Start(strong);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t monster = FindMonster(mira, lone);
    FindMonster(tom, lone);
    MakeParty(mira, tom);
    mira.requests.SendTrySymbolBattle(monster, false);
    mira.Finish();
    // Tom reads the call but doesn't enter, so the first battle may still be waiting for him after
    // Mira has left it.
    EXPECT_EQ(tom.Receive<EnterBattleEvent>().size(), 1u);
    ActionFinishedEvent end;
    Fight(mira, world::Strike, end);
    mira.requests.SendExitBattle();
    // A monster returns with the same ID as before. That's why a leftover of the old battle could
    // mistake it for the one already defeated.
    const auto isBack = [&] {
        return std::ranges::any_of(mira.Receive<FieldEntrantEvent>(),
                                   [&](const FieldEntrantEvent& entrant) { return entrant.objectId == monster; });
    };
    // The first function has nothing to do, as `isBack` fetches the events itself.
    ASSERT_TRUE(NetworkPlayer::WaitFor([] {}, isBack));
    // The departure of the defeated monster may still be among the events, and would be mistaken
    // for a second one.
    mira.heard.clear();
    mira.requests.SendTrySymbolBattle(monster, false);
    EXPECT_FALSE(mira.Receive<EnterBattleEvent>().at(0).characterIds.empty());
    for (int i = 0; i < 3; ++i) // so that the server's time advances
        mira.Finish();
    // The monster is in a new battle, so nothing may remove it from the map, least of all the end
    // of the old one.
    EXPECT_TRUE(mira.Receive<FieldLeavingEvent>().empty());
}

TEST_F(BattleTest, LevelUpRestoresHitPoints) {
    // Must come before `Start`, which passes the value to the master data. With a threshold of 1,
    // one victory is enough.
    nextExp = 1;
    Start(strong);
    std::optional<FieldPlayer> mira(std::in_place, *server, "mira");
    const std::int32_t id = mira->Enter();
    {
        // Halves the hit points in the database before the battle begins, since with full hit
        // points the restoration couldn't be seen.
        server::Store store(folder / "characters.db");
        PlayerStatusPacket wounded = store.Get(server::statusShelf, id, id);
        wounded.hitPoint /= 2;
        store.Put(server::statusShelf, id, id, wounded);
    }
    mira->requests.SendTrySymbolBattle(FindMonster(*mira, lone), false);
    ASSERT_FALSE(mira->Receive<EnterBattleEvent>().at(0).characterIds.empty());
    std::int32_t own = 0, monster = 0;
    // The reference selects which variable to fill, and the check for 0 keeps the first ID of each
    // kind. For the players' side that is Mira, and not her partner. The inner `id` hides Mira's
    // own from outside the loop.
    for (const BattleEntrantEvent& entrant : Begin(*mira))
        if (std::int32_t& id = entrant.objectType == ObjectType::BattleEnemy ? monster : own; id == 0)
            id = entrant.objectId;
    std::vector<ActionFinishedEvent> ends;
    ASSERT_TRUE(NetworkPlayer::WaitFor(
        [&] {
            // The order is repeated with each attempt, as a single one may be refused or may not
            // be enough to win.
            mira->requests.SendBattleSelect(own, world::Strike, monster, 0, 0, false, false, mira->config);
            ends = mira->Receive<ActionFinishedEvent>();
        },
        [&] { return !ends.empty(); }));
    EXPECT_EQ(ends[0].Message, BattleFinishedDisplayReason::Win);
    mira->requests.SendExitBattle();
    mira->Finish();
    // The new login shows what has been saved, not just what the old session was told.
    mira.reset();
    mira.emplace(*server, "mira");
    mira->requests.SendEnterField(0);
    const PlayerStatusPacket status = mira->Receive<StatusEvent>().at(0).playerStatuses.at(0);
    EXPECT_EQ(status.jobLevel, 2);
    EXPECT_EQ(status.hitPoint, status.maxHitPoint); // a new level restores all hit points
}

TEST_F(BattleTest, RaidCallsHelpers) {
    Start(strong);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const engine::Vector3 lair{-14, 0.02f, -8};
    const std::int32_t boss = FindMonster(mira, lair, world::Cave);
    ASSERT_NE(boss, 0);
    FindMonster(tom, lair, world::Cave);
    std::int32_t puffling = 0;
    // The offer must be repeated because it doesn't survive the change of maps. The second one is
    // made on the map where Tom finds the Puffling.
    for (int offer = 0; offer < 2; ++offer) { // Tom's client discards the first offer when he changes maps
        tom.requests.SendAssistantApplicationReq(AssistantReqCode::Application);
        EXPECT_EQ(tom.Receive<AssistantApplicationEvent>().at(0).ResultCode, AssistanEventCode::Accepted);
        if (offer == 0)
            puffling = FindMonster(tom, lone);
    }
    // Keeps Tom busy, so that Mira's call for help comes while he can't follow it.
    tom.requests.SendTrySymbolBattle(puffling, false);
    Begin(tom);
    tom.heard.clear();
    mira.requests.SendTrySymbolBattle(boss, false);
    EXPECT_TRUE(mira.Receive<EnterBattleEvent>().at(0).characterIds.empty()); // the battle waits for helpers
    // The client isn't refused by the event without characters: this second event tells it to wait
    // for others.
    EXPECT_EQ(mira.Receive<MatchingStartEvent>().size(), 1u);
    mira.requests.SendAssistantRecruitmentReq(AssistantReqCode::Application);
    mira.Finish();
    EXPECT_TRUE(tom.Receive<AssistantMatchingEvent>().empty()); // Tom is in a battle himself
    // The call is still open when Tom becomes free, so he receives it now without offering his
    // help again.
    tom.requests.SendExitBattle();
    std::vector<AssistantMatchingEvent> calls;
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { calls = tom.Receive<AssistantMatchingEvent>(); }, [&] { return !calls.empty(); }));
    EXPECT_EQ(calls.at(0).RecruiterName, "mira");

    // The server moves the helper to the boss, and both players into the battle.
    EXPECT_TRUE(NetworkPlayer::WaitFor([&] { tom.Finish(); }, [&] { return !tom.Receive<ExitFieldEvent>().empty(); }));
    // The client must confirm the new map first. Only then can it be called into the battle there.
    tom.requests.SendEnterField(world::Cave);
    std::vector<EnterBattleEvent> begins;
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { begins = tom.Receive<EnterBattleEvent>(); }, [&] { return !begins.empty(); }));
    // The regulation is a set of flags, so the one for raids is tested on its own.
    EXPECT_TRUE(begins.at(0).battleRegulation & static_cast<int>(BattleRegulationFlag::RaidBattle));
    Begin(tom);
    // Both Mira, who started the raid, and Tom count as participants.
    EXPECT_EQ(tom.Receive<RaidInformationEvent>().back().JoinCount, 2);
}

// A battle keeps a free slot for a helper, even if a whole party is near the player who has called for help.
TEST_F(BattleTest, ReservesASlotForAHelper) {
    Start(strong);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom"), ada(*server, "ada"), lou(*server, "lou"),
        nils(*server, "nils");
    const engine::Vector3 lair{-14, 0.02f, -8};
    std::int32_t boss = FindMonster(mira, lair, world::Cave);
    // Each member enters the cave directly before the invitation, so Mira's latest events contain
    // the right arrival when `MakeParty` reads them. With Mira, the party has four players, enough
    // to fill a battle.
    for (FieldPlayer* const member : {&tom, &ada, &lou}) {
        FindMonster(*member, lair, world::Cave);
        MakeParty(mira, *member);
    }
    FindMonster(nils, lone);
    // Nils offers help before Mira asks for it, as her request looks for players who are
    // available. `boss` is captured by reference, since it is looked up again before the second
    // call.
    const auto call = [&] {
        nils.requests.SendAssistantApplicationReq(AssistantReqCode::Application);
        nils.Finish();
        mira.requests.SendTrySymbolBattle(boss, false);
        mira.requests.SendAssistantRecruitmentReq(AssistantReqCode::Application);
        mira.Finish();
    };
    // The type of the argument decides which event is awaited. If none arrives, ASSERT leaves just
    // this lambda, and `found` keeps its old value.
    const auto waitFor = [&]<class Event>(Event& found) {
        std::vector<Event> events;
        ASSERT_TRUE(NetworkPlayer::WaitFor([&] { events = nils.Receive<Event>(); }, [&] { return !events.empty(); }));
        found = events[0];
    };
    AssistantMatchingEvent news;
    AssistantTargetBattleFinishedEvent end;
    call();
    waitFor(news);
    // Mira leaves the map before the battle has begun. Nils, who has been called, must learn that
    // his target is gone, and must not be moved to the cave.
    mira.requests.SendReplaceField(world::Meadow, {}, 0);
    mira.Finish();
    waitFor(end);
    EXPECT_TRUE(nils.Receive<ExitFieldEvent>().empty());

    boss = FindMonster(mira, lair, world::Cave);
    // Nils offers his help again, because the first offer was used up by the battle that didn't
    // take place.
    call();
    ExitFieldEvent exit;
    waitFor(exit);
    nils.requests.SendEnterField(world::Cave);
    EnterBattleEvent begin;
    waitFor(begin);
    // Three members of the party stand beside Mira, and yet there is a place left for Nils.
    EXPECT_TRUE(begin.battleRegulation & static_cast<int>(BattleRegulationFlag::RaidBattle));
}

TEST_F(BattleTest, RaidContinuesWhenPlayersLeaveAndReturn) {
    Start(strong);
    FieldPlayer mira(*server, "mira"), tom(*server, "tom"), ada(*server, "ada");
    const engine::Vector3 lair{-14, 0.02f, -8};
    std::int32_t boss = 0;
    for (FieldPlayer* const player : {&mira, &tom, &ada}) {
        // All three find the same boss, so its ID from the last pass is valid for each of them.
        boss = FindMonster(*player, lair, world::Cave);
        player->requests.SendTrySymbolBattle(boss, false);
        player->Finish();
        player->heard.clear(); // these events aren't needed: the battle waits until all three have entered
    }
    const auto waitFor = [&]<class Event>(FieldPlayer& player, Event& found) {
        std::vector<Event> events;
        ASSERT_TRUE(NetworkPlayer::WaitFor([&] { events = player.Receive<Event>(); }, [&] { return !events.empty(); }));
        found = events[0];
    };
    EnterBattleEvent begin;
    for (FieldPlayer* const player : {&mira, &tom, &ada})
        waitFor(*player, begin);
    // One boss and three players with their partners: 1 + 3 * 2 = 7.
    EXPECT_EQ(begin.characterIds.size(), 7u);
    // Stops the fight while the clients enter one after the other, so that nobody is defeated and
    // the boss survives.
    pace = 0;
    EXPECT_EQ(Begin(mira).size(), 7u);
    // The order is boss, Mira, her partner, Tom, his partner, so Tom has index 3.
    const std::int32_t tomId = Begin(tom).at(3).objectId;

    // One player runs away, but stays on the map. Another client is still loading, and waits for all announced players.
    pace = 0.05;
    tom.requests.SendBattleSelect(tomId, world::Escape, 0, 0, 0, false, false, tom.config);
    ActionFinishedEvent end;
    waitFor(tom, end);
    // The time runs just long enough for the escape, and stops again before the others can decide
    // the battle.
    pace = 0;
    EXPECT_EQ(end.Message, BattleFinishedDisplayReason::Escape);
    tom.requests.SendExitBattle();
    EXPECT_EQ(tom.Receive<ExitBattleEvent>().size(), 1u);
    EXPECT_TRUE(tom.Receive<ExitFieldEvent>().empty());
    // Tom and his partner leave together, as far as Mira's client is concerned.
    EXPECT_EQ(mira.Receive<BattleLeavingEvent>().size(), 2u);
    // Ada's client was promised seven characters and waits for them. So it first gets all of them,
    // including Tom, and is then told that two have left.
    EXPECT_EQ(Begin(ada).size(), 7u);
    EXPECT_EQ(ada.Receive<BattleLeavingEvent>().size(), 2u);

    // A player who has lost the connection can join the same battle again.
    ada.client.Destroy();
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { mira.Finish(); }, [&] { return mira.Receive<BattleLeavingEvent>().size() == 2; }));
    // What the lost session heard must not be mixed up with the events after the new login.
    ada.heard.clear();
    ada.LogIn({server->GetHost()});
    EXPECT_EQ(FindMonster(ada, lair, world::Cave), boss);
    ada.requests.SendTrySymbolBattle(boss, false);
    waitFor(ada, begin);
    // Tom has escaped, so 1 + 2 * 2 = 5 remain.
    EXPECT_EQ(begin.characterIds.size(), 5u);
    EXPECT_EQ(Begin(ada).size(), 5u);

    pace = 0.05;
    for (FieldPlayer* const player : {&ada, &mira}) {
        // Index 0 is the boss and Mira follows at 1. Ada was at 5 before; after Tom has left and
        // she has joined again, she is at 3.
        const std::int32_t id = begin.characterIds[player == &mira ? 1 : 3];
        player->requests.SendBattleSelect(id, world::Strike, begin.characterIds[0], 0, 0, false, false, player->config);
        player->Finish();
    }
    for (FieldPlayer* const player : {&ada, &mira}) {
        waitFor(*player, end);
        EXPECT_EQ(end.Message, BattleFinishedDisplayReason::Win) << player->name;
        // The boss must be listed once for each winner, though players have left and joined during
        // the battle.
        EXPECT_EQ(std::ranges::count(end.enemyIds, world::OldQuartz), 1);
    }

    // Each participant has a raid of their own, which is rewarded once.
    const std::int64_t raid = mira.Receive<RaidAnnounceEvent>().at(0).RaidId;
    // Tom ran away, so he has no raid to claim a reward for.
    EXPECT_TRUE(tom.Receive<RaidAnnounceEvent>().empty());
    // Returns how many raids the server lists for Mira with this filter. It is asked again after
    // the reward has been claimed, to see the change.
    const auto count = [&](std::int32_t filter) {
        mira.requests.SendRaidRanking(0, 20, filter, 1);
        return mira.Receive<RaidRankingEvent>().at(0).RaidList.size();
    };
    EXPECT_EQ(count(0x8000), 1u);
    EXPECT_EQ(count(2), 0u); // no reward has been received yet
    using Response = RaidRewardEvent::RequestSuccess;
    // The same request is sent twice: the first one receives the reward, and the second one must
    // be rejected.
    for (const Response response : {Response::Success, Response::InvalidStatus}) {
        mira.requests.SendRaidReward(raid);
        EXPECT_EQ(mira.Receive<RaidRewardEvent>().at(0).Response, response);
    }
    // The claimed raid now appears under the filter that was empty before.
    EXPECT_EQ(count(2), 1u);
    ada.requests.SendRaidReward(raid); // the raid belongs to Mira
    EXPECT_EQ(ada.Receive<RaidRewardEvent>().at(0).Response, Response::NotFound);
}

TEST_F(BattleTest, DisconnectedPlayerReceivesRaidReward) {
    Start(strong);
    // The battle must not make progress before all three are in and Ada's ID is known.
    pace = 0;
    FieldPlayer mira(*server, "mira"), tom(*server, "tom"), ada(*server, "ada");
    for (FieldPlayer* const player : {&mira, &tom, &ada}) { // the battle starts once all players have entered
        player->requests.SendTrySymbolBattle(FindMonster(*player, {-14, 0.02f, -8}, world::Cave), false);
        player->Finish();
    }
    pace = 0.05;
    std::vector<EnterBattleEvent> begins;
    ASSERT_TRUE(NetworkPlayer::WaitFor([&] { begins = ada.Receive<EnterBattleEvent>(); },
                                       [&] { return !begins.empty() && !begins.back().characterIds.empty(); }));
    // The index is 1 + 2 * 2 = 5, as Ada joined last.
    const std::int32_t own = begins.back().characterIds.at(5); // after the monster and two players with partners
    Begin(mira);
    Begin(ada);
    ada.requests.SendBattleSelect(own, 0, begins.back().characterIds[0], 0, 0, false, false, ada.config);
    std::vector<ActionEvent> actions;
    // Ada must have taken part before she loses the connection. An action of her partner, whose ID
    // is one higher than hers, is enough for that.
    ASSERT_TRUE(NetworkPlayer::WaitFor(
        [&] { actions = mira.Receive<ActionEvent>(); },
        [&] {
            return std::ranges::any_of(actions, [&](const ActionEvent& action) { // whether the partner has acted
                return action.attackerId == own + 1 && action.actionResponse == ActionResponse::Success;
            });
        }));
    ada.client.Destroy();
    // Makes sure that the server has noticed the loss, so that the victory really happens without
    // Ada.
    ASSERT_TRUE(
        NetworkPlayer::WaitFor([&] { mira.Finish(); }, [&] { return !mira.Receive<BattleLeavingEvent>().empty(); }));
    ActionFinishedEvent end;
    Fight(mira, world::Strike, end);
    EXPECT_EQ(end.Message, BattleFinishedDisplayReason::Win);
    // The raid has been recorded for Ada while she was away, and she finds it after the next
    // login.
    ada.LogIn({server->GetHost()});
    ada.requests.SendRaidRanking(0, 20, 1, 1);
    EXPECT_EQ(ada.Receive<RaidRankingEvent>().at(0).RaidList.size(), 1u); // this raid has unclaimed rewards
}

// The battle ends immediately for a player who declines to be revived, though the other players may continue for a long
// time.
TEST(BattleEnd, ComesImmediatelyWhenRevivalIsDeclined) {
    TempFolder folder;
    // The test owns the world and calls it directly, so everything happens in one thread and in a
    // known order. Therefore the clock and the flags needn't be atomic.
    server::World world(folder / "characters.db", engine::Paths::GetData() + "/../world/assets");
    double time = 0;
    // Keyed by client, with a list per client, so that a second end for the same player would be
    // noticed as well.
    std::map<server::ClientId, std::vector<BattleFinishedDisplayReason>> ends;
    bool isAsked = false;
    int chests = 0; // number of chests that Mira's client has been notified of
    world.clock = [&] { return time; };
    // Takes the place of the network: the events are examined right away, and three kinds of them
    // are remembered.
    world.send = [&](server::ClientId client, const EventPacketBase& event) {
        if (const auto* const end = dynamic_cast<const ActionFinishedEvent*>(&event))
            ends[client].push_back(end->Message);
        // Once set, the flag stays set, whatever events follow.
        isAsked |= client == 1 && dynamic_cast<const ResurrectionChoicesEvent*>(&event) != nullptr;
        const auto* const entrant = dynamic_cast<const FieldEntrantEvent*>(&event);
        // Adds 1 for a chest and 0 for anything else. The pointer is null for other events, so it
        // is checked before it is used.
        chests += client == 1 && entrant && entrant->objectType == ObjectType::DropChest;
    };
    const server::Encounter encounter{
        .monsters = {world::OldQuartz, world::OldQuartz, world::OldQuartz, world::OldQuartz}};
    server::Battle battle(world, encounter, 0);
    std::vector<server::Player*> players;
    // Client 1 is Mira, client 2 is Tom. They join in this order, and `players` has them at the
    // indices 0 and 1.
    for (const std::int32_t client : {1, 2}) {
        const std::string name = client == 1 ? "mira" : "tom";
        world.store.AddCharacter(name, name, HumanAvatarPacket());
        const std::int32_t id = world.store.FindCharacter(name).value();
        server::Player& player = world.players.try_emplace(client, world, client, id).first->second;
        // The pointer is used after the second player has been added, so `world.players` must keep
        // its elements in place when it grows.
        players.push_back(&player);
        server::MakeWallet(player);
        player.Start();
        for (const std::int32_t character : {id, player.GetPartnerId()}) { // weakens Mira, so that only Tom can win
            PlayerStatusPacket status = player.Get(server::statusShelf, character);
            // Must be written before `Join`, so that the battle starts with these values. Mira and
            // her partner have 1 hit point each, while Tom and his partner have a million.
            status.baseStatus.life = status.hitPoint = status.maxHitPoint = client == 1 ? 1 : 1'000'000;
            // Tom alone is strong. His partner's power is 1, like that of Mira and her partner, so
            // the battle goes on until Tom himself strikes.
            status.baseStatus.power = client == 2 && character == id ? 1'000'000 : 1;
            player.Put(server::statusShelf, status, character);
        }
        battle.Join(player);
        // Stands for the message with which a client confirms that it has entered.
        battle.Acknowledge(player);
    }
    // Lets the player choose the strike in each step, moves the time on by 0.1 and updates the
    // battle. After 10,000 steps, a time of 1,000, it gives up, so that a battle without a
    // decision fails the test instead of blocking it.
    const auto fight = [&](const server::Player& player, const auto& isDone) {
        BattleSelectReq request;
        request.characterId = player.id;
        request.actionId = world::Strike;
        for (int step = 0; step < 10'000 && !isDone(); ++step) {
            battle.Select(player, request);
            time += 0.1;
            battle.Update();
        }
        ASSERT_TRUE(isDone());
    };
    // Tom isn't given any orders in this phase, so the monsters are still alive when Mira falls.
    fight(*players[0], [&] { return isAsked; });
    ResurrectionChoicesReplyReq reply;
    reply.Reply = ResurrectionChoicesReply::NoReviveHere;
    battle.Reply(*players[0], reply);
    // Checked without another `Update`: the reply itself must end the battle for Mira, while for
    // Tom it stays open.
    EXPECT_EQ(ends[1], std::vector{BattleFinishedDisplayReason::Lose});
    EXPECT_FALSE(battle.IsDecided());
    battle.Leave(players[0]->id);

    // Read after Mira has left, so any increase must come from Tom's victory.
    const std::int32_t gold = players[0]->Get(server::walletShelf).gold;
    fight(*players[1], [&] { return battle.IsDecided(); });
    EXPECT_EQ(ends[2], std::vector{BattleFinishedDisplayReason::Win});
    EXPECT_GT(players[0]->Get(server::walletShelf).gold, gold); // the player has received a share of the gold
    EXPECT_EQ(chests, 0);                                       // only announced once Mira enters a map
    // Entering a map is what announces the waiting chest, and it must be announced exactly once.
    players[0]->EnterField();
    EXPECT_EQ(chests, 1);
}

} // namespace
} // namespace game
