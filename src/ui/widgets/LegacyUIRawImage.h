#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <memory>

namespace engine {
class Asset;
class RawImage;
} // namespace engine

namespace game {

// A picture on a canvas: what code-built menus draw their frames, icons and cursors with. Its texture may have its
// transparency in a second one.
class LegacyUIRawImage {
public:
    explicit LegacyUIRawImage(engine::RawImage& image, bool clipRect = false);

    // Anything that is no texture clears the picture.
    void SetImage(const std::shared_ptr<const engine::Asset>& image);
    void SetImageAndAlpha(const std::shared_ptr<const engine::Asset>& base,
                          const std::shared_ptr<const engine::Asset>& alpha);
    // The part of the texture that is shown, in pixels from its upper left. Set the texture first.
    void SetUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    void SetNinePatchBorder(float left, float top, float right, float bottom); // nothing for another kind of image

    void SetColor(engine::Color color);
    void SetAlphaColor(float alpha);
    engine::Color GetColor() const;
    void SetVisible(bool visible); // the object stays active

    engine::RawImage& GetImage() const;

private:
    engine::Ref<engine::RawImage> _image;
    bool isClipRect; // made for what lies in a scrolled area
};

} // namespace game
