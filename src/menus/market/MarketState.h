#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuPage.h"
#include "menus/market/UIMarketMenu.h"

namespace game {

// Base class of the market's pages. The menu ends the connection state of the overlay, and then forwards the server's
// response to the open page.
class MarketState : public MenuPage, public MenuEventReceiver {
public:
    virtual void Start() = 0;
    virtual bool GoBackByStep() { return false; } // returns to the previous list; false if there is none

protected:
    explicit MarketState(UIMarketMenu& menuUI) : _menuUI(menuUI) {}

    const FieldContext& GetContext() const { return _menuUI.GetFieldContext(); }

    UIMarketMenu& _menuUI;
};

} // namespace game
