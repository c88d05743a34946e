/*
 * Tests how the group finder gathers players, asks them to confirm and sends them out. A test logs
 * players in and sends finder operations through Want. One Update is enough where a group is full,
 * otherwise Pass lets the waiting time run out. The outcome is read from the answer to a request,
 * from the events a player has received since the last look, or from whether the player is in an
 * activity. Reading takes the events away, so the order of the checks matters.
 */
#include "data/master/quest/MasterMissionAchievementData.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/GroupRulesFixture.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Parties.h"
#include "server/game/battle/Battles.h"

#include <tuple>

namespace game {
namespace {

// How players find each other for group contents.
class GroupMatching : public GroupRules {
protected:
    using Operation = GroupFinderOperationCode;
    using Result = GroupFinderMatchResult;
    using State = GroupFinderState;

    // Adds LanternWalk as records[0] and Picnic as records[1], an order that the roulette test
    // relies on. Neither costs tickets, so players can apply empty-handed. Two players are enough
    // and three are the maximum: a group of three is asked at once, a group of two after a wait.
    GroupMatching() {
        for (const std::int32_t id : {world::LanternWalk, world::Picnic}) {
            GroupFinderData content = MakeContent();
            content.id = id;
            content.needItemId = 0;
            content.minPlayerNum = 2;
            content.maxPlayerNum = 3;
            Add(content);
        }
    }

    Result Apply(Player& player, std::int32_t content = world::LanternWalk) {
        return Want(player, Operation::EntryGroupFinder, content);
    }
    // Consents to LanternWalk only. Tests with another content have to send FixGroup through Want.
    Result Agree(Player& player) { return Want(player, Operation::FixGroup, world::LanternWalk); }
    // Returns the last state that the player's client has received since the last call.
    State GetState(const Player& player) {
        // None is also the result if nothing has arrived, so a check for None can't tell a missing
        // event from a state that was reset.
        const auto events = Receive<GroupFinderEvent>(player);
        return events.empty() ? State::None : events.back().State;
    }
    // Is true from the last consent on, even before Arrive has been called for the player.
    static bool HasSetOut(const Player& player) { return server::IsInActivity(player); }
};

// Mira agrees, then Lou refuses. Mira's consent is void from then on, so Tom's later consent isn't
// enough until she has agreed a second time.
TEST_F(GroupMatching, EverybodyHasToAgreeAgainAfterARefusal) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    for (Player* const player : {&mira, &tom, &lou})
        EXPECT_EQ(Apply(*player), Result::ChangeWaitMatching);
    Update();
    EXPECT_EQ(GetState(mira), State::SelectionFixMember); // at once, as the group is complete
    EXPECT_EQ(Agree(mira), Result::AddMember);
    // This also takes Tom's events away, so that the one read after the map change must be the
    // repeated one.
    EXPECT_EQ(GetState(tom), State::SelectionFixMember);
    Arrive(tom); // a map change resets the client's state
    const GroupFinderEvent repeated = Receive<GroupFinderEvent>(tom).back();
    EXPECT_EQ(repeated.State, State::SelectionFixMember);
    EXPECT_EQ(repeated.Result, Result::AddMember);
    // The refusal breaks off the selection for the others, too. They go back to waiting and aren't
    // thrown out of the group.
    EXPECT_EQ(Want(lou, Operation::FixGroupCancel, world::LanternWalk), Result::CancelOwn);
    EXPECT_EQ(GetState(mira), State::WaitGroupMember);
    EXPECT_EQ(Apply(lou), Result::Failure) << "for a minute";
    // Mira and Tom are two of three now, so the selection starts after a wait and with the state
    // for an incomplete group.
    Pass(22);
    EXPECT_EQ(GetState(mira), State::MatchingLimitSelectionFixMember);
    Agree(tom);
    EXPECT_FALSE(HasSetOut(tom));
    Agree(mira);
    EXPECT_TRUE(HasSetOut(tom));
    EXPECT_TRUE(HasSetOut(mira));
    EXPECT_FALSE(HasSetOut(lou));
    // With the 22 seconds above, 62 seconds have passed since Lou's refusal, just more than the
    // minute for which applications fail.
    Pass(40);
    EXPECT_EQ(Apply(lou), Result::ChangeWaitMatching);
}

// Mira, Ada and Lou apply for LanternWalk, Tom for Picnic. Ben comes last and must neither become
// a fourth member of the full group nor disturb its selection.
TEST_F(GroupMatching, GroupsHaveOneContentAndALimitedSize) {
    std::vector<Player*> players;
    for (const char* const name : {"mira", "tom", "ada", "lou", "ben"})
        players.push_back(&LogIn(name));
    Apply(*players[0]);
    Apply(*players[1], world::Picnic);
    const auto countMembers = [&](const Player& player) { return Receive<GroupFinderEvent>(player).back().Member; };
    GroupFinderReq request;
    request.Operation = Operation::EntryGroupFinder;
    request.MstGroupFinderId = world::LanternWalk;
    // Ada (index 2) is the second member beside Mira, and Lou (index 3) is the third, so the index
    // equals the expected count. Tom at index 1 would raise it if contents were mixed.
    for (const std::size_t i : {2u, 3u})
        EXPECT_EQ(Ask<GroupFinderEvent>(*players[i], request).Member, static_cast<std::int32_t>(i));
    Update();
    const GroupFinderEvent selection = Receive<GroupFinderEvent>(*players[0]).back();
    EXPECT_EQ(selection.Member, 3);
    EXPECT_EQ(selection.MaxMember, 3);
    EXPECT_EQ(Ask<GroupFinderEvent>(*players[4], request).Member, 1) << "during the selection of the others";
    // Want builds a request of its own, so the cancellation below still names LanternWalk. The
    // changed ID takes effect with the application after it.
    request.MstGroupFinderId = world::Picnic;
    EXPECT_EQ(Want(*players[4], Operation::EntryCancel, world::LanternWalk), Result::CancelOwn);
    EXPECT_EQ(Ask<GroupFinderEvent>(*players[4], request).Member, 2);
    // Tom is told about Ben as well, without having asked.
    EXPECT_EQ(countMembers(*players[1]), 2);
}

// A single player stays below the minimum of two, so no amount of waiting leads to a selection.
// After 50 seconds alone, Mira still gets one only when Tom has joined.
TEST_F(GroupMatching, PlayersWaitUntilThereAreEnough) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Apply(mira);
    Pass(50);
    EXPECT_EQ(GetState(mira), State::WaitGroupMember);
    Arrive(mira); // a map change resets the client's state
    EXPECT_EQ(GetState(mira), State::WaitGroupMember);
    Apply(tom);
    Pass(22);
    EXPECT_EQ(GetState(mira), State::MatchingLimitSelectionFixMember);
}

// Lou comes while Mira and Tom are asked whether they start without a third player.
TEST_F(GroupMatching, SelectionIsClosedToOthers) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    Apply(mira);
    Apply(tom);
    Pass(22);
    EXPECT_EQ(GetState(mira), State::MatchingLimitSelectionFixMember);
    EXPECT_EQ(Apply(lou), Result::ChangeWaitMatching);
    // The group sets out with two of three places taken. Lou's application was accepted, but he
    // waits in another group.
    Agree(mira);
    Agree(tom);
    EXPECT_TRUE(HasSetOut(mira));
    EXPECT_FALSE(HasSetOut(lou));
}

// After a refusal, a player is left alone for a minute, even if a party member applies for a
// different content.
TEST_F(GroupMatching, PlayersWhoRefusedAreNotTakenAlong) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    Apply(tom);
    Apply(lou);
    Pass(22);
    EXPECT_EQ(Want(tom, Operation::FixGroupCancel, world::LanternWalk), Result::CancelOwn);
    // Joining with the same number makes Mira and Tom members of one party, so that her
    // application would normally invite him.
    for (const Player* const player : {&mira, &tom})
        server::parties.Join(world.store, 1, player->id, {});
    for (const bool isLater : {false, true}) {
        // The first round is 1 second after Tom's refusal, the second 62 seconds after it. Only
        // then is he invited.
        Pass(isLater ? 61 : 1);
        // Drops what earlier steps have sent to Tom, such as the end of the last invitation, so
        // that the count below covers just the new application.
        Receive<GroupFinderEvent>(tom);
        EXPECT_EQ(Apply(mira, world::Picnic), Result::ChangeWaitMatching);
        EXPECT_EQ(Receive<GroupFinderEvent>(tom).size(), isLater ? 1u : 0u);
        // Without the cancellation, the application in the second round would fail because Mira is
        // still registered.
        EXPECT_EQ(Want(mira, Operation::EntryCancel, world::Picnic), Result::CancelOwn);
    }
}

// Mira's partner has a level as well. With 4 for her and 9 for the partner she is refused, with 5
// and 1 she is accepted, so the partner counts neither for nor against her.
TEST_F(GroupMatching, LevelIsThatOfThePlayer) {
    world.tables.masterGroupFinderConditionData->records[0].elems[0].minLevel = 5;
    Player& mira = LogIn("mira");
    for (const auto& [own, partners, expected] :
         {std::tuple{4, 9, Result::ShortfallOfJobLevel}, {5, 1, Result::ChangeWaitMatching}}) {
        ChangeStatus(mira, mira.id, [&](PlayerStatusPacket& status) { status.jobLevel = own; });
        ChangeStatus(mira, mira.GetPartnerId(), [&](PlayerStatusPacket& status) { status.jobLevel = partners; });
        EXPECT_EQ(Apply(mira), expected);
    }
}

// The mission is fulfilled by a single application. Its reward can't be claimed before, which the
// first round of the loop checks.
TEST_F(GroupMatching, ApplyingCountsForMissions) {
    MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
    mission.id = mission.questRewardId = 99;
    mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
    mission.missionCategory = MissionAchievementMissionCategory::GroupFinderEntry;
    mission.targetCount = 1;
    world.tables.masterQuestRewardData->records.emplace_back().id = 99;
    // Sorting moves the rows of the fixture, too. After this, they have to be found by ID and not
    // by position.
    std::ranges::sort(world.tables.masterQuestRewardData->records, {}, &QuestRewardData::id);
    Player& mira = LogIn("mira");
    for (const bool hasApplied : {false, true}) {
        if (hasApplied)
            Apply(mira);
        InventoryUpdateReq request;
        request.tradeType = TradeType::QuestReward;
        request.tradeId = 99;
        EXPECT_EQ(Ask<InventoryUpdateEvent>(mira, request).responseCode == InventoryUpdateResponseCode::Success,
                  hasApplied);
    }
}

// Tom's battles block him twice: first he can't apply, and later his consent doesn't count.
TEST_F(GroupMatching, PlayersInABattleDoNotSetOut) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    const server::Encounter encounter{.monsters = {world::OldQuartz}};
    const auto fight = [&] {
        world.serviceStates.Get<server::Battles>().Start(world, encounter, 0).Join(tom);
        // The acknowledgement tells the server that Tom's client has loaded the battle.
        Ask(tom, EnterBattleAckReq());
    };
    Apply(mira);
    fight();
    EXPECT_EQ(Apply(tom), Result::Failure);
    Ask(tom, ExitBattleReq());
    EXPECT_EQ(Apply(tom), Result::ChangeWaitMatching);
    Pass(22);
    // The selection has already begun when Tom enters this battle, so both players can still
    // answer it.
    fight();
    Agree(tom);
    Agree(mira);
    EXPECT_FALSE(HasSetOut(mira));
    EXPECT_FALSE(HasSetOut(tom));
    // Entering the map makes the server repeat Mira's state, which shows that she has kept her
    // place in the queue.
    Arrive(mira);
    EXPECT_EQ(GetState(mira), State::WaitGroupMember); // without Tom
}

// Mira takes Tom along. Lou and Ada have joined alone.
TEST_F(GroupMatching, PartiesStayTogether) {
    // Four places are exactly enough for Lou, Ada and the party of two, so that the selection
    // starts with the next Update.
    for (GroupFinderData& content : world.tables.masterGroupFinderData->records)
        content.maxPlayerNum = 4;
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou"), &ada = LogIn("ada");
    for (const Player* const player : {&mira, &tom})
        server::parties.Join(world.store, 1, player->id, {});
    Apply(lou);
    Apply(ada);
    Apply(mira);
    // Mira gets no waiting state until Tom has answered the invitation.
    EXPECT_EQ(GetState(mira), State::None);
    EXPECT_EQ(Want(tom, Operation::EntryGroupFinderByParty, world::LanternWalk), Result::PartyJoinSuccess);
    EXPECT_EQ(GetState(mira), State::WaitFixPartyMember);
    Update();
    EXPECT_EQ(GetState(lou), State::SelectionFixMember);
    EXPECT_EQ(Want(lou, Operation::FixGroupCancel, world::LanternWalk), Result::CancelOwn);
    EXPECT_EQ(GetState(tom), State::WaitFixPartyMember); // only Lou has left
    // Unlike Lou's refusal, Tom's departure takes Mira along, and Ada remains as the only member.
    EXPECT_EQ(Want(tom, Operation::EntryCancel, world::LanternWalk), Result::CancelOwn);
    const auto ends = Receive<GroupFinderEvent>(mira);
    EXPECT_EQ(ends.back().Result, Result::CancelParty); // with Tom
    EXPECT_EQ(Receive<GroupFinderEvent>(ada).back().Member, 1);

    // Mira can't ask Tom again at once, and goes alone.
    EXPECT_EQ(Apply(mira), Result::ChangeWaitMatching);
    EXPECT_EQ(Receive<GroupFinderEvent>(ada).back().Member, 2);
    EXPECT_TRUE(Receive<GroupFinderEvent>(tom).empty());
}

// The party has four members for three places. As soon as Ada is offline, the other three fit, so
// just the members who are online count.
TEST_F(GroupMatching, PartiesMayBeTooLarge) {
    std::vector<Player*> players;
    for (const char* const name : {"mira", "tom", "lou", "ada"}) {
        players.push_back(&LogIn(name));
        server::parties.Join(world.store, 1, players.back()->id, {});
    }
    EXPECT_EQ(Apply(*players[0]), Result::OutOfPartyMemberCount);
    LogOut(*players[3]);
    EXPECT_EQ(Apply(*players[0]), Result::ChangeWaitMatching);
}

// The roulette may choose between a content for two players and one for three.
TEST_F(GroupMatching, RouletteChoosesAContentWithRoomForAll) {
    // LanternWalk is now too small for a group of three, and the changed map of Picnic reveals
    // which content was chosen.
    world.tables.masterGroupFinderData->records[0].maxPlayerNum = 2;
    world.tables.masterGroupFinderData->records[1].mapId = world::PicnicMeadow;
    GroupFinderData roulette = MakeContent();
    roulette.id = world::Surprise;
    roulette.needItemId = 0;
    roulette.minPlayerNum = roulette.maxPlayerNum = 3;
    roulette.contentCategory = GroupFinderContentCategory::Roulette;
    Add(roulette);
    GroupFinderRouletteData& choices = world.tables.masterGroupFinderRouletteData->records.emplace_back();
    choices.id = world::Surprise;
    choices.rouletteContentIds = {world::LanternWalk, world::Picnic};
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    // If both contents were equally likely, ten rounds without a wrong choice would happen by
    // chance only once in 1024 runs.
    for (int time = 0; time < 10; ++time) {
        for (Player* const player : {&mira, &tom, &lou})
            EXPECT_EQ(Apply(*player, world::Surprise), Result::ChangeWaitMatching);
        Update();
        for (Player* const player : {&mira, &tom, &lou})
            Want(*player, Operation::FixGroup, world::Surprise);
        for (Player* const player : {&mira, &tom, &lou}) {
            Arrive(*player);
            EXPECT_EQ(player->GetPlace().mapId, world::PicnicMeadow);
            // Sends the player back from the group's map, so that the next round can begin with a
            // new application.
            Want(*player, Operation::ReplaceTemporarySavePosition, world::Picnic);
            Arrive(*player);
        }
        Update();
    }
}

} // namespace
} // namespace game
