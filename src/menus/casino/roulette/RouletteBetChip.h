#pragma once

#include "engine/math/Matrix.h"
#include "net/message/activity/CasinoMessages.h"

#include <cstdint>
#include <vector>

namespace game {

// A chip on the roulette table. It drops onto its stack, and later slides off the table or flies to its owner,
// surrounded by more chips if it has won.
class RouletteBetChip {
public:
    // positionCount: the position in the stack, starting at 0 at the bottom.
    RouletteBetChip(const CasinoRouletteBetPointParameter& betPoint, std::int32_t positionCount);

    const CasinoRouletteBetPointParameter& GetBetPoint() const { return _betPoint; } // betMedal: the chip's value
    bool GetIsAnimation() const { return _isAnimation; }

    void Update(float deltaTime);
    void Draw(std::vector<engine::Matrix4x4>& places) const; // appends a matrix for each chip to draw
    void SetNewPositionCount(std::int32_t positionCount);
    void StartOutAnimation();
    void StartRewardAnimation(engine::Vector3 goal) { Move(goal, 2); }
    void IncreaseForReward(); // surrounds the chip with more chips that visualise the payout

private:
    struct IncreasedChip {
        engine::Vector3 start, position;
    };

    engine::Vector3 GetPlace(std::int32_t positionCount) const;
    void Move(engine::Vector3 goal, float duration);

    CasinoRouletteBetPointParameter _betPoint;
    engine::Vector3 _start, _goal, _position; // each movement starts above the chip's initial stack position
    bool _isAnimation = false;
    float _time = 0, _duration = 0; // seconds
    std::vector<IncreasedChip> _increased;
};

} // namespace game
