#pragma once

#include "core/hash/MD5Hash.h"

#include <cstdint>
#include <map>
#include <span>
#include <string>
#include <string_view>

namespace game {

class ByteArrayOutputStream;

// The local hash list: the MD5 of each asset file in the cache. It is the only asset metadata that is kept between
// runs.
class AssetLocalSingleManifest {
public:
    static constexpr std::int32_t Signature = 0x73666D6C; // "lmfs"
    static constexpr std::int32_t Version = 1;

    // Replaces the list. Without data or for an unknown version, clears it and returns false. Truncated data throws and
    // leaves the list unchanged.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Save(ByteArrayOutputStream& stream) const;

    MD5Hash GetHash(std::string_view assetName) const; // MD5Hash::Empty for an unknown name
    void SetHash(std::string_view assetName, const MD5Hash& hash);
    void Clear();

    // Whether the list differs from the saved file. After saving, the caller calls ClearChanged once the file is safely
    // on the disk.
    bool HasChanged() const { return _changed; }
    void ClearChanged() { _changed = false; }

private:
    std::map<std::string, MD5Hash, std::less<>> _manifests;
    bool _changed = false;
};

} // namespace game
