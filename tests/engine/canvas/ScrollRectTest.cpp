/*
 * Simulates a finger and a mouse wheel on a scroll area and checks how far its content moves. The
 * event system finds the area by its collider through the camera, and input takes effect in
 * `driver.Frames`. `GetOffset` is 0 at the top and 300 at the bottom, as 400 units of content move
 * behind a viewport of 100.
 */
#include "engine/canvas/CanvasFixture.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/pointer/EventSystem.h"
#include "engine/pointer/TouchCamera.h"

namespace engine {
namespace {

// A viewport of 100 x 100 on content of 100 x 400, scrolled to the top.
class Scrolling : public CanvasFixture {
protected:
    Scrolling() {
        SceneObject::Create("Events").AddComponent<EventSystem>().dragThreshold = 10;
        camera.GetObject().AddComponent<TouchCamera>();
        // With anchor and pivot at the top, an offset of 0 puts the content's upper edge on the
        // viewport's, and scrolling down makes the offset positive.
        content.SetAnchors({0.5f, 1}, {0.5f, 1});
        content.SetPivot({0.5f, 1});
        content.SetAnchoredPosition({});
        view.GetObject().AddComponent<BoxCollider2D>().size = {100, 100};
        scroll.content = content;
        scroll.horizontal = false;
        driver.Frames(1);
    }
    // Drags from the centre of the viewport, one step per frame.
    void Drag(float distance, int frames) {
        driver.Frames(1);
        driver.Press(middle);
        driver.Frames(1);
        // The finger stays down after the last step. Callers release it at the same point, so the
        // release adds no movement.
        for (int i = 1; i <= frames; ++i) {
            driver.Move(middle + Vector2{0, distance * static_cast<float>(i) / static_cast<float>(frames)});
            driver.Frames(1);
        }
    }
    float GetOffset() const { return content.GetAnchoredPosition().y; }

    const Vector2 middle{320, 180};
    RectTransform& view = AddRect(root, {}, {100, 100});
    RectTransform& content = AddRect(view, {}, {100, 400});
    ScrollRect& scroll = view.GetObject().AddComponent<ScrollRect>();
};

TEST_F(Scrolling, FollowsTheFingerAndContinuesByInertia) {
    Drag(60, 6);
    EXPECT_NEAR(GetOffset(), 50, 10); // the finger's movement minus the drag threshold
    driver.Release(middle + Vector2{0, 60});
    const float released = GetOffset();
    driver.Frames(30);
    const float later = GetOffset();
    EXPECT_GT(later, released + 20);
    driver.Frames(300);
    const float rest = GetOffset();
    EXPECT_GT(rest, later);
    driver.Frames(1);
    // The content has to come to a complete stop, not just slow down.
    EXPECT_EQ(GetOffset(), rest);

    scroll.inertia = false;
    Drag(-60, 6);
    driver.Release(middle + Vector2{0, -60});
    const float stopped = GetOffset();
    driver.Frames(10);
    EXPECT_EQ(GetOffset(), stopped);
}

TEST_F(Scrolling, BouncesOrStopsAtTheEndByMovementType) {
    Drag(-80, 8);
    // The finger moves by 80, of which the threshold takes 10. Without resistance, the offset
    // would be about -70.
    EXPECT_LT(GetOffset(), -10); // beyond the end, but by less than the finger has moved
    EXPECT_GT(GetOffset(), -60);
    driver.Release(middle + Vector2{0, -80});
    driver.Frames(120);
    EXPECT_NEAR(GetOffset(), 0, 0.01);

    scroll.movement = ScrollMovement::Clamped;
    Drag(-80, 8);
    EXPECT_EQ(GetOffset(), 0);
    driver.Release(middle + Vector2{0, -80});

    scroll.movement = ScrollMovement::Unrestricted;
    // With inertia, the content would move on after the release, and the offset would tell less
    // about the missing limit.
    scroll.inertia = false;
    Drag(-80, 8);
    driver.Release(middle + Vector2{0, -80});
    driver.Frames(60);
    EXPECT_LT(GetOffset(), -60);
}

TEST_F(Scrolling, CanBeSetByNormalizedPosition) {
    std::vector<float> told;
    scroll.AddChangeListener([&](Vector2 position) { told.push_back(position.y); });
    EXPECT_EQ(scroll.GetNormalizedPosition().y, 1);
    scroll.SetNormalizedPosition({0, 0});
    EXPECT_NEAR(GetOffset(), 300, 0.01);
    driver.Frames(2);
    // The listener is told once for the change, though two frames have passed.
    ASSERT_EQ(told.size(), 1u);
    EXPECT_NEAR(told[0], 0, 0.001);
    content.SetSizeDelta({100, 50}); // the content fits, so it can't scroll
    driver.Frames(120);
    EXPECT_NEAR(GetOffset(), 0, 0.01);
}

TEST_F(Scrolling, FollowsTheMouseWheel) {
    scroll.scrollSensitivity = 25;
    driver.MoveMouse(middle);
    driver.Scroll({0, -2});
    driver.Frames(1);
    // At this sensitivity, a wheel step moves the content by 100 units.
    EXPECT_NEAR(GetOffset(), 200, 0.01);
    driver.Scroll({0, 3});
    driver.Frames(1);
    // Three steps up from 200 would lead to -100, so the movement has to end at the top.
    EXPECT_NEAR(GetOffset(), 0, 0.01);
}

} // namespace
} // namespace engine
