/*
 * Turns the server's field buff messages into a list of buffs with absolute end times. A list
 * message replaces the whole list, while a start message is merged by ID, so a buff that starts
 * again gets a new end time instead of a second entry.
 */
#include "data/player/status/ActiveFieldBuff.h"

#include "net/message/activity/FieldBuffMessages.h"

namespace game {

void ActiveFieldBuffData::FromPacket(const ActiveFieldBuffParameter& packet, const DateTime& now) {
    fieldBuffId = packet.FieldBuffId;
    // The packet holds a duration: 30 seconds give an end 30 * TicksPerSecond ticks after `now`.
    SetLimitTime(DateTime(now.ticks + packet.RemainingTimeSec * DateTime::TicksPerSecond, now.kind), now);
}

void ActiveFieldBuff::FromPacket(const FieldBuffListEvent& packet, const DateTime& now) {
    buffList.clear();
    for (const ActiveFieldBuffParameter& param : packet.BuffList)
        buffList.emplace_back().FromPacket(param, now);
}

void ActiveFieldBuff::FromPacket(const FieldBuffStartEvent& packet, const DateTime& now) {
    for (const ActiveFieldBuffParameter& param : packet.BuffStarted) {
        ActiveFieldBuffData buff;
        buff.FromPacket(param, now);
        AddFieldBuff(buff);
    }
}

void ActiveFieldBuff::AddFieldBuff(const ActiveFieldBuffData& buff) {
    const auto known = std::ranges::find(buffList, buff.fieldBuffId, &ActiveFieldBuffData::fieldBuffId);
    if (known == buffList.end())
        buffList.push_back(buff);
    else
        *known = buff;
}

} // namespace game
