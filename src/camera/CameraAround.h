#pragma once

#include "camera/CameraBase.h"
#include "engine/physics/Physics.h"

namespace game {

class Character;

// Looks at a point from an angle and a distance. Base of the cameras that do. Angles are in degrees: a positive pitch
// looks down.
class CameraAround : public CameraBase {
public:
    // The point of a character to look at: its head, or a point above its mount.
    static engine::Vector3 GetFocusPoint(const Character& character);

protected:
    static constexpr float minDistance = 0.05f, maxDistance = 11.7f; // from the character that it follows

    static engine::Vector3 GetHead(const Character& character); // without a model, its feet
    // What the camera would run into on its way back from the look-at point. The distance leaves a little room before
    // that.
    static std::optional<engine::SurfaceHit> FindObstacle(engine::Vector3 from, engine::Vector3 direction, float length,
                                                          std::uint32_t layers);
    // The share of the way to its goal that the camera covers in this frame: `rate` times the frame's seconds, but at
    // most 1.
    static float GetStep(float rate = 7.5f);

    void TakeOver(const CameraPosture& posture); // begins where the other camera was
    void Place(float distance);                  // that far from the look-at point

    engine::Vector3 _normalEulerAngle;
};

} // namespace game
