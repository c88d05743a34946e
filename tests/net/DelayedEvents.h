#pragma once

#include "app/GameClock.h"

#include <cstdint>
#include <deque>
#include <utility>
#include <vector>

namespace game {

// Simulates a slow network in game time, for tests in which hours pass within minutes. A delayed event is sent along
// with the next event that the server sends after its time, such as the response to a ping.
class DelayedEvents {
public:
    using Bytes = std::vector<std::uint8_t>;

    std::vector<Bytes> Pass(const Bytes& event, double seconds) {
        _waiting.emplace_back(GameClock::Get() + seconds, event);
        std::vector<Bytes> due;
        for (; !_waiting.empty() && _waiting.front().first <= GameClock::Get(); _waiting.pop_front())
            due.push_back(std::move(_waiting.front().second));
        return due;
    }

private:
    std::deque<std::pair<double, Bytes>> _waiting; // events with their times of arrival
};

} // namespace game
