/*
 * Covers the screen with an image whose colour starts at zero in all channels, and fits and
 * centres it again when the screen size changes.
 */
#include "ui/panel/popup/UIAlertBack.h"

#include "ui/panel/UIGlobal.h"

namespace game {

UIAlertBack::UIAlertBack(UICanvas& canvas) : UIWrapImage(canvas) {
    setOpenCloseAnimation(FADE_HALF);
    setColor({0, 0, 0, 0});
    UIAlertBack::CalledChangedScreenSize();
}

void UIAlertBack::CalledChangedScreenSize() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    setSize(screen.getWidthPlus(), screen.getHeightPlus());
    setPosition(screen.getCenterX(), screen.getCenterY());
}

} // namespace game
