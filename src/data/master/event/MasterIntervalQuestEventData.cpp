#include "data/master/event/MasterIntervalQuestEventData.h"

namespace game {

MasterIntervalQuestEventData::MasterIntervalQuestEventData() : MasterTable(1) {}

const IntervalQuestEventData* MasterIntervalQuestEventData::GetActiveInterval(std::int32_t id,
                                                                              std::int64_t ticks) const {
    const auto periods = GetListById(id);
    const auto found = std::ranges::find_if(
        periods, [&](const IntervalQuestEventData& period) { return period.IsInnerInterval(ticks); });
    return found == periods.end() ? nullptr : &*found;
}

bool MasterIntervalQuestEventData::IsStartIntervalAny(std::int32_t id, std::int64_t currentTicks) const {
    return std::ranges::any_of(
        GetListById(id), [&](const IntervalQuestEventData& period) { return period.GetStartTime() <= currentTicks; });
}

bool MasterIntervalQuestEventData::IsEndIntervalAny(std::int32_t id, std::int64_t currentTicks) const {
    return std::ranges::any_of(
        GetListById(id), [&](const IntervalQuestEventData& period) { return period.GetEndTime() < currentTicks; });
}

bool MasterIntervalQuestEventData::IsInnerIntervalByDate(std::int32_t id, DateTime now) const {
    return id == 0 || std::ranges::any_of(GetListById(id), [&](const IntervalQuestEventData& period) {
               return period.IsInnerIntervalByDate(now);
           });
}

bool MasterIntervalQuestEventData::IsInnerIntervalForQuestEvent(std::int32_t id, DateTime now, DateTime& start,
                                                                DateTime& end) const {
    const auto today = [&](std::int64_t time) {
        return DateTime(now.GetDate().ticks + time % DateTime::TicksPerDay, now.kind);
    };
    start = end = DateTime();
    for (const IntervalQuestEventData& period : GetListById(id)) {
        const DateTime first = today(period.GetStartTime()), last = today(period.GetEndTime());
        if (!period.IsInnerInterval(now.ticks) || now.ticks < first.ticks || last.ticks < now.ticks)
            continue;
        start = first;
        end = last;
        return true;
    }
    return id == 0;
}

} // namespace game
