/*
 * Brings text into one uniform spelling, so that word lists and digit checks can't miss a word
 * because of its character forms. UnifyText does the basic step, mainly to full-width capitals and
 * katakana; UnifyNumbers goes on from there and turns digit variants and number words into
 * full-width digits. CheckNgWord and DeleteNGWord first mask the allowed words in the unified text
 * and then search the rest for forbidden ones. CheckNgWord takes its lists as arguments, while
 * DeleteNGWord uses the two static ones.
 */
#include "core/text/NgWord.h"

#include "engine/text/Utf.h"

#include <algorithm>
#include <set>

namespace game {
namespace {

constexpr std::size_t kPhoneNumberLength = 10;
constexpr char32_t kFullWidthDistance = 0xFEE0; // offset from ASCII to full-width characters
constexpr char32_t kHalfVoicedMark = U'ﾞ', kHalfSemiVoicedMark = U'ﾟ';

// Full-width forms of the half-width katakana, in the order of their code points from U+FF66 on.
constexpr std::u32string_view kFullKana =
    U"ヲァィゥェォャュョッーアイウエオカキクケコサシスセソ"
    U"タチツテトナニヌネノハヒフヘホマミムメモヤユヨラリルレロワン";
constexpr std::u32string_view kVoicedKana = U"カキクケコサシスセソタチツテトハヒフヘホ";
constexpr std::u32string_view kSemiVoicedKana = U"ハヒフヘホ";

constexpr std::u32string_view kDigits = U"０１２３４５６７８９";
// All variants of the digits, starting at 0 or at 1.
constexpr std::u32string_view kDigitsFromZero[] = {U"0123456789", U"⁰¹²³⁴⁵⁶⁷⁸⁹", U"₀₁₂₃₄₅₆₇₈₉", U"⓪①②③④⑤⑥⑦⑧⑨",
                                                   U"零一二三四五六七八九"};
// The position in these strings is one less than the digit, as they have no zero.
constexpr std::u32string_view kDigitsFromOne[] = {U"ⅠⅡⅢⅣⅤⅥⅦⅧⅨ", U"ⅰⅱⅲⅳⅴⅵⅶⅷⅸ", U"壱弐参肆伍陸七捌玖"};

// A number word in katakana. In the list, longer words must precede shorter ones that they contain.
struct DigitReading {
    std::u32string_view reading;
    int digit;
};
// シチ must be replaced before シ, or it would become ４チ instead of ７.
constexpr DigitReading kDigitReadings[] = {{U"キュウ", 9}, {U"イチ", 1}, {U"サン", 3}, {U"ヨン", 4}, {U"ロク", 6},
                                           {U"ナナ", 7},   {U"シチ", 7}, {U"ハチ", 8}, {U"ゼロ", 0}, {U"レイ", 0},
                                           {U"ニ", 2},     {U"シ", 4},   {U"ゴ", 5},   {U"ク", 9}};

char32_t UnifyCharacter(char32_t c) {
    if (c >= U'ｦ' && c <= U'ﾝ')
        return kFullKana[c - U'ｦ'];
    // 'a' (0x61) becomes 0x41 + 0xFEE0 = U+FF21, the full-width 'A', so case is lost as well as
    // width.
    if (c >= U'a' && c <= U'z')
        return c - 0x20 + kFullWidthDistance;
    if (c >= U'ａ' && c <= U'ｚ')
        return c - 0x20;
    switch (c) {
        case U'"':
            return U'”';
        case U'\'':
            return U'’';
        case U',':
            return U'、';
        case U'[':
            return U'「';
        case U'\\':
            return U'￥';
        case U']':
            return U'」';
    }
    const bool digit = c >= U'0' && c <= U'9';
    // ASCII digits stay half-width here; UnifyDigit converts them. Spaces and control characters
    // also stay.
    return c > U' ' && c < 0x7F && !digit ? c + kFullWidthDistance : c;
}

// Combines a half-width kana with its voicing mark. Returns 0 if the combination is invalid.
char32_t UnifyMarkedCharacter(char32_t c, char32_t mark) {
    // For other characters `full` is 0, which is in neither set, so the result is 0.
    const char32_t full = c >= U'ｦ' && c <= U'ﾝ' ? kFullKana[c - U'ｦ'] : 0;
    // ｶ with ﾞ gives カ + 1 = ガ; ﾊ with ﾟ gives ハ + 2 = パ.
    if (mark == kHalfVoicedMark && kVoicedKana.find(full) != kVoicedKana.npos)
        return full + 1;
    return mark == kHalfSemiVoicedMark && kSemiVoicedKana.find(full) != kSemiVoicedKana.npos ? full + 2 : 0;
}

std::u32string UnifyText(std::string_view text) {
    const std::u32string raw = engine::ToUtf32(text);
    std::u32string result;
    result.reserve(raw.size());
    for (std::size_t i = 0; i < raw.size(); ++i) {
        const char32_t next = i + 1 < raw.size() ? raw[i + 1] : 0;
        if (next != kHalfVoicedMark && next != kHalfSemiVoicedMark) {
            result += UnifyCharacter(raw[i]);
            continue;
        }
        if (const char32_t marked = UnifyMarkedCharacter(raw[i], next))
            result += marked;
        else
            result.append({raw[i], next});
        // Skips the mark, which was handled together with the character before it.
        ++i;
    }
    return result;
}

char32_t UnifyDigit(char32_t c) {
    for (const std::u32string_view digits : kDigitsFromZero)
        if (const std::size_t value = digits.find(c); value != digits.npos)
            return kDigits[value];
    for (const std::u32string_view digits : kDigitsFromOne)
        if (const std::size_t value = digits.find(c); c != 0 && value != digits.npos)
            return kDigits[value + 1];
    return c;
}

void ReplaceEach(std::u32string& text, std::u32string_view what, char32_t by) {
    // The search goes on after the inserted character, so a replacement is never searched again.
    // `what` must not be empty: it would match at each position while the text keeps growing.
    for (std::size_t i = 0; (i = text.find(what, i)) != text.npos; ++i)
        text.replace(i, what.size(), 1, by);
}

std::u32string UnifyNumbers(std::string_view text) {
    // Number words are listed in full-width katakana, so UnifyText has to run first. ｲﾁﾆｻﾝ becomes
    // イチニサン and then １２３.
    std::u32string result = UnifyText(text);
    std::transform(result.begin(), result.end(), result.begin(), UnifyDigit);
    for (const DigitReading& reading : kDigitReadings)
        ReplaceEach(result, reading.reading, kDigits[reading.digit]);
    return result;
}

} // namespace

NgWordList NgWord::ngWordList;
OkWordList NgWord::okWordList;

std::string NgWord::UnifyString(std::string_view text) { return engine::ToUtf8(UnifyText(text)); }

std::string NgWord::UnifyNumberString(std::string_view text) { return engine::ToUtf8(UnifyNumbers(text)); }

std::string NgWord::ToNumberString(std::string_view text) {
    std::u32string digits = UnifyNumbers(text);
    // Digits that were apart are joined: "03-12" gives ０３１２.
    std::erase_if(digits, [](char32_t c) { return kDigits.find(c) == kDigits.npos; });
    return engine::ToUtf8(digits);
}

bool NgWord::IsPhoneNumberString(std::string_view text) {
    // Counts code points, since a full-width digit takes 3 bytes in UTF-8. Digits from the whole
    // text add up, so "090-1234-5678" has 11 and qualifies.
    return engine::CountCodePoints(ToNumberString(text)) >= kPhoneNumberLength;
}

bool NgWord::CheckNgWord(std::string_view text, const NgWordList& ngWords, const OkWordList& okWords) {
    // The result is true for acceptable text. An empty text or one with too many digits is refused
    // before the lists are used.
    if (text.empty() || IsPhoneNumberString(text))
        return false;
    std::u32string unified = UnifyText(text);
    // Allowed words are masked in the order of their list. A single search is enough, since masking a word can't make
    // another one appear.
    std::set<std::int32_t> allowed;
    // The set removes repeated matches and sorts the word indices.
    for (const WordFinder::Match& match : okWords.GetFinder().Find(unified))
        allowed.insert(match.word);
    // Each word shrinks to a single '/', which shifts the text after it, so words are replaced by
    // content and not by the match positions. The '/' also keeps the text on both sides from
    // joining.
    for (const std::int32_t word : allowed)
        ReplaceEach(unified, engine::ToUtf32(okWords.GetWords()[word]), U'/');
    return !ngWords.GetFinder().Contains(unified);
}

std::string NgWord::DeleteNGWord(std::string_view text) {
    std::u32string masked = UnifyText(text);
    // Allowed words are hidden only in this copy, so they remain readable in the result.
    std::u32string searched = masked;
    // One '/' per character keeps the length, so positions found in `searched` are also valid in
    // `masked`.
    for (const WordFinder::Match& match : okWordList.GetFinder().Find(masked))
        std::fill_n(searched.begin() + static_cast<std::ptrdiff_t>(match.position), match.length, U'/');
    for (const WordFinder::Match& match : ngWordList.GetFinder().Find(searched))
        std::fill_n(masked.begin() + static_cast<std::ptrdiff_t>(match.position), match.length, U'*');
    // The result is the unified text even if nothing was masked: "abc" comes back as ＡＢＣ.
    return engine::ToUtf8(masked);
}

} // namespace game
