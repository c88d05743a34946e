/*
 * Takes exclusive control whenever the modal element is instantiated or resumed, and releases it
 * on suspension or destruction. The listener is opened and closed in step, after UIManager has
 * changed the locks.
 */
#include "ui/panel/UIModal.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"

namespace game {

void UIModal::afterInstantiateOrResume(bool instantiate) {
    UIControllable::afterInstantiateOrResume(instantiate);
    UIGlobal::uiManager->setExclusiveControl(*this);
    listener.Open(&uiCanvas->getTransform().GetObject());
}

void UIModal::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIControllable::afterCalledSetSuspendOrSetDestroy(suspend);
    UIGlobal::uiManager->releaseExclusiveControl(*this);
    listener.Close();
}

} // namespace game
