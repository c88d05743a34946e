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
enum class VerticalWrap { Truncate = 0, Overflow = 1 }; // lines that don't fit are left out, but for the first

// How a text is laid out. Lengths are in units of the canvas; what comes out is in pixels, `scaleFactor` to a unit.
struct TextSettings {
    std::shared_ptr<const Font> font;
    std::int32_t fontSize = 14;
    FontStyle fontStyle = FontStyle::Normal;
    float lineSpacing = 1;
    Color color;
    bool richText = true; // colour tags: <color=#RRGGBB> or <color=#RRGGBBAA> to </color>
    TextAnchor anchor = TextAnchor::UpperLeft;
    HorizontalWrap horizontal = HorizontalWrap::Wrap;
    VerticalWrap vertical = VerticalWrap::Truncate;
    bool bestFit = false; // the largest size between the two at which all of it fits
    std::int32_t minSize = 10, maxSize = 40;
    Vector2 extents; // of the rectangle
    Vector2 pivot;   // its point that positions are relative to, in fractions
    float scaleFactor = 1;

    bool operator==(const TextSettings&) const = default;
};

struct TextCharacter {
    Vector2 cursor; // the upper left corner, where the caret stands before it
    float width = 0;
};
struct TextLine {
    std::int32_t firstCharacter = 0;
    float top = 0, height = 0;
};

// Lays out texts: wraps lines as Japanese and Latin want it, and makes four vertices for each visible glyph, from the
// lower left on, clockwise. It keeps the last result, and does nothing when the same is asked for again.
class TextGenerator {
public:
    // True if the result is another than before.
    bool Generate(std::string_view text, const TextSettings& settings);

    const std::vector<DrawVertex>& GetVertices() const { return _vertices; }
    // Of the text without its tags; one more at the end, for the caret behind the last.
    const std::vector<TextCharacter>& GetCharacters() const { return _characters; }
    const std::vector<TextLine>& GetLines() const { return _lines; }
    std::int32_t GetVisibleCharacterCount() const { return _visibleCharacters; }
    std::int32_t GetUsedFontSize() const { return _usedSize; } // in pixels; other than asked for with best fit
    bool IsOutdated() const { return !_vertices.empty() && _atlasVersion != Font::GetAtlasVersion(); }

    static float GetPreferredWidth(std::string_view text, const TextSettings& settings);  // without wrapping
    static float GetPreferredHeight(std::string_view text, const TextSettings& settings); // at the extents' width

private:
    struct Line {
        std::size_t first, end; // characters; a line feed or the space at a break lies behind the end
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
    std::vector<Color32> _colors; // one for each character
    std::vector<float> _advances;
    std::vector<ShapedGlyph> _glyphs;
    std::vector<Line> _broken;

    std::vector<DrawVertex> _vertices;
    std::vector<std::uint32_t> _vertexOwners; // the character of each four
    std::vector<TextCharacter> _characters;
    std::vector<TextLine> _lines;
    std::int32_t _visibleCharacters = 0;
    std::int32_t _usedSize = 0;
    std::uint32_t _atlasVersion = 0;
};

} // namespace engine
