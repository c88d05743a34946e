#pragma once

#include "camera/CameraBase.h"

namespace game {

// Looks at a point from an angle and a distance. Base of the cameras that do. Angles are in degrees: a positive pitch
// looks down.
class CameraAround : public CameraBase {
protected:
    void TakeOver(const CameraPosture& posture); // stands where that one stood
    void Place(float distance);                  // that far from the look-at point

    engine::Vector3 _normalEulerAngle;
};

} // namespace game
