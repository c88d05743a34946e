#pragma once

#include "character/runtime/MoveDecisionBase.h"

namespace game {

class Character;
class FieldMain;

// Lets the player move a character as always, and tells the lesson of moving what the player has done.
class MovementTutorialInput final : public MoveDecisionBase {
public:
    MovementTutorialInput(Character& character, FieldMain& field) : _character(character), _field(field) {}

    void Initialization() override {}
    void Finalization() override {}
    bool Update() override;

    // In the last frame
    bool validMoveInput = false;
    bool validCameraReset = false; // a whole reset, not only up and down; or the camera was turned by keys

    bool stop = false; // whatever the player does

private:
    Character& _character;
    FieldMain& _field;
};

} // namespace game
