/*
 * Ties the fields of the party and matching messages to their numbers in a packet. The numbers are
 * part of the format shared with the server, so a field can be moved or renamed here, but not
 * renumbered on one side alone. The results of invite, join and leave name PacketType::ByteInt
 * explicitly, while other enum fields, such as PartyInfoEvent::Type, do without it.
 */
#include "net/message/social/PartyMessages.h"

namespace game {

// Numbers needn't be consecutive or in order: PartyInfoEvent goes from 3 to 6, and the matching
// events mix 1 to 3 with 226 to 228.
PACKET_MEMBERS(PartyMemberParameter, {0, &Self::CharacterId}, {1, &Self::CharacterName}, {2, &Self::JobId},
               {3, &Self::JobLevel}, {4, &Self::MapId}, {5, &Self::LogOutMinute}, {6, &Self::RoleTypeByte})
PACKET_MEMBERS(PartyRecruitParameter, {0, &Self::PartyId}, {1, &Self::Message}, {2, &Self::NeedCount},
               {3, &Self::PartyLeaderName}, {4, &Self::StartTime}, {5, &Self::EndTime}, {6, &Self::PartyCount})
PACKET_MEMBERS(PartyListReq, {0, &Self::Operation}, {1, &Self::RecruitParam}, {2, &Self::TargetId},
               {3, &Self::GetRecruitParam})
PACKET_MEMBERS(PartyListEvent, {0, &Self::PartyMembers}, {1, &Self::MemberMaxNum}, {2, &Self::Operation},
               {3, &Self::Result}, {4, &Self::RecruitDatas}, {5, &Self::RecruitCount})
PACKET_MEMBERS(PartyInviteReq, {0, &Self::TargetId})
PACKET_MEMBERS(PartyInviteEvent, {0, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(PartyJoinReq, {0, &Self::Result}, {1, &Self::PartyId})
PACKET_MEMBERS(PartyJoinEvent, {0, &Self::Result, PacketType::ByteInt}, {1, &Self::InvitePlayerName})
PACKET_MEMBERS(PartyLeaveReq, {0, &Self::CharacterId})
PACKET_MEMBERS(PartyLeaveEvent, {0, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(PartyInfoEvent, {0, &Self::PartyId}, {1, &Self::PlayerId}, {2, &Self::PlayerName}, {3, &Self::Type},
               {6, &Self::RoleTypeByte})
PACKET_MEMBERS(PartyMemberChangedEvent, {217, &Self::partyMembers})
PACKET_MEMBERS(MatchingStartEvent, {208, &Self::type}, {1, &Self::minPeople}, {226, &Self::maxPeople},
               {227, &Self::currentPeople}, {228, &Self::remainingTime}, {2, &Self::AssistOn},
               {3, &Self::HostCharacterId})
PACKET_MEMBERS(MatchingChangedEvent, {1, &Self::minPeople}, {226, &Self::maxPeople}, {227, &Self::currentPeople},
               {228, &Self::remainingTime}, {2, &Self::AssistOn}, {3, &Self::HostCharacterId})
PACKET_MEMBERS(MatchingResultEvent, {229, &Self::result})

} // namespace game
