#include "core/text/DictionaryInfo.h"

#include <algorithm>

namespace game {
namespace {

// Returns the sort key of a UTF-8 byte, so that strings are sorted by UTF-16 units instead of code points: code points
// above U+FFFF (first byte F0 or more) precede U+E000 to U+FFFF (first byte EE or EF).
int GetUnitOrder(char c) {
    const auto byte = static_cast<unsigned char>(c);
    return byte == 0xEE || byte == 0xEF ? byte + 0x10 : byte;
}

template <class IsBefore, class IsAfter>
DictionaryRange FindSorted(std::span<const DictionaryInfo> entries, IsBefore isBefore, IsAfter isAfter) {
    const auto low = std::partition_point(entries.begin(), entries.end(), isBefore);
    const auto high = std::partition_point(low, entries.end(), isAfter);
    return {static_cast<std::int32_t>(low - entries.begin()), static_cast<std::int32_t>(high - entries.begin())};
}

} // namespace

int CompareReadings(std::string_view a, std::string_view b) {
    const auto [i, j] = std::mismatch(a.begin(), a.end(), b.begin(), b.end());
    if (i == a.end() || j == b.end())
        return (i != a.end()) - (j != b.end());
    return GetUnitOrder(*i) - GetUnitOrder(*j);
}

DictionaryRange FindReading(std::span<const DictionaryInfo> entries, std::string_view reading) {
    return FindSorted(
        entries, [=](const DictionaryInfo& info) { return CompareReadings(info.shortcut, reading) < 0; },
        [=](const DictionaryInfo& info) { return info.shortcut == reading; });
}

DictionaryRange FindReadingsThatBeginWith(std::span<const DictionaryInfo> entries, std::string_view typed) {
    return FindSorted(
        entries, [=](const DictionaryInfo& info) { return CompareReadings(info.shortcut, typed) < 0; },
        [=](const DictionaryInfo& info) { return info.shortcut.starts_with(typed); });
}

} // namespace game
