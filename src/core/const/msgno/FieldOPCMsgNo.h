#pragma once

#include <cstdint>

namespace game {

// Field messages about other players.
struct FieldOPCMsgNo {
    static constexpr std::int32_t FIELD_MSG_TARGET_OPC_TRADE = 1009;
    static constexpr std::int32_t FIELD_MSG_TARGET_OPC_FRIEND = 1010;
    static constexpr std::int32_t FIELD_MSG_TARGET_OPC_INVITE_GUILD = 1011;
    static constexpr std::int32_t FIELD_MSG_TARGET_OPC_LIKE = 1012;
    static constexpr std::int32_t FIELD_MSG_TARGET_OPC_DUEL = 1014;
    static constexpr std::int32_t FIELD_MSG_TARGET_OPC_INVITE_PARTY = 1016;
    static constexpr std::int32_t FIELD_MSG_TARGET_OPC_UNKNOWN_TITLE = 1089;
    static constexpr std::int32_t FIELD_MSG_TARGET_OPC_UNKNOWN_CONTENT = 1090;
    static constexpr std::int32_t FIELD_MSG_MENU_POPUP_DISABLE_TRADE_MESSAGE = 1091;
    static constexpr std::int32_t FIELD_MSG_MENU_POPUP_DISABLE_LIKE_MESSAGE = 1094;
    static constexpr std::int32_t FIELD_MSG_MENU_POPUP_DISABLE_DUEL_MESSAGE = 1095;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_ASK_TITLE = 1602;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_ASK_CONTENT = 1603;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_ASKED_TITLE = 1604;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_ASKED_CONTENT = 1605;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_CANCELED_BY_OPC_TITLE = 1606;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_CANCELED_TITLE = 1608;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_CANCELED_CONTENT = 1609;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_CHOOSE = 1610;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_OPC_CHOOSES = 1611;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_CONFIRM_TITLE = 1614;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_CONFIRM_BUTTON = 1615;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_OPC_CONFIRMS_TITLE = 1616;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_OPC_CONFIRMS_CONTENT = 1617;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_EXCHANGE_TITLE = 1618;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_EXCHANGE_CONTENT = 1619;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_DONE_TITLE = 1620;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_DONE_CONTENT = 1621;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_REFUSED_TITLE = 1622;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_TITLE_MONEY = 1627;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_CONTENT_MONEY = 1628;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_MONEY = 1631;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_WINDOW_TITLE = 1632;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_OPC_OFFER = 1633;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_GEM = 1634;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_CONFIRM_CANCEL_TITLE = 1635;
    static constexpr std::int32_t FIELD_MSG_TRADE_WITH_OPC_CONFIRM_CANCEL_CONTENT = 1636;
};

} // namespace game
