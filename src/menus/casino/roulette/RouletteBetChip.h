#pragma once

#include "engine/math/Matrix.h"
#include "net/message/activity/CasinoMessages.h"

#include <cstdint>
#include <vector>

namespace game {

// A chip on the roulette table. It drops onto its stack, and later slides off the table or flies to its owner, with
// more chips around it if it has won.
class RouletteBetChip {
public:
    // The count is the place in the stack, from 0 at the bottom.
    RouletteBetChip(const CasinoRouletteBetPointParameter& betPoint, std::int32_t positionCount);

    const CasinoRouletteBetPointParameter& GetBetPoint() const { return _betPoint; } // betMedal: the chip's worth
    bool GetIsAnimation() const { return _isAnimation; }

    void Update(float deltaTime);
    void Draw(std::vector<engine::Matrix4x4>& places) const; // adds a matrix for each place where a chip is drawn
    void SetNewPositionCount(std::int32_t positionCount);
    void StartOutAnimation();
    void StartRewardAnimation(engine::Vector3 goal) { Move(goal, 2); }
    void IncreaseForReward(); // adds chips around it that show what its bet pays

private:
    struct IncreasedChip {
        engine::Vector3 start, position;
    };

    engine::Vector3 GetPlace(std::int32_t positionCount) const;
    void Move(engine::Vector3 goal, float duration);

    CasinoRouletteBetPointParameter _betPoint;
    engine::Vector3 _start, _goal, _position; // each move begins above the chip's first place in the stack
    bool _isAnimation = false;
    float _time = 0, _duration = 0; // seconds
    std::vector<IncreasedChip> _increased;
};

} // namespace game
