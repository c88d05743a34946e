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

// Plays camera animations. They move a small hierarchy of objects that represents the camera. Values that an animation
// doesn't change keep the previous camera's posture. Animations must be loaded again after each OnActive(), which
// creates the objects.
class CameraMotion : public CameraBase {
public:
    CameraType GetType() const override { return CameraType::Motion; }
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void OnDeactive() override;
    void Calculate() override;

    void Load(const std::shared_ptr<engine::Asset>& resource); // ignores anything except animations
    void PlayAnim(std::string_view name);

private:
    engine::Ref<engine::SceneObject> _rig;
    engine::Ref<engine::ClipPlayer> _animation;
    // Objects for the position, the look-at point, the up vector (the position of `_rotate` relative to `_aim`) and the
    // lens, whose scale contains near plane, far plane and field of view.
    engine::Ref<engine::Transform> _camera, _aim, _rotate, _fov;
};

} // namespace game
