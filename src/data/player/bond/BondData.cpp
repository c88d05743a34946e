/*
 * Copies guild, member and hideout data from server packets into the structures behind the guild
 * menu. Different packets fill different parts: BondParameter the general values, BondDetailEvent
 * the members, and BondContributionInfoEvent the costs of the next level plus the general values.
 * Parts that a packet doesn't carry keep their previous values.
 */
#include "data/player/bond/BondData.h"

#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"

#include <algorithm>

namespace game {

void BondHideoutStatus::FromPacket(const BondHideoutEvent& packet) {
    using enum BondHideoutOperationCode;
    if (!packet.BondHideoutStatus)
        return;
    // These operations concern the player alone, so the group's level, points and experience are
    // left untouched.
    if (packet.Operation == SetSoloSupport || packet.Operation == RewardSoloBondMission ||
        packet.Operation == UseBondHideoutSoloExchangeShop)
        SetStatusForSolo(*packet.BondHideoutStatus);
    else
        SetStatus(*packet.BondHideoutStatus);
}

void BondHideoutStatus::SetStatus(const BondHideoutStatusParameter& param) {
    level = param.Level;
    groupPoint = param.Point;
    maxGroupPoint = param.MaxPoint;
    exp = param.Exp;
    needExp = param.NeedExp;
    // The personal points are part of the full status as well; sharing the method keeps both paths
    // the same.
    SetStatusForSolo(param);
}

void BondHideoutStatus::SetStatusForSolo(const BondHideoutStatusParameter& param) {
    personalPoint = param.SoloPoint;
    maxPersonalPoint = param.MaxSoloPoint;
}

void BondMemberData::FromPacket(const BondMemberParameter& param) {
    playerID = param.PlayerID;
    displayId = param.DisplayId;
    name = param.Name;
    logOutMinute = param.LogOutMinute;
    role = param.Role;
    introduction = param.Introduction;
    permissionFlags = GetPermissionFlags(param.Permissions);
}

bool BondMemberData::IsLeader() const { return role == BondRoleCategory::BOND_LEADER; }

// Folds the granted permissions into one bit mask; entries without HasPermission add nothing. If
// the types with values 0 and 3 are granted, the result is 1 | 8 = 9.
std::int32_t BondMemberData::GetPermissionFlags(const std::vector<BondPermissionParameter>& permissions) {
    std::int32_t flags = 0;
    for (const BondPermissionParameter& permission : permissions)
        if (permission.HasPermission)
            flags |= GetPermissionFlag(permission.Type);
    return flags;
}

void BondData::FromPacket(const BondParameter& param) {
    bondId = param.BondID;
    name = param.Name;
    memberCount = param.MemberCount;
    memberMax = param.MemberMax;
    bondLevel = param.BondLevel;
    maxBondLevel = param.MaxBondLevel;
    totalContribution = param.TotalContribution;
    totalPoint = param.TotalPoint;
    // The hideout status is optional, and without it the last known status stays.
    if (param.HideoutStatus)
        hideoutStatus.SetStatus(*param.HideoutStatus);
}

void BondData::FromPacket(const BondDetailEvent& packet) {
    // The event carries the complete member list, so the old one is discarded. Pointers obtained
    // from GetMemberData become invalid here.
    bondMembers.clear();
    for (const BondMemberParameter& param : packet.MemberList)
        bondMembers.emplace_back().FromPacket(param);
    myMemberId = packet.MyMemberID;
}

void BondData::FromPacket(const BondContributionInfoEvent& packet) {
    needNextZell = packet.needNextZell;
    needNextPoint = packet.needNextPoint;
    FromPacket(packet.bond);
}

const BondMemberData* BondData::GetMemberData(std::int32_t playerId) const {
    // Casting const away is harmless because the other overload only searches, and the result is
    // const again.
    return const_cast<BondData*>(this)->GetMemberData(playerId);
}
// The pointer refers to an element of bondMembers, so don't keep it across RemoveMemberData or a
// new member list.
BondMemberData* BondData::GetMemberData(std::int32_t playerId) {
    const auto member = std::ranges::find(bondMembers, playerId, &BondMemberData::playerID);
    return member == bondMembers.end() ? nullptr : &*member;
}

void BondData::RemoveMemberData(std::int32_t playerId) {
    const auto member = std::ranges::find(bondMembers, playerId, &BondMemberData::playerID);
    if (member != bondMembers.end())
        bondMembers.erase(member);
}

} // namespace game
