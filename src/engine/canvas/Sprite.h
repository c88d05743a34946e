#pragma once

#include "engine/graphics/Texture.h"
#include "engine/math/Vector.h"

#include <memory>

namespace engine {

class FieldReader;

// A rectangular part of a texture. Invalid without a texture.
struct Sprite {
    std::shared_ptr<const Texture> texture;
    Rect rect;      // in pixels, from the lower left
    Vector4 border; // left, bottom, right, top, in pixels: keeps its size when the sprite is stretched (nine-slice)

    explicit operator bool() const { return texture != nullptr; }
    bool operator==(const Sprite&) const = default;

    Rect GetUV() const {
        const auto width = static_cast<float>(texture->GetWidth()), height = static_cast<float>(texture->GetHeight());
        return {rect.x / width, rect.y / height, rect.width / width, rect.height / height};
    }
};

// Template format: {"texture": "ui/common", "rect": [x, y, width, height], "border": [left, bottom, right, top]}.
// Without "rect", the whole texture is used.
void ReadFields(Sprite& sprite, FieldReader& read);

} // namespace engine
