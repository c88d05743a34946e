/*
 * Turns a tagged string into the quads of a text mesh. BuildMesh lets Analysis fill _textInfos,
 * then Layout stores position, scale and alpha in the same entries, then the font adds a glyph to
 * them, and AddPass finally draws them once per layer. This order is fixed, because each step
 * reads what the earlier ones stored.
 */
#include "ui/widgets/text/LegacyUIText.h"

#include "core/text/CharCode.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/widgets/text/LegacyUITextAnalysis.h"

#include <algorithm>
#include <cmath>

namespace game {

using engine::Vector2;

// Positions the characters in lines that start at the origin. Then aligns the whole block within the text's rectangle.
class LegacyUIText::Layout {
public:
    // Alignment values count row by row from the upper left: 5 is column 2, row 1, so the pivot is
    // (1, 0.5). Dividing the margin by the character scale cancels the scale of the transform.
    explicit Layout(LegacyUIText& text)
        : _text(text),
          _size(static_cast<float>(text._fontSize)),
          _margin(text._margin / text.GetCharacterScale()),
          _pivot{static_cast<float>(static_cast<int>(text._alignment) % 3) / 2,
                 1 - static_cast<float>(static_cast<int>(text._alignment) / 3) / 2} {
        _y = text._rubyEnabled ? -(1 - _pivot.y) * _size : 0;
        _visible = text._showTextLength < 0 ? static_cast<std::int32_t>(text._textInfos.size()) : text._showTextLength;
    }

    void Run() {
        for (std::size_t i = 0; i < _text._textInfos.size(); ++i)
            Place(_text._textInfos[i], static_cast<std::int32_t>(i));
        CenterReading();
        _text._textLength = _shown;
        PlaceBlock();
    }

private:
    void Place(TextInfo& info, std::int32_t index) {
        // Centre the old reading before _group changes, because CenterReading finds it through
        // _group.
        if (info.rubyStartIndex != _group) {
            CenterReading();
            _group = info.rubyStartIndex;
        }
        const float advance = CharCode::IsHankaku(info.code) ? static_cast<float>(_text._fontSize / 2) : _size;
        // A character that would exactly reach the edge wraps too: at font size 22, without
        // margin, a width of 220 holds nine full-width characters.
        if (info.code != U'\n' && info.code != U'\r' && _text._wordBreakEnabled &&
            _pen + advance >= _text.GetRectTransform().GetRect().width)
            BreakLine();
        info.position = {_pen, _y};
        if (info.code == U'\n')
            return BreakLine();
        if (info.code == U'\r') {
            _pen = 0;
            return;
        }
        if (info.IsRuby())
            PlaceReading(info, advance, index);
        else
            PlaceBase(info, advance);
        _max = {std::max(_max.x, _pen), std::max(_max.y, info.position.y)};
        _min = {std::min(_min.x, info.position.x), std::min(_min.y, _y - _size)};
    }

    void PlaceReading(TextInfo& info, float advance, std::int32_t index) {
        info.scale = _text._rubyScale;
        info.position.x += advance * info.scale * static_cast<float>(index - info.rubyStartIndex);
        info.position.y += _text._rubyEnabled ? _size : 0;
        // A reading appears once its whole base text is visible. _shown counts only the characters
        // before the group here: after 3 characters, a group of 2 needs a visible length of 5.
        info.alpha = info.rubyTotalLength + _shown > _visible ? 0 : 1;
        ++_readingCount;
        _readingWidth += advance * info.scale;
    }

    void PlaceBase(TextInfo& info, float advance) {
        info.alpha = ++_shown > _visible ? 0 : 1;
        _pen += _margin.x + advance;
        if (info.rubyStartIndex != InvalidIndex)
            _baseWidth += _margin.x + advance;
    }

    void BreakLine() {
        _y -= _margin.y + _size;
        _pen = 0;
    }

    // Centres the last ruby text above its characters. Call this when the next group starts, because only then is their
    // width known.
    void CenterReading() {
        // Two base characters of 22 under three reading characters of 11 give (44 - 33) / 2 = 5.5.
        // A wider reading gets a negative shift and overhangs on both sides.
        const float shift = (_baseWidth - _readingWidth) / 2;
        for (std::int32_t i = 0; i < _readingCount; ++i)
            _text._textInfos[static_cast<std::size_t>(_group + i)].position.x += shift;
        _readingCount = 0;
        _baseWidth = _readingWidth = 0;
    }

    void PlaceBlock() {
        const engine::Rect rect = _text.GetRectTransform().GetRect();
        const Vector2 block = _max - _min;
        // Lines move together and keep a common left edge. Layout's y is the top of a line, so
        // subtracting the ascent yields the baseline.
        const Vector2 origin{
            rect.x + _pivot.x * (rect.width - block.x),
            rect.y + _pivot.y * rect.height + (1 - _pivot.y) * block.y - _text._font->GetAscent(_size)};
        for (TextInfo& info : _text._textInfos)
            info.position += origin;
    }

    LegacyUIText& _text;
    const float _size;
    const Vector2 _margin, _pivot;
    float _pen = 0, _y = 0;
    Vector2 _min, _max;
    std::int32_t _shown = 0, _visible;
    std::int32_t _group = InvalidIndex, _readingCount = 0;
    float _baseWidth = 0, _readingWidth = 0;
};

LegacyUIText::LegacyUIText() : _font(engine::Font::GetFixedWidth()) {}

void LegacyUIText::SetText(std::string_view text) {
    // Needed for _textLength: with an equal text, Replace wouldn't request a new mesh, and the
    // length set to 0 below would stay 0 until something else changed.
    if (text == _text)
        return;
    Replace(_text, std::string(text));
    _textLength = 0;
}

// Compares the scale even if the size is unchanged, because the scale also depends on the font
// size.
void LegacyUIText::SetCharacterSize(std::int32_t size) {
    Replace(_characterSize, size);
    const engine::Vector3 scale = engine::Vector3::One() * GetCharacterScale();
    if (scale != GetTransform().GetLocalScale())
        GetTransform().SetLocalScale(scale);
}

void LegacyUIText::BuildMesh(engine::CanvasMesh& mesh) {
    Analysis(*this, _textInfos).Read(_text);
    Layout(*this).Run();

    // Glyphs are rasterized at their size on screen, to avoid blurring.
    const engine::Canvas* canvas = GetCanvas();
    _pixels = (canvas ? canvas->GetRoot().GetScaleFactor() : 1) * GetCharacterScale();
    // Read before the glyphs are requested: if a request changes the version, IsOutdated reports
    // this mesh as outdated.
    _atlasVersion = engine::Font::GetAtlasVersion();
    for (TextInfo& info : _textInfos)
        if (info.code != U'\n' && info.code != U'\r')
            info.charInfo = _font->GetCharacter(
                info.code,
                static_cast<std::int32_t>(std::lround(static_cast<float>(_fontSize) * _pixels * info.scale)));

    const Vector2 width = _shadowOffset / GetCharacterScale();
    if (_shadowEnabled)
        AddPass(mesh, width, &_shadowColor);
    // Eight copies around the text form the outline. Later passes cover earlier ones, so the text
    // itself comes last.
    for (int i = 1; _outlineEnabled && i <= 8; ++i) {
        const float angle = static_cast<float>(i) * 0.785398163f; // 45 degrees
        AddPass(mesh, {width.x * std::cos(angle), width.y * std::sin(angle)}, &_outlineColor);
    }
    AddPass(mesh, {}, nullptr);
}

// Draws the text with an offset. If `color` is set, it applies to the whole text. Otherwise, each character has its own
// colour.
void LegacyUIText::AddPass(engine::CanvasMesh& mesh, Vector2 offset, const engine::Color32* color) const {
    // Rounds to whole screen pixels: with _pixels = 2, 5.3 units become 11 pixels, which is 5.5
    // units.
    const auto whole = [this](float units) { return std::round(units * _pixels); };
    for (const TextInfo& info : _textInfos) {
        const engine::Glyph& glyph = info.charInfo;
        const Vector2 pen{whole(info.position.x + offset.x), whole(info.position.y + offset.y)};
        engine::Color32 shown = color ? *color : info.color;
        const float alpha = color ? info.alpha * GetColor().a : info.alpha; // info.color already has the text's alpha
        shown.a = static_cast<std::uint8_t>(static_cast<float>(shown.a) * alpha);
        if (glyph.maxX > glyph.minX)
            mesh.AddQuad((pen + Vector2{glyph.minX, glyph.minY}) / _pixels,
                         (pen + Vector2{glyph.maxX, glyph.maxY}) / _pixels, shown, glyph.uvMin, glyph.uvMax);
    }
}

} // namespace game
