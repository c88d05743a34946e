#pragma once

#include "camera/CameraAround.h"
#include "core/const/SceneConstants.h"
#include "engine/math/Matrix.h"

#include <cstdint>
#include <memory>

namespace game {

class Character;

// Base class of cameras that orbit a character. The player controls angle and distance; obstacles temporarily reduce
// the distance.
class CameraOrbit : public CameraAround {
public:
    // Sets the angles, in degrees. No effect while the camera is moving behind the character.
    void SetCameraPosition(engine::Vector3 angle);
    void AddCameraPosition(engine::Vector3 angle) { SetCameraPosition(_normalEulerAngle + angle); }
    engine::Vector3 GetNormalEulerAngle() const { return _normalEulerAngle; }
    void SetCameraLookDown() { SetPitch(30); }
    void SetCameraLookUp() { SetPitch(-10); }
    // Resets the pitch if the flag is set, or else moves behind the character.
    void ResetCameraAngle(bool cameraXAngleResetFlag);
    virtual void MoveDistanceTarget(float delta) { Zoom(delta); } // positive: closer, in tenths of the distance

protected:
    static constexpr float initAngleX = 10, minDistanceTarget = 0.6f, maxDistanceTarget = 11.7f;
    static constexpr std::uint32_t kSolidLayers =
        LayerNumber::GroundMask | LayerNumber::WallMask | LayerNumber::GimmickMask;

    void Activate(bool isInherit, const CameraPosture& posture);
    static engine::Quaternion LookAlong(engine::Vector3 forward, float pitch); // only uses the heading of `forward`
    bool CanTurn() const;
    void TurnTo(engine::Vector3 forward); // with a short animation
    void Zoom(float delta);
    void SetWantedDistance(float distance);
    // Positions the camera for this frame. `obstacles`: layers that can block the view.
    void Follow(engine::Vector3 focus, std::uint32_t obstacles, bool useGyro);
    void LookThroughEyes(engine::Vector3 eyes); // positions the camera for the first-person view in VR
    void SetNearPlane();                        // clips the character's own body

    std::shared_ptr<Character> _character;
    float _distance = 4, _distanceTarget = 4; // current distance, and the player's choice
    bool _first = false;                      // the next update skips the animation

private:
    void SetPitch(float pitch) { SetCameraPosition({pitch, _normalEulerAngle.y, _normalEulerAngle.z}); }
    void AvoidObstacles(engine::Vector3 focus, engine::Vector3 direction, std::uint32_t obstacles);
    void KeepInPicture(engine::Vector3 focus);
    void UpdateTurn(engine::Vector3 focus, bool useGyro);

    bool _reset = false;
    engine::Vector3 _resetForward;
};

} // namespace game
