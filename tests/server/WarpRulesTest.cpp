/*
 * Checks where players may go, what it costs and whom they see there. A change of map has two
 * steps: Warp, SetPlace or WarpToActivity sets the place on the server, then Arrive or EnterField
 * completes it, as the client does after loading. Some tests log out and in again to see what has
 * been stored, and go on with the player that the new LogIn returns. Receive also serves to
 * discard older events before the step that a test observes.
 */
#include "core/const/ContentConstants.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/social/ChatMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/ActivityWarps.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

// Each map is on a place of the world map whose ID is 100 lower than its own.
class WarpRules : public ServiceFixture {
protected:
    // The constructor gives removedMap a warp with a fare but no map record, which is what makes
    // it a map that no longer exists.
    static constexpr std::int32_t removedMap = 400, fare = 600;

    WarpRules() {
        for (const std::int32_t id :
             {std::int32_t{world::DuelGround}, std::int32_t{MapConstant::MAP_HOUSING}, std::int32_t{world::Village},
              std::int32_t{world::Meadow}, std::int32_t{world::Cave}}) {
            MapData& map = world.tables.masterMapData->records.emplace_back();
            map.id = id;
            map.placeId = id - 100;
        }
        for (const std::int32_t map : {std::int32_t{world::Meadow}, removedMap}) {
            MapPosData& end = world.tables.masterMapPosData->records.emplace_back();
            // The position has the same ID as the map it leads to. Both warps carry the Village's
            // ID and none leads to the Village, so going back there is free.
            end.id = end.warpMapId = map;
            WarpData& warp = world.tables.masterWarpData->records.emplace_back();
            warp.id = world::Village;
            warp.warpMapPosId = end.id;
            warp.fare = fare;
        }
    }

    // Mind the order of the arguments: the room comes before the owner, while the table of the
    // test about channels lists the house first.
    static server::Place MakePlace(std::int32_t map, std::int32_t room = 0, std::int32_t owner = 0) {
        server::Place place;
        place.mapId = map;
        place.roomId = room;
        place.ownerId = owner;
        return place;
    }
    void Warp(server::Player& player, std::int32_t map) {
        ReplaceFieldReq request;
        request.mapGameId = map;
        Ask(player, request);
    }
    // Enters the map to which the server has sent the player.
    EnterFieldEvent Arrive(server::Player& player) {
        EnterFieldReq request;
        request.readyMapId = player.GetPlace().mapId;
        return Ask<EnterFieldEvent>(player, request);
    }
};

// The cases build on each other, so their order matters. The assertions on the gold make sure that
// Mira can pay once but not twice: with 1000 gold, for example, 400 would be left after the fare
// of 600. The free way to the Village puts her back where the last case can ask for the fare again
// and be refused.
TEST_F(WarpRules, FareIsPaidOnceAndOnlyForAWarpThatHappens) {
    server::Player& mira = LogIn("mira");
    const std::int32_t gold = mira.Get(server::walletShelf).gold;
    ASSERT_GE(gold, fare);
    ASSERT_LT(gold, 2 * fare);
    const struct {
        const char* name;
        std::int32_t map;
        std::size_t requests; // sent before the first response has arrived
        bool succeeds;
        std::int32_t left;
    } cases[] = {{"a map that no longer exists", removedMap, 1, false, gold},
                 {"a tap that was repeated", world::Meadow, 2, true, gold - fare},
                 {"a way without fare", world::Village, 1, true, gold - fare},
                 {"too little gold", world::Meadow, 1, false, gold - fare}};
    for (const auto& [name, map, requests, succeeds, left] : cases) {
        for (std::size_t i = 0; i < requests; ++i)
            Warp(mira, map);
        // One answer is expected even where two requests were sent, since the repeated one is
        // ignored while the first warp is still waiting for the arrival.
        const std::vector<ReplaceFieldEvent> answers = Receive<ReplaceFieldEvent>(mira);
        ASSERT_EQ(answers.size(), 1u) << name;
        EXPECT_EQ(answers[0].success, succeeds) << name;
        EXPECT_EQ(answers[0].AfterGold, left) << name;
        EXPECT_EQ(mira.Get(server::walletShelf).gold, left) << name;
        EXPECT_EQ(mira.GetPlace().mapId == map, succeeds) << name;
        if (succeeds)
            Arrive(mira);
    }
}

// The requests name just the map, yet room 3 of owner 8 must come back: first when Mira warps from
// the room to itself, then when she returns from the duel, whose place has no room or owner.
// EnterField completes each warp before the next one begins.
TEST_F(WarpRules, RoomsCanBeReloadedAndReachedAgainAfterAnActivity) {
    server::Player& mira = LogIn("mira");
    constexpr std::int32_t room = 3, owner = 8;
    const server::Place home = MakePlace(MapConstant::MAP_HOUSING, room, owner), duel = MakePlace(world::DuelGround);
    const auto expectHome = [&](const char* name) {
        EXPECT_EQ(mira.GetPlace().mapId, home.mapId) << name;
        EXPECT_EQ(mira.GetPlace().roomId, room) << name;
        EXPECT_EQ(mira.GetPlace().ownerId, owner) << name;
    };
    mira.SetPlace(home);
    Warp(mira, home.mapId);
    expectHome("reloaded");
    mira.EnterField();
    server::WarpToActivity(mira, duel, {});
    mira.EnterField();
    Warp(mira, home.mapId);
    expectHome("after the activity");
}

// An ordinary request for the map of an activity leaves Mira in the Village. If such a map is
// stored as her place, the next login doesn't keep it either.
TEST_F(WarpRules, PlacesOfActivitiesAreClosedToOtherWarps) {
    server::Player& mira = LogIn("mira");
    Warp(mira, world::DuelGround);
    EXPECT_EQ(mira.GetPlace().mapId, world::Village);
    Arrive(mira);
    mira.SetPlace(MakePlace(world::DuelGround)); // as stored by a server that has forgotten the duel
    LogOut(mira);
    EXPECT_EQ(LogIn("mira").GetPlace().mapId, world::Village);
}

TEST_F(WarpRules, PlayersOfARemovedMapLogInAtTheStart) {
    server::Player& mira = LogIn("mira");
    mira.SetPlace(MakePlace(removedMap));
    LogOut(mira);
    EXPECT_EQ(LogIn("mira").GetPlace().mapId, world.GetStart().mapId);
}

// Tom is put into channel 1, house 8, room 3 in every case, and Mira's side varies. House and room
// must both match, whereas channel 2 against channel 1 makes no difference here.
TEST_F(WarpRules, PlayersMeetInOneRoomWhateverTheirChannels) {
    server::Player &mira = LogIn("mira"), &tom = LogIn("tom");
    const struct {
        const char* name;
        std::int32_t mirasChannel, house, room;
        bool areTogether;
    } cases[] = {{"the same room", 1, 8, 3, true},
                 {"another channel", 2, 8, 3, true},
                 {"another house", 1, 9, 3, false},
                 {"another room", 1, 8, 4, false}};
    for (const auto& [name, channel, house, room, areTogether] : cases) {
        mira.SetChannel({SoloMode::UserChannel, channel});
        mira.SetPlace(MakePlace(MapConstant::MAP_HOUSING, room, house));
        tom.SetChannel({SoloMode::UserChannel, 1});
        tom.SetPlace(MakePlace(MapConstant::MAP_HOUSING, 3, 8));
        for (server::Player* const player : {&mira, &tom})
            player->EnterField();
        EXPECT_EQ(mira.GetOthers().size(), areTogether ? 1u : 0u) << name;
    }
}

TEST_F(WarpRules, LogoutLeavesTheMapForAllOthers) {
    server::Player &mira = LogIn("mira"), &tom = LogIn("tom");
    // Drops what Tom has received so far, so that the count below covers the logout alone.
    Receive<FieldLeavingEvent>(tom);
    Ask(mira, LogoutReq());
    EXPECT_EQ(Receive<LogoutEvent>(mira).size(), 1u);
    EXPECT_EQ(Receive<ExitFieldEvent>(mira).size(), 1u);
    EXPECT_EQ(Receive<FieldLeavingEvent>(tom).size(), 2u) << "Mira and her partner";
}

// The second warp starts in CupGate, which already belongs to the series. If it replaced the
// remembered starting point, the return would lead to CupGate instead of the Cave and channel 5.
// During the series the client gets the invalid channel ID and the two flags are the reverse of
// those after the return.
TEST_F(WarpRules, EachActivityOfASeriesReturnsToWhereTheFirstOneBegan) {
    server::Player& mira = LogIn("mira");
    const server::Channel before{SoloMode::UserChannel, 5}, contest{SoloMode::Multi, 5000};
    mira.SetChannel(before);
    mira.SetPlace(MakePlace(world::Cave));
    EXPECT_EQ(Arrive(mira).channelId, before.id);
    for (const std::int32_t map : {world::CupGate, world::CupGround}) {
        server::WarpToActivity(mira, MakePlace(map), contest);
        const EnterFieldEvent arrival = Arrive(mira);
        EXPECT_EQ(arrival.channelId, GameConstant::ChannelInvalidId);
        EXPECT_TRUE(arrival.Flags & static_cast<int>(EnterFieldFlag::ForbiddenReplaceDungeon));
        EXPECT_FALSE(arrival.Flags & static_cast<int>(EnterFieldFlag::AllowGroupFinder));
    }
    server::ReturnFromActivity(mira);
    EXPECT_EQ(mira.GetPlace().mapId, world::Cave);
    const EnterFieldEvent arrival = Arrive(mira);
    EXPECT_EQ(arrival.channelId, before.id);
    EXPECT_FALSE(arrival.Flags & static_cast<int>(EnterFieldFlag::ForbiddenReplaceDungeon));
    EXPECT_TRUE(arrival.Flags & static_cast<int>(EnterFieldFlag::AllowGroupFinder));
}

// A login during the contest keeps the contest's channel. The earlier channel 5 doesn't survive
// that login, so the return leads to the default channel, unlike in the test above, where Mira
// stays connected.
TEST_F(WarpRules, ReconnectedPlayersStayInTheChannelOfTheirActivity) {
    const server::Channel before{SoloMode::UserChannel, 5}, contest{SoloMode::Multi, 5000};
    server::Player* mira = &LogIn("mira");
    mira->SetChannel(before);
    server::WarpToActivity(*mira, MakePlace(world::CupGate), contest);
    Arrive(*mira);
    LogOut(*mira);
    mira = &LogIn("mira");
    EXPECT_EQ(mira->GetChannel(), contest);
    server::ReturnFromActivity(*mira);
    EXPECT_EQ(mira->GetChannel(), server::Channel()) << "each login begins in the common channel";
}

TEST_F(WarpRules, ArrivingPlayersSeeTheHitPointsOfOthers) {
    const server::Player& mira = LogIn("mira");
    ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) {
        status.hitPoint = 7;
        status.maxHitPoint = 90;
    });
    const server::Player& tom = LogIn("tom");
    const std::vector<FieldEntrantEvent> seen = Receive<FieldEntrantEvent>(tom);
    const auto other = std::ranges::find(seen, mira.id, &FieldEntrantEvent::objectId);
    ASSERT_NE(other, seen.end());
    EXPECT_EQ(other->hitPoint, 7);
    EXPECT_EQ(other->maxHitPoint, 90);
}

// Moves are reported under the ID of whoever leads: index 0 gives Mira's, index 1 her partner's.
// Earlier moves are discarded in each round, so that exactly one is left to check.
TEST_F(WarpRules, OthersSeeWhoLeadsAndWhereTheLeaderLooks) {
    server::Player &mira = LogIn("mira"), &tom = LogIn("tom");
    for (const bool partnerLeads : {false, true}) {
        ChangeLeaderReq leader;
        leader.Index = partnerLeads;
        Ask(mira, leader);
        Arrive(mira);
        Receive<MoveEvent>(tom);
        MoveReq move;
        move.position = engine::Vector3(9, 0, 8);
        move.rotationY = 70;
        Ask(mira, move);
        const std::vector<MoveEvent> seen = Receive<MoveEvent>(tom);
        ASSERT_EQ(seen.size(), 1u);
        EXPECT_EQ(seen[0].objectId, partnerLeads ? mira.GetPartnerId() : mira.id);
        EXPECT_EQ(engine::Vector3(seen[0].position), engine::Vector3(9, 0, 8));
        EXPECT_EQ(seen[0].rotationY, 70);
    }
    // The client sent this step before it had received the warp.
    Warp(mira, world::Cave);
    MoveReq late;
    late.position = engine::Vector3(9, 0, 9);
    Ask(mira, late);
    // The warp has put Mira at the origin of the new map, and the late step to (9, 0, 9) must not
    // replace that position.
    EXPECT_EQ(engine::Vector3(mira.GetPlace().position), engine::Vector3());
}

TEST_F(WarpRules, LoginSendsTheHomePointAndTheWorldMapShowsVisitedPlaces) {
    server::Player* mira = &LogIn("mira");
    server::Place home = MakePlace(world::Cave);
    home.position = engine::Vector3(1, 2, 3);
    home.rotationY = 45;
    mira->SetPlace(home);
    mira->EnterField();
    // Reads the place back as the server holds it after the arrival. The request below carries no
    // position, so the server has to take the home point from there.
    home = mira->GetPlace();
    Ask(*mira, SetHomePointReq());
    mira->SetPlace(MakePlace(world::Meadow));
    mira->EnterField();
    LogOut(*mira);

    mira = &LogIn("mira");
    const HomePointInfoEvent point = Receive<HomePointInfoEvent>(*mira).at(0);
    EXPECT_EQ(point.MapId, world::Cave);
    EXPECT_EQ(engine::Vector3(point.Position), engine::Vector3(home.position));
    EXPECT_EQ(point.RotateY, 45);
    // The list holds place IDs, each 100 below its map ID. Mira entered the Cave before the
    // Meadow, so this isn't the order of her visits. Maps that she hasn't entered, such as the
    // duel ground, are absent.
    EXPECT_EQ(Ask<TraveledWorldMapListEvent>(*mira, TraveledWorldMapListReq()).TraveledMapIds,
              (std::vector<std::int32_t>{world::Village - 100, world::Meadow - 100, world::Cave - 100}));
}

} // namespace
} // namespace game
