#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/activity/FieldRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class MiningDropCategory;

enum class EnterHouseRoomResult {
    Failure = 0,
    Success = 1,
    NotCreateRoom = 2,
    Max_Member = 3,
};

// Filters for the list of rooms.
enum class SearchRoomListCategory {
    Friend = 0,
    Bond = 1,
    Random = 2,
    Favorite = 3,
};

enum class MiningOperationCode {
    TryMining = 1,
};

enum class MiningResult {
    Success = 0,
    Failure = 1,
    NotFoundMiningMst = 2,
    DifferentMapId = 3,
    NotHaveCost = 4,
    BagIsFull = 5,
};

enum class TrophyOperationCode {
    Failure = 0,
    SetTrophyId = 1,
    RequestTrophyList = 2,
    InfoTrophyIdChange = 3,
};

enum class TrophyResult {
    Failure = 0,
    Success = 1,
    NotHaveTrophyId = 2,
    NotFoundPlayer = 3,
};

// Sets the position where the player respawns.
struct SetHomePointReq : RequestPacket<RequestCode::SetHomePoint> {
    PacketMembers GetMembers() const override;

    std::int32_t pointId = 0;
};

struct SetHomePointEvent : EventPacket<EventCode::SetHomePoint> {
    PacketMembers GetMembers() const override;

    bool result = false;
};

struct TryEnterHouseRoomReq : RequestPacket<RequestCode::TryEnterHouseRoom> {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0; // ID of the room's owner
    std::int32_t RoomId = 0;
    std::int32_t PortalId = 0; // the portal through which the player enters
};

struct TryEnterHouseRoomEvent : EventPacket<EventCode::TryEnterHouseRoom> {
    PacketMembers GetMembers() const override;

    EnterHouseRoomResult Result{};
};

// Requests a list of rooms that the player can visit.
struct SearchRoomListReq : RequestPacket<RequestCode::SearchRoomList> {
    PacketMembers GetMembers() const override;

    SearchRoomListCategory Category{};
    std::uint8_t RequestNum = 0; // maximum number of results
};

struct SearchRoomListEvent : EventPacket<EventCode::SearchRoomList> {
    PacketMembers GetMembers() const override;

    std::vector<CharacterSimpleParameter> CharacterDatas; // the rooms' owners
};

struct TryFishingReq : RequestPacket<RequestCode::TryFishing> {
    PacketMembers GetMembers() const override;

    std::int64_t FishingBaitUID = 0;
    std::int32_t CatchID = 0; // ID of the reward; 0 if the bait was used up without a catch
    std::int32_t Size = 0;    // size of the fish in millimetres, or 0
    // ID of the fishing spot. This member and FishingDropID exist since protocol version 131.
    std::optional<IntegerParameter> FishingID;
    std::optional<IntegerParameter> FishingDropID;
};

struct TryMiningReq : RequestPacket<RequestCode::TryMining> {
    PacketMembers GetMembers() const override;

    std::int64_t MiningToolUID = 0;
    std::int32_t CatchID = 0;                 // ID of the reward
    std::optional<IntegerParameter> Quantity; // since protocol version 135
};

struct TryMiningEvent : EventPacket<EventCode::TryMining> {
    PacketMembers GetMembers() const override;

    MiningOperationCode Operation{};
    MiningResult Result{};
    MiningDropCategory DropCategory{};
};

// Selects the title shown above a character, or requests the list of the player's titles.
struct TrophyReq : RequestPacket<RequestCode::Trophy> {
    PacketMembers GetMembers() const override;

    TrophyOperationCode Operation{};
    std::int32_t TargetCharacterId = 0; // only set for SetTrophyId
    std::int32_t TrophyId = 0;
};

// Response to TrophyReq. With the operation InfoTrophyIdChange, a notification of another character's new title.
struct TrophyEvent : EventPacket<EventCode::Trophy> {
    PacketMembers GetMembers() const override;

    TrophyOperationCode Operation{};
    TrophyResult Result{};
    std::int32_t CharacterId = 0;
    std::int32_t TrophyId = 0;
    std::vector<std::int32_t> TrophyIdList; // for RequestTrophyList
};

// Reports when the application last showed its logo and its title screen, in UTC ticks, or 0 if it hasn't shown them
// since the previous report.
struct KPIAppStartStatesReq : RequestPacket<RequestCode::KPIStartStates> {
    PacketMembers GetMembers() const override;

    std::int64_t AppStartTime = 0;
    std::int64_t GameTitleTime = 0;
};

} // namespace game
