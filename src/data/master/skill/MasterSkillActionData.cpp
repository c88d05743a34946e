/*
 * Reads or writes the lines and effects of skills, and draws one of them at random for a skill and
 * trigger.
 */
#include "data/master/skill/MasterSkillActionData.h"

#include "data/master/Lottery.h"
#include "engine/app/Random.h"

namespace game {

MasterSkillActionData::MasterSkillActionData() : MasterTable(1) {}

void SkillActionData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(subKey);
    file.Byte(trigger);
    file.Utf16(talk);
    file.Utf8(voiceName);
    file.Utf8(effectName);
}

// Rows with the wanted trigger weigh 1 and others 0, so matching rows have equal chances. For
// triggers Use, Use, AttackWarning and a search for Use, the weights are 1, 1, 0 and the total is
// 2.
const SkillActionData* MasterSkillActionData::Lottery(std::int32_t skillId, SkillActionTrigger trigger) const {
    return DrawByWeight(
        GetListBySkillId(skillId), [&](const SkillActionData& row) { return row.trigger == trigger ? 1 : 0; },
        [](std::int32_t total) { return engine::Random::Range(0, total); });
}

} // namespace game
