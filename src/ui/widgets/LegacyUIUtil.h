#pragma once

#include <cstdint>

namespace game {

// Small helps for code-built menus.
class LegacyUIUtil {
public:
    // Where a cursor goes in a grid that is filled row by row. It begins at the first item, stops at the edges or goes
    // around them, and never goes beyond the last item.
    static std::int32_t CalcListInputMove(std::int32_t columns, std::int32_t count, std::int32_t index, std::int32_t lr,
                                          std::int32_t ud, bool xLoop, bool yLoop);
};

} // namespace game
