/*
 * Shows lines that the caller creates, in a window that drops the oldest one when it is full.
 * Adding or deleting lines changes the content height, so both end by limiting the offset and
 * placing the lines again. Each update takes the offset from inertial dragging or else from the
 * scroll bar, lays out the window if the offset changed, and shows the arrows for the directions
 * that can still be scrolled.
 */
#include "ui/panel/message/UIScrollableMessageWindowEX.h"

#include "ui/panel/menu/UIHintMarks.h"
#include "ui/panel/menu/UIScrollBar.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>
#include <utility>

namespace game {

UIScrollableEachLineBase::UIScrollableEachLineBase(UICanvas& canvas, const UIScrollableMessageWindowEX& window)
    : UIBase(canvas) {
    // The width is copied once; the window doesn't resize its lines later.
    width = window.getWidth();
    height = DEFAULT_HEIGHT;
}

// Writes the field directly, without setSize, so the window uses the new height at its next
// layout.
void UIScrollableEachLineBase::calculateHeight(std::int32_t neededHeight) { height = std::max(height, neededHeight); }

UIScrollableMessageWindowEX::UIScrollableMessageWindowEX(UICanvas& canvas)
    : UIScrollableMessageWindowBase(canvas),
      uiScrollMark{std::make_shared<UIIconScrollMark>(canvas, UIIconScrollMark::UP),
                   std::make_shared<UIIconScrollMark>(canvas, UIIconScrollMark::DOWN)} {
    uiAreaButton->setColliderPriority(UIWrapButton::LOW);
    for (const auto& mark : uiScrollMark) {
        mark->setIndependentResumeFlag(true);
        mark->setSuspendImmediately();
    }
}

void UIScrollableMessageWindowEX::createObjects() {
    UIScrollableMessageWindowBase::createObjects();
    for (const auto& mark : uiScrollMark)
        addOptionalUIAndInstantiate(mark);
}

void UIScrollableMessageWindowEX::afterInstantiateOrResume(bool instantiate) {
    UIScrollableMessageWindowBase::afterInstantiateOrResume(instantiate);
    checkOffsetAndRelocateObject();
}

void UIScrollableMessageWindowEX::setMessageWindowType(MESSAGE_WINDOW_TYPE type) {
    switch (type) {
        case MESSAGE_WINDOW_TYPE::DEFAULT:
            return setDefaultBackground();
        case MESSAGE_WINDOW_TYPE::CHAT_WINDOW:
            uiBackground->setUVPixel(0, 420, 568, 44);
            uiBackground->setNinePatchBorder(0, 16, 0, 24);
            // Used by the next setSize, so set the type before the size.
            dragAreaForScrollWidth = 64;
            return setScrollBarType(SCROLLBAR_TYPE::ALWAYS_SHOW);
        case MESSAGE_WINDOW_TYPE::ON_POPUP_WINDOW:
            // The limit of 16 applies unless setBufferLineMax is called afterwards. The background
            // is then hidden as for the next type.
            maxLine = 16;
            [[fallthrough]];
        case MESSAGE_WINDOW_TYPE::TRANSPARENT_BACKGROUND:
            uiBackground->setSuspendImmediately();
    }
}

void UIScrollableMessageWindowEX::setScrollBarOffset(std::int32_t offsetX, std::int32_t offsetY) {
    scrollBarOffsetX = offsetX;
    scrollBarOffsetY = offsetY;
}

// Ignores the line unless a limit of at least 1 is set, since maxLine starts at -1. With a limit
// of 16, the 17th line removes the first. The offset is only limited to its range, so call
// absolutelyScrollOffsetEndLine to bring the new line into view.
void UIScrollableMessageWindowEX::addEachLine(std::shared_ptr<UIScrollableEachLineBase> line) {
    if (maxLine < 1)
        return;
    if (getNotNullLineNumber() >= maxLine) {
        uiEachLine.front()->setDestroy();
        uiEachLine.erase(uiEachLine.begin());
    }
    uiEachLine.push_back(addOptionalUIAndInstantiate(std::move(line)));
    checkOffsetAndRelocateObject();
}

void UIScrollableMessageWindowEX::deleteAllLine() {
    // Empties the list before the lines are destroyed, so the layout below finds no lines and the
    // offset returns to 0.
    for (const auto& line : std::exchange(uiEachLine, {}))
        line->setDestroy();
    checkOffsetAndRelocateObject();
}

void UIScrollableMessageWindowEX::absolutelyScrollOffsetEndLine() {
    scrollOffset = getMaxMinusOffset();
    checkOffsetAndRelocateObject();
}

std::int32_t UIScrollableMessageWindowEX::getViewingHeadIndex() const {
    const auto seen =
        std::find_if(uiEachLine.begin(), uiEachLine.end(), [](const auto& line) { return !line->getSuspendFlag(); });
    return seen == uiEachLine.end() ? -1 : static_cast<std::int32_t>(seen - uiEachLine.begin());
}

std::int32_t UIScrollableMessageWindowEX::calculateContentHeight() const {
    std::int32_t result = 0;
    for (const auto& line : uiEachLine)
        result += line->getHeight();
    return result;
}

void UIScrollableMessageWindowEX::updateNormal() {
    const std::int32_t before = scrollOffset;
    // The scroll bar is read only if the inertial dragging returns false, so the two don't compete
    // for the offset in one update.
    if (!inertialDragging.update(*uiAreaButton, scrollOffset, getMaxMinusOffset()) && uiScrollBar->getDraggingFlag())
        scrollOffset = getOffsetOfScrollBar();
    if (scrollOffset != before)
        checkOffsetAndRelocateObject();
    uiScrollMark[UIIconScrollMark::UP]->resumeOrSuspend(checkEnableScrollUp());
    uiScrollMark[UIIconScrollMark::DOWN]->resumeOrSuspend(checkEnableScrollDown());
}

void UIScrollableMessageWindowEX::locateLines() {
    std::int32_t top = getTopY() + scrollOffset;
    for (const auto& line : uiEachLine)
        top = locateLine(*line, x, top);
}

void UIScrollableMessageWindowEX::locateScrollers() {
    uiScrollMark[UIIconScrollMark::UP]->setPosition(uiAreaButton->getX(), uiAreaButton->getTopY());
    uiScrollMark[UIIconScrollMark::DOWN]->setPosition(uiAreaButton->getX(), uiAreaButton->getBottomY());
    // 0, 0 selects the default place at the right edge, so these offsets can't put the bar exactly
    // at the centre.
    if (scrollBarOffsetX != 0 || scrollBarOffsetY != 0)
        uiScrollBar->setPosition(x + scrollBarOffsetX, y + scrollBarOffsetY);
    else
        uiScrollBar->setPosition(getRightX() - uiScrollBar->getWidth() / 2, y);
}

} // namespace game
