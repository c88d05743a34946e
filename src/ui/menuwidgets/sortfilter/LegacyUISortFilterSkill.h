/*
 * Defines the sort orders and filters for skills, and the popup class that offers them. A caller
 * fills the popup with one of the Create methods, and uses the static IsSkipSkillFilter to test
 * skills against the chosen filters without needing a popup object. The numeric enum values link
 * the two steps, because they travel as plain integers in SortFilterTypeData.
 */
#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <span>

namespace game {

class MasterJobFamilyRelationData;
struct SkillData;

// Orders come in pairs, the ascending one on an even value and the descending one on the next.
enum class HaveSkillSortType : std::int32_t {
    None = -1,
    IdAsc = 0,
    IdDesc = 1,
    ObtainedTimeAsc = 2,
    ObtainedTimeDesc = 3,
    RareRankAsc = 4,
    RareRankDesc = 5,
    LevelAsc = 6,
    LevelDesc = 7,
    AttackAsc = 8,
    AttackDesc = 9,
    CostAsc = 10,
    CostDesc = 11,
    Max = 12,
};

// IsSkipSkillFilter computes ranks, job ids, family ids and elements from these values. Keep Rank1
// to Rank3, JobNovice to Receptor and FireElemental to WindElemental in order and without gaps.
enum class HaveSkillFilterType : std::int32_t {
    None = -1,
    All = 0,
    Usable = 1,
    Unusable = 2,
    Rank1 = 3,
    Rank2 = 4,
    Rank3 = 5,
    JobNovice = 6,
    JobYome = 7,
    JobWarrior = 8, // JobWarrior to Receptor are job families, JobNovice and JobYome single jobs
    JobMagicFencer = 9,
    JobFlameMage = 10,
    JobHealer = 11,
    JobMagician = 12,
    JobConjurer = 13,
    JobKnight = 14,
    JobDanceFighter = 15,
    JobFighter = 16,
    JobCrafter = 17,
    JobDuelist = 18,
    JobLancer = 19,
    JobArcher = 20,
    JobBard = 21,
    JobSwordman = 22,
    Receptor = 23,
    NoneElemental = 24,
    FireElemental = 25,
    WaterElemental = 26,
    EarthElemental = 27,
    WindElemental = 28,
    Attack = 29,
    PhysicalAttack = 30,
    MagicAttack = 31,
    Heal = 32,
    Support = 33,
    Buff = 34,
    Debuff = 35,
    TargetSingle = 36,
    TargetOverall = 37,
    Max = 38,
};

// Sorts and filters the player's skills.
class LegacyUISortFilterSkill final : public LegacyUISortFilterPopup {
public:
    // Group numbers passed along with the filter entries. They do not give the order in which the
    // groups are added; Job, for instance, is added before JobRank.
    enum class FilterGroup : std::int32_t {
        Usable = 0,
        JobRank = 1,
        Job = 2,
        Target = 3,
        Elemental = 4,
        SkillCategory = 5,
    };

    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateSkillSortText();
    void CreateSkillFilterText();
    void CreateSkillFilterText2(); // without filters for categories and unusable skills

    // Returns whether the filter excludes a skill. `jobId` is the job under which the list shows the skill.
    static bool IsSkipSkillFilter(const SkillData& skillData, std::int32_t jobId, std::int32_t jobRank, bool usable,
                                  const MasterJobFamilyRelationData& masterJobFamilyRelationData,
                                  std::span<const SortFilterTypeData> filterList);

private:
    // Tells Begin which of the two lists is about to be filled.
    enum class SortFilterType { SkillSort, SkillFilter };

    void CreateTargetFilter();
    void CreateElementalFilter();
    void CreateJobFilter();
};

} // namespace game
