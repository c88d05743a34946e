/*
 * Gathers a character's passive effects, as rows to display or as summed values. Both results come
 * from the status in the menu context, with ids resolved in the master data. They share the walks
 * over active skills and over mount and rune skills, but each goes through the equipment lists on
 * its own. Rows are built by ListMaker, where the source is set first and names are then added
 * under it, so the order of the calls is the order of the rows. Sums first pass a check that drops
 * effects tied to battle.
 */
#include "menus/status/profile/PassiveSkills.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "menus/status/StatusMenuContext.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterJob.h"

#include <algorithm>
#include <unordered_map>
#include <utility>

namespace game {
namespace {

using Effects = std::span<const AbilityEffectData>;
using PassiveSource = PassiveSkillFilterType;
using Kind = UIPassiveSkillItemData::SkillType;
using Parameter = AbilityEffectParameter;

// Maps each skill to the first job that teaches it.
std::unordered_map<std::int32_t, std::int32_t> GetTeachers(const MasterDatas& masterDatas) {
    std::unordered_map<std::int32_t, std::int32_t> jobs;
    // emplace leaves an existing key alone, so the order of the records decides. If job 3 comes
    // before job 7 and both list skill 50, the skill stays with job 3.
    for (const JobSkillData& job : masterDatas.masterJobSkillData->records)
        for (const JobSkillLevelData& level : job.levels)
            for (const std::int32_t skill : level.skillIds)
                jobs.emplace(skill, job.id);
    return jobs;
}

// Calls `use` with each passive skill that is active in the current job, and with the job that the skill belongs to; 0
// for skills of all jobs.
template <class Use>
void ForEachPassiveSkill(const StatusMenuContext& context, Use use) {
    const MasterDatas& masterDatas = *context.fieldContext.masterDatas;
    const CharacterStatus& status = context.GetStatus();
    // Built once before the loop, because it scans the skills of all job levels.
    const auto teachers = GetTeachers(masterDatas);
    for (const UniqueSkillData& owned : status.statusSkill.haveSkills) {
        const SkillData* const skill = owned.GetSkillData(masterDatas);
        // The null check has to come first, as both checks dereference the skill. One of them is
        // enough to make the skill active.
        if (!skill || !(status.CheckJobPassive(*skill) || status.CheckCardPassive(*skill, masterDatas)))
            continue;
        std::int32_t jobId = 0;
        // The table takes precedence. GetSkillJobId is asked only about skills that no job level
        // lists, and a skill for which it returns false is left out.
        if (const auto teacher = teachers.find(skill->id); teacher != teachers.end())
            jobId = teacher->second;
        else if (!CharacterStatus::GetSkillJobId(*skill, masterDatas, jobId))
            continue;
        use(*skill, jobId);
    }
}

// Calls `use` with the effects of a mount's or rune's skills.
template <class Use>
void ForEachEffects(const std::vector<std::int32_t>& skillIds, const MasterSkillPassiveData& skills,
                    const MasterAbilityEffect& abilities, Use use) {
    // Ids without a record are skipped. Nothing is checked for being active here, so the caller's
    // list must already be the one in effect.
    for (const std::int32_t id : skillIds)
        if (const SkillData* const skill = skills.GetById(id))
            use(skill->GetAbilityEffects(abilities));
}

// Collects rows that share a source. Begin must come before the first Add of each group, since Add
// only fills in the name. The context is held by reference and must outlive the object.
class ListMaker {
public:
    explicit ListMaker(const StatusMenuContext& context)
        : _context(context), _masterDatas(*context.fieldContext.masterDatas) {}

    // Replaces the whole template row, so a group without a job doesn't inherit the job name of
    // the group before it.
    void Begin(Kind type, std::int32_t typeText, std::string jobName = {}) {
        _row = {type, _context.GetText(typeText), std::move(jobName), {}};
    }
    void Add(std::string name) {
        if (name.empty())
            return;
        // The template is copied into the list, not moved, because the next Add needs its type and
        // texts again.
        _row.passiveName = std::move(name);
        rows.push_back(_row);
    }
    // Adds a row for each effect. `isSub`: only those that apply to sub-equipment.
    void AddEffects(Effects effects, bool isSub) {
        // AddNames reports whether a record of names exists, not whether it added a row. Once
        // there is a record, generated names are not used, even if all its names are empty or
        // filtered out.
        if (!AddNames(effects, isSub))
            for (const AbilityEffectData& effect : effects)
                if (IsCounted(effect, isSub) && effect.targetParam != Parameter::None &&
                    !effect.IsValidPeriodForBattle())
                    Add(TextUtil::GetAbilityEffectName(effect,
                                                       _context.fieldContext.messageResource->statusMenuMessage));
    }
    // Adds the effects of equipment. Effects without names share one row.
    void AddEquipment(Effects effects, bool isSub) {
        // Without a record, three counted effects still give a single general row. An empty list
        // or one with no counted effect gives none.
        if (!AddNames(effects, isSub) &&
            std::ranges::any_of(effects, [&](const auto& effect) { return IsCounted(effect, isSub); }))
            Add(_context.GetText(StatusMenuMsgNo::STATUS_MENU_MSG_STATUS_EQUIP_PASSIVE));
    }
    // Adds the names that the master data holds for a group of effects. The record is found by the
    // id of the first effect, and its names belong to the effects by position.
    bool AddNames(Effects effects, bool isSub) {
        const EquipPassiveData* const row =
            effects.empty() ? nullptr : _masterDatas.masterEquipPassiveData->GetById(effects[0].id);
        // The shorter list sets the limit: with three effects and two names, the third effect gets
        // no row. A missing record skips the loop.
        for (std::size_t i = 0; row && i < std::min(effects.size(), row->names.size()); ++i)
            if (IsCounted(effects[i], isSub))
                Add(row->names[i]);
        return row;
    }

    std::vector<UIPassiveSkillItemData> rows;

private:
    // Effects of main equipment always count; those of sub-equipment need their own flag.
    static bool IsCounted(const AbilityEffectData& effect, bool isSub) { return !isSub || effect.IsSubEquipEnabled(); }

    const StatusMenuContext& _context;
    const MasterDatas& _masterDatas;
    // Template for the rows of the current group; its passiveName is overwritten by each Add.
    UIPassiveSkillItemData _row;
};

// Returns whether the value depends on the course of a battle.
bool IsOfBattle(Parameter base) {
    // Both ends are included. The ranges rely on the order of the enum, so a parameter inserted
    // between two bounds is treated as one of battle too.
    const auto isBetween = [=](Parameter first, Parameter last) { return base >= first && base <= last; };
    return isBetween(Parameter::NumberOfFriendSide, Parameter::LastDoDamage) ||
           isBetween(Parameter::NumberOfDiscard, Parameter::ChainLevel) ||
           isBetween(Parameter::NumberOfEnemySide, Parameter::SkillTargetBuffGroupIdTotalCount) ||
           isBetween(Parameter::UsedSkillCount, Parameter::DecreaseAfterHp);
}

// Stricter than the list of rows: an effect whose base parameter is one of battle can have a row
// of its own, but is not summed.
void AddToTotal(const AbilityEffectData& effect, std::vector<PassiveValue>& total) {
    if (!effect.IsValidPeriodForBattle() && effect.targetParam != Parameter::None && !IsOfBattle(effect.baseParam))
        PassiveValue::AddToTotal(effect, total);
}

} // namespace

std::vector<UIPassiveSkillItemData> PassiveSkills::GetList(const StatusMenuContext& context,
                                                           std::span<const SortFilterTypeData> filter) {
    // Compares the filter's raw type numbers with the enum value.
    const auto isShown = [&](PassiveSource type) {
        return filter.empty() ||
               std::ranges::find(filter, static_cast<std::int32_t>(type), &SortFilterTypeData::type) != filter.end();
    };
    using No = StatusMenuMsgNo;
    const MasterDatas& masterDatas = *context.fieldContext.masterDatas;
    const MasterAbilityEffect& abilities = *masterDatas.masterAbilityEffectData;
    const CharacterStatus& status = context.GetStatus();
    ListMaker list(context);
    ForEachPassiveSkill(context, [&](const SkillData& skill, std::int32_t jobId) {
        // The filter group comes from the skill's own jobId, not from the job passed in. A skill
        // with jobId 0 and passiveAbilityEffectId 12 is in the Skill group; with both 0 it is in
        // the Character group.
        if (!isShown(skill.jobId != 0                    ? PassiveSource::Job
                     : skill.passiveAbilityEffectId != 0 ? PassiveSource::Skill
                                                         : PassiveSource::Character))
            return;
        // No record, no job name: the row's job column then stays empty.
        const JobData* const job = masterDatas.masterJobData->GetById(jobId);
        const std::string jobName = job ? job->jobName : "";
        // A skill that fails this check was let through by its card, so it is labelled as a skill
        // whatever its jobId is. The label can thus differ from the filter group above.
        if (!status.CheckJobPassive(skill))
            list.Begin(Kind::Skill, No::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_SKILL, jobName);
        else if (skill.jobId != 0)
            list.Begin(Kind::Job, No::STATUS_MENU_MSG_STATUS_JOB_PASSIVE_JOB, jobName);
        else
            list.Begin(Kind::Common, No::STATUS_MENU_MSG_STATUS_JOB_PASSIVE_COMMON, jobName);
        const Effects effects = skill.GetAbilityEffects(abilities);
        // Skills without an effect of the Have type are listed only if the master data names their
        // effects; no names are generated for them.
        if (skill.IsHaveEffectPassiveType(EffectPassiveType::Have, abilities))
            list.AddEffects(effects, false);
        else
            list.AddNames(effects, false);
    });

    if (isShown(PassiveSource::Equip)) {
        list.Begin(Kind::Equip, No::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_EQUIP);
        for (const Effects effects : status.equipAbilityIds)
            list.AddEquipment(effects, false);
        for (const Effects effects : status.subEquipAbilityIds)
            list.AddEquipment(effects, true);
        // Unlike the equipment above, unnamed effects of job weapons get a row each instead of
        // sharing one.
        for (const Effects effects : status.jobWeaponEquipAbilityIds)
            list.AddEffects(effects, false);
        for (const Effects effects : status.jobWeaponSubEquipAbilityIds)
            list.AddEffects(effects, true);
    }
    if (isShown(PassiveSource::EquipRecycle) &&
        context.IsNetworkVersionLater(NetworkVersionConstant::EquipRecycleVer)) {
        list.Begin(Kind::Equip, No::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_EQUIP_RECYCLE);
        for (const Effects effects : status.equipRecycleAbilityIds)
            list.AddEffects(effects, false);
        for (const Effects effects : status.subEquipRecycleAbilityIds)
            list.AddEffects(effects, true);
    }
    const auto addEffects = [&](Effects effects) { list.AddEffects(effects, false); };
    if (isShown(PassiveSource::Ride)) {
        list.Begin(Kind::Ride, No::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_RIDE);
        ForEachEffects(status.ridePassive.passiveList, *masterDatas.masterRideSkillPassiveData, abilities, addEffects);
    }
    // Runes have no filter type of their own here. They follow the Job filter and use the Job
    // kind, with a separate source text.
    if (isShown(PassiveSource::Job)) {
        list.Begin(Kind::Job, No::STATUS_MENU_MSG_STATUS_PASSIVE_TYPE_RUNE);
        ForEachEffects(status.runePassive.passiveList, *masterDatas.masterRuneSkillPassiveData, abilities, addEffects);
    }
    // A member of a local object isn't moved implicitly on return, so without std::move the rows
    // would be copied.
    return std::move(list.rows);
}

std::vector<PassiveValue> PassiveSkills::GetTotal(const StatusMenuContext& context) {
    const MasterDatas& masterDatas = *context.fieldContext.masterDatas;
    const MasterAbilityEffect& abilities = *masterDatas.masterAbilityEffectData;
    const CharacterStatus& status = context.GetStatus();
    std::vector<PassiveValue> total;
    // The default for isSub lets ForEachEffects call this with the effects alone.
    const auto add = [&](Effects effects, bool isSub = false) {
        for (const AbilityEffectData& effect : effects)
            if (!isSub || effect.IsSubEquipEnabled())
                AddToTotal(effect, total);
    };
    ForEachPassiveSkill(context, [&](const SkillData& skill, std::int32_t) {
        // Skills without an effect of the Have type add nothing to the sums, though they may be
        // listed by name.
        if (skill.IsHaveEffectPassiveType(EffectPassiveType::Have, abilities))
            add(skill.GetAbilityEffects(abilities));
    });
    // Pointers let one loop visit the three lists without copying them.
    for (const auto* const lists :
         {&status.equipAbilityIds, &status.jobWeaponEquipAbilityIds, &status.equipRecycleAbilityIds})
        for (const Effects effects : *lists)
            add(effects);
    for (const auto* const lists :
         {&status.subEquipAbilityIds, &status.jobWeaponSubEquipAbilityIds, &status.subEquipRecycleAbilityIds})
        for (const Effects effects : *lists)
            add(effects, true);
    ForEachEffects(status.ridePassive.passiveList, *masterDatas.masterRideSkillPassiveData, abilities, add);
    ForEachEffects(status.runePassive.passiveList, *masterDatas.masterRuneSkillPassiveData, abilities, add);
    return total;
}

} // namespace game
