/*
 * Describes what skills do beyond their plain damage, and translates the resulting states into the
 * effect types of the game's messages and tables. `GetEffects` looks up a skill in a table built
 * once, while `GetEffectType` and `IsBad` interpret a single state by its kind and the sign of its
 * value. Nothing here changes a fighter; the functions only answer questions, and their tables
 * stay constant.
 */
#include "server/game/battle/SkillEffects.h"

#include "world/tables/Ids.h"

#include <map>

namespace server {
namespace {

using Type = game::ParameterEffectType;

// The columns must follow the numeric order of `Lasts`, which `GetEffectType` casts to an index. A
// further value in that enum would need a further column here, or the lookup would read past the
// array.
struct StateTypes {
    State state;
    Type types[3]; // indexed by Lasts
};
// Guard and Avoid have a single type each, repeated so that every index gives a valid answer. A
// state without a row is reported as `None`.
constexpr StateTypes stateTypes[] = {
    {State::Attack, {Type::AddAttack, Type::AddAttackCountOn, Type::AddAttackActionCountOn}},
    {State::Defense, {Type::AddDefense, Type::AddDefenseCountOn, Type::AddDefenseActionCountOn}},
    {State::MagicAttack, {Type::AddMagicAttack, Type::AddMagicAttackCountOn, Type::AddMagicAttackActionCountOn}},
    {State::MagicDefense, {Type::AddMagicDefense, Type::AddMagicDefenseCountOn, Type::AddMagicDefenseActionCountOn}},
    {State::CriticalEffect,
     {Type::CriticalEffectTimeOn, Type::CriticalEffectCountOn, Type::CriticalEffectActionCountOn}},
    {State::CastTime, {Type::CastTimeTimeOn, Type::CastTimeCountOn, Type::CastTimeActionCountOn}},
    {State::CoolDownTime, {Type::CoolDownTimeTimeOn, Type::CoolDownTimeCountOn, Type::CoolDownTimeActionCountOn}},
    {State::DamageTaken, {Type::DamageTakenUpTimeOn, Type::DamageTakenUpCountOn, Type::DamageTakenUpActionCountOn}},
    {State::Recovery,
     {Type::ContinuousRecoveryTimeOn, Type::ContinuousRecoveryCountOn, Type::ContinuousRecoveryActionCountOn}},
    {State::Poison, {Type::ContinuousDamageTimeOn, Type::ContinuousDamageCountOn, Type::ContinuousDamageActionCountOn}},
    {State::Stun, {Type::Stun, Type::StunCountOn, Type::StunActionCountOn}},
    {State::Invincible, {Type::BecomeInvincible, Type::BecomeInvincibleCountOn, Type::BecomeInvincibleActionCountOn}},
    {State::Guard, {Type::DefenseStance, Type::DefenseStance, Type::DefenseStance}},
    {State::Avoid, {Type::AvoidStance, Type::AvoidStance, Type::AvoidStance}},
};
// Reductions of damage taken have types of their own, while `State::DamageTaken` covers both
// directions. Same column order as in `stateTypes`.
constexpr Type protections[] = {Type::DamageTakenDownTimeOn, Type::DamageTakenDownCountOn,
                                Type::DamageTakenDownActionCountOn};

// Keyed by skill ID. An ID listed twice would keep just one of its entries, without any error.
std::map<std::int32_t, SkillEffects> MakeEffects() {
    using enum State;
    using enum Lasts;
    // The values are signed: Lullaby lowers attack with -20, Encourage raises it with 20. The
    // number after `Lasts` depends on it: a small count for Hits or Attacks, such as 3, but
    // thousands for Time. Named fields must appear in the order in which `SkillEffects` declares
    // them, or the code doesn't compile.
    return {
        {world::Guard, {.states = {{Guard, 0, Time, 3000}}}},
        {world::Sidestep, {.states = {{Avoid, 0, Time, 2500}}}},
        {world::Encourage, {.states = {{Attack, 20, Time, 20'000}, {MagicAttack, 20, Time, 20'000}}}},
        {world::SpinningStrike, {.hits = 3}},
        {world::MoonlitStrike, {.extraHit = 25, .hitPoints = 5}},
        {world::Droplet, {.states = {{MagicDefense, -15, Time, 12'000}}}},
        {world::Ember, {.states = {{Poison, 3, Time, 8000, 50}}}},
        {world::Breeze, {.hits = 2}},
        {world::LongShot, {}},
        {world::Lullaby, {.states = {{Attack, -20, Time, 15'000}, {Stun, 1, Time, 4000, 25}}}},
        {world::SwallowsTurn, {.strikes = 2}},
        {world::RallyingCry, {.states = {{Attack, 40, Attacks, 3}, {CriticalEffect, 50, Attacks, 3}}, .addedHate = 60}},
        {world::ArrowShower, {.hits = 4}},
        {world::PinningShot, {.states = {{Stun, 1, Time, 3500, 70}}}},
        {world::BurrShot, {.states = {{Poison, 5, Time, 12'000}}}},
        {world::WakingCall, {.revives = true}},
        {world::SoftRain, {.states = {{Recovery, 8, Time, 12'000}}, .cures = true}},
        {world::ShieldBash, {.states = {{Defense, -25, Hits, 4}}, .addedHate = 80}},
        {world::OverHere, {.states = {{Defense, 50, Hits, 5}}, .addedHate = 600}},
        {world::SoapBubble, {.states = {{Invincible, 1, Hits, 1}}, .addedHate = 100}},
        {world::BehindMe, {.states = {{DamageTaken, -40, Time, 12'000}}, .addedHate = 150}},
        {world::MerryTune, {.states = {{CastTime, -500, Time, 15'000}, {CoolDownTime, -1500, Time, 15'000}}}},
        {world::MoonWaltz, {.hits = 5, .extraHit = 30}},

        {world::PollenSneeze, {.states = {{Attack, -15, Time, 12'000}}}},
        {world::SleepySpores, {.states = {{Stun, 1, Time, 3000, 40}, {CastTime, 600, Time, 12'000}}}},
        {world::RootTangle, {.states = {{Defense, -20, Hits, 3}}}},
        {world::WingFlurry, {.hits = 3}},
        {world::Shimmer, {.states = {{Avoid, 0, Time, 4000}}}},
        {world::CrystalRain, {.hits = 4}},
        {world::HardenUp, {.states = {{Defense, 60, Hits, 6}, {MagicDefense, 60, Time, 15'000}}}},
        {world::CallFriends, {.calls = true}},
    };
}

} // namespace

// Whether a state harms its bearer. The sign decides for most kinds, so the same state can be
// either.
bool IsBad(State state, std::int32_t value) {
    switch (state) {
        case State::CastTime:
        case State::CoolDownTime:
        case State::DamageTaken:
            // For these, more is worse: SleepySpores' cast time of 600 is bad, MerryTune's -500 is
            // good.
            return value > 0;
        case State::Poison:
        case State::Stun:
            // Harmful whatever the value, as theirs are positive in the table and the sign would
            // say otherwise.
            return true;
        default:
            // Less is worse here, such as Droplet's -15 magic defense. Guard and Avoid have the
            // value 0 and so count as good.
            return value < 0;
    }
}

Type GetEffectType(State state, std::int32_t value, Lasts lasts) {
    const auto kind = static_cast<std::size_t>(lasts);
    // Must come before the search, which ignores the sign and would find the types for increased
    // damage. BehindMe's -40 is answered here, while 40 would go on to the table.
    if (state == State::DamageTaken && value < 0)
        return protections[kind];
    for (const StateTypes& row : stateTypes)
        if (row.state == state)
            return row.types[kind];
    return Type::None;
}

// Never fails: a skill without an entry gets the shared default, the same as an empty entry like
// LongShot's. Both objects are static, built on the first call and never changed, so callers may
// keep the reference.
const SkillEffects& GetEffects(std::int32_t skillId) {
    static const std::map<std::int32_t, SkillEffects> effects = MakeEffects();
    static const SkillEffects none;
    const auto found = effects.find(skillId);
    return found == effects.end() ? none : found->second;
}

} // namespace server
