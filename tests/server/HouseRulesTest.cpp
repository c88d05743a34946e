/*
 * Checks who may enter, list, like, furnish and delete the rooms of a house by handing requests to
 * the services and comparing their answers. The fixture writes Mira's rooms straight into the
 * store, so a test starts from a known layout without building or paying for rooms. Visit changes
 * a player's place, and Arrive then goes through the loading steps that yield the description of
 * the room. Tests of what a client is told therefore call Arrive after Visit, while tests of
 * permissions look at the result or the stored place.
 */
#include "core/const/ContentConstants.h"
#include "core/const/HousingTypes.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Friends.h"
#include "server/game/Guilds.h"
#include "server/game/Houses.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

// Mira's house has three rooms: the entrance, a room beside it, and one above it.
class HouseRules : public ServiceFixture {
protected:
    using Player = server::Player;

    // These IDs match neither floors nor room numbers, so code that confuses an ID with a position
    // fails the tests.
    static constexpr std::int32_t entrance = 51, side = 52, upstairs = 53;

    // Upstairs has floor 2 and number 1, which puts it right above the entrance at floor 1 and
    // number 1. EnterFlag keeps its default, which lets strangers in; tests that need restrictions
    // set them with LetIn.
    HouseRules() {
        mira = &LogIn("mira");
        for (const auto& [id, floor, number] : {std::tuple(entrance, 1, 1), {side, 1, 2}, {upstairs, 2, 1}}) {
            HousingEditRoomParameter room;
            room.RoomId = id;
            room.RoomName = "Nook";
            room.Floor = static_cast<std::uint8_t>(floor);
            room.Number = static_cast<std::uint8_t>(number);
            room.RoomGrade = HousingRoomGrade::Small;
            room.EntranceRoom = id == entrance;
            mira->Put(server::roomShelf, room, id);
        }
        // The store's Put takes owner, key and value, while a player's Put takes the value before
        // the key. This entry lies under owner 0 with Mira's ID as its key, not among her own
        // records.
        world.store.Put(server::Shelf<ByteParameter>{"house"}, 0, mira->id, 1);
    }

    // Reads the entrance, replaces its flags and writes it back, so the other fields survive. The
    // parameter is an integer because some tests combine several flags.
    void LetIn(std::int32_t guests) const { // guests: HousingEnterFlag bits
        HousingEditRoomParameter room = mira->Get(server::roomShelf, entrance);
        room.EnterFlag = guests;
        mira->Put(server::roomShelf, room, entrance);
    }
    // An ownerId of 0 leaves the house, and a roomId of 0 stands for whichever room is the
    // entrance at the moment.
    EnterHouseRoomResult Visit(Player& player, std::int32_t ownerId, std::int32_t roomId = 0, std::int32_t portal = 3) {
        TryEnterHouseRoomReq request;
        request.CharacterId = ownerId;
        request.RoomId = roomId;
        request.PortalId = portal;
        return Ask<TryEnterHouseRoomEvent>(player, request).Result;
    }
    EnterRoomEvent Arrive(Player& player) { // returns the room that the client receives
        // Drops the events of earlier visits, so that the result belongs to this arrival.
        Receive<EnterRoomEvent>(player);
        EnterFieldReq request;
        request.readyMapId = player.GetPlace().mapId;
        Ask(player, request);
        Ask(player, EnterRoomReq());
        const auto rooms = Receive<EnterRoomEvent>(player);
        // Calling back() on an empty vector is undefined, so a default event stands in when no
        // room was sent.
        return rooms.empty() ? EnterRoomEvent() : rooms.back();
    }
    std::vector<std::int32_t> List(Player& player, SearchRoomListCategory category, std::uint8_t most = 50) {
        SearchRoomListReq request;
        request.Category = category;
        request.RequestNum = most;
        std::vector<std::int32_t> owners;
        for (const CharacterSimpleParameter& owner : Ask<SearchRoomListEvent>(player, request).CharacterDatas)
            owners.push_back(owner.CharacterId);
        return owners;
    }
    HousingFavoriteResult SetFavorite(Player& player, bool isFavorite) {
        HousingFavoriteReq request;
        request.CharacterId = mira->id;
        request.IsFavorite = isFavorite;
        return Ask<HousingFavoriteEvent>(player, request).Result;
    }
    HousingEditResult Delete(std::int32_t roomId) {
        HousingDeleteRoomReq request;
        request.RoomId = roomId;
        return Ask<HousingDeleteRoomEvent>(*mira, request).Result;
    }

    // A pointer rather than a reference, because logging in again yields another Player that it
    // must then refer to.
    Player* mira = nullptr;
};

TEST_F(HouseRules, EntranceDecidesWhichGroupsMayEnter) {
    constexpr std::int32_t lake = 7, hill = 8;
    // Writes the friendship from both sides. If it isn't mutual, Mira's record says that she is
    // followed but doesn't follow; the swap turns this into the player's view, who follows but
    // isn't followed. If it is mutual, both values are true and the swap changes nothing.
    const auto befriend = [this](const Player& player, bool isMutual) {
        server::Friendship friendship;
        friendship.id = player.id;
        friendship.follows = isMutual;
        friendship.isFollowed = true;
        mira->Put(server::friendShelf, friendship, player.id);
        std::swap(friendship.follows, friendship.isFollowed);
        player.Put(server::friendShelf, friendship, mira->id);
    };
    Player &stranger = LogIn("stranger"), &follower = LogIn("follower"), &friendly = LogIn("friend"),
           &member = LogIn("member"), &other = LogIn("member of another guild"), &fan = LogIn("fan");
    befriend(follower, false);
    befriend(friendly, true);
    // The member of guild 8 shows that belonging to some guild isn't enough: it has to be Mira's.
    for (const auto& [guild, player] : {std::pair(lake, mira), {lake, &member}, {hill, &other}})
        server::guilds.Join(world.store, guild, player->id, {});
    fan.Put(server::Shelf<ByteParameter>{"favorite house"}, 1, mira->id);
    Player* const all[] = {&stranger, &follower, &friendly, &member, &other, &fan};
    constexpr auto bond = static_cast<std::int32_t>(HousingEnterFlag::Bond),
                   friends = static_cast<std::int32_t>(HousingEnterFlag::Friend),
                   anybody = static_cast<std::int32_t>(HousingEnterFlag::Random),
                   fans = static_cast<std::int32_t>(HousingEnterFlag::Favorite);
    using Guests = std::set<const Player*>;
    // Combined flags admit the union of their groups: friends | bond lets in the friend and the
    // guild member. The follower isn't in the friends case, since friendship must be mutual.
    // Random opens the house to everybody even next to a stricter flag, and 0 means no
    // restriction.
    const std::pair<std::int32_t, Guests> cases[] = {{friends, {&friendly}},
                                                     {bond, {&member}},
                                                     {fans, {&fan}},
                                                     {friends | bond, {&friendly, &member}},
                                                     {bond | fans, {&member, &fan}},
                                                     {friends | anybody, Guests(std::begin(all), std::end(all))},
                                                     {0, Guests(std::begin(all), std::end(all))}};
    for (const auto& [flags, guests] : cases) {
        LetIn(flags);
        for (Player* const player : all) {
            const std::string about =
                world.store.Get(server::statusShelf, player->id, player->id).name + " " + std::to_string(flags);
            const bool isGuest = guests.contains(player);
            // Mira's is the one house here, so the size is 0 or 1 and can be compared with the
            // bool. The list and the door have to agree.
            EXPECT_EQ(List(*player, SearchRoomListCategory::Random).size(), isGuest) << about;
            EXPECT_EQ(Visit(*player, mira->id) == EnterHouseRoomResult::Success, isGuest) << about;
            // Puts the player outside again, whether or not the visit succeeded, so that the next
            // flags are tested from there.
            player->SetPlace(world.GetStart());
        }
    }
    EXPECT_TRUE(List(*mira, SearchRoomListCategory::Random).empty()); // her own house
}

TEST_F(HouseRules, VisitorsReturnToWhereTheyCameFrom) {
    Player* tom = &LogIn("tom");
    server::Place before = tom->GetPlace();
    before.mapId = world::Cave;
    tom->SetPlace(before);
    // The way back must be remembered on entering the house and survive the moves inside it. The
    // step from side to upstairs succeeds although these rooms don't adjoin.
    for (const std::int32_t room : {0, side, upstairs}) // from room to room
        EXPECT_EQ(Visit(*tom, mira->id, room), EnterHouseRoomResult::Success);
    Visit(*tom, 0);
    EXPECT_EQ(tom->GetPlace().mapId, world::Cave);
    EXPECT_EQ(tom->GetPlace().roomId, 0);

    Visit(*tom, mira->id);
    LogOut(*tom);
    LetIn(static_cast<std::int32_t>(HousingEnterFlag::Friend)); // closes the house while Tom is offline
    tom = &LogIn("tom");
    // Tom's saved place is still in the house, so his right to be there has to be checked again
    // when he enters the field.
    Arrive(*tom);
    EXPECT_EQ(tom->GetPlace().mapId, world::Cave);
}

TEST_F(HouseRules, CannotBeEnteredFromAnActivity) {
    Player& tom = LogIn("tom");
    server::Place ground = tom.GetPlace();
    ground.mapId = world::DuelGround;
    server::WarpToActivity(tom, ground, {SoloMode::Multi, 5000});
    // Completes the arrival on the duel ground first, so the visit is refused because of the
    // activity and not because Tom is still loading.
    Arrive(tom);
    EXPECT_EQ(Visit(tom, mira->id), EnterHouseRoomResult::Failure);
    server::ReturnFromActivity(tom);
    Arrive(tom);
    EXPECT_EQ(Visit(tom, mira->id), EnterHouseRoomResult::Success);
}

TEST_F(HouseRules, ClientsLearnWhatIsUnlocked) {
    // The ID 9 is the key of the entry and 1 its value. The list is sent at login, so Mira has to
    // log in anew to receive it.
    mira->Put(server::Shelf<ByteParameter>{"housing unlock"}, 1, 9);
    LogOut(*mira);
    mira = &LogIn("mira");
    EXPECT_EQ(Receive<HousingFlagListEvent>(*mira).at(0).MstIdList, std::vector{9});
}

TEST_F(HouseRules, OwnersCanAlwaysEnterEachRoom) {
    // Twenty guests fill the entrance room, yet Mira still gets in. She may also go straight from
    // outside to an inner room, which guests can't.
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(Visit(LogIn("guest" + std::to_string(i)), mira->id), EnterHouseRoomResult::Success);
    EXPECT_EQ(Visit(*mira, mira->id), EnterHouseRoomResult::Success);
    Visit(*mira, 0);
    EXPECT_EQ(Visit(*mira, mira->id, upstairs), EnterHouseRoomResult::Success); // to furnish it
}

TEST_F(HouseRules, ClientsReceiveTheNeighbouringRoomsAndTheirPortal) {
    Player& tom = LogIn("tom");
    // A 0 in next means that no room adjoins on that side. East is the next number on the same
    // floor and north is the floor above: the entrance has side to its east and upstairs to its
    // north, and these two list it to their west and south.
    const struct {
        std::int32_t room, portal;
        std::vector<std::int32_t> next; // to the east, west, south and north
    } cases[] = {
        {entrance, 3, {side, 0, 0, upstairs}}, {side, 2, {0, entrance, 0, 0}}, {upstairs, 3, {0, 0, entrance, 0}}};
    for (const auto& [room, portal, next] : cases) {
        EXPECT_EQ(Visit(tom, mira->id, room, portal), EnterHouseRoomResult::Success);
        const EnterRoomEvent received = Arrive(tom);
        EXPECT_EQ(received.RoomData.RoomId, room);
        EXPECT_EQ(received.NextRooms, next) << room;
        EXPECT_EQ(received.PortalObjectId, portal) << room;
    }
}

TEST_F(HouseRules, FavoritesAreListedUntilTheyAreRemoved) {
    Player& tom = LogIn("tom");
    Visit(tom, mira->id);
    EXPECT_FALSE(Arrive(tom).IsFavorited);
    EXPECT_EQ(SetFavorite(tom, true), HousingFavoriteResult::Success);
    EXPECT_EQ(SetFavorite(tom, true), HousingFavoriteResult::AlreadyAddLit);
    // IsFavorited is part of the event sent on arrival, so Tom has to come in again to see the new
    // value.
    Visit(tom, mira->id);
    EXPECT_TRUE(Arrive(tom).IsFavorited);
    Visit(tom, 0);
    EXPECT_EQ(List(tom, SearchRoomListCategory::Favorite), std::vector{mira->id});
    EXPECT_EQ(SetFavorite(tom, false), HousingFavoriteResult::Success);
    EXPECT_EQ(SetFavorite(tom, false), HousingFavoriteResult::TargetNoFavoriteState);
    EXPECT_TRUE(List(tom, SearchRoomListCategory::Favorite).empty());
    // Three favorites are stored but two are requested, so the limit of the request must cut the
    // list.
    for (std::int32_t id = 1; id <= 3; ++id)
        tom.Put(server::Shelf<ByteParameter>{"favorite house"}, 1, 1'000'000 + id);
    EXPECT_EQ(List(tom, SearchRoomListCategory::Favorite, 2).size(), 2u);
}

TEST_F(HouseRules, NewEntranceKeepsItsRestrictions) {
    Player& tom = LogIn("tom");
    HousingEditRoomParameter room = mira->Get(server::roomShelf, side);
    room.EntranceRoom = true;
    room.EnterFlag = static_cast<std::int32_t>(HousingEnterFlag::Friend);
    // SaveRoom reports the ID of the saved room here; starting from 0 shows that it was really
    // set.
    std::int32_t id = 0;
    EXPECT_EQ(server::SaveRoom(*mira, room, id), HousingEditResult::Success);
    EXPECT_EQ(id, side);
    EXPECT_EQ(Visit(tom, mira->id), EnterHouseRoomResult::Failure);
    room.EnterFlag = 0;
    EXPECT_EQ(server::SaveRoom(*mira, room, id), HousingEditResult::Success);
    EXPECT_EQ(Visit(tom, mira->id), EnterHouseRoomResult::Success);
    EXPECT_EQ(tom.GetPlace().roomId, side);
}

TEST_F(HouseRules, OnlyEmptyInnerRoomsCanBeDeleted) {
    Player& tom = LogIn("tom");
    EXPECT_EQ(Delete(entrance), HousingEditResult::Failure);
    // Guests can reach an inner room only by way of the entrance, so Tom needs two visits.
    Visit(tom, mira->id);
    Visit(tom, mira->id, side);
    EXPECT_EQ(Delete(side), HousingEditResult::Failure); // Tom is there
    EXPECT_EQ(Delete(upstairs), HousingEditResult::Success);
    EXPECT_EQ(Delete(upstairs), HousingEditResult::Failure);
    EXPECT_EQ(Visit(*mira, mira->id, upstairs), EnterHouseRoomResult::NotCreateRoom);
    EXPECT_EQ(mira->GetAll(server::roomShelf).size(), 2u);
}

TEST_F(HouseRules, OwnersAreLikedForTheRoomOfTheirGuest) {
    Player& tom = LogIn("tom");
    // Returns how many notifications Mira gets for one like. Receive takes them from the queue, so
    // the calls don't add up. With this target type, the destination is a room ID.
    const auto like = [&](std::int32_t room) {
        LikeWithTargetReq request;
        request.DestinationObjectId = room;
        request.TargetType = LikeTargetType::Housing;
        Ask(tom, request);
        return Receive<LikeNotifyEvent>(*mira).size();
    };
    EXPECT_EQ(like(entrance), 0u); // from outside
    Visit(tom, mira->id);
    // Tom stands in the entrance, so a like for the room beside it doesn't count. Of the three
    // likes sent, one earns a point.
    EXPECT_EQ(like(side), 0u);
    EXPECT_EQ(like(entrance), 1u);
    EXPECT_EQ(mira->Get(server::walletShelf).likePoint, 1);
}

TEST_F(HouseRules, EditorListsAllStacksOfAPiece) {
    constexpr std::int32_t chair = 5, apple = 6;
    // The housing effect makes an item a piece of furniture. The apple has a value-initialized
    // effect type instead and must be missing from the editor's list.
    for (const auto& [id, type] : {std::pair(chair, CommandEffectType::HousingObject), {apple, CommandEffectType{}}}) {
        ItemData& kind = world.tables.masterItemData->records.emplace_back();
        kind.id = id;
        kind.itemEffects[0].type = type;
    }
    Give(*mira, chair, 99);
    Give(*mira, apple, 3);
    Give(*mira, chair, 4);
    Visit(*mira, mira->id);
    const auto pieces = Ask<HousingItemListEvent>(*mira, HousingItemListReq()).HousingItemList;
    // Both gifts of chairs are summed into one line: 99 + 4 = 103. The assertion ends the test if
    // the list has another size, since pieces[0] might not exist.
    ASSERT_EQ(pieces.size(), 1u);
    EXPECT_EQ(pieces[0].ItemMstId, chair);
    EXPECT_EQ(pieces[0].Stack, 103);
}

} // namespace
} // namespace game
