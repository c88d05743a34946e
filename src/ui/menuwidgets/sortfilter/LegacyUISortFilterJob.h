#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <span>

namespace game {

class GameConfigData;
class MasterJobFamilyRelationData;
struct JobData;

enum class JobFilterType : std::int32_t {
    None = -1,
    All = 0,
    Rank1 = 1,
    Rank2 = 2,
    Rank3 = 3,
    JobNovice = 4,
    JobYome = 5,
    JobWarrior = 6, // JobWarrior to Receptor are job families, JobNovice and JobYome single jobs
    JobMagicFencer = 7,
    JobFlameMage = 8,
    JobHealer = 9,
    JobMagician = 10,
    JobConjurer = 11,
    JobKnight = 12,
    JobDanceFighter = 13,
    JobFighter = 14,
    JobCrafter = 15,
    JobDuelist = 16,
    JobLancer = 17,
    JobArcher = 18,
    JobBard = 19,
    JobSwordman = 20,
    Receptor = 21,
    Max = 22,
};

// Filters lists of jobs.
class LegacyUISortFilterJob : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateJobFilterText();

    static bool IsSkipFilter(const JobData& jobData, const MasterJobFamilyRelationData& masterJobFamilyRelationData,
                             std::span<const SortFilterTypeData> filterList);

protected:
    enum class SortFilterType { PassiveSkillFilter, JobFilter };
};

enum class PassiveSkillFilterType : std::int32_t {
    None = -1,
    All = 0,
    Character = 1,
    Skill = 2,
    Job = 3,
    Equip = 4,
    Ride = 5,
    Rune = 6,
    EquipRecycle = 7,
    Max = 8,
};

// Filters the lists of the status menu: jobs, and passive skills by their source.
class LegacyUISortFilterStatus final : public LegacyUISortFilterJob {
public:
    using LegacyUISortFilterJob::LegacyUISortFilterJob;

    void CreatePassiveSkillFilterText(const GameConfigData& gameConfigData);
};

} // namespace game
