#pragma once

#include "field/net/MenuEventReceiver.h"

namespace engine {
class RectTransform;
}

namespace game {

// A category of the web shop: its page in the product window, and the player's actions there. The menu creates and owns
// all of them. When the player selects one, the menu loads it, shows its page, and updates it until another one is
// selected; this can happen repeatedly.
//
// Categories use the menu's overlay for prompts and server requests. The overlay blocks all other input meanwhile.
class WebShopState : public MenuEventReceiver {
public:
    virtual ~WebShopState() = default;

    virtual bool IsSealed() const { return false; } // the category has no offers, and can't be selected
    virtual void Load() {}                          // requests the products; called each time the category is selected
    virtual bool IsReady() { return true; }         // called once per frame after Load, until everything has arrived

    // Creates the widgets as children of `page`, whose origin is the centre of the window.
    virtual void CreatePage(engine::RectTransform& page) = 0;
    virtual void DestroyPage() = 0;
    virtual void Update() = 0;                        // called once per frame while the page exists
    virtual void LocateObjects() {}                   // called when the screen is resized, while the page exists
    virtual void SetWidgetsEnabled(bool enabled) = 0; // called only while the page exists
    virtual void OnApplicationPause(bool /*paused*/) {}

    // Receives all events of the shop, even while another category's page is shown.
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}
};

} // namespace game
