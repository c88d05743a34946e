/*
 * Holds the field tables for starting battles, reviving after defeat and switching the solo mode,
 * plus the effect record that action results carry.
 */
#include "net/message/battle/BattleStartMessages.h"

namespace game {

PACKET_MEMBERS(TrySymbolBattleReq, {30, &Self::fieldEnemyId}, {120, &Self::soloMode})
PACKET_MEMBERS(TryQuestBattleReq, {24, &Self::enemyPartyId}, {120, &Self::soloMode})
PacketMembers TryNextBattleReq::GetMembers() const { return {}; }
// ParameterEffectInfoPacket sends type as one packed number. With both group IDs 0, a type of
// 0x02010005 reads as effect type 5, group 1 and group 2; a nonzero groupId1 or groupId2 overrides
// its packed part.
PACKET_MEMBERS(TryPvPBattleReq, {0, &Self::targetId})
PACKET_MEMBERS(RespawnReq, {209, &Self::reviveType})
PACKET_MEMBERS(RespawnEvent, {1, &Self::result}, {208, &Self::reason})
PACKET_MEMBERS(ResurrectionChoicesEvent, {0, &Self::Choice}, {1, &Self::RemainingTimeSec}, {2, &Self::needGem})
PACKET_MEMBERS(ResurrectionChoicesReplyReq, {0, &Self::Reply}, {200, &Self::Identifier})
PACKET_MEMBERS(ResurrectionChoicesReplyEvent, {0, &Self::Result}, {1, &Self::AfterGem})
PACKET_MEMBERS(SoloModeReq, {210, &Self::soloMode, PacketType::ByteInt})
PACKET_MEMBERS(SoloModeEvent, {210, &Self::soloMode, PacketType::ByteInt})
PACKET_MEMBERS(ParameterEffectInfoPacket, {2, &Self::type}, {6, &Self::index}, {3, &Self::value1}, {5, &Self::value2},
               {11, &Self::Value3}, {7, &Self::critical}, {8, &Self::weak}, {12, &Self::groupId1},
               {13, &Self::groupId2})

} // namespace game
