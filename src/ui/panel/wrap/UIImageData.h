#pragma once

#include "ui/panel/UIResource.h"

#include <cstdint>
#include <memory>
#include <utility>

namespace game {

// A picture: its texture, the part of it that is shown, in pixels, and the size that it is drawn at.
struct UIImageData {
    using TexturePtr = std::shared_ptr<const engine::Asset>;

    explicit UIImageData(std::int32_t slot) : UIImageData(UIResource::getResource(slot)) {} // a slot of UIResource
    explicit UIImageData(TexturePtr texture, TexturePtr alphaTexture = nullptr)
        : textureObject(std::move(texture)), alphaTextureObject(std::move(alphaTexture)) {}

    void setUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    void resetUV() { setUVPixel(-1, -1, -1, -1); }
    void resetDrawSize() { drawWidth = drawHeight = -1; }
    bool isUsingUV() const { return uvX != -1 || uvY != -1; }
    // The size at which it is drawn. If none was set, it is that of the part, or else that of the texture.
    std::int32_t getWidth() const;
    std::int32_t getHeight() const;

    TexturePtr textureObject, alphaTextureObject;
    std::int32_t uvX = -1, uvY = -1, uvWidth = -1, uvHeight = -1; // -1: not set, as the drawn size
    std::int32_t drawWidth = -1, drawHeight = -1;
};

} // namespace game
