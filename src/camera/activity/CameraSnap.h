#pragma once

#include "camera/CameraAround.h"
#include "engine/math/Matrix.h"

#include <memory>

namespace game {

// The camera for photo mode. It orbits a point that follows a character, and can roll. Camera and look-at point have
// separate height offsets.
class CameraSnap : public CameraAround {
public:
    CameraType GetType() const override { return CameraType::Snap; }
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void OnDeactive() override { _focusTarget.reset(); }
    void Calculate() override;
    void Reset(); // restores focus, angles and distance as of OnActive(), and follows no character

    void SetFocus(std::shared_ptr<Character> character, engine::Vector3 offsets);
    void SetFocusOffsets(engine::Vector3 offsets) { _focusOffsets = offsets; }
    engine::Vector3 GetFocusOffsets() const { return _focusOffsets; }
    void SetPositionOffsets(engine::Vector3 offsets) { _positionOffsets = offsets; }
    engine::Vector3 GetPositionOffsets() const { return _positionOffsets; }

    void AddEulerAngle(engine::Vector3 delta) { _normalEulerAngle += delta; }
    engine::Quaternion GetEulerAngle() const { return engine::Quaternion::Euler(_normalEulerAngle); }
    engine::Vector3 GetEulerAngleVec3() const { return _normalEulerAngle; }
    void SetRoll(float roll); // limited to 90 degrees in either direction
    float GetRoll() const { return Posture.Roll; }
    void SetFollowingDistance(float distance);
    float GetFollowingDistance() const { return _followingDistance; }

    // Keeps the camera in front of walls and above the ground.
    void SetWallHitMode(bool enabled) { _wallHitMode = enabled; }
    void SetGroundHitMode(bool enabled) { _groundHitMode = enabled; }
    // Limits the focus, and with it the character, to the area around the position stored by SetMoveLimitBasePoint.
    void SetMoveLimitMode(bool enabled) { _moveLimitMode = enabled; }
    void SetMoveLimitBasePoint() { _moveLimitBasePoint = _focusPosition; }
    void SetMoveLimitRadius(float radius) { _moveLimitRadius = radius; }

    // Makes characters look at the camera.
    void SetAttentionMode(bool enabled) { _attentionMode = enabled; }
    bool IsAttensionMode() const { return _attentionMode; }

private:
    void LimitFocus();
    float GetFreeDistance(engine::Vector3 way, bool& underCeiling) const; // distance to the next obstacle

    std::shared_ptr<Character> _focusTarget;
    engine::Vector3 _focusPosition, _focusOffsets, _positionOffsets;
    float _followingDistance = 0;
    bool _wallHitMode = false, _groundHitMode = false, _moveLimitMode = false, _attentionMode = false;
    engine::Vector3 _moveLimitBasePoint;
    float _moveLimitRadius = 0;
    engine::Vector3 _defaultEulerAngle, _defaultFocusPosition;
    float _defaultFollowingDistance = 0;
};

} // namespace game
