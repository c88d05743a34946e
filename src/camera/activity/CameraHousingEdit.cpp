/*
 * Calculate eases the look-at point towards _focusPosition and then places the camera with the
 * current angles and _distanceTarget, so focus changes glide. Focus and distance are clamped when
 * they are set, not when they are used.
 */
#include "camera/activity/CameraHousingEdit.h"

#include <algorithm>

namespace game {

using engine::Vector3;

void CameraHousingEdit::Init() {
    _normalEulerAngle = {30, 45, 0};
    SetDistanceTarget(10);
}

void CameraHousingEdit::OnActive(bool isInherit, const CameraPosture& posture) {
    if (isInherit)
        TakeOver(posture);
}

void CameraHousingEdit::Calculate() {
    Posture.LookAt = Lerp(Posture.LookAt, _focusPosition, GetStep());
    Place(_distanceTarget);
}

void CameraHousingEdit::AddCameraPosition(Vector3 angle) {
    _normalEulerAngle += angle;
    _normalEulerAngle.x = std::clamp(_normalEulerAngle.x, -85.f, 85.f);
}

void CameraHousingEdit::SetCameraFocusPosition(Vector3 position) {
    const Vector3 limit = _maxFocusPosition;
    // A limit of {3, 2.5, 4} allows x from -3 to 3, y from 0 to 2.5 and z from -4 to 4. Limits
    // must not be negative.
    _focusPosition = {std::clamp(position.x, -limit.x, limit.x), std::clamp(position.y, 0.f, limit.y),
                      std::clamp(position.z, -limit.z, limit.z)};
}

void CameraHousingEdit::SetMaxFocusPosition(Vector3 limit) {
    _maxFocusPosition = limit;
    // Clamps the current focus again, in case the new limit is smaller.
    SetCameraFocusPosition(_focusPosition);
}

void CameraHousingEdit::SetDistanceTarget(float distance) { _distanceTarget = std::clamp(distance, 2.f, 40.f); }
void CameraHousingEdit::MoveDistanceTarget(float delta) {
    SetDistanceTarget(_distanceTarget - _distanceTarget * delta / 10);
}

} // namespace game
