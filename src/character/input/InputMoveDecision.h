#pragma once

#include "character/navigate/CharacterTraceDecision.h"

#include <memory>
#include <optional>

namespace game {

class CharacterInput;
class NavigateManager;

// The player moves the character. While navigation leads somebody who runs on, or a battle is looked for, it follows by
// itself.
class InputMoveDecision : public MoveDecisionBase {
public:
    // The character is the one that gets the decision. With a target it goes there, whatever the player does.
    InputMoveDecision(Character& character, CharacterInput& characterInput, const NavigateManager& navigateManager,
                      WayPointManager& wayPointManager, const std::shared_ptr<Character>& autoBattleTarget = nullptr);

    // As the input says; whether it moves.
    static bool MoveByInput(Character& character, const CharacterInput& characterInput);

    void Initialization() override;
    void Finalization() override;
    bool Update() override;

private:
    void Stand();
    void Move();

    Character& _character;
    CharacterInput& _characterInput;
    const NavigateManager& _navigateManager;
    WayPointManager& _wayPointManager;
    std::optional<CharacterTraceDecision> _trace; // of who leads
    std::optional<CharacterTraceDecision> _autoBattleTraceDecision;
};

} // namespace game
