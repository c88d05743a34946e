#pragma once

#include "battle/BattleSkillData.h"

#include <vector>

namespace game {

// The skills that the server has dealt to the player. Their number stays; each one used gives way to another.
struct BattleCommandPalette {
    bool IsExistsSkill(std::int32_t skillId) const;
    void Replace(const BattleSkillData& skill, std::int32_t removedSkillId);

    std::vector<BattleSkillData> skills;
};

} // namespace game
