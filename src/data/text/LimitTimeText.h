#pragma once

#include <cstdint>
#include <string>

namespace game {

class Message;

// How long something is still there, in the largest unit that it fills: days, hours or minutes.
class LimitTimeText {
public:
    static std::string Get(std::int64_t seconds, const Message& presentBoxMenuMessage); // empty below 0
};

} // namespace game
