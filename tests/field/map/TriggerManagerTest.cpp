/*
 * Tests the shapes of trigger volumes and how TriggerManager reports characters that enter, stay
 * in and leave them. The volumes write a short mark for each report into one string shared by the
 * fixture, such as "a+ " when a character enters volume a, "a= " while it stays and "a- " when it
 * leaves. Walk() moves a character, updates the triggers for it and returns the marks of that
 * step, so their order shows the order of the reports. What a volume reports depends on earlier
 * steps, as the manager remembers for each character where it was.
 */
#include "character/runtime/Character.h"
#include "engine/app/Engine.h"
#include "engine/scene/Template.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"

#include <string>
#include <utility>

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(TriggerVolume, IncludesItsSurface) {
    TriggerVolume volume(MapTriggerType::None);
    volume.SetPosition({10, 0, 0});
    volume.SetRadius({1, 2, 3});
    // Around x = 10, the box reaches 1 in x, 2 in y and 3 in z, and a capsule accepts even its
    // corner. A sphere uses the x radius in all directions: (10, 0.8, 0.8) is about 1.13 from the
    // center and thus outside. A cylinder uses x across and y for half its height, so (10, -2, 1)
    // is just on its rim.
    const struct {
        TriggerVolumeType type;
        engine::Vector3 point;
        bool isInside;
    } cases[] = {
        {TriggerVolumeType::Cube, {11, 2, 3}, true},          {TriggerVolumeType::Cube, {11.01f, 0, 0}, false},
        {TriggerVolumeType::Cube, {10, 2.01f, 0}, false},     {TriggerVolumeType::Capsule, {11, -2, -3}, true},
        {TriggerVolumeType::CubeAxisY, {9, 2, 3}, true},      {TriggerVolumeType::Sphere, {10, 1, 0}, true},
        {TriggerVolumeType::Sphere, {10, 0.8f, 0.8f}, false}, {TriggerVolumeType::Cylinder, {10, -2, 1}, true},
        {TriggerVolumeType::Cylinder, {10, 2.01f, 0}, false}, {TriggerVolumeType::Cylinder, {10.8f, 0, 0.8f}, false},
    };
    for (const auto& [type, point, isInside] : cases) {
        volume.SetVolumeType(type);
        EXPECT_EQ(volume.Collide(point), isInside) << static_cast<int>(type) << ' ' << point.x << ' ' << point.y;
    }
}

// A box of two units that records which characters enter and leave.
class NotedVolume : public TriggerVolume {
public:
    NotedVolume(std::string& notes, char name) : TriggerVolume(MapTriggerType::Map), _notes(notes), _name(name) {
        SetRadius(1);
        // The character code serves as the id, so tests can pass 'a' to the manager. Volumes with
        // the same name share an id.
        SetTriggerId(name);
    }
    bool OnTriggerBegin(const std::shared_ptr<Character>&) override { return Note('+'); }
    bool OnTriggerHit(const std::shared_ptr<Character>&) override { return Note('='); }
    bool OnTriggerEnd(const std::shared_ptr<Character>&) override { return Note('-'); }

    // Returned by each of the three callbacks. When true, the manager does not go on to the later
    // triggers in that update.
    bool stops = false;

private:
    bool Note(char what) {
        _notes += {_name, what, ' '};
        return stops;
    }
    std::string& _notes;
    char _name;
};

class TriggerManagerTest : public testing::Test {
protected:
    // The reference is taken before ownership moves to the manager. It can be used until the
    // volume is removed.
    NotedVolume& Add(char name, float x = 0) {
        auto volume = std::make_unique<NotedVolume>(notes, name);
        volume->SetPosition({x, 0, 0});
        NotedVolume& added = *volume;
        triggers.Add(std::move(volume));
        return added;
    }
    static std::shared_ptr<Character> AddCharacter() {
        return std::make_shared<Character>(engine::SceneObject::Create("Character"));
    }
    std::string Walk(const std::shared_ptr<Character>& who, float x) {
        who->GetTransform().SetLocalPosition({x, 0, 0});
        triggers.Update(who);
        // Empties the string as it returns it, so marks do not carry over into the next step.
        return std::exchange(notes, "");
    }

    engine::Engine engine{{}};
    // Declared before the triggers, so it outlives the volumes that refer to it.
    std::string notes;
    TriggerManager triggers;
    std::shared_ptr<Character> player = AddCharacter();
};

TEST_F(TriggerManagerTest, ReportsEnterStayAndLeave) {
    Add('a');
    // Covers 0.5 to 2.5, while a covers -1 to 1. At x = 1 the player is still on the edge of a and
    // already inside b.
    Add('b', 1.5f);
    EXPECT_EQ(Walk(player, -5), "");
    EXPECT_EQ(Walk(player, 0), "a+ ");
    EXPECT_EQ(Walk(player, 1), "a= b+ ");
    const auto lead = AddCharacter();
    // A second character gets its own "a+ " although the player is already inside, and the
    // player's leaving does not end its stay.
    EXPECT_EQ(Walk(lead, 0), "a+ ");
    EXPECT_EQ(Walk(player, 5), "a- b- ");
    EXPECT_EQ(Walk(lead, 0), "a= ");
}

TEST_F(TriggerManagerTest, TriggerCanSkipTheRemainingOnes) {
    NotedVolume& warp = Add('a', 2);
    Add('b');
    Walk(player, 0);
    warp.stops = true;
    // The player has left b, but a stops the update before b is reached. The change is not lost: b
    // reports it as soon as a lets the update go on.
    EXPECT_EQ(Walk(player, 2), "a+ ");
    EXPECT_EQ(Walk(player, 2), "a= ");
    warp.stops = false;
    EXPECT_EQ(Walk(player, 2), "a= b- ");
}

TEST_F(TriggerManagerTest, EnabledTriggersReportMissedChanges) {
    // This volume writes no marks but has the same id and comes first, so SetEnabled() must reach
    // every volume with that id for the checks to hold.
    auto sound = std::make_unique<TriggerVolume>(MapTriggerType::Ambient);
    sound->SetTriggerId('a');
    triggers.Add(std::move(sound));
    Add('a');
    Walk(player, 0);
    triggers.SetEnabled('a', false);
    EXPECT_EQ(Walk(player, 0), "");
    triggers.SetEnabled('a', true);
    // Disabling keeps the record of who is inside, so the player counts as staying and not as
    // entering again. In the same way, leaving while disabled is reported after the trigger is
    // enabled.
    EXPECT_EQ(Walk(player, 0), "a= ");
    triggers.SetEnabledAllByType(false, MapTriggerType::Map);
    EXPECT_EQ(Walk(player, 5), "");
    triggers.SetEnabledAllByType(true, MapTriggerType::Map);
    EXPECT_EQ(Walk(player, 5), "a- ");
}

TEST_F(TriggerManagerTest, RemovedTriggersForgetTheirCharacters) {
    const NotedVolume& first = Add('a');
    Add('a');
    Walk(player, 0);
    Walk(AddCharacter(), 0);
    // Removes nothing, as both volumes with this id are of type Map. RemoveById() then takes only
    // the first of the two.
    triggers.RemoveByIdWithType('a', MapTriggerType::Warp);
    EXPECT_EQ(triggers.GetCount(), 2);
    triggers.RemoveById('a');
    // Only the address of the first volume is used here, not the object, which has been removed.
    EXPECT_NE(triggers.GetById('a'), &first);
    EXPECT_EQ(Walk(player, 0), "a= ");
    triggers.RemoveAll();
    Add('a');
    EXPECT_EQ(Walk(player, 0), "a+ ");
}

TEST_F(TriggerManagerTest, MarkerIsVisibleWhileTriggerIsEnabled) {
    const engine::Template mark("Mark");
    NotedVolume& volume = Add('a');
    volume.SetEffect(&mark, {1, 2, 3}, 90, {2, 2, 2});
    const engine::Ref<engine::SceneObject> object = engine::SceneObject::Find("Mark");
    ASSERT_TRUE(object);
    EXPECT_EQ(object->GetTransform().GetPosition(), engine::Vector3(1, 2, 3));
    const auto isShown = [&] { return object->GetComponent<IEffect>()->IsEnabled(); };
    EXPECT_TRUE(isShown());
    // The mark shows when effects are visible and its trigger is enabled. Either switch hides it,
    // and making all effects visible does not show that of a disabled trigger.
    triggers.SetEffectVisibleAll(false);
    EXPECT_FALSE(isShown());
    volume.SetEnabled(false);
    triggers.SetEffectVisibleAll(true);
    EXPECT_FALSE(isShown());
    volume.SetEnabled(true);
    EXPECT_TRUE(isShown());
    triggers.RemoveAll();
    // Removed scene objects go when the engine advances, and only then does the reference turn
    // false.
    engine.Advance(0.1f);
    EXPECT_FALSE(object);
}

} // namespace
} // namespace game
