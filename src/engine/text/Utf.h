#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Conversions from and to UTF-8, which is the encoding of all strings in the program. Invalid sequences become U+FFFD.
namespace engine {

// Returns the code point at `position`, which must be within the text, and advances `position`.
char32_t NextCodePoint(std::string_view text, std::size_t& position);
void AppendUtf8(std::string& text, char32_t codePoint);

std::u32string ToUtf32(std::string_view utf8);
std::u16string ToUtf16(std::string_view utf8);
std::string ToUtf8(std::u32string_view text);
std::string ToUtf8(std::u16string_view text);

// Replaces each invalid sequence by U+FFFD.
std::string RepairUtf8(std::string_view text);
std::size_t CountCodePoints(std::string_view utf8);

// Uses Unicode's mapping, independent of the locale.
char32_t ToLower(char32_t character);
char32_t ToUpper(char32_t character);
bool IsLower(char32_t character);
bool IsUpper(char32_t character);

} // namespace engine
