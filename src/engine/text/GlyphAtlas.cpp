/*
 * Packs glyph images into rows of a single alpha texture. Add puts an image to the right of the
 * previous one, begins a new row when the width is used up, and calls Start when the height is.
 * Start replaces the texture with an empty one and raises the version, since coordinates returned
 * earlier no longer apply.
 */
#include "engine/text/GlyphAtlas.h"

#include "engine/graphics/Texture.h"

#include <algorithm>

namespace engine {
namespace {

constexpr std::int32_t kFirstAtlasSize = 1024, kLargestAtlasSize = 4096;
constexpr std::int32_t kGlyphGap = 1; // prevents bleeding between adjacent glyphs

} // namespace

GlyphAtlas::GlyphAtlas() { Start(kFirstAtlasSize); }

void GlyphAtlas::Start(std::int32_t size) {
    _size = size;
    _x = _y = kGlyphGap;
    _rowHeight = 0;
    ++_version;
    const std::vector<std::uint8_t> empty(static_cast<std::size_t>(size) * size);
    _texture = std::make_shared<Texture2D>(size, size, TextureFormat::Alpha8, empty);
    _texture->SetWrap(TextureWrap::Clamp);
    _shared = _texture;
}

void GlyphAtlas::Add(std::int32_t width, std::int32_t height, std::span<const std::uint8_t> pixels, Vector2& uvMin,
                     Vector2& uvMax) {
    const std::int32_t needed = std::max(width, height) + 2 * kGlyphGap;
    if (needed > kLargestAtlasSize) { // exceeds any readable font size
        uvMin = uvMax = {};
        return;
    }
    if (_x + width + kGlyphGap > _size) {
        _x = kGlyphGap;
        _y += _rowHeight + kGlyphGap;
        _rowHeight = 0;
    }
    // Doubling stops at the limit, where Start merely clears. An image that needs 3000 pixels
    // takes an atlas of 1024 to 2048, then 4096.
    if (needed > _size || _y + height + kGlyphGap > _size) {
        std::int32_t size = _size;
        do
            size = std::min(size * 2, kLargestAtlasSize);
        while (size < needed);
        Start(size);
    }

    // The texture begins with the bottom row, so that uvMin belongs to the glyph's lower left
    // corner.
    _flipped.resize(pixels.size());
    for (std::int32_t row = 0; row < height; ++row)
        std::copy_n(pixels.begin() + (height - 1 - row) * width, width, _flipped.begin() + row * width);
    _texture->Update(_x, _y, width, height, _flipped);
    const float scale = 1.f / static_cast<float>(_size);
    uvMin = Vector2{static_cast<float>(_x), static_cast<float>(_y)} * scale;
    uvMax = Vector2{static_cast<float>(_x + width), static_cast<float>(_y + height)} * scale;
    _x += width + kGlyphGap;
    _rowHeight = std::max(_rowHeight, height);
}

} // namespace engine
