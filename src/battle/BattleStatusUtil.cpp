/*
 * Applies one effect from the server to a battler's status in two passes. PreCalculate() changes
 * hit points and starts stances, and Calculate() handles hit counts, action counts, hate, chains
 * and the remaining buffs. Damage needs both passes: the first takes the hit points, the second
 * shortens the buffs that end after a number of hits. Both passes do nothing for a character
 * without a battleContext.
 */
#include "battle/BattleStatusUtil.h"

#include "battle/ActionData.h"
#include "battle/BattleStatus.h"
#include "battle/ParameterEffectFamily.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/ParameterEffectType.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {
namespace {

// Stores a buff only if its type belongs to a family that is kept, and drops other types silently.
void KeepBuff(std::int32_t skillId, const ParameterEffectInfo& info, BattleStatus& status) {
    const std::optional<ParameterEffectFamily> family = ParameterEffectFamily::Find(info.type);
    if (!family || !family->IsKept())
        return;
    // The family has one type for each way to end, so the type decides the removeType, and with it
    // how AddStatus() reads value2. A type that is neither `time` nor `countOn` ends after a
    // number of actions.
    const BattleStatusEffectRemoveType removeType = info.type == family->time ? BattleStatusEffectRemoveType::Time
                                                    : info.type == family->countOn
                                                        ? BattleStatusEffectRemoveType::DamagedCount
                                                        : BattleStatusEffectRemoveType::ActionCount;
    status.buffStatus.AddStatus(removeType, skillId, info);
}

} // namespace

void BattleStatusUtil::PreCalculate(std::int32_t skillId, const ParameterEffectInfo& info, const Character& character) {
    using Type = ParameterEffectType;
    if (!character.battleContext)
        return;
    // The status is reached through a pointer, so it can change although the character is const.
    BattleStatus& status = *character.battleContext->battleStatus;
    // Used only if value2 is 0. With 500 hit points, a Damage effect with value1 120 and value2 0
    // leaves 380, while value2 350 sets 350 whatever value1 is.
    std::int64_t change = 0;
    switch (info.type) {
        case Type::UsedHp:
        case Type::Damage:
        case Type::Critical:
        case Type::DamageGuard:
        case Type::CriticalGuard:
        case Type::ReactionHP:
            // Losses arrive as positive numbers. Widening before the negation keeps the lowest
            // 32-bit value from overflowing.
            change = -std::int64_t{info.value1};
            break;
        case Type::AddCureHitPoint:
            change = info.value1;
            break;
        case Type::RateCureHitPoint:
            // The percentage refers to the maximum, not to the hit points that are left.
            change = MathHelper::Percentage(info.value1, status.currentMaxHitPoint);
            break;
        case Type::Death:
            status.SetCurrentHitPoint(0);
            return;
        // value2 is the duration in milliseconds. Returning here skips the hit point code below,
        // which would take value2 for remaining hit points.
        case Type::DefenseStance:
        case Type::AvoidStance:
            status.buffStatus.AddStatus(BattleStatusEffectRemoveType::Time, skillId, info);
            return;
        // Must return before the check for empty hit points, which would block the revival.
        case Type::Revive:
            status.RefreshParameter();
            return;
        default:
            return;
    }
    if (status.IsCurrentHitPointEmpty())
        return; // defeated characters can only be revived
    // The server can send the remaining hit points instead of the change.
    if (info.value2 != 0)
        status.SetCurrentHitPoint(info.value2);
    else
        status.AddCurrentHitPoint(change);
}

void BattleStatusUtil::Calculate(std::int32_t skillId, const ParameterEffectInfo& info, const Character& character,
                                 const MasterDatas& masterDatas) {
    using Type = ParameterEffectType;
    if (!character.battleContext)
        return;
    BattleStatus& status = *character.battleContext->battleStatus;
    switch (info.type) {
        // Each of these effects counts as one hit, whatever its damage. UsedHp and ReactionHP also
        // cost hit points but aren't listed, so they don't shorten these buffs.
        case Type::Damage:
        case Type::Critical:
        case Type::DamageGuard:
        case Type::CriticalGuard:
            status.buffStatus.DamagedCountStatus();
            break;
        case Type::RemoveBuff:
            status.buffStatus.RemoveStatusByGroupId(info.value1);
            break;
        case Type::UpdateActionCount:
            // value1 holds the ShowSkillCategory of the action, which decides which buffs get
            // shorter.
            status.buffStatus.ActionCountStatus(info.value1);
            break;
        // value1 is added as it is for both types, and a negative one lowers the hate to 0 at
        // most.
        case Type::AddHate:
        case Type::RateHate:
            status.AddHate(info.value1);
            break;
        case Type::ChainChange:
            // value1 packs two numbers, one in the upper 8 bits and one in the lower 24:
            // 0x03000010 gives 3 and 16. value2 is in milliseconds, so 2500 becomes 2.5 seconds.
            status.chainStatus.SetChain(info.value1 >> 24, info.value1 & 0xFFFFFF,
                                        static_cast<float>(info.value2) / 1000, masterDatas);
            break;
        case Type::DefenseStance: // already handled by PreCalculate
        case Type::AvoidStance:
            break;
        // Types that PreCalculate() has dealt with, such as AddCureHitPoint, get here too, and
        // KeepBuff() decides whether there is a buff to store.
        default:
            KeepBuff(skillId, info, status);
            break;
    }
}

} // namespace game
