/*
 * Takes a treasure map item from the question in the item menu to the open map screen. If the map
 * being followed has to be given up, an alert and a trade window come first, otherwise a plain
 * question. ExecuteItemUse then calls SendTreasureHuntMapUse, which sends the request and waits in
 * WaitTreasureHuntMap. Replies count only in that state: they lead either to a failure popup, back
 * to the list, or to TreasureHuntMapMain, which holds control until it finishes.
 */
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/TreasureHuntMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "menus/item/ItemMenuMain.h"
#include "menus/treasurehunt/TreasureHuntMapMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "ui/menuwidgets/itemlist/UIItemListData.h"
#include "ui/panel/popup/UIFieldTrade.h"

namespace game {
namespace {

using TreasureMapNo = TreasureHuntMsgNo;

} // namespace

// SelectItem has already put the chosen map into _useItems, and the later steps read it from there
// rather than from row.
void ItemMenuMain::SelectTreasureMap(const UIItemListData& row) {
    const FieldContext& context = GetFieldContext();
    if (!context.treasureHuntInfo.NeedsTreasureMapChange(row.masterData->id))
        return AskForTreasureMap();
    const auto followed = context.treasureHuntInfo.FindTreasureHuntMapItem(*context.userData);
    const Message& messages = context.messageResource->treasureHuntMessage;
    // The callback holds its own shared_ptr to the followed map, so the item stays alive until the
    // player answers. If none was found, the plain question about opening the map comes next.
    CreateAlert(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_POPUP_TITLE_PRE_ITEM_USE),
                TextUtil::Replace(messages.GetMessage(TreasureMapNo::TREASUREHUNT_POPUP_MESSAGE_CHANGE_MAP),
                                  followed ? GetMaster(*followed).name : "", row.masterData->name),
                [this, followed] { followed ? AskForOtherTreasureMap(followed) : AskForTreasureMap(); });
}

void ItemMenuMain::AskForTreasureMap() {
    const Message& messages = GetFieldContext().messageResource->treasureHuntMessage;
    CreateAlert(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_POPUP_TITLE_ITEM_USE),
                TextUtil::Replace(messages.GetMessage(TreasureMapNo::TREASUREHUNT_POPUP_MESSAGE_OPEN_MAP),
                                  GetMaster(*_useItems.front()).name),
                [this] { ExecuteItemUse(); });
}

void ItemMenuMain::AskForOtherTreasureMap(const std::shared_ptr<UniqueItemData>& followed) {
    TradeData lost;
    // Works on a copy, because setting the stack to 1 for the window would otherwise change the
    // item that followed shares with its other owners.
    lost.items.push_back(std::make_shared<UniqueItemData>(*followed));
    lost.items.front()->stack = 1;
    _overlay->ShowTradeWindow(TradeType::Treasurehunt, {}, lost, [this] { ExecuteItemUse(); })
        .setTitle(
            GetFieldContext().messageResource->treasureHuntMessage.GetMessage(TreasureMapNo::TREASUREHUNT_POPUP_TITLE));
}

void ItemMenuMain::SendTreasureHuntMapUse() {
    const FieldContext& context = GetFieldContext();
    const UniqueItemData& map = *_useItems.front();
    TreasureHuntInfo& treasureHunt = context.field->fieldContext.treasureHuntInfo;
    treasureHunt.ReserveTreasureMapItem(map.itemId);
    if (treasureHunt.NeedsTreasureMapChange(map.itemId)) {
        // Looked up again because ExecuteItemUse passes no arguments on. If no followed map is
        // found, 0 is sent as its unique ID.
        const auto followed = treasureHunt.FindTreasureHuntMapItem(*context.userData);
        context.sendBuffer->SendTreasureHuntChangeMap(map.uniqueId, followed ? followed->uniqueId : 0);
    } else {
        context.sendBuffer->SendTreasureHuntGetMap(map.uniqueId);
    }
    // map refers to the front entry, so the queue must not be emptied before the request is
    // written.
    _useItems.clear();
    _state = StateId::WaitTreasureHuntMap;
}

void ItemMenuMain::ShowTreasureHuntFailure(std::int32_t text) {
    EndConnection();
    CreatePopup(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_POPUP_TITLE_ITEM_USE),
                GetFieldContext().messageResource->treasureHuntMessage.GetMessage(text));
}

void ItemMenuMain::OnRecvTreasureHuntEvent(const TreasureHuntEvent& event) {
    if (_state != StateId::WaitTreasureHuntMap)
        return;
    const bool isChange = event.Operation == TreasureHuntOperationCode::ChangeTreasureHuntMapID;
    switch (event.Result) {
        case TreasureHuntOperationResult::Success:
            // When switching treasure maps, the old map must be removed first. An InventoryUpdateEvent reports its
            // removal.
            if (!isChange)
                TransitionTreasureHuntMap();
            return;
        case TreasureHuntOperationResult::ItemNotFound:
            return ShowTreasureHuntFailure(TreasureMapNo::TREASUREHUNT_ALERT_MESSAGE_ITEM_NOT_FOUND);
        case TreasureHuntOperationResult::Failure:
            return ShowTreasureHuntFailure(isChange ? TreasureMapNo::TREASUREHUNT_ALERT_MESSAGE_CHANGE_MAP_FAILED
                                                    : TreasureMapNo::TREASUREHUNT_ALERT_MESSAGE_OPEN_MAP_FAILED);
        case TreasureHuntOperationResult::EnabledOtherTreasureMap:
            // While changing maps, this result has no message of its own and ends like an unknown
            // one, back at the list without a popup.
            if (!isChange)
                return ShowTreasureHuntFailure(TreasureMapNo::TREASUREHUNT_ALERT_MESSAGE_ENABLE_OTHER_MAP);
            [[fallthrough]];
        default:
            EndConnection();
            return ReturnToList();
    }
}

// Completes a change of maps. If this event comes before the TreasureHuntEvent, the state has
// already moved on and the later event is dropped.
void ItemMenuMain::OnRecvInventoryUpdateEventForTreasureHunt(const InventoryUpdateEvent&) {
    if (_state == StateId::WaitTreasureHuntMap)
        TransitionTreasureHuntMap();
}

void ItemMenuMain::TransitionTreasureHuntMap() {
    const FieldContext& context = GetFieldContext();
    UpdateItemList(); // the followed map is at the top of the list now
    const TreasureHuntMapData* const map = context.treasureHuntInfo.FindTreasureHuntMapData(*context.masterDatas);
    // ShowTreasureHuntFailure ends the connection itself, so this check comes before
    // EndConnection.
    if (!map)
        return ShowTreasureHuntFailure(TreasureMapNo::TREASUREHUNT_ALERT_MESSAGE_OPEN_MAP_FAILED);
    EndConnection();
    _treasureHuntMapMain = std::make_unique<TreasureHuntMapMain>();
    _treasureHuntMapMain->Start(*map, context);
    SetEnableControl(false);
    _overlay->SetHints(MenuButtonHints::GetForItemHelp());
    // Must follow EndConnection, which sets the state to Update.
    _state = StateId::TreasureHuntMap;
}

// Needs the _treasureHuntMapMain that TransitionTreasureHuntMap creates before it enters the
// TreasureHuntMap state.
void ItemMenuMain::UpdateTreasureHuntMap() {
    _treasureHuntMapMain->Update();
    if (!_treasureHuntMapMain->IsFinished())
        return;
    _treasureHuntMapMain.reset();
    SetEnableControl(true);
    ReturnToList();
}

} // namespace game
