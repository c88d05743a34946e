#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

class GameConfigData;

enum class DealingState {
    Cancel = -1,
    NoDeal = 0,
    ApprovalButton = 1,
    WaitPartnersApprovalButton = 2,
    ItemChoice = 3,
    WaitPartnersFixButton = 4,
    ExecuteButton = 5,
    WaitPartnersExecuteButton = 6,
    Completion = 7,
};

enum class DealingCancelResponse {
    Undefined = 0,
    CancelRequest = 1,
    MyTradeIsInProgress = 2,
    PartnerTradeIsInProgress = 3,
    PartnerIsNotExisting = 4,
    FailedToCommunicate = 5,
    DontHaveItem = 6,
    BagIsFull = 7,
    DontHaveGold = 8,
    DontHaveKariGold = 9,
    GoldIsFull = 10,
    KariGoldIsFull = 11,
    MyNotAvailable = 12,
    PartnerNotAvailable = 13,
};

enum class DealingRequest {
    NoRequest = 0,
    Claimant = 1,
    ProgressState = 2,
    ItemChoice = 3,
};

enum class DealingResponse {
    ResponseWaiting = 0,
    Success = 1,
    ByPartnersWaitState = 2,
    DontHaveItem = 3,
    DontHaveGold = 4,
    DontHaveGem = 5,
    HasBeenCanceled = 6,
    DontEnterField = 7,
    DifferentTradeIsInProgress = 8,
    PartnerIsNotExisting = 9,
    ImpossibleInThisState = 10,
    TargetBlocked = 11,
    MyNotAvailable = 12,
    PartnerNotAvailable = 13,
    UndefinedError = 14,
};

// Proposes a trade to another player.
struct DealingStartReq : RequestPacket<RequestCode::DealingStart> {
    PacketMembers GetMembers() const override;

    std::int32_t PartnerId = 0; // ID of the other player's character
};

struct DealingProgressReq : RequestPacket<RequestCode::DealingProgress> {
    PacketMembers GetMembers() const override;

    std::int32_t DealingId = 0; // 0 if the cancelled trade has no ID yet
    DealingState State{};       // the phase that the player has completed, or Cancel
};

struct DealingItemDataPacketParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t itemUniqueId = 0;
    std::int32_t itemId = 0;
    std::int32_t buildup = 0;
    std::int32_t itemStack = 0;
    std::vector<float> accessoryValues; // empty in requests
    std::vector<ItemCustomBase> Custom;
    DateTimePacket obtainedTime;
    DateTimePacket usedTime;
    std::int32_t Exp = 0;
    std::int32_t LimitBreak = 0;
    // These members are only set by the server.
    std::optional<std::vector<ItemSlotBase>> Slot;
    std::optional<bool> Locked;
};

// The items and money that a player offers. The client only sets itemDatas, gold, kariGold and gem.
struct DealingTradePacketParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;
    void FitVersion(const GameConfigData& gameConfigData); // removes members that older servers don't support

    std::vector<DealingItemDataPacketParameter> itemDatas;
    std::int32_t gold = 0;
    std::int32_t kariGold = 0;
    std::int32_t gem = 0;
    std::int32_t baseExp = 0;
    // The server only supports this and all following members since protocol version 2.
    std::optional<std::int32_t> bazarQuota = 0;
    std::optional<std::vector<std::int32_t>> recipeIds = std::vector<std::int32_t>();
    std::optional<std::vector<std::int32_t>> skillIds = std::vector<std::int32_t>();
    std::optional<std::int32_t> composeQuota = 0;
    std::optional<std::int32_t> bagQuota = 0;
    std::optional<std::int32_t> likePoint = 0;
    std::optional<std::int32_t> bondQuota = 0;
    // These members are only set by the server.
    std::optional<std::int32_t> itemStorageQuota;
    std::optional<std::int32_t> casinoMedal;
    std::optional<std::vector<std::int32_t>> TrophyId;
};

struct DealingTradePacketParameter2 : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<DealingItemDataPacketParameter> itemDatas;
    std::int32_t gold = 0;
    std::int32_t kariGold = 0;
    std::int32_t gem = 0;
};

// Sets the player's offer. Since protocol version 105, DealingItemList2 replaces DealingItemList.
struct DealingItemChoiceReq : RequestPacket<RequestCode::DealingItemChoice> {
    PacketMembers GetMembers() const override;

    std::int32_t DealingId = 0;
    std::optional<DealingTradePacketParameter> DealingItemList;
    std::optional<DealingTradePacketParameter2> DealingItemList2;
};

// The current phase of the trade and the offers of both players. Since protocol version 105, the members whose names
// end in 2 contain the offers.
struct DealingStateEvent : EventPacket<EventCode::DealingState> {
    PacketMembers GetMembers() const override;

    std::int32_t DealingId = 0;
    std::int32_t PartnerId = 0;
    DealingState dealingState{};
    std::optional<DealingTradePacketParameter> itemListFromPlayer;
    std::optional<DealingTradePacketParameter> itemListFromPartner;
    DealingCancelResponse CancelResponse{};
    std::optional<DealingTradePacketParameter2> itemListFromPlayer2;
    std::optional<DealingTradePacketParameter2> itemListFromPartner2;
};

struct DealingRefusalEvent : EventPacket<EventCode::DealingrRefusal> {
    PacketMembers GetMembers() const override;

    std::int32_t dealingId = 0;
    DealingRequest request{}; // the rejected request
    DealingResponse response{};
};

} // namespace game
