#pragma once

#include "camera/CameraBase.h"

namespace game {

class Character;

// Looks at a point from an angle and a distance. Base of the cameras that do. Angles are in degrees: a positive pitch
// looks down.
class CameraAround : public CameraBase {
public:
    // What there is to look at: its head, or over its mount.
    static engine::Vector3 GetFocusPoint(const Character& character);

protected:
    static engine::Vector3 GetHead(const Character& character); // without a model, its feet
    void TakeOver(const CameraPosture& posture); // stands where that one stood
    void Place(float distance);                  // that far from the look-at point

    engine::Vector3 _normalEulerAngle;
};

} // namespace game
