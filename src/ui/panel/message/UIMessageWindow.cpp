/*
 * Shows text inside a frame, either at once or growing by one letter per update. The whole text is
 * kept in contentStr, and each update passes a longer beginning of it to the text element until
 * all of it is shown. For the layout, setSize fits the frame and text area and then calls
 * setPosition, which places both.
 */
#include "ui/panel/message/UIMessageWindow.h"

#include "core/text/CharCode.h"
#include "engine/text/Utf.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>

namespace game {
namespace {

// Returns the position after the next letter, skipping tags before it.
std::size_t FindNextLetter(const std::string& text, std::size_t position) {
    // Skips several tags in a row: in "<b><i>A", position 0 becomes 6, and the result is 7. A '<'
    // without a closing '>' counts as a letter. At the end of the text, the position stays at its
    // size.
    while (position < text.size() && text[position] == '<') {
        const std::size_t end = text.find('>', position);
        if (end == std::string::npos)
            break;
        position = end + 1;
    }
    if (position < text.size())
        engine::NextCodePoint(text, position);
    return position;
}

} // namespace

UIMessageWindow::UIMessageWindow(UICanvas& canvas, UICanvas::PARTS_TYPE textType)
    : UIBase(canvas),
      uiBackGroundImage(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)),
      uiText(std::make_shared<UIWrapText>(canvas, textType)) {
    uiBackGroundImage->setHideBeforeLoading(true);
    uiText->setAnchor(POSX::LEFT, POSY::TOP);
}

void UIMessageWindow::createObjects() {
    addOptionalUIAndInstantiate(uiBackGroundImage);
    addOptionalUIAndInstantiate(uiText);
}

void UIMessageWindow::setText(std::string_view text) {
    contentStr = text;
    resetDrawCount();
}

void UIMessageWindow::resetDrawCount() {
    drawCount = 0;
    isTyping = true;
    uiText->setText("");
}

void UIMessageWindow::setTextAndShowAll(std::string_view text) {
    contentStr = text;
    // Stops updateNormal from replacing the full text by a shorter beginning.
    isTyping = false;
    uiText->setText(contentStr);
}

void UIMessageWindow::updateNormal() {
    if (!isTyping)
        return;
    // The text is shown before drawCount advances, and the end is checked in between, so that the
    // last letter is shown before typing stops. "AB" appears as "", "A" and "AB" in three updates.
    uiText->setText(std::string_view(contentStr).substr(0, drawCount));
    isTyping = drawCount < contentStr.size();
    drawCount = FindNextLetter(contentStr, drawCount);
}

void UIMessageWindow::setTextColor(engine::Color newColor) { uiText->setColor(newColor); }
void UIMessageWindow::setFontSize(std::int32_t size) { uiText->setFontSize(size); }
void UIMessageWindow::setAutoReturn(bool autoReturn) { uiText->setAutoReturn(autoReturn); }
void UIMessageWindow::setTextMargin(std::int32_t marginX, std::int32_t marginY) { uiText->setMargin(marginX, marginY); }
void UIMessageWindow::setFrameWidthHeight(std::int32_t frameX, std::int32_t frameY) {
    frameWidth = frameX;
    frameHeight = frameY;
    // Applies the new frame to a window that already has a size. Otherwise the next setSize does
    // it.
    if (width > 0)
        setSize(width, height);
}

void UIMessageWindow::resizeBackGroundFitToTextSize() {
    // Estimates the width as half of FONT_BASIC_SIZE per byte of the longest line. It measures the
    // text shown at the moment, which is empty right after setText, so the full text should be
    // shown first.
    const std::int32_t textWidth =
        CharCode::GetStringLongestLineLengthByte(uiText->getText()) * UIGlobal::FONT_BASIC_SIZE / 2;
    setSize(std::max(textWidth + 2 * frameWidth, minWidth),
            std::max(uiText->getTextHeight() + 2 * frameHeight, minHeight));
}

void UIMessageWindow::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    uiBackGroundImage->setPosition(x, y);
    // The text is anchored at its top left corner, so it starts at the window's corner plus the
    // frame. A changed offsetY takes effect here.
    uiText->setPosition(getLeftX() + frameWidth, getTopY() + frameHeight + offsetY);
}

void UIMessageWindow::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIBase::setSize(newWidth, newHeight);
    uiBackGroundImage->setSize(width, height);
    uiText->setAreaSize(width - 2 * frameWidth, height - 2 * frameHeight);
    // The corner used for the text depends on the size, so the position must be applied again.
    setPosition(x, y);
}

} // namespace game
