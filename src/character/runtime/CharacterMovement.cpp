/*
 * Moves a character frame by frame towards a stored target position and rotation, with gravity,
 * wall sliding and ground contact applied on top. The setters only record targets. UpdateMove then
 * turns the character, takes a straight step towards the target, corrects that step for walls and
 * ground, and refreshes the animation and the ride from the result. GetMoveSpeed supplies the step
 * length for moving as well as for the checks whether the target is reached within the current
 * frame. The vertical speed carries over between frames until Land resets it.
 */
#include "character/runtime/Character.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "character/runtime/CharacterRideController.h"
#include "engine/app/Time.h"

#include <cmath>
#include <limits>
#include <utility>

namespace game {
namespace {

using Calculator = CharacterMoveCalculator;
using Collision = CharacterCollisionMaskType;
using engine::Quaternion;
using engine::Vector3;
using MotionState = CharacterMotionStateType;

Vector3 GetLevel(Vector3 v) { return {v.x, 0, v.z}; }
float GetSquaredLength(Vector3 v) { return Dot(v, v); }

} // namespace

void Character::SetNextPosition(Vector3 position) {
    // Only a changed target restarts the detection in StopIfBlocked. A caller may repeat the same
    // target every frame without clearing the way already lost.
    if (position != _nextPosition) {
        _nearestDistance = std::numeric_limits<float>::max();
        _lostWay = 0;
    }
    // _characterPosition is where the character stood when the direction was last calculated. Once
    // it has moved, even an unchanged target needs a new direction.
    if (position == _nextPosition && GetPosition() == _characterPosition)
        return;
    _nextPosition = position;
    _characterPosition = GetPosition();
    _moveDirection = Normalize(GetLevel(_nextPosition - _characterPosition));
}

void Character::SetNextRotation(Vector3 direction) { _nextRotation = Quaternion::LookRotation(GetLevel(direction)); }

void Character::InputNextStatus(Vector3 position, Quaternion rotation) {
    SetNextPosition(position);
    _nextRotation = rotation;
}

void Character::SetSyncNextRotation(Quaternion rotation) {
    _syncNextRotation = rotation;
    _syncArrivedNextPosition = false;
}

bool Character::IsArrivedNextPosition() const {
    // A blocked character counts as arrived, so that code waiting for the arrival can go on.
    if (IsBlocked())
        return true;
    // The tolerance is the way of one frame: a speed of 4.8 and a frame of 1/60 s give 0.08.
    // Without a direction to move in, a fixed radius of 0.5 applies.
    const float step = _moveDirection == Vector3{} ? 0.5f : GetMoveSpeed(engine::Time::GetDelta());
    return IsArrivedPosition(_nextPosition, step);
}

bool Character::IsArrivedNextPositionIncludeYAxis(float deltaTime) const {
    Vector3 way = _nextPosition - GetPosition();
    if (!_yAxisMoveFlag)
        way.y = 0;
    if (_gravityFlag && IsGroundCollisionEnabled())
        way.y += (_yAxisSpeed - Calculator::GravitationalAcceleration * deltaTime) * deltaTime;
    const float step = GetMoveSpeed(deltaTime);
    // Equality counts here, unlike in IsArrivedPosition, so a character whose step is 0 has still
    // arrived if nothing is left of the way.
    return GetSquaredLength(way) <= step * step;
}

bool Character::IsArrivedPosition(Vector3 point, float distance) const {
    return GetSquaredLength(GetLevel(point - GetPosition())) < distance * distance;
}

bool Character::IsArrivedNextRotation() const {
    // The second test compares only the facing directions. A quaternion and its negative, which
    // differ in value but turn alike, therefore match, and a roll around the forward axis is
    // ignored.
    return GetRotation() == _nextRotation || Dot(GetTransformForward(), _nextRotation * Vector3::Forward()) >= 1;
}

// Returns the distance covered in deltaTime, not a speed. The checks are in order of priority:
// _ignoreMovement beats anyMoveSpeed, which beats riding, which beats the motion state. For
// example, walkSpeed 2 with a rate of 1.5 and a scale of 1 gives 0.06 for 0.02 s.
float Character::GetMoveSpeed(float deltaTime) const {
    if (_ignoreMovement)
        return 0;
    if (anyMoveSpeed != 0)
        return anyMoveSpeed * deltaTime;
    if (IsRiding())
        return characterSetting.rideSpeed * moveSpeedRate * deltaTime;
    const float scale = IsUser() ? 1 : GetScale();
    switch (nextMotionState) {
        case MotionState::Walk:
        case MotionState::ActionEvent:
            return characterSetting.walkSpeed * moveSpeedRate * scale * deltaTime;
        case MotionState::Run:
            return characterSetting.runSpeed * moveSpeedRate * scale * deltaTime;
        case MotionState::Dash:
            return characterSetting.dashSpeed * moveSpeedRate * scale * deltaTime;
        case MotionState::Emotion:
            return isActionEvent ? characterSetting.runSpeed * moveSpeedRate * scale * deltaTime : 0;
        // From here on, the battle speeds leave out moveSpeedRate but still grow with the scale.
        case MotionState::RunBattle:
            return characterSetting.battleRunSpeed * scale * deltaTime;
        case MotionState::StepBack:
            return _battleStepBackSpeed * scale * deltaTime;
        case MotionState::StepRight:
        case MotionState::StepLeft:
            return characterSetting.battleStepLeftRightSpeed * scale * deltaTime;
        case MotionState::Damage:
        case MotionState::DamageBig:
            return characterSetting.battleDamageMoveSpeed * scale * deltaTime;
        default:
            return 0;
    }
}

// Without gravity, UpdatePosition neither changes nor applies the vertical speed.
void Character::BeginSkillScriptJump(float speed, bool gravity) {
    _yAxisSpeed = speed;
    _gravityFlag = gravity;
}

void Character::SetCollision(Collision type, bool enabled) {
    const auto mask = static_cast<std::int32_t>(collisionMaskType), bit = static_cast<std::int32_t>(type);
    collisionMaskType = static_cast<Collision>(enabled ? mask | bit : mask & ~bit);
}

bool Character::HasCollision(Collision type) const {
    // A combination of several bits yields true as soon as one of them is set.
    return static_cast<std::int32_t>(collisionMaskType) & static_cast<std::int32_t>(type);
}

void Character::UpdateMove(float deltaTime) {
    UpdateTransformRotation(deltaTime);
    // UpdatePosition checks for walls between this position and the new one, so it has to be read
    // before the step.
    const Vector3 before = GetPosition();
    UpdateTransformPosition(deltaTime);
    UpdatePosition(before, deltaTime);
    if (GetAnimation()) {
        UpdateAnimation();
        UpdatePlayableGraph();
        UpdateResetFace(deltaTime);
        if (_currentAnimationEventData)
            UpdateAnimationEvent(deltaTime);
    }
    // A main rider's mount copies the place of its rider, so this has to come after the move is
    // complete.
    if (IsRideAttached())
        rideController->Update(deltaTime);
}

void Character::UpdateTransformRotation(float deltaTime) {
    if (GetRotation() == _nextRotation)
        return;
    Quaternion rotation = _nextRotation;
    if (isInterpolateRotation) {
        const Quaternion turned = Slerp(GetRotation(), _nextRotation, rotateSlerpRatio * deltaTime);
        // Slerp covers only a fraction of the remaining angle per frame and would approach the
        // target ever more slowly. Below about 2.6 degrees, where the cosine exceeds 0.999, the
        // target itself is used.
        if (Dot(turned * Vector3::Forward(), _nextRotation * Vector3::Forward()) <= 0.999f)
            rotation = turned;
    }
    GetTransform().SetLocalRotation(rotation);
}

void Character::UpdateTransformPosition(float deltaTime) {
    const float step = GetMoveSpeed(deltaTime);
    if (step == 0)
        return;
    Vector3 way = _nextPosition - GetPosition();
    if (!_yAxisMoveFlag)
        way.y = 0;
    if (way == Vector3{})
        return;
    // A way shorter than the step is taken whole, so the character stops exactly on its target:
    // with 0.05 left and a step of 0.08, it moves 0.05.
    if (GetSquaredLength(way) >= step * step)
        way = Normalize(way) * step;
    GetTransform().SetLocalPosition(GetPosition() + way);
}

void Character::UpdatePosition(Vector3 before, float deltaTime) {
    Vector3 position = GetPosition();
    const float height = position.y;
    const bool falls = _gravityFlag && IsGroundCollisionEnabled();
    const float fall = falls ? Fall(deltaTime) : 0;
    // With capsule casts, the wall check includes the fall, and Land then searches for ground from
    // the height before it. Otherwise, walls are checked without the fall, which is added only if
    // Land finds no ground.
    if (_useCapsuleCast) {
        engine::SurfaceHit ground;
        const bool stands = falls && _yAxisSpeed < 0 && Calculator::IsGrounded(before, -fall, ground, 0);
        position.y += fall;
        position = SlideAlongWalls(before, position, stands);
        if (falls)
            Land(position, height, fall, 1.2f);
    } else {
        position = SlideAlongWalls(before, position);
        if (falls && !Land(position, position.y, fall, Calculator::GroundStepOffset))
            position.y += fall;
    }
    if (position != GetPosition())
        GetTransform().SetLocalPosition(position);
}

Vector3 Character::SlideAlongWalls(Vector3 from, Vector3 to, bool isGrounded) const {
    constexpr float longestStep = 0.1f;
    const auto step = [&](Vector3 begin, Vector3 end, Vector3& result) {
        const float radius = GetBodySizeAtScale();
        return _useCapsuleCast ? Calculator::CollisionDetectionHousingWall(radius, begin, end, isGrounded, result)
                               : Calculator::CollisionDetectionWall(radius, begin, end, result);
    };
    Vector3 result = to;
    const int count = static_cast<int>(std::ceil(Length(to - from) / longestStep));
    // One check of the whole way is enough if it reports no collision. Otherwise the way is
    // repeated in pieces of at most 0.1, each starting where the last one ended, so that a
    // deflection carries over: a way of 0.25 becomes 3 pieces of about 0.083.
    if (!IsWallCollisionEnabled() || !step(from, to, result) || count < 2)
        return result;
    const Vector3 way = (to - from) / static_cast<float>(count);
    result = from;
    for (int i = 0; i < count; ++i)
        step(result, result + way, result);
    return result;
}

// Stops a walking character that no longer gets nearer to its target position, because an obstacle blocks it. The
// player's character can always continue to run, and passengers don't move on their own.
void Character::StopIfBlocked(float deltaTime) {
    constexpr float progress = 0.1f;
    const bool walks = nextMotionState == MotionState::Walk || nextMotionState == MotionState::Run ||
                       nextMotionState == MotionState::Dash;
    if (!walks || IsLeader() || (IsRiding() && !rideController->mainRider))
        return;
    const float distance = Length(GetLevel(_nextPosition - GetPosition()));
    // Slow progress adds up, because _nearestDistance changes only after a gain of more than 0.1:
    // from 5, a distance of 4.95 doesn't count yet, but 4.89 does.
    const bool isNearer = distance < _nearestDistance - progress;
    if (isNearer)
        _nearestDistance = distance;
    const bool isThere = distance < progress; // at its target, a character may walk on the spot intentionally
    // Adds up the way the character would have covered without getting nearer, so the detection
    // depends on distance rather than on the number of frames.
    _lostWay = isNearer || isThere ? 0 : _lostWay + GetMoveSpeed(deltaTime);
    if (IsBlocked())
        SetNextMotion(MotionState::Idle);
}

float Character::Fall(float deltaTime) {
    // The speed changes before it is applied, so even the first frame after a landing has a
    // downward movement with which Land can find the ground.
    _yAxisSpeed -= Calculator::GravitationalAcceleration * deltaTime;
    return _yAxisSpeed * deltaTime;
}

// Returns whether the character, falling by `fall` from `height`, reaches the ground. If so, places `position` on it.
bool Character::Land(Vector3& position, float height, float fall, float stepOffset) {
    groundNormal = Vector3::Up();
    // A rising character can't land. Otherwise a jump would end in its first frame, while the
    // ground is still within reach.
    if (_yAxisSpeed >= 0)
        return false;
    if (_oneShotKillFlag) {
        if (height + fall >= Calculator::GroundOffsetY)
            return false;
        position.y = Calculator::GroundOffsetY;
    } else {
        engine::SurfaceHit ground;
        if (!Calculator::IsGrounded({position.x, height, position.z}, -fall, ground, stepOffset))
            return false;
        position.y = ground.point.y + Calculator::GroundOffsetY;
        // The shadow manager tilts the shadow of a two-legged character by this normal.
        groundNormal = ground.normal;
    }
    _yAxisSpeed = 0;
    return true;
}

} // namespace game
