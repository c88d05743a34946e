#pragma once

#include "core/const/HousingTypes.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

class GameConfigData;

enum class HousingEditResult {
    Failure = 0,
    Success = 1,
    NotFoundStorageBox = 2,
    MedalLackError = 3,
    WaitNextPacket = 4,
    NotUnLockRoomSize = 5,
};

enum class HousingFavoriteResult {
    Failure = 0,
    Success = 1,
    TargetNoFavoriteState = 2,
    NotFoundTarget = 3,
    MaxList = 4,
    AlreadyAddLit = 5,
};

// A room of a house.
struct HousingEditRoomParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;
    void FitVersion(const GameConfigData& gameConfigData); // removes members that older servers don't support

    std::int32_t RoomId = 0; // 0 for a new room
    std::string RoomName;
    std::uint8_t Floor = 0;
    std::uint8_t Number = 0; // index of the room on its floor
    HousingRoomGrade RoomGrade{};
    std::int32_t BgmId = 0;    // background music
    bool EntranceRoom = false; // whether visitors arrive in this room
    std::int32_t CeilingTypeId = 0;
    std::int32_t FloorTypeId = 0;
    std::int32_t WallTypeId = 0;
    std::int32_t LandscapeTypeId = 0; // the landscape outside the windows
    std::int32_t RoomPoint = 0;       // score
    // Since protocol version 33: the HousingRoomSizeFlag bit of the room's size.
    std::optional<std::uint8_t> UnlockRoomSizeFlag = 0;
    // Since protocol version 33: access rights, as HousingEnterFlag bits.
    std::optional<std::int32_t> EnterFlag = 0;
};

// A block or a piece of furniture in a room.
struct HousingEditObjectParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t ObjectMstId = 0;
    std::int32_t ObjPosNumber = 0;        // the object's cell in the room's grid
    std::uint8_t RotY = 0;                // rotation in quarter turns
    std::vector<std::uint8_t> AdjustList; // x, y and z offset, each plus 128
    bool EnableFallOff = false;
};

struct HousingRoomsDataReq : RequestPacket<RequestCode::RoomsData> {
    PacketMembers GetMembers() const override;
};

struct HousingRoomsDataEvent : EventPacket<EventCode::RoomsData> {
    PacketMembers GetMembers() const override;

    std::vector<HousingEditRoomParameter> roomParameter;
};

// Builds a room, or changes the settings of an existing one.
struct HousingCreateRoomReq : RequestPacket<RequestCode::HousingCreateRoom> {
    PacketMembers GetMembers() const override;

    HousingEditRoomParameter CreateRoom;
};

// Replaces HousingCreateRoomReq since protocol version 33.
struct HousingCreateRoomWithFixEditReq : RequestPacket<RequestCode::HousingCreateRoomWithFixEdit> {
    PacketMembers GetMembers() const override;

    HousingEditRoomParameter CreateRoom;
    std::uint8_t FixEditPacketNum = 0; // number of HousingFixEditRoomReq that follow
};

struct HousingCreateRoomEvent : EventPacket<EventCode::HousingCreateRoom> {
    PacketMembers GetMembers() const override;

    HousingEditResult Result{};
    std::int32_t UpdateRoomId = 0; // ID of the new or changed room
};

struct HousingDeleteRoomReq : RequestPacket<RequestCode::HousingDeleteRoom> {
    PacketMembers GetMembers() const override;

    std::int32_t RoomId = 0;
};

struct HousingDeleteRoomEvent : EventPacket<EventCode::HousingDeleteRoom> {
    PacketMembers GetMembers() const override;

    HousingEditResult Result{};
};

// Swaps the positions of two rooms.
struct HousingReplaceRoomReq : RequestPacket<RequestCode::HousingReplaceRoom> {
    PacketMembers GetMembers() const override;

    std::uint8_t Floor1 = 0;
    std::uint8_t Number1 = 0;
    std::uint8_t Floor2 = 0;
    std::uint8_t Number2 = 0;
};

struct HousingReplaceRoomEvent : EventPacket<EventCode::HousingReplaceRoom> {
    PacketMembers GetMembers() const override;

    HousingEditResult Result{};
};

struct HousingFavoriteReq : RequestPacket<RequestCode::HousingFavorite> {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0; // owner of the house
    bool IsFavorite = false;      // true to add the house to the favourites, false to remove it
};

struct HousingFavoriteEvent : EventPacket<EventCode::HousingFavorite> {
    PacketMembers GetMembers() const override;

    HousingFavoriteResult Result{};
    std::string CharacterName; // owner of the house
};

// Enters the previously selected room.
struct EnterRoomReq : RequestPacket<RequestCode::EnterRoom> {
    PacketMembers GetMembers() const override;

    std::int64_t RoomId = 0; // always 0 in this client
};

struct EnterRoomEvent : EventPacket<EventCode::EnterRoom> {
    PacketMembers GetMembers() const override;

    bool Entered = false;
    HousingEditRoomParameter RoomData;
    std::int32_t PortalObjectId = 0;     // the portal at which the player arrives
    std::vector<std::int32_t> NextRooms; // IDs of the rooms to the east, west, south and north, or 0
    std::int32_t RoomPacketNum = 0;      // number of HousingRoomDividedTransEvent that follow
    bool IsFavorited = false;
    std::int32_t CreatorId = 0; // owner of the house
};

struct HousingRoomDividedTransEvent : EventPacket<EventCode::HousingRoomDividedTrans> {
    static constexpr std::int32_t PacketLimit = 100;
    PacketMembers GetMembers() const override;

    std::vector<HousingEditObjectParameter> ObjectDatas; // at most PacketLimit
};

// Forces the player to leave the house.
struct HouseExitForceEvent : EventPacket<EventCode::HouseExitForce> {
    PacketMembers GetMembers() const override;
};

} // namespace game
