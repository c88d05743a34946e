#pragma once

#include "engine/math/Vector.h"

#include <array>
#include <cstddef>
#include <cstdint>

namespace engine {
struct PointerEvent;
}

namespace game {

class ConfigData;

// Tracks the touches that control a camera: one finger rotates it, and pinching zooms.
class CameraTouch {
public:
    enum class CameraStateId { None = 0, Drag = 1, Pinch = 2 };

    static constexpr float CameraLookDownAngle = 70, CameraLookUpAngle = -30; // limits of the pitch, in degrees

    explicit CameraTouch(const ConfigData& config) : _config(config) {}
    void Reset();

    bool Move(const engine::PointerEvent& event); // returns whether this finger starts to control the camera
    bool Has(std::int32_t pointerId) const;
    void Release(std::int32_t pointerId); // also stops the other finger from controlling the camera

    CameraStateId GetState() const { return _cameraState; }
    engine::Vector2 GetDrag() const; // in pixels, since the touch began
    engine::Vector2 TakeDelta();     // movement since the last call

    // Camera rotation in degrees. `pitch` is the camera's current pitch, which stays within the limits.
    engine::Vector3 ControlCameraFree(float pitch) const;  // since the touch began: the camera follows the finger
    engine::Vector3 ControlCameraStick(float pitch) const; // in this frame: the finger controls a virtual stick
    engine::Vector3 ControlCameraKey(float pitch) const;   // in this frame: keys rotate the camera
    // Returns the change of the distance between the fingers in pixels; 0 while both move in the same direction.
    float ControlCameraPinch();

    static float GetSignedPitch(float pitch) { return pitch > 180 ? pitch - 360 : pitch; }

private:
    static constexpr std::int32_t Free = -100;

    struct TouchInfo {
        std::int32_t pointerId = Free;
        engine::Vector2 pressPosition, position, delta;
    };

    engine::Vector3 Turn(float range, float pitch) const;
    engine::Vector3 Reverse(engine::Vector3 angle) const; // inverts the axes chosen in the player's settings

    const ConfigData& _config;
    std::array<TouchInfo, 2> _cameraTouchInfos;
    CameraStateId _cameraState = CameraStateId::None;
    std::size_t _cameraDragTouchIndex = 0;
    bool _hasMoved = false; // false while a finger rests, because it sends no events
    float _cameraPrevZoomDistance = 0;
};

} // namespace game
