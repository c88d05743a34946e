/*
 * Imports small JSON texts as templates, scenes and animators and checks the object trees, links
 * and error messages that come out. The file extension in the name passed to Import picks the kind
 * of asset, and names inside the texts are looked up among the assets that a test stored in the
 * fixture beforehand, so those have to be stored first. Guard and BoxTransform supply fields of
 * many kinds: numbers, vectors, lists, assets and references. Several tests go on to instantiate
 * the template, so that cloning is checked along with loading.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/AssetFixture.h"
#include "engine/assets/FieldReader.h"
#include "engine/assets/TextAsset.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

namespace engine {
namespace {

struct GuardStop {
    float time = 0;
    Ref<SceneObject> place;
};
// Reads one entry of a guard's "stops" list. An unknown key in an entry is reported under the
// component, as in "x: Guard: has no field "tme"".
void ReadFields(GuardStop& stop, FieldReader& read) {
    read("time", stop.time);
    read("place", stop.place);
}

// The texts give a mood by its number, so the order matters: 1 is Angry.
enum class Mood { Calm, Angry };

class Guard : public Component {
public:
    float speed = 1;
    Mood mood = Mood::Calm;
    Vector3 post;
    std::string title;
    std::vector<GuardStop> stops;
    std::shared_ptr<const TextAsset> lines;
    Ref<Guard> captain;

    // The references of a fresh clone still lead into the tree it was copied from. Each one is
    // passed through the map to get its counterpart in the new tree; without this, a copy's stops
    // and captain would refer to the template's own objects. A new Ref field needs a line here
    // too.
    void OnCloned(const CloneMap& map) override {
        captain = map(captain);
        for (GuardStop& stop : stops)
            stop.place = map(stop.place);
    }

    static void Register() {
        TemplateComponents::Add<Guard>("Guard", [](Guard& guard, FieldReader& read) {
            read("speed", guard.speed);
            read("mood", guard.mood);
            read("post", guard.post);
            read("title", guard.title);
            read("stops", guard.stops);
            read("lines", guard.lines);
            read("captain", guard.captain);
        });
    }
};

class BoxTransform : public Transform {
public:
    using Transform::Transform;
    Vector2 size;

protected:
    // Creates the same derived type for the new object, so that size survives cloning. Fields
    // added to BoxTransform have to be copied here as well.
    std::unique_ptr<Transform> CloneFor(SceneObject& object) const override {
        auto clone = std::make_unique<BoxTransform>(object);
        clone->SetLocal(GetLocalPosition(), GetLocalRotation(), GetLocalScale());
        clone->size = size;
        return clone;
    }
};

class Templates : public testing::Test {
protected:
    // GoogleTest builds a new fixture for each test, so the tree starts afresh and the types are
    // registered again every time.
    Templates() {
        SceneTree::Initialize();
        Guard::Register();
        TemplateComponents::AddTransform<BoxTransform>(
            "box", [](BoxTransform& box, FieldReader& read) { read("size", box.size); });
    }
    // Members are destroyed after this body, so the assets in known are released only once the
    // tree has been terminated.
    ~Templates() override { SceneTree::Terminate(); }

    KnownAssets known;
};

TEST_F(Templates, CreateObjectTreesWithLinkedComponents) {
    known.assets["lines"] = std::make_shared<TextAsset>(std::vector<std::uint8_t>{'h', 'i'});
    // The comment inside the raw string is part of the input and checks that the parser accepts
    // comments. The captain's path is given before "children" lists Gate, so the link can't depend
    // on the target having been read already.
    const auto tree = std::dynamic_pointer_cast<Template>(known.Import("npc/watch.template", R"({
        // comments are welcome
        "layer": 8, "position": [1, 2, 3],
        "components": [{"type": "Guard", "speed": 2.5, "mood": 1, "title": "Watch", "lines": "lines",
                        "post": [4, 5, 6], "captain": "Gate/Captain",
                        "stops": [{"time": 1, "place": "Gate"}, {"time": 2, "place": ""}]}],
        "children": [{"name": "Gate", "active": false, "tag": "Door", "rotation": [0, 90, 0],
                      "children": [{"name": "Captain", "box": {"size": [7, 8]},
                                    "components": [{"type": "Guard", "enabled": false}]}]}]
    })"));
    ASSERT_TRUE(tree);
    // The name comes from the path without its folder and extension: "npc/watch.template" gives
    // "watch".
    EXPECT_EQ(tree->name, "watch");
    const SceneObject& copy = SceneObject::Instantiate(*tree);
    EXPECT_EQ(copy.GetLayer(), 8);
    EXPECT_EQ(copy.GetTransform().GetLocalPosition(), (Vector3{1, 2, 3}));
    const Transform* gate = copy.GetTransform().Find("Gate");
    ASSERT_TRUE(gate);
    EXPECT_FALSE(gate->GetObject().IsActiveSelf());
    EXPECT_EQ(gate->GetObject().tag, "Door");
    // The angle is worked out from a rotation, so it is compared with a tolerance.
    EXPECT_NEAR(gate->GetLocalEulerAngles().y, 90, 1e-3f);

    const Guard& guard = *copy.GetComponent<Guard>();
    EXPECT_EQ(guard.speed, 2.5f);
    EXPECT_EQ(guard.mood, Mood::Angry);
    EXPECT_EQ(guard.post, (Vector3{4, 5, 6}));
    EXPECT_EQ(guard.title, "Watch");
    EXPECT_EQ(guard.lines->GetText(), "hi");
    ASSERT_EQ(guard.stops.size(), 2u);
    // Comparing addresses shows that the references were mapped to the copy; the template's own
    // Gate would be a different object.
    EXPECT_EQ(guard.stops[0].place.Get(), &gate->GetObject());
    EXPECT_EQ(guard.stops[1].place.Get(), &copy);
    ASSERT_TRUE(guard.captain);
    EXPECT_FALSE(guard.captain->IsEnabled());
    // The "box" key chose the transform type, and the cast succeeds only if CloneFor kept that
    // type in the copy.
    const auto* box = dynamic_cast<const BoxTransform*>(&guard.captain->GetTransform());
    ASSERT_TRUE(box);
    EXPECT_EQ(box->size, (Vector2{7, 8}));
}

TEST_F(Templates, CanExtendOtherTemplates) {
    known.assets["lamp"] = known.Import("lamp.template", R"({"tag": "Light", "children": [{"name": "Flame"}]})");
    const auto street = std::dynamic_pointer_cast<Template>(known.Import("street.template", R"({"children": [
        {"template": "lamp"}, {"name": "Dark", "template": "lamp", "tag": "Off", "children": [{"name": "Note"}]}]})"));
    ASSERT_TRUE(street);
    const Transform& root = street->GetRoot().GetTransform();
    // The first child has no name of its own and takes that of its template, "lamp". Dark keeps
    // the template's Flame and gains Note, so children are added and not replaced.
    EXPECT_TRUE(root.Find("lamp/Flame") && root.Find("Dark/Flame") && root.Find("Dark/Note"));
    // A tag is inherited from the template unless the child sets one.
    EXPECT_EQ(root.Find("lamp")->GetObject().tag, "Light");
    EXPECT_EQ(root.Find("Dark")->GetObject().tag, "Off");
}

TEST_F(Templates, ReportErrorsInTheirFiles) {
    // A message starts with the name of the object concerned, then the component if there is one.
    // The root is called x after "x.template". The last two texts fail before there is an object
    // to name. In the last one, the second line holds 9 characters, so column 10 is just past its
    // end.
    const struct {
        const char *text, *message;
    } cases[] = {
        {R"({"children": [{"name": "Gate", "components": [{"type": "Gard"}]}]})",
         "Gate: there is no component \"Gard\""},
        {R"({"components": [{"type": "Guard", "sped": 1}]})", "x: Guard: has no field \"sped\""},
        {R"({"components": [{"type": "Guard", "speed": "fast"}]})", "x: Guard: \"speed\" must be a number"},
        {R"({"components": [{"type": "Guard", "post": [1, 2]}]})", "x: Guard: \"post\" must be a list of 3 numbers"},
        {R"({"components": [{"type": "Guard", "lines": "none"}]})", "x: Guard: there is no asset \"none\""},
        {R"({"components": [{"type": "Guard", "captain": "a/b"}]})", "x: Guard: there is no object \"a/b\""},
        {R"({"components": [{"type": "Guard", "stops": [{"tme": 1}]}]})", "x: Guard: has no field \"tme\""},
        {R"({"colour": 1})", "x: has no field \"colour\""},
        {R"({"layer": 32})", "x: \"layer\" goes from 0 to 31"},
        {R"({"template": "none"})", "x: there is no template \"none\""},
        {R"({"children": {}})", "x: \"children\" must be a list"},
        {R"([])", "must be a JSON object"},
        {"{\n\"layer\": ", "is not valid JSON, in line 2, column 10"},
    };
    for (const auto& c : cases) {
        std::string error;
        EXPECT_FALSE(known.Import("x.template", c.text, &error));
        EXPECT_EQ(error, c.message);
    }
}

// A template is loaded completely or rejected. A scene skips its broken objects and logs an error.
TEST_F(Templates, SceneSkipsItsBrokenObjects) {
    const char* const text = R"({"children": [{"name": "Tree", "template": "none"},
        {"name": "Gate", "layer": 32, "tag": "Door", "position": [1, 2], "scale": [2, 2, 2], "colour": 1, "box": 3,
         "components": [{"type": "Gard"}, {"type": "Guard", "lines": "none", "sped": 1, "speed": 3,
                                          "stops": [{"time": 1, "place": "nowhere"}]}]},
        {"name": "Lamp", "components": 5, "children": 5}, 7]})";
    std::string error;
    // As a template, the same text fails at its first error, and only that one is reported.
    EXPECT_FALSE(known.Import("x.template", text, &error));
    EXPECT_EQ(error, "Tree: there is no template \"none\"");
    testing::internal::CaptureStderr();
    const auto scene = std::dynamic_pointer_cast<Template>(known.Import("x.scene", text));
    // The order shows the stages of loading. Objects and their own fields come first, then the
    // fields of transforms and components, when the whole tree exists and paths can be resolved.
    // Within Guard, the order is that of the reads in Register, so "stops" precedes "lines", and
    // unknown fields come last. The stray 7 has no name, so its error is put down to its parent x.
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "x.scene: Tree: there is no template \"none\"\n"
              "x.scene: Gate: \"position\" must be a list of 3 numbers\n"
              "x.scene: Gate: \"layer\" goes from 0 to 31\n"
              "x.scene: Gate: has no field \"colour\"\n"
              "x.scene: Gate: there is no component \"Gard\"\n"
              "x.scene: Lamp: \"components\" must be a list\n"
              "x.scene: Lamp: \"children\" must be a list\n"
              "x.scene: x: must be a JSON object\n"
              "x.scene: Gate: box: must be a JSON object\n"
              "x.scene: Gate: Guard: there is no object \"nowhere\"\n"
              "x.scene: Gate: Guard: there is no asset \"none\"\n"
              "x.scene: Gate: Guard: has no field \"sped\"\n");
    ASSERT_TRUE(scene);
    const Transform& root = scene->GetRoot().GetTransform();
    // Tree and the 7 are dropped, while Gate and Lamp remain despite their errors.
    ASSERT_EQ(root.GetChildCount(), 2);
    const SceneObject& gate = root.GetChild(0).GetObject();
    EXPECT_EQ(gate.tag, "Door");
    EXPECT_EQ(gate.GetTransform().GetLocalScale(), (Vector3{2, 2, 2}));
    // Valid fields are kept next to broken ones: the speed is set although "lines" failed, and the
    // stop keeps its time although its place wasn't found.
    EXPECT_EQ(gate.GetComponent<Guard>()->speed, 3);
    EXPECT_EQ(gate.GetComponent<Guard>()->stops.at(0).time, 1);
    EXPECT_TRUE(HasAssetErrors());
}

TEST_F(Templates, LimitTheNumberOfNestedObjects) {
    // Each template contains ten of the previous one.
    std::string name = "leaf", error;
    known.assets[name] = known.Import("leaf.template", "{}");
    // Counting each root, level0 has 1 + 10 = 11 objects, level1 has 1 + 10 * 11 = 111, and so on
    // up to 11,111 for level3. The next would have 111,111 and is refused, which ends the loop
    // through the error.
    for (int i = 0; i < 6 && error.empty(); ++i) {
        std::string text = R"({"children": [)";
        for (int j = 0; j < 10; ++j)
            text += (j ? R"(, {"template": ")" : R"({"template": ")") + name + "\"}";
        // The text above had to be built with the previous name before it is replaced here.
        name = "level" + std::to_string(i);
        known.assets[name] = known.Import(name + ".template", text + "]}", &error);
    }
    EXPECT_EQ(error, "level4: has too many objects");
}

// Bundles come from an untrusted source, so they can't use every component.
TEST_F(Templates, BundlesMayOnlyUseSafeComponents) {
    // AddBuiltIn, unlike Add, registers a component that bundles can't name themselves.
    TemplateComponents::AddBuiltIn<Guard>("Warden", [](Guard&, FieldReader&) {});
    constexpr const char* text = R"({"components": [{"type": "Warden"}]})";
    // Must be imported before isBundle is set, or it would be rejected like the text below.
    known.assets["warden"] = known.Import("warden.template", text);
    known.isBundle = true;
    std::string error;
    EXPECT_FALSE(known.Import("x.template", text, &error));
    EXPECT_EQ(error, "x: there is no component \"Warden\"");
    // A bundle may still extend an existing template that contains such a component.
    EXPECT_TRUE(known.Import("x.template", R"({"template": "warden"})"));

    const auto rain = std::dynamic_pointer_cast<Template>(known.Import(
        "rain.template", R"({"components": [{"type": "ParticleSystem", "maximum": 2000000000, "rate": 1e30}]})"));
    ASSERT_TRUE(rain);
    const ParticleSettings& settings = rain->GetRoot().GetComponent<ParticleSystem>()->settings;
    // Excessive values don't make the import fail; they are brought down to these limits.
    EXPECT_LE(settings.maximum, 10'000);
    EXPECT_LE(settings.rate, 100'000);
}

TEST_F(Templates, AnimatorsAndClipPlayersGetTheirClips) {
    auto clip = std::make_shared<AnimationClip>();
    clip->name = "open";
    known.assets["open"] = clip;
    known.assets["chest"] = known.Import("chest.animator", R"({"layers": [
        {"name": "Base", "states": [{"name": "Open", "clip": "open", "speed": 2}, {"name": "Idle"}]}]})");
    const auto chest = std::dynamic_pointer_cast<Template>(known.Import("chest.template", R"({"components": [
        {"type": "Animator", "controller": "chest"}, {"type": "ClipPlayer", "clips": ["open"], "play": "open"}]})"));
    ASSERT_TRUE(chest);
    const SceneObject& copy = SceneObject::Instantiate(*chest);
    // No update has run yet, so the first state listed is current from the start. Its full name is
    // made of layer and state.
    EXPECT_TRUE(copy.GetComponent<Animator>()->GetCurrentState(0).IsName("Base.Open"));
    // "play" in the text is enough to enable the clip's state in the copy; nothing here starts it.
    EXPECT_TRUE(copy.GetComponent<ClipPlayer>()->Find("open")->enabled);
}

TEST_F(Templates, RenameMotionsOfTheirModels) {
    Template fox("fox");
    auto clip = std::make_shared<AnimationClip>();
    clip->name = "Gallop";
    fox.GetRoot().AddComponent<ClipPlayer>().AddClip("Gallop", clip);
    // Only the model is stored, not its clip, so "Gallop" has to be found through the fox's own
    // ClipPlayer.
    known.assets["fox"] = std::make_shared<Template>(fox.GetRoot());
    // In the first text the body extends the fox, so its root already has a ClipPlayer. In the
    // second the fox is a child, and the clip has to be found below the body's new player.
    for (
        const char* const text :
        {R"({"template": "fox", "components": [{"type": "ClipPlayer", "motions": [{"name": "run", "clip": "Gallop", "loops": true}]}]})",
         R"({"children": [{"template": "fox"}], "components": [{"type": "ClipPlayer", "motions": [{"name": "run", "clip": "Gallop", "loops": true}]}]})"}) {
        const auto body = std::dynamic_pointer_cast<Template>(known.Import("body.template", text));
        ASSERT_TRUE(body);
        const auto run = SceneObject::Instantiate(*body).GetComponent<ClipPlayer>()->Find("run");
        ASSERT_TRUE(run);
        // The motion shares the model's clip under another name instead of copying it, and "loops"
        // sets the wrap mode.
        EXPECT_TRUE(run->clip == clip && run->wrap == AnimationWrap::Loop);
    }
}

} // namespace
} // namespace engine
