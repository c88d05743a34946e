/*
 * Runs the exchange menu of a shop, from opening the windows to reporting the server's answer. On
 * newer servers it fetches the purchase counters before the list opens; selecting a row fills the
 * details panel, and an exchange leads through a confirmation window to a request and its
 * response. _questRewardId and _requestRewardCount carry the pending exchange across these steps.
 * Each request is followed by StartConnection, and events are accepted only until EndConnection.
 */
#include "menus/npcshop/NpcShopMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/npcshop/LegacyUINpcShopItemInformation.h"
#include "menus/npcshop/LegacyUINpcShopItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <algorithm>

namespace game {
namespace {

using NpcShopNo = NpcShopMenuMsgNo;

} // namespace

NpcShopMain::NpcShopMain() = default;
// Destroy is called here because overrides such as DestroyWidgets can no longer be reached from a
// base class destructor.
NpcShopMain::~NpcShopMain() { Destroy(); }

void NpcShopMain::Start(const FieldContext& fieldContext, std::int32_t shopId) {
    Start(fieldContext, shopId, fieldContext.saveData->configData.GetInputControlType());
}
void NpcShopMain::Start(const FieldContext& fieldContext, std::int32_t shopId, InputControlType control) {
    // CreateWidgets reads both values, so they are stored before the menu opens.
    _shopId = shopId;
    _isTouch = control == InputControlType::Touchscreen;
    Open(fieldContext);
}

bool NpcShopMain::IsNetworkVersionLater(std::int32_t version) const {
    return GetFieldContext().gameConfigData->IsNetworkVersionLater(version);
}

void NpcShopMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    // The list keeps a reference to the overlay, so the overlay is created first and, in
    // DestroyWidgets, released last.
    _overlay.emplace(context, _isTouch);
    _uiNpcShopItemList = std::make_unique<LegacyUINpcShopItemList>(*_overlay);
    _uiNpcShopItemInformation = std::make_unique<LegacyUINpcShopItemInformation>(context);
    _overlay->restoreHints = [this] { _uiNpcShopItemList->ShowHints(); };
    // Reads _npcShopChargeList at the time of each call, so a reload sees the counters that
    // CountExchange has changed since.
    _uiNpcShopItemList->load = [this] { _uiNpcShopItemList->items.Load(_shopId, _npcShopChargeList); };
    // Has to be set before the list opens, because Open connects the window's selection only if
    // this callback exists.
    _uiNpcShopItemList->onSelected = [this](const UINpcShopItemData* row) { ShowInformation(row); };
    _uiNpcShopItemList->onExchange = [this](const UINpcShopItemData& row, std::int32_t count) { Exchange(row, count); };
    _uiNpcShopItemInformation->SetMaterialPointerUpCallBack([this](const UINpcShopMaterialItemData& row) {
        // Only materials of type None lead to the item help, which needs their itemData. Tapping
        // another kind of cost does nothing.
        if (row.materialType == UINpcShopMaterialItemData::MaterialType::None)
            _overlay->TransitionItemHelp(row.itemData->id);
    });
    if (!_isTouch)
        SetKeys({.move = [this](const auto& event) { _uiNpcShopItemList->OnInputNavigationMove(event); },
                 .submit = [this] { _uiNpcShopItemList->OnInputNavigationSubmit(); },
                 .context2 = [this] { _uiNpcShopItemList->OnInputNavigationContext2(); }});
    // Older servers have no purchase limits.
    if (!IsNetworkVersionLater(NetworkVersionConstant::SendNpcShopCharge))
        return _uiNpcShopItemList->Open();
    // The list stays closed while the request is under way; OnRecvNpcShopChargeEvent opens it once
    // the counters are there.
    context.sendBuffer->SendNpcShopCharge(_shopId);
    _overlay->StartConnection();
}

void NpcShopMain::DestroyWidgets() {
    _uiNpcShopItemList.reset();
    _uiNpcShopItemInformation.reset();
    _overlay.reset();
}

void NpcShopMain::LocateObjects() {
    // The overlay is placed first, because its result is the margin that the list must leave at
    // the bottom.
    _uiNpcShopItemList->LocateObjects(_overlay->LocateObjects());
    _uiNpcShopItemInformation->LocateObject();
}

void NpcShopMain::SetWidgetsEnabled(bool enabled) {
    // The call can come while no widgets exist.
    if (!_overlay)
        return;
    _overlay->SetWidgetsEnabled(enabled);
    _uiNpcShopItemList->SetEnableControl(enabled);
    _uiNpcShopItemInformation->SetEnableControl(enabled);
}

void NpcShopMain::StartCloseAnimation() {
    _uiNpcShopItemList->StartCloseAnimation();
    if (_uiNpcShopItemInformation->IsOpen())
        _uiNpcShopItemInformation->StartCloseAnimation();
    _overlay->Close();
}

bool NpcShopMain::IsAnimation() const {
    return _uiNpcShopItemList->IsAnimation() || _uiNpcShopItemInformation->IsAnimation();
}

void NpcShopMain::UpdateMenu() {
    // The overlay's Update stands on the left of && so that it runs on each frame, even during the
    // list's animation.
    const bool isFree = _overlay->Update() && !_uiNpcShopItemList->IsAnimation();
    // Both widgets are updated even if input is blocked, since their animations and the loading of
    // icons must go on.
    _uiNpcShopItemList->Update();
    _uiNpcShopItemInformation->Update();
    if (!isFree)
        return;
    _uiNpcShopItemList->UpdateButtons();
    UpdateKeys();
}

void NpcShopMain::OnRecvEvent(const EventPacketBase& event) {
    if (_overlay && _overlay->IsConnecting()) // otherwise, the event isn't a response to this menu
        Receive<&NpcShopMain::OnRecvNpcShopChargeEvent, &NpcShopMain::OnRecvTradeEvent,
                &NpcShopMain::OnRecvInventoryUpdateEvent>(event);
}

void NpcShopMain::OnRecvNpcShopChargeEvent(const NpcShopChargeEvent& event) {
    _overlay->EndConnection();
    // Stored before the list opens, as Open loads the items with these counters.
    _npcShopChargeList = event.ShowCase;
    _uiNpcShopItemList->Open();
}

void NpcShopMain::ShowInformation(const UINpcShopItemData* row) {
    // The contents are replaced before the panel opens, so it doesn't slide in with the details of
    // an earlier row. A null row means an empty list and closes the panel.
    if (row)
        _uiNpcShopItemInformation->SetNpcShopItemData(*row);
    if (row && !_uiNpcShopItemInformation->IsOpen())
        _uiNpcShopItemInformation->StartOpenAnimation();
    else if (!row && _uiNpcShopItemInformation->IsOpen())
        _uiNpcShopItemInformation->StartCloseAnimation();
}

// Exchange

void NpcShopMain::Exchange(const UINpcShopItemData& row, std::int32_t count) {
    // Kept in members because the confirmation and the server's responses arrive after this call,
    // when the row may be gone.
    _questRewardId = row.questRewardData->id;
    _requestRewardCount = count;
    // Older servers are asked for the terms of the trade, and OnRecvTradeEvent continues from
    // there. With newer ones the terms come from the local reward data, so the confirmation
    // appears without a request.
    if (!IsNetworkVersionLater(NetworkVersionConstant::SendNpcShopCharge)) {
        GetFieldContext().sendBuffer->SendQuestRewardTrade(_questRewardId);
        return _overlay->StartConnection();
    }
    TradeData gained, lost;
    TradeDataUtil::SetTradeData(gained, lost, *row.questRewardData);
    AskForExchange(TradeType::None, gained, lost);
}

void NpcShopMain::OnRecvTradeEvent(const TradeEvent& event) {
    _overlay->EndConnection();
    if (event.responseCode != TradeEventResponseCode::Success)
        return ShowMessage(GetFieldContext().messageResource->npcShopMenuMessage.GetMessage(
            NpcShopNo::NPC_SHOP_MENU_MSG_ALERT_CANT_GET_TRADE));
    // Either side of the trade may be absent from the event and then stays empty.
    TradeData gained, lost;
    if (event.tradeGet)
        TradeDataUtil::SetTradeData(gained, *event.tradeGet);
    if (event.tradeLose)
        TradeDataUtil::SetTradeData(lost, *event.tradeLose);
    AskForExchange(event.tradeType, gained, lost);
}

// Both ways of obtaining the terms meet here. The amounts passed in are for a single exchange, and
// the requested count is applied while merging them for the window.
void NpcShopMain::AskForExchange(TradeType type, const TradeData& gained, const TradeData& lost) {
    TradeData allGained, allLost;
    TradeDataUtil::Merge(allGained, gained, _requestRewardCount);
    TradeDataUtil::Merge(allLost, lost, _requestRewardCount);
    _overlay
        ->ShowTradeWindow(type, allGained, allLost,
                          [this] {
                              // Nothing is sent for the exchange itself until the player confirms.
                              // The request is built from the members, so they must not change
                              // while the window is open.
                              SendExchange();
                              _overlay->StartConnection();
                          })
        .setTitle(GetFieldContext().messageResource->npcShopMenuMessage.GetMessage(
            NpcShopNo::NPC_SHOP_MENU_MSG_TITLE_CHANGE));
}

void NpcShopMain::SendExchange() {
    const FieldContext& context = GetFieldContext();
    context.sendBuffer->SendQuestRewardInventoryForNpcShop(_questRewardId, _requestRewardCount,
                                                           *context.gameConfigData);
}

void NpcShopMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    using Result = InventoryUpdateResponseCode;
    const FieldMessageResource& messages = *GetFieldContext().messageResource;
    // Tells whether one response covers the whole quantity or a single exchange.
    const bool isAllAtOnce = IsNetworkVersionLater(NetworkVersionConstant::SendQuestRewardMultiplesItemEfficientVer);
    if (event.responseCode == Result::Success) {
        CountExchange(isAllAtOnce ? _requestRewardCount : 1);
        // Without the combined request, the exchanges run one after another. For a count of 3, the
        // first response lowers it to 2 and sends again, the second lowers it to 1 and sends
        // again, and the third reaches 0 and goes on to the message. The connection stays open
        // meanwhile, as OnRecvEvent would otherwise ignore the next response. A failure in between
        // ends the series, but the exchanges already made remain counted.
        if (!isAllAtOnce && --_requestRewardCount > 0)
            return SendExchange();
    }
    _overlay->EndConnection();
    switch (event.responseCode) {
        case Result::Success:
            return ShowMessage(messages.npcShopMenuMessage.GetMessage(NpcShopNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS));
        case Result::BagIsFull:
            return ShowMessage(messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL));
        case Result::AlreadyHaveItemGroupId:
            return ShowMessage(
                messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_ALREADY_HAVE_ITEM_GROUP_ID));
        // Shares its text with a trade that the server refuses in OnRecvTradeEvent.
        case Result::AlreadyRewarded:
            return ShowMessage(
                messages.npcShopMenuMessage.GetMessage(NpcShopNo::NPC_SHOP_MENU_MSG_ALERT_CANT_GET_TRADE));
        default:
            return ShowMessage(messages.npcShopMenuMessage.GetMessage(NpcShopNo::NPC_SHOP_MENU_MSG_INFO_FAILED));
    }
}

// Keeps the purchase counters current on this side, so that the reload after the message needs no
// new request for them.
void NpcShopMain::CountExchange(std::int32_t count) {
    const auto charge =
        std::ranges::find(_npcShopChargeList, _questRewardId, &RewardWithChargeParameter::QuestRewardID);
    // Articles without an entry or without a positive MaxCharge have no limit to track. On older
    // servers no counters are requested, so there is nothing to find.
    if (charge != _npcShopChargeList.end() && charge->MaxCharge > 0)
        charge->NowCharge = MathHelper::SafeAdd(charge->NowCharge, count);
}

void NpcShopMain::ShowMessage(std::string_view text) {
    // Results and refusals both end here, and the list is reloaded when the player closes the
    // popup, so that it reflects the new possessions and counters.
    _overlay->ShowPopupOk("", text, [this] { _uiNpcShopItemList->Reload(); });
}

} // namespace game
