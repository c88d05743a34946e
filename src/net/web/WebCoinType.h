#pragma once

namespace game {

// The type of gems used for a purchase.
enum class WebCoinType {
    Both = 0,
    Free = 1,
    Paid = 2,
};

} // namespace game
