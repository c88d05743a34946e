/*
 * Assigns keys to the members of the guild recruitment and application messages; a key has meaning
 * only within its own packet. BondRecruitmentEvent2 has no list here because it inherits
 * GetMembers, so a change to the list of BondRecruitmentEvent alters both events.
 * BondRecruitmentParameter is nested in the recruitment, reference and auto-invite events, so its
 * keys must suit all of them.
 */
#include "net/message/bond/BondRecruitmentMessages.h"

namespace game {

PACKET_MEMBERS(BondRecruitmentReq, {1, &Self::BondId}, {2, &Self::ReqType, PacketType::ByteInt}, {3, &Self::Message})
PACKET_MEMBERS(BondRecruitmentParameter, {1, &Self::BondId}, {2, &Self::RecruitmentTimes}, {3, &Self::StartTime},
               {4, &Self::BondName}, {5, &Self::Message})
PACKET_MEMBERS(BondRecruitmentEvent, {1, &Self::Result, PacketType::ByteInt}, {2, &Self::Params},
               {3, &Self::AutoInviteOn})
PacketMembers BondRecruitmentReferenceReq::GetMembers() const { return {}; }
// Without a Result, Params moves up to key 1; BondRecruitmentEvent and AutoBondInviteEvent have it
// at 2.
PACKET_MEMBERS(BondRecruitmentReferenceEvent, {1, &Self::Params})
PACKET_MEMBERS(BondApplicationReq, {1, &Self::BondId}, {2, &Self::Message})
PACKET_MEMBERS(BondApplicationEvent, {1, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(BondApplicationReferenceReq, {1, &Self::BondId})
PACKET_MEMBERS(BondApplicationParameter, {1, &Self::BondId}, {2, &Self::RecruitmentTimes}, {3, &Self::ApplicatedTime},
               {4, &Self::CharacterId}, {5, &Self::CharacterName}, {6, &Self::Message})
PACKET_MEMBERS(BondApplicationReferenceEvent, {1, &Self::Params})
PACKET_MEMBERS(BondApplicationApprovalReq, {1, &Self::BondId}, {2, &Self::CharacterId}, {3, &Self::isApproval})
PACKET_MEMBERS(BondApplicationApprovalEvent, {1, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(AutoBondModeChangeReq, {1, &Self::BondId}, {2, &Self::ChangeType, PacketType::ByteInt})
PacketMembers AutoBondApplicationReq::GetMembers() const { return {}; }
// Result is a BondApplicationResult, so 3 means AlreadyResult here, not NoRight as in
// BondRecruitmentEvent.
PACKET_MEMBERS(AutoBondInviteEvent, {1, &Self::Result, PacketType::ByteInt}, {2, &Self::Params})

} // namespace game
