#pragma once

#include "field/net/MenuEventReceiver.h"

namespace game {

class StatusMenuMain;
class StatusMenuUI;
struct StatusMenuContext;

// A screen of the status menu. The menu has one of each, and starts and ends them as the player chooses them.
class StatusMenuState : public MenuEventReceiver {
public:
    explicit StatusMenuState(StatusMenuMain& menu);
    virtual ~StatusMenuState() = default;

    virtual void Start() = 0;
    virtual void End() = 0;
    virtual void Update() = 0;          // once a frame, unless the menu waits for something
    virtual void TakeBackChanges() {}   // another character is about to be shown: drops changes that aren't decided yet
    virtual void ChangeCharacter() = 0; // another character is shown now
    virtual void OnChangedStatus() {}   // the shown character's numbers have changed
    virtual void OnChangedPossessions() {} // the server has changed what the player has or wears
    virtual void OnLoadedModel() {}        // the model shows now what the character wears
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}

protected:
    StatusMenuMain& _menuMain;
    StatusMenuContext& _menuContext;
    StatusMenuUI& _menuUi;
};

} // namespace game
