/*
 * Computes the posture of a camera that circles a focus point at the angles in _normalEulerAngle.
 * Follow smooths the look-at point, adapts _distance to obstacles, then either advances a pending
 * turn or eases the position, and finally trims the lag of the look-at point. While _reset is set,
 * the turn owns the angles and SetCameraPosition ignores its input. LookThroughEyes is the
 * first-person alternative to Follow and completes a pending turn at once.
 */
#include "camera/CameraOrbit.h"

#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "engine/graphics/Camera.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

} // namespace

// Without inheritance, _first makes the next Follow() jump to its place instead of easing from an
// old posture.
void CameraOrbit::Activate(bool isInherit, const CameraPosture& posture) {
    if (isInherit)
        TakeOver(posture);
    else
        _first = true;
}

Quaternion CameraOrbit::LookAlong(Vector3 forward, float pitch) {
    return Quaternion::LookRotation({forward.x, 0, forward.z}) * Quaternion::AngleAxis(pitch, Vector3::Right());
}

bool CameraOrbit::CanTurn() const { return !_reset && !Character::IsNullOrDestroy(_character); }

void CameraOrbit::SetCameraPosition(Vector3 angle) {
    if (CanTurn())
        _normalEulerAngle = angle;
}

void CameraOrbit::ResetCameraAngle(bool cameraXAngleResetFlag) {
    if (cameraXAngleResetFlag) {
        _normalEulerAngle.x = initAngleX;
        return;
    }
    if (!Character::IsNullOrDestroy(_character))
        TurnTo(_character->GetTransformForward());
}

void CameraOrbit::TurnTo(Vector3 forward) {
    // Both rotations have the same pitch, so this mainly compares headings. A turn of 8 degrees is
    // skipped, one of 30 degrees starts.
    if (Angle(Quaternion::Euler(_normalEulerAngle), LookAlong(forward, _normalEulerAngle.x)) <= 10)
        return;
    _resetForward = forward;
    _reset = true;
}

void CameraOrbit::SetWantedDistance(float distance) {
    _distanceTarget = std::clamp(distance, minDistanceTarget, maxDistanceTarget);
}
// The step is proportional to the distance: from 4, a delta of 1 leads to 3.6 and a delta of -1 to
// 4.4.
void CameraOrbit::Zoom(float delta) { SetWantedDistance(_distanceTarget - _distanceTarget * delta / 10); }

void CameraOrbit::LookThroughEyes(Vector3 eyes) {
    if (std::exchange(_reset, false)) // immediately: a slow rotation causes dizziness
        _normalEulerAngle.y = LookAlong(_resetForward, 0).EulerAngles().y;
    const auto [view, roll] = CameraManager::CalculateVRCamera(Quaternion::Euler({0, _normalEulerAngle.y, 0}));
    Posture.Position = eyes;
    Posture.LookAt = eyes + view * Vector3{0, 0, _distance};
    Posture.Roll = roll;
}

void CameraOrbit::Follow(Vector3 focus, std::uint32_t obstacles, bool useGyro) {
    CameraManager::GyroView view{Quaternion::Euler(_normalEulerAngle), 0};
    // Start at the destination, so that the interpolation below has no old posture to come from.
    if (_first) {
        Posture.LookAt = focus;
        Posture.Position = focus + view.rotation * Vector3{0, 0, -_distance};
        _first = false;
    }
    Posture.LookAt = Lerp(Posture.LookAt, focus, GetStep());
    if (useGyro)
        view = CameraManager::CalculateGyroCamera(_normalEulerAngle);
    // This has to come before the position is set, because both branches below use the _distance
    // that it updates.
    AvoidObstacles(focus, view.rotation * Vector3::Back(), obstacles);
    if (_reset) {
        UpdateTurn(focus, useGyro);
    } else {
        const Vector3 offset = view.rotation * Vector3{0, 0, -_distance};
        // Easing the offset instead of the world position lets the camera keep up with a moving
        // focus; only angle and distance lag.
        Posture.Position = focus + Lerp(Posture.Position - focus, offset, GetStep());
        Posture.Roll = view.roll;
    }
    KeepInPicture(focus);
}

// The look-at point lags behind a running character, but only as long as the character stays visible in portrait mode.
void CameraOrbit::KeepInPicture(Vector3 focus) {
    constexpr float body = 0.4f; // half the character's width
    const float aspect = CameraManager::GetCamera().GetAspect();
    if (aspect >= 1)
        return;
    // Dividing by 360 instead of 180 gives half the field of view in radians. With Fov 60 and
    // aspect 0.5, across is about 0.29, so a camera 4 away leaves a room of about 0.75.
    const float across = std::tan(Posture.Fov * std::numbers::pi_v<float> / 360) * aspect;
    const float room = std::max(Length(Posture.Position - focus) * across - body, 0.f);
    const Vector3 lag = Posture.LookAt - focus;
    if (Length(lag) > room)
        Posture.LookAt = focus + Normalize(lag) * room;
}

// Keeps the camera in front of obstacles. It moves closer immediately, and back slowly.
void CameraOrbit::AvoidObstacles(Vector3 focus, Vector3 direction, std::uint32_t obstacles) {
    const auto hit = FindObstacle(focus, direction, _distanceTarget, obstacles);
    const float free = hit ? hit->distance : _distanceTarget;
    // With _distance 4, a hit at 2.5 applies in this frame. Once the way is clear, the distance
    // eases back towards _distanceTarget.
    if (hit && free <= _distance)
        _distance = free;
    else
        _distance += (free - _distance) * GetStep();
    _distance = std::clamp(_distance, minDistance, maxDistance);
}

void CameraOrbit::UpdateTurn(Vector3 focus, bool useGyro) {
    const Quaternion from = Quaternion::Euler(_normalEulerAngle), to = LookAlong(_resetForward, _normalEulerAngle.x);
    Quaternion view = Slerp(from, to, GetStep(5));
    // Storing the intermediate angles lets the next frame continue from here, and normal control
    // resume without a jump.
    _normalEulerAngle = view.EulerAngles();
    if (useGyro)
        view = CameraManager::CalculateGyroCamera(_normalEulerAngle).rotation;
    Posture.Position = focus + view * Vector3{0, 0, -_distance};
    // The angle was measured before this step, so the turn ends with the step that began less than
    // 2 degrees from the goal.
    _reset = Angle(from, to) >= 2;
}

void CameraOrbit::SetNearPlane() {
    Posture.NearClipPlane = std::clamp(_distance - _character->GetBodySizeAtScale(), 0.01f, 0.3f);
}

} // namespace game
