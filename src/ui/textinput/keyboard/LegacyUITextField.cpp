/*
 * Holds the text of a field and the widgets that draw it, while an attached input view does the
 * editing. The view reaches the caret, underline, conversion background and suggestions through
 * the getters. SetText updates what is shown but calls no callback, and a tap is only reported
 * through editingDidBegin, which has to do the rest.
 */
#include "ui/textinput/keyboard/LegacyUITextField.h"

#include "engine/canvas/Image.h"
#include "engine/scene/SceneObject.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/textinput/keyboard/LegacyUIPredictiveTextView.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

constexpr float caretBlink = 1.5f; // period in seconds; the caret is visible for two thirds of it

} // namespace

// The indices follow the order of the template's children: three images, two texts, then the
// suggestions. The text setters and the widget getters dereference what is found here, so they
// need OnWake first.
void LegacyUITextField::OnWake() {
    const auto getImage = [this](int child) {
        return GetTransform().GetChild(child).GetObject().GetComponent<engine::Image>();
    };
    const auto getText = [this](int child) {
        return GetTransform().GetChild(child).GetObject().GetComponent<CustomText>();
    };
    _conversionBack = getImage(0);
    _underline = getImage(1);
    _caret = getImage(2);
    _placeholder = getText(3);
    _textComponent = getText(4);
    _predictiveTextView = GetTransform().GetChild(5).GetObject().GetComponent<LegacyUIPredictiveTextView>();
    SetFocusEnabled(false); // the input view must keep the focus
}

void LegacyUITextField::SetText(std::string_view text) {
    _text = text;
    _placeholder->SetActive(_text.empty());
    _textComponent->SetText(_text);
}

void LegacyUITextField::SetPlaceholderText(std::string_view text) { _placeholder->SetText(text); }
void LegacyUITextField::SetFontSize(std::int32_t size) { _textComponent->SetFontSize(size); }
void LegacyUITextField::SetPlaceholderFontSize(std::int32_t size) { _placeholder->SetFontSize(size); }
void LegacyUITextField::SetAlignment(engine::TextAnchor anchor) {
    _textComponent->SetAlignment(anchor);
    _placeholder->SetAlignment(anchor);
}
void LegacyUITextField::SetTextColor(engine::Color color) { _textComponent->SetColor(color); }
void LegacyUITextField::SetPlaceholderTextColor(engine::Color color) { _placeholder->SetColor(color); }

void LegacyUITextField::SetInputView(LegacyUIInputView* view) {
    // The old view is detached first, so that it is no longer tied to this field. Passing null
    // only detaches.
    if (_inputView)
        _inputView->SetTextField(nullptr);
    _inputView = view;
    if (view)
        view->SetTextField(this);
}

LegacyUIInputView* LegacyUITextField::GetInputView() const { return _inputView.Get(); }
CustomText& LegacyUITextField::GetTextComponent() const { return *_textComponent; }
LegacyUIPredictiveTextView& LegacyUITextField::GetPredictiveTextView() const { return *_predictiveTextView; }
engine::Image& LegacyUITextField::GetConversionBack() const { return *_conversionBack; }
engine::Image& LegacyUITextField::GetUnderline() const { return *_underline; }
engine::Image& LegacyUITextField::GetCaret() const { return *_caret; }

void LegacyUITextField::StartCaretAnimation() {
    _uiAnimationGroup.PlayLoop(caretBlink, 0, [this](float t) {
        engine::Color color = _caret->GetColor();
        // With a period of 1.5 seconds, the caret shows for 1 second and is transparent for 0.5.
        // Only alpha changes, so the caret keeps its colour.
        color.a = t < 2 / 3.f ? 1.f : 0.f;
        _caret->SetColor(color);
    });
}

void LegacyUITextField::OnPointerClick(engine::PointerEvent& /*event*/) {
    if (_inputView && !_inputView->IsShow() && editingDidBegin)
        editingDidBegin(*this);
}

} // namespace game
