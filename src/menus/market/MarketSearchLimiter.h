#pragma once

#include <cstddef>
#include <queue>

namespace game {

// Who searches the market too fast has to wait for a while.
class MarketSearchLimiter {
public:
    static constexpr float resetQueueTime = 3, resetBanTime = 30; // seconds
    static constexpr std::size_t accessLimit = 10;

    void Update(float now, float deltaTime) { // once a frame
        _banTimeCount -= deltaTime;
        if (!_lastSearchTimes.empty() && now - _lastSearchTimes.front() > resetQueueTime)
            _lastSearchTimes.pop();
    }
    bool Search(float now) { // whether the player may do it now
        if (_lastSearchTimes.size() <= accessLimit && _banTimeCount <= 0) {
            _lastSearchTimes.push(now);
            return true;
        }
        if (_banTimeCount <= 0)
            _banTimeCount = resetBanTime;
        return false;
    }

private:
    std::queue<float> _lastSearchTimes;
    float _banTimeCount = 0; // seconds left
};

} // namespace game
