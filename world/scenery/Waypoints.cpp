/*
 * Builds a graph of waypoints over the walkable ground of a map and stores it as a binary file.
 * The road's points go in first and are linked in sequence; a flood fill from the first of them
 * then adds points where none is in reach, and areas that are still apart are joined last. Points
 * and links are parallel lists addressed by index, so a point must keep its index once added. The
 * road needs at least one point, and exploring has to come before saving.
 */
#include "world/scenery/Waypoints.h"

#include "character/navigate/WayPointManager.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <numeric>
#include <set>
#include <utility>

namespace world {
namespace {

constexpr float body = 0.36f, farthest = 8; // radius of a character; greatest distance between waypoints
constexpr float detour = 4.5f;              // maximum distance to the nearest waypoint, where each path begins

class WayFinder {
public:
    WayFinder(const Site& site, const std::vector<Vector2>& road) : _site(site) {
        for (const Vector2 point : road)
            Add(point);
        for (std::size_t i = 1; i < road.size(); ++i) // also across bridges and piers
            Link(i - 1, i);
    }

    // Flood-fills the walkable area. Where no waypoint is in sight, the previous step becomes one.
    void Explore() {
        constexpr float step = 0.75f;
        using Cell = std::pair<int, int>;
        const Vector2 start = _points.front();
        const auto getPlace = [&](Cell cell) {
            return start + Vector2{static_cast<float>(cell.first), static_cast<float>(cell.second)} * step;
        };
        std::set<Cell> known{{0, 0}};
        for (std::deque<Cell> open(known.begin(), known.end()); !open.empty(); open.pop_front())
            for (const auto& [x, z] : {Cell{1, 0}, Cell{-1, 0}, Cell{0, 1}, Cell{0, -1}}) {
                const Cell next{open.front().first + x, open.front().second + z};
                const Vector2 from = getPlace(open.front()), to = getPlace(next);
                // A blocked step leaves the cell unknown, so that another neighbor may still reach
                // it.
                if (known.contains(next) || !_site.IsOpen(from, to, body))
                    continue;
                known.insert(next);
                open.push_back(next);
                // A cell is covered by a waypoint less than 4.5 away with an open, dry path. For a
                // cell that is itself under water, dryness is waived, since no path ending there
                // could pass the test.
                if (std::ranges::none_of(_points, [&](Vector2 point) {
                        return Length(to - point) < detour && IsSeen(point, to) && (IsDry(point, to) || !IsDry(to, to));
                    }))
                    Add(from);
            }
        Wade();
    }

    std::vector<std::uint8_t> Save() const {
        game::WayPointManager ways;
        for (std::size_t i = 0; i < _points.size(); ++i) {
            const Vector2 at = _points[i];
            // Ground below zero is raised to zero: a height of -1 is saved as 0.02.
            ways.records.push_back({{at.x, std::max(_site.GetHeight(at.x, at.y), 0.f) + 0.02f, at.y}, _links[i]});
        }
        return ways.SaveBinary();
    }

private:
    bool IsSeen(Vector2 from, Vector2 to, float radius = body) const {
        return Length(to - from) < farthest && _site.IsOpen(from, to, radius);
    }
    bool IsDry(Vector2 from, Vector2 to) const {
        constexpr float step = 0.4f, bank = -0.3f;
        // The extra step keeps samples less than 0.4 apart: a length of 1 gives 3 steps and 4
        // samples. It also avoids a division by zero when both ends are the same, which tests a
        // single spot.
        const int steps = static_cast<int>(Length(to - from) / step) + 1;
        for (int i = 0; i <= steps; ++i) {
            const Vector2 at = from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps));
            if (_site.GetHeight(at.x, at.y) < bank)
                return false;
        }
        return true;
    }
    // Adds paths through water, only where nothing else leads to the other side.
    void Wade() {
        struct Ford {
            float length;
            std::size_t from, to;
        };
        std::vector<Ford> fords;
        std::vector<std::size_t> lands(_points.size()); // connected component of each waypoint, named by its first one
        std::iota(lands.begin(), lands.end(), 0u);
        const auto join = [&](std::size_t a, std::size_t b) {
            // Copies both labels, because replace takes them by reference and lands[b] itself
            // changes while the list is overwritten.
            std::ranges::replace(lands, std::size_t{lands[b]}, std::size_t{lands[a]});
        };
        for (std::size_t from = 0; from < _points.size(); ++from) {
            for (const std::int32_t to : _links[from])
                join(from, static_cast<std::size_t>(to));
            // Gathers pairs with the narrow radius and without the dry test, so connections that
            // Add passed over are candidates too.
            for (std::size_t to = 0; to < from; ++to)
                if (IsSeen(_points[from], _points[to]))
                    fords.push_back({Length(_points[to] - _points[from]), from, to});
        }
        // With the shortest first, two areas get their shortest crossing: of two that are 5 and 7
        // long, the second finds both ends already in one area and is skipped.
        std::ranges::sort(fords, {}, &Ford::length);
        for (const Ford& ford : fords)
            if (lands[ford.from] != lands[ford.to]) {
                Link(ford.from, ford.to);
                join(ford.from, ford.to);
            }
    }
    void Link(std::size_t a, std::size_t b) {
        // Links are stored in both directions, so looking in one of the lists is enough.
        if (std::ranges::find(_links[a], static_cast<std::int32_t>(b)) != _links[a].end())
            return;
        _links[a].push_back(static_cast<std::int32_t>(b));
        _links[b].push_back(static_cast<std::int32_t>(a));
    }
    void Add(Vector2 point) {
        _points.push_back(point);
        _links.emplace_back();
        // The first pass links all waypoints in sight with a clearance of 0.54. The second runs
        // only if there were none, and stops after one link because the condition is checked again
        // each time.
        for (const float radius : {body * 1.5f, body}) // uses narrow gaps only where necessary
            for (std::size_t other = 0; other + 1 < _points.size() && (radius > body || _links.back().empty()); ++other)
                if (IsSeen(_points[other], point, radius) && IsDry(_points[other], point))
                    Link(other, _points.size() - 1);
    }

    const Site& _site;
    std::vector<Vector2> _points;
    std::vector<std::vector<std::int32_t>> _links;
};

} // namespace

void AddWaypoints(Files& files, const std::string& map, const Site& site, const std::vector<Vector2>& road) {
    WayFinder finder(site, road);
    finder.Explore();
    files.Add("system/waypoint/" + map + ".bin/points.bytes", finder.Save());
}

} // namespace world
