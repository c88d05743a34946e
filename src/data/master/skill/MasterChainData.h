#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class ChainResponseSkill {
    None = 0,
    All = 1,
    AttackOnly = 2,
    Buff = 3,
    Debuff = 4,
};

enum class ChainTimerResetCondition {
    None = 0,
    UseSkillOrChangeTarget = 1,
};

enum class ChainEffectInvokeTriggerMethod {
    ChainIncrease = 0,
    ChainStop = 1,
};

// One count of a skill chain: its effect, and the conditions under which the chain continues or ends at this count.
struct ChainCountData {
    std::int32_t chainId = 0;
    std::int32_t chainCount = 0;

    ChainResponseSkill increaseByUseSkillType{};
    std::int32_t increaseByUseSkillActiveActionAttribute = 0;
    std::int32_t increaseByUseSkillRequirementWeaponFamily = 0;
    std::int32_t increaseBySkillFamily = 0;
    std::int32_t increaseByTimeCoursePeriodMs = 0;
    ChainTimerResetCondition increaseByTimeCourseResetCondition{};

    bool stopByTargetChange = false;
    std::int32_t stopByTimeCoursePeriodMs = 0;
    bool stopByUseSkill = false;

    ChainEffectInvokeTriggerMethod invokeTrigger{};
    std::int32_t chainEffectId = 0;
    std::int32_t cardId = 0; // ID of the card that displays the effect
    std::string explanation;
};

// The skill chain of a job. The ID is that of the job.
struct ChainData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::vector<ChainCountData> chainCounts; // one per chain count; the last is the maximum
};

class MasterChainData : public MasterTable<ChainData> {
public:
    MasterChainData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<ChainData>& rows) override;
};

} // namespace game
