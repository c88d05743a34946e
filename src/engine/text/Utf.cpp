/*
 * Converts text between UTF-8, UTF-16 and UTF-32, and maps the case of single characters. UTF-8
 * input is decoded by the public NextCodePoint, which the conversions call in a loop with a shared
 * position, and UTF-8 output is written by Encode. Both replace what they can't represent by
 * U+FFFD, so bad input neither stops a loop nor reaches the output. The case functions share one
 * locale object, created on first use.
 */
#include "engine/text/Utf.h"

#include <clocale>
#include <cwctype>
#include <iterator>

namespace engine {
namespace {

constexpr char32_t kReplacement = 0xFFFD;

bool IsSurrogate(char32_t c) { return c >= 0xD800 && c <= 0xDFFF; }

// Encodes the code point as UTF-8 (up to 4 bytes), and returns the end position.
inline char* Encode(char* out, char32_t c) {
    const auto follow = [c](int shift) { return static_cast<char>(0x80 | ((c >> shift) & 0x3F)); };
    if (c < 0x80) {
        *out++ = static_cast<char>(c);
    } else if (c < 0x800) {
        *out++ = static_cast<char>(0xC0 | c >> 6);
        *out++ = follow(0);
    } else if (c > 0x10FFFF || IsSurrogate(c)) {
        // Surrogates and values above the last code point have no valid UTF-8 form, so U+FFFD is
        // written in their place, which takes three bytes.
        return Encode(out, kReplacement);
    } else {
        if (c < 0x10000) {
            *out++ = static_cast<char>(0xE0 | c >> 12);
        } else {
            *out++ = static_cast<char>(0xF0 | c >> 18);
            *out++ = follow(12);
        }
        *out++ = follow(6);
        *out++ = follow(0);
    }
    return out;
}

inline char32_t NextCodePoint(std::u16string_view text, std::size_t& position) {
    const char32_t c = text[position++];
    // An unpaired surrogate is returned unchanged, and Encode turns it into U+FFFD later. The end
    // of the text is tested before the next unit is read.
    if (c < 0xD800 || c >= 0xDC00 || position == text.size() || text[position] < 0xDC00 || text[position] >= 0xE000)
        return c;
    // For D83D DE00: 0x10000 + (0x3D << 10) + 0x200 = 0x1F600.
    return 0x10000 + ((c - 0xD800) << 10) + (text[position++] - 0xDC00);
}

} // namespace

char32_t NextCodePoint(std::string_view text, std::size_t& position) {
    const auto lead = static_cast<unsigned char>(text[position++]);
    if (lead < 0x80)
        return lead;
    // Number of bytes that follow the lead byte. C0 and C1 could only start overlong encodings,
    // and 80 to BF are continuation bytes, so they get 0 like F5 and above.
    const int more = lead >= 0xC2 && lead <= 0xDF   ? 1
                     : (lead & 0xF0) == 0xE0        ? 2
                     : lead >= 0xF0 && lead <= 0xF4 ? 3
                                                    : 0;
    if (more == 0)
        return kReplacement;
    // The mask keeps the payload bits of the lead: 5, 4 or 3 bits for 1, 2 or 3 more bytes. E2 82
    // AC gives 2, then 0x82, then 0x20AC.
    char32_t result = lead & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        // A text that ends too early reads as 0 here, which isn't a continuation byte and so
        // yields U+FFFD.
        const auto next = position < text.size() ? static_cast<unsigned char>(text[position]) : 0;
        // The offending byte isn't consumed, so the next call starts with it: E2 41 gives U+FFFD
        // and then "A".
        if ((next & 0xC0) != 0x80)
            return kReplacement;
        // The second byte also detects overlong encodings, surrogates and values above the last code point.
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
    char bytes[4];
    text.append(bytes, Encode(bytes, c));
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
            // 0xD7C0 is 0xD800 minus 0x40, which subtracts the 0x10000 offset after the shift. For
            // 0x1F600: 0xD7C0 + 0x7D = 0xD83D, and the low half is 0xDE00.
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
    // Encode into a local buffer first: most texts fit, and the string is then allocated with its final size.
    char piece[1024];
    char* out = piece;
    for (std::size_t i = 0; i < text.size();) {
        out = Encode(out, NextCodePoint(text, i));
        // Flushes as soon as fewer than four bytes are left, because Encode writes up to four
        // without checking for space.
        if (out > std::end(piece) - 4) {
            result.append(piece, out);
            out = piece;
        }
    }
    return result.append(piece, out);
}

std::string RepairUtf8(std::string_view text) {
    std::string result;
    std::size_t copied = 0;
    for (std::size_t i = 0; i < text.size();) {
        const std::size_t start = i;
        // A U+FFFD that is validly encoded in the text also gets here, and is replaced by the same
        // three bytes.
        if (NextCodePoint(text, i) != kReplacement)
            continue;
        result.append(text, copied, start - copied);
        AppendUtf8(result, kReplacement);
        copied = i;
    }
    return result.append(text, copied);
}

std::size_t CountCodePoints(std::string_view utf8) {
    std::size_t count = 0;
    for (std::size_t i = 0; i < utf8.size(); ++count)
        NextCodePoint(utf8, i);
    return count;
}

namespace {

locale_t GetUnicodeLocale() {
    static const locale_t locale = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    return locale;
}

} // namespace

char32_t ToLower(char32_t character) {
    return static_cast<char32_t>(towlower_l(static_cast<wint_t>(character), GetUnicodeLocale()));
}

char32_t ToUpper(char32_t character) {
    return static_cast<char32_t>(towupper_l(static_cast<wint_t>(character), GetUnicodeLocale()));
}

bool IsLower(char32_t character) { return iswlower_l(static_cast<wint_t>(character), GetUnicodeLocale()) != 0; }

bool IsUpper(char32_t character) { return iswupper_l(static_cast<wint_t>(character), GetUnicodeLocale()) != 0; }

} // namespace engine
