/*
 * Steers a character towards a target, in a straight line where possible and along way points
 * where something blocks the line. Update() ends the chase when the target is gone or reached, and
 * otherwise makes a new decision only on every 11th call. _routeSearchFlag selects the mode:
 * GoToTarget() sets it through SearchRoute() when the line is blocked, and FollowRoute() clears it
 * when the route ends, which returns control to GoToTarget().
 */
#include "character/navigate/CharacterTraceDecision.h"

#include "character/navigate/WayPointManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "field/MapManager.h"

#include <cmath>
#include <utility>

namespace game {

using engine::Quaternion;
using engine::Vector3;

void CharacterTraceDecision::Initialization() {
    _counter = 0;
    _routeSearchFlag = false;
    _routeList.clear();
    _routeIndex = 0;
    _targetConnectCounter = 0;
}

bool CharacterTraceDecision::Update() {
    if (Character::IsNullOrDestroy(_target))
        return false;
    if (IsTargetReached()) {
        _character.SetNextMotion(CharacterMotionStateType::Idle);
        return false;
    }
    // Ten calls only count, and the 11th acts and starts over from 0.
    if (++_counter <= 10)
        return true;
    _counter = 0;
    if (!_routeSearchFlag)
        return GoToTarget();
    // The end of a route isn't the end of the chase: this still returns true, and the next check
    // approaches directly or searches again.
    _routeSearchFlag = FollowRoute();
    return true;
}

bool CharacterTraceDecision::IsTargetConnected() const {
    return CharacterMoveCalculator::IsSphereCastConnected(_character.GetPosition(), _target->GetPosition(),
                                                          _character.GetBodySizeAtScale(),
                                                          CharacterMoveCalculator::routeSearchMask);
}

// Returns whether the horizontal distance to the target is less than the stop length minus 1 unit, or less than 1 unit
// if that length is 0. Called every frame, because the character may run two more units before GoToTarget checks the
// distance again, and could collide with the target.
bool CharacterTraceDecision::IsTargetReached() const {
    const float near = std::abs(_stopLenght - CharacterMoveCalculator::stopDifference);
    return _character.IsArrivedPosition(_target->GetPosition(), near);
}

bool CharacterTraceDecision::GoToTarget() {
    Vector3 position;
    Quaternion rotation;
    CharacterMotionStateType motion = _character.GetMotionState();
    if (!CharacterMoveCalculator::ApproachToTargetArea(position, rotation, motion, _target->GetPosition(),
                                                       _character.GetPosition(), _stopLenght)) {
        _character.SetNextMotion(motion);
        return false;
    }
    // If no route is found, the character walks straight on in spite of the obstacle. If one is
    // found, SearchRoute() has already set the next point and motion, which the lines below would
    // overwrite.
    if (!IsTargetConnected() && SearchRoute())
        return true;
    _character.InputNextStatus(position, rotation);
    _character.SetNextMotion(motion);
    return true;
}

bool CharacterTraceDecision::SearchRoute() {
    _routeSearchMapID = MapManager::GetInstance().mapId;
    _routeIndex = 0;
    _targetConnectCounter = 0;
    _routePosition = _character.GetPosition();
    _routeList = _wayPointManager.GetRoute(_character.GetPosition() + Vector3::Up(),
                                           _target->GetPosition() + Vector3::Up(), _character.GetBodySizeAtScale());
    _routeSearchFlag = !_routeList.empty();
    if (!_routeSearchFlag)
        return false;
    GoToNextPoint();
    return true;
}

bool CharacterTraceDecision::GoToNextPoint() {
    _character.SetNextMotion(CharacterMotionStateType::Run); // the character stops when it arrives at a point
    // Skips points where the character already stands. A point directly above or below gives no
    // direction, so the rotation stays as it is.
    while (_routeIndex < _routeList.size()) {
        const Vector3 point = _routeList[_routeIndex++], way = point - _character.GetPosition();
        _character.SetNextPosition(point);
        if (way.x != 0 || way.z != 0)
            _character.SetNextRotation(way);
        if (!_character.IsArrivedNextPosition())
            return true;
    }
    return false;
}

bool CharacterTraceDecision::FollowRoute() {
    // The counter rises only on checks that see the target, and a blocked check doesn't reset it.
    // The sixth such check ends the route, at the earliest 66 updates after the search.
    const bool isSeen = IsTargetConnected() && ++_targetConnectCounter > 5;
    // Compares the position with that of the previous check and stores the new one, so it has to
    // run on each call, before the returns below.
    const bool isHeldUp = _character.IsArrivedPosition(std::exchange(_routePosition, _character.GetPosition()), 0.05f);
    if (!isSeen && _routeSearchMapID == MapManager::GetInstance().mapId) {
        if (!_character.IsArrivedNextPosition() && !isHeldUp)
            return true;
        if (_routeIndex < _routeList.size())
            return GoToNextPoint();
    }
    // Reached when the target is seen, the map has changed or the points are used up.
    _targetConnectCounter = 0;
    _character.SetNextPosition(_target->GetPosition());
    return false;
}

} // namespace game
