/*
 * Implements a touch area whose collider follows the size and the enabled state of the part.
 * Pointer events arrive through the component, which gets this object as its listener, and update
 * makes their result available once a frame.
 */
#include "ui/panel/parts/CanvasPartsButton.h"

#include "engine/input/Input.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"

namespace game {

CanvasPartsButton::CanvasPartsButton(UICanvas& layer, CanvasPartsButtonComponent& component, bool draggable)
    : CanvasPartsBase(layer, component.GetObject()),
      PolledTouch(draggable),
      collider(*component.GetObject().GetComponent<engine::BoxCollider2D>()) {
    component.listener = this;
}

void CanvasPartsButton::setEnablePush(bool enable) {
    if (enable != enablePushFlag)
        collider.SetEnabled(enable);
    enablePushFlag = enable;
}

void CanvasPartsButton::setPushedFlagAbsolutely() {
    // Press and release get the same time, and the click shows up once update has run.
    unsyncKeyDownStartTime = unsyncKeyUpTime = engine::Input::GetTime();
    unsyncClickedCount = 1;
}

void CanvasPartsButton::addChildObj(CanvasPartsBase& part) {
    part.setPositionChild(0, 0);
    part.SetParent(*this);
}

// Resets the touch state of a hidden area, because it doesn't receive an event when the finger is released.
void CanvasPartsButton::SetActive(bool active) {
    CanvasPartsBase::SetActive(active);
    if (!active)
        clearPushedStatus();
}

void CanvasPartsButton::setSize(std::int32_t width, std::int32_t height) {
    CanvasPartsBase::setSize(width, height);
    // Touches hit the collider, not the transform, so both need the new size.
    collider.size = {static_cast<float>(width), static_cast<float>(height)};
}

} // namespace game
