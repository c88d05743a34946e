#pragma once

#include "camera/CameraAround.h"

namespace game {

// The camera for furnishing a room.
class CameraHousingEdit : public CameraAround {
public:
    void Init();
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void Calculate() override;

    void SetCameraPosition(engine::Vector3 angle) { _normalEulerAngle = angle; }
    void AddCameraPosition(engine::Vector3 angle); // limited to avoid looking straight down or up

    // The look-at point is limited to the room.
    void SetCameraFocusPosition(engine::Vector3 position);
    void AddCameraFocusPosition(engine::Vector3 offset) { SetCameraFocusPosition(_focusPosition + offset); }
    engine::Vector3 GetCameraFocusPosition() const { return _focusPosition; }
    void SetMaxFocusPosition(engine::Vector3 limit); // half the room's width and depth, and its full height

    void SetDistanceTarget(float distance);
    void MoveDistanceTarget(float delta); // positive: closer, in tenths of the distance

private:
    engine::Vector3 _focusPosition, _maxFocusPosition;
    float _distanceTarget = 4;
};

} // namespace game
