#pragma once

#include "camera/CameraAround.h"
#include "engine/scene/Transform.h"

namespace game {

// Looks down at the table during betting, when the player can zoom and pan, then at the wheel, and finally follows the
// ball.
class CameraRoulette : public CameraAround {
public:
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void Calculate() override;
    void CalledChangedScreenRotation();

    void SetBet();
    void SetRouletteStart(engine::Vector3 focus);
    void SetRouletteEnd(engine::Transform& target);

    void SetZoomDistance(float deltaValue);     // positive: closer
    void SetZoomOffset(engine::Vector2 offset); // drag distance in pixels
    float GetDistance() const { return _distance; }

private:
    enum class State { Bet, RouletteStart, RouletteEnd };
    void ShowTable();

    State _state = State::Bet;
    engine::Vector3 _focusPosition, _zoomOffset;
    engine::Ref<engine::Transform> _targetTransform;
    float _distance = 0, _targetDistance = 0;
};

} // namespace game
