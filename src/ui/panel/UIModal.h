#pragma once

#include "platform/input/PressListener.h"
#include "ui/panel/UIControllable.h"

namespace game {

// Base class of modal elements. While it is visible, only this element receives touches and key presses.
class UIModal : public UIControllable {
public:
    using UIControllable::UIControllable;

    // By default, the element receives no input during tutorials.
    void allowInTutorials() { listener.AllowInTutorials(); }

protected:
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

    PressListener listener{PressListener::Kind::Cover};
};

} // namespace game
