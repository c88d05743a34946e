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

// A picture on a canvas: what code-built menus draw their frames, icons and cursors with. Its texture may have its
// transparency in a second one. Whoever made it calls Destroy.
class LegacyUIRawImage {
public:
    enum class ImageType : std::int32_t {
        Normal = 0,
        NinePatch = 1,
        NinePatchClipRect = 2, // for scrolled areas, as ClipRect
        ClipRect = 3,
        Tile = 4,
    };

    LegacyUIRawImage(ImageType type, const LegacyUICreator& uiCreator); // without a parent
    LegacyUIRawImage(engine::Transform& parent, const ImageLayout& layout, const LegacyUICreator& uiCreator);
    explicit LegacyUIRawImage(engine::RawImage& image) : LegacyUIRawImage(ImageType::Normal, image) {}
    LegacyUIRawImage(ImageType type, engine::RawImage& image);

    void Destroy(); // at once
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
    bool IsActive() const;         // whether it is active itself, also below an inactive parent
    void SetVisible(bool visible); // the object stays active
    engine::RectTransform& GetRectTransform() const;

    // Anything that is no texture clears the picture.
    void SetImage(const std::shared_ptr<const engine::Asset>& image);
    void SetImageAndAlpha(const std::shared_ptr<const engine::Asset>& base,
                          const std::shared_ptr<const engine::Asset>& alpha);
    // The part of the texture that is shown, in pixels from its upper left. Set the texture first.
    void SetUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    // A part of one of UIResource's textures, at its own size.
    void SetPart(std::int32_t slot, std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height);
    void SetNinePatchBorder(float left, float top, float right, float bottom); // does nothing for other types of images
    void SetColor(engine::Color color);
    void SetAlphaColor(float alpha);
    engine::Color GetColor() const;

    LegacyUIRawImageCollider CreateCollider();
    LegacyUIRawImageCollider GetCollider() const; // an empty one before CreateCollider
    void AddShadowComponent();
    void SetShadowColor(engine::Color32 color); // does nothing before AddShadowComponent
    void SetShadowOffset(engine::Vector2 offset);

    engine::RawImage& GetImage() const;

private:
    engine::Ref<engine::RawImage> _image;
    engine::Ref<engine::Shadow> _shadow;
    bool isClipRect;
};

// Where a picture stands in its parent, and what it shows.
struct ImageLayout {
    LegacyUIRawImage::ImageType type{};
    std::int32_t slot = -1;             // a texture of UIResource; below 0 for none
    std::array<std::int32_t, 4> part{}; // of this texture, in pixels: from the left, from the top, width, height
    std::array<float, 4> border{};      // left, top, right, bottom
    RectTransformAnchor anchor = RectTransformAnchor::Center;
    engine::Vector2 position{}, size{};
    engine::Color color = engine::Color::White();
};

} // namespace game
