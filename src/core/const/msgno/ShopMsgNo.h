#pragma once

#include <cstdint>

namespace game {

struct ShopMsgNo {
    static constexpr std::int32_t GACHA_OK = 1;
    static constexpr std::int32_t SHOP_CATEGORY_GACHA = 4;
    static constexpr std::int32_t SHOP_CATEGORY_SHOP = 5;
    static constexpr std::int32_t SHOP_CATEGORY_CHANGE = 6;
    static constexpr std::int32_t SHOP_SHOP_CONFIRM = 8;
    static constexpr std::int32_t SHOP_CHANGE_CONFIRM = 9;
    static constexpr std::int32_t SHOP_ALERT_FAILED_GACHALIST = 12;
    static constexpr std::int32_t SHOP_ALERT_FAILED_SHOP = 14;
    static constexpr std::int32_t SHOP_INFO_SUCCESSED_SHOP = 18;
    static constexpr std::int32_t SHOP_ALERT_GACHA_PRESENT_BOX = 28;
    static constexpr std::int32_t SHOP_ERROR_CHANGE_FAILED_UNKNOWN = 29;
    static constexpr std::int32_t SHOP_ERROR_CHANGE_FAILED_NOT_ENOUGH_KARIGOLD = 30;
    static constexpr std::int32_t SHOP_ERROR_CHANGE_FAILED_COMPOSE_QUOTA_MAX = 31;
    static constexpr std::int32_t SHOP_ERROR_CHANGE_FAILED_BAG_IS_FULL = 32;
    static constexpr std::int32_t SHOP_INFO_CHANGE_SUCCESS = 33;
    static constexpr std::int32_t SHOP_CHANGE_CONFIRM_LIKE = 38;
    static constexpr std::int32_t SHOP_ERROR_CHANGE_FAILED_NOT_ENOUGH_LIKE_POINT = 42;
    static constexpr std::int32_t GACHA_STEP = 43;
    static constexpr std::int32_t GACHA_TICKET = 44;
    static constexpr std::int32_t GACHA_NUM = 45;
    static constexpr std::int32_t GACHA_SET = 46;
    static constexpr std::int32_t SHOP_DISABLE_SOLDOUT = 49;
    static constexpr std::int32_t SHOP_INFO_EXPAND_BOND = 51;
    static constexpr std::int32_t SHOP_INFO_EXPAND_COMPOSE = 52;
    static constexpr std::int32_t SHOP_INFO_EXPAND_BAG = 53;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_BOND_LIMIT = 54;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_COMPOSE_LIMIT = 55;
    static constexpr std::int32_t SHOP_ERROR_TITLE_BOND_LIMIT = 58;
    static constexpr std::int32_t SHOP_ERROR_TITLE_COMPOSE_LIMIT = 59;
    static constexpr std::int32_t SHOP_INFO_BUY_SUCCESS_PARTIAL = 60;
    static constexpr std::int32_t SHOP_INFO_EXPAND_GUIDE = 62;
    static constexpr std::int32_t SHOP_ALERT_ACQUISITIONUPPER_LIMIT = 63;
    static constexpr std::int32_t SHOP_ALERT_IMPOSSIBLE_TO_ACQUIRE = 65;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_BAG_MSG = 81;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_BOND_MSG = 82;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_COMPOSE_MSG = 83;
    static constexpr std::int32_t SHOP_DIALOG_BEFORE_AFTER_VALUE_MSG = 84;
    static constexpr std::int32_t SHOP_DIALOG_LACK_OF_VALUE_MSG = 85;
    static constexpr std::int32_t SHOP_GACHA_FIRST_TIME_FREE = 86;
    static constexpr std::int32_t SHOP_TITLE_PREVIEW_AVATAR = 93;
    static constexpr std::int32_t SHOP_GACHA_LIMITED = 97;
    static constexpr std::int32_t SHOP_FREE_DAY = 98;
    static constexpr std::int32_t SHOP_SOLDOUT = 99;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_WAREHOUSE_MSG = 100;
    static constexpr std::int32_t SHOP_INFO_EXPAND_WAREHOUSE = 101;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_WAREHOUSE_LIMIT_TITLE = 102;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_WAREHOUSE_LIMIT_MESSAGE = 103;
    static constexpr std::int32_t SHOP_SHOP_CONFIRM_PAID = 105;
    static constexpr std::int32_t SHOP_SHOP_CONFIRM_BOTH = 107;
    static constexpr std::int32_t SHOP_SHOP_CONFIRM_BOTH_LACK = 109;
    static constexpr std::int32_t SHOP_LIMIT_TIME = 110;
    static constexpr std::int32_t SHOP_LEFT_TIME = 113;
    static constexpr std::int32_t SHOP_LEFT_DAY = 114;
    static constexpr std::int32_t SHOP_ERROR_CHANGE_FAILED_INVALID_PERIOD = 115;
    static constexpr std::int32_t SHOP_GACHA_TOTAL_COUNT = 126;
    static constexpr std::int32_t SHOP_INFO_EXPAND_TEMPLATE_AVATAR = 143;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_TEMPLATE_AVATAR_LIMIT_TITLE = 144;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_TEMPLATE_AVATAR_LIMIT_MESSAGE = 145;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_TEMPLATE_AVATAR_MSG = 146;
    static constexpr std::int32_t SHOP_INFO_EXPAND_TEMPLATE_EQUIP = 147;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_TEMPLATE_EQUIP_LIMIT_TITLE = 148;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_TEMPLATE_EQUIP_LIMIT_MESSAGE = 149;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_TEMPLATE_EQUIP_MSG = 150;
    static constexpr std::int32_t SHOP_ERROR_CHANGE_FAILED_UPPER_LIMIT = 151;
    static constexpr std::int32_t SHOP_ERROR_CHANGE_FAILED_ALREADY_REWARDED = 152;
    static constexpr std::int32_t SHOP_INPUT_NUMBER_TITLE = 153;
    static constexpr std::int32_t SHOP_INPUT_NUMBER_CONTENT = 154;
    static constexpr std::int32_t SHOP_CHANGE_CONFIRM_LIKE_WITH_STACK = 155;
    static constexpr std::int32_t SHOP_CHANGE_CONFIRM_WITH_STACK = 156;
    static constexpr std::int32_t SHOP_CHANGE_CONFIRM_MESSAGE = 157;
    static constexpr std::int32_t SHOP_CHANGE_CONFIRM_TOTAL_AND_POSSESSION_LIKE = 158;
    static constexpr std::int32_t SHOP_CHANGE_CONFIRM_TOTAL_AND_POSSESSION = 159;
    static constexpr std::int32_t SHOP_GACHA_BANNER_DETAIL = 165;
    static constexpr std::int32_t SHOP_GACHA_BANNER_PREVIEW = 166;
    static constexpr std::int32_t SHOP_OWNED = 167;
    static constexpr std::int32_t SHOP_PAID = 171;
    static constexpr std::int32_t SHOP_INFO_EXPAND_MATERIAL = 172;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_MATERIAL_LIMIT_TITLE = 173;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_MATERIAL_LIMIT_MESSAGE = 174;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_MATERIAL_MSG = 175;
    static constexpr std::int32_t SHOP_INFO_EXPAND_FURNITURE = 176;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_FURNITURE_LIMIT_TITLE = 177;
    static constexpr std::int32_t SHOP_ERROR_EXPAND_FURNITURE_LIMIT_MESSAGE = 178;
    static constexpr std::int32_t SHOP_EXTEND_CAPACITY_OF_FURNITURE_MSG = 179;
};

} // namespace game
