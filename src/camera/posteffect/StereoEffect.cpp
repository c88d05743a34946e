/*
 * Hands the images of both eyes to the material just before the base class draws, so that a
 * replaced texture takes effect with the next draw.
 */
#include "camera/posteffect/StereoEffect.h"

#include "engine/graphics/Texture.h"

namespace game {
namespace {

const std::int32_t kLeftTexId = engine::GetPropertyId("_LeftTex");
const std::int32_t kRightTexId = engine::GetPropertyId("_RightTex");

} // namespace

void StereoEffect::Draw(const Picture& source, const Picture& target) {
    material->properties.SetTexture(kLeftTexId, leftEyeTexture);
    material->properties.SetTexture(kRightTexId, rightEyeTexture);
    IPostEffect::Draw(source, target);
}

} // namespace game
