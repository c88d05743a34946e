/*
 * Checks the two searches that make up a route: the cheapest way from map to map, and the way
 * points to walk along within one map. Both read their data from binary files, which the tests
 * build in memory in the order that the loaders expect. The map tests compare whole routes for a
 * table with detours, ties and dead ends. The way point tests put a wall into the physics scene,
 * so that lines of sight decide which points can be left out.
 */
#include "character/navigate/RouteTableManager.h"
#include "character/navigate/WayPointManager.h"
#include "core/BuildBytes.h"
#include "core/asset/AssetManager.h"
#include "core/resource/ResourceManager.h"
#include "engine/app/Engine.h"
#include "engine/graphics/Mesh.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/SceneObject.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::Vector3;

// A one-way link between two maps. A way back needs an entry of its own.
struct Way {
    std::int32_t from, cost, to;
};

// Writes three integers as the header, the last one being the number of rows, and then the rows. A
// cost takes a single byte, so it must not exceed 255. The cost of 200 in the test also shows that
// the byte is read as unsigned: as a signed one, it would be -56.
std::vector<std::uint8_t> BuildRouteTable(const std::vector<Way>& ways, std::int32_t version = 1) {
    return BuildBytes([&](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {99, version, static_cast<std::int32_t>(ways.size())})
            out.WriteInt(value);
        for (const Way& way : ways) {
            out.WriteInt(way.from);
            out.WriteByte(1);
            out.WriteByte(static_cast<std::uint8_t>(way.cost));
            out.WriteInt(way.to);
        }
    });
}

TEST(RouteTable, FindsCheapestRouteAcrossMaps) {
    RouteTableManager table;
    // The rows aren't sorted by map, and those of maps 40, 50, 60 and 80 form a loop, so the
    // search must also end when a destination such as 10 can't be reached from there.
    ASSERT_TRUE(table.LoadBinary(BuildRouteTable({{30, 5, 10},
                                                  {30, 200, 40},
                                                  {10, 5, 20},
                                                  {20, 200, 40},
                                                  {20, 9, 30},
                                                  {20, 1, 70},
                                                  {40, 1, 50},
                                                  {40, 1, 60},
                                                  {50, 1, 80},
                                                  {60, 1, 80},
                                                  {80, 1, 40}})));
    // The detour from 30 to 40 costs 5 + 5 + 200 = 210, and the one from 10 to 40 costs 5 + 9 +
    // 200 = 214. An unknown map has no routes to others, but a route from a map to itself consists
    // of that map even if the table doesn't contain it.
    const struct {
        std::int32_t begin, end;
        std::vector<std::int32_t> route;
    } cases[] = {
        {30, 40, {30, 40}},     // costs 200; the detour costs 210
        {10, 40, {10, 20, 40}}, // costs 205; the other route costs 214
        {20, 10, {20, 30, 10}}, // no direct route
        {40, 80, {40, 50, 80}}, // two routes have the same cost: the first is chosen
        {40, 10, {}},           // no route back
        {20, 70, {}},           // map 70 has no row in the table
        {7, 10, {}},
        {7, 7, {7}},
    };
    for (const auto& [begin, end, route] : cases)
        EXPECT_EQ(table.GetRoute(begin, end), route) << begin << " to " << end;
}

TEST(RouteTable, IsEmptyAfterInvalidFile) {
    std::vector<std::uint8_t> bytes = BuildRouteTable({{1, 1, 2}, {2, 1, 1}});
    RouteTableManager table;
    EXPECT_TRUE(table.LoadBinary(bytes));
    // Only the version differs from the table that was just loaded. The failed load must also drop
    // the old rows, so the route from 1 to 2 is gone.
    EXPECT_FALSE(table.LoadBinary(BuildRouteTable({{1, 1, 2}, {2, 1, 1}}, 2)));
    EXPECT_TRUE(table.GetRoute(1, 2).empty());
    // The last row now lacks one byte, while the header still promises two rows.
    bytes.pop_back();
    EXPECT_FALSE(table.LoadBinary(bytes));
}

class WayPoints : public testing::Test {
protected:
    // Adds a wall at x = 5 between two z coordinates.
    static void AddWall(float from, float to) {
        engine::MeshData mesh;
        mesh.positions = {{5, -5, from}, {5, 5, from}, {5, 5, to}, {5, -5, to}};
        // Two triangles form the rectangle. They are repeated with the opposite winding, so that
        // the wall has a front on both sides.
        mesh.indices = {0, 1, 2, 0, 2, 3, 0, 2, 1, 0, 3, 2};
        engine::SceneObject& wall = engine::SceneObject::Create("Wall");
        wall.SetLayer(9);
        wall.AddComponent<engine::MeshCollider>(std::make_shared<engine::CollisionMesh>(mesh));
    }
    // Connects each point to its neighbours, in both directions.
    void SetPoints(const std::vector<Vector3>& points) {
        // Writes the header with the number of points, then all positions, then the connections of
        // each point. ASSERT_TRUE stops only this function if the data is rejected.
        const auto count = static_cast<std::int32_t>(points.size());
        ASSERT_TRUE(wayPoints.LoadBinary(BuildBytes([&](ByteArrayOutputStream& out) {
            for (const std::int32_t value : {0, 1, count})
                out.WriteInt(value);
            for (const Vector3 point : points)
                out.WriteVector3(point);
            for (std::int32_t i = 0; i < count; ++i) {
                // The number of neighbours: the first and the last of several points have one,
                // those between them two, and a single point none. It must match the number of
                // indices written below.
                out.WriteInt((i > 0) + (i + 1 < count));
                if (i > 0)
                    out.WriteInt(i - 1);
                if (i + 1 < count)
                    out.WriteInt(i + 1);
            }
        })));
    }

    engine::Engine engine{{}};
    WayPointManager wayPoints;
};

TEST_F(WayPoints, LeadAroundAWall) {
    // The wall blocks the straight way at z = 0 but ends at z = 3, so the points at z = 6 lead
    // around it.
    AddWall(-10, 3);
    SetPoints({{0, 0, 0}, {0, 0, 6}, {5, 0, 6}, {10, 0, 6}, {10, 0, 0}});
    // The nearest points at both ends are skipped, as the next ones are directly visible.
    const std::vector<Vector3> expected{{0, 0, 6}, {5, 0, 6}, {10, 0, 6}, {9, 0, 0}};
    EXPECT_EQ(wayPoints.GetRoute({1, 0, 0}, {9, 0, 0}, 0.3f), expected);
}

TEST_F(WayPoints, OmitPointsBeyondTheDestination) {
    SetPoints({{0, 0, 0}, {30, 0, 0}});
    // In the first case, the point at 0 lies on the way and is kept, while the one at 30 would
    // lead past the destination. In the second, the walk from 0.5 to 0.7 would have to turn back
    // to reach the point at 0, so only the destination remains.
    const std::vector<Vector3> over{{0, 0, 0}, {1, 0, 0}}, straight{{0.7f, 0, 0}};
    EXPECT_EQ(wayPoints.GetRoute({-1, 0, 0}, {1, 0, 0}, 0.3f), over);
    EXPECT_EQ(wayPoints.GetRoute({0.5f, 0, 0}, {0.7f, 0, 0}, 0.3f), straight);
    // Without points, the route is empty and doesn't even contain the destination.
    SetPoints({});
    EXPECT_TRUE(wayPoints.GetRoute({}, {1, 0, 0}, 0.3f).empty());
}

TEST_F(WayPoints, MissingFileDoesNotBlockLoading) {
    AssetManager::Initialize();
    ResourceManager::Initialize();
    EXPECT_FALSE(wayPoints.LoadFile(""));
    EXPECT_FALSE(wayPoints.IsLoading());
    // Starting to load succeeds even though the file doesn't exist. The failure shows up during
    // the updates, and it has to end the loading state, or whoever waits for it would wait
    // forever.
    EXPECT_TRUE(wayPoints.LoadFile("missing"));
    EXPECT_TRUE(wayPoints.IsLoading());
    for (int i = 0; i < 10; ++i)
        ResourceManager::Update();
    EXPECT_FALSE(wayPoints.IsLoading());
    EXPECT_TRUE(wayPoints.GetRoute({}, {1, 0, 0}, 0.3f).empty());
    // The way points are finalized while the managers still exist. These are then shut down in the
    // reverse order of their start.
    wayPoints.Finalization();
    ResourceManager::Terminate();
    AssetManager::Terminate();
}

TEST_F(WayPoints, RejectConnectionsToMissingPoints) {
    EXPECT_FALSE(wayPoints.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        // The values are the header with a count of one point, its position (three zeros, which
        // are also zero as floats), one connection, and the index 1. The only valid index is 0.
        for (const std::int32_t value : {0, 1, 1, 0, 0, 0, 1, 1}) // a point that is connected to a missing one
            out.WriteInt(value);
    })));
    // A rejected file must not leave behind the point that was read before the error.
    EXPECT_TRUE(wayPoints.records.empty());
}

} // namespace
} // namespace game
