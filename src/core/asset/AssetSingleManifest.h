#pragma once

#include "core/hash/MD5Hash.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace game {

// One asset on the server. Its name is the path below the server's base address.
struct AssetManifest {
    std::string assetName;
    MD5Hash assetHash;
    std::int32_t assetSize = 0; // bytes; 0 where the manifest is of version 1
};

// A manifest file (.mfs): what the asset server offers.
class AssetSingleManifest {
public:
    std::vector<AssetManifest> records; // in the file's order

    // False, and no records, for an unknown version. Data that is cut off throws and leaves the records as they were.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Unload() { records.clear(); }
};

} // namespace game
