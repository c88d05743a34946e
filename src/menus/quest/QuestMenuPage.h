#pragma once

#include "menus/MenuPage.h"

#include <cstdint>

namespace game {

struct QuestMenuStartInfo;

// A page of the quest menu, created on the player's first visit.
class QuestMenuPage : public MenuPage {
public:
    virtual void Start(const QuestMenuStartInfo& startInfo) = 0; // opens or reopens the page
    virtual void ReceiveEvents() {}                              // call once per frame, also during a pending request
    virtual void OnPushedButton(std::int32_t /*tag*/) {}         // handles buttons of the page's own side panel level

    // Keyboard and gamepad
    virtual bool GoBack() { return false; } // returns to the previous step within the page; false if there is none
    virtual void OnClosedSubMenu() { ShowHints(); } // the player has closed the submenu without a selection
};

} // namespace game
