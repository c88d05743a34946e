#pragma once

#include <cstdint>
#include <vector>

namespace game {

class CharacterManager;
class FieldResource;

// How a character's experience has grown.
struct ExpTarget {
    std::int32_t characterId = 0;
    std::int32_t prevBaseLevel = 0, nextBaseLevel = 0;
    std::int32_t prevBaseExp = 0, nextBaseExp = 0;
    std::int32_t prevBaseNextExp = 0, nextBaseNextExp = 0; // what the next level takes
};

// Shows over the characters' heads what they have gained.
class ExpNameplates {
public:
    virtual ~ExpNameplates() = default;
    virtual void showExpStart(std::int32_t characterId, std::int32_t prevBaseLevel, std::int32_t nextBaseLevel,
                              std::int32_t prevBaseExp, std::int32_t nextBaseExp, std::int32_t prevBaseNextExp,
                              std::int32_t nextBaseNextExp) = 0;
    virtual void showBaseLevelUp(std::int32_t characterId) = 0;
};

// Gains of experience that are to be shown together, a second after the last of them came.
class ExpTargetList {
public:
    void AddTarget(const ExpTarget& target); // replaces the character's last one
    void Start() { _wait = 1; }
    bool IsShown() const { return _wait > -ShowTime; } // or about to be
    void Update(float deltaTime, ExpNameplates& nameplates, const CharacterManager& characterManager,
                const FieldResource& fieldResource); // once a frame, while the player walks

private:
    static constexpr float ShowTime = 3; // seconds

    std::vector<ExpTarget> _targets;
    float _wait = -ShowTime; // seconds until they are shown; less than 0 since then
};

} // namespace game
