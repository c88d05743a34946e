/*
 * Gives the card game and lottery messages their field tables. The tables nest:
 * ZephCardBattleEvent lists ActionParam, whose elements have their own table, and that one lists
 * effect, whose elements have another. Keys count only within one struct, so each table can start
 * again at 0.
 */
#include "net/message/activity/ZephMessages.h"

namespace game {

// BattleColor is listed without ByteInt, unlike Operation and Result beside it: its enum is based
// on std::int8_t and includes None = -1.
PACKET_MEMBERS(ZephCardBattleInviteParameter, {0, &Self::targetCharacterId}, {1, &Self::gameRule, PacketType::ByteInt},
               {2, &Self::isNpc}, {3, &Self::isAccept})
PACKET_MEMBERS(ZephCardBattleReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::InviteParam},
               {2, &Self::CardDeckNumber}, {3, &Self::CardId})
PACKET_MEMBERS(ZephCardBattleActionEffectParameter, {0, &Self::elementalType, PacketType::ByteInt}, {1, &Self::value})
PACKET_MEMBERS(ZephCardBattleActionParameter, {0, &Self::characterId}, {1, &Self::victoriesCount}, {2, &Self::effect},
               {3, &Self::fieldBuffIds})
PACKET_MEMBERS(ZephCardBattleDeckParameter, {0, &Self::number}, {1, &Self::name}, {2, &Self::cardIds})
PACKET_MEMBERS(ZephCardBattleEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::InviteParam}, {3, &Self::BattleColor}, {4, &Self::ActionParam}, {5, &Self::Reward},
               {6, &Self::CardIds}, {7, &Self::Decks}, {8, &Self::EndTime})
PACKET_MEMBERS(ZephLotteryReq, {0, &Self::OperationBinary, PacketType::ByteInt}, {1, &Self::ZephLotteryId},
               {2, &Self::OrderCount})
PACKET_MEMBERS(ZephLotteryParameter, {0, &Self::number}, {1, &Self::playTime})
PACKET_MEMBERS(ZephLotteryEvent, {0, &Self::OperationBinary, PacketType::ByteInt},
               {1, &Self::Result, PacketType::ByteInt}, {2, &Self::ResidualNumber}, {3, &Self::NumberList})

} // namespace game
