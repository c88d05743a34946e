/*
 * Runs the open and close slides of a button with a badge. The two Start...Animation methods set
 * the state, and Update advances it: Open leads to Loop, where the badge blinks, and Close leads
 * to None with the icon hidden. Slide derives a position from _rootPosition without changing it,
 * and the subclass's Locate places the button and the badge there. The constructor places nothing,
 * so a root position has to be set afterwards.
 */
#include "field/hud/LegacyUISlidingIcon.h"

#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>

namespace game {

LegacyUISlidingIcon::LegacyUISlidingIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : _uiButton(uiCreator), _uiBadge(parent, uiCreator) {
    _uiButton.SetParent(parent);
    _uiButton.GetTransform().SetSiblingIndex(0); // below the badge
    _uiButton.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _uiBadge.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Top);
    _uiBadge.SetActive(false);
}

void LegacyUISlidingIcon::Destroy() {
    _uiBadge.Destroy();
    _uiButton.Destroy();
}

void LegacyUISlidingIcon::SetRootPosition(engine::Vector2 position) {
    _rootPosition = position;
    Locate(_rootPosition);
}

void LegacyUISlidingIcon::SetBadge(std::int32_t count, const FieldMessageResource& message) {
    // Stored even while the icon is hidden, because SetActive uses it to decide whether the badge
    // returns.
    _count = count;
    _uiBadge.SetActive(count != 0 && IsActive());
    _uiBadge.SetText(LegacyUIBadgeNumber::GetCountText(count, message));
}

void LegacyUISlidingIcon::SetActive(bool active) {
    _uiButton.SetActive(active);
    _uiBadge.SetActive(active && _count != 0);
}

void LegacyUISlidingIcon::SetEnableControl(bool enabled) {
    _uiButton.SetEnableControlReserve(enabled);
    SetEnabledColor(enabled);
}

void LegacyUISlidingIcon::TotalizedEnableStatedChanged(bool enabled) {
    _uiButton.SetEnableControl(enabled);
    // The colour follows the state that the button reports afterwards, not the argument.
    SetEnabledColor(_uiButton.GetEnableControl());
}

void LegacyUISlidingIcon::SetEnabledColor(bool enabled) {
    _uiButton.SetEnableControlColor(enabled);
    _uiBadge.SetColor(enabled ? engine::Color::White() : UIGlobal::DISABLED_COLOR);
}

void LegacyUISlidingIcon::StartOpenAnimation() {
    // OnSliding comes first since an override may change the root position, and Start has to
    // precede Slide, which picks its curve by _animState. Activating last keeps a hidden icon from
    // appearing at its resting place.
    OnSliding();
    Start(AnimStateId::Open);
    Slide(0);
    SetActive(true);
}

void LegacyUISlidingIcon::StartCloseAnimation() {
    OnSliding();
    Start(AnimStateId::Close);
    Slide(1);
}

void LegacyUISlidingIcon::Start(AnimStateId state) {
    _animState = state;
    _currentTime = 0;
}

void LegacyUISlidingIcon::Update() {
    _currentTime += engine::Time::GetDelta();
    switch (_animState) {
        case AnimStateId::None:
            break;
        case AnimStateId::Open:
            Slide(std::min(_currentTime / OpenAnimDuration, 1.f));
            if (_currentTime >= OpenAnimDuration) {
                Start(AnimStateId::Loop);
                OnOpened();
            }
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

// Here shown goes from 0 (hidden) to 1 (in place), and out is the fraction of the button's width
// by which it is moved left. At shown = 0.5, out is 0.25 while opening and 0.75 while closing.
void LegacyUISlidingIcon::Slide(float shown) {
    // Both directions ease out: fast at first, slow at the end.
    const float out =
        _animState == AnimStateId::Open ? 1 - EaseHelper::QuadEaseOut(shown) : EaseHelper::QuadEaseOut(1 - shown);
    Locate(_rootPosition - engine::Vector2{_uiButton.GetSize().x * out, 0});
    _uiBadge.SetAlphaColor(shown);
}

} // namespace game
