/*
 * Pairs the members of the messages for notice boards, likes, moods, NPC appearances and silencing
 * with their packet keys. Some events nest another record: NoticeBoardGetLogEvent holds a list of
 * NoticeBoardTextParameter, NoticeBoardPostEvent a single one, and OtherMoodEvent puts the power
 * and the result into its Status.
 */
#include "net/message/social/CommunityMessages.h"

namespace game {

// CharacterId and Created are optional, so a post can lack them and readers must check before use.
// The key of a character ID also depends on the message: 3 here, 32 in OtherMoodReq and 30 in
// NpcPcEvent.
PACKET_MEMBERS(NoticeBoardTextParameter, {0, &Self::Text}, {1, &Self::WrittenByMe}, {2, &Self::Name},
               {3, &Self::CharacterId}, {4, &Self::Created})
PACKET_MEMBERS(NoticeBoardGetLogReq, {0, &Self::NoticeBoardID})
PACKET_MEMBERS(NoticeBoardGetLogEvent, {0, &Self::Texts})
PACKET_MEMBERS(NoticeBoardPostReq, {0, &Self::NoticeBoardID}, {1, &Self::Text}, {2, &Self::SignName})
PACKET_MEMBERS(NoticeBoardPostEvent, {0, &Self::Result}, {1, &Self::Text})
PACKET_MEMBERS(LikeReq, {0, &Self::DestinationObjectId})
PACKET_MEMBERS(LikeWithTargetReq, {0, &Self::DestinationObjectId}, {1, &Self::TargetType})
PACKET_MEMBERS(LikeNotifyEvent, {0, &Self::Increment}, {1, &Self::TotalPoint}, {2, &Self::SenderObjectId},
               {3, &Self::CountInDay}, {4, &Self::SenderName})
PACKET_MEMBERS(MyMoodEvent, {10, &Self::Message})
PACKET_MEMBERS(OtherMoodReq, {32, &Self::CharacterId})
PACKET_MEMBERS(OtherMoodParameter, {0, &Self::totalPower}, {1, &Self::result, PacketType::ByteInt})
PACKET_MEMBERS(OtherMoodEvent, {32, &Self::CharacterId}, {10, &Self::Mood}, {2, &Self::BondName}, {3, &Self::JobId},
               {4, &Self::Status})
PACKET_MEMBERS(NpcPcReq, {1, &Self::indexes})
PACKET_MEMBERS(NpcPcEvent, {1, &Self::NpcIndex}, {30, &Self::CharacterId}, {91, &Self::Name},
               {92, &Self::avatarType, PacketType::ByteInt}, {154, &Self::humanAvatar})
PACKET_MEMBERS(SilenceReq, {51, &Self::level}, {32, &Self::characterId}, {223, &Self::periodMinite})

} // namespace game
