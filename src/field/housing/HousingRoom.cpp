/*
 * Swaps the models of a room's four parts and hides whatever stands between the camera and the
 * interior. A change looks up the model for the current room size and starts a load. LoadUpdate
 * later turns each finished load into a scene object, so it must keep running until IsLoading
 * returns false. A new wall model also refreshes the list of sides that Update shows or hides from
 * the camera position. The active flag is stored because models can arrive while the room is
 * hidden.
 */
#include "field/housing/HousingRoom.h"

#include "core/const/GameConstant.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingRoomData.h"
#include "data/rules/housing/HousingUtility.h"
#include "engine/scene/Template.h"

#include <string>
#include <string_view>
#include <utility>

namespace game {
namespace {

using engine::Vector3;

void ShowRoomPart(const engine::Ref<engine::SceneObject>& part, bool show) {
    if (part && part->IsActiveSelf() != show)
        part->SetActive(show);
}

// X and Z are half extents, but Y is doubled first and so is the full height, measured from the
// floor. A room of 10 x 4 x 10 cells gives 5, 4 and 5 cell lengths.
Vector3 GetRoomHalfSize(HousingRoomSizeFlag size) {
    const HousingGridPosition cells(size);
    return Vector3{static_cast<float>(cells.X), static_cast<float>(cells.Y) * 2, static_cast<float>(cells.Z)} *
           (HousingUtility::GRID_DISTANCE / 2);
}

} // namespace

HousingRoom::~HousingRoom() {
    for (Part* const part : GetParts()) {
        if (part->model)
            part->model->DestroyImmediate();
        // A load that is still pending must be released too, as no LoadUpdate will follow.
        ResourceManager::UnloadImmidiate(part->next);
    }
}

void HousingRoom::Change(Part& part, const MasterHousingRoomData& table, std::string_view folder, std::int32_t id) {
    const HousingRoomModelData* const row = table.GetModelById(id, _roomSizeFlag);
    if (!row || part.name == row->modelName)
        return;
    // The name is set when the load starts, not when it ends, so asking again for the model that
    // is being loaded does nothing.
    part.name = row->modelName;
    // The new load starts before the replaced request is released. A result that was still pending
    // is dropped and never shown.
    ResourceManager::UnloadImmidiate(
        std::exchange(part.next, ResourceManager::Load(std::string(folder) + row->modelName)));
}
void HousingRoom::ChangeWall(std::int32_t id, const MasterDatas& masterDatas) {
    Change(_wall, *masterDatas.masterHousingWallData, GameConstant::AssetHousingWallModelPath, id);
}
void HousingRoom::ChangeCeiling(std::int32_t id, const MasterDatas& masterDatas) {
    Change(_ceiling, *masterDatas.masterHousingCeilingData, GameConstant::AssetHousingCeilingModelPath, id);
}
void HousingRoom::ChangeFloor(std::int32_t id, const MasterDatas& masterDatas) {
    Change(_floor, *masterDatas.masterHousingFloorData, GameConstant::AssetHousingFloorModelPath, id);
}
void HousingRoom::ChangeLandscape(std::int32_t id, const MasterDatas& masterDatas) {
    Change(_landscape, *masterDatas.masterHousingLandscapeData, GameConstant::AssetHousingLandscapeModelPath, id);
}

void HousingRoom::ChangeAll(const HousingRoomId& ids, const MasterDatas& masterDatas) {
    ChangeCeiling(ids.ceilingId, masterDatas);
    ChangeFloor(ids.floorId, masterDatas);
    ChangeLandscape(ids.landscapeId, masterDatas);
    ChangeWall(ids.wallId, masterDatas);
}

void HousingRoom::ChangeRoomSize(const HousingRoomId& ids, HousingRoomSizeFlag size, const MasterDatas& masterDatas) {
    // The size must be set first, because Change uses it to choose the model row.
    _roomSizeFlag = size;
    ChangeAll(ids, masterDatas);
}

bool HousingRoom::IsLoading() const { return _wall.next || _floor.next || _ceiling.next || _landscape.next; }

void HousingRoom::LoadUpdate() {
    for (Part* const part : GetParts()) {
        if (!part->next || !part->next->IsReady())
            continue;
        // Clearing `next` ends the loading state of this part, even if the resource turns out not
        // to be a template. In that case the old model stays.
        const std::shared_ptr<IResource> resource = std::exchange(part->next, nullptr);
        if (const auto prefab = std::dynamic_pointer_cast<const engine::Template>(resource->GetResource())) {
            if (part->model)
                part->model->DestroyImmediate();
            part->model = engine::SceneObject::Instantiate(*prefab);
            part->model->KeepAcrossScenes();
            part->model->GetTransform().SetLocalPosition(HousingUtility::GRID_WORLD_POSITION);
            // The room may have been hidden during the load.
            part->model->SetActive(_isActive);
            // The stored sides belong to the wall model that has just been destroyed, so they must
            // be looked up again in the new one.
            if (part == &_wall)
                FindSides();
        }
        ResourceManager::UnloadImmidiate(resource);
    }
}

void HousingRoom::FindSides() {
    constexpr std::pair<std::string_view, Vector3> sides[] = {
        {"north", {0, 0, 1}}, {"east", {1, 0, 0}}, {"south", {0, 0, -1}}, {"west", {-1, 0, 0}}};
    const Vector3 half = GetRoomHalfSize(_roomSizeFlag);
    for (std::size_t i = 0; i < _walls.size(); ++i) {
        const auto& [name, way] = sides[i];
        const engine::Transform* const side = _wall.model->GetTransform().Find(name);
        // A side that the model lacks keeps an empty entry, which ShowRoomPart skips.
        _walls[i] = {};
        if (side)
            _walls[i] = {side->GetObject(),
                         HousingUtility::GRID_WORLD_POSITION + Vector3{way.x * half.x, 0, way.z * half.z}, -way};
    }
}

void HousingRoom::Update(Vector3 cameraPosition) {
    if (!_enableCulling)
        return;
    for (const WallParam& wall : _walls) {
        const Vector3 way = wall.position - cameraPosition;
        // The normal points into the room, so the result is positive when the camera is behind the
        // wall. For a north wall at z = 5 with normal z = -1, a camera at z = 0 gives -5 (shown),
        // and one at z = 8 gives 3 (hidden). Height is ignored.
        ShowRoomPart(wall.side, Dot(wall.normal, Vector3{way.x, 0, way.z}) <= 0);
    }
    // The ceiling is a whole part, so showing it here would undo SetActive(false). The walls need
    // no such check, since they are children of the wall model.
    if (_isActive)
        ShowRoomPart(_ceiling.model,
                     cameraPosition.y < HousingUtility::GRID_WORLD_POSITION.y + GetRoomHalfSize(_roomSizeFlag).y);
}

void HousingRoom::OnChangeWalkThrough() {
    _enableCulling = false;
    // Update does nothing from now on, so whatever it hid last has to be shown again here.
    for (const WallParam& wall : _walls)
        ShowRoomPart(wall.side, true);
    ShowRoomPart(_ceiling.model, _isActive);
}

void HousingRoom::SetActive(bool active) {
    _isActive = active;
    for (Part* const part : GetParts())
        ShowRoomPart(part->model, active);
}

} // namespace game
