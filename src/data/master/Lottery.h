#pragma once

#include "platform/math/MathHelper.h"

#include <algorithm>
#include <cstdint>

namespace game {

// Draws a random row by weight, or returns null if no row has a weight. `draw(total)` must return a random number in
// [0, total), where `total` is the sum of all weights.
template <class Rows, class GetWeight, class Draw>
auto DrawByWeight(const Rows& rows, GetWeight getWeight, Draw draw) {
    std::int32_t total = 0;
    for (const auto& row : rows)
        total = MathHelper::SafeAdd(total, std::max(getWeight(row), 0));
    std::int32_t left = total == 0 ? 0 : draw(total);
    for (const auto& row : rows) {
        const std::int32_t weight = std::max(getWeight(row), 0);
        if (left < weight)
            return &row;
        left -= weight;
    }
    return decltype(&*rows.begin())();
}

} // namespace game
