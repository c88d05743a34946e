#pragma once

#include "ui/panel/UIBase.h"

namespace game {

// Base class of elements that receive input. An element receives input while it is enabled and not locked by a modal
// element.
class UIControllable : public UIBase {
public:
    using UIBase::UIBase;

    void setEnableControl(bool enable);
    void setEnableControlWithChildren(bool enable);
    bool getEnableControl() const { return enableControl; }
    bool getLockFlagByExclusiveControl() const { return lockFlagByExclusiveControl; }
    void checkEnableControl() { totalizedEnableStatedChanged(enableControl && !lockFlagByExclusiveControl); }
    void setLockByExclusiveControl(bool lock); // only called by UIManager and parent elements

    bool IsControllable() const override { return true; }

protected:
    virtual void totalizedEnableStatedChanged(bool /*enable*/) {} // called when input is enabled or disabled

private:
    template <class Call>
    void forEachControllableChild(Call call);

    bool enableControl = true;
    bool lockFlagByExclusiveControl = false;
};

} // namespace game
