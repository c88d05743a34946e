#pragma once

#include <cstdint>

namespace game {

struct JobWeaponMsgNo {
    static constexpr std::int32_t JOBWEAPON_RECV_BUILD_PASSIVE = 1;
    static constexpr std::int32_t JOBWEAPON_RECV_BUILD_JOB_UNIQUE = 2;
    static constexpr std::int32_t JOBWEAPON_RECV_RECEIVE = 3;
    static constexpr std::int32_t JOBWEAPON_RECV_DISCARD = 4;
    static constexpr std::int32_t JOBWEAPON_RECV_RESELECTION_START = 5;
    static constexpr std::int32_t JOBWEAPON_RECV_RESELECTION_CONFIRM = 6;
    static constexpr std::int32_t JOBWEAPON_RECV_RESELECTION_CONFIRM_CANCEL = 7;
    static constexpr std::int32_t JOBWEAPON_MENU_LERNING_RARITY = 101;
    static constexpr std::int32_t JOBWEAPON_MENU_PASSIVE_GROUP_A = 102;
    static constexpr std::int32_t JOBWEAPON_MENU_PASSIVE_GROUP_B = 103;
    static constexpr std::int32_t JOBWEAPON_MENU_PASSIVE_GROUP_C = 104;
    static constexpr std::int32_t JOBWEAPON_MENU_PASSIVE_GROUP = 105;
    static constexpr std::int32_t JOBWEAPON_MENU_ABILITY_GROUP_BUTTON_SELECT = 201;
    static constexpr std::int32_t JOBWEAPON_MENU_ABILITY_GROUP_WINDOW = 202;
    static constexpr std::int32_t JOBWEAPON_MENU_ABILITY_GROUP_DESCRIPTION = 203;
    static constexpr std::int32_t JOBWEAPON_MENU_ABILITY_UNIQUE_DESCRIPTION = 204;
    static constexpr std::int32_t JOBWEAPON_MENU_ABILITY_UNIQUE_WINDOW = 205;
    static constexpr std::int32_t JOBWEAPON_MENU_BACK_BUTTON = 301;
    static constexpr std::int32_t JOBWEAPON_MENU_LIST_EMPTY = 302;
    static constexpr std::int32_t JOBWEAPON_MENU_ABILITY_ITEM_ENABLE = 401;
    static constexpr std::int32_t JOBWEAPON_MENU_ABILITY_ITEM_DISABLE = 402;
    static constexpr std::int32_t JOBWEAPON_MENU_ABILITY_ITEM_ENCHANTED_EXPLANATION = 403;
    static constexpr std::int32_t JOBWEAPON_MENU_ABILITY_ITEM_WINDOW_GROUP_DESCRIPTION = 404;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_EXPLANATION = 501;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_NAME_DISCARD_DISABLE = 502;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_NAME_RECEIVE_DISABLE = 503;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_BUILDUP = 504;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_DISCARD = 505;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_RECEIVE = 506;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_BUTTON_RESELECTION = 507;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_WINDOW = 508;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_LIST_EMPTY_BUILDUP = 509;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_LIST_EMPTY_DISCARD = 510;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_LIST_EMPTY_RECEIVE = 511;
    static constexpr std::int32_t JOBWEAPON_MENU_WEAPON_ITEM_LIST_EMPTY_RESELECTION = 512;
    static constexpr std::int32_t JOBWEAPON_MENU_QUEST_LIST_TITLE = 601;
    static constexpr std::int32_t JOBWEAPON_MENU_AWAKE_QUEST_LIST_TITLE = 602;
    static constexpr std::int32_t JOBWEAPON_MENU_QUEST_LIST_ITEM_NAME = 603;
    static constexpr std::int32_t JOBWEAPON_MENU_AWAKE_QUEST_LIST_ITEM_NAME = 604;
    static constexpr std::int32_t JOBWEAPON_MENU_QUEST_LIST_ITEM_CONDITION_1 = 605;
    static constexpr std::int32_t JOBWEAPON_MENU_QUEST_LIST_ITEM_CONDITION_2 = 606;
    static constexpr std::int32_t JOBWEAPON_MENU_QUEST_LIST_ITEM_BUTTON_RECEIVE = 607;
    static constexpr std::int32_t JOBWEAPON_MENU_QUEST_LIST_ITEM_BUTTON_RECEIVING = 608;
    static constexpr std::int32_t JOBWEAPON_MENU_RESELECTION_LIST_DISCRIPTION = 702;
    static constexpr std::int32_t JOBWEAPON_INFO_ABILITY_ENCHANTED_TITLE = 801;
    static constexpr std::int32_t JOBWEAPON_INFO_ABILITY_ENCHANTED_LIST_EMPTY = 802;
    static constexpr std::int32_t JOBWEAPON_INFO_MATERIAL_TITLE = 803;
    static constexpr std::int32_t JOBWEAPON_INFO_MATERIAL_LEVEL_NAME = 808;
    static constexpr std::int32_t JOBWEAPON_SIDE_PANEL_BUILDUP = 1001;
    static constexpr std::int32_t JOBWEAPON_SIDE_PANEL_RECEIVE = 1002;
    static constexpr std::int32_t JOBWEAPON_SIDE_PANEL_DISCARD = 1003;
    static constexpr std::int32_t JOBWEAPON_SIDE_PANEL_QUEST = 1004;
    static constexpr std::int32_t JOBWEAPON_SIDE_PANEL_AWAKE_QUEST = 1005;
    static constexpr std::int32_t JOBWEAPON_POPUP_TITLE_RESULT = 2001;
    static constexpr std::int32_t JOBWEAPON_POPUP_TITLE_BUILD_DISABLE = 2002;
    static constexpr std::int32_t JOBWEAPON_POPUP_TITLE_CONFIRM = 2003;
    static constexpr std::int32_t JOBWEAPON_POPUP_TITLE_DISCARD_COMPLETE = 2005;
    static constexpr std::int32_t JOBWEAPON_POPUP_TITLE_QUEST_RECEIVE_FAILURE = 2006;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_BUILD_CONFIRM = 3001;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_AWAKE_BUILD_CONFIRM = 3002;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_UNIQUE_ABILITY_NONE = 3003;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_BUILD_DISABLE_LIMIT = 3004;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_BUILD_DISABLE_MATERIAL = 3005;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_BUILD_DISABLE = 3006;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_RECV_FAILURE = 3007;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_DISCARD_CONFIRM = 3008;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_DISCARD_LAST_CONFIRM = 3009;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_QUEST_ALREADY_RECEIVE = 3010;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_QUEST_RECEIVE_CONFIRM = 3011;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_QUEST_RECEIVE_RESULT = 3012;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_RECEIVE_CONFIRM = 3013;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_RESELECTION_CONFIRM = 3014;
    static constexpr std::int32_t JOBWEAPON_MENU_ITEM_PARAMETER_RANGE = 3015;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_RECV_BAG_IS_FULL = 3016;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_QUEST_OTHER_QUEST_OFFER = 3017;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_BUILD_LOCKED = 3018;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_BUILD_EQUIPPED = 3019;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_DISCARD_LOCKED = 3020;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_DISCARD_EQUIPPED = 3021;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_BUILD_CORE_EQUIPPED = 3022;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_DISCARD_CORE_EQUIPPED = 3023;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_QUEST_RECEIVE_FAILURE_OTHER_QUEST = 3024;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_RESELECTION_DISABLE_MATERIAL = 3025;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_AWAKE_QUEST_ALREADY_RECEIVE = 3026;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_AWAKE_QUEST_RECEIVE_CONFIRM = 3027;
    static constexpr std::int32_t JOBWEAPON_POPUP_MESSAGE_AWAKE_QUEST_RECEIVE_RESULT = 3028;
    static constexpr std::int32_t JOBWEAPON_MENU_INFO_BUTTON_BUILD = 4001;
    static constexpr std::int32_t JOBWEAPON_MENU_INFO_BUTTON_RESELECTION = 4002;
    static constexpr std::int32_t JOBWEAPON_ACASIC_WEAPON_NAME = 5001;
};

} // namespace game
