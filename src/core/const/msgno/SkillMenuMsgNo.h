/*
 * Gives names to the 32-bit message numbers of the skill menu, from its side menu and deck check
 * to level-up, the list of owned skills, the deck list and the skill details.
 */
#pragma once

#include <cstdint>

namespace game {

// The members are static constexpr and so implicitly inline: several source files can include them
// without a separate definition. They are plain integers, so the compiler can't tell them from
// another menu's numbers. For example, 1001 is HAVE_LIST_TITLE here but ALERT_LOGOUT_TITLE in
// SystemMenuMsgNo.
struct SkillMenuMsgNo {
    static constexpr std::int32_t SKILL_MENU_MSG_SIDE_MENU_EDIT_PLAYER_DECK = 2;
    static constexpr std::int32_t SKILL_MENU_MSG_SIDE_MENU_EDIT_PARTNER_DECK = 3;
    static constexpr std::int32_t SKILL_MENU_MSG_SIDE_MENU_LEVELUP = 4;
    static constexpr std::int32_t SKILL_MENU_MSG_SIDE_MENU_COMBO_LIST_2 = 7;
    static constexpr std::int32_t SKILL_MENU_MSG_SIDE_MENU_JOB_SKILL_2 = 8;
    static constexpr std::int32_t SKILL_MENU_MSG_DECK_CHECK_TITLE = 101;
    static constexpr std::int32_t SKILL_MENU_MSG_DECK_CHECK_MESSAGE = 102;
    // 201 and 202 stand alone, while 203/204 and 205/206 are pairs in which the content is the
    // title plus one.
    static constexpr std::int32_t SKILL_MENU_MSG_SKILL_LEVELUP_FAILED = 201;
    static constexpr std::int32_t SKILL_MENU_MSG_SKILL_LEVELUP_MAX = 202;
    static constexpr std::int32_t SKILL_MENU_MSG_SKILL_LEVELUP_INPUT_NUMBER_TITLE = 203;
    static constexpr std::int32_t SKILL_MENU_MSG_SKILL_LEVELUP_INPUT_NUMBER_CONTENT = 204;
    static constexpr std::int32_t SKILL_MENU_MSG_SKILL_LEVELUP_CONFIRM_TITLE = 205;
    static constexpr std::int32_t SKILL_MENU_MSG_SKILL_LEVELUP_CONFIRM_CONTENT = 206;
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_TITLE = 1001;
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_EMPTY = 1002;
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_FILTER_FIRE = 1101;
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_FILTER_WATER = 1102;
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_FILTER_EARTH = 1103;
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_FILTER_WIND = 1104;
    // Breaks the run of the four elements, 1101 to 1104. FIRE plus a zero-based index works for 0
    // to 3, but index 4 would give 1105, which has no name here.
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_FILTER_NONE = 1107;
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_BUTTON_SET = 1201;
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_BUTTON_REMOVE = 1202;
    static constexpr std::int32_t SKILL_MENU_MSG_HAVE_LIST_BUTTON_LEVELUP = 1203;
    static constexpr std::int32_t SKILL_MENU_MSG_DECK_LIST_TOTAL_COST = 2001;
    static constexpr std::int32_t SKILL_MENU_MSG_DECK_LIST_TOTAL_ATTACK = 2002;
    static constexpr std::int32_t SKILL_MENU_MSG_DECK_LIST_EMPTY = 2101;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_LEVEL = 3001;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_ONLY = 3002;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_LEVELUP_EXPLANATION = 3003;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_LEVELUP_ADD = 3004;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_DECK_NAME = 3005;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_TRIGGER_CONDITION = 3006;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_TRIGGER_CONDITION_ORDER = 3007;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_SWORD = 3101;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_TWO_HAND_SWORD = 3102;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_DAGGER = 3103;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_AXE = 3104;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_TWO_HAND_AXE = 3105;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_MALLET = 3106;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_TWO_HAND_MALLET = 3107;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_SPEAR = 3108;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_TWO_HAND_SPEAR = 3109;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_ROD = 3110;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_BOW = 3111;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_BARE_HANDS = 3112;
    // The categories run without a gap from 3101 to 3112, then skip 3113. This is the thirteenth
    // in the list, yet SWORD + 12 is 3113 and not 3114, so don't derive the number from a
    // position.
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_BLADE = 3114;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_SHIELD = 3115;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CATEGORY_DUAL_WEAPON = 3116;
    // Shares the 31xx block with the weapon categories without being one. A range test for
    // categories has to end at DUAL_WEAPON, 3116.
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_LEVELUP_NEXT_LEVEL = 3117;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_READY_TIME = 3201;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_CAST_TIME = 3202;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_COOL_TIME = 3203;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_COMBO_TARGET = 3204;
    static constexpr std::int32_t SKILL_MENU_MSG_INFO_ATTACK = 3205;
    // SystemMenuMsgNo uses 4001 too, for its timeout message, so the number means something only
    // together with its menu.
    static constexpr std::int32_t SKILL_MENU_MSG_LV_UP_ZELL_NAME = 4001;
};

} // namespace game
