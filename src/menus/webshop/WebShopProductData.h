#pragma once

#include "core/util/DateTime.h"
#include "net/web/WebCoinType.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <cstdint>
#include <string>

namespace game {

// The data of a product that web shop pages display.
struct WebShopProductData {
    // Counts one more purchase.
    void Purchase();
    bool IsPurchaseUnavailable() const { // the purchase limit is reached
        return (buyLimitFlag && buyLimitRemain < 1) || purchase_number >= purchase_limit;
    }
    // Returns the seconds until the sale ends, 0 if it has ended, or -1 if it never ends.
    std::int64_t GetRemainedLimitTimeSeconds(DateTime now) const;

    std::int32_t ProductIdNumber = 0;
    std::string name, explainText;
    std::int32_t iconId = 0;
    std::int32_t informationId = 0; // ID of a web page about the product; 0 for none
    std::int32_t cost = 0;          // current unit price
    CostIconType costIcon{};
    WebCoinType coinType{};    // type of gems required
    bool NeedsSuspend = false; // sold out, or already owned by the player
    std::int32_t purchase_limit = -1, purchase_number = -1;
    bool buyLimitFlag = false;
    std::int32_t buyLimitRemain = 0;
    DateTime saleEnd{DateTime::MaxTicks}; // server time
    bool isNew = false;
};

} // namespace game
