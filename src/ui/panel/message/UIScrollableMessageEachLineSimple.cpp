/*
 * Lays out one line that holds a text, an image or both, and derives the line's height from them.
 * The content setters fill a child and mark it as shown; show then resumes it if the line itself
 * is active and recalculates the height. Changes of size or position end in locateObjects, which
 * puts the children back at the line's edges. deleteData returns the line to its blank state so
 * that it can be filled again.
 */
#include "ui/panel/message/UIScrollableMessageEachLineSimple.h"

#include "ui/panel/message/UIScrollableMessageWindowSimple.h"
#include "ui/panel/wrap/UIImageData.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>

namespace game {

UIScrollableMessageEachLineSimple::UIScrollableMessageEachLineSimple(UICanvas& canvas)
    : UIBase(canvas), uiText(std::make_shared<UIWrapText>(canvas)), uiImage(std::make_shared<UIWrapImage>(canvas)) {
    uiText->setAnchor(POSX::LEFT, POSY::CENTER);
    // The list needs one element type, so both pointers are converted to the base class. The
    // children start suspended; show or afterInstantiateOrResume resumes the one that has content.
    for (const std::shared_ptr<UIBase>& child : {std::shared_ptr<UIBase>(uiText), std::shared_ptr<UIBase>(uiImage)}) {
        child->setIndependentResumeFlag(true);
        child->setSuspendImmediately();
    }
    setSize(0, UIScrollableMessageWindowSimple::ONE_LINE_HEIGHT);
}

void UIScrollableMessageEachLineSimple::createObjects() {
    addOptionalUIAndInstantiate(uiText);
    addOptionalUIAndInstantiate(uiImage);
}

void UIScrollableMessageEachLineSimple::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    if (instantiate)
        calculateHeight(); // the height is only known after instantiation
    if (showTextFlag)
        uiText->resume();
    if (showImageFlag)
        uiImage->resume();
}

// `shown` is the flag of the child and must be set before calculateHeight, which reads it. On a
// suspended line the child isn't resumed here; afterInstantiateOrResume does it later from the
// same flag.
void UIScrollableMessageEachLineSimple::show(UIBase& child, bool& shown) {
    shown = hasDataFlag = true;
    if (!getSuspendFlag())
        child.resume();
    calculateHeight();
}

void UIScrollableMessageEachLineSimple::setText(std::string_view text) {
    uiText->setText(text);
    show(*uiText, showTextFlag);
}

void UIScrollableMessageEachLineSimple::setTextAndColor(std::string_view text, engine::Color newColor) {
    setText(text);
    setTextColor(newColor);
}

void UIScrollableMessageEachLineSimple::setImage(const std::shared_ptr<const engine::Asset>& texture) {
    uiImage->setImage(texture);
    show(*uiImage, showImageFlag);
}

void UIScrollableMessageEachLineSimple::setImage(const UIImageData& data) {
    setImage(data.textureObject);
    if (data.isUsingUV())
        setImageUVPixel(data.uvX, data.uvY, data.uvWidth, data.uvHeight);
    // Sets the size last, so that the final height is calculated from the size in `data`.
    setImageSize(data.getWidth(), data.getHeight());
}

void UIScrollableMessageEachLineSimple::setImageUVPixel(std::int32_t newX, std::int32_t newY, std::int32_t newWidth,
                                                        std::int32_t newHeight) {
    uiImage->setUVPixel(newX, newY, newWidth, newHeight);
}

void UIScrollableMessageEachLineSimple::setImageSize(std::int32_t newWidth, std::int32_t newHeight) {
    uiImage->setSize(newWidth, newHeight);
    calculateHeight();
}

void UIScrollableMessageEachLineSimple::deleteData() {
    uiText->setText("");
    uiImage->setImage(nullptr);
    showTextFlag = showImageFlag = hasDataFlag = false;
    uiText->setSuspendImmediately();
    uiImage->setSuspendImmediately();
    // Sets the height directly because calculateHeight starts from the current height and would
    // leave a tall line tall once both flags are false.
    setSize(width, UIScrollableMessageWindowSimple::ONE_LINE_HEIGHT);
}

void UIScrollableMessageEachLineSimple::setTextAnchor(POSX anchorX) {
    uiText->setAnchor(anchorX, uiText->getAnchorY());
    locateObjects();
}
void UIScrollableMessageEachLineSimple::setTextColor(engine::Color newColor) { uiText->setColor(newColor); }
void UIScrollableMessageEachLineSimple::setTextOutLine(engine::Color newColor) {
    uiText->setOutLine(true);
    uiText->setOutLineColor(newColor);
}
void UIScrollableMessageEachLineSimple::setAutoReturn(bool autoReturn) { uiText->setAutoReturn(autoReturn); }
const std::string& UIScrollableMessageEachLineSimple::getText() const { return uiText->getText(); }

// Text needs at least one line height, or its own height plus 4: 20 becomes 28, and 60 becomes 64.
// An image can only raise the result, so 60 with an image of 80 gives 80. Without text the current
// height is the starting value, so a line with just an image doesn't shrink.
void UIScrollableMessageEachLineSimple::calculateHeight() {
    constexpr std::int32_t oneLine = UIScrollableMessageWindowSimple::ONE_LINE_HEIGHT;
    std::int32_t needed = height;
    if (showTextFlag)
        needed = uiText->getTextHeight() < oneLine ? oneLine : uiText->getTextHeight() + 4;
    if (showImageFlag)
        needed = std::max(needed, uiImage->getHeight());
    setSize(width, needed);
}

void UIScrollableMessageEachLineSimple::locateObjects() {
    uiText->setPosition(uiText->getAnchorX() == POSX::RIGHT ? getRightX() : getLeftX(), y);
    // The position is the centre, so subtracting half the width keeps the image's right edge on
    // the line's right edge.
    uiImage->setPosition(getRightX() - uiImage->getWidth() / 2, y);
}

void UIScrollableMessageEachLineSimple::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    locateObjects();
}

void UIScrollableMessageEachLineSimple::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIBase::setSize(newWidth, newHeight);
    uiText->setAreaSize(width, height);
    locateObjects();
}

} // namespace game
