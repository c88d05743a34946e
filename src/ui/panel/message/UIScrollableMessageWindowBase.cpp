/*
 * Keeps a scroll offset, a scroll bar and a list of lines in step. Derived classes supply the
 * content height and the loop over their lines; this code turns them into the offset's range, the
 * bar's range and position, and the place and alpha of a line. After the offset or the content
 * changes, checkOffsetAndRelocateObject limits the offset, updates the bar and then places the
 * objects again. y grows downwards, and offsets run from 0 to a negative limit.
 */
#include "ui/panel/message/UIScrollableMessageWindowBase.h"

#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIScrollBar.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>

namespace game {

UIScrollableMessageWindowBase::UIScrollableMessageWindowBase(UICanvas& canvas)
    : UIControllable(canvas),
      uiBackground(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)),
      uiScrollBar(std::make_shared<UIScrollBar>(canvas)),
      uiAreaButton(std::make_shared<UIWrapButton>(canvas, true)) {
    uiBackground->setIndependentResumeFlag(true);
    uiScrollBar->setSize(UIGlobal::SCROLLBAR_WIDTH, 0);
    uiScrollBar->setIndependentResumeFlag(true);
    uiScrollBar->setSuspendImmediately();
}

void UIScrollableMessageWindowBase::createObjects() {
    addOptionalUIAndInstantiate(uiBackground);
    addOptionalUIAndInstantiate(uiAreaButton);
    addOptionalUIAndInstantiate(uiScrollBar);
}

void UIScrollableMessageWindowBase::setDefaultBackground() {
    uiBackground->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiBackground->setUVPixel(776, 872, 56, 40);
    uiBackground->setNinePatchBorder(24, 24, 24, 24);
    uiBackground->setIndependentResumeFlag(false);
    uiBackground->resume();
}

// A content of 560 and a height of 216 give -344. Content that fits gives 0, so the result is
// never positive, as std::clamp in checkOffsetAndRelocateObject needs.
std::int32_t UIScrollableMessageWindowBase::getLowestOffset() const {
    return -std::max(0, calculateContentHeight() - height);
}

std::int32_t UIScrollableMessageWindowBase::getOffsetOfScrollBar() const {
    return static_cast<std::int32_t>(uiScrollBar->getCurrentValueVirticalFloat() *
                                     static_cast<float>(getLowestOffset()));
}

void UIScrollableMessageWindowBase::checkOffsetAndRelocateObject() {
    scrollOffset = std::clamp(scrollOffset, getLowestOffset(), 0);
    setScrollBarSizeAndPos();
    locateObjects();
}

void UIScrollableMessageWindowBase::setScrollBarSizeAndPos() {
    const std::int32_t content = calculateContentHeight(), visible = std::min(content, height);
    uiScrollBar->setVisibleRange(visible, content);
    // Skipped for an empty list. If all content fits, content - visible is 0, so the position is
    // set to 0 without dividing. Otherwise, content 560, height 216 and offset -172 give 172 / 344
    // = 0.5.
    if (content > 0)
        uiScrollBar->setVirticalPosFloat(
            content == visible ? 0 : static_cast<float>(-scrollOffset) / static_cast<float>(content - visible));
    checkShowScrollBar();
}

void UIScrollableMessageWindowBase::setScrollBarType(SCROLLBAR_TYPE type) {
    scrollBarType = type;
    checkShowScrollBar();
}

void UIScrollableMessageWindowBase::checkShowScrollBar() {
    const bool isNeeded =
        scrollBarType == SCROLLBAR_TYPE::ALWAYS_SHOW ||
        (scrollBarType == SCROLLBAR_TYPE::AUTO_SHOW_AND_HIDE && uiScrollBar->getVirticalLevelMax() >= 2);
    if (isNeeded && !getSuspendedFlagWithOutClosing())
        uiScrollBar->resume();
    else
        uiScrollBar->setSuspendImmediately();
}

void UIScrollableMessageWindowBase::locateObjects() {
    uiBackground->setPosition(x, y);
    uiAreaButton->setPosition(getRightX() - uiAreaButton->getWidth() / 2, y);
    // A suspended window skips this because locateLine would resume its lines.
    if (!getSuspendFlag())
        locateLines();
    locateScrollers();
}

// Hides a line once its centre is outside the window, and otherwise lowers its alpha by the part
// beyond the edge: with a height of 28, 7 beyond gives half the window's alpha and 14 gives 0, so
// the line has faded out before it is suspended. The bottom is returned for hidden lines too,
// which keeps the next lines in place.
std::int32_t UIScrollableMessageWindowBase::locateLine(UIBase& line, std::int32_t lineX, std::int32_t top) const {
    const std::int32_t lineHeight = line.getHeight(), bottom = top + lineHeight;
    line.setPosition(lineX, top + lineHeight / 2);
    if (line.getY() < getTopY() || line.getY() > getBottomY()) {
        line.setSuspendImmediately();
        return bottom;
    }
    line.resume();
    const std::int32_t beyond = std::max({getTopY() - top, bottom - getBottomY(), 0});
    line.setAlphaColor(color.a * (1 - 2 * static_cast<float>(beyond) / static_cast<float>(std::max(lineHeight, 1))));
    return bottom;
}

// Sets the alpha of the window. locateLines then updates the lines, whose alpha is lower near the edges.
void UIScrollableMessageWindowBase::setAlphaColor(float alpha) {
    UIControllable::setAlphaColor(alpha);
    if (getObjectCreatedFlag() && !getSuspendFlag())
        locateLines();
}

void UIScrollableMessageWindowBase::setPosition(std::int32_t newX, std::int32_t newY) {
    UIControllable::setPosition(newX, newY);
    locateObjects();
}

void UIScrollableMessageWindowBase::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIControllable::setSize(newWidth, newHeight);
    uiBackground->setSize(width, height);
    // 0 is a valid width here; only -1 selects the window's width. A new dragAreaForScrollWidth
    // takes effect at the next call.
    uiAreaButton->setSize(dragAreaForScrollWidth == -1 ? width : dragAreaForScrollWidth, height);
    uiScrollBar->setSize(uiScrollBar->getWidth(), height);
    setScrollBarSizeAndPos();
    if (getObjectCreatedFlag())
        locateObjects();
}

} // namespace game
