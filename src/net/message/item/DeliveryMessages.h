#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class LoginBonusType {
    Dayly = 0,
    Event = 1,
    Monthly = 2,
    SpecificDays = 3,
    Continuation = 4,
    VIP = 5,
    Distribution = 6,
    Compensation = 7,
    StoreItem = 8,
    Max = 9,
};

enum class TemporaryRewardBoxOperationCode {
    GetList = 1,
    Receive = 2,
    GetNumber = 3,
    AddRewardInfo = 4,
};

enum class TemporaryRewardBoxResult {
    Success = 0,
    Failure = 1,
    AddRewardBoxIsFull = 2,
    AddRewardBoxIsFailure = 3,
    NotFoundId = 4,
    BagIsFull = 5,
    PartReceived = 6,
};

enum class TemporaryRewardBoxType {
    NormalEnemy = 1,
    AreaBoss = 2,
    EventAreaBoss = 3,
    PartyDungeon = 4,
    TowerOfTime = 5,
    BondHideoutMission = 6,
    BondHideoutPointExchange = 7,
};

enum class SortItemPresentBoxParameter {
    AscendCategory = 0,
    DescendCategory = 1,
    AscendObtained = 2,
    DescendObtained = 3,
    AscendRare = 4,
    DescendRare = 5,
    AscendPhyAtk = 6,
    DescendPhyAtk = 7,
    AscendMagAtk = 8,
    DescendMagAtk = 9,
    AscendPhyDef = 10,
    DescendPhyDef = 11,
    AscendMagDef = 12,
    DescendMagDef = 13,
    AscendLimitBreak = 14,
    DescendLimitBreak = 15,
    AscendBuildUp = 16,
    DescendBuildUp = 17,
    AscendTotalPower = 18,
    DescendTotalPower = 19,
};

// Requests the contents of the delivery box.
struct ReferenceDeliveryBoxReq : RequestPacket<RequestCode::ReferenceStoreBox> {
    PacketMembers GetMembers() const override;
};

// The contents of a delivery box entry or login bonus.
struct LoginBonusCatalogParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::string Title;
    std::string Message;
    std::int32_t ItemMstId = 0;  // ID of the item, or 0
    std::int32_t ItemStack = 0;  // quantity of the item
    std::int32_t BuildUp = 0;    // smithing level of the item
    std::int32_t LimitBreak = 0; // limit-break count of the item
    std::int32_t DaysCount = 0;  // login day that gives this bonus
    std::int32_t Gold = 0;
    std::int32_t Gem = 0;
    std::int32_t KariGold = 0;
    std::int32_t CasinoMedal = 0;
    TradeIntParameter IntData; // a reward for which this record has no member
};

// An entry of the delivery box, or a login bonus.
struct LoginBonusParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t BoxId = 0;
    LoginBonusType BonusType{};
    std::int32_t CardID = -1; // ID of the login bonus card; -1 for the default card of BonusType
    LoginBonusCatalogParameter Contents;
};

// The contents of the delivery box.
struct ReferenceDeliveryBoxEvent : EventPacket<EventCode::DeliveryBox> {
    PacketMembers GetMembers() const override;

    std::vector<LoginBonusParameter> BonusItems;
    std::int32_t FilterdDeliveryBoxNum = 0; // number of entries that pass the filter
};

struct NumberDeliveryBoxEvent : EventPacket<EventCode::NumberDeliveryBox> {
    PacketMembers GetMembers() const override;

    std::int32_t Number = 0; // number of entries in the box
};

// Moves an entry from the delivery box into the bag.
struct RecieveDeliveryReq : RequestPacket<RequestCode::RecieveDelivery> {
    PacketMembers GetMembers() const override;

    std::int64_t BoxId = 0;
    std::int32_t Quantity = 0;    // quantity to move
    bool ConvertKariGold = false; // true to receive the currency KariGold instead of the item; Quantity is 1
};

// Unused by this client.
struct RecieveDeliveryBoxParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t BoxId = 0;
    std::int32_t Quantity = 0;
    bool ConvertKariGold = false;
};

struct TemporaryRewardBoxPageParameter : ParameterPacketBase {
    static constexpr std::int32_t MaxCount = 100;
    PacketMembers GetMembers() const override;

    std::int32_t StartIndex = 0;
    std::int32_t EndIndex = 0;
    SortItemPresentBoxParameter SortCategory{};
    std::optional<std::vector<InventoryFilterParameter>> InventoryFilters;
};

// A reward in the temporary reward box.
struct TemporaryRewardBoxContentParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t Id = 0;
    TemporaryRewardBoxType Type{};                       // source of the reward
    std::optional<std::vector<std::int32_t>> TypeValues; // IDs of the source's map and enemy, if any
    std::optional<DateTimePacket> DestroyedTime;         // when the enemy that gave the reward was defeated
    std::optional<ItemEnhancedParameter> Item;
    std::optional<TradeIntParameter> IntData; // a reward other than an item
    std::optional<DateTimePacket> ExpirationTime;
};

// The number of rewards in the temporary reward box.
struct TemporaryRewardBoxNumberParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MaxNumber = 0;                     // capacity of the box
    std::int32_t Number = 0;                        // number of rewards in the box
    std::optional<IntegerParameter> FilteredNumber; // number of rewards that pass the filter
};

// The part of a SortIdReq or SortIdEvent that is about the temporary reward box.
struct TemporaryRewardBoxParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    TemporaryRewardBoxOperationCode Operation{};
    TemporaryRewardBoxResult Result{};                                       // 0 in requests
    std::optional<TemporaryRewardBoxPageParameter> RequestPage;              // for GetList
    std::optional<std::vector<std::int32_t>> RequestIds;                     // for Receive: IDs of the rewards to claim
    std::optional<std::vector<TemporaryRewardBoxContentParameter>> Contents; // rewards on the requested page
    std::optional<TemporaryRewardBoxNumberParameter> NumberParam;
};

} // namespace game
