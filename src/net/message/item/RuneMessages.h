#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class RuneOperationCode {
    OpenRune = 1,
    EquipRune = 2,
    GetRuneList = 3,
    LimitBreak = 4,
    RemoveEquipRune = 5,
    UseRune = 6,
};

enum class RuneResult {
    Success = 0,
    Failure = 1,
    NotFoundRuneId = 2,
    NotHaveCostItem = 4,
    NotHaveCostZell = 5,
    NotEnoughLevel = 6,
    AlreadyOpenRune = 7,
    Disable = 8,
    Equipped = 9,
    Locked = 10,
};

struct RuneReq : RequestPacket<RequestCode::Rune> {
    PacketMembers GetMembers() const override;

    RuneOperationCode Operation{};
    std::int32_t RuneId = 0;      // operations 1, 2, 4 and 5: the rune; else 0
    std::int32_t CharacterId = 0; // operations 2 and 5: the character that equips or takes off the rune
    std::optional<std::vector<ItemUniqueIdWithStackParameter>> CostItems; // operations 1 and 4: the items paid
};

struct RuneParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t RuneId = 0;
    std::int32_t Level = 0;
    std::int32_t Exp = 0;                    // experience
    std::uint8_t LimitBreak = 0;             // limit breaks done
    std::vector<std::int32_t> LearnSkillIds; // passive skills the rune has taught
    std::int32_t EquippedCharacterId = 0;    // character wearing the rune
};

// Response to RuneReq.
struct RuneEvent : EventPacket<EventCode::Rune> {
    PacketMembers GetMembers() const override;

    RuneOperationCode Operation{};
    RuneResult Result{};              // for operation 6 the rune menu may be used exactly when the result is 0
    std::vector<RuneParameter> Runes; // runes opened, changed or listed
};

// Opens a jewel slot of an equipment item with a tool.
struct OpenJewelAttachmentReq : RequestPacket<RequestCode::OpenJewelAttachment> {
    PacketMembers GetMembers() const override;

    std::int64_t EquipUID = 0;      // unique id of the equipment
    std::int64_t ToolUID = 0;       // unique id of the tool item
    std::int32_t TargetSlotNum = 0; // slot number
};

struct OpenJewelAttachmentEvent : EventPacket<EventCode::OpenJewelAttachment> {
    PacketMembers GetMembers() const override;

    enum class OpenJewelAttachmentResult {
        ToolRateFailure = 0,
        Success = 1,
        Failure = 2,
        ShortfallOfEquipLevel = 3,
        ShortfallOfEquipLimitBreak = 4,
        HaveNotZell = 5,
        NotFoundItem = 6,
    };

    OpenJewelAttachmentResult Result{};
    std::optional<ByteParameter> OpenSlotType; // on success, the type of the slot opened; absent is taken as -1
};

// Sets a jewel into a slot.
struct SetJewelReq : RequestPacket<RequestCode::SetJewel> {
    PacketMembers GetMembers() const override;

    std::int64_t EquipUID = 0;      // unique id of the equipment
    std::int64_t JewelUID = 0;      // unique id of the jewel
    std::int32_t TargetSlotNum = 0; // slot number
};

struct SetJewelEvent : EventPacket<EventCode::SetJewel> {
    PacketMembers GetMembers() const override;

    enum class SetJewelResult {
        Failure = 0,
        Success = 1,
    };

    SetJewelResult Result{};
};

// Refines a jewel with a material jewel.
struct RefiningJewelReq : RequestPacket<RequestCode::RefiningJewel> {
    PacketMembers GetMembers() const override;

    std::int64_t BaseJewelUID = 0;            // jewel refined
    std::int64_t MaterialUID = 0;             // jewel consumed
    std::optional<IntegerParameter> Quantity; // how many refinements at once
};

struct RefiningJewelSuccessRateParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t ItemMstId = 0;                     // jewel item id
    std::int32_t ItemLevel = 0;                     // jewel level
    std::optional<IntegerParameter> ItemLevelParam; // jewel level as a full int; when present it replaces ItemLevel
    float AddRate = 0;                              // success rate in percent
};

struct RefiningJewelEvent : EventPacket<EventCode::RefiningJewel> {
    PacketMembers GetMembers() const override;

    enum class RefiningJewelResult {
        UpRateFailure = 0,
        Success = 1,
        Failure = 2,
        NotFoundItem = 3,
        NotHaveMoney = 4,
    };

    RefiningJewelResult Result{};
    RefiningJewelSuccessRateParameter SuccessRateData; // the success rate for the jewel's next refinement
};

// Requests success rates.
struct RefiningJewelSuccessRateReq : RequestPacket<RequestCode::RefiningJewelSuccessRate> {
    PacketMembers GetMembers() const override;

    std::optional<IntegerParameter> ItemMstId; // jewel item id
    std::optional<IntegerParameter> Level;     // jewel level
};

struct RefiningJewelSuccessRateEvent : EventPacket<EventCode::RefiningJewelSuccessRate> {
    PacketMembers GetMembers() const override;

    std::vector<RefiningJewelSuccessRateParameter> RateList; // one entry per jewel and level
};

struct RecipeListReq : RequestPacket<RequestCode::RecipeList> {
    PacketMembers GetMembers() const override;
};

struct RecipePacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t recipeId = 0;
    TradePacketParameter tradeGet;  // what the synthesis yields
    TradePacketParameter tradeLose; // what it costs
    std::int32_t timeMinute = 0;    // synthesis time in minutes
};

// Recipes the player can use.
struct RecipeListEvent : EventPacket<EventCode::RecipeList> {
    PacketMembers GetMembers() const override;

    std::optional<std::vector<std::int32_t>> recipeIDs; // recipe ids; when present they are the list
    std::vector<RecipePacket> recipes;                  // if recipeIDs is absent, the recipeId of each entry counts
};

// One recipe's details. Not sent by the client.
struct RecipeReq : RequestPacket<RequestCode::Recipe> {
    PacketMembers GetMembers() const override;

    std::int32_t recipeId = 0;
};

// No handler in the client; same members as RecipePacket.
struct RecipeEvent : EventPacket<EventCode::Recipe> {
    PacketMembers GetMembers() const override;

    std::int32_t recipeId = 0;
    TradePacketParameter tradeGet;  // yield
    TradePacketParameter tradeLose; // cost
    std::int32_t timeMinute = 0;    // synthesis time in minutes
};

} // namespace game
