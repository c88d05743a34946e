#pragma once

#include "ui/panel/UIControllable.h"

namespace game {

// An element that is pressed as a whole.
class UIControllableButton : public UIControllable {
public:
    using UIControllable::UIControllable;

    void setAbsolutelyEnterEffect() { absolutelyEnterEffectFlag = true; } // looks pressed for one update

    virtual bool checkPointerInButton(std::int32_t pointerX, std::int32_t pointerY) const;
    virtual void doEnterAction(std::int32_t pointerX, std::int32_t pointerY) = 0;
    virtual void doPushedAction(std::int32_t pointerX, std::int32_t pointerY) = 0;

protected:
    bool absolutelyEnterEffectFlag = false;
};

} // namespace game
