/*
 * Runs one duel invitation as a state machine that Update advances. The challenger passes through
 * Request, RequestWait and ResponseWait, the challenged player through Accept and AcceptWait, and
 * both paths meet in EnterBattleWait. Event handlers only record what has arrived, and the state
 * methods act on it during Update, where they also poll the open popup for an answer. If the duel
 * falls through, Cancel leads to a last state that waits for the popup to be closed. SetOtherPC
 * has to be called before the first Update, since the opening question contains the other player's
 * name.
 */
#include "menus/duel/DuelMenuMain.h"

#include "character/runtime/Character.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/quest/PvPManager.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/field/NetworkControllerForDuel.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {
namespace {

using DuelNo = FieldMsgNo;
using DuelAnswer = ApplyPvPBattleInfoReason;

} // namespace

// Opens no popup itself: the chosen state makes the next Update show the matching question. The
// position is saved before anything is asked, so each way out without a duel has to go through
// Cancel to clear it.
void DuelMenuMain::Start(const FieldContext& fieldContext, NetworkControllerForDuel& netPvP, bool isDuelClaimant) {
    _fieldContext = &fieldContext;
    _netPvP = &netPvP;
    const Character& player = *fieldContext.field->leaderCharacter;
    fieldContext.pvpManager->SetWarpInfoForDuel(fieldContext.mapManager->mapId, player.GetPosition(),
                                                player.GetRotationY());
    fieldContext.pvpManager->Save();
    _state = isDuelClaimant ? StateId::Request : StateId::Accept;
}

void DuelMenuMain::Destroy() {
    // Makes repeated calls harmless. The destructor calls this too, possibly before Start, when
    // _fieldContext is still null.
    if (std::exchange(_state, StateId::Null) == StateId::Null)
        return;
    ClosePopup();
    _fieldContext->connectingIcon->Hide();
}

const std::string& DuelMenuMain::GetText(std::int32_t number) const {
    return _fieldContext->messageResource->fieldMessage.GetMessage(number);
}

// Showing popups

void DuelMenuMain::Show(std::shared_ptr<UIPopupWindow> popup) {
    // Only one popup is open at a time, so TakeAnswer can't pick up the answer to an earlier
    // question.
    ClosePopup();
    popup->setEnableAlertBack(true);
    _uiDuelPopup = UIGlobal::uiManager->instantiateAndAdd(std::move(popup));
}

void DuelMenuMain::ClosePopup() {
    if (const auto popup = std::exchange(_uiDuelPopup, nullptr))
        popup->setDestroyImmediately();
}

std::int32_t DuelMenuMain::TakeAnswer() {
    // No popup and an unanswered popup both give NONE. An answer is reported only once, because
    // the popup is closed along with it.
    const std::int32_t answer = _uiDuelPopup ? _uiDuelPopup->getResult() : UIPopupWindow::NONE;
    if (answer != UIPopupWindow::NONE)
        ClosePopup();
    return answer;
}

void DuelMenuMain::ShowConfirm(std::int32_t text, const std::string& word1) {
    const Message& common = _fieldContext->messageResource->commonMessage;
    // The name is escaped so that tags in it appear as text instead of acting as markup.
    Show(UIPopupWindow::createNewPopupWindowWithNoYes(
        GetText(DuelNo::FIELD_MSG_DUEL_REQUEST_TITLE),
        TextUtil::Replace(GetText(text), TextUtil::EscapeTags(_opcData.name), word1),
        common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO), common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES)));
}

void DuelMenuMain::ShowMessage(std::int32_t text) {
    Show(UIPopupWindow::createNewPopupWindowWithOK(
        GetText(DuelNo::FIELD_MSG_DUEL_REQUEST_TITLE), GetText(text),
        _fieldContext->messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
}

// Duel requests and responses

void DuelMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&DuelMenuMain::OnRecvApplyPvPBattleInfoEvent, &DuelMenuMain::OnRecvExitFieldEvent>(event);
}

void DuelMenuMain::OnRecvApplyPvPBattleInfoEvent(const ApplyPvPBattleInfoEvent& event) {
    // A later response overwrites the reason of an earlier one; the flag stays set until a new
    // request clears it.
    _isRecvDuelReqResult = true;
    _duelReqResult = event.PvPReason;
}

void DuelMenuMain::Update() {
    if (_state == StateId::Null)
        return;
    _fieldContext->field->ReceiveDuelEvents();
    if (_netPvP->IsRequested()) // automatically decline challenges from other players
        _fieldContext->sendBuffer->SendApplyPvPBattle(ApplyPvPBattleReason::AutoCancel);
    switch (_state) {
        // Request and Accept last for a single Update, so their popup is created only once.
        case StateId::Request:
            ShowConfirm(DuelNo::FIELD_MSG_DUEL_REQUEST_CONFIRMATION);
            _state = StateId::RequestWait;
            return;
        case StateId::Accept:
            // Level 35 is inserted as "35", while level 0 is replaced by the text for unknown
            // values.
            ShowConfirm(DuelNo::FIELD_MSG_DUEL_ACCEPT_CONFIRMATION_DETAIL,
                        _opcData.level > 0 ? std::to_string(_opcData.level) : GetText(DuelNo::FIELD_MSG_UNKNOWN_NAME));
            _state = StateId::AcceptWait;
            return;
        case StateId::RequestWait:
            return StateRequestWait();
        case StateId::ResponseWait:
            return StateResponseWait();
        case StateId::AcceptWait:
            return StateAcceptWait();
        case StateId::EnterBattleWait:
            return StateEnterBattleWait();
        case StateId::Cancel:
            // TakeAnswer closes the popup once the player has answered. If there is none, as after
            // a declined question, the menu ends on the first Update in this state.
            TakeAnswer();
            if (!_uiDuelPopup)
                Destroy();
            return;
        case StateId::Null:
            return;
    }
}

// Called if no duel takes place. Clears the stored position, to which the player would have returned after the duel.
void DuelMenuMain::Cancel() {
    _fieldContext->pvpManager->InitWarpInfo();
    _fieldContext->pvpManager->Save();
    _state = StateId::Cancel;
}

void DuelMenuMain::StateRequestWait() {
    const std::int32_t answer = TakeAnswer();
    if (answer == UIPopupWindow::NONE)
        return;
    // No request has been sent yet, so there is nothing to call off with the server.
    if (answer == UIPopupWindow::NO) {
        Cancel();
        return;
    }
    Show(UIPopupWindow::createNewPopupWindowWithCancel(
        GetText(DuelNo::FIELD_MSG_DUEL_REQUEST_TITLE), GetText(DuelNo::FIELD_MSG_DUEL_REQUEST_WAIT),
        _fieldContext->messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL)));
    _fieldContext->connectingIcon->ShowForLoading(); // the other player may take a long time to respond
    _isRecvDuelReqResult = false;                    // ignore earlier responses
    _fieldContext->sendBuffer->SendTryPvPBattle(_opcData.id);
    // Sending a challenge also switches on the duel setting in the player's own configuration.
    _fieldContext->saveData->configData.SetDuelEnable(true);
    _state = StateId::ResponseWait;
}

void DuelMenuMain::StateResponseWait() {
    // This popup only has a cancel button, so any answer means cancelling. It is checked first and
    // therefore wins over a response that arrived before the same Update.
    if (TakeAnswer() != UIPopupWindow::NONE) {
        ShowMessage(DuelNo::FIELD_MSG_DUEL_RESULT_POST_CANCEL);
        _fieldContext->connectingIcon->Hide();
        // Calling off uses the same message as the challenge, but with the leader's own ID in
        // place of the other player's.
        _fieldContext->sendBuffer->SendTryPvPBattle(_fieldContext->field->leaderCharacter->NetworkId());
        Cancel();
    } else if (_isRecvDuelReqResult) {
        // The reason isn't examined here. The flag stays set, so StateEnterBattleWait handles
        // acceptance and refusal alike on the next Update.
        ClosePopup();
        _fieldContext->connectingIcon->Show();
        _state = StateId::EnterBattleWait;
    }
}

void DuelMenuMain::StateAcceptWait() {
    const std::int32_t answer = TakeAnswer();
    if (answer == UIPopupWindow::YES) {
        _fieldContext->connectingIcon->Show();
        _fieldContext->sendBuffer->SendApplyPvPBattle(ApplyPvPBattleReason::Success);
        // The response flag isn't cleared, so a response that has already arrived is judged in the
        // next state.
        _state = StateId::EnterBattleWait;
    } else if (answer == UIPopupWindow::NO) {
        ShowMessage(DuelNo::FIELD_MSG_DUEL_RESULT_POST_CANCEL);
        _fieldContext->sendBuffer->SendApplyPvPBattle(ApplyPvPBattleReason::SelectCancel);
        Cancel();
    } else if (_isRecvDuelReqResult) { // the challenger has stopped waiting
        ClosePopup();
        PressListener::Rest();
        // With Success there is no message, and the menu closes by itself.
        if (_duelReqResult != DuelAnswer::Success)
            ShowMessage(DuelNo::FIELD_MSG_DUEL_RESULT_RECV_CANCEL);
        Cancel();
    }
}

void DuelMenuMain::StateEnterBattleWait() {
    // Entering the duel takes two things in any order: a successful response and the request to
    // leave the map. A refusal ends the wait without the second.
    if (!_isRecvDuelReqResult)
        return;
    if (_duelReqResult != DuelAnswer::Success) {
        _fieldContext->connectingIcon->Hide();
        ShowMessage(DuelNo::FIELD_MSG_DUEL_RESULT_RECV_CANCEL);
        Cancel();
        return;
    }
    // The server may have asked the client to leave the map before this menu opened, and doesn't repeat that.
    if (!_isRecvPvPMapChange && !_fieldContext->field->netField->LeadsAway())
        return;
    // Blocked players aren't recorded as contacts, even after a duel with them has been arranged.
    if (_fieldContext->gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::CommunityContactVer) &&
        !_fieldContext->userData->blockList.IsContains(_opcData.id))
        _fieldContext->saveData->contactListData.AddContact(
            {_opcData.id, _opcData.name, ContactType::Duel,
             ServerTime::ServerTimeToUtcTime(_fieldContext->serverDateTime)});
    // Destroy is called directly instead of Cancel, so that the stored position is kept for the
    // return after the duel.
    Destroy();
}

} // namespace game
