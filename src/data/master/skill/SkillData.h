#pragma once

#include "core/const/BattleTypes.h"
#include "data/master/MasterTable.h"

#include <string>

namespace game {

class MasterAbilityEffect;
class MasterSkillLevelUpData;
struct AbilityEffectData;

enum class SkillFlag {
    None = 0,
    WeaponMotionEnabled = 1,
};

enum class ShowSkillCategory {
    Attack = 0,
    Buff = 1,
    Debuff = 2,
    PhysicalAttack = 3,
    MagicAttack = 4,
    Heal = 5,
};

enum class ActiveSkillType {
    None = 0,
    PhysicalAttack = 1,
    MagicalAttack = 2,
    PhysicalAndMagicalAttack = 3,
    Support = 4,
    Defense = 5,
    Avoid = 6,
    Escape = 7,
};

// The condition for a skill's passive effects to apply, such as having learned the skill (Have).
enum class EffectPassiveType {
    None = 0,
    Deck = 1,
    Hand = 2,
    Have = 3,
    Equip = 4,
};

// A battle card, or a passive skill of a job, a rune or a mount. Each table only fills the members that its file
// contains.
struct SkillData : IdData {
    enum class SkillDataType {
        NONE = 0,
        CARD = 1,
        JOB_SKILL_PASSIVE = 2, // passive skill of a job, rune or mount
    };

    bool IsAutoRepeat() const { return false; }
    float GetReadyTime() const { return static_cast<float>(readyMsTime) / 1000; } // in seconds
    float GetCastTime() const { return static_cast<float>(castMsTime) / 1000; }
    float GetEffectTime() const { return static_cast<float>(effectMsTime) / 1000; }
    bool IsDamageEffect() const;
    bool IsTargetByEnemySingle() const { return selectType == SelectType::EnemySingle; }
    bool IsTargetByEnemyAll() const { return selectType == SelectType::EnemyOverall; }
    std::span<const AbilityEffectData> GetAbilityEffects(const MasterAbilityEffect& masterAbilityEffectData) const;
    bool IsHaveEffectPassiveType(EffectPassiveType passiveType,
                                 const MasterAbilityEffect& masterAbilityEffectData) const;
    std::int32_t GetLevelMax(const MasterSkillLevelUpData& masterSkillLevelUpData) const;
    std::int32_t GetDamageRate(std::int32_t level) const;

    std::string name;
    std::string explanation;
    std::string detailExplanation;
    std::int32_t rareRank = 0;
    std::int32_t jobLimit = 0;    // job family that can use the skill; 0: all jobs
    std::int32_t weaponLimit = 0; // weapon family in MasterWeaponFamilyRelationData; 0: all weapons
    SkillFlag flags{};
    std::int32_t readyMsTime = 0;
    std::int32_t castMsTime = 0;
    std::int32_t effectMsTime = 0;
    std::int32_t cooldownMsTime = 0;
    std::int32_t allStopMsTime = 0;
    ShowSkillCategory showSkillCategory{};
    std::int32_t attackValue = 0;
    SelectType selectType{};
    std::string effectScriptName;
    ElementalType elementalType{};
    ActiveSkillType activeSkillType{};
    std::int32_t failureSkillId = 0;
    std::vector<std::int32_t> condionalSkillIds;
    std::vector<ElementalType> condionalElementals;
    std::int32_t matchComboDerive = 0;
    std::vector<std::int32_t> matchComboTrigger;
    std::int32_t activeEffect = 0;
    std::int32_t passiveAbilityEffectId = 0; // for cards: ID in MasterAbilityEffect
    std::int32_t passiveBuffId = 0;          // for passive skills: ID in MasterAbilityEffect
    std::int32_t jobId = 0;                  // ID of the job that has the passive skill
    std::int32_t levelupId = 0;              // ID in MasterSkillLevelUpData; 0: the skill has no levels
    SkillDataType type{};
};

} // namespace game
