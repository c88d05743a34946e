#include "ui/textinput/keyboard/LegacyUIJapaneseKeyboard.h"

#include "app/GlobalData.h"
#include "core/const/SoundConstant.h"
#include "core/text/CharCode.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/Utf.h"
#include "ui/textinput/keyboard/LegacyUIInputViewButton.h"
#include "ui/textinput/keyboard/LegacyUIPredictiveTextView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/textinput/keyboard/RomajiTable.h"

#include <algorithm>

namespace game {
namespace {

std::u32string ToKatakana(std::u32string_view text) {
    return engine::ToUtf32(CharCode::HiraganaToKatakana(engine::ToUtf8(text)));
}
std::u32string ToHiragana(std::u32string_view text) {
    return engine::ToUtf32(CharCode::KatakanaToHiragana(engine::ToUtf8(text)));
}
std::u32string Widen(std::string_view ascii) { return {ascii.begin(), ascii.end()}; }

// Returns the row of the romaji table whose letters are at the end of the text, or null. If there are several, returns
// the one with the most letters.
const RomajiRow* FindRomajiRow(std::u32string_view text) {
    const RomajiRow* best = nullptr;
    for (const RomajiRow& row : RomajiTable)
        if (text.ends_with(Widen(row.romaji)) && (!best || row.romaji.size() > best->romaji.size()))
            best = &row;
    return best;
}

bool BeginsRomajiRow(std::u32string_view text) {
    return std::ranges::any_of(RomajiTable, [&](const RomajiRow& row) { return Widen(row.romaji).starts_with(text); });
}

} // namespace

// Converting between the reading's blocks, kana and romaji

std::optional<LegacyUIJapaneseKeyboard::BlockPlace> LegacyUIJapaneseKeyboard::GetTextBlockIndex(
    std::size_t position) const {
    std::size_t begin = 0;
    for (std::size_t i = 0; i < _textBlocks.size(); begin += _textBlocks[i++].text.size())
        if (position <= begin + _textBlocks[i].text.size())
            return BlockPlace{i, position - begin};
    return {};
}

std::u32string LegacyUIJapaneseKeyboard::KanaToRomaji(std::u32string_view kana) const {
    const std::u32string hiragana = IsKatakana() ? ToHiragana(kana) : std::u32string(kana);
    const auto* const row = std::ranges::find(RomajiTable, hiragana, &RomajiRow::kana);
    return row != std::end(RomajiTable) ? Widen(row->romaji) : U"";
}

std::u32string LegacyUIJapaneseKeyboard::ToInputKana(std::u32string_view hiragana) const {
    return IsKatakana() ? ToKatakana(hiragana) : std::u32string(hiragana);
}

std::u32string LegacyUIJapaneseKeyboard::Normalize(std::u32string reading) const {
    if (IsJapaneseInput() && reading.ends_with(U'n'))
        reading.back() = GetSyllabic()[0];
    return IsKatakana() ? ToHiragana(reading) : reading;
}

// Entering text

void LegacyUIJapaneseKeyboard::AddText(std::u32string_view text) {
    if (GetInputType() == InputType::NumbersAndPunctuation) {
        inputView.AddText(State::Input, text);
    } else {
        StartEdit();
        if (GetInputType() == InputType::ASCII)
            inputView.AddText(State::Edit, text);
        else
            AddJapaneseText(text);
    }
    Refresh();
}

void LegacyUIJapaneseKeyboard::AddJapaneseText(std::u32string_view text) {
    const std::u32string typed = GetReading().substr(0, GetReadingPosition()).append(text);
    const std::size_t block = InsertBlock(text);
    const RomajiRow* const row = FindRomajiRow(typed);
    const std::u32string added = row ? TypeRow(block, *row) : TypePending(block);
    const std::size_t before = GetReading().size();
    inputView.AddText(State::Edit, added);
    if (GetReading().size() != before + added.size()) { // rebuild the blocks of a truncated reading
        _textBlocks.clear();
        for (const char32_t c : GetReading())
            _textBlocks.push_back({KanaToRomaji({&c, 1}), {c}});
    }
}

// Inserts a block at the caret, and returns its index. If the caret is inside a block, splits that into single
// characters.
std::size_t LegacyUIJapaneseKeyboard::InsertBlock(std::u32string_view text) {
    const std::optional<BlockPlace> place = GetTextBlockIndex(GetReadingPosition());
    std::size_t index = 0;
    if (place) {
        const std::u32string divided = _textBlocks[place->block].text;
        index = place->block + (place->offset > 0 ? 1 : 0);
        if (place->offset > 0 && place->offset < divided.size()) {
            _textBlocks.erase(_textBlocks.begin() + static_cast<std::ptrdiff_t>(place->block));
            for (std::size_t i = 0; i < divided.size(); ++i)
                _textBlocks.insert(_textBlocks.begin() + static_cast<std::ptrdiff_t>(place->block + i),
                                   {KanaToRomaji(divided.substr(i, 1)), divided.substr(i, 1)});
        }
    }
    _textBlocks.insert(_textBlocks.begin() + static_cast<std::ptrdiff_t>(index),
                       {std::u32string(text), std::u32string(text)});
    return index;
}

// Returns the text to insert for a block that isn't a complete syllable yet. If the preceding block is an "n" that
// can't begin the same syllable, converts this "n" to a kana.
std::u32string LegacyUIJapaneseKeyboard::TypePending(std::size_t block) {
    const std::u32string text = _textBlocks[block].text;
    if (block > 0 && _textBlocks[block - 1].text == U"n") {
        if (BeginsRomajiRow(U"n" + text))
            return text;
        inputView.RemoveText(State::Edit, 1);
        _textBlocks[block - 1].text = GetSyllabic();
        return GetSyllabic() + text;
    }
    if (text == U"n" && block + 1 < _textBlocks.size()) {
        if (_textBlocks[block + 1].text == U"n") {
            inputView.MoveCaret(State::Edit, 1);
            inputView.RemoveText(State::Edit, 1);
            _textBlocks.erase(_textBlocks.begin() + static_cast<std::ptrdiff_t>(block));
            _textBlocks[block] = {U"nn", GetSyllabic()};
        } else {
            _textBlocks[block].text = GetSyllabic();
        }
        return GetSyllabic();
    }
    return text;
}

// Completes a syllable: removes its letters that are already in the text, and returns its kana to insert. If the same
// consonant precedes the syllable, replaces this consonant with a small tsu (っ).
std::u32string LegacyUIJapaneseKeyboard::TypeRow(std::size_t block, const RomajiRow& row) {
    const std::u32string romaji = Widen(row.romaji), kana = ToInputKana(row.kana);
    std::u32string typed = kana;
    if (const std::size_t letters = romaji.size() - 1; letters > 0) {
        inputView.RemoveText(State::Edit, letters);
        const auto end = _textBlocks.begin() + static_cast<std::ptrdiff_t>(block);
        const std::size_t first = block - std::min(block, letters);
        _textBlocks.erase(_textBlocks.begin() + static_cast<std::ptrdiff_t>(first), end);
        block = first;
        if (block > 0 && _textBlocks[block - 1].text == romaji.substr(0, 1)) {
            inputView.RemoveText(State::Edit, 1);
            _textBlocks[block - 1].text = IsKatakana() ? U"ッ" : U"っ";
            typed = _textBlocks[block - 1].text + kana;
        }
    }
    _textBlocks[block] = {romaji, kana};
    return typed;
}

void LegacyUIJapaneseKeyboard::DeleteBackward() {
    const bool wasEdit = IsEdit();
    if (wasEdit && GetReadingPosition() > 0)
        if (const std::optional<BlockPlace> place = GetTextBlockIndex(GetReadingPosition())) {
            TextBlock& block = _textBlocks[place->block];
            block.text.erase(place->offset - 1, 1);
            block.romaji = KanaToRomaji(block.text);
            if (block.text.empty())
                _textBlocks.erase(_textBlocks.begin() + static_cast<std::ptrdiff_t>(place->block));
        }
    LegacyUIKeyboard::DeleteBackward();
    if (IsEdit())
        return Refresh();
    if (wasEdit) {
        ResetRomajiAssistance();
        ResetAutoCorrect();
    }
    SetCapitalization(GetInputType());
}

void LegacyUIJapaneseKeyboard::Left() {
    LegacyUIKeyboard::Left();
    Refresh();
}
void LegacyUIJapaneseKeyboard::Right() {
    LegacyUIKeyboard::Right();
    Refresh();
}
void LegacyUIJapaneseKeyboard::Space() {
    LegacyUIKeyboard::Space();
    SetCapitalization(GetInputType());
}

void LegacyUIJapaneseKeyboard::StartInput() {
    if (!IsInput())
        ResetAutoCorrect();
    LegacyUIKeyboard::StartInput();
    _textBlocks.clear();
}

void LegacyUIJapaneseKeyboard::Change() {
    LegacyUIKeyboard::Change();
    ResetAutoCorrect();
}
void LegacyUIJapaneseKeyboard::ChangeInput(InputType nextType) {
    Change();
    SetCapitalization(nextType);
}

void LegacyUIJapaneseKeyboard::Enter() {
    if (IsInput()) {
        LegacyUIKeyboard::Enter();
        return SetCapitalization(GetInputType());
    }
    if (IsConversion())
        // The base class commits the first clause. Remove its blocks from the reading.
        if (const std::optional<BlockPlace> place = GetTextBlockIndex(conversionInfo.clause.size())) {
            TextBlock& last = _textBlocks[place->block];
            last.text.erase(0, place->offset);
            last.romaji = KanaToRomaji(last.text);
            const std::size_t gone = place->block + (last.text.empty() ? 1 : 0);
            _textBlocks.erase(_textBlocks.begin(), _textBlocks.begin() + static_cast<std::ptrdiff_t>(gone));
        }
    LegacyUIKeyboard::Enter();
    if (IsEdit())
        return Refresh();
    ResetRomajiAssistance();
    ResetAutoCorrect();
    SetCapitalization(GetInputType());
}

// Converting the reading to kanji

void LegacyUIJapaneseKeyboard::AddPhraseList(const std::u32string& editText, std::size_t clauseLength,
                                             ConversionInfo& conversion) {
    LegacyUIKeyboard::AddPhraseList(Normalize(editText), clauseLength, conversion);
    std::u32string romaji;
    std::size_t length = 0;
    for (std::size_t i = 0; i < _textBlocks.size() && length < conversion.clause.size(); ++i) {
        romaji += _textBlocks[i].romaji;
        length += _textBlocks[i].text.size();
    }
    if (length == conversion.clause.size())
        AddPhrase(engine::ToUtf8(romaji), conversion.phrases);
    AddPhrase(engine::ToUtf8(ToKatakana(conversion.clause)), conversion.phrases);
}

void LegacyUIJapaneseKeyboard::Conversion(bool reverse) {
    const bool wasEdit = IsEdit();
    LegacyUIKeyboard::Conversion(reverse);
    if (wasEdit)
        ResetRomajiAssistance();
    if (wasEdit || conversionInfo.phraseIndex == 0)
        UpdatePredictiveText();
}

// Updating the suggestions

void LegacyUIJapaneseKeyboard::Refresh() {
    UpdateRomajiAssistance();
    UpdatePredictiveText();
    SetCapitalization(GetInputType());
}

void LegacyUIJapaneseKeyboard::UpdatePredictiveText() {
    LegacyUITextField* const field = inputView.GetTextField();
    if (!inputView.IsPredictiveTextEnabled() || !field || IsInput())
        return;
    const std::u32string key =
        Normalize(IsEdit() ? GetReading().substr(0, GetReadingPosition()) : conversionInfo.clause);
    _predictions.clear();
    if (key.empty())
        return field->GetPredictiveTextView().Clear();
    const auto add = [this](const DictionaryInfo& info) {
        if (!info.phrase.empty() &&
            std::ranges::find(_predictions, info.phrase, &DictionaryInfo::phrase) == _predictions.end())
            _predictions.push_back(info);
    };
    const std::string text = engine::ToUtf8(key);
    std::int32_t low = 0, high = 0;
    const auto addAll = [&](const auto& dictionary, bool found) {
        for (std::int32_t i = low; found && i < high; ++i)
            add(dictionary.GetDictionaryInfoByIndex(i));
    };
    const LerningDictionary& learned = *GlobalData::lerningDictionary;
    addAll(learned,
           IsEdit() ? learned.BinarySearchForPrediction(text, low, high) : learned.BinarySearch(text, low, high));
    addAll(*GlobalData::japaneseDictionary, GlobalData::japaneseDictionary->BinarySearch(text, low, high));
    addAll(*GlobalData::userDictionary, GlobalData::userDictionary->BinarySearch(text, low, high));
    if (GetInputType() != InputType::ASCII) {
        std::string forms[] = {text, engine::ToUtf8(ToKatakana(key))};
        if (IsKatakana())
            std::swap(forms[0], forms[1]);
        for (const std::string& form : forms)
            add({form, form});
    }
    std::vector<std::string> phrases;
    for (const DictionaryInfo& info : _predictions)
        phrases.push_back(info.phrase);
    LegacyUIPredictiveTextView& view = field->GetPredictiveTextView();
    view.pointerUpInside = [this](std::size_t index) { OnClickPrediction(index); };
    view.ShowSimpleView(inputView.GetInputText() + text, phrases);
}

void LegacyUIJapaneseKeyboard::OnClickPrediction(std::size_t index) {
    if (IsInput() || index >= _predictions.size())
        return;
    const DictionaryInfo chosen = _predictions[index];
    playSEId = SoundConstant::SE_UI_SCREEN_SLIDERMOVE;
    if (IsConversion()) {
        conversionInfo.phrases[conversionInfo.phraseIndex] = chosen.phrase;
        return Enter();
    }
    ResetAutoCorrect();
    GlobalData::lerningDictionary->Add(chosen.shortcut, chosen.phrase);
    inputView.AddText(State::Input, engine::ToUtf32(chosen.phrase));
    inputView.ClearText(State::Edit);
    StartInput();
}

void LegacyUIJapaneseKeyboard::ResetAutoCorrect() {
    if (LegacyUITextField* const field = inputView.GetTextField())
        field->GetPredictiveTextView().Clear();
}

void LegacyUIJapaneseKeyboard::ResetRomajiAssistance() {
    for (std::int32_t i = 0; i < LegacyUIInputView::ButtonNum; ++i)
        inputView.GetButton(i).GetTransform().SetLocalScale(engine::Vector3::One());
}

// Automatic capitalisation at the start of a text

bool LegacyUIJapaneseKeyboard::IsTextEmpty() const {
    const auto isBlank = [](const LegacyUIInputView::TextInfo& layer) {
        return std::all_of(layer.text.begin(), layer.text.begin() + static_cast<std::ptrdiff_t>(layer.position),
                           [](char32_t c) { return c == U' ' || c == U'　'; });
    };
    return isBlank(inputView.GetLayer(State::Input)) && (!IsEdit() || isBlank(inputView.GetLayer(State::Edit)));
}

// Enables shift for the first letter of a text.
void LegacyUIJapaneseKeyboard::SetCapitalization(InputType type) {
    if (type != InputType::ASCII || IsPressShift() || inputView.IsCapsLockEnabled() ||
        !inputView.IsAutoCapitalizationEnabled())
        return;
    if (const bool first = IsTextEmpty(); first != inputView.IsShiftMode())
        inputView.SetShiftMode(first);
}

const char* LegacyUIJapaneseKeyboard::GetInputLabel(InputType type) {
    switch (type) {
        case InputType::Katakana:
            return "ア";
        case InputType::ASCII:
            return "A";
        case InputType::NumbersAndPunctuation:
            return "123";
        default:
            return "あ";
    }
}

} // namespace game
