#pragma once

#include "ui/panel/UIControllable.h"

namespace game {

class UIControllableObserverListner {
public:
    virtual void CalledChangedScreenSize() = 0;
    virtual void TotalizedEnableStatedChanged(bool enable) = 0;

protected:
    ~UIControllableObserverListner() = default;
};

// Connects a menu that isn't a panel element to UIManager: modal panels lock the menu, and it is notified when the
// screen is rotated. Before the menu is destroyed, it must call setDestroyImmediately() on this object.
class UIControllableObserver final : public UIControllable {
public:
    UIControllableObserver(UICanvas& canvas, UIControllableObserverListner& listener)
        : UIControllable(canvas), _listener(listener) {}

    void CalledChangedScreenSize() override { _listener.CalledChangedScreenSize(); }

protected:
    void totalizedEnableStatedChanged(bool enable) override { _listener.TotalizedEnableStatedChanged(enable); }

private:
    UIControllableObserverListner& _listener;
};

} // namespace game
