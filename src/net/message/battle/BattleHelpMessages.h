#pragma once

#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <string>

namespace game {

enum class AssistantReqCode {
    Application = 0,
    Cancel = 1,
    Reference = 2,
};

enum class AssistanEventCode {
    Accepted = 0,
    Cancel = 1,
    Failed = 2,
};

enum class ApplyPvPBattleReason {
    Success = 1,
    SelectCancel = 2,
    AutoCancel = 3,
};

enum class ApplyPvPBattleInfoReason {
    Cancel = 0,
    Success = 1,
    SelectCancel = 2,
    AutoCancel = 3,
};

// Requests help in a battle, or cancels that request.
struct AssistantRecruitmentReq : RequestPacket<RequestCode::AssistantRecruitment> {
    PacketMembers GetMembers() const override;

    AssistantReqCode RecruitmentCode{}; // Application or Cancel
};

// Offers to help another player.
struct AssistantApplicationReq : RequestPacket<RequestCode::AssistantApplication> {
    PacketMembers GetMembers() const override;

    AssistantReqCode ApplicationCode{};
};

// Response to AssistantApplicationReq. Accepted starts the matching, Cancel ends it, Failed changes nothing.
struct AssistantApplicationEvent : EventPacket<EventCode::AssistantApplication> {
    PacketMembers GetMembers() const override;

    AssistanEventCode ResultCode{};
};

// The player was matched with another one who requested help.
struct AssistantMatchingEvent : EventPacket<EventCode::AssistantMatching> {
    PacketMembers GetMembers() const override;

    std::int32_t MapGameId = 0; // ID of the battle's map
    Vector3Parameter Position;  // position of the player who requested help
    float Rotation = 0;         // rotation of the player who requested help, in degrees
    std::string BossName;
    std::string RecruiterName;
};

// The battle that the player was about to join has ended.
struct AssistantTargetBattleFinishedEvent : EventPacket<EventCode::AssistantTargetBattleFinished> {
    PacketMembers GetMembers() const override;
};

// Another player requests a duel.
struct ApplyPvPBattleEvent : EventPacket<EventCode::ApplyPvPBattle> {
    PacketMembers GetMembers() const override;

    std::int32_t ChallengerId = 0; // ID of the other player's character
};

// Response to ApplyPvPBattleEvent.
struct ApplyPvPBattleReq : RequestPacket<RequestCode::ApplyPvPBattle> {
    PacketMembers GetMembers() const override;

    ApplyPvPBattleReason PvPReason{}; // AutoCancel: the player is busy
};

// The result of a duel request.
struct ApplyPvPBattleInfoEvent : EventPacket<EventCode::ApplyPvPBattleInfo> {
    PacketMembers GetMembers() const override;

    ApplyPvPBattleInfoReason PvPReason{};
};

} // namespace game
