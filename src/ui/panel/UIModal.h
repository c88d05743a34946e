#pragma once

#include "platform/input/PressListener.h"
#include "ui/panel/UIControllable.h"

namespace game {

// Base class of modal elements: while visible, it alone receives touches and keys.
class UIModal : public UIControllable {
public:
    using UIControllable::UIControllable;

    void allowInLessons() { listener.AllowInLessons(); } // allows its buttons to be targets of a tutorial

protected:
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

    PressListener listener{PressListener::Kind::Cover};
};

} // namespace game
