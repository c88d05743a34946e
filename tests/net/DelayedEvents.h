#pragma once

#include "app/GameClock.h"

#include <cstdint>
#include <deque>
#include <utility>
#include <vector>

namespace game {

// A slow network in the game's own time, for tests that let hours pass in minutes. A delayed event leaves with the next
// one that the server sends after its time, such as the response to a ping.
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
    std::deque<std::pair<double, Bytes>> _waiting; // with the time at which they arrive
};

} // namespace game
