/*
 * Parses a manifest into a separate vector that replaces the records only after the last one has
 * been read.
 */
#include "core/asset/AssetSingleManifest.h"

#include "core/stream/ByteArrayInputStream.h"

namespace game {

bool AssetSingleManifest::LoadBinary(std::span<const std::uint8_t> data) {
    ByteArrayInputStream stream(data);
    stream.Skip(4); // the signature isn't checked
    const std::int32_t version = stream.ReadInt();
    if (version != 1 && version != 2) {
        Unload();
        return false;
    }
    // One byte for the name's length and 16 for the hash. Version 2 adds a size to each record, so
    // this lower bound holds for both versions.
    constexpr std::int32_t kSmallestRecord = 17; // bytes: an empty name and the hash
    std::vector<AssetManifest> loaded(stream.CheckCount(stream.ReadInt(), kSmallestRecord));
    for (AssetManifest& record : loaded) {
        record.assetName = stream.ReadCompressedUTF8();
        record.assetHash = MD5Hash::Read(stream);
        if (version == 2)
            record.assetSize = stream.ReadCompressedInt();
    }
    records = std::move(loaded);
    return true;
}

} // namespace game
