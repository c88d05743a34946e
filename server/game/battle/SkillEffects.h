#pragma once

#include "core/const/ParameterEffectType.h"

#include <cstdint>
#include <vector>

namespace server {

// What a skill can bring over somebody for a while.
enum class State {
    Attack, // to Vitality: percent of what it is
    Defense,
    MagicAttack,
    MagicDefense,
    CriticalEffect, // percent on top of a critical hit
    CastTime,       // milliseconds, like the next
    CoolDownTime,
    DamageTaken, // percent more, or less
    Recovery,    // percent of the hit points every other second, like the next
    Poison,
    Stun,
    Invincible,
    Guard,
    Avoid,
};

// How long: milliseconds, hits that it takes, or own attacks.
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
    std::int32_t hitPoints = 0; // percent of the own ones that it costs
    std::int32_t hate = 100;    // percent of what the damage brings
    std::int32_t addedHate = 0;
    bool revives = false;
    bool cures = false; // takes away what is bad
    bool calls = false; // a friend to join in
};
const SkillEffects& GetEffects(std::int32_t skillId);

} // namespace server
