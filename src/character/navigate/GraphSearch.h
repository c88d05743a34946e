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

// Finds the cheapest path through a graph by the A* algorithm. The result includes both ends, and is empty if there is
// no path. Of several paths with the same cost, it returns the first one found.
//
//     forEachNext(node, go)   calls go(next, cost) for every neighbour of the node
//     getRest(node)           a lower bound for the cost from there to the goal; 0 if unknown
template <class ForEachNext, class GetRest>
std::vector<std::int32_t> FindCheapestPath(std::int32_t start, std::int32_t goal, ForEachNext forEachNext,
                                           GetRest getRest) {
    struct Step {
        std::int32_t node;
        std::size_t parent; // index in `steps`; the first step is its own parent
        float cost;
    };
    std::vector<Step> steps{{start, 0, 0}};
    using Open = std::pair<float, std::size_t>; // estimated total cost, and index of the step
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
