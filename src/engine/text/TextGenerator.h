#pragma once

#include "engine/graphics/Geometry.h"
#include "engine/math/Vector.h"
#include "engine/text/Font.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class TextAnchor {
    UpperLeft = 0,
    UpperCenter = 1,
    UpperRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    LowerLeft = 6,
    LowerCenter = 7,
    LowerRight = 8,
};
enum class HorizontalWrap { Wrap = 0, Overflow = 1 };
enum class VerticalWrap { Truncate = 0, Overflow = 1 }; // Truncate drops lines that don't fit, except the first

// Text layout settings. Lengths are in canvas units. The result is in pixels, with `scaleFactor` pixels per unit.
struct TextSettings {
    std::shared_ptr<const Font> font;
    std::int32_t fontSize = 14;
    FontStyle fontStyle = FontStyle::Normal;
    float lineSpacing = 1;
    Color color;
    bool richText = true; // enables colour tags: <color=#RRGGBB> or <color=#RRGGBBAA>, closed by </color>
    TextAnchor anchor = TextAnchor::UpperLeft;
    HorizontalWrap horizontal = HorizontalWrap::Wrap;
    VerticalWrap vertical = VerticalWrap::Truncate;
    bool bestFit = false; // uses the largest font size from minSize to maxSize at which the text fits
    std::int32_t minSize = 10, maxSize = 40;
    Vector2 extents; // size of the rectangle
    Vector2 pivot;   // origin of the resulting positions, as a normalised point in the rectangle
    float scaleFactor = 1;

    bool operator==(const TextSettings&) const = default;
};

struct TextCharacter {
    Vector2 cursor; // upper-left corner, which is also the caret position before this character
    float width = 0;
};
struct TextLine {
    std::int32_t firstCharacter = 0;
    float top = 0, height = 0;
};

// Lays out text: wraps lines by Japanese and Latin rules, and generates four vertices per visible glyph, clockwise from
// the lower left. Caches the last result.
class TextGenerator {
public:
    // Returns true if the result has changed.
    bool Generate(std::string_view text, const TextSettings& settings);

    const std::vector<DrawVertex>& GetVertices() const { return _vertices; }
    // Characters of the text without tags, plus a last element for the caret position at the end.
    const std::vector<TextCharacter>& GetCharacters() const { return _characters; }
    const std::vector<TextLine>& GetLines() const { return _lines; }
    std::int32_t GetVisibleCharacterCount() const { return _visibleCharacters; }
    std::int32_t GetUsedFontSize() const { return _usedSize; } // in pixels; depends on the text if bestFit is set
    bool IsOutdated() const { return !_vertices.empty() && _atlasVersion != Font::GetAtlasVersion(); }

    static float GetPreferredWidth(std::string_view text, const TextSettings& settings); // without wrapping
    // Wrapped to the width of `extents`.
    static float GetPreferredHeight(std::string_view text, const TextSettings& settings);

private:
    struct Line {
        std::size_t first, end; // character indices; a line feed or spaces at the break come after `end`
        float width;
    };

    void Read(std::string_view text, const TextSettings& settings);
    void Measure(const TextSettings& settings, std::int32_t size);
    void BreakLines(float width);
    float GetHeight(const TextSettings& settings, std::int32_t size) const;
    std::int32_t FindFittingSize(const TextSettings& settings);
    void Place(const TextSettings& settings, std::int32_t size);
    void Recolor();

    std::string _text;
    TextSettings _settings;
    std::u32string _plain;
    std::vector<Color32> _colors; // one per character
    std::vector<float> _advances;
    std::vector<ShapedGlyph> _glyphs;
    std::vector<Line> _broken;

    std::vector<DrawVertex> _vertices;
    std::vector<std::uint32_t> _vertexOwners; // character index of each group of four vertices
    std::vector<TextCharacter> _characters;
    std::vector<TextLine> _lines;
    std::int32_t _visibleCharacters = 0;
    std::int32_t _usedSize = 0;
    std::uint32_t _atlasVersion = 0;
};

} // namespace engine
