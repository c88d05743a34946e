#pragma once

#include "menus/MenuPage.h"
#include "menus/party/UIPartyMenu.h"

namespace game {

enum class PartyListOperationCode;
struct PartyLeaveEvent;
struct PartyListEvent;

// A page of the party menu, created on the player's first visit.
class PartyMenuPage : public MenuPage {
public:
    virtual void Start() = 0; // requests the page's contents from the server, and opens the page with the response
    // Handles the response that the page is waiting for.
    virtual void OnRecvPartyListEvent(PartyListOperationCode operation, const PartyListEvent& event) = 0;
    virtual void OnRecvPartyLeaveEvent(const PartyLeaveEvent& /*event*/) {}

protected:
    explicit PartyMenuPage(UIPartyMenu& menuUI) : _menuUI(menuUI) {}

    UIPartyMenu& _menuUI;
};

} // namespace game
