/*
 * Rebuilds the member list from each full packet, then applies single departures and leader
 * changes to it by character ID.
 */
#include "data/player/social/PartyMemberList.h"

#include "net/message/social/PartyMessages.h"

#include <algorithm>

namespace game {

void PartyMemberInfo::FromPacket(const PartyMemberParameter& param) {
    characterId = param.CharacterId;
    characterName = param.CharacterName;
    jobId = param.JobId;
    jobLevel = param.JobLevel;
    mapId = param.MapId;
    logOutMinute = param.LogOutMinute;
    roleType = static_cast<PartyRoleType>(param.RoleTypeByte.value);
}

void PartyMemberList::FromPacket(const PartyListEvent& packet) {
    partyMembers.clear();
    for (const PartyMemberParameter& param : packet.PartyMembers)
        partyMembers.emplace_back().FromPacket(param);
    memberMaxNum = packet.MemberMaxNum;
}

void PartyMemberList::RemovePartyMember(std::int32_t characterId) {
    // Searches from the back. A reverse iterator's base() points one element further on, hence
    // std::next: in {A, B, C}, a match on B has its base at C, and the next one's base is B.
    const auto member = std::find_if(partyMembers.rbegin(), partyMembers.rend(),
                                     [&](const PartyMemberInfo& info) { return info.characterId == characterId; });
    if (member != partyMembers.rend())
        partyMembers.erase(std::next(member).base());
}

void PartyMemberList::ChangeLeader(std::int32_t characterId) {
    // Every other member is reset to None, so the former leader needs no separate step. An ID that
    // isn't in the list leaves no member as leader.
    for (PartyMemberInfo& member : partyMembers)
        member.roleType = member.characterId == characterId ? PartyRoleType::Leader : PartyRoleType::None;
}

} // namespace game
