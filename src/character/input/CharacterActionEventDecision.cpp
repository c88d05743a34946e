/*
 * Takes a character through an action at a point of the map: it waits for the model, gets to the
 * start, turns, plays the start, loop and end motions and moves to the end position.
 * Initialization changes the character's collision settings and Finalization restores them, so the
 * two belong together, with repeated calls of Update in between. _state holds the phase and
 * _motionStep the step within the action. SetState enters a phase and sets its target, and
 * UpdateState checks whether that target is reached. _forceLoopEnd cuts waiting, walking and
 * looping short.
 */
#include "character/input/CharacterActionEventDecision.h"

#include "app/GlobalData.h"
#include "character/ai/CharacterBrain.h"
#include "character/input/CharacterInput.h"
#include "character/model/ModelObject.h"
#include "character/navigate/NavigateManager.h"
#include "character/runtime/Character.h"
#include "cutscene/emotion/EmotionController.h"
#include "data/master/MasterDatas.h"
#include "engine/app/Time.h"
#include "field/map/MapActionPoint.h"

#include <utility>

namespace game {

using engine::Quaternion;
using engine::Vector3;
using MotionState = CharacterMotionStateType;
using State = CharacterActionEventState;

namespace {

// How far GetControlPosition puts the hips above the given position if there is a start motion.
constexpr float kHipsAboveSeat = 0.13f;
// Corresponds to a distance of 3.5.
constexpr float kFarFromStart = 12.25f; // squared distance
constexpr float kFallenBelow = -20;     // characters below this height have fallen off the map

} // namespace

// Only stores its arguments; the character stays unchanged until Initialization.
CharacterActionEventDecision::CharacterActionEventDecision(Character& character, const MapActionEventData& data,
                                                           std::shared_ptr<MapActionPoint> actionPoint,
                                                           Services services)
    : _character(character),
      _actionEventData(data),
      _actionPoint(std::move(actionPoint)),
      _services(std::move(services)) {}

void CharacterActionEventDecision::Initialization() {
    SetState(State::WaitLoadModel);
    // Has to be read before the next line turns the collision off, because Finalization depends on
    // it.
    _hadWalls = _character.IsWallCollisionEnabled();
    _character.SetWallCollisionEnabled(false);
    // Prevent other characters from pushing this one.
    _bodiesBefore = std::exchange(_character.bodyHitLayer, CharacterLayerMask::None);
    _character.isActionEvent = true;
    _forceLoopEnd = false;
    if (!MapActionPoint::IsNullOrDestroy(_actionPoint))
        _actionPoint->SetActive(false);
}

// Gravity, vertical movement and physics bones get fixed values here, while the body layers return
// to the ones saved by Initialization. This also cleans up if the action ends before
// EndCharacterAction has run.
void CharacterActionEventDecision::Finalization() {
    _character.SetGravityFlag(true);
    _character.SetYAxisMoveFlag(false);
    _character.isActionEvent = false;
    if (_hadWalls)
        _character.SetWallCollisionEnabled(true);
    _character.bodyHitLayer = _bodiesBefore;
    if (_character.modelObject)
        _character.modelObject->SetPhysicsBoneEnabled(true);
    if (!MapActionPoint::IsNullOrDestroy(_actionPoint))
        _actionPoint->SetActive(true);
}

bool CharacterActionEventDecision::Update() {
    if (!_character.IsLeader())
        return UpdateState();
    // Input has to be read before UpdateState, because Loop compares the move vector to see
    // whether the player wants to leave.
    _services.characterInput.Execute(_character);
    const bool goesOn = UpdateState();
    // Runs even when the action has just ended, which is why the result is kept first.
    _services.characterInput.ResetCameraStick();
    return goesOn;
}

// Can also be called with the current state to start its movement again, as HasArrived does.
void CharacterActionEventDecision::SetState(State state) {
    _state = state;
    _motionStep = 0;
    const MapActionEventData& data = _actionEventData;
    if (state == State::StartRotation)
        _character.SetNextRotation(
            Quaternion::Euler({0, data.actionHere ? _character.GetRotationY() : data.startRotationY, 0}));
    if (state != State::StartPosition && state != State::EndPosition)
        return;
    // The action takes place where the character stands. Its own position becomes the destination,
    // so the arrival checks need no special case.
    if (data.actionHere) {
        _character.SetNextMotion(MotionState::Idle);
        _destination = _character.GetPosition();
        _character.SetNextPosition(_destination);
        return;
    }
    // A warping character doesn't walk: Begin skips the start phase, and EndCharacterAction has
    // already put it at the end position.
    if (!data.warpToStart)
        _character.SetNextMotion(MotionState::Walk);
    // Only the start position is corrected for the hips; the end position is used as it is.
    _destination = state == State::StartPosition ? GetControlPosition(data.startPosition) : data.endPosition;
    SetNextPositionAndRotation(_destination);
}

// Handles one state per call, so a newly set state is first checked in the next call. The result
// is false only if Leave returns false.
bool CharacterActionEventDecision::UpdateState() {
    switch (_state) {
        case State::WaitLoadModel:
            if (_forceLoopEnd) // don't wait for the model, which may never load
                return Leave();
            if (_character.IsModelAndMotionReady())
                Begin();
            break;
        case State::ApproachStartPosition:
            if (_forceLoopEnd)
                return Leave();
            Approach();
            break;
        // A partner that has fallen off the map is put at the start position, since it couldn't
        // walk there any more.
        case State::StartPosition:
            if (_forceLoopEnd) // the character leaves from its current position
                SetState(State::EndPosition);
            else if (_character.IsPartner() && _character.GetPosition().y < kFallenBelow)
                _character.SetPosition(_actionEventData.startPosition);
            else if (HasArrived())
                SetState(State::StartRotation);
            break;
        // A forced end isn't checked here. The flag stays set and takes effect in Loop.
        case State::StartRotation:
            if (_character.IsArrivedNextRotation())
                SetState(State::Action);
            break;
        case State::Action:
            StateAction();
            break;
        case State::EndPosition:
            // Leave is called only after arrival, and its result then decides whether the updates
            // go on.
            return !HasArrived() || Leave();
    }
    return true;
}

// Restarts the movement if a full-screen menu has interrupted it.
bool CharacterActionEventDecision::HasArrived() {
    constexpr float near = 0.5f;
    // Standing idle while more than 0.5 away means that the walk was stopped, so the same state is
    // entered again. With actionHere the character is idle too, but it is already at its
    // destination.
    if (_character.IsNextMotionState(MotionState::Idle) && !_character.IsArrivedPosition(_destination, near))
        SetState(_state);
    return _character.IsArrivedNextPosition();
}

// Chooses one of three ways to the start: warping goes straight to the action, the player's own
// character, persons and actions on the spot use direct movement, and the rest approach with their
// brain.
void CharacterActionEventDecision::Begin() {
    if (_actionEventData.warpToStart) {
        _character.SetNextMotion(MotionState::Idle);
        ApplyGravity();
        _character.SetPosition(GetControlPosition(_actionEventData.startPosition));
        _character.SetRotation(Quaternion::Euler({0, _actionEventData.startRotationY, 0}));
        SetState(State::Action);
    } else if (_character.IsMy() || _character.IsPerson() || _actionEventData.actionHere) {
        SetState(State::StartPosition);
    } else {
        // The length is compared squared: at a distance of 4, 16 exceeds 12.25 and the character
        // runs; at 3, 9 doesn't and it walks.
        const Vector3 way = _actionEventData.startPosition - _character.GetPosition();
        if (_services.navigateManager.IsNavigate() && _character.IsNextMotionState(MotionState::Idle))
            _character.SetNextMotion(Dot(way, way) >= kFarFromStart ? MotionState::Run : MotionState::Walk);
        SetState(State::ApproachStartPosition);
    }
}

void CharacterActionEventDecision::Approach() {
    const float deltaTime = engine::Time::GetDelta();
    CharacterBrain* const brain = _character.GetBrain();
    if (brain)
        brain->Update(deltaTime);
    // Limits the approach, so that a blocked way can't hold up the action forever. The way is
    // measured after this warp, so that the check below already sees the new position.
    _warpTime += deltaTime;
    if (_warpTime >= WarpTime)
        _character.SetPosition(_actionEventData.startPosition);
    const Vector3 way = _actionEventData.startPosition - _character.GetPosition();
    // ActionDistance is compared with a squared length, so it has to be a squared distance as
    // well. A brain that has come to look at the player counts as having arrived.
    if (Dot(way, way) > ActionDistance && !(brain && brain->GetProcessType() == AINodeData::ProcessLookAtPlayer))
        return;
    if (brain && !_services.navigateManager.IsNavigate())
        brain->SetRootNode();
    SetState(State::StartPosition);
}

// For the leader this returns true and leaves the rest to the setLeaderCharacter callback. Other
// characters become idle and return false, which ends the updates.
bool CharacterActionEventDecision::Leave() {
    _character.SetWallCollisionEnabled(true);
    _character.SetGravityFlag(true);
    if (_character.IsLeader()) {
        _services.setLeaderCharacter();
        return true;
    }
    _character.SetIdle();
    return false;
}

// Runs one step per call. A step that has to wait returns without advancing _motionStep, so it
// runs again next time.
void CharacterActionEventDecision::StateAction() {
    const MapActionEventData& data = _actionEventData;
    switch (_motionStep) {
        case PlayStart:
            if (!_character.modelObject)
                _character.SetNextMotion(MotionState::Idle);
            else if (data.startMotionId >= 1) {
                // The loop group is queued behind the start group, so it can follow without
                // waiting for another step. Without a start motion nothing is queued, and Loop
                // starts the loop group itself.
                PlayGroup(data.startMotionId);
                if (data.loopMotionId)
                    _character.AddNextPlayMotionGroupId(data.loopMotionId);
            }
            ++_motionStep;
            break;
        case AwaitStart:
            // Waits for the start group to finish. The loop group doesn't count as another one, so
            // the step goes on once it plays.
            if (IsPlayingOther())
                return;
            StartAction();
            ++_motionStep;
            break;
        case PlayLoop:
            if (!Loop())
                ++_motionStep;
            break;
        // EndCharacterAction has already run at this point, so the end motion plays with gravity
        // on and, after a warp, at the end position.
        case PlayEnd:
            if (!_character.modelObject)
                _character.SetNextMotion(MotionState::Idle);
            else if (IsPlayingOther())
                return;
            else if (data.endMotionId >= 1)
                _services.emotionController.EndActionEventEmotion(_character, data.endMotionId);
            ++_motionStep;
            break;
        case AwaitEnd:
            if (!_character.IsActionEventMotion())
                SetState(State::EndPosition);
    }
}

// Runs after the start motion, so gravity and physics bones stay as they were while it plays.
void CharacterActionEventDecision::StartAction() {
    if (_character.modelObject && _actionEventData.loopMotionId > 0)
        _character.modelObject->SetPhysicsBoneEnabled(_actionEventData.actionPhysicsBoneFlag);
    ApplyGravity();
    // Starts the movement whose arrival Loop waits for.
    if (_actionEventData.actionMoveFlag)
        SetNextPositionAndRotation(GetControlPosition(_actionEventData.actionPosition));
}

// Returns true while the action goes on. A moving action ends on arrival, even if an end is forced
// earlier; others end when forced or, unless the character is a person, when the move vector isn't
// zero.
bool CharacterActionEventDecision::Loop() {
    const MapActionEventData& data = _actionEventData;
    if (_character.IsModelAndMotionReady()) {
        // Done once, because the result depends on the current hips and would shift with the
        // motion if it were computed in every call.
        if (!_adjustPosition && data.controlPoint == ActionEventControlPoint::Hip)
            _character.SetNextPosition(GetControlPosition(data.actionPosition));
        _adjustPosition = true;
        // Starts the loop group if no action motion is playing, either because there was no start
        // motion or because the last one ran out.
        if (!_character.IsActionEventMotion() && data.loopMotionId > 0)
            PlayGroup(data.loopMotionId);
    }
    if (data.actionMoveFlag) {
        if (!_character.IsArrivedNextPositionIncludeYAxis(engine::Time::GetDelta()))
            return true;
    } else if (_forceLoopEnd) {
        // Drops the queued groups, so that a loop still waiting can't start after the end.
        if (AnimationSystem* const animation = _character.GetAnimation())
            animation->ForgetNextGroups();
    } else if (_character.IsPerson() || _services.characterInput.moveVector == engine::Vector2{}) {
        return true;
    }
    EndCharacterAction();
    return false;
}

// Leaves the character idle with normal physics, so that the end motion or the walk to the end
// position starts from a known state.
void CharacterActionEventDecision::EndCharacterAction() {
    if (_actionEventData.warpToStart)
        _character.SetPosition(_actionEventData.endPosition);
    _character.SetIdle();
    _character.SetGravityFlag(true);
    _character.SetYAxisMoveFlag(false);
    if (_character.modelObject)
        _character.modelObject->SetPhysicsBoneEnabled(true);
}

// The two flags are opposites: without gravity, the character may move vertically towards its
// target.
void CharacterActionEventDecision::ApplyGravity() {
    _character.SetGravityFlag(_actionEventData.actionGravityFlag);
    _character.SetYAxisMoveFlag(!_actionEventData.actionGravityFlag);
}

// A zero way has no direction to face, so nothing changes. A purely vertical one moves the
// character but keeps its rotation.
void CharacterActionEventDecision::SetNextPositionAndRotation(Vector3 position) {
    const Vector3 way = position - _character.GetPosition();
    if (way == Vector3{})
        return;
    if (way.x != 0 || way.z != 0)
        _character.SetNextRotation(way);
    _character.SetNextPosition(position);
}

// Converts a position meant for the hips into one for the feet. With feet at 1, hips at 1.9 and a
// target height of 2, a start motion gives 1.23, which puts the hips at 2.13. Without a start
// motion the result is 1.55, half the hip height below the target.
Vector3 CharacterActionEventDecision::GetControlPosition(Vector3 position) const {
    if (_actionEventData.controlPoint == ActionEventControlPoint::Foot || !_character.modelObject)
        return position;
    const float feet = _character.GetPosition().y, hips = _character.modelObject->GetHipsPosition().y;
    const float height =
        _actionEventData.startMotionId > 0 ? feet + position.y - hips + kHipsAboveSeat : position.y - (hips - feet) / 2;
    return {position.x, height, position.z};
}

// True during the start or end group, but not during the loop group or when no action motion
// plays.
bool CharacterActionEventDecision::IsPlayingOther() const {
    return _character.IsActionEventMotion() && _character.GetAnimationGroupId() != _actionEventData.loopMotionId;
}

// Needs the master data to be loaded, because the pointer is dereferenced without a check.
void CharacterActionEventDecision::PlayGroup(std::int32_t groupId) {
    _services.emotionController.StartActionEventEmotion(_character, groupId, _actionEventData.emotionScriptId,
                                                        *GlobalData::masterDatas->masterEmotionScriptData);
}

} // namespace game
