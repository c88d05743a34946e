#pragma once

#include "data/master/MasterAbilityEffect.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "world/tables/Tables.h"

#include <cstdint>
#include <initializer_list>

namespace world {

// A bonus that a rune or a mount gives to the character from a certain level on.
struct Gift {
    std::int32_t level;
    game::AbilityEffectParameter parameter;
    std::int32_t amount; // a percentage for battle rewards, otherwise points
    const char* name;
    const char* explanation;
};

// Adds the bonuses as passive skills, numbered from `firstSkill` on.
template <class Levels>
void AddGifts(Tables& tables, game::MasterSkillPassiveData& skills, Levels& levels, std::int32_t firstSkill,
              std::initializer_list<Gift> gifts) {
    for (const auto& [level, parameter, amount, name, explanation] : gifts) {
        game::SkillData& skill = Add(skills, firstSkill);
        skill.name = name;
        skill.explanation = explanation;
        skill.passiveBuffId = firstSkill;
        const bool isOfFights = parameter == game::AbilityEffectParameter::BattleMoney ||
                                parameter == game::AbilityEffectParameter::BattleExp;
        (isOfFights ? AddPercentage : AddPoints)(tables, firstSkill, parameter, amount);
        levels.push_back({level, {firstSkill}});
        ++firstSkill;
    }
}

} // namespace world
