#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <queue>
#include <unordered_set>
#include <utility>
#include <vector>

namespace game {

// The cheapest way through a graph, both ends included; empty when there is none. Of equal ones the first that was
// found counts.
//
//     forEachNext(node, go)   calls go(next, cost) for every node that can be reached from there
//     getRest(node)           what the way from there to the goal costs at least; 0 if nobody knows
template <class ForEachNext, class GetRest>
std::vector<std::int32_t> FindCheapestPath(std::int32_t start, std::int32_t goal, ForEachNext forEachNext,
                                           GetRest getRest) {
    struct Step {
        std::int32_t node;
        std::size_t parent; // its place among the steps; the first is its own
        float cost;
    };
    std::vector<Step> steps{{start, 0, 0}};
    using Open = std::pair<float, std::size_t>; // the whole way's cost and the step
    std::priority_queue<Open, std::vector<Open>, std::greater<>> open;
    open.emplace(0.f, 0);
    std::unordered_set<std::int32_t> closed;
    while (!open.empty()) {
        std::size_t place = open.top().second;
        const Step step = steps[place];
        open.pop();
        if (step.node == goal) {
            std::vector<std::int32_t> path{goal};
            for (; place != 0; place = steps[place].parent)
                path.push_back(steps[steps[place].parent].node);
            std::ranges::reverse(path);
            return path;
        }
        if (!closed.insert(step.node).second)
            continue;
        forEachNext(step.node, [&](std::int32_t next, float cost) {
            open.emplace(step.cost + cost + getRest(next), steps.size());
            steps.push_back({next, place, step.cost + cost});
        });
    }
    return {};
}

} // namespace game
