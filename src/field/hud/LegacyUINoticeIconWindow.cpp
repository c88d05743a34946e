/*
 * Keeps a row of notice buttons, one per type, and shows those whose flag is set. The value of
 * NoticeIconType is the index of both the button and its flag. UpdateNoticeWindowButtonIcon just
 * records a flag; the buttons and the background follow when UpdateNoticeWindowButtonCount lays
 * them out.
 */
#include "field/hud/LegacyUINoticeIconWindow.h"

#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIResource.h"

#include <algorithm>

namespace game {
namespace {

// In the order of NoticeIconType. A new type needs an entry here, because the layout indexes the
// buttons up to kTypes.
constexpr struct {
    std::int32_t x, y;
} kNoticeIcons[] = {{888, 360}, {0, 984}, {40, 944}, {0, 944}, {928, 360}, {40, 984}, {240, 944}, {360, 944}};

} // namespace

LegacyUINoticeIconWindow::LegacyUINoticeIconWindow(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIAnimationObjectNew(parent, "NoticeIconWindow"),
      _uiBaseImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator) {
    SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    SetAnimationType(AnimationType::Zoom);
    _uiBaseImage.SetParent(GetTransform());
    _uiBaseImage.SetPart(UIResource::COMMON_2, 776, 872, 56, 40);
    _uiBaseImage.SetNinePatchBorder(24, 24, 24, 24);
    _uiBaseImage.SetColor(engine::Color32(11, 11, 11, 255));
    for (const auto& icon : kNoticeIcons) {
        LegacyUIRawImageButton& button = _uiNoticeButtons.emplace_back(uiCreator);
        button.SetParent(GetTransform());
        button.baseImage.SetPart(UIResource::COMMON_2, icon.x, icon.y, 40, 40);
        button.SetSize(IconWidth, IconWidth);
        button.SetColliderSize(40, 40);
        button.SetActive(false);
    }
}

std::int32_t LegacyUINoticeIconWindow::GetShowButtonCount() const {
    return static_cast<std::int32_t>(std::ranges::count(_showButtonFlags, true));
}

void LegacyUINoticeIconWindow::UpdateNoticeWindowButtonCount() {
    const auto count = static_cast<float>(GetShowButtonCount());
    // Without a pending notice, the previous layout stays as it is.
    if (count == 0)
        return;
    // Centres the row on 0: three buttons start at (48 - 144) / 2 = -48 and follow at 0 and 48, on
    // a background 194 wide.
    float x = (IconWidth - IconWidth * count) / 2;
    for (std::size_t i = 0; i < kTypes; ++i) {
        _uiNoticeButtons[i].SetActive(_showButtonFlags[i]);
        if (!_showButtonFlags[i])
            continue;
        _uiNoticeButtons[i].SetPosition(x, 0);
        x += IconWidth;
    }
    _uiBaseImage.SetSize(IconWidth * count + 50, 80);
}

void LegacyUINoticeIconWindow::TotalizedEnableStatedChanged(bool enable) {
    // Includes the hidden buttons, so one that appears later already has the right state.
    for (LegacyUIRawImageButton& button : _uiNoticeButtons)
        button.SetEnableControlAndColor(enable);
}

} // namespace game
