/*
 * Adds stateless conversions to the engine's matrix and quaternion types. Matrices are built from
 * a rotation, an array or sensor values and written to a reference parameter, while position,
 * scale and rotation are read back as return values.
 */
#pragma once

#include "engine/math/Matrix.h"

#include <span>

namespace game {

class Matrix4x4Extension {
public:
    static void Multiply(const engine::Matrix4x4& lhs, const engine::Matrix4x4& rhs, engine::Matrix4x4& result) {
        result = lhs * rhs;
    }
    static void CreateFromQuaternion(engine::Quaternion q, engine::Matrix4x4& result) {
        result = engine::Matrix4x4::TRS({}, q, engine::Vector3::One());
    }
    // The translation is in the fourth column, so this needs no calculation.
    static engine::Vector3 GetPosition(const engine::Matrix4x4& m) { return {m.m[3][0], m.m[3][1], m.m[3][2]}; }
    static engine::Vector3 GetScale(const engine::Matrix4x4& m);
    // Calculates the orientation of the device from its gravity and magnetic field sensors.
    static void GetRotation(engine::Vector3 gravity, engine::Vector3 geomagnetic, engine::Matrix4x4& rotation,
                            engine::Matrix4x4& inclination);
    static void ConvertFromArray(engine::Matrix4x4& m, std::span<const float, 16> rows);
};

class QuaternionExtension {
public:
    // This is the inverse rotation only if q has length 1.
    static constexpr engine::Quaternion Conjugate(engine::Quaternion q) { return {-q.x, -q.y, -q.z, q.w}; }
    static engine::Quaternion CreateFromMatrix(const engine::Matrix4x4& m);
};

} // namespace game
