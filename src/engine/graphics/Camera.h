#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/Component.h"

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class RenderTexture;

enum class CameraClear { Skybox = 1, Color = 2, Depth = 3, Nothing = 4 };

// A post-processing effect: renders the camera's image from `source` to `target`, in one or more passes.
class CameraPass {
public:
    virtual ~CameraPass() = default;
    virtual void Render(const std::shared_ptr<RenderTexture>& source, const std::shared_ptr<RenderTexture>& target) = 0;
};

// Renders the layers of its culling mask to the screen or a texture. Cameras render in ascending order of `depth`.
class Camera final : public Component {
public:
    Camera() = default;

    float depth = 0;
    CameraClear clear = CameraClear::Color;
    Color background{0.19f, 0.3f, 0.47f, 0};
    std::uint32_t cullingMask = 0xFFFFFFFF; // one bit per layer
    std::array<float, 32> cullDistances{};  // far distance per layer; 0 uses farPlane
    bool orthographic = false;
    float orthographicSize = 5; // half the height of the visible area
    float fieldOfView = 60;     // vertical, in degrees
    float nearPlane = 0.3f, farPlane = 1000;
    // Up to twelve positions that must stay visible, with their radius as w. Objects in front of them and above
    // `clearedAbove` are cut away if their shader has the keyword CLEARED. `clearedWidth`: width of the cut at the
    // camera.
    std::vector<Vector4> keptInView;
    float clearedAbove = 0, clearedWidth = 0;
    bool seesFog = true;                   // false for cameras that render menus
    Rect viewport{0, 0, 1, 1};             // normalised rectangle in the target
    std::shared_ptr<RenderTexture> target; // null: the screen
    std::vector<CameraPass*> passes;       // in order; owners must remove them before they are destroyed

    // Returns the enabled camera with the tag "MainCamera", or null.
    static Camera* GetMain();
    static const std::vector<Camera*>& GetEnabled();

    float GetAspect() const;
    std::int32_t GetPixelWidth() const;
    std::int32_t GetPixelHeight() const;
    Matrix4x4 GetWorldToCamera() const;
    Matrix4x4 GetProjection() const;

    // Screen coordinates are in pixels from the lower left. z is the distance in front of the camera.
    Vector3 WorldToScreenPoint(Vector3 world) const;
    Vector3 ScreenToWorldPoint(Vector3 screen) const;
    Vector3 WorldToViewportPoint(Vector3 world) const;
    Vector3 ViewportToWorldPoint(Vector3 viewport) const;
    Ray ScreenPointToRay(Vector2 screen) const;

    void OnEnable() override;
    void OnDisable() override;
};

} // namespace engine
