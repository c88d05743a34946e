#pragma once

#include "camera/CameraBase.h"
#include "engine/scene/Object.h"

#include <memory>
#include <string_view>

namespace engine {
class Asset;
class ClipPlayer;
class SceneObject;
class Transform;
} // namespace engine

namespace game {

// Plays motions that were made for the camera. They move a small tree of objects that stands for it. What a motion
// doesn't move stays as it was when this camera took over. Motions have to be loaded again after each OnActive, which
// makes the objects.
class CameraMotion : public CameraBase {
public:
    CameraType GetType() const override { return CameraType::Motion; }
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void OnDeactive() override;
    void Calculate() override;

    void Load(const std::shared_ptr<engine::Asset>& resource); // anything but a motion is ignored
    void PlayAnim(std::string_view name);

private:
    engine::Ref<engine::SceneObject> _rig;
    engine::Ref<engine::ClipPlayer> _animation;
    // The places of the camera and of what it looks at, a point whose side shows where up is, and the lens, whose scale
    // holds the near plane, the far plane and the field of view.
    engine::Ref<engine::Transform> _camera, _aim, _rotate, _fov;
};

} // namespace game
