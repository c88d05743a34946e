/*
 * Reads, writes and edits the map from asset names to hashes. The edits set the changed flag;
 * loading and saving leave it alone, so the caller decides when the list counts as stored.
 */
#include "core/asset/AssetLocalSingleManifest.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"

namespace game {

bool AssetLocalSingleManifest::LoadBinary(std::span<const std::uint8_t> data) {
    ByteArrayInputStream stream(data);
    stream.Skip(4); // the signature isn't checked
    // The test for empty data comes first, so no version is read from an empty stream.
    if (data.empty() || stream.ReadInt() != Version) {
        _manifests.clear();
        return false;
    }
    decltype(_manifests) loaded;
    // 17 bytes is the smallest entry: one for the length of an empty name and 16 for the hash.
    for (std::int32_t left = stream.CheckCount(stream.ReadInt(), 17); left > 0; --left) {
        std::string name = stream.ReadCompressedUTF8();
        // The list is stored in sorted order, so each entry belongs at the end.
        loaded.insert_or_assign(loaded.end(), std::move(name), MD5Hash::Read(stream));
    }
    _manifests = std::move(loaded);
    return true;
}

void AssetLocalSingleManifest::Save(ByteArrayOutputStream& stream) const {
    stream.WriteInt(Signature);
    stream.WriteInt(Version);
    stream.WriteInt(static_cast<std::int32_t>(_manifests.size()));
    for (const auto& [name, hash] : _manifests) {
        stream.WriteCompressedUTF8(name);
        hash.Write(stream);
    }
}

MD5Hash AssetLocalSingleManifest::GetHash(std::string_view assetName) const {
    const auto found = _manifests.find(assetName);
    return found == _manifests.end() ? MD5Hash::Empty : found->second;
}

// Sets the flag even if the name already had this hash.
void AssetLocalSingleManifest::SetHash(std::string_view assetName, const MD5Hash& hash) {
    _manifests.insert_or_assign(std::string(assetName), hash);
    _changed = true;
}

void AssetLocalSingleManifest::Clear() {
    _manifests.clear();
    _changed = true;
}

} // namespace game
