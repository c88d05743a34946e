#pragma once

#include "core/util/DateTime.h"
#include "net/web/WebCoinType.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <cstdint>
#include <string>

namespace game {

// What a page of the web shop shows about a product.
struct WebShopProductData {
    // Counts one more purchase.
    void Purchase();
    bool IsPurchaseUnavailable() const { // the player has bought as many as possible
        return (buyLimitFlag && buyLimitRemain < 1) || purchase_number >= purchase_limit;
    }
    // Until the end of the sale; below 0 if there is no end.
    std::int64_t GetRemainedLimitTimeSeconds(DateTime now) const;

    std::int32_t ProductIdNumber = 0;
    std::string name, explainText;
    std::int32_t iconId = 0;
    std::int32_t informationId = 0; // of a web page about the product; 0 for none
    std::int32_t cost = 0;          // the present price of one
    CostIconType costIcon{};
    WebCoinType coinType{};    // the kind of gems in which it is paid
    bool NeedsSuspend = false; // sold out, or the player has it already
    std::int32_t purchase_limit = -1, purchase_number = -1;
    bool buyLimitFlag = false;
    std::int32_t buyLimitRemain = 0;
    DateTime saleEnd{DateTime::MaxTicks}; // by the server's time
    bool isNew = false;
};

} // namespace game
