/*
 * Joins a background image and a text into one element that moves as a unit. Both parts exist from
 * the constructor on, and createObjects adds them to the element.
 */
#include "ui/textinput/dictionary/UITextAndBG.h"

#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

namespace game {

// Static, so that UILegacyTextFieldAndBG can use the same background without creating a text.
std::shared_ptr<UIWrapImage> UITextAndBG::CreateBG(UICanvas& canvas) {
    const auto image = std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH);
    image->setImage(UIResource::getResource(UIResource::COMMON_2));
    image->setUVPixel(432, 960, 24, 64);
    // Borders of 8 pixels leave the middle 8 of the 24 to be stretched, so the ends keep their
    // shape at any width.
    image->setNinePatchBorder(8, 0, 8, 0);
    return image;
}

UITextAndBG::UITextAndBG(UICanvas& canvas)
    : UIBase(canvas), uiBG(CreateBG(canvas)), uiText(std::make_shared<UIWrapText>(canvas)) {
    uiText->setColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
}

void UITextAndBG::createObjects() {
    addOptionalUIAndInstantiate(uiBG);
    addOptionalUIAndInstantiate(uiText);
}

void UITextAndBG::SetText(std::string_view text) { uiText->setText(text); }
void UITextAndBG::SetBGColor(engine::Color newColor) { uiBG->setColor(newColor); }

void UITextAndBG::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    uiBG->setPosition(x, y);
    uiText->setPosition(x, y);
}

void UITextAndBG::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIBase::setSize(newWidth, newHeight);
    uiBG->setSize(width, height);
}

} // namespace game
