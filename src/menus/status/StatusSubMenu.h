#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"

namespace game {

// A menu that the status menu opens over itself. It is updated once a frame, and hears what the server tells.
class StatusSubMenu : public SidePanelMenu, public MenuEventReceiver {
public:
    bool IsClose() const { return IsAllClosed(); } // the player leaves the menus
    bool IsTransitionWebShop() const { return _isTransitionWebShop; }

protected:
    bool _isTransitionWebShop = false;
};

} // namespace game
