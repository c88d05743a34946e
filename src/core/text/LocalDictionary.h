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
    Disabled = 2, // neither
    Max = 3,
};

// What the two dictionaries that are kept on the phone have in common: entries sorted by reading, of one reading the
// latest first, in a file of the same form.
class LocalDictionary {
public:
    static constexpr std::int32_t Version = 1;

    // Empties the dictionary first. False for no data or another version.
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Save(ByteArrayOutputStream& stream) const;

    std::int32_t GetCount() const { return static_cast<std::int32_t>(_dictionaryInfos.size()); }
    const DictionaryInfo& GetDictionaryInfoByIndex(std::int32_t index) const { return _dictionaryInfos[index]; }
    void Clear();
    bool HasChanged() const { return _changed; }
    void ClearChanged() { _changed = false; }

protected:
    explicit LocalDictionary(std::int32_t signature) : _signature(signature) {}

    // Makes the pair the first of its reading. If it is there already that one goes, else, where the reading has
    // `limit` phrases or more, its last.
    void Insert(std::string_view reading, std::string_view phrase, std::int32_t limit);

    std::vector<DictionaryInfo> _dictionaryInfos;
    bool _changed = false;

private:
    std::int32_t _signature;
};

// The conversions that the player chose, offered first the next time.
class LerningDictionary : public LocalDictionary {
public:
    static constexpr std::int32_t Signature = 0x6369646C; // "ldic"
    static constexpr std::int32_t DefaultEntryNum = 1000;
    static constexpr std::int32_t DefaultOverlapShortcutNum = 10;
    LerningDictionary() : LocalDictionary(Signature) {}

    bool Add(std::string_view reading, std::string_view phrase); // false while it doesn't learn
    bool BinarySearch(std::string_view reading, std::int32_t& low, std::int32_t& high) const;
    bool BinarySearchForPrediction(std::string_view typed, std::int32_t& low, std::int32_t& high) const;
    std::vector<std::string> GetPhraseList(std::string_view reading) const;

    void SetEntryNum(std::int32_t count) { _entryNum = count; } // in all
    std::int32_t GetEntryNum() const { return _entryNum; }
    void SetOverlapShortcutNum(std::int32_t count) { _overlapShortcutNum = count; } // of one reading
    std::int32_t GetOverlapShortcutNum() const { return _overlapShortcutNum; }
    void SetPersonalizationType(PersonalizationType type) { _personalizationType = type; }
    PersonalizationType GetPersonalizationType() const { return _personalizationType; }

private:
    std::int32_t _entryNum = DefaultEntryNum;
    std::int32_t _overlapShortcutNum = DefaultOverlapShortcutNum;
    PersonalizationType _personalizationType = PersonalizationType::Enabled;
};

// The words that the player registered.
class UserDictionary : public LocalDictionary {
public:
    static constexpr std::int32_t Signature = 0x63696475; // "udic"
    static constexpr std::int32_t MaxEntryNum = 1000;
    UserDictionary() : LocalDictionary(Signature) {}

    bool Add(std::string_view reading, std::string_view phrase);
    void Remove(std::int32_t index);
    bool BinarySearch(std::string_view reading, std::int32_t& low, std::int32_t& high) const;
    // Without a match both are where the text would stand.
    bool BinarySearchForPrediction(std::string_view typed, std::int32_t& low, std::int32_t& high) const;
};

} // namespace game
