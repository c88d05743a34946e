#pragma once

#include <cstdint>

namespace game {

class Character;
class MasterDatas;
struct ParameterEffectInfo;

// Applies what the server reports to the status of the battler that it concerns. Each effect goes through both, first
// through PreCalculate.
class BattleStatusUtil {
public:
    // Hit points, and the stances of guarding and avoiding.
    static void PreCalculate(std::int32_t skillId, const ParameterEffectInfo& info, const Character& character);
    // All the rest: buffs, hate and chains.
    static void Calculate(std::int32_t skillId, const ParameterEffectInfo& info, const Character& character,
                          const MasterDatas& masterDatas);
};

} // namespace game
