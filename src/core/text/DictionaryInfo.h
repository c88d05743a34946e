#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace game {

// What is offered for a reading.
struct DictionaryInfo {
    std::string shortcut; // the reading that the player types
    std::string phrase;
};

// A part of a dictionary: from `low` up to, but not with, `high`.
struct DictionaryRange {
    std::int32_t low = 0, high = 0;
    bool IsEmpty() const { return low == high; }
};

// Below zero, zero or above, in the order of the dictionary files: by UTF-16 unit.
int CompareReadings(std::string_view a, std::string_view b);

// Both search entries that are sorted by reading. An empty range lies where the reading would stand.
DictionaryRange FindReading(std::span<const DictionaryInfo> entries, std::string_view reading);
DictionaryRange FindReadingsThatBeginWith(std::span<const DictionaryInfo> entries, std::string_view typed);

} // namespace game
