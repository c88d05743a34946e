#include "core/text/WordFinder.h"

#include "engine/text/Utf.h"

namespace game {
namespace {

// Returns the key of a word: its first two characters, or its only one.
std::uint64_t GetWordStart(std::u32string_view text) {
    return text.size() > 1 ? std::uint64_t{text[1]} << 32 | text[0] : text[0];
}

} // namespace

void WordFinder::Set(const std::vector<std::string>& words) {
    _words.clear();
    _byStart.clear();
    for (const std::string& word : words) {
        const std::u32string& added = _words.emplace_back(engine::ToUtf32(word));
        if (!added.empty())
            _byStart[GetWordStart(added)].push_back(static_cast<std::int32_t>(_words.size()) - 1);
    }
}

// Calls `call` for each match, until it returns true.
template <class Call>
bool WordFinder::FindUntil(std::u32string_view text, Call call) const {
    for (std::size_t i = 0; i < text.size(); ++i)
        for (const std::u32string_view start : {text.substr(i, 1), text.substr(i, 2)}) {
            const auto found = _byStart.find(GetWordStart(start));
            if (found == _byStart.end())
                continue;
            for (const std::int32_t word : found->second)
                if (text.substr(i).starts_with(_words[word]) && call(Match{word, i, _words[word].size()}))
                    return true;
            if (i + 1 == text.size())
                break; // at the last character, the substrings of length 1 and 2 are the same
        }
    return false;
}

std::vector<WordFinder::Match> WordFinder::Find(std::u32string_view text) const {
    std::vector<Match> matches;
    FindUntil(text, [&](const Match& match) {
        matches.push_back(match);
        return false;
    });
    return matches;
}

bool WordFinder::Contains(std::u32string_view text) const {
    return FindUntil(text, [](const Match&) { return true; });
}

} // namespace game
