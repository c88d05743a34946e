/*
 * Works out where a character should go next, how it faces and which motion it shows, and keeps
 * bodies on the ground and out of walls. The input, approach and escort methods only choose a goal
 * and test no walls or ground. The collision methods take a wanted step and shorten it or bend it
 * along what it hits, while the ground methods supply heights. Walking checks, placing beside
 * someone and freeing a stuck character build on these tests. Nothing is stored between calls: the
 * motion type and waypoint list passed in carry what the next call depends on.
 */
#include "character/runtime/CharacterMoveCalculator.h"

#include "character/runtime/Character.h"
#include "core/const/SceneConstants.h"
#include "data/player/ConfigData.h"
#include "engine/graphics/Camera.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <map>
#include <numbers>
#include <optional>
#include <set>
#include <utility>

namespace game {
namespace {

using engine::Quaternion;
using engine::SurfaceHit;
using engine::Vector3;
using MotionState = CharacterMotionStateType;

// The gimmick layer is in both masks, so such objects can be stood on and also block the way.
constexpr std::uint32_t kGroundLayers = LayerNumber::GroundMask | LayerNumber::GimmickMask;
constexpr std::uint32_t kWallLayers = LayerNumber::WallMask | LayerNumber::CharacterWallMask | LayerNumber::GimmickMask;
constexpr float kWallGap = 0.01f; // distance between a body and a wall that it touches
constexpr Vector3 kAboveWallStep{0, CharacterMoveCalculator::WallStepOffset, 0};

Vector3 Level(Vector3 v) { return {v.x, 0, v.z}; }

// Rotation of a character that moves along `way`.
Quaternion GetFacing(Vector3 way, Quaternion standing = {}) {
    const Vector3 level = Level(way);
    // A vertical or zero `way` has no heading to look along, so the rotation given as `standing`
    // is kept.
    return Normalize(level) == Vector3{} ? standing : Quaternion::LookRotation(level);
}

// Removes the part of `way` along `normal`, which must have unit length. For example, (0, 0, 1)
// against the normal (-0.6, 0, -0.8) leaves (-0.48, 0, 0.36).
Vector3 SlideAlong(Vector3 way, Vector3 normal) { return way - normal * Dot(way, normal); }

// Whether two walls form a corner that blocks the character.
bool IsCorner(Vector3 way, Vector3 firstNormal, Vector3 secondNormal) {
    // The cross products point opposite ways when the walls deflect the movement to opposite
    // sides. Moving along (0, 0, 1), the normals (0.7, 0, -0.7) and (-0.7, 0, -0.7) give y values
    // of 0.7 and -0.7, so the product is negative. Walls that deflect to the same side give a
    // positive one, and sliding goes on.
    return Dot(Cross(way, firstNormal), Cross(way, secondNormal)) < 0;
}

std::optional<SurfaceHit> CastBall(float r, Vector3 from, Vector3 way, float length) {
    return engine::Physics::SphereCast(from, r, way, length, kWallLayers);
}

// Checks the body's whole height, but not its feet: houses have low ceilings, and objects that a character can step
// over.
std::optional<SurfaceHit> CastBody(float r, Vector3 feet, Vector3 way, float length) {
    // The capsule spans heights 0.6 to 2.1 above `feet` for any radius up to 0.75, since the
    // radius is taken off at both ends. With 0.25, the centres are at 0.85 and 1.85.
    return engine::Physics::CapsuleCast(feet + Vector3{0, r + 0.6f, 0}, feet + Vector3{0, 2.1f - r, 0}, r, way, length,
                                        kWallLayers);
}

Vector3 GetDirection(int index, int count) {
    // Index 0 points along +Z and the angle grows towards +X, so index 2 of 8 is (1, 0, 0).
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(index) / static_cast<float>(count);
    return {std::sin(angle), 0, std::cos(angle)};
}

// Returns false if there is no ground.
bool StandOnGround(Vector3& place) {
    using Calculator = CharacterMoveCalculator;
    SurfaceHit ground;
    // Searches from 2.5 above `place` to 2.7 below it. Without ground, `place` keeps its height.
    if (!Calculator::IsGrounded(place, Calculator::GroundStepOffset, ground, Calculator::GroundStepOffset))
        return false;
    place.y = ground.point.y + Calculator::GroundOffsetY;
    return true;
}

using Cells = std::set<std::pair<int, int>>;

// Returns whether a character can walk away from `start`, instead of being enclosed by obstacles. Skips the cells in
// `known`, and adds those that it reaches.
bool CanGetAway(const Character& character, Vector3 start, Cells& known) {
    constexpr float enough = 6, step = 0.5f, cell = 0.25f;
    constexpr int directions = 8;
    std::multimap<float, Vector3> open{{0.f, start}}; // by distance from `start`; the farthest is searched first
    while (!open.empty()) {
        // Taking the farthest place first heads straight outwards, so open terrain is recognised
        // after few steps. Only an enclosed area is searched completely.
        const Vector3 from = open.extract(std::prev(open.end())).mapped();
        for (int i = 0; i < directions; ++i) {
            Vector3 to = character.SlideAlongWalls(from, from + GetDirection(i, directions) * step);
            const float distance = Length(Level(to - start));
            // The cell is recorded before the ground test, so a spot without ground isn't tested
            // again either. Cells ignore height, and 1.3 falls into cell 5 (1.3 / 0.25 = 5.2). As
            // each open place needs a new cell and lies within `enough` of `start`, the search
            // ends.
            if (!known.emplace(std::lround(to.x / cell), std::lround(to.z / cell)).second || !StandOnGround(to))
                continue;
            if (distance > enough)
                return true;
            open.emplace(distance, to);
        }
    }
    return false;
}

} // namespace

bool CharacterMoveCalculator::CalcInputMove(Vector3& nextPosition, Quaternion& nextRotation, MotionState& type,
                                            Vector3 input, bool isAutoRun, const Character& character,
                                            const engine::Camera& camera, const ConfigData& configData) {
    nextPosition = character.GetPosition();
    nextRotation = character.GetRotation();
    const Quaternion view = camera.GetTransform().GetLocalRotation();
    if (isAutoRun) {
        // Levelling before normalizing keeps the full length of 1 however steeply the camera looks
        // down.
        const Vector3 direction = Normalize(Level(view * Vector3::Forward()));
        nextPosition += direction * RunCoefficient;
        nextRotation = GetFacing(direction, nextRotation);
        type = MotionState::Run;
        return true;
    }
    if (input == Vector3{}) {
        // No movement is requested, but `type` is still updated, so callers need it even when the
        // result is false.
        type = character.IsEmotion() || character.IsFishing() ? MotionState::None : MotionState::Idle;
        return false;
    }
    const auto threshold = static_cast<float>(configData.GetMoveWalkPadThreshold());
    // Lengths are compared squared: an input of length 60 with a threshold of 50 gives 3600 >
    // 2500, so the character runs. The cap equals 100 squared, so with a threshold of 100 or more
    // it walks at any input strength.
    type = character.IsRiding()                                            ? MotionState::Dash
           : std::min(Dot(input, input), 10'000.f) > threshold * threshold ? MotionState::Run
                                                                           : MotionState::Walk;
    // Only the camera's yaw is applied, so its pitch doesn't tilt the movement. The input is
    // normalized, so its strength affects the motion type but not the distance.
    const Vector3 direction = Quaternion::Euler({0, view.EulerAngles().y, 0}) * Normalize(input);
    nextPosition += direction;
    nextRotation = GetFacing(direction, nextRotation);
    return true;
}

bool CharacterMoveCalculator::ApproachToTargetArea(Vector3& nextPosition, Quaternion& nextRotation, MotionState& type,
                                                   Vector3 target, Vector3 from, float length) {
    nextPosition = target;
    nextRotation = {};
    // With a `length` of 3, a character stops below 2, an idle one starts beyond 3, a walking one
    // runs beyond 4, and a running one slows to a walk below 3. The gaps between these limits
    // prevent flickering between motions near a border.
    const float distance = Length(Level(target - from));
    if (length < 0) {
        type = MotionState::Run;
    } else if (distance < std::abs(length - stopDifference)) {
        type = MotionState::Idle;
        return false;
    } else if (type == MotionState::Run) {
        if (distance < length)
            type = MotionState::Walk;
    } else if (type == MotionState::Walk || type == MotionState::Idle) {
        if (distance > length + runDifference)
            type = MotionState::Run;
        else if (type == MotionState::Idle && distance <= length)
            return false;
        else
            type = MotionState::Walk;
    }
    // Reached only when moving. When the result is false, `nextRotation` is still the default
    // value and not the character's present facing.
    nextRotation = GetFacing(target - from);
    return true;
}

bool CharacterMoveCalculator::CalcEscortMove(Vector3& nextPosition, Quaternion& nextRotation, MotionState& type,
                                             const Character& follow, const Character& lead,
                                             std::vector<Vector3>& waypoints) {
    const Vector3 behind = Level(follow.GetPosition() - lead.GetPosition());
    // This is a squared distance, like the limits below. A moving leader goes on while the
    // follower is within 10 units, but a waiting one restarts only within 9. At 9.5 (90.25), it
    // therefore keeps doing what it did.
    const float distance = Dot(behind, behind);
    const bool runs = type == MotionState::Run || type == MotionState::Dash;
    const bool isNear =
        (runs && distance < changeEscortStandLength) || (type == MotionState::Idle && distance < changeEscortRunLength);
    // Waiting is the default result: idle, and turned towards the follower. The old `type` must be
    // read before this line, as `isNear` depends on it.
    type = MotionState::Idle;
    nextPosition = follow.GetPosition();
    nextRotation = GetFacing(behind, lead.GetRotation());
    if (!isNear || waypoints.empty())
        return true;
    if (lead.IsArrivedNextPosition()) {
        // The last waypoint stays in the list, so the leader remains idle there on later calls.
        if (waypoints.size() < 2) {
            nextPosition = waypoints.back();
            return true;
        }
        waypoints.erase(waypoints.begin());
    }
    type = MotionState::Run;
    nextPosition = waypoints.front();
    nextRotation = GetFacing(nextPosition - lead.GetPosition(), lead.GetRotation());
    return true;
}

bool CharacterMoveCalculator::IsSphereCastConnected(Vector3 from, Vector3 to, float r, std::uint32_t mask) {
    // The sphere is lifted at the start only, and the cast runs parallel to the line between the
    // positions. No hit means connected.
    return !engine::Physics::SphereCast(from + Vector3::Up(), r, to - from, Length(to - from), mask);
}

bool CharacterMoveCalculator::CanWalk(float r, Vector3 from, Vector3& to) {
    constexpr float step = 0.2f; // short enough to follow the ground
    const Vector3 way = Level(to - from);
    // Rounding up keeps each part at 0.2 or less: a way of 1.1 takes 6 parts of about 0.18. A way
    // without horizontal length takes none, so `to` becomes `from` without a ground test.
    const auto count = static_cast<int>(std::ceil(Length(way) / step));
    Vector3 at = from;
    for (int i = 0; i < count; ++i) {
        SurfaceHit ground;
        // Any contact fails, even where the body could slide on. The height is corrected after
        // each part so that the next wall test starts from the actual ground, as on stairs or
        // slopes.
        if (CollisionDetectionWall(r, at, at + way / static_cast<float>(count), at) ||
            !IsGrounded(at, GroundStepOffset, ground, GroundStepOffset))
            return false;
        at.y = ground.point.y + GroundOffsetY;
    }
    to = at;
    return true;
}

void CharacterMoveCalculator::LeaveObstacles(Character& character) {
    constexpr float farthest = 12, step = 0.5f, room = 0.6f;
    constexpr int directions = 12;
    const Vector3 position = character.GetPosition();
    const float radius = character.GetBodySizeAtScale();
    // Tries a step of length 1 in 12 directions. Getting 0.6 away in one of them, sliding
    // included, counts as free.
    for (int i = 0; i < directions; ++i)
        if (Length(character.SlideAlongWalls(position, position + GetDirection(i, directions)) - position) >= room)
            return;
    // Shared by all candidates: a failed search has covered its whole enclosed area, so a later
    // candidate in the same pocket is rejected quickly.
    Cells closed;
    // Rings grow by 0.5, so the first accepted place is on the nearest ring that has one. If none
    // is accepted up to 12, the character stays where it is.
    for (float distance = step; distance <= farthest; distance += step)
        for (int i = 0; i < directions; ++i) {
            Vector3 place = position + GetDirection(i, directions) * distance;
            // The order matters: StandOnGround sets the height of `place` that the overlap test
            // and the search then use.
            if (StandOnGround(place) &&
                !engine::Physics::OverlapsBox(place + kAboveWallStep, Vector3::One() * radius, {}, kWallLayers) &&
                CanGetAway(character, place, closed))
                return character.SetPosition(place);
        }
}

void CharacterMoveCalculator::StandBeside(Character& character, Vector3 position, Quaternion rotation) {
    constexpr Vector3 place{-0.5f, 0, -0.9f};
    constexpr float enoughRoom = 0.25f; // squared distance from `position`
    const float radius = character.GetBodySizeAtScale();
    const auto stopAtWall = [&](Vector3& target) { return CollisionDetectionWall(radius, position, target, target); };
    const auto getSquaredDistance = [&](Vector3 target) { return Dot(target - position, target - position); };
    Vector3 target = position + rotation * place;
    if (stopAtWall(target)) {
        // The wall left less than 0.5 units between the two, so the mirrored place on the other
        // side is tried. That one is given up only if a wall also holds it within the body's
        // radius.
        if (getSquaredDistance(target) < enoughRoom) {
            target = position - rotation * place;
            if (stopAtWall(target) && getSquaredDistance(target) < radius * radius)
                target = position;
        }
        // After a wall interfered, the character turns towards `position`, because the given
        // rotation no longer suits the changed place. At the same position there is no direction,
        // and the given rotation stays.
        const Vector3 way = {position.x - target.x, 0, position.z - target.z};
        if (Dot(way, way) > 0)
            rotation = Quaternion::LookRotation(way);
    }
    character.SetPosition(target);
    character.SetRotation(rotation);
}

bool CharacterMoveCalculator::IsGrounded(Vector3 position, float speed, SurfaceHit& hit, float groundStepOffset) {
    // Starting above `position` also finds ground that rises, such as a step or slope. `hit` is
    // left untouched if nothing is found.
    const auto ground = engine::Physics::RayCast(position + Vector3{0, groundStepOffset, 0}, -Vector3::Up(),
                                                 groundStepOffset + 0.2f + speed, kGroundLayers);
    if (ground)
        hit = *ground;
    return ground.has_value();
}

float CharacterMoveCalculator::GetGroundedY(Vector3 position) {
    SurfaceHit hit;
    return IsGrounded(position, 150, hit, GroundStepOffset) ? hit.point.y + GroundOffsetY : position.y;
}

bool CharacterMoveCalculator::CollisionDetectionWall(float r, Vector3 from, Vector3 to, Vector3& result) {
    // `from` and `to` are copies, so callers may pass the same variable as `result`.
    result = to;
    const Vector3 way = to - from, direction = Normalize(way);
    const float length = Length(way);
    if (direction == Vector3{})
        return false;
    // The cast reaches beyond the step by the gap, so a wall just past its end counts as touched
    // too. The lift lets the body pass over low edges.
    const auto wall = CastBall(r, from + kAboveWallStep, direction, length + kWallGap);
    if (!wall)
        return false;

    // Negative if the body starts closer to the wall than the gap, which moves it back a little.
    const float free = wall->distance - kWallGap;
    const Vector3 contact = from + direction * free;
    // Only the distance left after the contact is bent. With a step of 1 and a wall at 0.4, the
    // body goes 0.39 straight, and the remaining 0.61 is projected onto the wall.
    const Vector3 slide = SlideAlong(direction * (length - free), wall->normal), slideDirection = Normalize(slide);
    if (const auto second = CastBall(r, contact + kAboveWallStep, slideDirection, Length(slide) + kWallGap)) {
        result = IsCorner(way, wall->normal, second->normal) ? from
                                                             : contact + slideDirection * (second->distance - kWallGap);
        return true;
    }
    // Looks along the wall from the start as well, without the lift and for the whole length. A
    // second wall that forms a corner cancels the step, even though the slide from the contact
    // point was free.
    const auto beside = CastBall(r, from, SlideAlong(way, wall->normal), length + kWallGap);
    result = beside && IsCorner(way, wall->normal, beside->normal) ? from : contact + slide;
    return true;
}

bool CharacterMoveCalculator::CollisionDetectionHousingWall(float r, Vector3 from, Vector3 to, bool isGrounded,
                                                            Vector3& result) {
    result = to;
    if (r >= 0.3f)
        r = 0.25f;
    const Vector3 way = to - from, direction = Normalize(way);
    const float length = Length(way);
    if (direction == Vector3{})
        return false;
    const auto wall = CastBody(r, from + kAboveWallStep, direction, length + kWallGap);
    if (!wall)
        return false;

    const float free = wall->distance - kWallGap;
    // In a corner, only the horizontal movement is cancelled. The height of `to` is kept, so a
    // blocked character can still rise or fall.
    const Vector3 contact = from + direction * free, stay{from.x, to.y, from.z};
    Vector3 rest = direction * (length - free);
    // The slide is levelled below anyway, but a vertical part would first enter the projection,
    // and a tilted wall would turn it into a sideways push.
    if (isGrounded)
        rest.y = 0;
    const Vector3 slide = Level(SlideAlong(rest, wall->normal)), slideDirection = Normalize(slide);
    if (const auto second = CastBody(r, contact + kAboveWallStep, slideDirection, Length(slide))) {
        if (IsCorner(way, wall->normal, second->normal)) {
            result = stay;
            return true;
        }
        result = contact + slideDirection * (second->distance - kWallGap);
        // Once the body has slid sideways, it gets at least the wanted height. If it is wedged in
        // place, it keeps the height of the contact.
        if (std::abs(result.x - contact.x) >= 0.0001f || std::abs(result.z - contact.z) >= 0.0001f)
            result.y = std::max(result.y, to.y);
        return true;
    }
    const auto beside = CastBody(r, from, SlideAlong(way, wall->normal), length);
    if (beside && IsCorner(way, wall->normal, beside->normal)) {
        result = stay;
        return true;
    }
    result = contact + slide;
    // The contact point covers only part of the height change, so a step with horizontal movement
    // takes the full one. In a straight fall from 1 to 0 stopped after 0.4, the body stays at 0.6.
    if (Level(way) != Vector3{} || to.y >= result.y) // otherwise, an obstacle has stopped a vertical fall
        result.y = to.y;
    return true;
}

} // namespace game
