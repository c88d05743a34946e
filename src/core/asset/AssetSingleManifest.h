#pragma once

#include "core/hash/MD5Hash.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

// One asset on the server. Its name is the path below the server's base URL.
struct AssetManifest {
    std::string assetName;
    MD5Hash assetHash;
    std::int32_t assetSize = 0; // bytes; 0 in a manifest of version 1
};

// A manifest file (.mfs): the list of assets that the server offers.
class AssetSingleManifest {
public:
    std::vector<AssetManifest> records; // in the file's order

    // For an unknown version, clears the records and returns false. Truncated data throws and leaves the records
    // unchanged.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Unload() { records.clear(); }
};

} // namespace game
