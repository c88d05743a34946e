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

// An image on a canvas. Menus created in code draw their frames, icons and cursors with it. Its texture can have a
// separate alpha texture. The owner must call Destroy().
class LegacyUIRawImage {
public:
    enum class ImageType : std::int32_t {
        Normal = 0,
        NinePatch = 1,
        NinePatchClipRect = 2, // for scroll areas, as ClipRect
        ClipRect = 3,
        Tile = 4,
    };

    LegacyUIRawImage(ImageType type, const LegacyUICreator& uiCreator); // without a parent
    LegacyUIRawImage(engine::Transform& parent, const ImageLayout& layout, const LegacyUICreator& uiCreator);
    explicit LegacyUIRawImage(engine::RawImage& image) : LegacyUIRawImage(ImageType::Normal, image) {}
    LegacyUIRawImage(ImageType type, engine::RawImage& image);

    void Destroy(); // immediately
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
    bool IsActive() const;         // its own state, even if the parent is inactive
    void SetVisible(bool visible); // the object stays active
    engine::RectTransform& GetRectTransform() const;

    // An asset that isn't a texture clears the image.
    void SetImage(const std::shared_ptr<const engine::Asset>& image);
    void SetImageAndAlpha(const std::shared_ptr<const engine::Asset>& base,
                          const std::shared_ptr<const engine::Asset>& alpha);
    // The visible region of the texture, in pixels from the upper left. Set the texture first.
    void SetUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    // Shows a region of a UIResource texture at its original size.
    void SetPart(std::int32_t slot, std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    void SetNinePatchBorder(float left, float top, float right, float bottom); // has no effect on other image types
    void SetColor(engine::Color color);
    void SetAlphaColor(float alpha);
    engine::Color GetColor() const;

    LegacyUIRawImageCollider CreateCollider();
    LegacyUIRawImageCollider GetCollider() const; // empty before CreateCollider
    void AddShadowComponent();
    void SetShadowColor(engine::Color32 color); // has no effect before AddShadowComponent
    void SetShadowOffset(engine::Vector2 offset);

    engine::RawImage& GetImage() const;

private:
    engine::Ref<engine::RawImage> _image;
    engine::Ref<engine::Shadow> _shadow;
    bool isClipRect;
};

// Position and content of an image.
struct ImageLayout {
    LegacyUIRawImage::ImageType type{};
    std::int32_t slot = -1;             // a texture of UIResource; below 0: none
    std::array<std::int32_t, 4> part{}; // region of the texture in pixels: left, top, width, height
    std::array<float, 4> border{};      // left, top, right, bottom
    RectTransformAnchor anchor = RectTransformAnchor::Center;
    engine::Vector2 position{}, size{};
    engine::Color color = engine::Color::White();
};

} // namespace game
