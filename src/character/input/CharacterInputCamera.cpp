/*
 * Applies touches, keys, mouse wheel and recorded requests to the active camera, once a frame from
 * CharacterInput::Execute. A pinch zooms and a drag turns the camera; in the field, keys,
 * navigation and tracing act only when neither is in progress. Free rotation and tracing aren't
 * applied at once: they set a flag and an angle, which ApplyCameraRequests uses at the end of the
 * same frame. Free rotation is kept as start angles plus the change since then, so the start has
 * to be stored before the change means anything. Photo mode passes its input to callbacks instead.
 */
#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "character/navigate/NavigateManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/ConfigData.h"
#include "data/player/KeyConfig.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/input/Input.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {

using engine::Quaternion;
using engine::Vector2;
using engine::Vector3;
using CameraStateId = CameraTouch::CameraStateId;

namespace {

// Change of the camera distance, in units of 10 %, per pixel of a pinch and per unit of `GetMouseZoom()`.
constexpr float TouchZoomSensitivity = 0.04f, MouseZoomSensitivity = 4;
constexpr float BattleMouseTranslateSensitivity = 0.1f;
constexpr float kRadians = std::numbers::pi_v<float> / 180;

} // namespace

void CharacterInput::CameraReset(bool xAngle) {
    _request.isCameraReset = true;
    // Matters only together with the request. If the camera is reset twice in a frame, the last
    // call decides.
    _isCameraXAngleReset = xAngle;
}
void CharacterInput::CameraFree(Vector3 angles) {
    _request.isCameraFree = true;
    _cameraMoveEulerAngle = angles;
}
void CharacterInput::CameraTrace(float yaw) {
    _request.isCameraTrace = true;
    // CameraFree stores its angles in the same field, so the later call in a frame replaces the
    // angles of the earlier one.
    _cameraMoveEulerAngle = {0, yaw, 0};
}

// Scrolling counts only while the pointer is on the panel behind the menus, so scrolling inside a
// menu doesn't zoom the camera.
float CharacterInput::GetMouseZoom() const { return _isPointerEnter ? engine::Input::GetScrollDelta().y * 0.1f : 0; }

void CharacterInput::ControlCameraField(const Character& character) {
    if (flags & CharacterInputFlag::CameraDisabled)
        return;
    CameraField& camera = CameraManager::GetCameraField();
    const CameraStateId state = _cameraTouch.GetState();
    if (state == CameraStateId::Pinch) {
        ZoomField(camera, _cameraTouch.ControlCameraPinch() * TouchZoomSensitivity);
    } else if (state == CameraStateId::Drag) {
        TurnByDrag(camera);
    } else {
        if (HasKeyControl())
            ZoomField(camera, GetMouseZoom() * MouseZoomSensitivity);
        // The order gives the priority: keys, then navigation, then the direction of movement.
        // TurnByKeys and FollowNavigation turn the camera themselves and return whether they took
        // over, so changing the order of the conditions changes the behaviour.
        if (!TurnByKeys(camera) && _config.IsCameraTrace() && !FollowNavigation(camera, character))
            TraceMove();
    }
    // Has to come last, since TurnByDrag and TraceMove only record requests, which are gone after
    // ResetCameraStick.
    ApplyCameraRequests(camera);
}

void CharacterInput::ZoomField(CameraField& camera, float delta) {
    // Without this, the setting would be written in each frame, even when nobody zooms.
    if (delta == 0)
        return;
    camera.MoveDistanceTarget(delta);
    _config.SetCameraDistance(camera.GetDistanceTargetByConfig());
}

void CharacterInput::ControlCameraBattle() {
    CameraBattle& camera = CameraManager::GetCameraBattle();
    if (camera.GetBattleCameraMode() == CameraBattle::CameraMode::Free)
        ControlCameraAround(camera);
    // Also ends the Free mode here, whose pinch and wheel were already handled by
    // ControlCameraAround and would otherwise zoom twice.
    if (camera.GetBattleCameraMode() != CameraBattle::CameraMode::Normal || flags & CharacterInputFlag::CameraDisabled)
        return;
    camera.SetIsDrag(IsMoveCamera());
    if (_cameraTouch.GetState() == CameraStateId::Drag) {
        const Vector2 delta = _cameraTouch.TakeDelta() * BattleMouseTranslateSensitivity;
        // Vertical drags go to x and horizontal ones to y. Without reversed axes, a drag of (10,
        // 20) pixels becomes a delta of (1, 2) and an offset of (-2, 1, 0).
        camera.AddLookatOffset({_config.IsCameraReversalYAxis() ? delta.y : -delta.y,
                                _config.IsCameraReversalXAxis() ? -delta.x : delta.x, 0});
    } else if (_cameraTouch.GetState() == CameraStateId::Pinch) {
        camera.MoveDistanceTarget(_cameraTouch.ControlCameraPinch() * TouchZoomSensitivity);
    }
    if (HasKeyControl())
        camera.MoveDistanceTarget(GetMouseZoom() * MouseZoomSensitivity);
}

void CharacterInput::ControlCameraAround(CameraOrbit& camera) {
    if (flags & CharacterInputFlag::CameraDisabled)
        return;
    if (_cameraTouch.GetState() == CameraStateId::Pinch)
        camera.MoveDistanceTarget(_cameraTouch.ControlCameraPinch() * TouchZoomSensitivity);
    else if (_cameraTouch.GetState() == CameraStateId::Drag)
        TurnByDrag(camera);
    // A rotation requested through CameraTrace takes precedence over keys and wheel for this
    // frame.
    if (!_request.isCameraTrace && HasKeyControl()) {
        TurnByKeys(camera);
        camera.MoveDistanceTarget(GetMouseZoom() * MouseZoomSensitivity);
    }
    ApplyCameraRequests(camera);
}

// A stick adds a turn in each frame. Otherwise, the whole rotation since the start of the drag is
// recorded; if a begin request is also set, ApplyCameraRequests stores the new start and discards
// this rotation.
void CharacterInput::TurnByDrag(CameraOrbit& camera) {
    if (_config.GetCameraControlDragType() == CameraControlDragType::Stick)
        camera.AddCameraPosition(_cameraTouch.ControlCameraStick(camera.GetNormalEulerAngle().x));
    else
        CameraFree(_cameraTouch.ControlCameraFree(_cameraTouchEulerAngle.x));
}

bool CharacterInput::TurnByKeys(CameraOrbit& camera) {
    const Vector3 turn = HasKeyControl() ? _cameraTouch.ControlCameraKey(camera.GetNormalEulerAngle().x) : Vector3{};
    camera.AddCameraPosition(turn);
    return turn != Vector3{};
}

bool CharacterInput::FollowNavigation(CameraOrbit& camera, const Character& character) const {
    if (!navigateManager || !characterManager || _inputType == CharacterInputType::Action || !character.isAutoRun ||
        !navigateManager->IsNavigate())
        return false;
    Vector3 direction = character.GetTransformForward();
    const auto& lead = navigateManager->GetLeadCharacter();
    const auto partner = characterManager->GetPartner();
    // Looks towards the partner rather than straight ahead, unless navigation is suspended or the
    // lead character shares a ride. Within a distance of 1 on the ground, the character's own
    // direction is kept, because the direction to a very close partner would swing wildly.
    if (partner && !navigateManager->IsNavigateSuspend() && !(lead && NavigateManager::IsSharedRide(*lead))) {
        const Vector3 way = partner->GetPosition() - character.GetPosition(), level{way.x, 0, way.z};
        if (Dot(level, level) > 1)
            direction = level;
    }
    const Vector3 angle = camera.GetNormalEulerAngle();
    // Takes the shorter way round: from a yaw of 10 to 350, the difference of 340 becomes -20.
    const float turn = std::remainder(Quaternion::LookRotation(direction).EulerAngles().y - angle.y, 360.f);
    // The camera covers this fraction of the remaining angle, so it slows down near the target. A
    // frame of 0.1 s gives 0.3; the limit of 1 prevents overshooting in long frames.
    const float step = std::min(3 * engine::Time::GetDelta(), 1.f);
    // The pitch eases towards 10 in the same way: from 30 with a step of 0.3, it changes by -6.
    camera.AddCameraPosition(Vector3{10 - CameraTouch::GetSignedPitch(angle.x), turn, 0} * step);
    // Also returned when no turn is left, so that TraceMove doesn't interfere while navigation is
    // followed.
    return true;
}

// Turns the camera in the direction in which the character moves, if the difference is large enough.
void CharacterInput::TraceMove() {
    const Vector3 direction = _dragPointerId ? _movePlayerTouchVec : Vector3{moveVector.x, 0, moveVector.y};
    if (direction == Vector3{})
        return;
    // Measured from straight ahead, which is 0; sideways is a quarter turn, and backwards a half
    // turn.
    const float angle = std::abs(std::atan2(direction.x, direction.z));
    const float maximum = static_cast<float>(_config.GetCameraTraceMaxAngle()) * kRadians;
    if (angle <= static_cast<float>(_config.GetCameraTraceAngle()) * kRadians)
        return;
    const float step = angle > maximum ? maximum : angle * static_cast<float>(_config.GetCameraTraceSpeed());
    // The angle lost its sign above, so the side comes from x. Straight backwards, with x = 0,
    // turns in the positive direction.
    CameraTrace(direction.x < 0 ? -step : step);
}

void CharacterInput::ApplyCameraRequests(CameraOrbit& camera) {
    if (_request.isCameraFreeBegin) {
        _cameraTouchEulerAngle = camera.GetNormalEulerAngle();
        _cameraTouchEulerAngle.x = CameraTouch::GetSignedPitch(_cameraTouchEulerAngle.x);
        // Discards the change left over from the previous rotation, which would otherwise be added
        // to the new start.
        _cameraMoveEulerAngle = {};
        camera.SetCameraPosition(_cameraTouchEulerAngle);
    } else if (_request.isCameraFree) {
        // Sets the sum instead of adding to the camera, so repeating a request has no further
        // effect: a start yaw of 90 and a change of 15 give 105 each time.
        camera.SetCameraPosition(_cameraTouchEulerAngle + _cameraMoveEulerAngle);
    }
    if (_request.isCameraTrace)
        camera.AddCameraPosition(_cameraMoveEulerAngle);
    if (_request.isCameraLookDown)
        camera.SetCameraLookDown();
    if (_request.isCameraLookUp)
        camera.SetCameraLookUp();
    // Applied after all other requests, so the reset acts on the camera as they left it.
    if (_request.isCameraReset)
        camera.ResetCameraAngle(_isCameraXAngleReset);
}

void CharacterInput::ControlCameraSnap() {
    const CameraStateId state = _cameraTouch.GetState();
    if (state == CameraStateId::Drag) {
        const Vector2 drag = _cameraTouch.GetDrag();
        // Dragging 540 pixels across a screen 1080 pixels wide gives 1.
        if (_snap.cameraDrag)
            _snap.cameraDrag({drag.x * 2 / static_cast<float>(engine::Screen::GetWidth()),
                              drag.y * 2 / static_cast<float>(engine::Screen::GetHeight())});
    } else {
        // The next drag then starts from the angles that the photo camera has at that time. A
        // pinch ends the rotation too.
        _snapInputDragBeginEuler.reset();
    }
    if (!_snap.cameraPinch)
        return;
    float zoom = state == CameraStateId::Pinch ? _cameraTouch.ControlCameraPinch() : 0;
    if (zoom != 0)
        _snap.cameraPinch(zoom);
    if (!HasKeyControl())
        return;
    // The zoom keys come first, and the wheel counts only if they give 0. Both use steps of 0.1,
    // so one step reaches the callback as 0.1 * 200 = 20.
    zoom = static_cast<float>(KeyConfig::GetCameraZoomAxisInt()) * 0.1f;
    if (zoom == 0)
        zoom = GetMouseZoom();
    if (zoom != 0)
        _snap.cameraPinch(zoom * 200);
}

Vector3 CharacterInput::GetSnapInputControlCamera(Vector3 euler) {
    if (_config.GetCameraControlDragType() == CameraControlDragType::Stick)
        return _cameraTouch.ControlCameraStick(euler.x);
    if (!_snapInputDragBeginEuler)
        _snapInputDragBeginEuler = euler;
    const Vector3 begin = *_snapInputDragBeginEuler;
    // The drag gives the rotation since its start, but the caller needs the part still missing
    // from `euler`. With a start yaw of 40, a drag of 25 and a current yaw of 60, that is 40 + 25
    // - 60 = 5.
    return begin + _cameraTouch.ControlCameraFree(CameraTouch::GetSignedPitch(begin.x)) - euler;
}

} // namespace game
