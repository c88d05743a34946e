/*
 * Sends the player's steps in a trade and stores what the server reports about it. A state event
 * supplies the trade ID and the phase, which later requests use, so items can't be chosen before
 * such an event has arrived. The partner's offer comes in one of two packet formats, and
 * getItemsFromOPC converts either into the same TradeData.
 */
#include "net/field/NetworkControllerForDealing.h"

#include "net/NetworkCommandBuffer.h"

#include <utility>

namespace game {
namespace {

// Serves both packet formats, which share these member names. Each call creates new item objects,
// so changing a returned offer doesn't affect the stored packet.
template <class Offer>
TradeData MakeTradeData(const Offer& offer) {
    TradeData data;
    data.gold = offer.gold;
    data.kariGold = offer.kariGold;
    data.gem = offer.gem;
    for (const DealingItemDataPacketParameter& offered : offer.itemDatas) {
        UniqueItemData& item = *data.items.emplace_back(std::make_shared<UniqueItemData>());
        item.uniqueId = offered.itemUniqueId;
        item.itemId = offered.itemId;
        item.stack = offered.itemStack;
        item.buildup = offered.buildup;
    }
    return data;
}

} // namespace

bool NetworkControllerForDealing::SendDealingProgress() {
    _sendBuffer.SendDealingProgress(_dealingId, _state);
    return true;
}

bool NetworkControllerForDealing::SendCancel() {
    _sendBuffer.SendDealingProgress(0, DealingState::Cancel);
    return true;
}

bool NetworkControllerForDealing::SendDealingItemChoice(DealingTradePacketParameter items) {
    // The phase is the one last received from the server. In any other phase, including the
    // initial NoDeal, nothing is queued.
    if (_state != DealingState::ItemChoice)
        return false;
    _sendBuffer.SendDealingItemChoice(_dealingId, std::move(items));
    return true;
}

bool NetworkControllerForDealing::SendDealingItemChoice(DealingTradePacketParameter2 items) {
    if (_state != DealingState::ItemChoice)
        return false;
    _sendBuffer.SendDealingItemChoice(_dealingId, std::move(items));
    return true;
}

std::optional<TradeData> NetworkControllerForDealing::getItemsFromOPC() const {
    if (_itemsFromOPC)
        return MakeTradeData(*_itemsFromOPC);
    if (_itemsFromOPC2)
        return MakeTradeData(*_itemsFromOPC2);
    return std::nullopt;
}

void NetworkControllerForDealing::clearItemsFromOPC() {
    _itemsFromOPC.reset();
    _itemsFromOPC2.reset();
}

void NetworkControllerForDealing::OnRecvDealingStateEvent(const DealingStateEvent& event) {
    _receivedStateFlag = true;
    _state = event.dealingState;
    _dealingId = event.DealingId;
    _opcId = event.PartnerId;
    _cancelResponse = event.CancelResponse;
    if (!event.itemListFromPartner && !event.itemListFromPartner2) // the previous offer remains valid
        return;
    // Both formats are replaced together, so that at most the formats in this event remain.
    // Otherwise an old offer in the first format would hide a new one in the second, because
    // getItemsFromOPC looks at the first one first.
    _itemsFromOPC = event.itemListFromPartner;
    _itemsFromOPC2 = event.itemListFromPartner2;
}

void NetworkControllerForDealing::OnRecvDealingRefusalEvent(const DealingRefusalEvent& event) {
    _errorFlag = true;
    _dealingResponse = event.response;
}

} // namespace game
