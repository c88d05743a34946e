#pragma once

#include "data/player/status/SkillDeck.h"

#include <cstdint>
#include <span>
#include <utility>
#include <vector>

namespace game {

class MasterDatas;
struct HaveSkillPacket;
struct SkillData;

enum class LearnSkillResult {
    Failed = 0,
    Success = 1,
    CompletedSkill = 2, // the character has already learned the skill
};

// A skill that a character has learned.
struct UniqueSkillData {
    const SkillData* GetSkillData(const MasterDatas& masterDatas) const; // null if the skill is unknown

    std::int32_t skillId = 0;
    std::int32_t level = 1;
};

// A character's learned skills, and its skill decks.
class StatusSkill {
public:
    void FromPacket(std::span<const HaveSkillPacket> packets);

    LearnSkillResult LearnSkillId(std::int32_t skillId, std::int32_t level = 1);
    const UniqueSkillData* GetSkill(std::int32_t skillId) const; // null if not learned
    bool ContainsLearnSkill(std::int32_t skillId) const { return GetSkill(skillId); }
    bool SkillLevelUp(std::int32_t skillId, std::int32_t addLevel);
    void RemoveAllHaveSkills() { haveSkills.clear(); }

    const SkillDeck* GetCurrentSkillDeck() const; // null if there is no deck
    SkillDeck* GetCurrentSkillDeck() { return const_cast<SkillDeck*>(std::as_const(*this).GetCurrentSkillDeck()); }

    std::vector<UniqueSkillData> haveSkills;
    std::vector<SkillDeck> skillDecks;
    std::int32_t currentSkillDeckIndex = 0;
    std::int32_t maxSkillSetNum = 0; // number of slots in a deck
    std::int32_t maxDeckNum = 0;
};

} // namespace game
