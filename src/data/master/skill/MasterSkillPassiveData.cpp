/*
 * Reads or writes passive skills in one routine for all tables derived from
 * MasterSkillPassiveData, which differ only in whether rows contain a job ID.
 */
#include "data/master/skill/MasterSkillPassiveData.h"

namespace game {

void MasterSkillPassiveData::Serialize(TableFile& file, std::int32_t version, std::vector<SkillData>& rows) {
    const auto text = [&](std::string& value) { version >= 2 ? file.PooledText(value) : file.Utf16(value); };
    const auto list = [&] {
        file.IntList(rows, [&](SkillData& row) {
            // Runes and mounts get this type too; it makes SkillData::GetAbilityEffects use
            // passiveBuffId.
            row.type = SkillData::SkillDataType::JOB_SKILL_PASSIVE;
            file.Int(row.id);
            if (_hasJobs)
                file.Byte(row.jobId);
            text(row.name);
            // Version 2 alone lacks the explanation, which then stays empty.
            if (version != 2)
                text(row.explanation);
            file.Int(row.passiveBuffId);
        });
    };
    version >= 2 ? file.TextPool(list) : list();
}

} // namespace game
