#pragma once

#include "core/const/BattleTypes.h"

namespace game {

class ElementalUtil {
public:
    static ElementalWeakType GetWeak(ElementalType attack, ElementalType defense); // which of both is strong
};

} // namespace game
