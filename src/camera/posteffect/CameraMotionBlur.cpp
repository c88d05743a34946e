/*
 * Keeps one texture across frames, blends each new image into it and then copies it to the target.
 */
#include "camera/posteffect/CameraMotionBlur.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"

namespace game {
namespace {

const std::int32_t kAccumAmountId = engine::GetPropertyId("_AccumAmount");

} // namespace

void CameraMotionBlur::OnDisable() {
    IPostEffect::OnDisable();
    // Without this, enabling the effect again would blend the new image with an outdated one.
    _accumTexture.reset();
}

void CameraMotionBlur::Draw(const Picture& source, const Picture& target) {
    using engine::Graphics;
    const std::int32_t width = source->GetWidth(), height = source->GetHeight();
    if (!_accumTexture || _accumTexture->GetWidth() != width || _accumTexture->GetHeight() != height) {
        _accumTexture = std::make_shared<engine::RenderTexture>(width, height, false);
        // A new texture has nothing to blend with yet, so it starts out as the current image.
        Graphics::Blit(source, _accumTexture);
    }
    material->properties.SetFloat(kAccumAmountId, _accumAmount);
    Graphics::Blit(source, _accumTexture, &*material); // blends with the previous content
    Graphics::Blit(_accumTexture, target);
}

} // namespace game
