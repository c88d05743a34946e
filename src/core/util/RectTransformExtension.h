#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace engine {
class Camera;
class Canvas;
class RectTransform;
} // namespace engine

namespace game {

// Where a rectangle holds on to its parent: a value for each axis, put together with |.
enum class RectTransformAnchor : std::uint32_t {
    Center = 0,
    Left = 2,
    Right = 4,
    StretchWidth = 32,

    Middle = 0,
    Top = 8,
    Bottom = 16,
    StretchHeight = 64,
};
constexpr RectTransformAnchor operator|(RectTransformAnchor a, RectTransformAnchor b) {
    return static_cast<RectTransformAnchor>(static_cast<std::uint32_t>(a) | static_cast<std::uint32_t>(b));
}

// Anchors, and the ways between the screen, a canvas and the world. Screen points are in pixels from the lower left;
// where a bool is returned, false says that the rectangle is seen from its edge and has no such point.
class RectTransformExtension {
public:
    static void SetAnchor(engine::RectTransform& rect, RectTransformAnchor anchor);

    static bool RectangleContainsScreenPoint(const engine::RectTransform& rect, engine::Vector2 screen,
                                             const engine::Camera* camera = nullptr);
    static bool ScreenPointToLocalPointInRectangle(const engine::RectTransform& rect, engine::Vector2 screen,
                                                   const engine::Camera* camera, engine::Vector2& local);
    // The same for a rectangle on a canvas that fills a camera's picture. On a canvas that stands in the world, the
    // result is the point in the world.
    static bool ScreenPointToLocalPoint(const engine::Canvas& canvas, const engine::RectTransform& rect,
                                        engine::Vector2 screen, const engine::Camera* camera, engine::Vector2& point);

    static engine::Vector2 WorldToScreenPoint(const engine::Camera& camera, engine::Vector3 world);
    // Where on the canvas something is seen that the camera sees in the world, and the way back from the screen. On a
    // canvas that itself stands in the world, points are the world's already.
    static engine::Vector3 TransformToRectTransform(const engine::Canvas& canvas, const engine::Camera& camera,
                                                    engine::Vector3 world);
    static engine::Vector3 RectTransformToTransform(const engine::Canvas& canvas, const engine::Camera& camera,
                                                    engine::Vector3 screen);

    // How large a model has to be to fill a frame of that size on the canvas, whichever way it turns.
    static float ScreenToWorldScale(const engine::RectTransform& rect, const engine::Camera& camera,
                                    engine::Vector3 boundsSize, engine::Vector2 viewSize);
};

} // namespace game
