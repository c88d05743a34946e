/*
 * Plays housing scenarios between Mira, who owns a house, and Tom, who visits it, by sending
 * client requests to a running server and reading the events that come back. Houses holds the
 * server, both clients and helpers that pair a request with its answer; EditedHouses builds on it
 * for furniture changes. HouseLimits calls the services directly instead, with more than twenty
 * players. Events stay queued until a Receive takes them, so tests often discard old ones before
 * the step they check. The data lies in a temporary folder, which lets Stop and Start act as a
 * server restart.
 */
#include "core/const/ContentConstants.h"
#include "core/const/HousingTypes.h"
#include "data/player/GameConfigData.h"
#include "data/rules/housing/HousingUtility.h"
#include "engine/app/Paths.h"
#include "net/GameServerFixture.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/DealingMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Friends.h"
#include "server/game/Guilds.h"
#include "server/game/Houses.h"

#include <algorithm>
#include <atomic>
#include <map>

namespace game {
namespace {

// Uses the prices of the sample world, in which a new player has 30 coins.
class Houses : public testing::Test {
protected:
    // The config is reached through a static pointer, so it has to be set before Start creates the
    // server and the clients that exchange messages.
    Houses() {
        config.SetNetworkVersion(143);
        NetworkCommandBuffer::gameConfigData = &config;
        Start();
    }

    // Also serves to restart after Stop: the new server opens the same folder, so characters,
    // houses and places are kept. The clock reads the time member, so cooldowns pass only when a
    // test advances it.
    void Start() {
        server::GameServerOptions options;
        options.assets = engine::Paths::GetData() + "/../world/assets";
        options.clock = [this] { return time.load(); };
        server.emplace(folder, options);
        mira.emplace(*server, "mira");
        tom.emplace(*server, "tom");
        // The comparison makes sure that Mira has entered before her ID is read. Tom enters
        // afterwards, so the first entrant that she receives is herself.
        miraId = EnterField(*mira).mapId == 0 ? 0 : GetId(*mira);
        EnterField(*tom);
    }
    // The clients are closed before the server that they are connected to.
    void Stop() {
        mira.reset();
        tom.reset();
        server.reset();
    }

    // Enters as the client does: it loads the map and the room first.
    static EnterFieldEvent EnterField(FieldPlayer& player) {
        EnterFieldEvent answer;
        // The answer to one request decides the next. The first request carries the default map
        // ID, and the answer names the map to load. Once that map is confirmed and EnableEnterRoom
        // is set, the room is requested. Three rounds are enough for this path; without the limit,
        // a server that refuses would keep the loop running.
        for (int i = 0; i < 3 && !answer.entered; ++i) {
            if (answer.EnableEnterRoom)
                player.requests.SendEnterRoom();
            else
                player.requests.SendEnterField(answer.mapId);
            answer = player.Receive<EnterFieldEvent>().at(0);
        }
        EXPECT_TRUE(answer.entered);
        return answer;
    }
    // Takes the oldest entrant in the queue, so it has to be called before another Receive removes
    // these events.
    static std::int32_t GetId(FieldPlayer& player) { return player.Receive<FieldEntrantEvent>().at(0).objectId; }
    // A successful visit sends the client out of its field exactly once, and a refused one
    // doesn't. An ExitFieldEvent left over from an earlier step would spoil this count, so tests
    // have to take it first. After a success the player has also finished loading.
    static EnterHouseRoomResult Visit(FieldPlayer& player, std::int32_t ownerId, std::int32_t roomId = 0) {
        player.requests.SendTryEnterHouseRoom(ownerId, roomId, 3);
        const EnterHouseRoomResult result = player.Receive<TryEnterHouseRoomEvent>().at(0).Result;
        EXPECT_EQ(player.Receive<ExitFieldEvent>().size(), result == EnterHouseRoomResult::Success ? 1u : 0u);
        if (result == EnterHouseRoomResult::Success)
            EnterField(player);
        return result;
    }
    // Mira's first request for her rooms is enough to give her the starting house, so some tests
    // call this just for that effect.
    std::vector<HousingEditRoomParameter> GetRooms() {
        mira->requests.SendHousingRoomsDataReq();
        return mira->Receive<HousingRoomsDataEvent>().at(0).roomParameter;
    }
    // One request both creates and changes rooms. Build leaves RoomId at its default to get a new
    // room, while a room taken from GetRooms carries its ID and is changed.
    HousingEditResult Save(HousingEditRoomParameter room) {
        mira->requests.SendHousingCreateRoom(std::move(room));
        return mira->Receive<HousingCreateRoomEvent>().at(0).Result;
    }
    HousingEditResult Build(int floor, int number, HousingRoomGrade grade, const std::string& name = "Nook") {
        HousingEditRoomParameter room;
        room.RoomName = name;
        room.Floor = static_cast<std::uint8_t>(floor);
        room.Number = static_cast<std::uint8_t>(number);
        room.RoomGrade = grade;
        return Save(room);
    }
    // Works with positions instead of room IDs. One of them may be empty, in which case the room
    // simply moves.
    HousingEditResult Swap(int floor1, int number1, int floor2, int number2) {
        mira->requests.SendHousingReplaceRoom(floor1, number1, floor2, number2);
        return mira->Receive<HousingReplaceRoomEvent>().at(0).Result;
    }
    // Saves through the server, which also makes guests leave who are no longer allowed in. The
    // first room must still be the entrance.
    void LetIn(HousingEnterFlag guests) {
        HousingEditRoomParameter entrance = GetRooms().at(0);
        entrance.EnterFlag = static_cast<std::int32_t>(guests);
        EXPECT_EQ(Save(entrance), HousingEditResult::Success);
    }
    std::int32_t CountCoins() {
        std::int32_t count = 0;
        // Repeats the request while the result is Next. Coins may be spread over several stacks
        // and parts, so they are summed.
        for (bool goesOn = true; goesOn;) { // the bag arrives in several parts
            mira->requests.SendGetInventory({});
            const ItemDividedTransParameter part = mira->Receive<SortIdEvent>().at(0).ItemDividedTransParam.value();
            for (const ItemDataPacketParameter& item : part.items.value())
                if (item.itemId == ItemConstant::ITEM_HOUSING_COIN)
                    count += item.itemStack;
            goesOn = part.result == ItemDividedTransParameter::ItemDividedTransResult::Next;
        }
        return count;
    }

    // Members are destroyed in reverse order: the clients go first, then the server, then the
    // config and the clock that it reads, and the folder with its files last.
    TempFolder folder;
    // Atomic, because the server may read the clock on another thread while a test advances it.
    std::atomic<double> time = 0; // seconds
    GameConfigData config;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira, tom;
    std::int32_t miraId = 0;
};

TEST_F(Houses, OwnersAndGuestsSeeTheSameRoom) {
    EXPECT_EQ(Visit(*tom, miraId), EnterHouseRoomResult::NotCreateRoom);
    EXPECT_EQ(Visit(*mira, miraId), EnterHouseRoomResult::Success);
    // Flattens the furniture into three numbers per object, so two views of a room can be compared
    // with ==. This includes the order of the objects.
    const auto getThings = [](FieldPlayer& player) {
        std::vector<std::int32_t> things;
        for (const auto& part : player.Receive<HousingRoomDividedTransEvent>())
            for (const HousingEditObjectParameter& object : part.ObjectDatas)
                things.insert(things.end(), {object.ObjectMstId, object.ObjPosNumber, object.RotY});
        return things;
    };
    const auto own = getThings(*mira);
    // Three numbers per object, so more than 60 numbers mean more than 20 objects.
    EXPECT_GT(own.size(), 60u);

    tom->requests.SendSearchRoomList(SearchRoomListCategory::Random, 50);
    EXPECT_EQ(tom->Receive<SearchRoomListEvent>().at(0).CharacterDatas.at(0).CharacterName, "mira");
    // Discards the entrants seen so far, so that the later count covers just Tom and his partner.
    tom->Receive<FieldEntrantEvent>();
    mira->Receive<FieldEntrantEvent>();
    EXPECT_EQ(Visit(*tom, miraId), EnterHouseRoomResult::Success);
    EXPECT_EQ(getThings(*tom), own);
    EXPECT_EQ(tom->Receive<EnterRoomEvent>().at(0).CreatorId, miraId);
    EXPECT_EQ(mira->Receive<FieldEntrantEvent>().size(), 2u); // Tom and his partner

    // Both players are still in the house after the server has restarted. When they leave, they return to their
    // previous map.
    Stop();
    Start();
    // Start has already led both clients back in, so this event comes from the login after the
    // restart.
    EXPECT_EQ(tom->Receive<EnterRoomEvent>().at(0).CreatorId, miraId);
    // Re-enters the house, as after a change of the leading character.
    tom->requests.SendReplaceField(MapConstant::MAP_HOUSING, {}, 0);
    EXPECT_TRUE(tom->Receive<ReplaceFieldEvent>().at(0).success);
    EXPECT_EQ(EnterField(*tom).mapId, MapConstant::MAP_HOUSING);
    // Re-entering the house sent Tom out of the field once. This event has to go before Visit
    // counts its own.
    tom->Receive<ExitFieldEvent>();
    EXPECT_EQ(Visit(*tom, 0), EnterHouseRoomResult::Success);
    tom->requests.SendReplaceField(MapConstant::MAP_HOUSING, {}, 0); // a house can't be entered by its map ID
    EXPECT_FALSE(tom->Receive<ReplaceFieldEvent>().at(0).success);
}

TEST_F(Houses, PlayersNeverEnterAtTheSamePosition) {
    // Sends both players to the same spot and returns the server's corrections. An accepted move
    // brings no event, so Finish precedes the Receive to tell "no correction" from "not handled
    // yet".
    const auto comeIn = [this](FieldPlayer& player) {
        EXPECT_EQ(Visit(player, miraId), EnterHouseRoomResult::Success);
        player.Receive<MoveEvent>();
        player.requests.SendMove({1, 0, -5}, 180, MoveInterpolation::Teleportation); // moves to the door
        player.Finish();
        return player.Receive<MoveEvent>();
    };
    EXPECT_TRUE(comeIn(*mira).empty()); // Mira stays at the door
    // Tom is put more than one unit away from the occupied spot, and Mira has to be told the same
    // position that he was given.
    const engine::Vector3 place = comeIn(*tom).at(0).position;
    EXPECT_GT(Length(place - engine::Vector3(1, 0, -5)), 1);
    EXPECT_EQ(engine::Vector3(mira->Receive<MoveEvent>().at(0).position), place);
}

TEST_F(Houses, ForbidMounts) {
    const auto mayRide = [](const EnterFieldEvent& answer) {
        return (answer.Flags & static_cast<std::int32_t>(EnterFieldFlag::IsCharacterRideMap)) != 0;
    };
    // Does the steps of Visit by hand, because Visit drops the answer of EnterField, whose flags
    // are needed here.
    const auto go = [this](std::int32_t ownerId) {
        mira->requests.SendTryEnterHouseRoom(ownerId, 0, 3);
        EXPECT_EQ(mira->Receive<TryEnterHouseRoomEvent>().at(0).Result, EnterHouseRoomResult::Success);
        return EnterField(*mira);
    };
    EXPECT_FALSE(mayRide(go(miraId)));
    EXPECT_TRUE(mayRide(go(0)));
}

TEST_F(Houses, OwnersRestrictWhoMayEnter) {
    const std::int32_t room = GetRooms().at(0).RoomId;
    EXPECT_EQ(Build(1, 2, HousingRoomGrade::Small), HousingEditResult::Success);
    const std::int32_t inner = GetRooms().at(1).RoomId;
    EXPECT_EQ(Visit(*tom, miraId, inner), EnterHouseRoomResult::Failure); // the inner room is behind the first room
    EXPECT_EQ(Visit(*tom, miraId, room), EnterHouseRoomResult::Success);
    EXPECT_EQ(Visit(*tom, miraId, inner), EnterHouseRoomResult::Success);

    // Tom is inside but hasn't marked the house as a favorite, so the new rule applies to him at
    // once. He has to finish loading the outside map before his next visit.
    LetIn(HousingEnterFlag::Favorite);
    EXPECT_EQ(tom->Receive<HouseExitForceEvent>().size(), 1u);
    EXPECT_EQ(tom->Receive<ExitFieldEvent>().size(), 1u);
    EXPECT_EQ(EnterField(*tom).mapId, 121);
    EXPECT_EQ(Visit(*tom, miraId), EnterHouseRoomResult::Failure);
    tom->requests.SendHousingFavorite(miraId, true); // Tom can't rate a house that he can't enter
    EXPECT_EQ(tom->Receive<HousingFavoriteEvent>().at(0).Result, HousingFavoriteResult::NotFoundTarget);

    LetIn(HousingEnterFlag::Free);
    EXPECT_EQ(Visit(*tom, miraId), EnterHouseRoomResult::Success);
    tom->requests.SendHousingFavorite(miraId, true);
    EXPECT_EQ(tom->Receive<HousingFavoriteEvent>().at(0).CharacterName, "mira");
    // The same restriction as before, but Tom is now among the admitted group and may stay.
    LetIn(HousingEnterFlag::Favorite);
    EXPECT_TRUE(tom->Receive<HouseExitForceEvent>().empty());
}

TEST_F(Houses, CanBeOpenToFriendsOrGuildMembers) {
    GetRooms();
    const std::int32_t tomId = GetId(*tom);
    // A second connection to the database of the running server. The relations written here must
    // take effect without a restart or a new login.
    server::Store store(folder / "characters.db");
    // Tests one kind of restriction before and after the relation exists. In the first round the
    // list is empty and the visit fails; after befriend, both must show Mira's house.
    const auto check = [&](HousingEnterFlag guests, SearchRoomListCategory list, auto befriend) {
        LetIn(guests);
        for (const std::size_t houses : {0u, 1u}) {
            if (houses == 1)
                befriend();
            tom->requests.SendSearchRoomList(list, 50);
            EXPECT_EQ(tom->Receive<SearchRoomListEvent>().at(0).CharacterDatas.size(), houses);
            EXPECT_EQ(Visit(*tom, miraId), houses == 0 ? EnterHouseRoomResult::Failure : EnterHouseRoomResult::Success);
        }
        // Tom leaves, so that the next restriction finds him outside.
        EXPECT_EQ(Visit(*tom, 0), EnterHouseRoomResult::Success);
    };
    check(HousingEnterFlag::Friend, SearchRoomListCategory::Friend, [&] {
        server::Friendship friendship;
        friendship.follows = friendship.isFollowed = true;
        store.Put(server::friendShelf, miraId, tomId, friendship);
        store.Put(server::friendShelf, tomId, miraId, friendship);
    });
    // Tom is already Mira's friend at this point, so the refusal in the first round also shows
    // that friendship doesn't open a house meant for the guild.
    check(HousingEnterFlag::Bond, SearchRoomListCategory::Bond, [&] {
        for (const std::int32_t id : {miraId, tomId})
            server::guilds.Join(store, 7, id, {});
    });

    EXPECT_EQ(Visit(*tom, miraId), EnterHouseRoomResult::Success);
    // A like has no answer of its own to wait for, so Finish comes before looking at Mira's
    // events.
    tom->requests.SendHousingLike(GetRooms().at(0).RoomId);
    tom->Finish();
    EXPECT_EQ(mira->Receive<LikeNotifyEvent>().at(0).SenderObjectId, tomId);
}

// Follows Mira's 30 coins: the Medium room takes 10 and the unlocking another 10. The Small room
// and the Medium size together use up the rest. Refused requests must leave both the coins and the
// rooms as they were.
TEST_F(Houses, ChargeForNewRooms) {
    GetRooms();
    EXPECT_EQ(CountCoins(), 30);
    EXPECT_EQ(Build(1, 1, HousingRoomGrade::Medium), HousingEditResult::Failure); // this room already exists
    EXPECT_EQ(Build(4, 1, HousingRoomGrade::Medium), HousingEditResult::Failure);
    EXPECT_EQ(Build(2, 1, HousingRoomGrade{9}), HousingEditResult::Failure);
    EXPECT_EQ(Build(2, 1, HousingRoomGrade::Medium, "a name that is far too long"), HousingEditResult::Failure);
    EXPECT_EQ(Build(2, 1, HousingRoomGrade::Medium), HousingEditResult::Success);
    EXPECT_EQ(CountCoins(), 20);
    EXPECT_EQ(Build(2, 2, HousingRoomGrade::Small), HousingEditResult::Failure); // a third room must be unlocked first
    mira->requests.SendHousingFlagUnLock(2);
    EXPECT_TRUE(mira->Receive<HousingFlagUnLockEvent>().at(0).Result);
    mira->requests.SendHousingFlagUnLock(2); // it is unlocked already, so this costs nothing
    EXPECT_TRUE(mira->Receive<HousingFlagUnLockEvent>().at(0).Result);
    EXPECT_EQ(CountCoins(), 10);
    // This place is unlocked and free, so the 10 remaining coins are the reason for the refusal.
    // The count below shows that no unpaid room was left behind.
    EXPECT_EQ(Build(2, 2, HousingRoomGrade::Large), HousingEditResult::MedalLackError);
    EXPECT_EQ(GetRooms().size(), 2u);
    EXPECT_EQ(Build(2, 2, HousingRoomGrade::Small), HousingEditResult::Success);

    EXPECT_EQ(Swap(1, 1, 2, 1), HousingEditResult::Failure); // the entrance stays on the ground floor
    // Both positions are empty, so there is nothing to swap.
    EXPECT_EQ(Swap(3, 1, 3, 2), HousingEditResult::Failure);
    // Nothing is at floor 1, number 3, so the Medium room moves there. That it is now on the
    // ground floor lets it become the entrance at the end of the test.
    EXPECT_EQ(Swap(2, 1, 1, 3), HousingEditResult::Success);
    const auto rooms = GetRooms();
    EXPECT_EQ(rooms.at(1).Floor, 1);
    EXPECT_EQ(rooms.at(1).Number, 3);
    HousingEditRoomParameter upstairs = rooms.at(2);
    upstairs.EntranceRoom = true;
    EXPECT_EQ(Save(upstairs), HousingEditResult::Failure);
    // Starts again from the stored room, so that each refused save has a single wrong value.
    upstairs = rooms.at(2);
    upstairs.WallTypeId = 999; // there is no such wall
    EXPECT_EQ(Save(upstairs), HousingEditResult::Failure);
    upstairs = rooms.at(2);
    const auto unlockSizes = [&](int sizes) {
        upstairs.UnlockRoomSizeFlag = static_cast<std::uint8_t>(sizes);
        return Save(upstairs);
    };
    const int small = static_cast<int>(HousingRoomSizeFlag::S), medium = static_cast<int>(HousingRoomSizeFlag::M);
    // The second save sends the same flags when no coins are left, so charging again would end in
    // MedalLackError.
    for (int i = 0; i < 2; ++i) { // each size is paid once
        EXPECT_EQ(unlockSizes(small | medium), HousingEditResult::Success);
        EXPECT_EQ(CountCoins(), 0);
    }
    EXPECT_EQ(unlockSizes(small | medium | static_cast<int>(HousingRoomSizeFlag::L)),
              HousingEditResult::MedalLackError);
    // The old entrance isn't saved here, so the server has to clear its mark itself to leave
    // exactly one.
    HousingEditRoomParameter entrance = rooms.at(1);
    entrance.EntranceRoom = true;
    EXPECT_EQ(Save(entrance), HousingEditResult::Success);
    EXPECT_EQ(std::ranges::count(GetRooms(), true, &HousingEditRoomParameter::EntranceRoom), 1);
}

class HouseLimits : public ServiceFixture {};

// Both limits are tested from both sides: one more is refused at the limit and accepted as soon as
// a place is free.
TEST_F(HouseLimits, AreTwentyGuestsAndFiftyFavorites) {
    constexpr server::Shelf<ByteParameter> favorites{"favorite house"};
    constexpr std::int32_t room = 5;
    const std::int32_t owner = LogIn("mira").id;
    HousingEditRoomParameter entrance;
    entrance.RoomId = room;
    entrance.EntranceRoom = true;
    world.store.Put(server::roomShelf, owner, room, entrance);
    server::Player& tom = LogIn("tom");
    TryEnterHouseRoomReq visit;
    visit.CharacterId = owner;
    std::vector<server::Player*> guests;
    for (int i = 0; i < 20; ++i) {
        guests.push_back(&LogIn("guest" + std::to_string(i)));
        EXPECT_EQ(Ask<TryEnterHouseRoomEvent>(*guests.back(), visit).Result, EnterHouseRoomResult::Success) << i;
    }
    EXPECT_EQ(Ask<TryEnterHouseRoomEvent>(tom, visit).Result, EnterHouseRoomResult::Max_Member);
    // Moving one guest away frees a place, so the limit depends on who is in the room now, not on
    // how many have come in.
    guests[0]->SetPlace(world.GetStart());
    EXPECT_EQ(Ask<TryEnterHouseRoomEvent>(tom, visit).Result, EnterHouseRoomResult::Success);

    for (std::int32_t house = 1; house <= 50; ++house)
        tom.Put(favorites, 1, 1'000'000 + house);
    HousingFavoriteReq favorite;
    favorite.CharacterId = owner;
    favorite.IsFavorite = true;
    EXPECT_EQ(Ask<HousingFavoriteEvent>(tom, favorite).Result, HousingFavoriteResult::MaxList);
    // Removes one of the 50 stored favorites, so that Mira's house becomes the 50th. Tom is inside
    // the house and may rate it.
    world.store.Remove(favorites, tom.id, 1'000'001);
    EXPECT_EQ(Ask<HousingFavoriteEvent>(tom, favorite).Result, HousingFavoriteResult::Success);
}

// Maps the cell number of each object in a room to its item ID.
using RoomThings = std::map<std::int32_t, std::int32_t>;

// Adds helpers for furniture to Houses. Mira enters her house in the constructor, so a test starts
// with a furnished room and its owner in it.
class EditedHouses : public Houses {
protected:
    EditedHouses() { Visit(*mira, miraId); }

    // Takes old furniture events off the queue first, so the result comes from this visit alone.
    // It also works for a player who is already in the room, since visiting it again sends the
    // furniture anew.
    RoomThings Look(FieldPlayer& player) {
        player.Receive<HousingRoomDividedTransEvent>();
        EXPECT_EQ(Visit(player, miraId), EnterHouseRoomResult::Success);
        return GetReceivedObjects(player);
    }
    // Merges the parts of the furniture into one map. This also empties the queue, so a second
    // call without a new visit returns nothing.
    static RoomThings GetReceivedObjects(FieldPlayer& player) {
        RoomThings things;
        for (const auto& part : player.Receive<HousingRoomDividedTransEvent>())
            for (const HousingEditObjectParameter& object : part.ObjectDatas)
                things[object.ObjPosNumber] = object.ObjectMstId;
        return things;
    }
    // Saves the room with a new name and says how many furniture changes will follow. The server
    // answers WaitNextPacket and holds back the name as well until the last of them has arrived.
    HousingEditResult Announce(const std::string& name, std::int32_t parts) {
        HousingEditRoomParameter room = GetRooms().at(0);
        room.RoomName = name;
        mira->requests.SendHousingCreateRoom(room, parts);
        return mira->Receive<HousingCreateRoomEvent>().at(0).Result;
    }
    // Removes the objects in the given cells and places others in one request. Without a preceding
    // Announce, the request is complete by itself and takes effect at once.
    static HousingEditResult Change(FieldPlayer& player, std::vector<std::int32_t> removed, RoomThings placed = {}) {
        std::vector<HousingEditObjectParameter> objects;
        for (const auto& [cell, object] : placed) {
            objects.emplace_back().ObjectMstId = object;
            objects.back().ObjPosNumber = cell;
        }
        player.requests.SendHousingFixEditRoom(std::move(removed), std::move(objects), 0);
        return player.Receive<HousingFixEditRoomEvent>().at(0).Result;
    }
    std::int32_t CountPieces(std::int32_t item) { // returns the pieces outside the room, or -1 if the kind isn't listed
        mira->requests.SendHousingItemListReq();
        const HousingItemListEvent list = mira->Receive<HousingItemListEvent>().at(0);
        for (const ItemMstIdWithStackParameter& line : list.HousingItemList)
            if (line.ItemMstId == item)
                return line.Stack;
        return -1;
    }
};

TEST_F(EditedHouses, IncompleteSaveChangesNothing) {
    const RoomThings before = Look(*mira);
    // The map is sorted by cell, so these are the two lowest occupied cells.
    const std::int32_t first = before.begin()->first, second = std::next(before.begin())->first;
    EXPECT_EQ(Announce("Half", 2), HousingEditResult::WaitNextPacket);
    EXPECT_EQ(Change(*mira, {first}), HousingEditResult::WaitNextPacket);
    EXPECT_EQ(Look(*tom), before);
    Stop(); // the rest of the change never arrives
    Start();
    EXPECT_EQ(Look(*tom), before);

    EXPECT_EQ(Announce("Lost", 2), HousingEditResult::WaitNextPacket);
    EXPECT_EQ(Change(*mira, {first}), HousingEditResult::WaitNextPacket);
    EXPECT_EQ(Announce("New", 2), HousingEditResult::WaitNextPacket); // replaces the unfinished change
    EXPECT_EQ(Change(*mira, {second}), HousingEditResult::WaitNextPacket);
    // An empty change still counts as the second of the two announced parts and completes the
    // save.
    EXPECT_EQ(Change(*mira, {}), HousingEditResult::Success);
    EXPECT_EQ(tom->Receive<ExitFieldEvent>().size(), 1u);
    EnterField(*tom);
    EXPECT_EQ(GetRooms().at(0).RoomName, "New");
    RoomThings after = before;
    // Just the second object is gone. The first one was removed in the replaced change, so it must
    // still be there.
    after.erase(second);
    EXPECT_EQ(Look(*tom), after);
    EXPECT_EQ(Change(*tom, {first}), HousingEditResult::Failure); // the room isn't Tom's
}

TEST_F(EditedHouses, GuestsSeeChangesAfterReentering) {
    const RoomThings before = Look(*tom);
    const auto [cell, thing] = *before.begin();
    EXPECT_EQ(Change(*mira, {cell}), HousingEditResult::Success);
    EXPECT_EQ(tom->Receive<ExitFieldEvent>().size(), 1u); // Tom has to re-enter the room
    // Stops halfway: the furniture has been sent, but the room hasn't been entered yet.
    tom->requests.SendEnterField(MapConstant::MAP_HOUSING);
    EXPECT_EQ(GetReceivedObjects(*tom).size(), before.size() - 1);
    EXPECT_EQ(Change(*mira, {}, {{cell, thing}}), HousingEditResult::Success); // while Tom's client is loading the room
    tom->requests.SendEnterRoom();
    EXPECT_FALSE(tom->Receive<EnterFieldEvent>().back().entered); // the client has to load the room again
    EnterField(*tom);
    EXPECT_EQ(GetReceivedObjects(*tom), before);
    // Tom wasn't in the room during the second change. The refused entry already made him reload,
    // so he mustn't be sent out as well.
    EXPECT_TRUE(tom->Receive<ExitFieldEvent>().empty());
}

TEST_F(EditedHouses, GuestsSeeNewWalls) {
    Look(*tom);
    HousingEditRoomParameter room = GetRooms().at(0);
    constexpr std::int32_t wall = HousingUtility::DEFAULT_ROOM_EXTERIOR_WALL_ID;
    // Picks a wall that differs from the present one, since saving the same wall would change
    // nothing for the guests to see.
    room.WallTypeId = room.WallTypeId == wall ? wall + 1 : wall;
    EXPECT_EQ(Save(room), HousingEditResult::Success);
    EXPECT_EQ(tom->Receive<ExitFieldEvent>().size(), 1u);
    EnterField(*tom);
    // The events of earlier visits are still queued, so the last one is the room after the change.
    EXPECT_EQ(tom->Receive<EnterRoomEvent>().back().RoomData.WallTypeId, room.WallTypeId);
}

TEST_F(EditedHouses, GuestsAreInterruptedOnlyOncePerCooldown) {
    const RoomThings before = Look(*tom);
    const auto [cell, thing] = *before.begin();
    // Tells whether the server has sent Tom out of the room, and if so brings him back in, so that
    // he is ready for the next change.
    const auto comesInAnew = [&] {
        const bool isSentOff = !tom->Receive<ExitFieldEvent>().empty();
        if (isSentOff)
            EnterField(*tom);
        return isSentOff;
    };
    EXPECT_EQ(Change(*mira, {cell}), HousingEditResult::Success);
    EXPECT_TRUE(comesInAnew());
    // Puts the object back, removes it and puts it back again. An empty map stands for the
    // removal. The room ends up as it was at the start, but Tom isn't told during the cooldown.
    for (const RoomThings& placed : {RoomThings{{cell, thing}}, {}, {{cell, thing}}})
        EXPECT_EQ(Change(*mira, placed.empty() ? std::vector{cell} : std::vector<std::int32_t>(), placed),
                  HousingEditResult::Success);
    EXPECT_FALSE(comesInAnew());
    time += 5;
    tom->Receive<HousingRoomDividedTransEvent>();
    // The server acts by itself once the time has come, without a request to answer, so the test
    // has to wait. One interruption brings Tom the result of the three changes.
    ASSERT_TRUE(NetworkPlayer::WaitFor([] {}, comesInAnew));
    EXPECT_EQ(GetReceivedObjects(*tom), before);

    time += 60;
    tom->requests.SendDealingStart(miraId);
    // Tom's and Mira's requests come over different connections, so Finish makes sure that the
    // trade request is handled before her change.
    tom->Finish();
    EXPECT_EQ(Change(*mira, {cell}), HousingEditResult::Success);
    time += 60;
    EXPECT_FALSE(comesInAnew()); // the trade isn't interrupted
    tom->requests.SendDealingProgress(0, DealingState::Cancel);
    // The change is held back, not dropped: after the trade ends, Tom is sent out while the clock
    // moves on.
    ASSERT_TRUE(NetworkPlayer::WaitFor([this] { time += 1; }, comesInAnew));
}

TEST_F(EditedHouses, GuestsSeeTheLastChangeAfterTheOwnerLogsOut) {
    const RoomThings before = Look(*tom);
    const auto [cell, thing] = *before.begin();
    EXPECT_EQ(Change(*mira, {cell}), HousingEditResult::Success);
    EXPECT_FALSE(tom->Receive<ExitFieldEvent>().empty());
    EnterField(*tom);
    EXPECT_EQ(Change(*mira, {}, {{cell, thing}}), HousingEditResult::Success); // changes the room during the cooldown
    EXPECT_TRUE(tom->Receive<ExitFieldEvent>().empty());
    mira->client.Destroy();
    // The clock hasn't been advanced, so it is Mira's departure and not the end of the cooldown
    // that delivers the pending change.
    ASSERT_TRUE(NetworkPlayer::WaitFor([] {}, [&] { return !tom->Receive<ExitFieldEvent>().empty(); }));
    EnterField(*tom);
    EXPECT_EQ(GetReceivedObjects(*tom), before);
}

// An object that the guests' clients can't load would keep them out of the room indefinitely.
TEST_F(EditedHouses, RejectObjectsThatClientsCannotLoad) {
    const RoomThings before = Look(*mira);
    HousingEditObjectParameter chair;
    chair.ObjPosNumber = before.begin()->first;
    chair.ObjectMstId = before.begin()->second;
    // The cell and the item are those of an object already in the room, so the huge list is what
    // sets this request apart.
    chair.AdjustList.resize(32'767);
    mira->requests.SendHousingFixEditRoom({}, {chair}, 0);
    EXPECT_EQ(mira->Receive<HousingFixEditRoomEvent>().at(0).Result, HousingEditResult::Failure);

    const std::int32_t roomId = GetRooms().at(0).RoomId;
    Stop();
    {
        // The store is opened while the server is stopped, and the block closes it before Start
        // opens the same file.
        server::Store store(folder / "characters.db");
        server::Furniture furniture = store.Get(server::furnitureShelf, miraId, roomId);
        for (HousingEditObjectParameter& object : furniture.objects)
            if (object.ObjPosNumber == chair.ObjPosNumber)
                object = chair; // older server versions could store this object
        store.Put(server::furnitureShelf, miraId, roomId, furniture);
    }
    Start();
    // The object itself isn't lost: its cell and item still reach Tom, so the server must make it
    // loadable when it reads or sends it.
    EXPECT_EQ(Look(*tom), before);
}

TEST_F(EditedHouses, GuestsCanLeaveDuringChanges) {
    const std::int32_t cell = Look(*tom).begin()->first;
    // Sends the request without the checks and the loading of Visit, because the tests below look
    // at the events in between.
    const auto leave = [&] {
        tom->requests.SendTryEnterHouseRoom(0, 0, 0);
        EXPECT_EQ(tom->Receive<TryEnterHouseRoomEvent>().at(0).Result, EnterHouseRoomResult::Success);
    };
    EXPECT_EQ(Change(*mira, {cell}), HousingEditResult::Success);
    leave(); // Tom leaves before his client is notified of the change
    // The change and the leaving together bring one ExitFieldEvent, so Tom's client isn't sent out
    // twice.
    EXPECT_EQ(tom->Receive<ExitFieldEvent>().size(), 1u);
    EXPECT_EQ(EnterField(*tom).mapId, 121);

    // Tom is already outside, so there is no house to leave.
    EXPECT_EQ(Visit(*tom, 0), EnterHouseRoomResult::Failure);
    tom->requests.SendTryEnterHouseRoom(miraId, 0, 3);
    tom->requests.SendEnterField(MapConstant::MAP_HOUSING);
    leave(); // Tom leaves while his client is loading the room
    EXPECT_EQ(tom->Receive<ExitFieldEvent>().size(), 1u);
    // Discards the answer to the request for the house, so that the next one belongs to
    // SendEnterRoom.
    tom->Receive<EnterFieldEvent>();
    // This request comes too late, as Tom has left. The server refuses it and names the outside
    // map, which the client then has to load.
    tom->requests.SendEnterRoom();
    const EnterFieldEvent answer = tom->Receive<EnterFieldEvent>().at(0);
    EXPECT_FALSE(answer.entered);
    EXPECT_EQ(answer.mapId, 121);
}

TEST_F(EditedHouses, EachRoomGivesItsFurnitureOnlyOnce) {
    const std::int32_t thing = Look(*mira).begin()->second, before = CountPieces(thing);
    EXPECT_EQ(Swap(1, 1, 1, 2), HousingEditResult::Success); // a room that was only moved keeps its contents
    const auto buildAndTearDown = [&] {
        // The swap has left floor 1, number 1 empty, so a new room can be built there. Deleting it
        // moves its furniture to Mira's pieces, and these grow the first time but not the second.
        EXPECT_EQ(Build(1, 1, HousingRoomGrade::Small), HousingEditResult::Success);
        mira->requests.SendHousingDeleteRoom(GetRooms().at(1).RoomId);
        EXPECT_EQ(mira->Receive<HousingDeleteRoomEvent>().at(0).Result, HousingEditResult::Success);
        return CountPieces(thing);
    };
    const std::int32_t once = buildAndTearDown();
    EXPECT_GT(once, before);
    EXPECT_EQ(buildAndTearDown(), once);
}

TEST_F(EditedHouses, OwnersCanPlaceOnlyOwnedObjects) {
    const RoomThings before = Look(*mira);
    const auto [cell, thing] = *before.begin();
    const std::int32_t count = CountPieces(thing), score = GetRooms().at(0).RoomPoint;
    // CountPieces returns -1 for a kind that isn't listed, so this also shows that the kind
    // appears in the list.
    EXPECT_GE(count, 0);
    EXPECT_EQ(Change(*mira, {cell}), HousingEditResult::Success);
    // A piece taken out of the room lowers the room's score and adds one to the pieces outside;
    // placing it again takes that one back.
    EXPECT_LT(GetRooms().at(0).RoomPoint, score);
    EXPECT_EQ(CountPieces(thing), count + 1);
    EXPECT_EQ(Change(*mira, {}, {{cell, thing}}), HousingEditResult::Success);
    EXPECT_EQ(CountPieces(thing), count);

    // Cells are counted from 0, so 20 * 20 * 20 = 8000 is the first number beyond the last cell,
    // 7999.
    constexpr std::int32_t lakeSofa = 5141, outside = 20 * 20 * 20;
    for (const RoomThings& refused :
         {RoomThings{{cell, lakeSofa}}, {{cell, 1}, {cell + 4, 1}}, {{outside, thing}}, {{-1, thing}}, {{cell, 999}}})
        EXPECT_NE(Change(*mira, {cell}, refused), HousingEditResult::Success);
    EXPECT_EQ(Look(*tom), before);

    HousingEditRoomParameter room = GetRooms().at(0);
    // The grade can't be raised by just saving it: the size has to be unlocked for this room
    // first.
    room.RoomGrade = HousingRoomGrade::Large;
    EXPECT_EQ(Save(room), HousingEditResult::NotUnLockRoomSize);
}

} // namespace
} // namespace game
