/*
 * Walks the leader along a waypoint route to the goal, with the target following. Initialization
 * computes the route once and aims at its first point. Each Update then passes the same list to
 * CalcEscortMove, so points removed in one call stay removed in the next. When the manager stops
 * or suspends the navigation, Update halts the leader and returns its brain to the root node.
 */
#include "character/navigate/NavigateTargetDecision.h"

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
    // The start is raised, because GetRoute casts spheres from it to find the first waypoint. The
    // follower's body size is used, so that the gaps on the route are wide enough for the
    // character being led.
    _routeList = _wayPointManager.GetRoute(_character.GetPosition() + engine::Vector3::Up(), _goalPosition,
                                           _target->GetBodySizeAtScale());
    if (_routeList.empty())
        return;
    _character.SetNextPosition(_routeList.front());
    _navigateManager.SetSoloRouteData(_routeList.front());
}

bool NavigateTargetDecision::Update() {
    if (!_navigateManager.IsNavigate() || _navigateManager.IsNavigateSuspend()) {
        // Replaces the route point that was set earlier, so that the leader doesn't walk on after
        // the stop.
        _character.SetNextPosition(_character.GetPosition());
        _character.SetNextMotion(CharacterMotionStateType::Idle);
        _character.SetBrainRootNode();
        return false;
    }
    if (_routeList.empty() || Character::IsNullOrDestroy(_target))
        return false;
    // On a shared mount, the player's character steers.
    Character& mover = NavigateManager::IsSharedRide(_character) && _target->isAutoRun ? *_target : _character;
    const std::size_t count = _routeList.size();
    engine::Vector3 position;
    engine::Quaternion rotation;
    CharacterMotionStateType motion = mover.GetMotionState();
    CharacterMoveCalculator::CalcEscortMove(position, rotation, motion, *_target, mover, _routeList);
    // A different count means that the front point has changed, so the arrow needs a new target.
    if (_routeList.size() != count)
        _navigateManager.SetSoloRouteData(_routeList.front());
    mover.InputNextStatus(position, rotation);
    mover.SetNextMotion(motion);
    return true;
}

} // namespace game
