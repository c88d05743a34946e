#include "data/master/activity/MasterGroupBattleIntervalData.h"

#include <cstdio>
#include <optional>

namespace game {
namespace {

// Parses "10:30", "10:30:15", or with leading days "1.00:00:00". Returns ticks, or nullopt if the text is invalid.
std::optional<std::int64_t> ParseTimeSpan(const std::string& text) {
    int days = 0, hours = 0, minutes = 0, seconds = 0;
    if (std::sscanf(text.c_str(), "%2d.%2d:%2d:%2d", &days, &hours, &minutes, &seconds) < 3) {
        days = 0;
        if (std::sscanf(text.c_str(), "%2d:%2d:%2d", &hours, &minutes, &seconds) < 2)
            return std::nullopt;
    }
    return (((days * 24 + hours) * 60 + minutes) * std::int64_t{60} + seconds) * DateTime::TicksPerSecond;
}

} // namespace

MasterGroupBattleIntervalData::MasterGroupBattleIntervalData() : MasterTable(1) {}

void GroupBattleIntervalData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.ByteList(elems, [&](GroupBattleIntervalElemData& elem) {
        file.Byte(elem.dayOfWeekFlags);
        file.Utf8(elem.startTimeIntervalString);
        file.Utf8(elem.endTimeIntervalString);
        // An invalid time closes the interval permanently: an invalid start is later than any time of day, an invalid
        // end earlier.
        elem.startTimeTicks = ParseTimeSpan(elem.startTimeIntervalString).value_or(DateTime::MaxTicks);
        elem.endTimeTicks = ParseTimeSpan(elem.endTimeIntervalString).value_or(-1);
    });
}

bool GroupBattleIntervalData::IsInnerInterval(DateTime time) const {
    const std::int64_t sinceMidnight = time.ticks - time.GetDate().ticks;
    return std::ranges::any_of(elems, [&](const GroupBattleIntervalElemData& elem) {
        return elem.HasDayOfWeekFlag(time.GetDayOfWeek()) && elem.startTimeTicks <= sinceMidnight &&
               sinceMidnight <= elem.endTimeTicks;
    });
}

} // namespace game
