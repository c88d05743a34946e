/*
 * Turns anchor flags into anchor coordinates and converts positions between the screen, a canvas
 * and the world. The geometry itself is left to RectTransform and Camera; what is decided here is
 * how the canvas mode affects a conversion. With CanvasMode::Camera, points are projected into the
 * plane of the canvas, while the other modes work with world coordinates.
 */
#include "core/util/RectTransformExtension.h"

#include "core/util/FlagUtil.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"

#include <algorithm>

namespace game {

using engine::CanvasMode;
using engine::Vector2;
using engine::Vector3;

void RectTransformExtension::SetAnchor(engine::RectTransform& rect, RectTransformAnchor anchor) {
    const auto has = [anchor](RectTransformAnchor flag) {
        return FlagUtil::IsEnableFlag(static_cast<std::uint32_t>(anchor), static_cast<std::uint32_t>(flag));
    };
    // Left wins over Right and Top over Bottom if both are set; with neither, the anchor is
    // centred. Stretching overrides the position on its axis: Left | StretchHeight gives the
    // corners (0, 0) and (0, 1).
    const float x = has(RectTransformAnchor::Left) ? 0 : has(RectTransformAnchor::Right) ? 1 : 0.5f;
    const float y = has(RectTransformAnchor::Top) ? 1 : has(RectTransformAnchor::Bottom) ? 0 : 0.5f;
    const bool wide = has(RectTransformAnchor::StretchWidth), high = has(RectTransformAnchor::StretchHeight);
    rect.SetAnchors({wide ? 0 : x, high ? 0 : y}, {wide ? 1 : x, high ? 1 : y});
}

bool RectTransformExtension::RectangleContainsScreenPoint(const engine::RectTransform& rect, Vector2 screen,
                                                          const engine::Camera* camera) {
    return rect.ContainsScreenPoint(screen, camera);
}

bool RectTransformExtension::ScreenPointToLocalPointInRectangle(const engine::RectTransform& rect, Vector2 screen,
                                                                const engine::Camera* camera, Vector2& local) {
    return rect.ScreenToLocalPoint(screen, camera, local);
}

bool RectTransformExtension::ScreenPointToLocalPoint(const engine::Canvas& canvas, const engine::RectTransform& rect,
                                                     Vector2 screen, const engine::Camera* camera, Vector2& point) {
    if (canvas.mode == CanvasMode::Camera)
        return rect.ScreenToLocalPoint(screen, camera, point);
    // Here the point is only written on success, and its depth is dropped.
    Vector3 world;
    if (!rect.ScreenToWorldPoint(screen, camera, world))
        return false;
    point = {world.x, world.y};
    return true;
}

Vector2 RectTransformExtension::WorldToScreenPoint(const engine::Camera& camera, Vector3 world) {
    const Vector3 screen = camera.WorldToScreenPoint(world);
    return {screen.x, screen.y};
}

Vector3 RectTransformExtension::TransformToRectTransform(const engine::Canvas& canvas, const engine::Camera& camera,
                                                         Vector3 world) {
    // Two cameras take part: `camera` gives the screen position of the point, and the canvas's own
    // camera takes that position back into the canvas plane. `world` is read before the call
    // overwrites it.
    if (canvas.mode == CanvasMode::Camera)
        canvas.GetRectTransform().ScreenToWorldPoint(WorldToScreenPoint(camera, world), canvas.camera.Get(), world);
    return world;
}

Vector3 RectTransformExtension::RectTransformToTransform(const engine::Canvas& canvas, const engine::Camera& camera,
                                                         Vector3 screen) {
    // Starting from `screen` makes the other canvas modes return it unchanged. The projection uses
    // only its x and y.
    Vector3 world = screen;
    if (canvas.mode == CanvasMode::Camera)
        canvas.GetRectTransform().ScreenToWorldPoint({screen.x, screen.y}, &camera, world);
    return world;
}

float RectTransformExtension::ScreenToWorldScale(const engine::RectTransform& rect, const engine::Camera& camera,
                                                 Vector3 boundsSize, Vector2 viewSize) {
    // Converts canvas units to world units. With an orthographic size of 5, a height of 1000,
    // bounds of 1 x 2 x 0.5 and a view of 400 x 600, the result is 0.005 * min(400, 300) = 1.5.
    const float unit = camera.orthographicSize / rect.GetRect().height;
    return unit * std::min(viewSize.x / std::max(boundsSize.x, boundsSize.z), viewSize.y / boundsSize.y);
}

} // namespace game
