#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

// Requests the number of raids with rewards for the player.
struct RaidListCountReq : RequestPacket<RequestCode::RaidListCountReq> {
    PacketMembers GetMembers() const override;
};

struct RaidListCountEvent : EventPacket<EventCode::RaidListCountReq> {
    PacketMembers GetMembers() const override;

    std::int32_t ListCount = 0;
};

// Requests a page of the list of raids with rewards for the player.
struct RaidRankingReq : RequestPacket<RequestCode::RaidRankingReq> {
    PacketMembers GetMembers() const override;

    std::int32_t StartIndex = 0;
    std::int32_t ReqCount = 0;
    std::int32_t ReqFilter = 0; // filter bits; 0x8000 for all raids
    std::int32_t ReqSort = 0;
};

struct RaidRewardParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    enum class RaidRewardType {
        Join = 1,
        Random = 2,
        TotalDamageTop = 3,
        OverTotalDamage = 4,
        LastAttack = 5,
    };

    enum class ReceivesStatus {
        STAY_ADD = 0,
        STAY_RECEIVE = 1,
        STAY_UPDATE = 2,
        DONE = 5,
        DELETE = 9,
    };

    TradePacketParameter TradeParam; // content of the reward
    RaidRewardType RewardType{};     // reason for the reward
    ReceivesStatus ReceiveStatus{};
};

struct RaidRankingParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t RaidId = 0;
    std::vector<RaidRewardParameter> RewardStatus;
    DateTimePacket CreatedAt;
    std::int32_t JoinCount = 0;        // number of participants
    std::uint8_t IsDestroy = 0;        // 1 if the boss was defeated, else 0
    std::string FirstName;             // the receiving player's name; unused by the client
    std::int32_t MonsterDisplayId = 0; // ID of the boss
};

struct RaidRankingEvent : EventPacket<EventCode::RaidRankingReq> {
    PacketMembers GetMembers() const override;

    enum class RequestSuccess {
        Success = 0,
        NotFound = 1,
    };

    RequestSuccess Response{};
    std::optional<IntegerParameter> filterTotalCount; // number of raids that pass the filter; replaces ListCount
    std::vector<RaidRankingParameter> RaidList;
};

// Claims all rewards of a raid.
struct RaidRewardReq : RequestPacket<RequestCode::RaidRewardReq> {
    PacketMembers GetMembers() const override;

    std::int64_t RaidId = 0;
};

struct RaidRewardEvent : EventPacket<EventCode::RaidRewardReq> {
    PacketMembers GetMembers() const override;

    enum class RequestSuccess {
        Success = 0,
        NotFound = 1,
        InvalidStatus = 2,
        BagIsFull = 3,
    };

    RequestSuccess Response{};
};

// A raid has new rewards for the player.
struct RaidAnnounceEvent : EventPacket<EventCode::RaidAnnounceEvent> {
    PacketMembers GetMembers() const override;

    std::int64_t RaidId = 0;
};

// The status of the current raid battle.
struct RaidInformationEvent : EventPacket<EventCode::RaidInfomation> {
    PacketMembers GetMembers() const override;

    DateTimePacket LimitedAt; // when the battle's time limit expires
    std::int32_t FieldId = 0;
    std::int32_t HP = 0;        // hit points of the boss
    std::int32_t JoinCount = 0; // number of participants; valid since protocol version 27
};

} // namespace game
