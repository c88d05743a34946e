/*
 * Checks that a list of faces loads from a well-formed binary file and refuses damaged ones.
 * BuildFaces writes such a file byte by byte, with the morph index and the version as the parts to
 * vary.
 */
#include "core/BuildBytes.h"
#include "cutscene/lve/LVELists.h"

namespace game {
namespace {

using Bytes = std::vector<std::uint8_t>;

Bytes BuildFaces(std::uint8_t morph, std::int16_t version = LVEListBase::Version) {
    return BuildBytes([=](ByteArrayOutputStream& out) {
        out.WriteInt(LVEFacialList::Signature);
        out.WriteShort(version);
        out.WriteByte(2); // number of names
        out.WriteByte(0);
        out.WriteInt(2);
        // The faces differ in weight alone, 30 and 60, which shows which of the two GetData
        // returns.
        for (const std::uint8_t weight : {30, 60}) { // two faces with the same ID
            out.WriteUShort(5);
            out.WriteByte(1);
            out.WriteByte(1);
            out.WriteByte(morph);
            out.WriteByte(weight);
            for (const std::uint8_t limit : {10, 20, 30, 40})
                out.WriteByte(limit);
        }
        out.WriteCompressedUTF8("a_m");
        out.WriteCompressedUTF8("toji_m");
    });
}

TEST(LVELists, RejectTruncatedFiles) {
    LVEFacialList list;
    const Bytes file = BuildFaces(1);
    ASSERT_TRUE(list.LoadBinary(file));
    const LVEFacialData* face = list.GetData(5);
    ASSERT_TRUE(face);
    // Morph 1 is the index of the second name, "toji_m".
    EXPECT_EQ(face->morphWeights, std::vector<std::int32_t>{30}); // the first face with this ID counts
    EXPECT_EQ(face->lipsyncWeights, (LVELipsyncWeights{10, 20, 30, 40}));
    EXPECT_EQ(list.morphNames[1], "toji_m");
    EXPECT_FALSE(list.GetData(6));

    // Each shorter prefix must fail and also clear the faces of the successful load above, so
    // `face` isn't used from here on.
    for (std::size_t length = 0; length < file.size(); ++length) {
        ASSERT_FALSE(list.LoadBinary(std::span(file).first(length)));
        ASSERT_TRUE(list.facialDatas.empty());
    }
    // Two names allow the indexes 0 and 1.
    EXPECT_FALSE(list.LoadBinary(BuildFaces(2))) << "a morph without a name";
    EXPECT_FALSE(list.LoadBinary(BuildFaces(1, 1)));
    EXPECT_FALSE(LVEPoseList().LoadBinary(file));
    EXPECT_FALSE(list.Load(nullptr));
}

} // namespace
} // namespace game
