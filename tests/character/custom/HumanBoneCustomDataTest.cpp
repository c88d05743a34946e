/*
 * Checks the reader of the bone scale file with files made by WriteBones. A file holds a
 * signature, a version and a bone count, followed by the name and 14 scales of each bone, while
 * the loaded data has one table per scale, indexed by bone. A failed load must leave nothing
 * behind, not even data from an earlier one.
 */
#include "character/custom/HumanBoneCustomData.h"
#include "core/BuildBytes.h"

namespace game {
namespace {

// Each scale encodes its bone and its index in the record: bone 1 has 100, 101, ...
std::vector<std::uint8_t> WriteBones(const std::vector<std::string>& names, std::int32_t version = 1) {
    return BuildBytes([&](ByteArrayOutputStream& out) {
        out.WriteInt(HumanBoneCustomData::Signature);
        out.WriteInt(version);
        out.WriteInt(static_cast<std::int32_t>(names.size()));
        for (std::size_t bone = 0; bone < names.size(); ++bone) {
            out.WriteCompressedUTF8(names[bone]);
            for (int i = 0; i < 14; ++i)
                out.WriteVector3({bone * 100.f + i, 1, 2});
        }
    });
}

TEST(HumanBoneCustomData, ReadsEveryTable) {
    HumanBoneCustomData data;
    ASSERT_TRUE(data.LoadBinary(WriteBones({"Hips", "Head"})));
    EXPECT_EQ(data.boneNameTable, (std::vector<std::string>{"Hips", "Head"}));
    // The tables are listed in the order of the scales in a record, so tables[i] must hold the
    // i-th scale.
    const HumanBoneCustomData::Scales* tables[] = {
        &data.youngScales,      &data.adultScales,     &data.middleSmallScales, &data.middleTallScales,
        &data.middleThinScales, &data.middleFatScales, &data.youngSmallScales,  &data.youngTallScales,
        &data.youngThinScales,  &data.youngFatScales,  &data.adultSmallScales,  &data.adultTallScales,
        &data.adultThinScales,  &data.adultFatScales};
    for (int i = 0; i < 14; ++i) {
        EXPECT_EQ((*tables[i])[0], (engine::Vector3{i + 0.f, 1, 2}));
        EXPECT_EQ((*tables[i])[1], (engine::Vector3{i + 100.f, 1, 2}));
    }
}

TEST(HumanBoneCustomData, IsEmptyAfterInvalidFile) {
    HumanBoneCustomData data;
    const std::vector<std::uint8_t> whole = WriteBones({"Hips", "Head"});
    std::vector<std::uint8_t> huge = whole;
    // The count takes bytes 8 to 11, the highest last, so 2 becomes 0x7f000002. That is still
    // positive, so a test for negative counts wouldn't catch it.
    huge[11] = 0x7f; // changes the count to a huge number
    for (const auto& file : {WriteBones({"Hips"}, 2), std::vector<std::uint8_t>(whole.begin(), whole.end() - 1), huge,
                             std::vector<std::uint8_t>(8)}) {
        // Loading a valid file first fills the tables, so that finding them empty proves they were
        // cleared.
        ASSERT_TRUE(data.LoadBinary(whole));
        EXPECT_FALSE(data.LoadBinary(file));
        EXPECT_TRUE(data.boneNameTable.empty());
        EXPECT_TRUE(data.adultFatScales.empty());
    }
    EXPECT_TRUE(data.LoadBinary(WriteBones({}))); // a file without bones is valid
}

} // namespace
} // namespace game
