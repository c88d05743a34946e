#pragma once

#include <cstdint>
#include <string>

namespace game {

class Message;

// How long something is still open.
struct LimitTime {
    static LimitTime FromTicks(std::int64_t ticks); // a minute that has begun counts as a whole one
    static LimitTime FromMinutes(std::int64_t minutes);

    bool IsOver() const { return day < 1 && hour < 1 && minute < 1; }
    std::string Format(const Message& questMenuMessage) const;
    // The numbers are those of the texts for less than a day, and for more.
    std::string Format(const Message& messages, std::int32_t hoursNumber, std::int32_t daysNumber) const;
    std::string GetText(const Message& questMenuMessage) const { // empty when no time is left
        return IsOver() ? std::string() : Format(questMenuMessage);
    }

    std::int32_t day = 0, hour = 0, minute = 0;
};

} // namespace game
