/*
 * Turns gestures and held keys into camera movement. The recognizer's callbacks apply zoom
 * directly but hand taps and drags to the owner, who passes a drag back to ControlCamera if it is
 * meant for the camera. Keys and pads are polled in UpdateModelGesture instead. _enableControl
 * only mutes the reactions, while SetEnableHousingGesture switches the touch area and the
 * recognizer themselves.
 */
#include "menus/housing/edit/LegacyUIHousingGesture.h"

#include "camera/CameraManager.h"
#include "camera/activity/CameraHousingEdit.h"
#include "character/input/CameraArea.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/rules/housing/HousingEditTypes.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"

namespace game {
namespace {

using engine::Vector3;

// Camera movement per pixel of a drag, or per step of the mouse wheel.
constexpr float touchRotateSensitivity = 0.1f, touchTranslateSensitivity = 0.01f, touchZoomSensitivity = 0.01f,
                mouseZoomSensitivity = 5;
// Camera movement per frame while a key is held.
constexpr float keyTranslate = 0.1f, keyZoom = 0.3f;

Vector3 GetRight() { return CameraManager::GetCameraRotation() * Vector3::Right(); }
// Dropping y keeps a pan level however far the camera is tilted. The view must not be exactly
// vertical, as no direction would be left to normalize.
Vector3 GetFlatForward() {
    const Vector3 forward = CameraManager::GetCameraForward();
    return engine::Normalize(Vector3{forward.x, 0, forward.z});
}

// Returns the directions right and up within the grid's plane, as seen by the camera.
std::pair<Vector3, Vector3> GetPlaneAxes(HousingEditGridType gridType) {
    const Vector3 right = GetRight();
    if (gridType == HousingEditGridType::Y)
        return {right, GetFlatForward()};
    // A Z grid keeps the x and y parts of the camera's right, an X grid the y and z parts. For
    // example, (0.6, 0, -0.8) becomes (1, 0, 0) for Z and (0, 0, -1) for X.
    const bool isAcrossZ = gridType == HousingEditGridType::Z;
    return {engine::Normalize(isAcrossZ ? Vector3{right.x, right.y, 0} : Vector3{0, right.y, right.z}), Vector3::Up()};
}

} // namespace

// _recognizer must be declared before _dragArea, whose creation uses it. The callbacks hold this,
// so the object must stay at its address.
LegacyUIHousingGesture::LegacyUIHousingGesture(CameraHousingEdit& camera, const SaveData& saveData,
                                               const LegacyUICreator& uiCreator)
    : _camera(camera),
      _saveData(saveData),
      _dragArea(uiCreator.CreateGestureView(
          UICanvasManager::getCanvas(UICanvasList::UICANVAS_MOVE_STICK).getTransform(), _recognizer)) {
    _recognizer.tap = [this](LegacyUIGestureRecognizer&, LegacyUITapEvent event) {
        // The owner may leave the callback unset, and calling an empty std::function throws.
        if (_enableControl && tapCallBack)
            tapCallBack(event);
    };
    _recognizer.drag = [this](LegacyUIGestureRecognizer&, LegacyUIDragEvent event) {
        if (_enableControl && dragCallBack)
            dragCallBack(event);
    };
    _recognizer.manipulatorUpdate = [this](LegacyUIGestureRecognizer&, const LegacyUIManipulatorEvent& event) {
        if (_enableControl)
            _camera.MoveDistanceTarget(event.delta.distance * touchZoomSensitivity);
    };
    _recognizer.mouseManipulatorUpdate = [this](LegacyUIGestureRecognizer&, const LegacyUIManipulatorEvent& event) {
        if (_enableControl)
            _camera.MoveDistanceTarget(event.delta.distance * mouseZoomSensitivity);
    };
    SetEnableHousingGesture(true);
}

void LegacyUIHousingGesture::Destroy() {
    if (_dragArea)
        _dragArea->GetObject().DestroyImmediate();
}

void LegacyUIHousingGesture::SetEnableHousingGesture(bool enabled) {
    _dragArea->SetUserInteractionEnabled(enabled);
    _recognizer.SetEnabled(enabled);
}

void LegacyUIHousingGesture::UpdateModelGesture() {
    // Checking the recognizer here means that disabling the housing gesture stops the keys too.
    if (_enableControl && _recognizer.IsEnabled())
        ControlCameraKey();
}

void LegacyUIHousingGesture::ControlCamera(const LegacyUIDragEvent& event, HousingEditGridType gridType) {
    const engine::Vector2 delta = event.delta;
    if (CameraArea::Contains(event.pressPostion, _saveData.configData)) {
        // The axes are swapped because a horizontal drag turns around y and a vertical one around
        // x: a delta of (20, 10) gives (-1, 2, 0).
        _camera.AddCameraPosition(Vector3{-delta.y, delta.x, 0} * touchRotateSensitivity);
        return;
    }
    const auto [right, up] = GetPlaneAxes(gridType);
    // The minus sign moves the focus against the drag, so the room follows the finger: a delta of
    // (100, 0) moves it by 1 to the left.
    _camera.AddCameraFocusPosition((right * delta.x + up * delta.y) * -touchTranslateSensitivity);
}

// The amounts are per call and not scaled by elapsed time, so a second call in the same frame
// would double the speed.
void LegacyUIHousingGesture::ControlCameraKey() {
    const ConfigData& config = _saveData.configData;
    const engine::Vector2 move = KeyConfig::GetCharacterMovePadVector();
    // Unlike a drag, this ignores the grid type and uses the level forward direction.
    if (move.x != 0 || move.y != 0)
        _camera.AddCameraFocusPosition((GetFlatForward() * move.y + GetRight() * move.x) * keyTranslate);
    // A setting of 90 leaves the pad vector unchanged, and 180 doubles it.
    Vector3 turn = KeyConfig::GetCameraMovePadVector() * (config.GetCameraRotationAngle() / 90);
    if (config.IsCameraReversalYAxis()) // the setting for the y axis applies to looking up and down
        turn.x = -turn.x;
    if (config.IsCameraReversalXAxis())
        turn.y = -turn.y;
    if (turn.x != 0 || turn.y != 0)
        _camera.AddCameraPosition(turn);
    if (const std::int32_t zoom = KeyConfig::GetCameraZoomAxisInt(); zoom != 0)
        _camera.MoveDistanceTarget(static_cast<float>(zoom) * keyZoom);
}

} // namespace game
