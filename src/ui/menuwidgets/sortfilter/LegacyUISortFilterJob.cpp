/*
 * Fills the popups that filter jobs and passive skills, and tests a job against the chosen filter
 * types. The two Create functions use different values of one SortFilterType, so a status popup
 * can switch between both kinds and is refilled only when the kind changes. The static job test
 * works on the filter list alone, so it doesn't depend on what the popup currently shows.
 */
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterJob.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"

namespace game {
namespace {

using Passive = PassiveSkillFilterType;

constexpr std::int32_t noviceJob = 1, partnerJob = 2, warriorFamily = 3;
// Listed in display order, which differs from the order of the enum. The labels aren't consecutive
// either, so the AddEntries overload for ranges can't be used here.
constexpr SortFilterEntry passives[] = {
    {Passive::Character, 4101}, {Passive::Job, 4102}, {Passive::Skill, 4122}, {Passive::Equip, 4103}};
constexpr SortFilterEntry recyclePassive[] = {{Passive::EquipRecycle, 4121}};
constexpr SortFilterEntry ridePassive[] = {{Passive::Ride, 4119}};

bool MatchesJob(JobFilterType filter, const JobData& job, const MasterJobFamilyRelationData& families) {
    // The filter values 1 to 3 are the rank numbers themselves, so the cast needs no offset.
    if (filter >= JobFilterType::Rank1 && filter <= JobFilterType::Rank3)
        return job.rank == static_cast<std::int32_t>(filter);
    if (filter == JobFilterType::JobNovice)
        return job.id == noviceJob;
    if (filter == JobFilterType::JobYome)
        return job.id == partnerJob;
    // Families are numbered in the order of the enum, starting at 3 for JobWarrior. For example,
    // JobHealer is 9, which gives family 3 + 9 - 6 = 6. A new enumerator inside this range would
    // shift the families after it.
    if (filter >= JobFilterType::JobWarrior && filter <= JobFilterType::Receptor)
        return families.CheckUsableJob(
            warriorFamily + static_cast<std::int32_t>(filter) - static_cast<std::int32_t>(JobFilterType::JobWarrior),
            job.id);
    // Types that stand for no particular job, such as All, match every job.
    return true;
}

} // namespace

void LegacyUISortFilterJob::CreateJobFilterText() {
    if (!Begin(SortFilterType::JobFilter, SortFilterTypeCategory::Filter))
        return;
    AddEntries(JobFilterType::Rank1, JobFilterType::Rank3, FieldMsgNo::FIELD_MSG_JOB_RANK_1, _message.fieldMessage, 0);
    // The labels must follow the order of the enum: Receptor is 17 after JobNovice, so it uses the
    // label 17 after the novice one.
    AddEntries(JobFilterType::JobNovice, JobFilterType::Receptor, FieldMsgNo::FIELD_MSG_JOB_FAMILY_NOVICE,
               _message.fieldMessage, 1);
}

bool LegacyUISortFilterJob::IsSkipFilter(const JobData& jobData,
                                         const MasterJobFamilyRelationData& masterJobFamilyRelationData,
                                         std::span<const SortFilterTypeData> filterList) {
    return IsFilteredOut(filterList, [&](std::int32_t type) {
        return MatchesJob(static_cast<JobFilterType>(type), jobData, masterJobFamilyRelationData);
    });
}

void LegacyUISortFilterStatus::CreatePassiveSkillFilterText(const GameConfigData& gameConfigData) {
    if (!Begin(SortFilterType::PassiveSkillFilter, SortFilterTypeCategory::Filter))
        return;
    // The new line keeps these entries apart from the select and deselect buttons that Begin has
    // added. The optional entries below continue in the same rows.
    AddEntries(passives, _message.statusMenuMessage, 0, Line::New);
    // The version is read only when the popup is filled. While it still holds this kind, Begin
    // returns false and the entries stay as they are.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::EquipRecycleVer))
        AddEntries(recyclePassive, _message.statusMenuMessage);
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::RideCharacterVer))
        AddEntries(ridePassive, _message.statusMenuMessage);
}

} // namespace game
