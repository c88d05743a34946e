/*
 * Converts the period's two texts to ticks on loading and saving, so that time checks only compare
 * numbers.
 */
#include "data/master/Period.h"

#include "data/master/TableFile.h"

namespace game {

void Period::Serialize(TableFile& file) {
    file.Utf8(startTimeIntervalString);
    file.Utf8(endTimeIntervalString);
    const auto parse = [](const std::string& text, std::int64_t open, std::int64_t closed) {
        return text.empty() ? open : DateTime::Parse(text).value_or(DateTime(closed)).ticks;
    };
    // An invalid start becomes the latest time, an invalid end the earliest.
    _startTime = parse(startTimeIntervalString, 0, DateTime::MaxTicks);
    _endTime = parse(endTimeIntervalString, DateTime::MaxTicks, 0);
}

} // namespace game
