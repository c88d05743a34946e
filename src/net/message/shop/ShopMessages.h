#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/message/shop/GachaMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class InventoryUpdateResponseCode;

enum class GachaRevolvingType {
    gacha_purchase = 0,
    gacha_daily_free = 1,
    gacha_ticket_use = 2,
};

// Draws from a gacha for gems, or uses the free draw of the day.
struct BuyGachaReq : RequestPacket<RequestCode::BuyGacha> {
    PacketMembers GetMembers() const override;

    std::int32_t GachaId = 0;
    std::int32_t GachaSetId = 0; // selects a single draw or several at once
    GachaRevolvingType RevolvingType{};
    std::int32_t DiscountId = 0;   // ID of a discount, or 0
    std::int32_t GroupGId = 0;     // ID of the group of a step-up gacha, or 0
    std::int32_t SiteGroupGId = 0; // ID of the step-up gacha's group in the web shop, or 0
    std::string Identifier;        // the account's access token
};

struct BuyGachaEvent : EventPacket<EventCode::BuyGacha> {
    PacketMembers GetMembers() const override;

    WebApiResponse Result{};
    std::int32_t GachaId = 0;
    GachaRevolvingType Revolving{};
    std::vector<GachaRewardParam> Rewards;
    std::int32_t AfterGold = 0;
    std::vector<ItemDataPacketParameter> GetItems;
    std::vector<ItemDataPacketParameter> ChangeItems;
    std::vector<ItemDataPacketParameter> LoseItems;
    std::int32_t AfterGem = 0;
};

// Buys goods for gems.
struct BuyStoreReq : RequestPacket<RequestCode::BuyStore> {
    PacketMembers GetMembers() const override;

    std::int32_t ProductId = 0;
    std::int32_t Quantity = 1;
    std::int32_t DiscountId = 0; // ID of a discount, or 0
    std::string Identifier;      // the account's access token
};

struct BuyStoreEvent : EventPacket<EventCode::BuyStore> {
    PacketMembers GetMembers() const override;

    WebApiResponse Result{};
    std::int32_t ProductId = 0;
    std::vector<ItemDataPacketParameter> GetItems;
    std::vector<ItemDataPacketParameter> ChangeItems;
    std::vector<ItemDataPacketParameter> LoseItems;
    std::int32_t AfterGem = 0;
    std::int32_t AddDummyItemState = 0;   // unused by the client
    std::int32_t AfterDummyItemState = 0; // unused by the client
};

// Buys a product of the exchange shop, which sells items for ether stones or likes.
struct BuyThirdCurrencyShopReq : RequestPacket<RequestCode::BuyThirdCurrencyShop> {
    PacketMembers GetMembers() const override;

    std::int32_t ProductId = 0;
    std::optional<IntegerParameter> TradeNum; // quantity; absent for 1
};

struct BuyThirdCurrencyShopEvent : EventPacket<EventCode::BuyThirdCurrencyShop> {
    PacketMembers GetMembers() const override;

    InventoryUpdateResponseCode Result{};
    std::int32_t AfterLikePoint = 0;
    std::int32_t ProductId = 0;
    std::vector<ItemDataPacketParameter> GetItems;
    std::vector<ItemDataPacketParameter> ChangeItems;
    std::vector<ItemDataPacketParameter> LoseItems;
    std::int32_t AfterKariGold = 0;
};

// Pays gems for a larger bag. This client never sends it.
struct BagExtendReq : RequestPacket<RequestCode::BagExtend> {
    PacketMembers GetMembers() const override;

    std::int32_t Multiple = 0;
    std::string Identifier;
};

struct BagExtendEvent : EventPacket<EventCode::BagExtend> {
    PacketMembers GetMembers() const override;

    WebApiResponse Result{};
    std::int32_t BagMax = 0;
    std::int32_t AfterGem = 0;
};

} // namespace game
