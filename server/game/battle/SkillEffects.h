#pragma once

#include "core/const/ParameterEffectType.h"

#include <cstdint>
#include <vector>

namespace server {

// Status effects caused by skills.
enum class State {
    Attack, // Attack to MagicDefense: percent of the normal stat
    Defense,
    MagicAttack,
    MagicDefense,
    CriticalEffect, // percent added to the damage of critical hits
    CastTime,       // milliseconds
    CoolDownTime,   // milliseconds
    DamageTaken,    // percent more, or less if negative
    Recovery,       // percent of the hit points every 2 seconds
    Poison,         // percent of the hit points every 2 seconds
    Stun,
    Invincible,
    Guard,
    Avoid,
};

// The unit of a state's duration: milliseconds, hits that its owner takes, or attacks that its owner makes.
enum class Lasts { Time, Hits, Attacks };

struct StateEffect {
    State state{};
    std::int32_t value = 0;
    Lasts lasts{};
    std::int32_t amount = 0;
    std::int32_t chance = 100; // percent
    bool isOwn = false;        // affects the user of the skill instead of its target
};

bool IsBad(State state, std::int32_t value);
game::ParameterEffectType GetEffectType(State state, std::int32_t value, Lasts lasts);

// Properties of a skill that aren't in the master tables.
struct SkillEffects {
    std::vector<StateEffect> states = {};
    std::int32_t hits = 0;      // the client splits the damage into this many hits; 0 for one
    std::int32_t strikes = 1;   // each hits or misses separately
    std::int32_t extraHit = 0;  // additional hit, in percent of the damage
    std::int32_t hitPoints = 0; // cost for the user, in percent of the maximum hit points
    std::int32_t hate = 100;    // percent of the usual hate for the damage
    std::int32_t addedHate = 0;
    bool revives = false;
    bool cures = false; // removes negative states
    bool calls = false; // calls another monster as reinforcement
};
const SkillEffects& GetEffects(std::int32_t skillId);

} // namespace server
