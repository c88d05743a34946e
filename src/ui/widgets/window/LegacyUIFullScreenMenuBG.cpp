/*
 * Fades a square menu background in and out by changing its alpha. The two Start methods only set
 * the state and the time; UpdateAnimation does the work and returns to None at the end. The image
 * stays active while it fades out, and is deactivated once that has finished.
 */
#include "ui/widgets/window/LegacyUIFullScreenMenuBG.h"

#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>

namespace game {

LegacyUIFullScreenMenuBG::LegacyUIFullScreenMenuBG(UICanvas& uiCanvas, const LegacyUICreator& uiCreator,
                                                   std::int32_t slot)
    : _backGroundImage(LegacyUIRawImage::ImageType::Normal, uiCreator) {
    _backGroundImage.SetParent(uiCanvas.getTransform());
    _backGroundImage.SetPart(slot, 0, 0, 512, 512);
    LocateObjects();
}

// Positions the image, which is square, at the upper edge.
void LegacyUIFullScreenMenuBG::LocateObjects() {
    const auto width = static_cast<float>(UIGlobal::uiScreen->getWidth());
    const auto height = static_cast<float>(UIGlobal::uiScreen->getHeight());
    const float size = std::max(width, height);
    _backGroundImage.SetSize(size, size);
    // On a screen of 1280 x 720, the size is 1280 and y is -280, so the upper edge is at -280 +
    // 640 = 360, half the screen height.
    _backGroundImage.SetPosition(0, (height - size) / 2);
}

void LegacyUIFullScreenMenuBG::StartOpenAnimation() {
    _animState = AnimStateId::Open;
    _currentTime = 0;
    _backGroundImage.SetAlphaColor(0);
    SetActive(true);
}

void LegacyUIFullScreenMenuBG::StartCloseAnimation() {
    _animState = AnimStateId::Close;
    _currentTime = 0;
    _backGroundImage.SetAlphaColor(1);
}

void LegacyUIFullScreenMenuBG::UpdateAnimation() {
    if (_animState == AnimStateId::None)
        return;
    const bool opens = _animState == AnimStateId::Open;
    _currentTime += engine::Time::GetDelta();
    // Clamped so that a long frame ends exactly at alpha 1 or 0.
    const float t = std::min(_currentTime / (opens ? 0.2f : 0.15f), 1.f);
    _backGroundImage.SetAlphaColor(opens ? t : 1 - t);
    if (t < 1)
        return;
    _animState = AnimStateId::None;
    if (!opens)
        SetActive(false);
}

} // namespace game
