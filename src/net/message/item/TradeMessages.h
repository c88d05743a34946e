#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class TradeEventResponseCode {
    Success = 0,
    NotFoundHarvestId = 30,
    DoNotHarvest = 31,
    NotFoundDropId = 40,
    NotFoundQuestRewardId = 50,
    FailQuestReward = 51,
    AlreadyRewarded = 53,
    NotFoundItemComposeId = 60,
    FailItemCompose = 61,
    FailComposeShortening = 62,
    FailComposeQuotaMax = 63,
    FailGemShortage = 64,
    NotFoundSkillLevelUpId = 70,
    FailSkillLevelUp = 71,
    NotFoundTreasureId = 80,
    NotFoundShopId = 85,
};

// The period after which the number of exchanges is reset to 0.
enum class QuestRewardChargeType {
    Free = 0,
    NoCharge = 1,
    Weekly = 2,
    Daily = 3,
    Hour = 4,
    Month = 5,
};

enum class TreasureHuntOperationCode {
    GetTreasureTradeParam = 1,
    GetTreasure = 2,
    GetTreasureHuntMapID = 3,
    ChangeTreasureHuntMapID = 4,
    TreasureHuntMapIDPartyMemberInfo = 5,
    TreasureHuntMapIDPlayerInfo = 6,
};

enum class TreasureHuntOperationResult {
    Success = 1,
    BagIsFull = 2,
    ItemNotFound = 3,
    EnabledOtherTreasureMap = 4,
    Failure = 5,
};

enum class SurpriseItemPresentReason {
    ItemEffectByField = 0,
    TreasureHuntRewardByField = 1,
};

// Requests the cost and result of an exchange. An InventoryUpdateReq with the same IDs performs it.
struct TradeReq : RequestPacket<RequestCode::Trade> {
    PacketMembers GetMembers() const override;

    TradeType tradeType{};
    std::int32_t tradeId = 0;    // ID of the drop, harvest, treasure, reward, skill or shop; or the synthesis slot
    std::int32_t tradeSubId = 0; // the character, for SkillLevelUp; otherwise 0
};

// Response to TradeReq, with the same type and IDs.
struct TradeEvent : EventPacket<EventCode::Trade> {
    PacketMembers GetMembers() const override;

    TradeEventResponseCode responseCode{};
    TradeType tradeType{};
    std::int32_t tradeId = 0;
    std::int32_t tradeSubId = 0;
    std::optional<TradePacketParameter> tradeGet;
    std::optional<TradePacketParameter> tradeLose;
};

// Requests the remaining number of exchanges in an NPC's shop.
struct NpcShopChargeReq : RequestPacket<RequestCode::NpcShopCharge> {
    PacketMembers GetMembers() const override;

    std::int32_t ShopID = 0;
};

// The limit of exchanges for a reward. There is no limit if MaxCharge is below 1.
struct RewardWithChargeParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t QuestRewardID = 0;
    std::int32_t NowCharge = 0; // number of exchanges in this period
    std::int32_t MaxCharge = 0;
    DateTimePacket TimeLimit; // when the next period starts, or 0
    QuestRewardChargeType ChargeType{};
};

struct NpcShopChargeEvent : EventPacket<EventCode::NpcShopCharge> {
    PacketMembers GetMembers() const override;

    std::vector<RewardWithChargeParameter> ShowCase; // rewards with a limited number of exchanges
};

// Requests the products of the exchange shop, which sells items for ether stones or likes.
struct ReferenceThirdCurrencyShopReq : RequestPacket<RequestCode::ReferenceThirdCurrencyShop> {
    PacketMembers GetMembers() const override;
};

struct ThirdCurrencyShopRowParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MstId = 0; // ID of the product
    std::int32_t Count = 0; // quantity that the player has bought so far
    std::int32_t MaxNum = 0;
};

struct ReferenceThirdCurrencyShopEvent : EventPacket<EventCode::ReferenceThirdCurrencyShop> {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> ProductIds;
    std::vector<ThirdCurrencyShopRowParameter> ProductIdWithCountArray; // products that the player has bought
};

// Places a treasure on a field by using a treasure map, or collects a treasure.
struct TreasureHuntReq : RequestPacket<RequestCode::TreasureHunt> {
    PacketMembers GetMembers() const override;

    TreasureHuntOperationCode Operation{};
    std::int64_t CheckItemUniqueId = 0; // treasure map to read, for GetTreasureHuntMapID and ChangeTreasureHuntMapID
    // The consumed item, for GetTreasureTradeParam, GetTreasure and ChangeTreasureHuntMapID.
    std::int64_t RemoveItemUniqueId = 0;
};

// Response to TreasureHuntReq, or a notification about the party's maps.
struct TreasureHuntEvent : EventPacket<EventCode::TreasureHunt> {
    PacketMembers GetMembers() const override;

    TreasureHuntOperationCode Operation{};
    TreasureHuntOperationResult Result{};
    std::int32_t TreasureMapId = 0;
    // These members are for GetTreasureTradeParam and GetTreasure.
    std::optional<TradePacketParameter> RewardTradeParam;
    std::optional<TradePacketParameter> CostTradeParam;
    std::int32_t SettingMapItemId = 0; // the treasure map that the player has used, for TreasureHuntMapIDPlayerInfo
};

// The player receives a present because of another player's action.
struct SurpriseItemPresentInfoEvent : EventPacket<EventCode::SurpriseItemPresent> {
    PacketMembers GetMembers() const override;

    SurpriseItemPresentReason Reason{};
    std::int32_t ItemMstId = 0;
    std::int32_t Stack = 0;
    std::string UserCharacterName;                       // name of the other player
    std::int32_t UseItemMstId = 0;                       // item that the other player has used
    std::optional<TradePacketParameter> rewardParameter; // the present; if absent, it consists of ItemMstId and Stack
};

struct MstIdWithStackParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MstId = 0; // ID of an item, product, hideout support or hideout mission
    std::int32_t Stack = 0;
};

} // namespace game
