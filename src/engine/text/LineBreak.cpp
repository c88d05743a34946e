/*
 * Decides from two adjacent characters alone whether a line may wrap between them. Spaces come
 * first, then pairs without an ideographic character, which keeps Latin words whole. For the
 * remaining pairs, a break is allowed unless the punctuation tables or the Unicode category of the
 * second character forbid it.
 */
#include "engine/text/LineBreak.h"

#include <algorithm>
#include <string_view>

#include <hb.h>

namespace engine {
namespace {

constexpr std::u32string_view kNotAtStart =
    U"、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝」』】〉》〕’”…‥"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶﾞﾟ,.!?:;)]}%";
constexpr std::u32string_view kNotAtEnd = U"（［｛「『【〈《〔‘“([{";

// Whether the character belongs to a script without spaces.
bool IsIdeographic(char32_t c) {
    return (c >= 0x2E80 && c < 0xA4D0) || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFE30 && c < 0xFE50) ||
           (c >= 0xFF00 && c < 0xFFF0) || (c >= 0x1F000 && c < 0x40000);
}

bool IsCombiningMark(char32_t c) {
    const auto category = hb_unicode_general_category(hb_unicode_funcs_get_default(), c);
    return category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK ||
           category == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK;
}

} // namespace

bool CanBreakBetween(char32_t before, char32_t after) {
    // In a run of spaces, the break comes after the last one, so that the next line doesn't begin
    // with a space.
    if (before == U' ' || before == U'\u3000')
        return after != U' ';
    if (!IsIdeographic(before) && !IsIdeographic(after))
        return before == U'-' && after != U' ';
    // kNotAtStart and kNotAtEnd contain no kanji, so skip the search for them.
    const auto isKanji = [](char32_t c) { return c >= 0x3400 && c < 0xA000; };
    return after != U' ' &&
           (isKanji(after) || (kNotAtStart.find(after) == kNotAtStart.npos && !IsCombiningMark(after))) &&
           (isKanji(before) || kNotAtEnd.find(before) == kNotAtEnd.npos);
}

} // namespace engine
