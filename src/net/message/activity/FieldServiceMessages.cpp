/*
 * Gives the members of these requests and events the numeric keys that GetMembers returns. The
 * packets cover the home point, visits to house rooms, fishing, mining, character titles and
 * start-up times.
 */
#include "net/message/activity/FieldServiceMessages.h"

namespace game {

// Keys are explicit and can have gaps: TryFishingReq goes from 1 to 3, so a member's position
// doesn't tell its key. Result and Operation enums are listed as ByteInt, whereas Category in
// SearchRoomListReq has no explicit packet type.
PACKET_MEMBERS(SetHomePointReq, {0, &Self::pointId})
PACKET_MEMBERS(SetHomePointEvent, {0, &Self::result})
PACKET_MEMBERS(TryEnterHouseRoomReq, {0, &Self::CharacterId}, {1, &Self::RoomId}, {2, &Self::PortalId})
PACKET_MEMBERS(TryEnterHouseRoomEvent, {0, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(SearchRoomListReq, {0, &Self::Category}, {1, &Self::RequestNum})
PACKET_MEMBERS(SearchRoomListEvent, {0, &Self::CharacterDatas})
PACKET_MEMBERS(TryFishingReq, {0, &Self::FishingBaitUID}, {1, &Self::CatchID}, {3, &Self::Size}, {4, &Self::FishingID},
               {5, &Self::FishingDropID})
PACKET_MEMBERS(TryMiningReq, {0, &Self::MiningToolUID}, {1, &Self::CatchID}, {2, &Self::Quantity})
PACKET_MEMBERS(TryMiningEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::DropCategory, PacketType::ByteInt})
PACKET_MEMBERS(TrophyReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::TargetCharacterId},
               {2, &Self::TrophyId})
PACKET_MEMBERS(TrophyEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::CharacterId}, {3, &Self::TrophyId}, {4, &Self::TrophyIdList})
PACKET_MEMBERS(KPIAppStartStatesReq, {0, &Self::AppStartTime}, {1, &Self::GameTitleTime})

} // namespace game
