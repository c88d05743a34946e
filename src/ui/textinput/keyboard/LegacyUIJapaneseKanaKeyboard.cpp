#include "ui/textinput/keyboard/LegacyUIJapaneseKanaKeyboard.h"

#include "core/text/CharCode.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Utf.h"
#include "ui/textinput/keyboard/LegacyUIInputViewButton.h"

#include <algorithm>
#include <string_view>

namespace game {
namespace {

// The characters of a key: `taps` for repeated taps, which cycle through them, and `flicks` for flicks to the centre (a
// tap), left, up, right and down.
struct KanaKey {
    std::u32string_view taps;
    const char* flicks[5];
};

constexpr KanaKey hiraganaKeys[] = {
    {U"あいうえおぁぃぅぇぉ", {"あ", "い", "う", "え", "お"}}, {U"かきくけこ", {"か", "き", "く", "け", "こ"}},
    {U"さしすせそ", {"さ", "し", "す", "せ", "そ"}},           {U"たちつてとっ", {"た", "ち", "つ", "て", "と"}},
    {U"なにぬねの", {"な", "に", "ぬ", "ね", "の"}},           {U"はひふへほ", {"は", "ひ", "ふ", "へ", "ほ"}},
    {U"まみむめも", {"ま", "み", "む", "め", "も"}},           {U"やゆよゃゅょ", {"や", "（", "ゆ", "）", "よ"}},
    {U"らりるれろ", {"ら", "り", "る", "れ", "ろ"}},           {U"わをんゎー～", {"わ", "を", "ん", "ー", ""}},
    {U"、。？！・　", {"、", "。", "？", "！", ""}},
};
constexpr KanaKey katakanaKeys[] = {
    {U"アイウエオァィゥェォ", {"ア", "イ", "ウ", "エ", "オ"}}, {U"カキクケコ", {"カ", "キ", "ク", "ケ", "コ"}},
    {U"サシスセソ", {"サ", "シ", "ス", "セ", "ソ"}},           {U"タチツテトッ", {"タ", "チ", "ツ", "テ", "ト"}},
    {U"ナニヌネノ", {"ナ", "ニ", "ヌ", "ネ", "ノ"}},           {U"ハヒフヘホ", {"ハ", "ヒ", "フ", "ヘ", "ホ"}},
    {U"マミムメモ", {"マ", "ミ", "ム", "メ", "モ"}},           {U"ヤユヨャュョ", {"ヤ", "（", "ユ", "）", "ヨ"}},
    {U"ラリルレロ", {"ラ", "リ", "ル", "レ", "ロ"}},           {U"ワヲンヮー～", {"ワ", "ヲ", "ン", "ー", ""}},
    {U"、。？！・　", {"、", "。", "？", "！", ""}},
};
constexpr KanaKey latinKeys[] = {
    {U".'/_:~1", {".", "'", "/", "_", "1"}},   {U"abcABC2", {"A", "B", "C", "", "2"}},
    {U"defDEF3", {"D", "E", "F", "", "3"}},    {U"ghiGHI4", {"G", "H", "I", "", "4"}},
    {U"jklJKL5", {"J", "K", "L", "", "5"}},    {U"mnoMNO6", {"M", "N", "O", "", "6"}},
    {U"pqrsPQRS7", {"P", "Q", "R", "S", "7"}}, {U"tuvTUV8", {"T", "U", "V", "", "8"}},
    {U"wxyzWXYZ9", {"W", "X", "Y", "Z", "9"}}, {U"-+*&\\0", {"-", "+", "0", "*", ""}},
    {U",.?!; ", {",", ".", "?", "!", ""}},
};
constexpr KanaKey numberKeys[] = {
    // Repeated taps on these keys don't cycle through their characters.
    {U"1", {"1", ".", "'", "-", ""}},  {U"2", {"2", "/", ":", "_", ""}},   {U"3", {"3", "~", "%", "^", ""}},
    {U"4", {"4", "[", "`", "]", "'"}}, {U"5", {"5", "<", "$", ">", "\\"}}, {U"6", {"6", "{", "&", "}", "\""}},
    {U"7", {"7", "\\", "", "|", ""}},  {U"8", {"8", "(", "", ")", ""}},    {U"9", {"9", "=", "", ";", ""}},
    {U"*", {"*", "!", "", "?", ""}},   {U"0", {"0", "", "+", "", ""}},     {U"#", {"#", ",", "", ".", ""}},
};

constexpr const char* changeCaseLabel = "小/\"";
constexpr const char* kanaCaseFlicks[] = {changeCaseLabel, "゛", "小⇔大", "゜", ""};
constexpr const char* latinCaseFlicks[] = {"", "", "a⇔A", "", ""};

std::span<const KanaKey> GetKanaKeys(LegacyUIKeyboardInputType type) {
    switch (type) {
        case LegacyUIKeyboardInputType::Katakana:
            return katakanaKeys;
        case LegacyUIKeyboardInputType::ASCII:
            return latinKeys;
        case LegacyUIKeyboardInputType::NumbersAndPunctuation:
            return numberKeys;
        default:
            return hiraganaKeys;
    }
}

bool IsHaRow(char32_t voiced) {
    return std::u32string_view(U"ばびぶべぼバビブベボ").find(voiced) != std::u32string_view::npos;
}

// Returns the next variant of a character, in a cycle such as は ば ぱ, つ っ づ or う ぅ.
char32_t ToggleCase(char32_t c) {
    if (const char32_t upper = CharCode::ToUpper(c); upper != c)
        return upper;
    if (const char32_t lower = CharCode::ToLower(c); lower != c)
        return lower;
    constexpr char32_t exceptions[][2] = {{U'ゥ', U'ヴ'}, {U'ヴ', U'ウ'}, {U'っ', U'づ'}, {U'ッ', U'ヅ'}};
    for (const auto& [from, to] : exceptions)
        if (c == from)
            return to;
    if (CharCode::IsVoicedConsonant(c))
        return IsHaRow(c) ? c + 1 : c - 1;
    if (CharCode::IsSemiVoicedConsonant(c))
        return c - 2;
    if (const char32_t full = CharCode::JapaneseToUpper(c); full != c)
        return full;
    if (const char32_t small = CharCode::JapaneseToLower(c); small != c)
        return small;
    return CharCode::ToVoicedConsonant(c);
}

// ToggleVoiced and ToggleSemiVoiced add or remove the mark of a voiced or half-voiced sound. They return 0 if the
// character can't have this mark.
char32_t ToggleVoiced(char32_t c) {
    if (const char32_t voiced = CharCode::ToVoicedConsonant(c); voiced != c)
        return voiced;
    constexpr char32_t exceptions[][2] = {
        {U'っ', U'づ'}, {U'ッ', U'ヅ'}, {U'ゥ', U'ヴ'}, {U'ウ', U'ヴ'}, {U'ヴ', U'ウ'}};
    for (const auto& [from, to] : exceptions)
        if (c == from)
            return to;
    return CharCode::IsVoicedConsonant(c) || CharCode::IsSemiVoicedConsonant(c) ? c - 1 : 0;
}
char32_t ToggleSemiVoiced(char32_t c) {
    if (const char32_t semiVoiced = CharCode::ToSemiVoicedConsonant(c); semiVoiced != c)
        return semiVoiced;
    if (CharCode::IsSemiVoicedConsonant(c))
        return c - 2;
    return IsHaRow(c) ? c + 1 : 0;
}
char32_t ToggleSize(char32_t c) {
    for (char32_t (*const change)(char32_t) :
         {&CharCode::ToUpper, &CharCode::ToLower, &CharCode::JapaneseToUpper, &CharCode::JapaneseToLower})
        if (const char32_t changed = change(c); changed != c)
            return changed;
    constexpr char32_t exceptions[][2] = {{U'づ', U'っ'}, {U'ヅ', U'ッ'}, {U'ヴ', U'ゥ'}};
    for (const auto& [from, to] : exceptions)
        if (c == from)
            return to;
    return 0;
}

} // namespace

LegacyUIKeyboardInputType LegacyUIJapaneseKanaKeyboard::GetNextInputType() const {
    return static_cast<InputType>((static_cast<int>(GetInputType()) + 1) % static_cast<int>(InputType::Max));
}

void LegacyUIJapaneseKanaKeyboard::Update(float deltaTime) {
    LegacyUIJapaneseKeyboard::Update(deltaTime);
    if (_toggleTimeout > 0 && (_toggleTimeout -= deltaTime) <= 0)
        EndToggle();
}

void LegacyUIJapaneseKanaKeyboard::UpdateLayout() {
    constexpr std::int32_t left[] = {KeyReserve, KeyLeft, KeyChangeInput, KeyChangeKeyboard};
    constexpr std::int32_t right[] = {KeyBackspace, KeyRight, KeySpace, KeyReturn};
    const engine::Rect rect = inputView.GetRectTransform()->GetRect();
    const engine::Vector2 size{(rect.width - KeyMargin * (KeyHorizontalNum + 1)) / KeyHorizontalNum,
                               (rect.height - KeyMargin * (KeyVerticalNum + 1)) / KeyVerticalNum};
    const std::span<const KanaKey> keys = GetKanaKeys(GetInputType());
    for (std::int32_t i = 0; i < LegacyUIInputView::ButtonNum; ++i) {
        LegacyUIInputViewButton& button = inputView.GetButton(i);
        const std::int32_t row = i / KeyHorizontalNum, column = i % KeyHorizontalNum;
        if (row >= KeyVerticalNum) {
            button.GetObject().SetActive(false);
            continue;
        }
        // If the layout has only eleven characters, the first character key of the last row is KeyChangeCase.
        std::int32_t code = row * 3 + column;
        if (column == 0)
            code = left[row];
        else if (column == KeyHorizontalNum - 1)
            code = right[row];
        else if (row == KeyVerticalNum - 1 && keys.size() < 12)
            code = column == 1 ? KeyChangeCase : code - 1;
        const engine::Vector2 step = size + engine::Vector2{KeyMargin, KeyMargin};
        button.Place({KeyMargin - rect.width / 2 + size.x / 2 + step.x * static_cast<float>(column),
                      rect.height / 2 - KeyMargin - size.y / 2 - step.y * static_cast<float>(row)},
                     size);
        button.GetTransform().SetLocalScale(engine::Vector3::One());
        SetKeyLook(button, code);
        const bool isCharacter = code < SpecialKeyStart;
        button.SetTitleColor(isCharacter ? engine::Color::Black() : engine::Color::White());
        button.SetGuideEnabled(isCharacter);
        if (code == KeyChangeCase)
            button.SetTitle(changeCaseLabel);
        else if (isCharacter)
            button.SetTitle(keys[static_cast<std::size_t>(code - 1)].flicks[0]);
        else if (code == KeyChangeInput)
            button.SetTitle(GetInputLabel(GetNextInputType()));
    }
    UpdateEditKeyboard();
}

void LegacyUIJapaneseKanaKeyboard::ResetKeyboard() {
    LegacyUIJapaneseKeyboard::ResetKeyboard();
    EndToggle();
}

void LegacyUIJapaneseKanaKeyboard::OnPointerDown(PressInfo& press) {
    if (const std::int32_t code = press.GetCurrentCode(); code < SpecialKeyStart) {
        press.toggleable = !inputView.IsFlickOnlyEnabled();
        press.flickGuides = code != KeyChangeCase
                                ? GetKanaKeys(GetInputType())[static_cast<std::size_t>(code - 1)].flicks
                            : GetInputType() == InputType::ASCII ? latinCaseFlicks
                                                                 : kanaCaseFlicks;
    }
    LegacyUIJapaneseKeyboard::OnPointerDown(press);
}

void LegacyUIJapaneseKanaKeyboard::OnDefault(const PressInfo& press) {
    LegacyUIJapaneseKeyboard::OnDefault(press);
    const std::int32_t code = press.GetCurrentCode();
    if (code >= SpecialKeyStart)
        return;
    if (code == KeyChangeCase)
        ChangeCase(press);
    else if (press.toggleable)
        TapCharacter(code);
    else
        TypeFlick(press);
    UpdateEditKeyboard();
}

void LegacyUIJapaneseKanaKeyboard::TapCharacter(std::int32_t code) {
    const std::u32string_view taps = GetKanaKeys(GetInputType())[static_cast<std::size_t>(code - 1)].taps;
    std::size_t index = 0;
    if (code == _currentToggleCode && taps.size() > 1) {
        index = (_currentToggleIndex + 1) % taps.size();
        DeleteBackward();
    } else if (GetInputType() == InputType::ASCII && inputView.IsAutoCapitalizationEnabled() && IsTextEmpty()) {
        const auto upper = std::ranges::find_if(taps, &CharCode::IsUpper);
        index = upper != taps.end() ? static_cast<std::size_t>(upper - taps.begin()) : 0;
    }
    const auto countTyped = [this] {
        return inputView.GetLayer(State::Input).text.size() + (IsInput() ? 0 : GetReading().size());
    };
    const std::size_t before = countTyped();
    AddText(taps.substr(index, 1));
    if (countTyped() == before) // the text field is full, so the next tap has no character to replace
        return EndToggle();
    _currentToggleIndex = index;
    _toggleTimeout = ToggleTimeout;
    _currentToggleCode = code;
}

void LegacyUIJapaneseKanaKeyboard::TypeFlick(const PressInfo& press) {
    std::u32string text = engine::ToUtf32(press.flickGuides[static_cast<std::size_t>(press.flickDirection)]);
    if (GetInputType() == InputType::ASCII && !(inputView.IsAutoCapitalizationEnabled() && IsTextEmpty()))
        std::ranges::transform(text, text.begin(), &CharCode::ToLower);
    if (!text.empty())
        AddText(text);
    EndToggle();
}

void LegacyUIJapaneseKanaKeyboard::ChangeCase(const PressInfo& press) {
    if (!IsEdit() || GetReadingPosition() == 0)
        return;
    const char32_t before = GetReading()[GetReadingPosition() - 1];
    char32_t changed = 0;
    if (press.toggleable)
        changed = ToggleCase(before);
    else if (press.flickDirection == Flick::Left)
        changed = ToggleVoiced(before);
    else if (press.flickDirection == Flick::Right)
        changed = ToggleSemiVoiced(before);
    else if (press.flickDirection == Flick::Up)
        changed = ToggleSize(before);
    if (changed == 0)
        return;
    DeleteBackward();
    AddText({&changed, 1});
    EndToggle();
}

void LegacyUIJapaneseKanaKeyboard::StartInput() {
    const bool wasInput = IsInput();
    LegacyUIJapaneseKeyboard::StartInput();
    if (wasInput)
        return;
    UpdateEditKeyboard();
    EndToggle();
}

void LegacyUIJapaneseKanaKeyboard::StartEdit() {
    const bool wasInput = IsInput();
    LegacyUIJapaneseKeyboard::StartEdit();
    if (!wasInput)
        return;
    UpdateEditKeyboard();
    EndToggle();
}

void LegacyUIJapaneseKanaKeyboard::DeleteBackward() {
    LegacyUIJapaneseKeyboard::DeleteBackward();
    UpdateEditKeyboard();
    EndToggle();
}
void LegacyUIJapaneseKanaKeyboard::Left() {
    LegacyUIJapaneseKeyboard::Left();
    EndToggle();
}
void LegacyUIJapaneseKanaKeyboard::Right() {
    LegacyUIJapaneseKeyboard::Right();
    EndToggle();
}

} // namespace game
