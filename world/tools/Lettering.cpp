/*
 * Draws one line of text into a picture, centred in an area and shrunk if it's too wide. Write
 * measures the line with MeasureLine, scales the size and then renders glyph by glyph with
 * FreeType, first the edges and then the letters. The library and the faces are opened on first
 * use and kept. The faces are shared and remember the last size set, so the second measuring also
 * prepares the drawing.
 */
#include "engine/text/Utf.h"
#include "world/tools/Picture.h"

#include <algorithm>
#include <filesystem>
#include <stdexcept>
#include <string>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

namespace world {
namespace {

// Font directories of the Linux distributions.
constexpr const char* kFolders[] = {
    "/usr/share/fonts/opentype/noto/", "/usr/share/fonts/noto-cjk/", "/usr/share/fonts/google-noto-sans-cjk-fonts/",
    "/usr/share/fonts/google-noto-serif-cjk-fonts/", "/usr/share/fonts/google-noto-cjk/"};

FT_Library GetLibrary() {
    static const FT_Library library = [] {
        FT_Library result;
        if (FT_Init_FreeType(&result))
            throw std::runtime_error("FreeType failed to initialise");
        return result;
    }();
    return library;
}

FT_Face OpenTypeface(const char* name) {
    FT_Face face;
    for (const char* folder : kFolders)
        if (std::filesystem::exists(std::string(folder) + name) &&
            FT_New_Face(GetLibrary(), (std::string(folder) + name).c_str(), 0, &face) == 0)
            return face;
    throw std::runtime_error(std::string("The font ") + name + " is missing: install the package fonts-noto-cjk.");
}

FT_Face GetTypeface(Typeface typeface) {
    // The first call opens all three, so a single missing font fails for any typeface. The order
    // must match the values of Typeface.
    static const FT_Face faces[] = {OpenTypeface("NotoSansCJK-Bold.ttc"), OpenTypeface("NotoSansCJK-Regular.ttc"),
                                    OpenTypeface("NotoSerifCJK-Bold.ttc")};
    return faces[static_cast<int>(typeface)];
}

float MeasureLine(FT_Face face, std::u32string_view text, float size, float spacing) {
    FT_Set_Char_Size(face, 0, std::lround(size * 64), 72, 72);
    // Starts at -spacing because the loop adds one gap too many: 3 letters have 2 gaps between
    // them.
    float width = -spacing;
    for (const char32_t character : text) {
        if (FT_Load_Char(face, character, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING))
            throw std::runtime_error("The font has no glyph for a character of a label");
        width += static_cast<float>(face->glyph->linearHoriAdvance) / 65536 + spacing;
    }
    return width;
}

} // namespace

void Picture::Write(Rect area, std::string_view text, float size, const Lettering& lettering) {
    const FT_Face face = GetTypeface(lettering.typeface);
    const std::u32string letters = engine::ToUtf32(text);
    // The edge sticks out on both sides and isn't scaled, and 2 more pixels stay free. With a
    // width of 200 and an edge of 4, 190 are left, so a text of 380 gets the scale 0.5.
    const float room = area.width - 2 * lettering.edgeWidth - 2;
    const float full = MeasureLine(face, letters, size, lettering.spacing), scale = std::min(room / full, 1.f);
    size *= scale;
    const float width = MeasureLine(face, letters, size, lettering.spacing * scale);
    // This baseline makes both capitals and Japanese characters look vertically centred.
    const float left = area.Center().x - width / 2, baseline = area.Center().y + size * 0.37f;

    // Takes ownership of the glyph: the conversion to a bitmap frees the outline, and
    // FT_Done_Glyph frees the bitmap.
    const auto lay = [&](FT_Glyph glyph, Vector2 pen, bool edge) {
        FT_Vector origin{std::lround(pen.x * 64), 0};
        FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &origin, true);
        const auto* picture = reinterpret_cast<FT_BitmapGlyph>(glyph);
        for (int row = 0; row < static_cast<int>(picture->bitmap.rows); ++row)
            for (int column = 0; column < static_cast<int>(picture->bitmap.width); ++column) {
                // The origin already contains pen.x with its fraction, so x needs no pen, whereas
                // y does.
                const int x = picture->left + column, y = std::lround(pen.y) - picture->top + row;
                if (x < area.x || y < area.y || x >= area.Right() || y >= area.Top())
                    continue;
                const float cover = picture->bitmap.buffer[row * picture->bitmap.pitch + column] / 255.f;
                // 0 at the baseline and 1 at 0.74 of the size above it. At size 100, the baseline
                // lies 37 pixels below the centre and the top colour is reached 37 above.
                const float height = (baseline - static_cast<float>(y)) / (size * 0.74f);
                // y counts downwards here, but _pixels begins with the bottom row.
                Color pixel = _pixels[(_height - 1 - y) * _width + x];
                Lay(pixel, edge ? lettering.edge : Lerp(lettering.bottom, lettering.top, std::clamp(height, 0.f, 1.f)),
                    cover);
                _pixels[(_height - 1 - y) * _width + x] = pixel;
            }
        FT_Done_Glyph(glyph);
    };
    FT_Stroker stroker;
    FT_Stroker_New(GetLibrary(), &stroker);
    FT_Stroker_Set(stroker, std::lround(lettering.edgeWidth * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                   0);
    // All edges come before all letters, so that no edge covers a neighbouring letter. The letters
    // then hide the inner half of the strokes.
    for (const bool edge : {true, false}) {
        if (edge && lettering.edgeWidth <= 0)
            continue;
        Vector2 pen{left, baseline};
        for (const char32_t letter : letters) {
            FT_Load_Char(face, letter, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING);
            FT_Glyph glyph;
            FT_Get_Glyph(face->glyph, &glyph);
            if (edge)
                FT_Glyph_Stroke(&glyph, stroker, true);
            lay(glyph, pen, edge);
            // FT_Get_Glyph made a copy, so the slot still holds this letter's advance, in 1/65536
            // pixel.
            pen.x += static_cast<float>(face->glyph->linearHoriAdvance) / 65536 + lettering.spacing * scale;
        }
    }
    FT_Stroker_Done(stroker);
}

} // namespace world
