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

// The game's on-screen keyboard. It is an instance of the template UIResource::KEYBOARD on a canvas, and types into a
// text field:
//
//     view.SetTextField(&field);
//     view.SetMaxLength(20);
//     field.shouldReturn = [this] { Send(_view->GetInputText()); };
//     ...
//     view.Show();
//
// Text passes through three layers: committed text (Input), a reading that is still being typed (Edit), and its
// conversion to kanji (Conversion). Three keyboard classes share its keys and define their function. Lengths are in
// half-width characters.
class LegacyUIInputView : public LegacyUIControl, public engine::PointerUpHandler, public engine::DragHandler {
public:
    enum class StateId { Input = 0, Edit = 1, Conversion = 2 };
    struct TextInfo {
        std::u32string text;
        std::size_t position = 0; // of the caret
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

    // ---- for the owner
    void SetTextField(LegacyUITextField* field);
    LegacyUITextField* GetTextField() const;
    void SetMaxLength(std::int32_t length) { _maxLength = length; }         // of committed text
    void SetEditMaxLength(std::int32_t length) { _editMaxLength = length; } // of uncommitted text
    void SetDisplayLength(std::int32_t length) { _displayLength = length; } // visible part; 0: all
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
    void Show(); // takes over the field's text
    void Hide();
    bool IsShow() const { return _show; }
    bool IsBackKeyDown() const; // the back key was pressed while it is shown; the owner may close it then
    void Enter();               // as the return key does
    void Commit();              // commits what is still being typed, without converting it further
    std::string GetInputText() const;
    void AddInputText(std::string_view text);
    void ClearText();

    // ---- for the keyboards
    StateId GetState() const { return _state; }
    void SetState(StateId state);
    const TextInfo& GetLayer(StateId state) const { return _textInfos[static_cast<std::size_t>(state)]; }
    void AddText(StateId state, std::u32string_view text); // truncates text that doesn't fit
    void RemoveText(StateId state, std::size_t length);    // before the caret
    void ClearText(StateId state);
    void MoveCaret(StateId state, int by);
    void SetConversionClause(std::size_t end) { _conversionClauseEnd = end; } // of the first clause, which is marked
    void NextKeyboard();
    void SetShiftMode(bool on);
    void SetCapsLockEnabled(bool on) { _capsLockEnabled = on; }
    void UpdateKeyboardLayout() { _updateKeyboardLayout = true; }
    // The key under the finger, and the text for each flick direction; null: none.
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
    void TellChanged() const; // notifies the owner through the field's editingChanged
    std::size_t GetCaretIndex() const;
    void UpdateFieldText();
    void UpdateLabel();
    bool UpdateDecoration(); // false while the text isn't laid out yet
    bool UpdateGuide();      // false while the guide isn't due yet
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
    std::size_t _caretOffset = 0; // the first character that the field shows

    std::vector<engine::Ref<LegacyUIInputViewButton>> _buttons, _guides;
    engine::Ref<LegacyUIInputViewButton> _select;
    LegacyUIKeyboardFlickDirection _flickDirection{};
    const char* const* _flickGuides = nullptr; // one for each direction
    std::array<std::unique_ptr<LegacyUIKeyboard>, 3> _keyboards;
    bool _show = false;
    PressListener _listener{PressListener::Kind::Writing}; // while it is shown and has the focus

    // What the next update must refresh.
    bool _updateKeyboardLayout = false, _updateText = false, _updateDecoration = false, _updateLabel = false,
         _updateGuide = false;
    float _guideShowDelay = 0;
};

} // namespace game
