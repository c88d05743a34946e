#pragma once

#include "data/player/item/TradeData.h"
#include "net/message/social/DealingMessages.h"

#include <cstdint>
#include <optional>

namespace game {

class NetworkCommandBuffer;

// Stores the state of a trade with another player, as last received from the server. checkNewStateComesFromServer and
// getErrorFlag report changes until the next call of update.
class NetworkControllerForDealing {
public:
    explicit NetworkControllerForDealing(NetworkCommandBuffer& sendBuffer) : _sendBuffer(sendBuffer) {}

    void update() { _errorFlag = _receivedStateFlag = false; }

    // Returns whether the request was queued. Items can only be selected in the corresponding phase of the trade.
    bool SendDealingProgress();
    bool SendCancel();
    bool SendDealingItemChoice(DealingTradePacketParameter items);
    bool SendDealingItemChoice(DealingTradePacketParameter2 items);

    bool checkNewStateComesFromServer() const { return _receivedStateFlag; }
    DealingState getNewState() const { return _state; }
    std::int32_t getDealingId() const { return _dealingId; }
    std::int32_t getOPCID() const { return _opcId; } // ID of the other player's character
    DealingCancelResponse getCancelResponse() const { return _cancelResponse; }
    bool getErrorFlag() const { return _errorFlag; } // whether the server has rejected a request
    DealingResponse getDealingResponse() const { return _dealingResponse; }

    // Returns the other player's offer, or nullopt if there is none yet.
    std::optional<TradeData> getItemsFromOPC() const;
    void clearItemsFromOPC();

    void OnRecvDealingStateEvent(const DealingStateEvent& event);
    void OnRecvDealingRefusalEvent(const DealingRefusalEvent& event);

private:
    NetworkCommandBuffer& _sendBuffer;
    std::int32_t _dealingId = 0;
    std::int32_t _opcId = 0;
    DealingState _state = DealingState::NoDeal;
    bool _receivedStateFlag = false;
    bool _errorFlag = false;
    DealingResponse _dealingResponse{};
    DealingCancelResponse _cancelResponse{};
    std::optional<DealingTradePacketParameter> _itemsFromOPC;
    std::optional<DealingTradePacketParameter2> _itemsFromOPC2;
};

} // namespace game
