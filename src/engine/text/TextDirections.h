#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

// Characters that run in the same direction, and are shaped together.
struct TextRun {
    std::size_t first = 0, end = 0;
    bool isRightToLeft = false;
};

// Determines which characters of a text run from right to left, as those of Hebrew and Arabic do, and the order in
// which the characters of a line are drawn. Texts without such characters cost nothing but the search for them.
class TextDirections {
public:
    explicit TextDirections(std::u32string_view text);

    bool IsRightToLeft(std::size_t character) const { return !_levels.empty() && _levels[character] % 2 != 0; }
    TextRun GetRun(std::size_t first) const; // from that character on
    // `order`: all characters of the text. Those from `first` to `end` are put in their order from left to right.
    void OrderLine(std::size_t first, std::size_t end, std::vector<std::int32_t>& order);

private:
    std::size_t _length;
    // As FriBidi wants them; both are empty when everything runs from left to right.
    std::vector<std::uint32_t> _types;
    std::vector<signed char> _levels; // of nested directions; odd ones run from right to left
};

} // namespace engine
