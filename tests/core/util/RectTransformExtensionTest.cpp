/*
 * Checks how anchor flags, screen points, world positions and model sizes convert to and from a
 * canvas rectangle. Canvas coordinates start at the screen's centre, (320, 180), so the fixture's
 * rectangle of 40 x 20 at (100, 50) covers x 400 to 440 and y 220 to 240 on the screen.
 */
#include "core/util/RectTransformExtension.h"
#include "engine/canvas/CanvasFixture.h"

namespace game {
namespace {

using Anchor = RectTransformAnchor;
using engine::Vector2;
using engine::Vector3;

// A canvas that covers the screen of 640 x 360 pixels, and a world camera at z = -10 that looks along z.
class RectanglesOnScreen : public engine::CanvasFixture {
protected:
    RectanglesOnScreen() { eye.GetTransform().SetPosition({0, 0, -10}); }

    engine::Camera& eye = engine::SceneObject::Create("Eye").AddComponent<engine::Camera>();
    engine::RectTransform& rect = AddRect(root, {100, 50}, {40, 20});
};

TEST_F(RectanglesOnScreen, AnchorFlagsSetAnchors) {
    // Flags combine one choice per axis, and Center alone sets both. A stretched axis runs from 0
    // to 1, and y = 1 is the top.
    const struct {
        Anchor anchor;
        Vector2 min, max;
    } cases[] = {
        {Anchor::Center, {0.5f, 0.5f}, {0.5f, 0.5f}},
        {Anchor::Left | Anchor::Top, {0, 1}, {0, 1}},
        {Anchor::Right | Anchor::Middle, {1, 0.5f}, {1, 0.5f}},
        {Anchor::StretchWidth | Anchor::Bottom, {0, 0}, {1, 0}},
        {Anchor::StretchWidth | Anchor::StretchHeight, {0, 0}, {1, 1}},
    };
    for (const auto& c : cases) {
        RectTransformExtension::SetAnchor(rect, c.anchor);
        EXPECT_EQ(rect.GetAnchorMin(), c.min);
        EXPECT_EQ(rect.GetAnchorMax(), c.max);
    }
}

TEST_F(RectanglesOnScreen, ConvertScreenPoints) {
    EXPECT_TRUE(RectTransformExtension::RectangleContainsScreenPoint(rect, {439, 239}, &camera));
    EXPECT_FALSE(RectTransformExtension::RectangleContainsScreenPoint(rect, {441, 230}, &camera));
    Vector2 point;
    // The result is relative to the rectangle's centre: 430 - 320 - 100 = 10 and 225 - 180 - 50 =
    // -5.
    ASSERT_TRUE(RectTransformExtension::ScreenPointToLocalPoint(canvas, rect, {430, 225}, &camera, point));
    EXPECT_NEAR(point.x, 10, 0.01);
    EXPECT_NEAR(point.y, -5, 0.01);
}

TEST_F(RectanglesOnScreen, ConvertWorldPositions) {
    const Vector3 world = eye.ScreenToWorldPoint({420, 230, 7});
    const Vector3 place = RectTransformExtension::TransformToRectTransform(canvas, eye, world);
    // The depth of 7 is gone, as the place lies on the canvas plane.
    const Vector3 local = root.InverseTransformPoint(place);
    EXPECT_NEAR(local.x, 100, 0.1);
    EXPECT_NEAR(local.y, 50, 0.1);
    EXPECT_NEAR(local.z, 0, 0.01);
    const Vector3 back = RectTransformExtension::RectTransformToTransform(canvas, camera, {420, 230, 0});
    EXPECT_NEAR(Length(back - place), 0, 0.01);

    canvas.mode = engine::CanvasMode::World;
    EXPECT_EQ(RectTransformExtension::TransformToRectTransform(canvas, eye, world), world);
}

TEST_F(RectanglesOnScreen, ScaleModelsToTheRectangle) {
    // The canvas is 360 units high, and the camera sees 10: a world unit is 36 canvas units.
    const auto scale = [&](Vector3 bounds) {
        return RectTransformExtension::ScreenToWorldScale(root, camera, bounds, {144, 72});
    };
    // The 144 x 72 area is 4 x 2 world units, and the bounds count as half sizes. A model 2 wide
    // and 2 high fits at min(4 / 2, 2 / 2) = 1. In the next case the depth of 8 counts as width: 4
    // / 8 = 0.5.
    EXPECT_NEAR(scale({1, 1, 1}), 1, 0.001);
    EXPECT_NEAR(scale({1, 1, 4}), 0.5, 0.001);
    EXPECT_NEAR(scale({1, 0.25f, 1}), 2, 0.001);
}

} // namespace
} // namespace game
