#include "ui/widgets/LegacyUIRawImage.h"

#include "engine/canvas/RawImage.h"
#include "engine/graphics/Texture.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/NinePatchRawImage.h"

namespace game {

using AssetPtr = std::shared_ptr<const engine::Asset>;
using TexturePtr = std::shared_ptr<const engine::Texture>;

LegacyUIRawImage::LegacyUIRawImage(engine::RawImage& image, bool clipRect) : _image(image), isClipRect(clipRect) {}

void LegacyUIRawImage::SetImage(const AssetPtr& image) {
    auto texture = std::dynamic_pointer_cast<const engine::Texture>(image);
    const auto* before = UIResource::tryGetAlphaSplitEntry(_image->GetTexture().get(), isClipRect);
    const auto* now = UIResource::tryGetAlphaSplitEntry(texture.get(), isClipRect);
    if (now && _image->GetMaterial() != now->material)
        _image->SetMaterial(now->material);
    else if (!now && before) // or it would go on with the transparency of the other
        _image->SetMaterial(before->baseMaterial);
    _image->SetTexture(std::move(texture));
}

// The image holds one reference to the pair that it shows.
void LegacyUIRawImage::SetImageAndAlpha(const AssetPtr& base, const AssetPtr& alpha) {
    const TexturePtr before = _image->GetTexture();
    const std::shared_ptr<const engine::Material> materialBefore = _image->GetMaterial();
    UIResource::setGraphicDefaultMaterial(before.get(), isClipRect, *_image);
    const bool wasSplit = _image->GetMaterial() != materialBefore;

    auto texture = std::dynamic_pointer_cast<const engine::Texture>(base);
    UIResource::addAlphaSplitMaterial(_image->GetMaterial(), base, alpha, isClipRect);
    UIResource::setGraphicAlphaSplitMaterial(texture.get(), isClipRect, *_image);
    if (wasSplit)
        UIResource::removeAlphaSplitMaterial(before, isClipRect);
    _image->SetTexture(std::move(texture));
}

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

void LegacyUIRawImage::SetNinePatchBorder(float left, float top, float right, float bottom) {
    if (auto* image = dynamic_cast<NinePatchRawImage*>(_image.Get()))
        image->SetBorder(left, top, right, bottom);
}

void LegacyUIRawImage::SetColor(engine::Color color) { _image->SetColor(color); }

void LegacyUIRawImage::SetAlphaColor(float alpha) {
    engine::Color color = _image->GetColor();
    color.a = alpha;
    _image->SetColor(color);
}

engine::Color LegacyUIRawImage::GetColor() const { return _image->GetColor(); }

void LegacyUIRawImage::SetVisible(bool visible) { _image->SetEnabled(visible); }

engine::RawImage& LegacyUIRawImage::GetImage() const { return *_image; }

} // namespace game
