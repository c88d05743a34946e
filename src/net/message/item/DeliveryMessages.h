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

// Lists the delivery box.
struct ReferenceDeliveryBoxReq : RequestPacket<RequestCode::ReferenceStoreBox> {
    PacketMembers GetMembers() const override;
};

// The contents of an entry.
struct LoginBonusCatalogParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::string Title;            // title text
    std::string Message;          // message text
    std::int32_t ItemMstId = 0;   // item given (0 for none)
    std::int32_t ItemStack = 0;   // how many of the item
    std::int32_t BuildUp = 0;     // build-up value of the item given
    std::int32_t LimitBreak = 0;  // limit break of the item given
    std::int32_t DaysCount = 0;   // login day that the bonus stands for
    std::int32_t Gold = 0;        // gold given
    std::int32_t Gem = 0;         // gems given
    std::int32_t KariGold = 0;    // kariGold given
    std::int32_t CasinoMedal = 0; // casino medals given
    TradeIntParameter IntData;    // one further amount by IntParamName
};

// One delivery box entry or login bonus.
struct LoginBonusParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t BoxId = 0; // box id of the entry
    LoginBonusType BonusType{};
    std::int32_t CardID = -1;            // -1 for none
    LoginBonusCatalogParameter Contents; // what the entry gives
};

// What the delivery box holds.
struct ReferenceDeliveryBoxEvent : EventPacket<EventCode::DeliveryBox> {
    PacketMembers GetMembers() const override;

    std::vector<LoginBonusParameter> BonusItems;
    std::int32_t FilterdDeliveryBoxNum = 0; // number of entries that pass the menu's filter
};

struct NumberDeliveryBoxEvent : EventPacket<EventCode::NumberDeliveryBox> {
    PacketMembers GetMembers() const override;

    std::int32_t Number = 0; // number of entries waiting
};

// Takes an entry into the bag.
struct RecieveDeliveryReq : RequestPacket<RequestCode::RecieveDelivery> {
    PacketMembers GetMembers() const override;

    std::int64_t BoxId = 0;       // the entry's box id
    std::int32_t Quantity = 0;    // how many of the entry to take
    bool ConvertKariGold = false; // true to convert the entry into the KariGold currency instead (with Quantity 1)
};

// No message of this client carries it.
struct RecieveDeliveryBoxParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t BoxId = 0;
    std::int32_t Quantity = 0;
    bool ConvertKariGold = false;
};

struct TemporaryRewardBoxPageParameter : ParameterPacketBase {
    static constexpr std::int32_t MaxCount = 100;
    PacketMembers GetMembers() const override;

    std::int32_t StartIndex = 0; // first index
    std::int32_t EndIndex = 0;   // last index
    SortItemPresentBoxParameter SortCategory{};
    std::optional<std::vector<InventoryFilterParameter>> InventoryFilters; // filters chosen
};

// One reward kept in the box.
struct TemporaryRewardBoxContentParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t Id = 0;                                 // content id
    TemporaryRewardBoxType Type{};                       // where the reward came from
    std::optional<std::vector<std::int32_t>> TypeValues; // values that go with the source type
    std::optional<DateTimePacket> DestroyedTime;         // when the source was defeated
    std::optional<ItemEnhancedParameter> Item;
    std::optional<TradeIntParameter> IntData;     // an amount by IntParamName
    std::optional<DateTimePacket> ExpirationTime; // when the content expires
};

// Counts of the box.
struct TemporaryRewardBoxNumberParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t MaxNumber = 0;                     // capacity of the box
    std::int32_t Number = 0;                        // contents held
    std::optional<IntegerParameter> FilteredNumber; // contents that pass the current filter
};

// The temporary reward box's part of a SortIdReq or SortIdEvent.
struct TemporaryRewardBoxParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    TemporaryRewardBoxOperationCode Operation{};
    TemporaryRewardBoxResult Result{};                                       // the client writes 0
    std::optional<TemporaryRewardBoxPageParameter> RequestPage;              // operation 1: the page wanted
    std::optional<std::vector<std::int32_t>> RequestIds;                     // operation 2: ids of the contents to take
    std::optional<std::vector<TemporaryRewardBoxContentParameter>> Contents; // the page's contents
    std::optional<TemporaryRewardBoxNumberParameter> NumberParam;            // counts of the box
};

} // namespace game
