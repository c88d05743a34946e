/*
 * Compares CRC-32 and MD5 results with known values, for text, empty input and input given in
 * pieces.
 */
#include "core/hash/Crc32.h"
#include "core/hash/MD5Hash.h"

#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

// The span refers to the text without copying it, so the text must outlive it.
std::span<const std::uint8_t> AsBytes(std::string_view text) {
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

TEST(Crc32, IsTheSameAtCompileTimeAtRunTimeAndInPieces) {
    constexpr std::uint32_t check = 0xCBF43926; // the published check value of CRC-32
    static_assert(engine::Crc32("123456789") == check);
    static_assert(engine::Crc32("") == 0);
    const std::string name = "123456789";
    EXPECT_EQ(engine::Crc32(name), check);
    // The first result is the start value for the next piece, and an empty piece changes nothing.
    EXPECT_EQ(Crc32::GetCrc32(Crc32::GetCrc32(0, AsBytes("1234")), AsBytes("56789")), check);
    EXPECT_EQ(Crc32::GetCrc32(check, {}), check);
    constexpr std::uint32_t japanese = engine::Crc32("歩く");
    EXPECT_EQ(engine::Crc32(std::string("歩く")), japanese);
}

TEST(MD5Hash, MatchesPublishedDigests) {
    EXPECT_EQ(MD5Hash::GetHexHashString({}), "D41D8CD98F00B204E9800998ECF8427E");
    EXPECT_EQ(MD5Hash::GetHexHashString(AsBytes("message digest")), "F96B697D7CB7938D525A2F31AAF161D0");
    // The words are little-endian: the digest's first bytes F9 6B 69 7D form 0x7D696BF9.
    EXPECT_EQ(MD5Hash::GetHexHash(AsBytes("message digest")),
              (MD5Hash{0x7D696BF9, 0x8D93B77C, 0x312F5A52, 0xD061F1AA}));
    EXPECT_EQ(MD5Hash::GetHexHash({}), MD5Hash::Empty);
    // A default hash is invalid, unlike the digest of empty input.
    EXPECT_FALSE(MD5Hash().IsValid());
}

} // namespace
} // namespace game
