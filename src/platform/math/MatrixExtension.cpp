/*
 * Takes matrices apart and assembles them, with entries addressed as m[column][row]. GetColumn
 * reads an axis, while SetRow writes across the columns, leaving the fourth entry of the row
 * alone.
 */
#include "platform/math/MatrixExtension.h"

namespace game {
namespace {

engine::Vector3 GetColumn(const engine::Matrix4x4& m, int column) {
    return {m.m[column][0], m.m[column][1], m.m[column][2]};
}

void SetRow(engine::Matrix4x4& m, int row, engine::Vector3 v) {
    m.m[0][row] = v.x;
    m.m[1][row] = v.y;
    m.m[2][row] = v.z;
}

} // namespace

// Lengths have no sign, so a mirrored axis reports a positive scale.
engine::Vector3 Matrix4x4Extension::GetScale(const engine::Matrix4x4& m) {
    return {Length(GetColumn(m, 0)), Length(GetColumn(m, 1)), Length(GetColumn(m, 2))};
}

void Matrix4x4Extension::GetRotation(engine::Vector3 gravity, engine::Vector3 geomagnetic, engine::Matrix4x4& rotation,
                                     engine::Matrix4x4& inclination) {
    // The two vectors must not be zero or parallel, since their cross product then gives no
    // direction for east.
    const engine::Vector3 east = Normalize(Cross(geomagnetic, gravity));
    const engine::Vector3 up = Normalize(gravity);
    // Needs no Normalize, because up and east are perpendicular and have length 1.
    const engine::Vector3 north = Cross(up, east);
    rotation = {};
    SetRow(rotation, 0, east);
    SetRow(rotation, 1, north);
    SetRow(rotation, 2, up);

    const float strength = Length(geomagnetic);
    // Cosine and sine of the field's angle to the horizontal plane. The field has no east part, so
    // these two describe it fully; without a field, the angle is 0.
    const float c = strength > 0 ? Dot(geomagnetic, north) / strength : 1;
    const float s = strength > 0 ? Dot(geomagnetic, up) / strength : 0;
    inclination = {};
    SetRow(inclination, 1, {0, c, s});
    SetRow(inclination, 2, {0, -s, c});
}

void Matrix4x4Extension::ConvertFromArray(engine::Matrix4x4& m, std::span<const float, 16> rows) {
    // `rows` is in reading order: rows[4] starts the second row and goes to m[0][1].
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 4; ++column)
            m.m[column][row] = rows[row * 4 + column];
}

engine::Quaternion QuaternionExtension::CreateFromMatrix(const engine::Matrix4x4& m) {
    // Only the third and second columns count, as forward and up, so mirroring the first doesn't
    // change the result.
    return engine::Quaternion::LookRotation(GetColumn(m, 2), GetColumn(m, 1));
}

} // namespace game
