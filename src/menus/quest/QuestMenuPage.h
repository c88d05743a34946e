#pragma once

#include "menus/MenuPage.h"

#include <cstdint>

namespace game {

struct QuestMenuStartInfo;

// A page of the quest menu, which makes it when the player first goes there.
class QuestMenuPage : public MenuPage {
public:
    virtual void Start(const QuestMenuStartInfo& startInfo) = 0; // opens it anew
    virtual void ReceiveEvents() {}                      // once a frame, also while the menu waits for the server
    virtual void OnPushedButton(std::int32_t /*tag*/) {} // of its own level of the side panel

    // Keys and pads
    virtual bool GoBack() { return false; }         // within the page, if there is a way back
    virtual void OnClosedSubMenu() { ShowHints(); } // without a choice
};

} // namespace game
