/*
 * Runs photo mode by joining the toolbar, the leader's input, the snap camera and the
 * photographer. Menu handlers are bound once in the constructor, while input handlers are bound at
 * each opening. The toolbar's selected button acts as the mode: the drag, double-tap and move
 * handlers read it to decide whether to turn, raise or roll the camera, or to walk the
 * photographer. Opening suspends navigation and takes over the input type and the camera; closing
 * gives them back, and both begin with the menu, whose return value guards against doing the work
 * twice.
 */
#include "field/hud/snap/CameraSnapControl.h"

#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "camera/activity/CameraSnap.h"
#include "character/input/CharacterInput.h"
#include "character/navigate/NavigateManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "field/MapManager.h"
#include "field/ScreenshotMain.h"
#include "field/hud/snap/CameraSnapField.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIManager.h"

#include <algorithm>
#include <cmath>

namespace game {

using engine::Vector2;
using engine::Vector3;
using SnapButton = UICameraSnapMenu::ButtonType;
using SnapFilter = UICameraSnapMenu::FilterType;

namespace {

constexpr float moveRadius = 15;                  // maximum distance of the focus from its initial position
constexpr float minOffset = 0.15f, maxOffset = 6; // height of the camera and of its target above the ground

void PlayOk() { SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK); }

// A vertical drag raises the camera; a horizontal one rolls it.
void RaiseOrLean(CameraSnap& camera, Vector2 delta) {
    // The larger axis wins, so a drag of (3, -1) only rolls, by 3. An exact tie, including no
    // movement, does nothing.
    if (std::abs(delta.x) > std::abs(delta.y))
        return camera.SetRoll(camera.GetRoll() + delta.x);
    if (std::abs(delta.x) == std::abs(delta.y))
        return;
    const float change = GlobalData::saveData->configData.IsCameraReversalYAxis() ? -delta.y : delta.y;
    // Camera and target rise by the same amount, which keeps the viewing angle until one of them
    // reaches a limit. From heights 5.8 and 5, a change of 0.5 gives 6 and 5.5, so the view tilts
    // slightly.
    const auto raise = [change](Vector3 offsets) {
        return Vector3{offsets.x, std::clamp(offsets.y + change, minOffset, maxOffset), offsets.z};
    };
    camera.SetPositionOffsets(raise(camera.GetPositionOffsets()));
    camera.SetFocusOffsets(raise(camera.GetFocusOffsets()));
}

} // namespace

CameraSnapControl::CameraSnapControl(UICanvas& canvas, const LegacyUICreator& uiCreator, CameraSnapField& field,
                                     CharacterManager& characterManager, CharacterInput& leaderInput,
                                     NavigateManager& navigateManager)
    : _field(field),
      _uiCreator(uiCreator),
      _characterManager(characterManager),
      _leaderInput(leaderInput),
      _navigateManager(navigateManager),
      _menu(canvas, uiCreator) {
    BindMenu();
}

// The input handlers capture this object and the input outlives it, so they must be cleared here.
void CameraSnapControl::Destroy() {
    _leaderInput.ClearSnapInputEvent();
    _snapControlAreaView.Delete();
    _menu.Destroy();
}

// The Filter button is left out because the menu binds it itself; setting an event for it here
// would replace the one that cycles the filters.
void CameraSnapControl::BindMenu() {
    _menu.SetOnButtonEvent(SnapButton::End, [this] { CloseCameraSnapMenu(); });
    _menu.SetOnButtonEvent(SnapButton::Move, [this] { SelectDragMode(SnapButton::Move); });
    _menu.SetOnButtonEvent(SnapButton::Rotation, [this] { SelectDragMode(SnapButton::Rotation); });
    _menu.SetOnButtonEvent(SnapButton::Reset, [this] { ResetCameraSnapMenu(); });
    _menu.SetOnButtonEvent(SnapButton::Visible, [this] { OnVisibleCameraSnapMenu(); });

    _menu.SetOnFilterEvent(SnapFilter::None, [this](bool enabled) { OnFilterNone(enabled); });
    // The sound plays only on enabling, so switching an effect off, as closing the menu does for
    // all filters, is silent. The inner handler copies the member pointer because it outlives this
    // function.
    const auto bindEffect = [this](SnapFilter type, void (MultiCameraPostEffectLayer::*enable)(bool)) {
        _menu.SetOnFilterEvent(type, [enable](bool enabled) {
            if (enabled)
                PlayOk();
            (MapManager::GetInstance().postEffectLayer.*enable)(enabled);
        });
    };
    bindEffect(SnapFilter::Monochrome, &MultiCameraPostEffectLayer::SetMonochromeEnabled);
    bindEffect(SnapFilter::Sepia, &MultiCameraPostEffectLayer::SetSepiaEnabled);
}

void CameraSnapControl::BindInput() {
    _leaderInput.SetSnapInputCameraDragEvent([this](Vector2 delta) { OnSnapInputCameraDragEvent(delta); });
    _leaderInput.SetSnapInputCameraPinchEvent([](float delta) {
        CameraSnap& camera = CameraManager::GetCameraSnap();
        // Spreading the fingers by a delta of 50 brings the camera 0.5 closer.
        camera.SetFollowingDistance(camera.GetFollowingDistance() - delta * 0.01f);
    });
    _leaderInput.SetSnapInputCameraDoubleTapEvent([this] { OnSnapInputCameraDoubleTapEvent(); });
    _leaderInput.SetSnapInputCharacterDoubleTapEvent([this] { OnSnapInputCameraDoubleTapEvent(); });
    _leaderInput.SetSnapInputCharacterMoveEvent([this](Vector2 delta) { OnSnapInputCharacterMoveEvent(delta); });
}

bool CameraSnapControl::ShowCameraSnapMenu() {
    const std::shared_ptr<Character> leader = _characterManager.GetLeaderCharacter();
    // The leader is checked first because a successful Show already opens the menu, which would
    // then stay open without a photographer.
    if (Character::IsNullOrDestroy(leader) || !_menu.Show())
        return false;
    _leaderInput.SetInputType(CharacterInputType::Snap); // discards earlier input
    _listener.Open();
    BindInput();
    _leaderInput.StopAutoRun(*leader);
    if (_navigateManager.IsNavigate())
        _navigateManager.SuspendNavigate();
    _field.OnShowCameraSnapMenu();
    // The photographer must exist before SetUpCamera, which takes its character and head offset as
    // the camera's focus.
    _snapman.Create(_characterManager, *leader);
    _snapControlAreaView.Create(UICanvasManager::getInstance(), _uiCreator);
    CameraManager::SetSnapCamera(true);
    CameraManager::rollEnabled = true;
    SetUpCamera(CameraManager::GetCameraSnap());
    return true;
}

// In a housing room the photographer uses the capsule cast and the camera's wall and ground hits
// are off; elsewhere it is the other way round.
void CameraSnapControl::SetUpCamera(CameraSnap& camera) {
    const bool isHousing = _field.IsHousingRoom();
    _snapman.GetCharacter()->SetUseCapsuleCast(isHousing);
    camera.SetWallHitMode(!isHousing);
    camera.SetGroundHitMode(!isHousing);
    camera.SetMoveLimitMode(true);
    camera.SetMoveLimitBasePoint();
    camera.SetMoveLimitRadius(moveRadius);
    FocusOnSnapman(camera);
}

void CameraSnapControl::FocusOnSnapman(CameraSnap& camera) {
    camera.SetFocus(_snapman.GetCharacter(), _snapman.GetHeadOffset());
    camera.SetPositionOffsets(_snapman.GetHeadOffset());
}

void CameraSnapControl::CloseCameraSnapMenu() {
    // Does nothing when photo mode is closed, so Update can call this on every frame in which a
    // popup has control.
    if (!_menu.Close())
        return;
    _listener.Close();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    // The Visible button may have hidden the partner, who must not stay hidden in the field.
    SetPartnerVisible(true);
    const std::shared_ptr<Character> leader = _characterManager.GetLeaderCharacter();
    // The leader may have vanished since opening; input then returns to the field type.
    const bool isActing = !Character::IsNullOrDestroy(leader) && leader->isActionEvent;
    _leaderInput.SetInputType(isActing ? CharacterInputType::Action : CharacterInputType::Field);
    if (_navigateManager.IsNavigate() && !isActing) // otherwise, the navigation restarts when the action ends
        _navigateManager.BeginNavigate();
    CameraManager::CameraToNormal();
    CameraManager::rollEnabled = false;
    _snapman.Destroy(_characterManager);
    _snapControlAreaView.Delete();
    _field.OnCloseCameraSnapMenu();
}

void CameraSnapControl::ResetCameraSnapMenu() {
    PlayOk();
    CameraSnap& camera = CameraManager::GetCameraSnap();
    camera.Reset();
    _snapman.Reset();
    FocusOnSnapman(camera);
}

void CameraSnapControl::Update() {
    if (UIGlobal::uiManager->isExclusiveControl()) {
        CloseCameraSnapMenu();
    } else {
        _menu.Update();
        // Tested after the menu's update, because the End button may just have closed photo mode
        // and destroyed the photographer.
        if (_snapman.GetCharacter())
            UpdateKeys();
    }
    if (_snapman.needRespawn()) {
        _snapman.Reset();
        CameraSnap& camera = CameraManager::GetCameraSnap();
        // Unlike a full reset, a respawn passes the current focus offsets back, so the height
        // chosen by the player survives.
        camera.SetFocus(_snapman.GetCharacter(), camera.GetFocusOffsets());
    }
}

void CameraSnapControl::UpdateKeys() {
    // At most one action runs per frame: the screenshot comes before cancel, and cancel before
    // reset.
    if (KeyConfig::ActionDownForCameraSnapMenuDecide())
        _field.TransitionScreenshotMode(ScreenshotType::Default);
    else if (KeyConfig::CancelDown(_listener))
        CloseCameraSnapMenu();
    else if (KeyConfig::ActionDownForCameraSnapMenuReset())
        ResetCameraSnapMenu();
}

void CameraSnapControl::SelectDragMode(SnapButton type) {
    PlayOk();
    _menu.SetSelectedButton(true, type);
}

void CameraSnapControl::OnVisibleCameraSnapMenu() {
    PlayOk();
    // Selected means that the partner is hidden. The first press selects the button and hides the
    // partner; the next undoes both.
    const bool wasHidden = _menu.IsSelectedButton(SnapButton::Visible);
    _menu.SetSelectedButton(!wasHidden, SnapButton::Visible);
    SetPartnerVisible(wasHidden);
}

void CameraSnapControl::OnFilterNone(bool enabled) {
    // The menu also reports false when it leaves this filter. Acting on that would deselect the
    // Filter button just as the first effect is switched on.
    if (!enabled)
        return;
    PlayOk();
    _menu.SetSelectedButton(false, SnapButton::Filter);
}

void CameraSnapControl::SetPartnerVisible(bool visible) {
    const std::shared_ptr<Character> partner = _characterManager.GetPartner();
    if (!Character::IsNullOrDestroy(partner))
        partner->SetVisible(visible);
}

void CameraSnapControl::OnSnapInputCameraDragEvent(Vector2 delta) {
    CameraSnap& camera = CameraManager::GetCameraSnap();
    // Here delta goes unused: the leader's input works out the turn from the camera's current
    // angles.
    if (_menu.IsSelectedButton(SnapButton::Move)) {
        Vector3 angles = camera.GetEulerAngleVec3();
        angles.x = CameraTouch::GetSignedPitch(angles.x);
        camera.AddEulerAngle(_leaderInput.GetSnapInputControlCamera(angles));
    } else if (_menu.IsSelectedButton(SnapButton::Rotation)) {
        RaiseOrLean(camera, delta);
    }
}

void CameraSnapControl::OnSnapInputCameraDoubleTapEvent() {
    if (_menu.IsSelectedButton(SnapButton::Rotation))
        CameraManager::GetCameraSnap().SetRoll(0);
}

void CameraSnapControl::OnSnapInputCharacterMoveEvent(Vector2 delta) {
    CameraSnap& camera = CameraManager::GetCameraSnap();
    // The input's y becomes z before the camera's rotation is applied, so (0, 1) moves the
    // photographer the way the camera faces.
    if (_menu.IsSelectedButton(SnapButton::Move))
        _snapman.Move(camera.GetEulerAngle() * Vector3{delta.x, 0, delta.y});
    else if (_menu.IsSelectedButton(SnapButton::Rotation))
        RaiseOrLean(camera, delta * 0.001f);
}

} // namespace game
