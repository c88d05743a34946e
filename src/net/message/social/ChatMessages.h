#pragma once

#include "core/const/ChatTypes.h"
#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <string>

namespace game {

struct ChatReq : RequestPacket<RequestCode::Chat> {
    PacketMembers GetMembers() const override;

    std::string message;
    ChatType chatType{};
    std::int32_t characterId = 0; // recipient of a private message, or 0
};

// A chat message to the party.
struct ChatAddPartyReq : RequestPacket<RequestCode::ChatAddParty> {
    PacketMembers GetMembers() const override;

    ChatType Type = ChatType::Party;
    std::int32_t TargetId = 0; // always 0
    std::string Message;
};

struct ChatEvent : EventPacket<EventCode::Chat> {
    PacketMembers GetMembers() const override;

    bool GmFlg = false; // whether a game master wrote the message
    std::string message;
    ChatType chatType{};
    std::int32_t characterId = 0; // ID of the author
    std::string name;
};

// An announcement by the operators.
struct AnnounceEvent : EventPacket<EventCode::Announce> {
    PacketMembers GetMembers() const override;

    std::int32_t AnnounceId = 0;
    DateTimePacket EndTime; // when to stop showing the announcement
    std::string Message;
};

// Changes to another channel of the map.
struct ChannelSelectReq : RequestPacket<RequestCode::ChannelSelect> {
    PacketMembers GetMembers() const override;

    std::int32_t channelId = 0; // 0 for the common channel
    std::int32_t password = 0;  // 0 for no password
};

struct ChannelSelectEvent : EventPacket<EventCode::ChannelSelect> {
    PacketMembers GetMembers() const override;

    enum class ChannelSelectResult {
        Success = 0,
        FieldPlayersMax = 1,
        MissPassWord = 2,
        FoundChannel = 3,
        NoChangeChannelMap = 4,
        ChannelRestriction = 5,
    };

    ChannelSelectResult result{};
};

struct ChannelCreateReq : RequestPacket<RequestCode::ChannelCreate> {
    PacketMembers GetMembers() const override;

    std::int32_t password = 0; // 0 for no password
};

struct ChannelCreateEvent : EventPacket<EventCode::ChannelCreate> {
    PacketMembers GetMembers() const override;

    enum class ChannelCreateResut {
        Success = 0,
        Failure = 1,
        NoChangeChannelMap = 4,
        ChannelRestriction = 5,
    };

    ChannelCreateResut result{};
};

// Selects the leader of the player's characters on the map.
struct ChangeLeaderReq : RequestPacket<RequestCode::ChangeLeader> {
    PacketMembers GetMembers() const override;

    std::int32_t Index = 0; // 0 for the player character, 1 for the partner
};

} // namespace game
