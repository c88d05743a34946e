/*
 * Switches the two eye cameras between split-screen modes and modes in which an effect on a third
 * camera combines their images. Init() must come first, as it provides the cameras and attaches
 * the effects disabled. SetStereo3DType() then undoes the old mode and sets up the new one, and
 * Update() keeps the textures of an active effect at the size of the screen.
 */
#include "camera/posteffect/StereoCamera.h"

#include "camera/posteffect/Anaglyph.h"
#include "engine/app/Screen.h"
#include "engine/graphics/Texture.h"

namespace game {
namespace {

constexpr engine::Rect kWholeScreen{0, 0, 1, 1};

template <class T>
engine::Ref<T> AddDisabled(engine::SceneObject& object) {
    T& effect = object.AddComponent<T>();
    effect.SetEnabled(false);
    return effect;
}

} // namespace

void StereoCamera::Init(engine::Camera& mainCamera, engine::Camera& subCamera, engine::Camera& stereoCamera) {
    _mainCamera = mainCamera;
    _subCamera = subCamera;
    _stereoCamera = stereoCamera;
    _anaglyph = AddDisabled<Anaglyph>(stereoCamera.GetObject());
    _interlaced = AddDisabled<Interlaced>(stereoCamera.GetObject());
    _checkerboard = AddDisabled<Checkerboard>(stereoCamera.GetObject());
}

void StereoCamera::Destroy() {
    // The casts to the base class give the list one element type. Null entries are skipped, so
    // Destroy() also works before Init().
    for (StereoEffect* effect :
         {static_cast<StereoEffect*>(_checkerboard.Get()), static_cast<StereoEffect*>(_interlaced.Get()),
          static_cast<StereoEffect*>(_anaglyph.Get())})
        if (effect) {
            DestroyRenderTarget(*effect);
            engine::SceneObject::DestroyImmediate(*effect);
        }
    // Cleared last, because DestroyRenderTarget() still needs the eye cameras to release their
    // targets.
    _mainCamera = _subCamera = _stereoCamera = nullptr;
}

// Returns null for the modes that need no effect, such as side by side, and also while the effect
// isn't attached.
StereoEffect* StereoCamera::GetEffect() const {
    switch (_stereo3dType) {
        case Stereo3DType::Anaglyph:
            return _anaglyph.Get();
        case Stereo3DType::Interlaced:
            return _interlaced.Get();
        case Stereo3DType::Checkerboard:
            return _checkerboard.Get();
        default:
            return nullptr;
    }
}

void StereoCamera::SetStereo3DType(Stereo3DType type, float eyesOffset, engine::Vector3& leftEyeOffset,
                                   engine::Vector3& rightEyeOffset) {
    // Must run before _stereo3dType changes, since GetEffect() has to find the effect of the old
    // mode here.
    if (IsRenderingStereoscopic()) {
        if (StereoEffect* effect = GetEffect()) {
            DestroyRenderTarget(*effect);
            effect->SetEnabled(false);
            _stereoCamera->GetObject().SetActive(false);
        }
        SetViewports(kWholeScreen, kWholeScreen);
        _subCamera->GetObject().SetActive(false);
        // These offsets remain if the new mode isn't stereoscopic. Otherwise the code below
        // replaces them.
        leftEyeOffset = {-eyesOffset, 0, 0};
        rightEyeOffset = {eyesOffset, 0, 0};
    }

    _stereo3dType = type;
    if (!IsRenderingStereoscopic())
        return;
    _subCamera->GetObject().SetActive(true);
    if (type == Stereo3DType::SideBySide) {
        // Each eye gets half of the screen's width, with the main camera in the half that starts
        // at x 0.
        SetViewports({0, 0, 0.5f, 1}, {0.5f, 0, 0.5f, 1});
        leftEyeOffset = {-eyesOffset, 0, 0};
        rightEyeOffset = {eyesOffset, 0, 0};
    } else if (type == Stereo3DType::TopAndBottom) {
        // The main camera gets the half that starts at y 0.5, and the other camera the one at y 0.
        SetViewports({0, 0.5f, 1, 0.5f}, {0, 0, 1, 0.5f});
        // Here and for the effects, the offsets are fixed and eyesOffset has no influence.
        leftEyeOffset = {0, 0.08f, 0};
        rightEyeOffset = {0, -0.08f, 0};
    } else if (StereoEffect* effect = GetEffect()) {
        _stereoCamera->GetObject().SetActive(true);
        // Must come before UpdateRenderTarget(), which ignores disabled effects.
        effect->SetEnabled(true);
        UpdateRenderTarget(*effect);
        leftEyeOffset = {-0.02f, 0, 0};
        rightEyeOffset = {0.02f, 0, 0};
    }
}

void StereoCamera::SetViewports(const engine::Rect& main, const engine::Rect& sub) {
    _mainCamera->viewport = main;
    _subCamera->viewport = sub;
}

// Does nothing in modes without an effect, and little while the screen keeps its size.
void StereoCamera::Update() {
    if (StereoEffect* effect = GetEffect())
        UpdateRenderTarget(*effect);
}

// Adapts the render target to the size of the screen.
void StereoCamera::UpdateRenderTarget(StereoEffect& effect) {
    const std::int32_t width = engine::Screen::GetWidth(), height = engine::Screen::GetHeight();
    // Checking the left texture is enough, because both are created and released together at the
    // same size.
    if (!effect.IsEnabled() || (effect.leftEyeTexture && effect.leftEyeTexture->GetWidth() == width &&
                                effect.leftEyeTexture->GetHeight() == height))
        return;
    DestroyRenderTarget(effect);
    // The camera and the effect share each texture: the camera draws into it, and the effect takes
    // it as that eye's image.
    _mainCamera->target = effect.leftEyeTexture = std::make_shared<engine::RenderTexture>(width, height);
    _subCamera->target = effect.rightEyeTexture = std::make_shared<engine::RenderTexture>(width, height);
}

void StereoCamera::DestroyRenderTarget(StereoEffect& effect) {
    // Releases the targets on both sides, as a texture lives on while either the camera or the
    // effect holds it.
    for (const auto& camera : {_mainCamera, _subCamera})
        if (camera)
            camera->target.reset();
    effect.leftEyeTexture.reset();
    effect.rightEyeTexture.reset();
}

} // namespace game
