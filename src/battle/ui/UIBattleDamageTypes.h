#pragma once

namespace game {

// The effect of a hit on its target.
enum class UIBattle_DAMAGE_DISPLAY_TYPE {
    Number = 0,
    Guard = 1,
    Avoid = 2,
    Miss = 3,
    Combo = 4,
    Heal = 5,
};

// Kinds of popups above battlers.
enum class BattlePopupType {
    Number = 0,
    Guard = 1,
    Avoid = 2,
    Combo = 3,
    Critical = 4,
    Heal = 5,
    Weak = 6,
    Buff = 7,
    Debuff = 8,
};

} // namespace game
