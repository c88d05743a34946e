#include "core/BuildBytes.h"
#include "core/text/NgWord.h"

#include <gtest/gtest.h>

namespace game {
namespace {

template <class List>
std::vector<std::uint8_t> WriteWords(const std::vector<std::string>& words) {
    return BuildBytes([&](ByteArrayOutputStream& out) {
        out.WriteInt(List::Signature);
        out.WriteInt(List::Version);
        out.WriteInt(static_cast<std::int32_t>(words.size()));
        for (const std::string& word : words)
            out.WriteCompressedUTF8(word);
    });
}

class NgWords : public testing::Test {
protected:
    NgWords() {
        NgWord::ngWordList.LoadBinary(WriteWords<NgWordList>({"ＣＡＴ", "ガ", "爆弾", ""}));
        NgWord::okWordList.LoadBinary(WriteWords<OkWordList>({"ＣＡＴＡＬＯＧ"}));
    }
    ~NgWords() override {
        NgWord::ngWordList.Unload();
        NgWord::okWordList.Unload();
    }
};

TEST_F(NgWords, AreFoundInAnyWidthCaseAndKana) {
    for (const char* bad : {"", "cat", "ＣａT", "xｶﾞx", "concat", "爆弾", "cat catalog"})
        EXPECT_FALSE(NgWord::CheckNgWord(bad)) << bad;
    for (const char* good : {" ", "ca t", "catalog", "か", "爆 弾", "\xFF\xFE"})
        EXPECT_TRUE(NgWord::CheckNgWord(good)) << good;
}

TEST_F(NgWords, AreMaskedCharacterByCharacter) {
    EXPECT_EQ(NgWord::DeleteNGWord("cat catalog"), "*** ＣＡＴＡＬＯＧ");
    EXPECT_EQ(NgWord::DeleteNGWord("ｶﾞと爆弾!"), "*と**！");
}

TEST_F(NgWords, TenDigitsAreAPhoneNumber) {
    EXPECT_TRUE(NgWord::CheckNgWord("09 1234 567"));
    for (const char* number : {"090 1234 567", "一二三四五六七八九零", "０ⅠⅱＩ②₃⁴伍6ナナはハチ捌"})
        EXPECT_FALSE(NgWord::CheckNgWord(number)) << number;
    EXPECT_EQ(NgWord::ToNumberString("ｷｭｳシチゴ人"), "９７５");
}

TEST_F(NgWords, BrokenListIsEmptyOrUnchanged) {
    const std::vector<std::uint8_t> file = WriteWords<NgWordList>({"ＤＯＧ"});
    ExpectCutOffFilesThrow(file, [](const auto& piece) { NgWord::ngWordList.LoadBinary(piece); });
    EXPECT_FALSE(NgWord::CheckNgWord("cat"));
    EXPECT_FALSE(NgWord::ngWordList.LoadBinary(WriteWords<OkWordList>({"ＤＯＧ"})));
    EXPECT_TRUE(NgWord::CheckNgWord("cat"));
}

} // namespace
} // namespace game
