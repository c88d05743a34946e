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
    std::int32_t deckNum = 0; // places of a skill deck
    std::int32_t castMsTime = 0, coolDownMsTime = 0, criticalCheckMsTime = 0;
    std::int32_t equipBuildupExpBonus = 0;
    std::int32_t battleMoney = 0, battleExp = 0; // on top of what a battle brings
};

// All that abilities can change of a character.
struct PassiveData : PassiveNumbers {
    bool operator==(const PassiveData&) const = default;

    bool stun = false;
    bool dualWeaponEnabled = false; // a weapon in each hand
};

// What abilities add to a character: numbers, and percentages.
struct PassiveBonus {
    void Clear() { *this = {}; }
    static void AddValue(PassiveData& passive, AbilityEffectParameter parameter, std::int32_t value); // `add` or `mul`

    PassiveData add, mul;
};

// What a character has in the end. Its equipParam.maxHitPoint are its hit points when it is unhurt.
struct CharacterParameter : PassiveData {};

} // namespace game
