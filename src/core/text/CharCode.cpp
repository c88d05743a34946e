/*
 * Classifies, converts and measures characters and UTF-8 text: kana, emoji, hexadecimal numbers,
 * display widths and file names. The kana methods rest on three sets of plain hiragana: a katakana
 * is first shifted onto its hiragana, and small, voiced and semi-voiced forms are then found at a
 * distance of 1 or 2. Where a string must be read by character, engine::NextCodePoint decodes it
 * and moves the byte position on. The width methods build on GetLengthByte. No state is kept, so
 * calls can come in any order.
 */
#include "core/text/CharCode.h"

#include "engine/text/Utf.h"

#include <algorithm>
#include <iterator>

namespace game {
namespace {

// Both ends are inclusive, so a single character has `first` equal to `last`.
struct CodeRange {
    char32_t first, last;
};
// IsEmoji bisects this table, so the ranges must stay in ascending order and must not overlap.
constexpr CodeRange kEmoji[] = {
    {0xA9, 0xA9},      {0xAE, 0xAE},     {0x203C, 0x203C}, {0x2049, 0x2049}, {0x2122, 0x2122}, {0x2139, 0x2139},
    {0x2194, 0x2199},  {0x21A9, 0x21AA}, {0x231A, 0x231B}, {0x2328, 0x2328}, {0x23CF, 0x23CF}, {0x23E9, 0x23F3},
    {0x23F8, 0x23FA},  {0x25AA, 0x25AB}, {0x25B6, 0x25B6}, {0x25C0, 0x25C0}, {0x25FB, 0x25FE}, {0x2600, 0x2604},
    {0x260E, 0x260E},  {0x2611, 0x2611}, {0x2614, 0x2615}, {0x2618, 0x2618}, {0x261D, 0x261D}, {0x2620, 0x2620},
    {0x2622, 0x2623},  {0x2626, 0x2626}, {0x262A, 0x262A}, {0x262E, 0x262F}, {0x2638, 0x263A}, {0x2648, 0x2653},
    {0x2660, 0x2660},  {0x2663, 0x2663}, {0x2665, 0x2666}, {0x2668, 0x2668}, {0x267B, 0x267B}, {0x267F, 0x267F},
    {0x2692, 0x2694},  {0x2696, 0x2697}, {0x2699, 0x2699}, {0x269B, 0x269C}, {0x26A0, 0x26A1}, {0x26AA, 0x26AB},
    {0x26B0, 0x26B1},  {0x26BD, 0x26BE}, {0x26C4, 0x26C5}, {0x26C8, 0x26C8}, {0x26CE, 0x26CF}, {0x26D1, 0x26D1},
    {0x26D3, 0x26D4},  {0x26E9, 0x26EA}, {0x26F0, 0x26F5}, {0x26F7, 0x26FA}, {0x26FD, 0x26FD}, {0x2702, 0x2702},
    {0x2705, 0x2705},  {0x2708, 0x270D}, {0x270F, 0x270F}, {0x2712, 0x2712}, {0x2714, 0x2714}, {0x2716, 0x2716},
    {0x271D, 0x271D},  {0x2721, 0x2721}, {0x2728, 0x2728}, {0x2733, 0x2734}, {0x2744, 0x2744}, {0x2747, 0x2747},
    {0x274C, 0x274C},  {0x274E, 0x274E}, {0x2753, 0x2755}, {0x2757, 0x2757}, {0x2763, 0x2764}, {0x2795, 0x2797},
    {0x27A1, 0x27A1},  {0x27B0, 0x27B0}, {0x27BF, 0x27BF}, {0x2934, 0x2935}, {0x2B05, 0x2B07}, {0x2B1B, 0x2B1C},
    {0x2B50, 0x2B50},  {0x2B55, 0x2B55}, {0x3030, 0x3030}, {0x303D, 0x303D}, {0x3297, 0x3297}, {0x3299, 0x3299},
    {0x1D000, 0x1F9FF}};

// Offset from a hiragana to its katakana. In both alphabets, voiced and small forms are adjacent to the plain ones.
constexpr char32_t kKanaDistance = 0x60;
// The small form is one code point before each of these: っ is U+3063 and つ is U+3064.
constexpr std::u32string_view kSmallable = U"あいうえおつやゆよわ";
// The voiced form is one code point after each of these: か is U+304B and が is U+304C.
constexpr std::u32string_view kVoiceable = U"かきくけこさしすせそたちつてとはひふへほ";
// The semi-voiced form is two code points after each of these, behind the voiced one: は is U+306F,
// ば U+3070 and ぱ U+3071.
constexpr std::u32string_view kSemiVoiceable = U"はひふへほ";

bool IsKatakanaCode(char32_t c) { return c >= 0x30A1 && c <= 0x30F3; }

// Whether the kana, moved back by `distance`, is in the set. `set` contains hiragana; `c` can also be katakana.
bool IsKanaOf(std::u32string_view set, char32_t c, char32_t distance = 0) {
    // For パ (U+30D1) and a distance of 2, 0x30D1 - 0x60 - 2 is 0x306F, which is は. A code smaller
    // than the distance wraps to a huge unsigned value that isn't in the set.
    const char32_t hiragana = (IsKatakanaCode(c) ? c - kKanaDistance : c) - distance;
    return set.find(hiragana) != set.npos;
}

std::string MapCodePoints(std::string_view s, char32_t (*map)(char32_t)) {
    std::string result;
    result.reserve(s.size());
    for (std::size_t i = 0; i < s.size();)
        engine::AppendUtf8(result, map(engine::NextCodePoint(s, i)));
    return result;
}

} // namespace

bool CharCode::IsVariationSelector(char32_t c) {
    return (c >= 0x180B && c <= 0x180D) || (c >= 0xFE00 && c <= 0xFE0F) || (c >= 0xE0100 && c <= 0xE01EF);
}

bool CharCode::IsAlphabet(char32_t c) {
    return (c >= U'A' && c <= U'Z') || (c >= U'a' && c <= U'z') || (c >= 0xFF21 && c <= 0xFF3A) ||
           (c >= 0xFF41 && c <= 0xFF5A);
}

bool CharCode::IsVoicedConsonant(char32_t c) { return IsKanaOf(kVoiceable, c, 1); }

bool CharCode::IsSemiVoicedConsonant(char32_t c) { return IsKanaOf(kSemiVoiceable, c, 2); }

bool CharCode::IsEmoji(char32_t c) {
    // Finds the first range that starts after `c`; only the one before it can contain `c`. For
    // U+2196 that is 0x2194 to 0x2199, so the result is true; U+219A gets the same range but lies
    // past its end. If `c` precedes the whole table, there is no range before it.
    const auto after = std::upper_bound(std::begin(kEmoji), std::end(kEmoji), c,
                                        [](char32_t code, const CodeRange& range) { return code < range.first; });
    return after != std::begin(kEmoji) && c <= std::prev(after)->last;
}

bool CharCode::IsLower(char32_t c) { return engine::IsLower(c); }
bool CharCode::IsUpper(char32_t c) { return engine::IsUpper(c); }
char32_t CharCode::ToLower(char32_t c) { return engine::ToLower(c); }
char32_t CharCode::ToUpper(char32_t c) { return engine::ToUpper(c); }

char32_t CharCode::JapaneseToLower(char32_t c) { return IsKanaOf(kSmallable, c) ? c - 1 : c; }

// Looks up the code point after `c`, because a small kana directly precedes its normal form: ッ
// (U+30C3) becomes ツ (U+30C4).
char32_t CharCode::JapaneseToUpper(char32_t c) { return IsKanaOf(kSmallable, c + 1) ? c + 1 : c; }

char32_t CharCode::ToVoicedConsonant(char32_t c) { return IsKanaOf(kVoiceable, c) ? c + 1 : c; }

char32_t CharCode::ToSemiVoicedConsonant(char32_t c) { return IsKanaOf(kSemiVoiceable, c) ? c + 2 : c; }

std::string CharCode::ConvertFromUtf32(char32_t c) {
    std::string result;
    engine::AppendUtf8(result, c);
    return result;
}

std::int32_t CharCode::HexToInt(char32_t c) {
    if (c >= U'0' && c <= U'9')
        return static_cast<std::int32_t>(c - U'0');
    if (c >= U'a' && c <= U'f')
        return static_cast<std::int32_t>(c - U'a' + 10);
    if (c >= U'A' && c <= U'F')
        return static_cast<std::int32_t>(c - U'A' + 10);
    return -1;
}

std::string CharCode::HiraganaToKatakana(std::string_view s) {
    // U+3041 to U+3093 lands exactly on the range of IsKatakanaCode, so KatakanaToHiragana can
    // reverse it. Characters outside, such as the long vowel mark ー, stay as they are.
    return MapCodePoints(s, [](char32_t c) -> char32_t { return c >= 0x3041 && c <= 0x3093 ? c + kKanaDistance : c; });
}

std::string CharCode::KatakanaToHiragana(std::string_view s) {
    return MapCodePoints(s, [](char32_t c) -> char32_t { return IsKatakanaCode(c) ? c - kKanaDistance : c; });
}

std::string CharCode::TrimEnd(std::string_view s) {
    constexpr std::u32string_view spaces = U" \t\n\v\f\r\u0085\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
    std::size_t end = 0;
    for (std::size_t i = 0; i < s.size();) {
        const char32_t c = engine::NextCodePoint(s, i);
        // `i` is already past the character here, so `end` is the byte after the last character
        // that isn't a space. Spaces inside the text are kept, and a text of spaces alone gives an
        // empty string.
        if (spaces.find(c) == spaces.npos && !(c >= 0x2000 && c <= 0x200A))
            end = i;
    }
    return std::string(s.substr(0, end));
}

std::int32_t CharCode::HexToInt(std::string_view s) {
    std::uint32_t value = 0;
    for (const char c : s) {
        const std::int32_t digit = HexToInt(static_cast<char32_t>(static_cast<unsigned char>(c)));
        if (digit < 0)
            break;
        // "1Fg" gives 1 * 16 + 15 = 31, as the loop stops at the 'g'. It also stops at the 'x' of
        // a "0x" prefix, which gives 0. Beyond eight digits, the unsigned value keeps the low 32
        // bits.
        value = value * 16 + static_cast<std::uint32_t>(digit);
    }
    return static_cast<std::int32_t>(value);
}

std::string CharCode::IntToHex(std::int32_t value) {
    std::string digits;
    // Unsigned, so that a negative value gives its two's complement: -1 becomes "0xffffffff".
    auto rest = static_cast<std::uint32_t>(value);
    // The loop runs at least once, so 0 gives "0x0". The digits come out last first and are
    // reversed at the end.
    do {
        digits += "0123456789abcdef"[rest % 16];
        rest /= 16;
    } while (rest);
    return "0x" + std::string(digits.rbegin(), digits.rend());
}

std::int32_t CharCode::GetStringLineCount(std::string_view s) {
    // An empty text has one line, and a final '\n' starts another one.
    return 1 + static_cast<std::int32_t>(std::count(s.begin(), s.end(), '\n'));
}

std::int32_t CharCode::GetLengthByte(char32_t c) {
    // Must come first, since the check below would give these selectors a width of 2.
    if (IsVariationSelector(c))
        return 0;
    return IsHankaku(c) || IsHighSurrogate(c) || IsLowSurrogate(c) ? 1 : 2;
}

std::int32_t CharCode::GetStringLengthByte(std::string_view s) {
    std::int32_t length = 0;
    for (std::size_t i = 0; i < s.size();) {
        const char32_t c = engine::NextCodePoint(s, i);
        length += c > 0xFFFF ? 2 : GetLengthByte(c); // above U+FFFF, both UTF-16 units have width 1
    }
    return length;
}

std::int32_t CharCode::GetStringLongestLineLengthByte(std::string_view s) {
    std::int32_t longest = 0;
    while (true) {
        const std::size_t end = s.find('\n');
        // Without another '\n', `end` is npos and substr takes the whole rest.
        longest = std::max(longest, GetStringLengthByte(s.substr(0, end)));
        if (end == s.npos)
            return longest;
        s.remove_prefix(end + 1);
    }
}

std::int32_t CharCode::GetCharCount(std::string_view s, std::int32_t start, std::int32_t maxLength) {
    std::size_t i = static_cast<std::size_t>(start), end = i;
    std::int32_t length = 0;
    while (i < s.size()) {
        length += GetLengthByte(engine::NextCodePoint(s, i));
        if (length > maxLength)
            break;
        // Moves on only once the whole character fits, so none is cut in half. For "aあ" and a
        // width of 2, 'a' makes 1 and あ would make 3, so the result is 1 byte. A selector of width
        // 0 still fits after a full line.
        end = i;
    }
    return static_cast<std::int32_t>(end) - start;
}

std::string CharCode::GetLeftByteString(std::string_view s, std::int32_t n) {
    return std::string(s.substr(0, static_cast<std::size_t>(GetCharCount(s, 0, n))));
}

std::string CharCode::GetFileName(std::string_view path) {
    return std::string(path.substr(path.rfind('/') + 1)); // if the path has no '/', npos + 1 is 0
}

std::string CharCode::GetFileNameWithoutExtension(std::string_view path) {
    // The directories are removed first, so that a dot in their names isn't taken for the
    // extension.
    const std::string name = GetFileName(path);
    // Only the last extension goes: "b.tar.gz" gives "b.tar". Without a dot, npos keeps the whole
    // name.
    return name.substr(0, name.rfind('.'));
}

} // namespace game
