/*
 * Runs the scenes open on top of the field as modes keyed by FieldState. Push enters the state,
 * prepares the screen and records the mode. Update then drives the current state's scene until its
 * slot stops running, the server stays silent too long or the tutorial around it is given up.
 * Finish takes the scene out of its slot, restores the screen, pops the state and only then calls
 * the mode's callback, which may open the next mode. The start and stop functions for full-screen
 * and simple menus come in pairs, chosen by the same flag when a mode opens and closes.
 */
#include "field/director/FieldSceneDirector.h"

#include "camera/CameraManager.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "character/input/CharacterInput.h"
#include "character/navigate/NavigateManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "character/runtime/CharacterRideController.h"
#include "core/command/ICommand.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldAlert.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/PartnerTalks.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/quest/TimedDungeon.h"
#include "field/script/ActorScriptPlayer.h"
#include "field/script/MapScriptPlayer.h"
#include "field/tutorial/TutorialExit.h"
#include "net/PeerConnection.h"
#include "net/field/NetworkControllerForField.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <memory>
#include <string_view>
#include <utility>

namespace game {
namespace {

void SetBloomEnabled(const FieldContext& context, bool enabled) {
    PostEffectLayerUtil::SetBloomEnabled(context.mapManager->postEffectLayer, enabled, context.saveData->configData,
                                         context.mapManager->settings.Get());
}

// Returns whether the open menu has waited too long for the game server. Each response restarts the timeout.
bool HasTimedOut(const FieldMain& field) {
    // Both times must exceed the limit. If the icon has waited 40 seconds but a response came 3
    // seconds ago, the minimum is 3, so only 3 is compared with the limit.
    return std::min(field.fieldContext.connectingIcon->GetWaitingTime(), field.netField->GetSecondsSinceResponse()) >
           PeerConnection::ResponseTimeout;
}

// Shows an alert on top of any state, until the player closes it.
class AlertCommand final : public ICommand {
public:
    // The alert appears as soon as the command is constructed, not at its first Update.
    AlertCommand(FieldMain& field, std::string_view text) { _alert.Show(field, "", text); }
    void Update() override {
        if (_alert.IsAnswered())
            Stop();
    }

private:
    FieldAlert _alert;
};

} // namespace

FieldSceneDirector::FieldSceneDirector(FieldMain& field) : _field(&field) {}
FieldSceneDirector::~FieldSceneDirector() = default;

// Open fills the slot only after this returns, so nothing here may use the scene.
void FieldSceneDirector::Push(FieldState state, Mode mode) {
    _field->PushState(state);
    // Read before the start functions below touch the HUD, because Finish needs to know how it was
    // before the menu.
    mode.isInScene = _field->uiField->getSuspendFlag();
    // Taken before the menu exists, so its requests get this number or a higher one, and Finish
    // can abandon them from here on.
    mode.firstRequestId = _field->netField->GetNextRequestId();
    if (mode.screen.isFullScreen)
        StartFullScreenMenu(mode.screen.isSideMenu);
    else
        StartSimpleScreenMenu(mode.screen.isSideMenu);
    // A state has one record at most: pushing it again replaces the old one.
    _modes.insert_or_assign(state, std::move(mode));
}

void FieldSceneDirector::Update(FieldState state) {
    if (state == FieldState::CharacterCreateMode)
        return StateCharacterCreateMode();
    if (state == FieldState::CharacterCreateRestoreMapMode)
        return StateCharacterCreateRestoreMapMode();
    if (state == FieldState::CharacterCreateAfterWarpMode)
        return StateCharacterCreateAfterWarpMode();
    if (IsTutorial(state))
        return UpdateTutorial();
    const auto mode = _modes.find(state);
    // States without a record, such as WalkNormal with no menu open, are not handled here.
    if (mode == _modes.end())
        return;
    // The screen is a copy and the slot lives outside _modes, so neither depends on the map entry
    // during the calls below.
    const MenuScreen screen = mode->second.screen;
    SceneSlotBase& slot = *mode->second.slot;
    if (_tutorial && _tutorial->IsGivenUp()) { // the player has left the tutorial that uses this menu
        slot.GetScene()->Destroy();
        // Without the callback, Finish closes the menu but its result is not acted on.
        mode->second.finish = nullptr;
        return Finish(state);
    }
    if (screen.runsScripts) {
        _field->ScriptUpdate();
        _field->sceneList.actorScriptPlayer->Update();
    }
    if (screen.hasPartner)
        _field->fieldContext.partnerTalks->UpdatePartnerTalk();
    slot.GetScene()->Update();
    // Comes after the menu's own update, so the tutorial sees the menu as it is in this frame.
    if (_tutorial && _tutorial->screen == TutorialScreen::Menus) // the tutorial uses this menu
        _tutorial->slot->GetScene()->Update();
    _field->SendStoryProgressUpdate(); // actions in a menu can complete missions
    // Checked before IsRun, so a timeout is reported even if the menu stops in the same frame.
    if (HasTimedOut(*_field)) {
        // The callback stays set here, unlike above, so it must cope with a menu that Destroy has
        // cut short.
        slot.GetScene()->Destroy();
        _field->fieldContext.connectingIcon->SetWaiting(false);
        const Message& texts = _field->fieldContext.messageResource->systemMenuMessage;
        // The alert is a command rather than a mode because Finish pops this state in the same
        // frame, and the alert has to outlast it.
        _field->AddCommand(
            std::make_shared<AlertCommand>(*_field, texts.GetMessage(SystemMenuMsgNo::SYSTEM_MENU_MSG_MENU_TIMEOUT)),
            FieldCommandTag::None);
        // A tutorial whose exit is already null has its result and keeps it.
        if (_tutorial && _tutorial->exit) // the tutorial would wait forever for a step in the closed menu
            EndTutorial(TutorialResult::Left);
        return Finish(state);
    }
    if (!slot.IsRun())
        return Finish(state);
    // Finish makes this call itself, so the field is also updated in the frame that closes a menu.
    UpdateField(!screen.isFullScreen);
}

void FieldSceneDirector::Finish(FieldState state) {
    // The state must have a record, since mapped() is undefined on the empty node that extract
    // returns otherwise. Removing the record first lets the callback open the same state again.
    const Mode mode = std::move(_modes.extract(state).mapped());
    // Keeps the scene alive until this function returns, so the callback can still read its
    // result.
    const std::unique_ptr<IScene> menu = mode.slot->Take();
    _field->netField->AbandonRequests(mode.firstRequestId); // the next menu only receives responses to its requests
    if (mode.screen.isFullScreen)
        StopFullScreenMenu();
    else
        StopSimpleScreenMenu();
    // Closing the menu has shown the HUD again. Hide it, as the running cutscene did.
    if (mode.isInScene && !_field->uiField->getSuspendFlag())
        _field->HideFieldUI();
    // Must precede the callback: if that opens another mode, a later pop would remove the new
    // state instead of this one.
    _field->PopState();
    if (mode.finish)
        mode.finish(*menu);
    // The state is read after the callback. If that has opened another mode, the refresh is
    // skipped for now.
    if (_field->GetState() == FieldState::WalkNormal) // items needed by a quest may have been sold or used up
        NotifyScripts([this] { _field->fieldContext.mapScriptPlayer->Refresh(); });
    const auto next = _modes.find(_field->GetState());
    if (next == _modes.end() && _tutorial && _tutorial->screen != TutorialScreen::WholeField)
        _field->StartTutorial(); // hides the widgets again that the menu has shown
    // The mode on top now decides, not the closed one: closing a simple menu above a full-screen
    // one passes false.
    UpdateField(next == _modes.end() || !next->second.screen.isFullScreen);
}

void FieldSceneDirector::UpdateField(bool updateCharacters) {
    _field->ReceivePacketNoStateChange();
    _field->UpdateNetwork();
    // ChangeStateError is the first operand, so it is also called behind a full-screen menu, where
    // updateCharacters is false.
    if (!_field->ChangeStateError() && updateCharacters)
        _field->UpdateCharacterAndLoad();
}

// Full-screen menus: the world behind them is neither drawn nor updated.

void FieldSceneDirector::StartFullScreenMenu(bool isSideMenu) {
    FieldContext& context = _field->fieldContext;
    context.uiField->CloseCameraSnapMenu();
    // StopFullScreenMenu restores the camera, culling mask, bloom and shadow, so anything else
    // switched off here needs a counterpart there.
    CameraManager::active = false;
    CameraManager::ClearCullingMask();
    _field->ChangeVRMode(FieldStereoCameraType::None);
    SetBloomEnabled(context, false);
    ConfigData::ApplyShadow(ShadowType::None, context.mapManager->GetLight());
    _field->RemoveCharacterForFullScreenMenu();
    _field->SetCharactersVisible(false);
    context.uiField->startFullScreen(isSideMenu);
    _field->uiCommon->startFullScreen();
    _field->uiCommon->HideButtons();
    for (const auto& character : context.characterManager->characters) {
        if (character->rideController)
            character->rideController->SetEnableReserve(false);
        character->SetIdle();
        character->ResetFace();
        // The leader is left out because StartLeaderIdle handles it after the loop.
        if (character != _field->leaderCharacter)
            character->SetBrainRootNode();
    }
    _field->StartLeaderIdle();
    context.uiPopupMessageManager->deleteAll(); // removes the speech balloons
    context.uiLogWindowController->Show(false);
    _field->fieldContext.timedDungeon->HideQuestEventPanel();
}

void FieldSceneDirector::StopFullScreenMenu() {
    FieldContext& context = _field->fieldContext;
    CameraManager::active = true;
    _field->SetCullingMask();
    SetBloomEnabled(context, true);
    _field->ApplyShadow();
    _field->ActivateCharacterForFullScreenMenu();
    // After riding on a shared mount, the partner is at the same position as the leader. Move the partner aside.
    const auto leader = _field->leaderCharacter, partner = context.characterManager->GetFollowingCharacter();
    // Either character can be missing. Partners still sharing a ride are left alone, as the same
    // position is right for them.
    if (leader && partner && partner->GetPosition() == leader->GetPosition() &&
        !NavigateManager::IsSharedRide(*partner))
        CharacterMoveCalculator::StandBeside(*partner, leader->GetPosition(), leader->GetRotation());
    for (const auto& character : context.characterManager->characters)
        if (character->rideController)
            character->rideController->SetEnableReserve(true);
    // Runs while the characters are still hidden, so they reappear already updated, with the
    // partner moved aside.
    _field->UpdateCharacterAndLoad();
    _field->SetCharactersVisible(true);
    _field->leaderInput->SetEnabled(true);
    context.uiField->stopFullScreen();
    _field->uiCommon->stopFullScreen();
    context.uiLogWindowController->Show(true);
}

// Menus that aren't full-screen: the world behind them is still updated.

void FieldSceneDirector::StartSimpleScreenMenu(bool isSideMenu) {
    FieldContext& context = _field->fieldContext;
    context.uiField->CloseCameraSnapMenu();
    _field->ChangeVRMode(FieldStereoCameraType::None);
    // The UI uses startFullScreen for both kinds of menu. Camera, bloom, shadow and character
    // visibility stay untouched here.
    context.uiField->startFullScreen(isSideMenu);
    _field->uiCommon->startFullScreen();
    _field->uiCommon->HideButtons();
    // Only the leader is made idle; the other characters carry on, since UpdateField keeps
    // updating them.
    _field->StartLeaderIdle();
    context.uiLogWindowController->Show(false);
    _field->fieldContext.timedDungeon->HideQuestEventPanel();
}

// Has no camera, lighting or visibility to restore, as StartSimpleScreenMenu leaves them alone.
void FieldSceneDirector::StopSimpleScreenMenu() {
    FieldContext& context = _field->fieldContext;
    _field->leaderInput->SetEnabled(true);
    context.uiField->stopFullScreen();
    _field->uiCommon->stopFullScreen();
    context.uiLogWindowController->Show(true);
}

} // namespace game
