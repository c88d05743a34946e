/*
 * Shows the invitation prompt, sends the player's answer and, after an acceptance, waits under a
 * connecting icon for the server's result. Start opens the prompt, Answer moves to WaitRecvPacket
 * or refuses, and Release ends the wait. The scene is finished once it isn't waiting and the
 * dialog is closed. The caller then reads the outcome from _inviteData.
 */
#include "menus/zephcard/ZephCardBattleAcceptInviteMenuMain.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/zephcard/LegacyUIZephCardBattleRuleItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "platform/input/PressListener.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {

void ZephCardBattleAcceptInviteMenuMain::Start(std::int32_t characterID, ZephCardBattleRule gameRule,
                                               const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    _inviteData.characterID = characterID;
    _inviteData.gameRule = gameRule;
    // If the inviter isn't found, characterName keeps its earlier value and the prompt still
    // opens.
    if (const auto inviter = fieldContext.characterManager->GetUserById(characterID))
        _inviteData.characterName = inviter->GetDisplayName();
    const FieldMessageResource& messages = *fieldContext.messageResource;
    _dialog.emplace(fieldContext);
    _dialog->ShowConfirm(
        TextUtil::EscapeTags(_inviteData.characterName),
        TextUtil::Replace(
            messages.zephCardMessage.GetMessage(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_POPUP_INVITED_MESSAGE),
            LegacyUIZephCardBattleRuleItemList::GetZephCardBattleRuleName(gameRule, messages)),
        [this] { Answer(true); }, [this] { Answer(false); }, MenuDialog::Captions::CancelOk);
}

void ZephCardBattleAcceptInviteMenuMain::Destroy() {
    // This test must come before Release, which overwrites _state.
    if (_state == StateId::WaitRecvPacket) // the server hasn't reported the start of the duel
        _inviteData.isAccept = false;
    Release();
    _dialog.reset();
}

void ZephCardBattleAcceptInviteMenuMain::Release() {
    // std::exchange returns the old state, so the icon is hidden only if it was showing. A second
    // call does nothing, and neither does a call before Start, when _fieldContext is still null.
    if (std::exchange(_state, StateId::Release) == StateId::WaitRecvPacket)
        _fieldContext->connectingIcon->Hide();
}

void ZephCardBattleAcceptInviteMenuMain::Answer(bool isAccept) {
    _fieldContext->sendBuffer->SendZephCardBattleInviteResultReq(_inviteData.characterID, isAccept);
    _inviteData.isAccept = isAccept;
    if (!isAccept)
        return ShowMessage(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_POPUP_REFUSE_TITLE);
    _fieldContext->connectingIcon->Show();
    _state = StateId::WaitRecvPacket;
}

void ZephCardBattleAcceptInviteMenuMain::ShowMessage(std::int32_t title) {
    const Message& texts = _fieldContext->messageResource->zephCardMessage;
    // Leaving the wait first means that IsFinished depends only on the dialog, so the scene ends
    // when the message is closed.
    Release();
    _dialog->ShowMessage(texts.GetMessage(title), texts.GetMessage(title + 1), {});
}

// Handles server events about the invitation. The other player may also have cancelled it while the prompt was open.
void ZephCardBattleAcceptInviteMenuMain::OnRecvZephCardBattleAcceptInviteEvent(const ZephCardBattleEvent& event) {
    // The other player left the duel just after both had agreed. The server reports this with the operation
    // DeckSelection.
    if (event.Operation == ZephCardBattleOperationCode::DeckSelection) {
        // Handled before the state check below, because by now Release has usually run and
        // isAccept may still be true.
        _inviteData.isAccept = false;
        return ShowMessage(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_POPUP_REFUSED_TITLE);
    }
    // After a refusal the state is already Release, so a late result can't close the message that
    // the player is reading.
    if (event.Operation != ZephCardBattleOperationCode::BattleInviteResult || _state == StateId::Release)
        return;
    Release();
    if (event.Result != ZephCardBattleResult::Success) {
        _inviteData.isAccept = false;
        // Only a cancellation is explained to the player. Other failures just close the dialog.
        if (event.Result == ZephCardBattleResult::BattleCancel) {
            PressListener::Rest();
            return ShowMessage(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_POPUP_REFUSED_TITLE);
        }
    } else if (event.InviteParam.isAccept) {
        _inviteData.endTime = event.EndTime.ticksOfUniversalTime;
    }
    _dialog->Close();
}

} // namespace game
