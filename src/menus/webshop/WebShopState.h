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
// It asks the player and waits for the server with the menu's overlay, which takes care that nothing else can be tapped
// meanwhile.
class WebShopState : public MenuEventReceiver {
public:
    virtual ~WebShopState() = default;

    virtual bool IsSealed() const { return false; }  // it offers nothing, and can't be selected
    virtual void Load() {}                           // asks for what it offers, whenever it is selected
    virtual bool IsReady() { return true; }          // asked once a frame until all that has come
    virtual bool HasFailed() const { return false; } // then: the service didn't answer, but may do so the next time

    virtual void CreatePage(engine::RectTransform& page) = 0; // below this, whose middle is that of the window
    virtual void DestroyPage() = 0;
    virtual void Update() = 0;                        // once a frame, with a page
    virtual void LocateObjects() {}                   // with a page, whenever the screen has another size
    virtual void SetWidgetsEnabled(bool enabled) = 0; // with a page
    virtual void OnApplicationPause(bool /*paused*/) {}

    // Every answer of the server that is for the shop, whatever page is seen.
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}
};

} // namespace game
