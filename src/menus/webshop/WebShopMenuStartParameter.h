#pragma once

#include "menus/MenuTypes.h"

#include <cstdint>
#include <string_view>

namespace game {

// Selects the page and product that the web shop opens.
struct WebShopMenuStartParameter {
    static WebShopMenuStartParameter InitByQuery(std::string_view query); // from a link on a news page

    WebShopBootType startType{};
    std::int32_t firstSelectItemId = 0; // the product to scroll to first; 0 for none
};

} // namespace game
