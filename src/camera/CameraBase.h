#pragma once

#include "engine/math/Vector.h"

namespace game {

enum class CameraType {
    Unknown = 0,
    NoProcess = 1,
    Field = 2,
    Battle = 3,
    Script = 4,
    Motion = 5,
    Cutscene = 6,
    Animation = 7,
    Snap = 8,
    Mining = 9,
};

// Where a camera stands and what it sees. Angles are in degrees.
struct CameraPosture {
    engine::Vector3 Position, LookAt;
    float Roll = 0; // about the line of sight
    float Fov = 0;  // vertical
    float NearClipPlane = 0;
    float FarClipPlane = 0; // only handed on with the posture; the drawing ends elsewhere
};

// A way in which the camera moves. CameraManager owns one of each kind, and asks the active one for its posture in each
// frame. When another one becomes active, it gets the posture of the one before.
class CameraBase {
public:
    virtual ~CameraBase() = default;

    virtual CameraType GetType() const { return CameraType::Unknown; }
    // `isInherit`: go on from the posture.
    virtual void OnActive(bool /*isInherit*/, const CameraPosture& /*posture*/) {}
    virtual void OnDeactive() {}
    virtual void Calculate() {} // what it doesn't set stays in the posture

    CameraPosture Posture{{}, {}, 0, 40, 0.3f, 0};
};

// Leaves the camera where it is.
class CameraNoProcess : public CameraBase {
public:
    CameraType GetType() const override { return CameraType::NoProcess; }
};

} // namespace game
