#pragma once

#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class InventoryUpdateResponseCode {
    Success = 0,
    NotFoundItem = 10,
    ForbiddenUseItem = 11,
    ForbiddenRemoveItem = 12,
    BagIsFull = 13,
    NotEnoughMoney = 14,
    NotEnoughMaterial = 15,
    NotEnoughGem = 16,
    NotEnoughKariGold = 17,
    NotEnoughLikePoint = 18,
    StorageIsFull = 19,
    NoChangeByStorageMove = 20,
    ItemLocked = 21,
    ItemEquipped = 22,
    AlreadyHaveItemGroupId = 23,
    NotFoundHarvestId = 30,
    NotFoundDropId = 40,
    NotFoundFishingBait = 41,
    NotFoundQuestRewardId = 50,
    FailQuestReward = 51,
    AlreadyRewarded = 53,
    RewardTimeLimit = 54,
    NotFoundItemComposeId = 60,
    FailItemCompose = 61,
    FailComposeQuotaMax = 63,
    FailGemShortage = 64,
    NotFoundSkillLevelUpId = 70,
    FailSkillLevelUp = 71,
    NotFoundTreasureId = 80,
    NotFoundShopId = 85,
    NotFoundBuildupPart = 90,
    NotFoundBuildupEquip = 91,
    IsNotEnoughBuildupItem = 92,
    IsNotEnoughBuildupMoney = 93,
    IsNotEnoughBuildupGem = 94,
    BadDesignationOfGem = 95,
    FailByProbability = 96,
    NotFoundDeliveryBox = 97,
    InvalidQuantity = 98,
    NotBuildUpValueEnough = 99,
    Busy = 128,
    NoResponse = 129,
    InvalidId = 130,
    FieldLeaving = 131,
    ImpossibleToAcquire = 132,
    AcquisitionUpperLimit = 133,
    TicketRestriction = 134,
    NotEnoughTicket = 135,
    FreeRestriction = 136,
    NotEnoughFree = 137,
    InvalidDiscountId = 138,
    ExceededRevolving = 139,
    NotRunning = 140,
    AlreadyCompleted = 141,
    NotEnoughCasinoMedal = 142,
    AlreadyHaveTreasureMap = 143,
    NotEnoughPaidPlatformPoint = 144,
    NotEnoughFreePlatformPoint = 145,
    Failure = 255,
};

struct ItemBagPacketParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<ItemDataPacketParameter> itemDatas;
    std::int32_t bagMax = 0; // capacity of the bag
};

// The contents of the bag, and the player's money and points.
struct InventoryAllGetEvent : EventPacket<EventCode::InventoryAllGet> {
    PacketMembers GetMembers() const override;

    ItemBagPacketParameter bag;
    std::int32_t gold = 0;
    std::int32_t kariGold = 0;
    std::int32_t gem = 0;
    std::int32_t likePoint = 0;
    std::int32_t casinoMedal = 0;
    std::vector<TradeIntParameter> PlatformPoints; // paid and free points
};

// Announces an inventory that is sent in parts. Contains the members of InventoryAllGetEvent except for the items.
struct InventoryDividedTransEvent : EventPacket<EventCode::InventoryDividedTrans> {
    PacketMembers GetMembers() const override;

    std::uint8_t bagPacketNum = 0; // number of ItemBagDividedTransEvent that follow
    std::int32_t bagMax = 0;       // capacity of the bag
    std::int32_t gold = 0;
    std::int32_t kariGold = 0;
    std::int32_t gem = 0;
    std::int32_t likePoint = 0;
    std::int32_t casinoMedal = 0;
    std::vector<TradeIntParameter> PlatformPoints;
};

struct ItemBagDividedTransEvent : EventPacket<EventCode::ItemBagDividedTrans> {
    static constexpr std::int32_t PacketLimit = 100;
    PacketMembers GetMembers() const override;

    std::vector<ItemDataPacketParameter> itemDatas; // at most PacketLimit, in the order of the bag
};

// Uses, gives, collects, buys or sells items. Unused members are 0.
struct InventoryUpdateReq : RequestPacket<RequestCode::InventoryUpdate> {
    PacketMembers GetMembers() const override;

    TradeType tradeType{};
    // For ItemUse: one of the constants in NetworkCommandBuffer that begin with InventoryFor. For ComposeGet and
    // ComposeShortening: the index of the synthesis slot. Otherwise the ID of the harvest, drop, reward, skill,
    // treasure or shop.
    std::int32_t tradeId = 0;
    std::int32_t tradeSubId = 0;   // ID of the target character; for ShopItemBuy, the item's master ID
    std::int32_t tradeNum = 0;     // quantity
    std::int64_t itemUniqueId = 0; // the item, for ItemUse, ItemPresent and ShopItemSell
};

// The changes to the inventory caused by an InventoryUpdateReq or another operation. Only applied if the result is
// Success.
struct InventoryUpdateEvent : EventPacket<EventCode::InventoryUpdate> {
    PacketMembers GetMembers() const override;

    InventoryUpdateResponseCode responseCode{};
    TradeType tradeType{};
    std::int32_t tradeId = 0;    // copied from the request
    std::int32_t tradeSubId = 0; // copied from the request
    TradePacketParameter inventoryGet;
    TradePacketParameter inventoryLose;                  // items to remove, by unique ID
    TradePacketParameter inventoryChange;                // new data of existing items
    std::optional<InventoryDiffPacketParameter> Storage; // changes to the warehouse
};

// Locks and unlocks items.
struct ItemPropertyReq : RequestPacket<RequestCode::ItemProperty> {
    PacketMembers GetMembers() const override;

    std::vector<ItemUniqueIdWithPropertyParameter> Items;
};

struct ItemPropertyEvent : EventPacket<EventCode::ItemProperty> {
    PacketMembers GetMembers() const override;

    std::uint8_t Response = 0;
};

} // namespace game
