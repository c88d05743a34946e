/*
 * Builds small packs in memory and looks up their files with Package. LoadBinary checks the
 * signature and version but accepts an impossible entry count, which only shows when GetData
 * searches past the end.
 */
#include "core/BuildBytes.h"
#include "core/pack/Package.h"

namespace game {
namespace {

using Bytes = std::vector<std::uint8_t>;

// Each entry's data is its index in the table.
Bytes BuildPack(const std::vector<std::string>& latin1Names) {
    return BuildBytes([&](ByteArrayOutputStream& out) {
        out.WriteInt(Package::Signature);
        out.WriteInt(Package::Version);
        out.WriteInt(static_cast<std::int32_t>(latin1Names.size()));
        // Names follow the 12-byte header and 12 bytes for each entry. For the single name "a",
        // the name starts at 24 and its data at 26, after the terminator.
        std::int32_t offset = 12 + 12 * static_cast<std::int32_t>(latin1Names.size());
        for (const std::string& name : latin1Names) {
            const std::int32_t data = offset + static_cast<std::int32_t>(name.size()) + 1;
            out.WriteInt(offset);
            out.WriteInt(data);
            out.WriteInt(-1);
            offset = data + 1;
        }
        for (std::size_t i = 0; i < latin1Names.size(); ++i) {
            for (const char c : latin1Names[i])
                out.WriteByte(static_cast<std::uint8_t>(c));
            out.WriteByte(0);
            out.WriteByte(static_cast<std::uint8_t>(i));
        }
    });
}

TEST(Package, FindsFilesByTheirWholeName) {
    Package package;
    EXPECT_FALSE(package.GetData("a"));
    ASSERT_TRUE(package.LoadBinary(BuildPack({"map.bin", "map", "map", "", "caf\xE9"})));
    // Index 2 is left out because the first of two equal names wins. Names are stored in Latin-1
    // but looked up in UTF-8, so the byte E9 is found as é.
    const std::pair<const char*, int> found[] = {{"map.bin", 0}, {"map", 1}, {"", 3}, {"café", 4}};
    for (const auto& [name, index] : found)
        EXPECT_EQ(package.GetData(name).value().ReadByte(), index) << name;
    for (const char* name : {"ma", "map.bin2", "caf\u0169"}) // ũ ends in the same byte as é
        EXPECT_FALSE(package.GetData(name)) << name;
}

TEST(Package, RefusesOtherFilesAndThrowsForADamagedTable) {
    const Bytes good = BuildPack({"a"});
    Package package;
    ASSERT_TRUE(package.LoadBinary(good));
    for (const std::size_t place : {0, 5}) {
        Bytes file = good;
        ++file[place];
        EXPECT_FALSE(package.LoadBinary(file));
    }
    EXPECT_TRUE(package.GetData("a"));

    // The first 24 bytes are the header and the only table entry, so each cut damages one of them.
    ExpectCutOffFilesThrow(std::span(good).first(24), [&](const Bytes& file) {
        package.LoadBinary(file);
        package.GetData("a");
    });
    Bytes file = good;
    ByteArrayOutputStream::WriteInt(file, 8, 2'000'000'000);
    ASSERT_TRUE(package.LoadBinary(file));
    EXPECT_THROW(package.GetData("b"), OutOfRangeError);
}

} // namespace
} // namespace game
