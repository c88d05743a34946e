#include "camera/CameraField.h"

#include "app/const/SceneConstants.h"
#include "camera/CameraManager.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterRideController.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "platform/input/InputManager.h"

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr float kDistanceSettings = 150;

float GetYaw(Vector3 direction) { return Quaternion::LookRotation(direction).EulerAngles().y; }

} // namespace

void CameraField::Init() {
    _focusOffsets = {};
    _normalEulerAngle = {initAngleX, 0, 0};
    _distance = _distanceTarget;
    _first = true;
}

void CameraField::SetCharacter(std::shared_ptr<Character> c) {
    _character = std::move(c);
    if (_character)
        _normalEulerAngle.y = GetYaw(_character->GetTransformForward());
}

void CameraField::Destroy() {
    field = nullptr;
    _character.reset();
}

void CameraField::OnActive(bool isInherit, const CameraPosture& posture) {
    if (!isInherit) {
        _first = true;
        return;
    }
    Posture.Position = posture.Position;
    Posture.LookAt = posture.LookAt;
    _normalEulerAngle = Quaternion::LookRotation(posture.LookAt - posture.Position).EulerAngles();
}

void CameraField::Calculate() {
    if (Character::IsNullOrDestroy(_character))
        return;
    if (CameraManager::VRModeEnabled) {
        LookThroughEyes();
    } else {
        const std::int32_t walls = ActionMode ? 0 : LayerNumber::WallMask | LayerNumber::GimmickMask;
        Follow(GetFocus(), static_cast<std::uint32_t>(LayerNumber::GroundMask | walls), InputManager::GetGyroEnabled());
    }
    SetNearPlane();
}

void CameraField::LookThroughEyes() {
    const auto [view, roll] = CameraManager::CalculateVRCamera(Quaternion::Euler({0, _normalEulerAngle.y, 0}));
    Posture.Position = _character->GetPosition() + Vector3{0, _headPosition, 0};
    Posture.LookAt = Posture.Position + view * Vector3{0, 0, _distance};
    Posture.Roll = roll;
}

Vector3 CameraField::GetFocus() const {
    Vector3 focus = _character->GetPosition();
    const CharacterRideController* ride = _character->rideController.get();
    if (_character->IsModelReady()) {
        if (ride && ride->IsRiding())
            focus.y += ride->avatar->rideCoordData->cameraOffset;
        else
            focus = _character->modelObject->GetHeadPositionFromRoot();
    }
    focus += _focusOffsets;
    if (ActionMode)
        focus += Quaternion::Euler(_normalEulerAngle) * deltaFocus + Vector3{0, deltaHeight, 0};
    return focus;
}

void CameraField::SetPitch(float pitch) { SetCameraPosition({pitch, _normalEulerAngle.y, _normalEulerAngle.z}); }

void CameraField::SetCameraHeadOnPosition() {
    if (CanTurn())
        _normalEulerAngle.y = GetYaw(_character->GetTransformBack());
}

void CameraField::SetDistanceTargetByConfig(std::int32_t value) {
    constexpr float range = maxDistanceTarget - minDistanceTarget;
    SetDistanceTarget(static_cast<float>(value) * range / kDistanceSettings + minDistanceTarget);
}
std::int32_t CameraField::GetDistanceTargetByConfig() const {
    constexpr float range = maxDistanceTarget - minDistanceTarget;
    return static_cast<std::int32_t>((_distanceTarget - minDistanceTarget) * kDistanceSettings / range + 0.5f);
}

void CameraField::SetHeadPosition() {
    const bool ready = !Character::IsNullOrDestroy(_character) && _character->IsModelReady();
    _headPosition = ready ? _character->modelObject->GetHeadPositionFromRoot().y - _character->GetPosition().y : 0;
}

} // namespace game
