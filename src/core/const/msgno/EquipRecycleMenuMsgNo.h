#pragma once

#include <cstdint>

namespace game {

struct EquipRecycleMenuMsgNo {
    static constexpr std::int32_t SIDE_MENU_CUSTOM = 1;
    static constexpr std::int32_t SIDE_MENU_OVERLIMIT = 2;
    static constexpr std::int32_t SIDE_MENU_CONVERT = 3;
    static constexpr std::int32_t EQUIP_LIST_TITLE_CUSTOM = 101;
    static constexpr std::int32_t EQUIP_LIST_TITLE_OVERLIMIT = 102;
    static constexpr std::int32_t EQUIP_LIST_TITLE_CONVERT = 103;
    static constexpr std::int32_t EQUIP_LIST_EMPTY_TEXT = 104;
    static constexpr std::int32_t EQUIP_LIST_CONVERT_BUTTON = 105;
    static constexpr std::int32_t EQUIP_LIST_ITEM_BUTTON_SELECT = 106;
    static constexpr std::int32_t EQUIP_LIST_ITEM_BUTTON_DESELECT = 107;
    static constexpr std::int32_t ITEM_LIST_TITLE_CUSTOM = 201;
    static constexpr std::int32_t ITEM_LIST_TITLE_OVERLIMIT = 202;
    static constexpr std::int32_t ITEM_LIST_EMPTY_TEXT = 203;
    static constexpr std::int32_t ITEM_LIST_BACK_BUTTON = 204;
    static constexpr std::int32_t ITEM_LIST_ITEM_BUTTON_SELECT = 205;
    static constexpr std::int32_t ITEM_LIST_ITEM_BUTTON_DESELECT = 206;
    static constexpr std::int32_t ABILITY_LIST_TITLE = 301;
    static constexpr std::int32_t ABILITY_LIST_EMPTY_TEXT = 302;
    static constexpr std::int32_t ABILITY_LIST_ITEM_ABILITY_EMPTY = 303;
    static constexpr std::int32_t ABILITY_LIST_ITEM_ABILITY_INDEX = 304;
    static constexpr std::int32_t ABILITY_LIST_ITEM_OVERLIMIT = 305;
    static constexpr std::int32_t ABILITY_LIST_ITEM_BUTTON = 306;
    static constexpr std::int32_t ABILITY_LIST_ENABLE_OVERLIMIT = 307;
    static constexpr std::int32_t TRADE_TITLE_CONVERT = 401;
    static constexpr std::int32_t TRADE_TITLE_OVERLIMIT = 402;
    static constexpr std::int32_t POPUP_ABILITY_CUSTOM_CONFIRM_TITLE = 501;
    static constexpr std::int32_t POPUP_ABILITY_CUSTOM_CONFIRM_MESSAGE = 502;
    static constexpr std::int32_t POPUP_ABILITY_CUSTOM_RESULT_TITLE = 503;
    static constexpr std::int32_t POPUP_ABILITY_CUSTOM_RESULT_MESSAGE = 504;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_CONFIRM_TITLE = 505;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_CONFIRM_MESSAGE = 506;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_RESULT_CONFIRM_TITLE = 507;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_RESULT_CONFIRM_MESSAGE = 508;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_RESULT_TITLE = 509;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_RESULT_YES_MESSAGE = 510;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_RESULT_CANCEL_MESSAGE = 511;
    static constexpr std::int32_t POPUP_ALERT_RARE_ITEM_CONVERT_TITLE = 512;
    static constexpr std::int32_t POPUP_ALERT_RARE_ITEM_CONVERT_MESSAGE = 513;
    static constexpr std::int32_t POPUP_CONVERT_RESULT_TITLE = 514;
    static constexpr std::int32_t POPUP_CONVERT_RESULT_MESSAGE = 515;
    static constexpr std::int32_t POPUP_OVERLIMIT_CONFIRM_TITLE = 516;
    static constexpr std::int32_t POPUP_OVERLIMIT_CONFIRM_MESSAGE = 517;
    static constexpr std::int32_t POPUP_ABILITY_CUSTOM_FAILURE_TITLE = 601;
    static constexpr std::int32_t POPUP_ABILITY_CUSTOM_FAILURE_MESSAGE = 602;
    static constexpr std::int32_t POPUP_ABILITY_CUSTOM_FAILURE_MISMATHCH_ITEM_MESSAGE = 603;
    static constexpr std::int32_t POPUP_ABILITY_CUSTOM_FAILURE_NOT_HAVE_COST_MESSAGE = 604;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_FAILURE_TITLE = 701;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_FAILURE_MESSAGE = 702;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_FAILURE_MISMATHCH_ITEM_MESSAGE = 703;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_FAILURE_NOT_HAVE_COST_MESSAGE = 704;
    static constexpr std::int32_t POPUP_ABILITY_RESELECTION_FAILURE_ALREADY_HAVE_ABILITY_MESSAGE = 705;
    static constexpr std::int32_t POPUP_OVERLIMIT_FAILURE_TITLE = 801;
    static constexpr std::int32_t POPUP_OVERLIMIT_FAILURE_MESSAGE = 802;
    static constexpr std::int32_t POPUP_OVERLIMIT_FAILURE_NOT_HAVE_COST_MESSAGE = 803;
    static constexpr std::int32_t POPUP_OVERLIMIT_FAILURE_MAX_OVERLIMITED_MESSAGE = 804;
    static constexpr std::int32_t POPUP_CONVERT_FAILURE_TITLE = 901;
    static constexpr std::int32_t POPUP_CONVERT_FAILURE_MESSAGE = 902;
    static constexpr std::int32_t POPUP_CONVERT_FAILURE_EQUIPPED_MESSAGE = 903;
    static constexpr std::int32_t POPUP_CONVERT_FAILURE_JEWEL_EQUIPPED_MESSAGE = 904;
    static constexpr std::int32_t POPUP_CONVERT_FAILURE_LOCKED_MESSAGE = 905;
    static constexpr std::int32_t POPUP_CONVERT_FAILURE_BAG_IS_FULL_MESSAGE = 906;
    static constexpr std::int32_t EXPLANATION_ABILITY_CUSTOM = 1001;
    static constexpr std::int32_t EXPLANATION_OVERLIMIT = 1002;
    static constexpr std::int32_t EXPLANATION_CONVERT = 1003;
};

} // namespace game
