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

// The fingers that turn a camera: one turns it, and two that move apart bring it nearer.
class CameraTouch {
public:
    enum class CameraStateId { None = 0, Drag = 1, Pinch = 2 };

    static constexpr float CameraLookDownAngle = 70, CameraLookUpAngle = -30; // limits of the pitch, in degrees

    explicit CameraTouch(const ConfigData& config) : _config(config) {}
    void Reset();

    bool Move(const engine::PointerEvent& event); // returns whether this finger begins to turn the camera
    bool Has(std::int32_t pointerId) const;
    void Release(std::int32_t pointerId); // then the other finger doesn't move the camera either

    CameraStateId GetState() const { return _cameraState; }
    engine::Vector2 GetDrag() const; // in pixels, since that finger began
    engine::Vector2 TakeDelta();     // how far it has moved since it was asked last

    // How many degrees the camera has to turn. `pitch` is the one that it has, which stays within the limits.
    engine::Vector3 ControlCameraFree(float pitch) const;  // since the finger began: the camera follows it
    engine::Vector3 ControlCameraStick(float pitch) const; // in this frame: it is a stick that the finger holds
    engine::Vector3 ControlCameraKey(float pitch) const;   // in this frame, by the keys
    // By how many pixels the fingers moved apart; none while both go the same way.
    float ControlCameraPinch();

    static float GetSignedPitch(float pitch) { return pitch > 180 ? pitch - 360 : pitch; }

private:
    static constexpr std::int32_t Free = -100;

    struct TouchInfo {
        std::int32_t pointerId = Free;
        engine::Vector2 pressPosition, position, delta;
    };

    engine::Vector3 Turn(float range, float pitch) const;
    engine::Vector3 Reverse(engine::Vector3 angle) const; // as the player has set it

    const ConfigData& _config;
    std::array<TouchInfo, 2> _cameraTouchInfos;
    CameraStateId _cameraState = CameraStateId::None;
    std::size_t _cameraDragTouchIndex = 0;
    bool _hasMoved = false; // a finger that rests sends no events, so it counts as not moved
    float _cameraPrevZoomDistance = 0;
};

} // namespace game
