#pragma once

#include <cstdint>

namespace game {

class MasterDatas;
struct CharacterParameter;
struct SkillData;

// A skill in the player's hand, or an empty slot. Its times are in seconds, and depend on the character that uses it.
struct BattleSkillData {
    BattleSkillData();
    BattleSkillData(std::int32_t id, const MasterDatas& masterDatas);

    bool IsValid() const { return uniqueId != 0; }
    float GetReadyTime() const;
    float GetCastTime(const CharacterParameter& parameter) const;
    float GetEffectTime() const;
    float GetCooldownTime(const CharacterParameter& parameter) const;
    float GetCostTime(const CharacterParameter& parameter) const { return GetCastTime(parameter) + GetEffectTime(); }

    std::int32_t uniqueId = 0;  // skill ID; 0: none
    const SkillData* skillData; // never null; an empty row if the skill is unknown
};

} // namespace game
