#pragma once

#include "core/const/BattleTypes.h"

namespace game {

class ElementalUtil {
public:
    static ElementalWeakType GetWeak(ElementalType attack, ElementalType defense); // returns which one is stronger
};

} // namespace game
