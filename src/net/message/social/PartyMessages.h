#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class PartyListOperationCode {
    GetPartyList = 0,
    ChangeLeader = 1,
    StartRecruit = 2,
    ChangeRecruit = 3,
    EndRecruit = 4,
    GetRecruitList = 5,
    PartyApplication = 6,
    GetOwnRecruit = 7,
};

enum class PartyListResult {
    Failure = 0,
    Success = 1,
    NotFoundCharacter = 2,
    FailureByRole = 3,
    OutOfPartyMember = 4,
    OutOfRecruitInterval = 5,
    CacheIsEnabled = 6,
    NotJoinParty = 7,
};

enum class PartyOperationResult {
    Nil = 0,
    Success = 1,
    NotFoundParty = 2,
    NotFoundPlayer = 3,
    FullMember = 4,
    AlreadyJoinParty = 5,
    IsBusy = 6,
    Cancel = 7,
    InviteAnotherPlayer = 8,
    TargetBlocked = 9,
};

enum class PartyNotifyType {
    Nil = 0,
    Join = 1,
    Expulsion = 2,
    Leave = 3,
    InfoPartyId = 4,
    Invite = 5,
    EntryGroupFinder = 6,
    ChangeRole = 7,
};

enum class PartyRoleType {
    None = 0,
    Leader = 1,
};

enum class MatchingType {
    BossMatching = 0,
    Assistant = 1,
    Party = 2,
};

enum class MatchingResponseCode {
    Success = 0,
    FailureOutOfArea = 1,
    FailureUnknown = 2,
};

struct PartyMemberParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0;
    std::string CharacterName;
    std::int32_t JobId = 0;
    std::int32_t JobLevel = 0;
    std::int32_t MapId = 0;        // ID of the member's current map
    std::int32_t LogOutMinute = 0; // minutes since the member's logout
    ByteParameter RoleTypeByte;    // a PartyRoleType
};

// The recruitment settings of a party. In requests, optional members are absent.
struct PartyRecruitParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t PartyId = 0;
    std::string Message;
    std::uint8_t NeedCount = 0; // number of members that the party is looking for
    std::optional<std::string> PartyLeaderName;
    std::optional<DateTimePacket> StartTime;
    std::optional<DateTimePacket> EndTime;
    std::optional<ByteParameter> PartyCount; // current number of members
};

// Requests the party's members. Since protocol version 122, it can contain other operations.
struct PartyListReq : RequestPacket<RequestCode::PartyList> {
    PacketMembers GetMembers() const override;

    std::optional<ByteParameter> Operation;            // a PartyListOperationCode
    std::optional<PartyRecruitParameter> RecruitParam; // for StartRecruit and ChangeRecruit
    std::optional<IntegerParameter> TargetId;          // a character for ChangeLeader, a party for PartyApplication
    std::optional<GetPartyRecruitParameter> GetRecruitParam; // the requested page, for GetRecruitList
};

struct PartyListEvent : EventPacket<EventCode::PartyList> {
    PacketMembers GetMembers() const override;

    std::vector<PartyMemberParameter> PartyMembers;
    std::uint8_t MemberMaxNum = 0;
    std::optional<ByteParameter> Operation; // a PartyListOperationCode; absent for the list of members
    std::optional<ByteParameter> Result;    // a PartyListResult
    std::vector<PartyRecruitParameter> RecruitDatas;
    IntegerParameter RecruitCount; // number of recruiting parties on all pages
};

struct PartyInviteReq : RequestPacket<RequestCode::PartyInvite> {
    PacketMembers GetMembers() const override;

    std::int32_t TargetId = 0; // character ID
};

struct PartyInviteEvent : EventPacket<EventCode::PartyInvite> {
    PacketMembers GetMembers() const override;

    PartyOperationResult Result{};
};

// Response to an invitation.
struct PartyJoinReq : RequestPacket<RequestCode::PartyJoin> {
    PacketMembers GetMembers() const override;

    bool Result = false; // whether the player accepts
    std::int32_t PartyId = 0;
};

struct PartyJoinEvent : EventPacket<EventCode::PartyJoin> {
    PacketMembers GetMembers() const override;

    PartyOperationResult Result{};
    std::string InvitePlayerName;
};

// Leaves the party, or removes another member from it.
struct PartyLeaveReq : RequestPacket<RequestCode::PartyLeave> {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0;
};

struct PartyLeaveEvent : EventPacket<EventCode::PartyLeave> {
    PacketMembers GetMembers() const override;

    PartyOperationResult Result{};
};

// Notifies all members of a change in the party.
struct PartyInfoEvent : EventPacket<EventCode::PartyInfo> {
    PacketMembers GetMembers() const override;

    std::int32_t PartyId = 0;
    std::int32_t PlayerId = 0; // the member that the event is about
    std::string PlayerName;
    PartyNotifyType Type{};
    ByteParameter RoleTypeByte; // the receiver's PartyRoleType, for InfoPartyId, ChangeRole, and Join of the receiver
};

struct PartyMemberChangedEvent : EventPacket<EventCode::PartyMemberChanged> {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> partyMembers; // character IDs of all members
};

// Players are being matched for a battle.
struct MatchingStartEvent : EventPacket<EventCode::MatchingStart> {
    PacketMembers GetMembers() const override;

    MatchingType type{};
    std::int32_t minPeople = 0;
    std::int32_t maxPeople = 0;
    std::int32_t currentPeople = 0;
    std::int32_t remainingTime = 0; // seconds until the battle starts
    bool AssistOn = false;          // whether other players can join to help
    std::int32_t HostCharacterId = 0;
};

struct MatchingChangedEvent : EventPacket<EventCode::MatchingChanged> {
    PacketMembers GetMembers() const override;

    std::int32_t minPeople = 0;
    std::int32_t maxPeople = 0;
    std::int32_t currentPeople = 0;
    std::int32_t remainingTime = 0; // seconds until the battle starts
    bool AssistOn = false;
    std::int32_t HostCharacterId = 0;
};

struct MatchingResultEvent : EventPacket<EventCode::MatchingResult> {
    PacketMembers GetMembers() const override;

    MatchingResponseCode result{};
};

} // namespace game
