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
    void FitVersion(const GameConfigData& gameConfigData); // leaves out what an older server does not know

    std::int32_t RoomId = 0; // 0 for one to be built
    std::string RoomName;
    std::uint8_t Floor = 0;
    std::uint8_t Number = 0; // its place on the floor
    HousingRoomGrade RoomGrade{};
    std::int32_t BgmId = 0;    // music
    bool EntranceRoom = false; // where visitors come in
    std::int32_t CeilingTypeId = 0;
    std::int32_t FloorTypeId = 0;
    std::int32_t WallTypeId = 0;
    std::int32_t LandscapeTypeId = 0; // what the windows show
    std::int32_t RoomPoint = 0;       // score
    // From version 33 on. The bit of HousingRoomSizeFlag that matches the grade.
    std::optional<std::uint8_t> UnlockRoomSizeFlag = 0;
    // Also from version 33 on. HousingEnterFlag bits: who may come in.
    std::optional<std::int32_t> EnterFlag = 0;
};

// A block or a piece of furniture in a room.
struct HousingEditObjectParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t ObjectMstId = 0;
    std::int32_t ObjPosNumber = 0;        // its cell in the grid
    std::uint8_t RotY = 0;                // quarter turns
    std::vector<std::uint8_t> AdjustList; // x, y and z, each plus 128
    bool EnableFallOff = false;
};

struct HousingRoomsDataReq : RequestPacket<RequestCode::RoomsData> {
    PacketMembers GetMembers() const override;
};

struct HousingRoomsDataEvent : EventPacket<EventCode::RoomsData> {
    PacketMembers GetMembers() const override;

    std::vector<HousingEditRoomParameter> roomParameter;
};

// Builds a room, or changes the settings of one that has an id.
struct HousingCreateRoomReq : RequestPacket<RequestCode::HousingCreateRoom> {
    PacketMembers GetMembers() const override;

    HousingEditRoomParameter CreateRoom;
};

// The same for servers from version 33 on.
struct HousingCreateRoomWithFixEditReq : RequestPacket<RequestCode::HousingCreateRoomWithFixEdit> {
    PacketMembers GetMembers() const override;

    HousingEditRoomParameter CreateRoom;
    std::uint8_t FixEditPacketNum = 0; // how many HousingFixEditRoomReq with its contents follow
};

struct HousingCreateRoomEvent : EventPacket<EventCode::HousingCreateRoom> {
    PacketMembers GetMembers() const override;

    HousingEditResult Result{};
    std::int32_t UpdateRoomId = 0; // the room that was built or changed
};

struct HousingDeleteRoomReq : RequestPacket<RequestCode::HousingDeleteRoom> {
    PacketMembers GetMembers() const override;

    std::int32_t RoomId = 0;
};

struct HousingDeleteRoomEvent : EventPacket<EventCode::HousingDeleteRoom> {
    PacketMembers GetMembers() const override;

    HousingEditResult Result{};
};

// Swaps the rooms at two places.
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

    std::int32_t CharacterId = 0; // whose house
    bool IsFavorite = false;      // false: no longer
};

struct HousingFavoriteEvent : EventPacket<EventCode::HousingFavorite> {
    PacketMembers GetMembers() const override;

    HousingFavoriteResult Result{};
    std::string CharacterName; // whose house
};

// Enters the room that was chosen before.
struct EnterRoomReq : RequestPacket<RequestCode::EnterRoom> {
    PacketMembers GetMembers() const override;

    std::int64_t RoomId = 0; // the client leaves it at 0
};

struct EnterRoomEvent : EventPacket<EventCode::EnterRoom> {
    PacketMembers GetMembers() const override;

    bool Entered = false;
    HousingEditRoomParameter RoomData;
    std::int32_t PortalObjectId = 0;     // where the player arrives
    std::vector<std::int32_t> NextRooms; // behind the portals in the east, west, south and north; 0 for none
    std::int32_t RoomPacketNum = 0;      // how many HousingRoomDividedTransEvent follow
    bool IsFavorited = false;
    std::int32_t CreatorId = 0; // whose house
};

struct HousingRoomDividedTransEvent : EventPacket<EventCode::HousingRoomDividedTrans> {
    static constexpr std::int32_t PacketLimit = 100;
    PacketMembers GetMembers() const override;

    std::vector<HousingEditObjectParameter> ObjectDatas; // at most PacketLimit
};

// The player has to leave the house.
struct HouseExitForceEvent : EventPacket<EventCode::HouseExitForce> {
    PacketMembers GetMembers() const override;
};

} // namespace game
