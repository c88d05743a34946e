/*
 * Draws a glow in stages. The bright parts of the source go into a quarter-size texture, vertical
 * and horizontal blurs pass them back and forth between it and a second texture, and a last pass
 * mixes the result with the full-size source.
 */
#include "camera/posteffect/Bloom.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"

namespace game {
namespace {

const std::int32_t kIntensityId = engine::GetPropertyId("_Intensity");
const std::int32_t kThresholdId = engine::GetPropertyId("_Threshold");
const std::int32_t kBlurOffsetId = engine::GetPropertyId("_Offset");
const std::int32_t kColorBufferId = engine::GetPropertyId("_ColorBuffer");

struct BloomPass {
    enum { Select = 2, Blur = 3 }; // shader passes, after one mixing pass for each blend mode
};

} // namespace

void Bloom::Draw(const Picture& source, const Picture& target) {
    using engine::Graphics;
    engine::PropertyBlock& properties = material->properties;
    properties.SetFloat(kIntensityId, _intensity);
    properties.SetFloat(kThresholdId, _threshold);

    const std::int32_t width = source->GetWidth() / 4, height = source->GetHeight() / 4;
    const float aspect = static_cast<float>(source->GetWidth()) / static_cast<float>(source->GetHeight());
    const Picture bright = Graphics::GetTemporary(width, height), blurred = Graphics::GetTemporary(width, height);
    Graphics::Blit(source, bright, &*material, BloomPass::Select);
    for (std::int32_t i = 0; i < _blurIteration; ++i) {
        // Each iteration reaches further by a quarter of the base spread: with 2.5, the offsets
        // are 2.5/512, then 3.125/512.
        const float spread = (1 + 0.25f * static_cast<float>(i)) * _blurSpread / 512;
        properties.SetVector(kBlurOffsetId, {0, spread, 0, 0});
        Graphics::Blit(bright, blurred, &*material, BloomPass::Blur);
        // An offset is a fraction of the image, so dividing by the aspect ratio makes both
        // directions span equally many pixels.
        properties.SetVector(kBlurOffsetId, {spread / aspect, 0, 0, 0});
        // The result ends up in `bright` again, where the next iteration and the mixing pass
        // expect it.
        Graphics::Blit(blurred, bright, &*material, BloomPass::Blur);
    }
    properties.SetTexture(kColorBufferId, bright);
    Graphics::Blit(source, target, &*material, static_cast<std::int32_t>(_blendMode));
    properties.SetTexture(kColorBufferId, nullptr); // returns the texture to the pool
}

} // namespace game
