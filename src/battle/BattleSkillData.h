#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct CharacterParameter;
struct SkillData;

// A skill of the player's hand, or none. Its times, in seconds, depend on the character that uses it.
struct BattleSkillData {
    BattleSkillData();
    BattleSkillData(std::int32_t id, const MasterDatas& masterDatas);

    bool IsValid() const { return uniqueId != 0; }
    float GetReadyTime() const;
    float GetCastTime(const CharacterParameter& parameter) const;
    float GetEffectTime() const;
    float GetCooldownTime(const CharacterParameter& parameter) const;
    float GetCostTime(const CharacterParameter& parameter) const { return GetCastTime(parameter) + GetEffectTime(); }

    std::int32_t uniqueId = 0;  // of the skill; 0 for none
    const SkillData* skillData; // never null; an empty row for a skill that the tables don't have
};

} // namespace game
