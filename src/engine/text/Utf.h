#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Text is UTF-8 everywhere inside; these turn it into other forms and back. What isn't valid becomes U+FFFD.
namespace engine {

// Reads the code point at `position` and moves behind it. `position` must be inside the text.
char32_t NextCodePoint(std::string_view text, std::size_t& position);
void AppendUtf8(std::string& text, char32_t codePoint);

std::u32string ToUtf32(std::string_view utf8);
std::u16string ToUtf16(std::string_view utf8);
std::string ToUtf8(std::u32string_view text);
std::string ToUtf8(std::u16string_view text);

// The same text with every malformed sequence replaced.
std::string RepairUtf8(std::string_view text);
std::size_t CountCodePoints(std::string_view utf8);

// By Unicode's tables, whatever the language of the system is.
char32_t ToLower(char32_t character);
char32_t ToUpper(char32_t character);
bool IsLower(char32_t character);
bool IsUpper(char32_t character);

} // namespace engine
