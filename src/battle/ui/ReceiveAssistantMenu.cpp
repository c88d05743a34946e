/*
 * Runs a dialog that can end in a request to the server. Start checks the conditions and opens
 * either an error message or a question; Update then polls the popup, and a Yes sends the request
 * and shows the connecting icon. The server's answer comes in through OnRecvEvent, counts in
 * WaitEvent alone and is turned into a final message. _state and _popup have to change together,
 * and Destroy resets both, which is also how the menu reports that it has finished.
 */
#include "battle/ui/ReceiveAssistantMenu.h"

#include "core/const/ContentConstants.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/UserData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/FieldMain.h"
#include "field/info/OtherPlayers.h"
#include "field/quest/MissionAchievementManager.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

namespace game {

using FieldNo = FieldMsgNo;

ReceiveAssistantMenu::ReceiveAssistantMenu() = default;
ReceiveAssistantMenu::~ReceiveAssistantMenu() { Destroy(); }

void ReceiveAssistantMenu::Start(const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    const Message& texts = fieldContext.messageResource->fieldMessage;
    const std::int32_t id = ItemConstant::ITEM_QUEST_TICKET;
    const ItemData* const ticket = fieldContext.masterDatas->masterItemData->GetById(id);
    const std::int32_t tickets = MaterialUtil::CountFree(id, fieldContext.userData->inventory.bag);
    // The first matching check wins, so a player with a request under way sees that error even in
    // solo mode or without tickets. The null test on ticket has to stay ahead of the branches that
    // read ticket->name; without master data for the ticket, the question is asked without
    // mentioning it.
    if (fieldContext.field->others->requestAssistantState.GetState() != AssistantRequestState::StateId::None)
        ShowMessage(texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_ERROR_RECEIVED_TITLE),
                    texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_ERROR_RECEIVED_MSG));
    else if (fieldContext.userData->channelType == SoloMode::Solo)
        ShowMessage(texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_ERROR_SOLOMODE_TITLE),
                    texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_ERROR_SOLOMODE_MSG));
    else if (!ticket)
        ShowConfirm(texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_COMFIRM_TITLE),
                    texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_COMFIRM_MSG));
    else if (tickets > 0)
        ShowConfirm(texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_CONFIRM_TICKET_TITLE),
                    TextUtil::Replace(texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_CONFIRM_TICKET_MSG),
                                      ticket->name, std::to_string(tickets)));
    else
        ShowMessage(
            TextUtil::Replace(texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_ERROR_TICKET_TITLE), ticket->name),
            TextUtil::Replace(texts.GetMessage(FieldNo::FIELD_MSG_RECEIVE_REQUEST_ERROR_TICKET_MSG), ticket->name));
}

void ReceiveAssistantMenu::Show(std::shared_ptr<UIPopupWindow> popup) {
    // Removes an older popup at once, so that two never wait for an answer. The new one must not
    // be null, as it is used right away.
    if (_popup)
        _popup->setDestroyImmediately();
    _popup = std::move(popup);
    _popup->setEnableAlertBack(true);
    UIGlobal::uiManager->instantiateAndAdd(_popup);
}

void ReceiveAssistantMenu::ShowConfirm(std::string_view title, std::string_view text) {
    const Message& answers = _fieldContext->messageResource->commonMessage;
    Show(UIPopupWindow::createNewPopupWindowWithNoYes(title, text, answers.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
                                                      answers.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES)));
    // Makes Update treat a Yes as the order to send the request; in WaitAlert an answer just
    // closes the menu.
    _state = StateId::Receive;
}

void ReceiveAssistantMenu::ShowMessage(std::string_view title, std::string_view text) {
    Show(UIPopupWindow::createNewPopupWindowWithOK(
        title, text, _fieldContext->messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
    _state = StateId::WaitAlert;
}

void ReceiveAssistantMenu::Update() {
    // A missing popup counts as no answer, so Update idles after Destroy and while the server's
    // response is awaited.
    const std::int32_t answer = _popup ? _popup->getResult() : UIPopupWindow::NONE;
    if (answer == UIPopupWindow::NONE)
        return;
    if (_state == StateId::WaitAlert || answer != UIPopupWindow::YES)
        return Destroy();
    // Clearing _popup in the same step keeps the next Update from reading the Yes again and
    // sending a second request.
    std::exchange(_popup, nullptr)->setDestroy();
    _fieldContext->sendBuffer->SendAssistantApplicationReq(AssistantReqCode::Application);
    _fieldContext->connectingIcon->Show();
    _state = StateId::WaitEvent;
}

void ReceiveAssistantMenu::OnRecvEvent(const EventPacketBase& event) {
    Receive<&ReceiveAssistantMenu::OnReciveAssistantApplicationEvent,
            &ReceiveAssistantMenu::OnRecvAssistantMatchingEvent>(event);
}

void ReceiveAssistantMenu::OnReciveAssistantApplicationEvent(const AssistantApplicationEvent& event) {
    // Ignores an answer this menu isn't waiting for, such as one that arrives after Destroy has
    // already hidden the connecting icon.
    if (_state != StateId::WaitEvent)
        return;
    _fieldContext->connectingIcon->Hide();
    const Message& texts = _fieldContext->messageResource->fieldMessage;
    const bool isAccepted = event.ResultCode == AssistanEventCode::Accepted;
    if (isAccepted)
        _fieldContext->missionManager->CountProgress(MissionAchievementMissionCategory::ReceiveAssistant, 0, 1);
    ShowMessage(texts.GetMessage(isAccepted ? FieldNo::FIELD_MSG_RECEIVED_REQUEST_TITLE
                                            : FieldNo::FIELD_MSG_RECEIVED_REQUEST_ERROR_TITLE),
                texts.GetMessage(isAccepted ? FieldNo::FIELD_MSG_RECEIVED_REQUEST_MSG
                                            : FieldNo::FIELD_MSG_RECEIVED_REQUEST_ERROR_MSG));
}

// Closes the menu, because another player needs help now.
void ReceiveAssistantMenu::OnRecvAssistantMatchingEvent(const AssistantMatchingEvent&) { Destroy(); }

void ReceiveAssistantMenu::Destroy() {
    // Must be tested before _state is reset, as WaitEvent is the state in which the icon is
    // showing. In Null the context isn't touched, so Destroy can run before Start and more than
    // once.
    if (_state == StateId::WaitEvent)
        _fieldContext->connectingIcon->Hide();
    _state = StateId::Null;
    if (const std::shared_ptr<UIPopupWindow> popup = std::move(_popup))
        popup->setDestroyImmediately();
}

} // namespace game
