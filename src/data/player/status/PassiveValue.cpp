/*
 * Merges ability effects into list entries. AddToTotal() looks for an entry with the same formula,
 * creates one with zero values if there is none, and then adds the effect's numbers.
 * IsFormulaEqual() must compare whatever SetFormula() copies, or different effects would be
 * summed.
 */
#include "data/player/status/PassiveValue.h"

#include "data/player/status/StatusNumbers.h"

#include <algorithm>

namespace game {
namespace {

bool IsOfPartner(AbilityEffectParameter base) {
    return base >= AbilityEffectParameter::PartnerMaxHp && base <= AbilityEffectParameter::PartnerMagDef;
}

} // namespace

void PassiveValue::AddToTotal(const AbilityEffectData& effect, std::vector<PassiveValue>& total) {
    auto sum = std::ranges::find_if(
        total, [&](const PassiveValue& value) { return value.IsFormulaEqual(IsOfPartner(effect.baseParam), effect); });
    if (sum == total.end()) {
        total.emplace_back().SetFormula(effect);
        // Appending invalidates the iterator from the search, so it is set again.
        sum = total.end() - 1;
    }
    sum->Add(effect);
}

void PassiveValue::SetFormula(const AbilityEffectData& effect) {
    condition = effect.abilityPeriod;
    conditionArg1 = effect.ConditionArg1;
    inequalitySign2 = effect.inequalitySign2;
    conditionArg2 = effect.ConditionArg2;
    targetTerm = effect.targetTerm;
    targetExp = effect.targetExp;
    targetParam = effect.targetParam;
    baseParam = effect.baseParam;
    // If both numbers are 0, the term of a new entry stays at Add.
    if (effect.add2 != 0)
        term = TermType::Add;
    else if (effect.mul1 != 0)
        term = TermType::Mul;
    rearFormulas = effect.rearFormulas;
    // Only the formula types belong to the kind of effect. The values start at 0 because Add()
    // also adds those of the first effect, which would otherwise count twice.
    for (AbilityEffectRearFormula& formula : rearFormulas)
        formula.value = 0;
}

void PassiveValue::Add(const AbilityEffectData& effect) {
    value = AddWrapping(value, term == TermType::Mul ? effect.mul1 : effect.add2);
    // Rear formulas are matched by type, not by position. Values of 10 and 5 for one type become
    // 15.
    for (AbilityEffectRearFormula& formula : rearFormulas)
        if (const auto* added =
                FindRow(effect.rearFormulas, &AbilityEffectRearFormula::formulaType, formula.formulaType))
            formula.value = AddWrapping(formula.value, added->value);
}

// The number that the entry's term doesn't use must be 0 in the effect, since Add() would drop it.
bool PassiveValue::IsFormulaEqual(bool isPartner, const AbilityEffectData& effect) const {
    return condition == effect.abilityPeriod && conditionArg1 == effect.ConditionArg1 &&
           inequalitySign2 == effect.inequalitySign2 && conditionArg2 == effect.ConditionArg2 &&
           targetTerm == effect.targetTerm && targetParam == effect.targetParam && targetExp == effect.targetExp &&
           baseParam == effect.baseParam && IsOfPartner(baseParam) == isPartner &&
           (term == TermType::Mul ? effect.add2 : effect.mul1) == 0 &&
           std::ranges::equal(rearFormulas, effect.rearFormulas, {}, &AbilityEffectRearFormula::formulaType,
                              &AbilityEffectRearFormula::formulaType);
}

} // namespace game
