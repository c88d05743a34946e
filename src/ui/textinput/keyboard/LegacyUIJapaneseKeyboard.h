#pragma once

#include "core/text/DictionaryInfo.h"
#include "ui/textinput/keyboard/LegacyUIKeyboard.h"

#include <optional>
#include <string>
#include <vector>

namespace game {

struct RomajiRow;

// A keyboard for Japanese: letters become kana as they are typed, and what may be meant is suggested.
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
    static const char* GetInputLabel(InputType type); // of the key that changes to it
    bool IsTextEmpty() const;                         // before the caret, but for spaces
    InputType GetInputType() const { return inputView.GetKeyboardInputType(); }
    bool IsKatakana() const { return GetInputType() == InputType::Katakana; }

private:
    // A piece of the reading, and the keys that made it.
    struct TextBlock {
        std::u32string romaji, text;
    };
    struct BlockPlace {
        std::size_t block, offset;
    };

    void AddJapaneseText(std::u32string_view text);
    std::size_t InsertBlock(std::u32string_view text);
    // What is to be typed in place of the text, where no row of the table ends with it.
    std::u32string TypePending(std::size_t block);
    std::u32string TypeRow(std::size_t block, const RomajiRow& row);
    std::optional<BlockPlace> GetTextBlockIndex(std::size_t position) const;
    std::u32string KanaToRomaji(std::u32string_view kana) const;
    std::u32string ToInputKana(std::u32string_view hiragana) const; // katakana where these are typed
    std::u32string GetSyllabic() const { return IsKatakana() ? U"ン" : U"ん"; }
    std::u32string Normalize(std::u32string reading) const; // as dictionaries have it
    void Refresh();
    void UpdatePredictiveText();
    void OnClickPrediction(std::size_t index);
    void ResetAutoCorrect();
    void SetCapitalization(InputType type);

    std::vector<TextBlock> _textBlocks; // joined they are the reading
    std::vector<DictionaryInfo> _predictions;
};

} // namespace game
