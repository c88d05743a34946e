#pragma once

#include <cstdint>

namespace game {

struct ItemSynthesisMenuMsgNo {
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_ALERT_SYNTHESIS_ABORT_TITLE = 101;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_ALERT_SYNTHESIS_ABORT_CONTENT = 102;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_ALERT_CONTINUOUS_TITLE = 104;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_ALERT_CONTINUOUS_CONTENT = 105;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_ALERT_SUCCESS_CONTINUOUS_TITLE = 106;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_ALERT_SUCCESS_CONTINUOUS_CONTENT = 107;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_ALERT_SYNTHESIS_FAILED = 108;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_ALERT_BAG_IS_FULL = 109;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_ALERT_SHORTENING_TITLE = 110;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_GET = 1001;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_SHORTENING = 1002;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CANCEL = 1003;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE = 1004;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_LIST_EMPTY = 1101;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_SORT_DEFAULT_ASC = 1401;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_SORT_DEFAULT_DESC = 1402;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_SORT_OBTAINED_TIME_ASC = 1403;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_SORT_OBTAINED_TIME_DESC = 1404;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_SLOT_CREATED = 2001;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_SLOT_DAY = 2002;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_SLOT_HOUR = 2003;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_SLOT_EMPTY = 2004;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_FINISHED_TIME_DAY = 3004;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_FINISHED_TIME_HOUR = 3005;
    static constexpr std::int32_t ITEM_SYNTHESIS_MENU_MSG_RECIPE_FINISHED_TIME_MINUTE = 3006;
};

} // namespace game
