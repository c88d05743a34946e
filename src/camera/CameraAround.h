#pragma once

#include "camera/CameraBase.h"
#include "engine/physics/Physics.h"

namespace game {

class Character;

// Base class of cameras that look at a point from an angle and distance. Angles are in degrees; a positive pitch looks
// down.
class CameraAround : public CameraBase {
public:
    // Returns the point of a character to look at: its head, or a point above its mount.
    static engine::Vector3 GetFocusPoint(const Character& character);

protected:
    static constexpr float minDistance = 0.05f, maxDistance = 11.7f; // from the followed character

    static engine::Vector3 GetHead(const Character& character); // returns the feet if the character has no model
    // Returns the first obstacle on the way back from the look-at point. The distance includes a small margin.
    static std::optional<engine::SurfaceHit> FindObstacle(engine::Vector3 from, engine::Vector3 direction, float length,
                                                          std::uint32_t layers);
    // Returns the fraction of the way to its target that the camera moves in this frame: `rate` times the frame time in
    // seconds, at most 1.
    static float GetStep(float rate = 7.5f);

    void TakeOver(const CameraPosture& posture); // continues from the previous camera's posture
    void Place(float distance);                  // positions the camera at this distance from the look-at point

    engine::Vector3 _normalEulerAngle;
};

} // namespace game
