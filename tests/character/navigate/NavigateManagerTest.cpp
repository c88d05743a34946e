/*
 * Checks how a guide leads the player to a destination, within a map and across several. The
 * fixture connects the manager to tables, triggers and characters that the tests fill directly. A
 * test chooses a destination by position, character or trigger, calls BeginNavigate, and then
 * checks the arrow, the guide's movement or the player's auto run. A map change is reported with
 * MapOut and then MapIn, and the manager has to find its characters again in between.
 */
#include "character/navigate/NavigateArrow.h"
#include "character/navigate/NavigateManager.h"
#include "character/navigate/RouteTableManager.h"
#include "character/navigate/WayPointManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/MoveDecisionBase.h"
#include "core/resource/LoadedFile.h"
#include "engine/app/Engine.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "field/MatchingInfo.h"
#include "field/map/MapObjectResource.h"
#include "field/map/MapTriggers.h"
#include "field/map/TriggerManager.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::Vector3;

// The player (ID 2) follows the partner (ID 1) from map 10 through 20 to 30.
class Navigation : public testing::Test {
protected:
    static constexpr std::int32_t kLead = 1, kPlayer = 2;

    Navigation() {
        // The resource must be set before the arrow is initialized with it. PointsTo later finds
        // the arrow by the name of this template.
        resources.naviGuideEffectResource = std::make_shared<LoadedFile>(std::make_shared<engine::Template>("Arrow"));
        arrow.Init(resources);
        // Adds the links 10 to 20, 20 to 30 and 30 to 40. Map 40 is only a target and has no row
        // of its own, so no route leads there.
        for (const std::int32_t map : {10, 20, 30}) {
            RouteParameter& way = routes.records.emplace_back();
            way.id = map;
            way.nextMapID = map + 10;
        }
        EnterMap();
    }

    // Replaces both characters with new objects that have the same IDs, as on a real map change.
    // Pointers from before the change no longer refer to the characters in the list.
    void EnterMap() {
        characters.characters.clear();
        lead = AddCharacter(CharacterType::Person, kLead);
        player = AddCharacter(CharacterType::Person, kPlayer);
    }
    std::shared_ptr<Character> AddCharacter(CharacterType type, std::int32_t id, Vector3 position = {}) {
        const auto character = std::make_shared<Character>(engine::SceneObject::Create("Character"), type);
        character->SetNetworkId(id);
        character->SetPosition(position);
        characters.characters.push_back(character);
        return character;
    }
    // A trigger consists of a table row with its position and target map, and a volume with its
    // enabled state. The shared ID connects them. Without a target map, the trigger is a quest
    // trigger.
    void AddTrigger(std::int32_t id, Vector3 position, std::int32_t warpMapId, bool enabled = true) {
        MapTriggerData& row = objects.masterTriggerData.records.emplace_back();
        row.triggerId = id;
        row.triggerType = warpMapId ? MapTriggerType::Warp : MapTriggerType::Quest;
        row.position = position;
        row.warpMapId = warpMapId;
        auto volume = std::make_unique<TriggerVolume>(row.triggerType);
        volume->SetTriggerId(id);
        volume->SetEnabled(enabled);
        triggers.Add(std::move(volume));
    }
    void Begin(std::int32_t goalMap, Vector3 goal = {}) {
        navigation.SetNavigateByPosition(kLead, kPlayer, 10, goalMap, goal, routes);
        navigation.BeginNavigate();
    }
    // Returns whether the arrow over the player points to this position.
    bool PointsTo(Vector3 target) {
        // The target is taken as a direction from the origin, so this works only while the player
        // stands there. For {3, 0, 4}, the arrow must point along {0.6, 0, 0.8}. Without an arrow,
        // the result is false.
        arrow.Update();
        const engine::SceneObject* object = engine::SceneObject::Find("Arrow");
        return object && Length(object->GetTransform().GetForward() - Normalize(target)) < 1e-3f;
    }

    engine::Engine engine{{}};
    FieldResource resources;
    RouteTableManager routes;
    WayPointManager wayPoints;
    TriggerManager triggers;
    MapObjectResource objects;
    CharacterManager characters;
    NavigateArrow arrow;
    // Declared after the objects that it's constructed from, since members are initialized in the
    // order of their declaration.
    NavigateManager navigation{arrow, wayPoints, triggers, objects, characters};
    std::shared_ptr<Character> lead, player;
};

TEST_F(Navigation, GuidesThroughSeveralMaps) {
    // This warp also leads to map 20 and comes first, but it's disabled, so the arrow must point
    // to the second one.
    AddTrigger(1, {1, 0, 0}, 20, false);
    AddTrigger(2, {0, 0, 7}, 20);
    AddTrigger(3, {-5, 0, 0}, 30);
    Begin(30, {3, 0, 4});
    EXPECT_TRUE(PointsTo({0, 0, 7}));
    navigation.MapOut();
    EnterMap();
    navigation.MapIn(20);
    EXPECT_EQ(navigation.GetNowMapID(), 20);
    EXPECT_TRUE(PointsTo({-5, 0, 0}));
    navigation.MapOut();
    navigation.MapIn(30);
    // On the last map, the arrow points to the destination itself instead of a warp.
    EXPECT_TRUE(PointsTo({3, 0, 4}));
    navigation.MapIn(30); // the map is entered again after a battle
    EXPECT_TRUE(navigation.IsCurrentMapRouteValid());
    EXPECT_TRUE(PointsTo({3, 0, 4}));
    player->isAutoRun = true;
    // Going back to map 10 leaves the route, which ends the navigation and the player's auto run.
    // The arrow's object disappears once the engine has advanced.
    navigation.MapIn(10);
    EXPECT_FALSE(navigation.IsNavigate());
    EXPECT_FALSE(player->isAutoRun);
    engine.Advance(0.1f);
    EXPECT_FALSE(engine::SceneObject::Find("Arrow"));
}

TEST_F(Navigation, DoesNotStartWithoutRouteOrFreePlayer) {
    Begin(40);
    EXPECT_FALSE(navigation.IsNavigate());
    // The destination is now on the current map, so only the player's running action prevents the
    // start.
    player->isActionEvent = true;
    Begin(10);
    EXPECT_FALSE(navigation.IsNavigate());
}

TEST_F(Navigation, DestinationCanBeCharacterOrTrigger) {
    AddCharacter(CharacterType::NonPlayer, 5, {2, 0, 0});
    AddTrigger(6, {0, 0, 3}, 0);
    const auto pointsTo = [&](Vector3 target) {
        navigation.BeginNavigate();
        return PointsTo(target);
    };
    const Vector3 offset{1, 0, 0};
    // The offset is added to the position of the character or trigger: {2, 0, 0} + {0, 0, 2}, and
    // below {0, 0, 3} + {1, 0, 0}. There is no trigger 7, so the offset alone is the destination.
    navigation.SetNavigateByCharacter(kLead, kPlayer, 10, 10, 5, {0, 0, 2}, routes);
    EXPECT_TRUE(pointsTo({2, 0, 2}));
    navigation.SetNavigateByTrigger(kLead, kPlayer, 10, 10, 6, offset, routes);
    EXPECT_TRUE(pointsTo({1, 0, 3}));
    navigation.SetNavigateByTrigger(kLead, kPlayer, 10, 10, 7, offset, routes);
    EXPECT_TRUE(pointsTo(offset));
}

TEST_F(Navigation, GuideWaitsForThePlayer) {
    // Two points, each with the index of the other as its only connection. The guide stands on the
    // first one, so it heads for the second, at z = 20.
    wayPoints.records = {{{0, 0, 0}, {1}}, {{0, 0, 20}, {0}}};
    player->SetPosition({0, 0, -1});
    Begin(10, {0, 0, 40});
    const std::shared_ptr<MoveDecisionBase> first = lead->GetPriorityProcess();
    ASSERT_TRUE(first);
    EXPECT_TRUE(first->Update());
    EXPECT_EQ(lead->GetNextPosition(), Vector3(0, 0, 20));
    EXPECT_EQ(lead->nextMotionState, CharacterMotionStateType::Run);

    // The player stays at z = -1, so the distance is z + 1. The guide stops at a distance of 12
    // (11.9 is still fine) and goes on only below 8 (8 is not enough). The gap keeps it from
    // switching back and forth around a single limit.
    const auto walk = [&](float z) {
        lead->SetPosition({0, 0, z});
        navigation.Update();
        return navigation.IsNavigateSuspend();
    };
    EXPECT_FALSE(walk(10.9f));
    EXPECT_TRUE(walk(11));
    EXPECT_FALSE(first->Update());
    EXPECT_EQ(lead->nextMotionState, CharacterMotionStateType::Idle);
    EXPECT_TRUE(walk(7));
    // While the guide waits, its old process stays in place. Going on replaces it with a new one.
    EXPECT_EQ(lead->GetPriorityProcess(), first);
    EXPECT_FALSE(walk(6.9f));
    EXPECT_NE(lead->GetPriorityProcess(), first);
}

TEST_F(Navigation, GuideActivatesTriggersDuringAutoRun) {
    MatchingInfo matching;
    triggers.Add(std::make_unique<MatchingTrigger>(matching));
    Begin(10, {1, 0, 0});
    player->SetPosition({5, 0, 0});
    // The player doesn't move between the checks, so the matching depends on auto run alone. The
    // second round shows that it can start again after it was cancelled.
    triggers.Update(player, navigation);
    EXPECT_FALSE(matching.IsMatching());
    for (int time = 0; time < 2; ++time) {
        player->isAutoRun = true;
        triggers.Update(player, navigation);
        EXPECT_TRUE(matching.IsMatching());
        player->isAutoRun = false; // a tap stops the player before the destination
        triggers.Update(player, navigation);
        EXPECT_FALSE(matching.IsMatching());
    }
}

TEST_F(Navigation, ResumesAutoRunAfterSuspension) {
    Begin(10, {1, 0, 0});
    player->isAutoRun = true;
    // Suspending remembers that auto run was on, even when the player's own flag is cleared
    // afterwards. Beginning again sets the flag from that memory.
    navigation.SuspendNavigate();
    player->isAutoRun = false;
    EXPECT_TRUE(navigation.IsAutoRun());
    navigation.BeginNavigate();
    EXPECT_TRUE(player->isAutoRun);
}

} // namespace
} // namespace game
