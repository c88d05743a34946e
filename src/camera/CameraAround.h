#pragma once

#include "camera/CameraBase.h"
#include "engine/physics/Physics.h"

namespace game {

class Character;

// Looks at a point from an angle and a distance. Base of the cameras that do. Angles are in degrees: a positive pitch
// looks down.
class CameraAround : public CameraBase {
public:
    // What there is to look at: its head, or over its mount.
    static engine::Vector3 GetFocusPoint(const Character& character);

protected:
    static constexpr float minDistance = 0.05f, maxDistance = 11.7f; // from whom it follows

    static engine::Vector3 GetHead(const Character& character); // without a model, its feet
    // What the camera would run into on its way back from the look-at point, with some room to it.
    static std::optional<engine::SurfaceHit> FindObstacle(engine::Vector3 from, engine::Vector3 direction, float length,
                                                          std::uint32_t layers);
    // How much of the way to its goal the camera goes in this frame, by a rate for a second.
    static float GetStep(float rate = 7.5f);

    void TakeOver(const CameraPosture& posture); // stands where that one stood
    void Place(float distance);                  // that far from the look-at point

    engine::Vector3 _normalEulerAngle;
};

} // namespace game
