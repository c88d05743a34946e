/*
 * Collects pointer events as they arrive and turns them, together with keys and gamepad, into
 * character movement and camera control once a frame. OnDrag, OnEndDrag and OnPointerClick only
 * store state: which finger moves the character, the drag so far, and one-frame requests such as
 * auto-run. Execute then uses that state according to the input type. A finger is bound to the
 * character or to the camera when its drag begins, and keeps that role until it is lifted or
 * ResetAll runs. Requests must be read before ResetCameraStick clears them.
 */
#include "character/input/CharacterInput.h"

#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/activity/CameraMining.h"
#include "character/input/CameraArea.h"
#include "character/runtime/Character.h"
#include "core/util/RectTransformExtension.h"
#include "data/player/ConfigData.h"
#include "data/player/KeyConfig.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"
#include "field/hud/UIFieldControlStick.h"
#include "platform/Hardware.h"

#include <algorithm>
#include <cmath>

namespace game {

using engine::PointerEvent;
using engine::Screen;
using engine::Time;
using engine::Vector2;
using engine::Vector3;

namespace {

constexpr float HoldThresholdTime = 0.5f, DoubleTapTime = 0.3f, AutoRunMargin = 0.5f; // seconds
constexpr float DragDistance = 50; // pixels; longer drags aren't taps
// Used twice: in screen pixels to decide that a finger moves the character, and in units of the
// panel as a dead zone for the movement.
constexpr float DragMargin = 20;
constexpr float CameraMoveHorizontalLookUp = 0.3f, CameraMoveHorizontalLookDown = 0.2f; // fractions of the screen size
constexpr float CameraMoveVerticalLookUp = 0.5f, CameraMoveVerticalLookDown = 0.1f;

// Callbacks are optional, and calling an empty std::function would throw.
void Call(const CharacterInput::CallBack& callBack) {
    if (callBack)
        callBack();
}

bool IsFartherThan(Vector2 way, float distance) { return Dot(way, way) > distance * distance; }

} // namespace

// Leaves `_enabled` as it is, so Execute and the pointer handlers still do nothing until
// SetEnabled(true).
void CharacterInput::Init() {
    ResetAll();
    SetInputType(CharacterInputType::Field);
}

// This also removes the Snap callbacks. Since SetInputType ends with this call, they must be set
// after switching to Snap, not before.
void CharacterInput::ResetAll() {
    _dragPointerId.reset();
    _cameraTouch.Reset();
    moveVector = {};
    _movePlayerTouchVec = {};
    ResetCameraStick();
    HideControlStick();
    ClearSnapInputEvent();
}

void CharacterInput::ResetCameraStick() { _request = {}; }

void CharacterInput::HideControlStick() {
    if (uiControlStick)
        uiControlStick->endDrag();
}

void CharacterInput::SetInputType(CharacterInputType type) {
    _inputType = type;
    CameraField& camera = CameraManager::GetCameraField();
    if (type == CharacterInputType::Field) {
        camera.SetActionMode(false);
    } else if (type == CharacterInputType::Action) {
        camera.SetActionMode(true);
        // DragCharacter accumulates these offsets during an action, so each action starts again
        // from zero.
        camera.deltaHeight = 0;
        camera.deltaFocus.x = 0;
    }
    ResetAll();
}

void CharacterInput::SetEnabled(bool enable) {
    // OnEndDrag is ignored while input is disabled. Without this reset, a finger lifted in the
    // meantime would stay in `_dragPointerId` and block keys and other fingers.
    if (!enable)
        ResetAll();
    _enabled = enable;
}

void CharacterInput::Execute(Character& character) {
    if (!_enabled)
        return;
    switch (_inputType) {
        case CharacterInputType::Field:
            // The character comes first, because TraceMove in the camera step reads the
            // `moveVector` that the keys set here.
            ControlCharacterField(character);
            ControlCameraField(character);
            break;
        case CharacterInputType::Action:
            // The character isn't moved here; drags outside the camera area shift the camera's
            // focus in DragCharacter instead.
            ControlCameraField(character);
            break;
        case CharacterInputType::Battle:
            ControlCameraBattle();
            break;
        case CharacterInputType::Mining:
            ControlCameraAround(CameraManager::GetCameraMining());
            break;
        case CharacterInputType::Snap:
            ControlCameraSnap();
            ControlCharacterSnap();
            break;
        case CharacterInputType::None:
            break;
    }
}

// Only records a request; ControlCharacterField passes it on to the character. The stored flick is
// dropped so that a third flick counts as a first one again.
void CharacterInput::AutoRun() {
    _autoRunBeginTime.reset();
    _request.isAutoRun = true;
    Call(OnStartAutoRun);
}
// OnFinishAutoRun is called each time, even if the character wasn't auto-running, so the callback
// has to tolerate repeated calls.
void CharacterInput::FinishAutoRun(Character& character) {
    character.isAutoRun = false;
    Call(OnFinishAutoRun);
}
void CharacterInput::StopAutoRun(Character& character) {
    moveVector = {};
    FinishAutoRun(character);
}

// The limits are positions on the screen, not lengths. For a length of 1000 in landscape,
// `upRange` is 1000 * (1 - 0.3) = 700 and `downRange` is 200; in portrait they are 500 and 100.
CharacterInput::CameraMoveRange CharacterInput::CalcCameraMoveRange() const {
    const bool landscape = Hardware::IsLandscape(), split = CameraArea::IsSplit(_config);
    const auto along = static_cast<float>(split ? Screen::GetWidth() : Screen::GetHeight());
    return {split, along * (1 - (landscape ? CameraMoveHorizontalLookUp : CameraMoveVerticalLookUp)),
            along * (landscape ? CameraMoveHorizontalLookDown : CameraMoveVerticalLookDown),
            CameraArea::GetCenterLine(_config)};
}

bool CharacterInput::IsInvertCameraArea(const PointerEvent& event) const {
    return CameraArea::Contains(event.pressPosition, _config);
}

void CharacterInput::OnDrag(const PointerEvent& event) {
    if (!_enabled || _inputType == CharacterInputType::None)
        return;
    // A finger keeps its function, even if the screen is rotated.
    const bool isForCamera =
        _cameraTouch.Has(event.id) ||
        (_dragPointerId != event.id && (_inputType == CharacterInputType::Battle || IsInvertCameraArea(event)));
    // In Battle, a new finger belongs to the camera wherever it is pressed. In Mining, fingers
    // outside the camera area do nothing.
    if (isForCamera)
        UpdateCameraTouchInfo(event);
    else if (_inputType != CharacterInputType::Mining && IsMoveDrag(event))
        DragCharacter(event);
}

// The begin request makes ApplyCameraRequests store the camera's current angles, from which the
// following rotation is measured.
void CharacterInput::UpdateCameraTouchInfo(const PointerEvent& event) {
    if (_cameraTouch.Move(event))
        _request.isCameraFreeBegin = true;
}

bool CharacterInput::IsMoveDrag(const PointerEvent& event) {
    const Vector2 way = event.position - event.pressPosition;
    // The first finger to get this far claims the movement; others are refused until it is
    // released. A way of (12, 16) is just enough: 144 + 256 = 400 = 20 * 20.
    if (!_dragPointerId && Dot(way, way) >= DragMargin * DragMargin)
        _dragPointerId = event.id;
    return _dragPointerId == event.id;
}

// Both points are converted in the same way, so the panel's origin cancels out in the difference.
// Without a panel, the result is in screen pixels.
Vector2 CharacterInput::GetPanelDrag(const PointerEvent& event) {
    const auto* const panel = event.drag ? event.drag->GetComponent<engine::RectTransform>() : nullptr;
    Vector2 from = event.pressPosition, to = event.position;
    if (panel) {
        const engine::Camera* const camera = event.pressHit.camera.Get();
        RectTransformExtension::ScreenPointToLocalPointInRectangle(*panel, event.pressPosition, camera, from);
        RectTransformExtension::ScreenPointToLocalPointInRectangle(*panel, event.position, camera, to);
    }
    return to - from;
}

void CharacterInput::DragCharacter(const PointerEvent& event) {
    if (_inputType == CharacterInputType::Action) {
        CameraField& camera = CameraManager::GetCameraField();
        const float length = Length(event.delta), longest = Time::GetDelta();
        // Shortens the shift to the frame time, so a fast swipe can't make the camera jump. With a
        // delta of (3, 4), length 5, and a frame of 0.02 s, the shift is (0.012, 0.016). The
        // comparison also keeps a length of 0 from becoming a divisor.
        const Vector2 shift = length > longest ? event.delta * (longest / length) : event.delta;
        camera.deltaHeight = std::clamp(camera.deltaHeight - shift.y, -1.f, 1.f);
        camera.deltaFocus.x = std::clamp(camera.deltaFocus.x - shift.x, -1.f, 1.f);
        return;
    }
    const Vector2 drag = GetPanelDrag(event), move = IsFartherThan(drag, DragMargin) ? drag : Vector2{};
    if (_inputType == CharacterInputType::Snap) {
        _snapMoveVec = move;
        return;
    }
    moveVector = move;
    // Unlike `moveVector`, this keeps the drag inside the dead zone too, so TraceMove knows the
    // direction even while the character stands still.
    _movePlayerTouchVec = {drag.x, 0, drag.y};
    if (uiControlStick)
        uiControlStick->startDrag(event.pressPosition.x, event.pressPosition.y, event.position.x, event.position.y);
}

void CharacterInput::OnEndDrag(const PointerEvent& event) {
    if (!_enabled || _inputType == CharacterInputType::None)
        return;
    // A finger that isn't moving the character can only have been used for the camera, so the
    // movement goes on.
    if (_dragPointerId != event.id) {
        _cameraTouch.Release(event.id);
        return;
    }
    HideControlStick();
    _dragPointerId.reset();
    if (_inputType == CharacterInputType::Snap) {
        _snapMoveVec = {};
        return;
    }
    // Has to be zero before auto-run starts, since ControlCharacterField ends auto-run on any
    // movement.
    moveVector = {};
    if (_config.IsAutoRunControlEnabled())
        CheckAutoRunFlick(event);
}

// Two upward flicks start auto-run.
void CharacterInput::CheckAutoRunFlick(const PointerEvent& event) {
    const Vector2 way = event.position - event.pressPosition;
    // Downward or too slanted drags cancel a first flick. On a screen 1000 pixels wide, up to 100
    // pixels sideways are accepted. A flick that comes too late for the previous one counts as a
    // new first flick.
    if (way.y < 0 || std::abs(way.x) > static_cast<float>(Screen::GetWidth() / 2) / 5)
        _autoRunBeginTime.reset();
    else if (_autoRunBeginTime && event.time - *_autoRunBeginTime < AutoRunMargin)
        AutoRun();
    else
        _autoRunBeginTime = event.time;
}

void CharacterInput::OnPointerClick(const PointerEvent& event) {
    if (!_enabled || _inputType == CharacterInputType::None || _dragPointerId == event.id)
        return;
    engine::Input::SkipWaitingTaps(event.position, 2); // keep two, since they may be a double tap
    const bool isTap = event.time - event.pressTime < HoldThresholdTime &&
                       !IsFartherThan(event.position - event.pressPosition, DragDistance);
    const bool isField = _inputType != CharacterInputType::Battle && _inputType != CharacterInputType::Snap;
    if (isTap) {
        // The time is updated after each tap, so quick taps chain: taps at 1.0, 1.2 and 1.4 s give
        // double taps at 1.2 and at 1.4 s.
        if (event.time - _lastTapTime < DoubleTapTime)
            OnDoubleTap(event);
        _lastTapTime = event.time;
        if (isField)
            Call(OnClickFieldCallBack);
        if (_inputType == CharacterInputType::Battle && CameraManager::VRModeEnabled)
            CameraManager::ChangeVRMode(false, false);
    }
    if (isField)
        Call(OnClickFieldCallBack); // also called after a long press
}

void CharacterInput::OnDoubleTap(const PointerEvent& event) {
    if (_inputType == CharacterInputType::Battle)
        OnDoubleTapBattle(event);
    else if (_inputType == CharacterInputType::Snap)
        Call(IsInvertCameraArea(event) ? _snap.cameraDoubleTap : _snap.characterDoubleTap);
    else
        OnDoubleTapField(event);
}

void CharacterInput::OnDoubleTapField(const PointerEvent& event) {
    // With one hand, the whole screen is divided by height: the bottom looks down, the top looks
    // up, and the middle resets the camera. Right of the centre line, the reset gets `xAngle` =
    // true, which IsCameraReset doesn't report.
    if (_config.GetCameraControlHandType() == CameraControlHandType::OneHand) {
        const CameraMoveRange range = CalcCameraMoveRange();
        if (event.pressPosition.y < range.downRange)
            CameraLookDown();
        else if (event.pressPosition.y > range.upRange)
            CameraLookUp();
        else
            CameraReset(range.centerLine < event.pressPosition.x);
    } else if (IsInvertCameraArea(event)) {
        AutoRun();
    } else {
        CameraReset(false);
    }
}

// Only in Free mode does the position matter: the camera area changes the mode, and the rest
// resets the camera. In other modes, a double tap anywhere changes the mode.
void CharacterInput::OnDoubleTapBattle(const PointerEvent& event) {
    CameraBattle& camera = CameraManager::GetCameraBattle();
    if (camera.GetBattleCameraMode() != CameraBattle::CameraMode::Free || IsInvertCameraArea(event))
        camera.ChangeBattleCameraMode();
    else
        CameraReset(false);
}

void CharacterInput::ControlCharacterField(Character& character) {
    // Runs in each frame while movement is disabled, so auto-run can't survive the lock, and a
    // request made meanwhile isn't passed on.
    if (flags & CharacterInputFlag::MoveDisabled) {
        StopAutoRun(character);
        return;
    }
    Vector2 pad;
    if (HasKeyControl()) {
        if (KeyConfig::ActionDown(KeyActionType::CharacterAutorun))
            character.isAutoRun ? FinishAutoRun(character) : AutoRun();
        const bool walk = !character.isAutoRun && KeyConfig::ActionHold(KeyActionType::CharacterWalk);
        // The length of the vector selects the pace, so the walk key keeps it at the pad's own
        // length, and otherwise it is made 100 times longer.
        pad = KeyConfig::GetCharacterMovePadVector() * (walk ? 1.f : 100.f);
        // On a new map, the camera looks ahead again. A player who has walked backwards through a gate, and still
        // holds the key, would go straight back.
        _hasJustArrived = _hasJustArrived && pad.y < 0;
        // Cleared as soon as the pad no longer points backwards, which includes releasing the key,
        // and not set again for the life of this object.
        if (_hasJustArrived)
            pad = {};
    }
    // A finger has priority over keys. Without one, the vector is overwritten even by zero, which
    // stops the character when the key is released.
    if (!_dragPointerId)
        moveVector = pad;
    // Checked before the request below, so auto-run requested in this frame still starts while a
    // key is held, but ends in the next frame if the key is still down.
    if (character.isAutoRun && moveVector != Vector2{})
        FinishAutoRun(character);
    if (_request.isAutoRun)
        character.isAutoRun = true;
}

void CharacterInput::ControlCharacterSnap() {
    if (!_snap.characterMove)
        return;
    if (!_dragPointerId)
        _snapMoveVec = HasKeyControl() ? KeyConfig::GetCharacterMovePadVector() : Vector2{};
    // Also called with a zero vector, which tells the receiver that the movement has stopped.
    _snap.characterMove(_snapMoveVec);
}

} // namespace game
