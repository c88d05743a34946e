#pragma once

#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <vector>

namespace game {

// Box gacha: a fixed stock of prizes, which lasts until it is empty or reset.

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

    std::int32_t gachaItemMstId = 0; // id of the prize's master row
    std::int32_t Stack = 0;
};

struct BoxGachaItemListEvent : EventPacket<EventCode::BoxGachaItemList> {
    PacketMembers GetMembers() const override;

    std::vector<BoxGachaItemMstIdWithStackParameter> ItemStateList;
    bool IsGetComp = false; // the reward for an empty box was received
    std::int32_t ResetCount = 0;
};

// Draws prizes.
struct BoxGachaItemGetReq : RequestPacket<RequestCode::BoxGachaItemGet> {
    PacketMembers GetMembers() const override;

    std::int32_t BoxGachaId = 0;
    std::int32_t OrderCount = 0; // how many draws
};

struct BoxGachaItemGetEvent : EventPacket<EventCode::BoxGachaItemGet> {
    PacketMembers GetMembers() const override;

    BoxGachaItemGetResult Result{};
    std::vector<BoxGachaItemMstIdWithStackParameter> GetBagItem;
    std::vector<BoxGachaItemMstIdWithStackParameter> GetStorageItem;
    TradePacketParameter GetBagCompleteItem;     // the reward for an empty box
    TradePacketParameter GetStorageCompleteItem; // the same, where the bag had no room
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
