#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class SkillActionTrigger {
    None = 0,
    Use = 1,
    AttackWarning = 2,
};

// A character's line and effects when using a skill. The ID is that of the skill, which can have several.
struct SkillActionData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t subKey = 0;
    SkillActionTrigger trigger{};
    std::string talk;
    std::string voiceName;
    std::string effectName;
};

class MasterSkillActionData : public MasterTable<SkillActionData> {
public:
    MasterSkillActionData();

    std::span<const SkillActionData> GetListBySkillId(std::int32_t skillId) const { return GetListById(skillId); }
    const SkillActionData* Lottery(std::int32_t skillId, SkillActionTrigger trigger) const; // null if none exists
};

} // namespace game
