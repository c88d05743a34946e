/*
 * Keeps the player's runes in step with packets and answers questions about them. A RuneEvent
 * replaces the list or changes single entries, and each rune's growth combines the packet's
 * numbers with limits from the master tables. Clear() marks the list as needing synchronisation,
 * which lasts until a successful GetRuneList packet. The level in a rune's growth determines its
 * passive skills, which GetRunePassive() collects for the rune that a character wears.
 */
#include "data/player/status/RuneList.h"

#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLevelUpData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRunePassiveBuffData.h"
#include "data/player/status/GrowthUtil.h"
#include "net/message/item/RuneMessages.h"

#include <algorithm>

namespace game {
namespace {

// Goes from the rune to its level table. The result is null if the rune is unknown, so callers
// must check it.
const RuneLevelUpData* GetRuneLevels(std::int32_t runeMasterId, const MasterDatas& masterDatas) {
    const RuneData* rune = masterDatas.masterRuneData->GetById(runeMasterId);
    return rune ? masterDatas.masterRuneLevelUpData->GetById(rune->levelupTableId) : nullptr;
}

// Returns 0 if the rune, its table or the row of the level is missing.
std::int32_t GetNextRuneExp(std::int32_t runeMasterId, std::int32_t level, const MasterDatas& masterDatas) {
    const RuneLevelUpData* levels = GetRuneLevels(runeMasterId, masterDatas);
    const RuneLevelUpLevelData* row = levels ? levels->GetByLevel(level) : nullptr;
    return row ? row->nextLevelExp : 0;
}

} // namespace

void RuneGrowth::SetDefault(std::int32_t runeMasterId, const MasterDatas& masterDatas) {
    limitBreakCount = 0;
    level = 1;
    exp = 0;
    // The limit-break count and the level must be set before these lookups, which depend on them.
    maxLevel = masterDatas.masterRuneLimitBreakData->GetMaxLevelByLimitBreakCount(limitBreakCount);
    nextExp = GetNextRuneExp(runeMasterId, level, masterDatas);
}

// The maximum level comes last because it is looked up with the limit-break count that the packet
// has just set.
void RuneGrowth::FromPacket(const RuneParameter& packet, const MasterDatas& masterDatas) {
    FromPacketForLevelUp(packet, masterDatas);
    maxLevel = masterDatas.masterRuneLimitBreakData->GetMaxLevelByLimitBreakCount(limitBreakCount);
}

// Leaves maxLevel as it was, so a packet that changes the limit-break count needs FromPacket()
// instead.
void RuneGrowth::FromPacketForLevelUp(const RuneParameter& packet, const MasterDatas& masterDatas) {
    limitBreakCount = packet.LimitBreak;
    level = packet.Level;
    exp = packet.Exp;
    nextExp = GetNextRuneExp(packet.RuneId, level, masterDatas);
}

RuneGrowth RuneGrowth::Subtract(const RuneGrowth& other) const {
    RuneGrowth difference = *this;
    // Each field is subtracted separately, so level 12 minus level 10 gives 2. The 64-bit step
    // avoids signed overflow, and the cast back wraps around.
    for (const auto number : {&RuneGrowth::limitBreakCount, &RuneGrowth::level, &RuneGrowth::maxLevel, &RuneGrowth::exp,
                              &RuneGrowth::nextExp})
        difference.*number = static_cast<std::int32_t>(std::int64_t{difference.*number} - other.*number);
    return difference;
}

void RuneStatus::FromPacket(const RuneParameter& packet, const MasterDatas& masterDatas) {
    runeMasterId = packet.RuneId;
    equippedCharacterId = packet.EquippedCharacterId;
    growth.FromPacket(packet, masterDatas);
}

void RuneStatus::FromPacketForLevelUp(const RuneParameter& packet, const MasterDatas& masterDatas) {
    growth.FromPacketForLevelUp(packet, masterDatas);
}

std::vector<std::int32_t> RuneStatus::GetPassiveSkillIds(const MasterDatas& masterDatas) const {
    std::vector<std::int32_t> ids;
    const RuneData* rune = masterDatas.masterRuneData->GetById(runeMasterId);
    const RunePassiveBuffData* passives =
        rune ? masterDatas.masterRunePassiveBuffData->GetById(rune->passiveTableId) : nullptr;
    // At level 10, rows that need level 1 or 10 count, but not one that needs 11. The rows may be
    // in any order, and repeated IDs are kept.
    if (passives)
        for (const RunePassiveBuffLevelData& row : passives->levels)
            if (row.needLevel <= growth.level)
                ids.insert(ids.end(), row.passiveSkillIds.begin(), row.passiveSkillIds.end());
    return ids;
}

bool RuneStatus::HasSkill(std::int32_t abilityId, const MasterDatas& masterDatas) const {
    const std::vector<std::int32_t> ids = GetPassiveSkillIds(masterDatas);
    return std::ranges::find(ids, abilityId) != ids.end();
}

void RuneStatus::AddExp(std::int32_t gainedExp, const MasterDatas& masterDatas) {
    const RuneLevelUpData* levels = GetRuneLevels(runeMasterId, masterDatas);
    const RuneLimitBreakData* limit =
        masterDatas.masterRuneLimitBreakData->GetByLimitBreakCount(growth.limitBreakCount);
    // Only the experience changes here; the level waits for a packet. With 80 experience, a gain
    // of 50 and 100 needed for the next level, 30 is left, provided that the level after it needs
    // more than 30. The level must be at least 1 because it is used as an index after subtracting
    // 1.
    if (gainedExp >= 1 && levels && limit && growth.level < limit->maxLevel)
        growth.exp = GetExpAfterGain(growth.exp, gainedExp, growth.level, levels->levels);
}

void RuneList::Clear() {
    list.clear();
    _requireSync = true;
}

// Reacts only to UseRune, and leaves the list alone.
void RuneList::FromPacket(const RuneEvent& packet) {
    if (packet.Operation == RuneOperationCode::UseRune)
        _state = packet.Result == RuneResult::Success ? State::Enable : State::Disable;
}

void RuneList::FromPacket(const RuneEvent& packet, const MasterDatas& masterDatas) {
    // A failed operation changes neither the list nor the need for synchronisation.
    if (packet.Result != RuneResult::Success)
        return;
    // A full list replaces the old one. Without clearing, runes that the packet doesn't mention
    // would remain.
    if (packet.Operation == RuneOperationCode::GetRuneList) {
        list.clear();
        _requireSync = false;
    }
    for (const RuneParameter& record : packet.Runes) {
        // Looked up anew for each record, since appending a rune can move the others in memory.
        RuneStatus* rune = TryGetRuneStatus(record.RuneId);
        switch (packet.Operation) {
            // A rune that is already in the list is updated in place, so repeated records don't
            // create duplicates.
            case RuneOperationCode::OpenRune:
            case RuneOperationCode::GetRuneList:
                (rune ? *rune : list.emplace_back()).FromPacket(record, masterDatas);
                break;
            case RuneOperationCode::EquipRune:
                // A character wears one rune at a time, so its earlier rune is released first. If
                // character 7 changes from one rune to another, the old one gets 0 and the new one
                // 7. Doing this after the assignment would release the new rune too.
                for (RuneStatus& other : list)
                    if (other.equippedCharacterId == record.EquippedCharacterId)
                        other.equippedCharacterId = 0;
                if (rune)
                    rune->equippedCharacterId = record.EquippedCharacterId;
                break;
            case RuneOperationCode::LimitBreak:
                // A limit break can raise the maximum level, so the growth is read in full.
                if (rune)
                    rune->FromPacket(record, masterDatas);
                break;
            case RuneOperationCode::RemoveEquipRune:
                if (rune)
                    rune->equippedCharacterId = 0;
                break;
            default:
                break;
        }
    }
}

const RuneStatus* RuneList::TryGetRuneStatus(std::int32_t runeMasterId) const {
    return FindRow(list, &RuneStatus::runeMasterId, runeMasterId);
}

const RuneStatus* RuneList::TryGetEquipRuneStatus(std::int32_t characterId) const {
    return FindRow(list, &RuneStatus::equippedCharacterId, characterId);
}

// Searches from the end, so the last match counts, and returns 0 if there is none. Runes that
// nobody wears have character ID 0, so an argument of 0 would find one of them.
std::int32_t RuneList::GetEquipRuneId(std::int32_t characterId) const {
    const auto found = std::find_if(list.rbegin(), list.rend(),
                                    [&](const RuneStatus& rune) { return rune.equippedCharacterId == characterId; });
    return found == list.rend() ? 0 : found->runeMasterId;
}

const RuneData* RuneList::ChooseForJob(std::int32_t jobId, std::int32_t characterId,
                                       const MasterDatas& masterDatas) const {
    const MasterRuneData& kinds = *masterDatas.masterRuneData;
    const std::int32_t family = masterDatas.masterJobFamilyRelationData->GetJobFamilyId(jobId);
    const RuneData* chosen = kinds.GetById(GetEquipRuneId(characterId));
    // The worn rune stands if it fits the job's family or if the job has none. In the latter case,
    // the result may be null.
    if (family == 0 || (chosen && chosen->jobFamilyId == family))
        return chosen;
    chosen = nullptr;
    // The first matching rune that nobody wears is preferred. If all matching runes are worn, the
    // last of them is returned, and null if there are none.
    for (const RuneStatus& rune : list)
        if (const RuneData* const kind = kinds.GetById(rune.runeMasterId); kind && kind->jobFamilyId == family) {
            if (!rune.IsEquip())
                return kind;
            chosen = kind;
        }
    return chosen;
}

void RuneList::GetRunePassive(std::int32_t characterId, RunePassiveList& runePassive,
                              const MasterDatas& masterDatas) const {
    // Without this, a character that wears no rune would keep the earlier contents of the result.
    runePassive.Clear();
    if (const RuneStatus* rune = TryGetEquipRuneStatus(characterId))
        runePassive = {rune->runeMasterId, rune->GetPassiveSkillIds(masterDatas)};
}

} // namespace game
