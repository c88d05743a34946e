#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct SkillDeckPacket;

// Skills that a character has at hand.
struct SkillDeck {
    void FromPacket(const SkillDeckPacket& packet);

    std::int32_t CountSkills() const;
    void AddSkill(std::int32_t skillId);    // to the first empty place; nothing when there is none
    void RemoveSkill(std::int32_t skillId); // and those behind it move up

    std::string deckName;
    std::int32_t autoSkillId = 0;
    std::vector<std::int32_t> skillIds; // 0 for an empty place
};

} // namespace game
