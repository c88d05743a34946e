/*
 * Turns the master data for job weapon abilities into entries for the menu, and formats their
 * names and values. The abilities of a selectable group come from the passive table, while the one
 * unique to a job comes from its own table. The text helpers are static and take the master data
 * as an argument, so they work without a list object.
 */
#include "menus/jobweapon/UIJobWeaponAbilityData.h"

#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "menus/jobweapon/UIJobWeaponDataList.h"
#include "net/message/activity/JobMessages.h"

namespace game {

// The entries describe what the group offers, not a particular weapon, so jobId, learningLevel and
// abilityEffectId stay 0.
std::vector<UIJobWeaponAbilityData> UIJobWeaponAbilityDataList::GetJobWeaponAbilityDataList(
    JobWeaponAbilityGroup group) const {
    std::vector<UIJobWeaponAbilityData> abilities;
    for (const JobWeaponPassiveData& row : _masterData.masterJobWeaponPassiveData->records)
        if (row.groupId == group)
            abilities.push_back({.id = row.id, .group = row.groupId, .name = row.name});
    return abilities;
}

// Starts from the plain list of the group and marks the abilities that the weapon already has.
std::vector<UIJobWeaponAbilityData> UIJobWeaponAbilityDataList::GetJobWeaponAbilityDataList(
    JobWeaponAbilityGroup group, std::int32_t jobId, const std::vector<JobWeaponAbilityParameter>& known) const {
    std::vector<UIJobWeaponAbilityData> abilities = GetJobWeaponAbilityDataList(group);
    for (UIJobWeaponAbilityData& ability : abilities) {
        ability.jobId = jobId;
        // The position in the known abilities determines the level: the first gives 0 + 2 = 2, the
        // third 2 + 2 = 4. An ability without a match keeps 0, and if one occurs twice, the later
        // position wins.
        for (std::size_t i = 0; i < known.size(); ++i)
            if (known[i].abilityCategoryId == ability.id)
                ability.learningLevel = UIJobWeaponDataList::GetLearningLevel(i);
    }
    return abilities;
}

// The table of unique abilities is looked up by job, so the entry's id has to be taken from a
// separate column.
std::optional<UIJobWeaponAbilityData> UIJobWeaponAbilityDataList::TryGetJobWeaponAbilityData(std::int32_t jobId) const {
    const JobWeaponUniqueAbilityData* const row = _masterData.masterJobWeaponUniqueAbilityData->GetById(jobId);
    if (!row)
        return std::nullopt;
    return UIJobWeaponAbilityData{.id = row->jobWeaponUniqueAbilityId,
                                  .jobId = jobId,
                                  .group = JobWeaponAbilityGroup::JobOnly,
                                  .name = row->name,
                                  .explanation = row->explanation};
}

std::string UIJobWeaponAbilityDataList::GetText(std::int32_t id, std::int32_t abilityEffectId,
                                                const MasterDatas& masterDatas, const FieldMessageResource& message) {
    // The name and the value are looked up independently; if one is missing, the text consists of
    // the other.
    const JobWeaponPassiveData* const row = masterDatas.masterJobWeaponPassiveData->GetById(id);
    return (row ? row->name : "") + GetValueText(abilityEffectId, masterDatas, message);
}

std::string UIJobWeaponAbilityDataList::GetValueText(std::int32_t abilityEffectId, const MasterDatas& masterDatas,
                                                     const FieldMessageResource& message) {
    const AbilityEffectData* const effect = masterDatas.masterAbilityEffectData->GetById(abilityEffectId);
    return effect ? TextUtil::GetAbillityEffectValue(*effect, message.statusMenuMessage) : "";
}

std::string UIJobWeaponAbilityDataList::GetGroupName(JobWeaponAbilityGroup group, const FieldMessageResource& message) {
    const auto get = [&](std::int32_t number) { return message.jobWeaponMessage.GetMessage(number); };
    switch (group) {
        case JobWeaponAbilityGroup::A:
            return get(JobWeaponMsgNo::JOBWEAPON_MENU_PASSIVE_GROUP_A);
        case JobWeaponAbilityGroup::B:
            return get(JobWeaponMsgNo::JOBWEAPON_MENU_PASSIVE_GROUP_B);
        case JobWeaponAbilityGroup::C:
            return get(JobWeaponMsgNo::JOBWEAPON_MENU_PASSIVE_GROUP_C);
        // JobOnly ends up here too, since a job's unique ability doesn't belong to a selectable
        // group.
        default:
            return "";
    }
}

} // namespace game
