/*
 * Shows a thumb whose height reflects the visible share of the content, and converts drags of it
 * to a position. The position is kept both as a fraction from 0 to 1, which determines where the
 * thumb is drawn, and as a whole level. Each update either handles a drag or remembers where the
 * thumb rests, as the base for the next drag. Sizes must be set before the thumb is placed,
 * because its range of movement depends on them.
 */
#include "ui/panel/menu/UIScrollBar.h"

#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>
#include <cmath>

namespace game {

UIScrollBar::UIScrollBar(UICanvas& canvas)
    : UIControllable(canvas),
      uiImagePointer(std::make_shared<UIWrapImage>(canvas)),
      uiPointerButton(std::make_shared<UIWrapButton>(canvas, true)),
      uiBackButton(std::make_shared<UIWrapButton>(canvas)) {
    uiImagePointer->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImagePointer->setUVPixel(720, 208, 8, 8);
    uiImagePointer->setSize(8, 8);
    // The thumb lies on the track, so its touch area needs the higher priority to receive the
    // touches that start a drag.
    uiPointerButton->setColliderPriority(UIWrapButton::HIGH);
    uiPointerButton->setColliderBig(UIWrapButton::BIG);
    uiBackButton->setColliderPriority(UIWrapButton::LOW);
}

void UIScrollBar::createObjects() {
    addOptionalUIAndInstantiate(uiImagePointer);
    addOptionalUIAndInstantiate(uiBackButton);
    addOptionalUIAndInstantiate(uiPointerButton);
    uiPointerButton->setSize(uiImagePointer->getWidth(), uiImagePointer->getHeight());
}

void UIScrollBar::setVisibleRange(std::int32_t visible, std::int32_t whole) {
    visibleRange = visible;
    rowMax = whole;
    // Counts the possible first visible rows: 10 rows of which 4 are visible give 7 levels, 0 to
    // 6.
    setMaxRangeVirtical(whole - visible + 1);
}

void UIScrollBar::setMaxRangeVirtical(std::int32_t levels) {
    // With 0 levels, drags and touches of the track leave the position unchanged, and
    // virticalValueMax keeps its last value.
    enableVerticalFlag = levels != 0;
    if (enableVerticalFlag)
        virticalValueMax = levels;
    setPointerSize();
}

void UIScrollBar::setPointerSize() {
    // rowMax is 0 until a range is set, and the next line divides by it.
    rowMax = std::max(rowMax, 1);
    // With a height of 200 and 4 of 10 rows visible, the thumb is 80 high.
    uiImagePointer->setSize(width, height * visibleRange / rowMax);
    uiPointerButton->setSize(width, uiImagePointer->getHeight());
}

void UIScrollBar::setVirticalPos(std::int32_t level) {
    pointerValueY = std::clamp(level, 0, std::max(virticalValueMax - 1, 0));
    setPointerPosition();
}

bool UIScrollBar::getDraggingFlag() const { return uiPointerButton->getDraggingFlag(); }

// Returns the y coordinate of the scroll bar's thumb for a level. The thumb is at the top of the bar for the first
// level, and at the bottom for the last one.
std::int32_t UIScrollBar::getEachPointerPositionY(std::int32_t level) const {
    // The result is the thumb's centre, so half its height is added to the top. With a height of
    // 200, a thumb of 80 and 7 levels, the step is 20: level 0 is 40 below the top of the bar, and
    // level 6 is 160 below it. The inner max avoids a division by zero if there is only one level.
    const std::int32_t pointerHeight = uiImagePointer->getHeight();
    const float step =
        static_cast<float>(height - pointerHeight) / static_cast<float>(std::max(virticalValueMax - 1, 1));
    return getTopY() + pointerHeight / 2 + static_cast<std::int32_t>(step * static_cast<float>(level));
}

void UIScrollBar::setPointerPosition() {
    const std::int32_t top = getEachPointerPositionY(0), bottom = getEachPointerPositionY(virticalValueMax - 1);
    const std::int32_t pointerY =
        top + static_cast<std::int32_t>(pointerValueYFloat * static_cast<float>(bottom - top));
    uiImagePointer->setPosition(x, pointerY);
    uiPointerButton->setPosition(x, pointerY);
}

void UIScrollBar::updateNormal() {
    if (getDraggingFlag())
        return drag();
    if (uiBackButton->getPushedFlag())
        pushTrack();
    // Not updated during a drag, so drag() adds getDragY() to the place where the thumb was before
    // the drag.
    nonDraggingLastPointerY = uiPointerButton->getY();
}

void UIScrollBar::drag() {
    if (enableVerticalFlag) {
        const std::int32_t top = getEachPointerPositionY(0), bottom = getEachPointerPositionY(virticalValueMax - 1);
        // This limits y to the bar, but the thumb's centre can't get closer to its ends than half
        // the thumb's height. The fraction therefore needs its own clamp.
        const std::int32_t y =
            std::clamp(nonDraggingLastPointerY + uiPointerButton->getDragY(), getTopY(), getBottomY());
        // top equals bottom if the thumb fills the bar or there is only one level. The division
        // would then be by zero.
        pointerValueYFloat =
            top == bottom ? 0 : std::clamp(static_cast<float>(y - top) / static_cast<float>(bottom - top), 0.f, 1.f);
        // Rounds to the nearest level, and halves down: with 7 levels, a fraction of 0.4 gives 2.4
        // and level 2, and 0.25 gives 1.5 and level 1.
        pointerValueY = static_cast<std::int32_t>( // move the pointer to the nearest level
            std::ceil(pointerValueYFloat * static_cast<float>(virticalValueMax - 1) - 0.5f));
    }
    setPointerPosition();
}

void UIScrollBar::pushTrack() {
    if (enableVerticalFlag)
        setVirticalPos(pointerValueY + (uiBackButton->getPointerY() < uiPointerButton->getY() ? -1 : 1));
}

void UIScrollBar::setPosition(std::int32_t newX, std::int32_t newY) {
    UIControllable::setPosition(newX, newY);
    uiBackButton->setPosition(x, y);
    setPointerPosition();
}

void UIScrollBar::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIControllable::setSize(newWidth, newHeight);
    uiBackButton->setSize(width, height);
    setPointerSize();
}

} // namespace game
