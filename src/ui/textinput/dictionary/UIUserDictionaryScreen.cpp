/*
 * Draws the background of a dictionary screen and gives derived screens the centre of the area to
 * the right of the strip. LocateObjects moves the derived screen's widgets, so they must exist
 * before CalledChangedScreenSize runs.
 */
#include "ui/textinput/dictionary/UIUserDictionaryScreen.h"

#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {

UIUserDictionaryScreen::UIUserDictionaryScreen(UICanvas& canvas)
    : UIBase(canvas), uiBG(std::make_shared<UIWrapImage>(canvas)) {
    uiBG->setImage(UIResource::getResource(UIResource::MENU_005_BG));
}

void UIUserDictionaryScreen::createObjects() { addOptionalUIAndInstantiate(uiBG); }

void UIUserDictionaryScreen::CalledChangedScreenSize() {
    constexpr std::int32_t strip = 160;
    uiBG->setFullScreen();
    // At a width of 1280 this gives 720, the middle of the range from 160 to 1280.
    LocateObjects((UIGlobal::uiScreen->getWidth() - strip) / 2 + strip, UIGlobal::uiScreen->getCenterY());
}

std::shared_ptr<UIMenuButton> UIUserDictionaryScreen::CreateButton(std::string_view text, std::int32_t pushedSEId) {
    const auto button = std::make_shared<UIMenuButton>(getCanvasManager());
    button->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_AND_TEXT);
    button->setBGType(UIMenuButton::KEYBOARD_WHITE_BASE);
    button->getBackImage().setNinePatchBorder(8, 0, 8, 0);
    button->setText(text);
    button->setPushedSEId(pushedSEId);
    button->setSize(200, 70);
    // The button still has no position; LocateObjects must set it.
    return addOptionalUIAndInstantiate(button);
}

} // namespace game
