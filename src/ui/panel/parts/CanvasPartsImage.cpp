/*
 * Adapts a raw image widget to the interface of a canvas part, and converts texture regions to the
 * coordinates that the widget expects. Colours, textures and regions go through the wrapper
 * rawImage, while the number functions and the centre fill need the concrete widget behind it. A
 * pixel region that counts from below is converted with the height of the current texture, so it
 * isn't adjusted if the texture changes later.
 */
#include "ui/panel/parts/CanvasPartsImage.h"

#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Sprite.h"
#include "engine/graphics/Texture.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/image/NumberImage.h"

namespace game {
namespace {

// The cast isn't checked, so the part must have been created as a NUMBER.
NumberRawImage& GetNumberImage(const LegacyUIRawImage& image) { return static_cast<NumberRawImage&>(image.GetImage()); }

} // namespace

CanvasPartsImage::CanvasPartsImage(UICanvas& layer, engine::RawImage& image)
    : CanvasPartsBase(layer, image.GetObject()), rawImage(image) {}

void CanvasPartsImage::reverseLeftRight(bool reverse) {
    const engine::Vector3 scale = GetScale();
    // Mirrors the image through a negative x scale. This replaces the earlier x scale, while y and
    // z are kept.
    setScale({reverse ? -1.f : 1.f, scale.y, scale.z});
}

void CanvasPartsImage::setUV(float uvX, float uvY, float width, float height) {
    rawImage.GetImage().SetUVRect({uvX, uvY, width, height});
}

void CanvasPartsImage::setUVPixel(std::int32_t uvX, std::int32_t uvY, std::int32_t width, std::int32_t height,
                                  bool verticalUpward) {
    // The widget counts from the top. In a texture 1024 high, a region with a uvY of 100 and a
    // height of 200 from below starts at 1024 - 100 - 200 = 724.
    rawImage.SetUVPixel(uvX, verticalUpward ? getTextureDataHeight() - uvY - height : uvY, width, height);
}

void CanvasPartsImage::setUVBySpriteInfo(const engine::Sprite& sprite) {
    // The rectangle of a sprite counts from the lower left, hence the last argument. Fractions of
    // a pixel are dropped.
    setUVPixel(static_cast<std::int32_t>(sprite.rect.x), static_cast<std::int32_t>(sprite.rect.y),
               static_cast<std::int32_t>(sprite.rect.width), static_cast<std::int32_t>(sprite.rect.height), true);
}

std::int32_t CanvasPartsImage::getTextureDataWidth() const {
    const auto& texture = rawImage.GetImage().GetTexture();
    return texture ? texture->GetWidth() : 0;
}

std::int32_t CanvasPartsImage::getTextureDataHeight() const {
    const auto& texture = rawImage.GetImage().GetTexture();
    return texture ? texture->GetHeight() : 0;
}

void CanvasPartsImage::setFullScreen() {
    // This is the centre of the canvas, so the image covers the canvas only if its anchor is
    // centred too.
    setPosition(canvas.getWidth() / 2, canvas.getHeight() / 2);
    setSize(canvas.getWidth(), canvas.getHeight());
}

void CanvasPartsImage::setNinePatchBorder(float left, float top, float right, float bottom) {
    rawImage.SetNinePatchBorder(left, top, right, bottom);
}

void CanvasPartsImage::setNinePatchFillCenter(bool fill) {
    static_cast<NinePatchRawImage&>(rawImage.GetImage()).SetFillCenter(fill);
}

void CanvasPartsImage::setNumberBaseUV(engine::Vector2 uv) { GetNumberImage(rawImage).SetBaseUV(uv); }
void CanvasPartsImage::setNumberBaseSize(engine::Vector2 size) { GetNumberImage(rawImage).SetBaseSize(size); }
void CanvasPartsImage::setNumberValue(std::int32_t value) { GetNumberImage(rawImage).SetValue(value); }
void CanvasPartsImage::setNumberDigit(std::int32_t digit) { GetNumberImage(rawImage).SetDigit(digit); }
void CanvasPartsImage::setNumberZeroPadding(bool zeroPadding) { GetNumberImage(rawImage).SetZeroPadding(zeroPadding); }
void CanvasPartsImage::setNumberAnchor(NumberRawImageAnchor anchor) { GetNumberImage(rawImage).SetAnchor(anchor); }

} // namespace game
