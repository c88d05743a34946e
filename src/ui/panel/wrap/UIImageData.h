#pragma once

#include "ui/panel/UIResource.h"

#include <cstdint>
#include <memory>
#include <utility>

namespace game {

// The data of an image: its texture, the visible region of the texture in pixels, and the size on screen.
struct UIImageData {
    using TexturePtr = std::shared_ptr<const engine::Asset>;

    explicit UIImageData(std::int32_t slot) : UIImageData(UIResource::getResource(slot)) {} // a slot of UIResource
    explicit UIImageData(TexturePtr texture, TexturePtr alphaTexture = nullptr)
        : textureObject(std::move(texture)), alphaTextureObject(std::move(alphaTexture)) {}

    void setUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    void resetUV() { setUVPixel(-1, -1, -1, -1); }
    void resetDrawSize() { drawWidth = drawHeight = -1; }
    bool isUsingUV() const { return uvX != -1 || uvY != -1; }
    // Functions for the size on screen. By default, it is that of the region, or of the whole texture.
    std::int32_t getWidth() const;
    std::int32_t getHeight() const;

    TexturePtr textureObject, alphaTextureObject;
    std::int32_t uvX = -1, uvY = -1, uvWidth = -1, uvHeight = -1; // -1: not set
    std::int32_t drawWidth = -1, drawHeight = -1;
};

} // namespace game
