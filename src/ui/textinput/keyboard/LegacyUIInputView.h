#pragma once

#include "platform/input/PressListener.h"
#include "ui/textinput/keyboard/LegacyUIKeyboardTypes.h"
#include "ui/widgets/LegacyUIControl.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class LegacyUIInputViewButton;
class LegacyUIKeyboard;
class LegacyUITextField;

// The on-screen keyboard of the client. It is an instance of the template UIResource::KEYBOARD on a canvas, and enters
// text into a text field:
//
//     view.SetTextField(&field);
//     view.SetMaxLength(20);
//     field.shouldReturn = [this] { Send(_view->GetInputText()); };
//     ...
//     view.Show();
//
// The text has three layers: committed text (Input), a reading that is still being typed (Edit), and its conversion to
// kanji (Conversion). The classes derived from LegacyUIKeyboard share the key widgets of the view. The selected one
// arranges the keys and handles their presses. Lengths are in half-width characters.
class LegacyUIInputView : public LegacyUIControl, public engine::PointerUpHandler, public engine::DragHandler {
public:
    enum class StateId { Input = 0, Edit = 1, Conversion = 2 };
    struct TextInfo {
        std::u32string text;
        std::size_t position = 0; // index of the caret
    };

    static constexpr std::int32_t ButtonNum = 37;
    static constexpr std::int32_t GuideNum = 5;
    static constexpr float GuideOffsetPosition = 96;
    static constexpr float GuideShowDuration = 0.3f;
    static constexpr std::int32_t DefaultMaxLength = 30;
    static constexpr std::int32_t DefaultEditMaxLength = 30;

    LegacyUIInputView();
    LegacyUIInputView(const LegacyUIInputView& other);
    ~LegacyUIInputView() override;

    // ---- Functions for the owner
    void SetTextField(LegacyUITextField* field);
    LegacyUITextField* GetTextField() const;
    void SetMaxLength(std::int32_t length) { _maxLength = length; }         // maximum length of committed text
    void SetEditMaxLength(std::int32_t length) { _editMaxLength = length; } // maximum length of uncommitted text
    void SetDisplayLength(std::int32_t length) { _displayLength = length; } // length of the visible part; 0: unlimited
    void SetReturnKeyType(LegacyUIReturnKeyType type) { _returnKeyType = type; }
    void SetKeyboardLayoutType(LegacyUIKeyboardLayoutType type) { _keyboardLayoutType = type; }
    void SetFlickOnlyEnabled(bool enabled) { _flickOnlyEnabled = enabled; }
    void SetInputGuideEnabled(bool enabled) { _inputGuideEnabled = enabled; }
    void SetAutoCapitalizationEnabled(bool enabled) { _autoCapitalizationEnabled = enabled; }
    void SetRomajiAssistanceEnabled(bool enabled) { _romajiAssistanceEnabled = enabled; }
    void SetPredictiveTextEnabled(bool enabled) { _predictiveTextEnabled = enabled; }
    void SetConversionButtonEnabled(bool enabled) { _conversionButtonEnabled = enabled; }
    void SetKeyboardType(LegacyUIKeyboardType type);
    void SetKeyboardInputType(LegacyUIKeyboardInputType type);
    void Show(); // opens the keyboard with the field's text
    void Hide();
    bool IsShow() const { return _show; }
    bool IsBackKeyDown() const; // whether the back key was pressed; the owner can then close the view
    void Enter();               // has the effect of the return key
    void Commit();              // commits uncommitted text without converting it
    std::string GetInputText() const;
    void AddInputText(std::string_view text);
    void ClearText();

    // ---- Functions for the keyboard classes
    StateId GetState() const { return _state; }
    void SetState(StateId state);
    const TextInfo& GetLayer(StateId state) const { return _textInfos[static_cast<std::size_t>(state)]; }
    void AddText(StateId state, std::u32string_view text); // truncates the text to the maximum length
    void RemoveText(StateId state, std::size_t length);    // removes characters before the caret
    void ClearText(StateId state);
    void MoveCaret(StateId state, int by);
    void SetConversionClause(std::size_t end) { _conversionClauseEnd = end; } // end of the highlighted clause
    void NextKeyboard();
    void SetShiftMode(bool on);
    void SetCapsLockEnabled(bool on) { _capsLockEnabled = on; }
    void UpdateKeyboardLayout() { _updateKeyboardLayout = true; }
    // Sets the pressed key, or null, and the text to show for each flick direction.
    void SetSelectButton(LegacyUIInputViewButton* select, LegacyUIKeyboardFlickDirection direction = {},
                         const char* const* flickGuides = nullptr);
    LegacyUIInputViewButton& GetButton(std::int32_t index) const;

    LegacyUIKeyboardInputType GetKeyboardInputType() const { return _keyboardInputType; }
    LegacyUIKeyboardLayoutType GetKeyboardLayoutType() const { return _keyboardLayoutType; }
    LegacyUIReturnKeyType GetReturnKeyType() const { return _returnKeyType; }
    bool IsFlickOnlyEnabled() const { return _flickOnlyEnabled; }
    bool IsCapsLockEnabled() const { return _capsLockEnabled; }
    bool IsAutoCapitalizationEnabled() const { return _autoCapitalizationEnabled; }
    bool IsRomajiAssistanceEnabled() const { return _romajiAssistanceEnabled; }
    bool IsPredictiveTextEnabled() const { return _predictiveTextEnabled; }
    bool IsConversionButtonEnabled() const { return _conversionButtonEnabled; }
    bool IsShiftMode() const { return _shiftMode; }

    void OnWake() override;
    void OnUpdate() override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnFocusChange(engine::Component& element, bool hasFocus) override;
    void OnDisable() override { _listener.Close(); }

private:
    TextInfo& EditLayer(StateId state) { return _textInfos[static_cast<std::size_t>(state)]; }
    LegacyUIKeyboard& GetKeyboard() const { return *_keyboards[static_cast<std::size_t>(_keyboardType)]; }
    void NotifyChanged() const; // calls the field's editingChanged
    std::size_t GetCaretIndex() const;
    void UpdateFieldText();
    void UpdateLabel();
    bool UpdateDecoration(); // false if the text has no layout yet
    // Shows or hides the preview of the pressed key or its flick directions. Returns false if the preview must wait
    // until _guideShowDelay has elapsed.
    bool UpdateGuide();
    void ShowGuide(std::size_t index, engine::Vector2 offset, std::string_view title, bool highlighted);

    engine::Ref<LegacyUITextField> _textField;
    LegacyUIKeyboardType _keyboardType = LegacyUIKeyboardType::JapaneseKana;
    LegacyUIKeyboardInputType _keyboardInputType = LegacyUIKeyboardInputType::Default;
    LegacyUIKeyboardLayoutType _keyboardLayoutType = LegacyUIKeyboardLayoutType::US;
    LegacyUIReturnKeyType _returnKeyType = LegacyUIReturnKeyType::Default;
    bool _flickOnlyEnabled = false, _capsLockEnabled = false, _inputGuideEnabled = true;
    bool _autoCapitalizationEnabled = true, _romajiAssistanceEnabled = true, _predictiveTextEnabled = true;
    bool _conversionButtonEnabled = true;
    bool _shiftMode = false;
    std::int32_t _maxLength = DefaultMaxLength, _editMaxLength = DefaultEditMaxLength, _displayLength = 0;

    StateId _state = StateId::Input;
    std::array<TextInfo, 3> _textInfos;
    std::size_t _conversionClauseEnd = 0;
    std::size_t _caretOffset = 0; // index of the first visible character

    std::vector<engine::Ref<LegacyUIInputViewButton>> _buttons, _guides;
    engine::Ref<LegacyUIInputViewButton> _select;
    LegacyUIKeyboardFlickDirection _flickDirection{};
    const char* const* _flickGuides = nullptr; // one text for each direction
    std::array<std::unique_ptr<LegacyUIKeyboard>, 3> _keyboards;
    bool _show = false;
    PressListener _listener{PressListener::Kind::Writing}; // open while the view is visible and has the focus

    // Flags for what the next update must refresh.
    bool _updateKeyboardLayout = false, _updateText = false, _updateDecoration = false, _updateLabel = false,
         _updateGuide = false;
    float _guideShowDelay = 0;
};

} // namespace game
