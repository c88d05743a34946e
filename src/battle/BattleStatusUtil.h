#pragma once

#include <cstdint>

namespace game {

class Character;
class MasterDatas;
struct ParameterEffectInfo;

// Applies the effects that the server reports to a battler's status. Each effect must be passed to PreCalculate()
// first, then to Calculate().
class BattleStatusUtil {
public:
    // Applies hit points, and the stances for defending and evading.
    static void PreCalculate(std::int32_t skillId, const ParameterEffectInfo& info, const Character& character);
    // Applies all effects that PreCalculate() omits: buffs, hate and chains.
    static void Calculate(std::int32_t skillId, const ParameterEffectInfo& info, const Character& character,
                          const MasterDatas& masterDatas);
};

} // namespace game
