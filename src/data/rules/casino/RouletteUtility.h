#pragma once

#include "data/rules/casino/CasinoUtility.h"

#include <array>
#include <cstdint>
#include <optional>

namespace game {

enum class BettingRule;
struct CasinoRouletteBetPointParameter;

// Roulette table layout and rules, shared by the client and the server. The numbers are arranged in columns of three,
// from 1 at the near left to 36 at the far right, with 0 to their left. A bet covers all numbers in its area.
struct RouletteUtility {
    static constexpr std::int32_t EUROPEAN_STYLE = 37; // number of pockets: 0, then alternately red and black
    static constexpr std::array<std::int32_t, EUROPEAN_STYLE> EUROPEAN_STYLE_LINE = {
        0, 32, 15, 19, 4, 21, 2,  25, 17, 34, 6,  27, 13, 36, 11, 30, 8, 23, 10,
        5, 24, 16, 33, 1, 20, 14, 31, 9,  22, 18, 29, 7,  28, 12, 35, 3, 26}; // order of the numbers on the wheel

    static constexpr float AREA_WIDTH = 0.18f, AREA_HEIGHT = 0.18f; // size of one number's cell
    static constexpr float ALL_BET_AREA_WIDTH = 14 * AREA_WIDTH, ALL_AREA_HEIGHT = 5 * AREA_HEIGHT;
    // Positions of the betting area: the corner of number 1, and the centre.
    static constexpr engine::Vector3 AREA_CENTER_OF_ONE =
        CasinoUtility::SecretRoomCenterPos + engine::Vector3{-5, 0, 1};
    static constexpr engine::Vector3 AREA_CENTER = AREA_CENTER_OF_ONE + engine::Vector3{1.08f, 0, 0.09f};
    static constexpr float BET_CHIP_HEIGHT = 0.01f, BET_CHIP_WIDTH = 0.07f;

    static std::int32_t GetPocket(std::int32_t number); // position of a number on the wheel
    static bool IsRed(std::int32_t number);
    static bool IsOdd(std::int32_t number) { return number % 2 == 1; }

    // These functions return 0 for an invalid rule.
    static std::int32_t GetMaxIndexByBettingRule(BettingRule rule);
    static std::int32_t GetRateByBettingRule(BettingRule rule); // includes the bet itself
    // Despite its name, returns the near left corner of the area.
    static engine::Vector3 GetCenterPositionByBettingRuleAndIndex(BettingRule rule, std::int32_t index);
    static engine::Vector3 GetScaleByBettingRule(BettingRule rule);            // size of the area, in cells
    static engine::Vector3 GetOffsetByBettingRuleForBetChip(BettingRule rule); // from the near left corner of the area
    static engine::Vector2 GetRectSizeByBettingRule(BettingRule rule); // size of the touch area around the chips

    static std::optional<CasinoRouletteBetPointParameter> GetBetPointByTapPosition(engine::Vector3 tapPosition);
    static bool IsBetPoint(const CasinoRouletteBetPointParameter& betPoint); // whether the area exists
    static bool GetIsHit(const CasinoRouletteBetPointParameter& betPoint, std::int32_t rouletteResult);
};

} // namespace game
