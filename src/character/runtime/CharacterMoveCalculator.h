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

// Where characters go: by the player's stick, after somebody or ahead of them, along walls and over the ground, and how
// high they step. Distances are measured
// from above; those named "squared" are.
class CharacterMoveCalculator {
public:
    static constexpr float RunCoefficient = 1000; // how far ahead one runs who runs by itself
    static constexpr float stopDifference = 1, runDifference = 1;
    static constexpr float changeEscortRunLength = 81;    // squared
    static constexpr float changeEscortStandLength = 100; // squared
    static constexpr float navigateSuspendLegnth = 144;   // squared
    static constexpr float navigateResumeLegnth = 64;     // squared
    static constexpr std::uint32_t routeSearchMask = 1792;
    static constexpr float GroundOffsetY = 0.02f;   // how high above the ground characters stand
    static constexpr float GroundStepOffset = 2.5f; // the highest step that they climb
    static constexpr float WallStepOffset = 0.15f;
    static constexpr float GravitationalAcceleration = 9.8f;

    // They set where to go next and where to look then, and answer whether to move. `type` is the motion for it; it may
    // depend on the one that was there.
    static bool CalcInputMove(engine::Vector3& nextPosition, engine::Quaternion& nextRotation,
                              CharacterMotionStateType& type, engine::Vector3 input, bool isAutoRun,
                              const Character& character, const engine::Camera& camera, const ConfigData& configData);
    // Stops a unit nearer than `length`, or a unit away for 0; walks on when it is farther away than that, and runs
    // from a unit farther on. A negative length makes it run always.
    static bool ApproachToTargetArea(engine::Vector3& nextPosition, engine::Quaternion& nextRotation,
                                     CharacterMotionStateType& type, engine::Vector3 target, engine::Vector3 from,
                                     float length);
    // Goes ahead through the way points, takes out those that are behind, and waits when `follow` stays too far behind.
    static bool CalcEscortMove(engine::Vector3& nextPosition, engine::Quaternion& nextRotation,
                               CharacterMotionStateType& type, const Character& follow, const Character& lead,
                               std::vector<engine::Vector3>& waypoints);

    // Whether a ball gets from one place to the other, a unit above the ground.
    static bool IsSphereCastConnected(engine::Vector3 from, engine::Vector3 to, float r, std::uint32_t mask);

    // Whether a body of radius `r` can go straight from one place to the other, past all walls. Then `to` becomes the
    // place on the ground there.
    static bool CanWalk(float r, engine::Vector3 from, engine::Vector3& to);

    // Moves a character that stands in an obstacle to the nearest ground from which it can walk away: its position may
    // come from an older version of the map. It stays where it can take a step, also in a small closed room.
    static void LeaveObstacles(Character& character);

    // Puts a character to somebody who stands there: behind on the left, else ahead on the right, or where they are
    // when walls leave no room.
    static void StandBeside(Character& character, engine::Vector3 position, engine::Quaternion rotation);

    // Ground from `groundStepOffset` above the feet down to a bit more than `speed` below them.
    static bool IsGrounded(engine::Vector3 position, float speed, engine::SurfaceHit& hit, float groundStepOffset);
    static float GetGroundedY(engine::Vector3 position); // where one stands there; its own height without ground

    // Lets a body of radius `r` slide along the walls on its way. They answer whether there are any.
    static bool CollisionDetectionWall(float r, engine::Vector3 from, engine::Vector3 to, engine::Vector3& result);
    static bool CollisionDetectionHousingWall(float r, engine::Vector3 from, engine::Vector3 to, bool isGrounded,
                                              engine::Vector3& result);
};

} // namespace game
