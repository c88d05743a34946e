#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

// Consecutive characters of the same direction, which are shaped together.
struct TextRun {
    std::size_t first = 0, end = 0;
    bool isRightToLeft = false;
};

// Bidirectional text layout: determines which characters run from right to left, as in Hebrew and Arabic, and the
// visual order of each line. For other texts, the only cost is a search for such characters.
class TextDirections {
public:
    explicit TextDirections(std::u32string_view text);

    bool IsRightToLeft(std::size_t character) const { return !_levels.empty() && _levels[character] % 2 != 0; }
    TextRun GetRun(std::size_t first) const; // returns the run that begins at `first`
    // `order` contains the indices of all characters in the text. Sorts those from `first` to `end` (exclusive) into
    // visual order, from left to right.
    void OrderLine(std::size_t first, std::size_t end, std::vector<std::int32_t>& order);

private:
    std::size_t _length;
    // Data for FriBidi. Empty if all text runs from left to right.
    std::vector<std::uint32_t> _types;
    std::vector<signed char> _levels; // embedding levels; odd ones run from right to left
};

} // namespace engine
