#include "menus/webshop/WebShopProductData.h"

#include "core/util/TimeUtil.h"

#include <algorithm>

namespace game {

void WebShopProductData::Purchase() {
    if (buyLimitFlag)
        --buyLimitRemain;
    ++purchase_number;
}

void WebShopProductData::SetEnd(DateTime end, DateTime now) {
    remainedLimitTimeSeconds = end.ticks >= TimeUtil::MaxValue.ticks
                                   ? -1
                                   : std::max<std::int64_t>(end.ticks - now.ticks, 0) / DateTime::TicksPerSecond;
}

} // namespace game
