#pragma once

#include "field/net/MenuEventReceiver.h"

namespace engine {
class RectTransform;
}

namespace game {

// One category of the web shop: its page in the product window, and what the player does there. The menu makes all of
// them when it opens, and owns them. When the player selects one, the menu loads it, shows its page and updates it
// until another one is selected; this happens any number of times.
//
// A category uses the menu's overlay to ask the player and to wait for the server. The overlay takes care that nothing
// else can be tapped meanwhile.
class WebShopState : public MenuEventReceiver {
public:
    virtual ~WebShopState() = default;

    virtual bool IsSealed() const { return false; } // the category offers nothing, and can't be selected
    virtual void Load() {}                          // asks for the products; called each time the category is selected
    virtual bool IsReady() { return true; }         // asked once a frame after Load, until everything has come
    // Asked once it is ready: the service hasn't answered, but may do so the next time.
    virtual bool HasFailed() const { return false; }

    // Makes the widgets below `page`, whose origin is the window's middle.
    virtual void CreatePage(engine::RectTransform& page) = 0;
    virtual void DestroyPage() = 0;
    virtual void Update() = 0;                        // once a frame while there is a page
    virtual void LocateObjects() {}                   // only with a page, when the screen has another size
    virtual void SetWidgetsEnabled(bool enabled) = 0; // only with a page
    virtual void OnApplicationPause(bool /*paused*/) {}

    // Hears all of the shop's events, even if another category's page is shown.
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}
};

} // namespace game
