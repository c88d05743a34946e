/*
 * Keeps a character's learned skills and edits the skill decks, which are lists of slots with a
 * fixed length. Adding to a deck overwrites an empty slot, and removing refills the end, so only a
 * packet sets the number of slots. The learned skills are a separate list, and changing them
 * leaves the decks as they are.
 */
#include "data/player/status/StatusSkill.h"

#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterSkillData.h"
#include "net/message/StatusMessages.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {

void SkillDeck::FromPacket(const SkillDeckPacket& packet) {
    deckName = packet.name;
    autoSkillId = packet.autoSkillId;
    skillIds = packet.skillIds;
}

std::int32_t SkillDeck::CountSkills() const {
    return static_cast<std::int32_t>(std::ranges::count_if(skillIds, [](std::int32_t id) { return id > 0; }));
}

void SkillDeck::AddSkill(std::int32_t skillId) {
    // Any ID of 0 or less counts as empty, as in CountSkills.
    const auto empty = std::ranges::find_if(skillIds, [](std::int32_t id) { return id <= 0; });
    if (empty != skillIds.end())
        *empty = skillId;
}

void SkillDeck::RemoveSkill(std::int32_t skillId) {
    const auto place = std::ranges::find(skillIds, skillId);
    if (place == skillIds.end())
        return;
    // Keeps the slot count the same: {5, 7, 9, 0} without 7 becomes {5, 9, 0, 0}.
    skillIds.erase(place);
    skillIds.push_back(0);
}

const SkillData* UniqueSkillData::GetSkillData(const MasterDatas& masterDatas) const {
    return masterDatas.masterSkillData->GetById(skillId);
}

void StatusSkill::FromPacket(std::span<const HaveSkillPacket> packets) {
    haveSkills.clear();
    for (const HaveSkillPacket& packet : packets)
        haveSkills.push_back({packet.skillId, packet.skillLevel});
}

LearnSkillResult StatusSkill::LearnSkillId(std::int32_t skillId, std::int32_t level) {
    // SkillLevelUp raises only the first entry with an ID, so a second entry must not be added.
    if (ContainsLearnSkill(skillId))
        return LearnSkillResult::CompletedSkill;
    haveSkills.push_back({skillId, level});
    return LearnSkillResult::Success;
}

const UniqueSkillData* StatusSkill::GetSkill(std::int32_t skillId) const {
    return FindRow(haveSkills, &UniqueSkillData::skillId, skillId);
}

bool StatusSkill::SkillLevelUp(std::int32_t skillId, std::int32_t addLevel) {
    const auto skill = std::ranges::find(haveSkills, skillId, &UniqueSkillData::skillId);
    if (skill == haveSkills.end())
        return false;
    skill->level = MathHelper::SafeAdd(skill->level, addLevel);
    return true;
}

const SkillDeck* StatusSkill::GetCurrentSkillDeck() const {
    // A negative index becomes a huge unsigned number, so one comparison rejects it along with an
    // empty deck list.
    const auto index = static_cast<std::size_t>(currentSkillDeckIndex);
    return index < skillDecks.size() ? &skillDecks[index] : nullptr;
}

} // namespace game
