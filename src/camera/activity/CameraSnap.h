#pragma once

#include "camera/CameraAround.h"
#include "engine/math/Matrix.h"

#include <memory>

namespace game {

// The camera with which the player takes photos. It goes round a point, which follows a character, and leans to a side.
// Camera and look-at point are raised by offsets of their own.
class CameraSnap : public CameraAround {
public:
    CameraType GetType() const override { return CameraType::Snap; }
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void OnDeactive() override { _focusTarget.reset(); }
    void Calculate() override;
    void Reset(); // as it was when it became active, and without a character

    void SetFocus(std::shared_ptr<Character> character, engine::Vector3 offsets);
    void SetFocusOffsets(engine::Vector3 offsets) { _focusOffsets = offsets; }
    engine::Vector3 GetFocusOffsets() const { return _focusOffsets; }
    void SetPositionOffsets(engine::Vector3 offsets) { _positionOffsets = offsets; }
    engine::Vector3 GetPositionOffsets() const { return _positionOffsets; }

    void AddEulerAngle(engine::Vector3 delta) { _normalEulerAngle += delta; }
    engine::Quaternion GetEulerAngle() const { return engine::Quaternion::Euler(_normalEulerAngle); }
    engine::Vector3 GetEulerAngleVec3() const { return _normalEulerAngle; }
    void SetRoll(float roll); // up to lying on its side
    float GetRoll() const { return Posture.Roll; }
    void SetFollowingDistance(float distance);
    float GetFollowingDistance() const { return _followingDistance; }

    // Stays in front of walls, and above the ground.
    void SetWallHitMode(bool enabled) { _wallHitMode = enabled; }
    void SetGroundHitMode(bool enabled) { _groundHitMode = enabled; }
    // Keeps the focus, and the character with it, near the place that SetMoveLimitBasePoint has remembered.
    void SetMoveLimitMode(bool enabled) { _moveLimitMode = enabled; }
    void SetMoveLimitBasePoint() { _moveLimitBasePoint = _focusPosition; }
    void SetMoveLimitRadius(float radius) { _moveLimitRadius = radius; }

    // Characters look into the camera.
    void SetAttentionMode(bool enabled) { _attentionMode = enabled; }
    bool IsAttensionMode() const { return _attentionMode; }

private:
    void LimitFocus();
    float GetFreeDistance(engine::Vector3 way, bool& underCeiling) const; // how far the camera can go that way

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
