/*
 * Checks how players gather at a strong field enemy before the battle, and how others offer to be
 * called there from elsewhere. A test places its players, lets one touch the enemy and so become
 * the host, and then advances the server with Update, which is where calls go out and battles
 * begin. Messages are removed when they are read, so a check covers what has arrived since the
 * last read, and the order of reads matters as much as the order of touches.
 */
#include "core/const/ContentConstants.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/BattleRulesFixture.h"
#include "server/game/Parties.h"

namespace game {
namespace {

// The Quartz is too strong for one player, so others have some time to join.
class Helpers : public BattleRules {
protected:
    using Player = server::Player;

    // Players at the Quartz share this channel, so they meet each other there. Those who are put
    // elsewhere keep the channel that they had when they were added.
    static constexpr server::Channel hosts{SoloMode::Multi, 7};

    // The player leaves the field before the place and channel change and enters again afterwards,
    // so that entering already uses the new map, position and channel.
    Player& Put(const char* name, bool isAtQuartz = true) {
        Player& player = Add(name);
        player.LeaveField();
        server::Place place = player.GetPlace();
        place.mapId = isAtQuartz ? world::Cave : world::Meadow;
        place.position = engine::Vector3(isAtQuartz ? -15 : 0, 0, isAtQuartz ? -9 : 0);
        player.SetPlace(place);
        if (isAtQuartz)
            player.SetChannel(hosts);
        player.EnterField();
        return player;
    }
    // Finds the Quartz by type and level among the objects that the player was shown on entering.
    // The id is kept in the fixture, so a player without unread entrants touches the one found
    // last, or id 0 if none was found yet.
    void Touch(Player& player) {
        for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(player))
            if (entrant.objectType == ObjectType::FieldEnemy && entrant.Level == 14)
                _quartz = entrant.objectId;
        TrySymbolBattleReq request;
        request.fieldEnemyId = _quartz;
        Ask(player, request);
        // Left unread, it would be counted by the tests that expect exactly one EnterBattleEvent
        // for each player.
        Receive<EnterBattleEvent>(player); // the refusal, as the battle begins later
    }
    // No answer is checked here. Helpers hear of the call in a later Update, so a Cancel sent
    // before that stops it unnoticed.
    void Call(Player& player, AssistantReqCode code = AssistantReqCode::Application) {
        AssistantRecruitmentReq request;
        request.RecruitmentCode = code;
        Ask(player, request);
    }
    AssistanEventCode Offer(Player& player, AssistantReqCode code = AssistantReqCode::Application) {
        AssistantApplicationReq request;
        request.ApplicationCode = code;
        return Ask<AssistantApplicationEvent>(player, request).ResultCode;
    }
    // Uses up the calls that it finds: a second question without a new call gives false.
    bool IsCalled(const Player& player) { return !Receive<AssistantMatchingEvent>(player).empty(); }
    // Returns how many players are waiting, as the player was told last, or 0 if there is no news.
    std::int32_t CountWaiting(const Player& player, const Player& host) {
        const auto changes = Receive<MatchingChangedEvent>(player);
        if (changes.empty())
            return 0;
        EXPECT_EQ(changes.back().HostCharacterId, host.id);
        // Older changes are skipped. When Lou has joined and left, Mira has unread counts of 3 and
        // 2, and gets 2.
        return changes.back().currentPeople;
    }

private:
    std::int32_t _quartz = 0;
};

// A battle begins early once four players wait. Lou's place becomes free when he leaves, so Ada is
// the third and Ben the fourth.
TEST_F(Helpers, WaitingPlayersSeeWhoJoinsAndLeaves) {
    Player &mira = Put("mira"), &tom = Put("tom"), &lou = Put("lou"), &ada = Put("ada"), &ben = Put("ben");
    Touch(mira);
    Update(5);
    Touch(tom);
    const MatchingStartEvent start = Receive<MatchingStartEvent>(tom).at(0);
    EXPECT_EQ(start.currentPeople, 2);
    // The wait is 20 in all and runs from the host's touch, not from Tom's: 5 have passed, so 15
    // remain.
    EXPECT_EQ(start.remainingTime, 15);
    EXPECT_EQ(start.HostCharacterId, mira.id);
    EXPECT_EQ(CountWaiting(mira, mira), 2);
    Touch(lou);
    EXPECT_EQ(CountWaiting(tom, mira), 3);
    lou.LeaveField();
    for (const Player* const player : {&mira, &tom})
        EXPECT_EQ(CountWaiting(*player, mira), 2);
    EXPECT_EQ(Receive<MatchingResultEvent>(lou).at(0).result, MatchingResponseCode::FailureOutOfArea);
    Touch(ada);
    Update();
    EXPECT_TRUE(Receive<EnterBattleEvent>(mira).empty());
    Touch(ben); // the fourth
    Update();
    for (const Player* const player : {&mira, &tom, &ada, &ben})
        EXPECT_EQ(Receive<EnterBattleEvent>(*player).size(), 1u);
    EXPECT_TRUE(Receive<EnterBattleEvent>(lou).empty());
}

// Mira touches the Quartz first and is the host, so Tom's call has no effect although he waits
// with her.
TEST_F(Helpers, OnlyTheHostCallsForHelp) {
    Player &mira = Put("mira"), &tom = Put("tom"), &lou = Put("lou", false);
    EXPECT_EQ(Offer(lou), AssistanEventCode::Accepted);
    EXPECT_EQ(Offer(lou), AssistanEventCode::Failed) << "twice";
    Touch(mira);
    Touch(tom);
    Update();
    EXPECT_FALSE(IsCalled(lou));
    Call(tom);
    Update();
    EXPECT_FALSE(IsCalled(lou));
    // Both requests arrive before the next Update, so no helper hears of the withdrawn call.
    Call(mira);
    Call(mira, AssistantReqCode::Cancel);
    Update();
    EXPECT_FALSE(IsCalled(lou));
    Call(mira);
    Update();
    const auto calls = Receive<AssistantMatchingEvent>(lou);
    ASSERT_EQ(calls.size(), 1u);
    EXPECT_EQ(calls[0].MapGameId, world::Cave);
    EXPECT_EQ(calls[0].RecruiterName, "mira");
    // Mira's call still stands, but Lou's offer was used by the first message, so he isn't told
    // twice.
    Update();
    EXPECT_FALSE(IsCalled(lou)) << "again";
}

TEST_F(Helpers, PayATicketWhenTheyArrive) {
    ItemData& item = world.tables.masterItemData->records.emplace_back();
    item.id = ItemConstant::ITEM_QUEST_TICKET;
    item.flags = static_cast<int>(ItemFlag::StackEnabled);
    // The new record was appended at the end, so the table is put back in order by id.
    std::ranges::sort(world.tables.masterItemData->records, {}, &ItemData::id);
    constexpr std::int32_t helping = 99;
    MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
    mission.id = mission.questRewardId = helping;
    mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
    mission.missionCategory = MissionAchievementMissionCategory::ReceiveAssistant;
    mission.targetCount = 1;
    world.tables.masterQuestRewardData->records.emplace_back().id = helping;
    Player &mira = Put("mira"), &tom = Put("tom", false);
    // With a ticket in the item table, Tom needs to own one to offer help. The other tests have
    // not added that record, and offers succeed there without tickets.
    EXPECT_EQ(Offer(tom), AssistanEventCode::Failed);
    Give(tom, ItemConstant::ITEM_QUEST_TICKET, 2);
    EXPECT_EQ(Offer(tom), AssistanEventCode::Accepted);
    Touch(mira);
    Call(mira);
    for (int i = 0; i < 8; ++i)
        Update(1);
    // Being called costs nothing yet. The ticket is taken when Tom enters the host's field below.
    EXPECT_EQ(Count(tom)[ItemConstant::ITEM_QUEST_TICKET], 2);
    // Drops the news about the two tickets he was given, so that the count below covers the
    // payment alone.
    Receive<InventoryUpdateEvent>(tom);
    EnterFieldReq request;
    request.readyMapId = tom.GetPlace().mapId;
    Ask(tom, request);
    EXPECT_EQ(Count(tom)[ItemConstant::ITEM_QUEST_TICKET], 1);
    EXPECT_EQ(Receive<InventoryUpdateEvent>(tom).size(), 1u); // Tom's client shows what he has paid
    EXPECT_EQ(tom.GetOthers(), std::vector{&mira});
    EXPECT_EQ(CountWaiting(mira, mira), 2);
    // Longer than what is left of the wait, so the battle begins with two players instead of four.
    Update(20);
    for (const Player* const player : {&mira, &tom})
        EXPECT_EQ(Receive<EnterBattleEvent>(*player).size(), 1u);
    // The weekly mission needs one act of helping, so its reward can be collected now.
    InventoryUpdateReq reward;
    reward.tradeType = TradeType::QuestReward;
    reward.tradeId = helping;
    EXPECT_EQ(Ask<InventoryUpdateEvent>(tom, reward).responseCode, InventoryUpdateResponseCode::Success);
}

TEST_F(Helpers, CancelledOffersAndLonelyPlayersAreNotCalled) {
    Player &mira = Put("mira"), &tom = Put("tom", false), &lou = Put("lou", false);
    EXPECT_EQ(Offer(tom), AssistanEventCode::Accepted);
    EXPECT_EQ(Offer(tom, AssistantReqCode::Cancel), AssistanEventCode::Cancel);
    // A player in a solo channel can't offer help.
    lou.SetChannel({SoloMode::Solo, lou.id});
    EXPECT_EQ(Offer(lou), AssistanEventCode::Failed);
    Touch(mira);
    Call(mira);
    Update();
    EXPECT_FALSE(IsCalled(tom));
    EXPECT_FALSE(IsCalled(lou));
    EXPECT_EQ(Offer(tom), AssistanEventCode::Accepted);
    // Mira's call is still open, so an offer made after it is answered too.
    Update();
    EXPECT_TRUE(IsCalled(tom));
}

// A quest's battle, for example, can begin at any time.
TEST_F(Helpers, AreNotCalledByPlayersInAnotherBattle) {
    Player &mira = Put("mira"), &tom = Put("tom", false);
    EXPECT_EQ(Offer(tom), AssistanEventCode::Accepted);
    Touch(mira);
    Call(mira);
    // The other battle starts before any Update has handled the call, so the call has to be
    // dropped along with the wait.
    server::Encounter puffling;
    puffling.monsters = {world::Puffling};
    Start(puffling, {&mira});
    Update();
    EXPECT_EQ(Receive<MatchingResultEvent>(mira).size(), 1u); // she doesn't wait any longer
    EXPECT_FALSE(IsCalled(tom));
}

// Mira has offered help before she needed it herself.
TEST_F(Helpers, AreAsManyAsThereIsRoomFor) {
    Player &mira = Put("mira"), &tom = Put("tom");
    EXPECT_EQ(Offer(mira), AssistanEventCode::Accepted);
    std::vector<Player*> helpers;
    for (const char* const name : {"lou", "ada", "ben", "dora"}) {
        helpers.push_back(&Put(name, false));
        EXPECT_EQ(Offer(*helpers.back()), AssistanEventCode::Accepted);
    }
    Touch(mira);
    Touch(tom);
    Call(mira);
    Update();
    EXPECT_FALSE(IsCalled(mira));
    // Four can fight and Mira and Tom already wait, so 4 - 2 = 2 of the four helpers are called.
    EXPECT_EQ(std::ranges::count_if(helpers, [&](const Player* player) { return IsCalled(*player); }), 2);
}

// Mira's party is beside her when the battle begins. One of them stays outside, as a helper is on the way.
TEST_F(Helpers, KeepTheirPlaceInTheBattle) {
    Player &mira = Put("mira"), &nils = Put("nils", false);
    const std::vector<Player*> friends{&Put("tom"), &Put("lou"), &Put("ada")};
    EXPECT_EQ(Offer(nils), AssistanEventCode::Accepted);
    Touch(mira);
    Call(mira);
    server::parties.Join(world.store, 1, mira.id, {});
    for (const Player* const player : friends)
        server::parties.Join(world.store, 1, player->id, {});
    // One step more than the wait of 20. Nils never enters the field in that time, so he still
    // counts as on the way.
    for (int i = 0; i < 21; ++i)
        Update(1);
    EXPECT_EQ(Receive<EnterBattleEvent>(mira).size(), 1u);
    // Of four places, one is Mira's and one is kept for Nils, which leaves two for her three
    // friends.
    EXPECT_EQ(std::ranges::count_if(friends,
                                    [&](const Player* player) { return !Receive<EnterBattleEvent>(*player).empty(); }),
              2);
}

} // namespace
} // namespace game
