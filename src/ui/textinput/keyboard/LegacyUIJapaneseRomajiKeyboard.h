#pragma once

#include "ui/textinput/keyboard/LegacyUIJapaneseKeyboard.h"

#include <string_view>

namespace game {

// A keyboard with all letters in four rows. Shift selects a second layer of characters. Letters that can't continue the
// current syllable are drawn smaller.
class LegacyUIJapaneseRomajiKeyboard : public LegacyUIJapaneseKeyboard {
public:
    static constexpr std::int32_t KeyVerticalNum = 4, KeyHorizontalNum = 10;
    static constexpr float KeyMargin = 4;
    static constexpr float ButtonAssistanceScale = 1.2f;

    using LegacyUIJapaneseKeyboard::LegacyUIJapaneseKeyboard;

    void UpdateLayout() override;
    void ChangeInput(InputType nextType) override;

protected:
    void OnDefault(const PressInfo& press) override;
    void StartInput() override;
    void StartEdit() override;
    void DeleteBackward() override;
    void NextInput() override { inputView.SetKeyboardInputType(GetNextInputType()); }
    void UpdateRomajiAssistance() override;

private:
    InputType GetNextInputType() const;
    std::u32string_view GetCharacters() const; // returns the characters of the upper thirty keys
};

} // namespace game
