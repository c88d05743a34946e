/*
 * Lets a player list housing items, save the layout of a room and delete a room. A save can span
 * several requests: BeginSave stores the settings and the number of parts, AddToSave gathers
 * removed and placed objects, and the last part goes to SaveChanges, which checks the whole new
 * layout. Saving and deleting both move pieces between room and bag through an Exchange, and touch
 * the stored furniture only after it has succeeded.
 */
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/item/MasterItemData.h"
#include "data/rules/housing/HousingUtility.h"
#include "net/message/activity/HousingEditMessages.h"
#include "server/game/Houses.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"
#include "server/game/Services.h"
#include "server/game/WebShop.h"

#include <algorithm>
#include <optional>
#include <set>

// The room editor. All objects in a room come from its owner's bag, and are returned to it.

namespace server {
namespace {

using game::HousingEditResult;
using game::HousingObjectCategory;
using game::HousingObjectData;
using game::HousingUtility;
using Room = game::HousingEditRoomParameter;
using RoomObjects = std::map<std::int32_t, game::HousingEditObjectParameter>; // by cell number

// A save that hasn't been received completely. It is discarded when the player starts another one or leaves.
struct RoomChanges {
    // Empty if no BeginSave came before; SaveChanges then keeps the stored settings.
    std::optional<Room> settings;
    // Decreased by each part. The save runs once this is 0 or less, so the initial 0 makes a lone
    // part complete at once.
    std::int32_t remainedParts = 0;
    std::vector<std::int32_t> removed;
    std::vector<game::HousingEditObjectParameter> placed;
};

// Objects without a master row or an item are skipped, so they are neither taken from the bag nor
// returned to it.
std::map<std::int32_t, std::int32_t> CountPieces(const World& world, const RoomObjects& objects) { // by item ID
    std::map<std::int32_t, std::int32_t> pieces;
    for (const auto& [cell, object] : objects)
        if (const HousingObjectData* const row = world.tables.masterHousingObjectData->GetById(object.ObjectMstId);
            row && row->itemMstId != 0)
            ++pieces[row->itemMstId];
    return pieces;
}

RoomObjects GetObjects(const Player& player, std::int64_t roomId) {
    RoomObjects objects;
    for (const game::HousingEditObjectParameter& object : player.Get(furnitureShelf, roomId).objects)
        objects.emplace(object.ObjPosNumber, object);
    return objects;
}

// Also lists kinds of which the player has none left: they may be returned from the room.
void ListHousingItems(Player& player, const game::HousingItemListReq&) {
    std::map<std::int32_t, std::int32_t> pieces;
    // An item may occupy several bag entries, so their stacks are added: 10 and 5 are listed as
    // 15.
    for (const auto& [id, item] : player.GetAll(bagShelf)) {
        const game::ItemData* const row = player.world.tables.masterItemData->GetById(item.itemId);
        if (row && row->itemEffects[0].type == game::CommandEffectType::HousingObject)
            pieces[item.itemId] += item.itemStack;
    }
    for (const auto& [item, count] : CountPieces(player.world, GetObjects(player, player.GetPlace().roomId)))
        pieces.try_emplace(item, 0);
    game::HousingItemListEvent answer;
    for (const auto& [item, count] : pieces) {
        answer.HousingItemList.emplace_back().ItemMstId = item;
        answer.HousingItemList.back().Stack = count;
    }
    player.Send(answer);
}

// Checks the complete layout, not just the changed objects. One bad object refuses all of it.
bool FitsInRoom(const Player& player, const RoomObjects& objects, game::HousingRoomGrade grade) {
    struct Kinds {
        std::int32_t count = 0;
        std::set<std::int32_t> ids = {};
        // Limits both the number of objects and the number of different object IDs: ten copies of
        // one chair need ten places but count as one kind.
        bool IsWithin(const std::optional<game::QuotaParameter>& places, std::int32_t mostKinds) const {
            return count <= places->freeNum + places->paidNum && std::ssize(ids) <= mostKinds;
        }
    };
    std::map<HousingObjectCategory, Kinds> kinds;
    std::set<std::int32_t> portals;
    const game::HousingGridPosition room(HousingUtility::HousingRoomGradeToSizeFlag(grade));
    for (const auto& [number, object] : objects) {
        const HousingObjectData* const row = player.world.tables.masterHousingObjectData->GetById(object.ObjectMstId);
        // The row must exist before its shape is read, and the cell number must not be negative
        // before it is converted. The shape is rotated first, as a turned object may cover other
        // cells.
        if (!row || number < 0 || !IsWithinLimits(object) ||
            !HousingUtility::IsInGrid(HousingUtility::ObjPosNumberToGridPosition(number, room),
                                      HousingUtility::RotationShape(row->shapeData, object.RotY), room))
            return false;
        // A warp point may lack an item, but each one may stand in the room only once. Anything
        // else needs an item; CountPieces would ignore it otherwise, and it would cost the player
        // nothing.
        if (HousingUtility::IsWarpPointObject(row->id) ? !portals.insert(row->id).second : row->itemMstId == 0)
            return false;
        ++kinds[row->category].count;
        kinds[row->category].ids.insert(row->id);
    }
    const game::FreeAndPaidQuotaParameter places = GetPlaces(player);
    return kinds[HousingObjectCategory::Block].IsWithin(places.housingBlockAffiliation,
                                                        HousingUtility::TYPE_LIMIT_BLOCK) &&
           kinds[HousingObjectCategory::Furniture].IsWithin(places.housingFurnitureAffiliation,
                                                            HousingUtility::TYPE_LIMIT_FURNITURE) &&
           kinds[HousingObjectCategory::Npc].count == 0;
}

// Applies a complete save to the room that the player is in. The checks and the exchange come
// before the first Put, so a refusal by them leaves bag and room as they were.
HousingEditResult SaveChanges(Player& player, const RoomChanges& changes) {
    const Place& place = player.GetPlace();
    const Rooms rooms = player.GetAll(roomShelf);
    const auto room = rooms.find(place.roomId);
    if (place.ownerId != player.id || room == rooms.end() ||
        (changes.settings && changes.settings->RoomId != place.roomId))
        return HousingEditResult::Failure;
    Room settings = changes.settings.value_or(room->second);
    settings.UnlockRoomSizeFlag = room->second.UnlockRoomSizeFlag; // sizes have a separate request
    if (const HousingEditResult result = CheckRoom(player, room->second, settings);
        result != HousingEditResult::Success)
        return result;

    const RoomObjects before = GetObjects(player, place.roomId);
    RoomObjects after = before;
    // Removals of all parts come before placements, so a cell that is both cleared and filled ends
    // up filled. Of two placements in one cell, the later wins.
    for (const std::int32_t cell : changes.removed)
        after.erase(cell);
    for (const game::HousingEditObjectParameter& object : changes.placed)
        after.insert_or_assign(object.ObjPosNumber, object);
    // Uses the new grade, so a room can't shrink while an object lies outside the smaller grid.
    if (!FitsInRoom(player, after, settings.RoomGrade))
        return HousingEditResult::Failure;
    // Returns the whole old layout, then takes the whole new one. With 3 chairs before and 5
    // after, the bag loses 2. Giving comes first so that pieces that stay in the room needn't be
    // in the bag.
    Exchange pieces(player);
    for (const auto& [item, count] : CountPieces(player.world, before))
        pieces.Give(item, count);
    for (const auto& [item, count] : CountPieces(player.world, after))
        pieces.TakeAny(item, count);
    if (pieces.Finish() != Exchange::Result::Success)
        return HousingEditResult::NotFoundStorageBox;
    pieces.SendUpdate(game::TradeType::HousingUnlock);

    Furniture furniture;
    for (const auto& [cell, object] : after)
        furniture.objects.push_back(object);
    player.Put(furnitureShelf, furniture, place.roomId);
    std::int32_t id = 0;
    const HousingEditResult result = SaveRoom(player, settings, id);
    ShowToGuests(player, place.roomId);
    return result;
}

void BeginSave(Player& player, const game::HousingCreateRoomWithFixEditReq& request) {
    // Nothing is checked yet: SaveChanges judges the room ID and the settings when the last part
    // has arrived.
    player.GetServiceState<RoomChanges>() = {request.CreateRoom, request.FixEditPacketNum, {}, {}};
    game::HousingCreateRoomEvent answer;
    answer.Result = HousingEditResult::WaitNextPacket;
    answer.UpdateRoomId = request.CreateRoom.RoomId;
    player.Send(answer);
}

// Handles a part of a save. Without a preceding BeginSave, it is a complete save.
void AddToSave(Player& player, const game::HousingFixEditRoomReq& request) {
    RoomChanges& changes = player.GetServiceState<RoomChanges>();
    changes.removed.insert(changes.removed.end(), request.ObjPosNumbers.begin(), request.ObjPosNumbers.end());
    changes.placed.insert(changes.placed.end(), request.SetEditDatas.begin(), request.SetEditDatas.end());
    game::HousingFixEditRoomEvent answer;
    answer.Result = HousingEditResult::WaitNextPacket;
    // With 3 announced parts the counter goes 2, 1, 0, and the third part saves. std::exchange
    // empties the state before the save runs, so even a refused save leaves nothing behind for the
    // next one.
    if (--changes.remainedParts <= 0)
        answer.Result = SaveChanges(player, std::exchange(changes, {}));
    player.Send(answer);
}

// Deletes a room and returns its furniture to the player. Refuses to delete the entrance room, or a room with players
// in it.
void DeleteRoom(Player& player, const game::HousingDeleteRoomReq& request) {
    const Rooms rooms = player.GetAll(roomShelf);
    const auto room = rooms.find(request.RoomId);
    const auto isThere = [&](const auto& other) { return other.second.GetPlace().roomId == request.RoomId; };
    game::HousingDeleteRoomEvent answer;
    if (room != rooms.end() && !room->second.EntranceRoom && std::ranges::none_of(player.world.players, isThere)) {
        Exchange pieces(player);
        for (const auto& [item, count] : CountPieces(player.world, GetObjects(player, request.RoomId)))
            pieces.Give(item, count);
        answer.Result = HousingEditResult::NotFoundStorageBox;
        // The room is removed only once its pieces have been returned; if that fails, room and
        // furniture stay.
        if (pieces.Finish() == Exchange::Result::Success) {
            pieces.SendUpdate(game::TradeType::HousingUnlock);
            player.world.store.Remove(roomShelf, player.id, request.RoomId);
            player.world.store.Remove(furnitureShelf, player.id, request.RoomId);
            answer.Result = HousingEditResult::Success;
        }
    }
    player.Send(answer);
}

} // namespace

void AddHousingEdit(Services& services) {
    services.On(ListHousingItems);
    services.On(BeginSave);
    services.On(AddToSave);
    services.On(DeleteRoom);
}

} // namespace server
