/*
 * Joins a clickable canvas part to the state of a control: it reads pushes, detects double clicks
 * and enlarges the button while it is entered. updateNormal refreshes the scale and the double
 * click, while changes of position, size and enabled state are passed on to the canvas part.
 */
#include "ui/panel/wrap/UIWrapButton.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace game {
namespace {

class IdleTouch final : public PolledTouch {};

} // namespace

UIWrapButton::UIWrapButton(UICanvas& canvas, bool draggable) : UIControllable(canvas) {
    setIndependentColorFlag(true);
    objButton = addParts<CanvasPartsButton>(draggable ? UICanvas::BUTTON_DRAGGABLE : UICanvas::BUTTON);
}

// Falls back to a shared idle touch when the canvas part is gone, so callers need no null check.
PolledTouch& UIWrapButton::getTouch() const {
    static IdleTouch idle;
    if (CanvasPartsButton* button = objButton.Get())
        return *button;
    return idle;
}

// A long push does not count as a push, whether it comes from the key or from the touch.
bool UIWrapButton::getPushedFlag() const {
    return ((actionByKeyDownFlag && getEnterFlag()) || getTouch().getPushedFlag()) && !isLongPushing();
}

std::int32_t UIWrapButton::getTotalDraggedDistance() const {
    return std::abs(getLastDragX()) + std::abs(getLastDragY());
}

void UIWrapButton::updateNormal() {
    if (enteringScale != 1)
        updateEnteringScale();
    isDoubleClick = false;
    if (!getPushedFlag())
        return;
    const double now = getTouch().getTouchTime();
    // True only for the frame of the second push. Each push restarts the interval, so a quick
    // third push counts as a double click again.
    isDoubleClick = now - lastPushTime < DOUBLE_CLICK_INTERVAL;
    lastPushTime = now;
}

// Updates the scale. A press changes it immediately. After the release, each frame removes a third of the difference.
void UIWrapButton::updateEnteringScale() {
    const bool entering = getEnableControl() && (absolutelyEnteringFlag || (enteringTypeAuto && getEnterFlag()));
    // The forced flag lasts for one update, but while control is disabled it is kept for later.
    if (getEnableControl())
        absolutelyEnteringFlag = false;
    // With enteringScale 1.3, the scale after release goes 1.2, 1.1, 1.0.
    currentEnteringScale = entering ? enteringScale : std::max(1.f, currentEnteringScale - (enteringScale - 1) / 3);
    setEnteringScale(currentEnteringScale, currentEnteringScale);
}

void UIWrapButton::setPushedFlagAbsolutely() {
    if (objButton)
        objButton->setPushedFlagAbsolutely();
}
void UIWrapButton::setEnterFlagAbsolutelyOnlyOneFrame() {
    if (objButton)
        objButton->setEnterFlagAbsolutelyOnlyOneFrame();
}
void UIWrapButton::totalizedEnableStatedChanged(bool enable) {
    if (objButton)
        objButton->setEnablePush(enable);
}

void UIWrapButton::setColliderBig(COLLIDER_BIG_LEVEL level) {
    colliderBigLevel = level;
    calculateColliderSize();
}

void UIWrapButton::setColliderPriority(COLLIDER_PRIORITY priority) {
    // Indexed by COLLIDER_PRIORITY, so the order must match that enum.
    constexpr std::int32_t depths[] = {75, 0, -50, -75};
    if (objButton)
        objButton->setPositionZ(depths[priority]);
}

void UIWrapButton::calculateColliderSize() {
    // The margin is added to the whole width and height: level value 1 turns 100 x 50 into 120 x
    // 70.
    const std::int32_t more = 20 * colliderBigLevel;
    if (objButton)
        objButton->setSize(width + more, height + more);
}

void UIWrapButton::setPosition(std::int32_t newX, std::int32_t newY) {
    UIControllable::setPosition(newX, newY);
    if (objButton)
        objButton->setPosition(x, y);
}

void UIWrapButton::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIControllable::setSize(newWidth, newHeight);
    calculateColliderSize();
}

void UIWrapButton::resetParamtersAtSuspend() {
    UIControllable::resetParamtersAtSuspend();
    clearPushedFlag();
}

} // namespace game
