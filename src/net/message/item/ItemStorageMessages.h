#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/message/shop/WebApiResponse.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

struct ItemStorageNumReq : RequestPacket<RequestCode::ItemStorageNum> {
    PacketMembers GetMembers() const override;
};

struct ItemStorageNumEvent : EventPacket<EventCode::ItemStorageNum> {
    PacketMembers GetMembers() const override;

    std::int32_t NowStorageNum = 0;
    std::int32_t MaxStorageNum = 0; // since protocol version 23, MaxFreeStorageNum + MaxPaidStorageNum replaces it
    std::int32_t MaxFreeStorageNum = 0;
    std::int32_t MaxPaidStorageNum = 0;
    std::int32_t PaidStorageLimit = 0;         // maximum number of slots that can be bought
    std::optional<ByteParameter> ResultBinary; // not 0 if the request has failed
};

// The warehouse and present box have the same sort options.
using SortItemStorageParameter = SortItemPresentBoxParameter;

// Requests a page of the warehouse or present box, sorted and filtered by the server.
struct ItemPageReq : RequestPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t startIndex = 0;
    std::int32_t endIndex = 0; // index of the last entry on the page
    SortItemPresentBoxParameter sortCategory{};
    // InventoryFilterMask bits, for protocol versions without inventoryFilter.
    std::uint16_t filterAlchemyMaterial = 0;
    std::uint16_t filterWeapon = 0;
    std::uint16_t filterProtectors = 0;
    std::uint16_t filterOthers = 0;
    // Replaces the four filter masks: since protocol version 89 for the warehouse, since protocol version 90 for the
    // present box.
    std::optional<std::vector<InventoryFilterParameter>> inventoryFilter;
};

struct ItemStorageListPageReq : RequestPacket<RequestCode::ItemStorageListPage, ItemPageReq> {};

// Requests a page of the present box. The response is a ReferenceDeliveryBoxEvent.
struct ItemPresentBoxPageReq : RequestPacket<RequestCode::ItemPresentBoxListPage, ItemPageReq> {
    static constexpr std::int32_t MaxCount = 110;
};

struct ItemStorageListPageEvent : EventPacket<EventCode::ItemStorageListPage> {
    PacketMembers GetMembers() const override;

    std::vector<ItemDataPacketParameter> ItemData;
    std::int32_t FilterdStorageNum = 0;        // number of items that pass the filter
    std::optional<ByteParameter> ResultBinary; // not 0 if the request has failed
};

// Moves items between the bag and the warehouse. The response is an InventoryUpdateEvent.
struct ItemStorageMoveReq : RequestPacket<RequestCode::ItemStorageMove> {
    PacketMembers GetMembers() const override;

    std::vector<ItemUniqueIdWithStackParameter> azuke; // items to move from the bag into the warehouse
    std::vector<ItemUniqueIdWithStackParameter> ireru; // items to move from the warehouse into the bag
};

// Ignored by this client.
struct ItemStorageMoveEvent : EventPacket<EventCode::ItemStorageMove> {
    PacketMembers GetMembers() const override;

    enum class StorageMoveResult {
        Success = 1,
        BagIsFull = 2,
        StorageIsFull = 3,
    };

    StorageMoveResult result{};
};

// Buys additional slots in the warehouse.
struct ItemStorageExtendReq : RequestPacket<RequestCode::ItemStorageExtend> {
    PacketMembers GetMembers() const override;

    std::string Identifier;
};

// Ignored by this client.
struct ItemStorageExtendEvent : EventPacket<EventCode::ItemStorageExtend> {
    PacketMembers GetMembers() const override;

    WebApiResponse Result{};
    std::int32_t StorageMax = 0;
    std::int32_t AfterGem = 0;
};

} // namespace game
