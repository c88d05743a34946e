/*
 * Finds walkable routes through the map's waypoint graph. GetRoute first takes over a loaded file,
 * then picks a reachable waypoint near each end, searches the cheapest path between the two, trims
 * its ends and appends the destination. Reachability is tested with sphere casts of the body's
 * size, both when choosing the waypoints and when trimming.
 */
#include "character/navigate/WayPointManager.h"

#include "character/navigate/GraphSearch.h"
#include "character/runtime/CharacterMoveCalculator.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using engine::Vector3;

bool IsConnected(Vector3 from, Vector3 to, float bodySize) {
    return CharacterMoveCalculator::IsSphereCastConnected(from, to, bodySize, CharacterMoveCalculator::routeSearchMask);
}

// Removes detours at both ends.
void ShortenEnds(std::vector<Vector3>& route, Vector3 start, Vector3 end, float bodySize) {
    // The nearest waypoint may lie behind the start. With points at x = 0 and x = 10 and a start
    // at x = 4, the first is dropped if the second can be reached directly; otherwise, the
    // midpoint x = 5 replaces it if that is reachable.
    if (route.size() > 1) {
        const Vector3 between = (route[0] + route[1]) / 2;
        if (IsConnected(start, route[1], bodySize))
            route.erase(route.begin());
        else if (IsConnected(start, between, bodySize))
            route[0] = between;
    }
    if (route.size() > 1 && IsConnected(end, route[route.size() - 2], bodySize))
        route.pop_back();
    // A single waypoint that is farther away than the destination would be a detour: at distance
    // 8, with the destination at 5, it is dropped. GetRoute still appends the destination.
    if (route.size() == 1 && Length(route[0] - start) > Length(end - start))
        route.clear();
}

} // namespace

WayPointManager::WayPointManager() : MasterTable(1) {}

// The file holds the positions of all points first, then their child lists. Therefore all rows
// exist before GetAt looks up a child among them.
void WayPointManager::Serialize(TableFile& file, std::int32_t /*version*/, std::vector<WayPoint>& rows) {
    file.IntList(rows, [&](WayPoint& point) { file.Vec3(point.position); });
    for (WayPoint& point : rows)
        file.IntList(point.child, [&](std::int32_t& child) {
            file.Int(child);
            GetAt(rows, child);
        });
}

bool WayPointManager::LoadFile(const std::string& fileName) {
    Finalization();
    if (fileName.empty())
        return false;
    _request.Start("system/waypoint/" + fileName + ".bin");
    return true;
}

void WayPointManager::Finalization() {
    Unload();
    _request.Cancel();
}

std::int32_t WayPointManager::FindNearest(Vector3 position, float bodySize) const {
    std::vector<std::pair<float, std::int32_t>> points; // nearest first: usually, only a few have to be tested
    for (const WayPoint& point : records)
        points.emplace_back(Length(point.position - position), static_cast<std::int32_t>(points.size()));
    std::ranges::sort(points);
    // All points are tried with the full radius first, so a distant point with enough room is
    // preferred to a near one that only the half radius reaches.
    for (const float radius : {bodySize, bodySize / 2}) { // next to a wall, the full radius would always collide
        const auto nearest = std::ranges::find_if(points, [&](const auto& point) {
            return IsConnected(position, records[static_cast<std::size_t>(point.second)].position, radius);
        });
        if (nearest != points.end())
            return nearest->second;
    }
    return -1;
}

std::vector<Vector3> WayPointManager::GetRoute(Vector3 start, Vector3 end, float bodySize) {
    _request.Apply(*this);
    // Distant characters may not have been placed on the ground yet, and have no line of sight from below it.
    const Vector3 goal{end.x, std::max(end.y, CharacterMoveCalculator::GetGroundedY(end)), end.z};
    const std::int32_t first = FindNearest(start, bodySize), last = FindNearest(goal, bodySize);
    // Also the result while the file is loading, since there are no records to find.
    if (first < 0 || last < 0)
        return {};
    const auto getPosition = [this](std::int32_t point) { return records[static_cast<std::size_t>(point)].position; };
    const auto forEachNext = [&](std::int32_t point, auto go) {
        for (const std::int32_t next : records[static_cast<std::size_t>(point)].child)
            go(next, Length(getPosition(next) - getPosition(point)));
    };
    std::vector<Vector3> route;
    // The straight distance never exceeds the length of the remaining path, so the estimate speeds
    // up the search without missing the shortest route.
    const auto getRest = [&](std::int32_t point) { return Length(getPosition(last) - getPosition(point)); };
    for (const std::int32_t point : FindCheapestPath(first, last, forEachNext, getRest))
        route.push_back(getPosition(point));
    if (route.empty())
        return {};
    // Trimming uses the grounded goal, since its casts need a line of sight, but the caller gets
    // its own `end` as the last point.
    ShortenEnds(route, start, goal, bodySize);
    route.push_back(end);
    return route;
}

} // namespace game
