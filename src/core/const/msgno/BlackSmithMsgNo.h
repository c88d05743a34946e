/*
 * Names the message numbers of the blacksmith menu. General texts for building and limits,
 * together with labels and equipment slot texts, use 1 to 46 with gaps; awakening uses 301 to 318
 * and derivation 401 to 421. The last two blocks are unbroken and cover the same kinds of failure,
 * but their numbers do not line up. All are plain integers that other menus use as well, so a
 * number must stay paired with this menu.
 */
#pragma once

#include <cstdint>

namespace game {

struct BlackSmithMsgNo {
    static constexpr std::int32_t TITLE_BUILD = 1;
    // One of two limit titles; TITLE_LIMIT2 is a separate message with number 20, not an alias of
    // this one.
    static constexpr std::int32_t TITLE_LIMIT = 2;
    static constexpr std::int32_t FAILED_BUILD = 3;
    static constexpr std::int32_t FAILED_LIMIT = 4;
    static constexpr std::int32_t ALERT_MATERIAL_ENAHNCED = 5;
    static constexpr std::int32_t BUILD_MATERIAL = 6;
    static constexpr std::int32_t BASE_EQUIOPLIST = 7;
    static constexpr std::int32_t MATERIAL_LIST = 8;
    static constexpr std::int32_t BACK = 9;
    static constexpr std::int32_t SELECT = 10;
    static constexpr std::int32_t DESELCT = 11;
    static constexpr std::int32_t ADD_NUM = 12;
    static constexpr std::int32_t LV = 13;
    static constexpr std::int32_t LV_LIMIT = 14;
    static constexpr std::int32_t HP = 15;
    // ATK and DEF are adjacent at 16 and 17, but the magic counterparts are at 32 and 33, so a
    // magic label is the plain one plus 16.
    static constexpr std::int32_t ATK = 16;
    static constexpr std::int32_t DEF = 17;
    // Numbers 18 and 19 have no constant, so the general block is not continuous.
    static constexpr std::int32_t TITLE_LIMIT2 = 20;
    static constexpr std::int32_t ALERT_LACK_ZELL = 21;
    static constexpr std::int32_t ALERT_NOMATERIAL = 22;
    static constexpr std::int32_t ALERT_LIMIT = 23;
    static constexpr std::int32_t TALK1 = 24;
    static constexpr std::int32_t SLASH = 25;
    static constexpr std::int32_t MAGIC_ATK = 32;
    static constexpr std::int32_t MAGIC_DEF = 33;
    static constexpr std::int32_t DATA_EMPTY_MSG = 34;
    // The equipment slot texts take 36 to 39: three titles, then one talk line.
    static constexpr std::int32_t TITLE_EQUIP_SLOT_SET_CORE = 36;
    static constexpr std::int32_t TITLE_EQUIP_SLOT_CORE_LEVEL_UP = 37;
    static constexpr std::int32_t TITLE_EQUIP_SLOT_EXPAND_2 = 38;
    static constexpr std::int32_t TALK_EQUIP_SLOT_CORE_LEVELUP = 39;
    // From here on the names carry the BLACKSMITH_MENU_MSG prefix, while the numbers simply
    // continue the general block. A search by that prefix misses the messages above.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_MATERIAL_LIST_EMPTY = 40;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_INPUT_NUMBER_TITLE = 45;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_INPUT_NUMBER_CONTENT = 46;
    // Awakening begins a new block at 301, far above the general texts.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_TITLE_EQUIP_AWAKEN = 301;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_INFO_TITLE_EQUIP_AWAKEN = 302;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_LIST = 303;
    // A confirmation title without a content constant beside it, so the title and content pairs
    // start only with the next entry.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_CONFIRM_TITLE = 304;
    // From here to 318 each alert takes two numbers, an odd title and the content right after it:
    // 305 and 306, up to 317 and 318. Inserting a number in the middle would break every pair that
    // follows.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_FAILURE_ALERT_TITLE = 305;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_FAILURE_ALERT_CONTENT = 306;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_HAVE_TARGET_ITEM_ALERT_TITLE = 307;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_HAVE_TARGET_ITEM_ALERT_CONTENT = 308;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_MATCH_ALERT_TITLE = 309;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_MATCH_ALERT_CONTENT = 310;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_HAVE_COST_ALERT_TITLE = 311;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_HAVE_COST_ALERT_CONTENT = 312;
    // The missing awakening entry has its own alert, distinct from the one for a missing target
    // item at 307.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_FOUND_AWAKEN_ALERT_TITLE = 313;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_FOUND_AWAKEN_ALERT_CONTENT = 314;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_ENOUGH_LEVEL_ALERT_TITLE = 315;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_ENOUGH_LEVEL_ALERT_CONTENT = 316;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_ENOUGH_LIMIT_BREAK_ALERT_TITLE = 317;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_AWAKEN_NOT_ENOUGH_LIMIT_BREAK_ALERT_CONTENT = 318;
    // Derivation has chart messages that awakening lacks, which shifts the rest of this block
    // against the 300s.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_TITLE_EQUIP_DERIVATION = 401;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_TITLE_EQUIP_DERIVATION_CHART = 402;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_INFO_TITLE_EQUIP_DERIVATION = 403;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_LIST = 404;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_CHART_LIST = 405;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_CHART_LIST_SELECT = 406;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_CONFIRM_TITLE = 407;
    // The same seven alerts as for awakening, in the same order but 103 higher: 305 becomes 408
    // and 318 becomes 421. Titles are therefore even here and contents odd, and adding 100 to an
    // awakening number gives the wrong message.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_FAILURE_ALERT_TITLE = 408;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_FAILURE_ALERT_CONTENT = 409;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_HAVE_TARGET_ITEM_ALERT_TITLE = 410;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_HAVE_TARGET_ITEM_ALERT_CONTENT = 411;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_MATCH_ALERT_TITLE = 412;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_MATCH_ALERT_CONTENT = 413;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_HAVE_COST_ALERT_TITLE = 414;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_HAVE_COST_ALERT_CONTENT = 415;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_FOUND_DERIVATION_ALERT_TITLE = 416;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_FOUND_DERIVATION_ALERT_CONTENT = 417;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_ENOUGH_LEVEL_ALERT_TITLE = 418;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_ENOUGH_LEVEL_ALERT_CONTENT = 419;
    // Level and limit break are separate requirements, each with its own pair: 418 and 419 for
    // level, 420 and 421 for limit break.
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_ENOUGH_LIMIT_BREAK_ALERT_TITLE = 420;
    static constexpr std::int32_t BLACKSMITH_MENU_MSG_DERIVATION_NOT_ENOUGH_LIMIT_BREAK_ALERT_CONTENT = 421;
};

} // namespace game
