/*
 * Names the message numbers for the whole casino, with a range for each part: shared texts up to
 * 12, blackjack from 101, roulette from 210, the numbers game from 311 to 415 and the slot machine
 * from 601. The numbers game crosses from the 300s into the 400s, so dividing by 100 does not
 * always identify the game. Many alerts use a title number with the message right after it, but a
 * few entries stand alone, so pairs should be chosen by name.
 */
#pragma once

#include <cstdint>

namespace game {

struct CasinoMsgNo {
    static constexpr std::int32_t CASINO_GAME_EXIT = 1;
    static constexpr std::int32_t CASINO_GAME_EXIT_POPUP_TITLE = 2;
    static constexpr std::int32_t CASINO_POPUP_NOT_HAVE_MEDAL_TITLE = 4;
    static constexpr std::int32_t CASINO_POPUP_NOT_HAVE_MEDAL_MESSAGE = 5;
    static constexpr std::int32_t CASINO_POPUP_NOT_ENOUGH_MEDAL_TITLE = 6;
    static constexpr std::int32_t CASINO_POPUP_NOT_ENOUGH_MEDAL_MESSAGE = 7;
    // A message without a title constant. It also shifts the pairs: titles are even before it, as
    // in 4 and 5, and odd after it, as in 9 and 10.
    static constexpr std::int32_t CASINO_POPUP_ALL_MEDAL_LOST_MESSAGE = 8;
    static constexpr std::int32_t CASINO_POPUP_BET_AMOUNT_OVER_TITLE = 9;
    static constexpr std::int32_t CASINO_POPUP_BET_AMOUNT_OVER_MESSAGE = 10;
    static constexpr std::int32_t CASINO_POPUP_HAVE_MEDAL_LIMIT_OVER_TITLE = 11;
    static constexpr std::int32_t CASINO_POPUP_HAVE_MEDAL_LIMIT_OVER_MESSAGE = 12;
    static constexpr std::int32_t BLACKJACK_POPUP_ERROR_TITLE = 101;
    static constexpr std::int32_t BLACKJACK_POPUP_ERROR_MESSAGE = 102;
    // Two buttons for each phase, bet, game and result, with the positive one even and the
    // negative one right after it: phase 0, 1 or 2 starts at 120, 122 or 124.
    static constexpr std::int32_t BLACKJACK_BUTTON_BET_POSITIVE = 120;
    static constexpr std::int32_t BLACKJACK_BUTTON_BET_NEGATIVE = 121;
    static constexpr std::int32_t BLACKJACK_BUTTON_GAME_POSITIVE = 122;
    static constexpr std::int32_t BLACKJACK_BUTTON_GAME_NEGATIVE = 123;
    static constexpr std::int32_t BLACKJACK_BUTTON_RESULT_POSITIVE = 124;
    static constexpr std::int32_t BLACKJACK_BUTTON_RESULT_NEGATIVE = 125;
    // Text numbers for hand states, not state values: a state has to be mapped to 130, 131 or 132
    // before it is shown.
    static constexpr std::int32_t BLACKJACK_HAND_STATE_BUST = 130;
    static constexpr std::int32_t BLACKJACK_HAND_STATE_BLACKJACK = 131;
    static constexpr std::int32_t BLACKJACK_HAND_STATE_SEPARATE = 132;
    static constexpr std::int32_t BLACKJACK_EXIT_POPUP_MESSAGE = 145;
    static constexpr std::int32_t ROULETTE_AREA_INFO_RATE = 210;
    static constexpr std::int32_t ROULETTE_CANCEL_BUTTON_TITLE = 211;
    static constexpr std::int32_t ROULETTE_TIMER_TITLE = 212;
    // The parity of the ID is the opposite of the result it names: odd is 220 and even is 221. For
    // a result of 7, 220 + 7 % 2 would give 221, the text for even.
    static constexpr std::int32_t ROULETTE_RESULT_ODD = 220;
    static constexpr std::int32_t ROULETTE_RESULT_EVEN = 221;
    static constexpr std::int32_t NUMBERS_SHOP_INFOMATION_DATE = 311;
    static constexpr std::int32_t NUMBERS_SHOP_INFOMATION_PERIOD = 312;
    static constexpr std::int32_t NUMBERS_SHOP_INFOMATION_EXCHANGE_BUTTON = 313;
    static constexpr std::int32_t NUMBERS_SHOP_INFOMATION_EXCHANGE_COST = 314;
    static constexpr std::int32_t NUMBERS_REWARD_LIST_WINDOW_NAME = 321;
    static constexpr std::int32_t NUMBERS_REWARD_LIST_REWARD_EXPLANATION = 322;
    // The two digit labels are 3 apart, as are the digits 1 and 4, but 325 and 326 have no
    // constant between them.
    static constexpr std::int32_t NUMBERS_REWARD_LIST_LINEUP_DIGIT_ONE = 324;
    static constexpr std::int32_t NUMBERS_REWARD_LIST_LINEUP_DIGIT_FOUR = 327;
    static constexpr std::int32_t NUMBERS_TICKET_LIST_WINDOW_NAME = 331;
    static constexpr std::int32_t NUMBERS_TICLET_LIST_PERIOD = 333;
    // The bonus list has a window name for each mode, 340 for buying and 341 for exchanging; the
    // entries that follow have no mode in their names.
    static constexpr std::int32_t NUMBERS_BONUS_LIST_BUY_MODE_WINDOW_NAME = 340;
    static constexpr std::int32_t NUMBERS_BONUS_LIST_EXCHANGE_MODE_WINDOW_NAME = 341;
    static constexpr std::int32_t NUMBERS_BONUS_LIST_CURRENT_SUM = 342;
    static constexpr std::int32_t NUMBERS_BONUS_LIST_LINEUP_AMOUNT_CONDITION = 343;
    static constexpr std::int32_t NUMBERS_BONUS_LIST_REWARD_MEDAL_UP = 345;
    // The previous sum is at 355, well away from the current sum at 342.
    static constexpr std::int32_t NUMBERS_BONUS_LIST_PRE_SUM = 355;
    static constexpr std::int32_t NUMBERS_EXCHANGE_LIST_EMPTY = 362;
    static constexpr std::int32_t NUMBERS_EXCHANGE_LIST_LINEUP_DIGIT_MISS = 366;
    static constexpr std::int32_t NUMBERS_EXCHANGE_LIST_EXCHANGE_BUTTON = 367;
    // The alerts from 383 to 398 are unbroken pairs of an odd title and the next even message, so
    // a new alert cannot be put between them without renumbering.
    static constexpr std::int32_t NUMBERS_ALERT_BUY_LIMIT_TITLE = 383;
    static constexpr std::int32_t NUMBERS_ALERT_BUY_LIMIT_MESSAGE = 384;
    static constexpr std::int32_t NUMBERS_ALERT_FAILURE_TITLE = 385;
    static constexpr std::int32_t NUMBERS_ALERT_FAILURE_MESSAGE = 386;
    static constexpr std::int32_t NUMBERS_ALERT_OUT_OF_PERIOD_TITLE = 387;
    static constexpr std::int32_t NUMBERS_ALERT_OUT_OF_PERIOD_MESSAGE = 388;
    static constexpr std::int32_t NUMBERS_ALERT_NOT_FOUND_NUMBERS_ID_TITLE = 389;
    static constexpr std::int32_t NUMBERS_ALERT_NOT_FOUND_NUMBERS_ID_MESSAGE = 390;
    static constexpr std::int32_t NUMBERS_ALERT_NOT_HAVE_COST_TITLE = 391;
    static constexpr std::int32_t NUMBERS_ALERT_NOT_HAVE_COST_MESSAGE = 392;
    static constexpr std::int32_t NUMBERS_ALERT_BUY_SUCCESS_TITLE = 393;
    static constexpr std::int32_t NUMBERS_ALERT_BUY_SUCCESS_MESSAGE = 394;
    // Separate from the pair at 387 and 388: this one names the exchange period.
    static constexpr std::int32_t NUMBERS_ALERT_EXCHANGE_OUT_OF_PERIOD_TITLE = 395;
    static constexpr std::int32_t NUMBERS_ALERT_EXCHANGE_OUT_OF_PERIOD_MESSAGE = 396;
    static constexpr std::int32_t NUMBERS_ALERT_EXCHANGE_SUCCESS_TITLE = 397;
    static constexpr std::int32_t NUMBERS_ALERT_EXCHANGE_SUCCESS_MESSAGE = 398;
    // Has only a title; number 400, where its message would fall, has no constant.
    static constexpr std::int32_t NUMBERS_ALERT_CHECK_BEFORE_BUY_TITLE = 399;
    static constexpr std::int32_t NUMBERS_TRADE_WINDOW_NAME = 401;
    // The alert pairs resume at 403 with the same odd and even pattern, and end at 407 and 408 for
    // a full bag.
    static constexpr std::int32_t NUMBERS_ALERT_NOT_EXCHANGE_NUMBER_TITLE = 403;
    static constexpr std::int32_t NUMBERS_ALERT_NOT_EXCHANGE_NUMBER_MESSAGE = 404;
    static constexpr std::int32_t NUMBERS_ALERT_NOT_REWARD_TITLE = 405;
    static constexpr std::int32_t NUMBERS_ALERT_NOT_REWARD_MESSAGE = 406;
    static constexpr std::int32_t NUMBERS_ALERT_BAG_IS_FULL_TITLE = 407;
    static constexpr std::int32_t NUMBERS_ALERT_BAG_IS_FULL_MESSAGE = 408;
    static constexpr std::int32_t NUMBERS_ANNOUNCE_INFORMATION = 411;
    static constexpr std::int32_t NUMBERS_ANNOUNCE_WINNING_NUMBER = 412;
    static constexpr std::int32_t NUMBERS_HELD_TIME_NAME = 413;
    static constexpr std::int32_t NUMBERS_WINNING_NUMBER_EXCHANGE_LIMIT = 414;
    static constexpr std::int32_t NUMBERS_INPUT_POPUP_TITLE = 415;
    // The slot texts run without a gap from 601 to 610, two buttons first and then eight counter
    // labels.
    static constexpr std::int32_t SLOT_NEXT_BUTTON = 601;
    static constexpr std::int32_t SLOT_HELP_BUTTON = 602;
    static constexpr std::int32_t SLOT_COUNTER_DIFF = 603;
    static constexpr std::int32_t SLOT_COUNTER_THROW = 604;
    static constexpr std::int32_t SLOT_COUNTER_PAY = 605;
    static constexpr std::int32_t SLOT_COUNTER_START = 606;
    static constexpr std::int32_t SLOT_COUNTER_COUNT = 607;
    static constexpr std::int32_t SLOT_COUNTER_BB = 608;
    static constexpr std::int32_t SLOT_COUNTER_RB = 609;
    static constexpr std::int32_t SLOT_COUNTER_WIN = 610;
};

} // namespace game
