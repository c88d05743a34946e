#pragma once

#include "menus/MenuPage.h"

#include <cstdint>

namespace game {

struct QuestMenuStartInfo;

// A page of the quest menu. The menu makes it when the player first goes there.
class QuestMenuPage : public MenuPage {
public:
    virtual void Start(const QuestMenuStartInfo& startInfo) = 0; // opens it anew
    virtual void ReceiveEvents() {}                      // once a frame, also while the menu waits for the server
    virtual void OnPushedButton(std::int32_t /*tag*/) {} // a button of the page's own level

    // Keyboard and gamepad
    virtual bool GoBack() { return false; }         // by a step within the page; false when there is none
    virtual void OnClosedSubMenu() { ShowHints(); } // the player has closed it without a choice
};

} // namespace game
