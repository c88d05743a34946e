#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/message/shop/WebApiResponse.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// Requests the guild's active buffs.
struct BondBuffListReq : RequestPacket<RequestCode::BondBuffList> {
    PacketMembers GetMembers() const override;
};

// An active buff for all members of a guild.
struct ActiveBondBuffParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t BondBuffId = 0;
    std::int32_t BondPoint = 0; // cost of the buff in guild points
    DateTimePacket LimitedAt;   // when the buff ends
};

struct BondBuffListEvent : EventPacket<EventCode::BondBuffList> {
    PacketMembers GetMembers() const override;

    std::vector<ActiveBondBuffParameter> BuffList;
};

// Donates items to the guild for guild points, which can activate buffs.
struct BondDonationPointReq : RequestPacket<RequestCode::BondDonationPoint> {
    PacketMembers GetMembers() const override;

    std::vector<ItemUniqueIdWithStackParameter> targetItem;
};

struct BondDonationPointEvent : EventPacket<EventCode::BondDonationPoint> {
    PacketMembers GetMembers() const override;

    enum class BondDonationPointResult {
        SUCCESS = 0,
        ERROR_MAX_BOND_POINT = 1,
        ERROR_NOT_FOUND = 2,
        SERVER_BUSY = 3,
    };

    BondDonationPointResult Result{};
    BondParameter prevBondState;
    BondParameter newBondState;
    InventoryDiffItemParameter InventoryChanged;
    std::vector<ActiveBondBuffParameter> BuffStarted;
};

// Requests the requirements for a guild's next level.
struct BondContributionInfoReq : RequestPacket<RequestCode::BondContributionInfo> {
    PacketMembers GetMembers() const override;

    std::int32_t bondID = 0;
};

struct BondContributionInfoEvent : EventPacket<EventCode::BondContributionInfo> {
    PacketMembers GetMembers() const override;

    bool Result = false;
    BondParameter bond;
    std::int32_t needNextZell = 0;  // gold that the guild still needs for its next level
    std::int32_t needNextPoint = 0; // guild points that the guild still needs for its next level
};

// Contributes gold towards the guild's next level.
struct BondContributionReq : RequestPacket<RequestCode::BondContribution> {
    PacketMembers GetMembers() const override;

    std::int32_t zell = 0;
};

struct BondContributionEvent : EventPacket<EventCode::BondContribution> {
    PacketMembers GetMembers() const override;

    enum class BondLevelUpResult {
        SUCCESS = 0,
        ERROR_MAX_BOND_LEVEL = 1,
        ERROR_NOT_FOUND = 2,
        SERVER_BUSY = 3,
    };

    BondLevelUpResult Result{};
    BondParameter prevBond;
    BondParameter nextBond;
};

// Pays gems to increase the number of guilds that the player can join.
struct BondExtendReq : RequestPacket<RequestCode::BondExtend> {
    PacketMembers GetMembers() const override;

    std::string identifier; // the account's access token
};

struct BondExtendEvent : EventPacket<EventCode::BondExtend> {
    PacketMembers GetMembers() const override;

    WebApiResponse Result{};
    std::int32_t prevBondMax = 0;
    std::int32_t BondMax = 0;    // number of guilds that the player can join
    std::int32_t AnotherGem = 0; // remaining gems
};

} // namespace game
