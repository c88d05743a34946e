#pragma once

#include "menus/zephcard/battle/ZephCardEffectGroup.h"

namespace game {

enum class ZephCardElementalType;

// The better card of a turn strikes the other one.
class LegacyUIZephCardResultEffect final : public ZephCardEffectGroup {
public:
    using ZephCardEffectGroup::ZephCardEffectGroup;

    void StartEffect(bool isWin, ZephCardElementalType elementalType); // by its own element
    static EffectType GetEffectType(ZephCardElementalType elementalType);
};

} // namespace game
