/*
 * Checks what players see of each other when they enter a map, move, warp, change channels,
 * reconnect or vanish, with clients that talk to a running server over the network. Enter and
 * Arrive play the client's part of a map change, and the tests call them whenever the server moves
 * a player. Each Receive takes the events of one type, so a count refers to what has arrived since
 * the last call for that type.
 */
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "net/GameServerFixture.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/ChatMessages.h"

#include <cmath>

namespace game {
namespace {

// New characters start in the village, so a first request with this id succeeds at once.
constexpr std::int32_t village = 121, meadow = 122;

class GameField : public testing::Test {
protected:
    // Enters as the client does: it loads the map that the server names, and sends the request again.
    static void Enter(FieldPlayer& player) {
        // No map has the id 0, so the first answer refuses the entry and names the right map. The
        // second request repeats that id and succeeds.
        std::int32_t map = 0;
        for (int i = 0; i < 2; ++i) {
            player.requests.SendEnterField(map);
            const auto answers = player.Receive<EnterFieldEvent>();
            // A failed ASSERT leaves just this helper, and the calling test goes on.
            ASSERT_EQ(answers.size(), 1u);
            EXPECT_EQ(answers[0].entered, i == 1);
            map = answers[0].mapId;
        }
    }

    // Enters the next map, as the field does after each map change.
    static void Arrive(FieldPlayer& player) {
        // The server first tells the client to leave. The client has to confirm this before it
        // enters the next map.
        EXPECT_EQ(player.Receive<ExitFieldEvent>().size(), 1u);
        player.requests.SendExitFieldAck();
        Enter(player);
    }

    // Returns only people, as plants and chests arrive in the same events.
    static std::vector<FieldEntrantEvent> ReceivePeople(FieldPlayer& player) {
        auto entrants = player.Receive<FieldEntrantEvent>();
        // Partners have the type User, too, so another player accounts for two entrants.
        std::erase_if(entrants, [](const auto& entrant) { return entrant.objectType != ObjectType::User; });
        return entrants;
    }

    // The folder outlives the servers of a test, so a second RunningServer finds the data that the
    // first one saved.
    TempFolder folder;
    server::GameServerOptions options;
};

TEST_F(GameField, SendsPlayerDataOnEntry) {
    RunningServer server(folder, options);
    FieldPlayer mira(server, "mira");
    mira.requests.SendEnterField(village);
    mira.Finish();
    ASSERT_FALSE(mira.heard.empty());

    // The client must know the player's IDs before the character arrives.
    const auto status = mira.Receive<StatusEvent>();
    ASSERT_EQ(status.size(), 1u);
    ASSERT_EQ(status[0].playerStatuses.size(), 2u);
    EXPECT_EQ(status[0].playerStatuses[0].name, "mira");
    // The characters come after the other data, so the last event heard is an entrant.
    EXPECT_EQ(mira.heard.back().GetEventCode(), EventCode::FieldEntrant);
    const auto entrants = ReceivePeople(mira);
    ASSERT_EQ(entrants.size(), 1u);
    EXPECT_EQ(entrants[0].objectId, status[0].playerStatuses[0].characterId);
    EXPECT_EQ(mira.Receive<StoryProgressEvent>().size(), 1u);
    EXPECT_EQ(mira.Receive<InventoryAllGetEvent>().size(), 1u);
}

TEST_F(GameField, ShowsPlayersToEachOther) {
    RunningServer server(folder, options);
    FieldPlayer mira(server, "mira"), tom(server, "tom");
    Enter(mira);
    const std::int32_t miraId = mira.Receive<FieldEntrantEvent>().at(0).objectId;
    Enter(tom);
    const auto seen = ReceivePeople(tom);
    ASSERT_EQ(seen.size(), 3u); // Tom, Mira and her partner
    EXPECT_EQ(seen[0].name, "tom");
    EXPECT_EQ(seen[1].objectId, miraId);
    EXPECT_EQ(seen[2].parentObjectId, miraId);
    // Mira has already taken the entrants of her own arrival, so just Tom and his partner are
    // left.
    EXPECT_EQ(mira.Receive<FieldEntrantEvent>().size(), 2u);

    mira.requests.SendMove({1, 0, 2}, 90, MoveInterpolation::Run);
    // Waits until the server has handled the move, before Tom's events are read.
    mira.Finish();
    const auto moves = tom.Receive<MoveEvent>();
    ASSERT_EQ(moves.size(), 1u);
    EXPECT_EQ(moves[0].objectId, miraId);
    EXPECT_EQ(moves[0].position.z, 2);

    // Tom's connection ends without a logout. The server notices this some time later, so Mira
    // asks repeatedly until he leaves.
    tom.client.Destroy();
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { mira.Finish(); }, [&] { return !mira.Receive<FieldLeavingEvent>().empty(); }));
}

TEST_F(GameField, WarpsPlayersAndSavesTheirPosition) {
    options.addRows = [](MasterDatas& tables) {
        for (const std::int32_t id : {village, meadow})
            tables.masterMapData->records.emplace_back().id = id;
        // The warp row refers to this position by its id, and the position names the meadow and
        // the point {5, 0, 6}. The request below uses the same target, so the fare of 600 applies.
        MapPosData& end = tables.masterMapPosData->records.emplace_back();
        end.id = 1;
        end.warpMapId = meadow;
        end.warpPosition = {5, 0, 6};
        WarpData& way = tables.masterWarpData->records.emplace_back();
        way.id = village;
        way.warpMapPosId = 1;
        way.fare = 600;
    };
    // Declared outside the loop, as the second round compares with the gold of the first.
    std::int32_t gold = 0;
    for (const bool restarted : {false, true}) {
        RunningServer server(folder, options);
        FieldPlayer mira(server, "mira"), tom(server, "tom");
        Enter(mira);
        Enter(tom);
        const std::int32_t miraId = mira.Receive<FieldEntrantEvent>().at(0).objectId;
        // After the restart Mira is still in the meadow, where the first round left her, so she
        // must return to the village before she can try the warp again.
        if (restarted) {
            mira.requests.SendReplaceField(village, {}, 0);
            EXPECT_TRUE(mira.Receive<ReplaceFieldEvent>().at(0).success); // Mira walks to the village
            Arrive(mira);
        } else {
            gold = mira.Receive<InventoryAllGetEvent>().at(0).gold;
            mira.requests.SendReplaceField(7777, {}, 0); // this map doesn't exist
            // Comparisons with NAN are false, so a simple check for values beyond a limit would
            // let it pass.
            mira.requests.SendReplaceField(meadow, {NAN, 0, 0}, 0);
            for (const ReplaceFieldEvent& answer : mira.Receive<ReplaceFieldEvent>())
                EXPECT_FALSE(answer.success);
            EXPECT_TRUE(mira.Receive<ExitFieldEvent>().empty());
        }
        tom.Receive<FieldLeavingEvent>();

        mira.requests.SendReplaceField(meadow, {5, 0, 6}, 0);
        const auto answers = mira.Receive<ReplaceFieldEvent>();
        ASSERT_EQ(answers.size(), 1u);
        EXPECT_EQ(answers[0].success, !restarted); // Mira can't afford a second warp
        // The same amount is right in both rounds: the first warp takes 600, and the refused one
        // takes nothing from the balance that was loaded after the restart.
        EXPECT_EQ(answers[0].AfterGold, gold - 600);
        if (restarted)
            break;
        EXPECT_EQ(tom.Receive<FieldLeavingEvent>().back().objectId, miraId);
        Arrive(mira);
        EXPECT_EQ(mira.Receive<FieldEntrantEvent>().at(0).position.z, 6);
        mira.requests.SendMove({7, 0, 8}, 0, MoveInterpolation::Run);
        mira.Finish();
        // Tom has stayed in the village, so steps in the meadow must not reach him.
        EXPECT_TRUE(tom.Receive<MoveEvent>().empty());
    }
}

TEST_F(GameField, HidesPlayersInOtherChannels) {
    RunningServer server(folder, options);
    FieldPlayer mira(server, "mira"), tom(server, "tom");
    Enter(mira);
    Enter(tom);
    // Moving to the map where the player already is makes the server place the character anew,
    // this time in the chosen channel. The player's own entrants are dropped, so that later counts
    // show just the others.
    const auto reenter = [](FieldPlayer& player) {
        player.requests.SendReplaceField(village, {}, 0);
        Arrive(player);
        player.Receive<FieldEntrantEvent>();
    };
    mira.requests.SendCreateChannel(42);
    mira.Receive<SoloModeEvent>();
    reenter(mira);
    EXPECT_EQ(mira.Receive<SoloModeEvent>().at(0).soloMode, SoloMode::UserChannel);
    EXPECT_EQ(tom.Receive<FieldLeavingEvent>().size(), 2u);
    mira.requests.SendMove({1, 0, 1}, 0, MoveInterpolation::Run);
    mira.Finish();
    EXPECT_TRUE(tom.Receive<MoveEvent>().empty());

    using Result = ChannelSelectEvent::ChannelSelectResult;
    // Mira's channel is the first one created and gets this number. The three attempts are a wrong
    // password, a channel that nobody has created, and the right pair.
    const std::int32_t channel = GameConstant::ChannelMinLimit + 1;
    tom.requests.SendSelectChannel(channel, 41);
    tom.requests.SendSelectChannel(channel + 1, 42);
    tom.requests.SendSelectChannel(channel, 42);
    const auto answers = tom.Receive<ChannelSelectEvent>();
    ASSERT_EQ(answers.size(), 3u);
    EXPECT_EQ(answers[0].result, Result::MissPassWord);
    // Despite its name, this result means that there is no such channel.
    EXPECT_EQ(answers[1].result, Result::FoundChannel);
    EXPECT_EQ(answers[2].result, Result::Success);
    reenter(tom);
    EXPECT_EQ(mira.Receive<FieldEntrantEvent>().size(), 2u);
}

TEST_F(GameField, PlayerCanReconnect) {
    RunningServer server(folder, options);
    FieldPlayer mira(server, "mira"), tom(server, "tom");
    Enter(mira);
    Enter(tom);
    mira.requests.SendMove({3, 0, 4}, 0, MoveInterpolation::Run);
    mira.Finish();
    FieldPlayer again(server, "mira"); // the server hasn't noticed the lost connection yet
    Enter(again);
    // The position comes from the move on the old connection, so it was kept although Mira never
    // logged out.
    EXPECT_EQ(again.Receive<FieldEntrantEvent>().at(0).position.z, 4);
    // The old character and her partner are removed, so Tom doesn't see Mira twice.
    EXPECT_EQ(tom.Receive<FieldLeavingEvent>().size(), 2u);
    EXPECT_EQ(mira.Receive<LogoutEvent>().size(), 1u); // the old client is notified, as it may still be running
    EXPECT_TRUE(
        NetworkPlayer::WaitFor([&] { mira.client.peer->Receive(); }, [&] { return mira.client.IsDisconnected(); }));
}

} // namespace
} // namespace game
