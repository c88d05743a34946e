#pragma once

#include "engine/math/Vector.h"

// Rotations and matrices in a left-handed coordinate system: x right, y up, z forward. Angles are in degrees. Euler
// angles are applied in the order z, x, y.
namespace engine {

struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    constexpr bool operator==(const Quaternion&) const = default;

    static Quaternion Euler(Vector3 degrees);
    static Quaternion AngleAxis(float degrees, Vector3 axis); // identity for a zero axis
    // Rotates the forward direction to `forward`, and up as close to `up` as possible.
    static Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3::Up());
    // The shortest rotation between two directions.
    static Quaternion FromToRotation(Vector3 from, Vector3 to);

    // Each angle is from 0 to 360.
    Vector3 EulerAngles() const;
};
constexpr Quaternion operator*(Quaternion a, Quaternion b) {
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
            a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}
constexpr Vector3 operator*(Quaternion q, Vector3 v) {
    const Vector3 u{q.x, q.y, q.z};
    const Vector3 t = Cross(u, v) * 2.f;
    return v + t * q.w + Cross(u, t);
}
constexpr float Dot(Quaternion a, Quaternion b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }
// Requires a unit quaternion.
constexpr Quaternion Inverse(Quaternion q) { return {-q.x, -q.y, -q.z, q.w}; }
Quaternion Normalize(Quaternion q);
// Interpolate between two rotations, along the shorter path. `t` is clamped to 0..1.
Quaternion Slerp(Quaternion a, Quaternion b, float t);
Quaternion Lerp(Quaternion a, Quaternion b, float t);
Vector3 Slerp(Vector3 a, Vector3 b, float t); // rotates the direction, and interpolates the length linearly
// The angle between two rotations, in degrees.
float Angle(Quaternion a, Quaternion b);

// Column-major: m[column][row]. Points are column vectors, multiplied from the right.
struct Matrix4x4 {
    float m[4][4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};

    bool operator==(const Matrix4x4&) const = default;

    static Matrix4x4 TRS(Vector3 position, Quaternion rotation, Vector3 scale);
    // For a camera that looks along its z axis. Maps to OpenGL clip space.
    static Matrix4x4 Perspective(float verticalDegrees, float aspect, float near, float far);
    static Matrix4x4 Orthographic(float left, float right, float bottom, float top, float near, float far);

    Vector3 MultiplyPoint(Vector3 p) const;     // divides by w
    Vector3 MultiplyPoint3x4(Vector3 p) const { // for matrices without projection
        return {m[0][0] * p.x + m[1][0] * p.y + m[2][0] * p.z + m[3][0],
                m[0][1] * p.x + m[1][1] * p.y + m[2][1] * p.z + m[3][1],
                m[0][2] * p.x + m[1][2] * p.y + m[2][2] * p.z + m[3][2]};
    }
    Vector3 MultiplyVector(Vector3 v) const {
        return {m[0][0] * v.x + m[1][0] * v.y + m[2][0] * v.z, m[0][1] * v.x + m[1][1] * v.y + m[2][1] * v.z,
                m[0][2] * v.x + m[1][2] * v.y + m[2][2] * v.z};
    }
};
Matrix4x4 operator*(const Matrix4x4& a, const Matrix4x4& b);
Vector4 operator*(const Matrix4x4& a, Vector4 v);
Matrix4x4 Inverse(const Matrix4x4& a);

// An axis-aligned bounding box.
struct Bounds {
    Vector3 center, extents;

    constexpr Vector3 Min() const { return center - extents; }
    constexpr Vector3 Max() const { return center + extents; }
    static constexpr Bounds FromMinMax(Vector3 min, Vector3 max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }
};
// The bounding box of the transformed box `b`.
Bounds TransformBounds(const Matrix4x4& a, const Bounds& b);

struct Ray {
    Vector3 origin, direction;

    constexpr Vector3 GetPoint(float distance) const { return origin + direction * distance; }
};

} // namespace engine
