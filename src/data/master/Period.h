#pragma once

#include "core/util/DateTime.h"

#include <string>

namespace game {

class TableFile;

// A time period by the server's clock, both ends included. An empty string means no limit at that end. If a date is
// invalid, the period never applies.
struct Period {
    void Serialize(TableFile& file);
    bool operator==(const Period&) const = default;

    DateTime GetStartDateTime() const { return DateTime(_startTime); }
    DateTime GetEndDateTime() const { return DateTime(_endTime); }
    std::int64_t GetStartTime() const { return _startTime; } // ticks
    std::int64_t GetEndTime() const { return _endTime; }
    bool IsInnerInterval(std::int64_t ticks) const { return _startTime <= ticks && ticks <= _endTime; }

    std::string startTimeIntervalString, endTimeIntervalString; // as stored in the file

private:
    std::int64_t _startTime = 0, _endTime = DateTime::MaxTicks;
};

} // namespace game
