#pragma once

#include "engine/math/Matrix.h"
#include "engine/physics/Physics.h"

#include <cstdint>
#include <vector>

namespace engine {
class Camera;
}

namespace game {

class Character;
class ConfigData;
enum class CharacterMotionStateType;

// Calculates the movement of characters: by user input, following or leading another character, along walls and over
// the ground. Distances are horizontal.
class CharacterMoveCalculator {
public:
    static constexpr float RunCoefficient = 1000; // distance of the target position during auto-run
    static constexpr float stopDifference = 1, runDifference = 1;
    // Squared distances between a leading character and the one that follows it.
    static constexpr float changeEscortRunLength = 81;
    static constexpr float changeEscortStandLength = 100;
    static constexpr float navigateSuspendLegnth = 144;
    static constexpr float navigateResumeLegnth = 64;
    static constexpr std::uint32_t routeSearchMask = 1792;
    static constexpr float GroundOffsetY = 0.02f;   // height of characters above the ground
    static constexpr float GroundStepOffset = 2.5f; // highest step that characters can climb
    static constexpr float WallStepOffset = 0.15f;
    static constexpr float GravitationalAcceleration = 9.8f;

    // These calculate the next position and rotation, and return whether to move. `type` is the current motion, and is
    // changed to the next one.
    static bool CalcInputMove(engine::Vector3& nextPosition, engine::Quaternion& nextRotation,
                              CharacterMotionStateType& type, engine::Vector3 input, bool isAutoRun,
                              const Character& character, const engine::Camera& camera, const ConfigData& configData);
    // Approaches the target up to a distance of about `length`. Stops when the distance is less than |`length` - 1|. An
    // idle character only starts to move beyond `length`. A walking one starts to run beyond `length` + 1. With a
    // negative `length`, the character always runs, and never stops.
    static bool ApproachToTargetArea(engine::Vector3& nextPosition, engine::Quaternion& nextRotation,
                                     CharacterMotionStateType& type, engine::Vector3 target, engine::Vector3 from,
                                     float length);
    // Leads `follow` along the waypoints, and removes those already passed. Waits while `follow` is too far behind.
    static bool CalcEscortMove(engine::Vector3& nextPosition, engine::Quaternion& nextRotation,
                               CharacterMotionStateType& type, const Character& follow, const Character& lead,
                               std::vector<engine::Vector3>& waypoints);

    // Whether a sphere can move between the positions, one unit above the ground.
    static bool IsSphereCastConnected(engine::Vector3 from, engine::Vector3 to, float r, std::uint32_t mask);

    // Whether a body of radius `r` can walk straight to `to` without touching a wall. If so, moves `to` onto the
    // ground.
    static bool CanWalk(float r, engine::Vector3 from, engine::Vector3& to);

    // Moves a character out of an obstacle, to the nearest ground from which it can walk away. Stored positions may be
    // from an older version of the map. A character that can take a step isn't moved, even in a small closed room.
    static void LeaveObstacles(Character& character);

    // Places a character next to another one: behind on the left, or else ahead on the right. If walls leave no space,
    // it gets the same position.
    static void StandBeside(Character& character, engine::Vector3 position, engine::Quaternion rotation);

    // Finds ground between `groundStepOffset` above `position` and `speed` + 0.2 below it. `speed` is a distance, such
    // as that of a fall during one frame.
    static bool IsGrounded(engine::Vector3 position, float speed, engine::SurfaceHit& hit, float groundStepOffset);
    static float GetGroundedY(engine::Vector3 position); // ground height, or the position's own if there is no ground

    // Slides a body of radius `r` along the walls. Returns whether it touches any.
    static bool CollisionDetectionWall(float r, engine::Vector3 from, engine::Vector3 to, engine::Vector3& result);
    static bool CollisionDetectionHousingWall(float r, engine::Vector3 from, engine::Vector3 to, bool isGrounded,
                                              engine::Vector3& result);
};

} // namespace game
