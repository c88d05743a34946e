#pragma once

#include <cstdint>
#include <string>

namespace game {

class Message;

// How long something is still open.
struct LimitTime {
    static LimitTime FromTicks(std::int64_t ticks);             // the last minute counts to its end
    std::string GetText(const Message& questMenuMessage) const; // empty when no time is left

    std::int32_t day = 0, hour = 0, minute = 0;
};

} // namespace game
