/*
 * Wraps an image component of the scene and forwards layout, colour and activity to it or its
 * scene object. The larger part of the logic keeps texture and material consistent: a texture
 * whose transparency is in a separate alpha texture needs a special material, which UIResource
 * looks up by texture and by whether the image is clipped. SetImage uses entries that already
 * exist, while SetImageAndAlpha also adds and removes them. Part coordinates are pixels from the
 * upper left corner and are converted to UVs here, which requires that the texture is set first.
 */
#include "ui/widgets/image/LegacyUIRawImage.h"

#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Shadow.h"
#include "engine/graphics/Texture.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIRawImageCollider.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/image/NumberImage.h"

namespace game {

using AssetPtr = std::shared_ptr<const engine::Asset>;
using TexturePtr = std::shared_ptr<const engine::Texture>;

namespace {

engine::RawImage& Create(LegacyUIRawImage::ImageType type, const LegacyUICreator& uiCreator) {
    switch (type) {
        case LegacyUIRawImage::ImageType::NinePatch:
            return uiCreator.CreateNinePatchRawImage();
        case LegacyUIRawImage::ImageType::NinePatchClipRect:
            return uiCreator.CreateNinePatchClipRectRawImage();
        case LegacyUIRawImage::ImageType::ClipRect:
            return uiCreator.CreateClipRectRawImage();
        case LegacyUIRawImage::ImageType::Tile:
            return uiCreator.CreateTileRawImage();
        default:
            return uiCreator.CreateRawImage();
    }
}

} // namespace

LegacyUIRawImage::LegacyUIRawImage(ImageType type, const LegacyUICreator& uiCreator)
    : LegacyUIRawImage(type, Create(type, uiCreator)) {}

LegacyUIRawImage::LegacyUIRawImage(engine::Transform& parent, const ImageLayout& layout,
                                   const LegacyUICreator& uiCreator)
    : LegacyUIRawImage(layout.type, uiCreator) {
    SetParent(parent);
    // A negative slot leaves the image without a texture from the layout, so that it can be a
    // plain area of colour.
    if (layout.slot >= 0)
        SetPart(layout.slot, layout.part[0], layout.part[1], layout.part[2], layout.part[3]);
    SetNinePatchBorder(layout.border[0], layout.border[1], layout.border[2], layout.border[3]);
    SetAnchor(layout.anchor);
    SetPosition(layout.position.x, layout.position.y);
    // This must come after SetPart, which sets the size to that of the part. The layout can thus
    // scale the part.
    SetSize(layout.size.x, layout.size.y);
    SetColor(layout.color);
}

// Both clipped types need the clipped variant of the alpha split material, so the type is reduced
// to this flag for the later lookups.
LegacyUIRawImage::LegacyUIRawImage(ImageType type, engine::RawImage& image)
    : _image(image), isClipRect(type == ImageType::NinePatchClipRect || type == ImageType::ClipRect) {}

// Destroys the whole scene object, and with it a collider or shadow that was added to it.
void LegacyUIRawImage::Destroy() {
    if (_image)
        _image->GetObject().DestroyImmediate();
}

void LegacyUIRawImage::SetParent(engine::Transform& parent) { GetRectTransform().SetParent(&parent, false); }
void LegacyUIRawImage::SetAnchor(RectTransformAnchor anchor) {
    RectTransformExtension::SetAnchor(GetRectTransform(), anchor);
}
void LegacyUIRawImage::SetPosition(float x, float y) { GetRectTransform().SetAnchoredPosition({x, y}); }
engine::Vector2 LegacyUIRawImage::GetPosition() const { return GetRectTransform().GetAnchoredPosition(); }
void LegacyUIRawImage::SetSize(float width, float height) { GetRectTransform().SetSizeDelta({width, height}); }
engine::Vector2 LegacyUIRawImage::GetSize() const { return GetRectTransform().GetSizeDelta(); }
void LegacyUIRawImage::SetScale(float x, float y) { GetRectTransform().SetLocalScale({x, y, 1}); }
void LegacyUIRawImage::SetRotation(float x, float y, float z) {
    GetRectTransform().SetLocalRotation(engine::Quaternion::Euler({x, y, z}));
}
void LegacyUIRawImage::SetActive(bool active) { _image->GetObject().SetActive(active); }
bool LegacyUIRawImage::IsActive() const { return _image->GetObject().IsActiveSelf(); }
engine::RectTransform& LegacyUIRawImage::GetRectTransform() const { return _image->GetRectTransform(); }

void LegacyUIRawImage::SetImage(const AssetPtr& image) {
    // An asset that isn't a texture gives null here, which clears the image's texture.
    auto texture = std::dynamic_pointer_cast<const engine::Texture>(image);
    // The previous entry can only be found through the old texture, so this must happen before
    // SetTexture. If neither texture has an entry, the material stays as it is, and a custom
    // material is kept.
    const auto* before = UIResource::tryGetAlphaSplitEntry(_image->GetTexture().get(), isClipRect);
    const auto* now = UIResource::tryGetAlphaSplitEntry(texture.get(), isClipRect);
    if (now && _image->GetMaterial() != now->material)
        _image->SetMaterial(now->material);
    else if (!now && before) // remove the transparency of the previous texture
        _image->SetMaterial(before->baseMaterial);
    _image->SetTexture(std::move(texture));
}

// Sets the textures. The image holds one reference to their AlphaSplitEntry.
void LegacyUIRawImage::SetImageAndAlpha(const AssetPtr& base, const AssetPtr& alpha) {
    // This keeps the old texture alive until its entry is removed below.
    const TexturePtr before = _image->GetTexture();
    const std::shared_ptr<const engine::Material> materialBefore = _image->GetMaterial();
    // Restores the normal material first, because the image's material is passed on for the new
    // entry below. Otherwise, the new entry would be based on the split material of the old
    // texture.
    UIResource::setGraphicDefaultMaterial(before.get(), isClipRect, *_image);
    // A changed material shows that the old texture was split, and thus that the image held a
    // reference which must be given back.
    const bool wasSplit = _image->GetMaterial() != materialBefore;

    auto texture = std::dynamic_pointer_cast<const engine::Texture>(base);
    UIResource::addAlphaSplitMaterial(_image->GetMaterial(), base, alpha, isClipRect);
    UIResource::setGraphicAlphaSplitMaterial(texture.get(), isClipRect, *_image);
    // The old reference is removed after the new one is added. If the same texture is set again,
    // its count goes from 1 to 2 and back to 1, and the entry isn't lost in between.
    if (wasSplit)
        UIResource::removeAlphaSplitMaterial(before, isClipRect);
    _image->SetTexture(std::move(texture));
}

// Without a texture, the UV rectangle stays unchanged, because the pixels can't be converted. UVs
// start at the bottom: for a texture height of 256, y = 64 and height = 32 give (256 - 64 - 32) /
// 256 = 0.625.
void LegacyUIRawImage::SetUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) {
    const engine::Texture* texture = _image->GetTexture().get();
    if (!texture)
        return;
    const auto textureWidth = static_cast<float>(texture->GetWidth());
    const auto textureHeight = static_cast<float>(texture->GetHeight());
    _image->SetUVRect({static_cast<float>(x) / textureWidth,
                       (textureHeight - static_cast<float>(y) - static_cast<float>(height)) / textureHeight,
                       static_cast<float>(width) / textureWidth, static_cast<float>(height) / textureHeight});
}

void LegacyUIRawImage::SetPart(std::int32_t slot, std::int32_t x, std::int32_t y, std::int32_t width,
                               std::int32_t height) {
    // SetUVPixel divides by the size of the current texture, so the image must be set first.
    SetImage(UIResource::getResource(slot));
    SetUVPixel(x, y, width, height);
    SetSize(static_cast<float>(width), static_cast<float>(height));
}

void LegacyUIRawImage::SetNinePatchBorder(float left, float top, float right, float bottom) {
    // Other image types ignore the border, so the layout constructor can call this for each type.
    if (auto* image = dynamic_cast<NinePatchRawImage*>(_image.Get()))
        image->SetBorder(left, top, right, bottom);
}

void LegacyUIRawImage::SetColor(engine::Color color) { _image->SetColor(color); }

void LegacyUIRawImage::SetAlphaColor(float alpha) {
    engine::Color color = _image->GetColor();
    // Replaces the alpha and doesn't multiply it. A later SetColor overwrites it with the alpha of
    // its own colour.
    color.a = alpha;
    _image->SetColor(color);
}

engine::Color LegacyUIRawImage::GetColor() const { return _image->GetColor(); }

// Only disables the image component. The scene object stays active, so IsActive doesn't change.
void LegacyUIRawImage::SetVisible(bool visible) { _image->SetEnabled(visible); }

LegacyUIRawImageCollider LegacyUIRawImage::CreateCollider() {
    // Adds a component in each call, without checking for an existing one as AddShadowComponent
    // does. Use GetCollider to access the collider later.
    return LegacyUIRawImageCollider(&_image->GetObject().AddComponent<engine::BoxCollider2D>());
}
LegacyUIRawImageCollider LegacyUIRawImage::GetCollider() const {
    return LegacyUIRawImageCollider(_image->GetObject().GetComponent<engine::BoxCollider2D>());
}

void LegacyUIRawImage::AddShadowComponent() {
    if (!_shadow)
        _shadow = _image->GetObject().AddComponent<engine::Shadow>();
}
// Has no effect before AddShadowComponent, and the colour isn't remembered. The same applies to
// the offset.
void LegacyUIRawImage::SetShadowColor(engine::Color32 color) {
    if (_shadow)
        _shadow->SetColor(color);
}
void LegacyUIRawImage::SetShadowOffset(engine::Vector2 offset) {
    if (_shadow)
        _shadow->SetOffset(offset);
}

// The reference must not be used after Destroy.
engine::RawImage& LegacyUIRawImage::GetImage() const { return *_image; }

} // namespace game
