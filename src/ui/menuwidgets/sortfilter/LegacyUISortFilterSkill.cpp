/*
 * Fills the popup that sorts and filters skills, and decides whether a chosen set of filters hides
 * a given skill. The Create methods turn tables and enum ranges into labelled entries that carry
 * sort or filter enum values. Filter values of the same enum arrive in the list passed to
 * IsSkipSkillFilter, which translates them into tests on usability, job rank, job, element or,
 * through MatchesSkillKind, category and target. Much of that translation is arithmetic on enum
 * values, so the enum order in the header and the tests here must change together.
 */
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterSkill.h"

#include "core/const/BattleTypes.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/skill/SkillData.h"
#include "data/text/FieldMessageResource.h"

namespace game {
namespace {

using SkillSort = HaveSkillSortType;
using SkillFilter = HaveSkillFilterType;
using SkillGroup = LegacyUISortFilterSkill::FilterGroup;

// The message numbers do not follow the enum order, so every order names its own: IdAsc is 0 and
// uses 1311, while ObtainedTimeAsc is 2 and uses 1301.
constexpr SortFilterEntry skillSorts[] = {
    {SkillSort::IdAsc, 1311},           {SkillSort::IdDesc, 1312},
    {SkillSort::ObtainedTimeAsc, 1301}, {SkillSort::ObtainedTimeDesc, 1302},
    {SkillSort::RareRankAsc, 1303},     {SkillSort::RareRankDesc, 1304},
    {SkillSort::LevelAsc, 1305},        {SkillSort::LevelDesc, 1306},
    {SkillSort::AttackAsc, 1307},       {SkillSort::AttackDesc, 1308},
    {SkillSort::CostAsc, 1309},         {SkillSort::CostDesc, 1310},
};
// NoneElemental directly precedes the four elements in the enum, but its message 1107 lies apart
// from 1101 to 1104, so it needs a table rather than a range.
constexpr SortFilterEntry skillElementals[] = {{SkillFilter::NoneElemental, 1107},
                                               {SkillFilter::FireElemental, 1101},
                                               {SkillFilter::WaterElemental, 1102},
                                               {SkillFilter::EarthElemental, 1103},
                                               {SkillFilter::WindElemental, 1104}};
// Heal skills fall under the Buff entry here, because MatchesSkillKind accepts both kinds for
// Buff.
constexpr SortFilterEntry skillCategories[] = {{SkillFilter::PhysicalAttack, 1111},
                                               {SkillFilter::MagicAttack, 1112},
                                               {SkillFilter::Buff, 1105},
                                               {SkillFilter::Debuff, 1106}};

// Both parameters deduce Value, so the braced list must hold the same enum type as the value; a
// list of another enum does not compile.
template <class Value>
constexpr bool IsOneOf(Value value, std::initializer_list<Value> values) {
    return std::find(values.begin(), values.end(), value) != values.end();
}

// Tests the filters that depend on the skill's category or target, and NoneElemental, which
// several element types share. A filter without a case, such as All, matches every skill.
bool MatchesSkillKind(SkillFilter filter, const SkillData& skill) {
    using Kind = ShowSkillCategory;
    const Kind kind = skill.showSkillCategory;
    switch (filter) {
        // Ether and PrimaMateria have no filter value of their own, so they are found under
        // NoneElemental.
        case SkillFilter::NoneElemental:
            return IsOneOf(skill.elementalType,
                           {ElementalType::None, ElementalType::Ether, ElementalType::PrimaMateria});
        case SkillFilter::Attack:
            return IsOneOf(kind, {Kind::Attack, Kind::PhysicalAttack, Kind::MagicAttack});
        // A skill of the plain Attack kind matches both PhysicalAttack and MagicAttack, so it
        // shows up under either filter.
        case SkillFilter::PhysicalAttack:
            return IsOneOf(kind, {Kind::Attack, Kind::PhysicalAttack});
        case SkillFilter::MagicAttack:
            return IsOneOf(kind, {Kind::Attack, Kind::MagicAttack});
        case SkillFilter::Heal:
            return kind == Kind::Heal;
        case SkillFilter::Support:
            return IsOneOf(kind, {Kind::Buff, Kind::Debuff, Kind::Heal});
        case SkillFilter::Buff:
            return IsOneOf(kind, {Kind::Buff, Kind::Heal});
        case SkillFilter::Debuff:
            return kind == Kind::Debuff;
        case SkillFilter::TargetSingle:
            return IsOneOf(skill.selectType,
                           {SelectType::EnemySingle, SelectType::FriendMy, SelectType::FriendPartner});
        case SkillFilter::TargetOverall:
            return IsOneOf(skill.selectType,
                           {SelectType::EnemyOverall, SelectType::FriendOverall, SelectType::Overall});
        default:
            return true;
    }
}

} // namespace

void LegacyUISortFilterSkill::CreateSkillSortText() {
    if (Begin(SortFilterType::SkillSort, SortFilterTypeCategory::Sort))
        AddEntries(skillSorts, _message.skillMenuMessage);
}

// Adds usability, target, element, category and then job filters. The group number goes along with
// each call, so entries keep their FilterGroup even if the calls are reordered.
void LegacyUISortFilterSkill::CreateSkillFilterText() {
    if (!Begin(SortFilterType::SkillFilter, SortFilterTypeCategory::Filter))
        return;
    AddEntries(SkillFilter::Usable, SkillFilter::Unusable, 1114, _message.skillMenuMessage,
               static_cast<std::int32_t>(SkillGroup::Usable));
    CreateTargetFilter();
    CreateElementalFilter();
    AddEntries(skillCategories, _message.skillMenuMessage, static_cast<std::int32_t>(SkillGroup::SkillCategory),
               Line::New);
    CreateJobFilter();
}

// Passes the same SortFilterType to Begin as CreateSkillFilterText, but puts the job filters ahead
// of target and element. IsSkipSkillFilter can serve both variants, because the entries carry the
// same enum values.
void LegacyUISortFilterSkill::CreateSkillFilterText2() {
    if (!Begin(SortFilterType::SkillFilter, SortFilterTypeCategory::Filter))
        return;
    // Only one of the two usability values is wanted, so it is added directly with a literal label
    // instead of as the range from Usable to Unusable.
    AddSortFilter(static_cast<std::int32_t>(SkillFilter::Usable), static_cast<std::int32_t>(SkillGroup::Usable),
                  "使用可能", true);
    CreateJobFilter();
    CreateTargetFilter();
    CreateElementalFilter();
}

void LegacyUISortFilterSkill::CreateTargetFilter() {
    AddEntries(SkillFilter::TargetSingle, SkillFilter::TargetOverall, 1313, _message.skillMenuMessage,
               static_cast<std::int32_t>(SkillGroup::Target));
}
void LegacyUISortFilterSkill::CreateElementalFilter() {
    AddEntries(skillElementals, _message.skillMenuMessage, static_cast<std::int32_t>(SkillGroup::Elemental), Line::New);
}
// The range from JobNovice to Receptor spans the values 6 to 23, so a value inserted between them
// in the enum becomes part of this call.
void LegacyUISortFilterSkill::CreateJobFilter() {
    AddEntries(SkillFilter::JobNovice, SkillFilter::Receptor, FieldMsgNo::FIELD_MSG_JOB_FAMILY_NOVICE,
               _message.fieldMessage, static_cast<std::int32_t>(SkillGroup::Job));
    AddEntries(SkillFilter::Rank1, SkillFilter::Rank3, FieldMsgNo::FIELD_MSG_JOB_RANK_1, _message.fieldMessage,
               static_cast<std::int32_t>(SkillGroup::JobRank));
}

// Returns true if the skill is to be hidden. The lambda says whether the skill matches one filter
// type, and IsFilteredOut applies it to filterList.
bool LegacyUISortFilterSkill::IsSkipSkillFilter(const SkillData& skillData, std::int32_t jobId, std::int32_t jobRank,
                                                bool usable,
                                                const MasterJobFamilyRelationData& masterJobFamilyRelationData,
                                                std::span<const SortFilterTypeData> filterList) {
    return IsFilteredOut(filterList, [&](std::int32_t type) {
        const auto filter = static_cast<SkillFilter>(type);
        const auto getOffset = [type](SkillFilter first) { return type - static_cast<std::int32_t>(first); };
        // Comparing two flags covers both filters: for Unusable the right side is false, so the
        // skill matches when usable is false.
        if (filter == SkillFilter::Usable || filter == SkillFilter::Unusable)
            return usable == (filter == SkillFilter::Usable);
        // Rank1 has the value 3, so Rank3 with the value 5 gives 1 + 2 = 3.
        if (filter >= SkillFilter::Rank1 && filter <= SkillFilter::Rank3)
            return jobRank == 1 + getOffset(SkillFilter::Rank1);
        // These two are compared with the job id itself: JobNovice gives 1 and JobYome gives 2.
        if (filter == SkillFilter::JobNovice || filter == SkillFilter::JobYome)
            return jobId == 1 + getOffset(SkillFilter::JobNovice);
        // Here the value becomes a job family id, counted from 3: JobWarrior gives 3, JobArcher 3
        // + (20 - 8) = 15 and Receptor 18. Several jobs may belong to a family, so the relation
        // data decides instead of a comparison.
        if (filter >= SkillFilter::JobWarrior && filter <= SkillFilter::Receptor)
            return masterJobFamilyRelationData.CheckUsableJob(3 + getOffset(SkillFilter::JobWarrior), jobId);
        // Gives 1 for FireElemental up to 4 for WindElemental, which requires ElementalType to
        // number these elements in the same order. NoneElemental is 24, just below this range, and
        // so reaches MatchesSkillKind.
        if (filter >= SkillFilter::FireElemental && filter <= SkillFilter::WindElemental)
            return static_cast<std::int32_t>(skillData.elementalType) == 1 + getOffset(SkillFilter::FireElemental);
        return MatchesSkillKind(filter, skillData);
    });
}

} // namespace game
