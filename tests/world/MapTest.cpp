/*
 * Loads the sample maps into the engine and checks them with the game's own movement, rendering
 * and table code. The walking test floods each map from its entrance on a half-metre grid and
 * gathers the positions reached. It then compares these with the places in the parameters, the
 * characters, the spawn points and the spots that the tables put on that map. The helpers for room
 * query the walls of the loaded scene, so they may run only after LoadMap. The other tests cover
 * mini maps, the gaps in walls that hide a character, and the number of draw calls.
 */
#include "camera/CameraFixture.h"
#include "character/navigate/WayPointManager.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/player/ConfigData.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Texture.h"
#include "field/MapManager.h"
#include "field/MapRenderSetting.h"
#include "world/MapFiles.h"
#include "world/scenery/MiniMap.h"
#include "world/supply/Encounters.h"
#include "world/supply/Spots.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <iterator>
#include <queue>
#include <set>
#include <span>

namespace game {
namespace {

using engine::Vector3;

struct SampleMap {
    const char* scene;
    std::int32_t id;             // the map's ID in the master tables, for its NPCs; 0: no NPCs
    std::vector<Vector3> places; // positions to reach; the first is the entrance
};

// GoogleTest finds this overload by argument-dependent lookup and prints the scene's name instead
// of the bytes of the parameter.
void PrintTo(const SampleMap& map, std::ostream* stream) { *stream << map.scene; }

// Serves tests with and without a parameter: GetParam may be called only in those declared with
// TEST_P.
class SampleMaps : public CameraFixture, public MapFiles, public testing::WithParamInterface<SampleMap> {};

constexpr std::size_t roadLength = 7; // waypoints checked per map: the road comes first, then side paths

// No character may stand in a wall, a bush or another character, or block a route.
void ExpectRoom(std::span<const MapNpcData> people, const std::vector<WayPoint>& way) {
    for (const MapNpcData& person : people) {
        const Vector3 at = person.position;
        // Steps of about 45 degrees: 0, 0.785 and so on up to 5.495, so eight directions. The
        // limit of 6 keeps out a ninth, which would repeat the first at 6.28.
        for (float turn = 0; turn < 6; turn += 0.785f) {
            Vector3 to = at + Vector3{std::sin(turn), 0, std::cos(turn)} * 0.25f;
            EXPECT_FALSE(CharacterMoveCalculator::CollisionDetectionWall(0.25f, at, to, to)) << person.npcId;
        }
        // Comparing addresses skips only the person itself, so two rows with the same ID and
        // position still fail. Each pair is tested in both orders and is therefore reported twice.
        for (const MapNpcData& other : people)
            EXPECT_TRUE(&other == &person || Length(other.position - at) > 1.8f) << person.npcId << ' ' << other.npcId;
        // Measures the distance to the nearest point of each stretch of road, which is six
        // stretches for seven waypoints. With a stretch from (0, 0, 0) to (4, 0, 0) and a person
        // at (1, 0, 2), `part` is 4 / 16 = 0.25, the nearest point is (1, 0, 0) and the distance
        // is 2. The clamp keeps that point between the two ends: at x = 6, `part` would be 1.5.
        // Successive waypoints must differ, as the squared length of the stretch is the divisor.
        for (std::size_t i = 1; i < way.size() && i < roadLength; ++i) {
            const Vector3 from = way[i - 1].position, step = way[i].position - from;
            const float part = std::clamp(Dot(at - from, step) / Dot(step, step), 0.f, 1.f);
            EXPECT_GT(Length(from + step * part - at), 0.7f) << person.npcId;
        }
    }
}

// Checks that no walls are within 2.5 metres of the centre of a battle, where its characters are placed.
void ExpectRoomToFight(Vector3 middle) {
    // The height passed in is only approximate, so the ground is looked up from 5 metres above.
    // This way, battles on raised ground are tested at their real height.
    middle.y = CharacterMoveCalculator::GetGroundedY(middle + Vector3::Up() * 5);
    for (float turn = 0; turn < 6; turn += 0.785f) {
        Vector3 to = middle + Vector3{std::sin(turn), 0, std::cos(turn)} * 2.5f;
        EXPECT_FALSE(CharacterMoveCalculator::CollisionDetectionWall(0.25f, middle, to, to))
            << middle.x << ' ' << middle.z << ", " << turn;
    }
}

// Visits every position that a player can reach by walking in all directions.
TEST_P(SampleMaps, PlayersStayOnTheGroundAndReachEveryPlace) {
    LoadMap(engine, GetParam().scene);
    constexpr float step = 0.5f, radius = 0.25f;
    // `known` holds the grid cells that were tried, `open` the positions whose neighbours are
    // still to be visited, and `reached` the exact positions on the ground.
    std::set<std::pair<int, int>> known;
    std::queue<Vector3> open;
    std::vector<Vector3> reached;
    // The assertions in here leave only the lambda. The loop below therefore asks for fatal
    // failures itself.
    const auto visit = [&](Vector3 at) {
        // Walls push positions off the grid, so they are rounded to cells, which keeps the search
        // finite. For example, x = 1.3 gives 2.6 and thus cell 3, the same as x = 1.5. The first
        // position to enter a cell stands for it.
        if (!known.emplace(std::lround(at.x / step), std::lround(at.z / step)).second)
            return;
        engine::SurfaceHit ground;
        ASSERT_TRUE(CharacterMoveCalculator::IsGrounded(at, 1, ground, CharacterMoveCalculator::GroundStepOffset))
            << at.x << ' ' << at.y << ' ' << at.z;
        // Fails if a gap in the outer walls lets players out, and limits the search to at most 129
        // cells in each direction.
        ASSERT_LT(std::max(std::abs(at.x), std::abs(at.z)), 32) << at.x << ' ' << at.z;
        // Continuing from the height of the ground lets the search follow slopes and steps. With
        // the height of the entrance, the next ground check could miss higher or lower ground.
        at.y = ground.point.y + CharacterMoveCalculator::GroundOffsetY;
        open.push(at);
        reached.push_back(at);
    };
    visit(GetParam().places[0]);
    // A breadth-first search. The front is removed only after all four directions have been tried
    // from it.
    for (; !open.empty() && !HasFatalFailure(); open.pop())
        for (const Vector3& way :
             {Vector3{step, 0, 0}, Vector3{-step, 0, 0}, Vector3{0, 0, step}, Vector3{0, 0, -step}}) {
            const Vector3 from = open.front();
            Vector3 to = from + way;
            // The result isn't needed here: `to` is passed as the wanted position and also
            // receives the one that the walls allow, possibly in a cell that is already known.
            CharacterMoveCalculator::CollisionDetectionWall(radius, from, to, to);
            visit(to);
        }
    // At a quarter of a square metre per cell, this is about 375 square metres. It fails if the
    // entrance is walled in, even if all the listed places were near it.
    EXPECT_GT(reached.size(), 1500u);
    LoadTable(*masterDatas.masterMapNpcData, "map_npc");
    const std::span<const MapNpcData> people = masterDatas.masterMapNpcData->GetListByMapId(GetParam().id);
    // The waypoint file is loaded only for maps with characters, since ExpectRoom is its only user
    // here.
    if (!people.empty()) {
        WayPointManager way;
        LoadTable(way, std::string("waypoint/") + GetParam().scene);
        ExpectRoom(people, way.records);
    }
    // A copy, to which the positions from the tables are added, so that a single loop at the end
    // checks them all.
    std::vector<Vector3> places = GetParam().places;
    std::ranges::transform(people, std::back_inserter(places), &MapNpcData::position);
    for (const world::SpawnPoint& spawnPoint : world::GetSpawnPoints())
        if (spawnPoint.mapId == GetParam().id) {
            // The height of 0.02 only appears in messages, because the final check compares x and
            // z alone.
            places.emplace_back(spawnPoint.x, 0.02f, spawnPoint.z);
            ExpectRoomToFight(places.back());
        }
    for (const world::Spot& spot : world::spots)
        if (spot.mapId == GetParam().id) {
            places.emplace_back(spot.x, 0.02f, spot.z);
            // A spot also stores its height, which must agree with the ground found from 5 metres
            // above, to within 20 centimetres.
            EXPECT_NEAR(CharacterMoveCalculator::GetGroundedY({spot.x, 5, spot.z}), spot.y, 0.2f)
                << spot.x << ' ' << spot.z;
        }
    // A point is at most 0.36 metres from the nearest corner of a half-metre grid. The limit of
    // 0.6 leaves some room for positions that walls have pushed aside. For example, (2.6, 21.7) is
    // 0.22 from the grid point (2.5, 21.5).
    for (const Vector3& place : places)
        EXPECT_TRUE(
            std::ranges::any_of(reached, [&](Vector3 at) { return std::hypot(at.x - place.x, at.z - place.z) < 0.6f; }))
            << place.x << ' ' << place.y << ' ' << place.z;
}

// The positions match those in docs/world.md.
INSTANTIATE_TEST_SUITE_P(
    All, SampleMaps,
    testing::Values(
        SampleMap{"village",
                  world::Village,
                  {{0, 0.02f, -2}, {0, 0.02f, -28.5f}, {0, 0.02f, -25}, {-1.5f, 0.02f, 6}, {2.6f, 0.37f, 21.7f}}},
        SampleMap{"meadow",
                  world::Meadow,
                  {{0, 0.02f, 25}, {0, 0.02f, 28.5f}, {0, 0.02f, -28.5f}, {0, 0.02f, -25}, {4, 0.62f, -9}}},
        SampleMap{"forest",
                  world::Forest,
                  {{0, 0.02f, 25},
                   {0, 0.02f, 28.5f},
                   {0, 0.02f, -28.5f},
                   {0, 0.02f, -25},
                   {10.5f, 0, -6},
                   {-10, 0, 4},
                   {-4, 0, -11.5f},
                   {10.5f, 0, -18}}},
        SampleMap{
            "cave",
            world::Cave,
            {{0, 0.02f, 25}, {0, 0.02f, 28.5f}, {0, 0.02f, -9.5f}, {-4, 0, 12.6f}, {0.9f, 0, 12}, {13.2f, 0, -14}}},
        SampleMap{
            "casino",
            0,
            {{0, 0.02f, 3}, {0, 0.02f, 9.5f}, {3.6f, 0, -6}, {5.6f, 0, -0.9f}, {-5.6f, 0, -1.3f}, {-2.3f, 0, -6.4f}}},
        SampleMap{"fairground",
                  0,
                  {{0, 0.02f, 25},
                   {0, 0.02f, -25},
                   {-2.5f, 0.02f, 0},
                   {2.5f, 0.02f, 0},
                   {-12, 0, 12},
                   {12, 0, 12},
                   {-12, 0, -12},
                   {12, 0, -12},
                   {-14, 0, 0},
                   {14, 0, 0}}}),
    [](const auto& info) { return info.param.scene; });

// The button that leaves a map would otherwise cover a corner of its mini map.
TEST_F(SampleMaps, MiniMapsLeaveRoomForTheExitButton) {
    LoadTable(*masterDatas.masterMapData, "map");
    int count = 0;
    // Only maps with a warp position are checked, and counting them makes the test fail if the
    // table has none.
    for (const MapData& map : masterDatas.masterMapData->records)
        if (map.warpMapPosId != 0) {
            EXPECT_TRUE(map.mapSettingData.minimapName.ends_with(world::belowButton)) << map.id;
            ++count;
        }
    EXPECT_GT(count, 0);
#ifndef BRIGHTMERE_SANITIZE // the tools that build the world aren't compiled with sanitizers
    const world::Picture picture = world::MakeMiniMap({}, 1, 32, world::mapBelowButton);
    // Pictures count their height from the bottom, so y is turned over: the point (90, 4) is
    // looked up at about (0.51, 0.98).
    const auto getAlpha = [&](float x, float y) { // of a pixel of the small map, from the upper left
        constexpr float size = 176;
        return picture.GetColor({x / size, 1 - y / size}).a;
    };
    // The button takes the right half, from 88 to 176. The samples span 40 pixels in height, from
    // 4 to 44, and must all be fully transparent.
    for (float x = 90; x < 176; x += 5) // the button is 88 x 40 pixels large
        for (float y = 4; y <= 44; y += 5)
            EXPECT_EQ(getAlpha(x, y), 0) << x << ' ' << y;
    // A pixel below the button must be opaque, or an entirely empty picture would pass.
    EXPECT_EQ(getAlpha(130, 100), 1);
#endif
}

TEST_F(SampleMaps, WallsOpenOnlyInFrontOfHiddenCharacters) {
    LoadMap(engine, "meadow");
    engine::MeshData data;
    // A square of 18 x 18 metres at z = 0 that faces the camera at z = -8.
    data.positions = {{-9, -9, 0}, {-9, 9, 0}, {9, 9, 0}, {9, -9, 0}};
    data.normals.assign(4, Vector3::Back());
    data.indices = {0, 1, 2, 0, 2, 3};
    const auto material = std::make_shared<engine::Material>("field/Solid");
    // The camera draws only layer 31, which the wall is put on below, so that the meadow doesn't
    // show up in the gap.
    camera.cullingMask = 1u << 31;
    // The background has no red, by which getGap tells it from the wall.
    camera.background = {0, 0, 1, 1};
    camera.GetTransform().SetLocalPosition({0, 100, -8});
    CameraManager::active = false;
    for (engine::Camera* other : {&sub, &stereo, &ui})
        other->SetEnabled(false);
    // Returns how many of 100 pixels show the gap that is cut into the wall, so that a character behind it stays
    // visible. `x`: position as a fraction of the screen's width.
    const auto getGap = [&](float x) {
        Frame();
        const std::vector<std::uint8_t> picture = engine::Graphics::GetScreen()->Read();
        const int width = engine::Screen::GetWidth(), left = static_cast<int>(static_cast<float>(width) * x);
        int gap = 0;
        // Reads a square of 10 x 10 pixels that starts at the middle row: i = 37 is 3 rows and 7
        // columns from its corner. Each pixel has four bytes, of which the first is red.
        for (int i = 0; i < 100; ++i) {
            const int pixel = (engine::Screen::GetHeight() / 2 + i / 10) * width + left + i % 10;
            gap += picture[static_cast<std::size_t>(pixel) * 4] == 0;
        }
        return gap;
    };
    // The alpha of the vertex colours decides whether a wall may open: with 0 it stays closed even
    // in front of a hidden character, with 255 the whole square is open.
    for (const bool isLow : {false, true}) {
        data.colors.assign(4, engine::Color32{255, 255, 255, static_cast<std::uint8_t>(isLow ? 0 : 255)});
        engine::SceneObject& object = engine::SceneObject::Create("Wall");
        object.GetTransform().SetLocalPosition({0, 100, 0});
        object.SetLayer(31);
        object.AddComponent<engine::MeshRenderer>(std::make_shared<engine::Mesh>(data), material);
        // At z = 4, this character is behind the wall as seen from the camera, in the middle of
        // the screen. The gap must not extend to the right edge, which the check at 0.9 covers.
        camera.keptInView = {{0, 100, 4, 1}};
        EXPECT_EQ(getGap(0.5f), isLow ? 0 : 100);
        EXPECT_EQ(getGap(0.9f), 0);
        camera.keptInView = {{0, 100, -1, 1}}; // this character is in front of the wall
        EXPECT_EQ(getGap(0.5f), 0);
        // The wall has to be gone before the next pass, or it would be drawn at the same place as
        // the new one.
        object.DestroyImmediate();
    }
}

// If BRIGHTMERE_PICTURES names a folder, the screenshots are saved there.
TEST_F(SampleMaps, NeedFewDrawCallsAtEveryHour) {
    ConfigData config;
    // Bloom is switched on so that its passes are part of the draw calls that are counted.
    config.SetBloomEnabled(true);
    camera.cullingMask = ~0u;
    camera.farPlane = 500;
    sub.SetEnabled(false);
    stereo.SetEnabled(false);
    ui.SetEnabled(false);
    CameraManager::active = false;
    for (const std::string scene :
         {"village", "village_eve", "village_night", "meadow", "meadow_eve", "meadow_night", "forest", "forest_eve",
          "forest_night", "cave", "cave_night", "fairground", "fairground_night", "casino_eve", "hall_lake_night"}) {
        LoadMap(engine, scene);
        // Follows LoadMap, as the setting is applied to the map that is loaded at this time.
        MapManager::GetInstance().ApplyRenderSetting(config);
        EXPECT_TRUE(MapManager::GetInstance().postEffectLayer.IsBloomEnabled());
        // Set again for each scene after its render setting, so that all are drawn with the same
        // shadow distance.
        engine::Lighting::Get().shadowDistance = 40;
        const bool isVillage = scene.starts_with("village"); // the village is shown as an arriving player sees it
        // In the village, the camera looks along positive z from z = -6.5. Elsewhere it is behind
        // the entrance at z = 29 and turned by 180 degrees to look into the map.
        camera.GetTransform().SetLocalPosition({0, 2.2f, isVillage ? -6.5f : 29});
        camera.GetTransform().SetLocalEulerAngles({5, isVillage ? 0.f : 180, 0});
        Frame();
        // The lower limit shows that the scene was drawn at all, the upper one is the budget for a
        // frame.
        EXPECT_GT(engine::Graphics::GetStatistics().drawCalls, 15) << scene;
        EXPECT_LT(engine::Graphics::GetStatistics().drawCalls, 75) << scene;
        if (const char* folder = std::getenv("BRIGHTMERE_PICTURES"))
            engine::Graphics::SavePicture(std::string(folder) + "/" + scene + ".png");
    }
}

} // namespace
} // namespace game
