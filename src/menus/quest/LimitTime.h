#pragma once

#include <cstdint>
#include <string>

namespace game {

class Message;

// The remaining time of a quest, a campaign or the like.
struct LimitTime {
    static LimitTime FromTicks(std::int64_t ticks); // rounds up to whole minutes
    static LimitTime FromMinutes(std::int64_t minutes);

    bool IsOver() const { return day < 1 && hour < 1 && minute < 1; }
    std::string Format(const Message& questMenuMessage) const;
    // Parameters: the message IDs for less than a day, and for longer times.
    std::string Format(const Message& messages, std::int32_t hoursNumber, std::int32_t daysNumber) const;
    std::string GetText(const Message& questMenuMessage) const { // empty when no time is left
        return IsOver() ? std::string() : Format(questMenuMessage);
    }

    std::int32_t day = 0, hour = 0, minute = 0;
};

} // namespace game
