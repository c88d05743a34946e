/*
 * Turns text into glyph IDs with HarfBuzz, and glyph IDs into atlas rectangles with FreeType.
 * Shape splits the text into runs of one direction, shapes them, and takes glyphs that are missing
 * from fallback fonts. The resulting IDs go into GetGlyph, which draws a glyph at its first use
 * and caches it in the font. The atlas, the default fonts and the fallback fonts are shared by all
 * Font objects. Cached rectangles belong to one atlas version, so callers have to compare
 * GetAtlasVersion before they reuse old ones.
 */
#include "engine/text/Font.h"

#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextDirections.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <optional>
#include <stdexcept>
#include <unordered_map>
#include <utility>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb-ft.h>

namespace engine {
namespace {

// Disables ligatures, so that there is a caret position between any two characters.
constexpr hb_feature_t kNoLigatures[] = {
    {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
    {HB_TAG('c', 'l', 'i', 'g'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
};

// Font paths in common distributions, and indices of the Japanese faces in the collection.
constexpr std::int32_t kJapaneseFace = 0, kJapaneseFixedFace = 5;
constexpr const char* kFontPlaces[] = {
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/noto-cjk/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/google-noto-sans-cjk-fonts/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/google-noto-cjk/NotoSansCJK-Regular.ttc",
};

// Optional fallback fonts, for example for Hebrew and emoji.
constexpr const char* kOtherPlaces[] = {
    "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf",
    "/usr/share/fonts/truetype/ancient-scripts/Symbola_hint.ttf",
};
constexpr std::uint32_t kOtherFontBit = 16; // glyph IDs have 16 bits; the bits above select a fallback font

// Filled on first use and emptied by Terminate. `others` is optional so that a search that found
// nothing differs from one not made yet, and isn't repeated.
struct FontShared {
    std::unique_ptr<GlyphAtlas> atlas;
    std::shared_ptr<const Font> standard, fixedWidth;
    std::optional<std::vector<std::shared_ptr<const Font>>> others;
};
FontShared fontShared;
std::uint32_t atlasGeneration = 0; // also incremented when an atlas is destroyed, so that versions stay unique

GlyphAtlas& GetGlyphAtlas() {
    if (!fontShared.atlas)
        fontShared.atlas = std::make_unique<GlyphAtlas>();
    return *fontShared.atlas;
}

FT_Library GetFreeType() {
    static const FT_Library library = [] {
        FT_Library result;
        if (FT_Init_FreeType(&result))
            throw std::runtime_error("FreeType failed to initialise");
        return result;
    }();
    return library;
}

// Packs the style into bits 0 and 1, the shift into bits 2 and 3, the size above them, and the
// glyph ID into the upper half. The shift must be 0 to 3, or it would spill into the size.
// Example: size 24, shift 3 and Bold give 384 + 12 + 1 = 397 in the lower half.
std::uint64_t GetGlyphKey(std::uint32_t glyph, std::int32_t size, FontStyle style, std::int32_t shift) {
    return std::uint64_t{glyph} << 32 | static_cast<std::uint32_t>(size) << 4 | static_cast<std::uint32_t>(shift) << 2 |
           static_cast<std::uint32_t>(style);
}

std::shared_ptr<const Font> LoadInstalledFont(std::int32_t face) {
    for (const char* path : kFontPlaces)
        if (std::filesystem::exists(path))
            return std::make_shared<Font>(path, face);
    throw std::runtime_error("No Japanese font found: install the package fonts-noto-cjk.");
}

// The position in this list plus one is the number that Shape stores in the upper bits of glyph
// IDs, so the order must not change while such IDs are in use.
const std::vector<std::shared_ptr<const Font>>& GetOtherFonts() {
    if (!fontShared.others) {
        fontShared.others.emplace();
        for (const char* path : kOtherPlaces)
            if (std::filesystem::exists(path))
                fontShared.others->push_back(std::make_shared<Font>(path));
    }
    return *fontShared.others;
}

} // namespace

struct Font::Face {
    FT_Face face = nullptr;
    hb_font_t* shaper = nullptr;
    hb_buffer_t* buffer = nullptr;
    std::int32_t size = 0;
    std::unordered_map<std::uint64_t, Glyph> glyphs;
    std::uint32_t version = 0; // atlas version of `glyphs`

    // The shaper uses the FreeType face without owning it, so it goes first. If opening the font
    // fails, the shaper and the buffer are still null, which HarfBuzz accepts.
    ~Face() {
        hb_buffer_destroy(buffer);
        hb_font_destroy(shaper);
        FT_Done_Face(face);
    }
    void SetSize(std::int32_t pixels) {
        if (pixels == size)
            return;
        size = pixels;
        FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(pixels));
        // HarfBuzz keeps its own scale, which has to follow the new size, or advances would still
        // be those of the old one.
        hb_ft_font_changed(shaper);
    }
    bool Has(char32_t character) const { return FT_Get_Char_Index(face, character) != 0; }
    // Appends the glyphs of a run in the order of the characters.
    void Shape(std::u32string_view text, const TextRun& run, std::int32_t pixels, std::vector<ShapedGlyph>& result);
    Glyph Draw(std::uint32_t glyph, FontStyle style, std::int32_t shift);
};

Font::Font(const std::string& path, std::int32_t face) : _face(std::make_unique<Face>()) {
    if (FT_New_Face(GetFreeType(), path.c_str(), face, &_face->face))
        throw std::runtime_error(path + " is not a font");
    _face->shaper = hb_ft_font_create(_face->face, nullptr);
    _face->buffer = hb_buffer_create();
}

Font::~Font() = default;

const std::shared_ptr<const Font>& Font::GetDefault() {
    if (!fontShared.standard)
        fontShared.standard = LoadInstalledFont(kJapaneseFace);
    return fontShared.standard;
}

const std::shared_ptr<const Font>& Font::GetFixedWidth() {
    if (!fontShared.fixedWidth)
        fontShared.fixedWidth = LoadInstalledFont(kJapaneseFixedFace);
    return fontShared.fixedWidth;
}

const std::shared_ptr<const Texture>& Font::GetAtlas() { return GetGlyphAtlas().GetTexture(); }

// Adds up both counters. Example: with generation 0 and atlas version 3, Terminate sets the
// generation to 4, and the next atlas, which starts at 1, yields 5.
std::uint32_t Font::GetAtlasVersion() {
    return fontShared.atlas ? atlasGeneration + fontShared.atlas->GetVersion() : atlasGeneration;
}

void Font::Terminate() {
    atlasGeneration = GetAtlasVersion() + 1;
    fontShared = {};
}

Glyph Font::Face::Draw(std::uint32_t glyph, FontStyle style, std::int32_t shift) {
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT))
        return {};
    FT_Outline& outline = face->glyph->outline;
    // The strength is in 1/64 pixels and amounts to 1/24 of the font size: 64 units, or one pixel,
    // at size 24.
    if (style == FontStyle::Bold || style == FontStyle::BoldAndItalic)
        FT_Outline_Embolden(&outline, size * 64 / 24);
    if (style == FontStyle::Italic || style == FontStyle::BoldAndItalic) {
        // A 16.16 fixed-point matrix that adds 0x3600 / 0x10000, about 0.21, of the height to x: a
        // point 10 pixels above the baseline moves 2.1 pixels to the right.
        const FT_Matrix lean = {0x10000, 0x3600, 0, 0x10000};
        FT_Outline_Transform(&outline, &lean);
    }
    FT_Outline_Translate(&outline, shift * 16, 0);
    if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL) || face->glyph->bitmap.width == 0)
        return {};
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    const auto width = static_cast<std::int32_t>(bitmap.width), height = static_cast<std::int32_t>(bitmap.rows);
    std::vector<std::uint8_t> pixels;
    pixels.reserve(static_cast<std::size_t>(width) * height);
    for (std::int32_t row = 0; row < height; ++row)
        pixels.insert(pixels.end(), bitmap.buffer + row * bitmap.pitch, bitmap.buffer + row * bitmap.pitch + width);
    Glyph result;
    GetGlyphAtlas().Add(width, height, pixels, result.uvMin, result.uvMax);
    result.minX = static_cast<float>(face->glyph->bitmap_left);
    result.maxY = static_cast<float>(face->glyph->bitmap_top);
    result.maxX = result.minX + static_cast<float>(width);
    result.minY = result.maxY - static_cast<float>(height);
    return result;
}

Glyph Font::GetGlyph(std::uint32_t glyph, std::int32_t size, FontStyle style, std::int32_t shift) const {
    // Example: the ID 2 << 16 | 7 means glyph 7 of the second fallback font, at index 1.
    if (const std::uint32_t other = glyph >> kOtherFontBit)
        return GetOtherFonts()[other - 1]->GetGlyph(glyph & ((1U << kOtherFontBit) - 1), size, style, shift);
    // Creating the atlas changes the version, so it has to exist before the comparison. If Draw
    // created it, that would look like a clearing.
    GetGlyphAtlas();
    if (_face->version != GetAtlasVersion()) {
        _face->glyphs.clear();
        _face->version = GetAtlasVersion();
    }
    const std::uint64_t key = GetGlyphKey(glyph, size, style, shift);
    if (const auto found = _face->glyphs.find(key); found != _face->glyphs.end())
        return found->second;
    _face->SetSize(size);
    const Glyph drawn = _face->Draw(glyph, style, shift);
    if (_face->version != GetAtlasVersion()) { // the atlas was cleared to make room for this glyph
        _face->glyphs.clear();
        _face->version = GetAtlasVersion();
    }
    _face->glyphs.emplace(key, drawn);
    return drawn;
}

// Skips shaping and the fallback fonts: for a character that the font lacks, the index is 0, which
// is the font's glyph for missing characters.
Glyph Font::GetCharacter(char32_t character, std::int32_t size, FontStyle style) const {
    return GetGlyph(FT_Get_Char_Index(_face->face, character), size, style);
}

void Font::Shape(std::u32string_view text, std::int32_t size, std::vector<ShapedGlyph>& result) const {
    const TextDirections directions(text);
    result.clear();
    for (TextRun run; run.end < text.size();) {
        run = directions.GetRun(run.end);
        _face->Shape(text, run, size, result);
    }
    // Glyph 0 stands for a missing character. Spaces, line feeds and other control characters
    // don't need a replacement.
    const auto isMissing = [&](const ShapedGlyph& glyph) { return glyph.glyph == 0 && text[glyph.character] > U' '; };
    for (std::size_t i = 0; i < result.size(); ++i) {
        if (!isMissing(result[i]))
            continue;
        const std::size_t first = result[i].character;
        std::uint32_t number = 0;
        for (const std::shared_ptr<const Font>& other : GetOtherFonts()) {
            ++number;
            // Shrinks the run to nothing, then extends it over the characters that this font lacks
            // and the other one has. They are shaped together, so that marks can attach to their
            // base, but not beyond the run's end, where the direction changes.
            TextRun run = directions.GetRun(first);
            const std::size_t runEnd = std::exchange(run.end, first);
            while (run.end < runEnd && !_face->Has(text[run.end]) && other->_face->Has(text[run.end]))
                ++run.end;
            if (run.end == first)
                continue;
            std::vector<ShapedGlyph> found;
            other->_face->Shape(text, run, size, found);
            for (ShapedGlyph& glyph : found)
                glyph.glyph |= number << kOtherFontBit;
            const auto begin = result.begin() + static_cast<std::ptrdiff_t>(i);
            // Finds the end of the glyphs to replace. This relies on the glyphs being in the order
            // of the characters, also in right-to-left runs.
            const auto next = std::find_if(begin, result.end(), [&](const auto& g) { return g.character >= run.end; });
            result.insert(result.erase(begin, next), found.begin(), found.end());
            i += std::max(found.size(), std::size_t{1}) - 1;
            break;
        }
    }
}

void Font::Face::Shape(std::u32string_view text, const TextRun& run, std::int32_t pixels,
                       std::vector<ShapedGlyph>& result) {
    SetSize(pixels);
    hb_buffer_clear_contents(buffer);
    // Passes the whole text and selects the run in it, so that HarfBuzz sees the neighbouring
    // characters, and clusters are indices into the whole text.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data()), static_cast<int>(text.size()),
                        static_cast<unsigned>(run.first), static_cast<int>(run.end - run.first));
    hb_buffer_set_direction(buffer, run.isRightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(shaper, buffer, kNoLigatures, 2);
    // HarfBuzz returns right-to-left runs in visual order, with the last character first.
    // Reversing the clusters restores character order, and keeps the glyphs within a cluster in
    // sequence.
    if (run.isRightToLeft)
        hb_buffer_reverse_clusters(buffer);
    unsigned count;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    for (unsigned i = 0; i < count; ++i)
        result.push_back({infos[i].codepoint, infos[i].cluster, static_cast<float>(positions[i].x_offset) / 64,
                          static_cast<float>(positions[i].y_offset) / 64,
                          static_cast<float>(positions[i].x_advance) / 64});
}

} // namespace engine
