/*
 * Turns taps on the recipe panel's two buttons into requests to the server, and the server's
 * replies into dialogs or further requests. An order goes from the decision button through the
 * number prompt and the trade dialog to SendComposeStart, while collecting and finishing early
 * first ask for a trade, which OnRecvTradeEvent shows for confirmation. The reply handlers drop
 * what arrives while _state isn't Connection, so a request must be followed by Connect or be sent
 * while still connected. Outside the tutorial, a finished, refused or cancelled step ends in
 * GetSlotList, which reloads the slots.
 */
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/ItemSynthesisMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/TradeData.h"
#include "field/FieldContext.h"
#include "field/director/FieldSceneDirector.h"
#include "field/quest/MissionAchievementManager.h"
#include "field/tutorial/ItemSynthesisTutorialMain.h"
#include "menus/synthesis/ItemSynthesisMenuMain.h"
#include "menus/synthesis/LegacyUIItemSynthesisSlotList.h"
#include "menus/synthesis/LegacyUIRecipeInformation.h"
#include "menus/synthesis/LegacyUIRecipeList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using ComposeNo = ItemSynthesisMenuMsgNo;
using SlotInfo = LegacyUIRecipeInformation::InfoType;

} // namespace

// The panel's info type decides what the one button means: start an order, collect a finished
// item, or ask for the price of finishing early. Without a selected slot the tap is ignored, as
// the requests below need its index.
void ItemSynthesisMenuMain::OnPointerUpRecipeInfoDicision() {
    const SlotInfo info = _uiRecipeInfo->GetInfoType();
    const UIComposeEachSlot* const slot = _uiSlotList->GetSelectedItem();
    if (!slot || info == SlotInfo::Unselection || info == SlotInfo::CantCreate)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (info == SlotInfo::CanCreate)
        return _tutorial ? ConfirmCompose(1) : ShowInputNumber();
    // TeachTrade returns true if it has shown a simulated dialog; a real request on top of that
    // would bring up a second one.
    if (_tutorial && TeachTrade())
        return;
    // The server responds with the cost of finishing early, or with the finished item.
    if (info == SlotInfo::Created)
        GetFieldContext().sendBuffer->SendComposeGetTrade(slot->allIndex);
    else
        GetFieldContext().sendBuffer->SendComposeShorteningTrade(slot->allIndex);
    Connect(StateId::Connection);
}

// Crafting

void ItemSynthesisMenuMain::ShowInputNumber() {
    // Limits the prompt to what can be made at once, and to ContinuousMax: if the materials last
    // for 250, the player can choose up to 100; if they last for 7, up to 7.
    const std::int32_t most =
        std::min(ContinuousMax, _usableItems.GetMostAtOnce(*_uiRecipeList->GetSelectedItem()->masterData));
    // With a limit of 1 there is nothing to choose, so the prompt is skipped.
    if (most < 2)
        return ConfirmCompose(1);
    _overlay->BeginDialog().PromptNumber(GetText(ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_CONTINUOUS_TITLE),
                                         GetText(ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_CONTINUOUS_CONTENT), most,
                                         [this](std::int32_t count) { ConfirmCompose(count); });
}

// Multiplies the recipe's quantities by the count for the dialog: a recipe that makes 2 items from
// 3 of a material shows 10 gained and 15 lost for a count of 5.
void ItemSynthesisMenuMain::ConfirmCompose(std::int32_t count) {
    const RecipeData& recipe = *_uiRecipeList->GetSelectedItem()->masterData;
    TradeData gained, lost;
    gained.AddItem(recipe.finishedItemId, recipe.finishedItemNum * count);
    // IDs and quantities are paired by index, and an ID of 0 marks an unused place in the recipe.
    for (std::size_t i = 0; i < recipe.materialItemIds.size(); ++i)
        if (recipe.materialItemIds[i] != 0)
            lost.AddItem(recipe.materialItemIds[i], recipe.materialItemNums[i] * count);
    // The order size is stored when the player agrees, so a declined dialog leaves _continuousNum
    // as it was. The count is captured by value because the callback can run after this method has
    // returned.
    UIFieldTrade& trade = ShowTradeConfirm(TradeType::ComposeStart, gained, lost, [this, count] {
        _continuousNum = count;
        SendComposeStart();
    });
    if (_tutorial)
        _tutorial->StartRecipeConfirm(trade);
}

// Shared by real and simulated trades. Nothing is sent before carryOut runs; the window is
// returned so that the tutorial can attach its next step to it.
UIFieldTrade& ItemSynthesisMenuMain::ShowTradeConfirm(TradeType type, const TradeData& gained, const TradeData& lost,
                                                      std::function<void()> carryOut) {
    UIFieldTrade& trade = _overlay->ShowTradeWindow(type, gained, lost, std::move(carryOut));
    trade.setTitle(GetText(type == TradeType::ComposeShortening
                               ? ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SHORTENING_TITLE
                               : ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_CONTINUOUS_TITLE));
    return trade;
}

// Sends the selected recipe and slot with the number of items still to craft. Besides the
// confirmed dialog, OnRecvInventoryUpdateEventForComposeGet calls this for each further item, so
// the selection must stay the same until the order is done.
void ItemSynthesisMenuMain::SendComposeStart() {
    const FieldContext& context = GetFieldContext();
    if (_tutorial) {
        _tutorial->CloseMessage();
        _tutorial->StartComposeConnection();
    }
    context.sendBuffer->SendComposeStart(_uiRecipeList->GetSelectedItem()->recipeId,
                                         _uiSlotList->GetSelectedItem()->allIndex, _continuousNum,
                                         context.authenticate->GetAuthToken(), *context.gameConfigData);
    Connect(StateId::Connection);
}

// Ends the connection first, so that replies arriving while the popup is open are ignored. A title
// of 0 means no title.
void ItemSynthesisMenuMain::ShowResultMessage(std::int32_t text, std::int32_t title) {
    EndConnection();
    _overlay->ShowPopupOk(title != 0 ? GetText(title) : "", GetText(text), [this] {
        if (_tutorial) // during the tutorial, ShowResultMessage only reports refusals
            GetFieldContext().sceneDirector->EndTutorial(TutorialResult::NotNow);
        else
            GetSlotList();
    });
}

// Reports a refusal. After a success, an InventoryUpdateEvent follows.
void ItemSynthesisMenuMain::OnRecvComposeStartEvent(const ComposeStartEvent& event) {
    // On success the state stays Connection on purpose: OnRecvInventoryUpdateEvent would otherwise
    // drop the update that completes the start.
    if (_state == StateId::Connection && event.result != ComposeResponseCode::Success)
        ShowResultMessage(event.result == ComposeResponseCode::BagIsFull
                              ? ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_BAG_IS_FULL
                              : ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SYNTHESIS_FAILED);
}

// Later network versions craft the whole order at once, so the success message can follow
// directly. Otherwise one item has been started, and it's collected right away to free the slot
// for the next.
void ItemSynthesisMenuMain::OnRecvInventoryUpdateEventForComposeStart(InventoryUpdateResponseCode result) {
    const FieldContext& context = GetFieldContext();
    if (result != InventoryUpdateResponseCode::Success)
        return ShowResultMessage(ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SYNTHESIS_FAILED);
    const bool isAllAtOnce =
        context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::SendComposeMultiplesItemEfficientVer);
    // For an order of 5, this counts 5 in one call, or 1 in each of five calls if the items are
    // crafted one by one.
    context.missionManager->CountProgress(MissionAchievementMissionCategory::ItemSynthesisCount,
                                          isAllAtOnce ? _continuousNum : 1);
    if (_tutorial)
        return GetSlotList();
    if (isAllAtOnce)
        return ShowResultMessage(ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SUCCESS_CONTINUOUS_CONTENT,
                                 ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SUCCESS_CONTINUOUS_TITLE);
    // No Connect is needed here, as the state is still Connection; the reply goes to
    // OnRecvInventoryUpdateEventForComposeGet.
    context.sendBuffer->SendComposeGetInventory(_uiSlotList->GetSelectedItem()->allIndex);
}

// Handles the response to collecting an item. Older servers craft only one item at a time, so this also starts the next
// item of the order.
void ItemSynthesisMenuMain::OnRecvInventoryUpdateEventForComposeGet(InventoryUpdateResponseCode result) {
    if (result != InventoryUpdateResponseCode::Success)
        return ShowResultMessage(result == InventoryUpdateResponseCode::BagIsFull
                                     ? ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_BAG_IS_FULL
                                     : ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SYNTHESIS_FAILED);
    // Zero means that the item was collected from a slot by hand and belongs to no running order,
    // since OnRecvComposeListEvent resets the number. Without this test, the decrement would give
    // -1 and the message for a completed order would appear.
    if (_continuousNum == 0)
        return GetSlotList();
    // An order of 3 goes 3, 2, 1, 0: the first two replies start another item, and the third shows
    // the message.
    if (--_continuousNum > 0)
        return SendComposeStart();
    ShowResultMessage(ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SUCCESS_CONTINUOUS_CONTENT,
                      ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SUCCESS_CONTINUOUS_TITLE);
}

// Responses of the server

void ItemSynthesisMenuMain::OnRecvTradeEvent(const TradeEvent& event) {
    if (_state != StateId::Connection)
        return;
    if (event.responseCode != TradeEventResponseCode::Success)
        return ShowResultMessage(ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SYNTHESIS_FAILED);
    // Distinguishes the price of finishing early from the collection of a finished item; the two
    // need different requests once confirmed.
    const bool isShortening = event.tradeType == TradeType::ComposeShortening;
    TradeData gained, lost;
    // Either side of the trade can be absent from the event, and then stays empty in the dialog.
    if (event.tradeGet)
        gained.FromPacket(*event.tradeGet);
    if (event.tradeLose)
        lost.FromPacket(*event.tradeLose);
    // The slot is copied out of the event, which is a reference that need not last until the
    // player answers.
    const auto carryOut = [this, isShortening, slot = event.tradeId] {
        const FieldContext& context = GetFieldContext();
        if (isShortening)
            context.sendBuffer->SendComposeShorteningInventory(slot, context.authenticate->GetAuthToken());
        else
            context.sendBuffer->SendComposeGetInventory(slot);
        Connect(StateId::Connection);
    };
    // The menu is back in Selecting while the player decides. If the trade is accepted, carryOut
    // connects again, without which the resulting inventory update would be dropped.
    EndConnection();
    UIFieldTrade& trade = ShowTradeConfirm(event.tradeType, gained, lost, carryOut);
    if (_tutorial) // only with older servers, which craft the tutorial's item in a slot
        _tutorial->StartSelectComposedTrade(trade);
}

// After a failure, renews the login token, as the server may have refused an expired one.
void ItemSynthesisMenuMain::OnRecvInventoryUpdateEventForComposeShortening(InventoryUpdateResponseCode result) {
    if (result != InventoryUpdateResponseCode::Success)
        GetFieldContext().authenticate->RefreshToken();
    GetSlotList();
}

// Applies to an item still in progress. The request is sent after the player agrees, and
// OnRecvComposeCancelEvent then reloads the slots.
void ItemSynthesisMenuMain::OnPointerUpRecipeInfoCancel() {
    if (_uiRecipeInfo->GetInfoType() != SlotInfo::Creating)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _overlay->ShowPopupYesNo(
        GetText(ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SYNTHESIS_ABORT_TITLE),
        GetText(ComposeNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_SYNTHESIS_ABORT_CONTENT), [this] {
            GetFieldContext().sendBuffer->SendComposeCancel(_uiSlotList->GetSelectedItem()->allIndex);
            Connect(StateId::Connection);
        });
}

// The event's content isn't examined, because the reloaded list shows what became of the slot.
void ItemSynthesisMenuMain::OnRecvComposeCancelEvent(const ComposeCancelEvent& /*event*/) {
    if (_state == StateId::Connection)
        GetSlotList();
}

// Passes the result on by trade type, as starting, collecting and finishing early are all
// completed by this same event. Other trade types are ignored, and so are updates that arrive
// while no request is pending.
void ItemSynthesisMenuMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    if (_state != StateId::Connection)
        return;
    if (event.tradeType == TradeType::ComposeStart)
        OnRecvInventoryUpdateEventForComposeStart(event.responseCode);
    else if (event.tradeType == TradeType::ComposeGet)
        OnRecvInventoryUpdateEventForComposeGet(event.responseCode);
    else if (event.tradeType == TradeType::ComposeShortening)
        OnRecvInventoryUpdateEventForComposeShortening(event.responseCode);
}

} // namespace game
