#pragma once

#include "core/text/DictionaryInfo.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class ByteArrayOutputStream;

enum class PersonalizationType {
    Enabled = 0,  // learn and suggest
    Frozen = 1,   // only suggest
    Disabled = 2, // neither learn nor suggest
    Max = 3,
};

// Base class of the two dictionaries that are stored on the device. Entries are sorted by reading; within a reading,
// the latest is first.
class LocalDictionary {
public:
    static constexpr std::int32_t Version = 1;

    // Clears the dictionary first. Returns false without data or for another version.
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Save(ByteArrayOutputStream& stream) const;

    std::int32_t GetCount() const { return static_cast<std::int32_t>(_dictionaryInfos.size()); }
    const DictionaryInfo& GetDictionaryInfoByIndex(std::int32_t index) const { return _dictionaryInfos[index]; }
    void Clear();
    bool HasChanged() const { return _changed; }
    void ClearChanged() { _changed = false; }

protected:
    explicit LocalDictionary(std::int32_t signature) : _signature(signature) {}

    // Inserts the phrase as the first one of its reading. If it exists, it is moved; otherwise, if the reading already
    // has `limit` phrases, the last one is dropped.
    void Insert(std::string_view reading, std::string_view phrase, std::int32_t limit);

    std::vector<DictionaryInfo> _dictionaryInfos;
    bool _changed = false;

private:
    std::int32_t _signature;
};

// Learns the conversions that the player chooses, to suggest them first the next time.
class LerningDictionary : public LocalDictionary {
public:
    static constexpr std::int32_t Signature = 0x6369646C; // "ldic"
    static constexpr std::int32_t DefaultEntryNum = 1000;
    static constexpr std::int32_t DefaultOverlapShortcutNum = 10;
    LerningDictionary() : LocalDictionary(Signature) {}

    bool Add(std::string_view reading, std::string_view phrase); // false if learning is disabled
    bool BinarySearch(std::string_view reading, std::int32_t& low, std::int32_t& high) const;
    bool BinarySearchForPrediction(std::string_view typed, std::int32_t& low, std::int32_t& high) const;
    std::vector<std::string> GetPhraseList(std::string_view reading) const;

    void SetEntryNum(std::int32_t count) { _entryNum = count; } // maximum number of entries
    std::int32_t GetEntryNum() const { return _entryNum; }
    // Maximum number of phrases per reading.
    void SetOverlapShortcutNum(std::int32_t count) { _overlapShortcutNum = count; }
    std::int32_t GetOverlapShortcutNum() const { return _overlapShortcutNum; }
    void SetPersonalizationType(PersonalizationType type) { _personalizationType = type; }
    PersonalizationType GetPersonalizationType() const { return _personalizationType; }

private:
    std::int32_t _entryNum = DefaultEntryNum;
    std::int32_t _overlapShortcutNum = DefaultOverlapShortcutNum;
    PersonalizationType _personalizationType = PersonalizationType::Enabled;
};

// Words registered by the player.
class UserDictionary : public LocalDictionary {
public:
    static constexpr std::int32_t Signature = 0x63696475; // "udic"
    static constexpr std::int32_t MaxEntryNum = 1000;
    UserDictionary() : LocalDictionary(Signature) {}

    bool Add(std::string_view reading, std::string_view phrase);
    void Remove(std::int32_t index);
    bool BinarySearch(std::string_view reading, std::int32_t& low, std::int32_t& high) const;
    // If nothing matches, both indices are the insertion point.
    bool BinarySearchForPrediction(std::string_view typed, std::int32_t& low, std::int32_t& high) const;
};

} // namespace game
