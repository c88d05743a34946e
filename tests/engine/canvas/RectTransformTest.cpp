/*
 * Checks how a rectangle's place follows from its anchors, pivot, offset and size, and how screen
 * points are converted to its space. Layout results are read right after the setters, without a
 * frame in between; a frame is run where the canvas has to follow its camera.
 */
#include "engine/canvas/CanvasFixture.h"

namespace engine {
namespace {

class RectTransforms : public CanvasFixture {};

TEST_F(RectTransforms, AnchorsFollowTheParent) {
    RectTransform& parent = AddRect(root, {}, {200, 100});
    RectTransform& child = AddRect(parent, {}, {});
    // In the second case, the parent's upper left corner is at (-100, 50), so the offset puts the
    // pivot at (-95, 45), and a height of 20 below it gives y = 25. In the third, the anchors are
    // at opposite corners, so the size is added to the parent's: 200 - 20 = 180.
    const struct {
        Vector2 anchorMin, anchorMax, pivot, position, size;
        Rect expected, expectedAfter; // relative to the parent, before and after the parent is resized to 300 x 200
    } cases[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {10, 20}, {40, 20}, {-10, 10, 40, 20}, {-10, 10, 40, 20}},
        {{0, 1}, {0, 1}, {0, 1}, {5, -5}, {40, 20}, {-95, 25, 40, 20}, {-145, 75, 40, 20}},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {-20, -10}, {-90, -45, 180, 90}, {-140, -95, 280, 190}},
        {{0, 0}, {1, 0}, {1, 0}, {-10, 0}, {0, 30}, {-110, -50, 200, 30}, {-160, -100, 300, 30}},
    };
    for (const auto& c : cases) {
        parent.SetSizeDelta({200, 100});
        child.SetAnchors(c.anchorMin, c.anchorMax);
        child.SetPivot(c.pivot);
        child.SetAnchoredPosition(c.position);
        child.SetSizeDelta(c.size);
        // `GetRect` is relative to the pivot; adding the local position gives the rectangle in the
        // parent's space.
        const auto place = [&] {
            const Rect rect = child.GetRect();
            const Vector3 origin = child.GetLocalPosition();
            return Rect{rect.x + origin.x, rect.y + origin.y, rect.width, rect.height};
        };
        EXPECT_EQ(place(), c.expected);
        parent.SetSizeDelta({300, 200});
        EXPECT_EQ(place(), c.expectedAfter);
    }
}

TEST_F(RectTransforms, AnchoredPositionFollowsTransformChanges) {
    RectTransform& left = AddRect(root, {-100, 0}, {100, 100});
    RectTransform& right = AddRect(root, {100, 0}, {100, 100});
    RectTransform& child = AddRect(left, {}, {10, 10});
    child.SetAnchors({0, 0}, {0, 0});
    child.SetAnchoredPosition({10, 10});

    child.SetParent(&right, false); // keeps the offset from the parent's corner
    EXPECT_EQ(child.GetAnchoredPosition(), (Vector2{10, 10}));
    child.SetParent(&left, true); // keeps its position on the screen
    // The parents are 200 units apart, so the same place is 200 + 10 from the left one's corner.
    EXPECT_NEAR(child.GetAnchoredPosition().x, 210, 0.001);
    child.SetLocalPosition({0, 0, 5});
    // The parent's centre is 50 units to the right of and above the corner that serves as anchor.
    EXPECT_EQ(child.GetAnchoredPosition3D(), (Vector3{50, 50, 5}));
}

TEST_F(RectTransforms, ConvertScreenPoints) {
    RectTransform& rect = AddRect(root, {100, 50}, {40, 20});
    rect.SetLocalEulerAngles({0, 0, 90});
    Vector2 local;
    ASSERT_TRUE(rect.ScreenToLocalPoint({320 + 100, 180 + 60}, &camera, local));
    // The point is 10 units above the centre. Turned back by 90 degrees, that is 10 along the
    // rectangle's own x axis.
    EXPECT_NEAR(local.x, 10, 0.01);
    EXPECT_NEAR(local.y, 0, 0.01);
    EXPECT_TRUE(rect.ContainsScreenPoint({320 + 100, 180 + 50 + 19}, &camera));
    EXPECT_FALSE(rect.ContainsScreenPoint({320 + 100 + 19, 180 + 50}, &camera)); // the rectangle is rotated 90 degrees
}

TEST_F(RectTransforms, OfACanvasFillTheScreenAtItsScale) {
    EXPECT_EQ(root.GetRect(), (Rect{-320, -180, 640, 360}));
    canvas.SetScaleFactor(0.5f);
    // At half the scale, 640 pixels hold 640 / 0.5 = 1280 units.
    EXPECT_EQ(root.GetRect(), (Rect{-640, -360, 1280, 720}));
    camera.orthographicSize = 2;
    driver.Frames(1);
    Vector3 corners[4];
    root.GetWorldCorners(corners);
    // The orthographic size is half the visible height, so the upper corners are at y = 2.
    EXPECT_NEAR(corners[2].y, 2, 0.001);
    EXPECT_NEAR(corners[2].z, canvas.planeDistance, 0.001);
}

} // namespace
} // namespace engine
