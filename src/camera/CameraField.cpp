/*
 * Determines what the field camera looks at, and leaves the orbiting itself to Follow().
 * Calculate() either looks from the eye level measured by SetHeadPosition(), in VR, or follows the
 * point from GetFocus(). Without a character, the posture stays as it is.
 */
#include "camera/CameraField.h"

#include "camera/CameraManager.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "platform/input/InputManager.h"

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr float kDistanceSettings = 150;

float GetYaw(Vector3 direction) { return Quaternion::LookRotation(direction).EulerAngles().y; }

} // namespace

// This also clears the yaw, so SetCharacter() has to come later for the camera to start behind the
// character. Copying the target distance avoids an initial zoom.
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
    vrUI = nullptr;
    findPlayer = nullptr;
    _character.reset();
}

void CameraField::Calculate() {
    if (Character::IsNullOrDestroy(_character))
        return;
    if (CameraManager::VRModeEnabled)
        LookThroughEyes(_character->GetPosition() + Vector3{0, _headPosition, 0});
    else
        Follow(GetFocus(), ActionMode ? LayerNumber::GroundMask : kSolidLayers, InputManager::GetGyroEnabled());
    SetNearPlane();
}

Vector3 CameraField::GetFocus() const {
    // Until the character's model is loaded, look at its feet, even if it is riding.
    Vector3 focus = _character->IsModelReady() ? GetFocusPoint(*_character) : _character->GetPosition();
    focus += _focusOffsets;
    // deltaFocus turns with the camera, while deltaHeight is always vertical.
    if (ActionMode)
        focus += Quaternion::Euler(_normalEulerAngle) * deltaFocus + Vector3{0, deltaHeight, 0};
    return focus;
}

void CameraField::SetCameraHeadOnPosition() {
    if (CanTurn())
        _normalEulerAngle.y = GetYaw(_character->GetTransformBack());
}

void CameraField::SetDistanceTargetByConfig(std::int32_t value) {
    constexpr float range = maxDistanceTarget - minDistanceTarget;
    // The setting is linear: 0 gives the minimum distance, 75 the middle and 150 the maximum.
    SetDistanceTarget(static_cast<float>(value) * range / kDistanceSettings + minDistanceTarget);
}
std::int32_t CameraField::GetDistanceTargetByConfig() const {
    constexpr float range = maxDistanceTarget - minDistanceTarget;
    // Adding 0.5 rounds to the nearest step. Otherwise a result of 74.9999 would turn a setting of
    // 75 into 74.
    return static_cast<std::int32_t>((_distanceTarget - minDistanceTarget) * kDistanceSettings / range + 0.5f);
}

void CameraField::SetHeadPosition() {
    const bool ready = !Character::IsNullOrDestroy(_character) && _character->IsModelReady();
    // The height is measured only here, so call this again once the model is loaded. Until then it
    // is 0, at the character's feet.
    _headPosition = ready ? _character->modelObject->GetHeadPositionFromRoot().y - _character->GetPosition().y : 0;
}

} // namespace game
