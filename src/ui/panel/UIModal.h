#pragma once

#include "platform/input/PressListener.h"
#include "ui/panel/UIControllable.h"

namespace game {

// An element that has to be answered before anything else: while it is seen, it alone takes touches and keys.
class UIModal : public UIControllable {
public:
    using UIControllable::UIControllable;

    void allowInLessons() { listener.AllowInLessons(); } // lets a tutorial point to its buttons

protected:
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

    PressListener listener{PressListener::Kind::Cover};
};

} // namespace game
