/*
 * Declares the set of effects for one camera and a counterpart for two cameras. Both offer the
 * same switches and settings under the same names, so templates such as PostEffectLayerUtil can
 * work with either. The version for two cameras holds two layers and passes each change on to both
 * through ForBoth().
 */
#pragma once

#include "camera/posteffect/Bloom.h"

namespace game {

// Declarations are enough for the references below. Bloom needs its full definition, because
// BlendMode is part of it.
class CameraMotionBlur;
class ColorCorrectionCurve;
class ColorCorrectionMatrix;
class DepthOfField;
class Monochrome;
class Sepia;

// The post-processing effects of a camera, which scenes enable and disable. Create() attaches them disabled; effects
// that the camera already has stay unchanged. Before Create() and after Destroy(), all effects are off.
class PostEffectLayer {
public:
    void Create(engine::Camera& camera);
    void Destroy();

    void SetBloomEnabled(bool enabled);
    bool IsBloomEnabled() const;
    // Tells whether the effect is attached, even if it is disabled.
    bool IsBloomValid() const { return static_cast<bool>(bloom); }
    void SetBloomBlendMode(Bloom::BlendMode mode);
    void SetBloomIntensity(float intensity);
    void SetBloomThreshold(float threshold);
    void SetBloomBlurSpread(float spread);
    void SetDoFEnabled(bool enabled);
    bool IsDoFEnabled() const;
    bool IsDoFValid() const;
    void SetDoFFocalLength(float length);
    void SetCameraMotionBlurEnabled(bool enabled);
    void SetMonochromeEnabled(bool enabled);
    void SetSepiaEnabled(bool enabled);

    // Null until Create(). Scenes can reach settings here that have no setter above, but must
    // check for null first.
    engine::Ref<ColorCorrectionCurve> colorCorrectionCurve;
    engine::Ref<ColorCorrectionMatrix> colorCorrectionMatrix;
    engine::Ref<Monochrome> monochrome;
    engine::Ref<Sepia> sepia;
    engine::Ref<DepthOfField> dof;
    engine::Ref<Bloom> bloom;
    engine::Ref<CameraMotionBlur> cameraMotionBlur;
};

// Controls the effects of both eyes' cameras together.
class MultiCameraPostEffectLayer {
public:
    void Create(engine::Camera& mainCamera, engine::Camera& subCamera);
    void Destroy() { ForBoth(&PostEffectLayer::Destroy); }

    void SetBloomEnabled(bool enabled) { ForBoth(&PostEffectLayer::SetBloomEnabled, enabled); }
    // The queries are true if at least one eye qualifies, so they don't show whether both eyes
    // agree.
    bool IsBloomEnabled() const { return leftEye.IsBloomEnabled() || rightEye.IsBloomEnabled(); }
    bool IsBloomValid() const { return leftEye.IsBloomValid() || rightEye.IsBloomValid(); }
    void SetBloomBlendMode(Bloom::BlendMode mode) { ForBoth(&PostEffectLayer::SetBloomBlendMode, mode); }
    void SetBloomIntensity(float intensity) { ForBoth(&PostEffectLayer::SetBloomIntensity, intensity); }
    void SetBloomThreshold(float threshold) { ForBoth(&PostEffectLayer::SetBloomThreshold, threshold); }
    void SetBloomBlurSpread(float spread) { ForBoth(&PostEffectLayer::SetBloomBlurSpread, spread); }
    void SetDoFEnabled(bool enabled) { ForBoth(&PostEffectLayer::SetDoFEnabled, enabled); }
    bool IsDoFEnabled() const { return leftEye.IsDoFEnabled() || rightEye.IsDoFEnabled(); }
    bool IsDoFValid() const { return leftEye.IsDoFValid() || rightEye.IsDoFValid(); }
    void SetDoFFocalLength(float length) { ForBoth(&PostEffectLayer::SetDoFFocalLength, length); }
    void SetCameraMotionBlurEnabled(bool enabled) { ForBoth(&PostEffectLayer::SetCameraMotionBlurEnabled, enabled); }
    void SetMonochromeEnabled(bool enabled) { ForBoth(&PostEffectLayer::SetMonochromeEnabled, enabled); }
    void SetSepiaEnabled(bool enabled) { ForBoth(&PostEffectLayer::SetSepiaEnabled, enabled); }

    // Public, so the eyes can also be set separately. The next call that goes through ForBoth()
    // makes that setting equal again.
    PostEffectLayer leftEye, rightEye;

private:
    // The argument types are deduced from the method as well as from the values, and both must
    // agree exactly. The parameters of the wrappers above therefore repeat the types of
    // PostEffectLayer's setters: passing a double along with SetBloomIntensity wouldn't compile.
    // The left eye comes first.
    template <class... Arguments>
    void ForBoth(void (PostEffectLayer::*call)(Arguments...), Arguments... arguments) {
        (leftEye.*call)(arguments...);
        (rightEye.*call)(arguments...);
    }
};

} // namespace game
