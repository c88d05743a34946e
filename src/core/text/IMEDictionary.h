#pragma once

#include "core/text/DictionaryInfo.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// The built-in dictionary of an input method (IME), loaded from a file and sorted by reading.
class IMEDictionary {
public:
    static constexpr std::int32_t Signature = 0x74636964; // "dict"
    static constexpr std::int16_t Version = 256;

    // Returns false and changes nothing if it isn't a valid dictionary file.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);

    std::int32_t GetCount() const { return static_cast<std::int32_t>(_dictionaryInfos.size()); }
    const DictionaryInfo& GetDictionaryInfoByIndex(std::int32_t index) const { return _dictionaryInfos[index]; }
    // Finds the entries with exactly this reading. If there are none, returns false and sets both indices to 0.
    bool BinarySearch(std::string_view reading, std::int32_t& low, std::int32_t& high) const;
    std::vector<std::string> GetPhraseList(std::string_view reading) const;

private:
    std::vector<DictionaryInfo> _dictionaryInfos;
};

} // namespace game
