/*
 * Runs the normal input handling for the character on each update and records whether the player
 * moved or turned the camera, for the tutorial to read.
 */
#include "field/tutorial/MovementTutorialInput.h"

#include "character/input/CharacterInput.h"
#include "character/input/InputMoveDecision.h"
#include "character/runtime/Character.h"
#include "data/player/KeyConfig.h"
#include "field/FieldMain.h"

namespace game {

bool MovementTutorialInput::Update() {
    // Returns before the two valid flags are written, so they keep their last values.
    if (stop)
        return true;
    CharacterInput& input = *_field.leaderInput;
    input.Execute(_character);
    if (InputMoveDecision::MoveByInput(_character, input))
        _field.ResetNeglectTime();
    // Auto run counts as movement even when the stick is at rest.
    validMoveInput = input.moveVector != engine::Vector2{} || _character.isAutoRun;
    const bool isTurnedByKeys =
        _field.IsKeyControlEnabled() && KeyConfig::GetCameraMovePadVector() != engine::Vector3{};
    validCameraReset = input.IsCameraReset() || isTurnedByKeys;
    input.ResetCameraStick();
    return true;
}

} // namespace game
