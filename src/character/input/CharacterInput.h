#pragma once

#include "character/input/CameraTouch.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>

namespace engine {
struct PointerEvent;
}

namespace game {

class CameraField;
class CameraOrbit;
class Character;
class CharacterManager;
class ConfigData;
class NavigateManager;
class UIFieldControlStick;

// The mode that user input controls. Snap is photo mode, and Action an action at a position on the map, such as sitting
// on a bench.
enum class CharacterInputType { None = 0, Field = 1, Battle = 2, Action = 3, Snap = 4, Mining = 5 };

// Flags for disabled controls.
namespace CharacterInputFlag {
constexpr std::uint32_t None = 0, MoveDisabled = 1, CameraDisabled = 2;
}

// Converts touches on the field, keyboard and gamepad input into movement of the player's character and of the camera.
// One part of the screen controls the camera, the other one the character, as defined in the player's settings.
//
// The code that moves the character calls Execute once a frame, reads `moveVector`, and then calls ResetCameraStick,
// because camera requests last one frame.
class CharacterInput {
public:
    using CallBack = std::function<void()>;
    using SnapInputCameraDragEventDelegate = std::function<void(engine::Vector2)>; // in units of half the screen size
    using SnapInputCameraPinchEventDelegate = std::function<void(float)>;
    using SnapInputCharacterMoveEventDelegate = std::function<void(engine::Vector2)>;

    explicit CharacterInput(ConfigData& config) : _config(config), _cameraTouch(config) {}

    void Init(); // resets all input, and enables the controls of the field
    void ResetAll();
    void SetInputType(CharacterInputType type);
    bool IsInputType(CharacterInputType type) const { return _inputType == type; }
    void SetEnabled(bool enable);
    bool IsEnabled() const { return _enabled; }

    void Execute(Character& character);
    void ResetCameraStick();
    bool IsAutoRun() const { return _request.isAutoRun; } // auto-run starts in this frame
    bool IsCameraReset() const { return _request.isCameraReset && !_isCameraXAngleReset; } // reset starts in this frame
    bool IsMoveCamera() const { return _cameraTouch.GetState() != CameraTouch::CameraStateId::None; }

    // Called by the panel behind all menus of the field. Drags and clicks are ignored while input is disabled.
    void OnPointerEnter() { _isPointerEnter = true; }
    void OnPointerExit() { _isPointerEnter = false; }
    void OnDrag(const engine::PointerEvent& event);
    void OnEndDrag(const engine::PointerEvent& event);
    void OnPointerClick(const engine::PointerEvent& event);

    // Makes the character run in the direction of the camera.
    void AutoRun();
    void OnPushedAutoRunButton() { AutoRun(); }
    void StopAutoRun(Character& character);

    void CameraReset(bool xAngle);
    void CameraLookUp() { _request.isCameraLookUp = true; }
    void CameraLookDown() { _request.isCameraLookDown = true; }
    void CameraFreeBegin() { _request.isCameraFreeBegin = true; }
    void CameraFree(engine::Vector3 angles); // relative to the angles at the last CameraFreeBegin
    void CameraTrace(float yaw);             // rotates the camera by this angle
    // Sets the start angles of the next camera rotation.
    void SetCameraTouchEulerAngle(engine::Vector3 angles) { _cameraTouchEulerAngle = angles; }

    void SetSnapInputCameraDragEvent(SnapInputCameraDragEventDelegate event) { _snap.cameraDrag = std::move(event); }
    void SetSnapInputCameraPinchEvent(SnapInputCameraPinchEventDelegate event) { _snap.cameraPinch = std::move(event); }
    void SetSnapInputCameraDoubleTapEvent(CallBack event) { _snap.cameraDoubleTap = std::move(event); }
    void SetSnapInputCharacterMoveEvent(SnapInputCharacterMoveEventDelegate event) {
        _snap.characterMove = std::move(event);
    }
    void SetSnapInputCharacterDoubleTapEvent(CallBack event) { _snap.characterDoubleTap = std::move(event); }
    void ClearSnapInputEvent() { _snap = {}; }
    // Returns by how much the finger rotates a photo camera, whose current angles are `euler`, in this frame.
    engine::Vector3 GetSnapInputControlCamera(engine::Vector3 euler);

    std::shared_ptr<UIFieldControlStick> uiControlStick; // shown under the finger that moves the character; may be null
    std::uint32_t flags = CharacterInputFlag::None;
    engine::Vector2 moveVector; // relative to the camera; long vectors make the character run
    CallBack OnStartAutoRun, OnFinishAutoRun, OnClickFieldCallBack;
    CallBack OnMove;                           // called in each frame in which the player moves the character
    std::function<bool()> IsKeyControlEnabled; // whether keys move the character instead of typing; if not set: always
    std::function<bool()> IsBattleRun;         // whether a battle prevents movement; if not set: never
    // The navigation that the camera follows. May be null.
    const NavigateManager* navigateManager = nullptr;
    const CharacterManager* characterManager = nullptr;

private:
    struct CameraMoveRange {
        bool split; // whether the areas for camera and character are one above the other
        float upRange, downRange, centerLine;
    };
    CameraMoveRange CalcCameraMoveRange() const;
    bool IsInvertCameraArea(const engine::PointerEvent& event) const; // whether the press controls the camera
    bool IsMoveDrag(const engine::PointerEvent& event);
    void UpdateCameraTouchInfo(const engine::PointerEvent& event);
    static engine::Vector2 GetPanelDrag(const engine::PointerEvent& event);
    void DragCharacter(const engine::PointerEvent& event);
    void CheckAutoRunFlick(const engine::PointerEvent& event);
    void OnDoubleTap(const engine::PointerEvent& event);
    void OnDoubleTapField(const engine::PointerEvent& event);
    void OnDoubleTapBattle(const engine::PointerEvent& event);
    void FinishAutoRun(Character& character);
    void HideControlStick();

    bool HasKeyControl() const { return !IsKeyControlEnabled || IsKeyControlEnabled(); }
    void ControlCharacterField(Character& character);
    void ControlCharacterSnap();

    void ControlCameraField(const Character& character);
    void ControlCameraBattle();
    void ControlCameraAround(CameraOrbit& camera);
    void ControlCameraSnap();
    void ZoomField(CameraField& camera, float delta);
    void TurnByDrag(CameraOrbit& camera);
    bool TurnByKeys(CameraOrbit& camera); // returns false if no key is held
    bool FollowNavigation(CameraOrbit& camera, const Character& character) const;
    void TraceMove();
    void ApplyCameraRequests(CameraOrbit& camera);
    float GetMouseZoom() const;

    // Requests that last one frame.
    struct Request {
        bool isAutoRun = false;
        bool isCameraReset = false, isCameraLookUp = false, isCameraLookDown = false;
        bool isCameraTrace = false, isCameraFreeBegin = false, isCameraFree = false;
    };
    struct SnapInput {
        SnapInputCameraDragEventDelegate cameraDrag;
        SnapInputCameraPinchEventDelegate cameraPinch;
        CallBack cameraDoubleTap;
        SnapInputCharacterMoveEventDelegate characterMove;
        CallBack characterDoubleTap;
    };

    ConfigData& _config;
    CharacterInputType _inputType = CharacterInputType::None;
    bool _enabled = false;
    Request _request;
    bool _isPointerEnter = false;
    std::optional<std::int32_t> _dragPointerId; // the finger that moves the character
    engine::Vector3 _movePlayerTouchVec;        // the finger's drag, as a direction on the ground
    double _lastTapTime = -1;                   // as engine::PointerEvent::time
    std::optional<double> _autoRunBeginTime;    // time of a first flick, which waits for a second one

    bool _hasJustArrived = true; // on the map, with a key for walking backwards still held

    CameraTouch _cameraTouch;
    bool _isCameraXAngleReset = false;
    engine::Vector3 _cameraTouchEulerAngle, _cameraMoveEulerAngle; // at the start of a rotation, and the change since
    SnapInput _snap;
    engine::Vector2 _snapMoveVec;
    std::optional<engine::Vector3> _snapInputDragBeginEuler;
};

} // namespace game
