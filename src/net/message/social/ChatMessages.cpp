/*
 * Pairs the members of the messages for chat, announcements, channels and the choice of leader
 * with their packet keys. Both channel events carry nothing but a result.
 */
#include "net/message/social/ChatMessages.h"

namespace game {

// ChatEvent reuses 11, 12 and 30 from this request, but 30 changes from the recipient to the
// author.
PACKET_MEMBERS(ChatReq, {11, &Self::message}, {12, &Self::chatType, PacketType::ByteInt}, {30, &Self::characterId})
PACKET_MEMBERS(ChatAddPartyReq, {0, &Self::Type, PacketType::ByteInt}, {1, &Self::TargetId}, {2, &Self::Message})
PACKET_MEMBERS(ChatEvent, {0, &Self::GmFlg}, {11, &Self::message}, {12, &Self::chatType, PacketType::ByteInt},
               {30, &Self::characterId}, {91, &Self::name})
PACKET_MEMBERS(AnnounceEvent, {1, &Self::AnnounceId}, {2, &Self::EndTime}, {11, &Self::Message})
PACKET_MEMBERS(ChannelSelectReq, {0, &Self::channelId}, {1, &Self::password})
PACKET_MEMBERS(ChannelSelectEvent, {0, &Self::result, PacketType::ByteInt})
PACKET_MEMBERS(ChannelCreateReq, {0, &Self::password})
PACKET_MEMBERS(ChannelCreateEvent, {0, &Self::result, PacketType::ByteInt})
PACKET_MEMBERS(ChangeLeaderReq, {1, &Self::Index})

} // namespace game
