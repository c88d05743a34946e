#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace game {

// A dictionary entry of an input method: suggests a phrase when the player types its reading (phonetic spelling).
struct DictionaryInfo {
    std::string shortcut; // the reading, as typed by the player
    std::string phrase;
};

// Index range in a dictionary. `high` is exclusive.
struct DictionaryRange {
    std::int32_t low = 0, high = 0;
    bool IsEmpty() const { return low == high; }
};

// Three-way comparison in the order of the dictionary files, which is by UTF-16 unit.
int CompareReadings(std::string_view a, std::string_view b);

// These search entries that are sorted by reading. If nothing matches, the range is empty and marks the insertion
// point.
DictionaryRange FindReading(std::span<const DictionaryInfo> entries, std::string_view reading);
DictionaryRange FindReadingsThatBeginWith(std::span<const DictionaryInfo> entries, std::string_view typed);

} // namespace game
