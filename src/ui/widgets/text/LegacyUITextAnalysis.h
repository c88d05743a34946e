#pragma once

#include "ui/widgets/text/LegacyUIText.h"

#include <string>
#include <string_view>
#include <vector>

namespace game {

// Parses a text with tags into displayed characters. Unknown tags stay as text. Tags with an invalid value are dropped.
class LegacyUIText::Analysis {
public:
    Analysis(const LegacyUIText& graphic, std::vector<TextInfo>& result);
    void Read(std::string_view text);

private:
    bool ReadTag(std::u32string_view text, std::size_t& position);
    void BeginColor(std::u32string_view value);
    void BeginRuby(std::u32string_view reading);
    void EndRuby();
    void InsertName(std::u32string_view whose);
    void Insert(std::string_view text);
    TextInfo* AddText(char32_t character);

    const LegacyUIText& _graphic;
    std::vector<TextInfo>& _result;
    engine::Color32 _color;
    std::int32_t _ruby = InvalidIndex; // index where the current ruby text starts
};

} // namespace game
