/*
 * Looks up the two elements in a fixed table of winning pairs, in both directions: Fire against
 * Wind gives Weak, Wind against Fire gives ReverseWeak, and pairs outside the table, such as equal
 * elements, give Normal.
 */
#include "data/player/status/ElementalUtil.h"

#include <algorithm>
#include <iterator>

namespace game {

ElementalWeakType ElementalUtil::GetWeak(ElementalType attack, ElementalType defense) {
    using enum ElementalType;
    static constexpr ElementalType kStronger[][2] = {{Fire, Wind}, {Water, Fire}, {Earth, Water}, {Wind, Earth}};
    for (const auto& [stronger, weaker] : kStronger) {
        if (attack == stronger && defense == weaker)
            return ElementalWeakType::Weak;
        if (attack == weaker && defense == stronger)
            return ElementalWeakType::ReverseWeak;
    }
    return ElementalWeakType::Normal;
}

} // namespace game
