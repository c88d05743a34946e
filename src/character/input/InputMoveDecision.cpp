/*
 * Moves one character by the first of three sources that applies: a trace towards an auto-battle
 * target, a trace after the navigation's leading character, or the user's input. Update reads the
 * input first, lets Move pick the source unless the input reports a battle run, and resets the
 * camera stick last. The result reaches the character as a request for its next position, rotation
 * or motion. Finalization makes the character stand and undoes the collision layer that Move may
 * have changed.
 */
#include "character/input/InputMoveDecision.h"

#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "character/navigate/NavigateManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "data/player/SaveData.h"

namespace game {

InputMoveDecision::InputMoveDecision(Character& character, CharacterInput& characterInput,
                                     const NavigateManager& navigateManager, WayPointManager& wayPointManager,
                                     const std::shared_ptr<Character>& autoBattleTarget)
    : _character(character),
      _characterInput(characterInput),
      _navigateManager(navigateManager),
      _wayPointManager(wayPointManager) {
    if (autoBattleTarget)
        _autoBattleTraceDecision.emplace(character, autoBattleTarget, 0.f, wayPointManager);
}

void InputMoveDecision::Stand() { _character.InputNextStatus(_character.GetPosition(), _character.GetRotation()); }
void InputMoveDecision::Initialization() {
    Stand();
    // A trace kept from an earlier run could refer to a lead that no longer applies.
    _trace.reset();
}
void InputMoveDecision::Finalization() {
    Stand();
    // Move may have left this at None; without the reset the character would keep passing through
    // others.
    _character.bodyHitLayer = CharacterLayerMask::NonPlayer;
    // Only the constructor creates this trace, so after another Initialization the character moves
    // by navigation or input.
    _autoBattleTraceDecision.reset();
}

bool InputMoveDecision::Update() {
    _characterInput.Execute(_character);
    // The callback is optional: if it isn't set, Move runs on every update.
    if (!_characterInput.IsBattleRun || !_characterInput.IsBattleRun())
        Move();
    _characterInput.ResetCameraStick();
    return true;
}

void InputMoveDecision::Move() {
    if (_autoBattleTraceDecision) {
        if (!_autoBattleTraceDecision->Update()) { // the enemy has been reached, or has disappeared
            Stand();
            _character.SetNextMotion(CharacterMotionStateType::Idle);
        }
        return;
    }
    const std::shared_ptr<Character>& lead = _navigateManager.GetLeadCharacter();
    const bool isLed = _character.isAutoRun && _navigateManager.IsNavigate() && !Character::IsNullOrDestroy(lead);
    // While navigation leads the character, let it pass through other characters, so that it doesn't get stuck between
    // them and a wall.
    _character.bodyHitLayer = isLed && !_character.IsMotionState(CharacterMotionStateType::Idle)
                                  ? CharacterLayerMask::None
                                  : CharacterLayerMask::NonPlayer;
    if (!isLed) {
        // Dropping the trace here makes the next led run start afresh with the lead of that time.
        _trace.reset();
        if (MoveByInput(_character, _characterInput) && _characterInput.OnMove)
            _characterInput.OnMove();
    } else if (!NavigateManager::IsSharedRide(*lead)) {
        // A new trace is first updated on the next call. When its Update returns false it is
        // dropped, and the call after that creates another one.
        if (!_trace)
            _trace.emplace(_character, lead, CharacterTraceDecision::trackLength, _wayPointManager);
        else if (!_trace->Update())
            _trace.reset();
    }
}

bool InputMoveDecision::MoveByInput(Character& character, const CharacterInput& characterInput) {
    engine::Vector3 position;
    engine::Quaternion rotation;
    CharacterMotionStateType motion{};
    const engine::Vector2 input = characterInput.moveVector;
    // The stick's y becomes z on the ground plane: an input of (0.5, 1) is passed as {0.5, 0, 1}.
    const bool moves =
        CharacterMoveCalculator::CalcInputMove(position, rotation, motion, {input.x, 0, input.y}, character.isAutoRun,
                                               character, CameraManager::GetCamera(), GlobalData::saveData->configData);
    // The motion is applied even if the character doesn't move, whereas position and rotation are
    // used only if it does.
    if (motion != CharacterMotionStateType::None)
        character.SetNextMotion(motion);
    if (moves)
        character.InputNextStatus(position, rotation);
    return moves;
}

} // namespace game
