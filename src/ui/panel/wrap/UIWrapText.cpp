/*
 * Shows a text through a canvas part and lets callers configure it before that part exists. The
 * setters store their value first and then ask noteChange whether to forward it now or leave it to
 * createObjects. Shadow, alignment, margin and the name callback aren't stored, so they need an
 * existing part.
 */
#include "ui/panel/wrap/UIWrapText.h"

#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"

namespace game {

UIWrapText::UIWrapText(UICanvas& canvas, UICanvas::PARTS_TYPE type)
    : UIBase(canvas), fontSize(UIGlobal::FONT_BASIC_SIZE), partsType(type) {
    // The height follows the font size, here and in setFontSize.
    height = fontSize;
}

void UIWrapText::createObjects() {
    objText = addParts<ICanvasPartsText>(partsType);
    // If no setter was called, the part keeps its own settings. A single call is enough to send
    // the position, text, colour and outline below, including those the caller never touched.
    if (!parameterChangedFlag)
        return;
    parameterChangedFlag = false;
    if (fontSize != UIGlobal::FONT_BASIC_SIZE)
        objText->setFontSize(fontSize);
    if (anchorPosX != defaultAnchorX || anchorPosY != defaultAnchorY)
        objText->setAnchor(anchorPosX, anchorPosY);
    objText->setPosition(x, y);
    objText->setText(text);
    objText->setColor(color);
    objText->setOutLine(outLineFlag);
    objText->setOutLineColor(outLineColor);
    if (areaSettedFlag)
        objText->setAreaSize(areaWidth, areaHeight);
    // Sent only if wrapping was requested; otherwise the part keeps the mode it was created with.
    if (autoReturnFlag)
        objText->setHorizonalWrapMode(engine::HorizontalWrap::Wrap);
}

bool UIWrapText::noteChange() {
    // Call this after storing the new value, because createObjects reads the fields. The flag is
    // set only while there is no part, as later changes go straight to it.
    if (!objText)
        parameterChangedFlag = true;
    return static_cast<bool>(objText);
}

void UIWrapText::setText(std::string_view newText) {
    text = newText;
    if (noteChange())
        objText->setText(text);
}

void UIWrapText::setFontSize(std::int32_t size) {
    fontSize = size;
    // Keeps the width and makes the font size the new height of the element.
    UIBase::setSize(width, size);
    if (noteChange())
        objText->setFontSize(size);
}

void UIWrapText::setAnchor(POSX posX, POSY posY) {
    UIBase::setAnchor(posX, posY);
    if (noteChange())
        objText->setAnchor(posX, posY);
}

void UIWrapText::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    if (noteChange())
        objText->setPosition(x, y);
}

void UIWrapText::setColor(engine::Color newColor) {
    color = newColor;
    if (noteChange())
        objText->setColor(color);
}

void UIWrapText::setOutLine(bool enabled) {
    outLineFlag = enabled;
    if (noteChange())
        objText->setOutLine(enabled);
}

void UIWrapText::setOutLineColor(engine::Color newColor) {
    outLineColor = newColor;
    if (noteChange())
        objText->setOutLineColor(newColor);
}

void UIWrapText::setAreaSize(std::int32_t newWidth, std::int32_t newHeight) {
    areaWidth = newWidth;
    areaHeight = newHeight;
    // Marks the area as set, so that createObjects doesn't send 0 x 0 to the part when nobody
    // chose an area.
    areaSettedFlag = true;
    if (noteChange())
        objText->setAreaSize(areaWidth, areaHeight);
}

void UIWrapText::setAutoReturn(bool autoReturn) {
    autoReturnFlag = autoReturn;
    if (noteChange())
        objText->setHorizonalWrapMode(autoReturn ? engine::HorizontalWrap::Wrap : engine::HorizontalWrap::Overflow);
}

void UIWrapText::setShadow(bool enabled) {
    if (objText)
        objText->setShadow(enabled);
}
void UIWrapText::setShadowColor(engine::Color newColor) {
    if (objText)
        objText->setShadowColor(newColor);
}
void UIWrapText::setShadowOffset(engine::Vector2 offset) {
    if (objText)
        objText->setShadowOffset(offset);
}
void UIWrapText::setAlignment(engine::TextAnchor alignment) {
    if (objText)
        objText->setAlignment(alignment);
}
void UIWrapText::setMargin(std::int32_t marginX, std::int32_t marginY) {
    if (objText)
        objText->setMargin(marginX, marginY);
}
void UIWrapText::setNpcPcNameCallback(NpcPcNameCallback callback) {
    if (objText)
        objText->setNpcPcNameCallback(std::move(callback));
}

std::int32_t UIWrapText::getTextWidth() const {
    // The cast drops the fraction, so a width of 41.8 is returned as 41.
    return objText ? static_cast<std::int32_t>(objText->getTextWidth()) : 0;
}
std::int32_t UIWrapText::getTextHeight() const {
    return objText ? static_cast<std::int32_t>(objText->getTextHeight()) : 0;
}

std::int32_t UIWrapText::countReturn() const {
    std::int32_t count = 1;
    // Starts at 1 and adds one per line break found, but the search resumes two characters later,
    // skipping the one right after the break. Two breaks in a row thus count once: "a\n\nb" gives
    // 2, as does "a\nb". An empty text gives 1. A start beyond the end is fine, as find then
    // returns npos.
    for (std::size_t at = text.find('\n'); at != std::string::npos && at < text.size(); at = text.find('\n', at + 2))
        ++count;
    return count;
}

} // namespace game
