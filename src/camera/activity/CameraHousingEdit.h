#pragma once

#include "camera/CameraAround.h"

namespace game {

// Looks over a room that the player furnishes.
class CameraHousingEdit : public CameraAround {
public:
    void Init();
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void Calculate() override;

    void SetCameraPosition(engine::Vector3 angle) { _normalEulerAngle = angle; }
    void AddCameraPosition(engine::Vector3 angle); // never quite from above or below

    // The point that it looks at stays in the room.
    void SetCameraFocusPosition(engine::Vector3 position);
    void AddCameraFocusPosition(engine::Vector3 offset) { SetCameraFocusPosition(_focusPosition + offset); }
    engine::Vector3 GetCameraFocusPosition() const { return _focusPosition; }
    void SetMaxFocusPosition(engine::Vector3 limit); // half the room's width and depth, and its height

    void SetDistanceTarget(float distance);
    void MoveDistanceTarget(float delta); // positive for nearer, in tenths of the distance

private:
    engine::Vector3 _focusPosition, _maxFocusPosition;
    float _distanceTarget = 4;
};

} // namespace game
