#include "engine/text/TextDirections.h"

#include <algorithm>
#include <new>
#include <span>

#include <fribidi.h>

namespace engine {
namespace {

// Whether the character is in a Unicode block of a right-to-left script.
bool IsInRightToLeftBlock(char32_t c) {
    if (c < 0x590 || (c >= 0x900 && c < 0xFB1D)) // quick test for Latin and Japanese
        return false;
    return c < 0xFE00 || (c >= 0xFE70 && c < 0xFEFF) || (c >= 0x10800 && c < 0x11000) || (c >= 0x1E800 && c < 0x1F000);
}

// Chooses the direction of the majority of words. Using the first word, as usual, would reverse the game's own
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
    // Ignore directional control characters, so that a player's name can't reverse the surrounding text.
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
    // Trailing spaces have the paragraph's direction. Only the last line of a paragraph can have any, and their level
    // is already correct.
    const FriBidiParType direction = FRIBIDI_LEVEL_TO_DIR(_levels[end - 1]);
    if (!fribidi_reorder_line(0, _types.data(), static_cast<FriBidiStrIndex>(end - first),
                              static_cast<FriBidiStrIndex>(first), direction, _levels.data(), nullptr, order.data()))
        throw std::bad_alloc();
}

} // namespace engine
