#pragma once

#include "menus/zephcard/battle/ZephCardEffectGroup.h"

namespace game {

enum class ZephCardElementalType;

// The better card of a turn strikes the other one.
class LegacyUIZephCardResultEffect final : public ZephCardEffectGroup {
public:
    using ZephCardEffectGroup::ZephCardEffectGroup;

    // The effect depends on the winning card's element.
    void StartEffect(bool isWin, ZephCardElementalType elementalType);
    static EffectType GetEffectType(ZephCardElementalType elementalType);
};

} // namespace game
