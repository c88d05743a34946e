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

// A glyph's rectangle in the atlas, and its position relative to the pen on the baseline, in pixels. Empty for spaces.
struct Glyph {
    float minX = 0, minY = 0, maxX = 0, maxY = 0;
    Vector2 uvMin, uvMax;
};

// A glyph of a shaped text: its ID, offset and advance.
struct ShapedGlyph {
    std::uint32_t glyph;
    std::uint32_t character; // index of its character in the UTF-32 text
    float offsetX, offsetY, advance;
};

// A font. Glyphs are rendered on demand into an atlas that all fonts share. When it is full, it is cleared and gets a
// new version, which invalidates all Glyph values returned before.
class Font final : public Asset {
public:
    // `face`: index in a font collection. Throws std::runtime_error if the file isn't a font.
    explicit Font(const std::string& path, std::int32_t face = 0);
    ~Font() override;
    Font(const Font&) = delete;

    // Returns the installed Japanese font. Throws std::runtime_error with a one-line message for the user if there is
    // none.
    static const std::shared_ptr<const Font>& GetDefault();
    // Returns the installed Japanese font in the variant with half-width Latin letters.
    static const std::shared_ptr<const Font>& GetFixedWidth();

    // In pixels at the given font size.
    float GetAscent(float size) const { return size * 0.88f; }
    float GetLineHeight(float size) const { return size; }
    float GetLineDistance(float size) const { return size * 1.15f; }

    // `shift`: subpixel offset to the right in quarters of a pixel, for exact spacing of Latin letters.
    Glyph GetGlyph(std::uint32_t glyph, std::int32_t size, FontStyle style, std::int32_t shift = 0) const;
    Glyph GetCharacter(char32_t character, std::int32_t size, FontStyle style = FontStyle::Normal) const;
    void Shape(std::u32string_view text, std::int32_t size, std::vector<ShapedGlyph>& result) const;

    static const std::shared_ptr<const Texture>& GetAtlas(); // only the alpha channel is used
    static std::uint32_t GetAtlasVersion();

    // Called by the engine: frees the atlas before the graphics are terminated.
    static void Terminate();

private:
    struct Face;
    std::unique_ptr<Face> _face;
};

} // namespace engine
