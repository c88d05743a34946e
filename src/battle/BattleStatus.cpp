/*
 * Turns a battler's active buffs into bonuses for the parameter calculation, and keeps hit points
 * and hate within their ranges. The buffs live in buffStatus, which ends them by time as Update()
 * runs. UpdateActiveBonus() then walks each skill's buffs and adds their values to the matching
 * fields. A change of the buffs is latched in updateStatus. Setting and adding hit points both go
 * through Limit(), which needs currentMaxHitPoint to be set first.
 */
#include "battle/BattleStatus.h"

#include "core/const/ParameterEffectType.h"
#include "data/player/status/PassiveData.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {
namespace {

// Returns the field that a buff of this type adds to, or null.
std::int32_t* FindBonus(PassiveData& add, ParameterEffectType type) {
    using Type = ParameterEffectType;
    CharacterStatusBaseParameter& base = add.baseParam;
    CharacterStatusEquipParameter& equip = add.equipParam;
    // The pointer leads into `add`, so the caller changes the bonus in place and must not keep the
    // pointer longer than `add` exists.
    switch (type) {
        case Type::AddAttack:
            return &equip.attack;
        case Type::AddDefense:
            return &equip.defense;
        case Type::AddMagicAttack:
            return &equip.magicAttack;
        case Type::AddMagicDefense:
            return &equip.magicDefense;
        case Type::AddFireAttack:
            return &equip.attackElemental.fire;
        case Type::AddWaterAttack:
            return &equip.attackElemental.water;
        case Type::AddEarthAttack:
            return &equip.attackElemental.earth;
        case Type::AddWindAttack:
            return &equip.attackElemental.wind;
        case Type::AddEtherAttack:
            return &equip.attackElemental.ether;
        case Type::AddPrimaMateriaAttack:
            return &equip.attackElemental.primaMateria;
        case Type::AddFireDefense:
            return &equip.defenseElemental.fire;
        case Type::AddWaterDefense:
            return &equip.defenseElemental.water;
        case Type::AddEarthDefense:
            return &equip.defenseElemental.earth;
        case Type::AddWindDefense:
            return &equip.defenseElemental.wind;
        case Type::AddEtherDefense:
            return &equip.defenseElemental.ether;
        case Type::AddPrimaMateriaDefense:
            return &equip.defenseElemental.primaMateria;
        case Type::AddHitPoint:
            return &equip.maxHitPoint;
        case Type::AddLife:
            return &base.life;
        case Type::AddPower:
            return &base.power;
        case Type::AddVitality:
            return &base.vitality;
        case Type::AddMagicPower:
            return &base.magicPower;
        case Type::AddMagicVitality:
            return &base.magicVitality;
        case Type::AddDamageLimit:
            return &add.damageLimit;
        case Type::AddNumberOfAttackLimit:
            return &add.attackCountLimit;
        case Type::AddNumberOfAttack:
            return &add.attackCount;
        // These three types share one field, so their values add up if several are active. The
        // same holds for the cool down and cast groups below.
        case Type::CriticalTimeTimeOn:
        case Type::CriticalTimeCountOn:
        case Type::CriticalTimeActionCountOn:
            return &add.criticalCheckMsTime;
        case Type::CoolDownTimeTimeOn:
        case Type::CoolDownTimeCountOn:
        case Type::CoolDownTimeActionCountOn:
            return &add.coolDownMsTime;
        case Type::CastTimeTimeOn:
        case Type::CastTimeCountOn:
        case Type::CastTimeActionCountOn:
            return &add.castMsTime;
        default:
            return nullptr;
    }
}

// A stun is a flag and not a sum, so it has no field in FindBonus() and is tested separately.
constexpr bool IsStun(ParameterEffectType type) {
    return type == ParameterEffectType::Stun || type == ParameterEffectType::StunCountOn ||
           type == ParameterEffectType::StunActionCountOn;
}

// Takes 64 bits so that a sum can pass the 32-bit range before it is limited. With max 500, 620
// becomes 500 and -30 becomes 0. The lower bound is applied last, so a negative max also gives 0.
std::int32_t Limit(std::int64_t value, std::int32_t max) {
    return static_cast<std::int32_t>(std::max(std::min<std::int64_t>(value, max), std::int64_t{0}));
}

} // namespace

// Chain, hit points and hate keep their values.
void BattleStatus::Clear() {
    buffStatus.Clear();
    elementalType = {};
    updateStatus = false;
}

void BattleStatus::Update(float deltaTime) {
    // buffStatus.Update() resets its own flags when it reports a change. The result is therefore
    // only ever set here, not overwritten, or the next call would lose it.
    if (buffStatus.Update(deltaTime))
        updateStatus = true;
    chainStatus.Update(deltaTime);
}

// Adds to what `bonus` already holds, so a second call with the same object counts each buff
// twice. Skills add up: AddAttack buffs of 100 and 50 from two skills raise an attack bonus of 0
// to 150.
void BattleStatus::UpdateActiveBonus(PassiveBonus& bonus) const {
    for (std::int32_t i = 0; i < buffStatus.effectNum; ++i) {
        const BattleStatusEffect& group = buffStatus.effects[i];
        for (std::int32_t k = 0; k < group.effectNum; ++k) {
            const BattleStatusEffectInfo& buff = group.effects[k];
            // Types with neither a field nor a stun, such as DefenseStance, leave the bonus
            // unchanged.
            if (std::int32_t* value = FindBonus(bonus.add, buff.type))
                *value = MathHelper::SafeAdd(*value, buff.value);
            else if (IsStun(buff.type))
                bonus.add.stun = true;
        }
    }
}

// While currentMaxHitPoint is 0, the result is 0 whatever the value.
void BattleStatus::SetCurrentHitPoint(std::int32_t value) { currentHitPoint = Limit(value, currentMaxHitPoint); }

// Damage comes as a negative value. With 300 of 500 hit points, adding 450 stops at 500 and adding
// -450 stops at 0.
void BattleStatus::AddCurrentHitPoint(std::int64_t value) {
    currentHitPoint = Limit(currentHitPoint + value, currentMaxHitPoint);
}

void BattleStatus::SetHate(std::int32_t value) { hate = std::max(value, 0); }

// Goes through SetHate(), so that a reduction stops at 0: hate 30 and value -50 give 0.
void BattleStatus::AddHate(std::int32_t value) { SetHate(MathHelper::SafeAdd(hate, value)); }

} // namespace game
