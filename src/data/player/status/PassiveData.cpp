/*
 * Adds an ability's value to the one field that its parameter selects: by position in equipParam
 * for a contiguous range of parameters, and through a switch for the others.
 */
#include "data/player/status/PassiveData.h"

#include "data/master/MasterAbilityEffect.h"
#include "data/player/status/StatusNumbers.h"

namespace game {

void PassiveBonus::AddValue(PassiveData& passive, AbilityEffectParameter parameter, std::int32_t value) {
    using enum AbilityEffectParameter;
    const auto add = [&](std::int32_t& number) { number = AddWrapping(number, value); };
    // The fields of equipParam are in the same order as these parameters.
    if (parameter >= MaxHP && parameter <= PrimaMateriaDefense) {
        // The numbers are a copy, so they must be converted back after the change. The parameter
        // with the value MaxHP + 2 changes the third number, which is why a new parameter within
        // the range needs a field at the same position.
        auto numbers = ToNumbers(passive.equipParam);
        add(numbers[static_cast<std::size_t>(parameter) - static_cast<std::size_t>(MaxHP)]);
        passive.equipParam = std::bit_cast<CharacterStatusEquipParameter>(numbers);
        return;
    }
    switch (parameter) {
        case DamageLimit:
            return add(passive.damageLimit);
        case LimitNumberOfAttack:
            return add(passive.attackCountLimit);
        case NumberOfAttack:
            return add(passive.attackCount);
        case CriticalTime:
            return add(passive.criticalCheckMsTime);
        case CoolDownTime:
            return add(passive.coolDownMsTime);
        case CastTime:
            return add(passive.castMsTime);
        case SubEquip:
            return add(passive.subEquipSlot);
        case DeckNumberAddition:
            return add(passive.deckNum);
        case EquipBuildupExpBonus:
            return add(passive.equipBuildupExpBonus);
        case BattleMoney:
            return add(passive.battleMoney);
        case BattleExp:
            return add(passive.battleExp);
        case DualWeaponEnabled:
            // Values don't add up here: a nonzero one sets the flag, and a later 0 doesn't reset
            // it.
            passive.dualWeaponEnabled |= value != 0;
            return;
        default:
            return;
    }
}

} // namespace game
