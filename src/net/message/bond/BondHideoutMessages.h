#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

// Messages of the guild hideout: supports, missions and exchange shops, each for the whole guild and for the player
// alone (Solo).

enum class BondHideoutOperationCode {
    SupportListInfo = 1,
    GetSupportList = 2,
    GetSoloSupportList = 3,
    SetSupport = 4,
    SetSoloSupport = 5,
    GetBondMissionList = 6,
    RewardBondMission = 7,
    GetSoloBondMission = 8,
    RewardSoloBondMission = 9,
    BondHideoutIconInfo = 10,
    GetBondHideoutExchangeShopList = 11,
    GetBondHideoutSoloExchangeShopList = 12,
    UseBondHideoutExchangeShop = 13,
    UseBondHideoutSoloExchangeShop = 14,
    GetFurnitureList = 15,
    CreateFurnitureCost = 16,    // pays part of the cost; TargetParams contains the furniture, then the paid item
    CreateHideoutFurniture = 17, // creates the furniture after its whole cost has been paid
    StartHideoutRemodel = 18,
};

enum class BondHideoutResult {
    Success = 0,
    Failure = 1,
    ServerBusy = 2,
    NotAffiliation = 3,
    NotEnablePermission = 4,
    NotHaveCost = 6,
    NotInterval = 7,
    MaxCount = 8,
    AlreadyGot = 9,
    MoveTemporaryRewardBox = 11,
    MaxTemporaryRewardBox = 12,
    MaxSupportCount = 13,
    RestrictionInterval = 14,
    BagIsFull = 16,
    MaxBondLevel = 17,
    MaxHideoutLevel = 18,
};

struct BondHideoutReq : RequestPacket<RequestCode::BondHideout> {
    PacketMembers GetMembers() const override;

    BondHideoutOperationCode Operation{};
    // The supports to activate, the missions whose rewards are claimed, the goods to exchange, or the furniture. Absent
    // for other operations.
    std::optional<std::vector<MstIdWithStackParameter>> TargetParams;
};

struct BondHideoutSupportBuffParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t SupportId = 0;
    std::int32_t PassiveBuffId = 0;
    std::optional<DateTimePacket> LimitTime;
};

struct BondHideoutSupportParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    enum class BondHideoutSupportType {
        All = 1,
        Solo = 2,
    };

    BondHideoutSupportType Type{};
    std::vector<BondHideoutSupportBuffParameter> SupportIds; // active supports
    std::optional<IntegerParameter> MaxSupportCount;         // maximum number of active supports
};

// The progress of a mission. For operations about furniture, the progress of paying one part of its cost: an item or
// gold.
struct BondHideoutMissionParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    using BondHideoutMissionType = BondHideoutSupportParameter::BondHideoutSupportType;

    BondHideoutMissionType Type{};
    std::int32_t MissionId = 0; // ID of the mission or furniture
    std::int32_t NowCount = 0;
    std::int32_t ConditionCount = 0; // required value of NowCount
    std::int32_t RewardId = 0;       // ID of the reward, or of the item to pay; 0 for gold
    std::optional<DateTimePacket> LimitTime;
    bool IsReceived = false; // whether the reward was claimed, or the furniture created
    std::int32_t ReceivedBondLevel = 0;
};

// Response to BondHideoutReq, or a notification. The operation determines which members are set.
struct BondHideoutEvent : EventPacket<EventCode::BondHideout> {
    PacketMembers GetMembers() const override;

    BondHideoutOperationCode Operation{};
    BondHideoutResult Result{};
    std::vector<BondHideoutSupportParameter> SupportParamList;
    std::vector<BondHideoutMissionParameter> MissionParamList;
    std::vector<RewardWithChargeParameter> RewardParamList;    // goods of the exchange shop
    std::optional<ByteParameter> BondMissionClearRewardCount;  // number of claimed mission rewards
    std::optional<DateTimePacket> BondMissionClearRewardLimit; // when the number of claimed rewards is reset
    std::optional<ByteParameter> SoloBondMissionClearRewardCount;
    std::optional<DateTimePacket> SoloBondMissionClearRewardLimit;
    std::optional<BondHideoutStatusParameter> BondHideoutStatus;
};

} // namespace game
