#pragma once

#include <cstddef>
#include <queue>

namespace game {

// Rate-limits market searches.
class MarketSearchLimiter {
public:
    // In seconds: how long a search counts towards accessLimit, and the wait after too many searches.
    static constexpr float resetQueueTime = 3, resetBanTime = 30;
    static constexpr std::size_t accessLimit = 10;

    void Update(float now, float deltaTime) { // call once per frame
        _banTimeCount -= deltaTime;
        if (!_lastSearchTimes.empty() && now - _lastSearchTimes.front() > resetQueueTime)
            _lastSearchTimes.pop();
    }
    bool Search(float now) { // false if the player has to wait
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
    float _banTimeCount = 0; // remaining wait in seconds
};

} // namespace game
