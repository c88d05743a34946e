#pragma once

#include "core/const/ParameterEffectType.h"

#include <cstdint>
#include <vector>

namespace server {

// What a skill can bring over somebody for a while.
enum class State {
    Attack, // this one and those up to MagicDefense: percent of the value
    Defense,
    MagicAttack,
    MagicDefense,
    CriticalEffect, // percent on top of a critical hit
    CastTime,       // milliseconds
    CoolDownTime,   // milliseconds
    DamageTaken,    // percent more, or less
    Recovery,       // percent of the hit points every other second
    Poison,         // percent of the hit points every other second
    Stun,
    Invincible,
    Guard,
    Avoid,
};

// How long a state lasts: for so many milliseconds, hits that its owner takes, or attacks that its owner makes.
enum class Lasts { Time, Hits, Attacks };

struct StateEffect {
    State state{};
    std::int32_t value = 0;
    Lasts lasts{};
    std::int32_t amount = 0;
    std::int32_t chance = 100; // percent
    bool isOwn = false;        // falls to who uses the skill, not to its target
};

bool IsBad(State state, std::int32_t value);
game::ParameterEffectType GetEffectType(State state, std::int32_t value, Lasts lasts);

// What the tables don't say about a skill.
struct SkillEffects {
    std::vector<StateEffect> states = {};
    std::int32_t hits = 0;      // shown one after the other; 0 for a single one
    std::int32_t strikes = 1;   // that hit or miss each for itself
    std::int32_t extraHit = 0;  // percent of the damage on top
    std::int32_t hitPoints = 0; // that it costs the user, in percent
    std::int32_t hate = 100;    // in percent of what the damage causes
    std::int32_t addedHate = 0;
    bool revives = false;
    bool cures = false; // takes away what is bad
    bool calls = false; // a friend to join in
};
const SkillEffects& GetEffects(std::int32_t skillId);

} // namespace server
