/*
 * Attaches a fixed set of effects to a camera's object and forwards the scenes' settings to them.
 * Create() fills the references and Destroy() clears them. In between, the setters reach the
 * effects through these references, and a setter whose reference is null does nothing.
 */
#include "camera/posteffect/PostEffectLayer.h"

#include "camera/posteffect/CameraMotionBlur.h"
#include "camera/posteffect/ColorCorrectionCurve.h"
#include "camera/posteffect/ColorCorrectionMatrix.h"
#include "camera/posteffect/DepthOfField.h"
#include "camera/posteffect/Monochrome.h"
#include "camera/posteffect/Sepia.h"

namespace game {
namespace {

// Attaches the effect unless it exists. Returns whether it was added.
template <class T>
bool AttachEffect(engine::SceneObject& object, engine::Ref<T>& effect) {
    // The reference is set in both cases, so the layer also controls an effect that was there
    // before.
    effect = object.GetComponent<T>();
    // The result lets Create() set its own defaults on new effects only, without overwriting the
    // values of an existing one.
    if (effect)
        return false;
    effect = &object.AddComponent<T>();
    effect->SetEnabled(false);
    return true;
}

template <class T>
void DestroyEffect(engine::Ref<T>& effect) {
    // This also destroys effects that Create() found on the object instead of adding them.
    if (effect)
        engine::SceneObject::DestroyImmediate(*effect);
    effect = nullptr;
}

template <class T>
void SwitchEffect(const engine::Ref<T>& effect, bool enabled) {
    if (effect)
        effect->SetEnabled(enabled);
}

} // namespace

void PostEffectLayer::Create(engine::Camera& camera) {
    engine::SceneObject& object = camera.GetObject();
    // The order of these calls matters, because a camera runs its effects in the order in which
    // they were attached: the colour changes come first, and the motion blur accumulates the
    // finished image.
    AttachEffect(object, colorCorrectionCurve);
    AttachEffect(object, colorCorrectionMatrix);
    AttachEffect(object, monochrome);
    AttachEffect(object, sepia);
    if (AttachEffect(object, dof)) {
        dof->focalSize = 0.8f;
        dof->aperture = 13;
    }
    AttachEffect(object, bloom);
    if (AttachEffect(object, cameraMotionBlur))
        cameraMotionBlur->SetAccumAmount(0.1f);
}

void PostEffectLayer::Destroy() {
    DestroyEffect(colorCorrectionCurve);
    DestroyEffect(colorCorrectionMatrix);
    DestroyEffect(monochrome);
    DestroyEffect(sepia);
    DestroyEffect(dof);
    DestroyEffect(bloom);
    DestroyEffect(cameraMotionBlur);
}

void PostEffectLayer::SetBloomEnabled(bool enabled) { SwitchEffect(bloom, enabled); }
// Without an effect this is false, so callers needn't check IsBloomValid() first.
bool PostEffectLayer::IsBloomEnabled() const { return bloom && bloom->IsEnabled(); }
void PostEffectLayer::SetBloomBlendMode(Bloom::BlendMode mode) {
    if (bloom)
        bloom->SetBlendMode(mode);
}
void PostEffectLayer::SetBloomIntensity(float intensity) {
    if (bloom)
        bloom->SetIntensity(intensity);
}
void PostEffectLayer::SetBloomThreshold(float threshold) {
    if (bloom)
        bloom->SetThreshold(threshold);
}
void PostEffectLayer::SetBloomBlurSpread(float spread) {
    if (bloom)
        bloom->SetBlurSpread(spread);
}

void PostEffectLayer::SetDoFEnabled(bool enabled) { SwitchEffect(dof, enabled); }
bool PostEffectLayer::IsDoFEnabled() const { return dof && dof->IsEnabled(); }
bool PostEffectLayer::IsDoFValid() const { return static_cast<bool>(dof); }
// Has no visible result while the effect's focalTransform is set, since that takes precedence over
// the length.
void PostEffectLayer::SetDoFFocalLength(float length) {
    if (dof)
        dof->focalLength = length;
}

void PostEffectLayer::SetCameraMotionBlurEnabled(bool enabled) { SwitchEffect(cameraMotionBlur, enabled); }
void PostEffectLayer::SetMonochromeEnabled(bool enabled) { SwitchEffect(monochrome, enabled); }
void PostEffectLayer::SetSepiaEnabled(bool enabled) { SwitchEffect(sepia, enabled); }

// Each eye gets its own effects, because an effect works on the camera of its own object.
void MultiCameraPostEffectLayer::Create(engine::Camera& mainCamera, engine::Camera& subCamera) {
    leftEye.Create(mainCamera);
    rightEye.Create(subCamera);
}

} // namespace game
