/*
 * Groups buff types into families of three by arithmetic on enum values. A table holds runs of
 * evenly spaced families; Find() turns a type into its index within a run and computes the
 * family's three types from that index. The two predicates look only at the time-limited type, so
 * their answer is the same whichever of the three types was looked up. All of this rests on the
 * numeric order of ParameterEffectType: inserting or moving enum values can break both the table
 * and the range checks.
 */
#include "battle/ParameterEffectFamily.h"

#include "core/const/ParameterEffectType.h"

namespace game {
namespace {

using Type = ParameterEffectType;

// A sequence of buffs whose effect types have enum values at a constant distance. Each buff has three types: see
// ParameterEffectFamily.
struct FamilyRun {
    Type first, last; // time-limited types of the first and the last family
    // Only the starts are stored. Both ranges must hold as many families as first to last, in the
    // same order.
    Type countOn, actionCountOn;
    int step = 1, actionStep = 1; // distance between the types of consecutive families
};
// The first matching run wins, so the ranges must not overlap. A run with equal first and last
// holds one family.
constexpr FamilyRun kFamilyRuns[] = {
    {Type::AddAttack, Type::RateEvent2Defense, Type::AddAttackCountOn, Type::AddAttackActionCountOn},
    {Type::DefenseStance, Type::AvoidStance, Type::DefenseStanceCountOn, Type::DefenseStanceActionCountOn},
    {Type::Stun, Type::BecomeInvincible, Type::StunCountOn, Type::StunActionCountOn},
    {Type::AddHitPoint, Type::RateMagicVitality, Type::AddHitPointCountOn, Type::AddHitPointActionCountOn},
    {Type::AddDamageLimit, Type::AddNumberOfAttack, Type::AddDamageLimitCountOn, Type::AddDamageLimitActionCountOn},
    {Type::HpRecoveryTimeOn, Type::CriticalTimeTimeOn, Type::HpRecoveryCountOn, Type::HpRecoveryActionCountOn},
    {Type::IntervalHpCureAmountTimeOn, Type::CoolDownTimeTimeOn, Type::IntervalHpCureAmountCountOn,
     Type::IntervalHpCureAmountActionCountOn},
    {Type::DamageOfTimeAmountTimeOn, Type::CastTimeTimeOn, Type::DamageOfTimeAmountCountOn,
     Type::DamageOfTimeAmountActionCountOn},
    {Type::RateCriticalTimeTimeOn, Type::RateCriticalTimeTimeOn, Type::RateCriticalTimeCountOn,
     Type::RateCriticalTimeActionCountOn},
    {Type::RateCoolDownTimeTimeOn, Type::RateCoolDownTimeTimeOn, Type::RateCoolDownTimeCountOn,
     Type::RateCoolDownTimeActionCountOn},
    {Type::RateCastTimeTimeOn, Type::ForceCriticalTimeOn, Type::RateCastTimeCountOn, Type::RateCastTimeActionCountOn,
     2},
    {Type::TokenSwordTimeOn, Type::ReinforceTimeOn, Type::TokenSwordCountOn, Type::TokenSwordActionCountOn, 2},
    {Type::UndulationTimeOn, Type::DeBuff_202503_4_TimeOn, Type::UndulationCountOn, Type::UndulationActionCountOn, 3,
     3},
};

constexpr bool IsBetween(Type type, Type first, Type last) { return type >= first && type <= last; }

// Returns whether the buff is for an element for which characters have no parameters.
constexpr bool IsOtherElement(Type time) {
    return IsBetween(time, Type::AddNoneAttack, Type::RateNoneAttack) ||
           IsBetween(time, Type::AddLightAttack, Type::RateNoneDefense) ||
           IsBetween(time, Type::AddLightDefense, Type::RateEvent2Defense);
}

} // namespace

std::optional<ParameterEffectFamily> ParameterEffectFamily::Find(ParameterEffectType type) {
    for (const FamilyRun& run : kFamilyRuns) {
        // Index of the last family, inclusive; 0 for a run with a single family.
        const int last = (static_cast<int>(run.last) - static_cast<int>(run.first)) / run.step;
        // With step 2 and actionStep 1, the type first + 2 has index 1, and its family is first +
        // 2, countOn + 2 and actionCountOn + 1. The type first + 1 is no multiple of the step, so
        // it gives -1 here and is tried against the other two starts.
        const auto getIndex = [&](Type first, int step) {
            const int distance = static_cast<int>(type) - static_cast<int>(first);
            return distance >= 0 && distance % step == 0 && distance / step <= last ? distance / step : -1;
        };
        int index = getIndex(run.first, run.step);
        if (index < 0)
            index = getIndex(run.countOn, run.step);
        if (index < 0)
            index = getIndex(run.actionCountOn, run.actionStep);
        if (index < 0)
            continue;
        const auto get = [&](Type first, int step) {
            return static_cast<Type>(static_cast<int>(first) + index * step);
        };
        return ParameterEffectFamily{get(run.first, run.step), get(run.countOn, run.step),
                                     get(run.actionCountOn, run.actionStep)};
    }
    return std::nullopt;
}

bool ParameterEffectFamily::IsKept() const {
    return !IsOtherElement(time) && time != Type::RateCriticalTimeTimeOn && time != Type::RateCoolDownTimeTimeOn &&
           time != Type::RateCastTimeTimeOn;
}

// The switch names the exceptions; a family that is neither listed nor in one of the excluded
// ranges counts as ending together.
bool ParameterEffectFamily::EndsTogether() const {
    switch (time) {
        case Type::IntervalHpCureAmountTimeOn:
        case Type::IntervalHpCurePeriodTimeOn:
        case Type::RaceSpecialAttackTimeOn:
        case Type::DamageOfTimeAmountTimeOn:
        case Type::DamageOfTimePeriodTimeOn:
        case Type::DamageCutUpperLimitOnceTimeOn:
        case Type::IntervalHpCureTimeOn:
        case Type::DamageOfTimeTimeOn:
            return false;
        default:
            return !IsOtherElement(time) && !IsBetween(time, Type::AddHitPoint, Type::RateMagicVitality);
    }
}

} // namespace game
