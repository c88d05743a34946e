#include "camera/CameraOrbit.h"

#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "engine/app/Time.h"
#include "engine/physics/Physics.h"

#include <algorithm>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr float kMinDistance = 0.05f, kMaxDistance = 11.7f;
constexpr float kBallRadius = 0.15f, kObstacleGap = 0.01f; // between the camera and what it would run into
constexpr float kFollowRate = 7.5f, kTurnRate = 5;         // a second

float GetPart(float rate) { return std::min(engine::Time::GetDelta() * rate, 1.f); }

// With the pitch of the camera.
Quaternion LookAlong(Vector3 forward, float pitch) {
    return Quaternion::LookRotation(forward) * Quaternion::AngleAxis(pitch, Vector3::Right());
}

} // namespace

void CameraOrbit::Activate(bool isInherit, const CameraPosture& posture) {
    if (isInherit)
        TakeOver(posture);
    else
        _first = true;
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
    if (Character::IsNullOrDestroy(_character))
        return;
    Vector3 forward = _character->GetTransformForward();
    forward.y = 0;
    if (Angle(Quaternion::Euler(_normalEulerAngle), LookAlong(forward, _normalEulerAngle.x)) <= 10)
        return;
    _resetForward = forward;
    _reset = true;
}

void CameraOrbit::SetWantedDistance(float distance) {
    _distanceTarget = std::clamp(distance, minDistanceTarget, maxDistanceTarget);
}
void CameraOrbit::Zoom(float delta) { SetWantedDistance(_distanceTarget - _distanceTarget * delta / 10); }

void CameraOrbit::LookThroughEyes(Vector3 eyes) {
    const auto [view, roll] = CameraManager::CalculateVRCamera(Quaternion::Euler({0, _normalEulerAngle.y, 0}));
    Posture.Position = eyes;
    Posture.LookAt = eyes + view * Vector3{0, 0, _distance};
    Posture.Roll = roll;
}

void CameraOrbit::Follow(Vector3 focus, std::uint32_t obstacles, bool useGyro) {
    CameraManager::GyroView view{Quaternion::Euler(_normalEulerAngle), 0};
    if (_first) {
        Posture.LookAt = focus;
        Posture.Position = focus + view.rotation * Vector3{0, 0, -_distance};
        _first = false;
    }
    Posture.LookAt = Lerp(Posture.LookAt, focus, GetPart(kFollowRate));
    if (useGyro)
        view = CameraManager::CalculateGyroCamera(_normalEulerAngle);
    AvoidObstacles(focus, view.rotation * Vector3::Back(), obstacles);
    if (_reset) {
        TurnBehind(focus, useGyro);
        return;
    }
    const Vector3 offset = view.rotation * Vector3{0, 0, -_distance};
    Posture.Position = focus + Lerp(Posture.Position - focus, offset, GetPart(kFollowRate));
    Posture.Roll = view.roll;
}

// Comes nearer at once, and goes back slowly.
void CameraOrbit::AvoidObstacles(Vector3 focus, Vector3 direction, std::uint32_t obstacles) {
    const auto hit =
        engine::Physics::SphereCast(focus, kBallRadius, direction, _distanceTarget + kObstacleGap, obstacles);
    const float free = hit ? hit->distance - kObstacleGap : _distanceTarget;
    if (hit && free <= _distance)
        _distance = free;
    else
        _distance += (free - _distance) * GetPart(kFollowRate);
    _distance = std::clamp(_distance, kMinDistance, kMaxDistance);
}

void CameraOrbit::TurnBehind(Vector3 focus, bool useGyro) {
    const Quaternion from = Quaternion::Euler(_normalEulerAngle), to = LookAlong(_resetForward, _normalEulerAngle.x);
    Quaternion view = Slerp(from, to, GetPart(kTurnRate));
    _normalEulerAngle = view.EulerAngles();
    if (useGyro)
        view = CameraManager::CalculateGyroCamera(_normalEulerAngle).rotation;
    Posture.Position = focus + view * Vector3{0, 0, -_distance};
    _reset = Angle(from, to) >= 2;
}

void CameraOrbit::SetNearPlane() {
    Posture.NearClipPlane = std::clamp(_distance - _character->GetBodySizeAtScale(), 0.01f, 0.3f);
}

} // namespace game
