/*
 * Puts photos, map actions and tutorials in the place of walking and gives control back
 * afterwards, together with the HUD and VR mode around them. A transition pushes a state and
 * prepares input and HUD; the state's method runs until the scene ends and then pops the state.
 * Meanwhile UpdateBehindScene keeps network and characters going. The scenes share leaderInput,
 * uiField and uiCommon, so what one locks has to be released when it ends. The auto-run tutorial
 * pushes no state and is updated beside the others.
 */
#include "battle/BattleMain.h"
#include "camera/CameraManager.h"
#include "camera/vrui/VRUIManager.h"
#include "character/input/CharacterActionEventDecision.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterRideController.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/graphics/Camera.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/ScreenshotMain.h"
#include "field/housing/HousingManager.h"
#include "field/housing/HousingRoom.h"
#include "field/hud/FieldSideMenus.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/LegacyUIShopBanner.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldMiniMap.h"
#include "field/hud/UIFieldMiniMapNameFrame.h"
#include "field/hud/UIReceiveAssistantInfoMessage.h"
#include "field/info/OtherPlayers.h"
#include "field/map/MapActionPoint.h"
#include "field/tutorial/QuestAutoRunTutorialMain.h"
#include "net/field/NetworkControllerForField.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/widgets/button/LegacyUIIconButton.h"

// Scenes that replace walking temporarily: photos, tutorials and actions on the map, and the HUD around them.

namespace game {

// HUD

void FieldMain::HideFieldUI(bool inputEnabled) {
    fieldContext.uiPopupMessageManager->deleteAll();
    _world->timedDungeon.HideQuestEventPanel();
    // The leader can stay under control while the HUD is hidden. ShowFieldUI turns the input on in
    // either case.
    leaderInput->SetEnabled(inputEnabled);
    uiField->CloseCameraSnapMenu();
    uiField->setSuspend();
    uiCommon->HideButtons();
}

void FieldMain::ShowFieldUI(bool isSideMenu) {
    uiField->show(isSideMenu);
    // An open request takes precedence and is shown anew; otherwise a running match for an
    // assistant gets its message back.
    if (others->requestAssistantState.GetState() == AssistantRequestState::StateId::Request)
        ShowAssistantRequest();
    else if (others->matchingInfo.IsMatching(MatchingType::Assistant))
        uiField->uiFieldAssistantMessage->resume();
    leaderInput->SetEnabled(true);
}

void FieldMain::StartTutorial() {
    SetTutorialControls(false);
    for (const auto menu : {FieldSideMenus::SubMenu, FieldSideMenus::NaviMenu, FieldSideMenus::CourseMenu})
        uiField->uiSideMenus->SetEnabled(menu, false);
    uiCommon->HideButtons();
    uiCommon->screenShotButton->SetActive(false);
    CloseSidePanel();
    fieldContext.uiLogWindowController->Show(false);
    StartLeaderIdle();
}

void FieldMain::RestoreTutorial() {
    CloseSidePanel(); // it was opened for the menu that the tutorial explained
    SetTutorialControls(true);
    fieldContext.uiLogWindowController->Show(true);
    // These buttons are brought up to date by their own methods instead of simply being switched
    // on.
    UpdateVRButtonState();
    UpdateRideStartButtonState();
    UpdateTemporaryRewardBoxButtonState();
}

// Shared by StartTutorial and RestoreTutorial, so that a control added here is both locked and
// unlocked.
void FieldMain::SetTutorialControls(bool enabled) {
    uiField->uiMiniMap->GetNameFrame().getSizeChangeButton().setEnableControl(enabled);
    uiField->uiShopBanner->SetEnableControl(enabled);
    uiField->uiImproveSidePanel->SetEnableControl(enabled);
    uiField->uiSideMenus->SetEnabled(FieldSideMenus::MainMenu, enabled);
}

void FieldMain::SetCharactersVisible(bool visible) {
    // DestroyInternal resets netField, and without it there are no symbols to show or hide.
    if (!netField)
        return;
    if (visible)
        netField->VisibleSymbolForEndCutScene();
    else
        netField->InvisibleSymbolForStartCutScene();
}

// Needs ActivateCharacterForFullScreenMenu as its counterpart when the menu closes. The characters
// stay in the list and are just inactive, together with the action points and the trigger effects.
void FieldMain::RemoveCharacterForFullScreenMenu() {
    _world->actionPointManager.SetActiveAll(false);
    _world->triggerManager.SetEffectVisibleAll(false);
    for (const CharacterPtr& character : _world->characterManager.characters)
        character->SetActive(false);
}

void FieldMain::ActivateCharacterForFullScreenMenu() {
    for (const CharacterPtr& character : _world->characterManager.characters)
        character->SetActive(true);
    _world->actionPointManager.SetActiveAll(true);
    _world->triggerManager.SetEffectVisibleAll(true);
}

// VR

void FieldMain::StartVR() {
    // Applies the type in fieldStereoCameraType. StopVR has the matching call that undoes it, so a
    // new type needs a case in both.
    switch (fieldStereoCameraType) {
        case FieldStereoCameraType::VR2D:
            return CameraManager::ChangeGyroMode(true);
        case FieldStereoCameraType::VR3D:
            return CameraManager::ChangeVRMode(true, true);
        case FieldStereoCameraType::Anaglyph:
            return CameraManager::SetStereo3DType(Stereo3DType::Anaglyph);
        case FieldStereoCameraType::None:
            return;
    }
}

void FieldMain::StopVR() {
    switch (fieldStereoCameraType) {
        case FieldStereoCameraType::VR2D:
            return CameraManager::ChangeGyroMode(false);
        case FieldStereoCameraType::VR3D:
            return CameraManager::ChangeVRMode(false, false);
        case FieldStereoCameraType::Anaglyph:
            return CameraManager::SetStereo3DType(Stereo3DType::None);
        case FieldStereoCameraType::None:
            return;
    }
}

void FieldMain::ChangeVRMode(FieldStereoCameraType type) {
    // StopVR still needs the old type, so the new one is stored after it. From VR2D to VR3D, gyro
    // mode is switched off first and VR mode is switched on second.
    StopVR();
    fieldStereoCameraType = type;
    StartVR();
    UpdateVRButtonText();
}

void FieldMain::UpdateVRButtonText() {
    using No = FieldMsgNo;
    // The enum's value is the index, so the order must follow FieldStereoCameraType, with the text
    // for off at the place of None.
    constexpr std::int32_t names[] = {No::FIELD_MSG_STEREO_CAMERA_OFF, No::FIELD_MSG_STEREO_CAMERA_VR2D,
                                      No::FIELD_MSG_STEREO_CAMERA_VR3D, No::FIELD_MSG_STEREO_CAMERA_ANAGLYPH};
    if (uiCommon && uiCommon->uiVRButton)
        uiCommon->uiVRButton->SetText(fieldContext.messageResource->fieldMessage.GetMessage(
            names[static_cast<std::size_t>(fieldStereoCameraType)]));
}

// Updates the world behind a scene that replaces walking.
void FieldMain::UpdateBehindScene(ModelLoading loading) {
    ReceivePacketNoStateChange();
    UpdateNetwork();
    // After an error the state may be another one, and the rest of this update is dropped. A
    // caller that goes on afterwards has to check _state, as StateActionEvent does.
    if (ChangeStateError())
        return;
    SendStoryProgressUpdate();
    // Running also loads character models; Paused just updates the characters.
    if (loading == ModelLoading::Running)
        UpdateCharacterAndLoad();
    else
        UpdateCharacter();
}

// Photos

void FieldMain::TransitionScreenshotMode(ScreenshotType type) {
    // A second call would push the state twice and replace the photo scene that is running.
    if (_state == FieldState::ScreenshotMode)
        return;
    PushState(FieldState::ScreenshotMode);
    _world->vrUIManager->SetActive(false);
    // StateScreenshotMode unlocks the input and shows the log and common HUD again when a scene of
    // this type ends.
    if (type == ScreenshotType::CameraMan) {
        fieldContext.uiLogWindowController->Show(false);
        _world->timedDungeon.HideQuestEventPanel();
        uiCommon->setSuspendImmediately();
        leaderInput->SetEnabled(false);
        uiField->startFullScreen();
    }
    auto screenshot = std::make_unique<ScreenshotMain>();
    // Started before it goes into sceneList, where StateScreenshotMode expects a scene that is
    // ready to update.
    screenshot->Start(type, *this, fieldContext, *fieldContext.uiCreator);
    sceneList.screenshot.Set(std::move(screenshot));
}

void FieldMain::StateScreenshotMode() {
    sceneList.screenshot->Update();
    if (sceneList.screenshot->IsFinished()) {
        // Read before Take removes the scene from the list, since the cleanup below depends on the
        // type.
        const ScreenshotType type = sceneList.screenshot->GetBootType();
        sceneList.screenshot.Take();
        if (type == ScreenshotType::CameraMan) {
            leaderInput->SetEnabled(true);
            uiField->stopFullScreen();
            uiCommon->resume();
            fieldContext.uiLogWindowController->Show(true);
        }
        // Applies the mode still stored in fieldStereoCameraType.
        StartVR();
        PopState();
    }
    // Also runs in the step that closes the scene, so network and characters don't miss an update.
    UpdateBehindScene(ModelLoading::Paused);
}

void FieldMain::OnSuspendScreenShot() {
    // Done even without a world, so the UI camera is off for the picture in either case. During a
    // battle the rest is left to the battle, and the field's own objects aren't touched.
    CameraManager::GetUICamera().SetEnabled(false);
    if (!_world)
        return;
    if (sceneList.IsBattleRun())
        return sceneList.battle->OnSuspendScreenShot();
    _world->triggerManager.SetEffectVisibleAll(false);
    if (IsBehindActivity())
        return;
    _world->actionPointManager.SetActiveAll(false);
    _world->navigateArrow.SetActive(false);
}

void FieldMain::OnResumeScreenShot() {
    CameraManager::GetUICamera().SetEnabled(true);
    if (!_world)
        return;
    // Makes the same tests in the same order as OnSuspendScreenShot, so that it shows just what
    // was hidden there.
    if (sceneList.IsBattleRun())
        return sceneList.battle->OnResumeScreenShot();
    _world->triggerManager.SetEffectVisibleAll(true);
    if (IsBehindActivity())
        return;
    _world->actionPointManager.SetActiveAll(true);
    _world->navigateArrow.SetActive(true);
}

// Fishing and mining show and hide the action points and the navigation arrow themselves.
bool FieldMain::IsBehindActivity() const {
    // While a photo is taken, the screenshot state is the current one, and the activity is found
    // in the state before it.
    const FieldState behind = GetPrevStatePeek();
    return behind == FieldState::Fishing || behind == FieldState::Mining;
}

void FieldMain::OnShowCameraSnapMenu() {
    // Auto battle is held until OnCloseCameraSnapMenu resumes it, so the two calls belong
    // together.
    PauseAutoBattle();
    uiField->startFullScreen();
    uiCommon->HideButtons();
}

bool FieldMain::IsHousingRoom() const { return housingManager->IsActive(); }

void FieldMain::OnCloseCameraSnapMenu() {
    uiField->stopFullScreen();
    ResumeAutoBattle();
}

// Actions on the map, such as sitting down on a bench

void FieldMain::TransitionActionEvent(std::int32_t actionPointId, const MapActionEventData& data) {
    // One action can follow another without leaving the state. Input and state are then already
    // set, and a second push would need a second PopState.
    if (_state != FieldState::ActionEvent) {
        leaderInput->SetInputType(CharacterInputType::Action);
        PushState(FieldState::ActionEvent);
        if (housingManager->IsActive())
            housingManager->GetHousingData().roomController->OnChangeEdit(); // hides walls in front of the camera
    }
    // Others get the id of the action, or 0 to end one they were told of. A notified action 7
    // followed by one that isn't notified sends 7 and then 0; two in a row without notification
    // send nothing.
    if (data.notifyOtherUser)
        SendActionEventCommand(actionPointId);
    else if (_actionEventNotified)
        SendActionEventCommand(0);
    _actionEventNotified = data.notifyOtherUser;
    // Suspended, not ended: StateActionEvent begins it again on the way out.
    if (_world->navigateManager.IsNavigate())
        _world->navigateManager.SuspendNavigate();
    _uiFieldControlEnabled = false;
}

// The action becomes the character's priority process, which is where EndActionEvent looks for it.
// Its callback captures this, so it must not be called once FieldMain is gone.
void FieldMain::SetCharacterActionEvent(const CharacterPtr& character, const MapActionEventData& data,
                                        const std::shared_ptr<MapActionPoint>& actionPoint) {
    // StopHunting also returns control of the leader to the player.
    character->SetPriorityProcess(std::make_shared<CharacterActionEventDecision>(
        *character, data, actionPoint,
        CharacterActionEventDecision::Services{*leaderInput, _world->navigateManager, emotionController,
                                               [this] { StopHunting(); }}));
}

// Asks the action to end its loop and returns at once; StateActionEvent then waits for
// isActionEvent to become false. A missing partner, or a character with another priority process,
// is left alone.
void FieldMain::EndActionEvent(const CharacterPtr& character) {
    if (!character)
        return;
    if (auto* action = dynamic_cast<CharacterActionEventDecision*>(character->GetPriorityProcess().get()))
        action->SetForceLoopEnd(true);
}

// Called however the action ends, so that the player always regains control.
void FieldMain::LeaveActionEvent() {
    // An input type of Snap is kept, as it doesn't belong to the action; other types go back to
    // normal field control.
    if (!leaderInput->IsInputType(CharacterInputType::Snap))
        leaderInput->SetInputType(CharacterInputType::Field);
    _uiFieldControlEnabled = true;
    uiCommon->finishActionButton->SetActive(false);
}

void FieldMain::StateActionEvent() {
    UpdateBehindScene();
    // UpdateBehindScene can change the state, and then the action must not be carried on here.
    if (_state != FieldState::ActionEvent)
        return;
    _world->navigateArrow.Update();
    if (housingManager->IsActive())
        housingManager->GetHousingData().roomController->Update(CameraManager::GetCameraPosition());
    if (UpdateScreenShot())
        return;
    UpdateStartChatInput();
    const CharacterPtr partner = _world->characterManager.GetFollowingCharacter();
    LegacyUIRawImageButton& button = *uiCommon->finishActionButton;
    // Set in each step, so the button comes back by itself when the snap camera is left.
    button.SetActive(!CameraManager::IsSnapCamera());
    const bool isPushed = button.GetPushedFlag();
    if (isPushed)
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Being called away has the same effect as the button, but without the sound. Both characters
    // are asked to end, and the check below keeps the state until neither is in its action, which
    // can take several steps.
    if (isPushed || IsCalledAway()) {
        EndActionEvent(leaderCharacter);
        EndActionEvent(partner);
    }
    if (leaderCharacter->isActionEvent || (partner && partner->isActionEvent))
        return;
    PopState();
    uiCommon->screenShotButton->SetActive(false); // shown again when walking starts
    if (_world->navigateManager.IsNavigate())
        _world->navigateManager.BeginNavigate();
    CheckAutoButtonView();
    if (housingManager->IsActive())
        housingManager->GetHousingData().roomController->OnChangeWalkThrough();
    // Tells others of the end only if they were told of the action, and clears the flag so that
    // the 0 isn't sent twice.
    if (std::exchange(_actionEventNotified, false))
        SendActionEventCommand(0);
}

// Shows the pending login bonuses, or the given card without rewards if there are none.
void FieldMain::TransitionLoginBonusTutorialMode(std::int32_t cardId) {
    // Taking the list out keeps the same bonuses from being shown again. If it was empty, one
    // entry is made up from cardId with a day count of 1.
    std::vector<LoginBonusParameter> items = std::exchange(loginBonusItems, {});
    if (items.empty()) {
        items.emplace_back().CardID = cardId;
        items.back().Contents.DaysCount = 1;
    }
    sceneDirector.TransitionLoginBonusMode(items);
}

// This tutorial runs in parallel to all states; a new one replaces the previous one.
void FieldMain::TransitionQuestAutoRunTutorialMode(std::int32_t questId) {
    // Ended first, as the assignment alone would build the new tutorial while the old one still
    // exists.
    EndQuestAutoRunTutorialMode();
    questAutoRunTutorial = std::make_unique<QuestAutoRunTutorialMain>(*this, questId);
}
void FieldMain::EndQuestAutoRunTutorialMode() { questAutoRunTutorial.reset(); }

void FieldMain::UpdateQuestAutoRunTutorial() {
    // Held back while walking is being set up and during cutscenes; the tutorial is kept and goes
    // on afterwards.
    if (!questAutoRunTutorial || _state == FieldState::WalkStart || _state == FieldState::CutsceneMode)
        return;
    questAutoRunTutorial->Update();
    // Freed here, after its Update has returned, so it isn't destroyed while its own code is
    // running.
    if (questAutoRunTutorial->IsFinished())
        EndQuestAutoRunTutorialMode();
}

} // namespace game
