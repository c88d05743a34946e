/*
 * Supplies the field tables for two exchanges, finding a helper for a battle and agreeing on a
 * duel.
 */
#include "net/message/battle/BattleHelpMessages.h"

namespace game {

PACKET_MEMBERS(AssistantRecruitmentReq, {1, &Self::RecruitmentCode, PacketType::ByteInt})
PACKET_MEMBERS(AssistantApplicationReq, {1, &Self::ApplicationCode, PacketType::ByteInt})
PACKET_MEMBERS(AssistantApplicationEvent, {1, &Self::ResultCode, PacketType::ByteInt})
PACKET_MEMBERS(AssistantMatchingEvent, {1, &Self::MapGameId}, {2, &Self::Position}, {3, &Self::Rotation},
               {4, &Self::BossName}, {5, &Self::RecruiterName})
PacketMembers AssistantTargetBattleFinishedEvent::GetMembers() const { return {}; }
// PvPReason shares key 0 in request and info event, but the enums differ: 0 means Cancel only in
// ApplyPvPBattleInfoReason.
PACKET_MEMBERS(ApplyPvPBattleEvent, {0, &Self::ChallengerId})
PACKET_MEMBERS(ApplyPvPBattleReq, {0, &Self::PvPReason, PacketType::ByteInt})
PACKET_MEMBERS(ApplyPvPBattleInfoEvent, {0, &Self::PvPReason, PacketType::ByteInt})

} // namespace game
