#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"

namespace game {

// A menu opened over the status menu, which updates it once per frame and forwards server events.
class StatusSubMenu : public SidePanelMenu, public MenuEventReceiver {
public:
    bool IsClose() const { return IsAllClosed(); } // whether the player has closed all menus, not only this one
    bool IsTransitionWebShop() const { return _isTransitionWebShop; }

protected:
    bool _isTransitionWebShop = false;
};

} // namespace game
