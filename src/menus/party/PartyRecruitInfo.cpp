/*
 * Fills the recruitment settings from a server response and computes the time left until an end
 * time. Both ways of filling go through SetDefault, so a count or time that the response lacks
 * keeps its default.
 */
#include "menus/party/PartyRecruitInfo.h"

#include "net/ServerTime.h"
#include "net/message/social/PartyMessages.h"

#include <algorithm>

namespace game {
namespace {

DateTime ToRecruitTime(const std::optional<DateTimePacket>& time) {
    return time ? ServerTime::UtcTicksToServerTime(time->ticksOfUniversalTime) : DateTime();
}

} // namespace

void PartyRecruitInfo::FromPacket(const PartyListEvent& packet) {
    if (packet.RecruitDatas.empty())
        return SetDefault(GameConstant::PartyMemberMax);
    const PartyRecruitParameter& recruit = packet.RecruitDatas[0];
    SetDefault(recruit.PartyCount ? recruit.PartyCount->value : GameConstant::PartyMemberMax);
    message = prevMessage = recruit.Message;
    // A count of 0 keeps the default, the number of free places.
    if (recruit.NeedCount != 0)
        needCount = prevNeedCount = recruit.NeedCount;
    startTime = ToRecruitTime(recruit.StartTime);
    endTime = ToRecruitTime(recruit.EndTime);
}

void PartyRecruitInfo::SetDefault(std::int32_t newPartyCount) {
    *this = {};
    partyCount = newPartyCount;
    needCount = prevNeedCount = std::max(GameConstant::PartyMemberMax - newPartyCount, 0);
}

std::int32_t PartyRecruitInfo::GetRemainedMinutes(const DateTime& endTime, const DateTime& now) {
    constexpr std::int64_t minute = 60 * DateTime::TicksPerSecond;
    // Adding a minute less one tick rounds up: 61 seconds left give 2, exactly 60 give 1, and a
    // past end time gives 0.
    return static_cast<std::int32_t>(std::max<std::int64_t>(endTime.ticks - now.ticks + minute - 1, 0) / minute);
}

} // namespace game
