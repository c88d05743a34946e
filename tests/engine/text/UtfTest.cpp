/*
 * Checks the conversions between UTF-8, UTF-16 and UTF-32 with all valid code points, and the
 * replacement of malformed input.
 */
#include "engine/text/Utf.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Utf, EveryCodePointSurvivesAllConversions) {
    std::u32string all;
    for (char32_t c = 0; c <= 0x10FFFF; c == 0xD7FF ? c = 0xE000 : ++c)
        all += c;
    const std::string utf8 = ToUtf8(all);
    // One to four bytes per range; the three-byte range lacks the 0x800 surrogates, which the loop
    // skips.
    EXPECT_EQ(utf8.size(), 0x80u + 0x780 * 2 + (0xF800 - 0x800) * 3 + 0x100000 * 4);
    EXPECT_TRUE(ToUtf32(utf8) == all);
    EXPECT_TRUE(ToUtf8(ToUtf16(utf8)) == utf8);
    EXPECT_TRUE(RepairUtf8(utf8) == utf8);
}

TEST(Utf, ReplacesMalformedSequences) {
    // A cut-off sequence becomes one replacement character, but one that is invalid from its
    // second byte on gets one per byte.
    const std::pair<const char*, const char*> cases[] = {
        {"a\xFF"
         "b",
         "a\uFFFDb"},
        {"\xE5\x89", "\uFFFD"},                           // truncated
        {"\xC0\xAF", "\uFFFD\uFFFD"},                     // overlong
        {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"},           // a surrogate
        {"\xF4\x90\x80\x80", "\uFFFD\uFFFD\uFFFD\uFFFD"}, // past the last code point
        {"\uFFFDx\uFFFD", "\uFFFDx\uFFFD"},
    };
    for (const auto& [malformed, repaired] : cases)
        EXPECT_EQ(RepairUtf8(malformed), repaired);
    const char16_t lone[] = {0xDC00, 'a', 0xD83D, 0};
    EXPECT_EQ(ToUtf8(std::u16string_view(lone)), "\uFFFDa\uFFFD");
}

} // namespace
} // namespace engine
