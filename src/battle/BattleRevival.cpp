/*
 * Takes the player through the death of the character, one step per frame. UpdateConfirm waits for
 * the fall, opens a popup with an offer or a notice, and after SendReply waits for the server. The
 * OnRecv handlers return nothing to the battle: they change the step, the flags and _outcome, and
 * the next UpdateConfirm acts on them. If the battle ends while the popup is open or a reply is
 * pending, the result is GivenUp. UpdateRevival then follows a revival until the character stands,
 * and clears the state for the next death.
 */
#include "battle/BattleRevival.h"

#include "battle/BattleActionController.h"
#include "battle/BattleMain.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "character/runtime/Character.h"
#include "core/const/CommandEffectType.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "field/AccountRequests.h"
#include "field/FieldContext.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"
#include "platform/input/PressListener.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using FieldNo = FieldMsgNo;
using Reply = ResurrectionChoicesReply;

constexpr std::int32_t kOldGemPrice = 50; // for servers that don't send the price

std::string GetReviveText(const BattleMain& battle, std::int32_t message, std::int32_t word0,
                          std::string_view word1 = {}) {
    return TextUtil::Replace(battle.fieldContext.messageResource->fieldMessage.GetMessage(message),
                             std::to_string(word0), word1);
}

bool HasGemPrice(const BattleMain& battle) {
    return battle.fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::SendResurrectionCostVer);
}

} // namespace

// Stay is the default mode, so a death for which no choices have arrived ends in the timeout
// message. The price and the times are kept, as the next prompt sets them again.
void BattleRevival::Reset() {
    _step = Step::Fall;
    _outcome = Outcome::None;
    _reviveType = BattleReviveType::None;
    _choiceMode = ChoiceMode::Stay;
    _receivedChoices = _timedOut = _hasDied = _isAskedAgain = false;
}

BattleRevival::Outcome BattleRevival::UpdateConfirm() {
    const bool isDead = _battle.GetCurrentCharacter()->isDead;
    // Step::Reply is left out because the server's answer decides there.
    if (_hasDied && !isDead && _step != Step::Reply) { // another battler has revived the character
        ClosePopup();
        // The choices for a second death have already arrived. Reporting Revived would discard
        // them, so wait for that death to show and prompt then.
        if (_isAskedAgain) {
            _hasDied = _isAskedAgain = false;
            _step = Step::Fall;
            return Outcome::None;
        }
        Reset();
        // A revival after the end of the battle no longer counts.
        return _battle.IsActionFinished() ? Outcome::GivenUp : Outcome::Revived;
    }
    _hasDied |= isDead;
    switch (_step) {
        case Step::Fall:
            if (IsDown())
                ShowConfirm();
            return Outcome::None;
        case Step::ShowConfirm:
            if (_timedOut)
                return GiveUp();
            return _reviveType == BattleReviveType::None ? UpdateNotice() : UpdateOffer();
        case Step::Reply:
            if (_outcome != Outcome::None) {
                // The decision was stored by the reply handler. Taking it out with the exchange
                // keeps it from being reported again at a later death.
                _step = Step::Fall;
                if (_outcome == Outcome::Revived) {
                    _battle.GetCurrentCharacter()->isDead = false;
                    if (_battle.IsActionFinished()) // the battle is already over
                        _outcome = Outcome::GivenUp;
                }
                return std::exchange(_outcome, Outcome::None);
            }
            // Once the battle is over, don't wait any longer for the reply.
            return _battle.IsActionFinished() ? GiveUp() : Outcome::None;
    }
    return Outcome::None;
}

// Returns whether the death of the player's character has been displayed. If the battle is over and the character is
// alive after all, there is nothing to wait for.
bool BattleRevival::IsDown() const {
    const Character& character = *_battle.GetCurrentCharacter();
    if (!character.isDead)
        return _battle.IsActionFinished() && _battle.actionController->IsEmptyAction();
    // The queued motion is checked too, or the prompt could open just before the fall begins.
    return !character.IsMotionState(CharacterMotionStateType::Dead) &&
           !character.IsNextMotionState(CharacterMotionStateType::Dead);
}

// Also runs again after a failed reply, with _remainTime then holding what was left of the
// countdown. The price must be set before ChooseOffer, which compares it with the player's gems.
void BattleRevival::ShowConfirm() {
    _battle.uiBattle->UsingSkillCutinEnd();
    _battle.uiBattle->uiControlPanel->SuspendUsingEffects();
    _switchTime = static_cast<float>(_remainTime);
    if (!HasGemPrice(_battle))
        _needGem = kOldGemPrice;
    if (_choiceMode == ChoiceMode::DialogReviveOrNot)
        return ShowPopup(ChooseOffer());
    // Without received choices, the flag isn't consulted and the timeout message appears instead.
    if (_receivedChoices && _battle.IsReviveDisabled())
        return ShowPopup({BattleReviveType::None, _battle.fieldContext.messageResource->fieldMessage.GetMessage(
                                                      FieldNo::FIELD_MSG_BATTLE_ALERT_REVIVE_DISABLED)});
    ShowTimeoutMessage();
}

// Returns the cheapest available way to revive.
BattleRevival::Offer BattleRevival::ChooseOffer() const {
    const FieldContext& context = _battle.fieldContext;
    const Inventory& inventory = context.userData->inventory;
    if (const auto& status = _battle.GetCurrentCharacter()->characterStatus) {
        const JobData* job = context.masterDatas->masterJobData->GetById(status->growth.jobId);
        // The limit is inclusive: with a limit of 20, a character at level 20 still revives free,
        // and one at level 21 doesn't.
        if (job && job->levelFreeRevive >= status->growth.baseLevel)
            return {BattleReviveType::LevelFreeRevive,
                    GetReviveText(_battle, FieldNo::FIELD_MSG_BATTLE_ALERT_LEVEL_FREE_REVIVE_CONTENT,
                                  job->levelFreeRevive, job->jobName)};
    }
    if (context.userData->freeRevive.Check(1))
        return {BattleReviveType::FreeRevive,
                GetReviveText(_battle, FieldNo::FIELD_MSG_BATTLE_ALERT_FREE_REVIVE_CONTENT,
                              context.userData->freeRevive.money)};
    if (const auto item = inventory.bag.GetItemDataByItemEffect(CommandEffectType::ReviveItem, *context.masterDatas)) {
        const ItemData* row = item->GetItemData(*context.masterDatas);
        return {BattleReviveType::ItemRevive,
                GetReviveText(_battle, FieldNo::FIELD_MSG_BATTLE_ALERT_ITEM_REVIVE_CONTENT,
                              inventory.bag.CheckExistCountByMstId(item->itemId), row ? row->name : "")};
    }
    if (inventory.gem.Check(_needGem))
        return {BattleReviveType::GemRevive, GetReviveText(_battle, FieldNo::FIELD_MSG_BATTLE_ALERT_GEM_REVIVE_CONTENT,
                                                           inventory.gem.money, std::to_string(_needGem))};
    // An offer of type None is shown as a notice, which UpdateNotice handles.
    return {BattleReviveType::None,
            context.messageResource->fieldMessage.GetMessage(FieldNo::FIELD_MSG_BATTLE_YOU_CANT_REVIVE_HERE)};
}

// The offer's type decides whether UpdateOffer or UpdateNotice handles the popup from the next
// frame on. A notice gets an empty title, since it has no countdown.
void BattleRevival::ShowPopup(const Offer& offer) {
    ClosePopup();
    _reviveType = offer.type;
    _battle.uiBattle->showRevivePopup(offer.type, offer.type == BattleReviveType::None ? "" : GetTitle(), offer.text);
    _step = Step::ShowConfirm;
    PressListener::Rest();
}

void BattleRevival::ShowTimeoutMessage() {
    // With Stay, closing the message gives up locally. In another mode, UpdateNotice would still
    // send a reply.
    _choiceMode = ChoiceMode::Stay;
    ShowPopup({BattleReviveType::None, _battle.fieldContext.messageResource->fieldMessage.GetMessage(
                                           FieldNo::FIELD_MSG_BATTLE_ALERT_TIME_OUT)});
}

void BattleRevival::ClosePopup() {
    if (_battle.uiBattle->uiRevivePopup)
        _battle.uiBattle->unshowRevivePopup();
}

// Ends the prompt without telling the server. The reset also clears _timedOut, which would
// otherwise close the next prompt at once.
BattleRevival::Outcome BattleRevival::GiveUp() {
    ClosePopup();
    Reset();
    return Outcome::GivenUp;
}

std::string BattleRevival::GetTitle() const {
    // Fractions are cut off, so 9.8 seconds show as 9, and a countdown that has passed zero shows
    // 0.
    return GetReviveText(_battle, FieldNo::FIELD_MSG_BATTLE_ALERT_REVIVE_TITLE,
                         std::max(static_cast<std::int32_t>(_switchTime), 0));
}

BattleRevival::Outcome BattleRevival::UpdateOffer() {
    // Checked before the popup is referenced, because the message replaces the popup.
    if (_battle.IsActionFinished()) {
        ShowTimeoutMessage();
        return Outcome::None;
    }
    UIPopupWindow& popup = *_battle.uiBattle->uiRevivePopup;
    switch (popup.getResult()) {
        case UIPopupWindow::YES:
            // Both free ways, by level and by free revives, send the same reply.
            if (_reviveType == BattleReviveType::ItemRevive)
                SendReply(Reply::ReviveHereUseItem);
            else if (_reviveType == BattleReviveType::GemRevive)
                SendReply(Reply::ReviveHereUseGem);
            else
                SendReply(Reply::ReviveHereUseFreeCoupon);
            break;
        case UIPopupWindow::NO:
            SendReply(Reply::NoReviveHere);
            break;
        default:
            _switchTime -= engine::Time::GetDelta();
            popup.setTitle(GetTitle());
            // Running out of time counts as No.
            if (_switchTime <= 0)
                SendReply(Reply::NoReviveHere);
    }
    return Outcome::None;
}

// When the player closes the notice, the server gets a refusal, unless the mode is Stay, where no
// reply is expected. If the battle ends first, only a Stay notice remains open until it is closed.
BattleRevival::Outcome BattleRevival::UpdateNotice() {
    if (_battle.IsActionFinished() && _choiceMode != ChoiceMode::Stay)
        return GiveUp();
    if (_battle.uiBattle->uiRevivePopup->getResult() == UIPopupWindow::NONE)
        return Outcome::None;
    if (_choiceMode == ChoiceMode::Stay)
        return GiveUp();
    ClosePopup();
    SendReply(Reply::NoReviveHere);
    return Outcome::None;
}

void BattleRevival::SendReply(Reply reply) {
    // The popup stays visible until the reply arrives, but takes no second answer. After a notice,
    // it is already closed.
    if (_battle.uiBattle->uiRevivePopup)
        _battle.uiBattle->uiRevivePopup->setEnableControlWithChildren(false);
    const FieldContext& field = _battle.fieldContext;
    if (reply == Reply::ReviveHereUseGem)
        field.accountRequests->OnChangedCoin();
    // Kept because the handler of the reply needs to know what was asked.
    _requestedReply = reply;
    field.sendBuffer->SendResurrectionChoicesReply(reply, field.authenticate->GetAuthToken());
    _step = Step::Reply;
}

void BattleRevival::OnRecvResurrectionChoicesEvent(const ResurrectionChoicesEvent& event) {
    _needGem = event.needGem;
    _choiceMode = event.Choice;
    _receivedChoices = true;
    // The server has closed the choice while the prompt was active. Leaving Step::Reply also means
    // that a late reply is ignored, and the next UpdateConfirm gives up.
    if (_battle.GetState() == BattleState::RevivalConfirm && event.Choice == ChoiceMode::Stay) {
        _timedOut = true;
        _step = Step::ShowConfirm;
        return;
    }
    _remainTime = event.RemainingTimeSec;
    // If the death was already seen, these choices belong to another one. UpdateConfirm then
    // starts over when it sees the character alive, instead of reporting Revived.
    _isAskedAgain = _hasDied;
    _step = Step::Fall;
}

void BattleRevival::OnRecvResurrectionChoicesReplyEvent(const ResurrectionChoicesReplyEvent& event) {
    using Result = ResurrectionChoicesReplyEvent::ResultEnum;
    if (_battle.GetState() != BattleState::RevivalConfirm || _step != Step::Reply) // the prompt has ended
        return;
    if (!_battle.IsReviveDisabled())
        ClosePopup();
    // The reply carries the token, so a new attempt needs a fresh one.
    if (event.Result == Result::WebApiFail)
        _battle.fieldContext.authenticate->RefreshToken();
    // A refusal stands even if the request failed. Only a character that someone else has already
    // revived turns it into Revived below.
    if (_requestedReply == Reply::NoReviveHere && event.Result != Result::FailureAlreadyRevived) {
        _outcome = Outcome::GivenUp;
        return;
    }
    if (event.Result != Result::Success && event.Result != Result::FailureAlreadyRevived) {
        // The countdown doesn't run in Step::Reply, so 12.7 seconds left at the time of sending
        // reopen the prompt with 12.
        _remainTime = static_cast<std::int32_t>(_switchTime); // the player can try again in the remaining time
        _step = Step::Fall;
        return;
    }
    _outcome = Outcome::Revived;
    // If the character was already revived, the wallet isn't updated.
    if (event.Result == Result::Success && _requestedReply == Reply::ReviveHereUseGem && HasGemPrice(_battle))
        FieldNetworkReceiver::UpdateWalletGem(event.AfterGem, _battle.fieldContext.userData->inventory,
                                              *_battle.fieldContext.uiLogWindowController,
                                              *_battle.fieldContext.messageResource);
}

// Returns true once the character is standing. The skill's script makes it stand up. Without a script, it stands up
// automatically, unless it has been defeated again.
bool BattleRevival::UpdateRevival() {
    Character& character = *_battle.GetCurrentCharacter();
    if (character.IsDeadMotionLoop()) {
        // A pending action may be the skill whose script raises the character, so let it finish
        // first.
        if (!_battle.actionController->IsEmptyAction())
            return false;
        // If the character is dead again, the code below ends this revival although it is still
        // lying down.
        if (!character.isDead) {
            character.SetNextMotion(CharacterMotionStateType::DeadEnd);
            return false;
        }
    } else if (character.IsDeadState() || character.IsMotionState(CharacterMotionStateType::DeadEnd)) {
        // Still falling or getting up.
        return false;
    }
    _battle.uiBattle->playerRevive();
    Reset();
    return true;
}

} // namespace game
