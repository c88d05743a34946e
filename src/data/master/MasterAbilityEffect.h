/*
 * Defines the rules by which abilities change parameters, and the table that holds them. A rule
 * consists of a condition, a target, a calculation and optional rear formulas. The enums name the
 * numbers that the Serialize methods pass to the file as bytes, so their values are part of the
 * file format and must not change. MasterAbilityEffect overrides how its base class stores rows,
 * in order to group the rules of an ability and to keep the rear formulas apart from them.
 */
#pragma once

#include "data/master/MasterTable.h"

#include <cstdint>
#include <vector>

namespace game {

// IsValidPeriodForBattle divides these into conditions for battles and others; a number without a
// name here counts as one for battles.
enum class AbilityEffectCondition {
    Always = 0,
    AtDamageCalculationByEnemyFamilyWeak = 1,
    EquippedWeapon = 6,
    AtDamageCalculationByCardOfJobFamily = 7,
    EquippedWeaponFamily = 8,
    BuffEffectGroupUnder = 9,
    BuffEffectGroupOver = 10,
    DualWeaponRightEquippedWeaponFamily = 11,
    DualWeaponLeftEquippedWeaponFamily = 12,
    RightOrLeftOrSubEquippedWeaponFamily = 13,
    AtDamageCalculationByCardId = 14,
    TargetParamGreaterOrLess = 15,
    EquippedWeaponFamilyCountGreaterOrLess = 16,
};

// None is 0, which is also what both signs of a row contain after reading a file older than
// version 3.
enum class AbilityEffectInequalitySign {
    None = 0,
    Equal = 1,
    GreaterOrEqual = 2,
    LessOrEqual = 3,
};

enum class CharacterBuffTargetExpression {
    AfterEquipped = 0,
    CharacterOrigin = 1,
    Weapon = 2,
    Top = 3,
    Bottom = 4,
    Accessory = 5,
    Head = 6,
    MainWeapon = 7,
    SubWeapon = 8,
    SubEquip = 9,
};

enum class CharacterBuffTargetTerm {
    None = 0,
    AddA = 1,
    MulA = 2,
    AddB = 3,
};

// These are bits that can be combined: flags = 3 sets both SkillLevelPowerUp and SubEquipEnabled.
enum class AbilityEffectFlag {
    None = 0,
    SkillLevelPowerUp = 1,
    SubEquipEnabled = 2,
};

// The numbers start at 1, so a value-initialized formulaType, which is 0, matches none of them.
enum class AbilityEffectRearFormulaType {
    Add = 1,
    Mul = 2,
    Max = 3,
    Min = 4,
};

// Serves both as the target and as the base of a rule. The values have to fit in a byte, because
// they are stored as one; the largest is 210.
enum class AbilityEffectParameter {
    None = 0,
    MaxHP = 1,
    PhysicalAttack = 2,
    PhysicalDefense = 3,
    MagicAttack = 4,
    MagicDefense = 5,
    FireAttack = 6,
    WaterAttack = 7,
    EarthAttack = 8,
    WindAttack = 9,
    EtherAttack = 10,
    PrimaMateriaAttack = 11,
    FireDefense = 12,
    WaterDefense = 13,
    EarthDefense = 14,
    WindDefense = 15,
    EtherDefense = 16,
    PrimaMateriaDefense = 17,
    DamageLimit = 18,
    LimitNumberOfAttack = 19,
    NumberOfAttack = 20,
    HpRecovery = 21,
    ReviveRate = 22,
    HpAfterRevive = 23,
    CriticalEffect = 25,
    CriticalTime = 26,
    IntervalHpCureAmount = 27,
    IntervalHpCurePeriod = 28,
    OrcSpecialAttack = 29,
    CoolDownTime = 30,
    DamageOfTimeAmount = 31,
    DamageOfTimePeriod = 32,
    DamageCutUpperLimitOnce = 33,
    UseHP = 34,
    HateRateAtAttack = 35,
    DirectAttack = 36,
    CastTime = 37,
    ReactionHP = 38,
    DamageRate = 39,
    AdditionDamage = 40,
    NoneSkillDamageRate = 41,
    FireSkillDamageRate = 42,
    WaterSkillDamageRate = 43,
    EarthSkillDamageRate = 44,
    WindSkillDamageRate = 45,
    EtherSkillDamageRate = 46,
    PrimaMateriaSkillDamageRate = 47,
    NumberOfFriendSide = 100,
    CurrentHp = 101,
    DecreaseHp = 102,
    LastDoDamage = 103,
    Zero = 104,
    NumberOfDiscard = 105,
    SkillTargetCurrentHp = 106,
    UseHPResult = 107,
    HpRecoveryResult = 108,
    CurrentJobLevel = 109,
    CurrentSkillLevel = 110,
    ChainLevel = 111,
    PartnerMaxHp = 112,
    PartnerPhyAtk = 113,
    PartnerPhyDef = 114,
    PartnerMagAtk = 115,
    PartnerMagDef = 116,
    NumberOfEnemySide = 117,
    TotalDamageTaken = 118,
    TotalDamageGiven = 119,
    DamageTakenCountOn = 120,
    SkillTargetBuffGroupIdTotalCount = 121,
    EquippedWeaponFamilyMaxHP = 122,
    EquippedWeaponFamilyPhysicalAttack = 123,
    EquippedWeaponFamilyPhysicalDefense = 124,
    EquippedWeaponFamilyMagicAttack = 125,
    EquippedWeaponFamilyMagicDefense = 126,
    EquippedWeaponFamilyFireAttack = 127,
    EquippedWeaponFamilyWaterAttack = 128,
    EquippedWeaponFamilyEarthAttack = 129,
    EquippedWeaponFamilyWindAttack = 130,
    EquippedWeaponFamilyEtherAttack = 131,
    EquippedWeaponFamilyPrimaMateriaAttack = 132,
    EquippedWeaponFamilyFireDefense = 133,
    EquippedWeaponFamilyWaterDefense = 134,
    EquippedWeaponFamilyEarthDefense = 135,
    EquippedWeaponFamilyWindDefense = 136,
    EquippedWeaponFamilyEtherDefense = 137,
    EquippedWeaponFamilyPrimaMateriaDefense = 138,
    EquippedWeaponFamilyCount = 139,
    UsedSkillCount = 140,
    NowHate = 141,
    DecreaseAfterHp = 142,
    // Marks the start of the block that ends with EndNonBattleBuff. It shares its value with
    // BattleMoney, so a switch cannot have a case for both.
    StartNonBattleBuff = 200,
    BattleMoney = 200,
    BattleRewardItem = 201,
    BattleExp = 202,
    BazarExhibitNumber = 203,
    IgnoreEncount = 204,
    SubEquip = 205,
    DeckNumberAddition = 206,
    DualWeaponEnabled = 207,
    EquipBuildupGreatSuccess = 208,
    EquipBuildupExpBonus = 209,
    // Unlike the start marker, this has a value of its own, one more than the last parameter of
    // the block.
    EndNonBattleBuff = 210,
};

// An operation that is applied to the calculated change, such as a limit.
struct AbilityEffectRearFormula {
    AbilityEffectRearFormulaType formulaType{};
    std::int32_t value = 0; // the summand, percentage or limit
};

// One rule of an ability: while its condition holds, `targetParam` changes by mul1 percent of (baseParam + add1), plus
// add2. The rear formulas are applied to that change in sequence. The ID is that of the ability, which can have several
// rules.
struct AbilityEffectData : IdData {
    // Handles the fields of the row itself. The rear formulas are left to
    // MasterAbilityEffect::Serialize, and the ID is included only in version 1.
    void Serialize(TableFile& file, std::int32_t version);

    bool IsValidPeriodForBattle() const; // whether the condition can only be checked in a battle
    bool IsSkillLevelPowerUp() const { return flags & static_cast<int>(AbilityEffectFlag::SkillLevelPowerUp); }
    bool IsSubEquipEnabled() const { return flags & static_cast<int>(AbilityEffectFlag::SubEquipEnabled); }

    AbilityEffectCondition abilityPeriod{};
    AbilityEffectInequalitySign inequalitySign1{}; // unused
    std::int32_t ConditionArg1 = 0;
    AbilityEffectInequalitySign inequalitySign2{}; // compares the condition's value with ConditionArg2
    std::int32_t ConditionArg2 = 0;
    CharacterBuffTargetExpression targetExp{};
    CharacterBuffTargetTerm targetTerm{};
    AbilityEffectParameter targetParam{}; // the parameter that changes
    AbilityEffectParameter baseParam{};   // the parameter that the change is calculated from
    // For example, a base of 1000 with add1 = 200, mul1 = 10 and add2 = 5 gives 1200 * 10 / 100 +
    // 5 = 125 before the rear formulas.
    std::int32_t add1 = 0, mul1 = 0, add2 = 0;
    std::int32_t flags = 0; // AbilityEffectFlag
    // Stays in the order of the file, because the formulas are applied in sequence.
    std::vector<AbilityEffectRearFormula> rearFormulas;
};

class MasterAbilityEffect : public MasterTable<AbilityEffectData> {
public:
    MasterAbilityEffect();

private:
    // From version 2 on, reading appends to `rows`, and writing works on copies of them.
    void Serialize(TableFile& file, std::int32_t version, std::vector<AbilityEffectData>& rows) override;
};

} // namespace game
