/*
 * Answers questions about a skill from its own members and from the ability effect and level-up
 * tables, which callers pass in. The type set on loading decides which members are meaningful.
 */
#include "data/master/skill/SkillData.h"

#include "data/master/MasterAbilityEffect.h"
#include "data/master/skill/MasterSkillLevelUpData.h"

namespace game {

bool SkillData::IsDamageEffect() const {
    // The type check is needed because passive skills leave showSkillCategory at its default 0,
    // which is Attack.
    return type == SkillDataType::CARD &&
           (showSkillCategory == ShowSkillCategory::Attack || showSkillCategory == ShowSkillCategory::PhysicalAttack ||
            showSkillCategory == ShowSkillCategory::MagicAttack);
}

std::span<const AbilityEffectData> SkillData::GetAbilityEffects(
    const MasterAbilityEffect& masterAbilityEffectData) const {
    if (type == SkillDataType::NONE)
        return {};
    return masterAbilityEffectData.GetListById(type == SkillDataType::CARD ? passiveAbilityEffectId : passiveBuffId);
}

bool SkillData::IsHaveEffectPassiveType(EffectPassiveType passiveType,
                                        const MasterAbilityEffect& masterAbilityEffectData) const {
    if (passiveType != EffectPassiveType::Have && passiveType != EffectPassiveType::Equip)
        return false;
    // True if at least one effect fails IsValidPeriodForBattle. Without effects, all_of is true,
    // so the result is false.
    return !std::ranges::all_of(GetAbilityEffects(masterAbilityEffectData), &AbilityEffectData::IsValidPeriodForBattle);
}

std::int32_t SkillData::GetLevelMax(const MasterSkillLevelUpData& masterSkillLevelUpData) const {
    const std::span<const SkillLevelUpData> levels = masterSkillLevelUpData.GetListById(levelupId);
    // Takes the level of the last row, so rows of one ID must be in ascending order of level.
    return levels.empty() ? 1 : levels.back().level;
}

std::int32_t SkillData::GetDamageRate(std::int32_t level) const {
    // Multiplies before dividing, to lose only the final fraction. With attackValue 150, a skill
    // without levels gives 1500; one with levels gives 150 * 802 / 100 = 1203 at level 1, and
    // reaches 1500 at level 100.
    return levelupId == 0 ? attackValue * 10 : attackValue * (2 * level + 800) / 100;
}

} // namespace game
