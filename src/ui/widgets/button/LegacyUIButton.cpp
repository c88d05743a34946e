/*
 * Turns pointer events into button callbacks, and the control's state into a sprite. OnPointerDown
 * marks the button as held and highlighted, Cross changes the highlight as the pointer leaves or
 * comes back, and OnPointerUp reads it to tell a release inside from one outside. NeedLayout
 * chooses the override sprite from the state.
 */
#include "ui/widgets/button/LegacyUIButton.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {

using ControlState = LegacyUIControlState;

void LegacyUIButton::OnWake() {
    // A target that was set before waking is kept.
    if (!_targetImage)
        _targetImage = GetObject().GetComponent<engine::Image>();
    // The title is expected on the first child, so there must be one before SetTargetText looks
    // for it.
    if (!_text && GetTransform().GetChildCount() > 0)
        SetTargetText();
}

void LegacyUIButton::OnCloned(const engine::CloneMap& copies) {
    LegacyUIControl::OnCloned(copies);
    // Exchanges the original's image and text for their copies; otherwise the clone would change
    // the original button.
    _targetImage = copies(_targetImage);
    _text = copies(_text);
}

void LegacyUIButton::SetBackgroundImage(const engine::Sprite& sprite, ControlState state) {
    switch (state) {
        case ControlState::Normal:
            // The normal sprite belongs to the image itself. The others are only stored, and
            // NeedLayout lays them over it.
            _targetImage->SetSprite(sprite);
            UIResource::setGraphicAlphaSplitMaterial(sprite.texture.get(), false, *_targetImage);
            break;
        case ControlState::Highlighted:
            _highlightedSprite = sprite;
            break;
        case ControlState::Disabled:
            _disabledSprite = sprite;
            break;
        case ControlState::Selected:
            _selectedSprite = sprite;
            break;
    }
    // The sprite that was replaced may be the one on show.
    NeedLayout();
}

void LegacyUIButton::NeedLayout() {
    if (!_targetImage)
        return;
    // States are bits that can be combined. Selected and Highlighted together match no case below,
    // but when highlighting is turned off, the Highlighted bit is cleared and the selected sprite
    // is used.
    const int hidden = IsHighlightEnabled() ? 0 : static_cast<int>(ControlState::Highlighted);
    switch (static_cast<ControlState>(static_cast<int>(GetState()) & ~hidden)) {
        case ControlState::Highlighted:
            return _targetImage->SetOverrideSprite(_highlightedSprite);
        case ControlState::Disabled:
            return _targetImage->SetOverrideSprite(_disabledSprite);
        case ControlState::Selected:
            return _targetImage->SetOverrideSprite(_selectedSprite);
        default: // no state or several states
            return _targetImage->SetOverrideSprite({});
    }
}

// This and the functions down to SetTextOffset use the image or the text without a check, so these
// must have been found or set before.
void LegacyUIButton::SetBackgroundColor(engine::Color color) { _targetImage->SetColor(color); }
void LegacyUIButton::SetTitle(std::string_view title) { _text->SetText(title); }
const std::string& LegacyUIButton::GetCurrentTitle() const { return _text->GetText(); }
void LegacyUIButton::SetFontSize(std::int32_t size) { _text->SetFontSize(size); }
std::int32_t LegacyUIButton::GetFontSize() const { return _text->GetFontSize(); }
void LegacyUIButton::SetTextColor(engine::Color color) { _text->SetColor(color); }
void LegacyUIButton::SetTextAlignment(engine::TextAnchor alignment) {
    CustomTextExtension::SetAlignmentAndSide(*_text, alignment);
}
void LegacyUIButton::SetTextOffset(engine::Vector2 offset) { _text->SetPosition(offset.x, offset.y); }

void LegacyUIButton::SetTargetImage(engine::Image& image) { _targetImage = image; }
void LegacyUIButton::SetTargetText(CustomText& text) { _text = text; }
void LegacyUIButton::SetTargetText() { _text = GetTransform().GetChild(0).GetObject().GetComponent<CustomText>(); }

void LegacyUIButton::OnPointerDown(engine::PointerEvent& event) {
    LegacyUIControl::OnPointerDown(event);
    if (!IsEnabled())
        return;
    // Both are set before the callback, so that it already sees the button as held.
    SetPointerSelected(true);
    SetHighlighted(true);
    Call(pointerDown, event);
}

void LegacyUIButton::Cross(bool inside, const PointerCallback& callback, engine::PointerEvent& event) {
    const bool isHeld = IsEnabled() && IsPointerSelected();
    // A held button reports only changes. Entering right after the press calls nothing, because
    // the press has already set the highlight.
    if (isHeld && inside == IsHighlighted())
        return;
    // When the button isn't held, or was disabled meanwhile, this clears the highlight and no
    // callback follows.
    SetHighlighted(isHeld && inside);
    if (isHeld)
        Call(callback, event);
}

void LegacyUIButton::OnDrag(engine::PointerEvent& event) {
    Call(IsHighlighted() ? pointerDragInside : pointerDragOutside, event);
}

void LegacyUIButton::OnPointerUp(engine::PointerEvent& event) {
    // Ignores a release whose press didn't begin here or was dropped by OnDisable.
    if (!IsPointerSelected())
        return;
    // Read before the highlight is cleared below, since it alone tells where the pointer was
    // released.
    const bool inside = IsHighlighted();
    SetPointerSelected(false);
    SetHighlighted(false);
    // Checked last, so that the held state is cleared even if interaction was turned off during
    // the press.
    if (IsUserInteractionEnabled())
        Call(inside ? pointerUpInside : pointerUpOutside, event);
}

void LegacyUIButton::OnDisable() { // a disabled button doesn't receive the release event
    // Without this, the button would still count as held when it is enabled again.
    SetPointerSelected(false);
    SetHighlighted(false);
}

} // namespace game
