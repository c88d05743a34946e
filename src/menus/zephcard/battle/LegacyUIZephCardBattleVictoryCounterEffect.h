#pragma once

#include "data/rules/card/ZephCardBattleUtility.h"
#include "menus/zephcard/battle/ZephCardEffectGroup.h"

namespace game {

// Animates a point that flies to the counter of the turn's winner. In a draw, a point flies to each player's counter.
class LegacyUIZephCardBattleVictoryCounterEffect final : public ZephCardEffectGroup {
public:
    using ZephCardEffectGroup::ZephCardEffectGroup;

    void StartEffect(ZephCardBattleUtility::BattleResult result, std::int32_t ownCount, std::int32_t opponentCount);
};

} // namespace game
