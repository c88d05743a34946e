#pragma once

#include "character/navigate/CharacterTraceDecision.h"

#include <memory>
#include <optional>

namespace game {

class CharacterInput;
class NavigateManager;

// Moves the character by user input. It moves automatically while auto-run follows the navigation, or while auto-battle
// approaches an enemy.
class InputMoveDecision : public MoveDecisionBase {
public:
    // `character` is the owner of this decision. If there is a target, the character approaches it, regardless of user
    // input.
    InputMoveDecision(Character& character, CharacterInput& characterInput, const NavigateManager& navigateManager,
                      WayPointManager& wayPointManager, const std::shared_ptr<Character>& autoBattleTarget = nullptr);

    // Moves the character by user input. Returns whether it moves.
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
    std::optional<CharacterTraceDecision> _trace; // follows the leading character
    std::optional<CharacterTraceDecision> _autoBattleTraceDecision;
};

} // namespace game
