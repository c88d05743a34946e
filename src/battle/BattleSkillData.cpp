/*
 * Combines a skill's master data with the values of its user to give the times of a skill slot.
 * The constructors guarantee a row for skillData, so the getters read it without a check.
 */
#include "battle/BattleSkillData.h"

#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/status/PassiveData.h"

#include <algorithm>

namespace game {
namespace {

const SkillData* GetEmptySkill() {
    static const SkillData skill;
    return &skill;
}

// Reductions can exceed the base time, so the sum is limited to zero: 500 - 800 gives 0, and 1500
// - 300 gives 1.2 seconds.
float ToSeconds(std::int32_t milliseconds) { return static_cast<float>(std::max(milliseconds, 0)) / 1000; }

} // namespace

BattleSkillData::BattleSkillData() : skillData(GetEmptySkill()) {}

BattleSkillData::BattleSkillData(std::int32_t id, const MasterDatas& masterDatas)
    : uniqueId(id), skillData(masterDatas.masterSkillData->GetById(id)) {
    // An unknown ID stays in uniqueId, so IsValid still returns true.
    if (!skillData)
        skillData = GetEmptySkill();
}

float BattleSkillData::GetReadyTime() const { return skillData->GetReadyTime(); }
float BattleSkillData::GetEffectTime() const { return skillData->GetEffectTime(); }

float BattleSkillData::GetCastTime(const CharacterParameter& parameter) const {
    return ToSeconds(skillData->castMsTime + parameter.castMsTime);
}

float BattleSkillData::GetCooldownTime(const CharacterParameter& parameter) const {
    return ToSeconds(skillData->cooldownMsTime + parameter.coolDownMsTime);
}

} // namespace game
