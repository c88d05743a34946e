#pragma once

#include "ui/panel/UIControllable.h"

namespace game {

// Base class of buttons: elements that can be pressed.
class UIControllableButton : public UIControllable {
public:
    using UIControllable::UIControllable;

    void setAbsolutelyEnterEffect() { absolutelyEnterEffectFlag = true; } // shows the button as pressed for one update

    virtual bool checkPointerInButton(std::int32_t pointerX, std::int32_t pointerY) const;
    virtual void doEnterAction(std::int32_t pointerX, std::int32_t pointerY) = 0;
    virtual void doPushedAction(std::int32_t pointerX, std::int32_t pointerY) = 0;

protected:
    bool absolutelyEnterEffectFlag = false;
};

} // namespace game
