#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"
#include "platform/effect/IEffect.h"

namespace game {

// A billboard: rotates its object towards a camera, after all other updates.
class CameraFacing : public engine::Component {
public:
    // The axes of the direction to the camera that affect the rotation.
    enum class Mode { AxisXYZ = 0, AxisY = 1, AxisXY = 2, AxisX = 3, AxisZ = 4, AxisXZ = 5, AxisYZ = 6 };

    void SetTarget(engine::Transform* target, BillboardType type);

    void OnStart() override;
    void OnLateUpdate() override;
    void OnCloned(const engine::CloneMap& map) override { _target = map(_target); }

    float _offset = 0; // distance by which the object is moved towards the camera
    Mode _mode = Mode::AxisXYZ;
    engine::Ref<engine::Transform> _target; // the camera to face; null: the main camera
    BillboardType _type = BillboardType::CameraFacing;

private:
    void FaceCamera(const engine::Transform& target);
    void FaceScreen(const engine::Transform& target);
    // Rotates the object towards `direction`, after removing the axes that the mode excludes. Returns false if no
    // direction remains.
    bool Turn(engine::Vector3& direction, engine::Vector3 targetUp);

    engine::Vector3 _initPosition;
};

} // namespace game
