#pragma once

#include "menus/MenuPage.h"
#include "menus/party/UIPartyMenu.h"

namespace game {

enum class PartyListOperationCode;
struct PartyLeaveEvent;
struct PartyListEvent;

// A page of the party menu. The menu makes it when the player first goes there.
class PartyMenuPage : public MenuPage {
public:
    virtual void Start() = 0; // asks the server for the page's contents, and opens with the answer
    // The answer that the page waits for.
    virtual void OnRecvPartyListEvent(PartyListOperationCode operation, const PartyListEvent& event) = 0;
    virtual void OnRecvPartyLeaveEvent(const PartyLeaveEvent& /*event*/) {}

protected:
    explicit PartyMenuPage(UIPartyMenu& menuUI) : _menuUI(menuUI) {}

    UIPartyMenu& _menuUI;
};

} // namespace game
