/*
 * Sends a point from near the centre to the counter of each player who didn't lose the turn.
 */
#include "menus/zephcard/battle/LegacyUIZephCardBattleVictoryCounterEffect.h"

#include "ui/panel/UICanvas.h"

namespace game {

void LegacyUIZephCardBattleVictoryCounterEffect::StartEffect(ZephCardBattleUtility::BattleResult result,
                                                             std::int32_t ownCount, std::int32_t opponentCount) {
    using Result = ZephCardBattleUtility::BattleResult;
    const float left = -static_cast<float>(_uiCanvas.getWidth()) / 2,
                bottom = static_cast<float>(_uiCanvas.getHeight()) / 2 - 48;
    Start(1);
    // The counts must include the point just won: a count of 1 gives 80 from the left edge, where
    // the counter's first icon is (120 - 40).
    if (result != Result::Lose)
        Add(EffectType::Point, {0, -24}, {left + 40 * static_cast<float>(ownCount + 1), bottom});
    if (result != Result::Win)
        Add(EffectType::Point, {0, 24}, {left + 40 * static_cast<float>(opponentCount + 1), -bottom});
}

} // namespace game
