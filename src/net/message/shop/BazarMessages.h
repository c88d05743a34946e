#pragma once

#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

// Messages of the player market. Transactions take two steps: the server's response to the first request contains the
// cost and result. If the player confirms, the Fix request performs the transaction. Remaining times are in minutes.

enum class BazarPriceCategoryParameter {
    Gold = 0,
    Gem = 1,
    KariGold = 2,
};

enum class SortCategoryParameter {
    AscendArrival = 0,
    DescendArrival = 1,
    AscendPrice = 2,
    DescendPrice = 3,
    AscendStack = 4,
    DescendStack = 5,
};

enum class ExhibitStateCodeParameter {
    Exhibition = 0,
    Sold = 1,
    Expiration = 2,
    Unknown = 3,
};

// Opens the market.
struct BazarAccessReq : RequestPacket<RequestCode::BazarAccess> {
    PacketMembers GetMembers() const override;

    std::int32_t NpcId = 0;
};

struct BazarAccessEvent : EventPacket<EventCode::BazarAccess> {
    PacketMembers GetMembers() const override;

    enum class BazarResultCode {
        Success = 0,
        Failure = 1,
    };

    BazarResultCode result{};
    BazarPriceCategoryParameter PriceCategory{}; // the currency of this market
    std::int32_t FeesTicketItemMstId = 0;        // ID of the ticket item that pays the listing fee
    std::int32_t FeesTicketNumber = 0;           // fee in tickets
    std::int32_t FeesKariGold = 0;               // fee in KariGold, for players without tickets
};

// Requests the player's own offers.
struct BazarPersonalExhibitionReq : RequestPacket<RequestCode::BazarPersonalExhibition> {
    PacketMembers GetMembers() const override;
};

// An offer of the player.
struct BazarExhibitParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t ExhibitId = 0;
    std::int32_t ItemMstId = 0;
    std::int32_t ItemNum = 0;
    std::int32_t Price = 0;      // total price
    std::int32_t BazarPrice = 0; // market value, calculated by the server
    std::int32_t RemainingTime = 0;
    ExhibitStateCodeParameter State{};
};

struct BazarPersonalExhibitionEvent : EventPacket<EventCode::BazarPersonalExhibition> {
    PacketMembers GetMembers() const override;

    BazarPriceCategoryParameter PriceCategory{};
    std::vector<BazarExhibitParameter> Items;
    std::int32_t ExhibitQuota = 0; // maximum number of offers
};

// Requests a page of the offers for an item.
struct BazarSearchItemReq : RequestPacket<RequestCode::BazarSearchItem> {
    PacketMembers GetMembers() const override;

    std::int32_t ItemMasterID = 0;
    SortCategoryParameter Sort{};
    std::int32_t StartNum = 0; // index of the page, from 0
    std::int32_t MaxNum = 0;   // maximum number of offers on the page
};

// An offer by any player.
struct BazarItemParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t ExhibitId = 0;
    std::int32_t ItemNum = 0;
    std::int32_t Price = 0;
    std::int32_t RemainingTime = 0;
};

struct BazarSearchItemEvent : EventPacket<EventCode::BazaeSearchItem> {
    PacketMembers GetMembers() const override;

    std::int32_t ItemMstId = 0;
    BazarPriceCategoryParameter PriceCategory{};
    std::vector<BazarItemParameter> Items;
    std::int32_t TotalCount = 0; // number of offers on all pages
};

// Requests the market's purchase prices for items.
struct BazarTradeInPriceReq : RequestPacket<RequestCode::BazarTradeInPrice> {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> ItemMstIds;
};

struct BazarTradeInPriceParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t ItemMstId = 0;
    BazarPriceCategoryParameter Currency{};
    bool BanExhibit = false;       // whether the item can't be exhibited
    std::int32_t BazarPrice = 0;   // market value, calculated by the server
    std::int32_t TradeInPrice = 0; // price that the market pays for one item
};

struct BazarTradeInPriceEvent : EventPacket<EventCode::BazarTradeInPrice> {
    PacketMembers GetMembers() const override;

    std::vector<BazarTradeInPriceParameter> TradeInPrices;
};

// Sells items to the market: either one, or several at once.
struct BazarTradeInReq : RequestPacket<RequestCode::BazarTradeIn> {
    PacketMembers GetMembers() const override;

    std::int64_t uniqueItemId = 0; // 0 if tradeItems is used
    std::int32_t itemNum = 0;      // 0 if tradeItems is used
    std::optional<std::vector<ItemUniqueIdWithStackParameter>> tradeItems;
};

struct BazarTradeInEvent : EventPacket<EventCode::BazarTradeIn> {
    PacketMembers GetMembers() const override;

    enum class BazarResultCode {
        Success = 0,
        EquipNow = 1,
        NotFoundItem = 2,
    };

    BazarResultCode result{};
    TradeDisplayPacketParameter TradeDisplay;
};

struct BazarTradeInFixReq : RequestPacket<RequestCode::BazarTradeInFix> {
    PacketMembers GetMembers() const override;
};

struct BazarTradeInFixEvent : EventPacket<EventCode::BazarTradeInFix> {
    PacketMembers GetMembers() const override;

    using BazarResultCode = BazarAccessEvent::BazarResultCode;

    BazarResultCode result{};
    InventoryDiffPacketParameter DiffPacket;
};

struct BazarExhibitItemReq : RequestPacket<RequestCode::BazarExhibitItem> {
    PacketMembers GetMembers() const override;

    std::int64_t ItemUniqueID = 0;
    std::int32_t ItemStack = 0;
    std::int32_t Price = 0;          // total price
    bool ArrowPayInKariGold = false; // whether to pay the fee in KariGold if tickets are missing
};

struct BazarExhibitItemEvent : EventPacket<EventCode::BazarExhibitItem> {
    PacketMembers GetMembers() const override;

    enum class BazarResultCode {
        Success = 0,
        SlotIsFull = 1,
        EquipNow = 2,
        NotFoundItem = 3,
        EquipUseJewel = 4,
    };

    BazarResultCode Result{};
    TradeDisplayPacketParameter Trade;
};

struct BazarExhibitItemFixReq : RequestPacket<RequestCode::BazarExhibitItemFix> {
    PacketMembers GetMembers() const override;
};

struct BazarExhibitItemFixEvent : EventPacket<EventCode::BazarExhibitItemFix> {
    PacketMembers GetMembers() const override;

    using BazarResultCode = BazarAccessEvent::BazarResultCode;

    BazarResultCode result{};
    InventoryDiffPacketParameter DiffPacket;
    bool ExhibitListChanged = false;
    std::vector<BazarExhibitParameter> ExhibitList; // all the player's offers after the change
};

// Cancels an offer.
struct BazarExhibitCancelReq : RequestPacket<RequestCode::BazarExhibitCancel> {
    PacketMembers GetMembers() const override;

    std::int64_t ExhibitID = 0;
    std::int32_t PlayerSawRemainingTime = 0; // remaining minutes that the client displayed
};

struct BazarExhibitCancelEvent : EventPacket<EventCode::BazarExhibitCancel> {
    PacketMembers GetMembers() const override;

    enum class BazarResultCode {
        Success = 0,
        BagIsFull = 1,
        AlreadyBought = 2,
        Unknown = 3,
    };

    BazarResultCode Result{};
    TradeDisplayPacketParameter Trade;
};

struct BazarExhibitCancelFixReq : RequestPacket<RequestCode::BazarExhibitCancelFix> {
    PacketMembers GetMembers() const override;
};

struct BazarExhibitCancelFixEvent : EventPacket<EventCode::BazarExhibitCancelFix> {
    PacketMembers GetMembers() const override;

    using BazarResultCode = BazarExhibitCancelEvent::BazarResultCode;

    BazarResultCode result{};
    InventoryDiffPacketParameter DiffPacket;
    bool ExhibitListChanged = false;
    std::vector<BazarExhibitParameter> ExhibitList; // all the player's offers after the change
};

// Buys an offered item.
struct BazarExhibitBuyReq : RequestPacket<RequestCode::BazarExhibitBuy> {
    PacketMembers GetMembers() const override;

    std::int64_t ExhibitID = 0;
};

struct BazarExhibitBuyEvent : EventPacket<EventCode::BazarExhibitBuy> {
    PacketMembers GetMembers() const override;

    enum class BazarResultCode {
        Success = 0,
        BagIsFull = 1,
        AlreadyBought = 2,
        Expiration = 3,
        NoExhibit = 4,
        NotEnoughMoney = 5,
    };

    BazarResultCode result{};
    TradeDisplayPacketParameter TradeDisplay;
};

struct BazarExhibitBuyFixReq : RequestPacket<RequestCode::BazarExhibitBuyFix> {
    PacketMembers GetMembers() const override;

    std::int64_t ExhibitID = 0; // ID of the bought offer
};

struct BazarExhibitBuyFixEvent : EventPacket<EventCode::BazarExhibitBuyFix> {
    PacketMembers GetMembers() const override;

    using BazarResultCode = BazarExhibitBuyEvent::BazarResultCode;

    BazarResultCode result{};
    InventoryDiffPacketParameter InventoryDiff;
};

// Collects the gold for sold items.
struct BazarCollectSoldPriceReq : RequestPacket<RequestCode::BazarCollectSoldPrice> {
    PacketMembers GetMembers() const override;

    std::int64_t ExhibitID = 0;
};

struct BazarCollectSoldPriceEvent : EventPacket<EventCode::BazarCollectSoldPrice> {
    PacketMembers GetMembers() const override;

    using BazarResultCode = BazarAccessEvent::BazarResultCode;

    BazarResultCode Result{};
    TradeDisplayPacketParameter Trade;
};

struct BazarCollectSoldPriceFixReq : RequestPacket<RequestCode::BazarCollectSoldPriceFix> {
    PacketMembers GetMembers() const override;
};

struct BazarCollectSoldPriceFixEvent : EventPacket<EventCode::BazarCollectSoldPriceFix> {
    PacketMembers GetMembers() const override;

    using BazarResultCode = BazarAccessEvent::BazarResultCode;

    BazarResultCode Result{};
    InventoryDiffPacketParameter InventoryDiff;
    bool ExhibitListChanged = false;
    std::vector<BazarExhibitParameter> ExhibitList; // all the player's offers after the change
};

} // namespace game
