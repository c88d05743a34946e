#include "core/BuildBytes.h"
#include "core/sound/SoundCueSheet.h"

namespace game {
namespace {

using Bytes = std::vector<std::uint8_t>;

Bytes BuildCueSheet(std::int32_t version, std::int32_t count = 3) {
    return BuildBytes([=](ByteArrayOutputStream& out) {
        out.WriteInt(SoundCueSheet::Signature);
        out.WriteInt(version);
        out.WriteInt(count);
        for (const std::int32_t id : {10, 20, 30}) {
            out.WriteInt(id);
            out.WriteCompressedUTF8("se_" + std::to_string(id));
            out.WriteByte(2); // bank
            out.WriteByte(3); // category
            out.WriteFloat(0.5f);
            out.WriteFloat(1);
            out.WriteFloat(-1);
            out.WriteByte(4); // polyphony
            out.WriteByte(5); // priority
            out.WriteByte(1);
            out.WriteByte(1); // loops indefinitely in version 1, plays once in version 2
            if (version == 2) {
                out.WriteFloat(2);
                out.WriteFloat(10);
                out.WriteByte(id == 10 ? 1 : 0);
            }
        }
    });
}

TEST(SoundCueSheet, ReadsBothVersions) {
    for (const std::int32_t version : {1, 2}) {
        SoundCueSheet sheet;
        ASSERT_TRUE(sheet.LoadBinary(BuildCueSheet(version)));
        const SoundCueInfo* cue = sheet.GetCueInfo(30);
        ASSERT_TRUE(cue);
        EXPECT_EQ(cue->cueName, "se_30");
        EXPECT_EQ(cue->bankId, 2);
        EXPECT_EQ(cue->volume, 0.5f);
        EXPECT_EQ(cue->pan, -1);
        EXPECT_EQ(cue->polyphony, 4);
        EXPECT_EQ(cue->priority, 5);
        EXPECT_EQ(cue->type, SoundCueControlType::PreferFirst);
        EXPECT_EQ(cue->loopCount, version == 1 ? 0 : 1);
        EXPECT_EQ(cue->HasLoopSection(), version == 2);
        EXPECT_EQ(cue->GetLoopSectionLength(), version == 1 ? 0 : 8);
        EXPECT_FALSE(sheet.GetCueInfo(10)->HasLoopSection()) << "a section that plays once is none";
        for (const std::int32_t unknown : {5, 25, 35})
            EXPECT_EQ(sheet.GetCueInfo(unknown), nullptr);
    }
}

TEST(SoundCueSheet, KeepsCuesAfterTruncatedFileButNotAfterUnknownVersion) {
    SoundCueSheet sheet;
    EXPECT_FALSE(sheet.IsReady());
    EXPECT_THROW(sheet.LoadBinary({}), OutOfRangeError);
    EXPECT_TRUE(sheet.IsReady()); // otherwise its owner would wait indefinitely
    ASSERT_TRUE(sheet.LoadBinary(BuildCueSheet(2)));
    const auto load = [&](const Bytes& file) { return sheet.LoadBinary(file); };
    ExpectCutOffFilesThrow(BuildCueSheet(1), load);
    ExpectCutOffFilesThrow(BuildCueSheet(2), load);
    EXPECT_THROW(load(BuildCueSheet(1, 2'000'000'000)), OutOfRangeError);
    EXPECT_TRUE(sheet.GetCueInfo(20));
    EXPECT_FALSE(load(BuildCueSheet(3)));
    EXPECT_TRUE(sheet.IsReady());
    EXPECT_EQ(sheet.GetCueInfo(20), nullptr);
}

} // namespace
} // namespace game
