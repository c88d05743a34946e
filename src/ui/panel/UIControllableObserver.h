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

// Registers a menu that isn't a panel element with UIManager, so that modal panels lock it and it is notified when the
// screen is rotated. The menu must call setDestroyImmediately() on it before it is destroyed itself.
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
