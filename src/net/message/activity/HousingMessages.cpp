/*
 * Lists the keyed members of the packets for creating, arranging and visiting house rooms, and
 * adapts a room record to the server's network version. HousingEditRoomParameter is shared: both
 * creation requests send it, and HousingRoomsDataEvent and EnterRoomEvent bring it back.
 * EnterRoomEvent describes the room without its objects, which come in
 * HousingRoomDividedTransEvent.
 */
#include "net/message/activity/HousingMessages.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"

namespace game {

// UnlockRoomSizeFlag and EnterFlag are listed whatever the version, since GetMembers doesn't know
// it; FitVersion decides whether they hold a value.
PACKET_MEMBERS(HousingEditRoomParameter, {0, &Self::RoomId}, {1, &Self::RoomName}, {2, &Self::Floor},
               {3, &Self::Number}, {4, &Self::RoomGrade, PacketType::ByteInt}, {5, &Self::BgmId},
               {6, &Self::EntranceRoom}, {7, &Self::CeilingTypeId}, {8, &Self::FloorTypeId}, {9, &Self::WallTypeId},
               {10, &Self::LandscapeTypeId}, {11, &Self::RoomPoint}, {12, &Self::UnlockRoomSizeFlag},
               {13, &Self::EnterFlag})
PACKET_MEMBERS(HousingEditObjectParameter, {0, &Self::ObjectMstId}, {1, &Self::ObjPosNumber}, {2, &Self::RotY},
               {3, &Self::AdjustList}, {4, &Self::EnableFallOff})
PacketMembers HousingRoomsDataReq::GetMembers() const { return {}; }
PACKET_MEMBERS(HousingRoomsDataEvent, {0, &Self::roomParameter})
PACKET_MEMBERS(HousingCreateRoomReq, {0, &Self::CreateRoom})
PACKET_MEMBERS(HousingCreateRoomWithFixEditReq, {0, &Self::CreateRoom}, {1, &Self::FixEditPacketNum})
PACKET_MEMBERS(HousingCreateRoomEvent, {0, &Self::Result, PacketType::ByteInt}, {1, &Self::UpdateRoomId})
PACKET_MEMBERS(HousingDeleteRoomReq, {0, &Self::RoomId})
PACKET_MEMBERS(HousingDeleteRoomEvent, {0, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(HousingReplaceRoomReq, {0, &Self::Floor1}, {1, &Self::Number1}, {2, &Self::Floor2}, {3, &Self::Number2})
PACKET_MEMBERS(HousingReplaceRoomEvent, {0, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(HousingFavoriteReq, {0, &Self::CharacterId}, {1, &Self::IsFavorite})
PACKET_MEMBERS(HousingFavoriteEvent, {0, &Self::Result, PacketType::ByteInt}, {1, &Self::CharacterName})
PACKET_MEMBERS(EnterRoomReq, {0, &Self::RoomId})
PACKET_MEMBERS(EnterRoomEvent, {0, &Self::Entered}, {1, &Self::RoomData}, {2, &Self::PortalObjectId},
               {3, &Self::NextRooms}, {4, &Self::RoomPacketNum}, {5, &Self::IsFavorited}, {7, &Self::CreatorId})
PACKET_MEMBERS(HousingRoomDividedTransEvent, {0, &Self::ObjectDatas})
PacketMembers HouseExitForceEvent::GetMembers() const { return {}; }

// Call this after filling in the room, as assigning either optional member later would give it a
// value again.
void HousingEditRoomParameter::FitVersion(const GameConfigData& gameConfigData) {
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::HousingConsistentFixEdit))
        return;
    // Both members start out holding 0 rather than empty, so even an untouched room needs the
    // reset for an older server.
    UnlockRoomSizeFlag.reset();
    EnterFlag.reset();
}

} // namespace game
