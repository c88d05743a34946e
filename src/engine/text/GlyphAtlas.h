#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace engine {

class Texture;
class Texture2D;

// A texture atlas that packs glyphs in rows. Doubles its size up to a limit. When it is full after that, it is cleared
// and gets a new version.
class GlyphAtlas {
public:
    GlyphAtlas();

    // Adds an image, and returns its normalised texture coordinates. `pixels` start with the top row.
    void Add(std::int32_t width, std::int32_t height, std::span<const std::uint8_t> pixels, Vector2& uvMin,
             Vector2& uvMax);

    const std::shared_ptr<const Texture>& GetTexture() const { return _shared; }
    std::uint32_t GetVersion() const { return _version; }

private:
    void Start(std::int32_t size);

    std::shared_ptr<Texture2D> _texture;
    std::shared_ptr<const Texture> _shared;
    std::int32_t _size = 0;
    std::int32_t _x = 0, _y = 0, _rowHeight = 0;
    std::uint32_t _version = 0;
    std::vector<std::uint8_t> _flipped;
};

} // namespace engine
