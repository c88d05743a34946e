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

// Stands among the panels for a menu that isn't one itself, so that modal panels lock it and it hears of a turned
// screen. The menu ends it with setDestroyImmediately before it goes.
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
