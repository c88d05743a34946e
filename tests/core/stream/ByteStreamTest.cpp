#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "engine/math/Vector.h"

#include <array>
#include <limits>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

using Bytes = std::vector<std::uint8_t>;

TEST(ByteStream, ReadsBackWhatItWrote) {
    ByteBuffer buffer;
    ByteArrayOutputStream out(buffer);
    out.WriteBool(true);
    out.WriteShort(-2);
    out.WriteInt(std::numeric_limits<std::int32_t>::min());
    out.WriteLong(-3'000'000'000);
    out.WriteFloat(1.5f);
    out.WriteDouble(-0.1);
    out.WriteVector3({1, 2, 3});
    out.WriteCompressedUTF8("剣と魔法");
    out.WriteCompressedUTF16("剣🗡️");
    out.WriteByte(0xFE);

    ByteArrayInputStream in(buffer.AsArraySegment());
    EXPECT_TRUE(in.ReadBool());
    EXPECT_EQ(in.ReadShort(), -2);
    EXPECT_EQ(in.ReadInt(), std::numeric_limits<std::int32_t>::min());
    EXPECT_EQ(in.ReadLong(), -3'000'000'000);
    EXPECT_EQ(in.ReadFloat(), 1.5f);
    EXPECT_EQ(in.ReadDouble(), -0.1);
    engine::Vector3 v;
    in.ReadVector3(v);
    EXPECT_EQ(v, (engine::Vector3{1, 2, 3}));
    EXPECT_EQ(in.ReadCompressedUTF8(), "剣と魔法");
    EXPECT_EQ(in.ReadCompressedUTF16(), "剣🗡️");
    EXPECT_EQ(in.ReadSByte(), -2);
    EXPECT_TRUE(in.Eof());
}

TEST(ByteStream, CompressedIntegersTakeSevenBitsAByte) {
    const std::pair<std::int32_t, Bytes> cases[] = {
        {0, {0}}, {127, {0x7F}}, {128, {0x80, 1}}, {300, {0xAC, 2}}, {0x7FFFFFFF, {0xFF, 0xFF, 0xFF, 0xFF, 7}}};
    for (const auto& [value, bytes] : cases) {
        ByteBuffer buffer;
        ByteArrayOutputStream(buffer).WriteCompressedInt(value);
        EXPECT_EQ(buffer.ToArray(), bytes);
        EXPECT_EQ(ByteArrayInputStream(bytes).ReadCompressedInt(), value);
    }
}

TEST(ByteStream, TruncatedDataThrowsWithoutLargeAllocations) {
    const Bytes three = {1, 2, 3};
    EXPECT_THROW(ByteArrayInputStream(three).ReadInt(), OutOfRangeError);
    EXPECT_THROW(ByteArrayInputStream(three, -1).ReadByte(), OutOfRangeError);
    EXPECT_THROW(ByteArrayInputStream(three, 4).ReadByte(), OutOfRangeError);
    const Bytes hugeText = {0xFF, 0xFF, 0xFF, 0xFF, 7, 'a'};
    EXPECT_THROW(ByteArrayInputStream(hugeText).ReadCompressedUTF8(), OutOfRangeError);
    const Bytes negativeText = {0xFF, 0xFF, 0xFF, 0xFF, 0xF, 'a'};
    EXPECT_THROW(ByteArrayInputStream(negativeText).ReadCompressedUTF16(), OutOfRangeError);
    EXPECT_THROW(ByteArrayInputStream(three).CheckCount(2'000'000'000, 4), OutOfRangeError);
    const Bytes unending(100, 0xFF);
    EXPECT_THROW(ByteArrayInputStream(unending).ReadCompressedInt(), OutOfRangeError);
}

TEST(ByteStream, MalformedTextBecomesReplacementCharacters) {
    const Bytes utf8 = {5, 'a', 0xE5, 0x89, 'b', 0xFF};
    EXPECT_EQ(ByteArrayInputStream(utf8).ReadCompressedUTF8(), "a\uFFFDb\uFFFD");
    const Bytes utf16 = {4, 0x00, 0xD8, 'a', 0};
    EXPECT_EQ(ByteArrayInputStream(utf16).ReadCompressedUTF16(), "\uFFFDa");
}

TEST(ByteStream, SeeksFromEachOrigin) {
    const Bytes ten(10);
    ByteArrayInputStream in(ten);
    EXPECT_EQ(in.Seek(4, ByteArrayStreamSeek::End), 6);
    EXPECT_EQ(in.Seek(4, ByteArrayStreamSeek::Current), 10);
    EXPECT_TRUE(in.Eof());
    EXPECT_EQ(in.Seek(3, ByteArrayStreamSeek::Begin), 3);
}

TEST(ByteBuffer, DoublesOrGrowsToTheRequiredSize) {
    ByteBuffer buffer;
    const Bytes source(240, 7);
    buffer.Write(std::span(source).first(60));
    buffer.Write(std::span(source).first(10));
    EXPECT_EQ(buffer.GetBuffer().size(), 128u);
    buffer.Write(source);
    EXPECT_EQ(buffer.GetBuffer().size(), 310u);
    EXPECT_EQ(buffer.ToArray(), Bytes(310, 7));
}

} // namespace
} // namespace game
