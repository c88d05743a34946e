#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace engine {
class Camera;
class Canvas;
class RectTransform;
} // namespace engine

namespace game {

// Anchors of a rectangle in its parent: one value for each axis, combined with |.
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

// Sets anchors, and converts between screen, canvas and world coordinates. Screen coordinates are in pixels from the
// lower left. Functions that return a bool return false if the camera sees the rectangle edge-on, so that the screen
// position has no corresponding point in its plane.
class RectTransformExtension {
public:
    static void SetAnchor(engine::RectTransform& rect, RectTransformAnchor anchor);

    static bool RectangleContainsScreenPoint(const engine::RectTransform& rect, engine::Vector2 screen,
                                             const engine::Camera* camera = nullptr);
    static bool ScreenPointToLocalPointInRectangle(const engine::RectTransform& rect, engine::Vector2 screen,
                                                   const engine::Camera* camera, engine::Vector2& local);
    // Like ScreenPointToLocalPointInRectangle, for a rectangle on a screen-space canvas. On a world-space canvas, the
    // result is in world coordinates.
    static bool ScreenPointToLocalPoint(const engine::Canvas& canvas, const engine::RectTransform& rect,
                                        engine::Vector2 screen, const engine::Camera* camera, engine::Vector2& point);

    static engine::Vector2 WorldToScreenPoint(const engine::Camera& camera, engine::Vector3 world);
    // Return the point in the canvas's plane, in world coordinates, that appears at the same screen position as `world`
    // does to the camera, or at the screen position `screen`. On a world-space canvas, they return the given position,
    // which is already in world coordinates.
    static engine::Vector3 TransformToRectTransform(const engine::Canvas& canvas, const engine::Camera& camera,
                                                    engine::Vector3 world);
    static engine::Vector3 RectTransformToTransform(const engine::Canvas& canvas, const engine::Camera& camera,
                                                    engine::Vector3 screen);

    // Returns the scale at which a model fills a frame of the given size on the canvas, whatever its rotation.
    static float ScreenToWorldScale(const engine::RectTransform& rect, const engine::Camera& camera,
                                    engine::Vector3 boundsSize, engine::Vector2 viewSize);
};

} // namespace game
