#pragma once

#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <vector>

namespace game {

// Messages of the box gacha, whose fixed stock of prizes lasts until the box is empty or reset.

enum class BoxGachaItemGetResult {
    Null = 0,
    Success = 1,
    HaveNotCostItem = 2,
    EmptyGachaBox = 3,
    ItemBagOrStorageFull = 4,
};

enum class BoxGachaResetResult {
    Null = 0,
    Success = 1,
};

// Requests the remaining prizes of a box.
struct BoxGachaItemListReq : RequestPacket<RequestCode::BoxGachaItemList> {
    PacketMembers GetMembers() const override;

    std::int32_t BoxGachaId = 0;
};

struct BoxGachaItemMstIdWithStackParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t gachaItemMstId = 0; // ID of the prize in the master data
    std::int32_t Stack = 0;
};

struct BoxGachaItemListEvent : EventPacket<EventCode::BoxGachaItemList> {
    PacketMembers GetMembers() const override;

    std::vector<BoxGachaItemMstIdWithStackParameter> ItemStateList;
    bool IsGetComp = false; // whether the player has received the reward for emptying the box
    std::int32_t ResetCount = 0;
};

// Draws prizes.
struct BoxGachaItemGetReq : RequestPacket<RequestCode::BoxGachaItemGet> {
    PacketMembers GetMembers() const override;

    std::int32_t BoxGachaId = 0;
    std::int32_t OrderCount = 0; // number of draws
};

struct BoxGachaItemGetEvent : EventPacket<EventCode::BoxGachaItemGet> {
    PacketMembers GetMembers() const override;

    BoxGachaItemGetResult Result{};
    std::vector<BoxGachaItemMstIdWithStackParameter> GetBagItem;
    std::vector<BoxGachaItemMstIdWithStackParameter> GetStorageItem;
    TradePacketParameter GetBagCompleteItem;     // reward for emptying the box
    TradePacketParameter GetStorageCompleteItem; // part of the completion reward that didn't fit into the bag
};

// Refills a box.
struct BoxGachaResetReq : RequestPacket<RequestCode::BoxGachaReset> {
    PacketMembers GetMembers() const override;

    std::int32_t BoxGachaId = 0;
};

struct BoxGachaResetEvent : EventPacket<EventCode::BoxGachaReset> {
    PacketMembers GetMembers() const override;

    BoxGachaResetResult Result{};
};

} // namespace game
