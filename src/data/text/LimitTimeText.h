#pragma once

#include <cstdint>
#include <string>

namespace game {

class Message;

// How long things of the web shop and the reward box are still there, in the largest unit: days, hours or minutes.
class LimitTimeText {
public:
    static std::string Get(std::int64_t seconds, const Message& presentBoxMenuMessage); // empty below 0
};

} // namespace game
