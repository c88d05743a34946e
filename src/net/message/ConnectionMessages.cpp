/*
 * Assigns a numeric parameter key to each field of the messages for login, character creation, map
 * entry, movement and warps. Each table implements GetMembers for one struct, pairing keys with
 * member pointers, and messages without parameters return an empty list. Keys have meaning only
 * within their own table, so both the key and the message type are needed to identify a value.
 */
#include "net/message/ConnectionMessages.h"

namespace game {

// Credentials are a nested parameter set with its own keys. In LoginReq, key 200 holds the whole
// AuthParam, and inside that, key 200 holds Identifier. LoginReq and LoginReq_2 share a request
// code and differ only in the added keys 2 and 5.
PACKET_MEMBERS(AuthReqParameter, {244, &Self::Method}, {200, &Self::Identifier}, {245, &Self::Origin},
               {3, &Self::Platform})
PACKET_MEMBERS(AuthReqParameterPlus, {244, &Self::Method}, {200, &Self::Identifier}, {201, &Self::OriginalId},
               {245, &Self::Origin}, {3, &Self::Platform})
PACKET_MEMBERS(LoginReq, {200, &Self::AuthParam})
PACKET_MEMBERS(LoginReq_2, {200, &Self::AuthParam}, {2, &Self::ClientNetworkVersion}, {5, &Self::ClientResourceVersion})
PACKET_MEMBERS(LoginReq2, {200, &Self::AuthParam}, {2, &Self::ClientNetworkVersion}, {3, &Self::ShopLanguage},
               {4, &Self::SupportLanguage}, {5, &Self::ClientResourceVersion})
PACKET_MEMBERS(LoginReqPlus, {200, &Self::AuthParam})
PACKET_MEMBERS(LoginReqPlus_2, {200, &Self::AuthParam}, {2, &Self::ClientNetworkVersion},
               {5, &Self::ClientResourceVersion})
PACKET_MEMBERS(LoginReqPlus2, {200, &Self::AuthParam}, {2, &Self::ClientNetworkVersion}, {3, &Self::ShopLanguage},
               {4, &Self::SupportLanguage}, {5, &Self::ClientResourceVersion})
PACKET_MEMBERS(LoginEvent, {1, &Self::result}, {2, &Self::NetworkVersion}, {3, &Self::ServerTime},
               {52, &Self::BonusItems})
PacketMembers LogoutReq::GetMembers() const { return {}; }
PacketMembers LogoutEvent::GetMembers() const { return {}; }
// The result is under key 201 in CharacterListEvent, where key 1 holds originalId, but under key 1
// in CreateCharacterEvent. Entries therefore can't be copied between tables unchecked. Key 0 is an
// ordinary key, used for channelId in EnterFieldEvent.
PACKET_MEMBERS(CharacterListReq, {200, &Self::AuthParam})
PACKET_MEMBERS(CharacterListReqPlus, {200, &Self::AuthParam})
PACKET_MEMBERS(CharacterListEvent, {201, &Self::result}, {17, &Self::mapId}, {1, &Self::originalId},
               {2, &Self::minimumNetworkVersion})
PACKET_MEMBERS(CreateCharacterReq, {200, &Self::AuthParam}, {91, &Self::playerName}, {154, &Self::humanAvatar})
PACKET_MEMBERS(CreateCharacterReqPlus, {200, &Self::AuthParam}, {91, &Self::PlayerName}, {154, &Self::humanAvatar})
PACKET_MEMBERS(CreateCharacterEvent, {1, &Self::result})
PACKET_MEMBERS(EnterFieldReq, {17, &Self::readyMapId})
PACKET_MEMBERS(EnterFieldEvent, {221, &Self::entered}, {17, &Self::mapId}, {0, &Self::channelId},
               {1, &Self::EnableEnterRoom}, {2, &Self::allowJobChangeAnywhere}, {3, &Self::sendOtherPartner},
               {4, &Self::Flags})
PacketMembers ExitFieldEvent::GetMembers() const { return {}; }
PacketMembers ExitFieldAckReq::GetMembers() const { return {}; }
PacketMembers PingReq::GetMembers() const { return {}; }
PacketMembers PingEvent::GetMembers() const { return {}; }
// Entries with PacketType::ByteInt state the wire type explicitly, as for moveMode in MoveEvent
// but not in MoveReq. Keys 30 and 31 identify the character in the move, entrant and leaving
// events. The position's key varies: 112 for moves, 111 for entrants and 23 for ReplaceFieldReq.
PACKET_MEMBERS(MoveReq, {112, &Self::position}, {113, &Self::rotationY}, {164, &Self::moveMode})
PACKET_MEMBERS(MoveEvent, {30, &Self::objectId}, {31, &Self::objectType, PacketType::ByteInt}, {112, &Self::position},
               {113, &Self::rotationY}, {164, &Self::moveMode, PacketType::ByteInt})
PACKET_MEMBERS(FieldEntrantEvent, {30, &Self::objectId}, {31, &Self::objectType, PacketType::ByteInt},
               {91, &Self::name}, {111, &Self::position}, {113, &Self::rotationY}, {118, &Self::hitPoint},
               {119, &Self::maxHitPoint}, {212, &Self::avatarLook}, {117, &Self::isBattle},
               {165, &Self::ableToEnterBattle}, {180, &Self::fieldAIId}, {102, &Self::Level}, {100, &Self::JobId},
               {24, &Self::eventBattleId}, {1, &Self::rareRank}, {0, &Self::GmFlg}, {2, &Self::limitedAt},
               {3, &Self::parentObjectId}, {4, &Self::RideCharacterLook}, {5, &Self::TrophyId})
PACKET_MEMBERS(FieldLeavingEvent, {30, &Self::objectId}, {31, &Self::objectType, PacketType::ByteInt})
PACKET_MEMBERS(ReplaceFieldReq, {17, &Self::mapGameId}, {23, &Self::position}, {113, &Self::rotationY})
PACKET_MEMBERS(NewReplaceFieldReq, {1, &Self::MapPosId})
PACKET_MEMBERS(ReplaceFieldEvent, {1, &Self::success}, {41, &Self::AfterGold})
PACKET_MEMBERS(LocationEvent, {219, &Self::host}, {220, &Self::protocol})

} // namespace game
