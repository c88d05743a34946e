/*
 * Keeps track of a visit to a house or an editing session, and builds the rooms that the server
 * sends. An enter event opens _next, the divided packets add their objects to it, and Apply turns
 * it into the current room and discards it. Apply does not look at the number of outstanding
 * packets, so the caller has to wait for them. Afterwards, LoadUpdate is called repeatedly until
 * the room is ready, and InstantActivateRoom then lets the objects fall.
 */
#include "field/housing/HousingManager.h"

#include "character/runtime/Character.h"
#include "core/const/ContentConstants.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/player/SaveData.h"
#include "data/rules/housing/HousingUtility.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"

#include <algorithm>
#include <cmath>
#include <tuple>
#include <utility>

namespace game {
namespace {

using Housing = HousingUtility;

} // namespace

bool HousingManager::IsActiveHousingMap(std::int32_t mapId) const {
    return _active && FieldData::GetDisplayId(mapId) == MapConstant::MAP_HOUSING;
}
// During a session this is true for any map, whereas IsActiveHousingMap needs both the session and
// the map.
bool HousingManager::IsHousingMap(std::int32_t mapId) const {
    return _active || FieldData::GetDisplayId(mapId) == MapConstant::MAP_HOUSING;
}

// Entering and leaving

bool HousingManager::Start(HousingMode mode, std::int32_t ownerCharacterId) {
    // This only records the request. _active is left alone until OnRecvTryEnterHouseRoomEvent
    // reports success.
    _mode = mode;
    _ownerCharacterId = ownerCharacterId;
    _next.reset();
    return true;
}

bool HousingManager::StartHousingVisit(std::int32_t ownerCharacterId) {
    // A visit can start from within another house, but not out of the editor. Editing can start
    // only while no session is active.
    return !IsEditMode() && Start(HousingMode::Visit, ownerCharacterId);
}
bool HousingManager::StartHousingEdit(std::int32_t ownerCharacterId) {
    return !_active && Start(HousingMode::Edit, ownerCharacterId);
}

bool HousingManager::StartHousingLogin() {
    if (_active)
        return false;
    // Unlike Start, this keeps _next, since the room may have arrived already. If it has not, the
    // owner is 0 until Apply takes it from the room's data.
    _ownerCharacterId = _next ? _next->data.CreatorId : 0;
    _isReady = false;
    _mode = HousingMode::Visit;
    _active = true;
    return true;
}

void HousingManager::EndHousing() {
    _housingData = {};
    _next.reset();
    _ownerCharacterId = 0;
    _mode = HousingMode::None;
    _active = _isReady = false;
}

void HousingManager::OnRecvTryEnterHouseRoomEvent(EnterHouseRoomResult result) {
    if (result == EnterHouseRoomResult::Success)
        _active = true;
    else if (!_active)
        EndHousing();
    else
        _ownerCharacterId = _housingData.ownerCharacterId; // entry rejected: the player stays in the current house
}

// Next room

void HousingManager::OnRecvEnterRoomEvent(const EnterRoomEvent& event) {
    // While a room is pending, further enter events are ignored, so its objects cannot be mixed
    // with those of another room.
    if (!_next)
        _next = NextRoom{event, {}, event.RoomPacketNum, false};
}

void HousingManager::OnRecvHousingRoomDividedTransEvent(const HousingRoomDividedTransEvent& event) {
    // Packets without a pending room, or beyond the announced number, are dropped. With a
    // RoomPacketNum of 2, a third packet has no effect.
    if (!_next || _next->remainedDividedPacketCount <= 0)
        return;
    _next->objects.insert(_next->objects.end(), event.ObjectDatas.begin(), event.ObjectDatas.end());
    --_next->remainedDividedPacketCount;
}

void HousingManager::Apply(const MasterDatas& masterDatas) {
    if (!_active || !_next)
        return;
    HousingData& room = _housingData;
    const HousingEditRoomParameter& data = _next->data.RoomData;
    if (_next->data.CreatorId != 0) // after a reconnect, the server may send another house
        _ownerCharacterId = _next->data.CreatorId;
    const HousingRoomSizeFlag size = Housing::HousingRoomGradeToSizeFlag(data.RoomGrade);
    room.instancedBlockList.clear();
    // The room controller is built for one size. It is reused for a room of the same size, where
    // ChangeAll only has to replace the appearance.
    if (room.roomSize != size)
        room.roomController.reset();
    // This has to precede the copy of NextRooms and the creation of the blocks, because it brings
    // the list to four entries and adds the missing portals to the objects.
    AddDefaultPortals(masterDatas);

    room.nextRoomIds = {};
    std::ranges::copy_n(_next->data.NextRooms.begin(),
                        std::min(std::ssize(_next->data.NextRooms), std::ssize(room.nextRoomIds)),
                        room.nextRoomIds.begin());
    room.roomId = {data.LandscapeTypeId, data.CeilingTypeId, data.FloorTypeId, data.WallTypeId};
    room.ownerCharacterId = _ownerCharacterId;
    room.currentRoomId = data.RoomId;
    room.roomSize = size;
    room.unlockRoomSize = data.UnlockRoomSizeFlag.value_or(0);
    room.enterFlag = data.EnterFlag.value_or(0);
    room.bgmId = data.BgmId;
    room.roomName = data.RoomName;
    room.floor = data.Floor;
    room.number = data.Number;
    room.isEntrance = data.EntranceRoom;
    room.roomPoint = data.RoomPoint;
    room.isFavorite = _next->data.IsFavorited;
    if (!room.roomController)
        room.roomController = std::make_unique<HousingRoom>(size);
    room.roomController->ChangeAll(room.roomId, masterDatas);
    if (_mode == HousingMode::Edit)
        room.roomController->OnChangeEdit();
    else
        room.roomController->OnChangeWalkThrough();
    // The blocks depend on the room size set above, and the enter position is found by searching
    // the new blocks. Both steps read _next, so it is reset last.
    CreateBlocks(masterDatas);
    CalcEnterPosition();
    _next.reset();
    _isReady = false;
}

// Every adjacent room is reachable, even if the owner has placed no portal there; and there is always an exit from the
// house.
void HousingManager::AddDefaultPortals(const MasterDatas& masterDatas) {
    std::vector<std::int32_t>& nextRooms = _next->data.NextRooms;
    std::array<bool, 4>& isLocated = _housingData.isPortalLocated;
    const bool isEntrance = _next->data.RoomData.EntranceRoom;
    constexpr std::size_t south = Housing::WARP_POINT_SOUTH_OBJECT_ID - 1;
    // Missing entries become 0, meaning no room, and surplus ones are cut off, so the list can be
    // indexed by slot.
    nextRooms.resize(isLocated.size());
    // CreateRoomTriggers recognises the way out by a 0 on the south side of the entrance room.
    if (isEntrance)
        nextRooms[south] = 0;
    isLocated = {};
    // Only portals sent by the server count as located. The defaults are added afterwards and
    // leave the flags unset.
    for (const HousingEditObjectParameter& object : _next->objects)
        if (Housing::IsWarpPointObject(object.ObjectMstId))
            isLocated[static_cast<std::size_t>(object.ObjectMstId) - 1] = true;

    const HousingGridPosition room(Housing::HousingRoomGradeToSizeFlag(_next->data.RoomData.RoomGrade));
    const HousingObjectData* const portal =
        masterDatas.masterHousingObjectData->GetById(Housing::WARP_POINT_NORTH_OBJECT_ID);
    // The north portal's shape is used for the default place on all four sides.
    const HousingObjectShapeData shape = portal ? portal->shapeData : HousingObjectShapeData();
    for (std::size_t i = 0; i < isLocated.size(); ++i) {
        // Suppose that no portals are placed and NextRooms is {0, 12, 0, 0} in a room that is not
        // the entrance. A visitor gets only the west portal, in slot 1 with ID 2, while the editor
        // gets all four.
        if (isLocated[i] || (IsVisitMode() && nextRooms[i] == 0 && !(isEntrance && i == south)))
            continue;
        HousingEditObjectParameter& object = _next->objects.emplace_back();
        object.ObjectMstId = static_cast<std::int32_t>(i) + 1;
        object.ObjPosNumber =
            Housing::GridPositionToObjPosNumber(Housing::GetDefaultPortalPlace(object.ObjectMstId, shape, room), room);
        object.RotY = Housing::GetPortalRotation(object.ObjectMstId);
    }
}

void HousingManager::CreateBlocks(const MasterDatas& masterDatas) {
    HousingData& room = _housingData;
    if (!room.blockResources)
        room.blockResources = std::make_unique<HousingBlockResources>();
    const HousingGridPosition cells(room.roomSize);
    const auto mode = _mode == HousingMode::Edit ? HousingBlock::GameMode::Edit : HousingBlock::GameMode::Visit;
    for (const HousingEditObjectParameter& object : _next->objects) {
        const HousingObjectData* const row = masterDatas.masterHousingObjectData->GetById(object.ObjectMstId);
        const HousingGridPosition cell = Housing::ObjPosNumberToGridPosition(object.ObjPosNumber, cells);
        // Objects of unknown types or with a cell outside of the room are left out, and the rest
        // of the room is still built.
        if (!row || !Housing::IsInGrid(cell, {}, cells))
            continue;
        HousingBlock& block = *room.instancedBlockList.emplace_back(
            std::make_unique<HousingBlock>(*room.blockResources, *row, cells, mode));
        block.SetGridPosition(cell);
        block.SetRotation(object.RotY);
        block.SetAdjustValue(Housing::AdjustValuePacketToBlock(object.AdjustList));
        // This does not move the block yet. It stays at its grid position until
        // InstantActivateRoom, when the models below it can be hit.
        block.SetFallOffFlag(object.EnableFallOff);
        block.StartInstantiate();
    }
}

void HousingManager::CalcEnterPosition() {
    // The room's origin is the fallback if no block matches the portal that the player comes
    // through.
    _enterRoomPosition = Housing::GRID_WORLD_POSITION;
    _enterRoomRotationY = 0;
    const auto portal = std::ranges::find(_housingData.instancedBlockList, _next->data.PortalObjectId,
                                          [](const auto& block) { return block->GetMasterData().id; });
    if (portal == _housingData.instancedBlockList.end())
        return;
    const HousingGridPosition cells(_housingData.roomSize);
    // Relative to the room's origin, so that isWithin can compare it with half of the room. With
    // 10 cells, the place must be less than 5 grid distances away along each axis.
    const engine::Vector3 middle = Housing::CalcPlace((*portal)->GetGridPos(), cells) +
                                   Housing::CalcShapeOffsetPosition((*portal)->CalcRotateShape());
    // Stores the position even if it turns out to be outside of the room; the result only tells
    // the caller whether to try the other side.
    const auto enter = [&](std::int32_t rotation, float distance) {
        const engine::Vector3 place = middle + Housing::CalcRotation(rotation) * engine::Vector3{0, 0, distance};
        _enterRoomPosition = Housing::GRID_WORLD_POSITION + place;
        _enterRoomRotationY = Housing::CalcAngle(rotation);
        const auto isWithin = [](float at, std::int32_t count) {
            return std::abs(at) < static_cast<float>(count) * Housing::GRID_DISTANCE / 2;
        };
        return isWithin(place.x, cells.X) && isWithin(place.z, cells.Z);
    };
    // The player appears in front of the portal, on the side away from the wall that it faces. If the room has no space
    // there, the player appears on the other side, farther away to be outside of the portal's trigger.
    const std::int32_t rotation = (*portal)->GetRotY();
    // Adding 2 makes a half turn. A portal with rotation 3 passes 5 here, so the helpers must cope
    // with values beyond a full turn. The second attempt replaces the first and is kept without a
    // check.
    if (!enter(rotation + 2, 0.9f))
        enter(rotation, 1.5f);
}

void HousingManager::SetEnterRoomPosition(Character& character) const {
    character.SetPosition(_enterRoomPosition);
    character.SetRotation(engine::Quaternion::Euler({0, _enterRoomRotationY, 0}));
}

void HousingManager::LoadUpdate() {
    HousingData& room = _housingData;
    if (room.roomController)
        room.roomController->LoadUpdate();
    for (const auto& block : room.instancedBlockList)
        block->Update();
    // Blocks without a model, or whose model failed to load, do not count as loading and cannot
    // hold up the room. With neither a controller nor blocks, the result is true as well.
    _isReady = !(room.roomController && room.roomController->IsLoading()) &&
               std::ranges::none_of(room.instancedBlockList, [](const auto& block) { return block->IsLoading(); });
}

void HousingManager::ShowRoom(bool shown) const {
    if (!IsVisitMode() || !_housingData.roomController) // the editor controls the visibility itself
        return;
    _housingData.roomController->SetActive(shown);
    for (const auto& block : _housingData.instancedBlockList)
        block->SetActive(shown);
}

void HousingManager::InstantActivateRoom() {
    // Call this once the room is ready, because HousingBlock::FallOff skips blocks that have no
    // model yet.
    std::vector<HousingBlock*> falling;
    for (const auto& block : _housingData.instancedBlockList)
        if (block->GetFallOffFlag())
            falling.push_back(block.get());
    // Lower objects fall first, so that those above land on their final position. If a box at Y 0
    // and a vase at Y 1 both fall, the box has settled when the vase casts its ray. X and Z only
    // make the order within a layer repeatable.
    std::ranges::stable_sort(falling, {}, [](const HousingBlock* block) {
        const HousingGridPosition& cell = block->GetGridPos();
        return std::tuple(cell.Y, cell.X, cell.Z);
    });
    for (HousingBlock* const block : falling)
        block->SetMode(HousingBlock::GameMode::Visit);
}

} // namespace game
