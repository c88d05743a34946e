/*
 * Runs the exchange in which the player takes the contents of a harvest point, treasure or dropped
 * chest. Update polls the trade window, or a timer answers for the player in auto battle, and a
 * yes sends a request to the server. Nothing is polled while waiting; the inventory event moves
 * the menu on. Success ends it with the partner's reaction, while a full bag or too little money
 * leads to an alert that must be closed first. All endings pass through Destroy, which resets the
 * state and closes the windows.
 */
#include "menus/field/TradeMenuMain.h"

#include "character/partner/PartnerAction.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/MenuTypes.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/panel/UICanvasList.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {

TradeMenuMain::TradeMenuMain() = default;
TradeMenuMain::~TradeMenuMain() { Destroy(); }

void TradeMenuMain::Start(const TradeEvent& event, const FieldContext& fieldContext, PartnerAction& partnerAction) {
    _tradeData = event;
    _fieldContext = &fieldContext;
    _partnerAction = &partnerAction;
    _trade = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIFieldTrade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU),
                                       *fieldContext.messageResource, *fieldContext.masterDatas));
    _trade->setTradeData(event);
    _state = StateId::Update;
}

void TradeMenuMain::Destroy() {
    // The connecting icon is visible only in WaitInventory. In the Null state _fieldContext may
    // still be null, so it must not be used then.
    if (std::exchange(_state, StateId::Null) == StateId::WaitInventory)
        _fieldContext->connectingIcon->Hide();
    if (const auto trade = std::exchange(_trade, nullptr))
        trade->setDestroyImmediately();
    if (const auto alert = std::exchange(_alert, nullptr))
        alert->setDestroyImmediately();
}

// Destroy keeps the flag, so the caller can still ask for this after the menu has closed.
ConfirmType TradeMenuMain::GetAutoBattleConfirmType() const {
    return _isBagFullInAutoBattle ? ConfirmType::StopByBagIsFull : ConfirmType::None;
}

bool TradeMenuMain::IsAutoBattleDrop() const {
    return _tradeData.tradeType == TradeType::DropChest && _fieldContext->userData->autoBattleData.IsRun();
}

void TradeMenuMain::Update() {
    if (_state == StateId::Update)
        UpdateQuestion();
    else if (_state == StateId::InventoryAlert && _alert->getResult() != UIPopupWindow::NONE)
        Destroy();
}

void TradeMenuMain::UpdateQuestion() {
    UIFieldTrade::BUTTON_RESULT answer = _trade->getResult();
    if (IsAutoBattleDrop()) {
        // Counts down only while the question is open. With 0.02 left and a frame of 0.03, the
        // time becomes -0.01 and the drop is taken. The player can still answer earlier, but a No
        // given in that same frame is overridden.
        _autoBattleAutoGetDropWaitTime -= engine::Time::GetDelta();
        if (_autoBattleAutoGetDropWaitTime < 0) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            answer = UIFieldTrade::YES;
        }
    }
    if (answer == UIFieldTrade::NONE)
        return;
    // Empties _trade first so that Destroy won't close the window again. Both paths below leave
    // the Update state, so the null pointer isn't polled in the next frame.
    std::exchange(_trade, nullptr)->setDestroy();
    if (answer == UIFieldTrade::YES)
        return TakeInventory();
    TradeCancel(_tradeData.tradeType, _tradeData.tradeId);
    Destroy();
}

void TradeMenuMain::TakeInventory() {
    NetworkCommandBuffer& sendBuffer = *_fieldContext->sendBuffer;
    // The server has a separate request for each kind of source; any type other than the first two
    // is sent as a treasure.
    if (_tradeData.tradeType == TradeType::Harvest)
        sendBuffer.SendHarvestInventory(_tradeData.tradeId);
    else if (_tradeData.tradeType == TradeType::DropChest)
        sendBuffer.SendDropChestInventory(_tradeData.tradeId);
    else
        sendBuffer.SendTreasureInventory(_tradeData.tradeId);
    _fieldContext->connectingIcon->Show();
    _state = StateId::WaitInventory;
}

void TradeMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&TradeMenuMain::OnRecvInventoryUpdateEvent>(event);
}

void TradeMenuMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    // Inventory events can also belong to other trades, so only the one with the requested id
    // counts, and only while it is awaited.
    if (_state != StateId::WaitInventory || event.tradeId != _tradeData.tradeId)
        return;
    if (event.responseCode == InventoryUpdateResponseCode::Success) {
        ReactToSuccess();
        return Destroy();
    }
    // The contents stay behind after any failure, so this runs before the response code decides
    // about an alert.
    TradeCancel(event.tradeType, event.tradeId);
    if (event.responseCode == InventoryUpdateResponseCode::BagIsFull) {
        // Recorded now because auto battle may no longer be running when the caller asks for the
        // confirm type.
        _isBagFullInAutoBattle = IsAutoBattleDrop();
        ShowAlert(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL);
    } else if (event.responseCode == InventoryUpdateResponseCode::NotEnoughMoney) {
        ShowAlert(FieldMsgNo::FIELD_MSG_ALERT_NOT_ENOUGH_MONEY);
    } else {
        // Other failures end the menu without a message; Destroy also hides the icon.
        Destroy();
    }
}

void TradeMenuMain::ReactToSuccess() {
    if (_tradeData.tradeType == TradeType::Harvest) {
        _partnerAction->Action(PartnerActionTrigger::GetItemHarvest);
        // Counts one harvest per successful trade, however many items it gave.
        _fieldContext->missionManager->CountProgress(MissionAchievementMissionCategory::HarvestCount, 1);
    } else {
        _partnerAction->Action(_tradeData.tradeType == TradeType::Treasure ? PartnerActionTrigger::GetItemTreasure
                                                                           : PartnerActionTrigger::GetItemSuccessChest);
    }
}

// Closes the chest if the player doesn't take its contents.
void TradeMenuMain::TradeCancel(TradeType type, std::int32_t id) const {
    // Harvest points have nothing to close and yield null, as does an id that is not found; both
    // are skipped.
    const MapActionPointManager& points = *_fieldContext->actionPointManager;
    const auto point = type == TradeType::Treasure    ? points.treasures.GetById(id)
                       : type == TradeType::DropChest ? points.dropChests.GetById(id)
                                                      : nullptr;
    if (point)
        point->PlayAnimation(MapActionPoint::AnimCloseName);
}

void TradeMenuMain::ShowAlert(std::int32_t message) {
    // Must be hidden here, because the change to InventoryAlert below means Destroy will no longer
    // do it.
    _fieldContext->connectingIcon->Hide();
    const FieldMessageResource& messages = *_fieldContext->messageResource;
    _alert = UIGlobal::uiManager->instantiateAndAdd(
        UIPopupWindow::createNewPopupWindowWithOK("", messages.fieldMessage.GetMessage(message),
                                                  messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
    _state = StateId::InventoryAlert;
}

} // namespace game
