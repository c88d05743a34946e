/*
 * Checks that the waypoints of each map lead players wherever they need to go. The first test
 * takes entrances, exits and goals from the master tables and lets a partner guide an
 * automatically running player between them, one simulated frame at a time. The second one
 * searches the walkable area on a grid and asks for a route back to the start from each position.
 * The fixture connects the navigation, the input and both characters, and Follow uses them again
 * for each run.
 */
#include "character/input/CharacterInput.h"
#include "character/input/InputMoveDecision.h"
#include "character/navigate/NavigateArrow.h"
#include "character/navigate/NavigateManager.h"
#include "character/navigate/RouteTableManager.h"
#include "character/navigate/WayPointManager.h"
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "core/resource/LoadedFile.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"
#include "platform/input/InputManager.h"
#include "world/MapFiles.h"
#include "world/tables/Ids.h"

#include <cmath>
#include <deque>
#include <set>
#include <string>
#include <utility>

namespace game {
namespace {

using engine::Vector3;

struct Country {
    std::int32_t id;
    const char* scene;
};

// A player who follows the partner on a map, as in the field, but without rendering.
class Roads : public CharacterFixture, public MapFiles, public testing::WithParamInterface<Country> {
protected:
    Roads() {
        InputManager::Initialize();
        // An empty object serves as the effect of the arrow. It has to be in the resources before
        // Init is given them.
        resources.naviGuideEffectResource = std::make_shared<LoadedFile>(std::make_shared<engine::Template>("Arrow"));
        arrow.Init(resources);
        // This process makes the player move by itself. It is given members of this fixture, which
        // is why the destructor takes it away from the player.
        player->SetPriorityProcess(std::make_shared<InputMoveDecision>(*player, input, navigation, wayPoints));
        // The navigation is given IDs rather than characters, so the manager has to know both of
        // them.
        manager.characters = characters;
        for (const auto& character : characters)
            character->GetTransform().GetObject().KeepAcrossScenes(); // the characters must outlive the scene of a map
    }
    ~Roads() override {
        // Comes first, while the input, the navigation and the waypoints that the process uses
        // still exist.
        player->SetPriorityProcess(nullptr);
        arrow.Destroy();
        InputManager::Terminate();
    }

    // Returns whether the partner reaches the destination, and the player stops next to it. On the way, they must
    // neither use an exit nor walk through water.
    bool Follow(Vector3 from, Vector3 to) {
        constexpr float step = 1 / 30.f;
        navigation.EndNavigate();
        player->Update(step); // discards the route of the last run
        // Both start at the same point, whatever the last run left behind.
        for (const auto& character : characters)
            character->SetPosition(from);
        player->isAutoRun = true;
        navigation.SetNavigateByPosition(PartnerId, PlayerId, 1, 1, to, routes);
        navigation.BeginNavigate();
        int stood = 0; // frames in which the player stands while the partner has arrived
        // Gives up after 30 simulated seconds, about 900 steps, which counts as not arriving.
        for (float time = 0; time < 30; time += step) {
            // Taken before the update, to see whether the player moves in this step.
            const Vector3 before = player->GetPosition();
            for (const auto& character : characters)
                character->Update(step);
            navigation.Update();
            constexpr float water = -0.3f;
            // The destination may be an exit itself, so its own gate is left out. Comparing the
            // positions exactly works because both are copied from the same trigger.
            if (partner->GetPosition().y < water || std::ranges::any_of(gates, [&](const TriggerVolume& gate) {
                    return gate.GetPosition() != to && gate.Collide(partner->GetPosition());
                }))
                return false;
            const bool stands = GetDistance(*partner, to) < 0.6f && GetDistance(*player, before) < 1e-4f;
            // A single step of movement starts the count again, so that a short pause on the way
            // isn't taken for the end.
            stood = stands ? stood + 1 : 0;
            // That is 16 steps in a row, or a little more than half a second.
            if (stood > 15) { // longer than the interval of the player's route updates
                // The player must neither stand inside the partner nor be left behind.
                const float apart = GetDistance(*player, partner->GetPosition());
                return apart > 1 && apart < 2.6f;
            }
        }
        return false;
    }
    // Ignores the height, since destinations needn't be exactly on the ground.
    static float GetDistance(const Character& character, Vector3 to) {
        return std::hypot(character.GetPosition().x - to.x, character.GetPosition().z - to.z);
    }

    FieldResource resources;
    CharacterInput input{GlobalData::saveData->configData};
    WayPointManager wayPoints;
    RouteTableManager routes; // contains a single map
    NavigateArrow arrow;
    TriggerManager triggers;
    MapObjectResource objects;
    CharacterManager manager;
    // Is given five of the members above, so they have to be declared before it.
    NavigateManager navigation{arrow, wayPoints, triggers, objects, manager};
    // A deque doesn't move its elements when it grows, so references to gates stay valid.
    std::deque<TriggerVolume> gates;
    const std::shared_ptr<Character> partner = Add(CharacterType::FollowingCharacter, PartnerId),
                                     player = Add(CharacterType::Player, PlayerId);
};

// Roads lead from every entrance to every quest goal and character, and from there to each exit.
TEST_P(Roads, ConnectEntrancesGoalsAndExits) {
    LoadMap(engine, GetParam().scene);
    engine.Advance(1 / 30.f);
    // Tells which maps are neighbours. It is kept apart from `routes`, with which the partner is
    // guided within one map.
    RouteTableManager ways;
    LoadTable(wayPoints, std::string("waypoint/") + GetParam().scene);
    LoadTable(ways, "route/worldmap");
    LoadTable(*masterDatas.masterMapNpcData, "map_npc");
    LoadTable(*masterDatas.masterMapTriggerData, "map_trigger");
    LoadTable(*masterDatas.masterQuestProgressData, "ja/quest_progress");

    std::vector<Vector3> entrances, exits, goals{{}}; // players whose goal is the map itself are led to its centre
    for (const MapTriggerData& trigger : masterDatas.masterMapTriggerData->records) {
        // Warps on this map become gates, including the doors of houses, so that Follow fails if
        // the partner walks into one on the way to somewhere else.
        if (trigger.triggerType == MapTriggerType::Warp && trigger.id == GetParam().id) {
            TriggerVolume& gate = gates.emplace_back(trigger.triggerType);
            gate.SetVolumeType(trigger.volumeType);
            gate.SetPosition(trigger.position);
            gate.SetRadius(trigger.radius);
            // A route of two maps consists of this one and its neighbour, so the warp leads there
            // directly.
            if (ways.GetRoute(trigger.id, trigger.warpMapId).size() == 2)
                exits.push_back(trigger.position); // not the doors of houses, whose maps aren't in the route table
        }
        // Players arrive at the warp position of a trigger that is on another map but leads to
        // this one.
        if (trigger.triggerType == MapTriggerType::Warp && trigger.warpMapId == GetParam().id)
            entrances.push_back(trigger.warpPosition);
    }
    const auto people = masterDatas.masterMapNpcData->GetListByMapId(GetParam().id);
    for (const QuestProgressData& step : masterDatas.masterQuestProgressData->records) {
        if (step.mapGoalId != GetParam().id)
            continue;
        // A goal at a character is relative to it: a person at (3, 0, 5) with an offset of (0, 0,
        // -1) gives (3, 0, 4). For a goal in the world, the offset is the position itself. Other
        // goals without a character on this map are skipped.
        const auto person = std::ranges::find(people, step.goalObjectId, &MapNpcData::npcId);
        if (person != people.end())
            goals.push_back(person->position + step.goalOffset);
        else if (step.goalType == QuestProgressGoalType::World)
            goals.push_back(step.goalOffset);
    }
    // Without entrances, the loops below would check very little and still pass.
    ASSERT_FALSE(entrances.empty());
    // A failure doesn't end the test, so one run shows all the broken ways, with the points at
    // which both characters got stuck.
    const auto expectWay = [&](Vector3 from, Vector3 to) {
        EXPECT_TRUE(Follow(from, to)) << "from " << from.x << ' ' << from.z << " to " << to.x << ' ' << to.z
                                      << " only to " << partner->GetPosition().x << ' ' << partner->GetPosition().z
                                      << ", the player to " << player->GetPosition().x << ' '
                                      << player->GetPosition().z;
    };
    // With two entrances, two exits and three goals, these loops make 2 * (2 + 3) runs and the
    // next ones 3 * 2, so 16 in all.
    for (const Vector3 entrance : entrances)
        for (const auto* const ends : {&exits, &goals})
            for (const Vector3 end : *ends)
                expectWay(entrance, end);
    for (const Vector3 goal : goals)
        for (const Vector3 exit : exits)
            expectWay(goal, exit);
}

// A player who has left the road is led back to it from every reachable position.
TEST_P(Roads, CanBeReachedFromEveryPosition) {
    LoadMap(engine, GetParam().scene);
    engine.Advance(1 / 30.f);
    LoadTable(wayPoints, std::string("waypoint/") + GetParam().scene);
    LoadTable(*masterDatas.masterMapPosData, "map_pos");
    const MapPosData* const start = masterDatas.masterMapPosData->GetById(GetParam().id);
    ASSERT_TRUE(start);
    // The sphere moves one metre above the given positions, so that with its radius of 0.5 it
    // passes over the ground and low edges.
    const auto walk = [&](Vector3 from, Vector3 to) {
        return CharacterMoveCalculator::IsSphereCastConnected(from + Vector3::Up(), to + Vector3::Up(),
                                                              0.5f, // radius, with some clearance at the sides
                                                              CharacterMoveCalculator::routeSearchMask);
    };
    // Cells are whole metres from the start position, which is (0, 0).
    std::set<std::pair<int, int>> seen{{0, 0}};
    std::string lost;
    for (std::deque<std::pair<int, int>> open(seen.begin(), seen.end()); !open.empty(); open.pop_front()) {
        const auto [x, z] = open.front();
        const Vector3 place = start->warpPosition + Vector3{static_cast<float>(x), 0, static_cast<float>(z)};
        // An empty route means that the player can't get back from here. All such places are
        // collected, so that a single failure lists them.
        if (wayPoints.GetRoute(place + Vector3::Up(), start->warpPosition, player->GetBodySizeAtScale()).empty())
            lost += std::to_string(place.x) + ' ' + std::to_string(place.z) + '\n';
        // The walk is tested before the cell is marked as seen. In the other order, a cell that is
        // blocked from one side would never be tried from another.
        for (const auto& next : {std::pair{x + 1, z}, {x - 1, z}, {x, z + 1}, {x, z - 1}})
            if (walk(place, start->warpPosition +
                                Vector3{static_cast<float>(next.first), 0, static_cast<float>(next.second)}) &&
                seen.insert(next).second)
                open.push_back(next);
    }
    // A start position that is shut in would otherwise pass after a few cells.
    EXPECT_GT(seen.size(), 100u);
    EXPECT_EQ(lost, "");
}

// The scene names become part of the test names, so they may contain only letters, digits and
// underscores.
INSTANTIATE_TEST_SUITE_P(All, Roads,
                         testing::Values(Country{world::Village, "village"}, Country{world::Meadow, "meadow"},
                                         Country{world::Forest, "forest"}, Country{world::Cave, "cave"}),
                         [](const auto& info) { return info.param.scene; });

} // namespace
} // namespace game
