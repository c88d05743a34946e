#include "core/BuildBytes.h"
#include "core/sound/Lipsync.h"

namespace game {
namespace {

using Bytes = std::vector<std::uint8_t>;
using enum LipsyncVowelType;

// A one-second file with A at the start and O after half a second.
Bytes BuildLipsync(std::int32_t count = 2, std::int16_t version = Lipsync::Version) {
    return BuildBytes([=](ByteArrayOutputStream& out) {
        out.WriteInt(Lipsync::Signature);
        out.WriteShort(version);
        out.WriteShort(0);
        out.WriteFloat(1);
        out.WriteInt(count);
        for (const auto& [time, vowel] : {std::pair(0.f, A), std::pair(0.5f, O)}) {
            out.WriteFloat(time);
            out.WriteByte(static_cast<std::uint8_t>(vowel));
            out.WriteByte(0xFF);
            out.WriteShort(0);
        }
    });
}

TEST(Lipsync, ReturnsTheCurrentVowel) {
    Lipsync lipsync;
    lipsync.Play();
    EXPECT_FALSE(lipsync.IsPlaying()) << "nothing is loaded";
    ASSERT_TRUE(lipsync.LoadBinary(BuildLipsync()));
    lipsync.Play();
    EXPECT_EQ(lipsync.GetCurrentVowelType(), Invalid);
    EXPECT_EQ(lipsync.GetCurrentEmotionValue(), 999);
    const std::pair<float, LipsyncVowelType> steps[] = {{0.2f, A}, {0.4f, O}, {0.5f, O}};
    for (const auto& [deltaTime, vowel] : steps) {
        EXPECT_TRUE(lipsync.IsPlaying());
        lipsync.Update(deltaTime);
        EXPECT_EQ(lipsync.GetCurrentVowelType(), vowel);
        EXPECT_EQ(lipsync.GetCurrentEmotionValue(), -1);
    }
    EXPECT_FALSE(lipsync.IsPlaying());

    lipsync.Play();
    lipsync.Finish();
    EXPECT_EQ(lipsync.GetCurrentVowelType(), O);
    ASSERT_TRUE(lipsync.LoadBinary(BuildLipsync(0)));
    lipsync.Finish();
    EXPECT_EQ(lipsync.GetCurrentLipsyncInfo(), nullptr);
}

TEST(Lipsync, KeepsItsDataWhenAFileIsRejected) {
    Lipsync lipsync;
    ASSERT_TRUE(lipsync.LoadBinary(BuildLipsync()));
    lipsync.Play();
    lipsync.Update(0.6f);
    const auto load = [&](const Bytes& file) { return lipsync.LoadBinary(file); };
    EXPECT_FALSE(load(BuildLipsync(2, 1)));
    ExpectCutOffFilesThrow(BuildLipsync(), load);
    EXPECT_THROW(load(BuildLipsync(2'000'000'000)), OutOfRangeError);
    EXPECT_TRUE(lipsync.IsPlaying());
    EXPECT_EQ(lipsync.GetCurrentVowelType(), O);
    lipsync.Destroy();
    EXPECT_FALSE(lipsync.IsReady());
    EXPECT_EQ(lipsync.GetCurrentVowelType(), Invalid);
}

} // namespace
} // namespace game
