#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuPage.h"
#include "menus/market/UIMarketMenu.h"

namespace game {

// A page of the market with lists of its own. The menu passes the server's answers on to it, after it has ended the
// waiting for them.
class MarketState : public MenuPage, public MenuEventReceiver {
public:
    virtual void Start() = 0;
    virtual bool GoBackByStep() { return false; } // leads back from one list to the one before; false at the first

protected:
    explicit MarketState(UIMarketMenu& menuUI) : _menuUI(menuUI) {}

    const FieldContext& GetContext() const { return _menuUI.GetFieldContext(); }

    UIMarketMenu& _menuUI;
};

} // namespace game
