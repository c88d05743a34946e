/*
 * Lets the player pick a duel rule, confirm it and wait for the other player's answer. Picking a
 * rule closes the list and opens a confirmation, SendInvite sends the request and shows a popup
 * that can cancel it, and server events then end the wait. _isInvited is true only between sending
 * and the first failure, answer or cancellation, and events outside that time are ignored. The
 * outcome is left in _inviteData for the caller.
 */
#include "menus/zephcard/ZephCardBattleInviteMenuMain.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/zephcard/LegacyUIZephCardBattleRuleItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {
namespace {

using CardInviteNo = ZephCardMsgNo;

constexpr std::int32_t cardRuleButton = 1;

} // namespace

// Defined here because the header only forward-declares LegacyUIZephCardBattleRuleItemList, and
// std::unique_ptr needs the complete type to delete it.
ZephCardBattleInviteMenuMain::ZephCardBattleInviteMenuMain() = default;
// Destroy must be called while this class still exists: from the base destructor, virtual calls
// would no longer reach overrides such as DestroyWidgets.
ZephCardBattleInviteMenuMain::~ZephCardBattleInviteMenuMain() { Destroy(); }

void ZephCardBattleInviteMenuMain::Start(std::int32_t charaId, const std::string& name,
                                         const FieldContext& fieldContext) {
    _inviteData.characterID = charaId;
    _inviteData.characterName = name;
    // Added before Open, since CreateWidgets selects the button by the same tag.
    AddButton(
        cardRuleButton, SideMenuIcon::General,
        fieldContext.messageResource->zephCardMessage.GetMessage(CardInviteNo::ZEPH_CARD_INVITE_MENU_RULE_SIDE_PANEL));
    Open(fieldContext);
}

const std::string& ZephCardBattleInviteMenuMain::GetText(std::int32_t number) const {
    // Goes through GetFieldContext, which is why Start, running before Open is given the context,
    // reads its text from its own parameter instead.
    return GetFieldContext().messageResource->zephCardMessage.GetMessage(number);
}

// Widgets

void ZephCardBattleInviteMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _dialog.emplace(context);
    _ruleListWindow = std::make_unique<LegacyUIZephCardBattleRuleItemList>(
        *context.messageResource, UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
        *context.uiCreator);
    _ruleListWindow->onPointerUpCallBack = [this](ZephCardBattleRule rule) { OnPointerUpCallBack(rule); };
    SelectButton(cardRuleButton);
    _ruleListWindow->StartOpenAnimation();
}

void ZephCardBattleInviteMenuMain::DestroyWidgets() {
    _dialog.reset();
    _ruleListWindow->Destroy();
}

void ZephCardBattleInviteMenuMain::LocateObjects() { _ruleListWindow->LocateObject(); }

void ZephCardBattleInviteMenuMain::UpdateMenu() {
    _ruleListWindow->Update();
    _dialog->Update();
}

void ZephCardBattleInviteMenuMain::SetWidgetsEnabled(bool enabled) {
    // The list is null until CreateWidgets has run.
    if (_ruleListWindow)
        _ruleListWindow->SetEnableControl(enabled);
}

void ZephCardBattleInviteMenuMain::StartCloseAnimation() {
    _dialog->Close();
    // The list may already be closed, as picking a rule closes it.
    if (_ruleListWindow->IsOpen())
        _ruleListWindow->StartCloseAnimation();
}

bool ZephCardBattleInviteMenuMain::IsAnimation() const { return _ruleListWindow->IsAnimation(); }

// Prompts

void ZephCardBattleInviteMenuMain::OnPointerUpCallBack(ZephCardBattleRule selectedRule) {
    // Stored before the player confirms. If the prompt is cancelled, the list opens again and the
    // next pick overwrites the rule.
    _inviteData.gameRule = selectedRule;
    _ruleListWindow->StartCloseAnimation();
    _dialog->ShowConfirm(
        TextUtil::EscapeTags(_inviteData.characterName),
        TextUtil::Replace(GetText(CardInviteNo::ZEPH_CARD_INVITE_MENU_POPUP_CONFIRM_MESSAGE),
                          LegacyUIZephCardBattleRuleItemList::GetZephCardBattleRuleName(
                              selectedRule, *GetFieldContext().messageResource)),
        [this] { SendInvite(); }, [this] { _ruleListWindow->StartOpenAnimation(); }, MenuDialog::Captions::CancelOk);
}

void ZephCardBattleInviteMenuMain::SendInvite() {
    const FieldContext& context = GetFieldContext();
    context.sendBuffer->SendZephCardBattleInviteReq(_inviteData.characterID, _inviteData.gameRule, false);
    // From here on, OnRecvZephCardBattleInviteEvent accepts events.
    _isInvited = true;
    const auto cancel = [this] { CancelInvite(); };
    // Both callbacks cancel, so whichever one the dialog calls, the invitation is withdrawn.
    _dialog->ShowConfirm(UIPopupWindow::createNewPopupWindowWithCancel(
                             GetText(CardInviteNo::ZEPH_CARD_INVITE_MENU_POPUP_WAIT_TITLE),
                             GetText(CardInviteNo::ZEPH_CARD_INVITE_MENU_POPUP_WAIT_MESSAGE),
                             context.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL)),
                         cancel, cancel);
}

// Cancels the invitation, even if the other player has already accepted, and the response is still on its way.
void ZephCardBattleInviteMenuMain::CancelInvite() {
    // With the flag cleared, an answer that arrives late is dropped before it can write isAccept
    // or endTime.
    _isInvited = false;
    GetFieldContext().sendBuffer->SendZephCardBattleInviteCancelReq();
    ShowMessageAndClose(CardInviteNo::ZEPH_CARD_INVITE_MENU_POPUP_CANCEL_TITLE);
}

void ZephCardBattleInviteMenuMain::ShowMessageAndClose(std::int32_t title) {
    // Close runs from the message's callback, so the menu stays open while the player reads the
    // text.
    _dialog->ShowMessage(GetText(title), GetText(title + 1), [this] { Close(); });
}

// Server communication

void ZephCardBattleInviteMenuMain::OnRecvZephCardBattleInviteEvent(const ZephCardBattleEvent& event) {
    if (!_isInvited || !IsOpen()) // the event is about another player's invitation
        return;
    if (event.Operation == ZephCardBattleOperationCode::SendBattleInvite)
        OnRecvSendResult(event.Result);
    else if (event.Operation == ZephCardBattleOperationCode::BattleInviteResult)
        OnRecvAnswer(event);
}

void ZephCardBattleInviteMenuMain::OnRecvSendResult(ZephCardBattleResult result) {
    // Success only means that the invitation went out. _isInvited stays true and the wait popup
    // stays up until the answer comes.
    if (result == ZephCardBattleResult::Success)
        return;
    _isInvited = false;
    // Two results have their own text, and any other failure is shown as a refusal.
    ShowMessageAndClose(result == ZephCardBattleResult::TargetOtherBattle
                            ? CardInviteNo::ZEPH_CARD_INVITE_MENU_POPUP_TARGET_PLAYING_TITLE
                        : result == ZephCardBattleResult::TargetNoHaveDeck
                            ? CardInviteNo::ZEPH_CARD_INVITE_MENU_POPUP_FAILURE_TITLE
                            : CardInviteNo::ZEPH_CARD_INVITE_MENU_POPUP_REFUSED_TITLE);
}

void ZephCardBattleInviteMenuMain::OnRecvAnswer(const ZephCardBattleEvent& event) {
    // Any answer ends the wait. An unsuccessful one closes the menu without a message and leaves
    // isAccept unchanged.
    _isInvited = false;
    if (event.Result != ZephCardBattleResult::Success)
        return Close();
    _inviteData.isAccept = event.InviteParam.isAccept;
    if (!_inviteData.isAccept)
        return ShowMessageAndClose(CardInviteNo::ZEPH_CARD_INVITE_MENU_POPUP_REFUSED_TITLE);
    // Set only for an accepted invitation, so callers should check isAccept before using endTime.
    _inviteData.endTime = event.EndTime.ticksOfUniversalTime;
    Close();
}

} // namespace game
