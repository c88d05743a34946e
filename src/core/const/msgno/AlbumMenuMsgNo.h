/*
 * Names the message numbers of the album menu, grouped by hundreds: menu entries, list titles,
 * empty-list texts, then buttons, items, sorting and talk lines. The numbers are meaningful only
 * within this menu, because other menus reuse them; 301, for instance, also occurs in
 * BlackSmithMsgNo.
 */
#pragma once

#include <cstdint>

namespace game {

struct AlbumMenuMsgNo {
    static constexpr std::int32_t ALBUM_MENU_MSG_MENU_MAIN_QUEST = 101;
    static constexpr std::int32_t ALBUM_MENU_MSG_MENU_SUB_QUEST = 102;
    static constexpr std::int32_t ALBUM_MENU_MSG_MENU_EVENT = 103;
    // Has no list title 205 and no empty text 305, unlike the quest and event entries, so adding
    // 100 to a menu number does not work for every entry.
    static constexpr std::int32_t ALBUM_MENU_MSG_MENU_MAP = 105;
    static constexpr std::int32_t ALBUM_MENU_MSG_MENU_JOB_QUEST = 106;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_TITLE_MAIN_QUEST = 201;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_TITLE_SUB_QUEST = 202;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_TITLE_EVENT = 203;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_TITLE_SCENE_LIST = 204;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_TITLE_JOB_QUEST = 206;
    // Each empty-list number is its list title plus 100: 201 pairs with 301, and 206 with 306. A
    // new list should keep that step.
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_EMPTY_MAIN_QUEST = 301;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_EMPTY_SUB_QUEST = 302;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_EMPTY_EVENT = 303;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_EMPTY_SCENE_LIST = 304;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_EMPTY_JOB_QUEST = 306;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_BUTTON_SELECT = 1101;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_BUTTON_PLAY = 1102;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_ITEM_TITLE_ALBUM = 1201;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_ITEM_TITLE_SCENE = 1202;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_SORT_ASC = 2101;
    static constexpr std::int32_t ALBUM_MENU_MSG_LIST_SORT_DESC = 2102;
    // The talk lines carry a _MALE suffix, and there is no constant for another variant.
    static constexpr std::int32_t ALBUM_MENU_MSG_TALK_ABOUT_ALBUM_MALE = 3001;
    static constexpr std::int32_t ALBUM_MENU_MSG_TALK_ABOUT_SCENE_MALE = 3002;
    static constexpr std::int32_t ALBUM_MENU_MSG_TALK_EMPTY_ALBUM_MALE = 3003;
    static constexpr std::int32_t ALBUM_MENU_MSG_TALK_EMPTY_SCENE_MALE = 3004;
};

} // namespace game
