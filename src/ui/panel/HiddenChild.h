#pragma once

#include "ui/panel/UIBase.h"

#include <memory>

namespace game {

// Adds a child element that stays hidden until its own resume() is called, even if its parent is shown. Returns the
// child.
template <class T>
std::shared_ptr<T> AddHidden(UIBase& parent, std::shared_ptr<T> child) {
    child->setIndependentResumeFlag(true);
    parent.addOptionalUIAndInstantiate(child);
    child->setSuspendImmediately();
    return child;
}

} // namespace game
