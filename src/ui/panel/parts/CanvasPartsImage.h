#pragma once

#include "ui/panel/parts/CanvasPartsBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <memory>

namespace engine {
struct Sprite;
} // namespace engine

namespace game {

enum class NumberRawImageAnchor : std::int32_t;

// An image: plain, a nine-patch frame (NINE_PATCH), or a number drawn from a strip of digits (NUMBER). The functions
// for frames and numbers require a part of that type.
class CanvasPartsImage final : public CanvasPartsBase {
public:
    static constexpr UICanvas::PARTS_TYPE defaultType = UICanvas::IMAGE;

    CanvasPartsImage(UICanvas& layer, engine::RawImage& image);

    void setColor(engine::Color color) override { rawImage.SetColor(color); }
    void setAlphaColor(float alpha) override { rawImage.SetAlphaColor(alpha); }
    engine::Color getColor() const { return rawImage.GetColor(); }
    void setEnabled(bool enabled) { rawImage.SetVisible(enabled); }
    void reverseLeftRight(bool reverse);

    // Sets the texture. If the asset isn't a texture, clears the image.
    void setImage(const std::shared_ptr<const engine::Asset>& image) { rawImage.SetImage(image); }
    void setImageAndAlpha(const std::shared_ptr<const engine::Asset>& colorImage,
                          const std::shared_ptr<const engine::Asset>& alphaImage) {
        rawImage.SetImageAndAlpha(colorImage, alphaImage);
    }
    // Sets the visible region of the texture, in UV coordinates from the lower left.
    void setUV(float uvX, float uvY, float width, float height);
    // Sets the visible region in pixels, from the upper left, or from the lower left if `verticalUpward` is set. Set
    // the texture first.
    void setUVPixel(std::int32_t uvX, std::int32_t uvY, std::int32_t width, std::int32_t height,
                    bool verticalUpward = false);
    void setUVBySpriteInfo(const engine::Sprite& sprite);
    std::int32_t getTextureDataWidth() const; // 0 if there is no texture
    std::int32_t getTextureDataHeight() const;
    void setFullScreen();

    void setNinePatchBorder(float left, float top, float right, float bottom);
    void setNinePatchFillCenter(bool fill);

    void setNumberBaseUV(engine::Vector2 uv);
    void setNumberBaseSize(engine::Vector2 size);
    void setNumberValue(std::int32_t value);
    void setNumberDigit(std::int32_t digit);
    void setNumberZeroPadding(bool zeroPadding);
    void setNumberAnchor(NumberRawImageAnchor anchor);

private:
    LegacyUIRawImage rawImage;
};

} // namespace game
