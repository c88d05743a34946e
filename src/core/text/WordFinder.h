#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace game {

// Searches a text for the words of a long list. The cost depends on the length of the text, hardly on the number of
// words, as these are indexed by their first two characters.
class WordFinder {
public:
    void Set(const std::vector<std::string>& words); // empty words are never found

    struct Match {
        std::int32_t word; // index in the list
        std::size_t position, length;
    };
    // Returns all matches by position, including overlapping ones.
    std::vector<Match> Find(std::u32string_view text) const;
    bool Contains(std::u32string_view text) const;

private:
    template <class Call>
    bool FindUntil(std::u32string_view text, Call call) const;

    std::vector<std::u32string> _words;
    std::unordered_map<std::uint64_t, std::vector<std::int32_t>> _byStart;
};

} // namespace game
