#pragma once

#include "ui/panel/UIBase.h"

namespace game {

// Base class of elements that receive input. They do while they are enabled and not locked by a modal element.
class UIControllable : public UIBase {
public:
    using UIBase::UIBase;

    void setEnableControl(bool enable);
    void setEnableControlWithChildren(bool enable);
    bool getEnableControl() const { return enableControl; }
    bool getLockFlagByExclusiveControl() const { return lockFlagByExclusiveControl; }
    void checkEnableControl() { totalizedEnableStatedChanged(enableControl && !lockFlagByExclusiveControl); }
    void setLockByExclusiveControl(bool lock); // only for UIManager and parents

    bool IsControllable() const override { return true; }

protected:
    virtual void totalizedEnableStatedChanged(bool /*enable*/) {} // enable: whether it receives input now

private:
    template <class Call>
    void forEachControllableChild(Call call);

    bool enableControl = true;
    bool lockFlagByExclusiveControl = false;
};

} // namespace game
