#pragma once

#include <array>
#include <cstdint>
#include <optional>

namespace game {

class Character;
class MasterDatas;
enum class ParameterEffectType;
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

    // A buff comes in three types: one for a time, one for a number of hits and one for a number of actions. These are
    // the other two of those that end together.
    static std::optional<std::array<ParameterEffectType, 2>> GetParameterEffectTypeCombination(
        ParameterEffectType type);
};

} // namespace game
