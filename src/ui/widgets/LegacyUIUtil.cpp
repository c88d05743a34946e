#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>

namespace game {
namespace {

// Only a step from the edge itself goes around.
std::int32_t StepAlong(std::int32_t at, std::int32_t step, std::int32_t count, bool loop) {
    const std::int32_t next = at + step;
    if (next < 0)
        return loop && at == 0 ? count - 1 : 0;
    if (next >= count)
        return loop && at == count - 1 ? 0 : count - 1;
    return next;
}

} // namespace

std::int32_t LegacyUIUtil::CalcListInputMove(std::int32_t columns, std::int32_t count, std::int32_t index,
                                             std::int32_t lr, std::int32_t ud, bool xLoop, bool yLoop) {
    if (count <= 0 || (lr == 0 && ud == 0))
        return index;
    if (index < 0)
        return 0;
    const std::int32_t column = StepAlong(index % columns, lr, columns, xLoop);
    const std::int32_t row = StepAlong(index / columns, ud, (count + columns - 1) / columns, yLoop);
    return std::min(column + columns * row, count - 1);
}

} // namespace game
