#include "engine/text/LineBreak.h"

#include <algorithm>
#include <string_view>

namespace engine {
namespace {

constexpr std::u32string_view kNotAtStart =
    U"、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝」』】〉》〕’”…‥"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.!?:;)]}%";
constexpr std::u32string_view kNotAtEnd = U"（［｛「『【〈《〔‘“([{";

// Scripts that are written without spaces.
bool IsIdeographic(char32_t c) {
    return (c >= 0x2E80 && c < 0xA4D0) || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFE30 && c < 0xFE50) ||
           (c >= 0xFF00 && c < 0xFFF0) || (c >= 0x1F000 && c < 0x40000);
}

} // namespace

bool CanBreakBetween(char32_t before, char32_t after) {
    if (before == U' ' || before == U'\u3000')
        return after != U' ';
    if (!IsIdeographic(before) && !IsIdeographic(after))
        return before == U'-' && after != U' ';
    return after != U' ' && kNotAtStart.find(after) == kNotAtStart.npos && kNotAtEnd.find(before) == kNotAtEnd.npos;
}

} // namespace engine
