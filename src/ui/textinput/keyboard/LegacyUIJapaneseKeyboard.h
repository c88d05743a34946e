#pragma once

#include "core/text/DictionaryInfo.h"
#include "ui/textinput/keyboard/LegacyUIKeyboard.h"

#include <optional>
#include <string>
#include <vector>

namespace game {

struct RomajiRow;

// Base class of Japanese keyboards: converts letters to kana while typing, and suggests words.
class LegacyUIJapaneseKeyboard : public LegacyUIKeyboard {
public:
    using LegacyUIKeyboard::LegacyUIKeyboard;

    void Change() override;
    void ChangeInput(LegacyUIKeyboardInputType nextType) override;
    void Enter() override;

protected:
    using InputType = LegacyUIKeyboardInputType;

    void StartInput() override;
    void AddPhraseList(const std::u32string& editText, std::size_t clauseLength, ConversionInfo& conversion) override;
    void AddText(std::u32string_view text) override;
    void DeleteBackward() override;
    void Left() override;
    void Right() override;
    void Space() override;
    void Conversion(bool reverse) override;

    virtual void UpdateRomajiAssistance() {}
    void ResetRomajiAssistance();
    static const char* GetInputLabel(InputType type); // returns the label of the key that selects this input type
    bool IsTextEmpty() const;                         // whether there are only spaces before the caret
    InputType GetInputType() const { return inputView.GetKeyboardInputType(); }
    bool IsKatakana() const { return GetInputType() == InputType::Katakana; }

private:
    // A part of the reading, with the letters typed for it. In most cases, it is a syllable.
    struct TextBlock {
        std::u32string romaji, text;
    };
    struct BlockPlace {
        std::size_t block, offset;
    };

    void AddJapaneseText(std::u32string_view text);
    std::size_t InsertBlock(std::u32string_view text);
    // Functions that handle a typed letter, and return the text to insert at the caret. TypeRow is for a letter that
    // completes the romaji of `row`, TypePending for all others.
    std::u32string TypePending(std::size_t block);
    std::u32string TypeRow(std::size_t block, const RomajiRow& row);
    std::optional<BlockPlace> GetTextBlockIndex(std::size_t position) const;
    std::u32string KanaToRomaji(std::u32string_view kana) const;
    std::u32string ToInputKana(std::u32string_view hiragana) const; // to katakana if the input type requires it
    std::u32string GetSyllabic() const { return IsKatakana() ? U"ン" : U"ん"; }
    std::u32string Normalize(std::u32string reading) const; // converts to the spelling of dictionaries
    void Refresh();
    void UpdatePredictiveText();
    void OnClickPrediction(std::size_t index);
    void ResetAutoCorrect();
    void SetCapitalization(InputType type);

    std::vector<TextBlock> _textBlocks; // parts of the reading, in order
    std::vector<DictionaryInfo> _predictions;
};

} // namespace game
