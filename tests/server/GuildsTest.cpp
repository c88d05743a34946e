/*
 * Runs a real server with two connected players, Mira and Tom, and checks guilds from founding to
 * leaving, including what survives a restart. Players send with requests and read the answers with
 * Receive; the two connections are independent, so a test calls Finish on one of them before it
 * relies on its effects in the other. Restart replaces the server but keeps its folder, so
 * whatever is still there afterwards was saved. Some tests open the database in that folder
 * themselves, to set points or missions that would take long to earn and to read exact balances.
 * BecomeMembers has to run before lake, miraId and tomId are used, unless a test sets them itself.
 */
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/GameServerFixture.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Inventory.h"

namespace game {
namespace {

// Starts a server on an empty folder for every test and connects both players, who enter the same
// map but belong to no guild.
class Guilds : public testing::Test {
protected:
    Guilds() { Restart(); }

    // The players are disconnected first, then the server is destroyed, and only then does a new
    // one open the same folder. A test that sets hasClock has to call this again, because the
    // clock is chosen when the server starts. The ids of the fixture stay valid.
    void Restart() {
        for (auto* player : {&mira, &tom})
            player->reset();
        server.reset();
        server::GameServerOptions options;
        if (hasClock)
            options.clock = [this] { return time.load(); };
        options.addRows = [](MasterDatas& tables) {
            // Level 1 needs 100 gold and level 2 another 200, which makes level 3 the highest.
            tables.masterBondLevelupData->records = {{{1}, 100}, {{2}, 200}};
            AddHideout(tables);
        };
        server.emplace(folder, options);
        for (auto& [player, name] : {std::pair(&mira, "mira"), std::pair(&tom, "tom")}) {
            player->emplace(*server, name);
            (*player)->requests.SendEnterField(121);
        }
    }

    // Adds a support, a mission and an exchange, each for the guild (1) and for individual members (2).
    static void AddHideout(MasterDatas& tables) {
        MasterBondHideoutData& hideout = *tables.masterBondHideoutData;
        // 100 points of experience lead to level 2. It needs 0 for a next one, as it is the last.
        hideout.masterBondHideoutLevelData.records = {{{1}, 100}, {{2}, 0}};
        for (const std::int32_t id : {1, 2}) {
            // The id is also the type, 1 for the guild and 2 for a member. One unit is 60 minutes
            // for 10 points, and two units are the most; 7 is the buff that a test finds again
            // after a restart.
            hideout.masterBondHideoutSupportData.records.push_back({{id},
                                                                    static_cast<BondHideoutSupportType>(id),
                                                                    id,
                                                                    /*costs*/ 10,
                                                                    10,
                                                                    /*minutes*/ 60,
                                                                    120,
                                                                    {{1, 1, 7}}});
            hideout.masterBondHideoutMissionData.records.push_back({{id},
                                                                    static_cast<BondHideoutMissionType>(id),
                                                                    BondHideoutMissionGroupType::ItemSynthesis,
                                                                    0,
                                                                    id,
                                                                    {{.needLevel = 1, .rewardBondHideoutPoint = 5}}});
        }
        for (const std::int32_t id : {1, 2}) {
            QuestRewardData& reward = tables.masterQuestRewardData->records.emplace_back();
            reward.id = id;
            reward.rewardGold = 70;
        }
        // The first exchange costs 20 points of the guild and gives 100 of experience, just enough
        // for the last hideout level. The second costs a member 20 of their own points.
        hideout.masterBondHideoutPointExchangeData.records = {
            {{1}, BondHideoutPointExchangeType::Group, 0, 1, 0, 100, 20, 0},
            {{2}, BondHideoutPointExchangeType::Personal, 0, 2, 0, 0, 0, 20},
            {{3}, BondHideoutPointExchangeType::Group, 0, 0, 120, 0, 10, 0}}; // contribution, which has two levels left
    }

    // Mira founds a guild that Tom joins.
    void BecomeMembers() {
        mira->requests.SendBondCreate("The Lake");
        lake = GetGuilds(*mira).BondList.at(0).BondID;
        mira->requests.SendAutoBondModeChange(lake, AutoBondModeChangeType::AutoInviteOn);
        // Tom's request may only arrive once the guild exists and lets players in by itself;
        // otherwise nothing could be suggested to him.
        mira->Finish();
        tom->requests.SendAutoBondApplication();
        // The application just gets Tom a suggestion, and this confirmation makes him a member. It
        // can name the lake because no other guild exists.
        tom->requests.SendBondConfirm(lake, true);
        tom->Finish();
        mira->requests.SendBondDetail(lake);
        const BondDetailEvent detail = mira->Receive<BondDetailEvent>().at(0);
        // The ids are given out by the server, so they are taken from the member list, by name.
        for (const BondMemberParameter& member : detail.MemberList)
            (member.Name == "mira" ? miraId : tomId) = member.PlayerID;
        // Drops the events of the founding, so that a test which reads its first event gets one
        // that it caused.
        Forget();
    }
    // Finish comes before clear, so that events still on their way arrive first and are dropped
    // too, instead of turning up later.
    void Forget() {
        for (auto* player : {&mira, &tom}) {
            (*player)->Finish();
            (*player)->heard.clear();
        }
    }
    // The type of the event follows from the member pointer, so a caller writes just the field.
    // The results are in the order of the answers, which lets a test send several requests and
    // compare them at once.
    template <class Event, class Result>
    static std::vector<Result> GetResults(FieldPlayer& player, Result Event::*result) {
        std::vector<Result> results;
        for (const Event& event : player.Receive<Event>())
            results.push_back(event.*result);
        return results;
    }
    // Returns the results of the player's requests, without notifications.
    static std::vector<BondHideoutResult> GetHideoutResults(FieldPlayer& player) {
        std::vector<BondHideoutResult> results;
        // The server sends these two operations without being asked, at times that a test doesn't
        // control, and they would shift the results.
        for (const BondHideoutEvent& event : player.Receive<BondHideoutEvent>())
            if (event.Operation != BondHideoutOperationCode::SupportListInfo &&
                event.Operation != BondHideoutOperationCode::BondHideoutIconInfo)
                results.push_back(event.Result);
        return results;
    }
    // Builds the list of one wanted item for the hideout requests, without sending anything. The
    // count isn't checked here, so a test can pass -1.
    static std::vector<MstIdWithStackParameter> Want(std::int32_t id, std::int32_t count = 1) {
        std::vector<MstIdWithStackParameter> wanted(1);
        wanted[0].MstId = id;
        wanted[0].Stack = count;
        return wanted;
    }

    // Completes the guild's mission for the current week, with a record like those of earlier versions.
    void CompleteMission() {
        // The server's own list tells the goal and the end of the present week, so the record fits
        // whatever clock the server uses.
        mira->requests.SendBondHideoutGetMissionList();
        for (const BondHideoutEvent& event : mira->Receive<BondHideoutEvent>())
            if (event.Operation == BondHideoutOperationCode::GetBondMissionList) {
                // AddHideout gives the guild a single mission, hence the first entry.
                const BondHideoutMissionParameter& shown = event.MissionParamList.at(0);
                server::GuildMission mission;
                mission.count = shown.ConditionCount;
                mission.end = *shown.LimitTime;
                // Writes to the database of the running server through a second connection that is
                // closed at once. The server has to find the record there at the next request.
                server::Store(folder / "characters.db").Put(server::guildMissionsShelf, lake, shown.MissionId, mission);
            }
    }

    // Waits for the answer; at throws if there is none, which ends the test.
    BondMyListEvent GetGuilds(FieldPlayer& player) {
        player.requests.SendBondMyList();
        return player.Receive<BondMyListEvent>().at(0);
    }

    // The order of these members matters: they are destroyed from last to first, so the players go
    // before the server, and the server before the clock it reads and the folder it writes to.
    TempFolder folder;
    bool hasClock = false;        // whether `time` replaces the system clock
    std::atomic<double> time = 0; // seconds
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira, tom;
    std::int32_t lake = 0, miraId = 0, tomId = 0;
};

// A player who is expelled from the guild while playing in its channel stays there until the next map change, and then
// returns to the public channel.
TEST_F(Guilds, ExpelledMembersLeaveTheGuildChannel) {
    BecomeMembers();
    // The mode is chosen first and takes effect with the map change after it. Mira goes first, so
    // that she is there to see Tom arrive.
    for (auto* player : {&mira, &tom}) {
        (*player)->requests.SendSoloMode(SoloMode::Bond);
        (*player)->requests.SendReplaceField(121, {}, 0);
        (*player)->requests.SendEnterField(121);
        (*player)->Finish();
    }
    EXPECT_FALSE(mira->Receive<FieldEntrantEvent>().empty());
    mira->requests.SendBondExpulsion(tomId, lake);
    mira->Finish();
    // Tom is no longer a member but hasn't changed the map, so Mira still sees him move.
    tom->requests.SendMove({3, 0, 4}, 0, MoveInterpolation::Run);
    tom->Finish();
    EXPECT_FALSE(mira->Receive<MoveEvent>().empty());
    // Takes the earlier changes of the mode away, so that the first one below comes from the next
    // map change.
    tom->Receive<SoloModeEvent>();
    tom->requests.SendReplaceField(121, {}, 0);
    tom->requests.SendEnterField(121);
    EXPECT_EQ(tom->Receive<SoloModeEvent>().at(0).soloMode, SoloMode::Multi);
    EXPECT_FALSE(mira->Receive<FieldLeavingEvent>().empty());
}

TEST_F(Guilds, CanBeCreatedAndSaved) {
    using Result = BondCreateEvent::BondCreateResult;
    // The second name is taken, the third has 13 characters and is too long, and a line break
    // isn't a name. These failures don't count towards the limit of three guilds, so Bells and
    // Oaks still succeed and Pines is the first one too many.
    for (const char* const name : {"The Lake", "The Lake", "Thirteen long", "\n", "Bells", "Oaks", "Pines"})
        mira->requests.SendBondCreate(name);
    std::vector<Result> results;
    for (const BondCreateEvent& answer : mira->Receive<BondCreateEvent>())
        results.push_back(answer.Result);
    using enum BondCreateEvent::BondCreateResult;
    EXPECT_EQ(results, (std::vector{SUCCESS, ERROR_EXISTS, ERROR_OVER_LENGTH, ERROR_NOT_AVAILABLE, SUCCESS, SUCCESS,
                                    ERROR_LIMIT}));

    Restart();
    // The server sends the active guild at login without being asked, so this shows that the role
    // was saved.
    EXPECT_EQ(mira->Receive<BondGetActiveEvent>().at(0).Role, BondRoleCategory::BOND_LEADER);
    const BondMyListEvent own = GetGuilds(*mira);
    EXPECT_EQ(own.MaxBondAffiliation, 3);
    ASSERT_EQ(own.BondList.size(), 3u);
    EXPECT_EQ(own.BondList[0].Name, "The Lake");
    // The table has two rows, each leading to a next level, so the highest level is 3.
    EXPECT_EQ(own.BondList[0].MaxBondLevel, 3);
    // The guild founded last is the active one, and that also outlasts the restart.
    EXPECT_TRUE(own.BondList[2].ActiveBond);
    EXPECT_EQ(GetGuilds(*tom).result, BondMyListResult::ERROR_NOT_AFFILIATION);

    const std::int32_t lake = own.BondList[0].BondID;
    tom->requests.SendBondDetail(lake);
    EXPECT_EQ(tom->Receive<BondDetailEvent>().at(0).Result, BondDetailEvent::BondDetailResult::ERROR_NOT_AFFILIATION);
    mira->requests.SendBondDetail(lake);
    EXPECT_EQ(mira->Receive<BondDetailEvent>().at(0).MemberList.at(0).Name, "mira");

    // Mira's active guild is the last one until now. She changes to the lake, so that she would
    // hear a line sent there.
    mira->requests.SendBondChangeActive(lake);
    mira->requests.SendBondChat(lake, "here");
    tom->requests.SendBondChat(lake, "hello");
    EXPECT_EQ(mira->Receive<BondGetActiveEvent>().at(0).BondID, lake);
    // Without this, Tom's line might simply not have arrived yet, and its absence would prove
    // nothing.
    tom->Finish();
    const auto talks = mira->Receive<BondTalkEvent>();
    ASSERT_EQ(talks.size(), 1u); // no messages from players outside the guild
    EXPECT_EQ(talks[0].Talks.at(0).Message, "here");
}

TEST_F(Guilds, OnlyLeadersCanChangeRolesAndExpel) {
    using Role = BondModifyRoleEvent::BondModifyRoleResult;
    using Expulsion = BondExplusionEvent::BondExpulsionResult;
    BecomeMembers();
    tom->requests.SendBondModifyRole(tomId, lake);
    tom->requests.SendBondPermissionChange(tomId, lake, BondPermissionType::HideoutSupport, true);
    tom->requests.SendBondExpulsion(miraId, lake);
    tom->requests.SendAutoBondModeChange(lake, AutoBondModeChangeType::AutoInviteOff);
    // A change of a permission is answered with the same event as one of a role, so there are two
    // results here.
    EXPECT_EQ(GetResults(*tom, &BondModifyRoleEvent::result),
              (std::vector{Role::ERROR_NOT_LEADER, Role::ERROR_NOT_LEADER}));
    EXPECT_EQ(GetResults(*tom, &BondExplusionEvent::result), std::vector{Expulsion::ERROR_NOT_LEADER});
    EXPECT_EQ(GetResults(*tom, &BondRecruitmentEvent::Result), std::vector{BondRecruitmentResult::NoRight});

    mira->requests.SendBondModifyRole(miraId, lake); // fails, as Mira is the only leader
    mira->requests.SendBondModifyRole(tomId, lake);
    // Mira can't expel herself, even now that there is another leader; leaving is a request of its
    // own.
    mira->requests.SendBondExpulsion(miraId, lake);
    EXPECT_EQ(GetResults(*mira, &BondModifyRoleEvent::result), (std::vector{Role::ERROR_ROLE, Role::LEADER_APPOINTED}));
    EXPECT_EQ(GetResults(*mira, &BondExplusionEvent::result), std::vector{Expulsion::ERROR_NOT_TARGET_AFFILIATION});
    EXPECT_EQ(tom->Receive<BondGetActiveEvent>().at(0).Role, BondRoleCategory::BOND_LEADER);
    // The same request takes the role away from someone who has it, so Tom, a leader now, makes
    // Mira an ordinary member.
    tom->requests.SendBondModifyRole(miraId, lake);
    tom->Finish();

    Restart();
    mira->requests.SendBondExpulsion(tomId, lake);
    // Mira has lost the role, and the loss was saved.
    EXPECT_EQ(GetResults(*mira, &BondExplusionEvent::result), std::vector{Expulsion::ERROR_NOT_LEADER});
    // Drops the active guild that was sent at login, so that the one read below is caused by Tom's
    // leaving.
    Forget();
    tom->requests.SendBondLeave(lake);
    tom->requests.SendBondLeave(lake);
    using Leaving = BondLeaveEvent::BondLeaveResult;
    EXPECT_EQ(GetResults(*tom, &BondLeaveEvent::result),
              (std::vector{Leaving::SUCCESS, Leaving::ERROR_NOT_AFFILIATION}));
    EXPECT_EQ(mira->Receive<BondGetActiveEvent>().at(0).Role, BondRoleCategory::BOND_LEADER); // succeeds Tom as leader
    mira->requests.SendBondLeave(lake);
    mira->requests.SendBondDetail(lake);
    // Mira was the last member, and the guild ends with her leaving. The answer is therefore that
    // it isn't found, not that she doesn't belong to it.
    EXPECT_EQ(mira->Receive<BondDetailEvent>().at(0).Result, BondDetailEvent::BondDetailResult::ERROR_NOT_FOUND);
}

TEST_F(Guilds, LeadersApproveApplications) {
    mira->requests.SendBondCreate("The Lake");
    lake = GetGuilds(*mira).BondList.at(0).BondID;
    mira->requests.SendBondRecruitment(lake, BondRecruitmentType::NewWanted, "Come!");
    // The guild has to be recruiting before Tom applies over his own connection.
    mira->Finish();
    tom->requests.SendBondApplication(lake, "Me!");
    tom->requests.SendBondApplicationReference(lake);
    // Tom may not read the list, not even his own entry. Waiting for this answer also makes sure
    // that his application has been handled before Mira looks.
    EXPECT_TRUE(tom->Receive<BondApplicationReferenceEvent>().at(0).Params.empty());
    mira->requests.SendBondApplicationReference(lake);
    const auto applications = mira->Receive<BondApplicationReferenceEvent>().at(0).Params;
    ASSERT_EQ(applications.size(), 1u);
    tomId = applications[0].CharacterId;
    // Tom tries to approve himself. There is no membership afterwards, and his application is
    // still open for Mira.
    tom->requests.SendBondApplicationApproval(lake, tomId, true);
    tom->Finish();
    EXPECT_EQ(GetGuilds(*tom).result, BondMyListResult::ERROR_NOT_AFFILIATION);

    mira->requests.SendBondApplicationApproval(lake, tomId, false);
    mira->requests.SendBondApplicationApproval(lake, tomId, true); // too late, as the application was refused
    mira->Finish();
    // A refusal doesn't bar Tom from applying again, and the message may be empty.
    tom->requests.SendBondApplication(lake, "");
    tom->Finish();
    mira->requests.SendBondApplicationApproval(lake, tomId, true);
    using Application = BondApplicationResult;
    EXPECT_EQ(GetResults(*mira, &BondApplicationApprovalEvent::Result),
              (std::vector{Application::Success, Application::NotApplicated, Application::Success}));
    EXPECT_EQ(GetGuilds(*tom).BondList.size(), 1u);
}

TEST_F(Guilds, KeepNotesForTheirMembers) {
    mira->requests.SendBondCreate("The Lake");
    lake = GetGuilds(*mira).BondList.at(0).BondID;
    std::string longest; // within the limit of 60 characters, but not within that of 180 bytes
    // This fish takes four bytes in UTF-8, so sixty of them make 240 bytes.
    for (int i = 0; i < 60; ++i)
        longest += "\U0001F41F";
    for (const std::string& note : {std::string("<b>one</b>"), std::string("two"), std::string(), longest})
        mira->requests.SendBondNoteMessagePostReq(lake, note);
    mira->Finish();
    // Mira's notes are stored by now, so the empty list below means that a stranger may not read
    // them, and the count after the restart shows that his own note wasn't kept.
    tom->requests.SendBondNoteMessagePostReq(lake, "from a stranger");
    tom->requests.SendBondNoteMessageListReq(lake);
    EXPECT_TRUE(tom->Receive<BondNoteMessageListEvent>().at(0).MessageList.empty());
    Restart();
    mira->requests.SendBondNoteMessageListReq(lake);
    const auto notes = mira->Receive<BondNoteMessageListEvent>().at(0).MessageList;
    // Of Mira's four notes, the empty one and the longest are left out. The rest is listed with
    // the newest first, and the markup is kept as it was written.
    ASSERT_EQ(notes.size(), 2u);
    EXPECT_EQ(notes[0].Message, "two");
    EXPECT_EQ(notes[1].Message, "<b>one</b>");
}

TEST_F(Guilds, HideoutPointsBuySupportBuffs) {
    using enum BondHideoutResult;
    BecomeMembers();
    // A second connection to the database of the running server. Points put here are used by the
    // next request, and what the server charges can be read back.
    server::Store store(folder / "characters.db");
    server::GuildHideout hideout;
    hideout.points = 45;
    store.Put(server::hideoutShelf, 0, lake, hideout);

    tom->requests.SendBondHideoutSetSupport(Want(1));
    tom->requests.SendBondHideoutGetExchangeShopList();
    tom->requests.SendBondHideoutUseExchangeShop(Want(1));
    tom->requests.SendBondHideoutRewardMission(Want(1));
    // Without a permission, Tom can't even see the list of exchanges.
    EXPECT_EQ(GetHideoutResults(*tom), std::vector(4, NotEnablePermission));
    mira->requests.SendBondPermissionChange(tomId, lake, BondPermissionType::HideoutSupport, true);
    mira->Finish();
    // Three units are 180 minutes, and 120 are the most. The two units further down cost 20 of the
    // 45 points.
    tom->requests.SendBondHideoutSetSupport(Want(1, 3)); // exceeds the maximum duration
    tom->requests.SendBondHideoutSetSupport(Want(2));    // support 2 is for individual members, not for the guild
    tom->requests.SendBondHideoutSetSupport(Want(1, 2));
    tom->requests.SendBondHideoutUseExchangeShop(Want(1)); // Tom has no permission for exchanges
    // Supports for oneself need no permission, but Tom has no points of his own to pay with.
    tom->requests.SendBondHideoutSetSoloSupport(Want(2));
    EXPECT_EQ(GetHideoutResults(*tom), (std::vector{Failure, Failure, Success, NotEnablePermission, NotHaveCost}));
    mira->requests.SendBondPermissionChange(tomId, lake, BondPermissionType::HideoutSupport, false);
    mira->Finish();
    tom->requests.SendBondHideoutSetSupport(Want(1));
    EXPECT_EQ(GetHideoutResults(*tom), std::vector{NotEnablePermission});

    // Two exchanges would give 200 of experience where 100 reach the last level. The answer names
    // the level although the 40 points aren't there either, so the level is checked first.
    mira->requests.SendBondHideoutUseExchangeShop(Want(1, 2));
    mira->requests.SendBondHideoutUseExchangeShop(Want(1, -1));
    mira->requests.SendBondHideoutUseExchangeShop(Want(2));
    // This one takes 20 of the remaining 25 points and reaches the last level, so the same request
    // fails right after it. Exchange 3 then costs 10, and 5 are left.
    mira->requests.SendBondHideoutUseExchangeShop(Want(1));
    mira->requests.SendBondHideoutUseExchangeShop(Want(1));
    mira->requests.SendBondHideoutUseExchangeShop(Want(3));
    EXPECT_EQ(GetHideoutResults(*mira),
              (std::vector{MaxHideoutLevel, Failure, Failure, Success, MaxHideoutLevel, NotHaveCost}));
    EXPECT_EQ(store.Get(server::hideoutShelf, 0, lake).points, 5);
    const std::int32_t gold = store.Get(server::walletShelf, miraId).gold;
    // Asking for the reward alone, without an exchange, must leave the gold as it is.
    mira->requests.SendQuestRewardInventory(1, mira->config); // this reward is free of charge
    mira->Finish();
    EXPECT_EQ(store.Get(server::walletShelf, miraId).gold, gold);

    Restart();
    // The running supports are sent at login. The first entry holds those of the guild, where
    // Tom's support is still running, and the second his own, of which there are none.
    const auto supports = tom->Receive<BondHideoutEvent>().at(0).SupportParamList;
    ASSERT_EQ(supports.at(0).SupportIds.size(), 1u);
    EXPECT_EQ(supports[0].SupportIds[0].PassiveBuffId, 7);
    EXPECT_TRUE(supports.at(1).SupportIds.empty());
}

TEST_F(Guilds, ChargeNoPointsBeyondTheMaximumLevel) {
    using enum BondHideoutResult;
    BecomeMembers();
    server::Store store(folder / "characters.db");
    server::GuildHideout hideout;
    hideout.points = 100;
    store.Put(server::hideoutShelf, 0, lake, hideout);
    for (const std::int32_t times : {4, 3, 1}) // three times 120 exceed the last level, which needs 300
        mira->requests.SendBondHideoutUseExchangeShop(Want(3, times));
    // Four times 120 is 480, and since three already pass 300, the fourth would be wasted and the
    // whole request is refused. With three, the sum is 240 before the last one, so that one is
    // still of use. At the highest level, even a single one is refused.
    EXPECT_EQ(GetHideoutResults(*mira), (std::vector{MaxBondLevel, Success, MaxBondLevel}));
    // Just the three successful exchanges were paid, at 10 points each.
    EXPECT_EQ(store.Get(server::hideoutShelf, 0, lake).points, 70);
}

TEST_F(Guilds, WrongClockRepeatsNoMissionRewards) {
    using enum BondHideoutResult;
    // The server of the constructor was started without the test's clock, so it has to be
    // replaced.
    hasClock = true;
    Restart();
    BecomeMembers();
    std::vector<BondHideoutResult> results;
    // The clock goes one week ahead, back to the start, and ahead again. CompleteMission writes a
    // completed record each time, so the refusals in the second half depend on the server
    // remembering which weeks it has rewarded.
    for (const double days : {0, 7, 0, 7}) {
        time = days * 24 * 60 * 60;
        CompleteMission();
        mira->requests.SendBondHideoutRewardMission(Want(1));
        results.push_back(GetHideoutResults(*mira).at(0));
    }
    EXPECT_EQ(results, (std::vector{Success, Success, AlreadyGot, AlreadyGot}));
}

TEST_F(Guilds, RewardMissionsOnce) {
    using enum BondHideoutResult;
    BecomeMembers();
    mira->requests.SendBondHideoutRewardMission(Want(1)); // this mission isn't complete yet
    EXPECT_EQ(GetHideoutResults(*mira), std::vector{NotInterval});

    CompleteMission();
    // The mission is complete now, so Tom is refused for lack of the permission alone, and his
    // attempt doesn't use up the reward.
    tom->requests.SendBondHideoutRewardMission(Want(1));
    EXPECT_EQ(GetHideoutResults(*tom), std::vector{NotEnablePermission});
    mira->requests.SendBondHideoutRewardMission(Want(1));
    mira->requests.SendBondHideoutRewardMission(Want(1));
    EXPECT_EQ(GetHideoutResults(*mira), (std::vector{Success, AlreadyGot}));
    // The mission gives 5 points, so the second request added nothing.
    EXPECT_EQ(server::Store(folder / "characters.db").Get(server::hideoutShelf, 0, lake).points, 5);
}

} // namespace
} // namespace game
