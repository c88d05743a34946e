#pragma once

#include "ui/widgets/LegacyUIControl.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"

#include <functional>
#include <string>
#include <string_view>

namespace engine {
class Image;
enum class TextAnchor;
} // namespace engine

namespace game {

class CustomText;
class LegacyUIInputView;
class LegacyUIPredictiveTextView;

// A single-line text field with a caret and suggestions. It is an instance of the template UIResource::TEXT_FIELD. The
// attached input view handles typing.
class LegacyUITextField : public LegacyUIControl, public engine::PointerClickHandler {
public:
    LegacyUITextField() = default;
    LegacyUITextField(const LegacyUITextField& other) : LegacyUIControl(other) {} // copies a template

    std::function<void(LegacyUITextField& sender)> editingDidBegin; // called for a tap while the input view is hidden
    std::function<void(LegacyUITextField& sender)> editingChanged;
    std::function<void()> shouldReturn; // called for the return key if there is no uncommitted text

    const std::string& GetText() const { return _text; }
    void SetText(std::string_view text);
    void SetPlaceholderText(std::string_view text);
    void SetFontSize(std::int32_t size);
    void SetPlaceholderFontSize(std::int32_t size);
    void SetAlignment(engine::TextAnchor anchor);
    void SetTextColor(engine::Color color);
    void SetPlaceholderTextColor(engine::Color color);
    void SetInputView(LegacyUIInputView* view); // also sets the view's text field
    LegacyUIInputView* GetInputView() const;

    // Functions for the input view.
    CustomText& GetTextComponent() const; // contains the visible part of the text
    LegacyUIPredictiveTextView& GetPredictiveTextView() const;
    engine::Image& GetConversionBack() const;
    engine::Image& GetUnderline() const;
    engine::Image& GetCaret() const;
    void StartCaretAnimation();

    void OnWake() override;
    void OnUpdate() override { _uiAnimationGroup.Update(); }
    void OnPointerClick(engine::PointerEvent& event) override;

private:
    engine::Ref<CustomText> _textComponent, _placeholder;
    engine::Ref<engine::Image> _conversionBack, _underline, _caret;
    engine::Ref<LegacyUIInputView> _inputView;
    engine::Ref<LegacyUIPredictiveTextView> _predictiveTextView;
    LegacyUIAnimationGroup _uiAnimationGroup;
    std::string _text;
};

} // namespace game
