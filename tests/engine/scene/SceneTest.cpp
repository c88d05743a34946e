/*
 * Checks the order of a component's callbacks, and what becomes of references, templates, scenes
 * and transforms when objects are created, copied, moved or destroyed. The Reporter component
 * appends its callbacks to the shared text calls, such as "a.wake ". Frame() runs one frame by
 * hand and returns all that was logged since the text was last taken. Callbacks of immediate calls
 * such as SetActive() therefore stand before those of the frame.
 */
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

#include <string>

#include <gtest/gtest.h>

namespace engine {
namespace {

std::string calls;

class Reporter : public Component {
public:
    explicit Reporter(std::string name) : _name(std::move(name)) {}
    void OnWake() override { Report("wake"); }
    void OnEnable() override { Report("enable"); }
    void OnDisable() override { Report("disable"); }
    void OnStart() override { Report("start"); }
    void OnUpdate() override { Report("update"); }
    void OnLateUpdate() override { Report("late"); }
    void OnPause(bool paused) override { Report(paused ? "pause" : "resume"); }
    void OnQuit() override { Report("quit"); }
    void OnDestroy() override { Report("destroy"); }
    // Replaces a target inside the cloned tree by its own copy, as the template test expects.
    void OnCloned(const CloneMap& map) override { target = map(target); }

    Ref<SceneObject> target;

private:
    void Report(const char* what) { calls += _name + "." + what + " "; }
    std::string _name;
};

class Scene : public testing::Test {
protected:
    Scene() {
        SceneTree::Initialize();
        calls.clear();
    }
    ~Scene() override {
        if (_running)
            SceneTree::Terminate();
    }
    static std::string Frame() {
        SceneTree::Update();
        SceneTree::LateUpdate();
        // Destroy() only marks an object, so it still gets update and late in its last frame
        // before this removes it.
        SceneTree::DestroyMarked();
        return std::exchange(calls, "");
    }
    // Terminates early so that a test can check the callbacks of the shutdown. The flag keeps the
    // destructor from doing it again.
    void End() {
        SceneTree::Terminate();
        _running = false;
    }

private:
    bool _running = true;
};

TEST_F(Scene, CallsComponentEventsInOrder) {
    SceneObject& object = SceneObject::Create("a");
    Reporter& a = object.AddComponent<Reporter>("a");
    EXPECT_EQ(std::exchange(calls, ""), "a.wake a.enable ");
    EXPECT_EQ(Frame(), "a.start a.update a.late ");
    EXPECT_EQ(Frame(), "a.update a.late ");
    a.SetEnabled(false);
    EXPECT_EQ(Frame(), "a.disable ");
    // Each switch is reported at once, before the frame. Start isn't repeated, as it came in the
    // first frame.
    a.SetEnabled(true);
    object.SetActive(false);
    object.SetActive(true);
    EXPECT_EQ(Frame(), "a.enable a.disable a.enable a.update a.late ");
    SceneTree::Pause(true);
    SceneTree::Quit();
    EXPECT_EQ(std::exchange(calls, ""), "a.pause a.quit ");
    object.Destroy();
    EXPECT_EQ(Frame(), "a.update a.late a.disable a.destroy ");
}

TEST_F(Scene, DisabledComponentStartsOnlyWhenEnabled) {
    SceneObject& parent = SceneObject::Create("parent");
    parent.SetActive(false);
    Reporter& b = SceneObject::Create("b", &parent.GetTransform()).AddComponent<Reporter>("b");
    EXPECT_EQ(Frame(), "");
    // Under an inactive parent not even wake is called. As the component is disabled before the
    // parent becomes active, it then gets only wake, while enable and start wait for
    // SetEnabled(true).
    b.SetEnabled(false);
    parent.SetActive(true);
    EXPECT_EQ(Frame(), "b.wake ");
    b.SetEnabled(true);
    EXPECT_EQ(Frame(), "b.enable b.start b.update b.late ");
    End();
    EXPECT_EQ(calls, "b.disable b.destroy ");
}

TEST_F(Scene, ReferencesBecomeEmptyWhenTheirObjectIsDestroyed) {
    SceneObject& object = SceneObject::Create("a");
    const Ref<SceneObject> child = SceneObject::Create("b", &object.GetTransform());
    const Ref<Reporter> component = child->AddComponent<Reporter>("c");
    EXPECT_TRUE(component);
    object.DestroyImmediate();
    EXPECT_FALSE(child);
    EXPECT_FALSE(component);
    // A new object may take over the place of the old one, and the old reference must not begin to
    // refer to it.
    SceneObject::Create("reuses the place");
    EXPECT_FALSE(child);
}

TEST_F(Scene, TemplateIsInactiveAndCopiesReferToThemselves) {
    Template prepared("root");
    SceneObject& inside = SceneObject::Create("inside", &prepared.GetRoot().GetTransform());
    inside.GetTransform().SetLocalPosition({1, 2, 3});
    prepared.GetRoot().AddComponent<Reporter>("r").target = inside;
    EXPECT_EQ(Frame(), "");
    SceneObject& copy = SceneObject::Instantiate(prepared);
    EXPECT_EQ(Frame(), "r.wake r.enable r.start r.update r.late ");
    // The copy must refer to its own child, not to the one in the template.
    const Ref<SceneObject> target = copy.GetComponent<Reporter>()->target;
    ASSERT_TRUE(target);
    EXPECT_EQ(target->GetTransform().GetParent(), &copy.GetTransform());
    EXPECT_EQ(target->GetTransform().GetPosition(), (Vector3{1, 2, 3}));
}

TEST_F(Scene, NewSceneReplacesAllObjectsNotKept) {
    SceneObject::Create("old");
    SceneObject::Create("kept").KeepAcrossScenes();
    SceneTree::AddScene("map", std::make_shared<Template>("map"));
    // Load() returns an object even for an unknown name, and the failure shows there. The known
    // scene isn't done before a frame has run.
    const auto missing = SceneTree::Load("nowhere", false);
    const auto loading = SceneTree::Load("map", false);
    EXPECT_FALSE(loading->IsDone());
    Frame();
    EXPECT_TRUE(missing->HasFailed());
    EXPECT_TRUE(loading->IsDone() && !loading->HasFailed());
    EXPECT_FALSE(SceneObject::Find("old"));
    EXPECT_TRUE(SceneObject::Find("kept") && SceneObject::Find("map"));
}

TEST_F(Scene, ObjectKeepsItsWorldPositionUnderANewParent) {
    SceneObject& a = SceneObject::Create("a");
    SceneObject& b = SceneObject::Create("b");
    a.GetTransform().SetLocal({1, 0, 0}, Quaternion::Euler({0, 90, 0}), {2, 2, 2});
    b.GetTransform().SetLocalPosition({5, 5, 5});
    // The local values are recalculated to keep the world position: under a scale of 2 the local
    // scale becomes 0.5. Afterwards the child follows its parent, so moving a from x = 1 to 2
    // takes b from 5 to 6.
    b.GetTransform().SetParent(&a.GetTransform());
    const Vector3 position = b.GetTransform().GetPosition();
    EXPECT_NEAR(position.x, 5, 1e-4f);
    EXPECT_NEAR(position.z, 5, 1e-4f);
    EXPECT_NEAR(b.GetTransform().GetLocalScale().x, 0.5f, 1e-4f);
    a.GetTransform().SetLocalPosition({2, 0, 0});
    EXPECT_NEAR(b.GetTransform().GetPosition().x, 6, 1e-4f);
    EXPECT_EQ(a.GetTransform().Find("b"), &b.GetTransform());
    // An object can't become the child of its own child.
    a.GetTransform().SetParent(&b.GetTransform());
    EXPECT_EQ(a.GetTransform().GetParent(), nullptr);
}

} // namespace
} // namespace engine
