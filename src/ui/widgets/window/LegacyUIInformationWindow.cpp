/*
 * Wraps an information frame in an animated object, anchored to the upper right corner and
 * inactive at first. The constructor doesn't position it, so the owner has to call LocateObject
 * before showing it.
 */
#include "ui/widgets/window/LegacyUIInformationWindow.h"

#include "engine/canvas/RectTransform.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"

namespace game {

LegacyUIInformationWindow::LegacyUIInformationWindow(UICanvas& uiCanvas, std::string_view name, float bottomHeight,
                                                     const LegacyUICreator& uiCreator)
    : LegacyUIAnimationObjectNew(uiCanvas.getTransform(), name), frame(GetTransform(), bottomHeight, uiCreator) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    SetAnimationType(AnimationType::SlideInFromRight);
    SetSize(Width, Height);
    SetActive(false);
}

void LegacyUIInformationWindow::LocateObject() {
    constexpr float margin = 80; // distance from the lower (landscape mode) or upper edge (portrait mode)
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // y is measured from the upper edge. In landscape mode with a height of 720, it is 280 + 80 -
    // 720 = -360, so the panel ends at -640, 80 above the lower edge.
    const float y =
        Hardware::IsLandscape() ? Height / 2 + margin - static_cast<float>(coords.getHeight()) : -Height / 2 - margin;
    SetPosition(-coords.getRightX() - Width / 2, y - coords.getTopY());
}

void LegacyUIInformationWindow::PutOnGround(const LegacyUIRawImage& picture) {
    // Index 0 is the frame's background, which is created first.
    picture.GetRectTransform().SetSiblingIndex(1);
}

} // namespace game
