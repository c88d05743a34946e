#include "character/input/InputMoveDecision.h"

#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "character/navigate/NavigateManager.h"
#include "character/partner/PlaceBeside.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "data/player/SaveData.h"
#include "field/FieldMain.h"

#include <utility>

namespace game {

InputMoveDecision::InputMoveDecision(Character& character, CharacterInput& characterInput,
                                     const NavigateManager& navigateManager, WayPointManager& wayPointManager,
                                     FieldMain& field, const std::shared_ptr<Character>& autoBattleTarget)
    : _character(character),
      _characterInput(characterInput),
      _navigateManager(navigateManager),
      _wayPointManager(wayPointManager),
      _field(field) {
    if (autoBattleTarget)
        _autoBattleTraceDecision.emplace(character, autoBattleTarget, 0.f, wayPointManager);
}

void InputMoveDecision::Stand() { _character.InputNextStatus(_character.GetPosition(), _character.GetRotation()); }
void InputMoveDecision::Initialization() {
    Stand();
    EndFollowing();
}
void InputMoveDecision::Finalization() {
    Stand();
    _character.bodyHitLayer = CharacterLayerMask::NonPlayer;
    _autoBattleTraceDecision.reset();
}

bool InputMoveDecision::Update() {
    _characterInput.Execute(_character);
    if (!_field.sceneList.IsBattleRun())
        Move();
    _characterInput.ResetCameraStick();
    return true;
}

void InputMoveDecision::Move() {
    if (_autoBattleTraceDecision) {
        _autoBattleTraceDecision->Update();
        return;
    }
    const std::shared_ptr<Character>& lead = _navigateManager.GetLeadCharacter();
    const bool isLed = _character.isAutoRun && _navigateManager.IsNavigate() && !Character::IsNullOrDestroy(lead);
    // Who is led goes through people; otherwise one would get stuck between them and a wall.
    _character.bodyHitLayer = isLed && !_character.IsMotionState(CharacterMotionStateType::Idle)
                                  ? CharacterLayerMask::None
                                  : CharacterLayerMask::NonPlayer;
    if (!isLed) {
        EndFollowing();
        if (MoveByInput(_character, _characterInput))
            _field.ResetNeglectTime();
    } else if (!NavigateManager::IsSharedRide(*lead)) {
        FollowLead(lead);
    }
}

bool InputMoveDecision::MoveByInput(Character& character, const CharacterInput& characterInput) {
    engine::Vector3 position;
    engine::Quaternion rotation;
    CharacterMotionStateType motion{};
    const engine::Vector2 input = characterInput.moveVector;
    const bool moves =
        CharacterMoveCalculator::CalcInputMove(position, rotation, motion, {input.x, 0, input.y}, character.isAutoRun,
                                               character, CameraManager::GetCamera(), GlobalData::saveData->configData);
    if (motion != CharacterMotionStateType::None)
        character.SetNextMotion(motion);
    if (moves)
        character.InputNextStatus(position, rotation);
    return moves;
}

void InputMoveDecision::FollowLead(const std::shared_ptr<Character>& lead) {
    if (_isSteppingAside) {
        constexpr float standing = 0.005f; // something is in the way
        const engine::Vector3 last = std::exchange(_lastPlace, _character.GetPosition());
        _isSteppingAside = !_character.IsArrivedNextPosition() && Length(_lastPlace - last) > standing;
        if (_isSteppingAside)
            return;
        _character.SetNextMotion(CharacterMotionStateType::Idle);
    } else if (!_trace) {
        _trace.emplace(_character, lead, CharacterTraceDecision::trackLength, _wayPointManager);
    } else if (_trace->Update()) {
        if (_character.nextMotionState != CharacterMotionStateType::Idle)
            _hasSteppedAside = false;
    } else {
        _trace.reset();
        StandBesideGoal();
    }
}

// Whoever is at the goal is then the nearest ahead of the player, whom a touch means.
void InputMoveDecision::StandBesideGoal() {
    constexpr float near = 4, beside = 1.5f;
    const std::shared_ptr<Character> goal = _navigateManager.GetGoalCharacter();
    if (!goal || !goal->IsNonPlayer())
        return;
    const engine::Vector3 from = _character.GetPosition(), way = goal->GetPosition() - from;
    if (Length(way) > near)
        return;
    if (std::exchange(_hasSteppedAside, true))
        return _character.SetNextRotation(way);
    const PlaceBeside places = _navigateManager.GetPlaceBesideGoal(_character, *goal);
    if (Length(way) < beside && places.IsFree(from))
        return _character.SetNextRotation(way);
    _isSteppingAside = true;
    _lastPlace = from;
    const engine::Vector3 place = places.Find(from, from);
    _character.SetNextPosition(place);
    _character.SetNextRotation(place - from);
    _character.SetNextMotion(CharacterMotionStateType::Run);
}

void InputMoveDecision::EndFollowing() {
    _trace.reset();
    _hasSteppedAside = _isSteppingAside = false;
}

} // namespace game
