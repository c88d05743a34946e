#pragma once

#include "data/master/MasterAbilityEffect.h"

#include <cstdint>
#include <vector>

namespace game {

enum class TermType {
    Add = 0,
    Mul = 1,
};

// An entry in lists of passive ability effects. Effects that only differ in their values share an entry, which shows
// their sum.
struct PassiveValue {
    static void AddToTotal(const AbilityEffectData& effect, std::vector<PassiveValue>& total);

    void SetFormula(const AbilityEffectData& effect); // copies the kind of effect, without its value
    void Add(const AbilityEffectData& effect);
    bool IsFormulaEqual(bool isPartner, const AbilityEffectData& effect) const; // whether the values can be added

    AbilityEffectCondition condition{};
    std::int32_t conditionArg1 = 0;
    AbilityEffectInequalitySign inequalitySign2{};
    std::int32_t conditionArg2 = 0;
    CharacterBuffTargetTerm targetTerm{};
    CharacterBuffTargetExpression targetExp{};
    AbilityEffectParameter targetParam{}, baseParam{};
    TermType term{};
    std::int32_t value = 0;
    std::vector<AbilityEffectRearFormula> rearFormulas;
};

} // namespace game
