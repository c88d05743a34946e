#pragma once

#include "character/navigate/CharacterTraceDecision.h"

#include <memory>
#include <optional>

namespace game {

class CharacterInput;
class FieldMain;
class NavigateManager;

// The player moves the character. It moves by itself while the player runs after somebody who leads the way, or while a
// battle is looked for.
class InputMoveDecision : public MoveDecisionBase {
public:
    // `character` is the one that gets this decision. If there is a target, it goes there, whatever the player does.
    InputMoveDecision(Character& character, CharacterInput& characterInput, const NavigateManager& navigateManager,
                      WayPointManager& wayPointManager, FieldMain& field,
                      const std::shared_ptr<Character>& autoBattleTarget = nullptr);

    // Moves as the input says. Returns whether it moves.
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
    FieldMain& _field;
    std::optional<CharacterTraceDecision> _trace; // follows the character that leads the way
    std::optional<CharacterTraceDecision> _autoBattleTraceDecision;
};

} // namespace game
