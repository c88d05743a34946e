#pragma once

#include "camera/CameraAround.h"
#include "engine/scene/Transform.h"

namespace game {

// While bets are made, it looks down on the table, and the player can zoom and shift the picture. Then it shows the
// wheel, and in the end it follows the ball.
class CameraRoulette : public CameraAround {
public:
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void Calculate() override;
    void CalledChangedScreenRotation();

    void SetBet();
    void SetRouletteStart(engine::Vector3 focus);
    void SetRouletteEnd(engine::Transform& target);

    void SetZoomDistance(float deltaValue);     // positive for nearer
    void SetZoomOffset(engine::Vector2 offset); // how far a finger has moved, in pixels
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
