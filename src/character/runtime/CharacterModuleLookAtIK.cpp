/*
 * Moves the point that a character's head looks at. Update takes the goal from FindInterest, or
 * the rest position if there is none, and moves _locator part of the way there before passing it
 * to the model. Without a model it does nothing.
 */
#include "character/runtime/CharacterModuleLookAtIK.h"

#include "camera/CameraManager.h"
#include "camera/activity/CameraSnap.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {
namespace {

using engine::Vector3;

constexpr float kHeadFollowRate = 5, kHeadReturnRate = 10; // turning speed divided by the remaining angle, in 1/s
constexpr float kRestDistance = 5;

} // namespace

Vector3 CharacterModuleLookAtIK::GetBasisPosition() const {
    const ModelObject* model = _character.modelObject.Get();
    if (!model)
        return {};
    return model->GetHeadPosition() + model->GetHeadOriginalRotation() * model->GetLookAtIKUpDir() * kRestDistance;
}

void CharacterModuleLookAtIK::Update(float deltaTime) {
    ModelObject* model = _character.modelObject.Get();
    if (!model)
        return;
    model->SetLookAtIKEnabled(_character.IsLookAtBlend());
    if (!_character.IsLookAtBlend())
        return;
    Vector3 point;
    float rate = kHeadFollowRate;
    if (!FindInterest(point)) {
        point = GetBasisPosition();
        rate = kHeadReturnRate;
    }
    const Vector3 head = model->GetHeadPosition();
    // Interpolating directions from the head makes the point travel around it instead of through
    // it. At 0.02 s per frame, a rate of 5 covers 10% of the remaining angle.
    _locator = head + Slerp(_locator - head, point - head, rate * deltaTime);
    model->SetLookAtIKPosition(_locator);
}

bool CharacterModuleLookAtIK::FindInterest(Vector3& point) const {
    // In this mode the camera takes the place of the target, even if Enable is false.
    if (CameraManager::IsSnapCamera() && CameraManager::GetCameraSnap().IsAttensionMode()) {
        point = CameraManager::GetCameraPosition();
        return IsAhead(point);
    }
    const std::shared_ptr<Character> target = _lookAt.lock();
    if (!Enable || !_character.IsLookAtForMotion() || Character::IsNullOrDestroy(target) || !target->IsModelReady())
        return false;
    const bool isPlayersEye = CameraManager::VRModeEnabled && target->IsLeader() && !_character.IsLeader();
    point = isPlayersEye ? CameraManager::GetCameraPosition() : target->GetHeadPosition();
    return IsAhead(target->GetPosition());
}

bool CharacterModuleLookAtIK::IsAhead(Vector3 point) const {
    const auto getDirection = [](Vector3 v) { return Normalize(Vector3{v.x, 0, v.z}); };
    // Heights are ignored. With DeadZoneAngle at 60, the cosine must be at least 0.5, which allows
    // 60 degrees to either side.
    const float cosine =
        Dot(getDirection(_character.GetTransformForward()), getDirection(point - _character.GetPosition()));
    return cosine >= std::cos(DeadZoneAngle * std::numbers::pi_v<float> / 180);
}

} // namespace game
