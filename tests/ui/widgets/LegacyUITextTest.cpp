/*
 * Checks how a text with tags is turned into a list of characters with colour and ruby
 * information. Analyze parses a string with the fixture's text component, and Show puts the
 * resulting characters together again, so most tests compare strings. The last test measures the
 * parser's running time.
 */
#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "data/player/SaveData.h"
#include "engine/text/Utf.h"
#include "ui/widgets/text/LegacyUIText.h"
#include "ui/widgets/text/LegacyUITextAnalysis.h"

#include <ctime>
#include <string>
#include <vector>

namespace game {
namespace {

using Infos = std::vector<LegacyUIText::TextInfo>;

class TaggedTexts : public RunningGame {
protected:
    TaggedTexts() { text.SetTagEnabled(true); }

    Infos Analyze(std::string_view content) {
        Infos result;
        LegacyUIText::Analysis(text, result).Read(content);
        return result;
    }
    // Ruby characters have entries of their own, so they would appear in this string too.
    std::string Show(std::string_view content) {
        std::string result;
        for (const LegacyUIText::TextInfo& info : Analyze(content))
            engine::AppendUtf8(result, info.code);
        return result;
    }

    LegacyUIText& text = engine::SceneObject::Create("Text").AddComponent<LegacyUIText>();
};

TEST_F(TaggedTexts, ReplaceTagsAndShowTheRest) {
    // The tag for the player takes its name from the first character in the save data.
    GlobalData::saveData->characterDatas[0].name = "Ada";
    text.SetReplaceWord(1, "ten");
    struct Case {
        const char *content, *shown;
    };
    // Known tags without a value, such as <x2>, an unknown name or npcpc without a callback,
    // vanish. Unknown, incomplete or unclosed tags remain as they were written, and so does
    // <color> without a colour. The last case drops the invisible variation selector after the
    // heart but keeps the emoji, which lies beyond 16 bits.
    for (const Case& c : {Case{"a<color=#FF0000FF>b</color>c", "abc"},
                          {"<name=player> has <x1> coins<x2>", "Ada has ten coins"},
                          {"<name=somebody>!", "!"},
                          {"<name=npcpc>!", "!"},
                          {"<colr=#FF>a</colr>", "<colr=#FF>a</colr>"},
                          {"<color>a", "<color>a"},
                          {"1 < 2 <", "1 < 2 <"},
                          {"<color=#FF", "<color=#FF"},
                          {"</ruby>a<ruby=></ruby>", "a"},
                          {"❤️\U0001F600", "❤\U0001F600"}})
        EXPECT_EQ(Show(c.content), c.shown) << c.content;
    text.npcPcNameCallback = [] { return std::string("Tom"); };
    EXPECT_EQ(Show("<name=npcpc>!"), "Tom!");
    text.SetTagEnabled(false);
    EXPECT_EQ(Show("<x1>"), "<x1>");
}

TEST_F(TaggedTexts, ColorTheirCharacters) {
    const Infos infos = Analyze("A<color=#FF000080>B</color>C");
    ASSERT_EQ(infos.size(), 3u);
    EXPECT_EQ(infos[0].color, engine::Color32());
    // The digits stand for red, green, blue and opacity: 80 in hexadecimal is 128. The closing tag
    // returns to the default colour.
    EXPECT_EQ(infos[1].color, engine::Color32(255, 0, 0, 128));
    EXPECT_EQ(infos[2].color, engine::Color32());
}

TEST_F(TaggedTexts, AssignRubyToItsCharacters) {
    const Infos infos = Analyze("<ruby=ゆうし>勇者</ruby>は<ruby=けん>剣</ruby>");
    // Each ruby precedes the characters it belongs to: 0 to 2 are ゆうし, 3 and 4 are 勇者, 5 is は, 6
    // and 7 are けん, and 8 is 剣.
    ASSERT_EQ(infos.size(), 9u);
    EXPECT_EQ(infos[0].rubyStartIndex, 0);
    EXPECT_EQ(infos[0].rubyLength, 3);
    // The total length counts the characters below the ruby, here two, while rubyLength counts
    // those of the ruby itself.
    EXPECT_EQ(infos[2].rubyTotalLength, 2);
    // A character below a ruby refers to the first entry of that ruby. One without a ruby, such as
    // entry 5, has an invalid index.
    EXPECT_EQ(infos[4].rubyStartIndex, 0);
    EXPECT_FALSE(infos[4].IsRuby());
    EXPECT_EQ(infos[5].rubyStartIndex, LegacyUIText::InvalidIndex);
    EXPECT_EQ(infos[6].rubyStartIndex, 6);
    EXPECT_EQ(infos[6].rubyTotalLength, 1);
}

// Parsing must take linear time: a text that is 16 times as long takes about 16 times as long. It would be quadratic if
// each character repeated the search of all previous ones.
TEST_F(TaggedTexts, AreParsedInLinearTime) {
    const auto measure = [this](const char* part, std::size_t length) {
        std::string content;
        while (content.size() < length)
            content += part;
        Infos result(content.size()); // allocated in advance, as this takes longer than parsing
        result.clear();
        std::timespec begin, end; // CPU time of this thread, independent of the machine's load
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &begin);
        LegacyUIText::Analysis(text, result).Read(content);
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &end);
        // None of these parts forms a valid tag, so every byte must come out as a character. This
        // also proves that the parser read to the end.
        EXPECT_EQ(result.size(), content.size()) << part;
        return static_cast<double>(end.tv_sec - begin.tv_sec) + static_cast<double>(end.tv_nsec - begin.tv_nsec) * 1e-9;
    };
    for (const char* part : {"<x0", "</ruby", "<color", "<nothing>"}) {
        // The first run isn't counted, so that one-time costs don't distort the comparison.
        measure(part, 64'000);
        // Linear time gives a ratio of about 16, quadratic time one of 256. The limit of 80 leaves
        // room for noise and still tells them apart.
        EXPECT_LT(measure(part, 1'024'000), 80 * measure(part, 64'000)) << part;
    }
    EXPECT_EQ(Show("<color<color>a"), "<color<color>a");
}

} // namespace
} // namespace game
