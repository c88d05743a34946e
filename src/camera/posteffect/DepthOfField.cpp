/*
 * Draws in three passes: the first copies the image and stores the blur strength in its alpha, the
 * second shrinks that copy, and the third mixes both sizes into the target. With visualizeFocus, a
 * single pass that shows the blur replaces the last two.
 */
#include "camera/posteffect/DepthOfField.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"

#include <algorithm>

namespace game {
namespace {

const std::int32_t kCurveParamsId = engine::GetPropertyId("_CurveParams");
const std::int32_t kClipPlanesId = engine::GetPropertyId("_ClipPlanes");
const std::int32_t kLowRezId = engine::GetPropertyId("_LowRez");
const std::int32_t kOffsetsId = engine::GetPropertyId("_Offsets");

// Indices of the shader's passes, so the order must match the shader.
struct DepthOfFieldPass {
    enum { Confusion, Shrink, Mix, Visualize };
};

} // namespace

// Returns the focal distance as a fraction of the camera's depth range.
float DepthOfField::GetFocalDistance() const {
    const engine::Camera& camera = GetCamera();
    if (const engine::Transform* focus = focalTransform.Get())
        return camera.WorldToViewportPoint(focus->GetPosition()).z / camera.farPlane;
    // With planes at 1 and 101, a focalLength of 11 gives 10 / 100 = 0.1.
    return (focalLength - camera.nearPlane) / (camera.farPlane - camera.nearPlane);
}

void DepthOfField::Draw(const Picture& source, const Picture& target) {
    using engine::Graphics;
    // The fields are public and can hold any value, so they are limited here before use. The
    // limited values stay in the fields.
    aperture = std::max(aperture, 0.f);
    focalSize = std::clamp(focalSize, 0.f, 2.f);
    engine::PropertyBlock& properties = material->properties;
    properties.SetVector(kCurveParamsId, {1, focalSize, aperture / 10, GetFocalDistance()});
    properties.SetVector(kClipPlanesId, {GetCamera().nearPlane, GetCamera().farPlane, 0, 0});

    const Picture marked = Graphics::GetTemporary(source->GetWidth(), source->GetHeight()); // with the blur as alpha
    Graphics::Blit(source, marked, &*material, DepthOfFieldPass::Confusion);
    if (visualizeFocus) {
        Graphics::Blit(marked, target, &*material, DepthOfFieldPass::Visualize);
        return;
    }
    const Picture small = Graphics::GetTemporary(source->GetWidth() / 4, source->GetHeight() / 4);
    Graphics::Blit(marked, small, &*material, DepthOfFieldPass::Shrink);
    // Source pixels per pixel of the small picture. The integer division drops the remainder: a
    // width of 1366 shrinks to 341, and 1366 / 341 gives 4.
    const auto pixels = static_cast<float>(source->GetWidth() / small->GetWidth());
    properties.SetVector(kOffsetsId, {pixels, pixels, pixels, pixels});
    properties.SetTexture(kLowRezId, small);
    Graphics::Blit(marked, target, &*material, DepthOfFieldPass::Mix);
    properties.SetTexture(kLowRezId, nullptr); // returns the texture to the pool
}

} // namespace game
