/*
 * Counts purchases against a product's limits and works out the time left in its sale, dropping
 * fractions of a second: 1.9 seconds left gives 1.
 */
#include "menus/webshop/WebShopProductData.h"

#include "core/util/TimeUtil.h"

#include <algorithm>

namespace game {

void WebShopProductData::Purchase() {
    if (buyLimitFlag)
        --buyLimitRemain;
    ++purchase_number;
}

std::int64_t WebShopProductData::GetRemainedLimitTimeSeconds(DateTime now) const {
    return saleEnd.ticks >= TimeUtil::MaxValue.ticks
               ? -1
               : std::max<std::int64_t>(saleEnd.ticks - now.ticks, 0) / DateTime::TicksPerSecond;
}

} // namespace game
