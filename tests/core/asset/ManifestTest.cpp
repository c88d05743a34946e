/*
 * Checks how the two manifest formats are read and written: the server's list of assets, and the
 * local list of hashes that the device saves. Files are built in memory, then cut off or altered
 * at single bytes. Both readers tell two failures apart: truncated data throws and leaves the
 * previous content alone, while an unknown version returns false and clears it.
 */
#include "core/BuildBytes.h"
#include "core/asset/AssetLocalSingleManifest.h"
#include "core/asset/AssetSingleManifest.h"

namespace game {
namespace {

// Always writes two records, whatever the count says, so that a test can announce more than the
// file contains. Only version 2 has sizes.
std::vector<std::uint8_t> BuildManifest(std::int32_t version, std::int32_t count) {
    return BuildBytes([=](ByteArrayOutputStream& out) {
        out.WriteInt(-7); // the signature, which isn't checked
        out.WriteInt(version);
        out.WriteInt(count);
        for (const char* name : {"map/field.pack", "剣"}) {
            out.WriteCompressedUTF8(name);
            MD5Hash{1, 2, 3, 0xFFFFFFFF}.Write(out);
            if (version == 2)
                out.WriteCompressedInt(300);
        }
    });
}

TEST(AssetSingleManifest, ReadsBothVersions) {
    for (const std::int32_t version : {1, 2}) {
        AssetSingleManifest manifest;
        ASSERT_TRUE(manifest.LoadBinary(BuildManifest(version, 2)));
        ASSERT_EQ(manifest.records.size(), 2u);
        EXPECT_EQ(manifest.records[0].assetName, "map/field.pack");
        EXPECT_EQ(manifest.records[1].assetName, "剣");
        EXPECT_EQ(manifest.records[1].assetHash, (MD5Hash{1, 2, 3, 0xFFFFFFFF}));
        EXPECT_EQ(manifest.records[1].assetSize, version == 2 ? 300 : 0);
    }
}

TEST(AssetSingleManifest, KeepsRecordsAfterTruncatedFileButNotAfterUnknownVersion) {
    AssetSingleManifest manifest;
    const auto load = [&](const std::vector<std::uint8_t>& data) { return manifest.LoadBinary(data); };
    ASSERT_TRUE(load(BuildManifest(2, 2)));
    ExpectCutOffFilesThrow(BuildManifest(1, 2), load);
    ExpectCutOffFilesThrow(BuildManifest(2, 2), load);
    // A huge or negative count must be recognized as exceeding the data, before memory is reserved
    // for so many records.
    EXPECT_THROW(load(BuildManifest(2, 2'000'000'000)), OutOfRangeError);
    EXPECT_THROW(load(BuildManifest(2, -1)), OutOfRangeError);
    EXPECT_EQ(manifest.records.size(), 2u);
    EXPECT_FALSE(load(BuildManifest(3, 2)));
    EXPECT_TRUE(manifest.records.empty());
}

TEST(AssetLocalSingleManifest, ReadsBackWhatItSaved) {
    AssetLocalSingleManifest list;
    EXPECT_FALSE(list.HasChanged());
    list.SetHash("b", {1, 1, 1, 1});
    list.SetHash("a", {2, 2, 2, 2});
    // Replaces the first hash of "b", so the saved file has 2 entries, not 3.
    list.SetHash("b", {3, 3, 3, 3});
    EXPECT_TRUE(list.HasChanged());
    std::vector<std::uint8_t> file = BuildBytes([&](ByteArrayOutputStream& out) { list.Save(out); });
    // The header has a signature of four letters, then version 1 and count 2 as little-endian
    // integers.
    EXPECT_EQ(std::vector(file.begin(), file.begin() + 12),
              (std::vector<std::uint8_t>{'l', 'm', 'f', 's', 1, 0, 0, 0, 2, 0, 0, 0}));

    AssetLocalSingleManifest loaded;
    file[0] = 'x'; // the signature isn't checked
    ASSERT_TRUE(loaded.LoadBinary(file));
    EXPECT_FALSE(loaded.HasChanged());
    EXPECT_EQ(loaded.GetHash("a"), (MD5Hash{2, 2, 2, 2}));
    EXPECT_EQ(loaded.GetHash("b"), (MD5Hash{3, 3, 3, 3}));
    EXPECT_EQ(loaded.GetHash("c"), MD5Hash::Empty);

    ExpectCutOffFilesThrow(file, [&](const std::vector<std::uint8_t>& piece) { loaded.LoadBinary(piece); });
    EXPECT_EQ(loaded.GetHash("a"), (MD5Hash{2, 2, 2, 2}));
    // The lowest byte of the version, which is now 2.
    file[4] = 2;
    EXPECT_FALSE(loaded.LoadBinary(file));
    EXPECT_EQ(loaded.GetHash("a"), MD5Hash::Empty);
    // Empty data is no error but returns false, unlike a file cut off after its first byte.
    EXPECT_FALSE(loaded.LoadBinary({}));
}

} // namespace
} // namespace game
