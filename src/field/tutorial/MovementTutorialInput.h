#pragma once

#include "character/runtime/MoveDecisionBase.h"

namespace game {

class Character;
class FieldMain;

// Moves a character by the player's input as usual, and reports the input to the movement tutorial.
class MovementTutorialInput final : public MoveDecisionBase {
public:
    MovementTutorialInput(Character& character, FieldMain& field) : _character(character), _field(field) {}

    void Initialization() override {}
    void Finalization() override {}
    bool Update() override;

    // Input in the last frame
    bool validMoveInput = false;
    bool validCameraReset = false; // the player has rotated the camera by keys, or fully reset it (not only its pitch)

    bool stop = false; // disables movement

private:
    Character& _character;
    FieldMain& _field;
};

} // namespace game
