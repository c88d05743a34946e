#pragma once

#include "ui/panel/UIBase.h"

#include <memory>

namespace game {

// A child element that stays hidden until it is needed, even if its parent is shown.
template <class T>
std::shared_ptr<T> AddHidden(UIBase& parent, std::shared_ptr<T> child) {
    child->setIndependentResumeFlag(true);
    parent.addOptionalUIAndInstantiate(child);
    child->setSuspendImmediately();
    return child;
}

} // namespace game
