/*
 * Defines the packet keys for blackjack, roulette, slot machines and the numbers lottery. Each
 * game has a request and an event that both start with the operation under key 0, and the events
 * add the result under key 1. The remaining keys are numbered separately in each type, and smaller
 * records such as cards, bets and rooms are nested as members with tables of their own.
 */
#include "net/message/activity/CasinoMessages.h"

namespace game {

// Enum members name PacketType::ByteInt here, while the std::uint8_t members are listed without a
// type. A roulette bet with rule Single, index 7 and 100 medals thus has 18 under key 0, 7 under 1
// and 100 under 2. The same bet record serves the request's single betPoint and each player's
// list.
PACKET_MEMBERS(CasinoBlackjackReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::CostMedal},
               {2, &Self::ActionType, PacketType::ByteInt})
PACKET_MEMBERS(CasinoCardParameter, {0, &Self::number}, {1, &Self::suit, PacketType::ByteInt})
PACKET_MEMBERS(CasinoBlackjackEvent, {0, &Self::Operation, PacketType::ByteInt},
               {1, &Self::Result, PacketType::ByteInt}, {2, &Self::PlayerCardList}, {3, &Self::DealerCardList},
               {4, &Self::GetMedal})
PACKET_MEMBERS(CasinoRouletteBetPointParameter, {0, &Self::rule, PacketType::ByteInt}, {1, &Self::index},
               {2, &Self::betMedal})
PACKET_MEMBERS(CasinoRouletteReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::RoomId}, {2, &Self::betPoint})
PACKET_MEMBERS(CasinoRouletteRoomParameter, {0, &Self::roomId}, {1, &Self::roomState, PacketType::ByteInt},
               {2, &Self::endTime}, {3, &Self::rouletteResultNumber}, {4, &Self::rouletteBetTimeSeconds})
PACKET_MEMBERS(CasinoRoulettePlayerParameter, {0, &Self::characterId}, {1, &Self::characterName}, {2, &Self::betPoint},
               {3, &Self::totalMedal})
PACKET_MEMBERS(CasinoRouletteEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::RoomInfo}, {3, &Self::PlayerData})
PACKET_MEMBERS(CasinoSlotEnterParameter, {0, &Self::seatId}, {1, &Self::slotId})
PACKET_MEMBERS(CasinoSlotWheelConditionParameter, {0, &Self::wheelIndex})
PACKET_MEMBERS(CasinoSlotReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::enterParam},
               {2, &Self::conditionParam})
PACKET_MEMBERS(CasinoSlotExpandParameter, {0, &Self::key}, {1, &Self::value})
PACKET_MEMBERS(CasinoSlotParameter, {0, &Self::mode}, {1, &Self::type}, {2, &Self::expandParam})
PACKET_MEMBERS(CasinoSlotEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::TotalMedal}, {3, &Self::slotParam}, {4, &Self::enterParam})
PACKET_MEMBERS(CasinoNumbersReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::NumbersId},
               {2, &Self::SelectedNumber}, {3, &Self::HeldTimes})
PACKET_MEMBERS(CasinoNumbersParameter, {0, &Self::number}, {1, &Self::isExchange})
PACKET_MEMBERS(CasinoNumbersEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::NumberList}, {3, &Self::BuyTime}, {4, &Self::ResultNumber}, {5, &Self::SumCount},
               {6, &Self::HeldTimes}, {7, &Self::ExchangeTime})

} // namespace game
