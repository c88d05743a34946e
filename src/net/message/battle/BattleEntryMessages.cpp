/*
 * Maps the fields of the messages for entering and leaving a battle to their packet keys.
 */
#include "net/message/battle/BattleEntryMessages.h"

namespace game {

// UsedSkillNum has key 0 yet stands last, so the entries aren't sorted by key.
PACKET_MEMBERS(EnterBattleEvent, {24, &Self::enemyPartyId}, {25, &Self::layoutId}, {33, &Self::characterIds},
               {37, &Self::skillIds}, {61, &Self::autoAttackId}, {120, &Self::battleRegulation},
               {210, &Self::preBattleDirectionId}, {0, &Self::UsedSkillNum})
PacketMembers EnterBattleAckReq::GetMembers() const { return {}; }
// Without fields, the packet's code is the whole message.
PacketMembers ExitBattleReq::GetMembers() const { return {}; }
PacketMembers ExitBattleEvent::GetMembers() const { return {}; }
PACKET_MEMBERS(EntrantBattleChangedEvent, {30, &Self::objectId}, {31, &Self::objectType, PacketType::ByteInt},
               {117, &Self::isBattle})

} // namespace game
