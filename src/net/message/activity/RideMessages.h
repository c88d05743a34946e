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
    std::int32_t RideCharacter = 0; // ID of the mount, or 0
    // Unique IDs of the consumed items: one for OpenRideCharacter and OpenLookRideCharacter, several for LimitBreak, at
    // most one for GetHarvestItem. Absent for other operations.
    std::optional<std::vector<std::int64_t>> ItemUniqueId;
    std::int32_t RideCharacterLookId = 0; // appearance for OpenLookRideCharacter and SetLookRideCharacter, or 0
};

// A mount that the player owns.
struct CharacterRideParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MountId = 0; // ID of the mount in the master data
    std::int32_t Level = 0;
    std::int32_t Exp = 0;
    std::uint8_t LimitBreak = 0;
    std::vector<std::int32_t> OpenLookIds; // unlocked appearances
    std::vector<std::int32_t> HavePassiveSkills;
    std::int32_t NowLookId = 0; // current appearance
    bool IsRiding = false;      // whether the player is riding this mount now
    bool IsActive = false;      // whether this is the selected mount
};

struct CharacterRideEvent : EventPacket<EventCode::CharacterRide> {
    PacketMembers GetMembers() const override;

    CharacterRideOperationCode Operation{}; // the request's operation, or a notification
    CharacterRideOperationResult Result{};
    std::vector<CharacterRideParameter> RideCharacters; // the changed mounts, or all mounts for GetCharacterList
    std::vector<ItemDataPacketParameter> RideHarvestRewardItems;
    ItemDataPacketParameter RideHarvestCostItems; // the item that collecting the harvest costs
    DateTimePacket RideHarvestTimeLimit;          // deadline for collecting the harvest
    std::int32_t RideCharacterObjectId = 0;       // the mount's object ID on the map
};

struct AvatarReq : RequestPacket<RequestCode::Avatar> {
    PacketMembers GetMembers() const override;

    std::int32_t scenarioId = 0; // ID of the character whose appearance changes
    EntrantAvatarType avatarType = EntrantAvatarType::Human;
    std::int32_t presetAvatarId = 0; // always 0
    HumanAvatarPacket humanAvatar;
};

} // namespace game
