/*
 * Converts points between world, viewport and screen space, and keeps the list of enabled cameras
 * that OnEnable and OnDisable maintain. The two viewport conversions do the matrix work; the
 * screen conversions wrap them, applying the viewport rectangle and the pixel size of the picture.
 * ScreenPointToRay in turn builds on ScreenToWorldPoint. Without a target, sizes come from
 * Graphics::GetScreen(), so Graphics must be initialised first.
 */
#include "engine/graphics/Camera.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

std::vector<Camera*> enabledCameras;

} // namespace

Camera* Camera::GetMain() {
    for (Camera* camera : enabledCameras)
        if (camera->GetObject().tag == "MainCamera")
            return camera;
    return nullptr;
}
const std::vector<Camera*>& Camera::GetEnabled() { return enabledCameras; }

void Camera::OnEnable() { enabledCameras.push_back(this); }
void Camera::OnDisable() { std::erase(enabledCameras, this); }

// The height is raised to at least 1, since a very flat viewport can round to 0 pixels.
float Camera::GetAspect() const {
    return static_cast<float>(GetPixelWidth()) / static_cast<float>(std::max(GetPixelHeight(), 1));
}
std::int32_t Camera::GetPixelWidth() const {
    const Texture& picture = target ? *target : *Graphics::GetScreen();
    return static_cast<std::int32_t>(std::lround(static_cast<float>(picture.GetWidth()) * viewport.width));
}
std::int32_t Camera::GetPixelHeight() const {
    const Texture& picture = target ? *target : *Graphics::GetScreen();
    return static_cast<std::int32_t>(std::lround(static_cast<float>(picture.GetHeight()) * viewport.height));
}

// Uses a scale of one instead of the object's own, so that distances in camera space stay in world
// units.
Matrix4x4 Camera::GetWorldToCamera() const {
    return Inverse(Matrix4x4::TRS(GetTransform().GetPosition(), GetTransform().GetRotation(), Vector3::One()));
}
Matrix4x4 Camera::GetProjection() const {
    if (!orthographic)
        return Matrix4x4::Perspective(fieldOfView, GetAspect(), nearPlane, farPlane);
    // With a size of 5 and an aspect of 1.6, x runs from -8 to 8 and y from -5 to 5.
    const float width = orthographicSize * GetAspect();
    return Matrix4x4::Orthographic(-width, width, -orthographicSize, orthographicSize, nearPlane, farPlane);
}

Vector3 Camera::WorldToViewportPoint(Vector3 world) const {
    const Vector3 local = GetWorldToCamera().MultiplyPoint3x4(world);
    const Vector4 clip = GetProjection() * Vector4{local.x, local.y, local.z, 1};
    // In a perspective view, w is 0 for points in the camera's own plane. The tiny value avoids a
    // division by zero.
    const float w = clip.w != 0 ? clip.w : 1e-6f;
    return {clip.x / w * 0.5f + 0.5f, clip.y / w * 0.5f + 0.5f, local.z};
}
Vector3 Camera::ViewportToWorldPoint(Vector3 point) const {
    // Unproject two points of the view ray, and interpolate to the given distance.
    const Matrix4x4 toCamera = Inverse(GetProjection());
    const float x = point.x * 2 - 1, y = point.y * 2 - 1;
    const Vector3 near = toCamera.MultiplyPoint({x, y, -1}), far = toCamera.MultiplyPoint({x, y, 1});
    // point.z is measured along the camera's forward axis, not along the ray, so the z values of
    // both ends give the factor.
    const Vector3 local = near + (far - near) * ((point.z - near.z) / (far.z - near.z));
    return GetTransform().GetPosition() + GetTransform().GetRotation() * local;
}

Vector3 Camera::WorldToScreenPoint(Vector3 world) const {
    const Texture& picture = target ? *target : *Graphics::GetScreen();
    const Vector3 point = WorldToViewportPoint(world);
    return {(viewport.x + point.x * viewport.width) * static_cast<float>(picture.GetWidth()),
            (viewport.y + point.y * viewport.height) * static_cast<float>(picture.GetHeight()), point.z};
}
Vector3 Camera::ScreenToWorldPoint(Vector3 screen) const {
    const Texture& picture = target ? *target : *Graphics::GetScreen();
    return ViewportToWorldPoint({(screen.x / static_cast<float>(picture.GetWidth()) - viewport.x) / viewport.width,
                                 (screen.y / static_cast<float>(picture.GetHeight()) - viewport.y) / viewport.height,
                                 screen.z});
}
Ray Camera::ScreenPointToRay(Vector2 screen) const {
    // A second point one unit deeper gives the direction for perspective and orthographic cameras
    // alike.
    const Vector3 from = ScreenToWorldPoint({screen.x, screen.y, nearPlane});
    return {from, Normalize(ScreenToWorldPoint({screen.x, screen.y, nearPlane + 1}) - from)};
}

} // namespace engine
