#pragma once

#include "core/util/DateTime.h"
#include "net/web/WebCoinType.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <cstdint>
#include <string>

namespace game {

// What a page of the web shop shows of something that it sells.
struct WebShopProductData {
    // One more was bought.
    void Purchase();
    bool IsPurchaseUnavailable() const { // the player has had as many as there are
        return (buyLimitFlag && buyLimitRemain < 1) || purchase_number >= purchase_limit;
    }
    std::int64_t GetRemainedLimitTimeSeconds(DateTime now) const; // of its sale; below 0 for no limit

    std::int32_t ProductIdNumber = 0;
    std::string name, explainText;
    std::int32_t iconId = 0;
    std::int32_t informationId = 0; // of a page about it; 0 for none
    std::int32_t cost = 0;          // what one costs now
    CostIconType costIcon{};
    WebCoinType coinType{};    // which gems pay
    bool NeedsSuspend = false; // it is sold out, or the player has it already
    std::int32_t purchase_limit = -1, purchase_number = -1;
    bool buyLimitFlag = false;
    std::int32_t buyLimitRemain = 0;
    DateTime saleEnd{DateTime::MaxTicks}; // by the server's clock
    bool isNew = false;
};

} // namespace game
