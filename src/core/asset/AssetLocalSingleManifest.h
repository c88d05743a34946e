#pragma once

#include "core/hash/MD5Hash.h"

#include <cstdint>
#include <map>
#include <span>
#include <string>
#include <string_view>

namespace game {

class ByteArrayOutputStream;

// The local hash list: the MD5 of every asset file in the cache. The only thing about assets that outlives a run.
class AssetLocalSingleManifest {
public:
    static constexpr std::int32_t Signature = 0x73666D6C; // "lmfs"
    static constexpr std::int32_t Version = 1;

    // Replaces the list. False, and an empty list, without data or for an unknown version. Data that is cut off throws
    // and leaves the list as it was.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Save(ByteArrayOutputStream& stream) const;

    MD5Hash GetHash(std::string_view assetName) const; // MD5Hash::Empty for an unknown name
    void SetHash(std::string_view assetName, const MD5Hash& hash);
    void Clear();

    // Whether it differs from the file. Whoever saves it clears that once the file is safely on the disk.
    bool HasChanged() const { return _changed; }
    void ClearChanged() { _changed = false; }

private:
    std::map<std::string, MD5Hash, std::less<>> _manifests;
    bool _changed = false;
};

} // namespace game
