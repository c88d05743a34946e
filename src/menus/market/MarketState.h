#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuPage.h"
#include "menus/market/UIMarketMenu.h"

namespace game {

// One of the things that players do on the market, with lists of its own. The server's answers come to it once the menu
// has taken away that it waits for them.
class MarketState : public MenuPage, public MenuEventReceiver {
public:
    virtual void Start() = 0;
    virtual bool GoBackByStep() { return false; } // from one list to the one before

protected:
    explicit MarketState(UIMarketMenu& menuUI) : _menuUI(menuUI) {}

    const FieldContext& GetContext() const { return _menuUI.GetFieldContext(); }

    UIMarketMenu& _menuUI;
};

} // namespace game
