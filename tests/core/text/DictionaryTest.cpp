#include "core/BuildBytes.h"
#include "core/text/IMEDictionary.h"
#include "core/text/LocalDictionary.h"
#include "engine/text/Utf.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Entries = std::vector<DictionaryInfo>;

std::vector<std::uint8_t> WriteDictionary(const Entries& entries) {
    std::vector<std::string> texts;
    for (const DictionaryInfo& entry : entries)
        texts.push_back(entry.shortcut);
    for (const DictionaryInfo& entry : entries)
        texts.push_back(entry.phrase);
    return BuildBytes([&](ByteArrayOutputStream& out) {
        out.WriteInt(IMEDictionary::Signature);
        out.WriteShort(IMEDictionary::Version);
        out.WriteShort(0);
        out.WriteInt(static_cast<std::int32_t>(entries.size()));
        auto offset = static_cast<std::int32_t>(12 + 4 * texts.size());
        for (const std::string& text : texts) {
            out.WriteInt(offset);
            offset += static_cast<std::int32_t>(engine::ToUtf16(text).size() + 1) * 2;
        }
        for (const std::string& text : texts) {
            for (const char16_t unit : engine::ToUtf16(text))
                out.WriteUShort(unit);
            out.WriteShort(0);
        }
    });
}

template <class Dictionary>
std::string ListEntries(const Dictionary& dictionary) {
    std::string result;
    for (std::int32_t i = 0; i < dictionary.GetCount(); ++i)
        result += dictionary.GetDictionaryInfoByIndex(i).shortcut + dictionary.GetDictionaryInfoByIndex(i).phrase + " ";
    return result;
}

TEST(IMEDictionary, FindsTheEntriesOfAReading) {
    IMEDictionary dictionary;
    ASSERT_TRUE(dictionary.LoadBinary(WriteDictionary({{"あ", "亜"}, {"あ", "阿"}, {"あい", "愛"}, {"😀", ""}})));
    std::int32_t low, high;
    EXPECT_TRUE(dictionary.BinarySearch("あ", low, high));
    EXPECT_TRUE(low == 0 && high == 2);
    EXPECT_FALSE(dictionary.BinarySearch("い", low, high));
    EXPECT_TRUE(low == 0 && high == 0);
    EXPECT_EQ(dictionary.GetPhraseList("あ"), (std::vector<std::string>{"亜", "阿"}));
    EXPECT_EQ(dictionary.GetPhraseList("😀"), std::vector<std::string>{""});
}

TEST(IMEDictionary, RejectsBrokenFilesAndKeepsItsEntries) {
    IMEDictionary dictionary;
    const std::vector<std::uint8_t> file = WriteDictionary({{"あ", "亜"}, {"い", "胃"}});
    ASSERT_TRUE(dictionary.LoadBinary(file));
    std::vector<std::uint8_t> other = file;
    other[4] = 1;
    EXPECT_FALSE(dictionary.LoadBinary(other));
    other = file;
    other[13] = 0x70; // an offset past the end
    EXPECT_THROW(dictionary.LoadBinary(other), OutOfRangeError);
    other = file;
    other[11] = 0x70; // an impossible count
    EXPECT_THROW(dictionary.LoadBinary(other), OutOfRangeError);
    EXPECT_EQ(ListEntries(dictionary), "あ亜 い胃 ");
}

TEST(Readings, SortByUtf16Unit) {
    EXPECT_LT(CompareReadings("あ", "あい"), 0);
    EXPECT_LT(CompareReadings("あん", "い"), 0);
    EXPECT_LT(CompareReadings("😀", "\uFF61"), 0); // the emoji's first code unit is D83D
    EXPECT_GT(CompareReadings("😀", "\uD7FF"), 0);
    EXPECT_EQ(CompareReadings("あ", "あ"), 0);
}

TEST(LerningDictionary, SuggestsLatestFirstAndKeepsTenPerReading) {
    LerningDictionary dictionary;
    dictionary.Add("かい", "会");
    dictionary.Add("かい", "回");
    dictionary.Add("かい", "会");
    dictionary.Add("か", "課");
    dictionary.Add("かいぎ", "会議");
    dictionary.Add("き", "木");
    EXPECT_EQ(ListEntries(dictionary), "か課 かい会 かい回 かいぎ会議 き木 ");
    EXPECT_TRUE(dictionary.HasChanged());

    std::int32_t low, high;
    EXPECT_TRUE(dictionary.BinarySearchForPrediction("かい", low, high));
    EXPECT_TRUE(low == 1 && high == 4);
    EXPECT_TRUE(dictionary.BinarySearchForPrediction("", low, high));
    EXPECT_TRUE(low == 0 && high == 5);

    for (int i = 0; i < 11; ++i)
        dictionary.Add("く", std::to_string(i));
    const std::vector<std::string> phrases = dictionary.GetPhraseList("く");
    ASSERT_EQ(phrases.size(), 10u);
    EXPECT_EQ(phrases.front(), "10");
    EXPECT_EQ(phrases.back(), "1");

    dictionary.SetPersonalizationType(PersonalizationType::Frozen);
    EXPECT_FALSE(dictionary.Add("か", "蚊"));
    EXPECT_TRUE(dictionary.BinarySearch("か", low, high));
    dictionary.SetPersonalizationType(PersonalizationType::Disabled);
    EXPECT_FALSE(dictionary.BinarySearch("か", low, high));
}

TEST(UserDictionary, KeepsAThousandWords) {
    UserDictionary dictionary;
    for (int i = 0; i < 1001; ++i)
        dictionary.Add("あ", std::to_string(i));
    EXPECT_EQ(dictionary.GetCount(), 1000);
    EXPECT_EQ(dictionary.GetDictionaryInfoByIndex(0).phrase, "1000");
    std::int32_t low, high;
    EXPECT_FALSE(dictionary.BinarySearchForPrediction("い", low, high));
    EXPECT_TRUE(low == 1000 && high == 1000);
}

TEST(LocalDictionary, LoadsWhatItSaved) {
    UserDictionary dictionary;
    dictionary.Add("けん", "剣");
    dictionary.Add("え", "😀");
    const std::vector<std::uint8_t> file = BuildBytes([&](ByteArrayOutputStream& out) { dictionary.Save(out); });
    UserDictionary loaded;
    EXPECT_TRUE(loaded.LoadBinary(file));
    EXPECT_EQ(ListEntries(loaded), "え😀 けん剣 ");
    EXPECT_FALSE(loaded.HasChanged());
    ExpectCutOffFilesThrow(file, [&](const auto& piece) { loaded.LoadBinary(piece); });
    EXPECT_EQ(loaded.GetCount(), 0);
    EXPECT_FALSE(loaded.LoadBinary({}));
}

} // namespace
} // namespace game
