#include "character/navigate/NavigateTargetDecision.h"

#include "character/navigate/CharacterTraceDecision.h"
#include "character/navigate/NavigateManager.h"
#include "character/navigate/WayPointManager.h"
#include "character/partner/PlaceBeside.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "engine/app/Time.h"

namespace game {
namespace {

constexpr float kFreeDistance = 1.5f; // where two don't touch any more
// Of who has followed to the end.
constexpr float kNearDistance = CharacterTraceDecision::trackLength + kFreeDistance;

} // namespace

NavigateTargetDecision::NavigateTargetDecision(Character& character, std::shared_ptr<Character> target,
                                               engine::Vector3 goal, NavigateManager& navigateManager,
                                               WayPointManager& wayPointManager)
    : _character(character),
      _target(std::move(target)),
      _goalPosition(goal),
      _navigateManager(navigateManager),
      _wayPointManager(wayPointManager) {}

void NavigateTargetDecision::Initialization() {
    _routeList = _wayPointManager.GetRoute(_character.GetPosition() + engine::Vector3::Up(), _goalPosition,
                                           _target->GetBodySizeAtScale());
    if (_routeList.empty())
        return;
    _character.SetNextPosition(_routeList.front());
    _navigateManager.SetSoloRouteData(_routeList.front());
}

void NavigateTargetDecision::Finalization() {
    _routeList.clear();
    _character.bodyHitLayer = CharacterLayerMask::Player;
}

bool NavigateTargetDecision::IsWaiting() {
    if (!_hasSetOff)
        _hasSetOff = _target->isAutoRun || !_target->IsMotionState(CharacterMotionStateType::Idle) ||
                     Length(_routeList.back() - _target->GetPosition()) < kNearDistance;
    return !_hasSetOff;
}

bool NavigateTargetDecision::IsLeaving() {
    if (!_hasLeft)
        _hasLeft = Length(_character.GetPosition() - _target->GetPosition()) > kFreeDistance;
    return !_hasLeft;
}

void NavigateTargetDecision::StepAside() {
    const engine::Vector3 from = _character.GetPosition();
    if (!_target->IsMotionState(CharacterMotionStateType::Idle))
        _hasSteppedAside = false;
    else if (!_hasSteppedAside && _routeList.size() == 1 && _character.IsArrivedNextPosition() &&
             Length(from - _target->GetPosition()) < kNearDistance) {
        _hasSteppedAside = true;
        const PlaceBeside beside = _navigateManager.GetPlaceBeside(_character, *_target);
        if (!beside.IsFree(from))
            _routeList = {from, beside.Find(from, from)};
    }
}

bool NavigateTargetDecision::IsBlocked() {
    constexpr float patience = 0.5f, step = 0.2f;
    const engine::Vector3 place = _character.GetPosition();
    const bool isRunning = _routeList.size() == 1 && _character.nextMotionState != CharacterMotionStateType::Idle;
    if (isRunning && Length(place - _lastPlace) < step) {
        _blockedTime += engine::Time::GetDelta();
    } else {
        _lastPlace = place;
        _blockedTime = 0;
    }
    return _blockedTime > patience;
}

// Who is led stands on the goal already, so that the character would run into it.
bool NavigateTargetDecision::IsGoalTaken() const {
    constexpr float body = 0.5f;
    const auto isWithin = [center = _target->GetPosition()](engine::Vector3 place, float distance) {
        place.y = center.y;
        return Length(place - center) < distance;
    };
    return isWithin(_routeList.back(), body) && isWithin(_character.GetPosition(), kFreeDistance);
}

bool NavigateTargetDecision::Update() {
    if (!_navigateManager.IsNavigate() || _navigateManager.IsNavigateSuspend()) {
        _character.SetNextPosition(_character.GetPosition());
        _character.SetNextMotion(CharacterMotionStateType::Idle);
        _character.SetBrainRootNode();
        return false;
    }
    if (_routeList.empty() || Character::IsNullOrDestroy(_target))
        return false;
    if (_target->IsEmotion()) // who cheers isn't left alone
        return true;
    // On a mount that both ride, the player is the one who steers.
    Character& mover = NavigateManager::IsSharedRide(_character) && _target->isAutoRun ? *_target : _character;
    if (&mover == &_character) {
        if (IsBlocked()) { // it stays there
            _routeList = {_character.GetPosition()};
            _character.SetNextPosition(_routeList.front());
        }
        StepAside();
        if (IsWaiting()) {
            _character.SetNextMotion(CharacterMotionStateType::Idle);
            return true;
        }
        if (IsGoalTaken()) {
            _character.SetNextPosition(_character.GetPosition());
            _character.SetNextMotion(CharacterMotionStateType::Idle);
            _character.bodyHitLayer = CharacterLayerMask::Player; // which moves them apart
            return true;
        }
    }
    const std::size_t count = _routeList.size();
    engine::Vector3 position;
    engine::Quaternion rotation;
    CharacterMotionStateType motion = mover.GetMotionState();
    CharacterMoveCalculator::CalcEscortMove(position, rotation, motion, *_target, mover, _routeList);
    if (_routeList.size() != count)
        _navigateManager.SetSoloRouteData(_routeList.front());
    mover.InputNextStatus(position, rotation);
    mover.SetNextMotion(motion);
    // Who is led may stand in its way and wait for it, and so may whom they have come to see.
    const bool goesThrough = motion != CharacterMotionStateType::Idle && (IsLeaving() || _hasSteppedAside);
    _character.bodyHitLayer = goesThrough ? CharacterLayerMask::None : CharacterLayerMask::Player;
    return true;
}

} // namespace game
