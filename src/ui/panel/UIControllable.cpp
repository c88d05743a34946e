#include "ui/panel/UIControllable.h"

namespace game {

template <class Call>
void UIControllable::forEachControllableChild(Call call) {
    for (std::size_t i = 0; i < optionalUI.size(); ++i)
        if (optionalUI[i]->IsControllable() && optionalUI[i]->getMode() != RESERVED_DESTROY)
            call(static_cast<UIControllable&>(*optionalUI[i]));
}

void UIControllable::setEnableControl(bool enable) {
    enableControl = enable;
    if (!destroyedFlag) // the listener of a destroyed UIControllableObserver may no longer exist
        checkEnableControl();
}

void UIControllable::setEnableControlWithChildren(bool enable) {
    setEnableControl(enable);
    forEachControllableChild([enable](UIControllable& child) { child.setEnableControlWithChildren(enable); });
}

// Locks or unlocks this element. Unlocking includes its children, so that those of a modal element can be used. Locking
// doesn't, because UIManager locks every element individually.
void UIControllable::setLockByExclusiveControl(bool lock) {
    lockFlagByExclusiveControl = lock;
    checkEnableControl();
    if (!lock)
        forEachControllableChild([](UIControllable& child) { child.setLockByExclusiveControl(false); });
}

} // namespace game
