#pragma once

#include "ui/textinput/keyboard/LegacyUIJapaneseKeyboard.h"

#include <span>

namespace game {

// A kana keyboard with twelve keys. Repeated taps cycle through the characters of a key, and a flick selects one of
// them directly.
class LegacyUIJapaneseKanaKeyboard : public LegacyUIJapaneseKeyboard {
public:
    static constexpr std::int32_t KeyVerticalNum = 4, KeyHorizontalNum = 5;
    static constexpr float KeyMargin = 4;
    static constexpr std::int32_t KeyChangeCase = 100; // the key that changes the character before the caret
    static constexpr float ToggleTimeout = 1;          // seconds after which another tap enters a new character

    using LegacyUIJapaneseKeyboard::LegacyUIJapaneseKeyboard;

    void Update(float deltaTime) override;
    void UpdateLayout() override;
    void ResetKeyboard() override;

protected:
    void OnPointerDown(PressInfo& press) override;
    void OnDefault(const PressInfo& press) override;
    void StartInput() override;
    void StartEdit() override;
    void DeleteBackward() override;
    void Left() override;
    void Right() override;
    void NextInput() override { inputView.SetKeyboardInputType(GetNextInputType()); }

private:
    InputType GetNextInputType() const;
    void TapCharacter(std::int32_t code);
    void TypeFlick(const PressInfo& press);
    void ChangeCase(const PressInfo& press);
    void EndToggle() { _currentToggleCode = -1; }

    std::int32_t _currentToggleCode = -1; // the last tapped key, or -1
    std::size_t _currentToggleIndex = 0;
    float _toggleTimeout = 0;
};

} // namespace game
