#pragma once

#include "core/const/CharacterTypes.h"
#include "net/message/HumanAvatarPacket.h"
#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class LikeTargetType {
    User = 0,
    Housing = 1,
};

enum class OtherMoodResult {
    Success = 0,
    Failure = 1,
};

enum class BanLevel {
    IgnoreVoice = 0,
    IgnoreAvatar = 1,
    BanSpeak = 2,
    KickOut = 3,
};

// A post on a notice board.
struct NoticeBoardTextParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::string Text;
    bool WrittenByMe = false;
    std::string Name;                        // name of the author, if the post is signed
    std::optional<std::int32_t> CharacterId; // ID of the author; since protocol version 36
    std::optional<DateTimePacket> Created;
};

struct NoticeBoardGetLogReq : RequestPacket<RequestCode::NoticeBoardGetLog> {
    PacketMembers GetMembers() const override;

    std::int32_t NoticeBoardID = 0;
};

struct NoticeBoardGetLogEvent : EventPacket<EventCode::NoticeBoardGetLog> {
    PacketMembers GetMembers() const override;

    std::vector<NoticeBoardTextParameter> Texts;
};

struct NoticeBoardPostReq : RequestPacket<RequestCode::NoticeBoardPost> {
    PacketMembers GetMembers() const override;

    std::int32_t NoticeBoardID = 0;
    std::string Text;
    bool SignName = false; // whether to show the author's name
};

struct NoticeBoardPostEvent : EventPacket<EventCode::NoticeBoardPost> {
    PacketMembers GetMembers() const override;

    enum class ResultEnum {
        Success = 0,
        Failed = 1,
        FailedNGWord = 2,
        FailedBAN = 3,
        FailedPosted = 4,
    };

    ResultEnum Result{};
    NoticeBoardTextParameter Text; // the post as published
};

// Likes another player.
struct LikeReq : RequestPacket<RequestCode::Like> {
    PacketMembers GetMembers() const override;

    std::int32_t DestinationObjectId = 0; // character ID
};

struct LikeWithTargetReq : RequestPacket<RequestCode::LikeWithTarget> {
    PacketMembers GetMembers() const override;

    std::int32_t DestinationObjectId = 0; // character ID, or for Housing the room ID
    LikeTargetType TargetType{};
};

// Another player has liked this player.
struct LikeNotifyEvent : EventPacket<EventCode::LikeNotify> {
    PacketMembers GetMembers() const override;

    std::int32_t Increment = 0;
    std::int32_t TotalPoint = 0;     // the player's like points
    std::int32_t SenderObjectId = 0; // character ID
    std::int32_t CountInDay = 0;
    std::string SenderName; // may be empty
};

// The player's own status message.
struct MyMoodEvent : EventPacket<EventCode::MyMood> {
    PacketMembers GetMembers() const override;

    std::string Message;
};

struct OtherMoodReq : RequestPacket<RequestCode::OtherMood> {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0;
};

struct OtherMoodParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t totalPower = 0;
    OtherMoodResult result{};
};

struct OtherMoodEvent : EventPacket<EventCode::OtherMood> {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0;
    std::string Mood;
    std::string BondName; // name of the guild
    std::int32_t JobId = 0;
    OtherMoodParameter Status;
};

// Requests the players whose appearances the NPCs of the map use.
struct NpcPcReq : RequestPacket<RequestCode::NpcPc> {
    PacketMembers GetMembers() const override;

    std::vector<std::uint8_t> indexes; // slots, from 0 to NpcPcList::SlotNum - 1
};

// Response to NpcPcReq for one NPC.
struct NpcPcEvent : EventPacket<EventCode::NpcPc> {
    PacketMembers GetMembers() const override;

    std::uint8_t NpcIndex = 0; // twice the slot requested by NpcPcReq, plus 1 if female
    std::int32_t CharacterId = 0;
    std::string Name;
    EntrantAvatarType avatarType{};
    HumanAvatarPacket humanAvatar;
};

// Silences or bans a character. Not sent by this client.
struct SilenceReq : RequestPacket<RequestCode::Silence> {
    PacketMembers GetMembers() const override;

    BanLevel level{};
    std::int32_t characterId = 0;
    std::int32_t periodMinite = 0; // duration in minutes
};

} // namespace game
