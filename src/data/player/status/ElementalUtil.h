#pragma once

#include "core/const/BattleTypes.h"

namespace game {

class ElementalUtil {
public:
    static ElementalWeakType GetWeak(ElementalType attack, ElementalType defense); // returns the stronger element
};

} // namespace game
