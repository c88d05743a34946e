/*
 * Checks rotations and matrices by applying them to vectors with a known result, or by undoing
 * them and comparing with the start. Results are compared within a tolerance, since rounding
 * rarely leaves them exact.
 */
#include "engine/math/Matrix.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

void ExpectNear(Vector3 a, Vector3 b, float tolerance = 1e-4f) {
    EXPECT_NEAR(a.x, b.x, tolerance);
    EXPECT_NEAR(a.y, b.y, tolerance);
    EXPECT_NEAR(a.z, b.z, tolerance);
}

TEST(Quaternion, EulerAnglesTurnAboutZThenXThenY) {
    // In numbers, {1, 0, 0} becomes {0, 1, 0}, then {0, 0.87, 0.5} and at last {0.5, 0.87, 0}.
    const Quaternion q = Quaternion::Euler({30, 90, 90});
    // The rotation about z turns the right vector up, the one about x tilts it forward, and the one about y to the
    // right.
    ExpectNear(q * Vector3::Right(), {0.5f, std::sqrt(3.f) / 2, 0});
    for (const Vector3 angles : {Vector3{10, 20, 30}, {350, 200, 5}, {80, 300, 359}, {0, 0, 0}})
        ExpectNear(Quaternion::Euler(angles).EulerAngles(), angles, 0.01f);
    // With x at 90 or 270, y and z turn about the same line, so many pairs give one rotation. The
    // expected answer puts the whole turn into y.
    ExpectNear(Quaternion::Euler({90, 40, 0}).EulerAngles(), {90, 40, 0}, 0.1f);
    ExpectNear(Quaternion::Euler({270, 40, 0}).EulerAngles(), {270, 40, 0}, 0.1f);
}

TEST(Quaternion, LookRotationTurnsForwardAndKeepsUp) {
    for (const Vector3 forward : {Vector3{1, 0, 0}, {0, 0, -1}, {1, 2, 3}, {-3, 1, -2}}) {
        const Quaternion q = Quaternion::LookRotation(forward);
        ExpectNear(q * Vector3::Forward(), Normalize(forward));
        EXPECT_NEAR((q * Vector3::Right()).y, 0, 1e-5f);
        EXPECT_GT((q * Vector3::Up()).y, 0);
    }
    // Degenerate input: forward parallel to up, opposite vectors without a unique axis, and an
    // axis of length zero, which must give the default quaternion.
    ExpectNear(Quaternion::LookRotation(Vector3::Up()) * Vector3::Forward(), Vector3::Up());
    ExpectNear(Quaternion::FromToRotation({0, 0, 1}, {0, 0, -1}) * Vector3::Forward(), Vector3::Back());
    EXPECT_EQ(Quaternion::AngleAxis(90, {}), Quaternion());
}

TEST(Matrix, InverseUndoesTranslationRotationAndScale) {
    const Matrix4x4 a = Matrix4x4::TRS({1, 2, 3}, Quaternion::Euler({10, 20, 30}), {2, 3, 4});
    ExpectNear(Inverse(a).MultiplyPoint(a.MultiplyPoint({5, 6, 7})), {5, 6, 7});
}

TEST(Matrix, ProjectionMapsDepthFromNearToFarPlane) {
    // At 90 degrees the view is as wide as twice the depth, so {2, 1} at depth 2 lands on {1,
    // 0.5}.
    const Matrix4x4 p = Matrix4x4::Perspective(90, 1, 1, 100);
    ExpectNear(p.MultiplyPoint({2, 1, 2}), {1, 0.5f, p.MultiplyPoint({0, 0, 2}).z});
    EXPECT_NEAR(p.MultiplyPoint({0, 0, 1}).z, -1, 1e-4f);
    EXPECT_NEAR(p.MultiplyPoint({0, 0, 100}).z, 1, 1e-4f);
}

} // namespace
} // namespace engine
