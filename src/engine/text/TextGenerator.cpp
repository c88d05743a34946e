/*
 * Lays out text as textured quads, lines and caret positions. Generate runs the steps in a fixed
 * order, each using the results of the one before: Read strips colour tags, Measure shapes the
 * text, BreakLines wraps it, and Place repeats the last two at the final size and emits the
 * vertices. Best fit tries several sizes with Measure and BreakLines first. The functions for
 * preferred sizes stop before Place, and share one scratch generator. All lengths inside are
 * pixels after scaling.
 */
#include "engine/text/TextGenerator.h"

#include "engine/text/LineBreak.h"
#include "engine/text/TextDirections.h"
#include "engine/text/Utf.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <numeric>

namespace engine {
namespace {

// Parses a colour tag such as <color=#ff8000>, including the `>`. Returns false for anything else.
bool ReadColorTag(std::string_view tag, Color32& color) {
    constexpr std::string_view opening = "<color=#";
    if (!tag.starts_with(opening))
        return false;
    const std::string_view digits = tag.substr(opening.size(), tag.size() - opening.size() - 1);
    std::uint32_t value = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
    if (error != std::errc() || end != digits.data() + digits.size() || (digits.size() != 6 && digits.size() != 8))
        return false;
    // Six digits mean opaque: ff8000 becomes ff8000ff.
    if (digits.size() == 6)
        value = value << 8 | 0xFF;
    color = {static_cast<std::uint8_t>(value >> 24), static_cast<std::uint8_t>(value >> 16),
             static_cast<std::uint8_t>(value >> 8), static_cast<std::uint8_t>(value)};
    return true;
}

Color32 MultiplyColors(Color32 a, Color32 b) {
    const auto multiply = [](int x, int y) { return static_cast<std::uint8_t>(x * y / 255); };
    return {multiply(a.r, b.r), multiply(a.g, b.g), multiply(a.b, b.b), multiply(a.a, b.a)};
}

// Returns 0, 0.5 or 1 for each axis, from left to right and from bottom to top.
Vector2 GetAnchorFractions(TextAnchor anchor) {
    // Relies on the anchors being numbered row by row from the upper left: index 5 is the right
    // end of the middle row, {1, 0.5}.
    const int index = static_cast<int>(anchor);
    return {static_cast<float>(index % 3) / 2, 1 - static_cast<float>(index / 3) / 2};
}

std::int32_t GetPixelSize(const TextSettings& settings) {
    return static_cast<std::int32_t>(std::lround(static_cast<float>(settings.fontSize) * settings.scaleFactor));
}

// Shared generator for measuring text.
TextGenerator& GetScratch() {
    static TextGenerator scratch;
    return scratch;
}

} // namespace

bool TextGenerator::Generate(std::string_view text, const TextSettings& settings) {
    // Place leaves at least one entry in _characters, so an empty vector means that nothing was
    // generated yet. A new atlas version makes the old texture coordinates useless.
    const bool sameText = !_characters.empty() && text == _text && _atlasVersion == Font::GetAtlasVersion();
    if (sameText && settings == _settings)
        return false;
    // With the colour already copied, the second comparison tells whether anything else has
    // changed.
    _settings.color = settings.color;
    const bool onlyColor = sameText && settings == _settings;
    _settings = settings;
    _text = text;
    Read(text, settings);
    if (onlyColor) { // common, since text often fades in and out
        Recolor();
        return true;
    }
    _usedSize = settings.bestFit ? FindFittingSize(settings) : GetPixelSize(settings);
    Place(settings, _usedSize);
    if (IsOutdated()) // the atlas was cleared in the meantime, and now has enough room
        Place(settings, _usedSize);
    return true;
}

float TextGenerator::GetPreferredWidth(std::string_view text, const TextSettings& settings) {
    TextGenerator& scratch = GetScratch();
    scratch.Read(text, settings);
    scratch.Measure(settings, GetPixelSize(settings));
    scratch.BreakLines(0);
    float width = 0;
    for (const Line& line : scratch._broken)
        width = std::max(width, line.width);
    return width;
}

float TextGenerator::GetPreferredHeight(std::string_view text, const TextSettings& settings) {
    TextGenerator& scratch = GetScratch();
    scratch.Read(text, settings);
    scratch.Measure(settings, GetPixelSize(settings));
    scratch.BreakLines(settings.horizontal == HorizontalWrap::Wrap ? settings.extents.x * settings.scaleFactor : 0);
    return scratch.GetHeight(settings, GetPixelSize(settings));
}

void TextGenerator::Recolor() {
    // Each drawn glyph has four vertices but one owner: vertices 4 to 7 take the colour of the
    // character in _vertexOwners[1].
    for (std::size_t i = 0; i < _vertices.size(); ++i)
        _vertices[i].color = _colors[_vertexOwners[i / 4]];
}

void TextGenerator::Read(std::string_view text, const TextSettings& settings) {
    _plain.clear();
    _colors.clear();
    const Color32 base = settings.color;
    Color32 color = base;
    for (std::size_t i = 0; i < text.size();) {
        if (settings.richText && text[i] == '<') {
            const std::size_t end = text.find('>', i);
            // Without a closing bracket the tag is empty and matches nothing, so the `<` is kept
            // as text, as it is for unknown tags.
            const std::string_view tag = end == text.npos ? std::string_view() : text.substr(i, end + 1 - i);
            Color32 own;
            const bool opens = ReadColorTag(tag, own);
            if (opens || tag == "</color>") {
                color = opens ? MultiplyColors(own, base) : base;
                i = end + 1;
                continue;
            }
        }
        const char32_t character = NextCodePoint(text, i);
        if (character == U'\r')
            continue;
        _plain += character;
        _colors.push_back(color);
    }
}

void TextGenerator::Measure(const TextSettings& settings, std::int32_t size) {
    _advances.assign(_plain.size(), 0);
    settings.font->Shape(_plain, std::max(size, 1), _glyphs);
    // Several glyphs of one character add up. A character that was merged into a cluster with an
    // earlier one has no glyph of its own and keeps the advance 0.
    for (const ShapedGlyph& glyph : _glyphs)
        if (_plain[glyph.character] != U'\n')
            _advances[glyph.character] += glyph.advance;
}

// Wraps the text to lines of at most `limit`. If `limit` is 0, only breaks at line feeds.
void TextGenerator::BreakLines(float limit) {
    _broken.clear();
    std::size_t first = 0, lastBreak = 0;
    float width = 0, widthAtBreak = 0;
    const auto wrap = [&](std::size_t last, float lineWidth) {
        _broken.push_back({first, last, lineWidth});
        while (_broken.back().end > first && _plain[_broken.back().end - 1] == U' ')
            _broken.back().width -= _advances[--_broken.back().end]; // spaces at a line break have no width
    };
    for (std::size_t i = 0; i < _plain.size(); ++i) {
        if (_plain[i] == U'\n') {
            _broken.push_back({first, i, width});
            first = lastBreak = i + 1;
            width = 0;
            continue;
        }
        if (i > first && CanBreakBetween(_plain[i - 1], _plain[i])) {
            lastBreak = i;
            widthAtBreak = width;
        }
        // A space may stick out, since wrapping removes it from the line's width. The tolerance
        // absorbs rounding errors, and `i > first` keeps at least one character per line, however
        // narrow the limit is.
        if (limit > 0 && i > first && width + _advances[i] > limit + 0.01f && _plain[i] != U' ') {
            if (lastBreak == first) { // a word longer than the line: break it
                lastBreak = i;
                widthAtBreak = width;
            }
            wrap(lastBreak, widthAtBreak);
            // The characters since the break move to the new line: with a width of 95 and 60 at
            // the break, it starts with 35.
            width -= widthAtBreak;
            first = lastBreak;
        }
        width += _advances[i];
    }
    // Added even if it is empty, so _broken has at least one line. GetHeight and Place depend on
    // that.
    _broken.push_back({first, _plain.size(), width});
}

// The last line counts with its height, the others with their distance: three lines at size 20 and
// spacing 1 take 20 + 2 * 23 = 66 pixels.
float TextGenerator::GetHeight(const TextSettings& settings, std::int32_t size) const {
    const auto pixels = static_cast<float>(size);
    return settings.font->GetLineHeight(pixels) +
           settings.font->GetLineDistance(pixels) * settings.lineSpacing * static_cast<float>(_broken.size() - 1);
}

std::int32_t TextGenerator::FindFittingSize(const TextSettings& settings) {
    const Vector2 room = settings.extents * settings.scaleFactor;
    std::int32_t low = static_cast<std::int32_t>(std::lround(settings.minSize * settings.scaleFactor));
    std::int32_t high = std::max(low, static_cast<std::int32_t>(std::lround(settings.maxSize * settings.scaleFactor)));
    while (low < high) {
        // Rounds up so that the search ends: for 10 and 11 it tries 11. Rounding down would try 10
        // again and again if it fits.
        const std::int32_t size = (low + high + 1) / 2;
        Measure(settings, size);
        BreakLines(settings.horizontal == HorizontalWrap::Wrap ? room.x : 0);
        const bool fits = GetHeight(settings, size) <= room.y &&
                          std::all_of(_broken.begin(), _broken.end(), [&](const Line& l) { return l.width <= room.x; });
        if (fits)
            low = size;
        else
            high = size - 1;
    }
    // If no tested size fits, this is the minimum, which itself wasn't tested.
    return low;
}

void TextGenerator::Place(const TextSettings& settings, std::int32_t size) {
    const Vector2 room = settings.extents * settings.scaleFactor;
    // Recorded before any glyph is drawn, so that a clearing of the atlas during the loop below
    // shows up as a different version.
    _atlasVersion = Font::GetAtlasVersion();
    Measure(settings, size);
    BreakLines(settings.horizontal == HorizontalWrap::Wrap ? room.x : 0);

    const auto pixels = static_cast<float>(size);
    const float lineHeight = settings.font->GetLineHeight(pixels);
    const float distance = settings.font->GetLineDistance(pixels) * settings.lineSpacing;
    if (settings.vertical == VerticalWrap::Truncate && distance > 0 && GetHeight(settings, size) > room.y) {
        // Example: with room for 50 pixels, a line height of 20 and a distance of 23, 30 / 23
        // gives 1, so two lines remain. At least one line is kept even if it doesn't fit.
        const auto fitting = static_cast<std::int32_t>((room.y - lineHeight) / distance) + 1;
        _broken.resize(
            static_cast<std::size_t>(std::clamp<std::int32_t>(fitting, 1, static_cast<std::int32_t>(_broken.size()))));
    }

    const Vector2 anchor = GetAnchorFractions(settings.anchor);
    const float left = -settings.pivot.x * room.x;
    const float height = GetHeight(settings, size);
    // The y axis points up. With an anchor of 1 the text starts at the upper edge; with 0 it
    // starts its own height above the lower edge.
    float top = -settings.pivot.y * room.y + anchor.y * room.y + (1 - anchor.y) * height;

    _vertices.clear();
    _vertexOwners.clear();
    _lines.clear();
    _characters.assign(_plain.size() + 1, {});
    _visibleCharacters = static_cast<std::int32_t>(_broken.back().end);
    std::size_t glyph = 0;
    TextDirections directions(_plain);
    static std::vector<std::int32_t> order; // character indices in visual order per line
    order.resize(_plain.size());
    std::iota(order.begin(), order.end(), 0);
    for (std::size_t i = 0; i < _broken.size(); ++i, top -= distance) {
        const Line& line = _broken[i];
        // The last line also covers all remaining characters, including truncated ones, and the
        // extra entry for the caret at the end of the text.
        const std::size_t next = i + 1 < _broken.size() ? _broken[i + 1].first : _characters.size();
        _lines.push_back({static_cast<std::int32_t>(line.first), top, lineHeight});
        // Align to whole pixels, for sharp glyphs.
        float pen = std::round(left + anchor.x * (room.x - line.width));
        const float baseline = std::round(top - settings.font->GetAscent(pixels));
        float caret = pen; // position after the last character
        directions.OrderLine(line.first, line.end, order);
        for (std::size_t at = line.first; at < line.end; ++at) {
            const auto c = static_cast<std::size_t>(order[at]);
            const float start = pen;
            // From left to right, the next glyph usually follows directly. After a jump, as in
            // right-to-left text, a binary search finds it. For a character without a glyph it
            // ends at a later one, and the loop below does nothing.
            if (glyph >= _glyphs.size() || _glyphs[glyph].character != c)
                glyph = static_cast<std::size_t>(std::ranges::lower_bound(_glyphs, c, {}, &ShapedGlyph::character) -
                                                 _glyphs.begin());
            for (; glyph < _glyphs.size() && _glyphs[glyph].character == c; ++glyph) {
                const ShapedGlyph& shaped = _glyphs[glyph];
                // Splits the position into whole pixels and a subpixel shift: 10.3 becomes 41
                // quarters, so x is 10 and the shift 1. It also works left of the origin: -1
                // quarter is x = -1 and shift 3.
                const auto quarters = static_cast<std::int32_t>(std::lround((pen + shaped.offsetX) * 4));
                const Glyph picture = settings.font->GetGlyph(shaped.glyph, size, settings.fontStyle, quarters & 3);
                pen += shaped.advance;
                if (picture.maxX <= picture.minX)
                    continue;
                const auto x = static_cast<float>(quarters >> 2);
                const float y = std::round(baseline + shaped.offsetY);
                _vertexOwners.push_back(shaped.character);
                const auto add = [&](float px, float py, float u, float v) {
                    _vertices.push_back({{x + px, y + py, 0}, _colors[c], {u, v}, {}});
                };
                add(picture.minX, picture.minY, picture.uvMin.x, picture.uvMin.y);
                add(picture.minX, picture.maxY, picture.uvMin.x, picture.uvMax.y);
                add(picture.maxX, picture.maxY, picture.uvMax.x, picture.uvMax.y);
                add(picture.maxX, picture.minY, picture.uvMax.x, picture.uvMin.y);
            }
            const bool isRightToLeft = directions.IsRightToLeft(c);
            // The caret before a right-to-left character is at its right edge, where the pen is
            // after drawing it.
            _characters[c] = {{isRightToLeft ? pen : start, top}, _advances[c]};
            if (c + 1 == line.end)
                caret = isRightToLeft ? start : pen;
        }
        for (std::size_t c = line.end; c < next; ++c) { // line feed or spaces after the line
            const float advance = c < _advances.size() ? _advances[c] : 0;
            _characters[c] = {{caret, top}, advance};
            caret += advance;
        }
    }
}

} // namespace engine
