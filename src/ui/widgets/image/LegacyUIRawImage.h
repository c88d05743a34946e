#pragma once

#include "core/util/RectTransformExtension.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <array>
#include <cstdint>
#include <memory>

namespace engine {
class Asset;
class RawImage;
class RectTransform;
class Shadow;
class Transform;
} // namespace engine

namespace game {

class LegacyUICreator;
class LegacyUIRawImageCollider;
struct ImageLayout;

// An image on a canvas. Menus created in code use it for their frames, icons and cursors. Its texture can have a
// separate alpha texture. The owner must call Destroy().
class LegacyUIRawImage {
public:
    enum class ImageType : std::int32_t {
        Normal = 0,
        NinePatch = 1,
        NinePatchClipRect = 2, // a nine-patch image in a scroll area; ClipRect: a plain one
        ClipRect = 3,
        Tile = 4,
    };

    LegacyUIRawImage(ImageType type, const LegacyUICreator& uiCreator); // creates the image without a parent
    LegacyUIRawImage(engine::Transform& parent, const ImageLayout& layout, const LegacyUICreator& uiCreator);
    explicit LegacyUIRawImage(engine::RawImage& image) : LegacyUIRawImage(ImageType::Normal, image) {}
    LegacyUIRawImage(ImageType type, engine::RawImage& image);

    void Destroy(); // destroys the image immediately
    void SetParent(engine::Transform& parent);
    void SetAnchor(RectTransformAnchor anchor);
    void SetPosition(float x, float y);
    engine::Vector2 GetPosition() const;
    void SetSize(float width, float height);
    engine::Vector2 GetSize() const;
    void SetScale(float scale) { SetScale(scale, scale); }
    void SetScale(float x, float y);
    void SetRotation(float angle) { SetRotation(0, 0, angle); } // in degrees
    void SetRotation(float x, float y, float z);
    void SetActive(bool active);
    bool IsActive() const;         // the image's own state, even if its parent is inactive
    void SetVisible(bool visible); // the object remains active
    engine::RectTransform& GetRectTransform() const;

    // Sets the texture. If the asset isn't a texture, clears the image.
    void SetImage(const std::shared_ptr<const engine::Asset>& image);
    void SetImageAndAlpha(const std::shared_ptr<const engine::Asset>& base,
                          const std::shared_ptr<const engine::Asset>& alpha);
    // Sets the visible region of the texture, in pixels from the upper left. Set the texture first.
    void SetUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    // Shows a region of a UIResource texture at its original size.
    void SetPart(std::int32_t slot, std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    void SetNinePatchBorder(float left, float top, float right, float bottom); // only for nine-patch images
    void SetColor(engine::Color color);
    void SetAlphaColor(float alpha);
    engine::Color GetColor() const;

    LegacyUIRawImageCollider CreateCollider();
    LegacyUIRawImageCollider GetCollider() const; // empty until CreateCollider is called
    void AddShadowComponent();
    void SetShadowColor(engine::Color32 color); // call this after AddShadowComponent
    void SetShadowOffset(engine::Vector2 offset);

    engine::RawImage& GetImage() const;

private:
    engine::Ref<engine::RawImage> _image;
    engine::Ref<engine::Shadow> _shadow;
    bool isClipRect;
};

// The position, size and texture of an image.
struct ImageLayout {
    LegacyUIRawImage::ImageType type{};
    std::int32_t slot = -1;             // texture slot in UIResource; below 0: no texture
    std::array<std::int32_t, 4> part{}; // region of the texture in pixels: left, top, width, height
    std::array<float, 4> border{};      // left, top, right, bottom
    RectTransformAnchor anchor = RectTransformAnchor::Center;
    engine::Vector2 position{}, size{};
    engine::Color color = engine::Color::White();
};

} // namespace game
