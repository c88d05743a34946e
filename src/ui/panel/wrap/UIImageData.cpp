/*
 * Keeps the region of a texture and reports the size at which an image is drawn, where -1 marks a
 * value as not set.
 */
#include "ui/panel/wrap/UIImageData.h"

#include "engine/graphics/Texture.h"

namespace game {

void UIImageData::setUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) {
    uvX = x;
    uvY = y;
    uvWidth = width;
    uvHeight = height;
}

// The draw width wins, then the region width, then the texture. With drawWidth -1 and uvWidth 64
// the result is 64. Without a texture it is 0.
std::int32_t UIImageData::getWidth() const {
    if (drawWidth != -1 || uvWidth != -1)
        return drawWidth != -1 ? drawWidth : uvWidth;
    const auto* texture = dynamic_cast<const engine::Texture*>(textureObject.get());
    return texture ? texture->GetWidth() : 0;
}

std::int32_t UIImageData::getHeight() const {
    if (drawHeight != -1 || uvHeight != -1)
        return drawHeight != -1 ? drawHeight : uvHeight;
    const auto* texture = dynamic_cast<const engine::Texture*>(textureObject.get());
    return texture ? texture->GetHeight() : 0;
}

} // namespace game
