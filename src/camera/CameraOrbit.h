#pragma once

#include "camera/CameraAround.h"
#include "core/const/SceneConstants.h"
#include "engine/math/Matrix.h"

#include <cstdint>
#include <memory>

namespace game {

class Character;

// Goes round a character as the player turns it, as far away as the player wants it, and nearer while something stands
// in between. Base of the cameras that do.
class CameraOrbit : public CameraAround {
public:
    // While the camera turns to the character's back the player can't turn it.
    void SetCameraPosition(engine::Vector3 angle);
    void AddCameraPosition(engine::Vector3 angle) { SetCameraPosition(_normalEulerAngle + angle); }
    engine::Vector3 GetNormalEulerAngle() const { return _normalEulerAngle; }
    void SetCameraLookDown() { SetPitch(30); }
    void SetCameraLookUp() { SetPitch(-10); }
    // Sets the pitch back if the flag is set, and otherwise turns behind the character.
    void ResetCameraAngle(bool cameraXAngleResetFlag);
    virtual void MoveDistanceTarget(float delta) { Zoom(delta); } // positive for nearer, in tenths of the distance

protected:
    static constexpr float initAngleX = 10, minDistanceTarget = 0.6f, maxDistanceTarget = 11.7f;
    static constexpr std::uint32_t kSolidLayers =
        LayerNumber::GroundMask | LayerNumber::WallMask | LayerNumber::GimmickMask;

    void Activate(bool isInherit, const CameraPosture& posture);
    static engine::Quaternion LookAlong(engine::Vector3 forward, float pitch); // of that only the heading counts
    bool CanTurn() const;
    void TurnTo(engine::Vector3 forward); // within a moment
    void Zoom(float delta);
    void SetWantedDistance(float distance);
    // Places the camera for this frame. What is in one of the layers can stand in between.
    void Follow(engine::Vector3 focus, std::uint32_t obstacles, bool useGyro);
    void LookThroughEyes(engine::Vector3 eyes); // does the same in VR
    void SetNearPlane();                        // so that it sees past the character's body

    std::shared_ptr<Character> _character;
    float _distance = 4, _distanceTarget = 4; // as it is, and as the player wants it
    bool _first = false;                      // place it at once

private:
    void SetPitch(float pitch) { SetCameraPosition({pitch, _normalEulerAngle.y, _normalEulerAngle.z}); }
    void AvoidObstacles(engine::Vector3 focus, engine::Vector3 direction, std::uint32_t obstacles);
    void KeepInPicture(engine::Vector3 focus);
    void UpdateTurn(engine::Vector3 focus, bool useGyro);

    bool _reset = false;
    engine::Vector3 _resetForward;
};

} // namespace game
