/*
 * Computes the battle camera's posture for each frame from the acting character, its target and
 * the current mode. SetCharacter() supplies the two battlers, and Calculate() then runs the
 * calculation of the mode. In the normal mode, a running cut-in takes precedence over the smoothed
 * view from behind the actor. When the camera continues from another one, CalcInheritParams()
 * blends the result with the inherited posture in the normal and fixed modes. Otherwise `_first`
 * makes the normal view start at the battlers' places without smoothing.
 */
#include "camera/CameraBattle.h"

#include "battle/BattleMain.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/const/ConfigTypes.h"
#include "engine/app/Random.h"
#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"
#include "platform/input/InputManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr float kFieldOfView = 40;
constexpr float kNearPlane = 0.3f;
constexpr float kBattleRate = 3; // smoothing rate per second, see GetStep()
constexpr Vector3 kAhead{0, 0, 10};
constexpr Vector3 kFixedPlace{0, 6, 8}; // relative to the battle's starting point

} // namespace

void CameraBattle::Init(BattleCameraType battleCameraType) {
    StopCutin();
    _distRatio = 1;
    _mode = battleCameraType == BattleCameraType::Fixed     ? CameraMode::Fixed
            : battleCameraType == BattleCameraType::Camera2 ? CameraMode::Free
                                                            : CameraMode::Normal;
}

void CameraBattle::Destroy() {
    battle = nullptr;
    _character = _target = _cutinObj = nullptr;
}

void CameraBattle::OnActive(bool isInherit, const CameraPosture& posture) {
    // Continuing from another camera needs both battlers. If one is missing, the camera starts
    // afresh, and SetCharacter() will set its angle.
    _inherit = isInherit && !Character::IsNullOrDestroy(_character) && !Character::IsNullOrDestroy(_target);
    if (_inherit) {
        _inheritPosture = posture;
    } else {
        _first = true;
        _addLookatOffs = {};
        Posture = posture; // keep the previous posture until the first action
    }
}

void CameraBattle::ChangeBattleCameraMode() {
    // The modulo leads from Fixed back to Normal: (2 + 1) % 3 is 0.
    _mode = static_cast<CameraMode>((static_cast<int>(_mode) + 1) % static_cast<int>(CameraMode::Max));
}

void CameraBattle::SetCharacter(std::shared_ptr<Character> from, std::shared_ptr<Character> to) {
    _character = std::move(from);
    _target = std::move(to);
    // This has to precede TurnToTarget(), which judges the target's side from the current angle.
    if (_first)
        InitCameraPosition(_character, _normalEulerAngle);
    if (_mode == CameraMode::Free && CameraManager::GetCamera().GetAspect() < 1 &&
        !Character::IsNullOrDestroy(_character) && !Character::IsNullOrDestroy(_target))
        TurnToTarget();
}

// In portrait mode, the screen is so narrow that the enemy would usually be outside. Turn the camera so that the enemy
// appears beside the character, not behind it.
void CameraBattle::TurnToTarget() {
    constexpr float aside = 15; // degrees
    const Vector3 way = _target->GetPosition() - _character->GetPosition(),
                  ahead = Quaternion::Euler(_normalEulerAngle) * Vector3::Forward();
    // A positive y means that the target is to the right of the view. The view then points 15
    // degrees to the left of the target, which thus stays on the right side of the screen.
    const bool isAtRight = Cross(ahead, way).y > 0;
    TurnTo(Quaternion::AngleAxis(isAtRight ? -aside : aside, Vector3::Up()) * way);
}

void CameraBattle::InitCameraPosition(const std::shared_ptr<Character>& from, Vector3 angle) {
    _normalEulerAngle = angle;
    // Only the pitch of `angle` is kept if the character exists. The yaw comes from its forward
    // direction, so that the camera looks the same way as the character.
    if (!Character::IsNullOrDestroy(from))
        _normalEulerAngle = LookAlong(from->GetTransformForward(), angle.x).EulerAngles();
}

// A positive delta brings the camera closer in the normal mode: 1 turns the default distance of 3
// into 2. In the fixed mode, nothing changes.
void CameraBattle::MoveDistanceTarget(float delta) {
    if (_mode == CameraMode::Free)
        Zoom(delta);
    else
        SetDistanceTarget(_distanceNormal - delta);
}

void CameraBattle::SetDistanceTarget(float value) {
    if (_mode == CameraMode::Free)
        SetWantedDistance(value);
    else if (_mode == CameraMode::Normal)
        _distanceNormal = std::clamp(value, -1.f, 5.f);
}

void CameraBattle::SetDistRatio(float ratio) { _distRatio = std::clamp(ratio, 1.f, 2.f); }

void CameraBattle::StartCutin(CutinType type, std::shared_ptr<Character> target, float cutinTime) {
    _cutinType = type;
    _cutinObj = std::move(target);
    _cutinTime = cutinTime;
}

void CameraBattle::StartCutinForRandom(std::shared_ptr<Character> target, float cutinTime) {
    StartCutin(engine::Random::Range(0, 2) == 0 ? CutinType::Bust : CutinType::Side, std::move(target), cutinTime);
}

// The place is computed once, so the camera stays still even if the target moves. For a head
// height of 1.6, it is about 3.39 in front of the head. The target must not be null.
void CameraBattle::StartCutinForFixedBust(std::shared_ptr<Character> target, float cutinTime) {
    const Vector3 head = target->GetHeadPosition();
    const float height = head.y - target->GetPosition().y;
    _cutinLookAtPosition = head;
    _cutinPosition = head + target->GetRotation() * Vector3{0.5f, 0.5f, height * std::sqrt(0.75f) + 2};
    StartCutin(CutinType::FixedBust, std::move(target), cutinTime);
}

void CameraBattle::StartCutinForFixed(Vector3 cameraPosition, Vector3 lookAt, float cutinTime) {
    _cutinPosition = cameraPosition;
    _cutinLookAtPosition = lookAt;
    StartCutin(CutinType::Fixed, nullptr, cutinTime);
}

void CameraBattle::StopCutin() {
    _cutinObj.reset();
    _cutinTime = 0;
}

Vector3 CameraBattle::GetEncountPosition() const { return battle ? battle->encountPosition : encountPosition; }
Vector3 CameraBattle::GetEncountPlayerPosition() const {
    return battle ? battle->encountPlayerPosition : encountPlayerPosition;
}

void CameraBattle::Calculate() {
    if (Character::IsNullOrDestroy(_character))
        return;
    // CalcInheritParams() leaves a blended field of view in the posture. Without this reset, the
    // next frame would compare that value with itself, and the blend would stop.
    Posture.Fov = kFieldOfView;
    Posture.NearClipPlane = kNearPlane;
    if (_mode == CameraMode::Normal)
        CalculateNormal();
    else if (_mode == CameraMode::Free)
        CalculateFree();
    else
        CalculateFixed();
}

void CameraBattle::CalculateNormal() {
    const Vector3 actor = _character->GetPosition();
    // If the target is gone, the view keeps its last smoothed position.
    Vector3 target = _prevTgtPos;
    if (!Character::IsNullOrDestroy(_target)) {
        target = _target->GetPosition();
        if (std::exchange(_first, false)) {
            _prevOrgPos = actor;
            _prevTgtPos = target;
        }
    }
    // The cut-in is checked first, so it can play even before there is a target. Returning here
    // also pauses the blend from the previous camera.
    if (CalculateCutin() || _first)
        return;

    const float part = GetStep(kBattleRate);
    _prevOrgPos = Lerp(_prevOrgPos, actor, part);
    // The direction to the target swings around the actor. A straight blend from 4 ahead to 4
    // behind would pass through the actor and leave LookRotation() without a direction.
    _prevTgtPos = _prevOrgPos + Slerp(_prevTgtPos - _prevOrgPos, target - _prevOrgPos, part);
    const Quaternion frame = Quaternion::LookRotation(_prevTgtPos - _prevOrgPos);
    // In `frame`, z points to the target. The default offset is thus 1 to the right, 2 up and 3
    // behind the actor, and a ratio of 2 raises the 2 to 4.
    const Vector3 offset{_offsPosition.x, _offsPosition.y * _distRatio, _offsPosition.z};
    const Vector3 shoulder = _prevOrgPos + frame * offset;

    const Quaternion ahead = Quaternion::LookRotation(_prevTgtPos - shoulder);
    // Yaw turns around the world's vertical axis and pitch around the view's own right axis, so
    // dragging doesn't tilt the horizon. With the gyro enabled, its view replaces the dragged one.
    CameraManager::GyroView view{Quaternion::AngleAxis(_addLookatOffs.y, Vector3::Up()) * ahead *
                                     Quaternion::AngleAxis(_addLookatOffs.x, Vector3::Right()),
                                 0};
    if (InputManager::GetGyroEnabled())
        view = CameraManager::CalculateGyroCamera(ahead.EulerAngles());
    // Dragging turns only the look-at point, as the position depends on `frame`. By default, the
    // camera is 3 + 3 = 6 behind the actor.
    Posture.Position = shoulder + frame * Vector3{0, 0, -_distanceNormal};
    Posture.LookAt = shoulder + view.rotation * kAhead + frame * (view.rotation * _offsLookAt);
    Posture.Roll = view.roll;
    // After a drag, the view swings back gradually: in a frame of 0.04 seconds, 25 degrees become
    // 22.
    if (!_isDrag)
        _addLookatOffs = Lerp(_addLookatOffs, {}, part);
    CalcInheritParams();
}

bool CameraBattle::CalculateCutin() {
    if (_cutinTime <= 0)
        return false;
    _cutinTime -= engine::Time::GetDelta();
    // A fixed shot has no target object, so only its time can end it.
    const bool isOver = _cutinType != CutinType::Fixed && (Character::IsNullOrDestroy(_cutinObj) || _cutinObj->isDead);
    if (_cutinTime <= 0 || isOver) {
        StopCutin();
        return false;
    }

    if (_cutinType == CutinType::Fixed) {
        // The added 3 cancels the default z of -3, so by default the camera is 1 to the right of
        // the given position and 2 above it.
        const Vector3 offset{_offsPosition.x, _offsPosition.y * _distRatio, _offsPosition.z + 3};
        const Vector3 way = _cutinLookAtPosition - _cutinPosition;
        Posture.Position = _cutinPosition + Quaternion::LookRotation(way) * offset;
        Posture.LookAt = _cutinLookAtPosition + Quaternion::LookRotation(-way) * _offsLookAt;
    } else if (_cutinType == CutinType::FixedBust) {
        Posture.Position = _cutinPosition;
        Posture.LookAt = _cutinLookAtPosition;
    } else {
        // Both shots are recomputed from the head in each frame and so follow the target. Bust
        // looks from the front, Side from 3 to the side.
        const Vector3 offset = _cutinType == CutinType::Bust ? Vector3{0.5f, 0.5f, 2} : Vector3{3, -0.5f, 0.5f};
        Posture.LookAt = _cutinObj->GetHeadPosition();
        Posture.Position = Posture.LookAt + _cutinObj->GetRotation() * offset;
    }
    // After the cut-in, the over-the-shoulder view starts near the cut-in's camera position.
    _prevOrgPos = Lerp(_prevOrgPos, Posture.Position, GetStep(1));
    return true;
}

void CameraBattle::CalculateFree() {
    Follow(GetHead(*_character), kSolidLayers, false);
    SetNearPlane();
}

void CameraBattle::CalculateFixed() {
    Posture.LookAt = GetEncountPosition();
    constexpr float wideEnough = 0.8f; // minimum aspect ratio at which all battlers are visible
    // Narrow screens move the camera away in proportion: an aspect ratio of 0.5 gives a factor of
    // 1.6, and thus an offset of (0, 9.6, 12.8).
    Posture.Position =
        Posture.LookAt + kFixedPlace * std::max(1.f, wideEnough / CameraManager::GetCamera().GetAspect());
    CalcInheritParams();
}

void CameraBattle::CalcInheritParams() {
    if (!_inherit)
        return;
    const float part = GetStep(kBattleRate);
    CameraPosture& from = _inheritPosture;
    from.Position = Lerp(from.Position, Posture.Position, part);
    from.LookAt = Lerp(from.LookAt, Posture.LookAt, part);
    from.Fov = std::lerp(from.Fov, Posture.Fov, part);
    constexpr float near = 0.1f;
    // The blend chases a posture that may itself be moving. It ends once position, look-at point
    // and field of view are all within 0.1, so the final jump is too small to matter.
    _inherit = Length(from.Position - Posture.Position) >= near || Length(from.LookAt - Posture.LookAt) >= near ||
               std::abs(from.Fov - Posture.Fov) >= near;
    Posture.Position = from.Position;
    Posture.LookAt = from.LookAt;
    Posture.Fov = from.Fov;
}

} // namespace game
