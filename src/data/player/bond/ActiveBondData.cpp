/*
 * Tracks the active guild, the player's permissions in it and two notices about unclaimed mission
 * rewards. FromPacket starts from a blank state, so notices have to be set after it, and Update
 * clears them once their limit has passed.
 */
#include "data/player/bond/ActiveBondData.h"

#include "data/player/bond/BondData.h"
#include "net/ServerTime.h"
#include "net/message/bond/BondHideoutMessages.h"

namespace game {
namespace {

void SetNoticeFromPacket(BondQuestNotice& notice, const std::optional<ByteParameter>& count,
                         const std::optional<DateTimePacket>& limit) {
    // A notice needs both values; if either is absent, the previous notice stays.
    if (count && limit)
        notice.SetNotice(count->value, ServerTime::UtcTicksToServerTime(limit->ticksOfUniversalTime));
}

} // namespace

void BondQuestNotice::RemoveAchievedQuest() {
    if (_achievedNum > 0)
        --_achievedNum;
}

void BondQuestNotice::Update(const DateTime& now) {
    // At exactly the limit the notice still stands; it is cleared one tick later.
    if (_achievedNum > 0 && now.ticks > _noticeLimitTime.ticks)
        Clear();
}

void ActiveBondData::FromPacket(const BondGetActiveEvent& packet) {
    // Resets the name and both notices too, so nothing from the previous guild remains.
    Leave();
    activeBondID = packet.BondID;
    activeBondRole = packet.Role;
    unReadMsg = packet.unrenadNum;
    permissionFlags = BondMemberData::GetPermissionFlags(packet.Permissions);
}

void ActiveBondData::SetBondQuestNotice(const BondHideoutEvent& packet) {
    SetNoticeFromPacket(bondQuestGroupNotice, packet.BondMissionClearRewardCount, packet.BondMissionClearRewardLimit);
    SetNoticeFromPacket(bondQuestPersonalNotice, packet.SoloBondMissionClearRewardCount,
                        packet.SoloBondMissionClearRewardLimit);
}

void ActiveBondData::Update(const DateTime& now) {
    bondQuestGroupNotice.Update(now);
    bondQuestPersonalNotice.Update(now);
}

bool ActiveBondData::HasPermission(BondPermissionType type) const {
    return IsActiveBond() && (permissionFlags & BondMemberData::GetPermissionFlag(type)) != 0;
}

} // namespace game
