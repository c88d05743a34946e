/*
 * Collects a harvest in three steps: Start sends the request, the server's answer moves the state
 * from Load to Init, and Update then opens the dialog or a message, whose callbacks end the scene
 * through Destroy. An inventory update means success and moves the items into _taken, which
 * ShowHarvest reads; a refusal stores a message ID in _alert instead. The harvest passed to Start
 * belongs to the caller, and while _harvest still points to it, Destroy clears it.
 */
#include "menus/ride/RideHarvestMain.h"

#include "core/const/msgno/RideMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/info/RideHarvestInfo.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {
namespace {

std::int32_t GetTreat(const RideHarvestInfo& harvest) { return harvest.lostItem ? harvest.lostItem->itemId : 0; }

void AddItem(TradeData& side, const ItemDataPacketParameter& item) {
    side.items.emplace_back(std::make_shared<UniqueItemData>())->FromPacket(item);
}

} // namespace

void RideHarvestMain::Start(RideHarvestInfo& harvest, const FieldContext& fieldContext) {
    _harvest = &harvest;
    _fieldContext = &fieldContext;
    _dialog.emplace(fieldContext);
    _dialog->messageCanvas = _dialog->entryCanvas = UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU;
    _state = StateId::Load;
    std::optional<std::int64_t> treat;
    if (const std::int32_t wanted = GetTreat(harvest); wanted != 0) {
        const auto item = fieldContext.userData->inventory.bag.GetItemDataByMstId(wanted);
        // The bag is checked before anything is sent, so a refusal here leaves _isWaiting false
        // and no icon shown.
        if (!item)
            return Refuse(RideMsgNo::RIDE_ALERT_MESSAGE_LACK_OF_ITEMS_FOR_HARVEST);
        treat = item->uniqueId;
    }
    fieldContext.sendBuffer->SendCharacterRideGetHarvestReq(treat);
    fieldContext.connectingIcon->Show();
    _isWaiting = true;
}

void RideHarvestMain::Destroy() {
    // The destructor, the dialog callbacks and Refuse all lead here, so each step first checks or
    // resets its own member. Before Start nothing is waiting, and _fieldContext isn't touched.
    if (std::exchange(_isWaiting, false))
        _fieldContext->connectingIcon->Hide();
    if (_harvest)
        std::exchange(_harvest, nullptr)->Clear();
    _dialog.reset();
    _state = StateId::None;
}

// Waits for the success effect of UIRideHarvestIcon to end before showing a dialog.
void RideHarvestMain::Update() {
    // The time runs down during the wait for the server too. If the answer arrives after 0.3 s,
    // the dialog follows about 0.5 s later; if it arrives after 1 s, the next Update shows it.
    if (_remainedWaitTime > 0) {
        _remainedWaitTime -= engine::Time::GetDelta();
        return;
    }
    if (_state == StateId::Init && _alert != 0) {
        ShowMessage(_alert);
    } else if (_state == StateId::Init) {
        ShowHarvest();
    } else if (_state == StateId::Update) {
        _dialog->Update();
    }
}

void RideHarvestMain::ShowHarvest() {
    TradeData gained, lost;
    for (const ItemDataPacketParameter& item : _taken.getItems)
        AddItem(gained, item);
    const std::int32_t treat = GetTreat(_taken);
    if (treat != 0)
        AddItem(lost, *_taken.lostItem);
    // Both ways of closing the dialog lead here. The bag is counted at that moment, after the
    // inventory update, so using up the last treat gives 0 and a second message follows, whose
    // callback calls Destroy.
    const auto close = [this, treat] {
        const ItemData* const kind = _fieldContext->masterDatas->masterItemData->GetById(treat);
        if (kind && _fieldContext->userData->inventory.bag.CheckExistCountByMstId(treat) < 1)
            ShowMessage(RideMsgNo::RIDE_ALERT_MESSAGE_HARVEST_COST_USED_UP, kind->name);
        else
            Destroy();
    };
    UIFieldTrade& window = _dialog->ShowTradeConfirm(TradeType::CharacterRide, gained, lost, close, close);
    // The exchange has already happened, so there is nothing left to cancel.
    window.SetEnableCancelButton(false);
    window.setTitle(_fieldContext->messageResource->rideMessage.GetMessage(RideMsgNo::RIDE_POPUP_TITLE_HARVEST));
    _state = StateId::Update;
}

void RideHarvestMain::ShowMessage(std::int32_t text, std::string_view word) {
    _dialog->ShowMessage("", TextUtil::Replace(_fieldContext->messageResource->rideMessage.GetMessage(text), word),
                         [this] { Destroy(); });
    _state = StateId::Update;
}

void RideHarvestMain::Refuse(std::int32_t text) {
    _alert = text;
    if (text == RideMsgNo::RIDE_ALERT_MESSAGE_BAG_IF_FULL ||
        text == RideMsgNo::RIDE_ALERT_MESSAGE_LACK_OF_ITEMS_FOR_HARVEST)
        _harvest = nullptr; // so that Destroy doesn't clear the harvest: the player can collect it later
    // 0 means that no text explains the result, so the scene ends at once and Destroy clears the
    // harvest.
    if (text != 0)
        _state = StateId::Init;
    else
        Destroy();
}

// Server communication

void RideHarvestMain::OnRecvEvent(const EventPacketBase& event) {
    // Outside a request, events are ignored. After an answer _harvest may be null, and
    // OnRecvInventoryUpdateEvent dereferences it unchecked.
    if (_isWaiting)
        Receive<&RideHarvestMain::OnRecvCharacterRideEvent, &RideHarvestMain::OnRecvInventoryUpdateEvent>(event);
}

void RideHarvestMain::OnRecvCharacterRideEvent(const CharacterRideEvent& event) {
    if (event.Operation != CharacterRideOperationCode::GetHarvestItem ||
        event.Result == CharacterRideOperationResult::Success) // the items themselves arrive with an inventory update
        return;
    _isWaiting = false;
    _fieldContext->connectingIcon->Hide();
    Refuse(GetAlert(event.Result));
}

void RideHarvestMain::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent&) {
    _isWaiting = false;
    _fieldContext->connectingIcon->Hide();
    // Clear the original harvest immediately, as the mount may find another one while the dialog is open.
    _taken = std::exchange(*std::exchange(_harvest, nullptr), {});
    _state = StateId::Init;
}

std::int32_t RideHarvestMain::GetAlert(CharacterRideOperationResult result) {
    switch (result) {
        case CharacterRideOperationResult::Failure:
            return RideMsgNo::RIDE_ALERT_MESSAGE_HARVEST_FAILED;
        case CharacterRideOperationResult::HarvestTimeLimit:
            return RideMsgNo::RIDE_ALERT_MESSAGE_HARVEST_TIME_LIMIT;
        case CharacterRideOperationResult::NotFoundRideHarvestCostItem:
            return RideMsgNo::RIDE_ALERT_MESSAGE_LACK_OF_ITEMS_FOR_HARVEST;
        case CharacterRideOperationResult::BagIsFulll:
            return RideMsgNo::RIDE_ALERT_MESSAGE_BAG_IF_FULL;
        // Refuse ends the scene without a message for these results.
        default:
            return 0;
    }
}

} // namespace game
