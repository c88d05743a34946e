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

// When the number of exchanges is reset to 0.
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
    std::int32_t tradeId = 0;    // what is traded; the type says what the id names
    std::int32_t tradeSubId = 0; // SkillLevelUp: the character; else 0
};

// Response to TradeReq, with its type and ids.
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

// Limits the number of exchanges for a reward. If MaxCharge is below 1, there is no limit.
struct RewardWithChargeParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t QuestRewardID = 0;
    std::int32_t NowCharge = 0; // exchanges made in this period
    std::int32_t MaxCharge = 0;
    DateTimePacket TimeLimit; // when the next period starts; 0 for never
    QuestRewardChargeType ChargeType{};
};

struct NpcShopChargeEvent : EventPacket<EventCode::NpcShopCharge> {
    PacketMembers GetMembers() const override;

    std::vector<RewardWithChargeParameter> ShowCase; // goods without a limit aren't listed
};

// Requests the products of the shop for the third currency.
struct ReferenceThirdCurrencyShopReq : RequestPacket<RequestCode::ReferenceThirdCurrencyShop> {
    PacketMembers GetMembers() const override;
};

struct ThirdCurrencyShopRowParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MstId = 0; // the product
    std::int32_t Count = 0; // bought so far
    std::int32_t MaxNum = 0;
};

struct ReferenceThirdCurrencyShopEvent : EventPacket<EventCode::ReferenceThirdCurrencyShop> {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> ProductIds;
    std::vector<ThirdCurrencyShopRowParameter> ProductIdWithCountArray; // a product that isn't listed was never bought
};

// Places a treasure on a field by using a map, or collects it.
struct TreasureHuntReq : RequestPacket<RequestCode::TreasureHunt> {
    PacketMembers GetMembers() const override;

    TreasureHuntOperationCode Operation{};
    std::int64_t CheckItemUniqueId = 0;  // operations 3 and 4: the treasure map to read; else 0
    std::int64_t RemoveItemUniqueId = 0; // operations 1, 2 and 4: the item spent; else 0
};

// Response to TreasureHuntReq, or a notification about the party's maps.
struct TreasureHuntEvent : EventPacket<EventCode::TreasureHunt> {
    PacketMembers GetMembers() const override;

    TreasureHuntOperationCode Operation{};
    TreasureHuntOperationResult Result{};
    std::int32_t TreasureMapId = 0;
    std::optional<TradePacketParameter> RewardTradeParam; // this and CostTradeParam are for operations 1 and 2
    std::optional<TradePacketParameter> CostTradeParam;
    std::int32_t SettingMapItemId = 0; // operation 6: the map that the player has set
};

// The player receives a present because of another player's action.
struct SurpriseItemPresentInfoEvent : EventPacket<EventCode::SurpriseItemPresent> {
    PacketMembers GetMembers() const override;

    SurpriseItemPresentReason Reason{};
    std::int32_t ItemMstId = 0;
    std::int32_t Stack = 0;
    std::string UserCharacterName;                       // the other player
    std::int32_t UseItemMstId = 0;                       // the item that the other player used
    std::optional<TradePacketParameter> rewardParameter; // the whole present
};

struct MstIdWithStackParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MstId = 0; // of an item, a guild hideout's support or mission, or goods
    std::int32_t Stack = 0;
};

} // namespace game
