#pragma once

#include "net/message/activity/ZephMessages.h"

#include <cstdint>

namespace game {

struct DateTime;
struct ZephCardStatusData;

// The rules of card duels, which the game and the server share.
struct ZephCardBattleUtility {
    enum class BattleResult { Win = 0, Lose = 1, Draw = 2 }; // seen from the first card, or from the player

    static constexpr std::int32_t ElementalTypeNum = 4;
    static constexpr std::int32_t CountMax = 3; // victories that decide a match

    static bool IsPlayedOn(const DateTime& date); // the game is only played on one day

    // The element against which this one is weak; None for none.
    static ZephCardElementalType GetWeakElementalType(ZephCardElementalType type);

    // These compare the cards' present values. The first one compares all four elements, and the card wins that is at
    // least as good in more of them.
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

    // The card's value for this element; null for a type that isn't one of the four.
    static std::int32_t* FindValue(ZephCardStatusData& status, ZephCardElementalType type);
    static void ApplyStatus(ZephCardStatusData& status, const ZephCardBattleActionEffectParameter& effect);
    // Halves the value of the card's own element, if that is weak against the opponent's. False if it isn't.
    static bool ApplyOpponentCardElementalType(ZephCardStatusData& status, ZephCardElementalType type);
};

} // namespace game
