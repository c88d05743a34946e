#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIBadgeNumber.h"

#include <cstdint>
#include <string_view>

namespace game {

// A small icon button with a blinking badge. The badge is initially hidden.
class UIFieldBadgeIcon {
public:
    UIFieldBadgeIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void Destroy() { _uiIconButton.Destroy(); } // without an animation
    void SetUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    void SetPosition(float x, float y) { _uiIconButton.SetPosition(x, y); }
    void SetBadgeText(std::string_view text) { _uiBadge.SetText(text); }
    void SetActiveBadge(bool active) { _uiBadge.SetActive(active); }
    bool IsActiveBadge() const { return _uiBadge.IsActive(); }
    bool GetPushedFlag() const { return _uiIconButton.GetPushedFlag(); }
    void UpdateAnimation() { _uiBadge.Blink(); } // once a frame while the badge is shown

private:
    LegacyUIRawImageButton _uiIconButton;
    LegacyUIBadgeNumber _uiBadge;
};

} // namespace game
