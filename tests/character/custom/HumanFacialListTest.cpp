/*
 * Writes small facial list files in memory and checks how HumanFacialList reads them. The two
 * supported versions differ in the bytes per record, and a file that can't be read must leave the
 * list empty.
 */
#include "character/custom/HumanFacialList.h"
#include "core/BuildBytes.h"

namespace game {
namespace {

// Writes a header with the version and the number of records, then two records. The eyes value is
// written for version 2 alone.
std::vector<std::uint8_t> WriteFacialList(std::int32_t version, std::uint8_t eyes = 0) {
    return BuildBytes([=](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, version, 2})
            out.WriteInt(value);
        for (const char* name : {"warauS_e", "he_m"}) {
            out.WriteCompressedUTF8(name);
            // These are the low three bytes of customBit, lowest first: 5 sets bits 0 and 2, and
            // the 1 in the third byte sets bit 16.
            for (const std::uint8_t byte : {5, 0, 1})
                out.WriteByte(byte);
            // Version 2 adds the highest byte of customBit, the eye byte and five more.
            if (version == 2)
                for (const std::uint8_t byte : {std::uint8_t{0x80}, eyes, std::uint8_t{0}, std::uint8_t{1},
                                                std::uint8_t{2}, std::uint8_t{3}, std::uint8_t{4}})
                    out.WriteByte(byte);
        }
    });
}

TEST(HumanFacialList, ReadsWhichFeaturesAnExpressionControls) {
    HumanFacialList list;
    ASSERT_TRUE(list.LoadBinary(WriteFacialList(1)));
    // Finding the second record shows that the first was read with the right length. The pointer
    // is used just until the next load.
    const HumanFacialData* data = list.GetByName("he_m");
    ASSERT_TRUE(data);
    // The whole name has to match, not its beginning.
    EXPECT_FALSE(list.GetByName("he"));
    for (int bit = 0; bit < 20; ++bit)
        EXPECT_EQ(data->IsAdjust(static_cast<HumanFacialCustomBit>(bit)), bit == 0 || bit == 2 || bit == 16) << bit;
    // Version 1 has no eye byte, and blinking is then enabled.
    EXPECT_TRUE(data->IsEyeBlinkEnabled());

    ASSERT_TRUE(list.LoadBinary(WriteFacialList(2, 1)));
    // The four bytes 5, 0, 1 and 0x80 give 0x80010005.
    EXPECT_EQ(list.GetByName("he_m")->customBit, 0x80010005u);
    EXPECT_TRUE(list.GetByName("he_m")->IsEyeBlinkEnabled());
    ASSERT_TRUE(list.LoadBinary(WriteFacialList(2, 0)));
    EXPECT_FALSE(list.GetByName("he_m")->IsEyeBlinkEnabled());
}

TEST(HumanFacialList, IsEmptyAfterInvalidFile) {
    HumanFacialList list;
    std::vector<std::uint8_t> cutOff = WriteFacialList(2);
    cutOff.pop_back();
    // An unknown version, a record without its last byte, and 11 bytes where the header alone
    // needs 12.
    for (const std::vector<std::uint8_t>& file : {WriteFacialList(3), cutOff, std::vector<std::uint8_t>(11)}) {
        // Fills the list first, so that the failed load has something to clear.
        ASSERT_TRUE(list.LoadBinary(WriteFacialList(1)));
        EXPECT_FALSE(list.LoadBinary(file));
        EXPECT_TRUE(list.records.empty());
    }
}

} // namespace
} // namespace game
