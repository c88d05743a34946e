#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

// Classifies and converts characters that players type, and measures text. Widths are in half-width characters
// ("bytes"): 1 for ASCII and half-width katakana, 0 for variation selectors, 2 for all others. The limits of text
// fields, chat lines and names use the same unit. Positions are byte offsets in UTF-8.
class CharCode {
public:
    static bool IsLower(char32_t c);
    static bool IsUpper(char32_t c);
    static constexpr bool IsControl(char32_t c) { return c <= 0x1F || (c >= 0x7F && c <= 0x9F); }
    static constexpr bool IsHankaku(char32_t c) { return c <= 0x7F || (c >= 0xFF61 && c <= 0xFF9F); }
    static constexpr bool IsHighSurrogate(char32_t c) { return c >= 0xD800 && c <= 0xDBFF; }
    static constexpr bool IsLowSurrogate(char32_t c) { return c >= 0xDC00 && c <= 0xDFFF; }
    static bool IsVariationSelector(char32_t c);
    static constexpr bool IsCombiningCharacter(char32_t c) { return c == 0x3099 || c == 0x309A; }
    static bool IsAlphabet(char32_t c); // also full-width letters
    static bool IsVoicedConsonant(char32_t c);
    static bool IsSemiVoicedConsonant(char32_t c);
    static constexpr bool IsDoubleConsonant(char32_t c) { return c == U'っ' || c == U'ッ'; }
    static constexpr bool IsSyllabic(char32_t c) { return c == U'ん' || c == U'ン'; }
    static bool IsEmoji(char32_t c);

    // These convert a character to another form. Characters without such a form are returned unchanged.
    static char32_t ToLower(char32_t c);
    static char32_t ToUpper(char32_t c);
    static char32_t JapaneseToLower(char32_t c); // converts to small kana
    static char32_t JapaneseToUpper(char32_t c); // converts to normal kana
    static char32_t ToVoicedConsonant(char32_t c);
    static char32_t ToSemiVoicedConsonant(char32_t c);

    static constexpr char16_t GetHighSurrogate(char32_t c) { return static_cast<char16_t>(0xD7C0 + (c >> 10)); }
    static constexpr char16_t GetLowSurrogate(char32_t c) { return static_cast<char16_t>(0xDC00 | (c & 0x3FF)); }
    static std::string ConvertFromUtf32(char32_t c);
    static std::int32_t HexToInt(char32_t c); // -1 if it isn't a hexadecimal digit

    static std::string HiraganaToKatakana(std::string_view s);
    static std::string KatakanaToHiragana(std::string_view s);
    static std::string TrimEnd(std::string_view s);
    static std::int32_t HexToInt(std::string_view s); // parses the leading digits
    static std::string IntToHex(std::int32_t value);  // 42 gives "0x2a"
    static std::int32_t GetStringLineCount(std::string_view s);

    static std::int32_t GetLengthByte(char32_t c);
    static std::int32_t GetStringLengthByte(std::string_view s);
    static std::int32_t GetStringLongestLineLengthByte(std::string_view s);
    // Returns the longest prefix that is at most `n` half-width characters wide.
    static std::string GetLeftByteString(std::string_view s, std::int32_t n);
    // Returns the number of bytes, from byte `start` on, that fit into a width of `maxLength` half-width characters.
    static std::int32_t GetCharCount(std::string_view s, std::int32_t start, std::int32_t maxLength);

    static std::string GetFileName(std::string_view path);
    static std::string GetFileNameWithoutExtension(std::string_view path);
};

} // namespace game
