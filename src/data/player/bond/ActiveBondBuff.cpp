/*
 * Keeps the list of guild buffs in step with two server events. A list event replaces everything,
 * while a donation event merges just the buffs that it started. Both convert the UTC end time to
 * server time first.
 */
#include "data/player/bond/ActiveBondBuff.h"

#include "net/ServerTime.h"
#include "net/message/bond/BondContributionMessages.h"

namespace game {
namespace {

ActiveBondBuffData MakeBondBuff(const ActiveBondBuffParameter& param, const DateTime& now) {
    ActiveBondBuffData buff;
    buff.bondBuffId = param.BondBuffId;
    buff.bondPoint = param.BondPoint;
    buff.SetLimitTime(ServerTime::UtcTicksToServerTime(param.LimitedAt.ticksOfUniversalTime), now);
    return buff;
}

} // namespace

void ActiveBondBuff::FromPacket(const BondBuffListEvent& packet, const DateTime& now) {
    buffList.clear();
    for (const ActiveBondBuffParameter& param : packet.BuffList)
        buffList.push_back(MakeBondBuff(param, now));
}

void ActiveBondBuff::FromPacket(const BondDonationPointEvent& packet, const DateTime& now) {
    for (const ActiveBondBuffParameter& param : packet.BuffStarted)
        AddBondBuff(MakeBondBuff(param, now));
}

void ActiveBondBuff::AddBondBuff(const ActiveBondBuffData& buff) {
    const auto known = std::ranges::find(buffList, buff.bondBuffId, &ActiveBondBuffData::bondBuffId);
    // Assigning through the base class copies only the TimedBuff part, so a known buff keeps its
    // bondPoint and its place in the list.
    if (known == buffList.end())
        buffList.push_back(buff);
    else
        static_cast<TimedBuff&>(*known) = buff;
}

} // namespace game
