/*
 * Lays out three rows of character keys above a row of special keys, and turns presses into typed
 * characters. UpdateLayout tags each character key with its index plus one, and OnDefault uses
 * this tag to find the character in the string from GetCharacters. StartInput, StartEdit and
 * DeleteBackward let the base class act first, then refresh the keys whose look depends on the
 * state. UpdateRomajiAssistance compares the reading before the caret with RomajiTable and changes
 * key scales, which UpdateLayout sets back.
 */
#include "ui/textinput/keyboard/LegacyUIJapaneseRomajiKeyboard.h"

#include "core/text/CharCode.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/Utf.h"
#include "ui/textinput/keyboard/LegacyUIInputViewButton.h"
#include "ui/textinput/keyboard/RomajiTable.h"

#include <algorithm>

namespace game {
namespace {

// Two full rows of ten come before the shift key, so place 20 is the start of the third row.
constexpr std::int32_t characterKeys = 30, shiftPlace = 20;

// The characters of the keys, row by row. The space stands for the shift key.
constexpr std::u32string_view romajiCharacters = U"qwertyuiopasdfghjklー zxcvbnm、。";
constexpr std::u32string_view romajiShiftCharacters = U"1234567890ー～…「」￥＆’”＊ .,？！＄＃＋＜＞";
constexpr std::u32string_view latinCharacters = U"qwertyuiopasdfghjkl- zxcvbnm,.";
constexpr std::u32string_view latinShiftCharacters = U"QWERTYUIOPASDFGHJKL- ZXCVBNM,.";
// Has a character at place 20, where the other strings have a space, because this layer shows no
// shift key.
constexpr std::u32string_view numberCharacters = U"1234567890-/:()\\&'\"*;.,?!$#+<>";

constexpr std::int32_t lastRow[] = {LegacyUIKeyboard::KeyChangeKeyboard, LegacyUIKeyboard::KeyChangeInput,
                                    LegacyUIKeyboard::KeyLeft,           LegacyUIKeyboard::KeyRight,
                                    LegacyUIKeyboard::KeySpace,          LegacyUIKeyboard::KeyReturn,
                                    LegacyUIKeyboard::KeyBackspace};

// Widths in key units. The seven keys of the last row take 1 + 1 + 1 + 1 + 3 + 2 + 1 = 10 units,
// so they fill the same width as ten letters.
float GetKeyUnits(std::int32_t place) { return place == 34 ? 3 : place == 35 ? 2 : 1; }

} // namespace

std::u32string_view LegacyUIJapaneseRomajiKeyboard::GetCharacters() const {
    switch (GetInputType()) {
        case InputType::ASCII:
            return inputView.IsShiftMode() ? latinShiftCharacters : latinCharacters;
        case InputType::NumbersAndPunctuation:
            return numberCharacters;
        default:
            return inputView.IsShiftMode() ? romajiShiftCharacters : romajiCharacters;
    }
}

LegacyUIKeyboardInputType LegacyUIJapaneseRomajiKeyboard::GetNextInputType() const {
    return GetInputType() == InputType::ASCII                   ? InputType::NumbersAndPunctuation
           : GetInputType() == InputType::NumbersAndPunctuation ? InputType::Default
                                                                : InputType::ASCII;
}

void LegacyUIJapaneseRomajiKeyboard::UpdateLayout() {
    const engine::Rect rect = inputView.GetRectTransform()->GetRect();
    // Ten keys need eleven margins: for a width of 444, a unit is (444 - 4 * 11) / 10 = 40. A key
    // of three units also covers the two margins inside it, so it is 40 * 3 + 4 * 2 = 128 wide.
    const float unit = (rect.width - KeyMargin * (KeyHorizontalNum + 1)) / KeyHorizontalNum;
    const float height = (rect.height - KeyMargin * (KeyVerticalNum + 1)) / KeyVerticalNum;
    const std::u32string_view characters = GetCharacters();
    float x = 0;
    for (std::int32_t i = 0; i < LegacyUIInputView::ButtonNum; ++i) {
        LegacyUIInputViewButton& button = inputView.GetButton(i);
        if (i % KeyHorizontalNum == 0)
            x = KeyMargin - rect.width / 2;
        const float units = GetKeyUnits(i), width = unit * units + KeyMargin * (units - 1);
        const auto row = static_cast<float>(i / KeyHorizontalNum);
        button.Place({x + width / 2, rect.height / 2 - KeyMargin - height / 2 - (height + KeyMargin) * row},
                     {width, height});
        // Undoes the shrinking by UpdateRomajiAssistance, since the key may now show another
        // character.
        button.GetTransform().SetLocalScale(engine::Vector3::One());
        x += width + KeyMargin;

        const bool isShift = i == shiftPlace && GetInputType() != InputType::NumbersAndPunctuation;
        const bool isCharacter = i < characterKeys && !isShift;
        // Must run before the titles are set below, because SetKeyLook clears the title of special
        // keys.
        SetKeyLook(button, isShift ? KeyShift : isCharacter ? i + 1 : lastRow[i - characterKeys]);
        button.SetTitleColor(isCharacter ? engine::Color::Black() : engine::Color::White());
        button.SetGuideEnabled(isCharacter);
        if (isCharacter)
            button.SetTitle(engine::ToUtf8(characters.substr(static_cast<std::size_t>(i), 1)));
        else if (button.GetViewTag() == KeyChangeInput)
            button.SetTitle(GetInputLabel(GetNextInputType()));
    }
    UpdateEditKeyboard();
}

void LegacyUIJapaneseRomajiKeyboard::ChangeInput(InputType nextType) {
    inputView.SetCapsLockEnabled(false);
    inputView.SetShiftMode(false);
    LegacyUIJapaneseKeyboard::ChangeInput(nextType);
}

void LegacyUIJapaneseRomajiKeyboard::OnDefault(const PressInfo& press) {
    const std::u32string_view characters = GetCharacters(); // get them first, because OnDefault can disable shift
    LegacyUIJapaneseKeyboard::OnDefault(press);
    AddText(characters.substr(static_cast<std::size_t>(press.GetCurrentCode() - 1), 1));
    UpdateEditKeyboard();
}

void LegacyUIJapaneseRomajiKeyboard::StartInput() {
    // Read before the base call, which changes the state.
    const bool wasInput = IsInput();
    LegacyUIJapaneseKeyboard::StartInput();
    if (!wasInput)
        UpdateEditKeyboard();
}

void LegacyUIJapaneseRomajiKeyboard::StartEdit() {
    const bool wasInput = IsInput();
    LegacyUIJapaneseKeyboard::StartEdit();
    // UpdateEditKeyboard treats Edit and Conversion alike, so a refresh is needed only when
    // leaving Input.
    if (wasInput)
        UpdateEditKeyboard();
}

void LegacyUIJapaneseRomajiKeyboard::DeleteBackward() {
    LegacyUIJapaneseKeyboard::DeleteBackward();
    // Deleting can empty the text or change the state, and the return key depends on both.
    UpdateEditKeyboard();
}

void LegacyUIJapaneseRomajiKeyboard::UpdateRomajiAssistance() {
    if (!IsEdit() || (GetInputType() != InputType::Default && !IsKatakana()))
        return;
    const std::u32string typed = GetReading().substr(0, GetReadingPosition());
    if (!inputView.IsRomajiAssistanceEnabled() || typed.empty() || !CharCode::IsAlphabet(typed.back()))
        return ResetRomajiAssistance();
    std::u32string allowed(1, typed.back()); // the same letter again is allowed, for double consonants
    // For each row, finds the longest proper prefix that ends the typed text, and allows the
    // letter after it. With "k" typed, a row "kya" fails on "ky", matches on "k" and allows y;
    // with "ky" typed, it allows a. A row of one letter has no such prefix and adds nothing.
    for (const RomajiRow& row : RomajiTable)
        for (std::size_t length = row.romaji.size() - 1; length > 0; --length)
            if (typed.ends_with(std::u32string(row.romaji.begin(), row.romaji.begin() + length))) {
                allowed += static_cast<char32_t>(row.romaji[length]);
                break;
            }
    for (std::int32_t i = 0; i < characterKeys; ++i) {
        LegacyUIInputViewButton& button = inputView.GetButton(i);
        const std::u32string title = engine::ToUtf32(button.GetTitle());
        // Punctuation keys keep their scale. Allowed letters are set to full size explicitly, as
        // an earlier call may have shrunk them.
        if (title.size() == 1 && CharCode::IsAlphabet(title[0])) {
            const bool isAllowed = allowed.find(title[0]) != allowed.npos;
            button.GetTransform().SetLocalScale(engine::Vector3::One() * (isAllowed ? 1 : 1 / ButtonAssistanceScale));
        }
    }
}

} // namespace game
