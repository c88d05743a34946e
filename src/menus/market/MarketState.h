#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuPage.h"
#include "menus/market/UIMarketMenu.h"

namespace game {

// Base class of the market's pages. When the server responds, the menu hides the connecting icon and unlocks the input,
// and then forwards the response to the open page.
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
