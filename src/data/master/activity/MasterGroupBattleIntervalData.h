#pragma once

#include "core/util/DateTime.h"
#include "data/master/MasterTable.h"

#include <string>

namespace game {

enum class GroupBattleDayOfWeekFlag {
    None = 0,
    Sunday = 1,
    Monday = 2,
    Tuesday = 4,
    Wednesday = 8,
    Thursday = 16,
    Friday = 32,
    Saturday = 64,
};

// A daily time range on certain weekdays, both ends included. It starts and ends on the same day, at midnight at the
// latest.
struct GroupBattleIntervalElemData {
    bool HasDayOfWeekFlag(std::int32_t dayOfWeek) const { return dayOfWeekFlags >> dayOfWeek & 1; } // 0 is Sunday

    std::int32_t dayOfWeekFlags = 0; // GroupBattleDayOfWeekFlag
    std::string startTimeIntervalString;
    std::string endTimeIntervalString;
    std::int64_t startTimeTicks = 0; // ticks since midnight
    std::int64_t endTimeTicks = 0;
};

// Opening hours of group battles, which refer to them by GroupFinderData::intervalId.
struct GroupBattleIntervalData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsInnerInterval(DateTime time) const; // time by the server's clock

    std::vector<GroupBattleIntervalElemData> elems;
};

class MasterGroupBattleIntervalData : public MasterTable<GroupBattleIntervalData> {
public:
    MasterGroupBattleIntervalData();
};

} // namespace game
