#pragma once

#include "menus/zephcard/battle/ZephCardEffectGroup.h"

namespace game {

enum class ZephCardElementalType;

// Plays the effect of a turn's winning card striking the other one.
class LegacyUIZephCardResultEffect final : public ZephCardEffectGroup {
public:
    using ZephCardEffectGroup::ZephCardEffectGroup;

    // The effect depends on the winning card's element.
    void StartEffect(bool isWin, ZephCardElementalType elementalType);
    static EffectType GetEffectType(ZephCardElementalType elementalType);
};

} // namespace game
