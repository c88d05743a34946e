/*
 * Implements rotations as quaternions and transforms as column-major matrices. Rotations are built
 * from angles, axes or directions, and TRS turns them into matrix columns. Projections and the
 * general inverse are delegated to GLM, whose matrices have the same memory layout, so converting
 * is a plain copy. In products of both kinds, the right operand is applied first.
 */
#include "engine/math/Matrix.h"

#include <algorithm>
#include <cstring>
#include <numbers>

#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/type_ptr.hpp>
#include <glm/matrix.hpp>

namespace engine {
namespace {

constexpr float kRadians = std::numbers::pi_v<float> / 180;

glm::mat4 ToGlm(const Matrix4x4& a) { return glm::make_mat4(&a.m[0][0]); }

Matrix4x4 FromGlm(const glm::mat4& a) {
    Matrix4x4 result;
    std::memcpy(&result.m, glm::value_ptr(a), sizeof result.m);
    return result;
}

// Expects -180 to 180 degrees, as from asin and atan2: -90 becomes 270. A tiny negative angle can
// round to 360 itself.
float To360(float radians) {
    const float degrees = radians / kRadians;
    return degrees < 0 ? degrees + 360 : degrees;
}

// Converts a rotation matrix, given by its columns, which must be perpendicular unit vectors. Each
// branch gets one component from a square root, with s four times that component, and divides by s
// to get the others. Choosing a large component keeps s away from zero: a half turn about y has
// trace -1 and w = 0, so it takes the y branch, where s = 4.
Quaternion FromAxes(Vector3 x, Vector3 y, Vector3 z) {
    const float trace = x.x + y.y + z.z;
    if (trace > 0) {
        const float s = std::sqrt(trace + 1) * 2;
        return {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, s / 4};
    }
    if (x.x > y.y && x.x > z.z) {
        const float s = std::sqrt(1 + x.x - y.y - z.z) * 2;
        return {s / 4, (y.x + x.y) / s, (z.x + x.z) / s, (y.z - z.y) / s};
    }
    if (y.y > z.z) {
        const float s = std::sqrt(1 + y.y - x.x - z.z) * 2;
        return {(y.x + x.y) / s, s / 4, (z.y + y.z) / s, (z.x - x.z) / s};
    }
    const float s = std::sqrt(1 + z.z - x.x - y.y) * 2;
    return {(z.x + x.z) / s, (z.y + y.z) / s, s / 4, (x.y - y.x) / s};
}

} // namespace

Quaternion Quaternion::Euler(Vector3 degrees) {
    const Vector3 half = degrees * (kRadians / 2);
    const Quaternion x{std::sin(half.x), 0, 0, std::cos(half.x)};
    const Quaternion y{0, std::sin(half.y), 0, std::cos(half.y)};
    const Quaternion z{0, 0, std::sin(half.z), std::cos(half.z)};
    return y * x * z;
}

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
    const Vector3 unit = Normalize(axis);
    if (unit == Vector3{})
        return {};
    const float half = degrees * kRadians / 2;
    const Vector3 v = unit * std::sin(half);
    return {v.x, v.y, v.z, std::cos(half)};
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
    const Vector3 z = Normalize(forward);
    if (z == Vector3{})
        return {};
    // The right axis is perpendicular to both inputs. If `up` is parallel to `forward`, as when
    // looking straight up, the product is zero and the roll is undefined, so any rotation that
    // reaches z will do.
    Vector3 x = Normalize(Cross(up, z));
    if (x == Vector3{})
        return FromToRotation(Vector3::Forward(), z);
    return FromAxes(x, Cross(z, x), z);
}

Quaternion Quaternion::FromToRotation(Vector3 from, Vector3 to) {
    from = Normalize(from);
    to = Normalize(to);
    const float cosine = Dot(from, to);
    // For opposite directions, both the cross product and 1 + cosine vanish, so a half turn about
    // some perpendicular axis is used. Right serves to find it unless `from` itself lies along x;
    // then Up does.
    if (cosine < -0.99999f) {
        Vector3 axis = Cross(Vector3::Right(), from);
        if (Length(axis) < 1e-3f)
            axis = Cross(Vector3::Up(), from);
        return AngleAxis(180, axis);
    }
    const Vector3 c = Cross(from, to);
    // The sine and 1 + cosine of an angle are the sine and cosine of its half, times a common
    // factor that Normalize removes. For 90 degrees, 1 and 1 become 0.707 each, which is a half
    // angle of 45.
    return Normalize(Quaternion{c.x, c.y, c.z, 1 + cosine});
}

Vector3 Quaternion::EulerAngles() const {
    // Solves the rotation matrix y * x * z for the angles.
    const float sinX = 2 * (w * x - y * z);
    // Within about 0.26 degrees of looking straight up or down, y and z turn about the same axis.
    // The whole turn is given to y, and z is 0. This also keeps rounding errors above 1 out of
    // asin.
    if (std::abs(sinX) > 0.99999f)
        return {To360(std::copysign(90 * kRadians, sinX)),
                To360(std::atan2(2 * (w * y - x * z), 1 - 2 * (y * y + z * z))), 0};
    // Since asin only covers -90 to 90, the angles can differ from those passed to Euler: (120, 0,
    // 0) returns as (60, 180, 180), the same rotation.
    return {To360(std::asin(sinX)), To360(std::atan2(2 * (x * z + w * y), 1 - 2 * (x * x + y * y))),
            To360(std::atan2(2 * (x * y + w * z), 1 - 2 * (x * x + z * z)))};
}

Quaternion Normalize(Quaternion q) {
    const float length = std::sqrt(Dot(q, q));
    return length > 0 ? Quaternion{q.x / length, q.y / length, q.z / length, q.w / length} : Quaternion{};
}

Quaternion Lerp(Quaternion a, Quaternion b, float t) {
    t = std::clamp(t, 0.f, 1.f);
    // q and -q are the same rotation, so b is negated if that brings it closer to a.
    const float s = Dot(a, b) < 0 ? -t : t;
    const float r = 1 - t;
    return Normalize(Quaternion{a.x * r + b.x * s, a.y * r + b.y * s, a.z * r + b.z * s, a.w * r + b.w * s});
}

Quaternion Slerp(Quaternion a, Quaternion b, float t) {
    t = std::clamp(t, 0.f, 1.f);
    float cosine = Dot(a, b);
    const float sign = cosine < 0 ? -1.f : 1.f;
    cosine *= sign;
    // Here sin(angle) gets close to zero as a divisor, while Lerp is almost identical. Lerp finds
    // the sign itself, so b is passed unchanged.
    if (cosine > 0.9995f)
        return Lerp(a, b, t);
    const float angle = std::acos(cosine);
    const float r = std::sin((1 - t) * angle) / std::sin(angle);
    const float s = std::sin(t * angle) / std::sin(angle) * sign;
    return {a.x * r + b.x * s, a.y * r + b.y * s, a.z * r + b.z * s, a.w * r + b.w * s};
}

Vector3 Slerp(Vector3 a, Vector3 b, float t) {
    t = std::clamp(t, 0.f, 1.f);
    const float from = Length(a), to = Length(b);
    if (from == 0 || to == 0)
        return Lerp(a, b, t);
    // Turns a part of the way towards b, then corrects its length: from 2 to 4 at t = 0.5, the
    // factor is 3 / 2.
    return Slerp(Quaternion{}, Quaternion::FromToRotation(a, b), t) * a * (std::lerp(from, to, t) / from);
}

// The dot product is the cosine of half the angle, hence the doubling. Rounding can push it above
// 1, where acos would return NaN.
float Angle(Quaternion a, Quaternion b) { return std::acos(std::min(std::abs(Dot(a, b)), 1.f)) * 2 / kRadians; }

Matrix4x4 Matrix4x4::TRS(Vector3 position, Quaternion rotation, Vector3 scale) {
    const Vector3 x = rotation * Vector3{scale.x, 0, 0};
    const Vector3 y = rotation * Vector3{0, scale.y, 0};
    const Vector3 z = rotation * Vector3{0, 0, scale.z};
    return {{{x.x, x.y, x.z, 0}, {y.x, y.y, y.z, 0}, {z.x, z.y, z.z, 0}, {position.x, position.y, position.z, 1}}};
}

Matrix4x4 Matrix4x4::Perspective(float verticalDegrees, float aspect, float near, float far) {
    return FromGlm(glm::perspectiveLH_NO(verticalDegrees * kRadians, aspect, near, far));
}

Matrix4x4 Matrix4x4::Orthographic(float left, float right, float bottom, float top, float near, float far) {
    return FromGlm(glm::orthoLH_NO(left, right, bottom, top, near, far));
}

Vector3 Matrix4x4::MultiplyPoint(Vector3 p) const {
    // With a Perspective matrix, w is the depth in front of the camera, so a point at depth 0 has
    // no finite result.
    const Vector4 v = *this * Vector4{p.x, p.y, p.z, 1};
    return {v.x / v.w, v.y / v.w, v.z / v.w};
}

Matrix4x4 operator*(const Matrix4x4& a, const Matrix4x4& b) {
    Matrix4x4 result;
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 4; ++row)
            result.m[column][row] = a.m[0][row] * b.m[column][0] + a.m[1][row] * b.m[column][1] +
                                    a.m[2][row] * b.m[column][2] + a.m[3][row] * b.m[column][3];
    return result;
}

Vector4 operator*(const Matrix4x4& a, Vector4 v) {
    float r[4];
    for (int row = 0; row < 4; ++row)
        r[row] = a.m[0][row] * v.x + a.m[1][row] * v.y + a.m[2][row] * v.z + a.m[3][row] * v.w;
    return {r[0], r[1], r[2], r[3]};
}

// Requires an invertible matrix: a zero scale in TRS makes the determinant zero.
Matrix4x4 Inverse(const Matrix4x4& a) { return FromGlm(glm::inverse(ToGlm(a))); }

// Adds up the absolute contributions of the box's axes, which covers all corners without visiting
// them. A cube with extents 1, turned 45 degrees about y, gets x and z extents of 1.41. Only for
// matrices without projection, as w is ignored.
Bounds TransformBounds(const Matrix4x4& a, const Bounds& b) {
    const auto extent = [&](int row) {
        return std::abs(a.m[0][row]) * b.extents.x + std::abs(a.m[1][row]) * b.extents.y +
               std::abs(a.m[2][row]) * b.extents.z;
    };
    return {a.MultiplyPoint3x4(b.center), {extent(0), extent(1), extent(2)}};
}

} // namespace engine
