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

// Hours of some days of the week, both ends included. They begin and end on one day, at the latest at its midnight.
struct GroupBattleIntervalElemData {
    bool HasDayOfWeekFlag(std::int32_t dayOfWeek) const { return dayOfWeekFlags >> dayOfWeek & 1; } // 0 is Sunday

    std::int32_t dayOfWeekFlags = 0; // GroupBattleDayOfWeekFlag
    std::string startTimeIntervalString;
    std::string endTimeIntervalString;
    std::int64_t startTimeTicks = 0; // from midnight
    std::int64_t endTimeTicks = 0;
};

// When the group battles with this id as their intervalId take place.
struct GroupBattleIntervalData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsInnerInterval(DateTime time) const; // of the server's clock

    std::vector<GroupBattleIntervalElemData> elems;
};

class MasterGroupBattleIntervalData : public MasterTable<GroupBattleIntervalData> {
public:
    MasterGroupBattleIntervalData();
};

} // namespace game
