#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Component.h"
#include "platform/effect/IEffect.h"

namespace game {

// A billboard: rotates its object towards a camera, after all other updates.
class CameraFacing : public engine::Component {
public:
    // The axes that may turn.
    enum class Mode { AxisXYZ = 0, AxisY = 1, AxisXY = 2, AxisX = 3, AxisZ = 4, AxisXZ = 5, AxisYZ = 6 };

    void SetTarget(engine::Transform* target, BillboardType type);

    void OnStart() override;
    void OnLateUpdate() override;
    void OnCloned(const engine::CloneMap& map) override { _target = map(_target); }

    float _offset = 0; // how far it is pushed towards the camera
    Mode _mode = Mode::AxisXYZ;
    engine::Ref<engine::Transform> _target; // the main camera if it is empty
    BillboardType _type = BillboardType::CameraFacing;

private:
    void FaceCamera(const engine::Transform& target);
    void FaceScreen(const engine::Transform& target);
    // Turns the object along `direction`, without the axes that the mode excludes. False if nothing is left of it.
    bool Turn(engine::Vector3& direction, engine::Vector3 targetUp);

    engine::Vector3 _initPosition;
};

} // namespace game
