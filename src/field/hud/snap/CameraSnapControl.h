#pragma once

#include "camera/activity/CameraSnapControlAreaView.h"
#include "camera/activity/CameraSnapman.h"
#include "field/hud/snap/UICameraSnapMenu.h"
#include "platform/input/PressListener.h"

namespace game {

class CameraSnap;
class CameraSnapField;
class CharacterInput;
class NavigateManager;

// Photo mode: the player moves an invisible photographer, rotates the camera, and takes screenshots. Owned by the
// field's HUD.
//
//   if (_cameraSnap.ShowCameraSnapMenu())
//       SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
//   ...
//   _cameraSnap.Update(); // once a frame
class CameraSnapControl {
public:
    // All arguments must outlive this object.
    CameraSnapControl(UICanvas& canvas, const LegacyUICreator& uiCreator, CameraSnapField& field,
                      CharacterManager& characterManager, CharacterInput& leaderInput,
                      NavigateManager& navigateManager);
    CameraSnapControl(const CameraSnapControl&) = delete;
    void Destroy();

    bool ShowCameraSnapMenu(); // false if photo mode is already open, or without a character
    void CloseCameraSnapMenu();
    void ResetCameraSnapMenu(); // resets camera and photographer to their initial positions
    void Update();              // closes photo mode when a popup opens
    void LocateObjects() { _menu.LocateObjects(); }

private:
    void BindMenu();
    void BindInput();
    void SetUpCamera(CameraSnap& camera);
    void FocusOnSnapman(CameraSnap& camera);
    void UpdateKeys();

    void SelectDragMode(UICameraSnapMenu::ButtonType type);
    void OnVisibleCameraSnapMenu();
    void OnFilterNone(bool enabled);
    void SetPartnerVisible(bool visible);

    void OnSnapInputCameraDragEvent(engine::Vector2 delta);
    void OnSnapInputCameraDoubleTapEvent();
    void OnSnapInputCharacterMoveEvent(engine::Vector2 delta);

    CameraSnapField& _field;
    const LegacyUICreator& _uiCreator;
    CharacterManager& _characterManager;
    CharacterInput& _leaderInput;
    NavigateManager& _navigateManager;
    UICameraSnapMenu _menu;
    PressListener _listener{PressListener::Kind::Back}; // receives the back key while photo mode is open
    CameraSnapman _snapman;                             // exists while photo mode is open
    CameraSnapControlAreaView _snapControlAreaView;     // initially hidden
};

} // namespace game
