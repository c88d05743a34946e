#include "character/navigate/NavigateTargetDecision.h"

#include "camera/CameraManager.h"
#include "character/navigate/CharacterTraceDecision.h"
#include "character/navigate/NavigateManager.h"
#include "character/navigate/WayPointManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterMoveCalculator.h"

namespace game {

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

bool NavigateTargetDecision::IsTogether() const {
    return _character.IsArrivedPosition(_target->GetPosition(), CharacterTraceDecision::trackLength);
}

// Also when the other stands there already.
bool NavigateTargetDecision::IsAtGoal() const {
    if (_routeList.size() != 1 || _navigateManager.GetNextMapID() >= 0)
        return false;
    constexpr float near = 0.8f; // bodies touch
    const engine::Vector3 goal = _routeList.back();
    return _character.IsArrivedPosition(goal, reach) || (IsTogether() && _target->IsArrivedPosition(goal, near));
}

void NavigateTargetDecision::Wait() {
    const engine::Vector3 way = _target->GetPosition() - _character.GetPosition();
    _character.SetNextPosition(_character.GetPosition());
    if (way.x != 0 || way.z != 0)
        _character.SetNextRotation(way);
    _character.SetNextMotion(CharacterMotionStateType::Idle);
}

// To where the camera sees both of them and what they have come for.
void NavigateTargetDecision::StepAside() {
    constexpr float distance = 1.4f;
    const engine::Vector3 from = _target->GetPosition();
    engine::Vector3 side =
        CameraManager::GetCameraRotation() * engine::Vector3::Right() * -distance; // the chat is right
    if (Dot(side, _navigateManager.GetSoughtPosition() - from) > 0.5f)
        side = -side;
    const auto isFree = [&](engine::Vector3 way) {
        return CharacterMoveCalculator::IsSphereCastConnected(from, from + way, _character.GetBodySizeAtScale(),
                                                              CharacterMoveCalculator::routeSearchMask);
    };
    if (!isFree(side))
        side = isFree(-side) ? -side : _character.GetPosition() - from;
    _routeList = {from + side};
    _character.SetNextPosition(from + side);
    _stepsAside = true;
}

bool NavigateTargetDecision::Update() {
    if (!_navigateManager.IsNavigate() || _navigateManager.IsNavigateSuspend()) {
        _character.SetNextPosition(_character.GetPosition());
        _character.SetNextMotion(CharacterMotionStateType::Idle);
        _character.SetBrainRootNode();
        return false;
    }
    if (Character::IsNullOrDestroy(_target))
        return false;
    if (_routeList.empty()) { // there is no way
        _target->isAutoRun = false;
        return false;
    }
    const bool isAtGoal = !_stepsAside && IsAtGoal(), isShared = NavigateManager::IsSharedRide(_character);
    if (_stepsAside ? !_target->isAutoRun || _character.IsArrivedPosition(_routeList.back(), reach)
                    : isAtGoal && isShared && _target->isAutoRun) {
        _navigateManager.EndNavigate();
        return true; // until the next update
    }
    if (isAtGoal) {
        Wait();
        if (_target->isAutoRun && IsTogether() && _target->IsMotionState(CharacterMotionStateType::Idle))
            StepAside();
        return true;
    }
    // On a mount that both ride, the player is the one who steers.
    Character& mover = isShared && _target->isAutoRun ? *_target : _character;
    const std::size_t count = _routeList.size();
    engine::Vector3 position;
    engine::Quaternion rotation;
    CharacterMotionStateType motion = mover.GetMotionState();
    CharacterMoveCalculator::CalcEscortMove(position, rotation, motion, *_target, mover, _routeList);
    if (_routeList.size() != count)
        _navigateManager.SetSoloRouteData(_routeList.front());
    mover.InputNextStatus(position, rotation);
    mover.SetNextMotion(motion);
    // It goes through whom it leads, who may wait for it in its way.
    _character.bodyHitLayer =
        motion == CharacterMotionStateType::Idle ? CharacterLayerMask::Player : CharacterLayerMask::None;
    return true;
}

} // namespace game
