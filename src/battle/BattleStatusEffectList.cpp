/*
 * Keeps buffs in two levels, a list of skills and the buffs of each skill, and ends them by time,
 * hits taken or actions made. Both levels hold their used elements at the front of a fixed array,
 * and removal rotates an element behind them, so the order of the others stays. The list passes
 * each event on to its groups and drops a group once it is empty. Changes set the updateStatus
 * flags, which the next Update() returns and resets.
 */
#include "battle/BattleStatusEffectList.h"

#include "battle/ActionData.h"
#include "battle/ParameterEffectFamily.h"
#include "core/const/ParameterEffectType.h"
#include "data/master/skill/SkillData.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using ActionCategory = BattleActiveBuffActionCategory;

// Returns whether the action shortens a buff with this category, which lasts for a number of actions.
bool IsCounted(ActionCategory category, ShowSkillCategory action) {
    // A buff with the category None matches no case below either, so no action shortens it.
    if (category == ActionCategory::AllAction)
        return true;
    switch (action) {
        case ShowSkillCategory::Attack:
            return category == ActionCategory::AllAttack || category == ActionCategory::Attack;
        case ShowSkillCategory::Buff:
            return category == ActionCategory::AllBuff || category == ActionCategory::Buff;
        case ShowSkillCategory::Debuff:
            return category == ActionCategory::AllBuff || category == ActionCategory::Debuff;
        // A physical attack doesn't shorten a buff with the category Attack, only those with
        // AllAttack, PhysicalAttack or AllAction.
        case ShowSkillCategory::PhysicalAttack:
            return category == ActionCategory::AllAttack || category == ActionCategory::PhysicalAttack;
        case ShowSkillCategory::MagicAttack:
            return category == ActionCategory::AllAttack || category == ActionCategory::MagicAttack;
        case ShowSkillCategory::Heal:
            return category == ActionCategory::Heal;
    }
    return false;
}

// Moves an element behind the `num` used ones, and decrements `num`.
template <class Elements>
void MoveToEnd(Elements& elements, std::int32_t& num, std::int32_t index) {
    // Removing index 1 from A B C D gives A C D B with `num` 3. The removed element is then at
    // index `num`, where the callers reset it. The index must be below `num`.
    std::rotate(elements.begin() + index, elements.begin() + index + 1, elements.begin() + num);
    --num;
}

} // namespace

// Type, group IDs and removeType keep their old values, so loops must stop at effectNum instead of
// looking at the type of unused elements.
void BattleStatusEffectInfo::Reset() {
    value = damagedCount = actionCount = 0;
    time = 0;
}

void BattleStatusEffect::Clear() {
    for (std::int32_t i = 0; i < effectNum; ++i)
        effects[i].Reset();
    updateStatus = false;
    effectNum = skillId = 0;
}

// Shortens all buffs first and removes the ended ones in a second pass. RemoveWhere() starts again
// after each removal, so a subtraction inside it would hit some buffs several times.
bool BattleStatusEffect::Update(float deltaTime) {
    for (std::int32_t i = 0; i < effectNum; ++i)
        if (effects[i].removeType == BattleStatusEffectRemoveType::Time)
            effects[i].time -= deltaTime;
    RemoveWhere([](const BattleStatusEffectInfo& each) {
        return each.removeType == BattleStatusEffectRemoveType::Time && each.time <= 0;
    });
    // Also reports buffs that were added or removed since the last call, and resets the flag so
    // that they are reported once.
    return std::exchange(updateStatus, false);
}

void BattleStatusEffect::AddStatus(BattleStatusEffectRemoveType removeType, const ParameterEffectInfo& info) {
    // The code below writes through `found`, which is `end` for a new type. Leaving here when the
    // array is full keeps `end` on a real element.
    if (effectNum == EffectMax)
        return;
    const auto end = effects.begin() + effectNum;
    const auto found = std::find_if(effects.begin(), end, [&](const auto& each) { return each.type == info.type; });
    // A new type takes the first unused element, while a known type is overwritten. A skill
    // therefore has one buff of each type, with the latest values.
    if (found == end)
        ++effectNum;
    found->groupId1 = info.groupId1;
    found->groupId2 = info.groupId2;
    found->type = info.type;
    found->removeType = removeType;
    found->value = info.value1;
    // The meaning of value2 depends on what ends the buff: a number of actions, a number of hits
    // or milliseconds. A time of 1500 becomes 1.5 seconds.
    switch (removeType) {
        case BattleStatusEffectRemoveType::ActionCount:
            found->actionCount = info.value2;
            found->actionCategory = static_cast<ActionCategory>(info.value3);
            break;
        case BattleStatusEffectRemoveType::DamagedCount:
            found->damagedCount = info.value2;
            break;
        case BattleStatusEffectRemoveType::Time:
            found->Start(info.value2);
            break;
    }
    updateStatus = true;
}

// A buff with a count of 1 ends with this hit. Counting and removing are separate passes for the
// same reason as in Update().
void BattleStatusEffect::DamagedCountStatus() {
    for (std::int32_t i = 0; i < effectNum; ++i)
        if (effects[i].removeType == BattleStatusEffectRemoveType::DamagedCount)
            --effects[i].damagedCount;
    RemoveWhere([](const BattleStatusEffectInfo& each) {
        return each.removeType == BattleStatusEffectRemoveType::DamagedCount && each.damagedCount <= 0;
    });
}

// A buff with the category AllAttack and 2 actions left ignores Heal, drops to 1 with MagicAttack
// and ends with the next Attack.
void BattleStatusEffect::ActionCountStatus(ShowSkillCategory category) {
    for (std::int32_t i = 0; i < effectNum; ++i)
        if (effects[i].removeType == BattleStatusEffectRemoveType::ActionCount &&
            IsCounted(effects[i].actionCategory, category))
            --effects[i].actionCount;
    RemoveWhere([](const BattleStatusEffectInfo& each) {
        return each.removeType == BattleStatusEffectRemoveType::ActionCount && each.actionCount <= 0;
    });
}

// A match with either of the two group IDs is enough. Buffs of the same family can go with it,
// even if their own IDs differ.
void BattleStatusEffect::RemoveStatusByGroupID(std::int32_t groupId) {
    RemoveWhere(
        [groupId](const BattleStatusEffectInfo& each) { return each.groupId1 == groupId || each.groupId2 == groupId; });
}

// `ended` can be asked about the same buff repeatedly, so it must not change anything. The loop
// still finishes, since each restart follows a removal that lowers effectNum.
template <class Ended>
void BattleStatusEffect::RemoveWhere(Ended ended) {
    for (std::int32_t i = 0; i < effectNum;) {
        if (ended(effects[i])) {
            RemoveStatusByIndex(i);
            i = 0; // start again, since other buffs may have been removed, too
        } else {
            ++i;
        }
    }
}

bool BattleStatusEffect::IsBuff(ParameterEffectType type) const {
    return std::any_of(effects.begin(), effects.begin() + effectNum,
                       [type](const BattleStatusEffectInfo& each) { return each.type == type; });
}

void BattleStatusEffect::RemoveStatusByIndex(std::int32_t index) {
    // The type must be read first, because after the removal another buff can be at this index.
    const ParameterEffectType type = effects[index].type;
    RemoveStatusCombinationByIndex(index);
    const std::optional<ParameterEffectFamily> family = ParameterEffectFamily::Find(type);
    if (!family || !family->EndsTogether())
        return;
    // After a removal the next buff moves to index i, so i only advances when nothing was removed.
    for (std::int32_t i = 0; i < effectNum;) {
        const ParameterEffectType other = effects[i].type;
        if (other == family->time || other == family->countOn || other == family->actionCountOn)
            RemoveStatusCombinationByIndex(i);
        else
            ++i;
    }
}

// MoveToEnd() has already lowered effectNum, so effects[effectNum] is the removed buff.
void BattleStatusEffect::RemoveStatusCombinationByIndex(std::int32_t index) {
    MoveToEnd(effects, effectNum, index);
    effects[effectNum].Reset();
    updateStatus = true;
}

// Each group is emptied as well, because AddStatus() reuses the elements and expects them to start
// without buffs. The next Update() doesn't report this as a change.
void BattleStatusEffectList::Clear() {
    for (std::int32_t i = 0; i < effectNum; ++i)
        effects[i].Clear();
    effectNum = 0;
    updateStatus = false;
}

bool BattleStatusEffectList::Update(float deltaTime) {
    bool changed = false;
    for (std::int32_t i = 0; i < effectNum;) {
        // The result is taken before the group can be removed, since removal clears it. The
        // operator |= doesn't skip the call once `changed` is true, so time passes for all groups.
        changed |= effects[i].Update(deltaTime);
        if (effects[i].effectNum == 0)
            RemoveStatusByIndex(i);
        else
            ++i;
    }
    // The exchange comes first so that the flag is reset even if `changed` is true. Otherwise the
    // same change would be reported again by the next call.
    return std::exchange(updateStatus, false) || changed;
}

void BattleStatusEffectList::AddStatus(BattleStatusEffectRemoveType removeType, std::int32_t skillId,
                                       const ParameterEffectInfo& info) {
    // Buffs join the skill's group only while it is the last one. With groups for skills 5 and 7,
    // another buff of 7 joins its group, but a buff of 5 removes the old group 5 and starts a new
    // one behind 7.
    std::int32_t index = effectNum - 1;
    while (index >= 0 && effects[index].skillId != skillId)
        --index;
    if (index < 0 || index != effectNum - 1) {
        if (index >= 0)
            RemoveStatusByIndex(index); // removes the skill's earlier effect
        else if (effectNum == EffectMax)
            RemoveStatusByIndex(0);
        // A full list of 20 has lost its oldest group by now, so effectNum is 19 and the new group
        // takes the last element.
        index = effectNum++;
    }
    effects[index].skillId = skillId;
    effects[index].AddStatus(removeType, info);
}

void BattleStatusEffectList::DamagedCountStatus() {
    ChangeAll([](BattleStatusEffect& each) { each.DamagedCountStatus(); });
}

void BattleStatusEffectList::ActionCountStatus(std::int32_t showSkillCategory) {
    ChangeAll([category = static_cast<ShowSkillCategory>(showSkillCategory)](BattleStatusEffect& each) {
        each.ActionCountStatus(category);
    });
}

void BattleStatusEffectList::RemoveStatusByGroupId(std::int32_t groupId) {
    ChangeAll([groupId](BattleStatusEffect& each) { each.RemoveStatusByGroupID(groupId); });
}

// Sets updateStatus even if no buff ended, so the next Update() returns true after each call.
template <class Change>
void BattleStatusEffectList::ChangeAll(Change change) {
    for (std::int32_t i = 0; i < effectNum;) {
        change(effects[i]);
        if (effects[i].effectNum == 0)
            RemoveStatusByIndex(i);
        else
            ++i;
    }
    updateStatus = true;
}

// Clearing the group also resets its effectNum and skillId, so that the element can be reused for
// another skill.
void BattleStatusEffectList::RemoveStatusByIndex(std::int32_t index) {
    MoveToEnd(effects, effectNum, index);
    effects[effectNum].Clear();
    updateStatus = true;
}

bool BattleStatusEffectList::IsBuff(ParameterEffectType type) const {
    return std::any_of(effects.begin(), effects.begin() + effectNum,
                       [type](const BattleStatusEffect& each) { return each.IsBuff(type); });
}

} // namespace game
