/*
 * Turns the touches of up to two fingers, or the camera keys, into rotation and zoom. Move stores
 * each event and picks the state: a first finger starts a drag, a second one turns it into a
 * pinch, and Release ends both. The rotation methods only read the stored touches, while TakeDelta
 * and ControlCameraPinch also update what the next call compares with.
 */
#include "character/input/CameraTouch.h"

#include "data/player/ConfigData.h"
#include "data/player/KeyConfig.h"
#include "engine/app/Screen.h"
#include "engine/pointer/PointerEvent.h"

#include <algorithm>
#include <utility>

namespace game {

using engine::Vector2;
using engine::Vector3;

namespace {

// Shortens the turn so that the resulting pitch stays within the limits: a pitch of 60 and a turn
// of 25 leave a turn of 10. The yaw passes unchanged.
Vector3 LimitPitch(Vector3 turn, float pitch) {
    turn.x = std::clamp(pitch + turn.x, CameraTouch::CameraLookUpAngle, CameraTouch::CameraLookDownAngle) - pitch;
    return turn;
}

} // namespace

void CameraTouch::Reset() {
    _cameraTouchInfos = {};
    _cameraState = CameraStateId::None;
    _cameraDragTouchIndex = 0;
    _cameraPrevZoomDistance = 0;
}

bool CameraTouch::Move(const engine::PointerEvent& event) {
    auto touch = std::ranges::find(_cameraTouchInfos, event.id, &TouchInfo::pointerId);
    const bool isNew = touch == _cameraTouchInfos.end();
    if (isNew)
        touch = std::ranges::find(_cameraTouchInfos, Free, &TouchInfo::pointerId);
    // Both slots are taken, so a third finger is ignored.
    if (touch == _cameraTouchInfos.end())
        return false;
    *touch = {event.id, event.pressPosition, event.position, event.delta};
    _hasMoved = true;
    if (!isNew)
        return false;
    if (_cameraState == CameraStateId::Drag) {
        _cameraState = CameraStateId::Pinch;
        // The first pinch change is measured from where the fingers were pressed.
        _cameraPrevZoomDistance = Length(_cameraTouchInfos[0].pressPosition - _cameraTouchInfos[1].pressPosition);
        return false;
    }
    if (_cameraState != CameraStateId::None)
        return false;
    _cameraState = CameraStateId::Drag;
    // This can be slot 1, if a finger left over from a pinch still holds slot 0.
    _cameraDragTouchIndex = static_cast<std::size_t>(touch - _cameraTouchInfos.begin());
    return true;
}

bool CameraTouch::Has(std::int32_t pointerId) const {
    return std::ranges::find(_cameraTouchInfos, pointerId, &TouchInfo::pointerId) != _cameraTouchInfos.end();
}

void CameraTouch::Release(std::int32_t pointerId) {
    const auto touch = std::ranges::find(_cameraTouchInfos, pointerId, &TouchInfo::pointerId);
    if (touch != _cameraTouchInfos.end())
        touch->pointerId = Free;
    // The remaining finger keeps its slot but can't start a drag, because Move changes the state
    // only for new fingers.
    _cameraState = CameraStateId::None;
}

Vector2 CameraTouch::GetDrag() const {
    const TouchInfo& touch = _cameraTouchInfos[_cameraDragTouchIndex];
    return touch.position - touch.pressPosition;
}

// Clearing the flag keeps a resting finger from returning its last movement again.
Vector2 CameraTouch::TakeDelta() {
    return std::exchange(_hasMoved, false) ? _cameraTouchInfos[_cameraDragTouchIndex].delta : Vector2{};
}

// Returns the pitch and yaw, each inverted if the player has set that. The settings name the axes of the screen, so the
// one for the y axis inverts the rotation about the x axis (the pitch), and vice versa.
Vector3 CameraTouch::Reverse(Vector3 angle) const {
    return {_config.IsCameraReversalYAxis() ? -angle.x : angle.x, _config.IsCameraReversalXAxis() ? -angle.y : angle.y,
            0};
}

// A drag across half the screen turns by `range`, whatever the resolution: with a range of 90 and
// a half width of 500, 250 pixels give a yaw of 45.
Vector3 CameraTouch::Turn(float range, float pitch) const {
    const Vector2 drag = GetDrag();
    const auto halfWidth = static_cast<float>(engine::Screen::GetWidth() / 2);
    const auto halfHeight = static_cast<float>(engine::Screen::GetHeight() / 2);
    return LimitPitch(Reverse({range * -drag.y / halfHeight, range * drag.x / halfWidth, 0}), pitch);
}
Vector3 CameraTouch::ControlCameraFree(float pitch) const { return Turn(_config.GetCameraRotationAngle(), pitch); }
// With a setting of 90, half the screen gives 4 degrees per call. A pitch of 350 is first turned
// into -10 to fit the limits.
Vector3 CameraTouch::ControlCameraStick(float pitch) const {
    return Turn(_config.GetCameraRotationAngle() / 22.5f, GetSignedPitch(pitch));
}
Vector3 CameraTouch::ControlCameraKey(float pitch) const {
    const Vector3 keys = KeyConfig::GetCameraMovePadVector();
    // Without this return, LimitPitch would move a camera whose pitch is already outside the
    // limits, even with no key pressed.
    if (keys.x == 0 && keys.y == 0)
        return {};
    return LimitPitch(Reverse(keys * (_config.GetCameraRotationAngle() / 90)), GetSignedPitch(pitch));
}

float CameraTouch::ControlCameraPinch() {
    const auto& [first, second] = _cameraTouchInfos;
    const float distance = Length(first.position - second.position);
    // Only fingers moving against each other zoom. The distance is stored in either case, so a
    // shared movement doesn't cause a jump later.
    const float change = Dot(first.delta, second.delta) > -0.3f ? 0 : distance - _cameraPrevZoomDistance;
    _cameraPrevZoomDistance = distance;
    return change;
}

} // namespace game
