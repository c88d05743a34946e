#pragma once

#include <cstdint>
#include <vector>

namespace game {

class CharacterManager;
class FieldResource;

// A character's experience before and after a gain.
struct ExpTarget {
    std::int32_t characterId = 0;
    std::int32_t prevBaseLevel = 0, nextBaseLevel = 0;
    std::int32_t prevBaseExp = 0, nextBaseExp = 0;
    std::int32_t prevBaseNextExp = 0, nextBaseNextExp = 0; // experience required for the next level
};

// Displays experience gains above the characters' heads.
class ExpNameplates {
public:
    virtual ~ExpNameplates() = default;
    virtual void showExpStart(std::int32_t characterId, std::int32_t prevBaseLevel, std::int32_t nextBaseLevel,
                              std::int32_t prevBaseExp, std::int32_t nextBaseExp, std::int32_t prevBaseNextExp,
                              std::int32_t nextBaseNextExp) = 0;
    virtual void showBaseLevelUp(std::int32_t characterId) = 0;
};

// Collects experience gains, and displays them together one second after the last one.
class ExpTargetList {
public:
    void AddTarget(const ExpTarget& target); // replaces the character's previous gain
    void Start() { _wait = 1; }
    // Call this once a frame while the player walks.
    void Update(float deltaTime, ExpNameplates& nameplates, const CharacterManager& characterManager,
                const FieldResource& fieldResource);

private:
    std::vector<ExpTarget> _targets;
    float _wait = 0; // seconds until the gains are displayed
};

} // namespace game
