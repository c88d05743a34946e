/*
 * Manages players' houses: building and changing rooms, unlocking options for coins, and visiting.
 * Requests are checked against the master tables and the player's unlock records, then written to
 * shelves, where rooms and their furniture share the room ID as key. After a change, SaveRoom
 * sends away guests who have lost access and marks the others as outdated, so that ShowRooms
 * reloads them. For visits, TryEnter picks the room and warps the player; SendRoomContents later
 * sends the room, and it relies on the room still existing, which LeaveClosedHouse makes sure of.
 * The Arrival state links these steps.
 */
#include "core/const/ContentConstants.h"
#include "core/const/HousingTypes.h"
#include "core/stream/ByteArrayInputStream.h"
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/housing/MasterHousingRoomBlueprintData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/rules/housing/HousingEditPackets.h"
#include "data/rules/housing/HousingRoomBlueprint.h"
#include "data/rules/housing/HousingUtility.h"
#include "engine/assets/TextAsset.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/HumanAvatarPacket.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Friends.h"
#include "server/game/Guilds.h"
#include "server/game/Houses.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"

#include <algorithm>
#include <random>
#include <set>
#include <tuple>

namespace server {
namespace {

using game::EnterHouseRoomResult;
using game::HousingEditResult;
using game::HousingFavoriteResult;
using game::HousingUnlockCategory;
using game::HousingUtility;
using Room = game::HousingEditRoomParameter;

// All players with a house, by player ID. Stored for owner 0 instead of each player, so that they can be listed.
constexpr Shelf<game::ByteParameter> houseShelf{"house"};
// In this shelf, the unlocks and the furnished positions, the stored value is just 1; what counts
// is whether the record exists.
constexpr Shelf<game::ByteParameter> favoriteShelf{"favorite house"};      // by the ID of the house's owner
constexpr Shelf<game::ByteParameter> housingUnlockShelf{"housing unlock"}; // by HousingRoomUnlockData ID
// Written only when a player enters from outside, so moving between rooms doesn't overwrite it.
constexpr Shelf<Place> outsideShelf{"outside"};                   // where the player was before entering a house
constexpr Shelf<game::ByteParameter> furnishedShelf{"furnished"}; // by a room's position, see GetPlaceNumber

// Kept in the player's service state. TryEnter sets the portal, SendRoomContents records the room
// and clears isOutdated, ShowToGuests sets it, and IsSentRoomCurrent uses up the room ID.
struct Arrival {
    std::int32_t portalId = HousingUtility::ENTRANCE_PORTAL_ID;
    std::int32_t sentRoomId = 0; // the room last sent to the player, who may enter it
    bool isOutdated = false;     // the room has changed since it was sent
};

// Returns null if there is no entrance. The pointer leads into the given map, which must outlive
// it.
const Room* FindEntrance(const Rooms& rooms) {
    const auto found = std::ranges::find_if(rooms, [](const auto& room) { return room.second.EntranceRoom; });
    return found == rooms.end() ? nullptr : &found->second;
}

// Zero can stand for "none" because SaveRoom also reads room ID 0 as a room that doesn't exist
// yet.
std::int32_t FindRoomId(const Rooms& rooms, std::int32_t floor, std::int32_t number) { // 0 for none
    for (const auto& [id, room] : rooms)
        if (room.Floor == floor && room.Number == number)
            return room.RoomId;
    return 0;
}

std::string GetOwnerName(const World& world, std::int32_t id) {
    // GetCharacter needs somewhere to put the appearance, which isn't used here.
    game::HumanAvatarPacket look;
    return world.store.GetCharacter(id, look);
}

bool AreFriends(const World& world, std::int32_t playerId, std::int64_t otherId) {
    // A friend record in any other state doesn't count, so the existence of the record alone isn't
    // enough.
    return world.store.Get(friendShelf, playerId, otherId).GetState() == game::FriendState::Friend;
}

bool ShareGuild(const World& world, std::int32_t playerId, std::int32_t otherId) {
    // Both players may belong to several groups; one in common is enough.
    const std::vector<std::int32_t> others = guilds.GetGroups(world.store, otherId);
    return std::ranges::any_of(guilds.GetGroups(world.store, playerId),
                               [&](std::int32_t guild) { return std::ranges::find(others, guild) != others.end(); });
}

// The entrance room's settings decide who may visit the house.
bool IsWelcome(const Player& player, std::int32_t ownerId, const Rooms& rooms) {
    const Room* const entrance = FindEntrance(rooms);
    // The owner is welcome even without an entrance room, while a house that has none is closed to
    // everyone else.
    if (player.id == ownerId || !entrance)
        return player.id == ownerId;
    // The setting is a set of flags, and fulfilling one of them is enough. No flags at all admit
    // everyone, just as Random does. Friendship is looked up in the owner's records, but Favorite
    // asks whether the visitor has this house among their own favourites.
    const std::int32_t guests = entrance->EnterFlag.value_or(0);
    const auto areThey = [&](game::HousingEnterFlag flag) { return (guests & static_cast<std::int32_t>(flag)) != 0; };
    return guests == 0 || areThey(game::HousingEnterFlag::Random) ||
           (areThey(game::HousingEnterFlag::Friend) && AreFriends(player.world, ownerId, player.id)) ||
           (areThey(game::HousingEnterFlag::Bond) && ShareGuild(player.world, ownerId, player.id)) ||
           (areThey(game::HousingEnterFlag::Favorite) && player.world.store.Find(favoriteShelf, player.id, ownerId));
}

Place GetOutside(const Player& player) {
    const Place outside = player.Get(outsideShelf);
    // Falls back to the start of the world if the stored place isn't valid, so that leaving a
    // house works in any case.
    return player.world.IsPlace(outside) ? outside : player.world.GetStart();
}

// Unlocks

bool HasUnlocked(const Player& player, const game::HousingRoomUnlockData* row) {
    // Rows that cost nothing count as unlocked without a record. A missing row counts as locked.
    return row && (row->unlockCost < 1 || player.world.store.Find(housingUnlockShelf, player.id, row->id));
}

bool Pay(Player& player, std::int32_t coins) {
    Exchange price(player);
    price.TakeAny(game::ItemConstant::ITEM_HOUSING_COIN, coins);
    // If the exchange fails, the client gets no update and the caller has to report the lack of
    // coins.
    if (price.Finish() != Exchange::Result::Success)
        return false;
    price.SendUpdate(game::TradeType::HousingUnlock);
    return true;
}

void Unlock(Player& player, const game::HousingFlagUnLockReq& request) {
    const game::HousingRoomUnlockData* const row =
        player.world.tables.masterHousingRoomUnlockData->GetById(request.UnLockMstId);
    game::HousingFlagUnLockEvent answer;
    // Something already unlocked succeeds without being paid for again, as the payment is only
    // reached if the first test fails. An unknown ID gives a null row and fails.
    answer.Result = HasUnlocked(player, row) || (row && Pay(player, row->unlockCost));
    // A true result implies that the row exists, so it can be used here without another check.
    if (answer.Result)
        player.Put(housingUnlockShelf, 1, row->id);
    player.Send(answer);
}

// Sends the IDs of everything in the unlock shelf, not just sizes. Free rows are missing from the
// list unless the player has requested them, since they have no record.
void SendUnlockedSizes(Player& player) {
    game::HousingFlagListEvent event;
    for (const auto& [id, unlocked] : player.GetAll(housingUnlockShelf))
        event.MstIdList.push_back(static_cast<std::int32_t>(id));
    player.Send(event);
}

// The unlocked size of the house, and the number of rooms it can have.
struct Plan {
    explicit Plan(const Player& player) {
        const game::MasterDatas& tables = player.world.tables;
        const game::MasterHousingRoomUnlockData& unlocks = *tables.masterHousingRoomUnlockData;
        for (const game::HousingNpcuiExpandData& row : tables.masterHousingNpcuiExpandData->records) {
            const auto* const element = unlocks.GetByIdWithCategory(row.id, HousingUnlockCategory::RoomExpand);
            // The first row applies without being unlocked, as floors is still 0. The first locked
            // row ends the search, so with rows 1 and 3 unlocked but not 2, the house has the size
            // of row 1.
            if (floors != 0 && !(element && HasUnlocked(player, element->unlockData)))
                break;
            // Each row holds the complete size and replaces the values of the row before, rather
            // than adding to them.
            floors = row.floorNum;
            roomsOnFloor = row.roomNum;
            mostRooms = row.retainNum;
        }
        const auto& opened = unlocks.recordLists[static_cast<std::size_t>(HousingUnlockCategory::RoomOpen)];
        // The number of rooms is limited both by the size of the house and by the room unlocks: if
        // the size allows 6 rooms and 4 are unlocked, the player can have 4.
        mostRooms = std::min<std::int32_t>(
            mostRooms, static_cast<std::int32_t>(std::ranges::count_if(
                           opened, [&](const auto& room) { return HasUnlocked(player, room.unlockData); })));
    }
    // Floors and numbers start at 1. If the table has no rows, the sizes stay 0 and no position is
    // valid, so GetOwnRooms doesn't build a first room either.
    bool Has(std::int32_t floor, std::int32_t number) const {
        return floor >= 1 && floor <= floors && number >= 1 && number <= roomsOnFloor;
    }

    std::int32_t floors = 0, roomsOnFloor = 0, mostRooms = 0;
};

// Returns the furniture of a new room. In the blueprint file, the four numbers before the list of furniture describe
// the room's own appearance.
Furniture Furnish(const World& world, Room& room) {
    constexpr std::int32_t firstHomes = 1;
    const auto size = HousingUtility::HousingRoomGradeToSizeFlag(room.RoomGrade);
    const game::HousingRoomBlueprintElem* const blueprint =
        world.tables.masterHousingRoomBlueprintData->GetByIdWithSizeFlag(firstHomes, size);
    // Without a blueprint or its file, the cast gives null; the room then gets no furniture and
    // keeps the appearance it came with.
    const auto asset = blueprint ? world.LoadAsset("system/housing/" + blueprint->filename + ".bin") : nullptr;
    const auto* const file = dynamic_cast<const engine::TextAsset*>(asset.get());
    Furniture furniture;
    if (!file)
        return furniture;
    game::ByteArrayInputStream stream(file->bytes);
    stream.Skip(8);
    // The order of the pointers is the order of the numbers in the file. The parts are written
    // directly into the caller's room.
    for (std::int32_t* const part : {&room.LandscapeTypeId, &room.CeilingTypeId, &room.FloorTypeId, &room.WallTypeId})
        *part = stream.ReadInt();
    const game::HousingGridPosition cells(size);
    // Reads the file's bytes again from the start, independently of the stream above. Positions on
    // the grid become single numbers, which depend on the room's size.
    for (const game::HousingEditObjectData& object : game::HousingRoomBlueprint::Read(file->bytes, size))
        furniture.objects.push_back(
            game::HousingEditPackets::Make(HousingUtility::GridPositionToObjPosNumber(object.gridPos, cells), object));
    return furniture;
}

std::int32_t CalcRoomScore(const World& world, const Furniture& furniture) {
    std::int32_t score = 0;
    // Objects missing from the table add nothing to the score.
    for (const game::HousingEditObjectParameter& object : furniture.objects)
        if (const auto* const row = world.tables.masterHousingObjectData->GetById(object.ObjectMstId))
            score += HousingUtility::CalcScore(*row);
    return score;
}

// Floor 2, number 3 gives 0x203. The result is unique as long as the number stays below 0x100.
std::int64_t GetPlaceNumber(std::int32_t floor, std::int32_t number) { return floor * 0x100 + number; }

// Stores a new room with its initial furniture. If the player had a room at this position before, omits all furniture
// that is also an item, as the player kept it when removing that room.
void Build(Player& player, Room& room) {
    // Needs the floor, number and grade of the room to be set; the ID, the score and, from the
    // blueprint, the appearance are filled in here for the caller.
    Furniture furniture = Furnish(player.world, room);
    const std::int64_t place = GetPlaceNumber(room.Floor, room.Number);
    // Has to be tested before the position is marked below, or even the first room there would
    // lose its furniture.
    if (player.world.store.Find(furnishedShelf, player.id, place))
        std::erase_if(furniture.objects, [&](const game::HousingEditObjectParameter& object) {
            const auto* const row = player.world.tables.masterHousingObjectData->GetById(object.ObjectMstId);
            // Objects without a row in the table are left out as well.
            return !row || row->itemMstId != 0;
        });
    player.Put(furnishedShelf, 1, place);
    room.RoomId = player.world.store.MakeNumber();
    // Calculated after the removal above, so that it matches the furniture that is actually
    // stored.
    room.RoomPoint = CalcRoomScore(player.world, furniture);
    player.Put(furnitureShelf, furniture, room.RoomId);
    player.Put(roomShelf, room, room.RoomId);
    // Adds the player to the list of owners that a random search goes through. Doing so again for
    // later rooms changes nothing.
    player.world.store.Put(houseShelf, 0, player.id, 1);
}

// Each player starts with one room.
Rooms GetOwnRooms(Player& player) {
    Rooms rooms = player.GetAll(roomShelf);
    // The first room is built when the rooms are first needed, so this function may write to the
    // store.
    if (rooms.empty() && Plan(player).Has(1, 1)) {
        Room first;
        first.RoomName = GetOwnerName(player.world, player.id);
        first.Floor = first.Number = 1;
        first.RoomGrade = game::HousingRoomGrade::Small;
        first.EntranceRoom = true;
        first.UnlockRoomSizeFlag = static_cast<std::uint8_t>(game::HousingRoomSizeFlag::S);
        Build(player, first);
        // Build has assigned the ID by now; before that, the key would be wrong.
        rooms[first.RoomId] = first;
    }
    return rooms;
}

void ListRooms(Player& player, const game::HousingRoomsDataReq&) {
    game::HousingRoomsDataEvent answer;
    for (const auto& [id, room] : GetOwnRooms(player))
        answer.roomParameter.push_back(room);
    player.Send(answer);
}

// Removes guests who no longer have access to the owner's rooms.
void SendAway(Player& owner) {
    // The rooms are read from the store, so changed settings must be saved before this is called.
    // The owner isn't sent away, as IsWelcome accepts them regardless of the settings.
    const Rooms rooms = owner.GetAll(roomShelf);
    for (auto& [client, guest] : owner.world.players)
        if (guest.GetPlace().roomId != 0 && guest.GetPlace().ownerId == owner.id &&
            !IsWelcome(guest, owner.id, rooms)) {
            guest.Send(game::HouseExitForceEvent());
            guest.GoTo(GetOutside(guest));
        }
}

// Lets guests in outdated rooms reload them, once the guests aren't busy.
void ShowRooms(Player& owner) {
    for (auto& [client, guest] : owner.world.players) {
        // The flag is cleared once the room is sent again, so running this repeatedly doesn't
        // reload guests who are up to date.
        if (guest.GetPlace().ownerId != owner.id || !guest.IsInField() || !guest.GetServiceState<Arrival>().isOutdated)
            continue;
        // A busy guest isn't interrupted. Another run is requested instead, which will look at all
        // guests again.
        if (IsBusy(guest))
            RunRateLimited(owner, RateLimitedAction::ChangeRoom, ShowRooms);
        else
            guest.ReloadMap();
    }
}

// Compares what requires a reload for guests. The name, the access settings and the score don't.
bool LooksLike(const Room& room, const Room& other) {
    const auto getLook = [](const Room& each) {
        return std::tuple(each.RoomGrade, each.FloorTypeId, each.WallTypeId, each.CeilingTypeId, each.LandscapeTypeId);
    };
    return getLook(room) == getLook(other);
}

HousingEditResult AddRoom(Player& player, const Rooms& rooms, const Room& wanted, Room& room) {
    const Plan plan(player);
    const auto* const grade = player.world.tables.masterHousingRoomUnlockData->GetByIdWithCategory(
        static_cast<std::int32_t>(wanted.RoomGrade), HousingUnlockCategory::RoomGrade);
    // The position must lie within the house and be free, and there must be room for one more.
    // With mostRooms at 4, a player who has 4 rooms is refused.
    if (!grade || !plan.Has(wanted.Floor, wanted.Number) || FindRoomId(rooms, wanted.Floor, wanted.Number) != 0 ||
        std::ssize(rooms) >= plan.mostRooms)
        return HousingEditResult::Failure;
    // Comes after the other checks, so that a refused room costs nothing. The payment doesn't add
    // an unlock record, so the same grade has to be paid for again with the next room.
    if (!HasUnlocked(player, grade->unlockData) && !Pay(player, grade->unlockData->unlockCost))
        return HousingEditResult::MedalLackError;
    room = wanted;
    // Replaces the flags sent by the client, so the room starts with just the size it is built in.
    room.UnlockRoomSizeFlag = static_cast<std::uint8_t>(HousingUtility::HousingRoomGradeToSizeFlag(room.RoomGrade));
    // SaveRoom makes the new room the entrance afterwards if that was wanted, as the flag must
    // then be taken from the old one.
    room.EntranceRoom = false;
    Build(player, room);
    return HousingEditResult::Success;
}

bool MayUse(const Player& player, HousingUnlockCategory category, std::int32_t id, std::int32_t used) {
    const auto* const element = player.world.tables.masterHousingRoomUnlockData->GetByIdWithCategory(id, category);
    // What the room already uses may stay, even without an unlock or a row in the table.
    return id == used || (element && HasUnlocked(player, element->unlockData));
}

// Sizes are unlocked for each room separately. Returns the cost of the new ones.
std::int32_t UnlockSizes(const Player& player, Room& room, std::int32_t wantedSizes) {
    // The flags are changed in the given room right away, so the caller must not store it before
    // the price is paid.
    std::int32_t sizes = room.UnlockRoomSizeFlag.value_or(0), price = 0;
    for (const game::HousingRoomUnlockElem& grade :
         player.world.tables.masterHousingRoomUnlockData
             ->recordLists[static_cast<std::size_t>(HousingUnlockCategory::RoomGrade)]) {
        const auto size = static_cast<std::int32_t>(
            HousingUtility::HousingRoomGradeToSizeFlag(static_cast<game::HousingRoomGrade>(grade.unlockDataValue)));
        // Leaves only sizes that are wanted and not yet there: with flags 0b001 in the room and
        // 0b011 wanted, just 0b010 is charged. Flags missing from the request aren't taken from
        // the room.
        if ((wantedSizes & ~sizes & size) == 0)
            continue;
        sizes |= size;
        // A grade that the player has unlocked in general costs nothing for a single room.
        price += HasUnlocked(player, grade.unlockData) ? 0 : grade.unlockData->unlockCost;
    }
    room.UnlockRoomSizeFlag = static_cast<std::uint8_t>(sizes);
    return price;
}

template <class Request>
void CreateRoom(Player& player, const Request& request) {
    game::HousingCreateRoomEvent answer;
    // The ID in the answer is only filled in on success.
    answer.Result = SaveRoom(player, request.CreateRoom, answer.UpdateRoomId);
    player.Send(answer);
}

// Swaps the flags that tell whether a position has been furnished, as they move with the rooms. A new room is only
// furnished at a position without this flag.
void SwapFurnished(const Player& player, std::int64_t first, std::int64_t second) {
    // Both flags are read before either is written, or the first write would falsify the second.
    // If only the first position was furnished, the second gets the flag and the first loses it.
    const auto furnished = player.GetAll(furnishedShelf);
    for (const auto& [from, to] : {std::pair(first, second), std::pair(second, first)})
        if (furnished.contains(from))
            player.Put(furnishedShelf, 1, to);
        else
            player.world.store.Remove(furnishedShelf, player.id, to);
}

// Swaps two rooms. One of the positions may be empty. Visitors always enter on the first floor.
void Swap(Player& player, const game::HousingReplaceRoomReq& request) {
    Rooms rooms = player.GetAll(roomShelf);
    const Plan plan(player);
    const std::int32_t first = FindRoomId(rooms, request.Floor1, request.Number1),
                       second = FindRoomId(rooms, request.Floor2, request.Number2);
    // Changes only the local copy and returns whether the new position is allowed, so nothing is
    // stored if the second move fails after the first. An empty position, with ID 0, has nothing
    // to move. An entrance room must stay on floor 1.
    const auto move = [&](std::int32_t id, std::uint8_t floor, std::uint8_t number) {
        if (id == 0)
            return true;
        Room& room = rooms[id];
        room.Floor = floor;
        room.Number = number;
        return !room.EntranceRoom || floor == 1;
    };
    game::HousingReplaceRoomEvent answer;
    // Different IDs rule out two empty positions, which both give 0, as well as swapping a
    // position with itself.
    if (first != second && plan.Has(request.Floor1, request.Number1) && plan.Has(request.Floor2, request.Number2) &&
        move(first, request.Floor2, request.Number2) && move(second, request.Floor1, request.Number1)) {
        for (const std::int32_t id : {first, second})
            if (id != 0)
                player.Put(roomShelf, rooms[id], id);
        SwapFurnished(player, GetPlaceNumber(request.Floor1, request.Number1),
                      GetPlaceNumber(request.Floor2, request.Number2));
        answer.Result = HousingEditResult::Success;
    }
    player.Send(answer);
}

// Visits

EnterHouseRoomResult FindWay(Player& player, const game::TryEnterHouseRoomReq& request, Place& place) {
    const bool isOwner = request.CharacterId == player.id;
    // Visiting one's own house may create its first room, but a visitor never causes one to be
    // built for someone else.
    const Rooms rooms = isOwner ? GetOwnRooms(player) : player.world.store.GetAll(roomShelf, request.CharacterId);
    const Room* const entrance = FindEntrance(rooms);
    const auto wanted = rooms.find(request.RoomId);
    // Room ID 0 asks for the entrance room, while an unknown ID gives null.
    const Room* const room = request.RoomId == 0 ? entrance : wanted == rooms.end() ? nullptr : &wanted->second;
    if (!room)
        return EnterHouseRoomResult::NotCreateRoom;
    // Guests have to come in through the entrance room. Once their place belongs to this owner,
    // they may go on to the other rooms.
    if (!IsWelcome(player, request.CharacterId, rooms) ||
        (!isOwner && room != entrance && player.GetPlace().ownerId != request.CharacterId)) // not inside the house yet
        return EnterHouseRoomResult::Failure;
    constexpr std::int32_t mostGuests = 20;
    const auto isThere = [&](const auto& entry) { return entry.second.GetPlace().roomId == room->RoomId; };
    // The limit applies to each room, not the whole house, and doesn't keep the owner out.
    if (!isOwner && std::ranges::count_if(player.world.players, isThere) >= mostGuests)
        return EnterHouseRoomResult::Max_Member;
    place.mapId = game::MapConstant::MAP_HOUSING;
    place.ownerId = request.CharacterId;
    place.roomId = room->RoomId;
    return EnterHouseRoomResult::Success;
}

// A request with character ID 0 leaves the house.
void TryEnter(Player& player, const game::TryEnterHouseRoomReq& request) {
    Place place;
    game::TryEnterHouseRoomEvent answer;
    if (request.CharacterId != 0 && !IsInActivity(player)) // a house can't be entered from an activity
        answer.Result = FindWay(player, request, place);
    else if (player.GetPlace().roomId != 0) {
        place = GetOutside(player);
        answer.Result = EnterHouseRoomResult::Success;
    }
    player.Send(answer);
    if (answer.Result != EnterHouseRoomResult::Success)
        return;
    // Only remembered when coming from outside; otherwise leaving would lead back into a room
    // instead of out of the house.
    if (player.GetPlace().roomId == 0)
        player.Put(outsideShelf, player.GetPlace());
    // Kept until SendRoomContents tells the client at which portal to appear.
    player.GetServiceState<Arrival>().portalId = request.PortalId;
    player.GoTo(place);
}

// Favourites are listed even if they are closed, so that they can be removed.
std::vector<std::int32_t> FindOwners(const Player& player, game::SearchRoomListCategory category) {
    using game::SearchRoomListCategory;
    const World& world = player.world;
    // A set, as someone who shares several guilds with the player would otherwise be listed more
    // than once.
    std::set<std::int64_t> ids;
    const auto add = [&ids](const auto& records) {
        for (const auto& [id, record] : records)
            ids.insert(id);
    };
    if (category == SearchRoomListCategory::Friend)
        add(player.GetAll(friendShelf));
    else if (category == SearchRoomListCategory::Bond)
        for (const std::int32_t guild : guilds.GetGroups(world.store, player.id))
            add(guilds.GetMembers(world.store, guild));
    else if (category == SearchRoomListCategory::Random)
        add(world.store.GetAll(houseShelf, 0));
    else if (category == SearchRoomListCategory::Favorite)
        add(player.GetAll(favoriteShelf));
    std::vector<std::int32_t> owners;
    for (const std::int64_t id : ids)
        if (const auto owner = static_cast<std::int32_t>(id);
            category == SearchRoomListCategory::Favorite ||
            (owner != player.id && (category != SearchRoomListCategory::Friend || AreFriends(world, player.id, id)) &&
             IsWelcome(player, owner, world.store.GetAll(roomShelf, id))))
            owners.push_back(owner);
    return owners;
}

void ListHouses(Player& player, const game::SearchRoomListReq& request) {
    std::vector<std::int32_t> owners = FindOwners(player, request.Category);
    if (request.Category == game::SearchRoomListCategory::Random) {
        static std::mt19937 dice(std::random_device{}());
        // Shuffled before the list is cut below, so that a random search gives a different
        // selection each time; the other categories keep the order of the IDs.
        std::ranges::shuffle(owners, dice);
    }
    // Can only shorten the list: of 30 owners, a request for 10 keeps 10, and a request for 50
    // keeps all 30.
    owners.resize(std::min<std::size_t>(owners.size(), request.RequestNum));
    game::SearchRoomListEvent answer;
    for (const std::int32_t id : owners) {
        answer.CharacterDatas.emplace_back().CharacterId = id;
        answer.CharacterDatas.back().CharacterName = GetOwnerName(player.world, id);
    }
    player.Send(answer);
}

// A house can only be added to the favourites from inside.
HousingFavoriteResult SetFavorite(const Player& player, std::int32_t ownerId, bool isFavorite) {
    constexpr std::size_t mostFavorites = 50;
    // Read before the removal below, which is how the result can tell whether the house was a
    // favourite.
    const auto favorites = player.GetAll(favoriteShelf);
    if (!isFavorite) {
        player.world.store.Remove(favoriteShelf, player.id, ownerId);
        return favorites.contains(ownerId) ? HousingFavoriteResult::Success
                                           : HousingFavoriteResult::TargetNoFavoriteState;
    }
    // Zero is refused separately, as it could otherwise match a place that has no owner.
    if (ownerId == player.id || ownerId == 0 || player.GetPlace().ownerId != ownerId)
        return HousingFavoriteResult::NotFoundTarget;
    // Tested before the limit, so that with a full list the player still learns that this house is
    // already on it.
    if (favorites.contains(ownerId))
        return HousingFavoriteResult::AlreadyAddLit;
    if (favorites.size() >= mostFavorites)
        return HousingFavoriteResult::MaxList;
    player.Put(favoriteShelf, 1, ownerId);
    return HousingFavoriteResult::Success;
}

void ChangeFavorite(Player& player, const game::HousingFavoriteReq& request) {
    game::HousingFavoriteEvent answer;
    answer.Result = SetFavorite(player, request.CharacterId, request.IsFavorite);
    if (answer.Result == HousingFavoriteResult::Success)
        answer.CharacterName = GetOwnerName(player.world, request.CharacterId);
    player.Send(answer);
}

} // namespace

PACKET_MEMBERS(Furniture, {1, &Self::objects})

HousingEditResult CheckRoom(const Player& player, const Room& room, const Room& wanted) {
    using Category = HousingUnlockCategory;
    // Only rooms on the first floor can be the entrance, the rule that Swap keeps as well.
    if (wanted.RoomName.empty() || !player.world.IsName(wanted.RoomName, HousingUtility::RoomNameMaxLength) ||
        (wanted.EntranceRoom && room.Floor != 1))
        return HousingEditResult::Failure;
    const auto size = static_cast<std::int32_t>(HousingUtility::HousingRoomGradeToSizeFlag(wanted.RoomGrade));
    // A size is allowed if this room has its flag, if the player has unlocked the grade, or if the
    // room has it now. SaveRoom adds the sizes being bought before this check, so they can be used
    // in the same request.
    if ((room.UnlockRoomSizeFlag.value_or(0) & size) == 0 &&
        !MayUse(player, Category::RoomGrade, static_cast<std::int32_t>(wanted.RoomGrade),
                static_cast<std::int32_t>(room.RoomGrade)))
        return HousingEditResult::NotUnLockRoomSize;
    // For a new room, SaveRoom passes the same values as both rooms, so these tests pass; the
    // grade is then checked by AddRoom.
    return MayUse(player, Category::Floor, wanted.FloorTypeId, room.FloorTypeId) &&
                   MayUse(player, Category::Wall, wanted.WallTypeId, room.WallTypeId) &&
                   MayUse(player, Category::Ceiling, wanted.CeilingTypeId, room.CeilingTypeId) &&
                   MayUse(player, Category::Landscape, wanted.LandscapeTypeId, room.LandscapeTypeId)
               ? HousingEditResult::Success
               : HousingEditResult::Failure;
}

// Creates a room if the wanted ID is 0 and changes an existing one otherwise. The id is set only
// on success.
HousingEditResult SaveRoom(Player& player, const Room& wanted, std::int32_t& id) {
    Rooms rooms = GetOwnRooms(player);
    const auto found = rooms.find(wanted.RoomId);
    const bool isNew = wanted.RoomId == 0;
    if (!isNew && found == rooms.end())
        return HousingEditResult::Failure;
    Room room = isNew ? wanted : found->second;
    // Determined before AddRoom clears the flag in the new room. An entrance can't be given up
    // directly; it changes only when another room takes over.
    const bool becomesEntrance = wanted.EntranceRoom && (isNew || !room.EntranceRoom);
    // AddRoom charges for new rooms itself, so the price here concerns additional sizes of an
    // existing room.
    const std::int32_t price = isNew ? 0 : UnlockSizes(player, room, wanted.UnlockRoomSizeFlag.value_or(0));
    HousingEditResult result = CheckRoom(player, room, wanted);
    if (isNew && result == HousingEditResult::Success)
        result = AddRoom(player, rooms, wanted, room);
    // Paid after everything else has been accepted. Until then only the local copy has changed, so
    // returning an error discards the new sizes.
    if (result == HousingEditResult::Success && price > 0 && !Pay(player, price))
        result = HousingEditResult::MedalLackError;
    if (result != HousingEditResult::Success)
        return result;
    // Must be compared before the wanted appearance is copied below, after which both would be
    // equal.
    const bool looksNew = !LooksLike(room, wanted);
    if (!isNew) {
        room.RoomGrade = wanted.RoomGrade;
        room.FloorTypeId = wanted.FloorTypeId;
        room.WallTypeId = wanted.WallTypeId;
        room.CeilingTypeId = wanted.CeilingTypeId;
        room.LandscapeTypeId = wanted.LandscapeTypeId;
        room.RoomPoint = CalcRoomScore(player.world, player.Get(furnitureShelf, room.RoomId));
    }
    room.RoomName = wanted.RoomName;
    room.EnterFlag = wanted.EnterFlag;
    if (becomesEntrance) {
        room.EntranceRoom = true;
        // The flag is taken from the former entrance, so that the house has just one. Only rooms
        // that had it are written again.
        for (auto& [otherId, other] : rooms)
            if (std::exchange(other.EntranceRoom, false))
                player.Put(roomShelf, other, otherId);
    }
    player.Put(roomShelf, room, room.RoomId);
    id = room.RoomId;
    // Needs the room to be stored first. It also runs when the entrance changes, because the new
    // entrance room brings its own access settings.
    SendAway(player);
    if (looksNew)
        ShowToGuests(player, id);
    return HousingEditResult::Success;
}

void ShowToGuests(Player& owner, std::int32_t roomId) {
    // The owner is left out. The mark remains until the room is sent again, so guests who can't
    // reload at the moment aren't forgotten.
    for (auto& [client, guest] : owner.world.players)
        if (guest.id != owner.id && guest.GetPlace().roomId == roomId)
            guest.GetServiceState<Arrival>().isOutdated = true;
    RunRateLimited(owner, RateLimitedAction::ChangeRoom, ShowRooms);
}

std::optional<bool> IsSentRoomCurrent(Player& player) {
    Arrival& arrival = player.GetServiceState<Arrival>();
    // The ID is used up by asking: a second call gives no value until another room is sent.
    // Otherwise the result is false if the room has changed or the player is now somewhere else.
    const std::int32_t roomId = std::exchange(arrival.sentRoomId, 0);
    if (roomId == 0)
        return std::nullopt;
    return roomId == player.GetPlace().roomId && !arrival.isOutdated;
}

void LeaveClosedHouse(Player& player) {
    const Place& place = player.GetPlace();
    if (place.roomId == 0)
        return;
    const Rooms rooms = player.world.store.GetAll(roomShelf, place.ownerId);
    // Covers rooms that no longer exist and access that was withdrawn after the player was let in.
    if (!rooms.contains(place.roomId) || !IsWelcome(player, place.ownerId, rooms))
        player.SetPlace(GetOutside(player));
}

// The player must be in a room that exists, as looking it up below throws otherwise.
void SendRoomContents(Player& player) {
    const Place& place = player.GetPlace();
    player.GetServiceState<Arrival>().sentRoomId = place.roomId;
    // Cleared as the current contents are about to be read; changes from here on mark the room
    // again.
    player.GetServiceState<Arrival>().isOutdated = false;
    const Rooms rooms = player.world.store.GetAll(roomShelf, place.ownerId);
    const Room& room = rooms.at(place.roomId);
    const auto objects = player.world.store.Get(furnitureShelf, place.ownerId, place.roomId).objects;
    constexpr std::size_t most = game::HousingRoomDividedTransEvent::PacketLimit;
    game::EnterRoomEvent event;
    event.Entered = true;
    event.RoomData = room;
    event.PortalObjectId = player.GetServiceState<Arrival>().portalId;
    // The neighbours in a fixed order: next number, previous number, floor below, floor above.
    // Where there is no room, the ID is 0.
    event.NextRooms = {FindRoomId(rooms, room.Floor, room.Number + 1), FindRoomId(rooms, room.Floor, room.Number - 1),
                       FindRoomId(rooms, room.Floor - 1, room.Number), FindRoomId(rooms, room.Floor + 1, room.Number)};
    // Rounded up, to match the number of parts sent below. If a part held 100 objects, 250 would
    // need (250 + 99) / 100 = 3 parts, and an empty room needs none.
    event.RoomPacketNum = static_cast<std::int32_t>((objects.size() + most - 1) / most);
    event.IsFavorited = player.world.store.Find(favoriteShelf, player.id, place.ownerId).has_value();
    event.CreatorId = place.ownerId;
    player.Send(event);
    for (std::size_t i = 0; i < objects.size(); i += most) {
        game::HousingRoomDividedTransEvent part;
        // The end is limited to the number of objects, as the last part may be shorter than the
        // others.
        part.ObjectDatas.assign(objects.begin() + static_cast<std::ptrdiff_t>(i),
                                objects.begin() + static_cast<std::ptrdiff_t>(std::min(i + most, objects.size())));
        player.Send(part);
    }
}

void AddHousing(Services& services) {
    services.login.push_back(SendUnlockedSizes);
    services.On(Unlock);
    services.On(ListRooms);
    services.On(CreateRoom<game::HousingCreateRoomReq>);
    // HousingEdit.cpp handles requests that announce further packets.
    services.On(&game::HousingCreateRoomWithFixEditReq::FixEditPacketNum, 0,
                CreateRoom<game::HousingCreateRoomWithFixEditReq>);
    services.On(Swap);
    services.On(TryEnter);
    services.On(ListHouses);
    services.On(ChangeFavorite);
}

} // namespace server
