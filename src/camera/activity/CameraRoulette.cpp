/*
 * Moves the camera through the phases of a round, with _state selecting what Calculate animates.
 * SetBet and SetRouletteStart jump to their view, while SetRouletteEnd only sets new targets, so
 * the camera glides there from its present posture. Zoom and screen rotation usually change just
 * _targetDistance, which _distance approaches in Calculate before the camera is placed.
 */
#include "camera/activity/CameraRoulette.h"

#include "data/rules/casino/RouletteUtility.h"
#include "platform/Hardware.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr Vector3 kWheelAngle{80, 0, 0};

float GetMaxTableDistance() { return Hardware::IsLandscape() ? 2.4f : 4.4f; }

} // namespace

void CameraRoulette::OnActive(bool isInherit, const CameraPosture& posture) {
    if (isInherit)
        TakeOver(posture);
}

void CameraRoulette::ShowTable() {
    const bool landscape = Hardware::IsLandscape();
    _focusPosition = RouletteUtility::AREA_CENTER - (landscape ? Vector3{} : Vector3{0.2f, 0, 0});
    _normalEulerAngle = landscape ? Vector3{90, 0, 0} : Vector3{89, -90, 0};
    _distance = _targetDistance = GetMaxTableDistance();
}

void CameraRoulette::SetBet() {
    _state = State::Bet;
    ShowTable();
    _zoomOffset = {};
    Posture.LookAt = _focusPosition;
    Place(_distance);
}

void CameraRoulette::SetRouletteStart(Vector3 focus) {
    _state = State::RouletteStart;
    _normalEulerAngle = {20, 0, 0};
    _distance = _targetDistance = 5;
    Posture.LookAt = focus;
    Place(_distance);
}

void CameraRoulette::SetRouletteEnd(engine::Transform& target) {
    _state = State::RouletteEnd;
    _targetTransform = target;
    _targetDistance = 2;
}

void CameraRoulette::CalledChangedScreenRotation() {
    const bool landscape = Hardware::IsLandscape();
    if (_state == State::Bet)
        ShowTable();
    else if (_state == State::RouletteStart)
        _targetDistance = landscape ? 4.8f : 6;
    else
        _targetDistance = landscape ? 2 : 3.8f;
}

void CameraRoulette::SetZoomDistance(float deltaValue) {
    // With a target distance of 2, a deltaValue of 50 gives a change of 0.4 and a new target of
    // 1.6.
    const float change = deltaValue * 0.04f * _targetDistance / 10;
    _targetDistance = std::clamp(_targetDistance - change, 1.f, GetMaxTableDistance());
    // Zooming out also pulls the view back to the centre: going from 2 to 2.4 removes a sixth of
    // the offset.
    if (deltaValue < 0)
        _zoomOffset = Lerp(_zoomOffset, {}, std::abs(change) / _targetDistance);
}

void CameraRoulette::SetZoomOffset(engine::Vector2 offset) {
    const ScreenSize screen = Hardware::GetOriginalScreenSize();
    // The room grows to 1 at the closest distance. In landscape, a target of 1.7 gives 0.7 / 1.4 =
    // 0.5, so x may range from -0.5 to 0.6.
    const float max = GetMaxTableDistance(), room = (max - _targetDistance) / (max - 1); // 0 if everything is visible
    // Subtracting moves the view against the drag. A drag across the whole screen width changes
    // the offset by 2, whatever the resolution.
    const float x = _zoomOffset.x - offset.x / static_cast<float>(screen.width) * 2;
    const float z = _zoomOffset.z - offset.y / static_cast<float>(screen.height) * 2;
    _zoomOffset = {std::clamp(x, -room, 1.2f * room), 0, std::clamp(z, -0.2f * room, 0.5f * room)};
}

void CameraRoulette::Calculate() {
    if (_state == State::RouletteEnd) {
        // Without a target, the camera keeps its last posture.
        if (!_targetTransform)
            return;
        _distance = std::lerp(_distance, _targetDistance, GetStep(1));
        Posture.LookAt = Lerp(Posture.LookAt, _targetTransform->GetLocalPosition(), GetStep());
    } else {
        _distance = std::lerp(_distance, _targetDistance, GetStep());
        // Turning the offset by the heading keeps panning aligned with the screen in portrait,
        // where ShowTable sets a heading of -90 degrees.
        if (_state == State::Bet)
            Posture.LookAt = _focusPosition + Quaternion::Euler({0, _normalEulerAngle.y, 0}) * _zoomOffset;
        else
            _normalEulerAngle = Lerp(_normalEulerAngle, kWheelAngle, GetStep());
    }
    Place(_distance);
}

} // namespace game
