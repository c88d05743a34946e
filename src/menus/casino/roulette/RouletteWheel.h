#pragma once

#include "engine/scene/Object.h"
#include "menus/casino/roulette/RouletteHitAreaSpotter.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>

namespace engine {
class SceneObject;
} // namespace engine

namespace game {

class IResource;

// The roulette wheel and its ball. The server has already drawn the number. The ball rolls until the matching pocket
// passes.
//
//     _wheel.Prepare(bets); // while it is hidden
//     _wheel.Start(17);
//     ... // once per frame, until it returns false
//     _wheel.Update();
class RouletteWheel {
public:
    RouletteWheel();
    ~RouletteWheel();
    RouletteWheel(const RouletteWheel&) = delete;
    bool IsLoadEnd() const;

    void Prepare(const RoulettePlayerBetInfo* bets); // highlights the numbers of these bets on the wheel; null if none
    void Start(std::int32_t rouletteResult);
    bool Update(); // false once the wheel has stopped

    std::function<void()> settled; // called when the ball is in its pocket

private:
    enum class RouletteState { DecelerationAndApploachPocket, IntoTargetPocket, StopRoulette, WaitResult };

    void SetRouletteState(RouletteState state);
    void BallPosUpdate(float deltaTime);
    void DecelerationAndApploachPocket();
    void IntoTargetPocket(float deltaTime);
    void StopRoulette(float deltaTime);
    float GetBallPositionWithRouletteResult() const; // angle of the winning pocket

    std::shared_ptr<IResource> _casinoBall, _casinoRoulette;
    engine::Ref<engine::SceneObject> _casinoBallModel, _casinoRouletteModel;
    engine::Ref<engine::Transform> _casinoRouletteModelRotation; // the rotating part
    std::optional<RouletteHitAreaSpotter> _modelSpotter;

    RouletteState _rouletteState = RouletteState::WaitResult;
    float _rouletteAnimationTimeCount = 0; // seconds in this state
    std::int32_t _pocket = 0;
    // In degrees and degrees per second. The wheel rotates in the opposite direction to the ball.
    float _angleFromRoulette = 0, _rouletteAngle = 0, _ballSpeed = 0, _rouletteSpeed = 0;
    float _distanceFromRouletteCenter = 0;
    std::int32_t _rouletteSpinningSoundId = 0;
};

} // namespace game
