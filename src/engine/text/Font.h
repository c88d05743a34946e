#pragma once

#include "engine/assets/Asset.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Texture;

enum class FontStyle { Normal = 0, Bold = 1, Italic = 2, BoldAndItalic = 3 };

// A glyph's picture in the atlas, and where it stands relative to the pen on the baseline, in pixels. Nothing for a
// space.
struct Glyph {
    float minX = 0, minY = 0, maxX = 0, maxY = 0;
    Vector2 uvMin, uvMax;
};

// One glyph of a shaped text: which, and how the pen goes on.
struct ShapedGlyph {
    std::uint32_t glyph;
    std::uint32_t character; // of the text that it belongs to
    float offsetX, offsetY, advance;
};

// A typeface. Its glyphs are drawn as they are asked for, into one atlas that all fonts share. When the atlas is full,
// it is emptied and gets a new version, and every Glyph that was asked for before is no longer good.
class Font final : public Asset {
public:
    // One of the faces in the file. Throws std::runtime_error when it isn't a font.
    explicit Font(const std::string& path, std::int32_t face = 0);
    ~Font() override;
    Font(const Font&) = delete;

    // The installed Japanese typeface. Throws std::runtime_error with one line for the user when there is none.
    static const std::shared_ptr<const Font>& GetDefault();
    // The same with Latin letters that are half as wide as the others.
    static const std::shared_ptr<const Font>& GetFixedWidth();

    // In pixels at that size. A line is one size high; two lines lie a little further apart.
    float GetAscent(float size) const { return size * 0.88f; }
    float GetLineHeight(float size) const { return size; }
    float GetLineDistance(float size) const { return size * 1.15f; }

    // `shift` is how many quarters of a pixel it lies to the right, so that Latin letters keep their distances.
    Glyph GetGlyph(std::uint32_t glyph, std::int32_t size, FontStyle style, std::int32_t shift = 0) const;
    Glyph GetCharacter(char32_t character, std::int32_t size, FontStyle style = FontStyle::Normal) const;
    void Shape(std::u32string_view text, std::int32_t size, std::vector<ShapedGlyph>& result) const;

    static const std::shared_ptr<const Texture>& GetAtlas(); // only its alpha counts
    static std::uint32_t GetAtlasVersion();

    // For the engine: drops the atlas before the graphics end.
    static void Terminate();

private:
    struct Face;
    std::unique_ptr<Face> _face;
};

} // namespace engine
