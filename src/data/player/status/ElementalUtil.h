#pragma once

#include "core/const/BattleTypes.h"

namespace game {

class ElementalUtil {
public:
    // Returns Weak if the attack's element is strong against that of the defence, ReverseWeak for the opposite.
    static ElementalWeakType GetWeak(ElementalType attack, ElementalType defense);
};

} // namespace game
