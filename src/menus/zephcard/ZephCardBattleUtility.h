#pragma once

#include "net/message/activity/ZephMessages.h"

#include <cstdint>

namespace game {

struct DateTime;
struct ZephCardStatusData;

// The rules that both sides of a card duel share.
struct ZephCardBattleUtility {
    enum class BattleResult { Win = 0, Lose = 1, Draw = 2 }; // of the first card, or the player

    static constexpr std::int32_t ElementalTypeNum = 4;
    static constexpr std::int32_t CountMax = 3; // victories that end a match

    static bool IsPlayedOn(const DateTime& date); // on one day only

    static ZephCardElementalType GetWeakElementalType(ZephCardElementalType type); // what it fears; None for none

    // By the values as they are. The first one counts how often each card is at least as good.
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

    // The value of that element, or null for what is none of the four.
    static std::int32_t* FindValue(ZephCardStatusData& status, ZephCardElementalType type);
    static void ApplyStatus(ZephCardStatusData& status, const ZephCardBattleActionEffectParameter& effect);
    // Halves the value of the card's own element, if it fears the opponent's. False when it doesn't.
    static bool ApplyOpponentCardElementalType(ZephCardStatusData& status, ZephCardElementalType type);
};

} // namespace game
