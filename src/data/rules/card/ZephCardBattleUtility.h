#pragma once

#include "net/message/activity/ZephMessages.h"

#include <cstdint>

namespace game {

struct DateTime;
struct ZephCardStatusData;

// The rules of card duels, shared by the client and the server.
struct ZephCardBattleUtility {
    enum class BattleResult { Win = 0, Lose = 1, Draw = 2 }; // from the perspective of the first card, or of the player

    static constexpr std::int32_t ElementalTypeNum = 4;
    static constexpr std::int32_t CountMax = 3; // number of turns that a player must win to win the match

    static bool IsPlayedOn(const DateTime& date); // true on 1 April 2021, when the card game is open

    // Returns the element that this one is weak against; None for none.
    static ZephCardElementalType GetWeakElementalType(ZephCardElementalType type);

    // These compare the cards' current values. The first one compares all four elements; the card that is at least as
    // good in more of them wins.
    static BattleResult GetBattleResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                   const ZephCardStatusData& rhs);
    static BattleResult GetIsFireResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                   const ZephCardStatusData& rhs);
    static BattleResult GetIsWaterResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                    const ZephCardStatusData& rhs);
    static BattleResult GetIsEarthResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                    const ZephCardStatusData& rhs);
    static BattleResult GetIsWindResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                   const ZephCardStatusData& rhs);
    static BattleResult GetReverseBattleResult(BattleResult result);
    static ZephCardBattleColor GetReverseBattleColor(ZephCardBattleColor color);

    // Returns the card's value for this element; null if the type isn't one of the four.
    static std::int32_t* FindValue(ZephCardStatusData& status, ZephCardElementalType type);
    static void ApplyStatus(ZephCardStatusData& status, const ZephCardBattleActionEffectParameter& effect);
    // Halves the value of the card's own element, if that element is weak against the opponent's. Otherwise returns
    // false.
    static bool ApplyOpponentCardElementalType(ZephCardStatusData& status, ZephCardElementalType type);
};

} // namespace game
