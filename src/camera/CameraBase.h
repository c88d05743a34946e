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

// Position, orientation and lens of a camera. Angles are in degrees.
struct CameraPosture {
    engine::Vector3 Position, LookAt;
    float Roll = 0; // around the line of sight
    float Fov = 0;  // vertical
    float NearClipPlane = 0;
    float FarClipPlane = 0; // not applied; CameraManager::CreateCamera() sets the actual far plane
};

// Base class of camera modes. CameraManager owns one of each kind, and reads the active one's posture every frame. A
// newly activated camera receives the previous one's posture.
class CameraBase {
public:
    virtual ~CameraBase() = default;

    virtual CameraType GetType() const { return CameraType::Unknown; }
    // `isInherit`: continue from `posture`.
    virtual void OnActive(bool /*isInherit*/, const CameraPosture& /*posture*/) {}
    virtual void OnDeactive() {}
    virtual void Calculate() {} // values that it doesn't set remain in the posture

    CameraPosture Posture{{}, {}, 0, 40, 0.3f, 0};
};

// A static camera, which keeps its posture.
class CameraNoProcess : public CameraBase {
public:
    CameraType GetType() const override { return CameraType::NoProcess; }
};

} // namespace game
