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
    virtual void Update() = 0;             // once a frame, while nothing has to be waited for
    virtual void TakeBackChanges() {}      // that aren't decided yet: somebody else is about to be shown
    virtual void ChangeCharacter() = 0;    // and now is
    virtual void OnChangedStatus() {}      // the numbers of who is shown are others now, for whatever reason
    virtual void OnChangedPossessions() {} // what the player has or wears has changed from outside
    virtual void OnLoadedModel() {}        // it now shows what the character wears
    void OnRecvEvent(const EventPacketBase& /*event*/) override {}

protected:
    StatusMenuMain& _menuMain;
    StatusMenuContext& _menuContext;
    StatusMenuUI& _menuUi;
};

} // namespace game
