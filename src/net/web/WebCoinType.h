#pragma once

namespace game {

// Which gems pay for something.
enum class WebCoinType {
    Both = 0,
    Free = 1,
    Paid = 2,
};

} // namespace game
