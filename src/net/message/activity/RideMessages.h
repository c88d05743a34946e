#pragma once

#include "core/const/CharacterTypes.h"
#include "net/message/HumanAvatarPacket.h"
#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class CharacterRideOperationCode {
    StartRiding = 1,
    GetCharacterList = 2,
    OpenRideCharacter = 3,
    LimitBreak = 4,
    LevelUpInfo = 5,
    RidingInfo = 6,
    OpenLookRideCharacter = 7,
    SetLookRideCharacter = 8,
    RideCharacterHarvestInfo = 9,
    GetHarvestItem = 10,
    SetActive = 11,
};

enum class CharacterRideOperationResult {
    Success = 1,
    Failure = 2,
    NotFoundItem = 3,
    LimitBreakCountOver = 4,
    AlreadyOpenCharacter = 5,
    NotFoundCharacter = 6,
    NotFoundLookCharacter = 7,
    MountHarvestInfo = 8,
    HarvestTimeLimit = 9,
    NotFoundRideHarvestCostItem = 10,
    BagIsFulll = 11,
};

struct CharacterRideReq : RequestPacket<RequestCode::CharacterRide> {
    PacketMembers GetMembers() const override;

    CharacterRideOperationCode Operation{};
    std::int32_t RideCharacter = 0; // ride (mount) master id; 0 when the operation names none
    // The items spent: one for OpenRideCharacter and OpenLookRideCharacter, some for LimitBreak, at most one for
    // GetHarvestItem. Absent for the other operations.
    std::optional<std::vector<std::int64_t>> ItemUniqueId;
    std::int32_t RideCharacterLookId = 0; // look id for OpenLookRideCharacter and SetLookRideCharacter, else 0
};

// One owned ride.
struct CharacterRideParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MountId = 0; // ride master id
    std::int32_t Level = 0;
    std::int32_t Exp = 0;
    std::uint8_t LimitBreak = 0;                 // limit-break count
    std::vector<std::int32_t> OpenLookIds;       // looks unlocked for this ride
    std::vector<std::int32_t> HavePassiveSkills; // passive skills the ride grants
    std::int32_t NowLookId = 0;                  // look in use
    bool IsRiding = false;                       // the player is mounted on it
    bool IsActive = false;                       // it is the active ride
};

struct CharacterRideEvent : EventPacket<EventCode::CharacterRide> {
    PacketMembers GetMembers() const override;

    CharacterRideOperationCode Operation{}; // of the request, or of a notification
    CharacterRideOperationResult Result{};
    std::vector<CharacterRideParameter> RideCharacters; // the rides concerned (all of them for GetCharacterList)
    std::vector<ItemDataPacketParameter> RideHarvestRewardItems;
    ItemDataPacketParameter RideHarvestCostItems; // the one item that collecting the harvest costs
    DateTimePacket RideHarvestTimeLimit;          // the harvest can be collected until this time
    std::int32_t RideCharacterObjectId = 0;       // object id of the ride character on the field
};

struct AvatarReq : RequestPacket<RequestCode::Avatar> {
    PacketMembers GetMembers() const override;

    std::int32_t scenarioId = 0; // the id of the character whose look is set
    EntrantAvatarType avatarType = EntrantAvatarType::Human;
    std::int32_t presetAvatarId = 0; // always 0
    HumanAvatarPacket humanAvatar;
};

} // namespace game
