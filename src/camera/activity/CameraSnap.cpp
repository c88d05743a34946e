/*
 * Eases the camera towards a place behind a focus point. Calculate first refreshes the focus from
 * the followed character and limits it, then shortens the distance for obstacles, and derives
 * position, look-at point and near plane from the result. OnActive stores the focus, angles and
 * distance that Reset restores.
 */
#include "camera/activity/CameraSnap.h"

#include "character/runtime/Character.h"
#include "core/const/SceneConstants.h"
#include "engine/app/Time.h"

#include <algorithm>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr float kMaxNearPlane = 0.3f;

} // namespace

void CameraSnap::OnActive(bool isInherit, const CameraPosture& posture) {
    if (isInherit) {
        Posture = posture;
        TakeOver(posture);
        _focusTarget.reset();
        _focusPosition = posture.LookAt;
        _focusOffsets = _positionOffsets = {};
        SetFollowingDistance(Length(posture.LookAt - posture.Position));
    }
    // This also runs without inheritance; the settings from the last use then become the defaults.
    _defaultEulerAngle = _normalEulerAngle;
    _defaultFocusPosition = _focusPosition;
    _defaultFollowingDistance = _followingDistance;
}

void CameraSnap::Reset() {
    _focusTarget.reset();
    _focusPosition = _defaultFocusPosition;
    _focusOffsets = _positionOffsets = {};
    _normalEulerAngle = _defaultEulerAngle;
    _followingDistance = _defaultFollowingDistance;
    SetRoll(0);
}

void CameraSnap::SetFocus(std::shared_ptr<Character> character, Vector3 offsets) {
    _focusTarget = std::move(character);
    _focusOffsets = offsets;
    if (!Character::IsNullOrDestroy(_focusTarget))
        _focusPosition = GetFocusPoint(*_focusTarget);
}

void CameraSnap::SetRoll(float roll) { Posture.Roll = std::clamp(roll, -90.f, 90.f); }
void CameraSnap::SetFollowingDistance(float distance) {
    _followingDistance = std::clamp(distance, minDistance, maxDistance);
}

void CameraSnap::Calculate() {
    // Reads the character's current position. If the character is gone, _focusPosition stays where
    // it was.
    SetFocus(_focusTarget, _focusOffsets);
    if (_moveLimitMode)
        LimitFocus();

    const Quaternion turn = Quaternion::Euler(_normalEulerAngle);
    const Vector3 wanted = _positionOffsets + turn * Vector3{0, 0, -std::max(_followingDistance, minDistance)};
    bool underCeiling = false;
    // The wanted position is relative to _focusPosition, but the probes start at the look-at
    // point, hence the subtraction.
    const float distance = GetFreeDistance(wanted - _focusOffsets, underCeiling);
    const Vector3 offset = _positionOffsets + turn * Vector3{0, 0, -distance};
    const float part = GetStep();
    Posture.Position = Lerp(Posture.Position, _focusPosition + offset, part);

    _focusOffsets.y = std::max(_focusOffsets.y, 0.f);
    if (underCeiling && _focusOffsets.y > 0) // the look-at point can't be higher than the camera
        _focusOffsets.y = std::min(_focusOffsets.y, offset.y);
    Posture.LookAt = Lerp(Posture.LookAt, _focusPosition + _focusOffsets, part);

    const float body = Character::IsNullOrDestroy(_focusTarget) ? kMaxNearPlane : _focusTarget->GetBodySizeAtScale();
    // With the camera 1 away and a body size of 0.8, the near plane is at 0.2. Without a
    // character, kMaxNearPlane stands in for the body size.
    Posture.NearClipPlane = std::clamp(Length(offset) - body, 0.01f, kMaxNearPlane);
}

void CameraSnap::LimitFocus() {
    const Vector3 way = _focusPosition - _moveLimitBasePoint;
    if (Length(way) <= _moveLimitRadius)
        return;
    // Keeps the direction: with a radius of 5, a focus 8 away from the base point moves back to 5.
    _focusPosition = _moveLimitBasePoint + Normalize(way) * _moveLimitRadius;
    if (Character::IsNullOrDestroy(_focusTarget))
        return;
    // The character has to move too, or the next SetFocus() would read a position outside the
    // limit again.
    _focusTarget->SetNextPosition(_focusPosition);
    _focusTarget->UpdateMove(engine::Time::GetDelta());
}

float CameraSnap::GetFreeDistance(Vector3 way, bool& underCeiling) const {
    const float length = Length(way);
    float distance = length;
    // Each probe can only shorten the distance, so the nearest hit of both counts. It never clears
    // underCeiling, which the caller must initialise.
    const auto probe = [&](std::uint32_t layers) {
        const auto hit = FindObstacle(_focusPosition + _focusOffsets, Normalize(way), length, layers);
        if (!hit)
            return;
        distance = std::min(distance, hit->distance);
        // A normal that points down, within about 37 degrees of vertical, belongs to a ceiling.
        underCeiling |= hit->normal.y < -0.8f;
    };
    if (_groundHitMode)
        probe(LayerNumber::GroundMask);
    if (_wallHitMode)
        probe(LayerNumber::WallMask | LayerNumber::GimmickMask);
    // Obstacles don't push the camera closer than minDistance, unless the way itself is shorter.
    return std::max(distance, std::min(minDistance, length));
}

} // namespace game
