/*
 * Marks the selected block with a coloured rectangle on the current grid plane and one light per
 * occupied cell. Both public select methods choose a state and pass it to Select, which colours,
 * turns and stretches a single square mesh and then places the lights. The room parameters are
 * held by reference and read at each selection, so they must outlive the cursor. Nothing follows
 * the block by itself: after it moves or turns, or the plane changes, a select method must be
 * called again.
 */
#include "field/housing/edit/CursorController.h"

#include "core/const/SceneConstants.h"
#include "core/resource/ResourceManager.h"
#include "data/rules/housing/HousingUtility.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/scene/Template.h"
#include "field/housing/HousingBlock.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "platform/material/ShaderManager.h"

namespace game {
namespace {

using engine::Vector3;
using Housing = HousingUtility;

constexpr float cursorCell = Housing::GRID_DISTANCE;

engine::Color GetCursorColor(CursorState state) {
    constexpr float alpha = 0.5f;
    return state == CursorState::Locatable     ? engine::Color{0, 1, 0, alpha}
           : state == CursorState::Unlocatable ? engine::Color{1, 0, 0, alpha}
                                               : engine::Color{1, 1, 0, alpha};
}

// The origin is a corner of the square, not its middle, so scaling stretches it away from the
// block's first cell. A scale of 3 in X and 2 in Z covers 3 x 2 cells.
std::shared_ptr<engine::Mesh> MakeCursorMesh() { // a flat square of one cell
    engine::MeshData data;
    data.positions = {{0, 0, cursorCell}, {cursorCell, 0, cursorCell}, {0, 0, 0}, {cursorCell, 0, 0}};
    data.indices = {0, 1, 2, 2, 1, 3};
    return std::make_shared<engine::Mesh>(std::move(data));
}

} // namespace

CursorController::CursorController(const HousingGeneralParameter& room)
    : _room(room),
      _cursorObject(engine::SceneObject::Create("HousingGridCursor")),
      _cursorMaterial(std::make_shared<engine::Material>(ShaderManager::Find("Quarn2/Effect/Unlit/Alpha"))),
      _lightResource(ResourceManager::Load("effects/field_ui_cursor_4")) {
    _cursorObject->KeepAcrossScenes();
    _cursorObject->SetLayer(LayerNumber::Map);
    _cursorObject->AddComponent<engine::MeshRenderer>(MakeCursorMesh(), _cursorMaterial);
    // Hidden until the first selection.
    _cursorObject->SetActive(false);
}

CursorController::~CursorController() {
    if (_cursorObject)
        _cursorObject->DestroyImmediate();
    // The lights were created from the template in the light resource, so they go before it is
    // released.
    for (const auto& light : _lights)
        EffectManager::DestroyEffect(light.Get());
    ResourceManager::UnloadImmidiate(_lightResource);
}

// The check uses the block's real cell and rotated shape, whereas the rectangle is drawn at the
// cell moved to the current layer.
void CursorController::SelectNewObject(const HousingBlock& block) {
    Select(block, _room.editChecker.CheckLocatable(block.GetGridPos(), block.CalcRotateShape())
                      ? CursorState::Locatable
                      : CursorState::Unlocatable);
}
void CursorController::SelectSettedObject(const HousingBlock& block) { Select(block, CursorState::Select); }

void CursorController::Select(const HousingBlock& block, CursorState state) {
    _cursorState = state;
    _cursorMaterial->SetColor(GetCursorColor(state));
    _cursorObject->SetActive(true);
    const HousingObjectShapeData shape = block.CalcRotateShape();
    // The shape stores the highest cell index, so the size is one more: maxPosX = 2 means 3 cells.
    const auto x = static_cast<float>(shape.maxPosX + 1), y = static_cast<float>(shape.maxPosY + 1),
               z = static_cast<float>(shape.maxPosZ + 1);
    constexpr float half = cursorCell / 2, offset = 0.002f; // avoids z-fighting with the grid lines
    // These values are for the horizontal plane. The corner goes back by half a cell in X and Z,
    // but not in Y, and the small offset is along the plane's normal.
    Vector3 corner{-half, offset, -half}, turn, scale{x, 1, z};
    if (_room.gridType == HousingEditGridType::Z) {
        corner = {-half, 0, -half + offset};
        // This turn points the mesh's Z axis upwards, so the block's height becomes the Z scale.
        turn = {-90, 0, 0};
        scale = {x, 1, y};
    } else if (_room.gridType == HousingEditGridType::X) {
        corner = {-half + offset, 0, -half};
        // Here the mesh's X axis points upwards, so the height becomes the X scale, and Z stays as
        // it is.
        turn = {0, 0, 90};
        scale = {y, 1, z};
    }
    _cursorObject->GetTransform().SetLocal(
        Housing::GRID_WORLD_POSITION +
            Housing::CalcPlace(_room.MoveToLayer(block.GetGridPos()), _room.editChecker.GetGridLength()) + corner,
        engine::Quaternion::Euler(turn), scale);
    PlaceLights(block);
}

void CursorController::PlaceLights(const HousingBlock& block) {
    // Until the resource is ready, a selection shows just the rectangle. The lights appear with
    // the next selection after that.
    if (!_lightResource->IsReady())
        return;
    const HousingObjectShapeData shape = block.CalcRotateShape();
    const std::vector<HousingGridPosition> cells = shape.GetArrayGridPos();
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(_lightResource->GetResource());
    // The pool grows to the largest shape selected so far and never shrinks before destruction.
    while (_lights.size() < cells.size()) {
        IEffect& light = EffectManager::CreateEffect(prefab.get());
        light.GetObject().KeepAcrossScenes();
        light.SetLayer(LayerNumber::Effect);
        light.Play();
        _lights.emplace_back(light);
    }
    const auto place = [](std::int32_t x, std::int32_t y, std::int32_t z) {
        return Vector3{static_cast<float>(x), static_cast<float>(y), static_cast<float>(z)} * cursorCell;
    };
    // The target point is taken as the middle of the block, and half the extent is subtracted to
    // reach cell 0. With three cells in a row, maxPosX is 2, so the lights lie one cell before the
    // point, at it, and one cell after it.
    const Vector3 first = block.CalcUiTargetPoint() - place(shape.maxPosX, shape.maxPosY, shape.maxPosZ) * 0.5f;
    for (std::size_t i = 0; i < _lights.size(); ++i) {
        // Lights left over from a larger block are switched off here.
        _lights[i]->SetEnabled(i < cells.size());
        if (i < cells.size())
            _lights[i]->selfTransform->SetLocalPosition(first + place(cells[i].X, cells[i].Y, cells[i].Z));
    }
}

// The lights stay in the pool for the next selection, and the cursor state keeps its last value.
void CursorController::Deselect() {
    _cursorObject->SetActive(false);
    for (const auto& light : _lights)
        light->SetEnabled(false);
}

} // namespace game
