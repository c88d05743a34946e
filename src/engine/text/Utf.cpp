#include "engine/text/Utf.h"

namespace engine {
namespace {

constexpr char32_t kReplacement = 0xFFFD;

bool IsSurrogate(char32_t c) { return c >= 0xD800 && c <= 0xDFFF; }

} // namespace

char32_t NextCodePoint(std::string_view text, std::size_t& position) {
    const auto lead = static_cast<unsigned char>(text[position++]);
    if (lead < 0x80)
        return lead;
    const int more = lead >= 0xC2 && lead <= 0xDF   ? 1
                     : (lead & 0xF0) == 0xE0        ? 2
                     : lead >= 0xF0 && lead <= 0xF4 ? 3
                                                    : 0;
    if (more == 0)
        return kReplacement;
    char32_t result = lead & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        const auto next = position < text.size() ? static_cast<unsigned char>(text[position]) : 0;
        if ((next & 0xC0) != 0x80)
            return kReplacement;
        // The second byte also tells overlong forms, surrogates and what lies past the last code point.
        const bool bad = i == 0 && ((lead == 0xE0 && next < 0xA0) || (lead == 0xED && next > 0x9F) ||
                                    (lead == 0xF0 && next < 0x90) || (lead == 0xF4 && next > 0x8F));
        if (bad)
            return kReplacement;
        result = result << 6 | (next & 0x3F);
        ++position;
    }
    return result;
}

void AppendUtf8(std::string& text, char32_t c) {
    if (c > 0x10FFFF || IsSurrogate(c))
        c = kReplacement;
    if (c < 0x80) {
        text += static_cast<char>(c);
        return;
    }
    const int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    static constexpr unsigned kLead[] = {0, 0xC0, 0xE0, 0xF0};
    text += static_cast<char>(kLead[more] | c >> (6 * more));
    for (int i = more - 1; i >= 0; --i)
        text += static_cast<char>(0x80 | ((c >> (6 * i)) & 0x3F));
}

std::u32string ToUtf32(std::string_view utf8) {
    std::u32string result;
    result.reserve(utf8.size());
    for (std::size_t i = 0; i < utf8.size();)
        result += NextCodePoint(utf8, i);
    return result;
}

std::u16string ToUtf16(std::string_view utf8) {
    std::u16string result;
    result.reserve(utf8.size());
    for (std::size_t i = 0; i < utf8.size();) {
        const char32_t c = NextCodePoint(utf8, i);
        if (c < 0x10000) {
            result += static_cast<char16_t>(c);
        } else {
            result += static_cast<char16_t>(0xD7C0 + (c >> 10));
            result += static_cast<char16_t>(0xDC00 + (c & 0x3FF));
        }
    }
    return result;
}

std::string ToUtf8(std::u32string_view text) {
    std::string result;
    result.reserve(text.size());
    for (const char32_t c : text)
        AppendUtf8(result, c);
    return result;
}

std::string ToUtf8(std::u16string_view text) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i];
        const bool pair =
            c >= 0xD800 && c < 0xDC00 && i + 1 < text.size() && text[i + 1] >= 0xDC00 && text[i + 1] < 0xE000;
        AppendUtf8(result, pair ? 0x10000 + ((c - 0xD800) << 10) + (text[++i] - 0xDC00) : c);
    }
    return result;
}

std::string RepairUtf8(std::string_view text) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size();)
        AppendUtf8(result, NextCodePoint(text, i));
    return result;
}

std::size_t CountCodePoints(std::string_view utf8) {
    std::size_t count = 0;
    for (std::size_t i = 0; i < utf8.size(); ++count)
        NextCodePoint(utf8, i);
    return count;
}

} // namespace engine
