#pragma once

#include "engine/math/Matrix.h"

#include <string_view>

namespace engine {
struct RaycastHit;
}

namespace game {

// Hooks for a developer's own log and debug drawing. They have no effect, so calls can stay in the code at no cost.
// Durations are in seconds; with `depthTest`, objects in front hide the shape.
class DebugTool {
    using Vector3 = engine::Vector3;
    using Color = engine::Color;

public:
    template <class Value>
    static void Log(const Value&) {}
    template <class Value>
    static void LogWarning(const Value&) {}
    template <class Value>
    static void LogError(const Value&) {}
    template <class... Values>
    static void LogFormat(std::string_view /*format*/, const Values&...) {}
    template <class... Values>
    static void LogWarningFormat(std::string_view /*format*/, const Values&...) {}
    template <class... Values>
    static void LogErrorFormat(std::string_view /*format*/, const Values&...) {}

    static void DrawPoint(Vector3 /*position*/, float /*scale*/, Color = {}, float /*duration*/ = 0,
                          bool /*depthTest*/ = true) {}
    static void DrawRect(engine::Rect, Color = {}, float /*duration*/ = 0, bool /*depthTest*/ = true) {}
    static void DrawLine(Vector3 /*start*/, Vector3 /*end*/, Color = {}, float /*duration*/ = 0,
                         bool /*depthTest*/ = true) {}
    static void DrawRay(Vector3 /*start*/, Vector3 /*dir*/, Color = {}, float /*duration*/ = 0,
                        bool /*depthTest*/ = true) {}
    static void DrawCircle(Vector3 /*center*/, Vector3 /*up*/, float /*radius*/, Color = {}, float /*duration*/ = 0,
                           bool /*depthTest*/ = true) {}
    static void DrawCircle(Vector3 /*center*/, float /*radius*/, Color = {}, float /*duration*/ = 0) {}
    static void DrawCube(Vector3 /*center*/, Vector3 /*radius*/, engine::Quaternion /*rotation*/, Color = {},
                         float /*duration*/ = 0, bool /*depthTest*/ = true) {}
    static void DrawCube(Vector3 /*center*/, Vector3 /*radius*/, Color = {}, float /*duration*/ = 0) {}
    static void DrawSphere(Vector3 /*center*/, float /*radius*/, Color = {}, float /*duration*/ = 0,
                           bool /*depthTest*/ = true) {}
    static void DrawCylinder(Vector3 /*start*/, Vector3 /*end*/, float /*radius*/, Color = {}, float /*duration*/ = 0,
                             bool /*depthTest*/ = true) {}
    static void DrawCapsule(Vector3 /*start*/, Vector3 /*end*/, float /*radius*/, Color = {}, float /*duration*/ = 0,
                            bool /*depthTest*/ = true) {}
    static void DrawCone(Vector3 /*center*/, Vector3 /*dir*/, float /*angle*/, Color = {}, float /*duration*/ = 0,
                         bool /*depthTest*/ = true) {}
    static void DrawSpot(Vector3 /*center*/, Vector3 /*dir*/, float /*angle*/, Color = {}, float /*duration*/ = 0,
                         bool /*depthTest*/ = true) {}
    static void DrawHitTriangle(const engine::RaycastHit&, Color) {}
};

} // namespace game
