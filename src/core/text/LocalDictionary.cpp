/*
 * Keeps the player's two dictionaries in memory, sorted by reading, and converts them to and from
 * a stream. Both Add methods make room in a full dictionary and then call Insert, which keeps the
 * order and puts the newest phrase first within its reading. Searches return index ranges into the
 * same list, so these are valid only until the next change. Changes set `_changed`, which stays
 * set until ClearChanged.
 */
#include "core/text/LocalDictionary.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"

#include <algorithm>
#include <limits>

namespace game {
namespace {

// For an empty range, returns false and sets both indices to 0.
bool GetRange(DictionaryRange range, std::int32_t& low, std::int32_t& high) {
    if (range.IsEmpty())
        range = {};
    low = range.low;
    high = range.high;
    return !range.IsEmpty();
}

} // namespace

bool LocalDictionary::LoadBinary(std::span<const std::uint8_t> bytes) {
    // Cleared before the checks, so a failed load leaves an empty dictionary instead of the former
    // one.
    _dictionaryInfos.clear();
    if (bytes.empty())
        return false;
    ByteArrayInputStream stream(bytes);
    stream.ReadInt(); // the signature isn't checked
    if (stream.ReadInt() != Version)
        return false;
    std::vector<DictionaryInfo> infos(stream.CheckCount(stream.ReadInt(), 2));
    for (DictionaryInfo& info : infos) {
        info.shortcut = stream.ReadCompressedUTF16();
        info.phrase = stream.ReadCompressedUTF16();
    }
    _dictionaryInfos = std::move(infos);
    return true;
}

void LocalDictionary::Save(ByteArrayOutputStream& stream) const {
    // The order of these fields must match LoadBinary.
    stream.WriteInt(_signature);
    stream.WriteInt(Version);
    stream.WriteInt(GetCount());
    for (const DictionaryInfo& info : _dictionaryInfos) {
        stream.WriteCompressedUTF16(info.shortcut);
        stream.WriteCompressedUTF16(info.phrase);
    }
}

void LocalDictionary::Clear() {
    _dictionaryInfos.clear();
    _changed = true;
}

void LocalDictionary::Insert(std::string_view reading, std::string_view phrase, std::int32_t limit) {
    // For a new reading, the empty range still gives the position that keeps the list sorted.
    const DictionaryRange range = FindReading(_dictionaryInfos, reading);
    const auto begin = _dictionaryInfos.begin() + range.low, end = _dictionaryInfos.begin() + range.high;
    const auto same = std::find_if(begin, end, [=](const DictionaryInfo& info) { return info.phrase == phrase; });
    // With phrases A, B, C and a limit of 3, B gives B, A, C, while a new D gives D, A, B. `limit`
    // must be at least 1, or an empty range would reach the erase of `end - 1`.
    if (same != end)
        _dictionaryInfos.erase(same);
    else if (range.high - range.low >= limit)
        _dictionaryInfos.erase(end - 1);
    // Erasing invalidates `begin` and `end`, but the index `range.low` still holds, as nothing
    // before it was erased. The arguments are copied only here, so they must not point into this
    // dictionary's own entries.
    _dictionaryInfos.insert(_dictionaryInfos.begin() + range.low, {std::string(reading), std::string(phrase)});
    _changed = true;
}

bool LerningDictionary::Add(std::string_view reading, std::string_view phrase) {
    if (_personalizationType != PersonalizationType::Enabled)
        return false;
    // Drops the last entry in sort order, whatever its age. The second condition protects an empty
    // list when `_entryNum` is 0 or less.
    if (GetCount() >= _entryNum && GetCount() > 0)
        _dictionaryInfos.pop_back();
    Insert(reading, phrase, std::max(_overlapShortcutNum, 1));
    return true;
}

bool LerningDictionary::BinarySearch(std::string_view reading, std::int32_t& low, std::int32_t& high) const {
    const bool suggests = _personalizationType != PersonalizationType::Disabled;
    return GetRange(suggests ? FindReading(_dictionaryInfos, reading) : DictionaryRange(), low, high);
}

bool LerningDictionary::BinarySearchForPrediction(std::string_view typed, std::int32_t& low, std::int32_t& high) const {
    const bool suggests = _personalizationType != PersonalizationType::Disabled;
    return GetRange(suggests ? FindReadingsThatBeginWith(_dictionaryInfos, typed) : DictionaryRange(), low, high);
}

std::vector<std::string> LerningDictionary::GetPhraseList(std::string_view reading) const {
    std::int32_t low, high;
    // Sets both indices even when nothing is found or suggestions are disabled; the loop then does
    // nothing.
    BinarySearch(reading, low, high);
    std::vector<std::string> phrases;
    for (std::int32_t i = low; i < high; ++i)
        phrases.push_back(_dictionaryInfos[i].phrase);
    return phrases;
}

bool UserDictionary::Add(std::string_view reading, std::string_view phrase) {
    if (GetCount() >= MaxEntryNum)
        _dictionaryInfos.pop_back();
    // The huge limit means that a reading can have as many phrases as the dictionary holds.
    Insert(reading, phrase, std::numeric_limits<std::int32_t>::max());
    return true;
}

void UserDictionary::Remove(std::int32_t index) {
    // `index` must be below GetCount(). Later entries move down by one.
    _dictionaryInfos.erase(_dictionaryInfos.begin() + index);
    _changed = true;
}

bool UserDictionary::BinarySearch(std::string_view reading, std::int32_t& low, std::int32_t& high) const {
    return GetRange(FindReading(_dictionaryInfos, reading), low, high);
}

bool UserDictionary::BinarySearchForPrediction(std::string_view typed, std::int32_t& low, std::int32_t& high) const {
    // Doesn't use GetRange, which would replace the insertion point by 0.
    const DictionaryRange range = FindReadingsThatBeginWith(_dictionaryInfos, typed);
    low = range.low;
    high = range.high;
    return !range.IsEmpty();
}

} // namespace game
