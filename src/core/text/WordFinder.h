#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace game {

// Finds the words of a long list in a text. What it costs depends on the text, hardly on the number of words: only
// those are compared that begin with the two characters at a place.
class WordFinder {
public:
    void Set(const std::vector<std::string>& words); // empty ones are never found

    struct Match {
        std::int32_t word; // in the list
        std::size_t position, length;
    };
    // Overlapping ones too, by position.
    std::vector<Match> Find(std::u32string_view text) const;
    bool Contains(std::u32string_view text) const;

private:
    template <class Call>
    bool FindUntil(std::u32string_view text, Call call) const;

    std::vector<std::u32string> _words;
    std::unordered_map<std::uint64_t, std::vector<std::int32_t>> _byStart;
};

} // namespace game
