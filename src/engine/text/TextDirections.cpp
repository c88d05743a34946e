#include "engine/text/TextDirections.h"

#include <algorithm>
#include <new>
#include <span>

#include <fribidi.h>

namespace engine {
namespace {

// The blocks whose letters run from right to left.
bool IsInRightToLeftBlock(char32_t c) {
    if (c < 0x590 || (c >= 0x900 && c < 0xFB1D)) // Latin and Japanese
        return false;
    return c < 0xFE00 || (c >= 0xFE70 && c < 0xFEFF) || (c >= 0x10800 && c < 0x11000) || (c >= 0x1E800 && c < 0x1F000);
}

// A paragraph runs from right to left if most of its words do. Going by the first word would turn the game's own
// sentences that begin with a player's Hebrew name.
FriBidiParType FindParagraphDirection(std::span<const FriBidiCharType> types) {
    int rightToLeft = 0, leftToRight = 0;
    bool isInWord = false;
    for (const FriBidiCharType type : types) {
        if (FRIBIDI_IS_LETTER(type) && !isInWord)
            ++(FRIBIDI_IS_RTL(type) ? rightToLeft : leftToRight);
        isInWord = FRIBIDI_IS_LETTER(type) || (isInWord && !FRIBIDI_IS_SPACE(type));
    }
    return rightToLeft > leftToRight ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_LTR;
}

} // namespace

TextDirections::TextDirections(std::u32string_view text) : _length(text.size()) {
    if (std::ranges::none_of(text, IsInRightToLeftBlock))
        return;
    _types.resize(text.size());
    _levels.resize(text.size());
    std::vector<FriBidiBracketType> brackets(text.size());
    const auto* characters = reinterpret_cast<const FriBidiChar*>(text.data());
    const auto length = static_cast<FriBidiStrIndex>(text.size());
    fribidi_get_bidi_types(characters, length, _types.data());
    // Control characters in a player's name must not turn the text around it.
    std::ranges::replace_if(
        _types, [](auto type) { return FRIBIDI_IS_EXPLICIT(type) || FRIBIDI_IS_ISOLATE(type); }, FRIBIDI_TYPE_BN);
    fribidi_get_bracket_types(characters, length, _types.data(), brackets.data());
    for (std::size_t first = 0; first < text.size();) {
        const std::size_t end = std::min(text.find(U'\n', first), text.size() - 1) + 1;
        FriBidiParType direction = FindParagraphDirection(std::span(_types).subspan(first, end - first));
        if (!fribidi_get_par_embedding_levels_ex(&_types[first], &brackets[first],
                                                 static_cast<FriBidiStrIndex>(end - first), &direction,
                                                 &_levels[first]))
            throw std::bad_alloc();
        first = end;
    }
}

TextRun TextDirections::GetRun(std::size_t first) const {
    TextRun run{first, _length, IsRightToLeft(first)};
    if (!_levels.empty())
        for (run.end = first + 1; run.end < _length && _levels[run.end] == _levels[first];)
            ++run.end;
    return run;
}

void TextDirections::OrderLine(std::size_t first, std::size_t end, std::vector<std::int32_t>& order) {
    if (_levels.empty() || first == end)
        return;
    // A blank at the end of a line belongs to the paragraph's direction. Only the last line of one can have any, and
    // there it has that direction already.
    const FriBidiParType direction = FRIBIDI_LEVEL_TO_DIR(_levels[end - 1]);
    if (!fribidi_reorder_line(0, _types.data(), static_cast<FriBidiStrIndex>(end - first),
                              static_cast<FriBidiStrIndex>(first), direction, _levels.data(), nullptr, order.data()))
        throw std::bad_alloc();
}

} // namespace engine
