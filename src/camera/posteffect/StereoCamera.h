#pragma once

#include "core/const/ConfigTypes.h"
#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

namespace engine {
class Camera;
}

namespace game {

class Anaglyph;
class Checkerboard;
class Interlaced;
class StereoEffect;

// Displays the views of both eyes: side by side or one above the other, or merged into one image by a third camera.
class StereoCamera {
public:
    void Init(engine::Camera& mainCamera, engine::Camera& subCamera, engine::Camera& stereoCamera);
    void Destroy();
    void Update(); // call once per frame

    // Also returns the offsets of the eyes' cameras. With None, they are only changed if another type was set before.
    void SetStereo3DType(Stereo3DType type, float eyesOffset, engine::Vector3& leftEyeOffset,
                         engine::Vector3& rightEyeOffset);
    Stereo3DType GetStereo3DType() const { return _stereo3dType; }
    bool IsRenderingStereoscopic() const { return _stereo3dType != Stereo3DType::None; }

private:
    StereoEffect* GetEffect() const; // the effect that merges the images; null if they are separate
    void UpdateRenderTarget(StereoEffect& effect);
    void DestroyRenderTarget(StereoEffect& effect);
    void SetViewports(const engine::Rect& main, const engine::Rect& sub);

    engine::Ref<engine::Camera> _mainCamera, _subCamera, _stereoCamera; // left eye, right eye, both
    Stereo3DType _stereo3dType = Stereo3DType::None;
    engine::Ref<Anaglyph> _anaglyph;
    engine::Ref<Interlaced> _interlaced;
    engine::Ref<Checkerboard> _checkerboard;
};

} // namespace game
