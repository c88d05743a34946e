/*
 * Draws a panel as a nine-patch image and manages a title that can be switched on and off before
 * or after the panel is created; setPosition() places both.
 */
#include "ui/panel/menu/UIMenuBack.h"

#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

namespace game {

UIMenuBack::UIMenuBack(UICanvas& canvas)
    : UIBase(canvas), bgImage(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)) {}

void UIMenuBack::createObjects() {
    addOptionalUIAndInstantiate(bgImage);
    bgImage->setNinePatchBorder(BLOCK_SIZE, BLOCK_SIZE, BLOCK_SIZE, BLOCK_SIZE);
    bgImage->setSize(width, height);
    if (uiTextTitle)
        addOptionalUIAndInstantiate(uiTextTitle);
}

void UIMenuBack::setEnableTitle(bool enable) {
    if (enable == static_cast<bool>(uiTextTitle))
        return;
    if (!enable) {
        uiTextTitle->setDestroyImmediately();
        uiTextTitle.reset();
        return;
    }
    // A title enabled again is a new object without the former text, so setTitleText() has to
    // follow.
    uiTextTitle = std::make_shared<UIWrapText>(*uiCanvas);
    uiTextTitle->setColor(engine::Color::White());
    if (getObjectCreatedFlag())
        addOptionalUIAndInstantiate(uiTextTitle);
    setPosition(x, y);
}

void UIMenuBack::setTitleText(std::string_view text) {
    if (uiTextTitle)
        uiTextTitle->setText(text);
}

void UIMenuBack::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    bgImage->setPosition(x, y);
    // Puts the upper edge of the title 20 below that of the panel: with y 360, height 400 and a
    // title height of 30, its y is 195. setSize() doesn't do this, so call setPosition() after it.
    if (uiTextTitle)
        uiTextTitle->setPosition(x, y - height / 2 + uiTextTitle->getHeight() / 2 + 20);
}

void UIMenuBack::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIBase::setSize(newWidth, newHeight);
    bgImage->setSize(width, height);
}

void UIMenuBack::setAlphaColor(float alpha) { bgImage->setAlphaColor(alpha); }

} // namespace game
