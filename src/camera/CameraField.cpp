#include "camera/CameraField.h"

#include "camera/CameraManager.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "engine/graphics/Camera.h"
#include "platform/input/InputManager.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr float kDistanceSettings = 150;

float GetYaw(Vector3 direction) { return Quaternion::LookRotation(direction).EulerAngles().y; }

} // namespace

void CameraField::Init() {
    _focusOffsets = {};
    _ownPitch.reset();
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
    if (isInherit && !_ownPitch)
        _ownPitch = _normalEulerAngle.x;
    Activate(isInherit, posture);
    _takenPitch = _normalEulerAngle.x;
}

void CameraField::Calculate() {
    if (Character::IsNullOrDestroy(_character))
        return;
    if (_ownPitch)
        ReturnToOwnPitch();
    if (CameraManager::VRModeEnabled)
        LookThroughEyes(_character->GetPosition() + Vector3{0, _headPosition, 0});
    else
        Follow(GetFocus(), ActionMode ? LayerNumber::GroundMask : kSolidLayers, InputManager::GetGyroEnabled());
    SetNearPlane();
}

void CameraField::ReturnToOwnPitch() {
    const float way = std::remainder(*_ownPitch - _normalEulerAngle.x, 360.f);
    if (_normalEulerAngle.x != _takenPitch || std::abs(way) < 0.1f) // the player has turned it, or it is there
        return _ownPitch.reset();
    _normalEulerAngle.x = _takenPitch += way * GetStep(2);
}

Vector3 CameraField::GetFocus() const {
    // A mount is followed on the ground until its rider is there.
    Vector3 focus = _character->IsModelReady() ? GetFocusPoint(*_character) : _character->GetPosition();
    focus += _focusOffsets;
    if (ActionMode)
        focus += Quaternion::Euler(_normalEulerAngle) * deltaFocus + Vector3{0, deltaHeight, 0};
    return focus;
}

void CameraField::SetCameraHeadOnPosition() {
    if (CanTurn())
        _normalEulerAngle.y = GetYaw(_character->GetTransformBack());
}

void CameraField::ShowBeside(Vector3 other) {
    constexpr float body = 0.6f, turning = 0.15f;
    if (!CanTurn() || CameraManager::VRModeEnabled || InputManager::GetGyroEnabled())
        return;
    const float halfWidth =
        std::tan(Posture.Fov * std::numbers::pi_v<float> / 360) * CameraManager::GetCamera().GetAspect();
    const Vector3 focus = GetFocus();
    Quaternion best;
    float least = std::numeric_limits<float>::infinity();
    for (float turn = -180; turn < 180; turn += 15) {
        const Quaternion view = Quaternion::Euler({0, _normalEulerAngle.y + turn, 0});
        const float free =
            GetFreeDistance(focus, view * LookAlong(Vector3::Forward(), _normalEulerAngle.x) * Vector3::Back());
        const Vector3 way = Inverse(view) * (other - focus);
        const float aside = std::abs(way.x), edge = (free + way.z) * halfWidth - body / 2;
        const float fault = (1 - free / _distanceTarget) + std::max(body - aside, 0.f) + std::max(aside - edge, 0.f) +
                            (turn == 0 ? 0 : turning + std::abs(turn) / 180 * turning);
        if (fault < least) {
            least = fault;
            best = view;
        }
    }
    TurnTo(best * Vector3::Forward());
}

void CameraField::SetDistanceTargetByConfig(std::int32_t value) {
    constexpr float range = maxDistanceTarget - minDistanceTarget;
    SetDistanceTarget(static_cast<float>(value) * range / kDistanceSettings + minDistanceTarget);
}
std::int32_t CameraField::GetDistanceTargetByConfig() const {
    constexpr float range = maxDistanceTarget - minDistanceTarget;
    return static_cast<std::int32_t>((_distanceTarget - minDistanceTarget) * kDistanceSettings / range + 0.5f);
}

Vector3 CameraField::GetRestPosition() const {
    const Vector3 focus = GetFocus(), back = Quaternion::Euler(_normalEulerAngle) * Vector3::Back();
    return focus + back * GetFreeDistance(focus, back);
}

void CameraField::SetHeadPosition() {
    const bool ready = !Character::IsNullOrDestroy(_character) && _character->IsModelReady();
    _headPosition = ready ? _character->modelObject->GetHeadPositionFromRoot().y - _character->GetPosition().y : 0;
}

} // namespace game
