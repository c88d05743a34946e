/*
 * Gives names to the message numbers of the treasure hunt, with popups from 1001 and alerts from
 * 1101.
 */
#pragma once

#include <cstdint>

namespace game {

struct TreasureHuntMsgNo {
    static constexpr std::int32_t TREASUREHUNT_POPUP_TITLE = 1001;
    static constexpr std::int32_t TREASUREHUNT_POPUP_MESSAGE_OPEN_MAP = 1002;
    static constexpr std::int32_t TREASUREHUNT_POPUP_MESSAGE_CHANGE_MAP = 1003;
    // The failure text of a map action is its popup message plus 99: 1002 and 1101 for opening,
    // 1003 and 1102 for changing.
    static constexpr std::int32_t TREASUREHUNT_ALERT_MESSAGE_OPEN_MAP_FAILED = 1101;
    static constexpr std::int32_t TREASUREHUNT_ALERT_MESSAGE_CHANGE_MAP_FAILED = 1102;
    static constexpr std::int32_t TREASUREHUNT_ALERT_MESSAGE_GET_ITEM_FAILED = 1103;
    static constexpr std::int32_t TREASUREHUNT_ALERT_MESSAGE_BAG_IS_FULL = 1104;
    static constexpr std::int32_t TREASUREHUNT_ALERT_MESSAGE_ITEM_NOT_FOUND = 1105;
    static constexpr std::int32_t TREASUREHUNT_ALERT_MESSAGE_ENABLE_OTHER_MAP = 1106;
};

} // namespace game
