#pragma once

#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

enum class BondRecruitmentType {
    Cancel = 0,
    NewWanted = 1,
    ChangeMessage = 2,
    Reference = 3,
};

enum class BondRecruitmentResult {
    Success = 0,
    AlreadyRecruited = 1,
    UpperLimitOfMembers = 2,
    NoRight = 3,
    NotRecruited = 4,
    Busy = 5,
};

enum class BondApplicationResult {
    Success = 0,
    AlreadyBelong = 1,
    UpperLimitOfBonds = 2,
    AlreadyResult = 3,
    UpperLimitOfMembers = 4,
    Busy = 5,
    NotRecruited = 10,
    NotApplicated = 11,
};

enum class AutoBondModeChangeType {
    AutoInviteOff = 0,
    AutoInviteOn = 1,
    ReferenceMode = 2,
};

// Starts or ends a guild's recruitment on the notice boards.
struct BondRecruitmentReq : RequestPacket<RequestCode::BondRecruitment> {
    PacketMembers GetMembers() const override;

    std::int32_t BondId = 0;
    BondRecruitmentType ReqType{};
    std::string Message;
};

// A guild that is recruiting members.
struct BondRecruitmentParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t BondId = 0;
    std::int32_t RecruitmentTimes = 0; // unused by the client
    DateTimePacket StartTime;
    std::string BondName;
    std::string Message;
};

struct BondRecruitmentEvent : EventPacket<EventCode::BondRecruitment> {
    PacketMembers GetMembers() const override;

    BondRecruitmentResult Result{};
    std::vector<BondRecruitmentParameter> Params;
    bool AutoInviteOn = false; // whether the guild accepts applications automatically
};

// The newer form of BondRecruitmentEvent, with the same members.
struct BondRecruitmentEvent2 : BondRecruitmentEvent {
    static constexpr EventCode Code = EventCode::BondRecruitment2;
    std::uint8_t GetCode() const override { return static_cast<std::uint8_t>(Code); }
};

// Requests the guilds that recruit members on the notice boards.
struct BondRecruitmentReferenceReq : RequestPacket<RequestCode::BondRecruitmentReference> {
    PacketMembers GetMembers() const override;
};

struct BondRecruitmentReferenceEvent : EventPacket<EventCode::BondRecruitmentReference> {
    PacketMembers GetMembers() const override;

    std::vector<BondRecruitmentParameter> Params;
};

// Requests to join a guild.
struct BondApplicationReq : RequestPacket<RequestCode::BondApplication> {
    PacketMembers GetMembers() const override;

    std::int32_t BondId = 0;
    std::string Message;
};

struct BondApplicationEvent : EventPacket<EventCode::BondApplication> {
    PacketMembers GetMembers() const override;

    BondApplicationResult Result{};
};

// Requests the applications to a guild.
struct BondApplicationReferenceReq : RequestPacket<RequestCode::BondApplicationReference> {
    PacketMembers GetMembers() const override;

    std::int32_t BondId = 0;
};

// An application to a guild.
struct BondApplicationParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t BondId = 0;
    std::int32_t RecruitmentTimes = 0;
    DateTimePacket ApplicatedTime;
    std::int32_t CharacterId = 0;
    std::string CharacterName;
    std::string Message;
};

struct BondApplicationReferenceEvent : EventPacket<EventCode::BondApplicationReference> {
    PacketMembers GetMembers() const override;

    std::vector<BondApplicationParameter> Params;
};

// Accepts or rejects an application.
struct BondApplicationApprovalReq : RequestPacket<RequestCode::BondApplicationApproval> {
    PacketMembers GetMembers() const override;

    std::int32_t BondId = 0;
    std::int32_t CharacterId = 0;
    bool isApproval = false;
};

struct BondApplicationApprovalEvent : EventPacket<EventCode::BondApplicationApproval> {
    PacketMembers GetMembers() const override;

    BondApplicationResult Result{};
};

// Enables or disables the automatic acceptance of applications.
struct AutoBondModeChangeReq : RequestPacket<RequestCode::AutoBondModeChange> {
    PacketMembers GetMembers() const override;

    std::int32_t BondId = 0;
    AutoBondModeChangeType ChangeType{};
};

// Searches for a guild that accepts applications automatically.
struct AutoBondApplicationReq : RequestPacket<RequestCode::AutoBondApplication> {
    PacketMembers GetMembers() const override;
};

struct AutoBondInviteEvent : EventPacket<EventCode::AutoBondInvite> {
    PacketMembers GetMembers() const override;

    BondApplicationResult Result{};
    std::vector<BondRecruitmentParameter> Params; // the matching guilds
};

} // namespace game
