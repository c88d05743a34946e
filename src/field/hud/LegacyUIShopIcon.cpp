#include "field/hud/LegacyUIShopIcon.h"

#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"

#include <algorithm>

namespace game {

LegacyUIShopIcon::LegacyUIShopIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _uiButton(uiCreator), _uiBadge(parent, uiCreator) {
    _uiButton.SetParent(parent);
    _uiButton.GetTransform().SetSiblingIndex(0); // below the badge
    _uiButton.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _uiButton.baseImage.SetPart(UIResource::COMMON_LOCALIZE_2, 904, 880, 120, 120);
    _uiButton.baseImage.SetNinePatchBorder(8, 0, 112, 0);
    _uiButton.SetColliderSize(Width, Height);
    _uiBadge.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _uiBadge.SetActive(false);
    SetOffset(0);
}

void LegacyUIShopIcon::Destroy() {
    _uiBadge.Destroy();
    _uiButton.Destroy();
}

void LegacyUIShopIcon::SetOffset(float left) {
    _uiButton.SetSize(left + Width, Height);
    _uiButton.SetColliderOffSet({left / 2, 0});
}

void LegacyUIShopIcon::SetPosition(float x, float y) {
    _rootPosition = {x, y};
    Locate(_rootPosition);
}

void LegacyUIShopIcon::Locate(engine::Vector2 position) {
    const float left = GetSize().x - Width;
    const engine::Vector2 badge = _uiBadge.GetSize();
    _uiButton.SetPosition(position.x - left, -position.y);
    _uiBadge.SetPosition(position.x + (Width - badge.x - left) / 2 - 12, -(position.y + badge.y / 2 - 38));
}

void LegacyUIShopIcon::SetFreeGachaCount(std::int32_t count, const FieldMessageResource& message) {
    freeGachaNum = count;
    _uiBadge.SetActive(count != 0 && IsActive());
    _uiBadge.SetText(LegacyUIBadgeNumber::GetCountText(count, message));
}

void LegacyUIShopIcon::SetActive(bool active) {
    _uiButton.SetActive(active);
    _uiBadge.SetActive(active && freeGachaNum != 0);
}

void LegacyUIShopIcon::SetEnableControl(bool enabled) {
    _uiButton.SetEnableControlReserve(enabled);
    SetEnabledColor(enabled);
}

void LegacyUIShopIcon::TotalizedEnableStatedChanged(bool enabled) {
    _uiButton.SetEnableControl(enabled);
    SetEnabledColor(_uiButton.GetEnableControl());
}

void LegacyUIShopIcon::SetEnabledColor(bool enabled) {
    _uiButton.SetEnableControlColor(enabled);
    _uiBadge.SetColor(enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
}

void LegacyUIShopIcon::StartOpenAnimation() {
    Start(AnimStateId::Open);
    Slide(0);
    SetActive(true);
}

void LegacyUIShopIcon::StartCloseAnimation() {
    Start(AnimStateId::Close);
    Slide(1);
}

void LegacyUIShopIcon::Start(AnimStateId state) {
    _animState = state;
    _currentTime = 0;
}

void LegacyUIShopIcon::Update() {
    _currentTime += engine::Time::GetDelta();
    switch (_animState) {
        case AnimStateId::None:
            break;
        case AnimStateId::Open:
            Slide(std::min(_currentTime / OpenAnimDuration, 1.f));
            if (_currentTime >= OpenAnimDuration)
                Start(AnimStateId::Loop);
            break;
        case AnimStateId::Close:
            Slide(1 - std::min(_currentTime / CloseAnimDuration, 1.f));
            if (_currentTime >= CloseAnimDuration) {
                SetActive(false);
                Start(AnimStateId::None);
            }
            break;
        case AnimStateId::Loop:
            _uiBadge.Blink();
            break;
    }
}

void LegacyUIShopIcon::Slide(float shown) {
    // Both ways begin fast and end slowly.
    const float out =
        _animState == AnimStateId::Open ? 1 - EaseHelper::QuadEaseOut(shown) : EaseHelper::QuadEaseOut(1 - shown);
    Locate(_rootPosition - engine::Vector2{GetSize().x * out, 0});
    _uiBadge.SetAlphaColor(shown);
}

} // namespace game
