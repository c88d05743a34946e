#pragma once

#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

// The relation between two players. They are friends if they follow each other.
enum class FriendState {
    Refused = 0,
    Friend = 1,
    Follower = 2,
    Follow = 3,
};

enum class FriendCollectionHeaderOperationCode {
    FollowPageNum = 1,
    FollowList = 2,
    FollowerPageNum = 3,
    FollowerList = 4,
};

enum class FriendCollectionOperationCode {
    GetFollowerList = 1,
};

enum class FriendRequest {
    NoRequest = 0,
    Attract = 1,
    Relation = 2,
    Talk = 3,
    Mood = 4,
    UnreadLog = 5,
    PastLog = 6,
};

enum class FriendResponse {
    ResponseWaiting = 0,
    Success = 1,
    UndefinedError = 2,
    PartnerIsNotExisting = 3,
    InvalidPartnetId = 4,
    InvalidFriendId = 5,
    SameStateDesignation = 6,
    ImpossibleState = 7,
    AccessIsBusy = 8,
    AlreadyRegistered = 9,
    InvalidMessage = 10,
    NoEstablishment = 11,
    NotFoundStamp = 12,
    ReachLimit = 13,
    Block = 14,
};

enum class CommunityContactBlockOperationCode {
    Block = 1,
    BlockCancel = 2,
    BlockListInfo = 3,
    GetContactList = 4,
    SendComebackMail = 5,
};

enum class CommunityContactBlockResult {
    Success = 0,
    Failure = 1,
    InvalidCharacterId = 2,
    AlreadyRegisteredBlockList = 3,
    AlreadyBlockCancel = 4,
    BlockUpperLimit = 5,
    OutOfPeriod = 6,
    ServerIsBusy = 7,
    AlreadySendComeBackMail = 8,
};

struct FriendBaseParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t FriendId = 0;  // ID of the relation between the two players
    std::int32_t PartnerId = 0; // character ID of the other player
    FriendState State{};
    std::string Name;
};

struct FriendParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    FriendBaseParameter BaseParam;
    std::int8_t ServerIndex = 0; // index of the other player's game server
    DateTimePacket InOutTime;    // the other player's last login or logout
    std::string Mood;
    std::int32_t UnreadNumber = 0;                 // number of unread messages
    DateTimePacket LastUnreadTalkTime;             // time of the newest unread message
    std::optional<ByteParameter> ComebackMailSend; // not 0 if the player has already asked this friend to return
};

struct FriendCollectionHeaderParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    FriendCollectionHeaderOperationCode Operation{};
    std::int32_t PageNum = 0; // number of pages that follow, for FollowPageNum and FollowerPageNum
};

// The player's friends or followers: either a complete list, or a header with the number of pages, followed by the
// pages.
struct FriendCollectionEvent : EventPacket<EventCode::FriendCollection> {
    static constexpr std::int32_t PacketLimit = 100;
    PacketMembers GetMembers() const override;

    std::optional<FriendCollectionHeaderParameter> Header;
    // Number of days that a friend must have been offline before the player can ask them to return. Absent if the
    // player can't ask friends to return.
    std::optional<IntegerParameter> ComeBackSpanTotalDays;
    std::vector<FriendParameter> Friends; // at most PacketLimit per page
    std::int32_t FriendUpperLimit = 0;
};

// The relation to another player has changed.
struct FriendDifferenceEvent : EventPacket<EventCode::FriendDifference> {
    PacketMembers GetMembers() const override;

    FriendParameter Friend;
};

// A request about friends was rejected or has failed.
struct FriendRefusalEvent : EventPacket<EventCode::FriendRefusal> {
    PacketMembers GetMembers() const override;

    std::int32_t FriendId = 0;
    FriendRequest Request{};
    FriendResponse Response{};
};

struct FriendTalkParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    enum class ReadState {
        IsSpeaker = 0,
        IsUnRead = 1,
        IsAlreadyRead = 2,
    };

    std::int64_t TalkId = 0;
    std::string Message;
    ReadState readState{};
    DateTimePacket TalkTime;
};

// Response to FriendUnreadLogReq and FriendPastLogReq.
struct FriendTalkListEvent : EventPacket<EventCode::FriendTalkList> {
    PacketMembers GetMembers() const override;

    std::int32_t FriendId = 0;
    std::vector<FriendTalkParam> TalkList;
    std::int32_t UnreadNumber = 0; // number of messages that are still unread
};

// A friend has sent a message.
struct FriendTalkPushNoticeEvent : EventPacket<EventCode::FriendTalkPushNotice> {
    PacketMembers GetMembers() const override;

    std::int32_t FriendId = 0;
    FriendTalkParam Talk;
    std::int32_t UnreadNumber = 0;
};

// Follows a player.
struct FriendAttractReq : RequestPacket<RequestCode::FriendAttract> {
    PacketMembers GetMembers() const override;

    std::int32_t PartnerId = 0;
};

struct FriendRelationReq : RequestPacket<RequestCode::FriendRelation> {
    PacketMembers GetMembers() const override;

    std::int32_t FriendId = 0;
    std::int32_t PartnerId = 0;
    FriendState NewState{}; // the client only sends Refused, to unfollow a player
};

struct FriendCollectionReq : RequestPacket<RequestCode::FriendCollection> {
    PacketMembers GetMembers() const override;

    FriendCollectionOperationCode Operation{};
};

struct FriendTalkReq : RequestPacket<RequestCode::FriendTalk> {
    PacketMembers GetMembers() const override;

    std::int32_t FriendId = 0;
    std::int32_t PartnerId = 0;
    std::string Message;
};

struct FriendUnreadLogReq : RequestPacket<RequestCode::FriendUnreadLog> {
    PacketMembers GetMembers() const override;

    std::int32_t FriendId = 0;
    std::int32_t MaxAcquireNumber = 0;
};

struct FriendPastLogReq : RequestPacket<RequestCode::FriendPastLog> {
    PacketMembers GetMembers() const override;

    std::int32_t FriendId = 0;
    DateTimePacket UpperLimitTime; // only messages older than this are requested
    std::int32_t MaxAcquireNumber = 0;
};

struct FriendMakeAlreadyReadReq : RequestPacket<RequestCode::FriendMakeAlreadyRead> {
    PacketMembers GetMembers() const override;

    std::int32_t FriendId = 0;
};

// Sets the status message next to the player's name.
struct FriendMoodChangeReq : RequestPacket<RequestCode::FriendMoodChange> {
    PacketMembers GetMembers() const override;

    std::string Mood;
};

// Blocks players, requests the names of contacts, and asks friends to return.
struct CommunityContactBlockReq : RequestPacket<RequestCode::CommunityContactBlock> {
    PacketMembers GetMembers() const override;

    CommunityContactBlockOperationCode Operation{};
    std::vector<std::int32_t> TargetCharacterIds;
};

struct CommunityContactBlockParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::string characterName;
};

struct CommunityContactBlockEvent : EventPacket<EventCode::CommunityContactBlock> {
    PacketMembers GetMembers() const override;

    CommunityContactBlockOperationCode Operation{};
    CommunityContactBlockResult Result{};
    std::vector<CommunityContactBlockParameter> CharacterList; // players that the operation affected or listed
    std::int32_t BlockUpperLimit = 0;                          // maximum number of blocked players
};

} // namespace game
