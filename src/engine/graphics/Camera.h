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

// Changes a camera's finished picture: draws `source` into `target`, in whole or in passes.
class CameraPass {
public:
    virtual ~CameraPass() = default;
    virtual void Render(const std::shared_ptr<RenderTexture>& source, const std::shared_ptr<RenderTexture>& target) = 0;
};

// Draws the layers it sees, into the screen or a texture. Cameras draw in the order of their depth.
class Camera final : public Component {
public:
    Camera() = default;

    float depth = 0;
    CameraClear clear = CameraClear::Color;
    Color background{0.19f, 0.3f, 0.47f, 0};
    std::uint32_t cullingMask = 0xFFFFFFFF; // a bit for each layer
    std::array<float, 32> cullDistances{};  // by layer: how far it is drawn; 0 for as far as the camera sees
    bool orthographic = false;
    float orthographicSize = 5; // half the height of what it sees
    float fieldOfView = 60;     // vertical, in degrees
    float nearPlane = 0.3f, farPlane = 1000;
    // Whom nothing hides: twelve places at most, and how wide they are as w. What stands before them and above that
    // height gives way, if its shader has the keyword CLEARED.
    std::vector<Vector4> keptInView;
    float clearedAbove = 0, clearedWidth = 0; // the second right before the camera
    bool seesFog = true;                      // what menus show isn't in the world's air
    Rect viewport{0, 0, 1, 1};                // of its target, in fractions
    std::shared_ptr<RenderTexture> target;    // null for the screen
    std::vector<CameraPass*> passes; // over its picture, in order; their owners outlive the camera or take them out

    // The enabled camera with the tag "MainCamera", or null.
    static Camera* GetMain();
    static const std::vector<Camera*>& GetEnabled();

    float GetAspect() const;
    std::int32_t GetPixelWidth() const;
    std::int32_t GetPixelHeight() const;
    Matrix4x4 GetWorldToCamera() const;
    Matrix4x4 GetProjection() const;

    // Screen points are in pixels from the lower left, with the distance in front of the camera as z.
    Vector3 WorldToScreenPoint(Vector3 world) const;
    Vector3 ScreenToWorldPoint(Vector3 screen) const;
    Vector3 WorldToViewportPoint(Vector3 world) const;
    Vector3 ViewportToWorldPoint(Vector3 viewport) const;
    Ray ScreenPointToRay(Vector2 screen) const;

    void OnEnable() override;
    void OnDisable() override;
};

} // namespace engine
