#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A quest required to upgrade a job's weapon. The ID is that of the job, which can have several.
struct JobWeaponQuestData : IdData {
    enum class QuestType {
        None = 0,
        Buildup = 1,
        Awake = 2,
    };

    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(questId);
        file.Byte(questType);
    }

    std::int32_t questId = 0;
    QuestType questType{};
};

class MasterJobWeaponQuestData : public MasterTable<JobWeaponQuestData> {
public:
    MasterJobWeaponQuestData();

    const JobWeaponQuestData* GetByJobIdAndQuestType(std::int32_t jobId, JobWeaponQuestData::QuestType type) const {
        return FindRow(GetListById(jobId), &JobWeaponQuestData::questType, type);
    }
    const JobWeaponQuestData* GetByQuestId(std::int32_t questId) const {
        return FindRow(records, &JobWeaponQuestData::questId, questId);
    }
};

} // namespace game
