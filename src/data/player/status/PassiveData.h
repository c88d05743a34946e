#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>

namespace game {

enum class AbilityEffectParameter;

struct PassiveNumbers {
    bool operator==(const PassiveNumbers&) const = default;

    CharacterStatusBaseParameter baseParam;
    CharacterStatusEquipParameter equipParam;
    std::int32_t attackCount = 0, attackCountLimit = 0;
    std::int32_t damageLimit = 0;
    std::int32_t autoAttackHeal = 0;
    std::int32_t subEquipSlot = 0;
    std::int32_t deckNum = 0; // number of additional slots in a skill deck
    std::int32_t castMsTime = 0, coolDownMsTime = 0, criticalCheckMsTime = 0;
    std::int32_t equipBuildupExpBonus = 0;
    std::int32_t battleMoney = 0, battleExp = 0; // bonuses to the rewards of battles
};

// All values of a character that abilities can change.
struct PassiveData : PassiveNumbers {
    bool operator==(const PassiveData&) const = default;

    bool stun = false;
    bool dualWeaponEnabled = false; // whether the character can wield a weapon in each hand
};

// Bonuses of a character from abilities: absolute values (`add`) and percentages (`mul`).
struct PassiveBonus {
    void Clear() { *this = {}; }
    // Adds a value to a parameter of `passive`, which must be `add` or `mul`.
    static void AddValue(PassiveData& passive, AbilityEffectParameter parameter, std::int32_t value);

    PassiveData add, mul;
};

// A character's final parameters. The maximum hit points are in equipParam.maxHitPoint.
struct CharacterParameter : PassiveData {};

} // namespace game
