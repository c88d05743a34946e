#pragma once

#include "engine/graphics/Texture.h"
#include "engine/math/Vector.h"

#include <memory>

namespace engine {

class FieldReader;

// A picture that is a part of a texture. Without a texture it is no sprite.
struct Sprite {
    std::shared_ptr<const Texture> texture;
    Rect rect;      // in pixels, from the texture's lower left
    Vector4 border; // left, bottom, right, top, in pixels: what keeps its size when the picture stretches

    explicit operator bool() const { return texture != nullptr; }
    bool operator==(const Sprite&) const = default;

    Rect GetUV() const {
        const auto width = static_cast<float>(texture->GetWidth()), height = static_cast<float>(texture->GetHeight());
        return {rect.x / width, rect.y / height, rect.width / width, rect.height / height};
    }
};

// In a template: {"texture": "ui/common", "rect": [x, y, width, height], "border": [left, bottom, right, top]}; without
// a rectangle it is the whole texture.
void ReadFields(Sprite& sprite, FieldReader& read);

} // namespace engine
