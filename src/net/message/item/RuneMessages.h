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
    std::int32_t RuneId = 0;      // for all operations except GetRuneList and UseRune
    std::int32_t CharacterId = 0; // for EquipRune and RemoveEquipRune: the character that equips or removes the rune
    std::optional<std::vector<ItemUniqueIdWithStackParameter>> CostItems; // for OpenRune and LimitBreak
};

struct RuneParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t RuneId = 0;
    std::int32_t Level = 0;
    std::int32_t Exp = 0;
    std::uint8_t LimitBreak = 0;             // limit-break count
    std::vector<std::int32_t> LearnSkillIds; // passive skills that the rune has taught
    std::int32_t EquippedCharacterId = 0;    // ID of the character that has equipped the rune
};

// Response to RuneReq.
struct RuneEvent : EventPacket<EventCode::Rune> {
    PacketMembers GetMembers() const override;

    RuneOperationCode Operation{};
    RuneResult Result{};              // for UseRune, Success means that the rune menu can be used
    std::vector<RuneParameter> Runes; // unlocked, changed or listed runes
};

// Opens a jewel slot of an equipment item with a tool.
struct OpenJewelAttachmentReq : RequestPacket<RequestCode::OpenJewelAttachment> {
    PacketMembers GetMembers() const override;

    std::int64_t EquipUID = 0; // unique ID of the equipment item
    std::int64_t ToolUID = 0;  // unique ID of the item that opens the slot
    std::int32_t TargetSlotNum = 0;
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
    std::optional<ByteParameter> OpenSlotType; // colour of the opened slot; absent if no slot was opened
};

// Puts a jewel into a slot of an equipment item.
struct SetJewelReq : RequestPacket<RequestCode::SetJewel> {
    PacketMembers GetMembers() const override;

    std::int64_t EquipUID = 0; // unique ID of the equipment item
    std::int64_t JewelUID = 0; // unique ID of the jewel
    std::int32_t TargetSlotNum = 0;
};

struct SetJewelEvent : EventPacket<EventCode::SetJewel> {
    PacketMembers GetMembers() const override;

    enum class SetJewelResult {
        Failure = 0,
        Success = 1,
    };

    SetJewelResult Result{};
};

// Refines a jewel, consuming another one.
struct RefiningJewelReq : RequestPacket<RequestCode::RefiningJewel> {
    PacketMembers GetMembers() const override;

    std::int64_t BaseJewelUID = 0;            // unique ID of the jewel to refine
    std::int64_t MaterialUID = 0;             // unique ID of the jewel to consume
    std::optional<IntegerParameter> Quantity; // number of refinements
};

struct RefiningJewelSuccessRateParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t ItemMstId = 0; // ID of the jewel
    std::int32_t ItemLevel = 0;
    std::optional<IntegerParameter> ItemLevelParam; // if present, replaces ItemLevel, which is only sent as a byte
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
    RefiningJewelSuccessRateParameter SuccessRateData; // success rate of the jewel's next refinement
};

struct RefiningJewelSuccessRateReq : RequestPacket<RequestCode::RefiningJewelSuccessRate> {
    PacketMembers GetMembers() const override;

    std::optional<IntegerParameter> ItemMstId; // ID of the jewel
    std::optional<IntegerParameter> Level;
};

struct RefiningJewelSuccessRateEvent : EventPacket<EventCode::RefiningJewelSuccessRate> {
    PacketMembers GetMembers() const override;

    std::vector<RefiningJewelSuccessRateParameter> RateList; // one for each jewel and level
};

struct RecipeListReq : RequestPacket<RequestCode::RecipeList> {
    PacketMembers GetMembers() const override;
};

struct RecipePacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t recipeId = 0;
    TradePacketParameter tradeGet;  // result of the synthesis
    TradePacketParameter tradeLose; // cost of the synthesis
    std::int32_t timeMinute = 0;    // duration of the synthesis in minutes
};

// Recipes that the player can use.
struct RecipeListEvent : EventPacket<EventCode::RecipeList> {
    PacketMembers GetMembers() const override;

    std::optional<std::vector<std::int32_t>> recipeIDs; // replaces `recipes` if present
    std::vector<RecipePacket> recipes;                  // only the IDs are used
};

// Requests the details of a recipe. Not sent by this client.
struct RecipeReq : RequestPacket<RequestCode::Recipe> {
    PacketMembers GetMembers() const override;

    std::int32_t recipeId = 0;
};

// The details of a recipe. Not handled by this client.
struct RecipeEvent : EventPacket<EventCode::Recipe> {
    PacketMembers GetMembers() const override;

    std::int32_t recipeId = 0;
    TradePacketParameter tradeGet;  // result of the synthesis
    TradePacketParameter tradeLose; // cost of the synthesis
    std::int32_t timeMinute = 0;    // duration of the synthesis in minutes
};

} // namespace game
