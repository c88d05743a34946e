/*
 * Runs a trade with another player, from the request to the arrival of the items, as a state
 * machine in _subState. Update drives it: ReceiveState handles what the server reports, and
 * UpdateWindow handles the buttons the player pushes. The claimant asks and chooses items first,
 * while the other side answers, waits and chooses second; then both confirm. A trade that ends
 * passes through Close, after which Update plays the closing animation and calls Destroy. A new
 * request from another player can interrupt most of this, and Restart then reuses the list and
 * overlay for it.
 */
#include "menus/trade/TradeOPCMenuMain.h"

#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/const/msgno/TradeMenuMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "menus/SidePanelLayout.h"
#include "menus/trade/UIFieldTradeOPCWindow.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/field/NetworkControllerForDealing.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {
namespace {

// The packet type depends on the network version, see SendOffer. Each type used here needs a gold
// field and an itemDatas list.
template <class Offer>
Offer ToDealingPacket(const TradeData& gifts) {
    Offer offer;
    offer.gold = gifts.gold;
    for (const auto& item : gifts.items)
        offer.itemDatas.push_back(item->ToDealingItemDataPacket());
    return offer;
}

} // namespace

TradeOPCMenuMain::TradeOPCMenuMain() = default;
TradeOPCMenuMain::~TradeOPCMenuMain() { Destroy(); }

// Uses the input control from the saved settings. The other overload lets the caller choose it.
void TradeOPCMenuMain::Start(const FieldContext& fieldContext, bool isClaimant, std::int32_t characterId,
                             const std::string& name) {
    Start(fieldContext, isClaimant, characterId, name, fieldContext.saveData->configData.GetInputControlType());
}
// Keeps a pointer to the context, which must therefore outlive the trade. The overlay is created
// before the item list because the list is built on it.
void TradeOPCMenuMain::Start(const FieldContext& fieldContext, bool isClaimant, std::int32_t characterId,
                             const std::string& name, InputControlType control) {
    _fieldContext = &fieldContext;
    _netDealing = &fieldContext.field->netField->netDealing;
    _netDealing->clearItemsFromOPC(); // items may remain from an earlier trade
    _isTouch = control == InputControlType::Touchscreen;
    _isClaimant = isClaimant;
    _otherPlayerId = characterId;
    _otherPlayerName = name;
    _overlay.emplace(fieldContext, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _overlay->hasSidePanel = false;
    _uiObserver = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIControllableObserver>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                                 static_cast<UIControllableObserverListner&>(*this)));
    _uiItemList.emplace(*_overlay);
    _uiItemList->hasMoney = true;
    _uiItemList->mostGifts = 100; // servers refuse trades with more items
    // The offer is sent after each change, not just when the player has finished choosing.
    _uiItemList->onChanged = [this] { SendOffer(); };
    const Message& texts = fieldContext.messageResource->tradeMenuMessage;
    _uiItemList->GetList().SetTitle(texts.GetMessage(TradeMenuMsgNo::TRADE_MENU_MSG_LIST_TITLE));
    _uiItemList->GetList().SetEmptyText(texts.GetMessage(TradeMenuMsgNo::TRADE_MENU_MSG_LIST_EMPTY));
    InitInputControlTarget();
    LocateObjects();
    if (isClaimant)
        AskForTrade();
    else
        AnswerRequest();
}

// Can run twice, from Update and again from the destructor. The observer serves as the mark of a
// started menu: without it there is nothing to release.
void TradeOPCMenuMain::Destroy() {
    if (!_uiObserver)
        return;
    _subState = SubStateId::None;
    StopWaiting();
    // The list was built on the overlay, so it has to go first.
    _uiItemList.reset();
    _overlay.reset();
    if (_uiTradeWindow)
        _uiTradeWindow->setDestroyImmediately();
    std::exchange(_uiObserver, nullptr)->setDestroyImmediately();
}

// The word can be a player's name, so its tags are escaped. Otherwise a name could change the
// formatting of the message.
std::string TradeOPCMenuMain::GetText(std::int32_t number, std::string_view word) const {
    return TextUtil::Replace(_fieldContext->messageResource->fieldMessage.GetMessage(number),
                             TextUtil::EscapeTags(word));
}

void TradeOPCMenuMain::LocateObjects() {
    const float bottom = _overlay->LocateObjects();
    if (_uiItemList)
        LocateBesideSidePanel(_uiItemList->GetList(), bottom, 0);
}

// Either widget may be missing. The trade window exists only from the first CreateTradeWindow
// until Close or Restart drops it.
void TradeOPCMenuMain::TotalizedEnableStatedChanged(bool enable) {
    if (_uiItemList)
        _uiItemList->SetEnableControl(enable);
    if (_uiTradeWindow)
        _uiTradeWindow->setEnableControlWithChildren(enable);
}

// Repeated calls with the same value do nothing, so StopWaiting can call this without knowing
// whether the icon is shown.
void TradeOPCMenuMain::SetConnecting(bool isConnecting) {
    if (std::exchange(_isConnecting, isConnecting) == isConnecting)
        return;
    if (isConnecting)
        _fieldContext->connectingIcon->Show();
    else
        _fieldContext->connectingIcon->Hide();
}

void TradeOPCMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&TradeOPCMenuMain::OnRecvInventoryUpdateEventForDealing>(event);
}

// Per-frame updates

void TradeOPCMenuMain::Update() {
    if (_subState == SubStateId::None)
        return;
    if (_subState == SubStateId::Finished) { // no ReceiveDealing: FieldMain handles new trade requests
        // Only the closing animation is left to play. Destroy has to wait for its end because it
        // deletes the list.
        _uiItemList->GetList().Update();
        if (!_uiItemList->IsAnimation())
            Destroy();
        return;
    }
    // Must come before ReceiveState, which reads the results. AskForTrade uses the same order.
    _fieldContext->field->ReceiveDealing();
    ReceiveState();
    // The trade is done once the server has reported completion and the inventory update has
    // arrived, in whichever order. This follows ReceiveState, so if the update came first, the
    // trade ends in the same frame as the completion. End changes the state, so this happens once.
    if (_subState == SubStateId::WaitingItemSendReceiveConnection && _inventoryRecv)
        End(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_DONE_TITLE,
            GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_DONE_CONTENT));
    // While a waiting popup is open, the list and the trade window get no updates. Any result of
    // the popup counts as a cancellation.
    if (_waitingPopup) {
        if (_waitingPopup->getResult() != UIPopupWindow::NONE)
            Cancel();
        return;
    }
    // Cancel has already removed the popup in this state, so the check above doesn't stop the
    // player's input here.
    if (_subState == SubStateId::WaitingCancel)
        return;
    // If the overlay's update returns false, only the list itself is updated and the buttons of
    // the trade window aren't polled.
    if (!_overlay->Update())
        return _uiItemList->GetList().Update();
    if (_uiItemList->Update())
        UpdateWindow();
}

// Handles state changes sent by the server. Each is reported in one frame only, so this must run in every frame,
// whatever the player is doing.
void TradeOPCMenuMain::ReceiveState() {
    const bool isNew = _netDealing->checkNewStateComesFromServer();
    const DealingState state = _netDealing->getNewState();
    // Another player requests a trade, so the previous trade is over, even if the server hasn't reported its end.
    if (isNew && state == DealingState::ApprovalButton)
        return Restart();
    const bool isEnding = _subState == SubStateId::WaitingClosePopupThenFinish;
    if ((isEnding || _subState == SubStateId::WaitingCancel) && isNew && state == DealingState::Completion)
        return WaitForItems(); // the trade was completed before the player's cancellation arrived
    // The popup already shows how the trade ended. Apart from a new request or a late completion,
    // both handled above, nothing may change that.
    if (isEnding)
        return;
    // The error is the server's refusal of the extra request sent by Cancel, and means that the
    // trade wasn't completed. The check for completion must stay above this one, so that
    // completion wins if both are seen in the same frame.
    if (_subState == SubStateId::WaitingCancel && _netDealing->getErrorFlag())
        return ShowCancelledMessage();
    // If the trade is already complete, ignore late errors.
    const bool isDone = _subState == SubStateId::WaitingItemSendReceiveConnection;
    // If nothing has been sent in this trade yet, the error belongs to an earlier one.
    const bool isAsked = _subState == SubStateId::InputResponse;
    if (_netDealing->getErrorFlag() && !isDone && !isAsked) {
        _netDealing->SendCancel();
        return End(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_REFUSED_TITLE, GetReason(_netDealing->getDealingResponse()));
    }
    if (!isNew)
        return;
    if (state == DealingState::Cancel) {
        PressListener::Rest();
        return End(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CANCELED_BY_OPC_TITLE,
                   GetReason(_netDealing->getCancelResponse()));
    }
    // The offer can come along with any state, so it is shown before the state is examined.
    ShowOfferFromOpc();
    switch (_subState) {
        case SubStateId::WaitingResponseFormOpc:
            // Only the claimant gets here. ItemChoice means that the other player has accepted.
            if (state == DealingState::ItemChoice)
                ChooseItems();
            return;
        case SubStateId::WaitingOpcSelectingItemFinished:
            // The claimant has already chosen, so the next step is the confirmation. The other
            // side has only accepted so far, and must still choose its items.
            if (state != (_isClaimant ? DealingState::ExecuteButton : DealingState::ItemChoice))
                return;
            PressListener::Rest(); // the player may be about to cancel
            return _isClaimant ? ConfirmOffers() : ChooseItems();
        case SubStateId::WaitingOpcFinalConfirm:
            // The server has locked both offers; the player has already agreed to them.
            if (state == DealingState::ExecuteButton)
                Agree();
            else if (state == DealingState::Completion)
                WaitForItems();
            return;
        // States that arrive while the player is choosing or confirming don't move the trade on.
        // If ExecuteButton comes before the player has confirmed, FinishConfirmation picks it up
        // later.
        default:
            return;
    }
}

// Drops the current trade and takes up the request of another player, with this player now on the
// answering side. The overlay and the list are kept, but everything that belongs to the old trade
// must be reset here.
void TradeOPCMenuMain::Restart() {
    const auto other = _fieldContext->characterManager->GetUserById(_netDealing->getOPCID());
    // Without a known character there is no name to show, so the request is declined. If the popup
    // about an ended trade is already open, it stays as it is.
    if (!other) {
        _netDealing->SendCancel();
        if (_subState != SubStateId::WaitingClosePopupThenFinish)
            End(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CANCELED_BY_OPC_TITLE,
                GetReason(_netDealing->getCancelResponse()));
        return;
    }
    _subState = SubStateId::InputResponse; // set first, so that the client doesn't send the cleared offer
    StopWaiting();
    _uiItemList->StartCloseAnimation();
    _uiObserver->setEnableControl(true); // may have been locked by the sort menu for keyboard and gamepad
    // The name of the other player is only set when the window is created, so a kept window would
    // show the previous one.
    if (const auto window = std::exchange(_uiTradeWindow, nullptr))
        window->setDestroyImmediately();
    // A remaining _hasAgreed would suppress the agreement to the new trade, and a remaining
    // _inventoryRecv would make it look finished before its items have arrived.
    _isClaimant = _hasAgreed = _inventoryRecv = false;
    _uiItemList->Clear();
    _otherPlayerId = other->NetworkId();
    _otherPlayerName = other->GetDisplayName();
    PressListener::Rest();
    AnswerRequest();
}

// Prompts

void TradeOPCMenuMain::StopWaiting() {
    // Has no effect if nothing is being waited for, so each change of state can call it without a
    // check.
    SetConnecting(false);
    if (const auto popup = std::exchange(_waitingPopup, nullptr))
        popup->setDestroyImmediately();
}

// Shows a message while the client waits for the server or, if `canCancel` is true, for the other player. The latter
// may take long, so there is a cancel button and no timeout.
void TradeOPCMenuMain::Wait(const std::string& title, const std::string& text, bool canCancel) {
    UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU);
    const std::string& cancel =
        _fieldContext->messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    _waitingPopup = canCancel ? UIPopupWindow::createNewPopupWindowWithCancel(title, text, cancel, canvas)
                              : UIPopupWindow::createNewPopupWindowWithTitle(title, text, canvas);
    _waitingPopup->setEnableAlertBack(true);
    UIGlobal::uiManager->instantiateAndAdd(_waitingPopup);
    // This also records that the icon is shown, which StopWaiting needs to hide it again. So
    // ShowForLoading is called in addition, not instead.
    SetConnecting(true);
    if (canCancel)
        _fieldContext->connectingIcon->ShowForLoading(); // without a timeout
}

// Trade request

void TradeOPCMenuMain::AskForTrade() {
    // If the other player has sent a trade request in the meantime, handle that first. All other pending states belong
    // to trades that are over.
    _fieldContext->field->ReceiveDealing();
    // Restart puts the player on the answering side, so the player's own request isn't sent.
    if (_netDealing->checkNewStateComesFromServer() && _netDealing->getNewState() == DealingState::ApprovalButton)
        return Restart();
    _subState = SubStateId::WaitingResponseFormOpc;
    Wait(GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_ASK_TITLE),
         GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_ASK_CONTENT, _otherPlayerName), true);
    _fieldContext->sendBuffer->SendDealingStart(_otherPlayerId);
}

// Accepting leads to a wait, because the claimant chooses items first. Declining closes the menu
// without a message, as the player already knows the outcome.
void TradeOPCMenuMain::AnswerRequest() {
    _subState = SubStateId::InputResponse;
    _overlay->BeginDialog().ShowConfirm(
        GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_ASKED_TITLE),
        GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_ASKED_CONTENT, _otherPlayerName),
        [this] {
            _netDealing->SendDealingProgress();
            WaitForChoice();
        },
        [this] {
            _netDealing->SendCancel();
            Close();
        });
}

// Offers

void TradeOPCMenuMain::CreateTradeWindow(std::int32_t title) {
    // The same window serves for choosing, waiting and confirming, so the offers stay visible
    // while only the title and buttons change.
    if (!_uiTradeWindow) {
        _uiTradeWindow = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldTradeOPCWindow>(
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU), *_fieldContext->messageResource,
            *_fieldContext->masterDatas));
        _uiTradeWindow->setOPCName(_otherPlayerName);
    }
    _uiTradeWindow->setTitle(GetText(title));
    // Picks up an offer that arrived before the window existed.
    ShowOfferFromOpc();
}

void TradeOPCMenuMain::ChooseItems() {
    using Listed = ItemPickList::Listed;
    // Removes the popup of the claimant's request. The other side has none at this point.
    StopWaiting();
    _subState = SubStateId::SelectingTradeItem;
    CreateTradeWindow(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CHOOSE);
    _uiTradeWindow->setDoneOrCancelMode(
        _fieldContext->messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER));
    // Items that can't be traded or that have recycle abilities are left out of the list.
    // CheckGift decides about the rest.
    _uiItemList->Fill([this](const UniqueItemData& item, const ItemData& master) {
        return master.IsTrade() && item.recycleAbilities.empty() ? ItemPickList::CheckGift(*_fieldContext, item, master)
                                                                 : Listed::No;
    });
    UpdateInputButtonHint();
    // The server may start this step while the player is being asked whether to cancel.
    KeepQuestion();
}

// Called by the list after each change. The input hints are updated in any state, but an offer is
// only sent while the player is choosing.
void TradeOPCMenuMain::SendOffer() {
    UpdateInputButtonHint();
    if (_subState != SubStateId::SelectingTradeItem)
        return;
    // Each packet holds the complete offer, not just the change.
    const TradeData gifts = _uiItemList->GetGifts();
    _uiTradeWindow->setReceiveItem(true, gifts);
    if (_fieldContext->gameConfigData->IsNetworkVersionLater(
            NetworkVersionConstant::CompressDealingTradePacketParameterVer))
        _netDealing->SendDealingItemChoice(ToDealingPacket<DealingTradePacketParameter2>(gifts));
    else
        _netDealing->SendDealingItemChoice(ToDealingPacket<DealingTradePacketParameter>(gifts));
}

// Without a window the offer isn't cleared, so it remains available until CreateTradeWindow calls
// this again. A shown offer is cleared so that it is handled only once.
void TradeOPCMenuMain::ShowOfferFromOpc() {
    const std::optional<TradeData> offer = _netDealing->getItemsFromOPC();
    if (!offer || !_uiTradeWindow)
        return;
    // False stands for the other player's side of the window. SendOffer passes true for the
    // player's own side.
    _uiTradeWindow->setReceiveItem(false, *offer);
    _netDealing->clearItemsFromOPC();
}

// The claimant chooses first and has to wait for the other offer. The other side chooses second,
// so both offers are there and it can go straight to the confirmation.
void TradeOPCMenuMain::FinishChoice() {
    _uiItemList->StartCloseAnimation();
    _netDealing->SendDealingProgress();
    if (_isClaimant)
        WaitForChoice();
    else
        ConfirmOffers();
}

// Uses the trade window instead of a waiting popup, so the player can watch the other offer
// change. Cancelling goes through UpdateWindow and a prompt.
void TradeOPCMenuMain::WaitForChoice() {
    _subState = SubStateId::WaitingOpcSelectingItemFinished;
    CreateTradeWindow(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_OPC_CHOOSES);
    _uiTradeWindow->setCancelOnlyMode();
    UpdateInputButtonHint();
}

// Confirmation

void TradeOPCMenuMain::ConfirmOffers() {
    // UpdateWindow uses the state to tell the YES of this step from the YES that ends the choice
    // of items.
    _subState = SubStateId::SelectingFinalConfirmButton;
    CreateTradeWindow(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_TITLE);
    _uiTradeWindow->setDoneOrCancelMode(GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_BUTTON));
    UpdateInputButtonHint();
    KeepQuestion();
}

// Both FinishConfirmation and ReceiveState can get here, and the flag ensures that the agreement
// is sent once per trade.
void TradeOPCMenuMain::Agree() {
    if (!std::exchange(_hasAgreed, true))
        _netDealing->SendDealingProgress();
}

// Called when the player has agreed to both offers. The agreement is only sent once the server has locked the offers.
void TradeOPCMenuMain::FinishConfirmation() {
    _subState = SubStateId::WaitingOpcFinalConfirm;
    // The server may have locked the offers before the player confirmed. That state won't be
    // reported as new again, so it is checked here. For the claimant it is the usual case, since
    // ExecuteButton is what opened the confirmation.
    if (_netDealing->getNewState() == DealingState::ExecuteButton)
        Agree();
    Wait(GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_OPC_CONFIRMS_TITLE),
         GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_OPC_CONFIRMS_CONTENT), true);
    UpdateInputButtonHint();
}

// Also reached after the player has cancelled, if the trade was completed first. Any popup or
// prompt about a cancellation is then out of date and is closed.
void TradeOPCMenuMain::WaitForItems() {
    AddContact();
    StopWaiting();
    _overlay->GetDialog().Close();
    _subState = SubStateId::WaitingItemSendReceiveConnection;
    // The items came before the completion. Update ends the trade in this same frame, so no popup
    // is needed.
    if (_inventoryRecv)
        return;
    // The trade can't be undone any more, so there is no cancel button.
    Wait(GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_EXCHANGE_TITLE),
         GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_EXCHANGE_CONTENT), false);
}

// NO leads to the cancel prompt in whatever state the trade is. The meaning of YES depends on the
// state, and in other states it does nothing except let the navigation run.
void TradeOPCMenuMain::UpdateWindow() {
    if (!_uiTradeWindow)
        return;
    const UIFieldTrade::BUTTON_RESULT result = _uiTradeWindow->getResult();
    if (result == UIFieldTrade::NO)
        AskToCancel();
    else if (result == UIFieldTrade::YES && _subState == SubStateId::SelectingTradeItem)
        FinishChoice();
    else if (result == UIFieldTrade::YES && _subState == SubStateId::SelectingFinalConfirmButton)
        FinishConfirmation();
    else if (_inputNavigation)
        _inputNavigation->Update();
}

// End of the trade

void TradeOPCMenuMain::AskToCancel() {
    // The empty callback leaves the trade unchanged if the player decides to go on. ReceiveState
    // keeps running while the prompt is open, so the trade may advance or end behind it.
    _overlay->BeginDialog().ShowConfirm(GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_CANCEL_TITLE),
                                        GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_CANCEL_CONTENT),
                                        [this] { Cancel(); }, {});
}

// Keeps the widgets below the cancel prompt locked if the trade continues while the prompt is open.
void TradeOPCMenuMain::KeepQuestion() {
    if (_overlay->GetDialog().IsOpen())
        TotalizedEnableStatedChanged(false);
}

void TradeOPCMenuMain::Cancel() {
    _netDealing->SendCancel();
    // The agreement is only sent in WaitingOpcFinalConfirm. In earlier states the player hasn't
    // agreed yet, so the message can be shown without asking the server about the outcome.
    if (_subState != SubStateId::WaitingOpcFinalConfirm)
        return ShowCancelledMessage();
    // The other player may have agreed before the cancellation arrived. This request reveals the outcome: the server
    // first reports the trade if it was completed, and then refuses the request, as the trade is over in either case.
    _netDealing->SendDealingProgress();
    // The popup must go, or Update would find its result again in the next frame and cancel once
    // more.
    StopWaiting();
    _subState = SubStateId::WaitingCancel;
    SetConnecting(true);
}

void TradeOPCMenuMain::ShowCancelledMessage() {
    End(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CANCELED_TITLE,
        GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CANCELED_CONTENT));
}

// Shows why the trade is over and waits for the player to close the message. The trade window
// stays visible until then. The waiting popup must be removed first, as Update would otherwise
// take its result for another cancellation.
void TradeOPCMenuMain::End(std::int32_t title, const std::string& text) {
    StopWaiting();
    _subState = SubStateId::WaitingClosePopupThenFinish;
    _uiItemList->StartCloseAnimation();
    _overlay->ShowPopupOk(GetText(title), text, [this] { Close(); });
}

std::string TradeOPCMenuMain::GetReason(DealingCancelResponse why) const {
    using No = TradeMenuMsgNo;
    // The numbers of the messages follow the order of the responses, so both must be kept in step.
    // Response 1 gives the base number itself, and response 3 gives the base number plus 2. The
    // two cases about availability have messages outside this sequence and are tested first.
    // Values outside the range keep the general message.
    std::int32_t number = No::TRADE_MENU_MSG_CANCEL;
    if (why == DealingCancelResponse::MyNotAvailable)
        number = No::TRADE_MENU_MSG_MY_NOT_AVAILABLE;
    else if (why == DealingCancelResponse::PartnerNotAvailable)
        number = No::TRADE_MENU_MSG_PARTNER_NOT_AVAILABLE;
    else if (why >= DealingCancelResponse::MyTradeIsInProgress && why <= DealingCancelResponse::KariGoldIsFull)
        number += static_cast<std::int32_t>(why) - 1;
    return _fieldContext->messageResource->tradeMenuMessage.GetMessage(number);
}

// Responses without a message of their own are shown as a general refusal.
std::string TradeOPCMenuMain::GetReason(DealingResponse why) const {
    using No = TradeMenuMsgNo;
    const std::int32_t number =
        why == DealingResponse::DifferentTradeIsInProgress ? No::TRADE_MENU_MSG_CANCEL_PARTNER_TRADE_IS_IN_PROGRESS
        : why == DealingResponse::PartnerIsNotExisting     ? No::TRADE_MENU_MSG_CANCEL_PARTNER_IS_NOT_EXISTING
        : why == DealingResponse::MyNotAvailable           ? No::TRADE_MENU_MSG_MY_NOT_AVAILABLE
        : why == DealingResponse::PartnerNotAvailable      ? No::TRADE_MENU_MSG_PARTNER_NOT_AVAILABLE
                                                           : No::TRADE_MENU_MSG_REFUSAL;
    return _fieldContext->messageResource->tradeMenuMessage.GetMessage(number);
}

// Only called for completed trades. Blocked players aren't added, and neither is anyone if the
// network version is too old for contacts.
void TradeOPCMenuMain::AddContact() const {
    const FieldContext& context = *_fieldContext;
    if (context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::CommunityContactVer) &&
        !context.userData->blockList.IsContains(_otherPlayerId))
        context.saveData->contactListData.AddContact({_otherPlayerId, _otherPlayerName, ContactType::Trade,
                                                      ServerTime::ServerTimeToUtcTime(context.serverDateTime)});
}

// Runs inside callbacks given to the overlay, so it must not delete the overlay itself. It only
// starts the closing, and Update calls Destroy when the list's animation has ended.
void TradeOPCMenuMain::Close() {
    _subState = SubStateId::Finished;
    _uiObserver->setEnableControl(false);
    _uiItemList->StartCloseAnimation();
    if (_uiTradeWindow)
        std::exchange(_uiTradeWindow, nullptr)->setDestroy();
    _overlay->Close();
}

} // namespace game
