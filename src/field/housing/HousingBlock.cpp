/*
 * Places one room object in the world from its cell, its rotation and its fine offset. The setters
 * store the new value and pass the resulting position to Place, which moves whatever exists by
 * then, the model, the portal effect or both. Moves made while the model is loading are therefore
 * kept, because TryInstantiate reads the same fields once the model is there. A fall changes only
 * the placed position and not the cell, so the next setter call puts the object back where the
 * grid says.
 */
#include "field/housing/HousingBlock.h"

#include "core/const/SceneConstants.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/rules/housing/HousingUtility.h"
#include "engine/physics/Physics.h"
#include "field/housing/HousingBlockResources.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

namespace game {
namespace {

using engine::Vector3;
using Housing = HousingUtility;

// What a falling object can land on. Models from HousingBlockResources are moved from the Default
// to the Gimmick layer, so without GimmickMask they would fall through each other.
constexpr std::uint32_t solidLayers =
    LayerNumber::GroundMask | LayerNumber::WallMask | LayerNumber::CharacterWallMask | LayerNumber::GimmickMask;

} // namespace

HousingBlock::HousingBlock(HousingBlockResources& resources, const HousingObjectData& masterData,
                           const HousingGridPosition& room, GameMode mode)
    : _resources(resources), _masterData(masterData), _room(room), _currentMode(mode) {}

HousingBlock::~HousingBlock() {
    if (_model)
        _model->DestroyImmediate();
    EffectManager::DestroyEffect(_portalEffect.Get());
}

void HousingBlock::StartInstantiate() {
    // This has to come before the attempt, because IsReady treats an object without an entry as
    // having nothing to wait for. If the resources are loaded already, the model appears at once
    // and Update has nothing to do.
    _resources.LoadBlock(_masterData);
    _isLoading = !TryInstantiate();
}

void HousingBlock::Update() {
    if (_isLoading)
        _isLoading = !TryInstantiate();
}

bool HousingBlock::TryInstantiate() {
    if (!_resources.IsReady(_masterData))
        return false;
    engine::SceneObject* const model = _resources.InstanciateBlock(_masterData);
    // True means that no further attempt is needed, not that there is a model. Returning false
    // here would keep the block loading for good.
    if (!model) // the object has no model, or loading failed
        return true;
    _model = *model;
    model->KeepAcrossScenes();
    model->GetTransform().SetLocal(CalcWorldPosition(), Housing::CalcRotation(_rotY), Vector3::One());
    if (engine::SceneObject* const collider = _resources.InstanciateCollider(_masterData.colliderType)) {
        // The maxPos values are the last occupied indices, so a maxPosX of 1 means two cells and a
        // scale of 2. The unrotated shape is right here, because the collider is a child of the
        // model and turns with it.
        const HousingObjectShapeData& shape = _masterData.shapeData;
        collider->GetTransform().SetParent(&model->GetTransform(), false);
        collider->GetTransform().SetLocal({}, {},
                                          {static_cast<float>(shape.maxPosX + 1), static_cast<float>(shape.maxPosY + 1),
                                           static_cast<float>(shape.maxPosZ + 1)});
    }
    // SetActive may have been called while there was no model yet.
    model->SetActive(_isActive);
    return true;
}

// Position

void HousingBlock::Place(Vector3 position) {
    if (_model) {
        _model->GetTransform().SetLocalPosition(position);
        _model->GetTransform().SetLocalRotation(Housing::CalcRotation(_rotY));
    }
    if (_portalEffect) {
        // Keeps the effect at its usual distance from the object, even if `position` is a landing
        // point instead of the grid position.
        _portalEffect->selfTransform->SetLocalPosition(position + CalcEffectPosition() - CalcWorldPosition());
        _portalEffect->selfTransform->SetLocalRotation(Housing::CalcRotation(_rotY));
    }
}

void HousingBlock::SetGridPosition(const HousingGridPosition& cell) {
    _gridPos = cell;
    Place(CalcWorldPosition());
}

void HousingBlock::SetRotation(std::int32_t rotY) {
    _rotY = rotY;
    Place(CalcWorldPosition());
}

void HousingBlock::SetAdjustValue(const HousingGridPosition& steps) {
    _adjustValue = steps;
    Place(CalcWorldPosition());
}

void HousingBlock::ChangeGridMaxPosition(const HousingGridPosition& room) {
    // For example, growing from 10 to 14 cells along X shifts the object by 2, and shrinking back
    // shifts it by -2. The old size is needed for this, so _room is replaced afterwards.
    _gridPos = _gridPos + HousingGridPosition((room.X - _room.X) / 2, 0, (room.Z - _room.Z) / 2);
    _room = room;
    Place(CalcWorldPosition());
}

void HousingBlock::SetActive(bool active) {
    _isActive = active;
    if (_model)
        _model->SetActive(active);
    if (_portalEffect)
        _portalEffect->SetEnabled(active);
}

HousingObjectShapeData HousingBlock::CalcRotateShape() const {
    return Housing::RotationShape(_masterData.shapeData, _rotY);
}

Vector3 HousingBlock::CalcWorldPosition() const {
    // Uses stored values only, so it works without a model and ignores an earlier fall.
    return Housing::RoundBlockPosition(Housing::GRID_WORLD_POSITION + Housing::CalcPlace(_gridPos, _room) +
                                       Housing::CalcShapeOffsetPosition(CalcRotateShape()) +
                                       Housing::CalcBlockAdjustPosition(_adjustValue, _rotY));
}

Vector3 HousingBlock::CalcActivatedWorldPosition() const {
    return _model ? _model->GetTransform().GetPosition() : CalcWorldPosition();
}

Vector3 HousingBlock::CalcUiTargetPoint() const {
    const HousingObjectShapeData shape = CalcRotateShape();
    // The fine offset is left out, since the point belongs to the cells. With a maxPosY of 1, it
    // lies one GRID_DISTANCE above the bottom.
    return Housing::GRID_WORLD_POSITION + Housing::CalcPlace(_gridPos, _room) +
           Housing::CalcShapeOffsetPosition(shape) +
           Vector3{0, static_cast<float>(shape.maxPosY + 1) * Housing::GRID_DISTANCE / 2, 0};
}

Vector3 HousingBlock::CalcEffectPosition() const {
    const float height = static_cast<float>(_masterData.shapeData.maxPosY + 1) * Housing::GRID_DISTANCE / 2;
    return CalcWorldPosition() + Housing::CalcRotation(_rotY) * Vector3{0, height, Housing::GRID_DISTANCE};
}

// Falling

void HousingBlock::SetMode(GameMode mode) {
    // Visit drops the object on each call, even if that is its mode already: rooms are built with
    // blocks in Visit mode, and HousingManager::InstantActivateRoom repeats the mode to make them
    // fall. WalkThrough does so only on a change of mode.
    if (mode == GameMode::Visit || (mode == GameMode::WalkThrough && _currentMode != mode))
        FallOff();
    else if (mode == GameMode::Edit && _currentMode != mode && _fallOffFlag)
        Place(CalcWorldPosition());
    _currentMode = mode;
}

void HousingBlock::FallOff() {
    // A block whose model is still loading does not fall, and the attempt is not repeated later.
    if (!_fallOffFlag || !_model)
        return;
    constexpr float lift = 0.3f;
    // The ray starts slightly above the bottom, so that a surface level with it is still hit. Its
    // length, the room's height and one more cell, lets it reach the floor from the top cells. If
    // it hits nothing, the object stays where it is.
    const Vector3 from = CalcWorldPosition() + Vector3{0, lift, 0};
    const float length = static_cast<float>(_room.Y + 1) * Housing::GRID_DISTANCE;
    if (const auto below =
            engine::Physics::RayCast(from, Vector3{0, -1, 0}, length, solidLayers, &_model->GetTransform())) {
        Place(below->point);
        engine::Physics::MoveColliders(); // the next block may land on this one
    }
}

void HousingBlock::ShowPortal(const engine::Template* effect) {
    if (_portalEffect)
        return;
    _portalEffect = EffectManager::CreateEffect(effect);
    // Place skips a missing effect, so the position has to be set again now that there is one.
    Place(CalcWorldPosition());
    _portalEffect->SetEnabled(_isActive);
    _portalEffect->Play();
    _portalEffect->GetObject().KeepAcrossScenes();
}

} // namespace game
