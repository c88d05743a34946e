/*
 * Takes the party ID and role from a packet; IsLeader then relies on the role alone, not on
 * IsJoined.
 */
#include "data/player/social/PartyInfo.h"

#include "net/message/social/PartyMessages.h"

namespace game {

void PartyInfo::FromPacket(const PartyInfoEvent& packet) {
    currentPartyId = packet.PartyId;
    currentRoleType = static_cast<PartyRoleType>(packet.RoleTypeByte.value);
}

bool PartyInfo::IsLeader() const { return currentRoleType == PartyRoleType::Leader; }

} // namespace game
