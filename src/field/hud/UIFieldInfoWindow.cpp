/*
 * Provides a small framed text window near the upper left corner of the screen, which fades in or
 * out. createObjects builds the message window that LocateObjects and SetText use, so it must run
 * before them.
 */
#include "field/hud/UIFieldInfoWindow.h"

#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/message/UIMessageWindow.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {

UIFieldInfoWindow::UIFieldInfoWindow(UICanvas& canvas) : UIBase(canvas) {
    setSize(300, 110);
    setOpenCloseAnimation(FADE);
}

void UIFieldInfoWindow::createObjects() {
    _uiMessageWindow = addUI<UIMessageWindow>();
    UIWrapImage& frame = _uiMessageWindow->getBackGroundImage();
    frame.setImage(UIResource::getResource(UIResource::COMMON_2));
    frame.setUVPixel(776, 872, 56, 40);
    frame.setNinePatchBorder(24, 24, 24, 24);
    _uiMessageWindow->setSize(getWidth(), getHeight());
    _uiMessageWindow->setTextColor(engine::Color::Black());
    _uiMessageWindow->setAutoReturn(true);
    LocateObjects();
}

void UIFieldInfoWindow::LocateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // Positions refer to the centre: with a size of 300 x 110 it lies 150 right of the left edge
    // and 183 below the top, which leaves 128 units free above the window.
    setPosition(screen.getLeftX() + getWidth() / 2, screen.getTopY() + getHeight() / 2 + 128);
    _uiMessageWindow->setPosition(getX(), getY());
}

void UIFieldInfoWindow::SetText(std::string_view text) { _uiMessageWindow->setTextAndShowAll(std::string(text)); }

} // namespace game
