#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

namespace game {

// One opening period of an interval, which is a schedule of such periods. All periods of an interval have its ID.
struct IntervalQuestEventData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        Period::Serialize(file);
    }

    bool IsInnerIntervalByDate(DateTime date) const { // ignores the times of day
        return GetStartDateTime().GetDate().ticks <= date.ticks && date.GetDate().ticks <= GetEndTime();
    }
};

// The event calendar. Quests, missions, campaigns and other content refer to the interval in which they are open. Times
// are by the server's clock.
class MasterIntervalQuestEventData : public MasterTable<IntervalQuestEventData> {
public:
    MasterIntervalQuestEventData();

    const IntervalQuestEventData* GetActiveInterval(std::int32_t id, std::int64_t ticks) const; // null if closed
    bool IsStartIntervalAny(std::int32_t id, std::int64_t currentTicks) const; // whether any period has started
    bool IsEndIntervalAny(std::int32_t id, std::int64_t currentTicks) const;   // whether any period has ended

    // Functions that treat interval 0 as always open.
    bool IsInnerIntervalByDate(std::int32_t id, DateTime now) const;
    // Returns whether `now` is in one of the periods and between the times of day at which that period starts and ends.
    // `start` and `end` are then these times on the day of `now`, otherwise both are 0.
    bool IsInnerIntervalForQuestEvent(std::int32_t id, DateTime now, DateTime& start, DateTime& end) const;
    bool IsInnerIntervalForQuestEvent(std::int32_t id, DateTime now) const {
        DateTime start, end;
        return IsInnerIntervalForQuestEvent(id, now, start, end);
    }

    // Returns `field` of the first reward whose interval is open, or else `usual`.
    template <class Reward>
    std::int32_t GetIntervalReward(const std::vector<Reward>& rewards, std::int32_t Reward::*field, DateTime now,
                                   std::int32_t usual) const {
        for (const Reward& reward : rewards)
            if (GetActiveInterval(reward.intervalId, now.ticks))
                return reward.*field;
        return usual;
    }
};

} // namespace game
