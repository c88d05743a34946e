#pragma once

#include "data/master/skill/SkillData.h"

namespace game {

// Looks up all skills of characters: cards, and the passive skills of jobs.
class MasterSkillData {
public:
    MasterSkillData(const MasterTable<SkillData>& masterCardData,
                    const MasterTable<SkillData>& masterJobSkillPassiveData)
        : _masterCardData(masterCardData), _masterJobSkillPassiveData(masterJobSkillPassiveData) {}

    const SkillData* GetById(std::int32_t id) const {
        const SkillData* card = _masterCardData.GetById(id);
        return card ? card : _masterJobSkillPassiveData.GetById(id);
    }

private:
    const MasterTable<SkillData>& _masterCardData;
    const MasterTable<SkillData>& _masterJobSkillPassiveData;
};

} // namespace game
