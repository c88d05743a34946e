#pragma once

#include "field/net/MenuEventReceiver.h"

namespace game {

class StatusMenuMain;
class StatusMenuUI;
struct StatusMenuContext;

// Base class of the status menu's screens. The menu has one instance of each, and starts and ends them when the player
// switches screens.
class StatusMenuState : public MenuEventReceiver {
public:
    explicit StatusMenuState(StatusMenuMain& menu);
    virtual ~StatusMenuState() = default;

    virtual void Start() = 0;
    virtual void End() = 0;
    virtual void Update() = 0;             // called once per frame, unless the menu is waiting
    virtual void TakeBackChanges() {}      // called before switching characters: discards unconfirmed changes
    virtual void ChangeCharacter() = 0;    // the displayed character has changed
    virtual void OnChangedStatus() {}      // the displayed character's status has changed
    virtual void OnChangedPossessions() {} // the server has changed the player's possessions or equipment
    virtual void OnLoadedModel() {}        // the model now shows the character's equipment
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}

protected:
    StatusMenuMain& _menuMain;
    StatusMenuContext& _menuContext;
    StatusMenuUI& _menuUi;
};

} // namespace game
