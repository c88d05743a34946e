#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct SkillDeckPacket;

// The skills that a character can use in battle.
struct SkillDeck {
    void FromPacket(const SkillDeckPacket& packet);

    std::int32_t CountSkills() const;
    void AddSkill(std::int32_t skillId);    // uses the first empty slot; does nothing if the deck is full
    void RemoveSkill(std::int32_t skillId); // the following skills move up

    std::string deckName;
    std::int32_t autoSkillId = 0;
    std::vector<std::int32_t> skillIds; // 0 for empty slots
};

} // namespace game
