#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"

namespace game {

// One of the periods of an interval, which has the id.
struct IntervalQuestEventData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        Period::Serialize(file);
    }

    bool IsInnerIntervalByDate(DateTime date) const { // whatever the time of day
        return GetStartDateTime().GetDate().ticks <= date.ticks && date.GetDate().ticks <= GetEndTime();
    }
};

// The calendar of the game: quests, missions, campaigns and others name an interval in which they are open. Times are
// the server's.
class MasterIntervalQuestEventData : public MasterTable<IntervalQuestEventData> {
public:
    MasterIntervalQuestEventData();

    const IntervalQuestEventData* GetActiveInterval(std::int32_t id, std::int64_t ticks) const; // null when closed
    bool IsStartIntervalAny(std::int32_t id, std::int64_t currentTicks) const; // whether a period has begun
    bool IsEndIntervalAny(std::int32_t id, std::int64_t currentTicks) const;   // whether one is over

    // For these, an interval of 0 is always open.
    bool IsInnerIntervalByDate(std::int32_t id, DateTime now) const;
    // Open only at some hours of each day: from the period's first time of day to its last. These are then `start` and
    // `end`, on the day of `now`; else both are 0.
    bool IsInnerIntervalForQuestEvent(std::int32_t id, DateTime now, DateTime& start, DateTime& end) const;
    bool IsInnerIntervalForQuestEvent(std::int32_t id, DateTime now) const {
        DateTime start, end;
        return IsInnerIntervalForQuestEvent(id, now, start, end);
    }

    // The field of the first of these rewards whose interval is open; `usual` if none is.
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
