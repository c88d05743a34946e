/*
 * Checks the line breaks, glyph and caret positions, sizes and colours that a TextGenerator
 * calculates, by reading its results instead of an image. Tests change the shared settings, call
 * Generate() and then look at what that last call left in the generator. GetLines() cuts the
 * source text at the generated line starts, GetInk() takes the bounds of the vertices, and
 * GetDrawn() recovers the visual order. At the default size of 20 a full-width character is 20
 * wide, from which many expected numbers follow. A glyph has four vertices, with opposite corners
 * at 0 and 2.
 */
#include "engine/app/Engine.h"
#include "engine/text/TextGenerator.h"
#include "engine/text/Utf.h"

#include <algorithm>
#include <cstdio>
#include <utility>

#include <gtest/gtest.h>

namespace engine {
namespace {

class GeneratedTexts : public testing::Test {
protected:
    GeneratedTexts() {
        settings.font = Font::GetDefault();
        settings.fontSize = 20;
        settings.extents = {200, 100};
    }
    // Returns the wrapped lines, separated by a bar.
    std::string GetLines(std::string_view text) {
        generator.Generate(text, settings);
        const std::u32string plain = ToUtf32(text);
        std::u32string result;
        for (std::size_t i = 0; i < generator.GetLines().size(); ++i) {
            const auto first = static_cast<std::size_t>(generator.GetLines()[i].firstCharacter);
            // The last line ends with the visible characters, so omitted lines are missing from
            // the result.
            const auto end = i + 1 < generator.GetLines().size()
                                 ? static_cast<std::size_t>(generator.GetLines()[i + 1].firstCharacter)
                                 : static_cast<std::size_t>(generator.GetVisibleCharacterCount());
            result += (i ? U"|" : U"") + plain.substr(first, end - first);
        }
        return ToUtf8(result);
    }
    Rect GetInk() const {
        // Starts inverted so that the first vertex replaces both corners. The result has a meaning
        // only if there is a vertex.
        Vector2 min{1e9f, 1e9f}, max{-1e9f, -1e9f};
        for (const DrawVertex& vertex : generator.GetVertices()) {
            min = {std::min(min.x, vertex.position.x), std::min(min.y, vertex.position.y)};
            max = {std::max(max.x, vertex.position.x), std::max(max.y, vertex.position.y)};
        }
        return {min.x, min.y, max.x - min.x, max.y - min.y};
    }

    // Returns the characters in the order in which they are drawn from left to right, without spaces.
    std::string GetDrawn(std::u32string_view text) {
        // The blue channel carries the index of the character through the generator, in two hex
        // digits, so the text may have at most 256 characters.
        std::string tagged;
        for (std::size_t i = 0; i < text.size(); ++i) {
            char tag[24];
            std::snprintf(tag, sizeof tag, "<color=#0000%02x>", static_cast<unsigned>(i)); // identifies the character
            tagged += tag + ToUtf8(text.substr(i, 1));
        }
        generator.Generate(tagged, settings);
        std::vector<std::pair<float, char32_t>> drawn;
        for (std::size_t i = 0; i < generator.GetVertices().size(); i += 4) {
            // The middle of the quad decides the order, and blue leads back to the character in
            // the source. A mirrored bracket thus appears in the result as it was typed.
            const DrawVertex &left = generator.GetVertices()[i], &right = generator.GetVertices()[i + 2];
            drawn.emplace_back((left.position.x + right.position.x) / 2, text[left.color.b]);
        }
        std::ranges::stable_sort(drawn, {}, &std::pair<float, char32_t>::first);
        std::u32string result;
        for (const auto& [x, character] : drawn)
            result += character;
        return ToUtf8(result);
    }

    Engine engine{EngineOptions()};
    TextSettings settings;
    TextGenerator generator;
};

TEST_F(GeneratedTexts, BreakLinesByJapaneseAndLatinRules) {
    settings.extents = {100, 1000}; // five full-width characters
    EXPECT_EQ(GetLines("あいうえおかきくけこさ"), "あいうえお|かきくけこ|さ");
    // The full stop would be the sixth character, so お moves to the next line with it.
    EXPECT_EQ(GetLines("あいうえお。かき"), "あいうえ|お。かき"); // no full stop at the start of a line
    EXPECT_EQ(GetLines("あいうえっかき"), "あいうえっ|かき");
    EXPECT_EQ(GetLines("あいうえ「かき」"), "あいうえ|「かき」"); // no bracket at the end of a line
    EXPECT_EQ(GetLines("The quick brown fox"), "The quick |brown fox");
    // A word longer than a line starts on a new line, and is then cut between letters.
    EXPECT_EQ(GetLines("Hi Llanfairpwllgwyngyll"), "Hi |Llanfairpw|llgwyngyll");
    EXPECT_EQ(GetLines("あ\n\nい"), "あ\n|\n|い");
    EXPECT_EQ(GetLines("あいうえか\u3099。"), "あいうえ|か\u3099。"); // a combining mark stays with its letter
    settings.horizontal = HorizontalWrap::Overflow;
    EXPECT_EQ(GetLines("あいうえおかきくけこさ"), "あいうえおかきくけこさ");
}

TEST_F(GeneratedTexts, OmitLinesThatDontFit) {
    // With a line spacing of 1.15, three lines take 20 + 2 * 23 = 66, and a fourth would need 89.
    settings.extents = {100, 70};
    EXPECT_EQ(GetLines("一\n二\n三\n四\n五"), "一\n|二\n|三");
    settings.vertical = VerticalWrap::Overflow;
    EXPECT_EQ(GetLines("一\n二\n三\n四\n五"), "一\n|二\n|三\n|四\n|五");
    settings.vertical = VerticalWrap::Truncate;
    settings.extents = {100, 10};
    EXPECT_EQ(GetLines("一\n二"), "一"); // there is always at least one line
}

TEST_F(GeneratedTexts, AreAlignedByTheirAnchor) {
    settings.pivot = {0.5f, 0.5f};
    // With the pivot in the middle, the area reaches from -100 to 100 and from -50 to 50. A glyph
    // of 20 at the upper left is then centred at (-90, 40).
    const struct {
        TextAnchor anchor;
        float x, y; // centre of the glyph
    } cases[] = {{TextAnchor::UpperLeft, -90, 40}, {TextAnchor::MiddleCenter, 0, 0}, {TextAnchor::LowerRight, 90, -40}};
    for (const auto& c : cases) {
        settings.anchor = c.anchor;
        generator.Generate("国", settings);
        EXPECT_NEAR(GetInk().Center().x, c.x, 1.5f);
        EXPECT_NEAR(GetInk().Center().y, c.y, 1.5f);
    }
}

TEST_F(GeneratedTexts, DrawRightToLeftRunsInVisualOrder) {
    settings.extents = {600, 100};
    const std::pair<const char32_t*, const char*> cases[] = {
        {U"אבג", "גבא"},
        {U"אב 12 גד", "דג12בא"}, // the words keep their order around the number
        {U"كم 12", "12مك"},
        {U"ab אב cd", "abבאcd"},
        {U"אבג joined us", "גבאjoinedus"}, // a message that starts with a player's name
        {U"אב (גד)", ")דג(בא"},            // brackets are mirrored
        {U"אב\u202E cd ef", "באcdef"},     // a control character in a name doesn't reverse the following text
    };
    for (const auto& [text, drawn] : cases)
        EXPECT_EQ(GetDrawn(text), drawn);

    // The opening bracket between Hebrew letters must get the glyph that a closing one has between
    // Latin letters.
    const auto getBracket = [&](const char32_t* text) {
        std::vector<ShapedGlyph> glyphs;
        settings.font->Shape(text, 20, glyphs);
        return glyphs.at(1).glyph;
    };
    EXPECT_EQ(getBracket(U"א(ב)"), getBracket(U"a)b("));

    // Wrapped lines are reordered separately: the first one contains the beginning.
    settings.extents = {35, 200};
    EXPECT_EQ(GetLines("אבג דהו"), "אבג |דהו");
}

TEST_F(GeneratedTexts, PlaceVowelPointsAtTheirLetters) {
    generator.Generate("ב\u05BCג\u05B8ד\u05B8", settings);
    const auto getMiddle = [&](std::size_t quad) {
        return (generator.GetVertices()[quad * 4].position.x + generator.GetVertices()[quad * 4 + 2].position.x) / 2;
    };
    ASSERT_EQ(generator.GetVertices().size(), 6u * 4);
    for (std::size_t letter = 0; letter < 6; letter += 2)
        EXPECT_NEAR(getMiddle(letter), getMiddle(letter + 1), 4) << letter;
}

TEST_F(GeneratedTexts, CaretIsRightOfRightToLeftLetters) {
    settings.pivot = {0, 1};
    generator.Generate("a אב", settings);
    // The five entries are a, space, alef, bet and the end. The caret after bet is at the left end
    // of the Hebrew run, which is the right edge of the space.
    const auto& characters = generator.GetCharacters();
    ASSERT_EQ(characters.size(), 5u);
    EXPECT_GT(characters[2].cursor.x, characters[3].cursor.x);                                // the caret before alef
    EXPECT_GT(characters[3].cursor.x, characters[4].cursor.x);                                // the caret before bet
    EXPECT_NEAR(characters[4].cursor.x, characters[1].cursor.x + characters[1].width, 0.01f); // the caret after bet
}

TEST_F(GeneratedTexts, ReturnCaretPositions) {
    settings.pivot = {0, 1};
    generator.Generate("あ fi\n国", settings);
    // The entries are あ, space, f, i, line break, 国 and the end, so entry 5 begins the second
    // line.
    const auto& characters = generator.GetCharacters();
    ASSERT_EQ(characters.size(), 7u); // including the end of the text
    EXPECT_EQ(characters[0].cursor, (Vector2{0, 0}));
    EXPECT_EQ(characters[1].cursor.x, 20);
    EXPECT_GT(characters[3].cursor.x, characters[2].cursor.x); // f and i aren't joined into a ligature
    EXPECT_GT(characters[4].cursor.x, characters[3].cursor.x);
    EXPECT_EQ(characters[5].cursor.x, 0);
    EXPECT_LT(characters[5].cursor.y, -20);
    EXPECT_EQ(characters[6].cursor.x, 20);
}

TEST_F(GeneratedTexts, BestFitChoosesTheFontSize) {
    settings.bestFit = true;
    settings.minSize = 10;
    settings.maxSize = 40;
    // The largest size that fits is chosen. In 100 x 30, four characters fit at 25, as 4 * 25 =
    // 100; at 26 they would wrap into two lines, too high for 30. Likewise 52 / 4 gives 13. The
    // maximum of 40 caps the first case, and the last one gets the minimum although it doesn't
    // fit.
    const struct {
        const char* text;
        Vector2 extents;
        int size;
    } cases[] = {
        {"国", {200, 100}, 40}, {"国国国国", {100, 30}, 25}, {"国国国国", {52, 27}, 13}, {"国国国国", {5, 5}, 10}};
    for (const auto& c : cases) {
        settings.extents = c.extents;
        generator.Generate(c.text, settings);
        EXPECT_EQ(generator.GetUsedFontSize(), c.size) << c.extents.x;
    }
}

TEST_F(GeneratedTexts, ApplyColourTags) {
    settings.color = {1, 1, 1, 0.5f};
    generator.Generate("a<color=#ff000080>b</color>c<b>", settings);
    const auto colorOf = [&](int quad) { return generator.GetVertices()[static_cast<std::size_t>(quad) * 4].color; };
    // The letters a, b and c and the three characters of the unknown tag make six quads.
    EXPECT_EQ(generator.GetVertices().size(), 6u * 4); // unknown tags are shown as text
    EXPECT_EQ(colorOf(0), Color32(255, 255, 255, 128));
    // The opacity of the tag is multiplied by that of the settings: 128 * 0.5 = 64.
    EXPECT_EQ(colorOf(1), Color32(255, 0, 0, 64));
    EXPECT_EQ(colorOf(2), Color32(255, 255, 255, 128));

    settings.color = Color::White(); // only the opacity changes
    EXPECT_TRUE(generator.Generate("a<color=#ff000080>b</color>c<b>", settings));
    EXPECT_EQ(colorOf(0), Color32(255, 255, 255, 255));
    EXPECT_EQ(colorOf(1), Color32(255, 0, 0, 128));
    // Generate() tells whether it made anything new, so the same text and settings give false.
    EXPECT_FALSE(generator.Generate("a<color=#ff000080>b</color>c<b>", settings));
}

TEST_F(GeneratedTexts, CalculatePreferredSize) {
    settings.scaleFactor = 1.5f; // the width is in pixels
    EXPECT_EQ(TextGenerator::GetPreferredWidth("国国国\n国", settings), 90);
    // The width of 40 is scaled to 60 pixels, two characters of 30. The first three characters
    // thus take two lines, and the whole text three: 30 + 2 * 34.5 = 99.
    settings.extents = {40, 0};
    const float one = TextGenerator::GetPreferredHeight("国", settings);
    const float three = TextGenerator::GetPreferredHeight("国国国\n国", settings);
    EXPECT_EQ(one, 30);
    EXPECT_NEAR(three, 30 + 2 * 30 * 1.15f, 0.01f);
}

// More glyphs than fit into the atlas: older ones are evicted, and rasterised again when needed.
TEST_F(GeneratedTexts, StayCorrectWhenTheGlyphAtlasIsFull) {
    settings.fontSize = 250;
    settings.extents = {};
    settings.horizontal = HorizontalWrap::Overflow;
    generator.Generate("あ", settings);
    const std::uint32_t before = Font::GetAtlasVersion();
    TextGenerator other;
    for (char32_t c = 0x4E00; c < 0x4E00 + 400; ++c)
        other.Generate(ToUtf8(std::u32string(1, c)), settings);
    EXPECT_NE(Font::GetAtlasVersion(), before);
    // The other texts have changed the atlas, so the same text with the same settings has to be
    // generated again, and the next call returns true.
    EXPECT_TRUE(generator.IsOutdated());
    EXPECT_TRUE(generator.Generate("あ", settings));
    EXPECT_FALSE(generator.IsOutdated());

    // The atlas can also fill up in the middle of a text.
    for (char32_t first = 0x5000; first < 0x5000 + 600; first += 100) {
        std::u32string text;
        for (char32_t i = 0; i < 100; ++i)
            text += first + i;
        generator.Generate(ToUtf8(text), settings);
        ASSERT_EQ(generator.GetVertices().size(), 400u);
        // A later glyph of the same text may take the place of an earlier one. Each quad must
        // therefore match the place that its glyph has once the whole text is generated.
        for (std::size_t i = 0; i < 100; ++i)
            ASSERT_EQ(generator.GetVertices()[i * 4].uv, settings.font->GetCharacter(text[i], 250).uvMin);
    }
}

} // namespace
} // namespace engine
