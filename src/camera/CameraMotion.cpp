/*
 * Lets an animation clip control the camera through a small rig of scene objects. OnActive builds
 * the rig from the given posture, Load and PlayAnim animate it, and Calculate reads the transforms
 * back into Posture. The rig lasts until OnDeactive.
 */
#include "camera/CameraMotion.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/SceneObject.h"

#include <cmath>
#include <numbers>

namespace game {

using engine::SceneObject;
using engine::Vector3;

void CameraMotion::OnActive(bool, const CameraPosture& posture) {
    // Selecting this camera again would otherwise leave the old rig behind.
    OnDeactive();
    SceneObject& rig = SceneObject::Create("CameraMotion");
    rig.KeepAcrossScenes();
    _rig = rig;
    _camera = SceneObject::Create("Camera_lo", &rig.GetTransform()).GetTransform();
    _aim = SceneObject::Create("Aim_lo", &rig.GetTransform()).GetTransform();
    _rotate = SceneObject::Create("Rotate_lo", _aim.Get()).GetTransform();
    _fov = SceneObject::Create("Camera_fov", &rig.GetTransform()).GetTransform();
    _camera->SetLocalPosition(posture.Position);
    _aim->SetLocalPosition(posture.LookAt);
    // The roll is stored as a point on a circle around the aim: 0 is (0, 1) and 90 is (-1, 0).
    // Calculate reverses this.
    _rotate->SetLocalPosition(engine::Quaternion::Euler({0, 0, posture.Roll}) * Vector3::Up());
    // A scale serves as storage for three numbers that are not a size.
    _fov->SetLocalScale({posture.NearClipPlane, posture.FarClipPlane, posture.Fov});
    _animation = rig.AddComponent<engine::ClipPlayer>();
}

void CameraMotion::OnDeactive() {
    if (_rig)
        _rig->DestroyImmediate();
}

void CameraMotion::Calculate() {
    if (!_rig)
        return;
    Posture.Position = _camera->GetLocalPosition();
    Posture.LookAt = _aim->GetLocalPosition();
    const Vector3 up = _rotate->GetLocalPosition(), lens = _fov->GetLocalScale();
    // Reverses OnActive: (-1, 0) gives 180 - 90 = 90. The difference can be as low as -270, so
    // negative results are raised by 360, for example -10 to 350.
    const float roll = std::atan2(up.y, up.x) * 180 / std::numbers::pi_v<float> - 90;
    Posture.Roll = roll < 0 ? roll + 360 : roll;
    Posture.NearClipPlane = lens.x;
    Posture.FarClipPlane = lens.y;
    Posture.Fov = lens.z;
}

// Other kinds of assets are ignored. OnActive creates a new player, so clips have to be loaded
// after each activation.
void CameraMotion::Load(const std::shared_ptr<engine::Asset>& resource) {
    if (auto clip = std::dynamic_pointer_cast<const engine::AnimationClip>(resource); clip && _animation)
        _animation->AddClip(clip->name, clip);
}

// An unknown name changes nothing, and the camera keeps its posture.
void CameraMotion::PlayAnim(std::string_view name) {
    if (const auto state = _animation ? _animation->Find(name) : nullptr)
        _animation->Play(*state);
}

} // namespace game
