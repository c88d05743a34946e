#include "core/text/CharCode.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(CharCode, MeasuresAndCutsByWidth) {
    EXPECT_EQ(CharCode::GetStringLengthByte("Aあｱ"), 4);
    EXPECT_EQ(CharCode::GetStringLengthByte("😀"), 2);
    EXPECT_EQ(CharCode::GetStringLengthByte("☺\uFE0F"), 2);
    EXPECT_EQ(CharCode::GetStringLengthByte("葛\U000E0100"), 4); // a variant of the character, in two code units
    EXPECT_EQ(CharCode::GetLeftByteString("あいう", 5), "あい");
    EXPECT_EQ(CharCode::GetLeftByteString("あいう", 6), "あいう");
    EXPECT_EQ(CharCode::GetLeftByteString("a😀", 2), "a");
    EXPECT_EQ(CharCode::GetCharCount("xあb", 1, 3), 4);
    EXPECT_EQ(CharCode::GetStringLongestLineLengthByte("ab\nあいう\n"), 6);
    EXPECT_EQ(CharCode::GetStringLineCount("ab\nあいう\n"), 3);
}

TEST(CharCode, ConvertsKana) {
    const struct {
        char32_t (*change)(char32_t);
        std::u32string_view from, to;
    } cases[] = {
        {CharCode::JapaneseToLower, U"かツわあっa", U"かッゎぁっa"},
        {CharCode::JapaneseToUpper, U"かッゎぁつa", U"かツわあつa"},
        {CharCode::ToVoicedConsonant, U"かトホばうっ", U"がドボばうっ"},
        {CharCode::ToSemiVoicedConsonant, U"はホばか", U"ぱポばか"},
        {CharCode::ToUpper, U"aéж", U"AÉЖ"},
    };
    for (const auto& c : cases)
        for (std::size_t i = 0; i < c.from.size(); ++i)
            EXPECT_EQ(c.change(c.from[i]), c.to[i]) << CharCode::ConvertFromUtf32(c.from[i]);
    EXPECT_EQ(CharCode::HiraganaToKatakana("ぁんゔa"), "ァンゔa");
    EXPECT_EQ(CharCode::KatakanaToHiragana("ァンヴa"), "ぁんヴa");
}

TEST(CharCode, ClassifiesCharacters) {
    const struct {
        bool (*is)(char32_t);
        std::u32string_view yes, no;
    } cases[] = {
        {CharCode::IsVoicedConsonant, U"がボ", U"かぱゔヴ"},
        {CharCode::IsSemiVoicedConsonant, U"ぱポ", U"はばが"},
        {CharCode::IsAlphabet, U"aZａＺ", U"1あ["},
        {CharCode::IsEmoji, U"😀©♈\U0001F9FF", U"#1あ\U0001FA70"},
    };
    for (const auto& c : cases) {
        for (const char32_t yes : c.yes)
            EXPECT_TRUE(c.is(yes)) << CharCode::ConvertFromUtf32(yes);
        for (const char32_t no : c.no)
            EXPECT_FALSE(c.is(no)) << CharCode::ConvertFromUtf32(no);
    }
}

TEST(CharCode, ReadsHexadecimalAndPaths) {
    EXPECT_EQ(CharCode::HexToInt("1g2"), 1);
    EXPECT_EQ(CharCode::HexToInt("FFffFFff"), -1);
    EXPECT_EQ(CharCode::HexToInt(""), 0);
    EXPECT_EQ(CharCode::IntToHex(-1), "0xffffffff");
    EXPECT_EQ(CharCode::IntToHex(0x2A0), "0x2a0");
    EXPECT_EQ(CharCode::TrimEnd("a b \u3000\n"), "a b");
    EXPECT_EQ(CharCode::GetFileName("a/b.c/d.png"), "d.png");
    EXPECT_EQ(CharCode::GetFileName("d"), "d");
    EXPECT_EQ(CharCode::GetFileNameWithoutExtension("a/b.c/d.x.png"), "d.x");
    EXPECT_EQ(CharCode::GetFileNameWithoutExtension("a.b/d"), "d");
}

} // namespace
} // namespace game
