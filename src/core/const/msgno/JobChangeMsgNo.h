#pragma once

#include <cstdint>

namespace game {

struct JobChangeMsgNo {
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_ROOT_TITLE = 1;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_CHANGE_LIST = 2;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_QUEST = 3;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_SIDE_MENU_1RANK = 4;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_SIDE_MENU_2RANK = 5;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_SIDE_MENU_3RANK = 6;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_CONFIRM_FIRST_JOB_CHANGE = 51;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_ALERT_QUEST_OFFER_SUCCESS_CONTENT = 101;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_ALERT_QUEST_OFFER_FAILED_CONTENT = 102;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE = 103;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE_UNSET_SUBWEAPON = 104;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE_FAILED = 105;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOB_LIST_TITLE = 1001;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOB_QUEST_LIST_TITLE = 1002;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOB_LIST_EMPTY = 1101;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOB_QUEST_LIST_EMPTY = 1102;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOB_SKILL_LIST_EMPTY = 1103;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOB_BUTTON_LV = 1201;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOB_BUTTON_CHANGE = 1202;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOB_BUTTON_OFFER = 1203;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOB_BUTTON_GOOD_WEAPON = 1204;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOBINFO_SKILL_TITLE = 2001;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOBINFO_SKILL_LV = 2002;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOBINFO_SKILL_JOB = 2003;
    static constexpr std::int32_t JOBCHANGE_MENU_MSG_JOBINFO_SKILL_COMMON = 2004;
};

} // namespace game
