/*
 * Holds the room being edited: placed blocks by number, the cells they fill, the count of each
 * placed type and what the player has left. Edits such as CreateBlock and DeleteBlock build a
 * command that InvokeCommand passes to the command list; SetBlock, RemoveBlock, SetOccupied and
 * ApplyRoomSettings are the steps that commands use. SetBlock and RemoveBlock leave the cells
 * alone, so free them before a block moves or goes and mark them again after a move. The last part
 * handles the current grid plane, which steers the camera and culling.
 */
#include "field/housing/edit/HousingGeneralParameter.h"

#include "camera/activity/CameraHousingEdit.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/rules/housing/HousingUtility.h"
#include "field/FieldContext.h"
#include "field/FieldMain.h"
#include "field/housing/HousingManager.h"
#include "field/housing/edit/HousingEditCollider.h"
#include "net/message/activity/HousingMessages.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using Housing = HousingUtility;

// Returns a pointer to member, so that the same expression can read or write the plane's position
// on any axis. For type Z, baseGridPos.*GetGridAxis(type) is baseGridPos.Z.
std::int32_t HousingGridPosition::*GetGridAxis(HousingEditGridType type) {
    return type == HousingEditGridType::X   ? &HousingGridPosition::X
           : type == HousingEditGridType::Z ? &HousingGridPosition::Z
                                            : &HousingGridPosition::Y;
}

} // namespace

// GetRoomSettings reads housingData, which therefore has to be declared before roomBeforeSave in
// the header: members are initialised in the order of declaration.
HousingGeneralParameter::HousingGeneralParameter(FieldContext& context)
    : fieldContext(context), housingData(context.housingManager->GetHousingData()), roomBeforeSave(GetRoomSettings()) {
    editChecker.ChangeGridNum(HousingGridPosition(housingData.roomSize));
}

// Queries

std::int32_t HousingGeneralParameter::FindBlockNumber(const HousingGridPosition& cell) const {
    return editChecker.FindBlockManagementId(cell);
}

HousingBlock* HousingGeneralParameter::FindBlock(std::int32_t number) const {
    const auto found = dicBlockInstance.find(number);
    return found == dicBlockInstance.end() ? nullptr : found->second.get();
}

HousingEditObjectData HousingGeneralParameter::Export(std::int32_t number) const {
    const HousingBlock& block = *dicBlockInstance.at(number);
    return {block.GetMasterData().id, block.GetGridPos(), block.GetRotY(), block.GetAdjustValue(),
            block.GetFallOffFlag()};
}

HousingEditRoomSettings HousingGeneralParameter::GetRoomSettings() const {
    return {housingData.roomName, housingData.roomSize, housingData.roomId};
}

// Name, size and room IDs come from the argument and the rest from housingData, so settings can be
// sent before they are applied.
HousingEditRoomParameter HousingGeneralParameter::MakeRoomPacket(const HousingEditRoomSettings& settings) const {
    HousingEditRoomParameter room;
    room.RoomId = housingData.currentRoomId;
    room.RoomName = settings.roomName;
    room.Floor = static_cast<std::uint8_t>(housingData.floor);
    room.Number = static_cast<std::uint8_t>(housingData.number);
    room.RoomGrade = Housing::HousingRoomSizeFlagToGrade(settings.roomSize);
    room.BgmId = housingData.bgmId;
    room.EntranceRoom = housingData.isEntrance;
    room.CeilingTypeId = settings.roomId.ceilingId;
    room.FloorTypeId = settings.roomId.floorId;
    room.WallTypeId = settings.roomId.wallId;
    room.LandscapeTypeId = settings.roomId.landscapeId;
    room.RoomPoint = housingData.roomPoint;
    room.UnlockRoomSizeFlag = static_cast<std::uint8_t>(housingData.unlockRoomSize);
    room.EnterFlag = housingData.enterFlag;
    return room;
}

std::int32_t HousingGeneralParameter::CountLocated(HousingObjectCategory category) const {
    const auto types = _locatedTypes.find(category);
    std::int32_t count = 0;
    if (types != _locatedTypes.end())
        for (const auto& [id, located] : types->second)
            count += located;
    return count;
}

std::int32_t HousingGeneralParameter::CountLocatedTypes(HousingObjectCategory category) const {
    const auto types = _locatedTypes.find(category);
    return types == _locatedTypes.end() ? 0 : static_cast<std::int32_t>(types->second.size());
}

// Two limits must hold: the number of pieces and the number of different types in the category. A
// type that is already placed is taken off the type count, because one more piece adds no type. If
// the type limit were 3 with 3 types placed, one of these would pass as 3 - 1 < 3, but a fourth
// would fail as 3 - 0 < 3. Categories other than blocks and furniture are refused.
bool HousingGeneralParameter::CheckLocateLimit(HousingObjectCategory category, std::int32_t objectId) const {
    const bool isBlock = category == HousingObjectCategory::Block;
    if (!isBlock && category != HousingObjectCategory::Furniture)
        return false;
    const HousingManager& manager = *fieldContext.housingManager;
    const auto types = _locatedTypes.find(category);
    const std::int32_t known = types != _locatedTypes.end() && types->second.contains(objectId) ? 1 : 0;
    return CountLocated(category) < (isBlock ? manager.GetTotalBlockCount() : manager.GetTotalFurnitureCount()) &&
           CountLocatedTypes(category) - known < (isBlock ? Housing::TYPE_LIMIT_BLOCK : Housing::TYPE_LIMIT_FURNITURE);
}

// Binary search, which needs the list sorted by object ID. The result points into the vector and
// is lost when that reallocates.
HousingBlockItemData* HousingGeneralParameter::FindStock(std::int32_t objectId) {
    const auto found = std::ranges::lower_bound(aHousingInventoryItem, objectId, {},
                                                [](const HousingBlockItemData& item) { return item.objData->id; });
    return found != aHousingInventoryItem.end() && found->objData->id == objectId ? &*found : nullptr;
}

// Changes

void HousingGeneralParameter::CountBlock(const HousingObjectData& object, std::int32_t change) {
    std::map<std::int32_t, std::int32_t>& types = _locatedTypes[object.category];
    // Types without pieces are erased, because CountLocatedTypes takes the size of this map as the
    // number of types.
    if ((types[object.id] += change) <= 0)
        types.erase(object.id);
}

// Changes neither the stock nor the undo history, unlike CreateBlock. SetOccupied finds the block
// by its number, so it must follow the insertion.
void HousingGeneralParameter::AddBlock(std::unique_ptr<HousingBlock> block) {
    CountBlock(block->GetMasterData(), 1);
    const std::int32_t number = blockCounter++;
    dicBlockInstance[number] = std::move(block);
    SetOccupied(number, true);
}

void HousingGeneralParameter::InvokeCommand(HousingEditCommand command) {
    if (command.IsValid())
        commandList.Invoke(std::move(command), *this);
}

void HousingGeneralParameter::CreateBlock(std::int32_t objectId, const HousingGridPosition& cell, std::int32_t rotY) {
    HousingEditCommand command;
    command.Add(blockCounter++, {.objId = objectId, .gridPos = cell, .rotY = rotY});
    InvokeCommand(std::move(command));
}

void HousingGeneralParameter::DeleteBlock(std::int32_t number) {
    if (!FindBlock(number))
        return;
    HousingEditCommand command;
    command.Remove(number, Export(number));
    InvokeCommand(std::move(command));
}

// Call this after the change, since Export reads the block's present state as the end of the step.
// The block must still exist, or Export throws.
void HousingGeneralParameter::RecordChange(std::int32_t number, const HousingEditObjectData& before) {
    HousingEditCommand command;
    command.Change(number, before, Export(number));
    InvokeCommand(std::move(command));
}

// Puts a block into the given state and creates it first if the number is unknown, so it can also
// bring back a removed block under its old number. Only creation changes the counts and the stock.
// Without master data for a new block, nothing happens.
void HousingGeneralParameter::SetBlock(std::int32_t number, const HousingEditObjectData& object) {
    HousingBlock* block = FindBlock(number);
    const bool isNew = !block;
    if (isNew) {
        const HousingObjectData* const row = fieldContext.masterDatas->masterHousingObjectData->GetById(object.objId);
        if (!row)
            return;
        auto made = std::make_unique<HousingBlock>(
            *housingData.blockResources, *row, HousingGridPosition(housingData.roomSize), HousingBlock::GameMode::Edit);
        block = made.get();
        dicBlockInstance[number] = std::move(made);
        CountBlock(*row, 1);
        if (HousingBlockItemData* const stock = FindStock(object.objId))
            stock->stack = MathHelper::SafeAdd(stock->stack, -1);
    }
    block->SetGridPosition(object.gridPos);
    block->SetRotation(object.rotY);
    block->SetAdjustValue(object.adjust);
    block->SetFallOffFlag(object.enableFallOff);
    block->SetActive(!gridCulling || IsWithinLayer(*block));
    if (isNew)
        block->StartInstantiate();
}

void HousingGeneralParameter::RemoveBlock(std::int32_t number) {
    const HousingBlock* const block = FindBlock(number);
    if (!block)
        return;
    const HousingObjectData& object = block->GetMasterData();
    CountBlock(object, -1);
    if (HousingBlockItemData* const stock = FindStock(object.id))
        stock->stack = MathHelper::SafeAdd(stock->stack, 1);
    dicBlockInstance.erase(number);
}

// The cells follow from the block's present position and rotation. Free them before changing
// either, or the wrong cells are freed. Does nothing once the block is removed.
void HousingGeneralParameter::SetOccupied(std::int32_t number, bool occupied) {
    const HousingBlock* const block = FindBlock(number);
    if (!block)
        return;
    if (occupied)
        editChecker.AddObject(number, block->GetGridPos(), block->CalcRotateShape());
    else
        editChecker.RemoveObject(number, block->GetGridPos(), block->CalcRotateShape());
}

void HousingGeneralParameter::ApplyRoomSettings(const HousingEditRoomSettings& settings) {
    housingData.roomName = settings.roomName;
    housingData.roomId = settings.roomId;
    housingData.roomController->ChangeRoomSize(settings.roomId, settings.roomSize, *fieldContext.masterDatas);
    // The exchange stores the new size and returns the old one, so ResizeGrid runs only on a real
    // change and already finds the new size in housingData.
    if (std::exchange(housingData.roomSize, settings.roomSize) != settings.roomSize)
        ResizeGrid();
}

void HousingGeneralParameter::ResizeGrid() {
    const HousingGridPosition before = editChecker.GetGridLength(), now(housingData.roomSize);
    editChecker.ChangeGridNum(now);
    for (const auto& [number, block] : dicBlockInstance) {
        block->ChangeGridMaxPosition(now);
        SetOccupied(number, true);
    }
    // The X and Z planes move by half the change in size, while Y is only clamped. When the room
    // grows from 20 to 30 cells, plane 10 becomes 10 + 5 = 15. When it shrinks from 30 to 20,
    // plane 2 becomes 2 - 5 = -3 and is clamped to 0.
    baseGridPos = {std::clamp(baseGridPos.X + (now.X - before.X) / 2, 0, now.X - 1),
                   std::clamp(baseGridPos.Y, 0, now.Y - 1),
                   std::clamp(baseGridPos.Z + (now.Z - before.Z) / 2, 0, now.Z - 1)};
    selectedGrid = HousingGridPosition::invalidPosition;
    UpdateCameraLimit();
    const FieldMain& field = *fieldContext.field;
    for (const auto& character : {field.leaderCharacter, fieldContext.characterManager->GetPartner()})
        if (character)
            character->SetPosition(Housing::GRID_WORLD_POSITION); // the old position may be outside of the room now
}

void HousingGeneralParameter::UpdateCameraLimit() {
    const HousingGridPosition& room = editChecker.GetGridLength();
    camera->SetMaxFocusPosition(
        engine::Vector3{static_cast<float>(room.X) / 2, static_cast<float>(room.Y), static_cast<float>(room.Z) / 2} *
        Housing::GRID_DISTANCE);
}

// Current plane

std::int32_t HousingGeneralParameter::GetLayer() const { return baseGridPos.*GetGridAxis(gridType); }
std::int32_t HousingGeneralParameter::GetLayerCount() const {
    return editChecker.GetGridLength().*GetGridAxis(gridType);
}

HousingGridPosition HousingGeneralParameter::MoveToLayer(HousingGridPosition cell) const {
    cell.*GetGridAxis(gridType) = GetLayer();
    return cell;
}

// Moves the grid plane to the layer, limited to those of the room, and the camera by the same distance.
void HousingGeneralParameter::SetLayer(std::int32_t layer) {
    // Read before the plane moves, as the camera is shifted by the difference. This keeps any
    // offset that the camera has from the plane.
    const engine::Vector3 before = editCollider->GetCurrentGridPos();
    baseGridPos.*GetGridAxis(gridType) = std::clamp(layer, 0, GetLayerCount() - 1);
    camera->AddCameraFocusPosition(editCollider->GetCurrentGridPos() - before);
    UpdateGridCulling();
}

// Sets the camera focus outright instead of shifting it as SetLayer does. baseGridPos keeps a
// layer for each axis, so a plane is found again where it was left.
void HousingGeneralParameter::SetGridType(HousingEditGridType type) {
    gridType = type;
    camera->SetCameraFocusPosition(editCollider->GetCurrentGridPos());
    UpdateGridCulling();
}

// Compares the block's grid position only, not its extent. With the plane at 3, a block at 3 stays
// visible even if it reaches beyond, and one at 4 is hidden.
bool HousingGeneralParameter::IsWithinLayer(const HousingBlock& block) const {
    return block.GetGridPos().*GetGridAxis(gridType) <= baseGridPos.*GetGridAxis(gridType);
}

void HousingGeneralParameter::SetGridCulling(bool enabled) {
    gridCulling = enabled;
    UpdateGridCulling();
}

void HousingGeneralParameter::UpdateGridCulling() {
    for (const auto& [number, block] : dicBlockInstance)
        block->SetActive(!gridCulling || IsWithinLayer(*block));
}

} // namespace game
