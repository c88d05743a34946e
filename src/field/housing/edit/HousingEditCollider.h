#pragma once

#include "data/master/HousingObjectShapeData.h"
#include "data/rules/housing/HousingEditTypes.h"
#include "engine/math/Matrix.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <optional>

namespace engine {
class Mesh;
}

namespace game {

struct HousingGeneralParameter;

// The grid plane that the player is editing: draws its lines, and maps touches to cells.
class HousingEditCollider {
public:
    explicit HousingEditCollider(const HousingGeneralParameter& room); // initially hidden
    ~HousingEditCollider();
    HousingEditCollider(const HousingEditCollider&) = delete;

    void SetActive(bool active);
    void Update(); // once a frame; follows the current plane of the room
    engine::Vector3 GetCurrentGridPos() const;
    // Returns no value if the ray misses the plane, or hits a horizontal one from below.
    std::optional<HousingGridPosition> RayCast(const engine::Ray& ray) const;

private:
    void DrawLines();

    const HousingGeneralParameter& _room;
    engine::Ref<engine::SceneObject> _gridObject;
    std::shared_ptr<engine::Mesh> _gridMesh;
    HousingEditGridType _gridType = HousingEditGridType::Y; // the plane that is drawn
    HousingGridPosition _gridLength;
};

} // namespace game
