/*
 * Plays group contents and duels through a running server and its clients, from the application to
 * the return home. The server reads its clock from the member time, which advances in Wait, in
 * Strike and where a test adds to it, so long waits take little real time. Typically, a test
 * enters a map, applies, waits for the selection, agrees, and then follows the server's map change
 * with Travel. Received events are used up by reading them, so tests drop old ones before they
 * check an answer. Characters are stored in the folder and survive a restart through Open, while
 * running groups don't.
 */
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/skill/MasterCardData.h"
#include "engine/app/Paths.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/StatusMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/FightTest.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <deque>
#include <ranges>

namespace game {
namespace {

using FinderResult = GroupFinderMatchResult;

// Uses the sample world. Time only advances while a test waits.
class Groups : public FightTest {
protected:
    Groups() { Open(); }
    // Starts the server, or restarts it with the same folder. The old server is destroyed first,
    // so that two of them don't use the data at the same time. The member time isn't reset, so the
    // clock goes on where it was.
    void Open() {
        server.reset();
        server::GameServerOptions options;
        options.assets = engine::Paths::GetData() + "/../world/assets";
        options.addRows = [](MasterDatas& tables) { // a single strike wins each battle
            std::ranges::find(tables.masterCardData->records, world::Strike, &SkillData::id)->attackValue = 20'000;
            // Picnic costs one invitation, an item that can be won in the lantern walk. Several
            // tests therefore play the walk first.
            GroupFinderData& picnic =
                *std::ranges::find(tables.masterGroupFinderData->records, world::Picnic, &GroupFinderData::id);
            picnic.needItemId = world::TeaInvitation;
            picnic.needItemCount = 1;
        };
        options.clock = [this] { return time.load(); };
        options.date = DateTime(2026, 6, 10, 12); // so that no test lasts into the next day
        server.emplace(folder, options);
    }

    // Advances the clock by pace seconds between two looks at the condition. A larger pace covers
    // a long time in few rounds: 1000 seconds take about 20 rounds at 50. If the condition isn't
    // met, the assertion leaves only this function, and the calling test goes on with a recorded
    // failure.
    template <class Condition>
    void Wait(Condition condition, double pace = 0.2) {
        ASSERT_TRUE(NetworkPlayer::WaitFor([&] { time = time + pace; }, condition));
    }
    // Waits until the server has sent the player to another map, and enters it.
    std::int32_t Travel(FieldPlayer& player) {
        // Takes the event away, so each map change can be followed by just one Travel.
        Wait([&] { return !player.Receive<ExitFieldEvent>().empty(); });
        return Enter(player);
    }
    static std::int32_t Enter(FieldPlayer& player) {
        // The answer to map 0 names the map where the player really is. The second request then
        // enters that map and leaves another EnterFieldEvent behind, which some tests read
        // afterwards.
        player.requests.SendEnterField(0);
        const std::int32_t map = player.Receive<EnterFieldEvent>().back().mapId;
        player.requests.SendEnterField(map);
        player.Finish();
        return map;
    }
    // Returns the latest event and discards the earlier ones. If there is none, the result is a
    // default event, so a check fails instead of the access.
    static GroupFinderEvent Receive(FieldPlayer& player) {
        const auto events = player.Receive<GroupFinderEvent>();
        return events.empty() ? GroupFinderEvent() : events.back();
    }
    static FinderResult Apply(FieldPlayer& player, std::int32_t content) {
        // Without this, the first event below could be an older one. The first and not the last is
        // read, since news about the group may follow the answer.
        player.Receive<GroupFinderEvent>();
        player.requests.SendGroupFinderEntryApply(content);
        return player.Receive<GroupFinderEvent>().at(0).Result;
    }
    // Applies to groups that could still take more players. A full group gets SelectionFixMember
    // instead, and this would wait in vain.
    void WaitForSelection(FieldPlayer& player) {
        Wait([&] { return Receive(player).State == GroupFinderState::MatchingLimitSelectionFixMember; });
    }
    // Goes through the finder as far as the consent. The map change happens only when all members
    // have agreed, so callers continue with Travel.
    void SetOut(FieldPlayer& player, std::int32_t content) {
        ASSERT_EQ(Apply(player, content), FinderResult::ChangeWaitMatching);
        WaitForSelection(player);
        player.requests.SendGroupFinderFixEntry(content);
    }
    // For a single monster near the given place. The monster must have been seen by the player,
    // who is led to it first.
    ActionFinishedEvent Beat(FieldPlayer& player, engine::Vector3 place) {
        player.requests.SendTrySymbolBattle(GoToMonster(player, place), false);
        EXPECT_FALSE(player.Receive<EnterBattleEvent>().at(0).characterIds.empty());
        return Strike(player);
    }
    // Defeats all thieves of the lantern walk, and returns the result of the last battle.
    ActionFinishedEvent BeatThieves(FieldPlayer& player, std::initializer_list<engine::Vector3> places = {
                                                             {-8.5f, 0.02f, 13.5f}, {4, 0.02f, 9}, {-2, 0.02f, -3}}) {
        // The monsters are announced when the player enters the map. The events are used up here,
        // so they are read once for all places.
        const std::vector<FieldEntrantEvent> seen = player.Receive<FieldEntrantEvent>();
        ActionFinishedEvent end;
        for (const engine::Vector3 place : places) {
            EXPECT_TRUE(player.Receive<ExitFieldEvent>().empty()); // the content isn't over before the last battle
            player.requests.SendMove(place, 0, MoveInterpolation::Run);
            // Picks the monster by distance, as object IDs aren't known in advance. Anything less
            // than 3 units from the place counts.
            for (const FieldEntrantEvent& monster : seen)
                if (monster.objectType == ObjectType::FieldEnemy &&
                    Length(engine::Vector3(monster.position) - place) < 3)
                    player.requests.SendTrySymbolBattle(monster.objectId, false);
            EXPECT_FALSE(player.Receive<EnterBattleEvent>().at(0).characterIds.empty());
            end = Strike(player);
        }
        return end;
    }
    ActionFinishedEvent Strike(FieldPlayer& player) {
        ActionFinishedEvent end;
        // Must be set before the thread starts, otherwise its loop could end at once and the
        // battle would stand still.
        isFighting = true;
        std::thread clock([this] { // advances the time during the battle
            while (isFighting) {
                // Reading and adding are separate steps, so nothing else should change the time
                // while this thread runs. At 5 milliseconds per round of at least 1 millisecond,
                // the clock runs at most five times as fast as the real one.
                time = time + 0.005; // slowly, otherwise the monsters strike first on a busy machine
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
            }
        });
        Fight(player, world::Strike, end);
        // Fight has returned, so the clock can stop. The thread must be joined before it goes out
        // of scope, since destroying a running std::thread terminates the program.
        isFighting = false;
        clock.join();
        player.requests.SendExitBattle();
        player.Finish();
        return end;
    }

    using Party = std::deque<FieldPlayer>;

    // The first player founds a party, which the others join. Returns the ID of their map.
    std::int32_t Gather(Party& party, std::initializer_list<const char*> names) {
        // Each player overwrites this, so the result is the map of the last one. The tests treat
        // it as the home of all.
        std::int32_t home = 0;
        for (const char* const name : names)
            home = Enter(party.emplace_back(*server, name));
        PartyRecruitParameter recruit;
        // Three more players are enough for the largest party used here, a leader and three
        // others.
        recruit.NeedCount = 3;
        party[0].requests.SendPartyStartRecruit(recruit);
        const std::int32_t number = party[0].Receive<PartyListEvent>().at(0).RecruitDatas.at(0).PartyId;
        // The leader doesn't have to approve: an application to the recruiting party makes the
        // player a member.
        for (FieldPlayer& other : party | std::views::drop(1)) {
            other.requests.SendPartyRecruitApplication(number);
            other.Finish();
        }
        return home;
    }
    // Brings complete parties into one content. The leaders apply, the others accept, and then
    // everybody confirms. The parties must fill the content together, and one of them must be the
    // member mira, because her first player is the one observed below.
    void SetOutTogether(std::initializer_list<Party*> parties, std::int32_t content, std::int32_t map) {
        for (Party* const party : parties) {
            EXPECT_EQ(Apply(party->front(), content), FinderResult::ChangeWaitMatching);
            for (FieldPlayer& other : *party | std::views::drop(1)) {
                // The invitation has to be there before the members answer. Reading it here also
                // removes it.
                EXPECT_EQ(Receive(other).Operation, GroupFinderOperationCode::InfoPartyEntry);
                if (&other == &party->back()) { // this player applies without having seen the invitation
                    EXPECT_EQ(Apply(other, content), FinderResult::ChangeWaitMatching);
                    continue;
                }
                other.requests.SendGroupFinderPartyEntry(content);
                other.Finish();
            }
        }
        Wait([&] {
            return Receive(mira[0]).State == GroupFinderState::SelectionFixMember;
        }); // the server doesn't wait for more players, as none can join
        for (Party* const party : parties)
            for (FieldPlayer& player : *party) {
                // All consents are sent before the first Travel, as nobody is moved until the last
                // one has arrived.
                player.requests.SendGroupFinderFixEntry(content);
                player.Finish();
            }
        for (Party* const party : parties)
            for (FieldPlayer& player : *party)
                EXPECT_EQ(Travel(player), map);
    }
    void DisbandParty() { // all players leave the party, the leader first
        // The expected size falls with each departure: 4, 3, 2 and 1 for a party of four.
        for (std::size_t left = mira.size(); FieldPlayer & player : mira) {
            player.requests.SendPartyList(player.config);
            const auto members = player.Receive<PartyListEvent>().back().PartyMembers;
            EXPECT_EQ(members.size(), left--);
            // Exactly one member has role 1 in every list, even after the first leader has left,
            // so somebody else has taken over.
            EXPECT_EQ(std::ranges::count(members, 1, [](const auto& each) { return each.RoleTypeByte.value; }), 1);
            // The first status that the client has received is that of the player's own character.
            player.requests.SendPartyLeave(player.Receive<StatusEvent>().at(0).playerStatuses[0].characterId);
            EXPECT_EQ(player.Receive<PartyLeaveEvent>().at(0).Result, PartyOperationResult::Success);
        }
    }

    // Members are destroyed in reverse order: first the clients, then the server, then the time
    // that its clock reads, and the folder with its data last. Moving one of them can break the
    // end of a test.
    TempFolder folder;
    std::atomic<double> time = 0;
    std::atomic<bool> isFighting = false;
    std::optional<RunningServer> server;
    // A deque doesn't move its elements when it grows at the end, so references to players stay
    // valid.
    Party mira, ann;
};

// Follows a group through its whole life: failed and repeated applications, a withdrawal, a
// missing consent, the start, a lost connection, the exit and a restart of the server.
TEST_F(Groups, FormAGroupAndEnterTheContent) {
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t home = Enter(mira);
    Enter(tom);
    // No content has this ID.
    EXPECT_EQ(Apply(mira, 99), FinderResult::Failure);
    EXPECT_EQ(Apply(mira, world::TeaParty), FinderResult::NotHaveCostItem);

    EXPECT_EQ(Apply(mira, world::LanternWalk), FinderResult::ChangeWaitMatching);
    EXPECT_EQ(Apply(mira, world::LanternWalk), FinderResult::Failure); // Mira has already applied
    EXPECT_EQ(Apply(tom, world::LanternWalk), FinderResult::ChangeWaitMatching);
    EXPECT_EQ(Receive(mira).Member, 2);
    tom.requests.SendGroupFinderEntryCancel(world::LanternWalk);
    EXPECT_EQ(Receive(tom).Result, FinderResult::CancelOwn);
    // Tom's withdrawal leaves Mira in her group with the count reduced to one.
    EXPECT_EQ(Receive(mira).Member, 1);

    // A player who doesn't confirm in time is removed from the group. The remaining player keeps waiting for others.
    FieldPlayer ada(*server, "ada");
    Enter(ada);
    EXPECT_EQ(Apply(ada, world::LanternWalk), FinderResult::ChangeWaitMatching);
    // Two players don't fill the group, so the selection comes after a wait.
    WaitForSelection(mira);
    mira.requests.SendGroupFinderFixEntry(world::LanternWalk);
    EXPECT_EQ(Receive(mira).State, GroupFinderState::WaitingOtherFixMember);
    // Drops older events, so that the wait ends with the cancellation.
    ada.Receive<GroupFinderEvent>();
    // Ada doesn't answer. Wait lets the time for the consent run out, and the server treats this
    // like a refusal, with a ban on applying again at once.
    Wait([&] { return Receive(ada).Result == FinderResult::CancelOwn; });
    EXPECT_EQ(Receive(mira).State, GroupFinderState::WaitGroupMember);
    EXPECT_EQ(Apply(ada, world::LanternWalk), FinderResult::Failure);

    EXPECT_EQ(Apply(tom, world::LanternWalk), FinderResult::ChangeWaitMatching);
    WaitForSelection(mira);
    for (FieldPlayer* const player : {&mira, &tom})
        player->requests.SendGroupFinderFixEntry(world::LanternWalk);
    mira.Finish();
    tom.Finish();
    EXPECT_EQ(Travel(mira), world::LanternPath);
    EXPECT_EQ(Travel(tom), world::LanternPath);
    EXPECT_EQ(Receive(mira).State, GroupFinderState::PlayingGroupFinder);
    // Applying from the map of a group content isn't allowed.
    EXPECT_EQ(Apply(mira, world::Picnic), FinderResult::ForbidGroupFinderMap);

    // After a lost connection, the player returns to the group's map. If the server was restarted as well, the player
    // returns home.
    tom.client.Destroy();
    tom.LogIn({server->GetHost()});
    EXPECT_EQ(Enter(tom), world::LanternPath);
    mira.requests.SendGroupFinderContentExit(world::LanternWalk);
    EXPECT_EQ(Travel(mira), home);
    mira.requests.SendGroupFinderContentExit(world::LanternWalk); // Mira is no longer in the content
    EXPECT_EQ(Receive(mira).Result, FinderResult::Failure);
    // The new server knows nothing of the group, but Tom's character was stored on its map. He
    // must not be stuck there.
    Open();
    FieldPlayer again(*server, "tom");
    EXPECT_EQ(Enter(again), home);
}

// A player in solo mode sees others during the group content, and is solo again afterwards.
TEST_F(Groups, SoloModeReturnsAfterTheContent) {
    FieldPlayer mira(*server, "mira");
    const std::int32_t home = Enter(mira);
    // Returns the mode that the server has announced with the last map change.
    const auto hear = [](FieldPlayer& player) {
        const auto find = [&](EventCode code) {
            return std::ranges::find(player.heard, code, &SerializedEventBytes::GetEventCode);
        };
        // Compares positions in the list of heard events. If no mode was announced, find returns
        // the end and the check fails.
        EXPECT_LT(find(EventCode::SoloMode), find(EventCode::EnterField)); // the client needs the mode when entering
        // Removes the entry into the map, so that the next call doesn't compare with an old one.
        player.Receive<EnterFieldEvent>();
        return player.Receive<SoloModeEvent>().at(0).soloMode;
    };
    EXPECT_EQ(hear(mira), SoloMode::Multi);
    // The new mode is checked after a map change, for which going to the same map is enough.
    mira.requests.SendSoloMode(SoloMode::Solo);
    mira.requests.SendReplaceField(home, {}, 0);
    EXPECT_EQ(Travel(mira), home);
    EXPECT_EQ(hear(mira), SoloMode::Solo);

    SetOut(mira, world::LanternWalk);
    EXPECT_EQ(Travel(mira), world::LanternPath);
    EXPECT_EQ(hear(mira), SoloMode::Multi);
    mira.client.Destroy();
    // A new connection during the content must not bring the solo mode back too early.
    mira.LogIn({server->GetHost()});
    EXPECT_EQ(Enter(mira), world::LanternPath);
    EXPECT_EQ(hear(mira), SoloMode::Multi);
    mira.requests.SendGroupFinderContentExit(world::LanternWalk);
    EXPECT_EQ(Travel(mira), home);
    EXPECT_EQ(hear(mira), SoloMode::Solo);
    // The choice is stored with the character, so it also outlasts the restart.
    Open();
    FieldPlayer again(*server, "mira");
    EXPECT_EQ(Enter(again), home);
    EXPECT_EQ(hear(again), SoloMode::Solo);
}

TEST_F(Groups, PlayersCanAlwaysLeaveTheContent) {
    FieldPlayer mira(*server, "mira");
    const std::int32_t home = Enter(mira);
    const auto setOut = [&] {
        SetOut(mira, world::LanternWalk);
        EXPECT_EQ(Travel(mira), world::LanternPath);
    };
    // Reads the flags from the latest entry into a map, which Enter has left unread.
    const auto forbidsDungeons = [&] {
        return (mira.Receive<EnterFieldEvent>().back().Flags &
                static_cast<std::int32_t>(EnterFieldFlag::ForbiddenReplaceDungeon)) != 0;
    };
    EXPECT_FALSE(forbidsDungeons());
    setOut();
    EXPECT_TRUE(forbidsDungeons()); // the exit of a dungeon would lead back to this map

    // Mira leaves for another map without ending the group content. After that, she can't return to the group's map.
    mira.Receive<GroupFinderEvent>();
    // An ordinary map change is enough to leave the group content, without a request to the
    // finder.
    mira.requests.SendReplaceField(world::Meadow, {}, 0);
    EXPECT_EQ(Travel(mira), world::Meadow);
    EXPECT_EQ(Receive(mira).State, GroupFinderState::None);
    // The request succeeds, but it leads home instead of to the group's map.
    mira.requests.SendReplaceField(world::LanternPath, {}, 0);
    EXPECT_EQ(Travel(mira), home);

    // The content ends while Mira's client is busy. The client then requests a map change before it is notified of the
    // end.
    setOut();
    // Old events would spoil the check below that no ReplaceFieldEvent has come.
    mira.heard.clear();
    mira.requests.SendGroupFinderContentExit(world::LanternWalk);
    mira.requests.SendReplaceField(world::Meadow, {}, 0);
    EXPECT_TRUE(mira.Receive<ReplaceFieldEvent>().empty()); // the client is leaving the map, and would ignore the event
    EXPECT_EQ(Travel(mira), home);

    // A player on the group's map whose return position is missing is sent home at the next login.
    setOut();
    mira.client.Destroy();
    // The server is stopped before the data is changed, and the block closes the store again
    // before the next server opens it.
    server.reset();
    {
        server::Store store(folder / "characters.db");
        // Takes away the position to which Mira would return, while her character remains on the
        // group's map.
        store.Remove(server::Shelf<server::Place>{"way back"}, *store.FindCharacter("mira"));
    }
    Open();
    FieldPlayer again(*server, "mira");
    EXPECT_EQ(Enter(again), home);
}

// A locked item isn't accepted as payment, neither at the application nor at the start.
TEST_F(Groups, EntryCostUsesNoLockedItems) {
    FieldPlayer mira(*server, "mira");
    const std::int32_t home = Enter(mira);
    SetOut(mira, world::LanternWalk);
    EXPECT_EQ(Travel(mira), world::LanternPath);
    // Drops earlier changes of the inventory, so that the invitation found below is the one just
    // won.
    mira.Receive<InventoryUpdateEvent>();
    BeatThieves(mira);
    ItemUniqueIdWithPropertyParameter invitation;
    for (const InventoryUpdateEvent& update : mira.Receive<InventoryUpdateEvent>())
        for (const ItemDataPacketParameter& item : update.inventoryGet.itemDatas)
            if (item.itemId == world::TeaInvitation)
                invitation.ItemUniqueId = item.itemUniqueId;
    EXPECT_EQ(Travel(mira), home);
    const auto lock = [&](bool isLocked) {
        // The flag becomes 1 or 0 as the property of the item.
        invitation.Property = isLocked;
        mira.requests.SendItemProperty({invitation});
        mira.Finish();
    };
    lock(true);
    EXPECT_EQ(Apply(mira, world::Picnic), FinderResult::NotHaveCostItem);
    lock(false);
    EXPECT_EQ(Apply(mira, world::Picnic), FinderResult::ChangeWaitMatching);
    WaitForSelection(mira);
    // The invitation was free when Mira applied. Since it can't be paid any more, her consent ends
    // in a cancellation and she stays where she is.
    lock(true);
    mira.requests.SendGroupFinderFixEntry(world::Picnic);
    EXPECT_EQ(Receive(mira).Result, FinderResult::CancelOwn);
    EXPECT_TRUE(mira.Receive<ExitFieldEvent>().empty());
}

// The content can be won again on the same day, and the player is sent home as usual, but the
// reward is missing.
TEST_F(Groups, MembersAreRewardedAndReturnHome) {
    FieldPlayer mira(*server, "mira");
    const std::int32_t home = Enter(mira);
    for (const bool isFirst : {true, false}) { // the reward is given once per day
        SetOut(mira, world::LanternWalk);
        EXPECT_EQ(Travel(mira), world::LanternPath);
        EXPECT_EQ(BeatThieves(mira).Message, BattleFinishedDisplayReason::Win);
        const auto events = mira.Receive<GroupFinderEvent>();
        const auto reward = std::ranges::find(events, FinderResult::GetRewardInfo, &GroupFinderEvent::Result);
        // Must end the test if it fails, because the event is dereferenced in the first round.
        ASSERT_EQ(reward != events.end(), isFirst);
        if (isFirst) {
            EXPECT_EQ(reward->GetItems.itemDatas.at(0).itemId, world::TeaInvitation);
        }
        EXPECT_EQ(Travel(mira), home); // the server moves the player home some time after the victory
        mira.requests.SendGroupFinderReceivedRewardReq();
        // The list is the same after both rounds, so the second victory hasn't added the content
        // again.
        EXPECT_EQ(Receive(mira).ReceivedRewardId, std::vector<std::int32_t>{world::LanternWalk});
    }
}

// Neither a new connection nor the passing of time brings monsters back in a group content.
TEST_F(Groups, DefeatedMonstersStayDefeated) {
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t home = Enter(mira);
    const auto pass = [&](double seconds) {
        const double end = time + seconds;
        // Tom's client exchanges messages with the server in each round, so that the server can
        // keep up with the clock while Mira is offline.
        Wait([&] { return tom.Finish(), time > end; });
    };
    const auto countMonsters = [&] {
        mira.Finish();
        // Counting uses the events up. They are put back because BeatThieves needs the positions
        // of the monsters later.
        const auto heard = mira.heard;
        const auto count = std::ranges::count(mira.Receive<FieldEntrantEvent>(), ObjectType::FieldEnemy,
                                              &FieldEntrantEvent::objectType);
        mira.heard = heard;
        return count;
    };
    SetOut(mira, world::LanternWalk);
    EXPECT_EQ(Travel(mira), world::LanternPath);
    // Defeats one thief of three, so two must be left after the new login.
    EXPECT_EQ(BeatThieves(mira, {{-8.5f, 0.02f, 13.5f}}).Message, BattleFinishedDisplayReason::Win);
    mira.client.Destroy();
    pass(5);
    mira.LogIn({server->GetHost()});
    EXPECT_EQ(Enter(mira), world::LanternPath);
    EXPECT_EQ(countMonsters(), 2);

    BeatThieves(mira, {{4, 0.02f, 9}, {-2, 0.02f, -3}});
    EXPECT_EQ(Travel(mira), home);

    SetOut(mira, world::Picnic); // costs the invitation that Mira has won
    EXPECT_EQ(Travel(mira), world::PicnicMeadow);
    EXPECT_EQ(Beat(mira, {0, 0.02f, 2}).Message, BattleFinishedDisplayReason::Win);
    // Forgets the monster seen on arrival, so that the count covers only those that appear from
    // now on.
    mira.heard.clear();
    pass(40);
    EXPECT_EQ(countMonsters(), 0);
}

// A player who joins shortly before a run of the group content ends gets a new run. If the time runs out while a player
// is offline, the entry cost is still refunded.
TEST_F(Groups, TimeLimitRefundsTheEntryCost) {
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t home = Enter(mira);
    Enter(tom);
    // The number of presents before the test, as the player may already have some.
    const std::int32_t presents = mira.Receive<NumberDeliveryBoxEvent>().back().Number;
    SetOut(tom, world::LanternWalk);
    Travel(tom);
    // Brings Tom's run close to its end. His group still has room, but Mira must not be put into
    // it.
    time = time + 880;
    SetOut(mira, world::LanternWalk);
    EXPECT_EQ(Travel(mira), world::LanternPath);
    // Mira is the only member, so this is a run of her own.
    EXPECT_EQ(Receive(mira).Member, 1);
    // Tom's time runs out while Mira can still fight and win, so the two runs have separate
    // limits.
    EXPECT_EQ(Travel(tom), home);
    EXPECT_EQ(BeatThieves(mira).Message, BattleFinishedDisplayReason::Win);
    EXPECT_EQ(Travel(mira), home);

    SetOut(mira, world::Picnic); // costs a tea invitation, an item that Mira has won above
    EXPECT_EQ(Travel(mira), world::PicnicMeadow);
    EXPECT_EQ(Apply(mira, world::Picnic), FinderResult::ForbidGroupFinderMap);
    mira.client.Destroy();
    // Longer than a run lasts. Tom stays connected so that there is a client to exchange messages
    // with the server.
    const double end = time + 1000;
    Wait([&] { return tom.Finish(), time > end; }, 50);
    mira.LogIn({server->GetHost()});
    EXPECT_EQ(Enter(mira), home);
    // Exactly one more present, the refund. The reward for the thieves went directly to Mira, who
    // was online then.
    EXPECT_EQ(mira.Receive<NumberDeliveryBoxEvent>().back().Number, presents + 1);
}

// While the leader's application for one content is open, a member can't apply for another, but
// can still accept the invitation.
TEST_F(Groups, InvitePartyMembersToOneContentAtATime) {
    Gather(mira, {"mira", "tom"});
    EXPECT_EQ(Apply(mira[0], world::LanternWalk), FinderResult::ChangeWaitMatching);
    EXPECT_EQ(Apply(mira[1], world::TumbleCup), FinderResult::Failure); // the party wasn't invited to this content
    mira[1].requests.SendGroupFinderPartyEntry(world::LanternWalk);
    EXPECT_EQ(Receive(mira[1]).Result, FinderResult::PartyJoinSuccess);
}

// A party member whose client changes maps loses the prompt to take part, so the server sends it again. If the leader
// cancels, the client must close the prompt.
TEST_F(Groups, RepeatInvitationAfterAMapChange) {
    Gather(mira, {"mira", "tom"});
    FieldPlayer& tom = mira[1];
    EXPECT_EQ(Apply(mira[0], world::LanternWalk), FinderResult::ChangeWaitMatching);
    EXPECT_EQ(Receive(tom).Operation, GroupFinderOperationCode::InfoPartyEntry);
    // The check above has used up the first invitation, so the one found after the map change must
    // be new.
    tom.requests.SendReplaceField(world::Meadow, {}, 0);
    EXPECT_EQ(Travel(tom), world::Meadow);
    EXPECT_EQ(Receive(tom).Operation, GroupFinderOperationCode::InfoPartyEntry);
    mira[0].requests.SendGroupFinderEntryCancel(world::LanternWalk);
    mira[0].Finish();
    EXPECT_EQ(Receive(tom).Result, FinderResult::CancelParty);
}

// Party members have the full time to answer, even if they join a player who has been waiting for a long time.
TEST_F(Groups, PartyMembersGetTheFullTimeToRespond) {
    FieldPlayer ada(*server, "ada");
    Enter(ada);
    Gather(mira, {"mira", "tom"});
    EXPECT_EQ(Apply(ada, world::LanternWalk), FinderResult::ChangeWaitMatching);
    const auto pass = [&](double seconds) {
        const double end = time + seconds;
        Wait([&] { return ada.Finish(), time > end; });
    };
    // Ada has waited for 18 seconds when the party joins, and for 28 when Tom answers. He himself
    // has had just 10 seconds, so his answer must still count.
    pass(18);
    EXPECT_EQ(Apply(mira[0], world::LanternWalk), FinderResult::ChangeWaitMatching);
    // Tom is already counted, although he hasn't accepted yet.
    EXPECT_EQ(Receive(ada).Member, 3);
    pass(10);
    mira[1].requests.SendGroupFinderPartyEntry(world::LanternWalk);
    EXPECT_EQ(Receive(mira[1]).Result, FinderResult::PartyJoinSuccess);
}

// Goes through the reasons why Tom doesn't take part: a missing item, a refusal and a withdrawal
// after his consent. Mira gets a chat line with his name when he can't be invited or refuses.
TEST_F(Groups, LeaderLearnsWhichMembersCannotJoin) {
    Gather(mira, {"mira", "tom"});
    FieldPlayer& tom = mira[1];
    // Looks for Tom's name in the chat lines to Mira and uses them up, so each check covers the
    // time since the last one.
    const auto isTomNamed = [&] {
        return std::ranges::any_of(mira[0].Receive<AnnounceEvent>(), [](const AnnounceEvent& line) {
            return line.Message.find("tom") != std::string::npos;
        });
    };
    const auto isTomAsked = [&] { return Receive(tom).Operation == GroupFinderOperationCode::InfoPartyEntry; };
    const auto cancel = [&](std::int32_t content) {
        mira[0].requests.SendGroupFinderEntryCancel(content);
        EXPECT_EQ(Receive(mira[0]).Result, FinderResult::CancelOwn);
    };
    {
        // Gives Mira the invitation while the server is running. It finds the item because it
        // looks into the stored bag.
        server::Store store(folder / "characters.db");
        ItemDataPacketParameter invitation;
        invitation.itemUniqueId = store.MakeNumber();
        invitation.itemId = world::TeaInvitation;
        invitation.itemStack = 1;
        store.Put(server::bagShelf, *store.FindCharacter("mira"), invitation.itemUniqueId, invitation);
    }
    EXPECT_EQ(Apply(mira[0], world::Picnic), FinderResult::ChangeWaitMatching); // Tom has no invitation
    // Tom isn't asked at all, since he couldn't pay.
    EXPECT_FALSE(isTomAsked());
    EXPECT_TRUE(isTomNamed());
    cancel(world::Picnic);

    EXPECT_EQ(Apply(mira[0], world::LanternWalk), FinderResult::ChangeWaitMatching);
    EXPECT_TRUE(isTomAsked());
    EXPECT_FALSE(isTomNamed());
    tom.requests.SendGroupFinderPartyCancel(world::LanternWalk); // Tom's client sends this if he can't take part
    EXPECT_EQ(Receive(tom).Result, FinderResult::CancelOwn);
    const GroupFinderEvent state = Receive(mira[0]); // Mira keeps waiting without Tom
    EXPECT_EQ(state.State, GroupFinderState::WaitFixPartyMember);
    // Mira is alone in the count now, whereas an invited member who hasn't answered would be
    // included.
    EXPECT_EQ(state.Member, 1);
    EXPECT_TRUE(isTomNamed());
    cancel(world::LanternWalk);

    EXPECT_EQ(Apply(mira[0], world::TumbleCup), FinderResult::ChangeWaitMatching);
    EXPECT_FALSE(isTomAsked()); // delayed by the rate limit, so that Mira can't keep opening Tom's window
    // The invitation is delayed and not dropped, so it arrives once enough time has passed.
    Wait(isTomAsked);
    Wait([&] { // a chat line notifies Tom as well, since his client may be busy with a menu
        return std::ranges::any_of(tom.Receive<AnnounceEvent>(), [](const AnnounceEvent& line) {
            return line.Message.find("mira") != std::string::npos;
        });
    });
    tom.requests.SendGroupFinderPartyEntry(world::TumbleCup);
    EXPECT_EQ(Receive(tom).Result, FinderResult::PartyJoinSuccess);
    // After his consent, Tom belongs to the application. His withdrawal therefore ends it for
    // Mira, too, unlike the refusal above.
    tom.requests.SendGroupFinderEntryCancel(world::TumbleCup); // Tom withdraws after having agreed
    EXPECT_EQ(Receive(tom).Result, FinderResult::CancelOwn);
    EXPECT_EQ(Receive(mira[0]).Result, FinderResult::CancelParty);
    EXPECT_FALSE(isTomNamed());
    // Mira can apply again at once, but Tom can't be invited so soon, and she is told.
    EXPECT_EQ(Apply(mira[0], world::TumbleCup), FinderResult::ChangeWaitMatching);
    EXPECT_TRUE(isTomNamed());
}

TEST_F(Groups, MembersOfferingHelpAreNotInvited) {
    Gather(mira, {"mira", "tom"});
    // Tom offers to help in others' battles, and an invitation to a group content would conflict
    // with that.
    mira[1].requests.SendAssistantApplicationReq(AssistantReqCode::Application);
    EXPECT_EQ(mira[1].Receive<AssistantApplicationEvent>().at(0).ResultCode, AssistanEventCode::Accepted);
    EXPECT_EQ(Apply(mira[0], world::LanternWalk), FinderResult::ChangeWaitMatching);
    EXPECT_TRUE(mira[1].Receive<GroupFinderEvent>().empty());
}

// The offer to help can be made, withdrawn and repeated for free. The ticket is taken when Tom is
// sent to Mira's battle.
TEST_F(Groups, HelpingCostsATicketOnlyWhenItStarts) {
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t boss = FindMonster(mira, {-14, 0.02f, -8}, world::Cave);
    Enter(tom);
    // Reads the same data that the server writes, so the bag can be checked without a request.
    const server::Store store(folder / "characters.db");
    const auto countTickets = [&] {
        // The bag is kept in a variable because the view below only refers to it.
        const auto bag = store.GetAll(server::bagShelf, *store.FindCharacter("tom"));
        return std::ranges::count(bag | std::views::values, world::QuestTicket, &ItemDataPacketParameter::itemId);
    };
    const auto tell = [&](AssistantReqCode code) {
        tom.requests.SendAssistantApplicationReq(code);
        return tom.Receive<AssistantApplicationEvent>().at(0).ResultCode;
    };
    EXPECT_EQ(tell(AssistantReqCode::Application), AssistanEventCode::Accepted);
    EXPECT_EQ(tell(AssistantReqCode::Cancel), AssistanEventCode::Cancel);
    EXPECT_EQ(tell(AssistantReqCode::Application), AssistanEventCode::Accepted);
    EXPECT_EQ(countTickets(), 1);
    mira.requests.SendTrySymbolBattle(boss, false);
    // Mira asks for helpers after her battle has begun, and Tom, whose offer is open, is chosen.
    mira.requests.SendAssistantRecruitmentReq(AssistantReqCode::Application);
    mira.Finish();
    EXPECT_EQ(Travel(tom), world::Cave);
    EXPECT_EQ(countTickets(), 0);
    EXPECT_EQ(tell(AssistantReqCode::Application), AssistanEventCode::Failed);
}

TEST_F(Groups, DisconnectedMembersReceiveTheReward) {
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t home = Enter(mira);
    Enter(tom);
    // Tom may already have presents, so the later numbers are compared with this one.
    const std::int32_t presents = tom.Receive<NumberDeliveryBoxEvent>().back().Number;
    EXPECT_EQ(Apply(tom, world::LanternWalk), FinderResult::ChangeWaitMatching);
    SetOut(mira, world::LanternWalk);
    // Mira has agreed in SetOut, so Tom's consent completes the group.
    tom.requests.SendGroupFinderFixEntry(world::LanternWalk);
    mira.Finish();
    tom.Finish();
    ASSERT_EQ(Travel(mira), world::LanternPath);
    ASSERT_EQ(Travel(tom), world::LanternPath);
    // Tom leaves after the start, so he is a member of the run that Mira wins alone.
    tom.client.Destroy();
    EXPECT_EQ(BeatThieves(mira).Message, BattleFinishedDisplayReason::Win);
    EXPECT_EQ(Travel(mira), home);
    const auto comeBack = [&] {
        tom.LogIn({server->GetHost()});
        EXPECT_EQ(Enter(tom), home);
        return tom.Receive<NumberDeliveryBoxEvent>().back().Number;
    };
    // The reward waits in the delivery box, since Tom was offline when it was due.
    const std::int32_t rewarded = comeBack();
    EXPECT_GT(rewarded, presents);
    tom.client.Destroy();
    EXPECT_EQ(comeBack(), rewarded); // the reward is given only once
}

// A whole party can enter group content. After the victory, its members return home and are still in the party.
TEST_F(Groups, WholePartyCanEnterAndReturn) {
    const std::int32_t home = Gather(mira, {"mira", "tom", "lou", "nils"});
    SetOutTogether({&mira}, world::LanternWalk, world::LanternPath);
    // Only Mira strikes, but the victory counts for all four.
    EXPECT_EQ(BeatThieves(mira[0]).Message, BattleFinishedDisplayReason::Win);
    for (FieldPlayer& player : mira) {
        player.requests.SendExitBattle(); // only Mira has left the battle that the group has won
        EXPECT_EQ(Travel(player), home);
    }
    // Expects four members at first, which proves that the trip hasn't dissolved the party.
    DisbandParty();
}

// A party wins the cup against another party, which doesn't fight.
TEST_F(Groups, PartyCanWinAGroupBattle) {
    // Two parties of four fill the cup, one for each side.
    const std::int32_t home = Gather(mira, {"mira", "tom", "lou", "nils"});
    Gather(ann, {"ann", "ben", "cleo", "dora"});
    SetOutTogether({&mira, &ann}, world::TumbleCup, world::CupGate);
    // The battle map opens some time after the arrival at the gate, and 26 seconds are enough.
    time = time + 26;
    for (FieldPlayer& player : mira)
        player.requests.SendGroupBattleEnterBattleMapReq();
    for (FieldPlayer& player : mira)
        EXPECT_EQ(Travel(player), world::CupGround);

    mira[0].requests.SendTrySymbolBattle(GoToMonster(mira[0], {-12, 0.02f, 12}), false);
    mira[0].Finish();
    for (FieldPlayer& player : mira) // all members join, whichever player has touched the monster
        EXPECT_FALSE(player.Receive<EnterBattleEvent>().at(0).characterIds.empty());
    EXPECT_EQ(Strike(mira[0]).Message, BattleFinishedDisplayReason::Win);
    // Skips to the time after the battle, when ranking and reward are available.
    time = time + 300;
    for (Party* const party : {&mira, &ann})
        for (FieldPlayer& player : *party) {
            player.requests.SendExitBattle();
            player.requests.SendGroupBattleRankingReq();
            const GroupBattleEvent end = player.Receive<GroupBattleEvent>().back();
            // Ends the test if one is missing, because the ranking is dereferenced below.
            ASSERT_TRUE(end.Ranking && end.Reward) << player.name;
            // True for Mira's party and false for Ann's, which has won nothing and so has fewer
            // points.
            EXPECT_EQ(end.PlayerTotalPoint > end.EnemyTotalPoint, party == &mira);
            for (const GroupBattleRankingParameter& each : *end.Ranking)
                EXPECT_EQ(each.IsPlayerGroup, std::ranges::count(*party, each.PlayerName, &FieldPlayer::name) == 1);
            EXPECT_EQ(Travel(player), home);
        }
    DisbandParty();
}

TEST_F(Groups, SinglePlayerCanWinAGroupBattle) {
    FieldPlayer mira(*server, "mira");
    const std::int32_t home = Enter(mira);
    SetOut(mira, world::TumbleCup);
    EXPECT_EQ(Travel(mira), world::CupGate);
    // The first message at the gate announces when the battle begins.
    EXPECT_EQ(mira.Receive<GroupBattleEvent>().at(0).Operation, GroupBattleOperationCode::GroupBattleStartTimeInfo);
    mira.requests.SendGroupBattleEnterBattleMapReq(); // the battle map isn't open yet
    EXPECT_FALSE(mira.Receive<ReplaceFieldEvent>().at(0).success);
    time = time + 26;
    mira.requests.SendGroupBattleEnterBattleMapReq();
    EXPECT_EQ(Travel(mira), world::CupGround);

    EXPECT_EQ(Beat(mira, {-12, 0.02f, 12}).Message, BattleFinishedDisplayReason::Win);
    mira.requests.SendGroupBattleStateReq();
    // Kept to compare it with the final ranking.
    const std::int32_t points = mira.Receive<GroupBattleEvent>().back().OwnTotalPoint;
    EXPECT_GT(points, 0);
    mira.requests.SendGroupBattleRankingReq();
    EXPECT_FALSE(mira.Receive<GroupBattleEvent>().back().Ranking); // there is no ranking during the battle

    time = time + 300;
    mira.requests.SendGroupBattleRankingReq();
    const GroupBattleEvent end = mira.Receive<GroupBattleEvent>().back();
    ASSERT_TRUE(end.Ranking && end.Reward);
    EXPECT_EQ(end.Ranking->size(), 4u); // the ranking includes groups of NPC villagers
    // Two of the four entries are on Mira's side: she herself and one villager.
    EXPECT_EQ(std::ranges::count(*end.Ranking, true, &GroupBattleRankingParameter::IsPlayerGroup), 2);
    const auto own = std::ranges::find(*end.Ranking, "mira", &GroupBattleRankingParameter::PlayerName);
    ASSERT_NE(own, end.Ranking->end());
    // Nothing has been won since the state was requested, so the points must be the same.
    EXPECT_EQ(own->TotalPoint, points);
    EXPECT_EQ(mira.Receive<InventoryUpdateEvent>().back().tradeType, TradeType::GroupBattleReward);
    EXPECT_EQ(Travel(mira), home);
}

TEST_F(Groups, DisconnectedPlayerReceivesGroupBattleReward) {
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t home = Enter(mira);
    Enter(tom);
    const std::int32_t presents = mira.Receive<NumberDeliveryBoxEvent>().back().Number;
    SetOut(mira, world::TumbleCup);
    EXPECT_EQ(Travel(mira), world::CupGate);
    mira.client.Destroy();
    // Covers the wait at the gate and the whole battle. Mira doesn't take part and gets her reward
    // even so.
    const double end = time + 600;
    Wait([&] { return tom.Finish(), time > end; }, 50);
    const auto countPresents = [&] {
        mira.LogIn({server->GetHost()});
        EXPECT_EQ(Enter(mira), home);
        return mira.Receive<NumberDeliveryBoxEvent>().back().Number;
    };
    const std::int32_t withReward = countPresents();
    EXPECT_GT(withReward, presents);
    // The next login must not add the reward a second time.
    EXPECT_EQ(countPresents(), withReward);
}

// The ticket is checked once more when the help would start. If it is gone by then, the offer is
// cancelled and Tom stays out of the battle.
TEST_F(Groups, HelpersNeedATicket) {
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    Enter(tom);
    tom.requests.SendAssistantApplicationReq(AssistantReqCode::Application);
    EXPECT_EQ(tom.Receive<AssistantApplicationEvent>().at(0).ResultCode, AssistanEventCode::Accepted);
    server::Store store(folder / "characters.db");
    const std::int32_t tomId = *store.FindCharacter("tom");
    // Removes the tickets behind the server's back, after it has accepted the offer.
    for (const auto& [uniqueId, item] : store.GetAll(server::bagShelf, tomId))
        if (item.itemId == world::QuestTicket)
            store.Remove(server::bagShelf, tomId, uniqueId);
    mira.requests.SendTrySymbolBattle(FindMonster(mira, {-14, 0.02f, -8}, world::Cave), false);
    mira.requests.SendAssistantRecruitmentReq(AssistantReqCode::Application);
    mira.Finish();
    std::vector<AssistantApplicationEvent> ends;
    // Keeps the events that end the wait, since reading them again would give nothing.
    Wait([&] { return !(ends = tom.Receive<AssistantApplicationEvent>()).empty(); });
    EXPECT_EQ(ends.at(0).ResultCode, AssistanEventCode::Cancel);
    EXPECT_TRUE(tom.Receive<AssistantMatchingEvent>().empty());
    tom.requests.SendAssistantApplicationReq(AssistantReqCode::Application);
    EXPECT_EQ(tom.Receive<AssistantApplicationEvent>().at(0).ResultCode, AssistanEventCode::Failed);
}

// Covers the challenge with its refusals and withdrawals first, then complete duels, and finally
// duels in which one client is lost or too slow. In the end, players must get back home and not
// remain on the duel map.
TEST_F(Groups, TwoPlayersCanDuel) {
    FieldPlayer mira(*server, "mira"), tom(*server, "tom");
    const std::int32_t home = Enter(mira);
    Enter(tom);
    // Challenges name the object ID, which Mira's client learns when Tom appears on her map.
    std::int32_t tomId = 0;
    for (const FieldEntrantEvent& entrant : mira.Receive<FieldEntrantEvent>())
        if (entrant.name == "tom")
            tomId = entrant.objectId;
    const auto hear = [](FieldPlayer& player) { return player.Receive<ApplyPvPBattleInfoEvent>().at(0).PvPReason; };
    // Returns the ID of the challenger as Tom's client receives it, so it is Mira's. Exactly one
    // challenge must have arrived, so tests clear older ones first.
    const auto challenge = [&] {
        mira.requests.SendTryPvPBattle(tomId);
        mira.Finish();
        const auto challenges = tom.Receive<ApplyPvPBattleEvent>();
        EXPECT_EQ(challenges.size(), 1u);
        return challenges.at(0).ChallengerId;
    };
    mira.requests.SendTryPvPBattle(tomId + 1000); // this player doesn't exist
    EXPECT_EQ(hear(mira), ApplyPvPBattleInfoReason::Cancel);
    tom.requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success); // there is no challenge to accept
    EXPECT_EQ(hear(tom), ApplyPvPBattleInfoReason::Cancel);
    challenge();
    tom.requests.SendApplyPvPBattle(ApplyPvPBattleReason::SelectCancel);
    tom.Finish();
    EXPECT_EQ(hear(mira), ApplyPvPBattleInfoReason::SelectCancel);
    mira.requests.SendTryPvPBattle(tomId); // too soon after the last challenge
    EXPECT_EQ(hear(mira), ApplyPvPBattleInfoReason::Cancel);
    // Enough time for Mira to be allowed to challenge Tom again.
    time = time + 30;

    FieldPlayer lou(*server, "lou");
    Enter(lou);
    // A challenge to oneself is a withdrawal: the ID returned by challenge is Mira's own.
    mira.requests.SendTryPvPBattle(challenge()); // withdraws the challenge, so that Lou can challenge Tom
    mira.Finish();
    lou.requests.SendTryPvPBattle(tomId);
    // No refusal has come, so Tom was free for Lou's challenge.
    EXPECT_TRUE(lou.Receive<ApplyPvPBattleInfoEvent>().empty());
    tom.requests.SendApplyPvPBattle(ApplyPvPBattleReason::SelectCancel);
    tom.Finish();
    // Removes the challenges by Mira and Lou, otherwise the next call would count more than one.
    tom.heard.clear();
    time = time + 3;

    challenge();
    mira.requests.SendTryQuestBattle(false, world::FirstRound); // as if Mira joined a party member's battle
    mira.Finish();
    tom.requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success);
    // Mira is in another battle when Tom accepts, so the duel is called off for both.
    EXPECT_EQ(hear(tom), ApplyPvPBattleInfoReason::Cancel);
    EXPECT_EQ(hear(mira), ApplyPvPBattleInfoReason::Cancel);
    mira.requests.SendExitBattle();
    EXPECT_TRUE(mira.Receive<ExitFieldEvent>().empty());

    const std::int32_t miraId = challenge();
    tom.requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success);
    tom.Finish();
    // The withdrawal comes too late to stop the trip. Both reach the duel map but are sent home
    // again without a fight.
    mira.requests.SendTryPvPBattle(miraId); // withdraws the challenge after Tom has accepted it
    for (FieldPlayer* const player : {&mira, &tom}) {
        EXPECT_EQ(Travel(*player), world::DuelGround);
        EXPECT_EQ(Travel(*player), home);
        player->heard.clear();
    }

    for (const bool isLost : {false, true}) { // the second time, Tom loses the connection
        challenge();
        tom.requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success);
        EXPECT_EQ(hear(tom), ApplyPvPBattleInfoReason::Success);
        EXPECT_EQ(hear(mira), ApplyPvPBattleInfoReason::Success);
        EXPECT_EQ(Travel(mira), world::DuelGround);
        if (isLost) {
            tom.client.Destroy();
        } else {
            EXPECT_EQ(Travel(tom), world::DuelGround);
            std::vector<EnterBattleEvent> begins;
            Wait([&] { return !(begins = mira.Receive<EnterBattleEvent>()).empty(); });
            // Each side consists of a player and a partner.
            EXPECT_EQ(begins[0].characterIds.size(), 2u); // the characters of the first side
            EXPECT_EQ(tom.Receive<EnterBattleEvent>().size(), 1u);
            std::int32_t own = 0, target = 0;
            for (const BattleEntrantEvent& entrant : Begin(mira))
                if (std::int32_t& id = entrant.objectType == ObjectType::BattleEnemy ? target : own; id == 0)
                    id = entrant.objectId;
            std::vector<ActionFinishedEvent> ends;
            // Sends a strike and reports whether the battle has ended with it. The results are
            // kept in ends for the checks below.
            const auto strike = [&] {
                mira.requests.SendBattleSelect(own, world::Strike, target, 0, 0, false, false, mira.config);
                ends = mira.Receive<ActionFinishedEvent>();
                return !ends.empty();
            };
            const double later = time + 20;
            // Gives up after 20 seconds. Mira strikes again and again, but nothing may happen
            // before Tom's client is ready.
            Wait([&] { return strike() || time > later; });
            EXPECT_TRUE(ends.empty()); // the battle waits while Tom's client is loading
            tom.requests.SendEnterBattleAck();
            tom.Finish();
            // The slow pace gives Mira's strike a chance to come before the others act.
            Wait(strike, 0.005);
            const auto miras = ends.at(0).Message, toms = tom.Receive<ActionFinishedEvent>().at(0).Message;
            // Sorting the two results makes the check independent of the winner: Win and Lose in
            // either order give the pair (Win, Lose).
            EXPECT_EQ(std::minmax({miras, toms}), // Mira's strike can miss, and then Tom's partner wins
                      std::pair(BattleFinishedDisplayReason::Win, BattleFinishedDisplayReason::Lose));
            mira.requests.SendExitBattle();
            mira.Finish();
            tom.requests.SendExitBattle();
            tom.Finish();
            EXPECT_EQ(Travel(tom), home);
        }
        // In the second round, Mira gets home without a fight, because her opponent is gone.
        EXPECT_EQ(Travel(mira), home);
    }
    tom.LogIn({server->GetHost()});
    EXPECT_EQ(Enter(tom), home);

    // Tom's client doesn't finish loading.
    challenge();
    tom.requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success);
    tom.Finish();
    EXPECT_EQ(Travel(mira), world::DuelGround);
    EXPECT_EQ(Travel(tom), world::DuelGround);
    Wait([&] { return !mira.Receive<EnterBattleEvent>().empty(); });
    // Tom's acknowledgement is left out on purpose. The server waits for him for a limited time
    // and then gives the victory to Mira.
    mira.requests.SendEnterBattleAck();
    std::vector<ActionFinishedEvent> ends;
    Wait([&] { return !(ends = mira.Receive<ActionFinishedEvent>()).empty(); });
    EXPECT_EQ(ends[0].Message, BattleFinishedDisplayReason::Win);
    for (FieldPlayer* const player : {&mira, &tom}) {
        // Tom's client leaves as well, so that both players can be sent home for the last duel.
        player->requests.SendExitBattle();
        player->Finish();
    }
    for (FieldPlayer* const player : {&mira, &tom})
        EXPECT_EQ(Travel(*player), home);

    // Tom loses the connection while Mira's client is still loading the battle.
    challenge();
    tom.requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success);
    tom.Finish();
    EXPECT_EQ(Travel(mira), world::DuelGround);
    EXPECT_EQ(Travel(tom), world::DuelGround);
    Wait([&] { return !mira.Receive<EnterBattleEvent>().empty(); });
    tom.client.Destroy();
    FieldPlayer ada(*server, "ada"); // after her login, the server has noticed Tom's lost connection
    mira.requests.SendEnterBattleAck();
    // Mira wins as soon as her client is ready. There is no Wait here, so this doesn't depend on a
    // time limit.
    EXPECT_EQ(mira.Receive<ActionFinishedEvent>().at(0).Message, BattleFinishedDisplayReason::Win);
}

} // namespace
} // namespace game
