/*
 * Pairs the members of the messages for friends, talks and contact blocking with their packet
 * keys. The friend list arrives as FriendCollectionEvent, whose Header has an operation and a page
 * number, while FriendDifferenceEvent carries a single Friend. Talks follow the same pattern:
 * FriendTalkListEvent has a TalkList, and FriendTalkPushNoticeEvent one Talk, both with the
 * FriendId and the unread number.
 */
#include "net/message/social/FriendMessages.h"

namespace game {

// Similar members don't always have the same key, so look up the table of the type in question
// before copying an entry. MaxAcquireNumber is 18 in FriendUnreadLogReq but 17 in
// FriendPastLogReq, and Mood is 100 in FriendParameter but 10 in FriendMoodChangeReq. Conversely,
// 13 is Response in FriendRefusalEvent and TalkList in FriendTalkListEvent.
PACKET_MEMBERS(FriendBaseParameter, {1, &Self::FriendId}, {2, &Self::PartnerId}, {3, &Self::State, PacketType::ByteInt},
               {4, &Self::Name})
PACKET_MEMBERS(FriendParameter, {5, &Self::BaseParam}, {6, &Self::ServerIndex}, {7, &Self::InOutTime},
               {100, &Self::Mood}, {14, &Self::UnreadNumber}, {11, &Self::LastUnreadTalkTime},
               {8, &Self::ComebackMailSend})
PACKET_MEMBERS(FriendCollectionHeaderParameter, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::PageNum})
PACKET_MEMBERS(FriendCollectionEvent, {0, &Self::Header}, {1, &Self::ComeBackSpanTotalDays}, {8, &Self::Friends},
               {9, &Self::FriendUpperLimit})
PACKET_MEMBERS(FriendDifferenceEvent, {3, &Self::Friend})
PACKET_MEMBERS(FriendRefusalEvent, {1, &Self::FriendId}, {12, &Self::Request}, {13, &Self::Response})
PACKET_MEMBERS(FriendTalkParam, {20, &Self::TalkId}, {10, &Self::Message}, {19, &Self::readState, PacketType::ByteInt},
               {11, &Self::TalkTime})
PACKET_MEMBERS(FriendTalkListEvent, {1, &Self::FriendId}, {13, &Self::TalkList}, {14, &Self::UnreadNumber})
PACKET_MEMBERS(FriendTalkPushNoticeEvent, {1, &Self::FriendId}, {12, &Self::Talk}, {14, &Self::UnreadNumber})
PACKET_MEMBERS(FriendAttractReq, {2, &Self::PartnerId})
PACKET_MEMBERS(FriendRelationReq, {1, &Self::FriendId}, {2, &Self::PartnerId},
               {3, &Self::NewState, PacketType::ByteInt})
PACKET_MEMBERS(FriendCollectionReq, {0, &Self::Operation, PacketType::ByteInt})
PACKET_MEMBERS(FriendTalkReq, {1, &Self::FriendId}, {2, &Self::PartnerId}, {10, &Self::Message})
PACKET_MEMBERS(FriendUnreadLogReq, {1, &Self::FriendId}, {18, &Self::MaxAcquireNumber})
PACKET_MEMBERS(FriendPastLogReq, {1, &Self::FriendId}, {16, &Self::UpperLimitTime}, {17, &Self::MaxAcquireNumber})
PACKET_MEMBERS(FriendMakeAlreadyReadReq, {1, &Self::FriendId})
PACKET_MEMBERS(FriendMoodChangeReq, {10, &Self::Mood})
PACKET_MEMBERS(CommunityContactBlockReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::TargetCharacterIds})
PACKET_MEMBERS(CommunityContactBlockParameter, {0, &Self::characterId}, {1, &Self::characterName})
PACKET_MEMBERS(CommunityContactBlockEvent, {0, &Self::Operation, PacketType::ByteInt},
               {1, &Self::Result, PacketType::ByteInt}, {2, &Self::CharacterList}, {3, &Self::BlockUpperLimit})

} // namespace game
