/*
 * Shows the grid of the plane being edited and finds the cell that a ray hits on it. Update
 * rebuilds the line mesh when the plane's direction or the room's size changes; a change of layer
 * just moves the object. RayCast computes the plane from the current room parameters, so it
 * doesn't depend on Update having run. The parameters are held by reference and must outlive this
 * object.
 */
#include "field/housing/edit/HousingEditCollider.h"

#include "core/const/SceneConstants.h"
#include "data/rules/housing/HousingUtility.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "platform/material/ShaderManager.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

using engine::Vector3;

Vector3 GetGridHalfSize(const HousingGridPosition& length) {
    return Vector3{static_cast<float>(length.X), static_cast<float>(length.Y), static_cast<float>(length.Z)} *
           (HousingUtility::GRID_DISTANCE / 2);
}

Vector3 GetGridNormal(HousingEditGridType type) {
    return type == HousingEditGridType::X   ? Vector3{1, 0, 0}
           : type == HousingEditGridType::Z ? Vector3{0, 0, 1}
                                            : Vector3{0, 1, 0};
}

} // namespace

HousingEditCollider::HousingEditCollider(const HousingGeneralParameter& room)
    : _room(room),
      _gridObject(engine::SceneObject::Create("Grid")),
      _gridMesh(std::make_shared<engine::Mesh>(engine::MeshData())) {
    _gridObject->KeepAcrossScenes();
    _gridObject->SetLayer(LayerNumber::Map);
    // The renderer shares the mesh, which is still empty here, so DrawLines can refill it later
    // without touching the renderer.
    _gridObject->AddComponent<engine::MeshRenderer>(
        _gridMesh, std::make_shared<engine::Material>(ShaderManager::Find("Quarn2/Effect/Unlit/Alpha")));
    SetActive(false);
}

HousingEditCollider::~HousingEditCollider() {
    if (_gridObject)
        _gridObject->DestroyImmediate();
}

void HousingEditCollider::SetActive(bool active) { _gridObject->SetActive(active); }

void HousingEditCollider::Update() {
    const HousingGridPosition& length = _room.editChecker.GetGridLength();
    if (_gridType != _room.gridType || _gridLength != length) {
        _gridType = _room.gridType;
        _gridLength = length;
        DrawLines();
    }
    _gridObject->GetTransform().SetLocalPosition(GetCurrentGridPos());
}

// Returns the middle of the current plane. The room is centred in X and Z, but its floor is at
// height 0, so a vertical layer starts from minus half the size. In a room 10 cells wide, layer 3
// of type X lies at 3 - 5 = -2 cells from the middle.
Vector3 HousingEditCollider::GetCurrentGridPos() const {
    const Vector3 half = GetGridHalfSize(_room.editChecker.GetGridLength());
    const float layer = static_cast<float>(_room.GetLayer()) * HousingUtility::GRID_DISTANCE;
    return HousingUtility::GRID_WORLD_POSITION +
           (_room.gridType == HousingEditGridType::X   ? Vector3{layer - half.x, half.y, 0}
            : _room.gridType == HousingEditGridType::Z ? Vector3{0, half.y, layer - half.z}
                                                       : Vector3{0, layer, 0});
}

// Draws the grid lines. All cells have the same size, so each line crosses the whole plane.
void HousingEditCollider::DrawLines() {
    constexpr float offset = 0.001f; // avoids z-fighting with the floor and with objects at the plane
    const Vector3 half = GetGridHalfSize(_gridLength), normal = GetGridNormal(_gridType);
    const Vector3 right = _gridType == HousingEditGridType::X ? Vector3{0, 0, half.z} : Vector3{half.x, 0, 0};
    const Vector3 up = _gridType == HousingEditGridType::Y ? Vector3{0, 0, half.z} : Vector3{0, half.y, 0};
    engine::MeshData data;
    // Adds count + 1 parallel lines, each running from -along to +along. Their places go from -1
    // to 1 times `across`: a count of 4 gives -1, -0.5, 0, 0.5 and 1. Positions are relative to
    // the middle of the plane.
    const auto draw = [&](Vector3 across, Vector3 along, std::int32_t count) {
        for (std::int32_t i = 0; i <= count; ++i)
            for (const float end : {-1.f, 1.f})
                data.positions.push_back(normal * offset + along * end +
                                         across * (static_cast<float>(i * 2) / static_cast<float>(count) - 1));
    };
    // The count belongs to the axis along which the lines are spaced, so it must match the choice
    // of `right` here and of `up` below.
    draw(right, up, _gridType == HousingEditGridType::X ? _gridLength.Z : _gridLength.X);
    draw(up, right, _gridType == HousingEditGridType::Y ? _gridLength.Z : _gridLength.Y);
    // Each two consecutive positions form one line. A plane of 4 x 3 cells has 5 + 4 lines and
    // thus 18 indices.
    for (std::uint32_t i = 0; i < data.positions.size(); ++i)
        data.indices.push_back(i);
    data.subMeshes = {{0, static_cast<std::int32_t>(data.indices.size()), engine::MeshTopology::Lines}};
    _gridMesh->Set(std::move(data));
}

std::optional<HousingGridPosition> HousingEditCollider::RayCast(const engine::Ray& ray) const {
    const HousingEditGridType type = _room.gridType;
    const Vector3 plane = GetCurrentGridPos(), normal = GetGridNormal(type);
    // Zero means that the ray is parallel to the plane, which would lead to a division by zero
    // below. Vertical planes accept rays from both sides.
    const float approach = Dot(ray.direction, normal);
    // Horizontal planes can only be touched from above.
    if (approach == 0 || (type == HousingEditGridType::Y && approach > 0))
        return std::nullopt;
    constexpr float length = 100;
    // From height 6 straight down to a plane at height 2, this is (2 - 6) / -1 = 4. A negative
    // result means that the plane is behind the origin.
    const float distance = Dot(plane - ray.origin, normal) / approach;
    if (distance < 0 || distance > length)
        return std::nullopt;
    const HousingGridPosition& room = _room.editChecker.GetGridLength();
    const Vector3 half = GetGridHalfSize(room);
    // Moves the origin to the room's corner and converts to cells. Y needs no shift, because it
    // already counts from the floor.
    const Vector3 place = (ray.GetPoint(distance) - HousingUtility::GRID_WORLD_POSITION + Vector3{half.x, 0, half.z}) *
                          (1 / HousingUtility::GRID_DISTANCE);
    // Rounding down keeps points just outside the room outside: -0.3 becomes -1, while a plain
    // cast would give cell 0. The hit lies on the border between two layers, where rounding errors
    // could pick either one, so MoveToLayer sets that coordinate.
    const HousingGridPosition cell = _room.MoveToLayer({static_cast<std::int32_t>(std::floor(place.x)),
                                                        static_cast<std::int32_t>(std::floor(place.y)),
                                                        static_cast<std::int32_t>(std::floor(place.z))});
    // The plane is endless, so a hit beside the room has to be rejected here.
    return HousingUtility::IsInGrid(cell, {}, room) ? std::optional(cell) : std::nullopt;
}

} // namespace game
