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
    if (!destroyedFlag) // a destroyed UIControllableObserver must not notify its owner
        checkEnableControl();
}

void UIControllable::setEnableControlWithChildren(bool enable) {
    setEnableControl(enable);
    forEachControllableChild([enable](UIControllable& child) { child.setEnableControlWithChildren(enable); });
}

// UIManager locks each element individually. Unlocking a modal element also unlocks its children.
void UIControllable::setLockByExclusiveControl(bool lock) {
    lockFlagByExclusiveControl = lock;
    checkEnableControl();
    if (!lock)
        forEachControllableChild([](UIControllable& child) { child.setLockByExclusiveControl(false); });
}

} // namespace game
