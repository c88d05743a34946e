#pragma once

#include "net/packet/Packet.h"

namespace game {

struct TradeData;

// Base class of the field's menus and scenes that receive server events. Derived classes declare these events in
// OnRecvEvent. FieldEventDispatch.cpp and FieldNetworkReceiver know which menus an event may be for, and pass it to the
// first of them that is open.
//
//   class NpcShopMain final : public IScene, public MenuEventReceiver {
//   public:
//       void OnRecvNpcShopChargeEvent(const NpcShopChargeEvent& event);
//
//   private:
//       void OnRecvEvent(const EventPacketBase& event) override {
//           Receive<&NpcShopMain::OnRecvNpcShopChargeEvent, &NpcShopMain::OnRecvInventoryUpdateEvent>(event);
//       }
//   };
class MenuEventReceiver {
public:
    virtual void OnRecvEvent(const EventPacketBase& event) = 0;
    // Receives the gains and losses of the InventoryUpdateEvent that follows.
    virtual void OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& /*gained*/, const TradeData& /*lost*/) {}

protected:
    ~MenuEventReceiver() = default;

    template <auto... handlers>
    void Receive(const EventPacketBase& event) {
        (TryHandler(handlers, event) || ...);
    }

private:
    template <class Menu, class Event>
    bool TryHandler(void (Menu::*handler)(const Event&), const EventPacketBase& event) {
        if (event.GetEventCode() != Event::Code)
            return false;
        (static_cast<Menu&>(*this).*handler)(static_cast<const Event&>(event));
        return true;
    }
};

} // namespace game
