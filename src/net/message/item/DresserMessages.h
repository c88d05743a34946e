#pragma once

#include "core/const/EquipmentTypes.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class ItemDresserMoveResult {
    Success = 0,
    Failure = 1,
    NotFoundItem = 2,
    Registered = 3,
    Equipped = 4,
};

// Moves items from the bag into the dresser.
struct ItemDresserMoveReq : RequestPacket<RequestCode::ItemDresserMove> {
    PacketMembers GetMembers() const override;

    std::vector<std::int64_t> itemUniqueIds;
};

struct ItemDresserMoveResultParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    ItemDresserMoveResult moveResult{};
    std::int64_t itemUniqueId = 0;
};

struct ItemDresserMoveEvent : EventPacket<EventCode::ItemDresserMove> {
    PacketMembers GetMembers() const override;

    std::vector<ItemDresserMoveResultParameter> resultList;
};

// Requests the items in the dresser that fit one equipment slot of a character.
struct DresserDividedTransReq : RequestPacket<RequestCode::DresserDividedTrans> {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    EquipsIndex equipIndex{};
};

// Response to DresserDividedTransReq. The items follow in separate events.
struct DresserDividedTransEvent : EventPacket<EventCode::DresserDividedTrans> {
    PacketMembers GetMembers() const override;

    std::int32_t pageNum = 0; // number of ItemDresserListDividedTransEvent that follow
};

struct ItemDresserDividedTransParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    // Next means that the client has to send its request again to get the next part.
    ItemDividedTransParameter::ItemDividedTransResult result{};
};

struct ItemDresserListDividedTransEvent : EventPacket<EventCode::ItemDresserDividedList> {
    PacketMembers GetMembers() const override;

    std::vector<ItemDataPacketParameter> itemDatas;
    std::optional<ItemDresserDividedTransParameter> itemDresserDividedTransParam;
};

} // namespace game
