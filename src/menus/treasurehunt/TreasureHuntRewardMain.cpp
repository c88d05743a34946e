/*
 * Runs the exchange of a treasure map for a treasure, in two requests to the server. Start finds
 * the map item and asks for the terms, and the reply opens a confirmation. If the player accepts,
 * a second request collects the treasure, and the inventory update that follows closes the menu.
 * _isWaiting is true while a request is pending, and server events that arrive at other times are
 * ignored.
 */
#include "menus/treasurehunt/TreasureHuntRewardMain.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/TreasureHuntMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/map/MapActionPoint.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {
namespace {

using TreasureNo = TreasureHuntMsgNo;

const std::string& GetTreasureText(const FieldContext& context, std::int32_t number) {
    return context.messageResource->treasureHuntMessage.GetMessage(number);
}

} // namespace

void TreasureHuntRewardMain::Start(const std::shared_ptr<MapActionPoint>& treasure, FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    // Held weakly, so this menu doesn't keep the object alive if the field removes it.
    _treasureObject = treasure;
    _dialog.emplace(fieldContext);
    // Both canvases are set before the first message or confirmation can open.
    _dialog->messageCanvas = _dialog->entryCanvas = UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU;
    SoundManager::PlaySE(SoundConstant::SE_TREASURE_OPEN);
    treasure->PlayAnimation(MapActionPoint::AnimOpenName);
    const auto map = fieldContext.treasureHuntInfo.FindTreasureHuntMapItem(*fieldContext.userData);
    // Without a map item there is nothing to ask the server for, so the message is shown and no
    // request is sent.
    if (!map)
        return ShowMessage(TreasureNo::TREASUREHUNT_ALERT_MESSAGE_ITEM_NOT_FOUND);
    // Kept for the second request, which must name the same item after the player accepts.
    _treasureMapItem = map->uniqueId;
    fieldContext.sendBuffer->SendTreasureHuntGetTradeParam(_treasureMapItem);
    Connect(true);
}

void TreasureHuntRewardMain::Destroy() {
    // A null context means closed, so the destructor can call this again after a normal end.
    if (!_fieldContext)
        return;
    Connect(false);
    _dialog.reset();
    // The lock fails if the object is gone or TakeTreasure has released it, and then no closing
    // animation is played.
    if (const auto treasure = _treasureObject.lock())
        treasure->PlayAnimation(MapActionPoint::AnimCloseName);
    // Cleared last, because Connect still needs the context to hide the icon.
    _fieldContext = nullptr;
}

void TreasureHuntRewardMain::Update() {
    if (_dialog)
        _dialog->Update();
}

void TreasureHuntRewardMain::Connect(bool isWaiting) {
    // Only a real change reaches the icon. ShowMessage can therefore call this with false even if
    // Start never sent a request.
    if (std::exchange(_isWaiting, isWaiting) == isWaiting)
        return;
    if (isWaiting)
        _fieldContext->connectingIcon->Show();
    else
        _fieldContext->connectingIcon->Hide();
}

void TreasureHuntRewardMain::ShowMessage(std::int32_t text) {
    // Ends the wait, so a late event can't replace or close the message.
    Connect(false);
    _dialog->ShowMessage(GetTreasureText(*_fieldContext, TreasureNo::TREASUREHUNT_POPUP_TITLE),
                         GetTreasureText(*_fieldContext, text), [this] { Destroy(); });
}

void TreasureHuntRewardMain::ShowTradeConfirm(const TreasureHuntEvent& event) {
    // A side that the event leaves out stays as a default TradeData.
    TradeData gained, lost;
    if (event.RewardTradeParam)
        gained.FromPacket(*event.RewardTradeParam);
    if (event.CostTradeParam)
        lost.FromPacket(*event.CostTradeParam);
    Connect(false);
    _dialog
        ->ShowTradeConfirm(
            TradeType::Treasurehunt, gained, lost,
            [this] {
                _fieldContext->sendBuffer->SendTreasureHuntGetTreasure(_treasureMapItem);
                // Waiting starts again here, otherwise the reply to this second request would be
                // ignored.
                Connect(true);
            },
            [this] { Destroy(); })
        .setTitle(GetTreasureText(*_fieldContext, TreasureNo::TREASUREHUNT_POPUP_TITLE));
}

// Handles a collected treasure. Its contents arrive with an InventoryUpdateEvent.
void TreasureHuntRewardMain::TakeTreasure() {
    _fieldContext->treasureHuntInfo.RemoveTreasureHunt(*_fieldContext);
    // Makes the later Destroy skip the closing animation for a collected treasure. _isWaiting
    // stays true, so the icon remains until the inventory update arrives.
    _treasureObject.reset();
    _fieldContext->treasureHuntInfo.Clear();
}

void TreasureHuntRewardMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&TreasureHuntRewardMain::OnRecvTreasureHuntEvent, &TreasureHuntRewardMain::OnRecvInventoryUpdateEvent>(
        event);
}

void TreasureHuntRewardMain::OnRecvTreasureHuntEvent(const TreasureHuntEvent& event) {
    // This also protects a closed menu: Destroy ends the wait, so the null context isn't used
    // below.
    if (!_isWaiting)
        return;
    switch (event.Result) {
        case TreasureHuntOperationResult::Success:
            // Success answers both requests, and the operation tells them apart. GetTreasure
            // completes the exchange, and any other operation brings the terms to confirm.
            return event.Operation == TreasureHuntOperationCode::GetTreasure ? TakeTreasure() : ShowTradeConfirm(event);
        case TreasureHuntOperationResult::BagIsFull:
            return ShowMessage(TreasureNo::TREASUREHUNT_ALERT_MESSAGE_BAG_IS_FULL);
        case TreasureHuntOperationResult::ItemNotFound:
            return ShowMessage(TreasureNo::TREASUREHUNT_ALERT_MESSAGE_ITEM_NOT_FOUND);
        case TreasureHuntOperationResult::Failure:
            return ShowMessage(TreasureNo::TREASUREHUNT_ALERT_MESSAGE_GET_ITEM_FAILED);
        default:
            // A result without a message of its own closes the menu silently, which also hides the
            // icon.
            return Destroy();
    }
}

void TreasureHuntRewardMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent&) {
    // Inventory changes while the confirmation or a message is open don't close the menu.
    if (_isWaiting)
        Destroy();
}

} // namespace game
