/*
 * Drives the field as a state machine: Update runs the handler of the current state, then the
 * timed commands, the other players and, once the world exists, the work that states have in
 * common. Start must come before the first Update, since it supplies the services and context
 * pointers used there. SetState, PushState, ReplaceState and PopState change the state and call
 * the enter, exit, suspend and resume hooks, which hold the cleanup. The connection functions at
 * the end turn network events into state changes: a map change, a logout or an alert.
 */
#include "field/FieldMain.h"

#include "app/GlobalData.h"
#include "character/navigate/RouteTableManager.h"
#include "character/runtime/Character.h"
#include "charcreate/CharacterCreateMain.h"
#include "core/command/ICommand.h"
#include "core/const/ErrorCode.h"
#include "core/http/UrlConnectionManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/app/Time.h"
#include "field/FieldWorld.h"
#include "field/housing/HousingManager.h"
#include "field/housing/edit/HousingEditModeMain.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "field/script/ActorScriptPlayer.h"
#include "field/tutorial/MovementTutorialMain.h"
#include "field/tutorial/QuestAutoRunTutorialMain.h"
#include "menus/webshop/WebShopMenu.h"
#include "net/NetworkClient.h"
#include "net/NetworkControllers.h"
#include "net/PeerConnection.h"
#include "net/ServerTime.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/item/TradeMessages.h"

namespace game {

// The context keeps raw pointers to this object and its members, so it must not be used after the
// field is destroyed.
FieldMain::FieldMain() : others(std::make_unique<OtherPlayers>()), housingManager(std::make_unique<HousingManager>()) {
    fieldContext.field = this;
    fieldContext.scriptField = this;
    fieldContext.sceneDirector = &sceneDirector;
    fieldContext.sceneList = &sceneList;
    fieldContext.navigateInfo = &navigateInfo;
    fieldContext.housingManager = housingManager.get();
}

FieldMain::~FieldMain() { sceneList.Destroy(); } // destroy scenes first, since they use the other members

// Copies only the references in `services` and stores addresses of the objects behind them, so
// these must outlive the field. The GlobalData pointers are raw as well: the data must be loaded
// before this call, and replacing it later would leave them dangling.
void FieldMain::Start(const FieldServices& services) {
    _services = std::make_unique<FieldServices>(services);
    fieldContext.canvasOrientation = &services.canvasOrientation;
    fieldContext.authenticate = &services.authenticate;
    fieldContext.userData = &services.userData;
    fieldContext.uiCreator = &services.uiCreator;
    fieldContext.masterDatas = GlobalData::masterDatas.get();
    fieldContext.saveData = GlobalData::saveData.get();
    fieldContext.gameConfigData = GlobalData::gameConfigData.get();
    fieldContext.messageResource = GlobalData::messageResource.get();
    fieldContext.serverDateTime = services.serverTime.GetServerDateTime();
    SetState(FieldState::Load);
}

// Call this after Start, which sets gameConfigData. If no server is found, the previous
// destination is kept.
void FieldMain::SetStartFieldParameterRandom(std::int32_t mapId) {
    _startFieldId = mapId;
    if (const ServerDestination* server = fieldContext.gameConfigData->GetGameServerForRandom())
        _serverDestination = *server;
}

void FieldMain::OnApplicationPause(bool paused) {
    if (sceneList.webShop)
        sceneList.webShop->OnApplicationPause(paused);
    if (sceneList.housingEditMode)
        sceneList.housingEditMode->OnApplicationPause(paused);
}

FieldResult FieldMain::GetResult() const {
    return {_exitResult, _startFieldId, navigateInfo.GetNavigateQuestId(), navigateInfo.GetNavigateQuestState(),
            navigateInfo.GetNavigateMapId()};
}

void FieldMain::Update() {
    const float deltaTime = engine::Time::GetDelta();
    // Refreshed before the state runs, so that its handler works with the time of this frame.
    fieldContext.serverDateTime = _services->serverTime.GetServerDateTime();
    UpdateState();
    _commandContainer.Update();
    others->Update(deltaTime);
    // Checked after UpdateState, because the handler that has just run may have changed whether
    // the world exists.
    if (_world) {
        UpdateLessons();
        UpdateSynthesis(deltaTime);
        emotionController.Update(deltaTime, _world->characterManager);
        UpdateHud();
    }
    if (uiCommon)
        uiCommon->UpdateLoading(deltaTime, _state == FieldState::WebShopMode || _state == FieldState::CutsceneMode);
}

// Updates for all states

void FieldMain::UpdateLessons() {
    UpdateQuestAutoRunTutorial();
    sceneDirector.UpdateTutorialExit();
}

void FieldMain::UpdateSynthesis(float deltaTime) {
    // Update must stay the left operand: the other way round, the slots would stand still while
    // the synthesis menu runs. Slots that finish during that time cause no partner action.
    if (fieldContext.userData->composeSlotList.Update(deltaTime) && !sceneList.IsItemSynthesisRun())
        _world->partnerAction.Action(PartnerActionTrigger::ComposeFinish);
}

void FieldMain::UpdateHud() {
    UpdateBuffs();
    UpdateAssistantPopup();
    UpdateNotice();
    const PeerConnection* peer = _services->networkClient.peer.get();
    // -1 means that there is no connected peer, as opposed to a measured time of 0. uiCommon is
    // used without a check, so it must exist whenever _world does.
    uiCommon->SetRoundTripTime(peer && peer->Connected() ? peer->GetRoundTripTime() : -1);
}

// States

void FieldMain::UpdateState() {
    // The state is read once per call. If a handler changes it, the new state's handler first runs
    // in the next frame. States without a case of their own belong to the scene director.
    switch (_state) {
        case FieldState::None:
            return;
        case FieldState::Load:
            return StateLoad();
        case FieldState::Release:
            return StateRelease();
        case FieldState::MapChange:
            return StateMapChange();
        case FieldState::MapChangeRequestForExitField:
            return StateMapChangeRequestForExitField();
        case FieldState::MapChangeRequest:
            return StateMapChangeRequest();
        case FieldState::WalkStart:
            return StateWalkStart();
        case FieldState::WalkNormal:
            return StateWalkNormal();
        case FieldState::Encount:
            return StateEncount();
        case FieldState::EnterBattle:
            return StateEnterBattle();
        case FieldState::Battle:
            return StateBattle();
        case FieldState::AfterBattleScript:
            return StateAfterBattleScript();
        case FieldState::GetCoin:
            return StateGetCoin();
        case FieldState::ErrorAlertMode:
        case FieldState::ReconnectAlertMode:
        case FieldState::ReconnectingMode:
        case FieldState::ReconnectCheckGameMaintenanceMode:
            return _world->lostConnection.Update(_state);
        case FieldState::ActorMode:
            return StateActorMode();
        case FieldState::CutsceneMode:
            return StateCutsceneMode();
        case FieldState::ScreenshotMode:
            return StateScreenshotMode();
        case FieldState::ActionEvent:
            return StateActionEvent();
        case FieldState::QuestEventTimeOutMenu:
            return _world->timedDungeon.StateQuestEventTimeOutMenu();
        case FieldState::QuestEventClearMenu:
            return _world->timedDungeon.StateQuestEventClearMenu();
        case FieldState::AssistantTargetFinished:
            return StateAssistantTargetFinished();
        case FieldState::MovementTutorialMode: // the group finder is available during this tutorial
            // If the first function returns true, the second is skipped, and if either does, the
            // tutorial isn't updated in this frame.
            if (!UpdateGroupFinderInfo() && !UpdateGroupControls())
                sceneDirector.Update(_state);
            return;
        default:
            return sceneDirector.Update(_state);
    }
}

FieldState FieldMain::GetPrevStatePeek() const { return _prevStates.empty() ? FieldState::None : _prevStates.back(); }

// Ends the current state first, then the suspended ones from the top of the stack down. With a
// menu above WalkNormal, the menu is exited, then WalkNormal, and the stack is empty when the new
// state begins. Setting the state that is already current restarts it, as _mode returns to Start.
// The other three functions leave _mode alone.
void FieldMain::SetState(FieldState state) {
    ExitScene(_state);
    while (!_prevStates.empty()) {
        const FieldState suspended = _prevStates.back();
        _prevStates.pop_back();
        ExitScene(suspended);
    }
    _mode = FieldMode::Start;
    EnterScene(state);
}

// The old state is suspended, not exited, so it keeps its objects for PopState. From WalkNormal,
// pushing A gives the stack [WalkNormal] with A current; ReplaceState(B) then changes only the
// current state, and PopState returns to WalkNormal.
void FieldMain::PushState(FieldState state) {
    SuspendScene(_state);
    _prevStates.push_back(_state);
    EnterScene(state);
}

void FieldMain::ReplaceState(FieldState state) {
    ExitScene(_state);
    EnterScene(state);
}

void FieldMain::PopState() {
    // With nothing suspended, the current state simply goes on and isn't exited.
    if (_prevStates.empty())
        return;
    ExitScene(_state);
    _state = _prevStates.back();
    _prevStates.pop_back();
    ResumeScene(_state);
    // Comes last, when _state and the stack already describe the resumed state.
    if (_world)
        _world->timedDungeon.CheckResumeQuestEvent();
}

void FieldMain::EnterScene(FieldState state) {
    _state = state;
    // A cutscene played from the album keeps the current view.
    if (state == FieldState::CutsceneMode && !sceneList.IsAlbumRun())
        ChangeVRMode(FieldStereoCameraType::None);
}

// Uses the parameter, not _state, because SetState also calls this for suspended states while
// _state still holds the one that was current.
void FieldMain::ExitScene(FieldState state) {
    if (state == FieldState::ActorMode && sceneList.actorScriptPlayer)
        sceneList.actorScriptPlayer->Destroy();
    if (state == FieldState::CutsceneMode || state == FieldState::AlbumMode)
        AbortCutscene();
    if (state == FieldState::ScreenshotMode)
        sceneList.screenshot.Destroy(); // shows the HUD again after an interrupted screenshot
    if (state == FieldState::WalkNormal)
        LeaveWalking();
    if (state == FieldState::ActionEvent)
        LeaveActionEvent();
    // Receives every state that ends, whether it is a tutorial or not.
    sceneDirector.AbortTutorial(state);
}

void FieldMain::SuspendScene(FieldState state) {
    if (state == FieldState::WalkStart || state == FieldState::WalkNormal)
        LeaveWalking();
    if (state == FieldState::MovementTutorialMode)
        sceneList.movementTutorial->Suspend();
}

// Closing a menu shows the other players again. If the menu covered a tutorial, hide them, as tutorials do.
void FieldMain::ResumeScene(FieldState state) {
    if (state == FieldState::MovementTutorialMode)
        sceneList.movementTutorial->Resume();
    if (sceneDirector.IsTutorial(state))
        SetCharactersVisible(false);
}

// Discards outstanding responses, so that the next menu only receives those to its own requests. Also cancels the
// victory celebration after a duel.
void FieldMain::LeaveWalking() {
    // Can run twice for the same walk: when a menu is pushed over it, and again when SetState
    // empties the stack.
    if (netField)
        netField->AbandonRequests();
    if (_world && _world->pvpManager.NeedsUpdate())
        _world->pvpManager.SetAfterPvPBattleData(false);
}

void FieldMain::Leave(FieldExitResult result) {
    // Only starts the shutdown. IsFinished stays false until the state becomes None, and GetResult
    // then passes on the stored value.
    _exitResult = result;
    SetState(FieldState::Release);
}

void FieldMain::AddCommand(std::shared_ptr<ICommand> command, FieldCommandTag tag) {
    // Must precede the move, which leaves `command` empty. RemoveCommandByTag finds commands by
    // the same integer.
    command->SetTag(static_cast<std::int32_t>(tag));
    _commandContainer.Add(std::move(command));
}

// Server connection

void FieldMain::UpdateNetwork() {
    // _world isn't checked here, so it must exist as long as netField does.
    if (netField)
        netField->Service(_world->netReceiver);
}

void FieldMain::ReceivePacketNoStateChange() {
    if (!netField)
        return;
    _world->netChatUpdater.Update();
    _world->netWalkUpdater.Update();
    _world->netPartyUpdater.Update();
}

bool FieldMain::ReceivePacketStateChange() {
    if (!netField)
        return false;
    // Takes the event off the queue, so a second call for the same event returns false.
    if (!netField->netWalk.PopExitFieldEvent(netField->packetError))
        return false;
    if (netField->PopLogoutEvent()) {
        Logout();
        return true;
    }
    // Without a logout, the event means a map change. It is acknowledged and party changes are
    // processed once more before the symbols are cleared. SetState also ends menus that were open
    // above walking.
    netField->StartExitField();
    netField->SendExitFieldAck();
    _world->netPartyUpdater.Update();
    netField->ClearSymbolInField();
    SetState(FieldState::MapChangeRequestForExitField);
    return true;
}

bool FieldMain::ChangeStateError() {
    // Outside of WalkNormal, a lost connection is reported only after outstanding web requests
    // have finished. While walking, it is reported at once.
    const bool isWebAwaited = _state != FieldState::WalkNormal && UrlConnectionManager::GetRequestCount() > 0;
    if (!netField || fieldContext.networkErrorCheckDisabled || isWebAwaited || !netField->ErrorHasOccurred())
        return false;
    // An error without a logout event offers to reconnect. With one, ReceivePacketStateChange
    // leaves the field if the exit event has arrived too; otherwise the alert ends in a logout.
    if (!netField->HasLogoutEvent())
        _world->lostConnection.ShowReconnectAlert();
    else if (!ReceivePacketStateChange()) // the player didn't log out: the account was used on another device
        _world->lostConnection.ShowErrorAlertByErrorCode(FieldExitResult::Logout,
                                                         ErrorCode::NetworkDisconnectByServerLogic);
    return true;
}

void FieldMain::AbandonAll() {
    fieldContext.connectingIcon->Hide();
    _world->warpAlert.Hide();
    _commandContainer.RemoveAll();
}

// Only sends the request. The field is left when ReceivePacketStateChange finds the logout event.
void FieldMain::LogoutRequest() { fieldContext.sendBuffer->SendLogout(); }

void FieldMain::SendStoryProgressUpdate() {
    SaveData& saveData = *fieldContext.saveData;
    if (!saveData.HasFlagChanged())
        return;
    // Without this, each later call would send the progress again, even if nothing had changed.
    saveData.ClearFlagChanged();
    netField->SendStoryProgressUpdate(saveData.ToStoryProgressPacket());
}

} // namespace game
