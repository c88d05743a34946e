/*
 * Names the shop's message numbers, most of them for extending a capacity.
 */
#pragma once

#include <cstdint>

namespace game {

struct ShopMsgNo {
    // The capacity messages are not one range: bag, bond and compose have 81 to 83, the warehouse
    // 100, and the others 146, 150, 175 and 179, so the number can't be computed from the kind of
    // storage.
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_BAG_MSG = 81;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_BOND_MSG = 82;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_COMPOSE_MSG = 83;
    static constexpr std::int32_t SHOP_DIALOG_BEFORE_AFTER_VALUE_MSG = 84;
    static constexpr std::int32_t SHOP_DIALOG_LACK_OF_VALUE_MSG = 85;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_WAREHOUSE_MSG = 100;
    static constexpr std::int32_t SHOP_LEFT_TIME = 113;
    static constexpr std::int32_t SHOP_LEFT_DAY = 114;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_TEMPLATE_AVATAR_MSG = 146;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_TEMPLATE_EQUIP_MSG = 150;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_MATERIAL_MSG = 175;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_FURNITURE_MSG = 179;
};

} // namespace game
