#pragma once

#include "ui/panel/UIBase.h"

namespace game {

// An element that takes input. It does so while it is enabled and no modal element locks it.
class UIControllable : public UIBase {
public:
    using UIBase::UIBase;

    void setEnableControl(bool enable);
    void setEnableControlWithChildren(bool enable);
    bool getEnableControl() const { return enableControl; }
    bool getLockFlagByExclusiveControl() const { return lockFlagByExclusiveControl; }
    void checkEnableControl() { totalizedEnableStatedChanged(enableControl && !lockFlagByExclusiveControl); }
    void setLockByExclusiveControl(bool lock); // only UIManager and parents call it

    bool IsControllable() const override { return true; }

protected:
    virtual void totalizedEnableStatedChanged(bool /*enable*/) {} // enable: takes input now

private:
    template <class Call>
    void forEachControllableChild(Call call);

    bool enableControl = true;
    bool lockFlagByExclusiveControl = false;
};

} // namespace game
