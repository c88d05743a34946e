/*
 * Checks which objects receive pointer events and in which order, by comparing a text log with the
 * expected one. Small handler components append entries such as "A.down " to the shared
 * pointerLog, while the driver simulates touches and the mouse. The fixture adds the event system
 * and a raycasting camera, and builds areas with colliders for them to hit. After some input a
 * test calls Take(), which runs a frame, then returns and empties the log, so each expectation
 * covers just the input since the previous one.
 */
#include "engine/canvas/CanvasFixture.h"
#include "engine/pointer/EventSystem.h"
#include "engine/pointer/TouchCamera.h"

#include <functional>
#include <string>
#include <utility>

namespace engine {
namespace {

std::string pointerLog;

class Button : public Component, public PointerDownHandler, public PointerUpHandler, public PointerClickHandler {
public:
    void OnPointerDown(PointerEvent& event) override { Log("down", event); }
    void OnPointerUp(PointerEvent& event) override { Log("up", event); }
    void OnPointerClick(PointerEvent& event) override { Log("click" + std::to_string(event.clickCount), event); }

    std::function<void()> action;

protected:
    void Log(const std::string& what, PointerEvent& event) {
        // The suffix keeps simultaneous touches apart: touch 2 on B gives B.down#2, while an id of
        // 0 or less adds nothing.
        pointerLog += GetObject().name + "." + what + (event.id > 0 ? "#" + std::to_string(event.id) : "") + " ";
        // Called after the entry is written, since the action may destroy this object and the
        // entry needs its name.
        if (action)
            action();
    }
};

class Hovered final : public Component, public PointerEnterHandler, public PointerExitHandler {
public:
    void OnPointerEnter(PointerEvent&) override { pointerLog += GetObject().name + ".enter "; }
    void OnPointerExit(PointerEvent&) override { pointerLog += GetObject().name + ".exit "; }
};

class Draggable final : public Component, public BeginDragHandler, public DragHandler, public EndDragHandler {
public:
    void OnBeginDrag(PointerEvent&) override { pointerLog += GetObject().name + ".begin "; }
    void OnDrag(PointerEvent& event) override {
        // Measured from the press, not from the previous frame: after a press at 0, moving to 12
        // and back to 0 logs drag12 and then drag0.
        const Vector2 way = event.position - event.pressPosition;
        pointerLog += GetObject().name + ".drag" + std::to_string(static_cast<int>(way.x)) + " ";
    }
    void OnEndDrag(PointerEvent&) override { pointerLog += GetObject().name + ".end "; }
};

class PointerInput : public CanvasFixture {
protected:
    PointerInput() {
        SceneObject::Create("Events").AddComponent<EventSystem>().dragThreshold = 10;
        camera.GetObject().AddComponent<TouchCamera>();
        driver.Frames(1);
        // The log is global and outlives each fixture, so entries from before the test are
        // dropped.
        pointerLog.clear();
    }
    // A rectangle that receives pointer events.
    SceneObject& AddArea(RectTransform& parent, std::string_view name, Vector2 position, Vector2 size) {
        SceneObject& object = AddRect(parent, position, size, name).GetObject();
        object.AddComponent<BoxCollider2D>().size = size;
        return object;
    }
    // Takes an offset from the point (320, 180): At(-50) is (270, 180), which hits an area placed
    // at x = -50.
    static Vector2 At(float x, float y = 0) { return {320 + x, 180 + y}; }
    std::string Take() {
        driver.Frames(1);
        return std::exchange(pointerLog, "");
    }
};

TEST_F(PointerInput, ClickNeedsPressAndReleaseOnTheSameObject) {
    AddArea(root, "A", {-50, 0}, {50, 50}).AddComponent<Button>();
    AddArea(root, "B", {50, 0}, {50, 50}).AddComponent<Button>();
    driver.Tap(At(-50));
    EXPECT_EQ(Take(), "A.down A.up A.click1 ");
    driver.Tap(At(-50));
    EXPECT_EQ(Take(), "A.down A.up A.click1 "); // each touch starts a new click count, unlike the mouse clicks below
    driver.Click(At(50));
    driver.Click(At(50));
    EXPECT_EQ(Take(), "B.down B.up B.click1 B.down B.up B.click2 ");

    // The press on A ends over B. A still gets its up event, but neither object gets a click.
    driver.Press(At(-50));
    driver.Frames(1);
    driver.Move(At(50));
    driver.Release(At(50));
    EXPECT_EQ(Take(), "A.down A.up ");

    driver.Press(At(-50), 1);
    driver.Press(At(50), 2);
    driver.Frames(3);
    // The log expects the releases in the order of the ids, although touch 2 is released first.
    driver.Release(At(50), 2);
    driver.Release(At(-50), 1);
    EXPECT_EQ(Take(), "A.down#1 B.down#2 A.up#1 A.click1#1 B.up#2 B.click1#2 ");
}

TEST_F(PointerInput, EventsReachTheTopmostObjectAndItsParents) {
    SceneObject& window = AddArea(root, "Window", {}, {200, 200});
    window.AddComponent<Button>();
    SceneObject& far = AddArea(root, "Far", {}, {50, 50});
    far.AddComponent<Button>();
    // A lower z is nearer to the camera. Far at -1 covers the window at 0, and the label at -2
    // covers both.
    far.GetTransform().SetLocalPosition({0, 0, -1});
    SceneObject& near =
        AddArea(window.GetComponent<Button>() ? static_cast<RectTransform&>(window.GetTransform()) : root, "Label", {},
                {50, 50}); // the label handles no events itself
    near.GetTransform().SetLocalPosition({0, 0, -2});
    driver.Tap(At(0));
    EXPECT_EQ(Take(), "Window.down Window.up Window.click1 ");

    near.GetComponent<BoxCollider2D>()->SetEnabled(false);
    driver.Tap(At(0));
    EXPECT_EQ(Take(), "Far.down Far.up Far.click1 ");
    far.SetLayer(0);
    camera.GetObject().GetComponent<TouchCamera>()->eventMask = 1u << layer;
    driver.Tap(At(0));
    EXPECT_EQ(Take(), "Window.down Window.up Window.click1 ");
}

TEST_F(PointerInput, DragStartsBeyondAThreshold) {
    SceneObject& list = AddArea(root, "List", {}, {300, 300});
    list.AddComponent<Draggable>();
    // The item is a child of the list and has no drag handlers, so a drag that begins on it goes
    // to the list.
    SceneObject& item = AddArea(static_cast<RectTransform&>(list.GetTransform()), "Item", {}, {50, 50});
    item.GetTransform().SetLocalPosition({0, 0, -1});
    item.AddComponent<Button>();
    driver.Press(At(0));
    driver.Frames(1);
    driver.Move(At(9));
    EXPECT_EQ(Take(), "Item.down ");
    driver.Move(At(12));
    EXPECT_EQ(Take(), "List.begin Item.up List.drag12 "); // the list takes over the drag
    driver.Frames(1);                                     // the finger doesn't move
    // A drag that has begun goes on below the threshold, until the release.
    driver.Move(At(0));
    driver.Release(At(0));
    EXPECT_EQ(Take(), "List.drag0 List.end ");
}

TEST_F(PointerInput, CoveredObjectsAreReleased) {
    SceneObject& list = AddArea(root, "List", {}, {300, 300});
    list.AddComponent<Draggable>();
    list.AddComponent<Hovered>();
    AddArea(root, "Item", {}, {50, 50}).AddComponent<Button>().GetTransform().SetLocalPosition({0, 0, -1});
    bool isCovered = false;
    // The filter is static and captures a local variable by reference, so it must be reset before
    // the test ends.
    EventSystem::pressFilter = [&](const PointerEvent&) { return !isCovered; };
    driver.Press(At(0), 1);
    driver.Press(At(100), 2);
    driver.Frames(3);
    driver.Move(At(120), 2);
    EXPECT_EQ(Take(), "Item.down#1 List.enter List.begin List.drag20 ");
    // Covering ends the item's press without a click, and also ends the drag and hover of touch 2,
    // although that finger stays down.
    isCovered = true;
    driver.Release(At(0), 1); // the button is covered in the same frame
    EXPECT_EQ(Take(), "Item.up#1 List.exit List.end ");
    isCovered = false;
    // Uncovered again, touch 2 enters the list once more, but its drag isn't resumed.
    driver.Move(At(90), 2);
    driver.Release(At(90), 2);
    EXPECT_EQ(Take(), "List.enter List.exit ");
    EventSystem::pressFilter = nullptr;
}

TEST_F(PointerInput, ReportEnterAndExit) {
    SceneObject& outer = AddArea(root, "Outer", {}, {100, 100});
    outer.AddComponent<Hovered>();
    SceneObject& inner = AddArea(static_cast<RectTransform&>(outer.GetTransform()), "Inner", {}, {20, 20});
    inner.GetTransform().SetLocalPosition({0, 0, -1});
    inner.AddComponent<Hovered>();
    driver.MoveMouse(At(30));
    EXPECT_EQ(Take(), "Outer.enter ");
    // Inner covers -10 to 10 and is a child of Outer, so the pointer enters it without leaving
    // Outer.
    driver.MoveMouse(At(0));
    EXPECT_EQ(Take(), "Inner.enter ");
    driver.MoveMouse(At(30));
    EXPECT_EQ(Take(), "Inner.exit ");
    driver.MoveMouse(At(200));
    EXPECT_EQ(Take(), "Outer.exit ");
}

TEST_F(PointerInput, EventHandlersMayDestroyObjects) {
    Button& button = AddArea(root, "A", {}, {50, 50}).AddComponent<Button>();
    AddArea(root, "B", {}, {50, 50}).AddComponent<Button>().GetTransform().SetLocalPosition({0, 0, 1});
    // A lies in front of B and is destroyed during its own down event, so no up or click follows.
    button.action = [&] { button.GetObject().DestroyImmediate(); };
    driver.Tap(At(0));
    EXPECT_EQ(Take(), "A.down "); // B isn't pressed instead

    std::shared_ptr<PointerEvent> kept;
    class Keeper final : public Component, public PointerUpHandler, public PointerDownHandler {
    public:
        explicit Keeper(std::shared_ptr<PointerEvent>& place) : _place(place) {}
        void OnPointerDown(PointerEvent&) override {}
        // Shares ownership of the event, so that it can be read after the touch has ended.
        // shared_from_this() needs an event that a shared_ptr already owns.
        void OnPointerUp(PointerEvent& event) override { _place = event.shared_from_this(); }

    private:
        std::shared_ptr<PointerEvent>& _place;
    };
    AddArea(root, "C", {100, 0}, {50, 50}).AddComponent<Keeper>(kept);
    driver.Tap(At(100));
    driver.Frames(5);
    ASSERT_TRUE(kept);
    EXPECT_EQ(kept->pressPosition, At(100));
}

} // namespace
} // namespace engine
