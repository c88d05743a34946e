/*
 * Runs a game server with three connected players and checks the rules of guild membership, roles,
 * recruitment, contributions, the hall and succession. The fixture starts the server on a
 * temporary folder and has Mira found a guild, so each test begins from that state. Requests go
 * out through a player's `requests`, and the answers are collected by event type with Receive. A
 * Finish call separates one player's request from another player's request that builds on it.
 * Within a test the steps depend on their order, since guild, wallets and clock carry over from
 * one check to the next.
 */
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/player/SaveData.h"
#include "net/GameServerFixture.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "server/game/Inventory.h"
#include "server/storage/Database.h"
#include "world/tables/Ids.h"

#include <atomic>
#include <map>

namespace game {
namespace {

// Connects three players, of whom Mira has founded a guild.
class GuildLife : public testing::Test {
protected:
    // The guild's ID is read back from Mira's own list, so the tests don't depend on how the
    // server numbers guilds.
    GuildLife() {
        Restart();
        players["mira"]->requests.SendBondCreate("The Lake");
        players["mira"]->requests.SendBondMyList();
        lake = players["mira"]->Receive<BondMyListEvent>().at(0).BondList.at(0).BondID;
    }

    // Starts a new server on the same folder and connects everyone again, so only what was stored
    // survives. The players go first because they were built on a reference to the old server. The
    // clock keeps its value.
    void Restart() {
        players.clear();
        server.reset();
        server::GameServerOptions options;
        // The server gets its time from the fixture, so a test can let a waiting period pass at
        // once by raising `time`.
        options.clock = [this] { return time.load(); };
        options.addRows = [](MasterDatas& tables) {
            // Each row holds the gold needed to leave that level, counted from the level's start
            // and not from the guild's founding. GoldRaisesTheGuildLevel relies on both rows.
            tables.masterBondLevelupData->records = {{{1}, 100}, {{2}, 1'000'000}};
        };
        server.emplace(folder, options);
        for (const char* const name : {"mira", "tom", "ann"}) {
            players[name] = std::make_unique<FieldPlayer>(*server, name);
            ids[name] = players[name]->Enter();
        }
    }

    // Returns the server's response to the requests that `ask` sends.
    template <class Event, class Result, class Ask>
    std::vector<Result> Answers(const char* name, Result Event::*result, Ask ask) {
        FieldPlayer& player = *players[name];
        // Discards events of this type that are still waiting, so that an answer to an earlier
        // request isn't taken for one to `ask`.
        player.Receive<Event>();
        ask(player.requests);
        std::vector<Result> results;
        for (const Event& event : player.Receive<Event>())
            results.push_back(event.*result);
        // One entry per event, in order of arrival. It is empty if nothing came, in which case the
        // callers' at(0) throws and the test fails.
        return results;
    }

    // The order of these members matters: they are destroyed from the last to the first, so the
    // players go before their server, and the server before the clock and the folder it uses.
    TempFolder folder;
    std::atomic<double> time = 1000; // seconds
    std::optional<RunningServer> server;
    std::map<std::string, std::unique_ptr<FieldPlayer>> players;
    std::map<std::string, std::int32_t> ids;
    std::int32_t lake = 0;
};

TEST_F(GuildLife, InvitesOnlyPlayersWhoCanJoin) {
    using Invited = BondInviteResponseEvent::BondInviteResponseResult;
    using Answered = BondConfirmEvent::BondConfirmResult;
    const auto invite = [this](const char* who, const char* whom) {
        // A null name sends the ID 1 in place of one of the three players, for an invitation to
        // somebody who isn't connected.
        return Answers(who, &BondInviteResponseEvent::result,
                       [&](auto& requests) { requests.SendBondInvite(whom ? ids[whom] : 1, lake); })
            .at(0);
    };
    const auto answer = [this](const char* who, bool join) {
        return Answers(who, &BondConfirmEvent::result, [&](auto& requests) { requests.SendBondConfirm(lake, join); })
            .at(0);
    };
    EXPECT_EQ(answer("tom", true), Answered::SERVER_BUSY); // Tom has no invitation
    EXPECT_EQ(invite("tom", "ann"), Invited::ERROR_NOT_AFFILIATION);
    EXPECT_EQ(invite("mira", nullptr), Invited::ERROR_NOT_CONNECT);
    EXPECT_EQ(invite("mira", "mira"), Invited::ERROR_TARGET_AFFILIATE);
    EXPECT_EQ(invite("mira", "tom"), Invited::SUCCESS);
    // The invited player is told in an event of its own, apart from the answer that the inviter
    // gets.
    EXPECT_EQ(players["tom"]->Receive<BondInviteEvent>().at(0).BondName, "The Lake");
    // A refusal uses up the invitation, so accepting right afterwards fails as if there had never
    // been one.
    EXPECT_EQ(answer("tom", false), Answered::CANCEL);
    EXPECT_EQ(answer("tom", true), Answered::SERVER_BUSY);        // Tom has already refused
    EXPECT_EQ(invite("mira", "tom"), Invited::ERROR_NOT_CONNECT); // too soon after Tom's refusal
    // Moves the clock from 1000 to 1030 seconds, which is enough for Tom to be invited again.
    time += 30;
    EXPECT_EQ(invite("mira", "tom"), Invited::SUCCESS);
    EXPECT_EQ(answer("tom", true), Answered::SUCCESS);
    EXPECT_EQ(players["tom"]->Receive<BondGetActiveEvent>().at(0).BondID, lake);
    EXPECT_EQ(players["mira"]->Receive<BondTalkEvent>().back().Talks.at(0).NotifyType, BondNotifyType::JOIN);
    // As a member, Tom now fails for want of leadership. Before he joined, the same request failed
    // because he didn't belong to the guild.
    EXPECT_EQ(invite("tom", "ann"), Invited::ERROR_NOT_LEADER);

    for (const char* const name : {"Bells", "Oaks", "Pines"})
        players["ann"]->requests.SendBondCreate(name);
    // Ann's three guilds must exist before Mira's invitation is judged, and the two players send
    // over different connections.
    players["ann"]->Finish();
    EXPECT_EQ(invite("mira", "ann"), Invited::ERROR_TARGET_BOND_LIMIT);
}

TEST_F(GuildLife, LeadersCannotBeAppointedTwice) {
    using enum BondModifyRoleEvent::BondModifyRoleResult;
    // The request names only the player and the guild, not the wanted role. Whether it appoints or
    // dismisses depends on what the sender last saw, as the checks below show.
    const auto change = [this](const char* who, const char* whom) {
        return Answers(who, &BondModifyRoleEvent::result,
                       [&](auto& requests) { requests.SendBondModifyRole(ids[whom], lake); })
            .at(0);
    };
    for (const char* const name : {"tom", "ann"}) {
        players["mira"]->requests.SendBondInvite(ids[name], lake);
        players["mira"]->Finish();
        players[name]->requests.SendBondConfirm(lake, true);
        players[name]->Finish();
    }
    EXPECT_EQ(change("mira", "tom"), LEADER_APPOINTED);
    for (const char* const name : {"mira", "tom"}) { // both load the member list, in which Ann isn't a leader yet
        players[name]->requests.SendBondDetail(lake);
        players[name]->Finish();
    }
    EXPECT_EQ(change("mira", "ann"), LEADER_APPOINTED);
    // Tom's list still shows Ann as a plain member, so his request means an appointment and
    // mustn't undo Mira's. Once he has this answer, the same request dismisses her.
    EXPECT_EQ(change("tom", "ann"), LEADER_APPOINTED);
    EXPECT_EQ(players["ann"]->Receive<BondGetActiveEvent>().back().Role, BondRoleCategory::BOND_LEADER);
    EXPECT_EQ(change("tom", "ann"), LEADER_DISMISSED);
    EXPECT_EQ(change("tom", "mira"), LEADER_DISMISSED); // the founder can be dismissed, too
    // The dismissal takes effect at once: Mira founded the guild, yet she may no longer remodel
    // its hall.
    players["mira"]->requests.SendBondHideoutStartHideoutRemodel();
    EXPECT_EQ(players["mira"]->Receive<BondHideoutEvent>().back().Result, BondHideoutResult::NotEnablePermission);
}

TEST_F(GuildLife, RecruitsMembersOnTheNoticeBoard) {
    using enum BondRecruitmentResult;
    const auto recruit = [this](const char* who, std::initializer_list<BondRecruitmentType> types) {
        // All requests go out before any answer is read, and comparing whole vectors checks the
        // number and order of the answers as well.
        return Answers(who, &BondRecruitmentEvent::Result, [&](auto& requests) {
            for (const BondRecruitmentType type : types)
                requests.SendBondRecruitment(lake, type, "We <b>swim</b>.");
        });
    };
    using Type = BondRecruitmentType;
    EXPECT_EQ(recruit("tom", {Type::NewWanted, Type::Reference}), (std::vector{NoRight, NoRight}));
    // Looking at the notice works before there is one, but changing its message doesn't. The first
    // NewWanted posts it, and the second finds it already there.
    EXPECT_EQ(recruit("mira", {Type::Reference, Type::ChangeMessage, Type::NewWanted, Type::NewWanted}),
              (std::vector{Success, NotRecruited, Success, AlreadyRecruited}));

    // The notice must come from storage now, since the new server shares only the folder with the
    // old one.
    Restart();
    players["tom"]->requests.SendBondRecruitmentReference();
    const auto board = players["tom"]->Receive<BondRecruitmentReferenceEvent>().at(0).Params;
    // Stops the test here if the board is empty, as the lines below index its first entry.
    ASSERT_EQ(board.size(), 1u);
    EXPECT_EQ(board[0].BondName, "The Lake");
    EXPECT_EQ(board[0].Message, "We <b>swim</b>.");
    const auto apply = [this](auto& requests) { requests.SendBondApplication(lake, "Me, too!"); };
    using Applied = BondApplicationResult;
    EXPECT_EQ(Answers("tom", &BondApplicationEvent::Result, apply), std::vector{Applied::Success});
    EXPECT_EQ(Answers("tom", &BondApplicationEvent::Result, apply), std::vector{Applied::AlreadyResult});
    EXPECT_EQ(Answers("mira", &BondApplicationEvent::Result, apply), std::vector{Applied::AlreadyBelong});
    // The first Cancel takes the notice down, so the second finds none, and Ann can no longer
    // apply.
    EXPECT_EQ(recruit("mira", {Type::Cancel, Type::Cancel}), (std::vector{Success, NotRecruited}));
    EXPECT_EQ(Answers("ann", &BondApplicationEvent::Result, apply), std::vector{Applied::NotRecruited});
}

TEST_F(GuildLife, GoldRaisesTheGuildLevel) {
    using enum BondContributionEvent::BondLevelUpResult;
    FieldPlayer& mira = *players["mira"];
    const auto give = [&](std::int32_t gold) {
        mira.requests.SendBondLevelUpReq(gold);
        return mira.Receive<BondContributionEvent>().at(0);
    };
    // A negative amount is refused and must not change the wallet: the 900 gold left below is the
    // initial 1000 less the 100 taken.
    EXPECT_EQ(give(-50).Result, SERVER_BUSY);
    const BondContributionEvent given = give(1000); // takes only the 100 gold needed for the next level
    EXPECT_EQ(given.Result, SUCCESS);
    EXPECT_EQ(given.nextBond.TotalContribution, 100);
    EXPECT_EQ(given.nextBond.BondLevel, 2);
    // Compares the limits before and after, because the fixture doesn't set the member limits
    // itself.
    EXPECT_GT(given.nextBond.MemberMax, given.prevBond.MemberMax);
    EXPECT_EQ(give(901).Result, SERVER_BUSY); // Mira has 900 gold left
    EXPECT_EQ(give(900).Result, SUCCESS);
    mira.requests.SendBondContributionReq(lake);
    // Level 2 needs 1,000,000 gold and has received 900. The 100 spent on level 1 don't count, or
    // the result would be 999,000.
    EXPECT_EQ(mira.Receive<BondContributionInfoEvent>().at(0).needNextZell, 999'100);
    players["tom"]->requests.SendBondContributionReq(lake);
    EXPECT_FALSE(players["tom"]->Receive<BondContributionInfoEvent>().at(0).Result);
    players["tom"]->requests.SendBondLevelUpReq(1);
    EXPECT_EQ(players["tom"]->Receive<BondContributionEvent>().at(0).Result, ERROR_NOT_FOUND);
}

// Covers applications, roles, the furniture of the guild's hall, and the end of the guild when the last member leaves.
TEST_F(GuildLife, CanFurnishItsHallAndBeDissolved) {
    FieldPlayer &mira = *players["mira"], &tom = *players["tom"], &ann = *players["ann"];
    mira.requests.SendBondRecruitment(lake, BondRecruitmentType::NewWanted, "We swim.");
    mira.Finish();
    for (const char* const name : {"tom", "ann"}) {
        players[name]->requests.SendBondApplication(lake, "");
        players[name]->Finish();
    }
    const auto approve = [&](const char* who, const char* whom) {
        return Answers(who, &BondApplicationApprovalEvent::Result,
                       [&](auto& requests) { requests.SendBondApplicationApproval(lake, ids[whom], true); })
            .at(0);
    };
    EXPECT_EQ(approve("mira", "tom"), BondApplicationResult::Success);
    EXPECT_EQ(approve("tom", "ann"), BondApplicationResult::Busy); // Tom isn't a leader yet
    EXPECT_EQ(approve("mira", "ann"), BondApplicationResult::Success);
    // Tom needs this role further down, where his attempt to make the hearth must fail for lack of
    // materials and not of permission.
    mira.requests.SendBondModifyRole(ids["tom"], lake);
    mira.Finish();

    // All members contribute the materials for the hearth. Only members who may remodel the hall can have it made.
    std::int64_t uniqueId = 900'001;
    // Writes a stack straight into the bag records that the running server uses. Each stack gets a
    // new unique ID, so that none replaces another.
    const auto put = [&](const char* name, std::int32_t item, std::int32_t count) {
        ItemDataPacketParameter stack;
        stack.itemUniqueId = uniqueId++;
        stack.itemId = item;
        stack.itemStack = count;
        server::Store(folder / "characters.db").Put(server::bagShelf, ids[name], stack.itemUniqueId, stack);
    };
    put("tom", world::OakTwig, 10);
    put("ann", world::BlueCrystal, 3);
    // Unlike Answers, this reads the results of requests already sent. Events without mission
    // entries are left out, so the expected vectors don't list them.
    const auto hear = [](FieldPlayer& player) {
        std::vector<BondHideoutResult> results;
        for (const BondHideoutEvent& event : player.Receive<BondHideoutEvent>())
            if (!event.MissionParamList.empty())
                results.push_back(event.Result);
        return results;
    };
    using enum BondHideoutResult;
    // Item 0 stands for gold, of which the hearth takes 500. An offer of 501 is rejected whole and
    // not cut down, 500 fills the need, and 1 more is too much.
    for (const std::int32_t gold : {501, 500, 1})
        mira.requests.SendBondHideoutCreateFurnitureCost(world::HallHearth, 0, gold);
    EXPECT_EQ(hear(mira), (std::vector{MaxCount, Success, MaxCount}));
    EXPECT_EQ(server::Store(folder / "characters.db").Get(server::walletShelf, ids["mira"]).gold, 500);
    // Contributions add up: 4 and 6 use all 10 of Tom's twigs, while -1 fails. The crystals are
    // still missing, so the hearth can't be made yet.
    for (const std::int32_t twigs : {-1, 4, 6})
        tom.requests.SendBondHideoutCreateFurnitureCost(world::HallHearth, world::OakTwig, twigs);
    tom.requests.SendBondHideoutCreateHideoutFurniture(world::HallHearth); // Tom is a leader, too
    EXPECT_EQ(hear(tom), (std::vector{Failure, Success, Success, NotHaveCost}));
    mira.requests.SendBondHideoutCreateHideoutFurniture(world::HallHearth);
    EXPECT_EQ(hear(mira), std::vector{NotHaveCost});
    // Ann's 2 crystals complete the materials. As a plain member she may contribute, but not start
    // remodelling.
    ann.requests.SendBondHideoutCreateFurnitureCost(world::HallHearth, world::BlueCrystal, 2);
    ann.requests.SendBondHideoutStartHideoutRemodel();
    EXPECT_EQ(hear(ann), (std::vector{Success, NotEnablePermission}));
    // The hearth can be made once; the second request gets MaxCount.
    for (int time = 0; time < 2; ++time)
        mira.requests.SendBondHideoutCreateHideoutFurniture(world::HallHearth);
    mira.requests.SendBondHideoutStartHideoutRemodel();
    EXPECT_EQ(hear(mira), (std::vector{Success, MaxCount, Success}));

    // Counts a shelf's records for this guild in the database file itself. A record belongs to it
    // if the guild is the owner, or if the owner is 0 and the record's number is the guild's ID.
    const auto count = [this](const char* shelf) {
        const server::Database database(folder / "characters.db", "");
        server::Statement statement(
            database, "SELECT count(*) FROM records WHERE shelf = ? AND (owner = ? OR owner = 0 AND number = ?)");
        statement.BindText(1, shelf).BindInt(2, lake).BindInt(3, lake).Next();
        return statement.GetInt(0);
    };
    // Shows that the hall has records before the guild ends, so that the zero counts below mean
    // they were removed. The sum leaves open how they are split between the two shelves.
    EXPECT_EQ(count("hall pieces") + count("hall style"), 2);
    for (const char* const name : {"mira", "ann", "tom"}) {
        // Checked before each departure, so the guild must outlast the first two and vanish only
        // with the third.
        EXPECT_EQ(count("guild"), 1);
        players[name]->requests.SendBondLeave(lake);
        players[name]->Finish();
    }
    for (const char* const shelf : {"guild", "guild members", "recruitment", "hall pieces", "hall style", "hideout"})
        EXPECT_EQ(count(shelf), 0) << shelf;
}

TEST_F(GuildLife, LeadershipPassesToAnOnlineMember) {
    FieldPlayer &mira = *players["mira"], &ann = *players["ann"];
    mira.requests.SendBondRecruitment(lake, BondRecruitmentType::NewWanted, "We swim.");
    mira.Finish();
    // Each player is approved before the next applies, which makes Tom the longer-standing member.
    for (const char* const name : {"tom", "ann"}) {
        players[name]->requests.SendBondApplication(lake, "");
        players[name]->Finish();
        mira.requests.SendBondApplicationApproval(lake, ids[name], true);
        mira.Finish();
    }
    players["tom"]->client.Destroy(); // Tom joined first, but is offline
    players["tom"].reset();
    // Waits until Mira hears that Tom has left the field. If she left the guild sooner, the server
    // might still count him as online.
    ASSERT_TRUE(
        NetworkPlayer::WaitFor([&] { mira.Finish(); }, [&] { return !mira.Receive<FieldLeavingEvent>().empty(); }));
    mira.requests.SendBondLeave(lake);
    mira.Finish();
    EXPECT_EQ(ann.Receive<BondGetActiveEvent>().back().Role, BondRoleCategory::BOND_LEADER);
}

// The client replaces its story progress with that from the server, so the server must not send any progress while the
// player walks.
TEST_F(GuildLife, HallChangesSendNoStoryProgress) {
    FieldPlayer &mira = *players["mira"], &tom = *players["tom"];
    SaveData progress;
    // Taking the login event here also empties the queue, so the later check for no progress sees
    // only what was sent since.
    progress.FromPacket(tom.Receive<StoryProgressEvent>().at(0).storyProgress); // received at login
    mira.requests.SendBondRecruitment(lake, BondRecruitmentType::NewWanted, "We swim.");
    mira.Finish();
    tom.requests.SendBondApplication(lake, "");
    tom.Finish();
    mira.requests.SendBondApplicationApproval(lake, ids["tom"], true);
    mira.Finish();
    // The packets build on the copy from before Tom joined: the first reports quest 5, the second
    // quests 5 and 6.
    for (const std::int32_t quest : {5, 6}) {
        progress.SetQuestComplete(quest, true);
        tom.requests.SendStoryProgressUpdate(progress.ToStoryProgressPacket());
    }
    EXPECT_TRUE(tom.Receive<StoryProgressEvent>().empty());
    // Entering a field is when the server may send progress. It must combine the quests Tom
    // reported with the hall flag.
    tom.requests.SendEnterField(122);
    progress.FromPacket(tom.Receive<StoryProgressEvent>().at(0).storyProgress);
    EXPECT_TRUE(progress.IsQuestComplete(5) && progress.IsQuestComplete(6));
    EXPECT_TRUE(progress.IsGlobalFlag(world::HasHall));
}

} // namespace
} // namespace game
