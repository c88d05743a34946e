#pragma once

#include "core/const/BattleTypes.h"

namespace game {

class ElementalUtil {
public:
    static ElementalWeakType GetWeak(ElementalType attack, ElementalType defense); // how much the attack hurts
};

} // namespace game
