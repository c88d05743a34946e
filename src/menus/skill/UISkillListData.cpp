/*
 * Builds the rows of the skill lists from a character's known skills and keeps their deck marks up
 * to date. Each skill is resolved to master data, replaced by its combo if combos are requested,
 * marked for usability, level-up and deck, and then filtered. The rows that remain get their
 * display values and are sorted last. UpdateDeckMarks also works alone on an existing row, but it
 * relies on the canLevelUp value that CreateSkillList stored there.
 */
#include "menus/skill/UISkillListData.h"

#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/player/status/CharacterStatus.h"
#include "menus/skill/SkillNumbers.h"

#include <algorithm>
#include <map>

namespace game {
namespace {

using SkillRows = std::vector<UISkillListData>;
using SkillAction = UISkillListData::ButtonType;

// Maps each skill to the first job that teaches it.
std::map<std::int32_t, std::int32_t> GetTeachingJobs(const MasterDatas& masterDatas) {
    std::map<std::int32_t, std::int32_t> jobs;
    // emplace doesn't replace an existing entry, so the record order decides which job a skill
    // belongs to when several teach it.
    for (const JobSkillData& job : masterDatas.masterJobSkillData->records)
        for (const JobSkillLevelData& lesson : job.levels)
            for (const std::int32_t skill : lesson.skillIds)
                jobs.emplace(skill, job.id);
    return jobs;
}

// Needs row.cantUse to be set already, because its opposite is passed to the filter. The job comes
// from the teaching jobs first, and from GetSkillJobId only if no job teaches the skill.
bool IsFilteredOutByJob(const UISkillListData& row, const std::map<std::int32_t, std::int32_t>& teachingJobs,
                        std::span<const SortFilterTypeData> filter, const MasterDatas& masterDatas) {
    const SkillData& skill = *row.masterData;
    std::int32_t jobId = 0;
    if (const auto job = teachingJobs.find(skill.id); job != teachingJobs.end())
        jobId = job->second;
    else
        CharacterStatus::GetSkillJobId(skill, masterDatas, jobId);
    const JobData* const job = jobId != 0 ? masterDatas.masterJobData->GetById(jobId) : nullptr;
    // If no job was found, ID 1 and rank 1 are used. A job ID without a master record keeps its ID
    // but also gets rank 1.
    return LegacyUISortFilterSkill::IsSkipSkillFilter(skill, jobId != 0 ? jobId : 1, job ? job->rank : 1, !row.cantUse,
                                                      *masterDatas.masterJobFamilyRelationData, filter);
}

// Turns the row of a skill into that of its combo. Each combo is listed only once, with all known skills that lead to
// it. Returns false if the skill has no combo, or the combo is already listed.
bool TurnIntoCombo(UISkillListData& row, SkillRows& rows, const MasterDatas& masterDatas) {
    const SkillData& trigger = *row.masterData;
    const SkillData* const combo =
        trigger.matchComboDerive != 0 ? masterDatas.masterSkillData->GetById(trigger.matchComboDerive) : nullptr;
    if (!combo)
        return false;
    // Combos are recognized by the address of their master data, as listed rows already point to
    // the combo instead of the trigger. If two known skills lead to one combo, the second is added
    // to the first one's row and gets no row itself.
    const auto known = std::ranges::find(rows, combo, &UISkillListData::masterData);
    if (known != rows.end()) {
        known->comboTrigger.push_back(&trigger);
        return false;
    }
    // The trigger reference points to the master record, not into the row, so it stays valid when
    // masterData is replaced. A combo has no learned level and is listed at level 1.
    row.uniqueData = {combo->id, 1};
    row.masterData = combo;
    row.comboTrigger = {&trigger};
    return true;
}

// Both directions of a sort type share a key, since SortSkills applies the direction. An unknown
// type gives every row the same key, which leaves the rows in learned order within the deck and
// non-deck groups.
std::int32_t GetSortKey(const UISkillListData& row, HaveSkillSortType type) {
    switch (type) {
        case HaveSkillSortType::IdAsc:
        case HaveSkillSortType::IdDesc:
            return row.masterData->id;
        case HaveSkillSortType::ObtainedTimeAsc:
        case HaveSkillSortType::ObtainedTimeDesc:
            return row.cardIndex;
        case HaveSkillSortType::RareRankAsc:
        case HaveSkillSortType::RareRankDesc:
            return row.masterData->rareRank;
        case HaveSkillSortType::LevelAsc:
        case HaveSkillSortType::LevelDesc:
            return row.uniqueData.level;
        case HaveSkillSortType::AttackAsc:
        case HaveSkillSortType::AttackDesc:
            return row.attack;
        case HaveSkillSortType::CostAsc:
        case HaveSkillSortType::CostDesc:
            return row.cost;
        default:
            return 0;
    }
}

void SortSkills(SkillRows& rows, HaveSkillSortType type) {
    // The direction is taken from the enum's value: odd means descending. New sort types must keep
    // to this numbering.
    const bool isDescending = static_cast<std::int32_t>(type) % 2 != 0;
    std::ranges::stable_sort(rows, [=](const UISkillListData& left, const UISkillListData& right) {
        // Checked before the direction is applied, so deck skills stay on top in descending order
        // too.
        if (left.isEquip != right.isEquip)
            return left.isEquip;
        const std::int32_t leftKey = GetSortKey(left, type), rightKey = GetSortKey(right, type);
        return isDescending ? leftKey > rightKey : leftKey < rightKey;
    });
}

} // namespace

SkillRows CreateSkillList(const CharacterStatus& status, const SkillListQuery& query, const MasterDatas& masterDatas,
                          const Inventory& inventory) {
    constexpr std::int32_t newSkills = 10;
    const auto teachingJobs = GetTeachingJobs(masterDatas);
    SkillRows rows;
    for (const UniqueSkillData& known : status.statusSkill.haveSkills) {
        UISkillListData row;
        row.uniqueData = known;
        row.masterData = known.GetSkillData(masterDatas);
        // TurnIntoCombo comes last in this condition because it changes the row and may add a
        // trigger to an earlier one. It must run before the code below, which has to see the
        // combo's master data.
        if (!row.masterData || row.masterData->type != SkillData::SkillDataType::CARD ||
            (query.type == SkillListType::SkillComboList && !TurnIntoCombo(row, rows, masterDatas)))
            continue;
        const SkillData& skill = *row.masterData;
        row.cantUse = (skill.weaponLimit != 0 && !status.CanUseWeaponSkill(skill.weaponLimit, masterDatas)) ||
                      !status.CanUseSkillInJobFamily(skill, masterDatas);
        row.canLevelUp = GetSkillLevelUpMaxCount(skill, row.uniqueData.level, masterDatas, inventory) > 0;
        // Must come after canLevelUp is set and before the filter, which exempts skills in the
        // deck.
        UpdateDeckMarks(row, status.statusSkill, query.type);
        if (!row.isEquip && IsFilteredOutByJob(row, teachingJobs, query.filterList, masterDatas))
            continue;
        row.levelMax = skill.GetLevelMax(*masterDatas.masterSkillLevelUpData);
        // Counts listed rows only, so filtered skills leave no gaps in the numbering.
        row.cardIndex = static_cast<std::int32_t>(rows.size());
        row.attack = skill.GetDamageRate(row.uniqueData.level);
        row.cost = GetSkillCost(skill);
        rows.push_back(std::move(row));
    }
    // Needs the final row count. With 25 rows, those with index 15 to 24 are new; with 10 rows or
    // fewer, all are.
    for (UISkillListData& row : rows)
        row.isNew = row.cardIndex >= static_cast<std::int32_t>(rows.size()) - newSkills;
    SortSkills(rows, query.sortType);
    return rows;
}

void UpdateDeckMarks(UISkillListData& row, const StatusSkill& skills, SkillListType type) {
    const SkillDeck* const deck = skills.GetCurrentSkillDeck();
    // Without a current deck, nothing is equipped and there is no room. An ID of 0 or less in the
    // deck is a free slot.
    row.isEquip = deck && std::ranges::count(deck->skillIds, row.uniqueData.skillId) > 0;
    const bool hasRoom = deck && std::ranges::any_of(deck->skillIds, [](std::int32_t id) { return id <= 0; });
    // The combo list matches neither branch, so its rows keep the button type they had, which is
    // Invisible for a new row.
    if (type == SkillListType::SkillLevelUp)
        row.buttonType = row.canLevelUp ? SkillAction::LevelUp : SkillAction::Invisible;
    else if (type == SkillListType::EditDeck)
        row.buttonType = row.isEquip ? SkillAction::Remove : hasRoom ? SkillAction::Set : SkillAction::Invisible;
}

} // namespace game
