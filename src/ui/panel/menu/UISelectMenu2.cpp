/*
 * Arranges command buttons in a grid, optionally scrolls them, and reports which one was tapped.
 * Changes of content or appearance go through layOut, which computes the sizes and then calls
 * locateObjects to place everything from x, y and scrollOffset. One touch area covers the whole
 * menu: each update passes its taps to the button below, and its drags to the scrolling. The
 * getResult methods only read the state of the buttons, so the owner has to poll them.
 */
#include "ui/panel/menu/UISelectMenu2.h"

#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIHintMarks.h"
#include "ui/panel/menu/UIScrollBar.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

constexpr std::int32_t scrollMarkHeight = 8;
constexpr std::int32_t tapDistance = 20; // longer movements are drags

} // namespace

// Adds a child element that stays hidden until it is resumed, and returns it.
template <class T>
std::shared_ptr<T> UISelectMenu2::addLater(std::shared_ptr<T> element) {
    element->setIndependentResumeFlag(true);
    element->setSuspendImmediately();
    // Before the menu's objects are created, the element is only prepared, and createObjects adds
    // it later. After that, it has to be instantiated here.
    return getObjectCreatedFlag() ? addOptionalUIAndInstantiate(std::move(element)) : element;
}

UISelectMenu2::UISelectMenu2(UICanvas& canvas)
    : UIControllable(canvas), uiButtonBack(std::make_shared<UIWrapButton>(canvas, true)) {
    uiButtonBack->setColliderPriority(UIWrapButton::BIT_HIGH);
    addLater(uiButtonBack);
    layOut();
}

void UISelectMenu2::createObjects() {
    for (const auto& button : uiMenuButton)
        addOptionalUIAndInstantiate(button);
    // setVisibleRow creates the scroll bar and both marks together, so a bar that isn't null means
    // that the marks exist too. The other methods also rely on this.
    if (uiScrollBar) {
        for (const auto& mark : uiScrollMark)
            addOptionalUIAndInstantiate(mark);
        addOptionalUIAndInstantiate(uiScrollBar);
    }
    addOptionalUIAndInstantiate(uiButtonBack);
}

void UISelectMenu2::afterInstantiateOrResume(bool instantiate) {
    UIControllable::afterInstantiateOrResume(instantiate);
    // locateObjects doesn't touch the commands while the menu is suspended, so changes made in the
    // meantime are applied to them here.
    locateObjects();
}

// Size and appearance

void UISelectMenu2::setVisibleRow(std::int32_t rows) {
    visibleRow = rows;
    if (!uiScrollBar) {
        uiScrollBar = addLater(std::make_shared<UIScrollBar>(*uiCanvas));
        // The directions are used as indices of uiScrollMark, which has two elements, so UP and
        // DOWN must have the values 0 and 1.
        for (const UIIconScrollMark::DIRECTION way : {UIIconScrollMark::UP, UIIconScrollMark::DOWN})
            uiScrollMark[way] = addLater(std::make_shared<UIIconScrollMark>(*uiCanvas, way));
    }
    layOut();
}

void UISelectMenu2::setColumn(std::int32_t columns) {
    // Must be at least 1, because row and column numbers are computed by dividing by it.
    columnMax = columns;
    layOut();
}

void UISelectMenu2::setButtonSize(std::int32_t newWidth, std::int32_t newHeight) {
    buttonWidth = newWidth;
    buttonHeight = newHeight;
    layOut();
}

void UISelectMenu2::setSpaceYButtonAndButton(std::int32_t space) {
    spaceYButtonAndButton = space;
    layOut();
}

void UISelectMenu2::setFixiedSize(std::int32_t newWidth, std::int32_t newHeight) {
    // From now on, layOut keeps this size, however many commands there are.
    fixedSizeFlag = true;
    width = newWidth;
    height = newHeight;
    layOut();
}

void UISelectMenu2::setMenuTextAnchor(UIMenuButton::MENUCOMMAND_TEXT_ANCHOR anchor) {
    menuCommandTextAnchor = anchor;
    for (const auto& button : uiMenuButton)
        button->setTextAnchor(anchor);
    locateObjects();
}

void UISelectMenu2::setScrollBarOffset(std::int32_t offsetX, std::int32_t offsetY) {
    // Makes locateObjects measure the bar's position from the menu's centre. The bar moves when
    // the menu is next laid out or positioned.
    scrollBarOffsetFlag = true;
    scrollBarOffsetX = offsetX;
    scrollBarOffsetY = offsetY;
}

void UISelectMenu2::setScrollBarSize(std::int32_t newWidth, std::int32_t newHeight) {
    scrollBarWidth = newWidth;
    scrollBarHeight = newHeight;
    layOut();
}

// Adding and selecting commands

UIMenuButton& UISelectMenu2::addCommand(std::string_view text, std::int32_t tag) {
    // Creates a button only if no spare one is left. After deleteAllCommand has removed 5
    // commands, the next 5 calls reuse their buttons, and the sixth call creates a new one.
    if (commandMax == static_cast<std::int32_t>(uiMenuButton.size())) {
        uiMenuButton.push_back(addLater(std::make_shared<UIMenuButton>(*uiCanvas)));
        uiMenuButton.back()->getUIButton().setColliderBig(UIWrapButton::BIG);
    }
    UIMenuButton& button = getButton(commandMax++);
    // A reused button may still have the look and state of its former command, so everything that
    // a caller may have changed here is set again.
    button.setDefaultImage();
    button.setBackColor(engine::Color::White());
    button.setEnableControl(true);
    button.setShowSelected(false);
    button.setSize(buttonWidth, buttonHeight);
    button.setTextAnchor(menuCommandTextAnchor);
    button.setText(text);
    button.buttonTag = tag;
    layOut();
    return button;
}

void UISelectMenu2::deleteCommand(std::int32_t i) {
    // i must be less than commandMax. Unlike deleteAllCommand, this destroys the button. Later
    // commands move down by one: after deleting command 1 of 4, the former commands 2 and 3 have
    // the indices 1 and 2, but keep their tags.
    getButton(i).setDestroyImmediately();
    uiMenuButton.erase(uiMenuButton.begin() + i);
    --commandMax;
    layOut();
}

void UISelectMenu2::deleteAllCommand() {
    for (std::int32_t i = 0; i < commandMax; ++i) {
        getButton(i).resetParameter();
        getButton(i).setSuspendImmediately();
    }
    // Must follow the loop, which still needs the old count. The buttons stay in uiMenuButton as
    // spare ones.
    commandMax = scrollOffset = 0;
    firstClickedMarkedIndex = -1;
    inertialDragging.stop();
    layOut();
}

std::int32_t UISelectMenu2::getResult() const {
    // Buttons scrolled out of view are suspended and can't be the result. If several are pushed,
    // the lowest index wins.
    for (std::int32_t i = 0; i < commandMax; ++i)
        if (!getButton(i).getSuspendFlag() && getButton(i).getPushedFlag())
            return i;
    return -1;
}

std::int32_t UISelectMenu2::getResultTag() const {
    const std::int32_t i = getResult();
    return i == -1 ? -1 : getButton(i).buttonTag;
}

std::int32_t UISelectMenu2::getResultSecondClick() const {
    const std::int32_t i = getResult();
    // In the update in which a first tap marks command 2, both getResult and
    // firstClickedMarkedIndex are 2. Only singleClickedIndex, which is then also 2, keeps this
    // from counting as a second tap. A later update resets it to -1, and another tap on command 2
    // returns 2.
    return singleClickedIndex == -1 && i == firstClickedMarkedIndex ? i : -1;
}

void UISelectMenu2::cancelSingleClicked() {
    firstClickedMarkedIndex = -1;
    for (std::int32_t i = 0; i < commandMax; ++i)
        getButton(i).setShowSelected(false);
}

void UISelectMenu2::showSelectedMark(std::int32_t i) {
    // This also forgets the first tap, so with doubleClickToDecideFlag the next tap on any command
    // counts as a first one.
    cancelSingleClicked();
    getButton(i).setShowSelected(true);
}

void UISelectMenu2::showFirstClickMark(std::int32_t i) {
    showSelectedMark(i);
    // Must come after showSelectedMark, which resets firstClickedMarkedIndex.
    firstClickedMarkedIndex = singleClickedIndex = i;
}

void UISelectMenu2::setFirstClickAbsolutely(std::int32_t i) {
    showFirstClickMark(i);
    if (!uiScrollBar)
        return;
    const std::int32_t row = i / columnMax;
    // Scrolls just far enough to show the row. With 5 visible rows, a line height of 60 and row 7,
    // the offset must be from -420 (row 7 at the top) to -180 (row 7 at the bottom), so 0 becomes
    // -180. An offset already in this range stays. visibleRow must be at least 1, or the limits
    // would be reversed.
    scrollOffset = std::clamp(scrollOffset, -row * getOneLineHeight(), (visibleRow - 1 - row) * getOneLineHeight());
    locateObjects();
}

// Handling touches

void UISelectMenu2::updateNormal() {
    // A first tap is reported until the next update only.
    singleClickedIndex = -1;
    // A tap on the command that is already marked isn't marked again, which leaves it to
    // getResultSecondClick.
    if (doubleClickToDecideFlag)
        if (const std::int32_t i = getResult(); i != -1 && i != firstClickedMarkedIndex)
            showFirstClickMark(i);
    forwardTouch();
    if (uiScrollBar)
        updateScrolling();
}

// uiButtonBack is above the commands and receives all touches, so pass them on to the command below.
void UISelectMenu2::forwardTouch() {
    const bool isPushed = uiButtonBack->getPushedFlag();
    if (!isPushed && !uiButtonBack->getPushingFlag())
        return;
    for (std::int32_t i = 0; i < commandMax; ++i) {
        UIMenuButton& button = getButton(i);
        // Buttons out of view are suspended without being moved, so their old positions could
        // still contain the pointer.
        if (button.getSuspendFlag() ||
            !button.checkPointerInButton(uiButtonBack->getPointerX(), uiButtonBack->getPointerY()))
            continue;
        button.setAbsolutelyEnterEffect();
        // Holding only shows the effect. A command is pushed if the touch has moved by at most 20
        // in total; otherwise it was a drag.
        if (isPushed && uiButtonBack->getTotalDraggedDistance() <= tapDistance) {
            button.getUIButton().setPushedFlagAbsolutely();
            inertialDragging.stop();
        }
    }
}

void UISelectMenu2::updateScrolling() {
    uiButtonBack->setEnablePush(true); // so that the player can scroll while the commands are disabled
    const std::int32_t before = scrollOffset, lowest = -getScrollMaxOffset();
    // Dragging the menu has precedence over dragging the scroll bar. The bar's fraction is
    // converted to an offset: with lowest at -300, 0.5 gives -150.
    if (!inertialDragging.update(*uiButtonBack, scrollOffset, lowest) && uiScrollBar->getDraggingFlag())
        scrollOffset =
            static_cast<std::int32_t>(uiScrollBar->getCurrentValueVirticalFloat() * static_cast<float>(lowest));
    if (scrollOffset != before)
        locateObjects();
    uiScrollBar->resumeOrSuspend(lowest < 0);
    uiScrollMark[UIIconScrollMark::UP]->resumeOrSuspend(checkScrollUp());
    uiScrollMark[UIIconScrollMark::DOWN]->resumeOrSuspend(checkScrollDown());
}

// Positions of the commands

std::int32_t UISelectMenu2::getScrollMaxOffset() const {
    // 12 commands in 2 columns make 6 rows. With 4 of them visible and a line height of 60, the
    // menu can scroll by 120.
    return uiScrollBar ? std::max(getRowMax() - visibleRow, 0) * getOneLineHeight() : 0;
}

void UISelectMenu2::setPosition(std::int32_t newX, std::int32_t newY) {
    UIControllable::setPosition(newX, newY);
    locateObjects();
}

void UISelectMenu2::setAnimationOffsetPosition(std::int32_t offsetX, std::int32_t offsetY) {
    UIControllable::setAnimationOffsetPosition(offsetX, offsetY);
    locateObjects();
}

void UISelectMenu2::layOut() {
    // An empty menu is laid out as if it had one row and one column, so its size is never computed
    // from zero rows.
    const std::int32_t rows = std::max(getRowMax(), 1), shownRows = uiScrollBar ? std::min(visibleRow, rows) : rows;
    if (!fixedSizeFlag) {
        // Unused columns take no space: 3 commands with columnMax 5 make a menu 3 columns wide.
        // With a button width of 200 and a space of 4, that is 4 + 3 * 204 = 616.
        const std::int32_t columns = std::clamp(commandMax, 1, columnMax);
        width = spaceYButtonAndButton + columns * (buttonWidth + spaceYButtonAndButton);
        height = shownRows * getOneLineHeight() + (uiScrollBar ? 2 * (scrollMarkHeight + spaceYButtonAndButton) : 0);
    }
    uiButtonBack->setSize(width, height);
    if (uiScrollBar) {
        uiScrollBar->setVisibleRange(shownRows, rows);
        if (scrollBarHeight != 0)
            uiScrollBar->setSize(scrollBarWidth, scrollBarHeight);
        else
            uiScrollBar->setSize(UIGlobal::SCROLLBAR_WIDTH, height);
    }
    // Must come last, because the positions are derived from the sizes set above.
    locateObjects();
}

void UISelectMenu2::locateObjects() {
    const std::int32_t middleX = x + animationOffsetX, middleY = y + animationOffsetY;
    std::int32_t top = middleY - height / 2 + spaceYButtonAndButton;
    uiButtonBack->setPosition(middleX, middleY);
    if (uiScrollBar) {
        const std::int32_t lowest = -getScrollMaxOffset();
        // Deleting commands or changing the layout can shorten the scroll range, so the old offset
        // may be outside it.
        scrollOffset = std::clamp(scrollOffset, lowest, 0);
        // Must precede the bar's setPosition, which places the thumb by this fraction. Without
        // anything to scroll, the division would be 0 by 0.
        uiScrollBar->setVirticalPosFloat(lowest == 0 ? 0
                                                     : static_cast<float>(scrollOffset) / static_cast<float>(lowest));
        if (scrollBarOffsetFlag)
            uiScrollBar->setPosition(middleX + scrollBarOffsetX, middleY + scrollBarOffsetY);
        else
            uiScrollBar->setPosition(middleX + width / 2 + uiScrollBar->getWidth() / 2, middleY);
        uiScrollMark[UIIconScrollMark::UP]->setPosition(middleX, top + scrollMarkHeight / 2);
        // The rows begin below the upper mark, so top is moved before the lower mark and the
        // commands are placed.
        top += scrollMarkHeight + spaceYButtonAndButton;
        uiScrollMark[UIIconScrollMark::DOWN]->setPosition(middleX,
                                                          top + visibleRow * getOneLineHeight() + scrollMarkHeight / 2);
    }
    // The lines below resume buttons, which must not appear while the menu itself is suspended.
    if (getSuspendedFlagWithOutClosing())
        return;
    uiButtonBack->resumeOrSuspend(commandMax > 0);
    locateCommands(middleX - width / 2 + spaceYButtonAndButton, top);
}

// Positions the commands. They fade out within a few pixels above and below the visible rows.
void UISelectMenu2::locateCommands(std::int32_t left, std::int32_t top) {
    constexpr std::int32_t fadeDistance = 10;
    const std::int32_t line = getOneLineHeight(), margin = spaceYButtonAndButton / 2;
    for (std::int32_t i = 0; i < commandMax; ++i) {
        UIMenuButton& button = getButton(i);
        // With 2 columns, command 5 is in row 2 and column 1. Rows scrolled past the top have a
        // negative rowTop.
        const std::int32_t rowTop = scrollOffset + i / columnMax * line;
        // The distance by which the row is outside the visible area, beyond a margin of half the
        // space. With a space of 4 and an offset of -7, row 0 is 7 - 2 = 5 beyond and gets an
        // alpha of 0.5. At -12 it is 10 beyond and gets suspended.
        const std::int32_t beyond =
            uiScrollBar ? std::max({-margin - rowTop, rowTop - (visibleRow - 1) * line - margin, 0}) : 0;
        if (beyond >= fadeDistance) {
            button.setSuspendImmediately();
            continue;
        }
        button.setPositionLeftTop(left + i % columnMax * (buttonWidth + spaceYButtonAndButton), top + rowTop);
        button.resume();
        const float alpha = 1 - static_cast<float>(beyond) / fadeDistance;
        if (alpha != button.getAlphaColor())
            button.setAlphaColor(alpha);
    }
}

} // namespace game
