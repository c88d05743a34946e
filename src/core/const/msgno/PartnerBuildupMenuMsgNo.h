#pragma once

#include <cstdint>

namespace game {

struct PartnerBuildupMenuMsgNo {
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_BUTTON_TITLE_BUILD = 1;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_BUTTON_TITLE_LIMITBREAK = 2;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_FAILURE_BUILDUP = 4;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_RESET_CONFIRM = 5;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_INFO_LIMITBREAK = 6;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_BUTTON_LIMITBREAK = 8;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_BUTTON_MAX_LIMITBREAK = 9;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_BUTTON_NOT_ENOUGH_LIMITBREAK = 10;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_FAILURE_RESET = 11;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_TITLE_SELECT_ITEM = 12;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_LIMITBREAK_TITLE_SELECT_ITEM = 13;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_RESET_SUCCESS = 14;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_FULL = 15;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_COUNT = 16;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_LIMITBREAK_COUNT = 17;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_RESET_CONFIRM_FINAL = 19;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_BUTTON_TITLE_RESET_2 = 20;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_ITEM_LIST_EMPTY = 21;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_INPUT_NUMBER_TITLE = 22;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_INPUT_NUMBER_CONTENT = 23;
    static constexpr std::int32_t PARTNER_BUILDUP_MENU_MSG_BUILDUP_CONFIRM_TITLE = 24;
};

} // namespace game
