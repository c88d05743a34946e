/*
 * Runs the field scene's cooperative features: help in battles, group finder content and group
 * battles. Requests for help follow the state in others->requestAssistantState, which popup
 * answers, the cancel button and finished battles move on, and the server is told of recruiting,
 * refusing and cancelling through the send buffer. Several update methods return a bool that tells
 * the caller whether something took over, such as a dialog, a popup state or a ranking screen. Map
 * changes are only requested here, after the related HUD parts and state are put in order.
 */
#include "character/runtime/Character.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldAssistant.h"
#include "field/hud/UIFieldBossMatchingMessage.h"
#include "field/hud/UIGroupBattlePointGauge.h"
#include "field/hud/UIGroupBattleTimer.h"
#include "field/hud/UIGroupFinderJoinStopButton.h"
#include "field/hud/UIGroupFinderStateInfo.h"
#include "field/hud/UIReceiveAssistantInfoMessage.h"
#include "field/info/OtherPlayers.h"
#include "net/NetworkCommandBuffer.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/item/TradeMessages.h"
#include "platform/input/PressListener.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

namespace game {
namespace {

using AssistantState = AssistantRequestState::StateId;

// Hands the flag back unchanged, so it can wrap a button test inside a condition and add the sound
// only for a real push.
bool TakePush(bool isPushed) {
    if (isPushed)
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    return isPushed;
}

} // namespace

// Cancels all matchmaking, invitations and offers.
void FieldMain::ForgetOthers() {
    _commandContainer.RemoveAll(); // removes the timed commands of a group battle
    tradeList.clear();
    others->ForgetGroups();
    fieldContext.groupBattleInfo.Clear();
    HideGroupBattle();
    uiField->uiFieldSystemMessage->setSuspendImmediately();
    uiField->uiFieldAssistantMessage->setSuspendImmediately(); // its countdown would warp the player to a battle
    uiField->uiAssistantPopWindow->SuspendPopup();
    fieldContext.serverMessenger->setServerMessageForAssistantRequest("");
}

// Help in battles

void FieldMain::AssistantRequestConfilm(std::int32_t hostCharacterId) {
    // Only the None state lets the question through, so a pending, refused or running request
    // isn't asked twice. The host must be the player's own character, and solo channels, party
    // matching and a battle already running rule out recruiting.
    if (!fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::SendBattleAssistantVer) ||
        others->requestAssistantState.GetState() != AssistantState::None ||
        fieldContext.userData->channelType == SoloMode::Solo ||
        others->matchingInfo.GetMatchingType() == MatchingType::Party ||
        hostCharacterId != fieldContext.saveData->GetPlayer().id || sceneList.IsBattleRun())
        return;
    // With the automatic option the state goes straight from None to Request, without the popup
    // and without RequestConfilm.
    if (fieldContext.saveData->configData.IsAutoAssistantEnable())
        return RequestAssistants();
    ChangeVRMode(FieldStereoCameraType::None); // popups aren't visible in VR
    uiField->uiAssistantPopWindow->ShowRecruitmentPopup();
    // UpdateAssistantPopup acts on an answer only in this state; without it a Yes would just close
    // the popup.
    others->requestAssistantState.SetState(AssistantState::RequestConfilm);
}

void FieldMain::ShowAssistantRequest() {
    fieldContext.serverMessenger->setServerMessageForAssistantRequest(
        fieldContext.messageResource->fieldMessage.GetMessage(
            FieldMsgNo::FIELD_MSG_ASSISTANT_REQUEST_BEFORE_BATTLE_MSG));
}

// Shared by the automatic path and the Yes answer. Leaving None here also keeps
// AssistantRequestConfilm from asking again while the request runs.
void FieldMain::RequestAssistants() {
    ShowAssistantRequest();
    others->requestAssistantState.SetState(AssistantState::Request);
    fieldContext.sendBuffer->SendAssistantRecruitmentReq(AssistantReqCode::Application);
}

// Called in every state, since the open popup blocks all other touches.
void FieldMain::UpdateAssistantPopup() {
    UIFieldAssistant& popup = *uiField->uiAssistantPopWindow;
    const std::int32_t answer = popup.GetResult();
    if (answer == UIPopupWindow::NONE)
        return;
    // Closed before the state is checked, because the same popup also reports a finished target
    // battle, where the answer has no further meaning.
    popup.SuspendPopup();
    if (others->requestAssistantState.GetState() != AssistantState::RequestConfilm)
        return;
    if (answer == UIPopupWindow::YES)
        return RequestAssistants();
    // Every answer other than YES counts as a refusal. Rejection differs from None, so the player
    // isn't asked again until the state is reset.
    others->requestAssistantState.SetState(AssistantState::Rejection);
    fieldContext.sendBuffer->SendAssistantRecruitmentReq(AssistantReqCode::Cancel);
}

void FieldMain::UpdateAssistantCancel() {
    // CanCancel() comes first, so a push in a state that can't be cancelled neither plays the
    // sound nor sends anything.
    if (!others->requestAssistantState.CanCancel() || !TakePush(uiField->uiCancelAssistantButton->getPushedFlag()))
        return;
    if (others->requestAssistantState.GetState() == AssistantState::Receive) {
        // The server's response ends the matchmaking.
        fieldContext.sendBuffer->SendAssistantApplicationReq(AssistantReqCode::Cancel);
        return others->requestAssistantState.Clear();
    }
    fieldContext.sendBuffer->SendAssistantRecruitmentReq(AssistantReqCode::Cancel);
    fieldContext.serverMessenger->setServerMessageForAssistantRequest("");
    // Example: cancelling in Request during matchmaking gives Rejection, so
    // AssistantRequestConfilm stays quiet; outside matchmaking it gives None, and the question may
    // come again.
    others->requestAssistantState.SetState(others->matchingInfo.IsMatching() ? AssistantState::Rejection
                                                                             : AssistantState::None);
}

// If the battle is over before the player could help, informs the player and returns true.
bool FieldMain::UpdateAssistantTarget() {
    if (others->requestAssistantState.GetState() != AssistantState::targetFinished)
        return false;
    ChangeVRMode(FieldStereoCameraType::None);
    // Takes isMove, which MapChangeForAssistant sets when the warp is requested, so the popup must
    // be shown before the request is cleared below.
    uiField->uiAssistantPopWindow->ShowTargetBattleFinishedPopup(others->requestAssistantState.isMove);
    uiField->uiFieldAssistantMessage->setSuspendImmediately();
    others->requestAssistantState.Clear();
    others->matchingInfo.MatchingAbort();
    StartLeaderIdle(false);
    // Pushed on top of the current state, which StateAssistantTargetFinished returns to with
    // PopState() once the popup is closed.
    PushState(FieldState::AssistantTargetFinished);
    return true;
}

void FieldMain::StateAssistantTargetFinished() {
    if (uiField->uiAssistantPopWindow->IsOpen())
        return UpdateBehindScene();
    PopState();
    WalkReset();
}

// Warps the player to the battle where help is needed. The server chooses the destination.
void FieldMain::MapChangeForAssistant() {
    uiField->uiAssistantPopWindow->SuspendPopup();
    TransitionMapChangeRequestMode();
    others->requestAssistantState.isMove = true;
}

// Group finder

bool FieldMain::IsGroupFinderMatching() const { return others->IsGroupFinderMatching(); }

bool FieldMain::UpdateGroupFinderInfo() {
    FieldNetworkGroupFinderUpdater& updater = _world->netGroupFinderUpdater;
    // Read before Update() runs, so the pause set further down depends on the situation before the
    // event was handled.
    const bool isPartyWaiting = others->groupFinderInfoList.IsPartyWaiting();
    // The order matters: Update() comes last and runs only if an event has arrived. While a party
    // is waiting and undisturbedTime is left, the event stays unhandled until a later call.
    if (!fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::GroupFinder) ||
        (isPartyWaiting && _world->undisturbedTime > 0) || !updater.IsEventReceived() || !updater.Update())
        return false;
    if (isPartyWaiting)
        _world->undisturbedTime = FieldWorld::PeaceTime;
    PressListener::Rest();
    return true;
}

// Being absorbed takes priority: neither the network's call nor a waiting party then counts.
bool FieldMain::IsCalledAway() const {
    return !IsAbsorbed() && (netField->LeadsAway() || others->groupFinderInfoList.IsPartyWaiting());
}

void FieldMain::MapChangeForGroupFinderContentEnter() {
    // The HUD may not exist at this point, and the map change has to go ahead without it.
    if (uiField)
        uiField->uiGroupFinderStateInfo->SetActive(false);
    TransitionMapChangeRequestMode();
}

void FieldMain::MapChangeForGroupFinderContentExit() {
    others->groupFinderInfoList.ClearContentState();
    uiField->uiGroupFinderJoinStopButton->SetActive(false);
    TransitionMapChangeRequestMode();
}

// Handles the HUD buttons for help in battles, group content and matchmaking. Returns true if it opens a dialog.
bool FieldMain::UpdateGroupControls() {
    UpdateAssistantCancel();
    if (TakePush(uiField->uiGroupFinderJoinStopButton->GetPushedFlag())) {
        others->groupFinderInfoList.SetContentJoinStop();
        // Hidden at once, so one push leads to one stop request.
        uiField->uiGroupFinderJoinStopButton->SetActive(false);
        fieldContext.sendBuffer->SendGroupFinderJoinStop(others->groupFinderInfoList.GetContentId());
    }
    // The two buttons below matter only during matchmaking, whereas the assistant cancel and join
    // stop above work without it.
    if (!others->matchingInfo.IsMatching())
        return false;
    // Returning here leaves the cancel button unread for this call, so at most one dialog opens at
    // a time.
    if (TakePush(uiField->uiPvPExitButton->GetPushedFlag())) {
        sceneDirector.TransitionPvPExitMenuMode();
        return true;
    }
    if (TakePush(uiField->uiGroupFinderStateInfo->GetPushedCancelButton())) {
        sceneDirector.TransitionGroupFinderPopupForEntryCancel(others->groupFinderInfoList);
        return true;
    }
    return false;
}

// Group battles. The timer counts down to the start of the battle, and then to its end.

void FieldMain::ShowGroupBattle() {
    if (!fieldContext.groupBattleInfo.IsActive())
        return;
    uiCommon->uiGroupBattleTimer->SetActive(true);
    // Before the start only the timer is shown; the point gauge joins it once the battle runs.
    if (fieldContext.groupBattleInfo.IsBattleStarted())
        uiCommon->uiGroupBattlePointGauge->SetActive(true);
}

void FieldMain::HideGroupBattle() {
    uiCommon->uiGroupBattleTimer->SetActiveEnabled(false);
    uiCommon->uiGroupBattlePointGauge->SetActiveEnabled(false);
}

// The one timer expires twice. The first expiry starts the battle and returns false, as play goes
// on; the second opens the ranking and returns true.
bool FieldMain::UpdateGroupBattle() {
    GroupBattleInfo& battle = fieldContext.groupBattleInfo;
    UIGroupBattleTimer& timer = *uiCommon->uiGroupBattleTimer;
    if (!_uiFieldControlEnabled || !battle.IsActive() || !timer.IsActive() || !timer.IsEndTimer())
        return false;
    if (!battle.IsBattleStarted()) {
        // Sets up the second countdown. Without it the expired timer would end the battle on the
        // next call, since the battle then counts as started.
        timer.SetTimeToEnd();
        UIGroupBattlePointGauge& gauge = *uiCommon->uiGroupBattlePointGauge;
        gauge.SetActiveEnabled(true);
        gauge.SetActive(true);
        gauge.LocateObjects();
        battle.SetBattleStart();
        _world->triggerManager.SetEnabledAllByType(true, MapTriggerType::GroupBattleWarp);
        return false;
    }
    // A dead leader postpones the ranking: nothing is changed here, so a later call tries again.
    if (leaderCharacter->IsDeadState())
        return false;
    HideGroupBattle();
    sceneDirector.TransitionGroupBattleRankingMode();
    return true;
}

} // namespace game
