#pragma once

#include <cstdint>
#include <string>

namespace game {

class Message;

// Formats the remaining time of rewards and of web shop products, in the largest fitting unit: days, hours or minutes.
class LimitTimeText {
public:
    static std::string Get(std::int64_t seconds, const Message& presentBoxMenuMessage); // "" if negative
};

} // namespace game
