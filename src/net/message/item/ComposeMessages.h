#pragma once

#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class ComposeResponseCode {
    Success = 0,
    Failure = 1,
    ItemLocked = 3,
    ItemEquipped = 4,
    BagIsFull = 5,
    NotEnoughMaterial = 6,
};

// Requests the synthesis slots. Each slot can produce one item at a time.
struct ComposeListReq : RequestPacket<RequestCode::ComposeList> {
    PacketMembers GetMembers() const override;
};

struct ComposeSlotPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t recipeId = 0; // 0 if the slot is free
    std::int32_t remainingTimeMinute = 0;
    std::int32_t finishedItemId = 0; // ID of the product
};

struct ComposeListEvent : EventPacket<EventCode::ComposeList> {
    PacketMembers GetMembers() const override;

    std::vector<ComposeSlotPacket> slots;
    std::int32_t slotMax = 0; // number of available slots
};

// Starts to synthesise an item. Since protocol version 43, ComposeStartReq2 replaces this request.
struct ComposeStartReq : RequestPacket<RequestCode::ComposeStart> {
    PacketMembers GetMembers() const override;

    std::int32_t recipeId = 0;
    std::int32_t slotIndex = 0;
};

struct ComposeStartParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t stack = 0; // how many times to craft the recipe
};

struct ComposeStartReq2 : RequestPacket<RequestCode::ComposeStart2> {
    PacketMembers GetMembers() const override;

    std::int32_t recipeId = 0;
    std::int32_t slotIndex = 0;
    std::string Identifier;
    std::optional<ComposeStartParameter> ComposeStartParam; // since protocol version 77
};

struct ComposeStartEvent : EventPacket<EventCode::ComposeStart> {
    PacketMembers GetMembers() const override;

    ComposeResponseCode result{};
};

struct ComposeCancelReq : RequestPacket<RequestCode::ComposeCancel> {
    PacketMembers GetMembers() const override;

    std::int32_t slotIndex = 0;
};

struct ComposeCancelEvent : EventPacket<EventCode::ComposeCancel> {
    PacketMembers GetMembers() const override;

    ComposeResponseCode result{};
};

// Pays to finish a synthesis immediately.
struct ComposeShorteningReq : RequestPacket<RequestCode::ComposeShortening> {
    PacketMembers GetMembers() const override;

    std::uint8_t SlotIndex = 0;
    std::string Identifier;
};

} // namespace game
