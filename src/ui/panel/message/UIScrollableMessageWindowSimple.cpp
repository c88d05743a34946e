/*
 * Shows text in a set of line objects that are filled, cleared and reused. The lines are created
 * on first use or on instantiation, as many as maxLine or the height allows, so the type, size and
 * line limit must be set before. Text fills the lines from the front; when all are full,
 * addTextAndColor clears the first and moves it to the end. Dragging, the scroll bar and the
 * scroll buttons all change scrollOffset, from which the lines are placed.
 */
#include "ui/panel/message/UIScrollableMessageWindowSimple.h"

#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIRepeatButton.h"
#include "ui/panel/menu/UIScrollBar.h"
#include "ui/panel/message/UIScrollableMessageEachLineSimple.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>

namespace game {

void UIScrollableMessageWindowSimple::createObjects() {
    UIScrollableMessageWindowBase::createObjects();
    checkEachLineCreated();
    // createLine adds a line to the window only once the objects exist, so earlier lines are added
    // here.
    for (const auto& line : uiEachLine)
        addOptionalUIAndInstantiate(line);
    // The buttons are added nowhere else, so CHAT_WINDOW must be set before instantiation.
    for (const auto& button : uiScrollButtonAry)
        addOptionalUIAndInstantiate(button);
    setScrollBarSizeAndPos();
}

void UIScrollableMessageWindowSimple::afterInstantiateOrResume(bool instantiate) {
    UIScrollableMessageWindowBase::afterInstantiateOrResume(instantiate);
    if (!instantiate) {
        // Resuming returns to the top, and the drag base is reset with it so that the next drag
        // starts from there.
        scrollOffset = lastDraggingOffset = 0;
        setScrollBarSizeAndPos();
    }
    locateObjects();
}

// Type and appearance

void UIScrollableMessageWindowSimple::setMessageWindowType(MESSAGE_WINDOW_TYPE type) {
    messageWindowType = type;
    if (type == MESSAGE_WINDOW_TYPE::CHAT_WINDOW)
        return initChatWindowType();
    setTextColor(UIPreset::GetNormalTextColor());
    scrollBarOffsetType = SCROLLBAR_OFFSET_TYPE::OUT;
    if (type == MESSAGE_WINDOW_TYPE::DEFAULT)
        return setDefaultBackground();
    if (type == MESSAGE_WINDOW_TYPE::ON_POPUP_WINDOW)
        maxLine = 16;
    uiBackground->setSuspendImmediately();
}

void UIScrollableMessageWindowSimple::initChatWindowType() {
    setTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    uiBackground->setUVPixel(0, 432, 568, 8);
    uiBackground->setSize(568, 16);
    uiScrollBar->setSize(UIGlobal::SCROLLBAR_WIDTH, height);
    setScrollBarType(SCROLLBAR_TYPE::ALWAYS_SHOW);
    scrollBarOffsetType = SCROLLBAR_OFFSET_TYPE::INNER;
    dragAreaForScrollWidth = 0;
    // The order must match the values of UP and DOWN, which locateScrollButton uses as indexes.
    uiScrollButtonAry = {createScrollButton(UP), createScrollButton(DOWN)};
}

std::shared_ptr<UIRepeatButton> UIScrollableMessageWindowSimple::createScrollButton(SCROLL_BUTTON_TYPE type) {
    auto button = std::make_shared<UIRepeatButton>(*uiCanvas);
    button->GetImage().setImage(UIResource::getResource(UIResource::COMMON_2));
    button->GetImage().setUVPixel(464, type == UP ? 48 : 72, 24, 24);
    button->GetImage().setSize(24, 24);
    button->GetCollider().setSize(DRAG_AREA_WIDTH, 0);
    button->SetClickInterval(0.08f);
    button->SetRepeatStartInterval(0.6f);
    button->onClick = [this, type] { onClickScrollButton(type); };
    button->onDoubleClick = [this, type] { onDoubleClickScrollButton(type); };
    return button;
}

void UIScrollableMessageWindowSimple::setTextColor(engine::Color newColor) {
    // Stored for lines that createUITextArray adds later. The anchor and outline aren't stored and
    // reach just the existing lines.
    textColor = newColor;
    for (const auto& line : uiEachLine)
        line->setTextColor(newColor);
}
void UIScrollableMessageWindowSimple::setTextAnchor(POSX anchorX) {
    for (const auto& line : uiEachLine)
        line->setTextAnchor(anchorX);
}
void UIScrollableMessageWindowSimple::setTextOutLine(engine::Color newColor) {
    for (const auto& line : uiEachLine)
        line->setTextOutLine(newColor);
}

// Adding and changing lines

void UIScrollableMessageWindowSimple::checkEachLineCreated() {
    if (uiEachLine.empty())
        createUITextArray();
}

void UIScrollableMessageWindowSimple::createUITextArray() {
    // With -1, a height of 216 gives 216 / 28 = 7 lines. A height below 28 gives none, and
    // checkEachLineCreated tries again at its next call because the list is still empty.
    const auto count = static_cast<std::size_t>(maxLine == -1 ? getViewingLineMax() : maxLine);
    for (; uiEachLine.size() > count; uiEachLine.pop_back())
        uiEachLine.back()->setDestroyImmediately();
    while (uiEachLine.size() < count)
        uiEachLine.push_back(createLine());
    setTextColor(textColor);
}

std::shared_ptr<UIScrollableMessageEachLineSimple> UIScrollableMessageWindowSimple::createLine() {
    auto line = std::make_shared<Line>(*uiCanvas);
    line->messageWindowWidthChanged(width);
    line->setAutoReturn(messageWindowType == MESSAGE_WINDOW_TYPE::ON_POPUP_WINDOW);
    line->setIndependentResumeFlag(true);
    line->setSuspendImmediately();
    if (getObjectCreatedFlag())
        addOptionalUIAndInstantiate(line);
    return line;
}

void UIScrollableMessageWindowSimple::setTextArray(const std::vector<std::string_view>& texts) {
    checkEachLineCreated();
    // A set limit grows to fit the texts: 7 texts raise a limit of 5 to 7. With -1 the number of
    // lines stays, and texts beyond it aren't shown.
    if (uiEachLine.size() < texts.size() && maxLine != -1) {
        maxLine = static_cast<std::int32_t>(texts.size());
        createUITextArray();
    }
    for (std::size_t i = 0; i < uiEachLine.size(); ++i)
        if (i < texts.size())
            uiEachLine[i]->setText(texts[i]);
        else if (uiEachLine[i]->getHasDataFlag())
            uiEachLine[i]->deleteData();
    setScrollBarSizeAndPos();
    locateObjects();
}

// One final line feed is dropped, and other empty lines are kept: "a\n\nb\n" gives "a", "" and
// "b", and "a\n\n" gives "a" and "". An empty text or a single line feed gives no texts, which
// clears all lines.
void UIScrollableMessageWindowSimple::setTextArray(std::string_view text) {
    std::vector<std::string_view> texts;
    if (text.ends_with('\n'))
        text.remove_suffix(1);
    while (!text.empty()) {
        const std::size_t end = text.find('\n');
        texts.push_back(text.substr(0, end));
        if (end == std::string_view::npos)
            break;
        text.remove_prefix(end + 1);
        if (text.empty())
            texts.push_back(text);
    }
    setTextArray(texts);
}

// The window keeps the line; the pointer is for filling it. The layout here runs before the caller
// adds content, so lay out the window again afterwards, as addTextAndColor does. A line that stays
// blank is returned again by the next call.
UIScrollableMessageEachLineSimple* UIScrollableMessageWindowSimple::getBlankEachLine() {
    checkEachLineCreated();
    const auto blank =
        std::find_if(uiEachLine.begin(), uiEachLine.end(), [](const auto& line) { return !line->getHasDataFlag(); });
    if (blank == uiEachLine.end())
        return nullptr;
    setScrollBarSizeAndPos();
    locateObjects();
    return blank->get();
}

void UIScrollableMessageWindowSimple::addTextAndColor(std::string_view text, engine::Color newColor) {
    Line* line = getBlankEachLine();
    if (!line) {
        // Null also results from a window without lines, and recycleOldestLine needs at least one.
        if (uiEachLine.empty())
            return;
        recycleOldestLine();
        line = uiEachLine.back().get();
    }
    line->setTextAndColor(text, newColor);
    checkOffsetAndRelocateObject();
}

void UIScrollableMessageWindowSimple::recycleOldestLine() {
    uiEachLine.front()->deleteData();
    // Lines A, B, C become B, C, A, so the cleared object is the new last line and the others keep
    // their order.
    std::rotate(uiEachLine.begin(), uiEachLine.begin() + 1, uiEachLine.end());
}

void UIScrollableMessageWindowSimple::deleteAllLine() {
    for (const auto& line : uiEachLine) {
        line->deleteData();
        line->setSuspendImmediately();
    }
    setScrollBarSizeAndPos();
    locateObjects();
}

std::int32_t UIScrollableMessageWindowSimple::getNotNullLineNumber() const {
    return static_cast<std::int32_t>(
        std::count_if(uiEachLine.begin(), uiEachLine.end(), [](const auto& line) { return line->getHasDataFlag(); }));
}

std::int32_t UIScrollableMessageWindowSimple::getViewingHeadIndex() const {
    // locateLine resumes blank lines inside the window too, so the data flag is checked as well.
    for (std::size_t i = 0; i < uiEachLine.size(); ++i)
        if (uiEachLine[i]->getHasDataFlag() && !uiEachLine[i]->getSuspendFlag())
            return static_cast<std::int32_t>(i);
    return -1;
}

bool UIScrollableMessageWindowSimple::isResumeLastLine() const {
    const std::int32_t count = getNotNullLineNumber();
    // Relies on the filled lines being together at the front, so that count - 1 is the index of
    // the last one. An empty window counts as showing its end.
    return count == 0 || !getUILine(count - 1).getSuspendFlag();
}

// Scrolling

std::int32_t UIScrollableMessageWindowSimple::calculateContentHeight() const {
    std::int32_t result = 0;
    for (const auto& line : uiEachLine)
        if (line->getHasDataFlag())
            result += line->getHeight();
    return result;
}

void UIScrollableMessageWindowSimple::forceEndScroll() {
    scrollOffset = calculateMinLimit();
    checkOffsetAndRelocateObject();
}

void UIScrollableMessageWindowSimple::calculateOffsetOnChangeWindowSize(std::int32_t nowViewLine,
                                                                        std::int32_t oldViewLine) {
    // Call this after setSize, as the limit depends on the new height. With 9 lines of 28, going
    // from 4 to 7 visible lines moves the offset from -140 to -56, which keeps the last line at
    // the bottom.
    scrollOffset += (nowViewLine - oldViewLine) * ONE_LINE_HEIGHT;
    checkOffsetAndRelocateObject();
}

void UIScrollableMessageWindowSimple::onClickScrollButton(SCROLL_BUTTON_TYPE button) {
    scrollOffset += button == UP ? ONE_LINE_HEIGHT : -ONE_LINE_HEIGHT;
    checkOffsetAndRelocateObject();
}

void UIScrollableMessageWindowSimple::onDoubleClickScrollButton(SCROLL_BUTTON_TYPE button) {
    scrollOffset = button == UP ? 0 : calculateMinLimit();
    checkOffsetAndRelocateObject();
}

void UIScrollableMessageWindowSimple::updateNormal() {
    if (uiAreaButton->getDraggingFlag()) {
        // lastDraggingOffset stays fixed during a drag: from -56, a drag of -30 gives -86, which
        // is then limited to the range.
        scrollOffset = lastDraggingOffset + uiAreaButton->getDragY();
        checkOffsetAndRelocateObject();
    } else if (uiScrollBar->getDraggingFlag()) {
        scrollOffset = lastDraggingOffset = getOffsetOfScrollBar();
        // Places the objects without setting the bar's value, which the player is changing.
        locateObjects();
    } else {
        // Follows other scrolling, such as the buttons, so the next drag starts at the current
        // offset.
        lastDraggingOffset = scrollOffset;
    }
}

// Positions of the lines and controls

void UIScrollableMessageWindowSimple::locateLines() {
    // The shift by 64 puts the lines' right edge at the left side of the strip that holds the
    // scroll buttons.
    const std::int32_t lineX = messageWindowType == MESSAGE_WINDOW_TYPE::CHAT_WINDOW ? x - DRAG_AREA_WIDTH : x;
    std::int32_t top = getTopY() + scrollOffset;
    for (const auto& line : uiEachLine)
        top = locateLine(*line, lineX, top);
}

void UIScrollableMessageWindowSimple::locateScrollers() {
    if (!uiScrollButtonAry.empty())
        locateScrollButton();
    const std::int32_t half = uiScrollBar->getWidth() / 2;
    uiScrollBar->setPosition(getRightX() + (scrollBarOffsetType == SCROLLBAR_OFFSET_TYPE::OUT ? half : -half), y);
}

void UIScrollableMessageWindowSimple::locateScrollButton() {
    for (const SCROLL_BUTTON_TYPE type : {UP, DOWN}) {
        UIRepeatButton& button = *uiScrollButtonAry[type];
        if (getViewingLineMax() < SCROLL_BUTTON_DISP_LINE) {
            button.setSuspendImmediately();
            continue;
        }
        button.resume();
        const std::int32_t side = type == UP ? -1 : 1, buttonX = getRightX() - DRAG_AREA_WIDTH / 2;
        button.GetImage().setPosition(buttonX, y + side * (height / 2 - button.GetImage().getHeight()));
        // Each collider covers half the window: a height of 216 gives 108, centred 54 above or
        // below y.
        button.GetCollider().setPosition(buttonX, y + side * height / 4);
        button.GetCollider().setSize(button.GetCollider().getWidth(), height / 2);
    }
}

void UIScrollableMessageWindowSimple::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    for (const auto& line : uiEachLine)
        line->messageWindowWidthChanged(newWidth);
    UIScrollableMessageWindowBase::setSize(newWidth, newHeight);
}

} // namespace game
