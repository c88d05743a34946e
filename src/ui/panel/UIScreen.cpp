/*
 * Recomputes the virtual screen and passes the change on. coords comes first, so that canvases and
 * panels that query this screen while being notified get the new size.
 */
#include "ui/panel/UIScreen.h"

#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIManager.h"

namespace game {

void UIScreen::calledChangedScreenSize() {
    coords.calculateVirtualScreenSize(Hardware::IsLandscape(), baseResolutionWidth, baseResolutionHeight);
    UICanvasManager::getInstance().setLandscapeOrPortlait();
    UIGlobal::uiManager->calledChangedScreenSize();
}

void UIScreen::setBaseResolution(std::int32_t w, std::int32_t h) {
    baseResolutionWidth = w;
    baseResolutionHeight = h;
}

std::int32_t UIScreen::getBottomY() const {
    // A portrait height of 1280 with no inset in coords gives 1280 - 0 - 72 = 1208.
    const std::int32_t unused = getLandScapeFlag() ? 0 : NOUSE_BOTTOM_AREA_IN_PORTLAIT_MODE;
    return static_cast<std::int32_t>(static_cast<float>(getHeight()) - coords.getBottomY()) - unused;
}

} // namespace game
