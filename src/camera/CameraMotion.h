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

// Plays motions that were made for the camera. They move a small tree of objects that stands for it, and what they
// leave alone stays as it was when this camera took over. Motions are loaded again after each OnActive; without it
// there is nothing to play them on.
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
    // The places of the camera and of what it looks at, above that a point on whose side up is, and the lens: its scale
    // is the near plane, the far plane and the field of view.
    engine::Ref<engine::Transform> _camera, _aim, _rotate, _fov;
};

} // namespace game
